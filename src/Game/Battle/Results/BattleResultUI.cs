using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>
/// What came of a battle: the word for it, everybody's deeds and the pay, treasure, the advisers. A tap leads from one page to the next, and at the end
/// to whatever waits: a new VIP level, the quest's last word, the next battle, or the way back.
/// </summary>
public sealed class BattleResultUI : BattleScreen
{
    public const string ASSET_NAME = "BattleResultUI";

    /// <summary>Cover the screen: the first leads on, the second hurries the page that moves.</summary>
    public SceneObject FullScreenInput = null!, FullScreenSkip = null!;

    public WordPage word = null!;
    public DeedsPage SecondCut = null!;
    public TreasurePage ThirdCut = null!;
    public FeastView ModelRT = null!;
    public ResultEffects Effects = null!;
    public NextBattle SecondCur_NormalPanel_StoryStuff = null!;

    readonly LastNews _news;
    List<ResultPage> _pages = [];
    Action? OnBattleResultComplete;

    public BattleResultUI() => _news = new(this);

    public Entity_Quest.Param Quest { get; private set; } = new();
    public IReadOnlyList<Fighter> Party => battleMainRef.Battle.Setup.Party;
    public NextBattle Next => SecondCur_NormalPanel_StoryStuff;

    /// <summary>What the player had achieved before this battle's reply.</summary>
    public RecordData RecordCache { get; private set; } = new();

    /// <summary>What the server has made of it; nothing of a lost quest.</summary>
    public ResultOfBattle? Outcome { get; private set; }

    /// <summary>0 lost, 1 won with losses, 2 won without.</summary>
    public int BattleResultStatus { get; private set; }
    public bool IsWon => BattleResultStatus > 0;

    /// <summary>How many pages have been begun.</summary>
    public int CurStep { get; private set; }

    /// <summary>Something moves that has to end first.</summary>
    public bool AnimationPlaying { get; internal set; }

    /// <summary>The player has seen everything.</summary>
    public bool AllDone { get; private set; }

    /// <summary>Takes down how the player stands before the server's reply changes it, and loads what the pages will need, so that none has to wait.</summary>
    public void Init()
    {
        (Quest, RecordCache, _pages) = (battleMainRef.Quest, new(PlayerData.instance.RecordData), Object.AllBelow<ResultPage>());
        foreach (var page in _pages)
            page.Init();
        Run(PreLoadVFX());
    }

    IEnumerator PreLoadVFX()
    {
        yield return ModelRT.Load();
        yield return Effects.Load(this);
    }

    protected override void OnHappened(in BattleRecord record)
    {
        if (record.What is BattleEvent.BattleWon or BattleEvent.BattleLost)
            ModelRT.InviteParty();
    }

    /// <param name="status">0 lost, 1 won with losses, 2 won without.</param>
    /// <param name="record">The server's reply; none for a lost quest.</param>
    /// <param name="onComplete">The player is done with it.</param>
    public void Appear(int status, DMessageBase? record, Action onComplete)
    {
        (BattleResultStatus, OnBattleResultComplete) = (status, onComplete);
        Outcome = record is null ? null : battleMainRef.End.ResultOf(record);
        ModelRT.InviteParty();
        _pages.RemoveAll(page => !page.Prepare(Outcome));
        Next.Prepare();
        Open();
        Camera.Main?.Object.GetOrAdd<VelmoraBlurCamera>();
        BlurScene();
        NextStep();
    }

    /// <summary>On to the next page, or to what follows the last one. Nothing while something moves.</summary>
    public void NextStep()
    {
        if (AnimationPlaying || AllDone || IsDestroyed)
            return;
        if (CurStep < _pages.Count)
            StartPerformance(_pages[CurStep++]);
        else if (!_news.TellNext())
            Finish();
    }

    void StartPerformance(ResultPage page)
    {
        AnimationPlaying = true;
        SetFullScreenInputActive(false);
        SetFullScreenSkipActive(false);
        page.Show().WithTarget(this);
    }

    /// <summary>The player may go on.</summary>
    public void AnimationDoneCallback()
    {
        AnimationPlaying = false;
        SetFullScreenInputActive(true);
    }

    /// <summary>Never offered while battles follow each other by themselves.</summary>
    public void SetFullScreenInputActive(bool active) => FullScreenInput.SetActive(active && !Next.IsGoingOnByItself);

    /// <inheritdoc cref="SetFullScreenInputActive"/>
    public void SetFullScreenSkipActive(bool active) => FullScreenSkip.SetActive(active && !Next.IsGoingOnByItself);

    public void OnSkip() => _pages[CurStep - 1].Skip();

    public void OnPlayAgain() => Outcome?.PlayAgain?.Invoke();

    /// <summary>The back key is a tap.</summary>
    public override bool StepBack()
    {
        if (FullScreenSkip.ActiveSelf)
            OnSkip();
        else if (FullScreenInput.ActiveSelf)
            NextStep();
        return true;
    }

    /// <summary>
    /// A new day comes first, then the next battle, and else the way back.
    /// The screen stays until its scene goes: nobody has to see the empty battlefield again.
    /// </summary>
    void Finish()
    {
        AllDone = true;
        uiCanvasGroup.Interactable = false;
        TipUI.instance.DisableTipBoard();
        _news.Unload();
        if (VelmoraLoginManager.instance.NeedToReLogin)
            VelmoraLoginManager.instance.ProcessReLogin();
        else if (VelmoraSettingsBase.AutoStartBattleOn && Next.CanAutoStartBattle)
            OnPlayAgain();
        else
            OnBattleResultComplete?.Invoke();
    }

    protected override void Destroyed()
    {
        SharpenScene();
        base.Destroyed();
    }
}
