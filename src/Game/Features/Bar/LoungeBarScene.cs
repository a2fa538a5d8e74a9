/*
 * Loads the bar behind the loading screen and keeps the marks of its board and mail box current.
 * StartLoad sets the screens and the guests going as routines of their own and meanwhile asks for
 * mail and quests itself. It waits for the screens before it opens one and lifts the loading
 * screen, but not for the guests, who may still be taking their places. FirstActive ties the bar's
 * events to the handlers that seat guests, turn to them and change the bartender.
 */
using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A bar: knights who look for an order sit here, a board hangs on the wall, and the owl has the mail.</summary>
public sealed partial class LoungeBarScene : VelmoraNpcSceneBase
{
    const int Pours = 8, KeepsBoard = 10;                           // places of the table Npc
    const float BetweenCounts = 180;                                // seconds
    const string Board = "UIBoard", MailBox = "UIMailBox";

    static readonly Vector3 BoardMark = new(-0.55f, 2.75f, 0);

    MailOwl? _owl;
    Routine? _screens, _counting;

    public override int HintGroup => 1;

    /// <summary>
    /// Null when nobody in the list has that place. StartChangeBartender then ends at once, and
    /// without a BoardNpc OpenUI leaves the board closed.
    /// </summary>
    SceneNpc? Bartender => Array.Find(listSceneNpc, static place => place.npcPos == Pours);

    SceneNpc? BoardNpc => Array.Find(listSceneNpc, static place => place.npcPos == KeepsBoard);

    protected override void FirstActive()
    {
        _owl = World.First<MailOwl>();
        SubscribeEvent(BarEvents.SwitchLoungeBarTargetGuest, OnSwitchLoungeBarTargetGuest);
        SubscribeEvent(BarEvents.SwitchBartenderAction, ChangeBartenderEvent);
        SubscribeEvent(BarEvents.SearchStart, OnSearchStart);
        SubscribeEvent(BarEvents.SearchEnd, LetGo);
        SubscribeEvent(BarEvents.RecruitSuccess, OnRecruitSuccess);
        SubscribeEvent(BarEvents.RecruitUpdate, () => LoadGuest(isUpdateMode: true));
    }

    public override IEnumerator StartLoad(ILoadSceneArgs? args)
    {
        PlayTownBgm();
        yield return StartOpenMain();
        // Set before LoadGuest, whose routine sends SwitchBartenderAction: the handler for that
        // waits on _screens and then looks for RecruitUI.
        _screens = Run(StartLoadScreens());
        LoadGuest(isUpdateMode: false);
        yield return VelmoraMessageMgr.RequestGetMessageList(new UGetMessageList(), _ => _owl?.UpdateMailBoxPrompt());
        yield return base.StartLoad(args);
        ModelButton.SetModelButtonInScene(true);
        yield return VelmoraMessageMgr.RequestQuestCount(new UGetQuestCount(), _ => UpdateQuestList());
        _counting = Run(StartRequestQuestCount());
        yield return _screens;
        yield return OpenUI(args);
        VelmoraUIRoot.instance.SetLoadingUI(false, true);
    }

    IEnumerator StartLoadScreens()
    {
        yield return Wait.All(Run(StartLoadKept(RecruitUI.ASSET_NAME)), Run(StartLoadKept(MailBox)));
    }

    IEnumerator StartRequestQuestCount()
    {
        // Has no end of its own, so Leave must kill it. It waits first because StartLoad has just
        // asked: the next count comes 180 seconds later.
        while (true)
        {
            yield return Wait.Seconds(BetweenCounts);
            yield return VelmoraMessageMgr.RequestQuestCount(new UGetQuestCount(), _ => UpdateQuestList());
        }
    }

    /// <summary>The board carries a mark while something on it can be done.</summary>
    void UpdateQuestList()
    {
        PromptCacheMgr.Instance.SetPrompt(PromptSet.UIBoard_QuestAvalible, Door.To(Board).Waits);
        PromptCacheMgr.Instance.UpdatePromptMark(PromptGet.UIBoard, BoardNpc?.Object, BoardMark);
    }

    /// <summary>Whoever comes back from a quest of the board stands before it again.</summary>
    public override IEnumerator OpenUI(ILoadSceneArgs? args)
    {
        yield return base.OpenUI(args);
        // Goes on when the arguments name the board and its keeper is there with a ShownParam,
        // since keeper.p_1 is needed to open it; otherwise the base's work was all.
        if (args is not UISceneArgs { UiName: Board } || BoardNpc is not { ShownParam: { } keeper } board)
            yield break;
        board.ZoomInMainCamera();
        yield return StartGoto(new(Board, keeper.p_1), board);
    }

    public void ShowMailUI() => Run(StartGoto(new(MailBox)));

    /// <summary>Every bar has its door in the first town.</summary>
    public void OnLeaveLoungeBar() => VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(SceneName.s012, playTransition: true);

    public override void Leave()
    {
        base.Leave();
        UICanvasBase.GetUI<MainUI>()?.Close();
        _counting?.Kill();
    }
}
