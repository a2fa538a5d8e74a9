namespace Velmora.Engine;

/// <summary>Calls the hooks of components in the order that <see cref="Component"/> promises.</summary>
static class Lifecycle
{
    static readonly List<Component?> Stepping = [];
    static readonly Queue<Component> AwaitingFirstActive = new();
    static readonly Dictionary<Type, bool> HasStep = [];
    static bool _settling;

    /// <summary>Runs creation for a whole copied or loaded tree, parents first, then enables what is active.</summary>
    public static void Create(SceneObject root)
    {
        if (root.IsTemplate)
            return;
        CreateBelow(root);
        Refresh(root);
    }

    static void CreateBelow(SceneObject at)
    {
        if (at.IsDestroyed || at.IsTemplate)
            return;
        foreach (var component in at.ComponentList.ToArray())       // all have to be seen, whatever the hooks destroy
            CallCreated(component);
        foreach (var child in at.ChildList.ToArray())
            CreateBelow(child);
    }

    public static void Create(Component component)
    {
        if (component.Object.IsTemplate)
            return;
        CallCreated(component);
        Refresh(component);
    }

    static void CallCreated(Component component)
    {
        if (component.WasCreated || component.IsDestroyed)
            return;
        component.WasCreated = true;
        component.CallCreated();
    }

    /// <summary>Enables or disables what is here and below, after a change of activity.</summary>
    public static void Refresh(SceneObject at)
    {
        if (at.IsDestroyed)
            return;
        foreach (var component in at.ComponentList.ToArray())
            Refresh(component);
        foreach (var child in at.ChildList.ToArray())
            Refresh(child);
    }

    public static void Refresh(Component component)
    {
        if (!component.WasCreated)
            return;
        var active = component.IsActive;
        if (active == component.IsRunning)
            return;
        component.IsRunning = active;
        if (!active)
        {
            Leave(component);
            return;
        }
        if (Steps(component))
            Stepping.Add(component);
        component.CallEnabled();
        if (!component.HadFirstActive)
        {
            component.HadFirstActive = true;
            AwaitingFirstActive.Enqueue(component);
        }
    }

    static void Leave(Component component)
    {
        var place = Steps(component) ? Stepping.IndexOf(component) : -1;
        if (place >= 0)
            Stepping[place] = null;
        Scheduler.Hidden(component);
        component.CallDisabled();
    }

    public static void Destroy(SceneObject root)
    {
        var components = root.ComponentList;
        for (var i = 0; i < components.Count;)
        {
            var component = components[i];
            Destroy(component);
            if (i < components.Count && components[i] == component)     // it may have destroyed others
                i++;
        }
        while (root.ChildList.Count > 0)
        {
            var child = root.ChildList[^1];
            root.ChildList.RemoveAt(root.ChildList.Count - 1);
            Destroy(child);
        }
        root.MarkDestroyed();
    }

    public static void Destroy(Component component)
    {
        if (component.IsDestroyed)
            return;
        if (component.IsRunning)
        {
            component.IsRunning = false;
            Leave(component);
        }
        component.IsDestroyed = true;
        Scheduler.Destroyed(component);
        Tween.Destroyed(component);
        if (component.WasCreated)
            component.CallDestroyed();
    }

    /// <summary>Runs the outstanding first-active hooks. The engine calls it whenever a callback has returned to it.</summary>
    public static void Settle()
    {
        if (_settling)
            return;
        _settling = true;
        while (AwaitingFirstActive.TryDequeue(out var component))
        {
            if (component.IsDestroyed)
                continue;
            if (component.IsRunning)
                component.CallFirstActive();
            else
                component.HadFirstActive = false;
        }
        _settling = false;
    }

    /// <summary>Lets the first-active hooks of an object's own components run once more.</summary>
    public static void StartAgain(SceneObject at)
    {
        foreach (var component in at.ComponentList)
            if (component.HadFirstActive && !AwaitingFirstActive.Contains(component))
                AwaitingFirstActive.Enqueue(component);
    }

    /// <summary>One frame step of every active component that has one. What is shown meanwhile begins in the next frame.</summary>
    public static void Step()
    {
        var count = Stepping.Count;
        for (var i = 0; i < count; i++)
            if (Stepping[i] is { } component)
            {
                component.CallStep();
                Settle();
            }
        Stepping.RemoveAll(static component => component is null);
    }

    /// <summary>A failing hook is logged with its component and disturbs nobody else.</summary>
    public static void Guard(Component component, Action<Component> hook)
    {
        try
        {
            hook(component);
        }
        catch (Exception fault)
        {
            Log.Fault($"{component.GetType().Name} on {component.Object.Name}", fault);
        }
    }

    static bool Steps(Component component)
    {
        var type = component.GetType();
        if (!HasStep.TryGetValue(type, out var steps))
        {
            var method = type.GetMethod("Step", System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic, []);
            HasStep[type] = steps = method?.DeclaringType != typeof(Component);
        }
        return steps;
    }

    public static void Reset()
    {
        Stepping.Clear();
        AwaitingFirstActive.Clear();
        _settling = false;
    }
}
