namespace Velmora.Engine;

/// <summary>Text shared with other programs; without a window, with nobody.</summary>
public static class Clipboard
{
    static string _own = "";
    static Func<string>? _read;
    static Action<string>? _write;

    public static string Text
    {
        get => _read?.Invoke() ?? _own;
        set
        {
            _own = value;
            _write?.Invoke(value);
        }
    }

    internal static void Connect(Func<string>? read, Action<string>? write) => (_read, _write) = (read, write);
}
