using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Loads each thing that its object needs once, and gives all back when the object goes.</summary>
public class AssetKeeper : Component
{
    readonly Dictionary<(string Bundle, string Asset), object?> _assets = [];
    readonly HashSet<(string Bundle, string Asset)> _coming = [];

    /// <summary>Ends when it is here. Never calls back when there is none, or when the object has gone meanwhile.</summary>
    public IEnumerator Load<T>(string bundle, string asset, Action<T>? done = null) where T : class
    {
        var key = (bundle, asset);
        if (!_assets.ContainsKey(key) && _coming.Add(key))
            yield return ResourceManager.StartLoad<T>(bundle, asset, (_, _, loaded) => Keep(key, loaded));
        while (_coming.Contains(key))
            yield return null;
        if (_assets.GetValueOrDefault(key) is T known)
            done?.Invoke(known);
    }

    void Keep((string Bundle, string Asset) key, object? loaded)
    {
        _coming.Remove(key);
        if (IsDestroyed && loaded is not null)
            ResourceManager.Unload(key.Bundle, key.Asset);
        else
            _assets[key] = loaded;
    }

    protected override void Destroyed()
    {
        foreach (var (key, loaded) in _assets)
            if (loaded is not null)
                ResourceManager.Unload(key.Bundle, key.Asset);
        _assets.Clear();
    }
}
