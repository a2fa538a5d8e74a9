/*
 * Tests the bundle build from source files to the finished zips. Each test writes sources into a
 * content folder of its own, or describes pictures to the Painter, then calls Build, which runs a
 * real build and reads the manifest back from disk. Painter.Made records what was really made, so
 * tests clear it before the build they want to observe.
 */
using System.Text;
using Velmora.Builder.Bundles;
using Velmora.Builder.Checks;
using Velmora.Engine;
using Xunit;

namespace Velmora.Builder.Tests.Bundles;

public sealed class BundleBuildTests : IDisposable
{
    readonly ContentFolder _content = new();
    readonly Painter _painter = new();

    public void Dispose() => _content.Dispose();

    /// <summary>
    /// Bundle names are in lower case while file names keep theirs. A file in ui or dialogBg gets a
    /// bundle of its own, one in npc/baker shares the folder's.
    /// </summary>
    [Theory]
    [InlineData("tables/Item.json", "table/pack", "Item.json")]
    [InlineData("ui/UISmithy.xml", "ui/uismithy", "UISmithy.xml")]
    [InlineData("dialogBg/Hall01.png", "dialogbg/hall01", "Hall01.png")]
    [InlineData("npc/baker/Hat.png", "npc/baker", "Hat.png")]
    [InlineData("icon_item/pack/ic_item_03.png", "icon_item/pack", "ic_item_03.png")]
    [InlineData("builtin/bootup.xml", "builtin", "bootup.xml")]
    public void Files_go_to_the_bundle_that_the_game_asks_for(string path, string bundle, string file) =>
        Assert.Equal(new Place(bundle, file), Place.Of(path));

    [Fact]
    public void Bundles_name_all_that_has_to_be_open_before_them()
    {
        _content.Write("ui/Shop.xml", """<Image sprite="icon_item/pack#sword"><Object template="npc/baker#Baker"/></Image>""");
        _content.Write("npc/Baker.xml", """<Model model="npc/hat#hat"/>""");
        _content.Write("npc/hat.glb", "a hat");
        _painter.Pictures["icon_item/pack/sword.png"] = "steel";

        var manifest = Build();

        // The hat is needed only by the baker, yet the shop lists it, and before the baker: opened
        // in this order, each bundle finds what it needs already open.
        Assert.Equal(["icon_item/pack", "npc/hat", "npc/baker"], manifest.Find("ui/shop")!.Dependencies);
        Assert.Equal(["icon_item/pack", "npc/baker", "npc/hat", "ui/shop"], manifest.Bundles.Select(bundle => bundle.Name));
    }

    [Fact]
    public void Pictures_for_web_pages_lie_beside_the_bundles()
    {
        _content.Write("pictures/town.png", "dusk");
        _content.Write("npc/hat.glb", "a hat");

        // Single proves that the picture got no bundle.
        Assert.Equal("npc/hat", Assert.Single(Build().Bundles).Name);
        Assert.Equal("dusk", File.ReadAllText(Path.Combine(_content.Root, "build", "pictures", "town.png")));
    }

    [Fact]
    public void Only_what_changed_is_made_and_written_anew()
    {
        _painter.Pictures["icon_item/pack/sword.png"] = "steel";
        _painter.Pictures["icon_item/pack/bow.png"] = "wood";
        _painter.Pictures["icon_job/pack/mage.png"] = "a hat";
        var first = Build();

        _painter.Pictures["icon_item/pack/bow.png"] = "gold";
        // The first build has painted all three pictures; without clearing, the list would hold
        // those as well.
        _painter.Made.Clear();
        var second = Build();

        // The sword lies in the same bundle as the bow but isn't painted again, although the
        // bundle's hash changes.
        Assert.Equal(["gold"], _painter.Made);
        Assert.NotEqual(first.Find("icon_item/pack")!.Hash, second.Find("icon_item/pack")!.Hash);
        Assert.Equal(first.Find("icon_job/pack")!.Hash, second.Find("icon_job/pack")!.Hash);
    }

    [Fact]
    public void What_is_made_from_another_file_is_remade_with_it_and_a_written_file_wins()
    {
        _painter.Pictures["npc/baker/body.glb"] = "thin";
        _painter.Pictures["icon_npc/pack/baker.png"] = "uses npc/baker/body.glb";
        Build();
        // The written file takes the same path as the painter's "thin" one. The icon's own
        // description stays the same, so only its use of that file can cause it to be remade.
        _content.Write("npc/baker/body.glb", "fat");

        Build();

        Assert.Equal("fat", Text("icon_npc/pack", "baker.png"));
        Assert.Equal("fat", Text("npc/baker", "body.glb"));
    }

    [Fact]
    public void Made_files_are_kept_a_while_for_those_who_go_back()
    {
        foreach (var steel in new[] { "old", "older", "new" })
        {
            _painter.Pictures["icon_item/pack/sword.png"] = steel;
            Build();
        }
        var kept = new DirectoryInfo(Path.Combine(_content.Root, "build/made")).GetFiles();
        // One file for each of the three descriptions: the two replaced ones are still there.
        Assert.Equal(3, kept.Length);
        // Thirty days are past the time for which unused files are kept. The file for "new" is
        // just as old, but stays because the build still uses it, and so nothing is painted.
        foreach (var file in kept)
            file.LastWriteTimeUtc = DateTime.UtcNow.AddDays(-30);

        _painter.Made.Clear();
        Build();
        Assert.Single(Directory.GetFiles(Path.Combine(_content.Root, "build/made")));
        Assert.Empty(_painter.Made);
    }

    [Fact]
    public void A_build_is_up_to_date_until_something_changes()
    {
        // A new BundleBuild for each question, so the answer has to come from what lies on disk,
        // not from an earlier object.
        bool IsUpToDate() => new BundleBuild(_content.Root).IsUpToDate();
        _content.Write("npc/Baker.xml", "<Object/>");
        Assert.False(IsUpToDate());
        Build();
        Assert.True(IsUpToDate());
        // A source that vanishes counts as a change, just like an edited one.
        _content.Delete("npc/Baker.xml");
        Assert.False(IsUpToDate());
    }

    [Fact]
    public void Code_that_is_edited_while_its_old_form_runs_makes_everything_anew_once_it_is_built()
    {
        _painter.Pictures["icon_job/pack/mage.png"] = "a hat";
        // The folder is the one that Painter names as its code, so the build watches this file for
        // it.
        var code = Path.Combine(Directory.CreateDirectory(Path.Combine(_content.Root, "src/Builder", Painter.Folder)).FullName, "Hats.cs");
        // Written just now, the file is newer than the running program, so this build still paints
        // with the code's old form.
        File.WriteAllText(code, "taller");
        Build();

        File.SetLastWriteTimeUtc(code, DateTime.UtcNow.AddYears(-1));       // as if this program had been built since
        _painter.Made.Clear();
        Build();

        // The picture's description never changed; it is painted again only because the earlier
        // result came from older code.
        Assert.Equal(["a hat"], _painter.Made);
    }

    [Fact]
    public void Bundles_without_a_source_disappear()
    {
        _content.Write("npc/Baker.xml", "<Object/>");
        Build();
        _content.Delete("npc/Baker.xml");

        Assert.Empty(Build().Bundles);
        Assert.False(File.Exists(Path.Combine(_content.Root, "build/bundles/Android/npc/baker")));
    }

    [Theory]
    [InlineData("<Image>\n  <Image sprite=\"icon_item/pack#swrod\"/></Image>", "content/ui/Shop.xml:2: There is no Sprite")]
    [InlineData("<Image>\n\n<Text></Image>", "content/ui/Shop.xml:3: ")]
    public void Faults_are_named_with_file_and_line(string xml, string expected)
    {
        _content.Write("ui/Shop.xml", xml);

        // No makers are passed, so no sprite exists and the reference must fail.
        Assert.StartsWith(expected, Assert.Single(new TemplatesAreSound().Run(new Content(_content.Root, []))).ToString());
    }

    /// <summary>
    /// Content is created anew each time and so sees files written since the last build; the
    /// painter stays the same and keeps its records.
    /// </summary>
    BundleManifest Build()
    {
        new BundleBuild(_content.Root).Run(new Content(_content.Root, [_painter]));
        return BundleManifest.Parse(Bytes("Android", "AssetBundleManifest.manifest"));
    }

    string Text(string bundle, string file) => Encoding.UTF8.GetString(Bytes(bundle, file));

    /// <summary>
    /// A bundle is a zip without an extension. A missing entry makes the test fail here with a null
    /// reference.
    /// </summary>
    byte[] Bytes(string bundle, string file)
    {
        using var zip = System.IO.Compression.ZipFile.OpenRead(Path.Combine(_content.Root, "build/bundles/Android", bundle));
        var memory = new MemoryStream();
        using var stream = zip.GetEntry(file)!.Open();
        stream.CopyTo(memory);
        return memory.ToArray();
    }

    /// <summary>Paints each picture from the words that describe it, or from a file named after "uses".</summary>
    sealed class Painter : IMaker
    {
        public const string Folder = "Painting";

        IEnumerable<string> IMaker.Code => [Folder];

        public readonly Dictionary<string, string> Pictures = [];
        /// <summary>
        /// Descriptions in the order of painting, one for each time a picture was really made.
        /// </summary>
        public readonly List<string> Made = [];

        /// <summary>
        /// Listing paints nothing: each picture carries a function that the build calls only when
        /// it needs the bytes.
        /// </summary>
        public IEnumerable<MadeFile> List(Content content) => Pictures.Select(picture =>
        {
            // "uses " has five characters, so the path begins at index 5.
            var used = picture.Value.StartsWith("uses ") ? picture.Value[5..] : null;
            return new MadeFile(picture.Key, picture.Value, () =>
            {
                // The lock allows the build to make pictures on several threads at once.
                lock (Made)
                    Made.Add(picture.Value);
                return used is null ? Encoding.UTF8.GetBytes(picture.Value) : content.Read(used);
            }) { Uses = used is null ? [] : [used] };
        });
    }
}
