/*
 * Checks on the main screen, opened straight from the title, which contract cards show their tip
 * button and that the card's board opens and closes.
 */
using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class ContractTests : WholeGameTest
{
    [Fact]
    public void A_card_shows_whether_its_contract_holds_and_until_when()
    {
        StartGame();
        Player.Tap("開始下載", atMost: 30);
        WaitForTitle();
        var now = VelmoraFormula.UnixTimeNow();
        // Deadlines are in Unix seconds. The lifetime card's, 1, lies in 1970 and still must not
        // bring up its tip button.
        PlayerData.instance.ListContract = [new() { type = 3, mall_id = 4002, name = "週卡", deadline = now + 86_400 }, new() { type = 2, name = "月卡", deadline = now - 1 }, new() { type = 4, name = "終生卡", deadline = 1 }];
        MainUI? hub = null;
        // The callback keeps the hub and opens it; until loading is done hub is null, which the
        // wait below simply doesn't match.
        Scheduler.Run(UICanvasBase.Load<MainUI>(MainUI.ASSET_NAME, loaded => (hub = loaded).Open()));
        Player.WaitFor(() => hub is { uiCanvasGroup.Alpha: 1 }, "the hub");

        Assert.Equal((false, true, false), (hub!.TipWeekSubBtn.Object.IsActive, hub.TipMonthSubBtn.Object.IsActive, hub.TipLifetimeSubBtn.Object.IsActive));
        hub.OnClickContractTipBtn(3);
        Player.WaitToSee("週卡");
        Assert.True(Player.Sees("有效至"));
        Player.Tap("imageContractTipBg");
        Player.WaitFor(() => !Player.Sees("週卡"), "the hub");
    }
}
