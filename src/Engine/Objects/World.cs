namespace Velmora.Engine;

/// <summary>All objects that live, and how to find them.</summary>
public static class World
{
    internal static readonly List<SceneObject> Roots = [];

    /// <summary>Objects at the top of the tree.</summary>
    public static LiveList<SceneObject> Objects => new(Roots);

    /// <summary>The first active component of this type (or interface).</summary>
    public static T? First<T>(bool includeInactive = false) where T : class
    {
        foreach (var root in Roots)
            if (root.GetBelow<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>All components of this type, in tree order, in a new list.</summary>
    public static List<T> All<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        foreach (var root in Roots)
            root.CollectBelow(found, includeInactive);
        return found;
    }

    /// <summary>The first object with this tag, active or not.</summary>
    public static SceneObject? FindByTag(string tag) => Find(Roots, o => o.Tag == tag);

    /// <summary>The first object of this name, active or not.</summary>
    public static SceneObject? Find(string name) => Find(Roots, o => o.Name == name);

    static SceneObject? Find(List<SceneObject> among, Predicate<SceneObject> matches)
    {
        foreach (var at in among)
        {
            if (at.IsOwnTemplate)
                continue;
            if (matches(at))
                return at;
            if (Find(at.ChildList, matches) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Opens a scene: copies its template to the top of the tree, beside what is there or in its place.</summary>
    public static SceneObject Open(SceneObject scene, bool additive = false)
    {
        if (!additive)
            Clear();
        var copy = scene.Copy();
        copy.Name = scene.Name;
        return copy;
    }

    /// <summary>Ends a scene: destroys every object at the top that is not kept.</summary>
    public static void Clear(bool keptToo = false)
    {
        foreach (var root in Roots.ToArray().Reverse())         // the oldest last: others may still need them
            if (keptToo || !root.IsKept)
                root.Destroy();
    }
}
