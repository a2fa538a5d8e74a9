using SkiaSharp;
using Velmora.Engine;

namespace Velmora.Builder.Icons.Signs;

/// <summary>One-colour shapes on a field of 64 x 64, y down, and how larger ones are put together.</summary>
static class Glyph
{
    const float Middle = 32;

    /// <summary>An outline in the notation of SVG; what lies in it a second time is a hole.</summary>
    public static SKPath Of(string outline)
    {
        var path = SKPath.ParseSvgPathData(outline) ?? throw new ArgumentException($"'{outline}' is no outline.");
        path.FillType = SKPathFillType.EvenOdd;
        return path;
    }

    /// <summary>One that the interface uses, too.</summary>
    public static SKPath OfTheme(string name) => Of(Theme.Current.Symbol(name)?.Path ?? throw new ArgumentException($"The theme has no symbol '{name}'."));

    /// <summary>For <see cref="MadeFile.From"/> of all that is drawn with the theme's symbols.</summary>
    public static string Symbols => string.Concat(Theme.Current.Symbols);

    public static SKPath Circle(float x, float y, float radius)
    {
        var path = new SKPath { FillType = SKPathFillType.EvenOdd };
        path.AddCircle(x, y, radius);
        return path;
    }

    /// <summary>A line with round ends.</summary>
    public static SKPath Stroke(string line, float width)
    {
        using var path = SKPath.ParseSvgPathData(line);
        using var pen = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
        return pen.GetFillPath(path).Simplify();
    }

    public static SKPath And(this SKPath path, SKPath other) => path.Op(other, SKPathOp.Union);

    /// <summary>Cuts the other shape out, with a gap round it.</summary>
    public static SKPath Without(this SKPath path, SKPath other, float gap = 0)
    {
        if (gap <= 0)
            return path.Op(other, SKPathOp.Difference);
        using var pen = new SKPaint { Style = SKPaintStyle.StrokeAndFill, StrokeWidth = gap * 2, StrokeJoin = SKStrokeJoin.Round };
        return path.Op(pen.GetFillPath(other), SKPathOp.Difference);
    }

    /// <summary>In front of the first, with a gap between them.</summary>
    public static SKPath Before(this SKPath path, SKPath other, float gap = 3) => other.Without(path, gap).And(path);

    /// <summary>Turned clockwise and resized round the middle, then moved.</summary>
    public static SKPath At(this SKPath path, float x, float y, float scale = 1, float turn = 0)
    {
        var placed = new SKPath(path);
        placed.Transform(SKMatrix.CreateTranslation(-Middle, -Middle).PostConcat(SKMatrix.CreateRotationDegrees(turn))
            .PostConcat(SKMatrix.CreateScale(scale, scale)).PostConcat(SKMatrix.CreateTranslation(x, y)));
        return placed;
    }

    public static SKPath Mirrored(this SKPath path)
    {
        var other = new SKPath(path);
        other.Transform(SKMatrix.CreateScale(-1, 1, Middle, 0));
        return other;
    }

    /// <summary>The same shape several times round the middle.</summary>
    public static SKPath Round(this SKPath path, int count)
    {
        var all = new SKPath();
        for (var i = 0; i < count; i++)
            all = all.And(path.At(Middle, Middle, 1, i * 360f / count));
        return all;
    }

    /// <summary>One large in front, two smaller behind: for what reaches everybody.</summary>
    public static SKPath Three(this SKPath path) =>
        path.At(32, 38, .68f).Before(path.At(14, 22, .5f)).Before(path.At(50, 22, .5f));
}
