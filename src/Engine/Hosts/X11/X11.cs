using System.Runtime.InteropServices;

namespace Velmora.Engine;

/// <summary>What the game asks an X server by itself, beside the window library.</summary>
static unsafe partial class X11
{
    public const string Library = "libX11.so.6";
    const int ClientMessage = 33;
    const nint ThePlayer = 2, Toggle = 2, ToWindowManager = 1 << 19 | 1 << 20;

    /// <summary>A connection of its own; 0 where there is no such server.</summary>
    public static nint Connect()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad(Library, out _))
            return 0;
        _ = XSetErrorHandler(&GoOn);
        return XOpenDisplay(0);
    }

    /// <summary>Brings the window of a program before all others, also one that was put away. False when there is none.</summary>
    public static bool Raise(int process) => Ask(process, "_NET_ACTIVE_WINDOW", ThePlayer);

    /// <summary>Lets the game's window fill the screen, or puts it back. False when no window manager knows it, not even a moment later.</summary>
    public static bool SwitchFullScreen()
    {
        const int tries = 50, between = 10;                             // milliseconds
        for (var i = 0; i < tries && OperatingSystem.IsLinux(); i++, Thread.Sleep(between))
            if (Ask(Environment.ProcessId, "_NET_WM_STATE", Toggle, "_NET_WM_STATE_FULLSCREEN"))
                return true;
        return false;
    }

    /// <summary>Asks the window manager for something that concerns the window of a program.</summary>
    static bool Ask(int process, string what, nint how, string? which = null)
    {
        if (Connect() is not (not 0 and var display))
            return false;
        var root = XDefaultRootWindow(display);
        _ = XGetWindowProperty(display, root, XInternAtom(display, "_NET_CLIENT_LIST", 0), 0, 1 << 12, 0, 0, out _, out _, out var count,
            out _, out var windows);
        var isThere = false;
        foreach (var window in new ReadOnlySpan<nint>(windows, (int)count))
            if (ProcessOf(display, window) == process)
            {
                var ask = new Message { Type = ClientMessage, Window = window, Kind = XInternAtom(display, what, 0), Format = 32,
                    How = how, Which = which is null ? 0 : XInternAtom(display, which, 0) };
                _ = XSendEvent(display, root, 0, ToWindowManager, &ask);
                isThere = true;
            }
        _ = XFree(windows);
        _ = XCloseDisplay(display);
        return isThere;
    }

    /// <summary>
    /// Asks for this program's window twice a second, until the result is disposed of. A window manager that has only just started may not hear
    /// of a new window, and the window library would wait for it for ever.
    /// </summary>
    public static IDisposable KeepShowing() => new Timer(static _ => Show(), null, 500, 500);

    static void Show()
    {
        if (Connect() is not (not 0 and var display))
            return;
        _ = XQueryTree(display, XDefaultRootWindow(display), out _, out _, out var windows, out var count);
        foreach (var window in new ReadOnlySpan<nint>(windows, (int)count))
            if (ProcessOf(display, window) == Environment.ProcessId)
                _ = XMapWindow(display, window);
        _ = XFree(windows);
        _ = XCloseDisplay(display);
    }

    /// <summary>0 when the window doesn't say it.</summary>
    public static int ProcessOf(nint display, nint window)
    {
        _ = XGetWindowProperty(display, window, XInternAtom(display, "_NET_WM_PID", 0), 0, 1, 0, 0, out _, out _, out var count, out _, out var value);
        var process = count == 1 ? *(int*)value : 0;
        _ = XFree(value);
        return process;
    }

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct Message
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(32)] public nint Window;
        [FieldOffset(40)] public nint Kind;
        [FieldOffset(48)] public int Format;
        [FieldOffset(56)] public nint How;
        [FieldOffset(64)] public nint Which;
    }

    /// <summary>A window that is gone or hidden by now refuses what it is asked. Without this the library would end the program.</summary>
    [UnmanagedCallersOnly]
    static int GoOn(nint display, nint error) => 0;

    [LibraryImport(Library)] private static partial nint XOpenDisplay(nint name);
    [LibraryImport(Library)] private static partial int XSendEvent(nint display, nint window, int further, nint mask, Message* message);
    [LibraryImport(Library)]
    private static partial int XQueryTree(nint display, nint window, out nint root, out nint parent, out nint* children, out uint count);
    [LibraryImport(Library)] private static partial nint XSetErrorHandler(delegate* unmanaged<nint, nint, int> handler);
    [LibraryImport(Library)] public static partial int XCloseDisplay(nint display);
    [LibraryImport(Library)] public static partial nint XDefaultRootWindow(nint display);
    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)] public static partial nint XInternAtom(nint display, string name, int onlyKnown);
    [LibraryImport(Library)]
    public static partial nint XCreateWindow(nint display, nint parent, int x, int y, uint width, uint height, uint border, int depth, uint kind, nint visual,
        nuint mask, nint attributes);
    [LibraryImport(Library)] public static partial int XSelectInput(nint display, nint window, nint mask);
    [LibraryImport(Library)]
    public static partial int XGetWindowProperty(nint display, nint window, nint property, nint from, nint quarters, int delete, nint wanted, out nint type,
        out int format, out nuint count, out nuint left, out byte* value);
    [LibraryImport(Library)] public static partial int XFree(void* data);
    [LibraryImport(Library)] public static partial int XMapWindow(nint display, nint window);
    [LibraryImport(Library)] public static partial int XFlush(nint display);
    [LibraryImport(Library)] public static partial int XPending(nint display);
    [LibraryImport(Library)] public static partial int XNextEvent(nint display, void* told);
}
