/*
 * Checks what the VIP screens make of the player's points: the level, progress line and bar, and
 * the list shown after a rise. Points are set on PlayerData, then the screen is opened and read.
 */
using Xunit;

namespace Velmora.Game.Tests;

public sealed class VipTests : StageTest
{
    /// <summary>
    /// In these cases level n begins at 25 * (n - 1)² points. 1,100 lies between 900 and 1,225, so
    /// the bar stands at 200 / 325. Past the highest level the line stays at 36100 and the bar is
    /// full.
    /// </summary>
    [Theory]
    [InlineData(0, 1, "0/25", 4, 0)]
    [InlineData(400, 5, "400/625", 5, 0)]                           // just reached
    [InlineData(1_100, 7, "1100/1225", 5, 200f / 325)]
    [InlineData(99_999, 39, "36100/ -", 5, 1)]                     // the highest
    public void It_shows_the_level_that_the_points_reach(int points, int level, string line, int blocks, float bar)
    {
        Stage.KnowHelp();
        PlayerData.instance.ZelPoint = points;
        var screen = Stage.Load<UIVip>(UIVip.ASSET_NAME);
        screen.Open();
        Player.WaitToSee(line);

        Player.Wait(1);
        Assert.Equal(bar, screen.Bar.Amount, 0.001f);
        Assert.Equal(blocks, screen.Infos.Count(static info => info.IsActive));
        Assert.Equal($"Lv. {level}", screen.Infos.Single(static info => info.Bg.IsActive).Level.PlainText);
        Assert.Equal(level < 38, Player.Sees("?????"));
    }

    [Fact]
    public void A_rise_shows_every_new_level_and_closes_at_a_later_tap()
    {
        Expect("Request 910309", "RequestGetVip");           // there is no server here
        var player = PlayerData.instance;
        player.ZelPoint = 100;
        // 100 points are level 3 and 625 are level 6, so levels 4 to 6 are new and listed with the
        // highest first.
        player.ZelPoint = 625;
        Assert.True(player.IsVipUpgrade);
        var isDone = false;
        var screen = Stage.Load<UIVipUpgrade>(UIVipUpgrade.ASSET_NAME);
        screen.Open(() => isDone = true);
        Assert.False(player.IsVipUpgrade);                          // nobody is told twice

        Player.Wait(0.5f);
        VelmoraUIRoot.instance.uiNetworkMsgBox.WithdrawAll();
        // This early tap must not close the screen, as the check of isDone below shows; only the
        // one after the list has been shown does.
        Player.Tap("又有人認得你了");
        Player.Wait(3);
        Assert.Equal(["Lv. 6", "Lv. 5", "Lv. 4"], screen.ScrollView.Object.AllBelow<UIVipLevelInfo>(includeInactive: false)
            .Select(static row => row.Level.PlainText));
        Assert.False(isDone);
        Player.Tap("又有人認得你了");
        Player.WaitFor(() => isDone, "the end");
    }
}
