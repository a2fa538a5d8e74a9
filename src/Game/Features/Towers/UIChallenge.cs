/*
 * Runs the screen of the towers, which fades in at once while the leaderboards come from the
 * player's cached copy or from the server. When they arrive, each tower card below gets the ranks
 * of its group. The cards call back with their group to open the info, ranking or rule panel, and
 * each panel is filled by Set before it is opened. StepBack closes one open panel at a time and
 * returns false once none is open.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The three towers: how far the player has come in each, how far the best have, and the way in.</summary>
public sealed class UIChallenge : UICanvasBase
{
    public const string ASSET_NAME = "UIChallenge";

    const string Boards = "leaderboard/1";
    const float FadeTime = .3f;
    const int Lesson = 5;                                       // Guide id

    List<LeaderboardData> _leaderboardRankDict = [];

    [Authored] UIChallengeInfoPanel _infoPanel = null!;
    [Authored] UIChallengeStageRule _stageRule = null!;
    [Authored] UIChallengeLeaderboard _leaderboard = null!;
    [Authored] UIHintButton _hintBtn = null!;

    /// <summary>Those that lie over the towers, one over the other.</summary>
    IEnumerable<UICanvasBase> Panels => Object.AllBelow<UICanvasBase>().Where(panel => panel != this);

    protected override void Created()
    {
        base.Created();
        // Starts invisible, since StartOpen fades the screen in from 0.
        uiCanvasGroup.Alpha = 0;
        foreach (var panel in Panels)
            panel.SetActive(false);
    }

    public override IEnumerator StartOpen()
    {
        Open();
        GetServerData();
        yield return uiCanvasGroup.FadeTo(1, FadeTime);
        if (PlayerData.instance.GuideRecord.Contains(Lesson))
            _hintBtn.CheckFirstTime();
    }

    /// <summary>The boards are new every hour. Nobody waits for them: they are shown when they are here.</summary>
    void GetServerData()
    {
        var player = PlayerData.instance;
        // The boards kept on the player outlive this screen, so opening it again before the stored
        // time sends no request.
        if (player.ChallengeLeaderboard is { } known && VelmoraFormula.UnixTimeNow() < player.ChallengeLeaderboardUpdateTime)
        {
            Show(known);
            return;
        }
        VelmoraMessageMgr.RequestApi<DGetLeaderboard>(Boards, reply =>
        {
            const int hour = 3600;
            player.ChallengeLeaderboard = reply.Challenge;
            // The start of the next full hour: at 7300 the division gives 2, so the boards hold
            // until 10800.
            player.ChallengeLeaderboardUpdateTime = (VelmoraFormula.UnixTimeNow() / hour + 1) * hour;
            // The reply may come after the screen is gone. The cache above is filled all the same,
            // and only the drawing is left out.
            if (!IsDestroyed && reply.Challenge is { } boards)
                Show(boards);
        });
    }

    void Show(List<LeaderboardData> boards)
    {
        _leaderboardRankDict = boards;
        foreach (var tower in Object.AllBelow<UIChallengeStageButton>())
            tower.ShowBest(RanksOf((int)tower.Group));
    }

    /// <summary>The best first; nobody until the boards are here.</summary>
    List<LeaderboardUserData> RanksOf(int group) => _leaderboardRankDict.Find(board => board.id == group)?.data ?? [];

    public void OnOpenInfo(int groupId)
    {
        // The group must have at least one quest, or the index throws. A group without an entry in
        // the play counts is passed on as 0 plays.
        var first = VelmoraTableUtility.GetQuestByGroup(VelmoraTable.Quest, groupId)[0];
        _infoPanel.Set(first.id, PlayerData.instance.ChallengeQuestCount.GetValueOrDefault(groupId), RanksOf(groupId));
        _infoPanel.Open();
    }

    public void OnOpenLeaderboard(int group)
    {
        _leaderboard.Set(group, RanksOf(group));
        _leaderboard.Open();
    }

    public void OnOpenStageRule(int group)
    {
        _stageRule.Set(group);
        _stageRule.Open();
    }

    /// <summary>Enters a tower.</summary>
    public void Climb(int questId) =>
        BattleStart.BeginChallenge(questId, BattleStart.FromHere(ASSET_NAME), begun: EndWithTheScene);

    public void OnClose() => Run(StartCloseAndUnload());

    public override void GoBack() => OnClose();

    public override bool StepBack()
    {
        // When several panels are open, the last one in the order of AllBelow goes first, and the
        // others stay for the next step back.
        if (Panels.LastOrDefault(static panel => panel.IsActive) is not { } open)
            return false;
        // The skip result has to go through its own GoBack, which reports the end of the climb
        // before it closes. StartClose alone would leave that report out.
        if (open is UIChallengeSkipResult result)
            result.GoBack();
        else
            open.Run(open.StartClose());
        return true;
    }

    public override IEnumerator StartClose()
    {
        // Input goes off before the fade, so that no button can be pressed on a screen that is
        // leaving.
        uiCanvasGroup.Interactable = false;
        yield return uiCanvasGroup.FadeTo(0, FadeTime);
        Close();
    }
}
