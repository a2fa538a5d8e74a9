using System.Runtime.InteropServices;
using Raylib_cs;

namespace Velmora.Engine;

/// <summary>Hears what Windows tells the game's window, before the window library does.</summary>
sealed unsafe partial class WindowsClicks : ClickCounter
{
    const int Listener = -4;
    const uint LeftButtonDown = 0x201;

    static nint _library;
    static int _count;

    public WindowsClicks() =>
        _library = SetWindowLongPtrW((nint)Raylib.GetWindowHandle(), Listener, (nint)(delegate* unmanaged<nint, uint, nint, nint, nint>)&Hear);

    public override int Count() => Interlocked.Exchange(ref _count, 0);

    [UnmanagedCallersOnly]
    static nint Hear(nint window, uint message, nint details, nint place)
    {
        if (message == LeftButtonDown)
            _count++;
        return CallWindowProcW(_library, window, message, details, place);
    }

    [LibraryImport("user32")] private static partial nint SetWindowLongPtrW(nint window, int what, nint value);
    [LibraryImport("user32")] private static partial nint CallWindowProcW(nint listener, nint window, uint message, nint details, nint place);
}
