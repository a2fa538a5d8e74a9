/*
 * Drives sign-in and the loading of the player's data over a connection that can lose or hold
 * replies, and checks what the player sees: the offer to reconnect, the waiting sign, maintenance
 * and the change of day. Restarts are counted through an event registered in the constructor. The
 * tests about time put their own clock in place, call SetupAutoUpdateUserData and then let time
 * pass or resume the runtime. Two small scenes, one a battle and one not, show when the prompt to
 * sign in again may appear.
 */
using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class BootstrapTests : JourneyTest
{
    /// <summary>
    /// Starts at 0 in each test, because xUnit makes a new instance for every one.
    /// </summary>
    int _restarts;

    public BootstrapTests() => EventManager.RegisterEvent(VelmoraMessageMgr.Restarting, CountRestart);

    void CountRestart() => _restarts++;

    [Fact]
    public void Every_step_can_be_sent_again_until_all_is_there()
    {
        Expect("http.error", "NETWORK_ERROR");
        BeginAs("亞瑟");
        ComeBack();
        Assert.True(CheckUser().Success);

        Road.LosesReplies = true;
        // Each line about a Get arms the loss again, so the next step fails at its first attempt
        // as well.
        Log.Written += (_, line) =>
        {
            if (line.StartsWith("[VelmoraLoginManager] Get"))
                Road.LosesReplies = true;                       // for the next step
        };
        var results = new List<bool>();
        Login.GetAllKnightData(results.Add);
        var losses = 0;
        // One round is one lost reply and one tap. The road is mended before the tap, or the
        // repeated request would be lost too; after it either the result is there or the next step
        // has failed.
        for (; results.Count == 0; losses++)
        {
            Player.WaitToSee("重新連線");
            Road.LosesReplies = false;
            Player.Tap("重新連線");
            Player.WaitFor(() => results.Count > 0 || Player.Sees("重新連線"), "what comes next");
        }

        Assert.InRange(losses, 4, 8);                           // each step once; a connection may still be closing when the next request takes it
        // However many steps were repeated, the caller hears of it a single time.
        Assert.Equal([true], results);
        Assert.Equal("亞瑟", PlayerData.instance.Name);
        Assert.NotEmpty(PlayerData.instance.RecommendData);
        Assert.NotEmpty(PlayerData.instance.FriendData);
        Assert.NotNull(PlayerData.instance.ListProductData);
    }

    [Fact]
    public void Who_has_to_wait_for_long_sees_it()
    {
        BeginAs("亞瑟");
        var isDone = false;
        Road.HoldsReplies = true;
        Login.GetAllKnightData(success => isDone = success);
        Player.Wait(1);
        // One second of waiting shows nothing yet; the sign comes only after a longer one, and
        // goes when the replies arrive.
        Assert.False(Player.Sees("連線中"));
        Player.WaitToSee("連線中");
        Road.HoldsReplies = false;
        Player.WaitFor(() => isDone, "the rest");
        Assert.False(Player.Sees("連線中"));
    }

    [Fact]
    public void Maintenance_leads_back_to_the_beginning_and_in_again()
    {
        Expect("SERVER_MAINTAIN");
        BeginAs("亞瑟");
        Login.SetupAutoUpdateUserData();
        Server.InMaintenance = true;
        // The callback must stay silent here: the way out is the restart, not an answer to the
        // caller.
        Login.GetAllKnightData(_ => Assert.Fail("Nothing goes on."));
        Player.WaitToSee("重新啟動");
        Assert.False(Player.Sees("重新連線"));
        Player.Tap("重新啟動");
        Assert.Equal(1, _restarts);

        Server.InMaintenance = false;
        Connect();
        Player.Wait(601);                                       // the members are not asked for while nobody is signed in
        Assert.False(Player.Sees("重新啟動"));
        Assert.True(CheckUser().Success);
        Fetch();
    }

    [Fact]
    public void Requests_that_fail_together_are_sent_again_together()
    {
        Expect("http.error", "NETWORK_ERROR");
        BeginAs("亞瑟");
        var answers = 0;
        Road.LosesReplies = true;
        // Three callbacks are waiting but only two failures are logged, because this call puts up
        // the box for the board itself. A single tap must then bring all three answers.
        VelmoraMessageMgr.ShowNetworkMsgBox<DGetLeaderboard>("leaderboard/2", _ => answers++);
        VelmoraMessageMgr.RequestGetRecord(new(), _ => answers++);
        VelmoraMessageMgr.RequestGetInventoryList(new(), _ => answers++);
        Player.WaitFor(() => Lines.Count(line => line.Contains("處理連線失敗")) == 2, "both failures");
        Road.LosesReplies = false;
        Player.Tap("重新連線");
        Player.WaitFor(() => answers == 3, "these answers and the file that was asked for before");
        Assert.False(Player.Sees("重新連線"));
    }

    [Fact]
    public void Refreshes_that_fail_all_evening_are_sent_again_once()
    {
        Expect("http.error", "NETWORK_ERROR");
        BeginAs("亞瑟");
        Road.LosesReplies = true;
        // Three refreshes of the friends and one of the mall make four failures, but after the tap
        // only one reply of each kind may come: equal refreshes are merged.
        for (var i = 0; i < 3; i++)
            VelmoraMessageMgr.RequestSceneFriend(new(), isRefresh: true);
        VelmoraMessageMgr.RequestGetMallList(new(), isRefresh: true);
        Player.WaitFor(() => Lines.Count(line => line.Contains("處理連線失敗")) == 4, "all failures");
        Road.LosesReplies = false;
        // Marks where the log stands, so that only replies after the tap count. From each such
        // line the name in brackets is cut out, and the names are sorted because the replies may
        // come in either order.
        var before = Lines.Count;
        Player.Tap("重新連線");
        Player.Wait(2);
        Assert.Equal(["[RequestGetMallList]", "[RequestSceneFriend]"],
            Lines.Skip(before).Where(line => line.Contains("ReturnCode")).Select(line => line[line.IndexOf('[')..(line.IndexOf(']') + 1)]).Order());
    }

    [Fact]
    public void The_day_changes_at_six()
    {
        BeginAs("亞瑟");
        var began = GameTime.RealSinceStart;
        var morning = new DateTime(2026, 3, 1, 5, 59, 0, DateTimeKind.Utc);
        // The clock begins at 05:59:00 and runs with game time, so six o'clock is 60 seconds away.
        // After 118 seconds it is 06:00:58 and nothing shows yet; the prompt is due within the
        // next four, about a minute past six.
        Clock.Use(() => morning.AddSeconds(GameTime.RealSinceStart - began), TimeZoneInfo.Utc);

        Login.SetupAutoUpdateUserData();
        Login.SetupAutoUpdateUserData();                        // signing in again shortly before is no reason to do it once more
        Player.Wait(118);
        Assert.False(Player.Sees("伺服器刷新"));

        Player.WaitToSee("伺服器刷新，請重新登入！", atMost: 4);
        Player.Tap("確認");
        Assert.Equal(1, _restarts);

        // Signing in after the change must not bring the prompt for the same morning again, not
        // even when the game is resumed.
        Login.SetupAutoUpdateUserData();
        Runtime.Resume();
        Player.Wait(2);
        Assert.False(Player.Sees("伺服器刷新"));
    }

    [Fact]
    public void Who_sleeps_past_six_signs_in_anew()
    {
        BeginAs("亞瑟");
        var now = new DateTime(2026, 3, 1, 23, 0, 0, DateTimeKind.Utc);
        // The lambda reads the variable itself, so each later assignment to now moves the clock.
        Clock.Use(() => now, TimeZoneInfo.Utc);
        Login.SetupAutoUpdateUserData();

        // From 23:00 to 03:00 the date has changed but six has not come, so nothing is asked. Five
        // hours more make it 08:00, and the prompt must come.
        now = now.AddHours(4);
        Runtime.Resume();
        Player.Wait(1);
        Assert.False(Player.Sees("伺服器刷新"));

        now = now.AddHours(5);
        Runtime.Resume();
        Player.WaitToSee("伺服器刷新，請重新登入！");
    }

    sealed class Fight : VelmoraSceneBase
    {
        /// <summary>
        /// This is what holds the prompt back while the scene is the current one.
        /// </summary>
        public override bool IsBattle => true;
        public override void Enter(ILoadSceneArgs? args) { }
        public override void Leave() { }
    }

    [Fact]
    public void A_battle_is_fought_to_its_end_before_the_day_changes()
    {
        BeginAs("亞瑟");
        // The clock stands still at 05:40. A resume at this hour already calls for a new sign-in,
        // which during a battle is only noted in NeedToReLogin and not shown.
        Clock.Use(() => new DateTime(2026, 3, 1, 5, 40, 0, DateTimeKind.Utc), TimeZoneInfo.Utc);
        Login.SetupAutoUpdateUserData();
        // The old scene has to go first, so that the battle takes its place as the current one.
        VelmoraSceneManager.instance.CurScene!.Object.Destroy();
        new SceneObject("s111").Add<Fight>();
        Runtime.Resume();
        Player.Wait(1);
        Assert.True(Login.NeedToReLogin);
        Assert.False(Player.Sees("伺服器刷新"));

        Login.ProcessReLogin();                                 // as the result screen does
        Player.Tap("確認");
        Assert.Equal(1, _restarts);

        Runtime.Resume();
        Runtime.Resume();
        Assert.False(Login.NeedToReLogin);                      // nobody is signed in
    }

    /// <summary>
    /// Leaves IsBattle as the base class has it; the prompt is expected to appear here.
    /// </summary>
    sealed class Camp : VelmoraSceneBase
    {
        public override void Enter(ILoadSceneArgs? args) { }
        public override void Leave() { }
    }

    [Fact]
    public void Who_runs_from_a_battle_signs_in_anew_after_it()
    {
        // Gives LoadScene something to build under the names nextstage and camp.
        Bundles.AddTemplate("scene/nextstage", "<Fight/>");
        Bundles.AddTemplate("scene/camp", "<Camp/>");
        BeginAs("亞瑟");
        Clock.Use(() => new DateTime(2026, 3, 1, 5, 40, 0, DateTimeKind.Utc), TimeZoneInfo.Utc);
        Login.SetupAutoUpdateUserData();
        VelmoraSceneManager.instance.CurScene!.Object.Destroy();
        Runtime.Resume();                                       // between two stages

        VelmoraSceneManager.instance.LoadScene("nextstage");
        Player.WaitFor(() => World.First<Fight>() is not null, "the next stage");
        Player.Wait(1);
        Assert.False(Player.Sees("伺服器刷新"));

        // The need noted before the battle outlasts it and is told in the first scene that is not
        // a battle.
        VelmoraSceneManager.instance.LoadScene("camp");
        Player.WaitToSee("伺服器刷新，請重新登入！");
    }
}
