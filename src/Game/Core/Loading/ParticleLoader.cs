using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Keeps the particle effects of a screen: each is loaded once by its number, and all go with the screen.</summary>
public sealed class ParticleLoader : Component
{
    const string AB_NAME = "effect";

    readonly List<string> _assetNames = [];                     // one for each load that has to be given back
    readonly Dictionary<int, ParticleSystem> _particleDict = [];
    readonly HashSet<int> _loadingIds = [];

    /// <summary>Hands over the template of an effect, at once if it is here. Never calls back when there is none.</summary>
    public void Get(int id, Action<ParticleSystem>? onComplete = null)
    {
        if (_particleDict.TryGetValue(id, out var known))
            onComplete?.Invoke(known);
        else
            ResourceManager.Load<SceneObject>(AB_NAME, NameOf(id), (_, name, template) =>
            {
                if (Keep(id, name, template))
                    onComplete?.Invoke(_particleDict[id]);
            });
    }

    /// <summary>As <see cref="Get"/>, for routines that wait for it; it ends also when there is no such effect.</summary>
    public IEnumerator Load(int id, Action<ParticleSystem>? onComplete = null)
    {
        if (_loadingIds.Contains(id))
        {
            Log.Warning($"<b>[ParticleLoader]</b>  particle id[{id}] is already loading, do not load it multiple times.");
            while (_loadingIds.Contains(id))
                yield return null;
        }
        else if (!_particleDict.ContainsKey(id))
        {
            _loadingIds.Add(id);
            yield return ResourceManager.StartLoad<SceneObject>(AB_NAME, NameOf(id), (_, name, template) =>
            {
                _loadingIds.Remove(id);
                if (Keep(id, name, template))
                    Log.Detail($"<b>[ParticleLoader]</b>  particle id[{id}] is ready.");
            });
        }
        if (_particleDict.TryGetValue(id, out var particle))
            onComplete?.Invoke(particle);
    }

    static string NameOf(int id) => $"e{id}";

    bool Keep(int id, string name, SceneObject? template)
    {
        if (template is null)
            return false;
        if (IsDestroyed || template.Get<ParticleSystem>() is not { } particle)
        {
            ResourceManager.Unload(AB_NAME, name);
            return false;
        }
        _assetNames.Add(name);
        _particleDict[id] = particle;
        return true;
    }

    protected override void Destroyed()
    {
        foreach (var name in _assetNames)
        {
            ResourceManager.Unload(AB_NAME, name);
            Log.Detail($"Particle Unload: {AB_NAME}/{name}");
        }
        _assetNames.Clear();
        _particleDict.Clear();
    }
}
