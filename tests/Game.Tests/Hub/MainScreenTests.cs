/*
 * Tests the main screen itself: its contract cards, when it gives way to other screens and
 * returns, its hints, and the portrait texture it holds. Most tests get it from Open, which starts
 * the game, waits for the title, sets the contracts and loads the screen without entering a town.
 * Tell sends the event by which the hub learns which screen is open, with NONE for no screen. The
 * test of the hints enters a real town instead, since they point at things there.
 */
using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class MainScreenTests : WholeGameTest
{
    [Fact]
    public void A_card_shows_whether_its_contract_holds_and_until_when()
    {
        var now = VelmoraFormula.UnixTimeNow();
        // The week card is an hour past its deadline and is still expected to hold; the month card
        // is a day and one second past and is expected to have lapsed. The lifetime card's
        // deadline doesn't count against it.
        var hub = Open(
        [
            new() { type = 3, mall_id = 4002, name = "週卡", deadline = now - 3600, buff_list = [7101] },         // its last day has begun
            new() { type = 2, name = "月卡", deadline = now - 86_401, buff_list = [7101] },
            new() { type = 4, name = "終生卡", deadline = 1 },
        ]);

        Assert.Equal((false, true, false), (hub.TipWeekSubBtn.Object.IsActive, hub.TipMonthSubBtn.Object.IsActive, hub.TipLifetimeSubBtn.Object.IsActive));
        // The week and month cards carry the same buff, but only the week card holds: 1000 becomes
        // about 1050. If the lapsed card counted too, it would come to about 1100.
        Assert.InRange(PlayerData.instance.Bonuses.OnExp(1000), 1049, 1050);                        // that of one of them
        hub.OnClickContractTipBtn(3);
        Player.WaitToSee("週卡");
        Assert.True(Player.Sees("有效至"));
        Player.Tap("imageContractTipBg");
        Player.WaitFor(() => !Player.Sees("週卡"), "the hub");

        // The boards have to be ready before a button is pressed, because the text appears while
        // the pointer is down.
        Scheduler.Run(TipUI.instance.Init());
        Player.WaitFor(static () => TipUI.instance.IsInitialized, "the boards");
        hub.TipMonthSubBtn.OnPointerDown(new());
        Player.WaitToSee("三十天裡，每天有人送你鑽石");
        hub.TipMonthSubBtn.OnPointerUp(new());
    }

    [Fact]
    public void It_comes_back_unless_the_player_has_gone_on()
    {
        var hub = Open([]);
        // Each line goes on from the state that the one before left, so their order matters. The
        // steps are 0.1 seconds apart, and the last event wins: a screen announced just after NONE
        // keeps the hub away. Opening the hub while another screen is announced doesn't bring it
        // back for good either.
        Assert.True(IsThereAfter(() => Tell(new(ChangeSceneUI.ASSET_NAME)), () => Tell(SceneUI.NONE)));
        Assert.False(IsThereAfter(() => Tell(SceneUI.NONE), () => Tell(new(ChangeSceneUI.ASSET_NAME))));
        Assert.False(IsThereAfter(() => Tell(new(ChangeSceneUI.ASSET_NAME)), hub.Open));
        Assert.False(IsThereAfter(() => Tell(SceneUI.NONE), hub.Close));
        Assert.True(IsThereAfter(hub.Open));

        bool IsThereAfter(params Action[] steps)
        {
            foreach (var step in steps)
            {
                step();
                Player.Wait(0.1f);
            }
            // The hub takes a moment to come or go, so the answer is read only after it has
            // settled.
            Player.Wait(1);
            return hub.IsActive;
        }
    }

    [Fact]
    public void It_makes_room_for_a_screen_until_that_has_closed()
    {
        var hub = Open([]);
        SettingsUI? other = null;
        Scheduler.Run(UICanvasBase.Load<SettingsUI>(SettingsUI.ASSET_NAME, loaded => other = loaded));
        Player.WaitFor(() => other is not null, "another screen");
        // The hub is told whom it gives way to before that screen opens. Nobody opens it again by
        // hand: the other screen's closing has to bring it back.
        hub.StepAsideFor(other!);
        other!.Run(other.StartOpen());
        Player.Wait(1);
        Assert.False(hub.IsActive);
        other.Run(other.StartCloseAndUnload());
        Player.WaitFor(() => hub.IsActive, "the hub");
    }

    [Fact]
    public void Hints_point_the_way_until_the_player_turns_them_off()
    {
        TownPictures.Enter(StartOnStage(), "s012");
        var hub = UICanvasBase.GetUI<MainUI>()!;
        Player.WaitToSee("故事在這裡");
        // Paid and free diamonds are shown as one sum: 1,200 + 34 = 1,234.
        PlayerData.instance.SetCoins(new() { ["diamond"] = 1_200, ["diamondFree"] = 34 });          // as replies bring them
        Player.WaitToSee("1,234", atMost: 1);
        Player.Tap("Tips");
        Player.Wait(.5f);
        // Asking for the hints must not bring them back once the player has turned them off.
        hub.ShowMainUITip();
        Player.Wait(.5f);
        Assert.Equal((0, false), (hub.MainUITip!.TipGroups[0].Alpha, VelmoraSettingsBase.MainUITipOn));
        Player.Tap("Tips");

        GuideUI.SpecialInit();
        Player.WaitToSee("可以看，可以許願");
        // The hints are also hidden while the camera moves, so the test waits out that time; what
        // hides them now is the guide.
        Player.Wait(VelmoraCamera.TIME);
        Assert.Equal(0, hub.MainUITip.TipGroups[0].Alpha);          // one voice at a time
        Player.Back();
        Player.Wait(.5f);
        Assert.Equal(1, hub.MainUITip.TipGroups[0].Alpha);

        Player.WaitFor(() => hub.imagePortrait.Texture is not null, "the portrait");
        // The hub owns its portrait. Opening the bag leaves the texture alone, coming back
        // replaces it and disposes the old one, and unloading the hub disposes the last.
        var portrait = hub.imagePortrait.Texture!;
        Player.Tap("背包");
        Player.Wait(1);
        Assert.False(portrait.IsDisposed);
        Player.Back();
        Player.WaitFor(() => hub.imagePortrait.Texture != portrait, "a new portrait");
        var next = hub.imagePortrait.Texture!;
        Assert.Equal((true, false), (portrait.IsDisposed, next.IsDisposed));
        hub.Unload();
        Player.Wait(.1f);
        Assert.True(next.IsDisposed);
    }

    static void Tell(SceneUI opened) => EventManager.Send(EventID.SetSceneUI, opened);

    MainUI Open(List<ContractData> contracts)
    {
        StartGame();
        WaitForTitle();
        // The contracts are in place before the screen loads, so it shows them from the start.
        PlayerData.instance.ListContract = contracts;
        MainUI? hub = null;
        Scheduler.Run(UICanvasBase.Load<MainUI>(MainUI.ASSET_NAME, loaded => (hub = loaded).Open()));
        Player.WaitFor(() => hub is { uiCanvasGroup.Alpha: 1 }, "the hub");
        return hub!;
    }
}
