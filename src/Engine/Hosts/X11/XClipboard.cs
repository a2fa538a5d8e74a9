using System.Runtime.InteropServices;
using System.Text;
using static Velmora.Engine.X11;

namespace Velmora.Engine;

/// <summary>Gets copied text from the program that holds it, without waiting: it may be busy, or send a whole book.</summary>
sealed unsafe partial class XClipboard : IDisposable
{
    const int SelectionNotify = 31, PropertyNotify = 28, NewValue = 0, InputOnly = 2;
    const nint PropertyChanges = 1 << 22, MostQuarters = 1 << 12;       // 16 KB are more than any field takes

    readonly nint _display, _window, _clipboard, _text, _inParts, _answer;
    Action<string>? _then;
    bool _comesInParts;

    XClipboard(nint display)
    {
        _display = display;
        _window = XCreateWindow(display, XDefaultRootWindow(display), 0, 0, 1, 1, 0, 0, InputOnly, 0, 0, 0);
        _ = XSelectInput(display, _window, PropertyChanges);
        (_clipboard, _text, _inParts, _answer) = (Name("CLIPBOARD"), Name("UTF8_STRING"), Name("INCR"), Name("VELMORA_PASTE"));
    }

    nint Name(string name) => XInternAtom(_display, name, 0);

    /// <summary>None where there is no such server.</summary>
    public static XClipboard? Begin() => Connect() is not 0 and var display ? new(display) : null;

    /// <summary>The text comes in a later frame, or never.</summary>
    public void Ask(Action<string> then)
    {
        _then = then;
        _ = XConvertSelection(_display, _clipboard, _text, _answer, _window, 0);
        _ = XFlush(_display);
    }

    /// <summary>Once in each frame.</summary>
    public void Read()
    {
        Event told;
        while (XPending(_display) > 0)
        {
            _ = XNextEvent(_display, &told);
            if (told is { Type: SelectionNotify, Answer: not 0 } || _comesInParts && told is { Type: PropertyNotify, State: NewValue })
                Take();
        }
    }

    /// <summary>What comes in parts begins with a mark and goes on as each is taken away, until an empty one. The first is enough.</summary>
    void Take()
    {
        _ = XGetWindowProperty(_display, _window, _answer, 0, MostQuarters, 0, 0, out var type, out _, out var count, out _, out var value);
        _comesInParts = type == _inParts || _comesInParts && count > 0;
        if (type == _text && _then is { } then)
        {
            _then = null;
            then(Encoding.UTF8.GetString(value, (int)count));
        }
        _ = XFree(value);
        _ = XDeleteProperty(_display, _window, _answer);
        _ = XFlush(_display);
    }

    public void Dispose() => _ = XCloseDisplay(_display);

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct Event
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(56)] public nint Answer;
        [FieldOffset(56)] public int State;
    }

    [LibraryImport(Library)] private static partial int XConvertSelection(nint display, nint selection, nint target, nint property, nint requestor, nuint time);
    [LibraryImport(Library)] private static partial int XDeleteProperty(nint display, nint window, nint property);
}
