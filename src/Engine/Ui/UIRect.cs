using System.Numerics;

namespace Velmora.Engine;

/// <summary>A rectangle in canvas units, y up, or where it lies in its parent.</summary>
public readonly record struct Area(Vector2 Min, Vector2 Max)
{
    public Vector2 Size => Max - Min;
    public Vector2 Center => (Min + Max) / 2;
    public bool Contains(Vector2 point) => point.X >= Min.X && point.Y >= Min.Y && point.X < Max.X && point.Y < Max.Y;
    public bool Overlaps(Area other) => Min.X < other.Max.X && Min.Y < other.Max.Y && Max.X > other.Min.X && Max.Y > other.Min.Y;
    public Area Cut(Area other) => new(Vector2.Max(Min, other.Min), Vector2.Max(Vector2.Max(Min, other.Min), Vector2.Min(Max, other.Max)));

    /// <summary>Where it lies when it is given in shares of another area.</summary>
    public Area Within(Area whole) => new(whole.Min + Min * whole.Size, whole.Min + Max * whole.Size);

    /// <summary>The box round it, once it has been moved, turned and scaled.</summary>
    public Area Moved(Matrix3x2 by)
    {
        var (a, b) = (Vector2.Transform(Min, by), Vector2.Transform(Max, by));
        var (c, d) = (Vector2.Transform(new(Min.X, Max.Y), by), Vector2.Transform(new(Max.X, Min.Y), by));
        return new(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }
}

/// <summary>
/// The place and size of an interface element, y up. Its edges hang on two anchors, given as shares (0 to 1) of its parent;
/// with both anchors in one point it has a fixed size, else it grows with its parent.
/// The object's local position is where its pivot lies, seen from the parent's pivot.
/// </summary>
public sealed class UIRect : Component, IPlacement
{
    static readonly Vector2 Middle = new(0.5f, 0.5f);

    [Authored] Vector2 _anchorMin = Middle, _anchorMax = Middle, _pivot = Middle;
    [Authored] Vector2 _anchoredPosition, _sizeDelta = new(100, 100);
    Vector2 _size;
    bool _isSized, _isPlaced;
    SceneObject? _group;                    // the parent that may place it

    /// <summary>Shares of the parent on which the left and lower edges hang.</summary>
    public Vector2 AnchorMin { get => _anchorMin; set => Set(ref _anchorMin, value); }

    /// <summary>Shares of the parent on which the right and upper edges hang.</summary>
    public Vector2 AnchorMax { get => _anchorMax; set => Set(ref _anchorMax, value); }

    /// <summary>The point of itself, 0 to 1, that is placed, turned and scaled.</summary>
    public Vector2 Pivot { get => _pivot; set => Set(ref _pivot, value); }

    /// <summary>From the anchors (their pivot's share between them) to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => _anchoredPosition;
        set
        {
            if (_anchoredPosition == value)
                return;
            _anchoredPosition = value;
            _isPlaced = false;
            Object.MarkMoved();
        }
    }

    /// <summary>How much larger it is than the part of the parent between its anchors; with one anchor, its size.</summary>
    public Vector2 SizeDelta { get => _sizeDelta; set => Set(ref _sizeDelta, value); }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => _anchoredPosition - _sizeDelta * _pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => _anchoredPosition + _sizeDelta * (Vector2.One - _pivot);
        set => SetOffsets(OffsetMin, value);
    }

    /// <summary>Its size in canvas units. Setting it keeps anchors and pivot where they are.</summary>
    public Vector2 Size
    {
        get
        {
            if (_isSized)
                return _size;
            _isSized = true;
            return _size = _sizeDelta + (_anchorMax - _anchorMin) * ParentSize;
        }
        set => SizeDelta = value - (_anchorMax - _anchorMin) * ParentSize;
    }

    public float Width { get => Size.X; set => Size = new(value, Size.Y); }
    public float Height { get => Size.Y; set => Size = new(Size.X, value); }

    /// <summary>Its corners seen from its pivot.</summary>
    public Area Area => new(-Size * _pivot, Size * (Vector2.One - _pivot));

    /// <summary>The rect it lies in.</summary>
    public UIRect? Parent => Object.Parent?.Placement as UIRect;

    Vector2 ParentSize => Parent?.Size ?? Canvas.Size;

    /// <summary>Grows whenever its size may have changed.</summary>
    internal int SizeCount { get; private set; }

    /// <summary>Fills its parent, with margins if given.</summary>
    public void Fill(float margin = 0)
    {
        (_anchorMin, _anchorMax) = (Vector2.Zero, Vector2.One);
        SetOffsets(new(margin), new(-margin));
        MarkSized();
    }

    void SetOffsets(Vector2 min, Vector2 max)
    {
        _anchoredPosition = min + (max - min) * _pivot;
        _sizeDelta = max - min;
        MarkSized();
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        MarkSized();
    }

    void MarkSized()
    {
        Object.MarkMoved();
        Resized(this);
        TellGroup();
    }

    /// <summary>Whatever hangs on the screen itself, here or below, has another size.</summary>
    internal static void ScreenResized(SceneObject at)
    {
        if (at.Placement is UIRect rect)
            rect.MarkSized();
        else
            foreach (var child in at.ChildList)
                ScreenResized(child);
    }

    /// <summary>Its size may have changed, and with it the places of everything in it.</summary>
    static void Resized(UIRect rect)
    {
        rect.SizeCount++;
        rect._isPlaced = false;
        if (!rect._isSized)
            return;                 // nobody has asked since, so nothing below is known either
        rect._isSized = false;
        LayoutGroup.Resized(rect.Object);
        foreach (var child in rect.Object.ChildList)
            if (child.Placement is UIRect below)
                Resized(below);
    }

    void IPlacement.Place()
    {
        if (_isPlaced)
            return;
        _isPlaced = true;
        Object.PutAt(new Vector3(Home + _anchoredPosition, Object.Depth));
    }

    void IPlacement.Moved(Vector3 localPosition)
    {
        Object.PutAt(localPosition);
        _anchoredPosition = new Vector2(localPosition.X, localPosition.Y) - Home;
        _isPlaced = true;
    }

    void IPlacement.ParentChanged()
    {
        Resized(this);
        TellGroup();
        _group = Object.Parent;
        TellGroup();
    }

    protected override void Enabled()
    {
        _group = Object.Parent;
        TellGroup();
    }

    protected override void Disabled() => TellGroup();

    void TellGroup()
    {
        if (_group is { IsDestroyed: false })
            LayoutGroup.ChildChanged(_group);
    }

    /// <summary>Where its pivot lies, seen from the parent's pivot, when the anchored position is 0.</summary>
    Vector2 Home => (_anchorMin + (_anchorMax - _anchorMin) * _pivot - (Parent?.Pivot ?? Middle)) * ParentSize;
}
