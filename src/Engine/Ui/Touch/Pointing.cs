using System.Numerics;

namespace Velmora.Engine;

/// <summary>What lies under a point: an object, and for things of a scene where and how the ray met it.</summary>
public readonly record struct PointerHit(SceneObject Object, Vector3 Point = default, Vector3 Normal = default);

/// <summary>What the finger does. One object for the whole touch, from down to up.</summary>
public sealed class PointerEvent
{
    /// <summary>In canvas units from the middle of the screen, y up.</summary>
    public Vector2 Position { get; internal set; }
    /// <summary>Since the last event.</summary>
    public Vector2 Delta { get; internal set; }
    public Vector2 PressPosition { get; internal set; }

    /// <summary>Turns of the wheel, up is positive.</summary>
    public float Scroll { get; internal set; }

    /// <summary>The frontmost thing under the finger now.</summary>
    public PointerHit Hit { get; internal set; }

    /// <summary>The frontmost thing that was under the finger when it went down, whoever handles the touch.</summary>
    public SceneObject? Pressed { get; internal set; }
    public bool IsDragging { get; internal set; }
}

// A component takes part in a kind of event by its interface. The event goes to the frontmost thing under the finger and from
// there up to the nearest object that handles its kind; every component there that does gets it.
public interface IPointerDown { void OnPointerDown(PointerEvent e); }
/// <summary>Goes to whoever got the down, wherever the finger is now.</summary>
public interface IPointerUp { void OnPointerUp(PointerEvent e); }
/// <summary>Down and up on the same object.</summary>
public interface IPointerClick { void OnPointerClick(PointerEvent e); }
public interface IPointerEnter { void OnPointerEnter(PointerEvent e); }
public interface IPointerExit { void OnPointerExit(PointerEvent e); }
public interface IBeginDrag { void OnBeginDrag(PointerEvent e); }
/// <summary>Whoever wants the beginning or the end of a drag handles the drag itself, too.</summary>
public interface IDrag { void OnDrag(PointerEvent e); }
public interface IEndDrag { void OnEndDrag(PointerEvent e); }
public interface IScroll { void OnScroll(PointerEvent e); }
