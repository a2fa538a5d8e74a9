/*
 * Checks the loading of bundles from request to release, against a small server whose bundles need
 * one another. Begin waits until the resources are ready, Load asks for assets and waits for their
 * callbacks, and Held shows the counts that remain. Restart begins the game anew but leaves
 * downloaded bundles on disk, which the tests about updates and missing servers rely on. A test
 * can make the server lose a bundle, stay silent or go away altogether.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Engine.Tests;
using Xunit;
using Text = Velmora.Game.Tests.BundleServer.Text;

namespace Velmora.Game.Tests;

public sealed class LoadingTests : GameTest
{
    /// <summary>
    /// The names after the words are the bundles that one needs. Both screens need font/pack, so
    /// its count shows whether shared bundles are counted rightly.
    /// </summary>
    readonly BundleServer _server = new BundleServer()
        .Add("ui/shop", "a shop", "icon/pack", "font/pack").Add("icon/pack", "icons").Add("font/pack", "fonts").Add("ui/inn", "an inn", "font/pack");

    public LoadingTests() => NetworkConnectSettings.Use("", _server.Address, "");

    public override void Dispose()
    {
        _server.Dispose();
        base.Dispose();
    }

    void Begin() => Assert.True(Host.RunUntil(() => ResourceManager.IsInitialized));

    /// <summary>Loads and waits; the assets in the order of their names, whichever arrived first.</summary>
    List<Text?> Load(params (string Bundle, string Asset)[] names)
    {
        // Keyed by place, because the same name may be asked for several times in one call.
        var arrived = new Dictionary<int, Text?>();
        for (var i = 0; i < names.Length; i++)
        {
            // The callback may run after the loop has moved on, and a for loop has one i for all
            // its rounds; without this copy late arrivals would be put in the wrong place.
            var place = i;
            ResourceManager.Load<Text>(names[i].Bundle, names[i].Asset, (_, _, text) => arrived.Add(place, text));
        }
        Assert.True(Host.RunUntil(() => arrived.Count == names.Length));
        return [.. arrived.OrderBy(load => load.Key).Select(load => load.Value)];
    }

    /// <summary>
    /// Adds the loads that are done to those still on the way, so a bundle appears with its whole
    /// count at any moment. The entry named Android is left out.
    /// </summary>
    static string Held => string.Join(" ", AssetBundleManager.Held.Where(held => held.Key != "Android").OrderBy(held => held.Key)
        .Select(held => $"{held.Key}:{held.Value.m_ReferencedCount + held.Value.m_DownloadingCount}"));

    [Fact]
    public void Each_load_holds_its_bundle_and_all_it_needs_until_it_is_given_back()
    {
        Expect("ui/shop");
        Begin();
        var shop = Load(("ui", "Shop"), ("ui", "shop"), ("ui", "inn"));
        Assert.Null(shop[0]);                                       // the asset's name keeps its letters
        Assert.Equal("a shop", shop[1]!.Words);
        // ui/shop was asked for twice but counts 1, since the load that found no asset gave its
        // hold back. font/pack counts 2, once for the shop and once for the inn.
        Assert.Equal("font/pack:2 icon/pack:1 ui/inn:1 ui/shop:1", Held);

        ResourceManager.Unload("ui", "shop");
        // The shop's last hold takes icon/pack with it, while font/pack goes from 2 to 1 because
        // the inn still needs it.
        Assert.Equal("font/pack:1 ui/inn:1", Held);
        Assert.True(shop[1]!.IsDisposed);

        ResourceManager.Unload("ui", "shop");                       // once too often
        Assert.Equal("font/pack:1 ui/inn:1", Held);
        Assert.Contains("要檢查是否有多餘的Unload呼叫: assetBundleName=ui/shop", Lines[^1]);
    }

    /// <summary>
    /// It makes no difference to the waiting ones whether the bundle itself is lost or one it
    /// needs.
    /// </summary>
    [Theory]
    [InlineData("ui/shop")]
    [InlineData("icon/pack")]
    public void Whoever_waits_for_a_bundle_that_can_not_come_is_told(string lost)
    {
        Expect("HTTP/1.1 404", "資源載入失敗");
        Begin();
        _server.Lose(lost);
        // Three loads wait for the same bundle, and each has to be called back with null.
        Assert.All(Load(("ui", "shop"), ("ui", "shop"), ("ui", "shop")), Assert.Null);
        // What did arrive, such as font/pack, must be given back too when the load as a whole
        // fails.
        Assert.Empty(Held);

        _server.Add("ui/shop", "a shop", "icon/pack", "font/pack").Add("icon/pack", "icons");
        Assert.NotNull(Load(("ui", "shop"))[0]);                    // the next load tries again
        Assert.Equal("font/pack:1 icon/pack:1 ui/shop:1", Held);
    }

    [Fact]
    public void It_can_be_seen_how_far_a_load_has_come()
    {
        Begin();
        // Brings font/pack along. The shop consists of three bundles, itself and the two it needs,
        // so one of three is there before the server falls silent.
        Load(("ui", "inn"));
        _server.IsSilent = true;
        var seen = 0f;
        ResourceManager.Load<Text>("ui", "shop", onProgress: (_, _, share) => seen = share);
        Host.Run(0.1f);
        Assert.Equal(1 / 3f, seen);                                 // the letters are here already, icons and shop are not
    }

    /// <summary>
    /// The unload comes before the bundle has arrived. The load still ends and calls back, but with
    /// null, and leaves no count behind.
    /// </summary>
    [Fact]
    public void An_unload_on_the_way_takes_its_load_back()
    {
        Expect("ui/inn");
        Begin();
        Text? arrived = null;
        var ended = false;
        ResourceManager.Load<Text>("ui", "inn", (_, _, text) => (arrived, ended) = (text, true));
        AssetBundleManager.UnloadAssetBundle("ui/inn");
        Assert.True(Host.RunUntil(() => ended));
        Assert.Null(arrived);
        Assert.Empty(Held);
    }

    [Fact]
    public void Who_waits_for_a_load_goes_on_in_the_frame_after_it()
    {
        Begin();
        int loaded = 0, wentOn = 0;
        Scheduler.Run(Wait());
        Assert.True(Host.RunUntil(() => wentOn > 0));
        // Both are frame numbers. The callback notes its frame first, and the waiting coroutine
        // goes on in a later one.
        Assert.True(loaded > 0 && wentOn > loaded);
        Assert.True(AssetBundleManager.Held["icon/pack"].isPermanent);

        ResourceManager.Unload("icon/pack", "pack");
        // A permanent bundle stays in the list with a count of 0, where another would have been
        // removed.
        Assert.Equal("icon/pack:0", Held);

        IEnumerator Wait()
        {
            yield return ResourceManager.StartLoad<Text>("icon/pack", "pack", (_, _, _) => loaded = GameTime.Frame, isPermanent: true);
            wentOn = GameTime.Frame;
        }
    }

    [Fact]
    public void A_scene_takes_the_place_of_the_last_one_or_stands_beside_it()
    {
        Expect("scene/none", "no built-in scene");
        _server.AddTemplate("scene/town", "<Object><Object name=\"well\"/></Object>").AddTemplate("scene/fair", "<Object/>");
        Begin();
        // An object of the world before, which the first scene has to clear away.
        new SceneObject("old");

        Assert.Equal("town", Open("scene/town", "town"));
        Assert.NotNull(World.Find("well"));
        // Beside the town because it is additive; without that flag the fair would replace it.
        Assert.Equal("town fair", Open("scene/fair", "fair", isAdditive: true));
        Assert.Equal("town fair", Open("scene/none", "none"));          // nothing to go to: stay
        Assert.Equal("town fair", Open("", "none", isLocalRes: true));

        // Waits for the load to end, whether it succeeded or not, and names the objects that a
        // change of scene would not keep. Objects inside a scene, like the well, do not appear in
        // this list.
        string Open(string bundle, string level, bool isAdditive = false, bool isLocalRes = false)
        {
            var load = AssetBundleManager.LoadLevelAsync(bundle, level, isAdditive, isLocalRes);
            Assert.True(Host.RunUntil(() => load.IsDone));
            return string.Join(" ", World.Objects.Where(thing => !thing.IsKept).Select(thing => thing.Name));
        }
    }

    [Fact]
    public void A_load_before_anything_is_known_fails_at_once()
    {
        Expect("Please initialize");
        // The silent server keeps the resources from becoming ready, so the load cannot be put off
        // until later. The callback has to run within the call itself, as no frame is run before
        // ended is checked.
        _server.IsSilent = true;
        Assert.False(ResourceManager.IsInitialized);
        var ended = false;
        ResourceManager.Load<Text>("ui", "shop", (_, _, text) => ended = text is null);
        Assert.True(ended);
    }

    [Fact]
    public void Everything_is_downloaded_once_then_only_what_changed_and_then_no_server_is_needed()
    {
        Expect("Connection refused");
        Begin();
        Assert.Equal("start 4, done, 0 errors", DownloadAll());
        Assert.Equal(4, _server.Asked.Count);

        _server.Add("ui/inn", "a better inn", "font/pack");
        Restart();
        // The start still names 4 bundles, although only the changed one is asked of the server;
        // the requests go from 4 to 5.
        Assert.Equal("start 4, done, 0 errors", DownloadAll());
        Assert.Equal("ui/inn", _server.Asked[^1]);
        Assert.Equal(5, _server.Asked.Count);

        _server.Dispose();
        Restart();
        // The server is gone, so these words can only come from disk.
        Assert.Equal("a better inn", Load(("ui", "inn"))[0]!.Words);
    }

    [Fact]
    public void An_update_that_was_not_fetched_whole_keeps_nobody_out()
    {
        Expect("Connection refused");
        Begin();
        // Makes a whole set of bundles lie on disk, to which the game can return.
        DownloadAll();
        _server.Add("ui/inn", "a better inn", "font/pack").Add("ui/shop", "a better shop", "icon/pack", "font/pack");
        Restart();
        // Fetches only one of the two changed bundles, so the new set stays incomplete.
        Assert.Equal("a better inn", Load(("ui", "inn"))[0]!.Words);

        _server.Dispose();
        Restart();
        // Without a server the game goes back to the last whole set. Even the inn is the old one,
        // although its new bundle had been loaded; old and new are not mixed.
        Assert.Equal(["an inn", "a shop"], Load(("ui", "inn"), ("ui", "shop")).Select(text => text!.Words));
    }

    [Fact]
    public void A_failed_bundle_does_not_stop_the_others()
    {
        Expect("DownloadError");
        Begin();
        _server.Lose("icon/pack");
        Assert.Equal("start 4, done, 1 errors", DownloadAll());
        // The loss of icon/pack is counted as one error, and the other three bundles are still
        // asked for.
        Assert.Equal(4, _server.Asked.Count);
    }

    [Fact]
    public void It_asks_again_until_the_server_answers()
    {
        Expect("404", "AssetBundleManifest download failed");
        // Android is the bundle with the manifest, without which nothing else can be found.
        _server.Lose("Android");
        // The value is thrown away; the property is read for what asking sets going.
        _ = ResourceManager.IsInitialized;
        // Two failures in the log prove that a second attempt followed the first.
        Assert.True(Host.RunUntil(() => Lines.Count(line => line.Contains("AssetBundleManifest download failed.")) == 2, atMost: 10));
        Assert.False(ResourceManager.IsInitialized);

        // The server answers again from here on, and the new bundle is known without a restart of
        // the game.
        _server.Add("ui/barn", "a barn");
        Begin();
        Assert.Equal("a barn", Load(("ui", "barn"))[0]!.Words);
    }

    void Restart()
    {
        Runtime.Start(Runtime.Options);
        Begin();
    }

    /// <summary>
    /// Runs the whole download and puts its callbacks into one line of text, so a test can compare
    /// order, number of bundles and errors at once. A failed bundle adds to the errors but must not
    /// keep the final callback from coming.
    /// </summary>
    string DownloadAll()
    {
        var told = "";
        var errors = 0;
        Scheduler.Run(ResourceManager.StartDownloadAllAssetBundle(
            count => told += $"start {count}", (_, progress, _, _) => Assert.InRange(progress, 0, 1), _ => errors++, () => told += ", done"));
        Assert.True(Host.RunUntil(() => told.EndsWith("done")));
        return $"{told}, {errors} errors";
    }
}
