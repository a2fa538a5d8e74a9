using System.Numerics;

namespace Velmora.Engine;

/// <summary>
/// Moves its content by dragging, with inertia, and by the wheel. What lies outside the viewport is cut.
/// Positions run from 0 to 1: left to right, and from 0 at the bottom to 1 at the top.
/// </summary>
[Needs(typeof(Image))]
public class ScrollView : Component, IPointerDown, IBeginDrag, IDrag, IEndDrag, IScroll
{
    const float WheelStep = 120;        // canvas units a turn
    const float Friction = 0.04f;       // share of the speed left after a second
    const float PullBack = 14;          // how fast it returns from beyond its end, a second

    /// <summary>What is moved; an object called "Content" when nothing else is named.</summary>
    public UIRect? Content;
    /// <summary>What it is seen through; the rect of this object when nothing is named.</summary>
    public UIRect? Viewport;
    public bool Horizontal, Vertical = true;
    /// <summary>Shows the vertical position; follows and can be dragged.</summary>
    public ScrollBar? Bar;
    /// <summary>Seen only while the content is empty: says so, and what to do about it.</summary>
    public SceneObject? Empty;
    public UIEvent<Vector2> OnScrolled = new();

    Vector2 _speed;
    Vector2 _shownAt = new(float.NaN);
    float _shownPart = float.NaN;
    bool _isDragged;

    protected override void Created()
    {
        Viewport ??= Get<UIRect>();
        Content ??= Object.Find("Content")?.Get<UIRect>();
        Viewport!.Object.GetOrAdd<Mask>();
    }

    public float HorizontalPosition
    {
        get => Room.X > 0 ? Math.Clamp(Start.X / Room.X, 0, 1) : 0;
        set => Put(new(value * Room.X, Start.Y));
    }

    /// <summary>1 shows the top, 0 the bottom.</summary>
    public float VerticalPosition
    {
        get => Room.Y > 0 ? 1 - Math.Clamp(Start.Y / Room.Y, 0, 1) : 1;
        set => Put(new(Start.X, (1 - value) * Room.Y));
    }

    /// <summary>Moves just so far that something inside can be seen whole.</summary>
    public void Show(SceneObject thing)
    {
        Stop();
        var (seen, area) = (UITree.AreaOf(Viewport!.Object), UITree.AreaOf(thing));
        var right = Math.Max(area.Max.X - seen.Max.X, 0) - Math.Max(seen.Min.X - area.Min.X, 0);
        var down = Math.Max(seen.Min.Y - area.Min.Y, 0) - Math.Max(area.Max.Y - seen.Max.Y, 0);
        Put(Vector2.Clamp(Start + new Vector2(right, down), Vector2.Zero, Room));
    }

    /// <summary>Stops it where it is.</summary>
    public void Stop() => _speed = default;

    /// <summary>How much larger the content is than what can be seen of it.</summary>
    Vector2 Room => Content is null ? default : Vector2.Max(Content.Size - Viewport!.Size, Vector2.Zero);

    /// <summary>How far the content's upper left corner is beyond the viewport's: right of it and above it.</summary>
    Vector2 Start
    {
        get
        {
            if (Content is null)
                return default;
            var (view, content) = (Viewport!.Area, Corner);
            return new(view.Min.X - content.X, content.Y - view.Max.Y);
        }
    }

    /// <summary>The content's upper left corner, seen from the viewport's pivot.</summary>
    Vector2 Corner
    {
        get
        {
            var area = Content!.Area;
            var at = Content.Object.LocalPosition;
            return new(at.X + area.Min.X * Content.Object.LocalScale.X, at.Y + area.Max.Y * Content.Object.LocalScale.Y);
        }
    }

    void Put(Vector2 start)
    {
        if (Content is null)
            return;
        var move = start - Start;
        Content.AnchoredPosition += new Vector2(Horizontal ? -move.X : 0, Vertical ? move.Y : 0);
    }

    public void OnPointerDown(PointerEvent e) => Stop();

    public void OnBeginDrag(PointerEvent e) => _isDragged = true;

    public void OnDrag(PointerEvent e)
    {
        if (Content is null)
            return;
        var move = new Vector2(-e.Delta.X, e.Delta.Y);
        var beyond = Beyond;
        if (beyond.X * move.X > 0)
            move.X /= 2 + MathF.Abs(beyond.X) / 40;
        if (beyond.Y * move.Y > 0)
            move.Y /= 2 + MathF.Abs(beyond.Y) / 40;
        Put(Start + move);
        if (GameTime.RealDelta > 0)
            _speed = Vector2.Lerp(_speed, move / GameTime.RealDelta, 0.5f);
    }

    public void OnEndDrag(PointerEvent e) => _isDragged = false;

    public void OnScroll(PointerEvent e)
    {
        Stop();
        var way = Vertical ? new Vector2(0, -e.Scroll) : new Vector2(-e.Scroll, 0);
        Put(Vector2.Clamp(Start + way * WheelStep, Vector2.Zero, Room));
    }

    /// <summary>How far it has been pulled beyond its ends.</summary>
    Vector2 Beyond => Start - Vector2.Clamp(Start, Vector2.Zero, Room);

    protected override void Step()
    {
        if (Content is null)
            return;
        Empty?.SetActive(!HasContent());
        if (!_isDragged)
            Glide(GameTime.RealDelta);
        var (now, part) = (new Vector2(HorizontalPosition, VerticalPosition), Seen);
        if (now != _shownAt || part != _shownPart)
            Bar?.Show(this);
        if (now != _shownAt)
            OnScrolled.Invoke(now);
        (_shownAt, _shownPart) = (now, part);
    }

    bool HasContent()
    {
        foreach (var child in Content!.Object.Children)
            if (child is { ActiveSelf: true, IsTemplate: false })
                return true;
        return false;
    }

    void Glide(float seconds)
    {
        var beyond = Beyond;
        if (beyond.LengthSquared() > 0.01f)
        {
            _speed = default;
            Put(Start - beyond * Math.Min(PullBack * seconds, 1));
        }
        else if (beyond != default)
            Put(Start - beyond);
        if (_speed == default)
            return;
        Put(Start + _speed * seconds);
        _speed *= MathF.Pow(Friction, seconds);
        if (_speed.LengthSquared() < 100)
            _speed = default;
    }

    /// <summary>The share of the content that can be seen, from top to bottom.</summary>
    internal float Seen => Content is { Height: > 0 } ? Math.Clamp(Viewport!.Height / Content.Height, 0, 1) : 1;
}

/// <summary>The bar beside a scroll view, as long as there is more than can be seen: its handle shows which part is, and can be dragged.</summary>
[Needs(typeof(Image))]
public sealed class ScrollBar : Component, IPointerDown, IDrag
{
    const float ShortestHandle = 62;
    public UIRect? Handle;
    ScrollView? _view;

    internal void Show(ScrollView view)
    {
        _view = view;
        if (Handle is null)
            return;
        var height = Get<UIRect>()!.Height;
        var length = Math.Clamp(height * view.Seen, Math.Min(ShortestHandle, height), height);
        Object.SetActive(view.Seen < 1);
        Handle.AnchorMin = Handle.AnchorMax = Handle.Pivot = new(0.5f, 0);
        Handle.Height = length;
        Handle.AnchoredPosition = new(0, (height - length) * view.VerticalPosition);
    }

    public void OnPointerDown(PointerEvent e) => OnDrag(e);

    public void OnDrag(PointerEvent e)
    {
        if (_view is null || Handle is null)
            return;
        var rect = Get<UIRect>()!;
        var at = Object.ToLocal(new Vector3(e.Position, 0)).Y - rect.Area.Min.Y - Handle.Height / 2;
        _view.Stop();
        _view.VerticalPosition = Math.Clamp(at / Math.Max(rect.Height - Handle.Height, 1), 0, 1);
    }
}
