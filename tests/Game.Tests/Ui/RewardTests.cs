/*
 * Tests the screens that hand something to the player: gains shown in turn, gifts, flying
 * materials and the help button. Pictures set a screen up and wait until it is worth looking at,
 * while facts step through time and taps and compare what is visible at each moment. The waits are
 * therefore tied to the durations of the animations, and a change of timing there can break a test
 * here.
 */
using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class RewardTests : StageTest
{
    static readonly ItemData Sword = new() { uid = "s", item_id = 10001, amount = 1 };
    /// <summary>
    /// Each read makes new data, so gifts that differ in amount do not share one object.
    /// </summary>
    static ItemData Soup => new() { uid = "g", item_id = VelmoraTable.Item.param.First(row => row.type == 17).id, amount = 3 };

    [Picture]
    static void Reward(Stage stage)
    {
        stage.Show("<Image style='backdrop'/>");
        stage.Load<RewardTipUI>(RewardTipUI.ASSET_NAME).Setup([new CoinData(ItemCoinType.money, 1200)]);
        stage.Player.Wait(0.8f);
    }

    [Picture]
    static void Gift(Stage stage)
    {
        stage.Show("<Image style='backdrop'/>");
        stage.Load<UIGetGift>(UIGetGift.ASSET_NAME).Open(UIGetGift.GetGiftType.Get, "亞瑟琳",
            [new Item(Soup), new Equipment(Sword), new Item(Soup) { Amount = 1_999_999_999 }], null);
        stage.Player.Wait(3);
    }

    [Picture]
    static void Gift_back(Stage stage)
    {
        stage.Show("<Image style='backdrop'/>");
        stage.Load<UIGetGift>(UIGetGift.ASSET_NAME).Open(UIGetGift.GetGiftType.Feedback, "亞瑟琳", new Item(Soup), null);
        stage.Player.Wait(1);
    }

    [Picture]
    static void Hint(Stage stage)
    {
        stage.Show<UIHintButton>("<Image style='backdrop'><UIHintButton id='Inventory' anchor='center' size='80 80'/></Image>").CheckFirstTime();
        stage.Player.Wait(5);
    }

    /// <summary>
    /// The flight stays inactive until Set starts it. Sample is the icon that gets copied, and the
    /// three Paths are the points of the way.
    /// </summary>
    const string Flight = """
        <UIMaterialFly active="false" duration="1" interval="0.2">
          <ItemIcon name="Sample" with="Image Spin" size="110 110"/>
          <Object name="Paths_0" anchor="center" pos="-700 -300" size="10 10"/>
          <Object name="Paths_1" anchor="center" pos="-200 300" size="10 10"/>
          <Object name="Paths_2" anchor="center" pos="600 100" size="10 10"/>
        </UIMaterialFly>
        """;

    [Picture]
    static void Flying(Stage stage)
    {
        stage.Show("<Image style='backdrop'/>");
        var flight = stage.Show<UIMaterialFly>(Flight);
        flight.Object.MoveToFront();
        flight.Set([17001, 17002, 17003, 17004, 17005]);
        // Five icons start at 0, 0.2, 0.4, 0.6 and 0.8 seconds and need one second each, so at
        // 0.95 all of them are in the air.
        stage.Player.Wait(0.95f);
    }

    [Fact]
    public void Materials_fly_one_after_another_and_nothing_can_be_touched_meanwhile()
    {
        var flight = Stage.Show<UIMaterialFly>(Flight);
        int Flying() => flight.Object.AllBelow<ItemIcon>(includeInactive: false).Count;
        for (var i = 0; i < 2; i++)                                 // the second flight uses the icons of the first
        {
            flight.Set([17001, 17002, 17003]);
            // Icons start at 0, 0.2 and 0.4 seconds, so two are under way at 0.3. The last arrives
            // at 1.4, just before the check at 1.5.
            Player.Wait(0.3f);
            Assert.Equal((2, false), (Flying(), PointerEvents.IsEnabled));
            Player.Wait(1.2f);
            Assert.Equal((false, true), (flight.Object.ActiveSelf, PointerEvents.IsEnabled));
        }
        // The sample and three copies, inactive ones included; more would mean that the second
        // flight had made its own.
        Assert.Equal(4, flight.Object.AllBelow<ItemIcon>().Count);
    }

    [Fact]
    public void Gains_come_one_after_another_and_go_by_themselves()
    {
        Expect("Can't get Param: id=-1");                           // no table knows the fourth
        var isDone = false;
        // Only the first and the last can be shown. Null, an object of an unknown kind and an
        // unknown item are passed over, and they may not hold up the sword, which is checked 1.7
        // seconds after the start.
        Stage.Load<RewardTipUI>(RewardTipUI.ASSET_NAME).Setup([new CoinData(ItemCoinType.money, 1200), null, "?", new ItemData { item_id = -1 }, Sword],
            () => isDone = true);
        Player.Wait(0.5f);
        Assert.True(Player.Sees("x1200") && !Player.Sees("切麵刀"));
        Player.Wait(1.2f);
        Assert.True(Player.Sees("切麵刀"));
        Assert.False(isDone);
        Player.Wait(1.4f);

        Assert.True(isDone);
        // Nobody tapped, so the screen has to close and unload by itself.
        Assert.Empty(UICanvasBase.LoadedUIs);
    }

    [Fact]
    public void A_tap_brings_the_next_gain()
    {
        Stage.Load<RewardTipUI>(RewardTipUI.ASSET_NAME).Setup([new CoinData(ItemCoinType.money, 1200), Sword, new CoinData(ItemCoinType.money, 7)]);
        // Earlier than the first gain would go by itself, since the test above still sees it after
        // 0.5 seconds.
        Player.Wait(.4f);
        Player.TapAt(default);
        Player.Wait(.1f);
        // One tap moves on by one gain and does not skip the sword.
        Assert.True(Player.Sees("切麵刀") && !Player.Sees("x7"));
    }

    [Fact]
    public void A_tap_hurries_the_gifts_and_another_closes_them()
    {
        var isDone = false;
        var screen = Stage.Load<UIGetGift>(UIGetGift.ASSET_NAME);
        screen.Open(UIGetGift.GetGiftType.Feedback, "<b>亞瑟琳</b>", [.. Enumerable.Repeat(new Item(Soup), 6)], () => isDone = true);
        int Rows() => screen.ScrollView.Content!.Object.Children.Count;
        Player.Wait(1);
        // Rows are added over time: two of the six are there after one second.
        Assert.Equal(2, Rows());
        Assert.True(Player.Sees("<b>亞瑟琳</b>"));                   // as it was typed

        Player.TapAt(new(-900, 0));
        Player.Wait(0.9f);
        // The first tap only brings the missing rows; the screen must stay open so that they can
        // be seen.
        Assert.Equal((6, false), (Rows(), isDone));
        Player.TapAt(new(-900, 0));
        Player.WaitFor(() => isDone && UICanvasBase.LoadedUIs.Count == 0);
    }

    [Fact]
    public void A_help_page_opens_by_itself_only_once()
    {
        var button = Stage.Show<UIHintButton>("<UIHintButton id='Inventory' anchor='center' size='80 80'/>");
        button.SetActive(false);                                    // its screen was left before the camera arrived
        // On an inactive button the check shows nothing, and it must not use up the first time
        // either, or the page would not open below.
        button.CheckFirstTime();
        button.SetActive(true);
        Player.Wait(1);
        Assert.False(Player.Sees("知道了"));
        VelmoraUIRoot.instance.SetLoadingUI(true, false);
        button.CheckFirstTime();
        Player.Wait(5);
        Assert.False(Player.Sees("知道了"));                          // nor is the loading screen seen behind it
        VelmoraUIRoot.instance.SetLoadingUI(false, false);
        // No new check is made here: the one that began under the loading screen has waited for
        // its end.
        Player.WaitToSee("知道了");
        Player.Wait(1);
        Player.Tap("知道了");
        Player.WaitFor(() => !Player.Sees("知道了"));

        button.CheckFirstTime();
        Player.Wait(4);
        Assert.False(Player.Sees("知道了"));
        // Only the opening by itself is limited to once; a tap still brings the page.
        Player.Tap(button);
        Player.WaitToSee("知道了");
        Assert.Single(UICanvasBase.LoadedUIs);
    }
}
