using System.Runtime.InteropServices;
using static Velmora.Engine.X11;

namespace Velmora.Engine;

/// <summary>An X server tells of all clicks, wherever the mouse is.</summary>
sealed unsafe partial class XClicks : ClickCounter
{
    const string XInput = "libXi.so.6";
    const int GenericEvent = 35, RawButtonPress = 15, AllMasterDevices = 1, LeftButton = 1;

    readonly nint _display;
    readonly int _extension;

    XClicks(nint display, int extension) => (_display, _extension) = (display, extension);

    /// <summary>None where there is no such server.</summary>
    public static new XClicks? Begin()
    {
        if (Connect() is not (not 0 and var display))
            return null;
        var (major, minor) = (2, 2);
        if (!NativeLibrary.TryLoad(XInput, out _) || XQueryExtension(display, "XInputExtension", out var extension, out _, out _) == 0
            || XIQueryVersion(display, ref major, ref minor) != 0)
        {
            _ = XCloseDisplay(display);
            return null;
        }

        var events = 1 << RawButtonPress;
        var mask = new EventMask { Device = AllMasterDevices, Length = sizeof(int), Events = &events };
        _ = XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
        _ = XFlush(display);
        return new(display, extension);
    }

    public override int Count()
    {
        var count = 0;
        while (XPending(_display) > 0)
        {
            Event told;
            _ = XNextEvent(_display, &told);
            if (told.Type != GenericEvent || told.Extension != _extension || XGetEventData(_display, &told) == 0)
                continue;
            if (told.Data->Kind == RawButtonPress && told.Data->Button == LeftButton)
                count++;
            XFreeEventData(_display, &told);
        }
        return count;
    }

    public override void Dispose() => _ = XCloseDisplay(_display);

    struct EventMask
    {
        public int Device, Length;
        public int* Events;
    }

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct Event
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(32)] public int Extension;
        [FieldOffset(48)] public RawEvent* Data;
    }

    [StructLayout(LayoutKind.Explicit)]
    struct RawEvent
    {
        [FieldOffset(36)] public int Kind;
        [FieldOffset(56)] public int Button;
    }

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int extension, out int firstEvent, out int firstError);
    [LibraryImport(Library)] private static partial int XGetEventData(nint display, Event* told);
    [LibraryImport(Library)] private static partial void XFreeEventData(nint display, Event* told);
    [LibraryImport(XInput)] private static partial int XIQueryVersion(nint display, ref int major, ref int minor);
    [LibraryImport(XInput)] private static partial int XISelectEvents(nint display, nint window, EventMask* masks, int count);
}
