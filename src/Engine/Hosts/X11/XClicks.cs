/*
 * Begin opens a connection, asks for raw button events on the root window and creates the object,
 * whose thread waits in poll and reads events as they come. A raw event carries no place in a
 * window, so Note queries the pointer at once and queues the change with coordinates relative to
 * the game's window. Next also reads what is pending before it takes the oldest change. Both
 * threads therefore use the connection, and the lock on the queue guards that reading too. Dispose
 * ends the thread before it closes the connection.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using static Velmora.Engine.X11;

namespace Velmora.Engine;

/// <summary>
/// An X server tells everybody of all clicks, but not where they were. A thread of its own asks for that at once, however long the game takes to draw.
/// </summary>
sealed unsafe partial class XClicks : ClickLog
{
    const string XInput = "libXi.so.6";
    const int GenericEvent = 35, RawButtonPress = 15, RawButtonRelease = 16, AllMasterDevices = 1, LeftButton = 1, MostButtons = 32;
    const int Rest = 100;                                   // milliseconds between two looks whether the game is over
    const short ToRead = 1;

    readonly nint _display;
    readonly int _extension;
    readonly Queue<ButtonChange> _changes = [];
    readonly Thread _listener;
    nint _pressed;                                          // the game's window while the button is held in it
    volatile bool _isOver;

    XClicks(nint display, int extension)
    {
        (_display, _extension) = (display, extension);
        _listener = new(Listen) { IsBackground = true, Name = "clicks" };
        _listener.Start();
    }

    /// <summary>None where there is no such server.</summary>
    public static new XClicks? Begin()
    {
        if (Connect() is not (not 0 and var display))
            return null;
        var (major, minor) = (2, 2);
        if (!NativeLibrary.TryLoad(XInput, out _) || XQueryExtension(display, "XInputExtension", out var extension, out _, out _) == 0
            || XIQueryVersion(display, ref major, ref minor) != 0)
        {
            // No object owns the connection yet, so it has to be closed here.
            _ = XCloseDisplay(display);
            return null;
        }

        // One bit for each kind of event: 1 << 15 | 1 << 16 is 0x18000, which fits the four bytes
        // given as Length.
        var events = 1 << RawButtonPress | 1 << RawButtonRelease;
        var mask = new EventMask { Device = AllMasterDevices, Length = sizeof(int), Events = &events };
        _ = XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
        _ = XFlush(display);
        return new(display, extension);
    }

    public override ButtonChange? Next()
    {
        ReadAll();                                          // the thread may not have had its turn yet
        lock (_changes)
            return _changes.TryDequeue(out var change) ? change : null;
    }

    void Listen()
    {
        while (!_isOver)
        {
            // Reading comes before waiting, because poll watches only the socket and would not
            // wake for events the library has already fetched. The wait is outside the lock, so it
            // doesn't hold up Next, and it ends after 100 ms at the latest, so that _isOver is
            // noticed.
            ReadAll();
            var news = new Poll { File = XConnectionNumber(_display), Wanted = ToRead };
            _ = poll(&news, 1, Rest);
        }
    }

    void ReadAll()
    {
        lock (_changes)
            while (XPending(_display) > 0)
                Read();
    }

    void Read()
    {
        Event told;
        _ = XNextEvent(_display, &told);
        // Data can be used only after XGetEventData succeeds, and must then be freed below. When
        // it fails there is nothing to free.
        if (told.Type != GenericEvent || told.Extension != _extension || XGetEventData(_display, &told) == 0)
            return;
        if (IsLeft(told.Data->Button))
            Note(told.Data->Kind == RawButtonPress);
        XFreeEventData(_display, &told);
    }

    /// <summary>Who is left-handed may have changed the buttons.</summary>
    bool IsLeft(int button)
    {
        // Raw events name the physical button, and the mapping gives its meaning. With the mapping
        // 3, 2, 1, button 3 finds meanings[2] == 1 and counts as left, while button 1 doesn't.
        var meanings = stackalloc byte[MostButtons];
        return button is > 0 and <= MostButtons && XGetPointerMapping(_display, meanings, MostButtons) >= button && meanings[button - 1] == LeftButton;
    }

    /// <summary>The button goes down in the frontmost window under the mouse, and comes up for the same one, wherever the mouse is.</summary>
    void Note(bool isDown)
    {
        // A press starts at the root and goes down through the child under the mouse until a
        // window belongs to this process; if none does, nothing is queued. A release asks only the
        // window that was pressed, so one whose press was elsewhere finds 0 and is dropped.
        var window = isDown ? XDefaultRootWindow(_display) : _pressed;
        _pressed = 0;
        while (window != 0 && XQueryPointer(_display, window, out _, out var inner, out _, out _, out var x, out var y, out _) != 0)
        {
            if (!isDown || ProcessOf(_display, window) == Environment.ProcessId)
            {
                _pressed = isDown ? window : 0;
                _changes.Enqueue(new(isDown, new Vector2(x, y)));
                return;
            }
            window = inner;
        }
    }

    public override void Dispose()
    {
        _isOver = true;
        // The thread may still be reading from the connection, so closing waits for it, about 100
        // ms at most when no events come.
        _listener.Join();
        _ = XCloseDisplay(_display);
    }

    struct EventMask
    {
        public int Device, Length;
        public int* Events;
    }

    struct Poll
    {
        public int File;
        public short Wanted, Come;
    }

    /// <summary>
    /// XNextEvent writes a whole event, so the full size is needed although only three fields are
    /// read.
    /// </summary>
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

    [LibraryImport("libc")] private static partial int poll(Poll* files, nuint count, int milliseconds);
    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int extension, out int firstEvent, out int firstError);
    [LibraryImport(Library)] private static partial int XConnectionNumber(nint display);
    [LibraryImport(Library)] private static partial int XGetEventData(nint display, Event* told);
    [LibraryImport(Library)] private static partial void XFreeEventData(nint display, Event* told);
    [LibraryImport(Library)] private static partial int XGetPointerMapping(nint display, byte* meanings, int room);
    [LibraryImport(Library)]
    private static partial int XQueryPointer(nint display, nint window, out nint root, out nint inner, out int rootX, out int rootY, out int x, out int y,
        out uint buttons);
    [LibraryImport(XInput)] private static partial int XIQueryVersion(nint display, ref int major, ref int minor);
    [LibraryImport(XInput)] private static partial int XISelectEvents(nint display, nint window, EventMask* masks, int count);
}
