namespace Velmora.Engine;

/// <summary>How the interface looks: colours, frames, texts and symbols by name, all from one file.</summary>
public sealed class Theme
{
    static Theme? _current;
    readonly Dictionary<string, Color> _colors = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, FrameStyle> _frames = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, TextStyle> _texts = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, Symbol> _symbols = new(StringComparer.OrdinalIgnoreCase);
    internal readonly List<FrameLayer> Layers = [];

    /// <summary>The file that <see cref="Reload"/> reads, when the game runs among its sources.</summary>
    public static string File { get; set; } = Path.Combine("content", "theme.xml");

    /// <summary>Grows with every change of the theme.</summary>
    public static int Version { get; private set; }

    public static Theme Current => _current ??= BuiltIn();

    public IReadOnlyCollection<FrameStyle> Frames => _frames.Values;
    public IReadOnlyCollection<Symbol> Symbols => _symbols.Values;

    public FrameStyle? Frame(string name) => _frames.GetValueOrDefault(name);
    public TextStyle? Text(string name) => _texts.GetValueOrDefault(name);
    public Symbol? Symbol(string name) => _symbols.GetValueOrDefault(name);

    /// <summary>A colour of the theme by its name.</summary>
    public bool TryColor(ReadOnlySpan<char> name, out Color color) =>
        _colors.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(name, out color);

    public static void Use(Theme theme)
    {
        _current = theme;
        Version++;
    }

    /// <summary>Reads the theme's file again, in the running game (key F5); a faulty one is logged and changes nothing.</summary>
    public static void Reload()
    {
        if (!System.IO.File.Exists(File))
            return;
        try
        {
            Use(Read(System.IO.File.ReadAllText(File), File));
        }
        catch (Exception fault) when (fault is IOException or MarkupException)
        {
            Log.Error(fault.Message);
        }
    }

    static Theme BuiltIn()
    {
        using var file = typeof(Theme).Assembly.GetManifestResourceStream("theme.xml")!;
        return Read(new StreamReader(file).ReadToEnd(), "theme.xml");
    }

    /// <exception cref="MarkupException">Names every fault with its line.</exception>
    public static Theme Read(string xml, string fileName)
    {
        var theme = new Theme();
        var reader = new ThemeReader(theme, fileName);
        reader.Read(xml);
        reader.Faults.ThrowIfAny();
        return theme;
    }

    internal void Add(string name, Color color) => _colors[name] = color;
    internal void Add(FrameStyle frame) => _frames[frame.Name] = frame;
    internal void Add(TextStyle text) => _texts[text.Name] = text;
    internal void Add(Symbol symbol) => _symbols[symbol.Name] = symbol;
}
