/*
 * Checks how long a TSingleton lives and that there is only one. Clearing the world must spare it,
 * while a new start of the game must not.
 */
using Velmora.Engine;
using Velmora.Engine.Tests;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class SingletonTests : GameTest
{
    sealed class Manager : TSingleton<Manager>;

    [Fact]
    public void A_manager_is_made_when_asked_for_and_outlives_its_scene()
    {
        var manager = Manager.instance;
        Assert.Equal("Manager", manager.Name);
        World.Clear();
        Assert.Same(manager, Manager.instance);

        Runtime.Start(Runtime.Options);
        Assert.NotSame(manager, Manager.instance);
    }

    [Fact]
    public void The_second_one_of_a_scene_goes_at_once()
    {
        // Added by hand and not through instance, so the first has to register itself for the
        // second to be recognised as one too many.
        var first = new SceneObject("first").Add<Manager>();
        var second = new SceneObject("second").Add<Manager>();
        Assert.True(second.IsDestroyed);
        Assert.Same(first, Manager.instance);
        Assert.Contains("Deplicated instance will be destroyed: second", Lines[^1]);
    }
}
