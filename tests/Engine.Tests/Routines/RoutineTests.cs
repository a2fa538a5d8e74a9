/*
 * Checks when routines take their steps, how long waits last and how routines end, by themselves,
 * by a failure, by their tag or with their owner. Most of it is done with Say, which logs its word
 * with a 1 before the wait and with a 2 after it. Taken joins the log and empties it, so each
 * reading shows only what is new. Host moves the frames on by hand between the readings.
 */
using System.Collections;
using Xunit;

namespace Velmora.Engine.Tests;

public sealed class RoutineTests : GameTest
{
    sealed class Owner : Component;

    readonly List<string> _log = [];

    string Taken
    {
        get
        {
            var taken = string.Join(" ", _log);
            _log.Clear();
            return taken;
        }
    }

    /// <summary>
    /// An iterator, so calling it logs nothing; the first entry is written when the scheduler takes
    /// the first step.
    /// </summary>
    IEnumerator Say(object? wait, string word = "x")
    {
        _log.Add(word + "1");
        yield return wait;
        _log.Add(word + "2");
    }

    [Fact]
    public void The_first_step_runs_inside_the_starting_call_and_the_next_a_frame_later()
    {
        Scheduler.Run(Say(null));
        Assert.Equal("x1", Taken);
        Host.Frame();
        Assert.Equal("x2", Taken);
    }

    [Theory]
    [InlineData(1f, false, 60)]
    [InlineData(0f, false, 1)]                          // never nothing: a loop over it must not stop the game
    [InlineData(0.5f, true, 30)]
    public void Waits_take_their_time(float seconds, bool real, int frames)
    {
        Scheduler.Run(Say(real ? Wait.RealSeconds(seconds) : Wait.Seconds(seconds)));
        // Stops one frame short of the expected number, 59 for a second, to show that the wait
        // isn't over too early. The 2.1 frames after it leave room for rounding.
        for (var i = 0; i < frames - 1; i++)
            Host.Frame();
        Assert.Equal("x1", Taken);
        Host.Run(2.1f / 60);
        Assert.Equal("x2", Taken);
    }

    [Fact]
    public void A_stopped_clock_holds_game_seconds_but_not_real_ones()
    {
        GameTime.Scale = 0;
        Scheduler.Run(Say(Wait.Seconds(0.1f), "game"));
        Scheduler.Run(Say(Wait.RealSeconds(0.1f), "real"));
        Host.Run(1);
        Assert.Equal("game1 real1 real2", Taken);
    }

    [Fact]
    public void One_wait_serves_many_routines_at_once()
    {
        // The time is counted for each routine and not in the wait: a is due at 0.5 and b, which
        // starts at 0.25, at 0.75. So at 0.55 only a has gone on, and at 0.85 b has too.
        var wait = Wait.Seconds(0.5f);
        Scheduler.Run(Say(wait, "a"));
        Host.Run(0.25f);
        Scheduler.Run(Say(wait, "b"));
        Host.Run(0.3f);
        Assert.Equal("a1 b1 a2", Taken);
        Host.Run(0.3f);
        Assert.Equal("b2", Taken);
    }

    [Theory]
    [InlineData("ends")]
    [InlineData("fails")]
    [InlineData("is killed")]
    public void Who_waits_for_a_routine_goes_on_in_the_frame_after_it(string how)
    {
        Expect("ouch");
        var first = Scheduler.Run(Ending());
        Scheduler.Run(Say(first, "waiter"));
        Scheduler.Run(Say(Wait.All(first, Scheduler.Run(Say(null, "other"))), "both"));
        _ = Taken;

        // In this frame Ending returns, throws, or enters a wait that never comes true and is then
        // killed from outside. In all three cases the waiters must stay put until the next frame.
        Host.Frame();
        if (how == "is killed")
            first.Kill();
        Assert.DoesNotContain("waiter2", Taken);
        Host.Frame();
        Assert.Equal("waiter2 both2", Taken);
        Assert.Equal(how == "fails", Lines.Exists(line => line.Contains("ouch") && line.Contains("Ending")));

        IEnumerator Ending()
        {
            yield return null;
            if (how == "fails")
                throw new InvalidOperationException("ouch");
            if (how == "is killed")
                yield return Wait.Until(() => false);
        }
    }

    [Fact]
    public void A_condition_that_fails_later_ends_its_routine_only()
    {
        Expect("ouch");
        var looks = 0;
        // The first look gives false, so the routine really starts waiting; a later look throws.
        // Then a2 must never appear, while b goes on as usual.
        Scheduler.Run(Say(Wait.Until(() => looks++ == 0 ? false : throw new InvalidOperationException("ouch")), "a"));
        Scheduler.Run(Say(null, "b"));
        Host.Run(1);
        Assert.Equal("a1 b1 b2", Taken);
        Assert.Single(Lines, line => line.Contains("ouch"));
    }

    [Fact]
    public void Steps_inside_steps_run_as_one()
    {
        Scheduler.Run(Outer());
        Assert.Equal("outer inner1", Taken);
        Host.Frame();
        Assert.Equal("inner2 met end", Taken);

        IEnumerator Outer()
        {
            _log.Add("outer");
            yield return Say(null, "inner");
            yield return Wait.Until(() => true);        // costs no frame
            _log.Add("met");
            // A nested routine that ends without yielding costs no frame either, so end is logged
            // in the same frame as inner2.
            yield return Nothing();
            _log.Add("end");
        }

        static IEnumerator Nothing() { yield break; }
    }

    [Fact]
    public void A_routine_can_end_its_own_tag_and_start_it_anew()
    {
        Scheduler.Run(First(), "timer");
        Host.Frame();
        Assert.Equal("step goes on, new1, cleaned", string.Join(", ", _log));
        _log.Clear();
        Host.Frame();
        Assert.Equal("new2", Taken);

        IEnumerator First()
        {
            try
            {
                yield return null;
                // Kills the very routine that is running. Its step still goes on to the next
                // yield, where the finally block runs, and the routine started below under the
                // same tag is not caught by this earlier call.
                Scheduler.Kill("timer");
                _log.Add("step goes on");
                Scheduler.Run(Say(null, "new"), "timer");
                yield return null;
                _log.Add("never");
            }
            finally
            {
                _log.Add("cleaned");
            }
        }
    }

    [Fact]
    public void Routines_end_with_their_owner()
    {
        var owner = new SceneObject("owner").Add<Owner>();
        owner.Run(Say(Wait.Seconds(0.1f), "stays"));
        owner.RunWhileActive(Say(Wait.Seconds(0.1f), "hides"));
        // Hiding ends only what was started with RunWhileActive; what was started with Run still
        // finishes its wait.
        owner.SetActive(false);
        Host.Run(0.2f);
        Assert.Equal("stays1 hides1 stays2", Taken);

        owner.Run(Cleaning());
        owner.Object.Destroy();
        // The finally block has run inside Destroy, without a frame in between.
        Assert.Equal("cleaned", Taken);
        // On an owner that is gone, Run hands back a routine that is done already, and the empty
        // log below shows that not even its first step was taken.
        Assert.True(owner.Run(Say(null)).IsDone);
        Host.Frame();
        Assert.Empty(_log);

        IEnumerator Cleaning()
        {
            try
            {
                yield return Wait.Until(() => false);
            }
            finally
            {
                _log.Add("cleaned");
            }
        }
    }

    [Fact]
    public void A_quiet_frame_makes_no_garbage()
    {
        Scheduler.Run(Forever());
        Tween.To(() => 0f, _ => { }, 1, 1).WithLoops(-1);
        new SceneObject("ticking").Add<Ticking>();
        // Lets the allocations of the start pass first, so that only the steady state is measured:
        // not one byte on this thread in the second that follows.
        Host.Run(1);

        var before = GC.GetAllocatedBytesForCurrentThread();
        Host.Run(1);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        static IEnumerator Forever()
        {
            // Made once, outside the loop, so that the test itself doesn't create a new wait in
            // each round.
            var wait = Wait.Seconds(0.1f);
            while (true)
                yield return wait;
        }
    }

    sealed class Ticking : Component
    {
        protected override void Step() { }
    }
}
