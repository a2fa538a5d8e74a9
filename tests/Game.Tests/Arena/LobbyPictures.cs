/*
 * Sets up the arena's lobby for pictures, one for each page that can be opened from it. The
 * picture methods differ only in the buttons they hand to Open, which fills the player's data with
 * fixed values, opens the lobby and taps those buttons in turn. Standing makes up the player's
 * place and the boards around it, so no match has to be played.
 */
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Server;

namespace Velmora.Game.Tests;

/// <summary>The arena's lobby as somebody sees it who has fought there for a while.</summary>
static class LobbyPictures
{
    [Picture(NeedsWholeGame = true)] static void Arena_lobby(Stage stage) => Open(stage);
    [Picture(NeedsWholeGame = true)] static void Arena_team(Stage stage) => Open(stage, static lobby => lobby.Btn_Team);
    [Picture(NeedsWholeGame = true)] static void Arena_ranks(Stage stage) => Open(stage, static lobby => lobby.Btn_Zel);
    /// <summary>
    /// The order counts: the second button lies on the page which the first one opens.
    /// </summary>
    [Picture(NeedsWholeGame = true)]
    static void Arena_allRanks(Stage stage) => Open(stage, static lobby => lobby.Btn_Zel, static lobby => lobby.PointLevelCanvas.PreviewBtn);
    [Picture(NeedsWholeGame = true)] static void Arena_board(Stage stage) => Open(stage, static lobby => lobby.Btn_Leaderboard);
    [Picture(NeedsWholeGame = true)] static void Arena_strategy(Stage stage) => Open(stage, static lobby => lobby.Btn_Strategy);

    /// <summary>
    /// The buttons come as functions because the lobby that holds them doesn't exist until it is
    /// opened here. With none given, the lobby itself is the picture.
    /// </summary>
    static void Open(Stage stage, params Func<UIPVP, Button>[] buttons)
    {
        stage.Settle();
        // The friends must be there before Standing is called, since it picks the team from them.
        OrderTests.MeetFriends();
        var player = PlayerData.instance;
        player.ArenaPoint = 12_480;
        player.ListItemData.Add(new ItemData { uid = "tickets", item_id = 13034, amount = 4 });
        player.PvpQuestCount = new() { [7000] = 2 };
        // Set before the lobby opens, so that it finds a standing from the start.
        player.PVPData = Standing(player);
        var lobby = stage.Open<UIPVP>(UIPVP.ASSET_NAME);
        stage.Player.Wait(4);
        foreach (var button in buttons)
        {
            stage.Player.Tap(button(lobby));
            stage.Player.Wait(2);
        }
    }

    static PVPData Standing(PlayerData player)
    {
        // The player and the second to fifth friend. The uids must differ, as they become the keys
        // of StrategyList.
        List<string> team = [player.Uid, .. player.FriendData.Skip(1).Take(4).Select(static friend => friend.user_id)];
        // Scores fall by 26 a place, from 4874 for the first to 3314 for the 61st. Names start
        // again when the cast runs out, and jobs wrap after 10: place 9 gets 10, 1, 2, 3, 4.
        List<PvpLeaderboardUserData> Rows(int from, int count) =>
        [
            .. Enumerable.Range(from, count).Select(place => new PvpLeaderboardUserData
            {
                rank = place, name = Cast.All[place % Cast.All.Count].name, score = 4900 - 26 * place,
                member = [.. Enumerable.Range(place, 5).Select(static job => job % 10 + 1)],
            }),
        ];
        // The player is 62nd, so the rows in front are the places 51 to 61, right after the top
        // fifty. In the plans, the members at 0 and 3 get a 2 in the second round and the member
        // at 1 a 3 in the third.
        return new()
        {
            Score = 1540, Rank = 5, Order = 62, Total = 258, SeasonDays = 12, MemberList = team, NextUpdateTime = int.MaxValue, Top50 = Rows(1, 50),
            Top49InFront = Rows(51, 11),
            StrategyList = team.Index().ToDictionary(static member => member.Item,
                static member => (List<int>)[0, member.Index % 3 == 0 ? 2 : 0, member.Index == 1 ? 3 : 0, 0, 0]),
        };
    }
}
