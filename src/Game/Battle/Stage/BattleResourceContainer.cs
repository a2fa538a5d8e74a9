using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Everything that a battle has loaded, each thing once. Outlives the scenes of its stages, and gives all back at the end.</summary>
public sealed class BattleResourceContainer : Component
{
    readonly Dictionary<(string Bundle, string Asset), object?> _assets = [];
    readonly HashSet<(string Bundle, string Asset)> _coming = [];

    /// <summary>That of the running battle, or a new one.</summary>
    public static BattleResourceContainer Of(SceneObject? kept)
    {
        if (kept.Alive() is { } known)
            return known.GetOrAdd<BattleResourceContainer>();
        var made = new SceneObject("BattleResourceContainer") { IsKept = true };
        return made.Add<BattleResourceContainer>();
    }

    /// <summary>Ends when it is here; the callback gets nothing when there is none.</summary>
    public IEnumerator Load<T>(string bundle, string asset, Action<T?>? done = null) where T : class
    {
        var key = (bundle, asset);
        if (!_assets.ContainsKey(key) && _coming.Add(key))
            yield return ResourceManager.StartLoad<T>(bundle, asset, (_, _, loaded) => Keep(key, loaded));
        while (_coming.Contains(key))
            yield return null;
        done?.Invoke(_assets.GetValueOrDefault(key) as T);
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
