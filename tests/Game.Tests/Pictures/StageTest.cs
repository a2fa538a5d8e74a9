using Velmora.Builder.Bundles;
using Velmora.Engine;
using Velmora.Engine.Tests;

namespace Velmora.Game.Tests;

/// <summary>A test on the <see cref="Stage"/>, with the screens and effects as they are written now and without a window.</summary>
public abstract class StageTest : GameTest
{
    static readonly Lazy<(BundleServer Server, byte[] BuiltIn)> Content = new(Prepare);

    protected StageTest()
    {
        Bundle.Open(Bundle.BuiltIn, Content.Value.BuiltIn);
        NetworkConnectSettings.Use("", Content.Value.Server.Address, "");
        Stage = new Stage(Host.Frame);
        Lines.Clear();
    }

    protected Stage Stage { get; }
    protected TestPlayer Player => Stage.Player;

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
