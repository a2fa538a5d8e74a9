using System.Collections.Concurrent;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Velmora.Engine;

namespace Velmora.Builder.Bundles;

/// <summary>Writes all bundles and their manifest, but only those that changed.</summary>
public sealed class BundleBuild(string root)
{
    const string Platform = "Android";
    const long LargestFile = 600_000_000;                                                      // bytes of memory that it takes to make
    /// <summary>How much work the slow kinds are, against any other file: whole scenes, tunes, things, models.</summary>
    static readonly Dictionary<string, int> Work = new() { [".jpg"] = 250, [".qoa"] = 40, [".png"] = 12, [".glb"] = 9 };
    static readonly string[] Packed = [".png", ".jpg", ".ogg", ".mp3", ".flac", ".qoa"];      // already compressed

    readonly string _bundles = Path.Combine(root, "build", "bundles", Platform);
    readonly string _records = Path.Combine(root, "build", "bundles.json");

    /// <summary>A bundle as it was last written.</summary>
    /// <param name="Sources">Hash of all that is in it.</param>
    /// <param name="Needs">Bundles that its templates name.</param>
    sealed record Written(string Sources, string Sha256, long Size, string[] Needs);

    /// <summary>A bundle as it has to be.</summary>
    sealed record Wanted(string Name, List<Asset> Assets, string Sources);

    /// <param name="content">What to write.</param>
    /// <param name="progress">Gets how much is done, 0 to 1, from any thread.</param>
    public void Run(Content content, Action<float>? progress = null)
    {
        var pictures = content.Assets.Where(asset => asset.Place.Bundle == Place.Pictures).ToList();
        var wanted = content.Assets.Except(pictures).GroupBy(asset => asset.Place.Bundle).OrderBy(bundle => bundle.Key, StringComparer.Ordinal).AsParallel()
            .AsOrdered().Select(Want).ToList();
        var written = ReadRecords(wanted);
        var changed = wanted.Where(bundle => !IsWritten(bundle, written)).ToList();

        Make([.. changed.SelectMany(bundle => bundle.Assets), .. pictures], progress);
        foreach (var picture in pictures)
            WritePicture(picture);
        foreach (var (name, record) in changed.AsParallel().Select(bundle => (bundle.Name, Write(bundle))).ToList())
            written[name] = record;

        WriteManifest([.. wanted.Select(bundle => bundle.Name)], written);
        WholeFile.Write(_records, JsonSerializer.SerializeToUtf8Bytes(written));
        DeleteOthers([Platform, .. wanted.Select(bundle => bundle.Name)]);
        content.Tidy();
        File.SetLastWriteTimeUtc(FileOf(Platform), content.FoundAt);         // what was edited since is newer
    }

    /// <summary>
    /// Whether content and makers are as they were at the last build. Takes no longer than a look at the folders, for every start of the game asks it.
    /// </summary>
    public bool IsUpToDate()
    {
        var built = File.GetLastWriteTimeUtc(FileOf(Platform));
        var content = new DirectoryInfo(Path.Combine(root, "content"));
        var makers = typeof(BundleBuild).Assembly;
        return makers.GetReferencedAssemblies().Append(makers.GetName()).Where(part => part.Name!.StartsWith("Velmora."))
            .Select(part => new FileInfo(Path.Combine(AppContext.BaseDirectory, $"{part.Name}.dll")))
            .Concat(content.EnumerateFileSystemInfos("*", SearchOption.AllDirectories))
            .Append(content).All(source => source.LastWriteTimeUtc < built);
    }

    static Wanted Want(IGrouping<string, Asset> bundle)
    {
        var assets = bundle.OrderBy(asset => asset.Place.File, StringComparer.Ordinal).ToList();
        return new(bundle.Key, assets, Content.Hash(assets.SelectMany(asset => new[] { asset.Place.File, asset.Hash })));
    }

    bool IsWritten(Wanted bundle, Dictionary<string, Written> written)
    {
        var file = new FileInfo(FileOf(bundle.Name));
        return written.TryGetValue(bundle.Name, out var last) && last.Sources == bundle.Sources && file.Exists && file.Length == last.Size;
    }

    /// <summary>Where a bundle is written; the built-in one lies beside the others, as it is not downloaded.</summary>
    string FileOf(string bundle) => bundle == Bundle.BuiltIn ? Path.Combine(root, "build", bundle) : Path.Combine(_bundles, bundle);

    /// <summary>
    /// So many files at once: one for each core, as long as there is memory for the largest. Without a limit a busy machine begins ever more of them.
    /// </summary>
    static ParallelOptions AtOnce => new()
    {
        MaxDegreeOfParallelism = (int)Math.Clamp(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / LargestFile, 1, Environment.ProcessorCount),
    };

    /// <summary>One file after the other to whichever core is free, the slowest kinds first: some take a hundred times as long as others.</summary>
    static void Make(List<Asset> assets, Action<float>? progress)
    {
        var (done, all) = (0, assets.Sum(WorkOf));
        var ordered = assets.OrderByDescending(WorkOf);
        progress?.Invoke(0);
        Parallel.ForEach(Partitioner.Create(ordered, EnumerablePartitionerOptions.NoBuffering), AtOnce, asset =>
        {
            try
            {
                asset.Read();
            }
            catch (Exception fault) when (!asset.IsWritten)
            {
                throw new InvalidOperationException($"{asset.Source} failed to make {asset.Place.Bundle}/{asset.Place.File}: {fault.Message}", fault);
            }
            progress?.Invoke(Interlocked.Add(ref done, WorkOf(asset)) / (float)all);
        });

        static int WorkOf(Asset asset) => Work.GetValueOrDefault(Path.GetExtension(asset.Place.File), 1);
    }

    void WritePicture(Asset picture)
    {
        var (file, bytes) = (Path.Combine(root, "build", Place.Pictures, picture.Place.File), picture.Read());
        if (!File.Exists(file) || !File.ReadAllBytes(file).AsSpan().SequenceEqual(bytes))
            WholeFile.Write(file, bytes);
    }

    Written Write(Wanted bundle)
    {
        var bytes = Zip(bundle.Assets.Select(asset => (asset.Place.File, asset.Read())));
        WholeFile.Write(FileOf(bundle.Name), bytes);
        return new(bundle.Sources, Convert.ToHexStringLower(SHA256.HashData(bytes)), bytes.Length, NeededBy(bundle.Assets));
    }

    void WriteManifest(List<string> names, Dictionary<string, Written> written)
    {
        names.Remove(Bundle.BuiltIn);
        var manifest = new BundleManifest([.. names.Select(name => new BundleEntry(name, written[name].Sha256, written[name].Size, AllNeeded(name, written)))]);
        WholeFile.Write(FileOf(Platform), Zip([(BundleManifest.AssetName + BundleManifest.Ending, manifest.ToBytes())]));
    }

    /// <summary>The same files always give the same bytes.</summary>
    static byte[] Zip(IEnumerable<(string Name, byte[] Bytes)> files)
    {
        var memory = new MemoryStream();
        using (var zip = new ZipArchive(memory, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (name, bytes) in files)
            {
                var entry = zip.CreateEntry(name, Packed.Contains(Path.GetExtension(name)) ? CompressionLevel.NoCompression : CompressionLevel.Optimal);
                entry.LastWriteTime = new DateTimeOffset(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
                using var stream = entry.Open();
                stream.Write(bytes);
            }
        return memory.ToArray();
    }

    /// <summary>Bundles that templates in this one name.</summary>
    static string[] NeededBy(IEnumerable<Asset> bundle) =>
        [.. bundle.Where(asset => asset.Place.File.EndsWith(".xml"))
            .SelectMany(template => Markup.ReferencesIn(Encoding.UTF8.GetString(template.Read())))
            .Select(reference => reference[..reference.IndexOf('#')]).Distinct()];

    /// <summary>Also what the needed ones need, each once, the deepest first.</summary>
    static string[] AllNeeded(string name, Dictionary<string, Written> written)
    {
        var all = new List<string>();
        var seen = new HashSet<string> { name, Bundle.BuiltIn };
        void Add(string bundle)
        {
            foreach (var needed in written[bundle].Needs)
                if (written.ContainsKey(needed) && seen.Add(needed))
                {
                    Add(needed);
                    all.Add(needed);
                }
        }
        Add(name);
        return [.. all];
    }

    Dictionary<string, Written> ReadRecords(List<Wanted> wanted)
    {
        try
        {
            var records = JsonSerializer.Deserialize<Dictionary<string, Written>>(File.ReadAllBytes(_records)) ?? [];
            return wanted.Where(bundle => records.ContainsKey(bundle.Name)).ToDictionary(bundle => bundle.Name, bundle => records[bundle.Name]);
        }
        catch (Exception fault) when (fault is IOException or JsonException)
        {
            return [];                          // then all are written anew
        }
    }

    void DeleteOthers(HashSet<string> bundles)
    {
        foreach (var file in Directory.EnumerateFiles(_bundles, "*", SearchOption.AllDirectories).ToList())
            if (!bundles.Contains(Path.GetRelativePath(_bundles, file).Replace('\\', '/')))
                File.Delete(file);
    }
}
