/*
 * Tests how the game counts and scales time: the named countdowns of EasyTimer, the pauses and
 * speeds TimeManager keeps under names, and the speed limits and pause of TimeUtility. The
 * countdown tests mostly start a timer named A through Start, let time pass with Host.Run and then
 * look at _ended, which the completion callback raises. The speed tests set a wish or a pause and
 * read the outcome from GameTime.Scale.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Engine.Tests;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class TimeTests : GameTest
{
    int _ended;

    /// <summary>
    /// Gives null while a countdown named A is still running, and the ?. keeps that null from
    /// reaching OnTimerComplete.
    /// </summary>
    BaseTimer? Start(float seconds, bool killOnFinished = false) => EasyTimer.StartTimer("A", seconds, killOnFinished)?.OnTimerComplete(() => _ended++);

    [Fact]
    public void A_running_countdown_is_not_replaced_and_can_start_itself_anew()
    {
        var timer = Start(1)!;
        Assert.Null(Start(1));
        // This callback takes the place of the one from Start and outlives a restart. The runs end
        // with _ended at 1, 2 and 3, and as only the first two start another, three seconds of the
        // five are used.
        timer.SetOnComplete(() =>
        {
            // The timer must count as stopped before its callback runs, or starting A again from
            // inside it would be refused.
            Assert.False(timer.IsStart);
            _ended++;
            if (_ended < 3)
                EasyTimer.StartTimer("A", 1);
        });
        Host.Run(5);
        Assert.Equal(3, _ended);
    }

    [Fact]
    public void A_paused_countdown_stands_still()
    {
        Start(1);
        Host.Run(0.4f);
        EasyTimer.PauseTimer("A");
        Host.Run(5);
        EasyTimer.ContinueTimer("A");
        // With the 0.4 s before the pause this makes 0.9 of 1 s, so nothing has ended; the next
        // 0.4 s passes the end.
        Host.Run(0.5f);
        Assert.Equal(0, _ended);
        Host.Run(0.4f);
        Assert.Equal(1, _ended);
    }

    /// <summary>
    /// A change of 0 goes through SubtractTime and leaves the one second as it was. Taking 9 s from
    /// 1 s still completes once, while adding 1 s puts the end at 2 s, beyond the 1.3 s that are
    /// run.
    /// </summary>
    [Theory]
    [InlineData(0f, 1)]
    [InlineData(-9f, 1)]
    [InlineData(1f, 0)]
    public void Time_can_be_added_and_taken(float change, int ended)
    {
        var timer = Start(1)!;
        if (change > 0)
            timer.AddTime(change);
        else
            timer.SubtractTime(-change);
        Host.Run(1.3f);
        Assert.Equal(ended, _ended);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_stopped_countdown_ends_silently_and_can_be_started_again(bool killOnFinished)
    {
        Start(2, killOnFinished);
        World.Clear();                                              // it outlives the scene
        Host.Run(1);
        EasyTimer.StopTimer("A");
        Host.Run(5);
        Assert.Equal(0, _ended);

        var left = EasyTimer.CollectTimers(new() { ["A"] = default, ["B"] = default });
        // A stopped timer stays known by its name unless it was started with killOnFinished; B was
        // never started and so is left out.
        Assert.Equal(killOnFinished ? [] : ["A"], left.Keys);
        Assert.NotNull(Start(1));
    }

    [Fact]
    public void Stopped_at_its_last_look_it_does_not_complete()
    {
        var timer = Start(1)!;
        // The update is called once more with no time left before the timer completes, and a Stop
        // at that moment must hold the completion back.
        timer.SetOnUpdate(() =>
        {
            if (timer.TimeLeft <= TimeSpan.Zero)
                timer.Stop();
        }, 0.3f);
        Host.Run(2);
        Assert.Equal((0, false), (_ended, timer.IsStart));
    }

    [Fact]
    public void Managers_at_rest_make_no_garbage()
    {
        // What the managers set up once, and a first second of running, come before the first
        // reading, so that only a second at rest is measured.
        _ = ResourceManager.IsInitialized;
        TimeManager.Spawn();
        Start(60)!.SetOnUpdate(null, 0.1f);
        AssetBundleManager.Initialize();
        Host.Run(1);

        var before = GC.GetAllocatedBytesForCurrentThread();
        Host.Run(1);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void The_fastest_wish_wins_else_the_slowest()
    {
        // Only names that were added count, so the pause by the stranger changes nothing. With A
        // at 0 and B at 2 the scale is 2; once B is back at 1, the slowest wins and it is 0.
        TimeManager.AddPauseInfo(["A", "B"]);
        TimeManager.Pause("A");
        TimeManager.Pause("stranger");
        TimeManager.Unpause("B");
        Assert.True(TimeManager.IsPaused() && TimeManager.IsPausedBy("A"));
        TimeManager.SetTimeScale("B", 2);
        Assert.Equal(2, GameTime.Scale);
        TimeManager.Unpause("B");
        Assert.Equal(0, GameTime.Scale);
        TimeManager.Unpause("A");
        Assert.Equal(1, GameTime.Scale);
    }

    [Fact]
    public void A_scene_adds_names_and_its_own_manager_goes()
    {
        TimeManager.Spawn();
        // The second manager is destroyed because one exists already, but its names pass to the
        // first. As unknown names are ignored, the pause by "scene" proves that.
        var second = new TimeManager { pauseFlags = ["scene"] };
        new SceneObject("scene").Attach(second);
        Lifecycle.Create(second.Object);
        Assert.True(second.IsDestroyed);
        TimeManager.Pause("scene");
        Assert.True(TimeManager.IsPaused());
    }

    [Theory]
    [InlineData(0f, 0.1f, true)]
    [InlineData(5f, 3f, true)]
    [InlineData(1.5f, 1.5f, false)]
    public void The_speed_is_held_to_its_range(float wanted, float given, bool warns)
    {
        // The fixed step follows the speed that was given, not the one wanted: 5 becomes 3, and
        // the step 0.02 * 3 = 0.06.
        TimeUtility.TimeScale = wanted;
        Assert.Equal((given, 0.02f * given), (GameTime.Scale, GameTime.FixedStep));
        Assert.Equal(warns, Lines.Exists(line => line.EndsWith("within the supported range(0.1 - 3).")));
    }

    [Fact]
    public void A_pause_gives_the_speed_back_and_real_waits_go_on_through_it()
    {
        GameTime.Scale = 2;
        TimeUtility.TimePause = true;
        // Pausing twice must not make the stopped speed the one to give back; the scale has to
        // return to 2.
        TimeUtility.TimePause = true;
        Scheduler.Run(Wait());
        Host.Run(2.1f);
        Assert.Equal(1, _ended);
        TimeUtility.TimePause = false;
        Assert.Equal(2, GameTime.Scale);

        IEnumerator Wait()
        {
            yield return TimeUtility.WaitForRealSeconds(2);
            _ended++;
        }
    }
}
