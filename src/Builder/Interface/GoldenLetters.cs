using SkiaSharp;
using Velmora.Engine;

namespace Velmora.Builder.Interface;

/// <summary>The game's largest words: letters of light in a copper rim on a dark edge.</summary>
static class GoldenLetters
{
    public const string Gold = "FFFDF0 FFE7A6 F5B14A FFDF95", Silver = "FFFFFF E3E6FA A5AAE0 D6DAF6";

    /// <summary>Behind each letter, from the back: colour, width of the edge, how far it drops.</summary>
    static readonly (string Color, float Edge, float Drop)[] Edges = [("191238", 40, 12), ("221A4A", 38, 0), ("C9742F", 22, 0), ("3A1F4A", 13, 0)];

    public static SKFont Font(float size) => new(SKTypeface.FromFile(Fonts.Main.Path, Fonts.Main.Face), size);

    /// <summary>Draws letters so that no edge covers a neighbour.</summary>
    /// <param name="scale">Of the edges, which suit letters of 196.</param>
    /// <param name="fill">Colours from top to bottom.</param>
    /// <param name="rim">In place of copper.</param>
    public static void Draw(SKCanvas canvas, IReadOnlyList<SKPath> letters, float scale = 1, string fill = Gold, string? rim = null)
    {
        for (var i = 0; i < Edges.Length; i++)
        {
            using var paint = new SKPaint
            {
                IsAntialias = true, Color = SKColor.Parse(i == 2 && rim is not null ? rim : Edges[i].Color), Style = SKPaintStyle.StrokeAndFill,
                StrokeWidth = Edges[i].Edge * scale, StrokeJoin = SKStrokeJoin.Round,
            };
            canvas.Save();
            canvas.Translate(0, Edges[i].Drop * scale);
            foreach (var letter in letters)
                canvas.DrawPath(letter, paint);
            canvas.Restore();
        }
        foreach (var letter in letters)
        {
            using var paint = new SKPaint { IsAntialias = true,
                Shader = SKShader.CreateLinearGradient(new(0, letter.Bounds.Top), new(0, letter.Bounds.Bottom), Painting.Colors(fill),
                    SKShaderTileMode.Clamp) };
            canvas.DrawPath(letter, paint);
        }
    }
}
