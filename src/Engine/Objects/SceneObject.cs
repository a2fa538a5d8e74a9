namespace Velmora.Engine;

/// <summary>
/// A named thing in the tree: a place, children in order, and components that make it something.
/// Destroying takes effect at once; whoever still holds it sees <see cref="IsDestroyed"/>.
/// </summary>
public sealed partial class SceneObject : ILiving
{
    static int _lastId;
    bool _activeSelf = true;
    internal readonly List<SceneObject> ChildList = [];
    internal readonly List<Component> ComponentList = [];

    /// <summary>Makes an empty object at the top of the tree.</summary>
    public SceneObject(string name) : this(name, null) { }

    public SceneObject(string name, SceneObject? parent)
    {
        Name = name;
        if (parent is null)
            World.Roots.Add(this);
        else
            SetParent(parent, keepWorld: false);
    }

    internal SceneObject(string name, bool template)
    {
        Name = name;
        _isTemplate = template;
    }

    public string Name { get; set; }

    /// <summary>Never 0, never used again.</summary>
    public int Id { get; } = Interlocked.Increment(ref _lastId);

    /// <summary>A word by which <see cref="World.FindByTag"/> finds it.</summary>
    public string Tag { get; set; } = "";

    /// <summary>Which cameras see it, and which rays meet it: see <see cref="Layers"/>.</summary>
    public int Layer { get; set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>Survives scene changes, with everything below it. Only for objects at the top.</summary>
    public bool IsKept { get; set; }

    bool _isTemplate;

    /// <summary>Marked itself, whatever is above.</summary>
    internal bool IsOwnTemplate => _isTemplate;

    /// <summary>On a template, or below one: nothing runs here, it is only copied.</summary>
    public bool IsTemplate => _isTemplate || Parent is { IsTemplate: true };

    /// <summary>Makes it a template in its place: hidden, never run, to be copied. Only before its components were created.</summary>
    internal void MarkTemplate() => _isTemplate = true;

    public SceneObject? Parent { get; private set; }

    public LiveList<SceneObject> Children => new(ChildList);

    public LiveList<Component> Components => new(ComponentList);

    /// <summary>Its own switch; it is seen only if all above it are on too.</summary>
    public bool ActiveSelf => _activeSelf;

    /// <summary>Active in the hierarchy.</summary>
    public bool IsActive => !IsDestroyed && _activeSelf && !_isTemplate && (Parent is null ? !IsTemplate : Parent.IsActive);

    public void SetActive(bool active)
    {
        if (_activeSelf == active || IsDestroyed)
            return;
        _activeSelf = active;
        Lifecycle.Refresh(this);
    }

    /// <summary>Moves it under another object, or to the top with null.</summary>
    public void SetParent(SceneObject? parent, bool keepWorld = true)
    {
        if (IsDestroyed)
            throw new InvalidOperationException($"{Name} has been destroyed and can't move.");
        for (var above = parent; above is not null; above = above.Parent)
            if (above == this)
                throw new InvalidOperationException($"{Name} can't become its own descendant.");
        if (parent == Parent && (parent is not null || World.Roots.Contains(this)))
            return;

        var (world, wasTemplate) = (keepWorld ? Matrix : default, IsTemplate);
        Detach();
        Parent = parent;
        (parent?.ChildList ?? World.Roots).Add(this);
        Placement?.ParentChanged();
        if (keepWorld)
            Matrix = world;
        else
            MarkMoved();
        if (wasTemplate)
            Lifecycle.Create(this);
        else
            Lifecycle.Refresh(this);
    }

    void Detach() => (Parent?.ChildList ?? World.Roots).Remove(this);

    /// <summary>Place among its siblings; what comes later is drawn on top.</summary>
    public int SiblingIndex
    {
        get => (Parent?.ChildList ?? World.Roots).IndexOf(this);
        set
        {
            if (IsDestroyed)
                return;
            var siblings = Parent?.ChildList ?? World.Roots;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Placement?.ParentChanged();
            Parent?.MarkMoved();
        }
    }

    public void MoveToFront() => SiblingIndex = int.MaxValue;

    public void MoveToBack() => SiblingIndex = 0;

    /// <summary>Takes effect at once: it leaves its parent, its hooks run, every reference to it tests as destroyed.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        Detach();
        Lifecycle.Destroy(this);
    }

    internal void MarkDestroyed()
    {
        IsDestroyed = true;
        Parent = null;
        Tween.Destroyed(this);
    }

    public void DestroyChildren()
    {
        while (ChildList.Count > 0)
            ChildList[^1].Destroy();
    }

    /// <summary>Its own components begin anew, as after the first time it was shown; for objects that are used again.</summary>
    public void StartAgain() => Lifecycle.StartAgain(this);

    public override string ToString() => $"{Name} ({Id})";
}
