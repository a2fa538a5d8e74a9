/*
 * Makes two pictures from SVG paths, with the origin in the middle of each. List only names them
 * and hands over a lambda, so nothing is drawn until that is called. Shapes go from back to front.
 */
using SkiaSharp;

namespace Velmora.Builder.Interface;

/// <summary>Draws the washing line on which the order's portraits hang, and its pegs.</summary>
sealed class OrderPictures : IMaker
{
    const int Length = 1240, Sag = 14;

    public IEnumerable<MadeFile> List(Content content)
    {
        yield return new("ui/ui_chivalry/line.png", "", () => Picture.DrawCentred(Length, 48, DrawLine));
        yield return new("ui/ui_chivalry/peg.png", "", () => Picture.DrawCentred(40, 64, DrawPeg));
    }

    /// <summary>Two cords twisted round each other.</summary>
    static void DrawLine(SKCanvas canvas)
    {
        // A quadratic curve gets only half way to its control point, hence twice Sag: from -12
        // towards 16, the middle comes to 2, which is 14 lower.
        using var way = SKPath.ParseSvgPathData($"M{-Length / 2 + 4},-12Q0,{-12 + Sag * 2} {Length / 2 - 4},-12");
        // The dark stroke of 10 shows 2 on each side of the 6 over it; dashes of 3 with gaps of 7
        // make the twist.
        foreach (var (color, width, dash) in new[] { ("4A3040", 10f, 0f), ("F3DDB4", 6f, 0f), ("C79A66", 6f, 7f) })
        {
            using var paint = new SKPaint { Color = SKColor.Parse(color), IsAntialias = true, IsStroke = true, StrokeWidth = width, PathEffect = dash > 0
                ? SKPathEffect.CreateDash([3, dash], 0) : null };
            canvas.DrawPath(way, paint);
        }
    }

    static void DrawPeg(SKCanvas canvas)
    {
        // The band comes last, as it lies across both legs and the gap between them.
        foreach (var (path, color) in new[] { ("M-13,-28H-2V28H-10Z", "9A5A34"), ("M2,-28H13L10,28H2Z", "B8703F"), ("M-14,-6H14V2H-14Z", "8D9BB5") })
        {
            using var shape = SKPath.ParseSvgPathData(path);
            using var fill = new SKPaint { Color = SKColor.Parse(color), IsAntialias = true };
            canvas.DrawPath(shape, fill);
            using var edge = new SKPaint { Color = SKColor.Parse("2A2140"), IsAntialias = true, IsStroke = true, StrokeWidth = 3,
                StrokeJoin = SKStrokeJoin.Round };
            canvas.DrawPath(shape, edge);
        }
    }
}
