namespace Velmora.Engine;

public sealed partial class SceneObject
{
    /// <summary>Attaches a component; its creation runs inside this call.</summary>
    public T Add<T>() where T : Component, new() => (T)Add(new T());

    /// <summary>Attaches a component of a type known only at run time.</summary>
    public Component Add(Type type) => Add((Component)Activator.CreateInstance(type)!);

    Component Add(Component component)
    {
        foreach (var need in NeedsAttribute.Of(component.GetType()))
            if (!ComponentList.Exists(need.IsInstanceOfType))
                Add(need);
        Attach(component);
        Lifecycle.Create(component);
        return component;
    }

    internal void Attach(Component component)
    {
        component.Object = this;
        ComponentList.Add(component);
        if (component is IPlacement placement)
            Placement = placement;
    }

    internal void Remove(Component component)
    {
        if (component.IsDestroyed)
            return;
        Lifecycle.Destroy(component);
        ComponentList.Remove(component);
    }

    /// <summary>The first component of this type (or interface) on this object.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in ComponentList)
            if (component is T found)
                return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first of this type here or below, depth first.</summary>
    public T? GetBelow<T>(bool includeInactive = true) where T : class
    {
        if (!includeInactive && (!_activeSelf || _isTemplate))
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in ChildList)
            if (child.GetBelow<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>The nearest of this type here or above.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var at = this; at is not null; at = at.Parent)
            if (at.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>All of this type here and below, depth first, in a new list.</summary>
    public List<T> AllBelow<T>(bool includeInactive = true) where T : class
    {
        var found = new List<T>();
        CollectBelow(found, includeInactive);
        return found;
    }

    internal void CollectBelow<T>(List<T> found, bool includeInactive) where T : class
    {
        if (!includeInactive && (!_activeSelf || _isTemplate))
            return;
        foreach (var component in ComponentList)
            if (component is T match)
                found.Add(match);
        foreach (var child in ChildList)
            child.CollectBelow(found, includeInactive);
    }

    /// <summary>A direct child by name, or a path of names with "/".</summary>
    public SceneObject? Child(string path)
    {
        var at = this;
        foreach (var name in path.Split('/'))
        {
            at = at.ChildList.Find(child => child.Name == name);
            if (at is null)
                return null;
        }
        return at;
    }

    /// <summary>The nearest object of this name below, level by level, or a part of that name (<see cref="IHasParts"/>).</summary>
    public SceneObject? Find(string name)
    {
        var queue = new Queue<SceneObject>(ChildList);
        while (queue.TryDequeue(out var at))
        {
            if (at.Name == name)
                return at;
            foreach (var child in at.ChildList)
                queue.Enqueue(child);
        }
        foreach (var whole in AllBelow<IHasParts>())
            if (whole.FindPart(name) is { } part)
                return part;
        return null;
    }

    /// <summary>Sets the layer here and on everything below.</summary>
    public void SetLayerBelow(int layer)
    {
        Layer = layer;
        foreach (var child in ChildList)
            child.SetLayerBelow(layer);
    }
}
