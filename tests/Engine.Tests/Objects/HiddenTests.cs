/*
 * Checks that hiding an object ends what moves it and frees whoever waits for that. Start sets one
 * of four movers going and returns something a routine can yield; Follow yields it and then raises
 * a flag, which must be down while the chest is shown and up after it is hidden.
 */
using System.Collections;
using System.Numerics;
using Xunit;

namespace Velmora.Engine.Tests;

public sealed class HiddenTests : GameTest
{
    [Theory]
    [InlineData("tween")]
    [InlineData("routine")]
    [InlineData("animator")]
    [InlineData("particles")]
    public void What_moves_an_object_that_gets_hidden_ends_and_whoever_waits_for_it_goes_on(string mover)
    {
        var (chest, hasGoneOn) = (new SceneObject("chest"), false);
        Scheduler.Run(Follow(Start(chest, mover)));
        Host.Run(.2f);
        Assert.False(hasGoneOn);

        chest.SetActive(false);
        Host.Run(1);
        Assert.True(hasGoneOn);

        IEnumerator Follow(object movement)
        {
            yield return movement;
            hasGoneOn = true;
        }
    }

    static object Start(SceneObject chest, string mover)
    {
        switch (mover)
        {
            case "tween":
                return chest.LocalMoveTo(Vector3.One, 1);
            case "routine":
                // Forever never returns by itself, so the waiter can only go on if hiding ends
                // this routine.
                return chest.Add<Animator>().RunWhileActive(Forever());
            case "animator":
                var lid = chest.Add<Animator>();
                lid.Controller = AnimatorController.Parse("start lifting\nclip lifting 1");
                // The pattern also fails to match null, so the wait is over when the clip has run
                // through and equally when there is no state.
                return Wait.Until(() => lid.State is not { NormalizedTime: < 1 });
            default:
                var dust = chest.Add<ParticleSystem>();
                return Wait.Until(() => !dust.IsAlive());
        }
    }

    static IEnumerator Forever()
    {
        while (true)
            yield return null;
    }
}
