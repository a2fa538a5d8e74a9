using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// One line of a talk: who speaks, and a balloon in its mood. It comes in by itself when it is filled: the portrait first, then the balloon.
/// Lines without a speaker have a balloon only.
/// </summary>
public sealed class UIScenarioBubble : Component
{
    const float PortraitTime = 0.5f, BalloonDelay = 0.3f, BalloonTime = 0.5f;
    const float PanicDelay = 0.1f, PanicMove = 10, HappyMove = 20;
    const string Nobody = "ic_dialog_000";
    const int Angry = 1, Panic = 2, Happy = 3;                    // in Dialog.action
    const string Pops = "sound018";

    /// <summary>The theme's frames by mood, the table's column "emotion": calm, shocked, thinking, narration.</summary>
    static readonly (string Frame, BalloonRim Rim)[] Balloons =
        [("talk", BalloonRim.Smooth), ("talkShock", BalloonRim.Jagged), ("talkThought", BalloonRim.Cloud), ("talkNarration", BalloonRim.Smooth)];

    public LoadSprite? charIcon;
    public Label? charName;
    public Balloon bubble = null!;
    public Label dialog = null!;

    public void Set(Entity_Dialog.Param param)
    {
        charIcon?.LoadResource("icon_character/pack", param.pic_id.Length > 0 ? param.pic_id : Nobody);
        charName?.Text = param.name;
        if (param.emotion >= 0 && param.emotion < Balloons.Length)
            (bubble.Style, bubble.Rim) = Balloons[param.emotion];
        Write(param.dialog_a);
        Pop(param.pic_id);
        ShowPortrait(param.action);
        ShowBalloon(charIcon is null ? 0 : BalloonDelay);
    }

    public void Set(string line)
    {
        Write(line);
        Pop("");
        ShowBalloon(0);
    }

    /// <summary>A balloon is heard at its speaker's height.</summary>
    public static void Pop(string speaker) => AudioManager.PlaySound(SoundABName.SoundFxUI, Pops, pace: OwnHeight.Of(speaker));

    /// <summary>The balloon has its size before it is seen.</summary>
    void Write(string line)
    {
        dialog.Text = line.Replace("%n%", PlayerData.instance.Name);
        LayoutGroup.Rebuild(Object);
    }

    void ShowBalloon(float delay) => Grow(bubble.Object, BalloonTime, Ease.OutBack, delay);

    void ShowPortrait(int action)
    {
        if (charIcon is not { Object: var portrait })
            return;
        if (action == Panic)
            portrait.Punch(new(PanicMove, 0, 0), PortraitTime).WithDelay(PanicDelay);
        else if (action == Happy)
            portrait.Punch(new(0, HappyMove, 0), PortraitTime, vibrato: 3);
        else
            Grow(portrait, PortraitTime, action == Angry ? Ease.OutElastic : Ease.OutBack, delay: 0);
    }

    static void Grow(SceneObject thing, float seconds, Ease ease, float delay)
    {
        var full = thing.LocalScale;
        thing.LocalScale = new(0, 0, 1);
        thing.ScaleTo(full, seconds).WithEase(ease).WithDelay(delay);
    }
}
