using Velmora.Engine;

namespace Velmora.Game;

/// <summary>What came ashore on an isle: the look says which kind of letter, the number whether it can be delivered once more today.</summary>
public sealed class UIIslandStageIcon : VelmoraToggle
{
    const int FirstLook = 101;                                  // main_story_icon of a quest

    public int QuestId;

    bool _isClear;

    [Authored] UIIslandStageIconSprites _iconSprites = null!;
    [Authored] Image _stageNumBg = null!;

    /// <summary>Today's plays are used up.</summary>
    public bool isClear
    {
        get => _isClear;
        set
        {
            _isClear = value;
            _stageNumBg.Show(FrameLook.Disabled, value || !Interactable);
        }
    }

    protected override void FirstActive()
    {
        base.FirstActive();
        if (QuestId < 1)
            Log.Error("UIIslandStageIcon: 未填任務ID。");
        else if (VelmoraTable.Quest.Get(QuestId) is not { } quest)
            Log.Error($"UIIslandStageIcon: 找不到任務ID[{QuestId}]的資料。");
        else
        {
            var look = _iconSprites.States.ElementAtOrDefault(quest.main_story_icon - FirstLook) ?? _iconSprites.States[0];
            ((Image)TargetGraphic!).Sprite = look.Normal;
            (Select, Disable) = (look.Select, look.Disable);
            UpdateSprite();
        }
    }
}

/// <summary>The pictures of one kind of letter.</summary>
public sealed record IslandLetter
{
    public Sprite? Normal, Select, Disable;
}

public sealed class UIIslandStageIconSprites : Component
{
    public List<IslandLetter> States = [];
}
