/*
 * Checks the life of a ParticleSystem by counting its particles while Host moves the time on. Each
 * test starts with one system that has its default settings and plays without being told to. The
 * tests cover steady flow, bursts with a child system, and holding, stopping and clearing.
 */
using Xunit;

namespace Velmora.Engine.Tests;

public sealed class ParticleTests : GameTest
{
    readonly ParticleSystem _sparks;

    public ParticleTests() => _sparks = new SceneObject("sparks").Add<ParticleSystem>();

    // The loading screen waits for its first particle, in tests, too.
    [Fact]
    public void They_fly_without_a_window()
    {
        Host.Run(.5f);
        Assert.Equal(5, _sparks.ParticleCount, 1f);         // ten a second, each lives one
        // Births and deaths now balance at rate times life, 10 * 1.
        Host.Run(3);
        Assert.Equal(10, _sparks.ParticleCount, 1f);
    }

    [Fact]
    public void A_burst_ends_with_its_last_particle()
    {
        var leaves = new SceneObject("leaves", _sparks.Object).Add<ParticleSystem>();
        // Three particles come at once and four more at 0.2 s, so 3 are there after 0.1 s and 7
        // after 0.3 s.
        foreach (var system in new[] { _sparks, leaves })
            (system.Loops, system.Rate, system.Bursts, system.Duration) = (false, 0, [new(0, 3), new(.2f, 4)], .3f);
        leaves.Life = new(2);
        _sparks.Play();

        Host.Run(.1f);
        Assert.Equal(3, _sparks.ParticleCount);
        Host.Run(.2f);
        Assert.Equal(7, _sparks.ParticleCount);
        Host.Run(1.2f);
        // 1.5 s have passed. The last sparks died at about 1.2 s, but the leaves live 2 s and last
        // until about 2.2 s, so only the question that includes children is answered with yes.
        Assert.False(_sparks.IsAlive(withChildren: false));
        Assert.True(_sparks.IsAlive());
        Host.Run(1);
        Assert.False(_sparks.IsAlive());
    }

    [Fact]
    public void They_can_be_held_stopped_and_cleared()
    {
        Host.Run(.5f);
        var count = _sparks.ParticleCount;
        _sparks.Pause();
        Host.Run(2);
        Assert.Equal(count, _sparks.ParticleCount);

        _sparks.Play();
        Host.Run(.3f);
        // Only 0.8 s of playing time have passed, less than one life, so none has died yet.
        Assert.True(_sparks.ParticleCount > count);
        _sparks.Stop();
        // Stop only ends the births, and those in the air fly on. With clear they are gone at
        // once, without a frame in between.
        Assert.True(_sparks.IsAlive());
        _sparks.Stop(clear: true);
        Assert.False(_sparks.IsAlive());

        _sparks.SetActive(false);
        _sparks.SetActive(true);                            // plays by itself again
        Host.Run(.5f);
        Assert.True(_sparks.ParticleCount > 0);
    }
}
