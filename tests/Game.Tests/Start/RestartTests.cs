using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class RestartTests : WholeGameTest
{
    [Fact]
    public void A_restart_leads_back_to_the_title()
    {
        Expect("SERVER_MAINTAIN");
        StartGame();
        Player.WaitToSee("點擊畫面開始", atMost: 120);
        var made = false;
        VelmoraLoginManager.instance.CreateAccount((success, _) => made = success);
        Player.WaitFor(() => made, "an account");

        Server.InMaintenance = true;
        VelmoraMessageMgr.RequestGetRecord(new UGetRecord());
        Player.WaitToSee("重新啟動");
        Server.InMaintenance = false;
        Player.Tap("重新啟動");
        Player.WaitFor(() => !Player.Sees("點擊畫面開始"), "the beginning");
        Player.WaitToSee("點擊畫面開始", atMost: 120);
    }
}
