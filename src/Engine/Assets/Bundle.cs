using System.Collections.Concurrent;
using System.IO.Compression;

namespace Velmora.Engine;

/// <summary>An open bundle: a zip file and what has been loaded from it.</summary>
public sealed class Bundle : IDisposable
{
    /// <summary>Holds what the program shows before it can download.</summary>
    public const string BuiltIn = "builtin";

    static readonly ConcurrentDictionary<string, Bundle> OpenBundles = [];
    readonly ILookup<string, BundledFile> _files;
    readonly ZipArchive _zip;

    Bundle(string name, ZipArchive zip)
    {
        Name = name;
        _zip = zip;
        _files = zip.Entries.Select(entry => new BundledFile(this, entry)).ToLookup(file => file.Asset, StringComparer.Ordinal);
    }

    public string Name { get; }

    internal bool IsClosed { get; private set; }

    public static Bundle? Find(string name) => OpenBundles.GetValueOrDefault(name);

    /// <summary>Opens a bundle's file, which then belongs to it; null when it is no bundle.</summary>
    public static Bundle? Open(string name, Stream file)
    {
        try
        {
            return OpenBundles[name] = new Bundle(name, new ZipArchive(file, ZipArchiveMode.Read));
        }
        catch (InvalidDataException)
        {
            file.Dispose();
            return null;
        }
    }

    public static Bundle? Open(string name, byte[] bytes) => Open(name, new MemoryStream(bytes));

    /// <summary>"bundle#asset" from an open bundle; null, with a log line, when there is none.</summary>
    public static T? Resolve<T>(string reference) where T : class
    {
        var (bundle, name) = Split(reference);
        var asset = Find(bundle)?.Load<T>(name);
        if (asset is null)
            Log.Error($"No {typeof(T).Name} at '{reference}' in an open bundle.");
        return asset;
    }

    /// <summary>An asset by its exact name, loaded at once; null when there is none of this type, or it is damaged.</summary>
    public T? Load<T>(string asset) where T : class => (T?)Load(asset, typeof(T));

    public object? Load(string asset, Type type) => FileOf(asset, type)?.Load(type);

    /// <summary>Loads in the background what can be done there; the request always ends, with or without an asset.</summary>
    public AssetRequest LoadAsync(string asset, Type type) => new(FileOf(asset, type), type);

    BundledFile? FileOf(string asset, Type type)
    {
        BundledFile? withTemplate = null;
        foreach (var file in _files[asset])
            if (file.Kind is { } kind && type.IsAssignableFrom(kind.Type))
                return file;
            else if (type == typeof(SceneObject) && file.Kind?.Type.IsAssignableTo(typeof(IHasTemplate)) == true)
                withTemplate = file;
        return withTemplate;
    }

    /// <summary>All files that "bundle#asset" can mean.</summary>
    internal static IEnumerable<BundledFile> FilesOf(string reference)
    {
        var (bundle, asset) = Split(reference);
        return Find(bundle)?._files[asset] ?? [];
    }

    static (string Bundle, string Asset) Split(string reference)
    {
        var cut = reference.IndexOf('#');
        return cut < 0 ? ("", reference) : (reference[..cut], reference[(cut + 1)..]);
    }

    /// <summary>Closes it with everything loaded from it, also what is in use.</summary>
    public void Dispose()
    {
        if (IsClosed)
            return;
        IsClosed = true;
        OpenBundles.TryRemove(new(Name, this));
        foreach (var files in _files)
            foreach (var file in files)
                file.Unload();
        lock (_zip)
            _zip.Dispose();
    }

    internal static void CloseAll()
    {
        foreach (var bundle in OpenBundles.Values)
            bundle.Dispose();
    }

    /// <summary>A file as it lies in the bundle, by its whole name; null once the bundle is closed. On any thread.</summary>
    internal byte[]? Read(string file)
    {
        lock (_zip)
            return !IsClosed && _zip.GetEntry(file) is { } entry ? Read(entry) : null;
    }

    internal byte[] Read(ZipArchiveEntry entry)
    {
        lock (_zip)
        {
            using var stream = entry.Open();
            var bytes = new byte[entry.Length];
            stream.ReadExactly(bytes);
            return bytes;
        }
    }
}
