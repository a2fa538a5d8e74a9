/*
 * Draws SVG paths on a Skia canvas, in flat colours or in layers with a gradient. The Paint for
 * one path parses it and leaves the drawing to Fill and Stroke; the one for layers makes its own
 * paints. Native paths and paints are disposed as soon as they are drawn.
 */
using SkiaSharp;

namespace Velmora.Builder.Interface;

/// <summary>Paths in one colour.</summary>
static class Painting
{
    /// <summary>
    /// Exactly one space between colours. Eight digits begin with the alpha, as in BFE9B557.
    /// </summary>
    public static SKColor[] Colors(string names) => Array.ConvertAll(names.Split(' '), SKColor.Parse);

    public static void Fill(this SKCanvas canvas, SKPath path, string color)
    {
        using var paint = new SKPaint { Color = SKColor.Parse(color), IsAntialias = true };
        canvas.DrawPath(path, paint);
    }

    public static void Stroke(this SKCanvas canvas, SKPath path, string color, float width)
    {
        using var paint = new SKPaint { Color = SKColor.Parse(color), IsAntialias = true, IsStroke = true, StrokeWidth = width, StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round };
        canvas.DrawPath(path, paint);
    }

    /// <summary>The same with a path as SVG writes it, and an edge if it has one.</summary>
    public static void Paint(this SKCanvas canvas, string path, string? fill, string? edge = null, float width = 3)
    {
        using var drawn = SKPath.ParseSvgPathData(path);
        // The fill goes first, or it would cover the inner half of the edge.
        if (fill is not null)
            canvas.Fill(drawn, fill);
        if (edge is not null)
            canvas.Stroke(drawn, edge, width);
    }

    /// <summary>Layers from the back to the front: outline, colours from top to bottom, width of the dark edge.</summary>
    public static void Paint(this SKCanvas canvas, (string Path, string Fill, float Edge)[] layers)
    {
        foreach (var (outline, fill, edge) in layers)
        {
            using var path = SKPath.ParseSvgPathData(outline);
            using var paint = new SKPaint { IsAntialias = true };
            // The colours spread evenly over the path's own height: four on a blade from 376 to
            // 400 stand at 376, 384, 392 and 400.
            paint.Shader = SKShader.CreateLinearGradient(new(0, path.Bounds.Top), new(0, path.Bounds.Bottom), Colors(fill), SKShaderTileMode.Clamp);
            canvas.DrawPath(path, paint);
            // Skia draws a stroke of width 0 as a hairline, so no edge means no stroke at all.
            if (edge == 0)
                continue;
            using var line = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = edge, StrokeJoin = SKStrokeJoin.Round,
                Color = SKColor.Parse("221A4A") };
            canvas.DrawPath(path, line);
        }
    }
}
