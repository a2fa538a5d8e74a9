namespace Velmora.Engine;

/// <summary>One letter of the game's fonts, or a symbol of the theme: how wide it is, and where its field lies once it has been drawn.</summary>
sealed class Glyph
{
    static readonly Dictionary<int, Glyph> Letters = [];
    readonly Func<GlyphPicture?> _make;

    Glyph(int code, float advance, Func<GlyphPicture?> make) => (Code, Advance, _make) = (code, advance, make);

    /// <summary>0 for a symbol.</summary>
    public int Code { get; }
    /// <summary>Share of the font size.</summary>
    public float Advance { get; }

    /// <summary>Null until it has been made, and for blanks.</summary>
    public GlyphPicture? Picture { get; private set; }

    /// <summary>Where its picture lies in the atlas; null until somebody wants it there, and for blanks.</summary>
    public GlyphField? Field;
    public bool IsPlaced;

    public static Glyph Of(int code)
    {
        if (!Letters.TryGetValue(code, out var glyph))
            Letters[code] = glyph = new Glyph(code, code == '\n' ? 0 : Fonts.For(code).Advance(code), () => GlyphFile.Find(code) ?? GlyphMaker.Make(code));
        return glyph;
    }

    public static Glyph Of(Symbol symbol) => new(0, 1, () => SymbolMaker.Make(symbol));

    /// <summary>On any thread.</summary>
    public void Make() => Picture ??= _make();
}

/// <summary>A letter's place in the atlas, in pixels; the rest as in its <see cref="GlyphPicture"/>.</summary>
sealed record GlyphField(int X, int Y, int Width, int Height, int Left, int Top, float Size);
