/*
 * Builds bundles from a temporary content folder, serves them with a local server and opens the
 * screen as a player would. Each Runtime.Start begins the game anew while the files in the bundles
 * folder stay, and comparing that folder before and after shows what was fetched. The last start
 * happens after the server's using block has ended, so that screen can only come from disk.
 */
using Velmora.Builder.Bundles;
using Velmora.Builder.Tests;
using Velmora.Engine;
using Velmora.Engine.Tests;
using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>From written content over the builder and the real server to the player's screen.</summary>
public sealed class DownloadTests : GameTest
{
    readonly ContentFolder _content = new();

    public override void Dispose()
    {
        base.Dispose();
        _content.Dispose();
    }

    [Fact]
    public void A_changed_screen_reaches_the_player_and_nothing_else_is_fetched()
    {
        Expect("Connection refused");
        _content.Write("ui/Inn.xml", """<Image name="Inn" sprite="icon/pack#bed"/>""");
        // Two by one pixels at four bytes each make the eight bytes; the width of 2 is looked for
        // again at the end.
        _content.Write("icon/pack/bed.png", new Texture(2, 1, new byte[8]).ToPng());
        Build();

        using (var server = LocalServer.Start(new ServerOptions { DataFolder = Folder, BundleFolder = Path.Combine(_content.Root, "build/bundles") }))
        {
            NetworkConnectSettings.Use(server.GameAddress, server.BundleAddress, server.ContentAddress);
            Assert.Equal("Inn", Open().Name);
            var first = Cached();

            _content.Write("ui/Inn.xml", """<Image name="BetterInn" sprite="icon/pack#bed"/>""");
            Build();
            Runtime.Start(Runtime.Options);
            Assert.Equal("BetterInn", Open().Name);
            // One new file only: the screen's bundle changed, while the picture's bundle is used
            // as it lies there.
            Assert.Single(Cached().Except(first));

            Runtime.Start(Runtime.Options);
            Assert.Equal("BetterInn", Open().Name);
            Assert.Single(first.Except(Cached()));                  // the old screen is gone
        }

        Runtime.Start(Runtime.Options);                             // and now without a server
        var inn = Open().Copy();
        Assert.Equal(2, inn.Get<Image>()!.Sprite!.Width);
    }

    /// <summary>
    /// Waits twice, first until the resources are ready and then for the screen itself. If the
    /// screen does not come, the collected log lines become the failure message.
    /// </summary>
    SceneObject Open()
    {
        SceneObject? screen = null;
        Assert.True(Host.RunUntil(() => ResourceManager.IsInitialized));
        ResourceManager.Load<SceneObject>("ui", "Inn", (_, _, loaded) => screen = loaded);
        Assert.True(Host.RunUntil(() => screen is not null), string.Join('\n', Lines));
        return screen!;
    }

    /// <summary>
    /// Compares paths and not contents, so a changed bundle shows up here only because its file
    /// gets another name.
    /// </summary>
    HashSet<string> Cached() => [.. Directory.GetFiles(Path.Combine(Folder, "bundles")).Where(static file => !file.Contains("manifest"))];

    void Build() => new BundleBuild(_content.Root).Run(new Content(_content.Root, []));
}
