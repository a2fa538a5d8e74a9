/*
 * Draws the VIP screen, its list of ways to gain points, and the banner of a rise.
 */
namespace Velmora.Game.Tests;

/// <summary>Somebody whose face is known to some.</summary>
static class VipPictures
{
    [Picture]
    static void Vip(Stage stage) => Open(stage);

    [Picture]
    static void Vip_ways(Stage stage)
    {
        Open(stage).OnClickGetInfo();
        stage.Player.Wait(0.6f);
    }

    [Picture(NeedsWholeGame = true)]
    static void Vip_rises(Stage stage)
    {
        // Set twice on purpose: the step from 100 to 625 is the rise that the screen shows.
        PlayerData.instance.ZelPoint = 100;
        PlayerData.instance.ZelPoint = 625;
        stage.Load<UIVipUpgrade>(UIVipUpgrade.ASSET_NAME).Open(null);
        stage.Player.Wait(0.5f);
        // The message about the missing server would otherwise lie over the picture.
        VelmoraUIRoot.instance.uiNetworkMsgBox.WithdrawAll();       // there is no server
        stage.Player.Wait(3);
    }

    static UIVip Open(Stage stage)
    {
        Stage.KnowHelp();
        PlayerData.instance.ZelPoint = 1_100;
        var screen = stage.Load<UIVip>(UIVip.ASSET_NAME);
        screen.Open();
        stage.Player.Wait(1.5f);
        return screen;
    }
}
