using Velmora.Engine;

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

    static UIVip Open(Stage stage)
    {
        Preferences.Set("hint_vip", 1);
        PlayerData.instance.ZelPoint = 1_100;
        var screen = stage.Load<UIVip>(UIVip.ASSET_NAME);
        screen.Open();
        stage.Player.Wait(1.5f);
        return screen;
    }
}
