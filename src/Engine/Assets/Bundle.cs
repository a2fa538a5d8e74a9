using System.IO.Compression;

namespace Velmora.Engine;

/// <summary>An open bundle: a zip file in memory and what has been loaded from it.</summary>
public sealed class Bundle : IDisposable
{
    static readonly Dictionary<string, Bundle> OpenBundles = [];
    readonly Dictionary<string, ZipArchiveEntry> _files = new(StringComparer.Ordinal);
    readonly Dictionary<(string, Type), object> _loaded = [];
    readonly ZipArchive _zip;

    Bundle(string name, ZipArchive zip)
    {
        Name = name;
        _zip = zip;
        foreach (var file in zip.Entries)
            _files[file.FullName] = file;
    }

    public string Name { get; }

    /// <summary>Names of all assets, without ending.</summary>
    public IEnumerable<string> AssetNames => _files.Keys.Select(name => Path.ChangeExtension(name, null));

    public static Bundle? Find(string name) => OpenBundles.GetValueOrDefault(name);

    /// <summary>Opens a downloaded file; null when it is no bundle.</summary>
    public static Bundle? Open(string name, byte[] bytes)
    {
        try
        {
            return OpenBundles[name] = new Bundle(name, new ZipArchive(new MemoryStream(bytes), ZipArchiveMode.Read));
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    /// <summary>"bundle#asset" from an open bundle; null, with a log line, when there is none.</summary>
    public static T? Resolve<T>(string reference) where T : class
    {
        var cut = reference.IndexOf('#');
        var asset = cut < 0 ? null : Find(reference[..cut])?.Load<T>(reference[(cut + 1)..]);
        if (asset is null)
            Log.Error($"No {typeof(T).Name} at '{reference}' in an open bundle.");
        return asset;
    }

    /// <summary>An asset by its exact name, loaded at once; null when there is none of this type, or it is damaged.</summary>
    public T? Load<T>(string asset) where T : class
    {
        if (_loaded.TryGetValue((asset, typeof(T)), out var known))
            return (T)known;
        foreach (var (fileName, file) in _files)
            if (Path.ChangeExtension(fileName, null) == asset && AssetKinds.Of(fileName) is { } kind && typeof(T).IsAssignableFrom(kind.Type))
                return Read<T>(asset, file, kind);
        return null;
    }

    T? Read<T>(string asset, ZipArchiveEntry file, AssetKinds.Kind kind) where T : class
    {
        try
        {
            using var stream = file.Open();
            var bytes = new byte[file.Length];
            stream.ReadExactly(bytes);
            var made = (T)kind.Finish(kind.Decode(new AssetFile(this, asset, bytes)));
            _loaded[(asset, typeof(T))] = made;
            return made;
        }
        catch (Exception fault)
        {
            Log.Error($"Asset '{asset}' in bundle '{Name}' is damaged: {fault.Message}");
            return null;
        }
    }

    /// <summary>Closes it with everything loaded from it, also what is in use.</summary>
    public void Dispose()
    {
        if (OpenBundles.GetValueOrDefault(Name) == this)
            OpenBundles.Remove(Name);
        foreach (var asset in _loaded.Values)
            (asset as IDisposable)?.Dispose();
        _loaded.Clear();
        _zip.Dispose();
    }
}
