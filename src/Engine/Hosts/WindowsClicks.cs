/*
 * Puts its own window procedure in front of the one the window already has, queues each left press
 * or release with its place, and hands these out through Next, oldest first. The state is static
 * because Windows calls Hear without an instance.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Velmora.Engine;

/// <summary>Hears what Windows tells the game's window, before the window library does.</summary>
sealed unsafe partial class WindowsClicks : ClickLog
{
    const int Listener = -4;
    const uint LeftButtonDown = 0x201, LeftButtonUp = 0x202;

    static readonly Queue<ButtonChange> Changes = [];
    static nint _library;

    public WindowsClicks()
    {
        Changes.Clear();
        _library = SetWindowLongPtrW((nint)Raylib.GetWindowHandle(), Listener, (nint)(delegate* unmanaged<nint, uint, nint, nint, nint>)&Hear);
    }

    public override ButtonChange? Next() => Changes.TryDequeue(out var change) ? change : null;

    [UnmanagedCallersOnly]
    static nint Hear(nint window, uint message, nint details, nint place)
    {
        // The low 16 bits are x and the next 16 are y, both signed: 0x0010FFFF gives (-1, 16).
        if (message is LeftButtonDown or LeftButtonUp)
            Changes.Enqueue(new(message == LeftButtonDown, new Vector2((short)place, (short)(place >> 16))));
        // Clicks are passed on too, or the window library would miss them.
        return CallWindowProcW(_library, window, message, details, place);
    }

    [LibraryImport("user32")] private static partial nint SetWindowLongPtrW(nint window, int what, nint value);
    [LibraryImport("user32")] private static partial nint CallWindowProcW(nint listener, nint window, uint message, nint details, nint place);
}
