using System.Numerics;

namespace Velmora.Engine;

/// <summary>Keys that edit a text; held ones repeat.</summary>
public enum EditKey { Backspace, Delete, Left, Right, Up, Down, Home, End, Enter, Tab, SelectAll, Copy, Cut, Paste }

/// <summary>A text that was typed or brought by the system's input method, or a key that edits one.</summary>
/// <param name="Selects">Shift was held: the caret's move selects.</param>
public readonly record struct Stroke(string Text, EditKey? Key = null, bool Selects = false);

/// <summary>
/// What the player did since the last frame. Places are pixels of the picture (see <see cref="Screen"/>) from its lower left corner, y up.
/// Hosts and tests call the operations at the end, before a frame; the frame forgets all but the pointer when it is over.
/// </summary>
public static class Input
{
    static readonly Queue<Stroke> Strokes = [];

    /// <summary>The mouse is the finger.</summary>
    public static Vector2 Pointer { get; private set; }
    public static bool IsDown { get; private set; }
    public static bool WentDown { get; private set; }
    public static bool WentUp { get; private set; }

    /// <summary>Turns of the wheel, up is positive.</summary>
    public static float Wheel { get; private set; }

    /// <summary>The back key, Escape, went down.</summary>
    public static bool WentBack { get; private set; }

    /// <summary>Shift is held while the next keys go down.</summary>
    public static bool IsSelecting { get; set; }

    public static void Move(Vector2 pointer) => Pointer = pointer;

    public static void Press() => WentDown = IsDown = true;

    public static void Release()
    {
        WentUp |= IsDown;
        IsDown = false;
    }

    public static void Turn(float wheel) => Wheel += wheel;

    public static void GoBack() => WentBack = true;

    public static void Edit(EditKey key) => Strokes.Enqueue(new("", key, IsSelecting));

    public static void Type(string text)
    {
        if (text.Length > 0)                                // Shift alone writes nothing
            Strokes.Enqueue(new(text));
    }

    /// <summary>The oldest one that no field has taken yet.</summary>
    internal static Stroke? TakeStroke() => Strokes.TryDequeue(out var stroke) ? stroke : null;

    internal static void EndFrame()
    {
        WentDown = WentUp = WentBack = false;
        Wheel = 0;
        Strokes.Clear();
    }

    internal static void Reset()
    {
        EndFrame();
        Pointer = default;
        IsDown = IsSelecting = false;
    }
}
