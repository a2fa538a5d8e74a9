using System.Runtime.InteropServices;

namespace Velmora.Engine;

/// <summary>What the game asks an X server by itself, beside the window library.</summary>
static unsafe partial class X11
{
    public const string Library = "libX11.so.6";

    /// <summary>A connection of its own; 0 where there is no such server.</summary>
    public static nint Connect()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad(Library, out _))
            return 0;
        _ = XSetErrorHandler(&GoOn);
        return XOpenDisplay(0);
    }

    /// <summary>A window that is gone or hidden by now refuses what it is asked. Without this the library would end the program.</summary>
    [UnmanagedCallersOnly]
    static int GoOn(nint display, nint error) => 0;

    [LibraryImport(Library)] private static partial nint XOpenDisplay(nint name);
    [LibraryImport(Library)] private static partial nint XSetErrorHandler(delegate* unmanaged<nint, nint, int> handler);
    [LibraryImport(Library)] public static partial int XCloseDisplay(nint display);
    [LibraryImport(Library)] public static partial nint XDefaultRootWindow(nint display);
    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)] public static partial nint XInternAtom(nint display, string name, int onlyKnown);
    [LibraryImport(Library)] public static partial nint XCreateWindow(nint display, nint parent, int x, int y, uint width, uint height, uint border, int depth, uint kind, nint visual, nuint mask, nint attributes);
    [LibraryImport(Library)] public static partial int XSelectInput(nint display, nint window, nint mask);
    [LibraryImport(Library)] public static partial int XGetWindowProperty(nint display, nint window, nint property, nint from, nint quarters, int delete, nint wanted, out nint type, out int format, out nuint count, out nuint left, out byte* value);
    [LibraryImport(Library)] public static partial int XFree(void* data);
    [LibraryImport(Library)] public static partial int XFlush(nint display);
    [LibraryImport(Library)] public static partial int XPending(nint display);
    [LibraryImport(Library)] public static partial int XNextEvent(nint display, void* told);
}
