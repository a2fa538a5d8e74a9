/*
 * Checks how Bundle loads assets, follows their needs into other bundles and disposes of them. The
 * static constructor registers a ".thing" kind with three functions: one decodes the bytes, one
 * links a thing to what it needs, and one lists those needs so that they can be loaded first.
 * Tests build bundles in memory with Open and wait for loads with LoadAsync, which runs the host
 * until the request is done.
 */
using System.Text;
using Xunit;

namespace Velmora.Engine.Tests;

public sealed class BundleTests : GameTest
{
    sealed class Thing(string words) : IDisposable
    {
        public readonly string Words = words;
        public Thing? Other;
        public bool IsDisposed;
        public void Dispose() => IsDisposed = true;
    }

    /// <summary>
    /// Names in the order of decoding. It is static, as the registered functions are, so a test
    /// clears it before it counts. Decoding adds under a lock and may thus run on several threads.
    /// </summary>
    static readonly List<string> Decoded = [];

    /// <summary>A thing's file holds its words, or "needs bundle#asset".</summary>
    static BundleTests() => AssetKinds.Add(".thing",
        static file =>
        {
            lock (Decoded)
                Decoded.Add(file.Name);
            var words = Encoding.UTF8.GetString(file.Bytes);
            return words == "damaged" ? throw new InvalidDataException("no thing") : new Thing(words);
        },
        static thing =>
        {
            // "needs " has six characters, so "needs icon/pack#hat" leaves "icon/pack#hat" to
            // resolve.
            if (thing.Words.StartsWith("needs "))
                thing.Other = Bundle.Resolve<Thing>(thing.Words[6..]);
            return thing;
        },
        static thing => thing.Words.StartsWith("needs ") ? [thing.Words[6..]] : []);

    static Bundle Open(string name, params (string Name, string Words)[] things) =>
        Bundle.Open(name, BundleBytes.Of([.. things.Select(thing => (thing.Name, Encoding.UTF8.GetBytes(thing.Words)))]))!;

    Thing? LoadAsync(Bundle bundle, string asset)
    {
        var request = bundle.LoadAsync(asset, typeof(Thing));
        Assert.True(Host.RunUntil(() => request.IsDone));
        return (Thing?)request.Asset;
    }

    [Fact]
    public void An_asset_is_loaded_once_and_goes_with_its_bundle()
    {
        var bundle = Open("npc/baker", ("Baker.thing", "needs icon/pack#hat"));
        var icons = Open("icon/pack", ("hat.thing", "a hat"));
        Decoded.Clear();

        var baker = LoadAsync(bundle, "Baker")!;
        Assert.Equal(["Baker", "hat"], Decoded);                    // the hat was ready before the baker needed it
        Assert.Same(baker, bundle.Load<Thing>("Baker"));
        Assert.Same(baker.Other, icons.Load<Thing>("hat"));

        // The hat belongs to the bundle it came from: it goes with that one although the baker
        // still points to it, and the baker stays.
        icons.Dispose();
        Assert.True(baker.Other!.IsDisposed);
        Assert.False(baker.IsDisposed);
        Assert.Null(icons.Load<Thing>("hat"));
    }

    [Fact]
    public void What_is_missing_damaged_or_needs_itself_gives_nothing_and_stops_nobody()
    {
        Expect("is damaged", "needs itself", "No Thing at");
        var bundle = Open("others/pack", ("bad.thing", "damaged"), ("egg.thing", "needs others/pack#hen"), ("hen.thing", "needs others/pack#egg"));
        Assert.Null(LoadAsync(bundle, "none"));
        Assert.Null(LoadAsync(bundle, "bad"));
        Assert.Null(bundle.Load<Thing>("bad"));
        // Three loads have come back empty by now, with one line between them.
        Assert.Single(Lines);                                       // told once
        // Egg and hen need each other. The circle must be cut somewhere, and the egg still
        // arrives.
        Assert.NotNull(LoadAsync(bundle, "egg"));
        Assert.Null(Bundle.Open("no/bundle", [1, 2, 3]));
    }

    [Fact]
    public void A_bundle_closed_during_a_load_ends_it()
    {
        var bundle = Open("npc/baker", ("Baker.thing", "a baker"));
        var request = bundle.LoadAsync("Baker", typeof(Thing));
        // The request is still open here. It must end with no asset, or whoever waits for IsDone
        // would wait forever.
        bundle.Dispose();
        Assert.True(Host.RunUntil(() => request.IsDone));
        Assert.Null(request.Asset);
    }
}
