using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// What came of a battle: the word for it, everybody's deeds and the pay, treasure, the advisers. A tap leads from one to the next, and at the end
/// to whatever waits: a new VIP level, the quest's last word, the next battle, or the way back.
/// </summary>
public sealed partial class BattleResultUI : BattleScreen
{
    public const string ASSET_NAME = "BattleResultUI";

    enum Page { Word, Deeds, Treasure, Advisers }

    /// <summary>Cover the screen: the first leads on, the second opens all treasure.</summary>
    public SceneObject FullScreenInput = null!, FullScreenSkip = null!;

    readonly List<Page> _pages = [];
    ResultPanel[] _panels = [];
    Entity_Quest.Param _questData = new();
    ResultOfBattle? _result;
    Action? OnBattleResultComplete;
    int _level;

    /// <summary>What the player had achieved before this battle's reply.</summary>
    public RecordData RecordCache { get; private set; } = new();

    /// <summary>0 lost, 1 won with losses, 2 won without.</summary>
    public int BattleResultStatus { get; private set; }

    /// <summary>How many pages have been begun.</summary>
    public int CurStep { get; private set; }

    /// <summary>Something moves that has to end first.</summary>
    public bool AnimationPlaying { get; private set; }

    /// <summary>The player has seen everything.</summary>
    public bool AllDone { get; private set; }

    bool IsWon => BattleResultStatus > 0;

    /// <summary>Takes down how the player stands before the server's reply changes it, and loads what it will need.</summary>
    public void Init()
    {
        var player = PlayerData.instance;
        (_questData, _level, RecordCache) = (battleMainRef.Quest, player.Level, new(player.RecordData));
        _panels = [.. Object.AllBelow<ResultPanel>()];
        foreach (var panel in _panels)
            panel.Prepare(_questData, RecordCache);
        Run(PreLoadVFX());
    }

    protected override void OnHappened(in BattleRecord record)
    {
        if (record.What is BattleEvent.BattleWon or BattleEvent.BattleLost)
            InviteParty();
    }

    /// <param name="status">0 lost, 1 won with losses, 2 won without.</param>
    /// <param name="record">The server's reply; none for a lost quest.</param>
    /// <param name="onComplete">The player is done with it.</param>
    public void Appear(int status, DMessageBase? record, Action onComplete)
    {
        (BattleResultStatus, OnBattleResultComplete) = (status, onComplete);
        _result = record is null ? null : battleMainRef.End.ResultOf(record);
        InviteParty();
        _pages.Add(Page.Word);
        if (IsWon)
            PrepareWin();
        else if (_result is { TellsOfDefeat: true })
            PrepareDeeds();
        Open();
        Camera.Main?.Object.GetOrAdd<VelmoraBlurCamera>();
        BlurScene();
        NextStep();
    }

    void PrepareWin()
    {
        PrepareDeeds();
        PrepareTreasure();
        if (_result?.DiffItems is { Count: > 0 })
            _pages.Add(Page.Treasure);
        PrepareAdvisers();
        if (HeroObjs.Count > 0)
            _pages.Add(Page.Advisers);
        PrepareAutoStart();
    }

    /// <summary>On to the next page, or to what follows the last one. Nothing while something moves.</summary>
    public void NextStep()
    {
        if (AnimationPlaying || AllDone || IsDestroyed)
            return;
        if (CurStep < _pages.Count)
            StartPerformance(_pages[CurStep++]);
        else
            GoOn();
    }

    void StartPerformance(Page page)
    {
        AnimationPlaying = true;
        SetFullScreenInputActive(false);
        SetFullScreenSkipActive(false);
        var performance = page switch
        {
            Page.Word => IsWon ? ShowVictory() : ShowDefeat(),
            Page.Deeds => ShowDeeds(),
            Page.Treasure => ShowTreasure(),
            _ => ShowAdvisers(),
        };
        performance.WithTarget(this);
    }

    /// <summary>The player may go on.</summary>
    void AnimationDoneCallback()
    {
        AnimationPlaying = false;
        SetFullScreenInputActive(true);
    }

    /// <summary>Never offered while battles follow each other by themselves.</summary>
    public void SetFullScreenInputActive(bool active) => FullScreenInput.SetActive(active && !IsGoingOnByItself);

    /// <inheritdoc cref="SetFullScreenInputActive"/>
    public void SetFullScreenSkipActive(bool active) => FullScreenSkip.SetActive(active && !IsGoingOnByItself);

    /// <summary>The back key is a tap.</summary>
    public override bool StepBack()
    {
        if (FullScreenSkip.ActiveSelf)
            OnSkip();
        else if (FullScreenInput.ActiveSelf)
            NextStep();
        return true;
    }
}
