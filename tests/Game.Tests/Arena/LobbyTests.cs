/*
 * Checks the pages of the arena's lobby: the team, the plans, the ranks, the board and the
 * purchase of new matches. Open prepares the player's progress, order and past in the arena with
 * Change, fetches the result and waits until the lobby has faded in. Choose opens the team page
 * and picks friends there. Data changed with Change after that reaches the lobby only by another
 * Fetch and a new opening, while some tests set UIPVP.PVPData directly to reach a case at once.
 */
using Velmora.Engine;
using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class LobbyTests : JourneyTest
{
    static readonly string[] Unseen = ["avatar/", "AvatarSnapshot", "img_pvpzel/"]; // knights and emblems, in tests without a window

    /// <param name="friends">Of whom four are needed.</param>
    UIPVP Open(int friends = 5, Action<ArenaTeam>? past = null)
    {
        Expect(Unseen);
        BeginAs("亞瑟琳");
        Change<Progress>(static progress => progress.Quests.Add(2068));
        Change<Order>(order =>
        {
            // Fills the order up to the wanted number rather than adding that many: with two
            // members and five wanted, three join. If there are enough already, the count is zero
            // or less and Take yields nobody.
            foreach (var knight in Cast.All.Where(knight => !order.Members.ContainsKey(knight.id)).Take(friends - order.Members.Count).ToList())
                order.Members[knight.id] = new();
        });
        // Runs before Fetch, so the lobby opens with this past. Without one the team stays as a
        // newcomer has it.
        Change<ArenaTeam>(team => past?.Invoke(team));
        Fetch();
        var lobby = Stage.Open<UIPVP>(UIPVP.ASSET_NAME);
        Player.WaitFor(() => lobby.TitlePanel.Alpha == 1, "the lobby");
        return lobby;
    }

    /// <summary>
    /// Without uids it only opens the page, which lets a test look at the team as it was kept.
    /// </summary>
    void Choose(UIPVP lobby, params ReadOnlySpan<string> uids)
    {
        Player.Tap(lobby.Btn_Team);
        Player.Wait(1);
        foreach (var uid in uids)
            PointerEvents.Click(lobby.TeamCanvas.ScrollViewGrid.Child(uid)!);
    }

    [Fact]
    public void A_newcomer_chooses_a_team_and_plans_for_it()
    {
        var lobby = Open();
        // Somebody without a match has dashes instead of a rank and points, but all tries.
        Assert.Equal(("－", "－%", "－", "5/5"), (lobby.RankValueText.Text, lobby.RankPerText.Text, lobby.PointText.Text, lobby.CountText.Text));
        Player.Tap(lobby.Btn_Strategy);
        Player.Tap("確認");                                                 // the team isn't complete
        Assert.False(lobby.TeamCanvas.IsActive);

        var friends = PlayerData.instance.FriendData.ConvertAll(static friend => friend.user_id);
        Choose(lobby, friends[0], friends[1], friends[2]);
        // Four with the player, one too few: the answer is a message, and the page stays open for
        // the next click.
        Player.Tap(lobby.TeamCanvas.ConfirmBtn);
        Player.Tap("確認");
        PointerEvents.Click(lobby.TeamCanvas.ScrollViewGrid.Child(friends[4])!);
        // Found by name now, because the same row is checked before and after a place becomes
        // free.
        var left = lobby.TeamCanvas.ScrollViewGrid.AllBelow<RoleSelectionRow>().First(row => row.Name == friends[3]);
        Assert.False(left.Toggle.Interactable);                             // five are enough
        // Slot 0 is the player, so slot 1 holds friends[0].
        Player.Tap(lobby.TeamCanvas.TeamFightObjs[1].RemoveBtn);
        Assert.True(left.Toggle.Interactable);
        PointerEvents.Click(left.Object);
        Player.Tap(lobby.TeamCanvas.ConfirmBtn);
        Player.WaitFor(() => !lobby.TeamCanvas.IsActive, "the lobby again");
        // The others have moved up into the gap, and the friend chosen last stands at the end.
        Assert.Equal([PlayerData.instance.Uid, friends[1], friends[2], friends[4], friends[3]], UIPVP.PVPData!.MemberList);

        Player.Wait(1);
        Player.Tap(lobby.Btn_Strategy);
        Player.WaitFor(static () => UICanvasBase.GetUI<UIStrategyBook>()?.uiCanvasGroup.Alpha == 1, "the book");
        var book = UICanvasBase.GetUI<UIStrategyBook>()!;
        var row = book.FightMemberObjs.First(static row => row.Member!.Uid == PlayerData.instance.Uid);
        Assert.Equal([false, false, true, true, true], row.LockImg.Select(static shut => shut.IsActive));       // the first rank plans two rounds
        Player.Tap(row.SkillBtns[1]);
        Assert.Equal([1, 1, 0, 0, 0], UIPVP.PVPData!.StrategyList[PlayerData.instance.Uid]);     // nobody begins with common attacks
        // The first skill on offer is the common attack, stored as 0; it replaces the 1 in the
        // second round.
        Player.Tap(book.SkillContent.AllBelow<StrategySkillObj>()[0]);
        Player.Tap("確認");
        Player.WaitFor(() => book.IsDestroyed, "the lobby again");

        // Forgetting the local copy makes the wait below depend on the server's reply; otherwise
        // it would be over at once.
        PlayerData.instance.PVPData = null;
        Scheduler.Run(VelmoraMessageMgr.RefreshArena());
        Player.WaitFor(static () => UIPVP.PVPData is not null, "what the server has kept");
        Assert.Equal([1, 0, 0, 0, 0], UIPVP.PVPData!.StrategyList[PlayerData.instance.Uid]);
    }

    [Fact]
    public void A_team_that_was_not_kept_is_given_up_after_a_question()
    {
        var lobby = Open();
        Choose(lobby, PlayerData.instance.FriendData[0].user_id);
        VelmoraUIRoot.instance.ProcessBackBtn();
        // The question appears because a friend was picked and not confirmed.
        Player.WaitToSee("要放棄修改嗎");
        Player.Tap("確認");
        Player.WaitFor(() => !lobby.TeamCanvas.IsActive, "the lobby again");
        Choose(lobby);
        // Reopened, the page shows the player alone: the friend picked before is gone.
        Assert.Equal([PlayerData.instance.Uid, "", "", "", ""], lobby.TeamCanvas.TeamFightObjs.Select(static slot => slot.CurUID));
        VelmoraUIRoot.instance.ProcessBackBtn();                            // nothing has changed, nothing is asked
        Player.WaitFor(() => !lobby.TeamCanvas.IsActive, "the lobby again");
    }

    [Fact]
    public void Diamonds_buy_new_matches_for_more_each_time()
    {
        var lobby = Open();
        // Five tries are used and one reset has been bought today, which makes the next one cost
        // 60.
        Change<Today>(static today => (today.ArenaResets, today.Arena) = (1, new() { [7000] = 5 }));
        Change<Purse>(static purse => (purse.Coins["diamond"], purse.Coins["diamondFree"]) = (20, 80));        // free ones go first
        Player.Tap(lobby.ReturnBtn);
        Player.WaitFor(() => lobby.IsDestroyed, "the way back");
        Fetch();
        // Drops the standing of the first visit, so that the lobby opened next can't show it.
        PlayerData.instance.PVPData = null;

        lobby = Stage.Open<UIPVP>(UIPVP.ASSET_NAME);
        Player.WaitFor(() => lobby.TitlePanel.Alpha == 1, "the lobby");
        // With no try left, the count gives way to the button that buys new ones.
        Assert.False(lobby.CountText.IsActive);
        Player.Tap(lobby.ResetBtn);
        Player.WaitToSee("消耗 60 鑽石，重置競技次數 5 次？");
        Player.Tap("確認");
        Player.WaitFor(() => lobby.CountText.IsActive, "new matches");
        // 20 and 80 diamonds less the price of 60 leave 40 in both kinds together.
        Assert.Equal(("5/5", 40), (lobby.CountText.Text, PlayerData.instance.DiamondAll));
    }

    [Fact]
    public void The_ranks_say_what_the_player_has_and_what_comes_next()
    {
        var lobby = Open(past: static team => team.Score = 1500);
        UIPVP.PVPData!.Rank = 5;                                            // whatever the others have done meanwhile
        Player.Tap(lobby.Btn_Zel);
        Player.Wait(1);
        Player.WaitToSee("打心裡不服");
        Assert.Equal(("1500", "RANK.6"), (lobby.PointLevelCanvas.CurPointText.Text, lobby.PointLevelCanvas.NextRankInfo.RankText.Text));

        UIPVP.PVPData.Rank = 0;
        // The page is filled again by hand, as a rank changed in the data doesn't redraw it.
        lobby.PointLevelCanvas.Set(null, static () => { });
        Assert.StartsWith("排名前 －%", lobby.PointLevelCanvas.InfoContentText.Text);

        UIPVP.PVPData.Rank = 8;
        lobby.PointLevelCanvas.Set(null, static () => { });
        // Rank 8 is the top one, so the part about the next rank is hidden.
        Assert.False(lobby.PointLevelCanvas.NextRankInfo.IsActive);         // nothing is above the highest
    }

    [Fact]
    public void The_board_leads_to_the_player()
    {
        var lobby = Open(past: static team => team.Score = 200);
        var arena = UIPVP.PVPData!;
        Player.Tap(lobby.Btn_Leaderboard);
        Player.Wait(1);
        Player.Tap(lobby.LeaderboardCanvas.FocusSelfBtn);
        Player.Wait(1);
        var rows = lobby.LeaderboardCanvas.ScrollGrid.AllBelow<PVPLeaderboardObj>();
        // The first fifty, then a row with -1 that stands for no place, then the places in front
        // of the player.
        Assert.Equal([.. Enumerable.Range(1, 50), -1, .. arena.Top49InFront.Select(static row => row.rank)], rows.Select(static row => row.Rank));
        // 0 is the end of the list: the button has scrolled down to where the player stands.
        Assert.InRange(lobby.LeaderboardCanvas.ScrollRect.VerticalPosition, 0, .05f);
    }
}
