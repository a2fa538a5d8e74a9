using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class RootTests : StageTest
{
    static VelmoraUIRoot Root => VelmoraUIRoot.instance;

    [Picture]
    public static void MessageBox(Stage stage)
    {
        stage.Show("<Image style='backdrop'><Image style='panel' margin='90 130 90 90'><Button style='gold' caption='強化' size='300 104'/></Image></Image>");
        Root.ShowMsgBox(true, "花費 <color=value>30 鑽石</color>\n立刻完成製作嗎？");
        stage.Player.Wait(1);
    }

    [Picture]
    public static void NetworkError(Stage stage)
    {
        Root.ShowNetworkMsgBox(13000, EReturnCode.NETWORK_ERROR, static () => { }, static () => { });
        stage.Player.Wait(1);
    }

    [Picture]
    public static void Loading(Stage stage)
    {
        Root.SetLoadingUI(true, true);
        stage.Player.Wait(2);
    }

    [Picture]
    public static void Connecting(Stage stage)
    {
        Root.SetConnectingUI(true);
        stage.Player.Wait(1);
    }
}
