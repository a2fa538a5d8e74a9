using System.Numerics;

namespace Velmora.Engine;

/// <summary>
/// A row of stars, as high as its rect, or smaller when they don't fit into its width. Their tier
/// says what they are made of: copper, silver, gold, then emerald, sapphire and ruby in a golden rim.
/// <c>&lt;Stars count="4" tier="2"/&gt;</c>
/// </summary>
public sealed class Stars : Graphic, IPreferSize
{
    const float Edge = 0.075f, RimEdge = 0.13f;             // shares of a star's size

    static readonly Dictionary<string, Metal[]> Metals = [];

    /// <summary>Names of a star's colours in the theme. A rim lies between star and edge, where there is one.</summary>
    readonly record struct Metal(string Light, string Shade, string Edge, string Rim);

    public int Count = 1;
    public int Tier = 2;
    /// <summary>Which colours of the theme their tiers have: "star" for knights, "qualityStar" for items.</summary>
    public string Kind = "star";
    /// <summary>Between two stars, in shares of their size.</summary>
    public float Gap = 0.06f;
    public TextAlign Align = TextAlign.Center;

    public Stars() => CatchesTouches = false;

    static Metal[] MetalsOf(string kind) => Metals.TryGetValue(kind, out var known) ? known : Metals[kind] = Read(kind);

    static Metal[] Read(string kind) =>
        [.. Enumerable.Range(0, 6).Select(tier => new Metal(kind + tier, $"{kind}Shade{tier}", $"{kind}Edge{tier}", $"{kind}Rim{tier}"))];

    public Vector2 PreferredSize(float? width = null) => new(Rect.Height * Length, Rect.Height);

    /// <summary>Of the whole row, in stars.</summary>
    float Length => Count > 0 ? Count + (Count - 1) * Gap : 0;

    protected internal override void Paint(Painter painter)
    {
        var theme = Theme.Current;
        var metal = MetalsOf(Kind)[Math.Clamp(Tier, 0, 5)];
        if (theme.Symbol("toyStar") is not { } star || theme.Symbol("toyStarShade") is not { } shade)
            return;
        var area = Rect.Area;
        var size = Math.Min(area.Size.Y, area.Size.X / Math.Max(Length, 1));
        var room = area.Size.X - size * Length;
        var pen = area.Min + new Vector2(Align switch { TextAlign.Left => 0, TextAlign.Center => room / 2, _ => room }, (area.Size.Y - size) / 2);
        var step = new Vector2(size * (1 + Gap), 0);
        var isRimmed = theme.TryColor(metal.Rim, out var rim);
        Row(star, ColorOf(metal.Edge), isRimmed ? RimEdge : Edge);
        if (isRimmed)
            Row(star, rim * Color, Edge);
        Row(star, ColorOf(metal.Light), 0);
        Row(shade, ColorOf(metal.Shade), 0);

        Color ColorOf(string name) => theme.TryColor(name, out var color) ? color * Color : Color;

        void Row(Symbol symbol, Color color, float outwards)
        {
            for (var i = 0; i < Count; i++)
                painter.Letter(symbol.Glyph, pen + i * step, size, new(color, color), outwards * size);
        }
    }
}
