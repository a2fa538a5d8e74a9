using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>Whatever goes wrong on the way into the game, the player is told, and can go on.</summary>
public sealed class TroubleTests : WholeGameTest
{
    const int Nowhere = 1;                                          // a port on which nobody answers

    [Fact]
    public void A_server_that_goes_away_at_any_step_only_delays_the_player()
    {
        Expect([.. BadRoad, "DownloadError", "Failed downloading", "資源載入失敗", "Sound name", "404"]);
        Cut();
        StartGame();
        Player.WaitToSee("CheckServerVersion\nNETWORK_ERROR");
        TryAgain();
        Player.WaitFor(() => Lines.Any(static line => line.Contains("OnDownloadStart")), "the download");
        Cut();                                                      // what is missing now comes when it is needed
        Player.WaitToSee("重新連線", atMost: 120);
        TryAgain();
        WaitForTitle();

        Player.Tap("Touch");
        Player.WaitToSee("訪客登入");
        Cut();
        Player.Tap("訪客登入");
        Player.Tap("同意");
        Player.WaitToSee("重新連線", atMost: 120);
        TryAgain();
        WaitForScene("createcharacter");
        var isMade = false;
        VelmoraLoginManager.instance.CreateKnight(new UCreateUser { Name = "阿湯", Job = EJob.mage, Appearance = new() }, (success, _) => isMade = success);
        Player.WaitFor(() => isMade, "a knight");

        StartGame();
        WaitForTitle();
        Cut();
        Player.Tap("Touch");
        Player.WaitToSee("重新連線", atMost: 120);
        TryAgain();
        Player.WaitFor(static () => UICanvasBase.GetUI<UIEntrance>() is null, "the way into the town", atMost: 60);
        WaitForScene("s012");
        Player.WaitToSee("阿湯");
    }

    void Cut() => (Road.Target, Road.LosesReplies) = (Nowhere, true);

    void TryAgain()
    {
        (Road.Target, Road.LosesReplies) = (new Uri(Server.GameAddress).Port, false);
        Player.Tap("重新連線");
    }

    [Fact]
    public void Only_who_would_fetch_the_game_from_elsewhere_is_asked_first()
    {
        Expect("elsewhere.invalid");
        StartGame();
        WaitForTitle();

        Preferences.Delete(BootupScene.PREFS_SKIP_DOWNLOADALL);
        StartGame();
        NetworkConnectSettings.Use(Server.GameAddress, "http://elsewhere.invalid/", Server.ContentAddress);
        Player.Tap("關閉遊戲", atMost: 60);
        Player.WaitFor(static () => Runtime.IsQuitting, "the end");
    }

    [Fact]
    public void A_full_disk_is_told_and_the_game_goes_on()
    {
        var cache = Path.Combine(Folder, "bundles");
        File.WriteAllText(cache, "in the way, as a full disk would be");
        StartGame();
        Player.WaitToSee("磁碟空間不足", atMost: 60);
        File.Delete(cache);
        Player.Tap("再試一次");
        WaitForTitle();
    }

    [Fact]
    public void An_old_version_is_refused_and_led_to_the_new_one()
    {
        StartGame(version: "0.1.0");
        Player.WaitToSee("CheckServerVersion\nVERSION_ERROR");
        Assert.Single(Visited);
        Player.Tap("重新連線");
        Player.WaitFor(() => Visited.Count == 2, "another try");
        Player.WaitToSee("VERSION_ERROR");
    }

    [Fact]
    public void Maintenance_ends_the_start_with_a_notice()
    {
        Server.InMaintenance = true;
        StartGame();
        Player.WaitToSee("伺服器維修中", atMost: 60);
        Player.Tap("粉絲專頁");
        Assert.Single(Visited);
    }
}
