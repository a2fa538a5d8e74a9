using System.Numerics;

namespace Velmora.Engine;

/// <summary>Keys that edit a text; held ones repeat.</summary>
public enum EditKey { Backspace, Delete, Left, Right, Up, Down, Home, End, Enter, Tab, SelectAll, Copy, Cut, Paste }

/// <summary>
/// What the player did since the last frame. Places are pixels of the picture (see <see cref="Screen"/>) from its lower left corner, y up.
/// Hosts and tests call the operations at the end, before a frame; the frame forgets all but the pointer when it is over.
/// </summary>
public static class Input
{
    static readonly List<char> TypedCharacters = [];
    static readonly List<EditKey> PressedKeys = [];

    /// <summary>The mouse is the finger.</summary>
    public static Vector2 Pointer { get; private set; }
    public static bool IsDown { get; private set; }
    public static bool WentDown { get; private set; }
    public static bool WentUp { get; private set; }

    /// <summary>Turns of the wheel, up is positive.</summary>
    public static float Wheel { get; private set; }

    /// <summary>The back key, Escape, went down.</summary>
    public static bool WentBack { get; private set; }

    /// <summary>Text typed or brought by the system's input method.</summary>
    public static ReadOnlySpan<char> Typed => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(TypedCharacters);

    /// <summary>In their order; a key that was pressed twice stands there twice.</summary>
    public static ReadOnlySpan<EditKey> Edits => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(PressedKeys);

    /// <summary>Shift is held: the caret's moves select.</summary>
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

    public static void Edit(EditKey key) => PressedKeys.Add(key);

    public static void Type(ReadOnlySpan<char> text)
    {
        foreach (var character in text)
            TypedCharacters.Add(character);
    }

    internal static void EndFrame()
    {
        WentDown = WentUp = WentBack = false;
        Wheel = 0;
        PressedKeys.Clear();
        TypedCharacters.Clear();
    }

    internal static void Reset()
    {
        EndFrame();
        Pointer = default;
        IsDown = IsSelecting = false;
    }
}
