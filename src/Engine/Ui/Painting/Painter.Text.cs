using System.Numerics;

namespace Velmora.Engine;

public sealed partial class Painter
{
    internal void Text(Label label, TextStyle style, Color color)
    {
        var layout = label.Layout();
        var corner = StartOf(label, layout.Size);
        var outline = label.OutlineColor ?? style.OutlineColor;
        var outlineWidth = label.OutlineWidth ?? style.OutlineWidth;
        var letters = layout.Span;
        if (label.VisibleLetters < letters.Length)
            letters = letters[..Math.Max(label.VisibleLetters, 0)];
        if (style.ShadowColor.A > 0)
            foreach (ref readonly var letter in letters)
                Letter(letter, corner + style.ShadowOffset, new(style.ShadowColor, style.ShadowColor), outlineWidth, color.A);
        if (outline.A > 0 && outlineWidth > 0)
            foreach (ref readonly var letter in letters)
                Letter(letter, corner, new(outline, outline), outlineWidth, color.A);
        var gradient = label.Gradient ?? (label.HasColor ? null : style.Gradient);
        foreach (ref readonly var letter in letters)
            Letter(letter, corner, letter.Color is { } own ? new(own, own) : gradient is { } four
                ? Mixed(four, label.HasColor ? color : Color.White) : new(color, color),
                letter.IsBold ? letter.Size * 0.02f : 0, letter.Color is null && gradient is null ? 1 : color.A);
    }

    void Letter(in Letter letter, Vector2 corner, TextGradient color, float outwards, float alpha)
    {
        if (alpha < 1)
            color = Mixed(color, Color.White.WithAlpha(alpha));
        Letter(letter.Glyph, corner + letter.Pen, letter.Size, color, outwards);
    }

    static TextGradient Mixed(in TextGradient g, Color by) => new(g.TopLeft * by, g.TopRight * by, g.BottomLeft * by, g.BottomRight * by);

    /// <summary>The text's upper left corner, seen from the label's pivot.</summary>
    static Vector2 StartOf(Label label, Vector2 size)
    {
        var area = label.Rect.Area;
        var room = area.Size - size;
        var x = label.Align switch { TextAlign.Left => 0, TextAlign.Center => room.X / 2, _ => room.X };
        var y = label.Place switch { TextPlace.Top => 0, TextPlace.Middle => room.Y / 2, _ => room.Y };
        return new(area.Min.X + x, area.Max.Y - y);
    }
}
