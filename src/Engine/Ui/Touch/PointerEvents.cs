using System.Numerics;

namespace Velmora.Engine;

/// <summary>Brings what the finger does to what lies under it: the interface before the scene, the frontmost first.</summary>
public static class PointerEvents
{
    const float DragStart = 12;             // canvas units the finger moves before a touch becomes a drag

    static readonly PointerEvent Touch = new();
    static readonly List<PointerHit> Hits = [];
    static SceneObject? _pressed, _clicked, _dragged, _pointedAt;
    static bool _isDown;

    /// <summary>Switches all touches off and on; the back key goes on working.</summary>
    public static bool IsEnabled { get; set; } = true;

    /// <summary>Adds what a ray from the scene's camera meets, front to back; the point is in pixels of the picture. The scene's drawing sets it.</summary>
    internal static Action<Vector2, List<PointerHit>>? PickScene { get; set; }

    /// <summary>Where a point of the picture, in pixels, lies on the canvas.</summary>
    public static Vector2 ToCanvas(Vector2 pixel) => (pixel / Screen.Size - new Vector2(0.5f)) * Canvas.Size;

    /// <summary>The pixel of the picture under a point of the canvas.</summary>
    public static Vector2 ToPixel(Vector2 canvasPoint) => (canvasPoint / Canvas.Size + new Vector2(0.5f)) * Screen.Size;

    /// <summary>
    /// Everything under a point of the canvas that catches touches, front to back. In a bar beside the picture that is what fills all of the picture.
    /// </summary>
    public static void HitAll(Vector2 point, List<PointerHit> hits)
    {
        hits.Clear();
        var edge = Canvas.Size / 2 - Vector2.One;
        var nearest = Vector2.Clamp(point, -edge, edge);
        var isInBar = Vector2.Distance(point, nearest) > 2;
        UITree.Hit(isInBar ? nearest : point, hits);
        hits.Reverse();
        if (isInBar)
            hits.RemoveAll(static hit => !Fills(UITree.AreaOf(hit.Object)));
        else
            PickScene?.Invoke(ToPixel(point), hits);
    }

    /// <summary>All of the picture lies in it.</summary>
    static bool Fills(Area area) => area.Contains(Vector2.One - Canvas.Size / 2) && area.Contains(Canvas.Size / 2 - Vector2.One);

    /// <summary>The nearest object, here or above, that handles this kind of event.</summary>
    public static SceneObject? HandlerOf<T>(SceneObject? from) where T : class
    {
        for (var at = from; at is not null; at = at.Parent)
            foreach (var component in at.ComponentList)
                if (component is T && component.IsEnabled)
                    return at;
        return null;
    }

    /// <summary>
    /// Gives an event to a chosen object, as if the finger had met it: <c>Hand&lt;IPointerClick&gt;(row, e, (row, e) => row.OnPointerClick(e))</c>.
    /// </summary>
    public static void Hand<T>(SceneObject? to, PointerEvent e, Action<T, PointerEvent> call) where T : class
    {
        if (to.IsGone())
            return;
        for (var i = 0; i < to!.ComponentList.Count; i++)
            if (to.ComponentList[i] is T handler && to.ComponentList[i].IsEnabled)
                Guard(handler, e, call);
        Lifecycle.Settle();
    }

    /// <summary>Clicks an object, or the nearest above it that handles clicks, whatever lies in front of it.</summary>
    public static void Click(SceneObject target, PointerEvent? e = null) =>
        Hand<IPointerClick>(HandlerOf<IPointerClick>(target), e ?? new PointerEvent { Hit = new(target), Pressed = target },
            static (h, e) => h.OnPointerClick(e));

    static void Guard<T>(T handler, PointerEvent e, Action<T, PointerEvent> call) where T : class
    {
        try
        {
            call(handler, e);
        }
        catch (Exception fault)
        {
            Log.Fault($"{typeof(T).Name} of {handler.GetType().Name}", fault);
        }
    }

    /// <summary>Takes what <see cref="Input"/> has gathered since the last frame.</summary>
    internal static void Step()
    {
        var at = ToCanvas(Input.Pointer);
        var moved = at != Touch.Position;
        if (!moved && !Input.WentDown && !Input.WentUp && Input.Wheel == 0)
            return;
        Touch.Delta = at - Touch.Position;
        Touch.Position = at;
        Touch.Scroll = Input.Wheel;
        if (!IsEnabled)
        {
            Cancel();
            return;
        }
        HitAll(at, Hits);
        Touch.Hit = Hits.Count > 0 ? Hits[0] : default;
        PointAt(HandlerOf<IPointerEnter>(Touch.Hit.Object));
        if (Input.WentDown && !_isDown)
            Down();
        if (_isDown && moved)
            Drag();
        if (Input.WentUp && _isDown)
            Up();
        if (Input.Wheel != 0)
            Hand<IScroll>(HandlerOf<IScroll>(Touch.Hit.Object), Touch, static (h, e) => h.OnScroll(e));
    }

    static void PointAt(SceneObject? now)
    {
        if (now == _pointedAt)
            return;
        var before = _pointedAt;
        _pointedAt = now;
        Hand<IPointerExit>(before, Touch, static (h, e) => h.OnPointerExit(e));
        Hand<IPointerEnter>(now, Touch, static (h, e) => h.OnPointerEnter(e));
    }

    static void Down()
    {
        _isDown = true;
        Touch.PressPosition = Touch.Position;
        Touch.Pressed = Touch.Hit.Object;
        InputField.LeaveUnless(Touch.Pressed);
        _pressed = HandlerOf<IPointerDown>(Touch.Pressed);
        _clicked = HandlerOf<IPointerClick>(Touch.Pressed);
        Hand<IPointerDown>(_pressed, Touch, static (h, e) => h.OnPointerDown(e));
    }

    static void Drag()
    {
        if (!Touch.IsDragging)
        {
            if (Vector2.Distance(Touch.Position, Touch.PressPosition) < DragStart)
                return;
            Touch.IsDragging = true;
            _dragged = HandlerOf<IDrag>(Touch.Pressed.Alive());
            if (_dragged is not null && _dragged != _pressed)
                LetGo();                            // it is no press any more, nor a click
            if (_dragged is not null && _dragged != _clicked)
                _clicked = null;
            Hand<IBeginDrag>(_dragged, Touch, static (h, e) => h.OnBeginDrag(e));
        }
        Hand<IDrag>(_dragged, Touch, static (h, e) => h.OnDrag(e));
    }

    static void LetGo()
    {
        var pressed = _pressed;
        _pressed = null;
        Hand<IPointerUp>(pressed, Touch, static (h, e) => h.OnPointerUp(e));
    }

    static void Up()
    {
        _isDown = false;
        LetGo();
        if (_clicked is not null && _clicked == HandlerOf<IPointerClick>(Touch.Hit.Object.Alive()))
            Hand<IPointerClick>(_clicked, Touch, static (h, e) => h.OnPointerClick(e));
        if (Touch.IsDragging)
            Hand<IEndDrag>(_dragged, Touch, static (h, e) => h.OnEndDrag(e));
        Touch.IsDragging = false;
        _dragged = null;
    }

    /// <summary>Ends a running touch without a click, so that nothing stays pressed.</summary>
    static void Cancel()
    {
        if (!_isDown)
            return;
        _isDown = false;
        LetGo();
        if (Touch.IsDragging)
            Hand<IEndDrag>(_dragged, Touch, static (h, e) => h.OnEndDrag(e));
        Touch.IsDragging = false;
        _dragged = null;
    }

    internal static void Reset()
    {
        (_pressed, _clicked, _dragged, _pointedAt, _isDown) = (null, null, null, null, false);
        (Touch.IsDragging, Touch.Pressed, Touch.Hit) = (false, null, default);
        IsEnabled = true;
    }
}
