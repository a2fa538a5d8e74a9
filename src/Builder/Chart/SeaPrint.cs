using SkiaSharp;
using Velmora.Engine;

namespace Velmora.Builder.Chart;

/// <summary>What is printed on a sheet: water with shallows, the lines by which ships steer, waves, folds, and the name of the sea.</summary>
/// <param name="Name">Written across the water, lower right; the open sea has none.</param>
sealed record SeaPrint(string Name)
{
    /// <summary>From the deep to the beach.</summary>
    public string[] Water { get; init; } = ["3499C0", "4CB2CC", "70C8D2", "9FDDD6", "D2F2DF"];

    /// <summary>Of the name.</summary>
    public string Ink { get; init; } = "A0164468";

    /// <summary>What windows look like at this hour.</summary>
    public string Windows { get; init; } = "6FA0C8";

    public Light Light { get; init; } = Light.Studio with
    {
        Sun = Vector3.Normalize(new(-.46f, .80f, .40f)), SunColor = Hex("FFF4DC"), Shade = Hex("9A8FC8"),
        RimFrom = Vector3.Normalize(new(.6f, .4f, -.7f)), RimStrength = .5f, FogStrength = 0,
    };

    static readonly float[] Shallows = [5.6f, 3.7f, 2.1f, .9f];                                  // metres across a coast

    /// <summary>Draws in metres, round the middle.</summary>
    public void Draw(SKCanvas canvas, IReadOnlyList<Coast> coasts, float wide, float deep, float scale)
    {
        canvas.Scale(scale);
        canvas.Clear(SKColor.Parse(Water[0]));
        using var ink = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round };
        var paths = coasts.Select(static coast => coast.ToPath()).ToList();
        for (var ring = 0; ring < Shallows.Length; ring++)
            foreach (var path in paths)
                Stroke(canvas, ink, path, Water[ring + 1], Shallows[ring], SKPaintStyle.StrokeAndFill);
        DrawCourses(canvas, ink, wide, deep);
        DrawWaves(canvas, ink, wide, deep);
        foreach (var path in paths)
            Stroke(canvas, ink, path, "E4F8EC", .5f, SKPaintStyle.StrokeAndFill);
        DrawName(canvas);
        DrawFolds(canvas, wide, deep);
        paths.ForEach(static path => path.Dispose());
    }

    static void Stroke(SKCanvas canvas, SKPaint ink, SKPath path, string color, float width, SKPaintStyle style)
    {
        (ink.Color, ink.StrokeWidth, ink.Style) = (SKColor.Parse(color), width, style);
        canvas.DrawPath(path, ink);
    }

    /// <summary>They run on over all sheets, for each begins and ends in the corner of one.</summary>
    static void DrawCourses(SKCanvas canvas, SKPaint ink, float wide, float deep)
    {
        (ink.Color, ink.StrokeWidth, ink.Style) = (SKColor.Parse("30FFF6DC"), .05f, SKPaintStyle.Stroke);
        foreach (var (right, down) in (ReadOnlySpan<(int, int)>)[(1, 1), (1, -1), (2, 1), (2, -1), (1, 2), (1, -2)])
            for (var x = -3; x <= 3; x++)
                for (var y = -3; y <= 3; y++)
                    if (x == 0 || y == 0)
                    {
                        var from = new SKPoint((x - .5f) * wide, (y - .5f) * deep);
                        canvas.DrawLine(from.X - right * 4 * wide, from.Y - down * 4 * deep, from.X + right * 4 * wide, from.Y + down * 4 * deep, ink);
                    }
    }

    void DrawWaves(SKCanvas canvas, SKPaint ink, float wide, float deep)
    {
        var dice = new Random(Name.FirstOrDefault());
        float At(float length) => (dice.NextSingle() - .5f) * (length - 2);
        using var wave = new SKPath();
        for (var i = 0; i < 120; i++)
        {
            var (x, y, size) = (At(wide), At(deep), .22f + dice.NextSingle() * .16f);
            wave.Rewind();
            wave.MoveTo(x - 2 * size, y);
            wave.QuadTo(x - size, y + size * .8f, x, y);
            wave.QuadTo(x + size, y + size * .8f, x + 2 * size, y);
            Stroke(canvas, ink, wave, i % 2 == 0 ? "50FFFAE6" : "78FFFAE6", .08f, SKPaintStyle.Stroke);
        }
        for (var i = 0; i < 44; i++)
        {
            var (x, y, size) = (At(wide), At(deep), .16f + dice.NextSingle() * .3f);
            wave.Rewind();
            wave.MoveTo(x, y - size);
            foreach (var (right, down) in (ReadOnlySpan<(float, float)>)[(.7f, 0), (0, 1), (-.7f, 0), (0, -1)])
                wave.QuadTo(x, y, x + right * size, y + down * size);
            Stroke(canvas, ink, wave, "A0FFFFEE", 0, SKPaintStyle.Fill);
        }
    }

    void DrawName(SKCanvas canvas)
    {
        const float size = 1.9f, apart = 1.7f;
        using var font = new SKFont(SKTypeface.FromFile(Fonts.Main.Path, Fonts.Main.Face), size);
        using var ink = new SKPaint { IsAntialias = true, Color = SKColor.Parse(Ink) };
        canvas.Save();
        canvas.Translate(15.2f, 12);
        canvas.Scale(1, 1 / ChartSheet.Lying);
        for (var i = 0; i < Name.Length; i++)
            canvas.DrawText(Name[i].ToString(), (i - (Name.Length - 1) / 2f) * size * apart, size * .36f, SKTextAlign.Center, font, ink);
        canvas.Restore();
    }

    /// <summary>The chart has lain in a pocket: it is folded once across each sheet, both ways.</summary>
    static void DrawFolds(SKCanvas canvas, float wide, float deep)
    {
        using var paint = new SKPaint();
        Fold(new(1, 0), .09f);
        Fold(new(0, 1), .08f);

        void Fold(SKPoint across, float strength)
        {
            const float half = 1.1f;
            SKPoint from = new(-across.X * half, -across.Y * half), to = new(across.X * half, across.Y * half);
            SKColor Shade(string color, float alpha) => SKColor.Parse(color).WithAlpha((byte)(alpha * 255));
            paint.Shader = SKShader.CreateLinearGradient(from, to,
                [Shade("14285A", 0), Shade("14285A", strength), Shade("FFFFF0", strength * 1.7f), Shade("FFFFF0", 0)], [0, .49f, .51f, 1],
                SKShaderTileMode.Clamp);
            canvas.DrawRect(across.X > 0 ? new(from.X, -deep, to.X, deep) : new(-wide, from.Y, wide, to.Y), paint);
        }
    }
}
