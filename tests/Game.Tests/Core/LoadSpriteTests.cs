/*
 * Checks that a LoadSprite shows the picture last asked for and gives back the bundles it no
 * longer needs. The constructor offers three pictures on a local bundle server and waits until the
 * resources are ready. The tests then count the ended callbacks to know when loads are over, and
 * read Held to see which bundles remain.
 */
using Velmora.Engine;
using Velmora.Engine.Tests;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class LoadSpriteTests : GameTest
{
    readonly BundleServer _server = new();

    public LoadSpriteTests()
    {
        foreach (var name in "abc")
            _server.AddPicture($"icon/{name}");
        NetworkConnectSettings.Use(_server.Address, _server.Address, _server.Address);
        Assert.True(Host.RunUntil(() => ResourceManager.IsInitialized));
    }

    /// <summary>
    /// The server goes first, then the game it served.
    /// </summary>
    public override void Dispose()
    {
        _server.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Leaves out the entry named Android, so the string is empty when no picture's bundle is held.
    /// </summary>
    static string Held => string.Concat(AssetBundleManager.Held.Keys.Where(name => name != "Android"));

    [Fact]
    public void The_last_picture_asked_for_is_shown_and_only_that_one_held()
    {
        Expect("icon/none");
        var icon = new SceneObject("icon").Add<LoadSprite>();
        var ended = 0;
        icon.LoadResource("icon", "a", () => ended++);
        Assert.True(Host.RunUntil(() => ended == 1));
        Assert.Equal("a", icon.Image.Sprite!.Name);

        icon.LoadResource("icon", "b", () => ended++);
        icon.LoadResource("icon", "c", () => ended++);
        Assert.Equal("a", icon.Image.Sprite.Name);                  // until the new one is there
        icon.LoadResource("icon", "a", () => ended++);              // back again: shown at once
        // Four callbacks for four requests: b and c were overtaken, yet their callers are told
        // too.
        Assert.True(Host.RunUntil(() => ended == 4));
        Assert.Equal(("a", "icon/a"), (icon.Image.Sprite.Name, Held));

        icon.LoadResource("icon", "none", () => ended++);
        Assert.True(Host.RunUntil(() => ended == 5));
        Assert.Empty(Held);
        Assert.Null(icon.Image.Sprite);                             // better nothing than a wrong one
    }

    [Fact]
    public void The_end_of_the_game_is_quiet()
    {
        var icon = new SceneObject("icon").Add<LoadSprite>();
        icon.LoadResource("icon", "a");
        Assert.True(Host.RunUntil(() => icon.Image.Sprite is not null));
        // Forgets what loading wrote, so that only lines from the reset can fail the test.
        Lines.Clear();
        Runtime.Reset();
        Assert.Empty(Lines);
    }

    [Fact]
    public void A_picture_that_comes_for_nobody_is_given_back()
    {
        var icon = new SceneObject("icon").Add<LoadSprite>();
        var ended = 0;
        icon.LoadResource("icon", "a", () => ended++);
        // Destroyed before the picture has come. The callback still runs, and the bundle must not
        // stay held by an object that is gone.
        icon.Object.Destroy();
        Assert.True(Host.RunUntil(() => ended == 1));
        Assert.Empty(Held);
    }
}
