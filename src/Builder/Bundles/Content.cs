using System.Collections.Concurrent;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using Velmora.Protocol;

namespace Velmora.Builder.Bundles;

/// <summary>Everything the game is made of: what lies in content/, and what the makers add.</summary>
public sealed class Content
{
    readonly string _root;
    readonly MadeFiles _store;
    readonly Dictionary<string, Asset> _byPath = [];
    readonly Dictionary<(string, string, string), Asset> _bySlot = [];
    readonly ConcurrentDictionary<string, string> _codeHashes = [];
    readonly Lazy<Tables> _tables;
    HashSet<string>? _references, _looks;

    /// <param name="root">The folder with content/ and src/Builder/ in it.</param>
    /// <param name="makers">Left out: all there are.</param>
    public Content(string root, IEnumerable<IMaker>? makers = null)
    {
        _root = root;
        _store = new MadeFiles(Path.Combine(root, "build", "made"));
        Folder = Path.Combine(root, "content");
        _tables = new(() => Tables.Load(Path.Combine(Folder, "tables")));
        Files = Directory.Exists(Folder)
            ? [.. Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(Folder, file).Replace('\\', '/'))
                .Order(StringComparer.Ordinal)]
            : [];
        foreach (var path in Files)
            AddWritten(path);
        foreach (var maker in makers ?? Plugins.All<IMaker>(typeof(Content).Assembly))
            AddMade(maker);
    }

    public string Folder { get; }

    /// <summary>When the files were looked up.</summary>
    internal DateTime FoundAt { get; } = DateTime.UtcNow;

    /// <summary>Paths of all files that lie in content/: "ui/UISmithy.xml".</summary>
    public IReadOnlyList<string> Files { get; }

    public IReadOnlyCollection<Asset> Assets => _bySlot.Values;

    /// <summary>The rows of all tables. Throws <see cref="TableException"/> for a faulty one.</summary>
    public Tables Tables => _tables.Value;

    public bool HasTables => Files.Any(file => file.StartsWith("tables/", StringComparison.Ordinal));

    /// <summary>What items look like: nothing else that knights can wear or hold is needed.</summary>
    public IReadOnlySet<string> Looks => _looks ??= HasTables ? Tables.Item.param.Select(item => item.tex_id).ToHashSet() : [];

    /// <summary>The bytes of a file by its path, written or made.</summary>
    public byte[] Read(string path) =>
        _byPath.TryGetValue(path, out var asset) ? asset.Read() : File.ReadAllBytes(Path.Combine(Folder, path));

    /// <summary>Whether "bundle#asset" leads to something.</summary>
    public bool Has(string reference) =>
        (_references ??= [.. Assets.Select(asset => $"{asset.Place.Bundle}#{asset.Place.Asset}")]).Contains(reference);

    /// <summary>Deletes made files that have long been out of use.</summary>
    internal void Tidy() => _store.Tidy(Assets.Select(asset => asset.Hash).ToHashSet());

    void AddWritten(string path)
    {
        if (Place.Of(path) is not { } place)
            return;
        var asset = new Asset(place, path, true, () => FileHash(path), () => File.ReadAllBytes(Path.Combine(Folder, path)));
        if (!_bySlot.TryAdd(place.Slot, asset))
            throw new ContentException([new Fault(path, 0, $"is the same asset as content/{_bySlot[place.Slot].Source}.")]);
        _byPath.Add(path, asset);
    }

    void AddMade(IMaker maker)
    {
        var name = maker.GetType().Name;
        var code = new Lazy<string>(() => string.Concat(maker.Code.Select(CodeHash)));
        foreach (var file in maker.List(this))
        {
            var place = Place.Of(file.Path) ?? throw new InvalidOperationException($"{name}: '{file.Path}' is no path of an asset.");
            string HashOfSources() => Hash([code.Value, file.Path, file.From, .. file.Uses.Select(HashOf)]);
            Asset asset = null!;
            asset = new Asset(place, name, false, HashOfSources, () => _store.Get(asset.Hash, file.Make));
            if (!_bySlot.TryAdd(place.Slot, asset) && _bySlot[place.Slot] is { IsWritten: false } other)
                throw new InvalidOperationException($"{name} and {other.Source} both make '{file.Path}'.");
            _byPath.TryAdd(file.Path, _bySlot[place.Slot]);         // a written file wins, also for those who use the made one
        }
    }

    string HashOf(string path) => _byPath.TryGetValue(path, out var asset) ? asset.Hash : FileHash(path);

    string FileHash(string path)
    {
        using var stream = File.OpenRead(Path.Combine(Folder, path));
        return Convert.ToHexStringLower(SHA256.HashData(stream));
    }

    /// <summary>When this program was built.</summary>
    static readonly DateTime Built = File.GetLastWriteTimeUtc(typeof(Content).Assembly.Location);

    /// <summary>
    /// Of what this program makes. Code that was edited since is not in it yet, so what it makes now must not be taken for what that code makes.
    /// </summary>
    string CodeHash(string folder) => _codeHashes.GetOrAdd(folder, _ =>
    {
        var code = new DirectoryInfo(Path.Combine(_root, "src", "Builder", folder));
        if (!code.Exists)
            return "";
        var files = code.GetFiles("*.cs", SearchOption.AllDirectories);
        var hash = Hash(files.Select(file => file.FullName).Order(StringComparer.Ordinal).Select(File.ReadAllText));
        return files.Any(file => file.LastWriteTimeUtc > Built) ? $"{hash} before {Built.Ticks}" : hash;
    });

    internal static string Hash(IEnumerable<string> parts) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\0', parts))));
}

/// <summary>Content that can't be built, with everything that is wrong.</summary>
public sealed class ContentException(IReadOnlyList<Fault> faults) : Exception(string.Join('\n', faults))
{
    public IReadOnlyList<Fault> Faults => faults;
}

static class Plugins
{
    /// <summary>One of each class in there that takes this part.</summary>
    public static IEnumerable<T> All<T>(params Assembly[] assemblies) => assemblies.SelectMany(static assembly => assembly.GetTypes())
        .Where(type => type is { IsAbstract: false, IsInterface: false } && type.IsAssignableTo(typeof(T)))
        .OrderBy(type => type.FullName, StringComparer.Ordinal)
        .Select(type => (T)Activator.CreateInstance(type)!);
}
