using SkiaSharp;
using Velmora.Engine;

namespace Velmora.Builder.Modelling;

/// <summary>Words painted on things.</summary>
static class Lettering
{
    /// <summary>What the words are laid on: round the origin, seen from +z.</summary>
    public static Mesh Board(float width, float height) =>
        Grid((u, v) => new((u - .5f) * width, (v - .5f) * height, 0), 1, 1).Smooth().WithoutOutline()
            .Each(v => v with { Uv = new(v.Position.X / width + .5f, .5f - v.Position.Y / height) });

    /// <summary>One line in the middle, as large as it can be, on nothing: paint the board with <see cref="Look.Face"/>.</summary>
    /// <param name="edge">Round each letter.</param>
    public static byte[] Write(string words, int width, int height, Vector3 color, Vector3? edge = null) =>
        Draw([words], MathF.Min(height * .8f, width / (words.Length + .4f)), width, height, color, edge);

    /// <summary>The same from the top down.</summary>
    public static byte[] WriteDown(string words, int width, int height, Vector3 color, Vector3? edge) =>
        Draw([.. words.Select(static letter => $"{letter}")], MathF.Min(width * .8f, height / (words.Length + .4f)), width, height, color, edge);

    static byte[] Draw(string[] lines, float size, int width, int height, Vector3 color, Vector3? edge) => Picture.Draw(width, height, canvas =>
    {
        using var type = SKTypeface.FromFile(Fonts.Main.Path, Fonts.Main.Face);
        using var font = new SKFont(type, size);
        using var paint = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, StrokeWidth = size * .2f };
        foreach (var (style, ink) in new[] { (SKPaintStyle.Stroke, edge), (SKPaintStyle.Fill, color) })
            for (var i = 0; i < lines.Length && ink is { } seen; i++)
            {
                (paint.Style, paint.Color) = (style, SKColor.Parse(Hex(seen)));
                canvas.DrawText(lines[i], width / 2f, height * (i + .5f) / lines.Length + size * .36f, SKTextAlign.Center, font, paint);
            }
    }, SKAlphaType.Premul);
}
