/*
 * Fills the player's leaderboard data by hand, opens the leaderboard screen on a test stage and
 * reads its rows back. Open builds the data, loads the screen and sends the scene event that shows
 * it; Rows then gathers the active rows, leaving out the player's own. The picture method shows
 * the same screen inside a whole game, with its own small stats.
 */
using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class LeaderboardTests : StageTest
{
    [Picture(NeedsWholeGame = true)]
    static void Leaderboard(Stage stage)
    {
        stage.EnterTown("s012");
        PlayerData.instance.Stats = new() { Str = 0.07f, Int = 0.02f, Vit = 0.05f };
        stage.Player.WaitFor(() => UICanvasBase.GetUI<UILeaderboard>() is not null, "the board");
        EventManager.Send(EventID.SetSceneUI, new(UILeaderboard.ASSET_NAME));
        stage.Player.Wait(1.5f);
    }

    /// <summary>On the board of each attribute stand so many knights, with the player at one of the ranks or at none.</summary>
    UILeaderboard Open(int count, int ownRank = 0)
    {
        var player = PlayerData.instance;
        (player.Name, player.Level, player.Stats) = ("亞瑟琳", 27, new() { Str = 1.2f, Dex = 0.37f });
        // Only the attribute with id 1 gets count rows, the other five get one each, so changing
        // the tab goes from a long list to a short one. The score is 1000 - rank, so rank 7 has
        // 993.
        player.Leaderboard = [.. Enumerable.Range(1, 6).Select(id => new LeaderboardData
        {
            id = id,
            data = [.. Enumerable.Range(1, id == 1 ? count : 1)
                .Select(rank => new LeaderboardUserData { rank = rank, job = 1 + rank % 10, name = rank == ownRank ? player.Name : $"騎士{rank}", level = 9,
                    score = 1000 - rank })],
        })];
        Stage.KnowHelp();
        new SceneObject("Camera").Add<VelmoraBlurCamera>();
        var board = Stage.Load<UILeaderboard>(UILeaderboard.ASSET_NAME);
        EventManager.Send(EventID.SetSceneUI, new(UILeaderboard.ASSET_NAME));
        Player.Wait(0.5f);
        return board;
    }

    static IReadOnlyList<UILeaderboardRankInfo> Rows(UILeaderboard board) =>
        [.. board.Object.AllBelow<UILeaderboardRankInfo>().Where(static row => row is not UILeaderboardMyRankInfo && row.IsActive)];

    [Theory]
    [InlineData(1, "扛得起鍋")]
    [InlineData(2, "搬得動桌")]
    [InlineData(5, "搬得動桌")]
    [InlineData(6, "提得動菜")]
    [InlineData(15, "提得動菜")]
    [InlineData(16, "開得了罐")]
    [InlineData(115, "開得了罐")]
    public void Every_rank_has_a_title(int rank, string title)
    {
        // Ranks begin at 1 and the list at 0, hence the - 1.
        var row = Rows(Open(115))[rank - 1];

        Assert.Equal(($"{rank}", title, $"{1000 - rank}"), (row.Rank.Text, row.Title.Text, row.Value.Text));
        Assert.Equal(rank <= 3, row.RankBg.IsActive);
    }

    [Fact]
    public void The_players_own_row_is_there_on_and_off_the_board()
    {
        var board = Open(20, ownRank: 7);
        Assert.Equal(("7", "993"), (board.MyRank.Rank.Text, board.MyRank.Value.Text));
        Assert.Equal(("20", "21"), (Rows(board)[19].Rank.Text, Rows(board)[20].Rank.Text));
        Assert.Equal("從缺", Rows(board)[20].NoDataText.Text);

        Player.Tap("技巧");
        // This attribute's only entry is 騎士1, so the player is off the board and the value comes
        // from the own stats: Dex 0.37 is shown as 37.
        Assert.Equal(("榜外", "37", "還沒上榜"), (board.MyRank.Rank.Text, board.MyRank.Value.Text, board.MyRank.Title.Text));
        Player.Tap("力量");
        // Back on the long list, a row must not keep what the short list left in it.
        Assert.Equal("騎士20", Rows(board)[19].NameText.Text);
        Assert.False(Rows(board)[19].NoDataText.IsActive);
    }
}
