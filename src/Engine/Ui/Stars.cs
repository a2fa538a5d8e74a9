using System.Numerics;

namespace Velmora.Engine;

/// <summary>
/// A row of stars, as high as its rect. Their tier says what they are made of: copper, silver, gold, then emerald, sapphire and ruby in a golden rim.
/// <c>&lt;Stars count="4" tier="2"/&gt;</c>
/// </summary>
public sealed class Stars : Graphic, IPreferSize
{
    const float Edge = 0.075f, RimEdge = 0.13f;             // shares of a star's size

    static readonly string[] Light = Names("star"), Shade = Names("starShade"), Edges = Names("starEdge");

    public int Count = 1;
    public int Tier = 2;
    /// <summary>Between two stars, in shares of their size.</summary>
    public float Gap = 0.06f;
    public TextAlign Align = TextAlign.Center;

    public Stars() => CatchesTouches = false;

    static string[] Names(string name) => [.. Enumerable.Range(0, 6).Select(tier => name + tier)];

    public Vector2 PreferredSize(float? width = null) => new(Width, Rect.Height);

    float Width => Count > 0 ? Rect.Height * (Count + (Count - 1) * Gap) : 0;

    protected internal override void Paint(Painter painter)
    {
        var theme = Theme.Current;
        var tier = Math.Clamp(Tier, 0, 5);
        if (theme.Symbol("toyStar") is not { } star || theme.Symbol("toyStarShade") is not { } shade)
            return;
        var (area, size) = (Rect.Area, Rect.Height);
        var room = area.Size.X - Width;
        var pen = new Vector2(area.Min.X + (Align switch { TextAlign.Left => 0, TextAlign.Center => room / 2, _ => room }), area.Min.Y);
        var step = new Vector2(size * (1 + Gap), 0);
        var rimmed = tier > 2;
        Row(star, ColorOf(Edges[tier]), rimmed ? RimEdge : Edge);
        if (rimmed)
            Row(star, ColorOf(Light[2]), Edge);
        Row(star, ColorOf(Light[tier]), 0);
        Row(shade, ColorOf(Shade[tier]), 0);

        Color ColorOf(string name) => theme.TryColor(name, out var color) ? color * Color : Color;

        void Row(Symbol symbol, Color color, float outwards)
        {
            for (var i = 0; i < Count; i++)
                painter.Letter(symbol.Glyph, pen + i * step, size, new(color, color), outwards * size);
        }
    }
}
