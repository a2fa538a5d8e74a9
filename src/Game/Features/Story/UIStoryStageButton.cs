using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A stage on the chart: a bowl that is full, empty, golden or under its lid.</summary>
public sealed class UIStoryStageButton : Component
{
    /// <summary>In place of a grade: to be played.</summary>
    public const int New = -1;

    const string Bowls = "img_chart/pack";
    const int Boss = 2;                                             // main_story_icon
    const float Usual = 188, Large = 226, Largest = 272;            // of a boss, and of what is to be played

    [Authored] VelmoraButton _btn = null!;
    [Authored] LoadSprite _icon = null!;

    /// <summary>The stage's number; grey when today's plays are used up.</summary>
    [Authored] Image _num = null!;
    [Authored] SceneObject _lock = null!, _steam = null!, _tutorialText = null!;

    public VelmoraButton Btn => _btn;

    public Entity_Quest.Param Quest { get; private set; } = new();

    /// <summary>1 is perfect, 0 done.</summary>
    public int Grade { get; private set; }

    /// <param name="number">From 1.</param>
    internal void Init(int number, Action onClick)
    {
        _num.Object.GetBelow<Label>()!.Text = $"{number}";
        _btn.Clicked += onClick;
    }

    /// <summary>Locked, until <see cref="Set"/> says otherwise.</summary>
    public void ResetBtn(Entity_Quest.Param quest)
    {
        (Quest, Grade) = (quest, 0);
        SetLock(true);
        SetTutorial(false);
    }

    public void Set(int complete, bool isClear)
    {
        SetLock(false);
        var isNew = complete == New;
        Grade = Math.Max(complete, 0);
        _icon.LoadResource(Bowls, $"bowl{Quest.main_story_icon}_{(isNew ? "new" : complete > 0 ? "perfect" : "done")}");
        var size = isNew ? Largest : Quest.main_story_icon == Boss ? Large : Usual;
        _icon.Image.Rect.Size = new(size, size);
        _steam.SetActive(isNew);
        _num.Style = isClear ? "badgeGrey" : "badge";
    }

    void SetLock(bool value)
    {
        _btn.Interactable = !value;
        _lock.SetActive(value);
        _icon.SetActive(!value);
        _num.SetActive(!value);
        if (value)
            _steam.SetActive(false);
    }

    public void SetTutorial(bool value) => _tutorialText.SetActive(value);
}
