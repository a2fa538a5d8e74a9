/*
 * Draws the brows and mouths of a face on a canvas, chosen by a style number from 0. Brows come
 * from one table of curves. Mouths takes its first styles from a table of lines and the others
 * from a switch over small drawing methods, which borrow the lip brush that Draw makes and
 * disposes. Coordinates run to both sides of zero and y grows downward, so the caller has to set
 * the canvas's origin inside the picture.
 */
using SkiaSharp;

namespace Velmora.Builder.Figures;

/// <summary>The 20 brows and 20 mouths, shared by both genders.</summary>
public static class Brows
{
    /// <summary>Inner end, bend and outer end, outward to the right; and the thickness.</summary>
    static readonly (float Inner, float Bend, float Outer, float From, float To, float Width)[] Shapes =
    [
        (6, -10, 0, -34, 38, 14), (8, -22, 6, -34, 40, 13), (22, -2, -8, -38, 42, 14), (-12, -10, 8, -34, 36, 13), (4, -4, 4, -30, 34, 17),
        (10, -16, 2, -28, 32, 10), (18, 4, -14, -36, 40, 18), (-8, -18, 10, -32, 38, 10), (2, -8, -2, -22, 24, 16), (12, -12, 12, -36, 38, 9),
        (14, -4, 2, -40, 44, 20), (0, 0, 0, -34, 34, 11), (16, -18, 0, -30, 42, 12), (-4, -14, 14, -36, 40, 15), (26, 6, -4, -34, 36, 12),
        (6, -24, 14, -28, 34, 15), (4, -8, 6, -14, 18, 18), (20, -14, -16, -38, 44, 11), (-14, -4, 6, -30, 32, 17), (8, -6, -8, -42, 46, 15),
    ];

    public static int Count => Shapes.Length;

    /// <summary>
    /// The bend lies midway between the ends: style 0 has the points (-34, 6), (2, -10) and (38,
    /// 0). A style outside the table throws.
    /// </summary>
    public static void Draw(SKCanvas canvas, int style, Vector3 color)
    {
        var (inner, bend, outer, from, to, width) = Shapes[style];
        using var brush = Paints.Line(Paints.Color(color), width);
        using var path = Paints.Path((from, inner), ((from + to) / 2, bend), (to, outer));
        canvas.DrawPath(path, brush);
    }
}

public static class Mouths
{
    const int Lip = 8;

    static readonly (float X, float Y)[][] Lines =
    [
        [(-28, -6), (0, 6), (28, -6)], [(-22, 2), (0, -2), (24, 2)], [(-24, 4), (6, 8), (32, -8)], [(-18, -4), (0, 5), (18, -4)],
        [(-20, 6), (0, -5), (20, 6)], [(-12, 0), (12, 0)], [(-34, -8), (0, 10), (34, -8)], [(-32, -8), (-6, 6), (24, 2)],
    ];

    /// <summary>
    /// Kept by hand: eight styles from Lines and twelve from the switch. A further row in Lines
    /// would take style 8 away from the switch, so the cases have to move up with it.
    /// </summary>
    public static int Count => 20;

    public static void Draw(SKCanvas canvas, int style)
    {
        using var lip = Paints.Line(Paints.Color(Hex("7A3038")), Lip);
        if (style < Lines.Length)
        {
            using var path = Paints.Path(Lines[style]);
            canvas.DrawPath(path, lip);
            return;
        }
        switch (style)
        {
            case 8: Open(canvas, lip, 32, 34, -8, teeth: true, tongue: true); break;
            case 9: Open(canvas, lip, 22, 24, -6, teeth: false, tongue: true); break;
            case 10: Open(canvas, lip, 38, 26, -10, teeth: true, tongue: false); break;
            case 11: Hole(canvas, lip, 15, 18); break;
            case 12: Hole(canvas, lip, 8, 9); break;
            case 13: Cat(canvas, lip); break;
            case 14: Tongue(canvas, lip, 0); break;
            case 15: Fang(canvas, lip, -10); break;
            case 16: Grin(canvas, lip); break;
            case 17: Wave(canvas, lip); break;
            case 18: Open(canvas, lip, 26, -22, 14, teeth: false, tongue: false); break;
            default: Tongue(canvas, lip, 14); Fang(canvas, lip, -14); break;
        }
    }

    /// <summary>
    /// A negative deep opens the mouth upward, as in style 18. The lower curve reaches .75 * 1.3 =
    /// .975 of deep, so style 8 goes from -8 down to about 25.
    /// </summary>
    static void Open(SKCanvas canvas, SKPaint lip, float wide, float deep, float top, bool teeth, bool tongue)
    {
        using var path = new SKPath();
        path.MoveTo(-wide, top);
        path.QuadTo(0, top + MathF.Sign(deep) * 6, wide, top);
        path.CubicTo(wide * .9f, top + deep * 1.3f, -wide * .9f, top + deep * 1.3f, -wide, top);
        path.Close();
        using var dark = Paints.Fill("8E2F3C");
        canvas.DrawPath(path, dark);
        // Teeth and tongue are drawn larger than the mouth and cut to its shape. The clip is
        // lifted before the lip is drawn, or the outer half of its stroke would be lost.
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        using var white = Paints.Fill("FFF8EE");
        using var pink = Paints.Fill("EE7F78");
        if (teeth)
            canvas.DrawRect(-wide, top - 8, wide * 2, 18, white);
        if (tongue)
            canvas.DrawOval(0, top + deep + 2, wide * .7f, 13, pink);
        canvas.Restore();
        canvas.DrawPath(path, lip);
    }

    static void Hole(SKCanvas canvas, SKPaint lip, float wide, float high)
    {
        using var dark = Paints.Fill("8E2F3C");
        canvas.DrawOval(0, 2, wide, high, dark);
        canvas.DrawOval(0, 2, wide, high, lip);
    }

    static void Cat(SKCanvas canvas, SKPaint lip)
    {
        using var path = new SKPath();
        path.MoveTo(-28, -4);
        // A curve goes only part of the way to its control point: this one is at 7.5 halfway
        // along, not at 18.
        path.QuadTo(-14, 18, 0, -2);
        path.QuadTo(14, 18, 28, -4);
        canvas.DrawPath(path, lip);
    }

    static void Tongue(SKCanvas canvas, SKPaint lip, float aside)
    {
        // The tongue comes first, so that the lip line runs over it.
        using var pink = Paints.Fill("EE7F78");
        canvas.DrawRoundRect(aside - 11, 0, 22, 24, 11, 11, pink);
        using var path = Paints.Path((-28, -6), (0, 5), (28, -6));
        canvas.DrawPath(path, lip);
    }

    static void Fang(SKCanvas canvas, SKPaint lip, float aside)
    {
        using var white = Paints.Fill("FFF8EE");
        using var tooth = new SKPath();
        tooth.MoveTo(aside - 8, 0);
        tooth.LineTo(aside + 1, 18);
        tooth.LineTo(aside + 9, 1);
        tooth.Close();
        canvas.DrawPath(tooth, white);
        using var path = Paints.Path((-28, -6), (0, 5), (28, -6));
        canvas.DrawPath(path, lip);
    }

    static void Grin(SKCanvas canvas, SKPaint lip)
    {
        using var white = Paints.Fill("FFF8EE");
        canvas.DrawRoundRect(-30, -10, 60, 22, 11, 11, white);
        canvas.DrawRoundRect(-30, -10, 60, 22, 11, 11, lip);
        // Takes its colour from the lip, and lies at 1, the middle between -10 and 12.
        using var thin = Paints.Line(lip.Color, 3);
        canvas.DrawLine(-28, 1, 28, 1, thin);
    }

    static void Wave(SKCanvas canvas, SKPaint lip)
    {
        using var path = new SKPath();
        path.MoveTo(-28, 2);
        // The control points alternate above and below 2, so the line swings to -4, 8 and -3 in
        // turn.
        path.QuadTo(-18, -10, -8, 2);
        path.QuadTo(2, 14, 12, 2);
        path.QuadTo(20, -8, 28, 2);
        canvas.DrawPath(path, lip);
    }
}
