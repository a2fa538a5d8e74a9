namespace Velmora.Engine;

/// <summary>Text shared with other programs; without a window, with nobody.</summary>
public static class Clipboard
{
    static string _own = "";
    static Action<Action<string>>? _read;
    static Action<string>? _write;

    /// <summary>What the game copied last.</summary>
    public static string Text
    {
        get => _own;
        set
        {
            _own = value;
            _write?.Invoke(value);
        }
    }

    /// <summary>Gives what was copied last in any program. The text may come some frames later, or never, for another program has it.</summary>
    public static void Read(Action<string> then)
    {
        if (_read is { } read)
            read(then);
        else
            then(_own);
    }

    internal static void Connect(Action<Action<string>>? read, Action<string>? write) => (_read, _write) = (read, write);
}
