/*
 * Sets all trials up together in one scene, as a picture to play with and as the ground for the
 * test of the cache below.
 */
using Velmora.Engine;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>What developers try by hand: <c>./play --try Trials</c>.</summary>
public sealed class TrialTests : StageTest
{
    [Picture(NeedsWholeGame = true)]
    static void Trials(Stage stage)
    {
        new SceneObject("loader").Add<ResourceManagerTest>();
        new SceneObject("tables").Add<TableManagerTest>();
        new SceneObject("events").Add<EventManagerTest>();
        new SceneObject("start").Add<LoadTestCanvas>();
        var cached = new SceneObject("cached").Add<CachedBehaviourTest>();
        var template = new SceneObject("template").Add<CachedBehaviourTest>();
        // The template only serves to be copied, so it stays inactive.
        template.SetActive(false);
        // Has to be set before the first frame, since `FirstActive` looks at it once to decide
        // about the buttons.
        cached.testGo = template;
        new SceneObject("animation").Add<testanim>().test = new SceneObject("figure").Add<Animator>();
        stage.Player.Wait(1);
    }

    [Fact]
    public void Behaviours_are_taken_from_the_cache_before_new_ones_are_made()
    {
        Expect("invalid request URI");
        Trials(Stage);
        Player.Tap("產生新物件");
        Player.Tap("關閉並釋放");
        Player.Tap("再次產生新物件");
        // The 100 released ones are taken again and 100 are made anew; without the cache there
        // would be 300.
        Assert.Equal(200, World.Objects.Count(static thing => thing.Name == "template(Clone)"));
        Player.Tap("摧毀物件");
        // Only the first 100 were kept in the list, so the others outlive the button.
        Assert.Equal(100, World.Objects.Count(static thing => thing.Name == "template(Clone)"));
    }
}
