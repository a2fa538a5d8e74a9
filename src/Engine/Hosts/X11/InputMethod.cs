using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using static Velmora.Engine.X11;

namespace Velmora.Engine;

/// <summary>
/// Typing on an X server. The window library also tells of keys that belong to the input method (Enter that ends a word, Escape that leaves
/// its candidates). So while a field is typed in, a tiny window at its caret has the keyboard: the input method speaks first, and shows there what it offers.
/// </summary>
static unsafe partial class InputMethod
{
    const int KeyPress = 2, InputOnly = 2, ToParent = 2, Shift = 1, Control = 4, TooLong = -1, ForLetters = 0;
    const nint KeyPresses = 1, FocusChanges = 1 << 21;
    const nint ShowsItself = 0x8 | 0x400;                   // the input method has a window for what is being composed
    const nint Escape = 0xff1b;

    static readonly Dictionary<nint, EditKey> EditKeys = new()
    {
        [0xff08] = EditKey.Backspace, [0xffff] = EditKey.Delete, [0xff9f] = EditKey.Delete,
        [0xff51] = EditKey.Left, [0xff53] = EditKey.Right, [0xff52] = EditKey.Up, [0xff54] = EditKey.Down, [0xff50] = EditKey.Home, [0xff57] = EditKey.End,
        [0xff96] = EditKey.Left, [0xff98] = EditKey.Right, [0xff97] = EditKey.Up, [0xff99] = EditKey.Down, [0xff95] = EditKey.Home, [0xff9c] = EditKey.End,
        [0xff0d] = EditKey.Enter, [0xff8d] = EditKey.Enter, [0xff09] = EditKey.Tab,
    };
    static readonly Dictionary<nint, EditKey> ControlKeys = new() { ['a'] = EditKey.SelectAll, ['c'] = EditKey.Copy, ['x'] = EditKey.Cut,
        ['v'] = EditKey.Paste };

    static nint _display, _game, _window;
    static nint _method, _context;                          // 0 when the input method has ended
    static byte[] _text = new byte[256];
    static InputField? _field;

    /// <summary>Does nothing where there is no such server.</summary>
    public static void Open()
    {
        _display = Connect();
        if (_display != 0 && Marshal.PtrToStringUTF8(setlocale(ForLetters, null)) is "C" or "POSIX")
            _ = setlocale(ForLetters, "C.UTF-8");           // where the player's own language isn't installed, Chinese would get lost
    }

    public static void Close()
    {
        if (_display != 0)
            _ = XCloseDisplay(_display);
        _display = _game = _window = _method = _context = 0;
        _field = null;
    }

    /// <summary>Once in each frame: takes the keyboard for a field, or gives it back, and reads what was typed.</summary>
    /// <param name="field">None while the player doesn't type.</param>
    /// <param name="caret">The place of the window below which the input method shows what it offers.</param>
    /// <param name="gameHasKeyboard">Only then is it taken: another program may have it.</param>
    public static void Type(InputField? field, Vector2 caret, bool gameHasKeyboard)
    {
        if (_display == 0)
            return;
        if (field != _field)
            CloseMethod();                                  // what is not finished must not go on in the next field
        if (field is not null)
            Take(caret, gameHasKeyboard);
        else if (_field is not null)
            GiveBack();
        _field = field;
        Read();
    }

    static void Take(Vector2 caret, bool gameHasKeyboard)
    {
        if (_window == 0 && !(gameHasKeyboard && OpenWindow()) || _context == 0 && !OpenMethod("") && !OpenMethod("@im=none"))
            return;
        _ = XMoveWindow(_display, _window, (int)caret.X, (int)caret.Y);
        if (gameHasKeyboard)
        {
            _ = XSetInputFocus(_display, _window, ToParent, 0);
            XSetICFocus(_context);
        }
    }

    static void GiveBack()
    {
        _ = XGetInputFocus(_display, out var holder, out _);
        if (holder == _window)
            _ = XSetInputFocus(_display, _game, ToParent, 0);
    }

    /// <summary>The game's window is found by having the keyboard.</summary>
    static bool OpenWindow()
    {
        _ = XGetInputFocus(_display, out _game, out _);
        if (ProcessOf(_display, _game) != Environment.ProcessId)
            return false;                                   // another program got it just now
        _window = XCreateWindow(_display, _game, 0, 0, 1, 1, 0, 0, InputOnly, 0, 0, 0);
        _ = XSelectInput(_display, _window, KeyPresses | FocusChanges);
        _ = XMapWindow(_display, _window);
        return true;
    }

    /// <param name="which">By default the one that the player's session names.</param>
    static bool OpenMethod(string which)
    {
        _ = XSetLocaleModifiers(which);
        if ((_method = XOpenIM(_display, 0, 0, 0)) == 0)
            return false;
        var whenEnded = new Callback { Function = &Forget };
        _ = XSetIMValues(_method, "destroyCallback", &whenEnded, 0);
        _context = XCreateIC(_method, "inputStyle", ShowsItself, "clientWindow", _window, "focusWindow", _window, 0);
        if (_context != 0)
            XSetICFocus(_context);
        return _context != 0;
    }

    static void CloseMethod()
    {
        if (_context != 0)
            _ = XFree(Xutf8ResetIC(_context));
        if (_method != 0)
            _ = XCloseIM(_method);
        _method = _context = 0;
    }

    [UnmanagedCallersOnly]
    static void Forget(nint method, nint data, nint call) => _method = _context = 0;

    static void Read()
    {
        KeyEvent told;
        while (XPending(_display) > 0)
        {
            _ = XNextEvent(_display, &told);
            if (XFilterEvent(&told, 0) == 0 && told.Type == KeyPress && _context != 0)
                Read(&told);
        }
    }

    static void Read(KeyEvent* told)
    {
        var length = LookUp(told, out var symbol, out var status);
        if (status == TooLong)
        {
            _text = new byte[length];
            length = LookUp(told, out symbol, out _);
        }
        var isCommand = (told->State & Control) != 0;
        Input.IsSelecting = (told->State & Shift) != 0;
        if (symbol == Escape)
            Input.GoBack();
        else if ((isCommand ? ControlKeys : EditKeys).TryGetValue(symbol, out var key))
            Input.Edit(key);
        else if (!isCommand)
            Input.Type(Encoding.UTF8.GetString(_text, 0, length));
    }

    static int LookUp(KeyEvent* told, out nint symbol, out int status) => Xutf8LookupString(_context, told, _text, _text.Length, out symbol, out status);

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct KeyEvent
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(80)] public uint State;
    }

    struct Callback
    {
        public nint Data;
        public delegate* unmanaged<nint, nint, nint, void> Function;
    }

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)] private static partial nint setlocale(int category, string? name);
    [LibraryImport(Library)] private static partial int XMoveWindow(nint display, nint window, int x, int y);
    [LibraryImport(Library)] private static partial int XSetInputFocus(nint display, nint window, int revert, nuint time);
    [LibraryImport(Library)] private static partial int XGetInputFocus(nint display, out nint window, out int revert);
    [LibraryImport(Library)] private static partial int XFilterEvent(KeyEvent* told, nint window);
    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)] private static partial nint XSetLocaleModifiers(string modifiers);
    [LibraryImport(Library)] private static partial nint XOpenIM(nint display, nint resources, nint name, nint kind);
    [LibraryImport(Library)] private static partial void* Xutf8ResetIC(nint context);
    [LibraryImport(Library)] private static partial int XCloseIM(nint method);
    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XSetIMValues(nint method, string name, Callback* value, nint end);
    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XCreateIC(nint method, string style, nint styleValue, string client, nint clientValue, string focus, nint focusValue, nint end);
    [LibraryImport(Library)] private static partial void XSetICFocus(nint context);
    [LibraryImport(Library)] private static partial int Xutf8LookupString(nint context, KeyEvent* told, byte[] text, int room, out nint symbol, out int status);
}
