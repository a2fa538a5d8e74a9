/*
 * Plays one whole visit to the arena as a player would, with the server's data prepared
 * beforehand. The way leads from town into the lobby, through choosing a team, the match and the
 * pages of its result, and back to town. Each step waits for what the next one needs, because
 * scenes, fades and replies take time. At the end the points, the tries and the coins shown in the
 * lobby are checked.
 */
using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>From town into the arena's lobby, through a match and back to the lobby.</summary>
public sealed class ArenaWayTests : WholeGameTest
{
    /// <summary>
    /// Looked up anew at each use and null while there is no lobby, so waits can follow it across
    /// scenes.
    /// </summary>
    static UIPVP? Lobby => UICanvasBase.GetUI<UIPVP>();

    [Fact]
    public void Somebody_is_not_convinced_and_rises()
    {
        BeginInTown();
        Change<Progress>(static progress => progress.Quests.Add(2068));
        Change<Order>(static order =>
        {
            // Takes the first four knights of the cast who aren't members yet; with the player
            // they make the team of five.
            foreach (var knight in Cast.All.Where(knight => !order.Members.ContainsKey(knight.id)).Take(4).ToList())
                order.Members[knight.id] = new();
        });
        BecomeInvincible();
        Player.WaitFor(static () => UICanvasBase.GetUI<MainUI>() is { IsActive: true }, "the town", 60);

        UICanvasBase.GetUI<MainUI>()!.Enter(Door.To(UIPVP.ASSET_NAME));
        // Being active isn't enough: the lobby counts as open once its title has faded in
        // completely.
        Player.WaitFor(static () => Lobby is { IsActive: true, TitlePanel.Alpha: 1 }, "the lobby", 60);
        Assert.False(UICanvasBase.GetUI<MainUI>()!.IsActive);
        var lobby = Lobby!;
        Player.Tap(lobby.Btn_Team);
        Player.Wait(1);
        // The click goes straight to the friend's row, without looking for a place on the screen
        // to tap.
        foreach (var friend in PlayerData.instance.FriendData.Take(4))
            Velmora.Engine.PointerEvents.Click(lobby.TeamCanvas.ScrollViewGrid.Child(friend.user_id)!);
        Player.Tap(lobby.TeamCanvas.ConfirmBtn);
        Player.WaitFor(() => !lobby.TeamCanvas.IsActive, "the lobby again");
        Player.Wait(1);

        Player.Tap(lobby.Btn_Fight);
        Player.WaitToSee("會使用一次免費次數");
        Player.Tap("確認");
        Player.WaitFor(static () => UICanvasBase.GetUI<PVPBattleStart>() is { IsActive: true }, "both teams", 120);
        Player.Wait(.5f);
        Player.Tap("不服");
        // One second is the limit on purpose: the tap must send the banner away soon, not just at
        // some time.
        Player.WaitFor(static () => UICanvasBase.GetUI<PVPBattleStart>() is { IsActive: false }, "the arena behind them", atMost: 1);
        Player.WaitToSee("不服場積分", 200);
        Player.WaitFor(static () => UICanvasBase.GetUI<BattleResultUI>() is { AnimationPlaying: false }, "the points", 30);
        Player.Tap(UICanvasBase.GetUI<BattleResultUI>()!.FullScreenInput);
        Player.WaitToSee("又有人認得你了");
        Player.Wait(2);
        Player.Tap("點擊任意處以繼續");
        Player.WaitFor(static () => Lobby is { TitlePanel.Alpha: 1 }, "the lobby after the match", 120);

        // One win brings 28 points and the first rank, and one of the five tries is gone.
        Assert.Equal(("28", "4/5", 1), (Lobby!.PointText.Text, Lobby.CountText.Text, UIPVP.PVPData!.Rank));
        Assert.Equal("100", Lobby.CoinText.Text);                                  // the day's first win
        // The loading screen must be gone before the button below it is tapped.
        Player.WaitFor(static () => !VelmoraUIRoot.instance.uiLoading.Object.IsActive, "the end of loading");
        Player.Tap(Lobby.ReturnBtn);
        Player.WaitFor(static () => Lobby is null && UICanvasBase.GetUI<MainUI>() is { IsActive: true }, "the town again", 30);
        WhatIsKnown.Outlasts(SignInAnew);
    }
}
