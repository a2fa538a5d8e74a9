using System.Collections.Concurrent;
using System.IO.Compression;

namespace Velmora.Engine;

/// <summary>A file in an open bundle on its way to an asset: decoded on any thread, finished on the game's own.</summary>
sealed class BundledFile(Bundle bundle, ZipArchiveEntry entry)
{
    readonly Lock _lock = new();
    object? _decoded;
    object? _asset;
    bool _isFaulty;
    bool _isFinishing;

    public string Asset { get; } = Path.ChangeExtension(entry.FullName, null);

    public AssetKinds.Kind? Kind => AssetKinds.Of(entry.Name);

    public bool IsLoaded => _asset is not null;

    /// <summary>Decodes it and everything it uses. For threads beside the game's.</summary>
    public void DecodeAhead() => DecodeAhead(new());

    void DecodeAhead(ConcurrentDictionary<BundledFile, bool> seen)
    {
        if (seen.TryAdd(this, true) && Decode() is { } decoded && Kind?.Uses is { } uses)
            Parallel.ForEach(uses(decoded).SelectMany(Bundle.FilesOf), file => file.DecodeAhead(seen));
    }

    /// <summary>The asset as this type, or the template that shows it.</summary>
    public object? Load(Type type) => Load() is { } asset && !type.IsInstanceOfType(asset) ? (asset as IHasTemplate)?.Template : _asset;

    /// <summary>The asset, made now if it was not; null when the file is damaged. A damaged one is logged once.</summary>
    public object? Load()
    {
        if (_asset is not null || bundle.IsClosed)
            return _asset;
        if (_isFinishing)
        {
            Log.Error($"{this} needs itself.");
            return null;
        }
        _isFinishing = true;
        try
        {
            if (Decode() is { } decoded)
                _asset = Kind!.Finish(decoded);
        }
        catch (Exception fault)
        {
            Fail(fault);
        }
        _decoded = null;
        _isFinishing = false;
        return _asset;
    }

    object? Decode()
    {
        lock (_lock)
        {
            if (_decoded is not null || _asset is not null || _isFaulty || bundle.IsClosed || Kind is not { } kind)
                return _decoded;
            try
            {
                return _decoded = kind.Decode(new AssetFile(bundle, Asset, bundle.Read(entry)));
            }
            catch (Exception fault)
            {
                Fail(fault);
                return null;
            }
        }
    }

    void Fail(Exception fault)
    {
        _isFaulty = true;
        if (!bundle.IsClosed)
            Log.Error($"{this} is damaged: {fault.Message}");
    }

    public void Unload()
    {
        lock (_lock)
        {
            (_decoded as IDisposable)?.Dispose();
            (_asset as IDisposable)?.Dispose();
            (_decoded, _asset) = (null, null);
        }
    }

    public override string ToString() => $"Asset '{entry.FullName}' in bundle '{bundle.Name}'";
}

/// <summary>The loading of one asset, which always ends.</summary>
public sealed class AssetRequest : IProgressing
{
    internal AssetRequest(BundledFile? file, Type type)
    {
        if (file is null or { IsLoaded: true })
            End(file, type);
        else
            MainThread.Await(Task.Run(() => { file.DecodeAhead(); return true; }), _ => End(file, type));
    }

    void End(BundledFile? file, Type type)
    {
        IsDone = true;
        Asset = file?.Load(type);
    }

    public bool IsDone { get; private set; }

    /// <summary>None when there is no such asset or it is damaged.</summary>
    public object? Asset { get; private set; }
}
