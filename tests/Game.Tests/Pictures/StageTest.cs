using Velmora.Builder.Bundles;
using Velmora.Engine;
using Velmora.Engine.Tests;

namespace Velmora.Game.Tests;

/// <summary>A test on the <see cref="Stage"/>, with the screens and effects as they are written now and without a window.</summary>
public abstract class StageTest : GameTest
{
    static readonly Lazy<(BundleServer Server, byte[] BuiltIn)> Content = new(Prepare);

    protected StageTest() => Stage = SetUp();

    protected Stage Stage { get; private set; }
    protected TestPlayer Player => Stage.Player;

    /// <summary>Serves all tests: what one adds needs a name of its own.</summary>
    protected static BundleServer Bundles => Content.Value.Server;

    /// <summary>Leaves the game and starts it anew.</summary>
    /// <param name="playerFolder">That of another machine; left out, the player comes back to this one.</param>
    protected void StartAgain(string? playerFolder = null)
    {
        Runtime.Start(Runtime.Options with { PlayerFolder = playerFolder ?? Runtime.Options.PlayerFolder });
        Stage = SetUp();
    }

    /// <summary>Only screens and effects are here, no pictures and sounds.</summary>
    static readonly string[] Missing = ["icon_", "Cannot find icon", "img_hint/", "soundfx_", "Sound name = "];

    Stage SetUp()
    {
        Expect(Missing);
        Bundle.Open(Bundle.BuiltIn, Content.Value.BuiltIn);
        NetworkConnectSettings.Use("", Content.Value.Server.Address, "");
        var stage = new Stage(Host.Frame);
        Lines.Clear();
        return stage;
    }

    static (BundleServer, byte[]) Prepare()
    {
        var content = new Content(Repository.Root);
        var bundles = content.Assets.Where(asset => Path.GetExtension(asset.Place.File) != ".glyphs").ToLookup(asset => asset.Place.Bundle);
        var server = new BundleServer();
        foreach (var bundle in bundles.Where(bundle => bundle.Key.StartsWith("ui/") || bundle.Key.StartsWith("effect/")))
            server.Add(bundle.Key, FilesOf(bundle));
        return (server, BundleServer.Zip(FilesOf(bundles[Bundle.BuiltIn])));
    }

    static (string, byte[])[] FilesOf(IEnumerable<Asset> assets) => [.. assets.Select(asset => (asset.Place.File, asset.Read()))];
}
