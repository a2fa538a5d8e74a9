using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Base of behaviours whose objects are used again; all templates of one type share their copies.</summary>
public abstract class CachedBehaviour : Component
{
    static readonly Dictionary<Type, List<CachedBehaviour>> dicCachedObject = [];
    static readonly Vector3 POS_HIDE = new(-9999);

    List<CachedBehaviour>? listCachedObject;
    bool isUsed;

    /// <summary>A free object of the template's type, or a new copy.</summary>
    public static T Instantiate<T>(T template) where T : CachedBehaviour
    {
        if (!dicCachedObject.TryGetValue(template.GetType(), out var cached))
            dicCachedObject.Add(template.GetType(), cached = []);
        var free = cached.Find(static behaviour => !behaviour.isUsed);
        if (free is null)
        {
            free = template.Copy();
            free.listCachedObject = cached;
            cached.Add(free);
        }
        free.isUsed = true;
        free.SetActive(true);
        return (T)free;
    }

    /// <summary>Switches it off and lets others use it.</summary>
    public void Release()
    {
        isUsed = false;
        SetActive(false);
    }

    /// <summary>Moves it out of every camera's sight; cheaper than switching it off.</summary>
    public void Hide() => Object.Position = POS_HIDE;

    protected override void Destroyed() => listCachedObject?.Remove(this);
}
