/*
 * Makes SkiaSharp paints, strokes and small shapes for painted faces, and renders a face feature
 * to PNG. Both Fill methods and the Ink field go through Color, while Line takes a finished
 * SKColor. Paints and paths that are returned belong to the caller, who disposes them; DrawStar
 * and DrawHeart dispose their own path but not the paint they are given.
 */
using SkiaSharp;

namespace Velmora.Builder.Figures;

/// <summary>Brushes and small shapes for painted faces.</summary>
static class Paints
{
    public static readonly SKColor Ink = Color(Hex("33233A"));

    public static SKColor Color(Vector3 color, float alpha = 1)
    {
        // Clamping keeps the channels within a byte. Alpha is not clamped, so it must already lie
        // in 0 to 1. The casts cut off fractions: alpha .65 gives 165.
        var c = Vector3.Clamp(color, Vector3.Zero, Vector3.One) * 255;
        return new((byte)c.X, (byte)c.Y, (byte)c.Z, (byte)(alpha * 255));
    }

    public static SKPaint Fill(string color, float alpha = 1) => Fill(Hex(color), alpha);

    public static SKPaint Fill(Vector3 color, float alpha = 1) => new() { IsAntialias = true, Color = Color(color, alpha) };

    public static SKPaint Line(SKColor color, float width) => new()
    {
        IsAntialias = true, Color = color, Style = SKPaintStyle.Stroke, StrokeWidth = width,
        StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
    };

    /// <summary>A soft line through points: straight for two, bent for three.</summary>
    public static SKPath Path(params (float X, float Y)[] points)
    {
        var path = new SKPath();
        path.MoveTo(points[0].X, points[0].Y);
        // Anything but two points reads points[2], so one point throws. The bend passes the middle
        // height: (130, 344), (160, 354), (190, 344) put the control point at y 364 and the
        // curve's midpoint at 354.
        if (points.Length == 2)
            path.LineTo(points[1].X, points[1].Y);
        else if (MathF.Abs(points[0].X - points[2].X) < 1)      // An arrow keeps its corner
        {
            path.LineTo(points[1].X, points[1].Y);
            path.LineTo(points[2].X, points[2].Y);
        }
        else
            path.QuadTo(points[1].X, 2 * points[1].Y - (points[0].Y + points[2].Y) / 2, points[2].X, points[2].Y);
        return path;
    }

    public static void DrawStar(SKCanvas canvas, float x, float y, float radius, SKPaint paint)
    {
        using var path = new SKPath();
        // Ten corners, 36 degrees apart, alternate between the outer and inner radius. Minus
        // cosine puts the first on top, since y grows downwards.
        for (var i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 5);
            var r = i % 2 == 0 ? radius : radius * .46f;
            if (i == 0)
                path.MoveTo(x + sin * r, y - cos * r);
            else
                path.LineTo(x + sin * r, y - cos * r);
        }
        path.Close();
        canvas.DrawPath(path, paint);
    }

    public static void DrawHeart(SKCanvas canvas, float x, float y, float size, SKPaint paint)
    {
        using var path = new SKPath();
        // Starts at the lower tip, and the second curve ends there, so the outline needs no Close.
        path.MoveTo(x, y + size * .8f);
        path.CubicTo(x - size * 1.5f, y - size * .2f, x - size * .6f, y - size * 1.1f, x, y - size * .3f);
        path.CubicTo(x + size * .6f, y - size * 1.1f, x + size * 1.5f, y - size * .2f, x, y + size * .8f);
        canvas.DrawPath(path, paint);
    }

    /// <summary>Draws in pixels of the 512-pixel face, the origin in the middle, and writes a PNG of twice that size.</summary>
    public static byte[] Png(Head.Feature feature, Action<SKCanvas> draw) => Picture.DrawCentred((int)feature.Width * 2, (int)feature.Height * 2, canvas =>
    {
        // Has to come before draw, because a scale only affects later calls.
        canvas.Scale(2);
        draw(canvas);
    }, SKAlphaType.Premul);
}
