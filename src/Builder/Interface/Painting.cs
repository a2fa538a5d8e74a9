using SkiaSharp;

namespace Velmora.Builder.Interface;

/// <summary>Paths in one colour.</summary>
static class Painting
{
    public static void Fill(this SKCanvas canvas, SKPath path, string color)
    {
        using var paint = new SKPaint { Color = SKColor.Parse(color), IsAntialias = true };
        canvas.DrawPath(path, paint);
    }

    public static void Stroke(this SKCanvas canvas, SKPath path, string color, float width)
    {
        using var paint = new SKPaint { Color = SKColor.Parse(color), IsAntialias = true, IsStroke = true, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
        canvas.DrawPath(path, paint);
    }

    /// <summary>The same with a path as SVG writes it, and an edge if it has one.</summary>
    public static void Paint(this SKCanvas canvas, string path, string? fill, string? edge = null, float width = 3)
    {
        using var drawn = SKPath.ParseSvgPathData(path);
        if (fill is not null)
            canvas.Fill(drawn, fill);
        if (edge is not null)
            canvas.Stroke(drawn, edge, width);
    }
}
