using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>One line of a dialogue: who says it, in which mood. It lets itself in.</summary>
public sealed class UIScenarioBubble : Component
{
    const int Angry = 1, Panic = 2, Happy = 3;                      // of the table's column "action"
    const float Time = .35f, AfterFace = .3f;

    /// <summary>Styles by the table's column "emotion".</summary>
    static readonly string[] Moods = ["talk", "talkShock", "talkThink", "talkTold"];

    public LoadSprite? Face;
    public SceneObject? Speaker;
    public Label? SpeakerName;
    public Image Balloon = null!;
    public Label Line = null!;

    /// <param name="portrait">In bundle "icon_character/pack".</param>
    public void Set(Entity_Dialog.Param param, string portrait)
    {
        SpeakerName?.Text = param.name;
        if (param.emotion >= 0 && param.emotion < Moods.Length)
            Balloon.Style = Moods[param.emotion];
        Face?.LoadResource("icon_character/pack", portrait);
        var isSomebody = Speaker is not null;
        Set(param.dialog_a, isSomebody ? AfterFace : 0);
        if (Speaker is not { } speaker)
            return;
        if (param.action == Panic)
            speaker.Punch(new(12, 0, 0), .5f, vibrato: 8);
        else if (param.action == Happy)
            speaker.Punch(new(0, 20, 0), .5f, vibrato: 3);
        else
            Grow(speaker, param.action == Angry ? Ease.OutElastic : Ease.OutBack);
    }

    /// <summary>A line without a speaker: the player's answer, or what is told.</summary>
    public void Set(string dialog, float after = 0)
    {
        Line.Text = dialog.Replace("%n%", PlayerData.instance.Name);
        LayoutGroup.Rebuild(Object);
        Balloon.Object.LocalScale = default;
        Balloon.Object.ScaleTo(1, Time).WithEase(Ease.OutBack).WithDelay(after);
    }

    static void Grow(SceneObject thing, Ease ease)
    {
        thing.LocalScale = default;
        thing.ScaleTo(1, Time).WithEase(ease);
    }
}
