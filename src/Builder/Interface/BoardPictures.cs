/*
 * Draws medals and cloths from two tables of colours. List turns each row into a file numbered
 * from 1 and hands the colours to DrawMedal or DrawCloth in a delegate. Both take three: the first
 * two run from top to bottom, and the third is the edge or hem. They draw round 0, 0, the middle
 * of the field.
 */
using SkiaSharp;

namespace Velmora.Builder.Interface;

/// <summary>Draws the medals of the first three on the towns' boards, and the cloths on which titles are written.</summary>
sealed class BoardPictures : IMaker
{
    /// <summary>
    /// The row's position is the rank and the number in the file's name, so the order counts.
    /// </summary>
    static readonly string[] Medals = ["FFF3B8 F0A93A 8A4A1C", "FFFFFF B3C0DE 56628A", "FFD9B4 D08A54 7A3F22"];

    /// <summary>Cloth from top to bottom, and its hem.</summary>
    static readonly string[] Cloths = ["4A2A52 2E1A3E E0689A", "4E3A30 332430 F0B850", "2A3C6A 1D2A50 5AB4EA", "2C4844 1C3036 7CC488"];

    public IEnumerable<MadeFile> List(Content content)
    {
        for (var i = 0; i < Medals.Length; i++)
        {
            var colors = Painting.Colors(Medals[i]);
            yield return new($"ui/uileaderboard/medal{i + 1}.png", Medals[i], () => Picture.DrawCentred(128, 128, canvas => DrawMedal(canvas, colors)));
        }
        for (var i = 0; i < Cloths.Length; i++)
        {
            var colors = Painting.Colors(Cloths[i]);
            yield return new($"ui/uileaderboard/title{i + 1}.png", Cloths[i], () => Picture.DrawCentred(300, 64, canvas => DrawCloth(canvas, colors)));
        }
    }

    static void DrawMedal(SKCanvas canvas, SKColor[] colors)
    {
        using var star = new SKPath();
        for (var i = 0; i < 24; i++)
        {
            // Twelve points and twelve notches by turns, 15 degrees apart and clockwise from the
            // top: i = 6 gives 60, 0 at the right.
            var (angle, reach) = (i * MathF.PI / 12, i % 2 == 0 ? 60 : 52);
            var point = new SKPoint(MathF.Sin(angle) * reach, -MathF.Cos(angle) * reach);
            if (i == 0)
                star.MoveTo(point);
            else
                star.LineTo(point);
        }
        star.Close();
        using var edge = new SKPaint { Color = colors[2], IsAntialias = true };
        canvas.DrawPath(star, edge);
        using var face =
            new SKPaint { IsAntialias = true, Shader = SKShader.CreateLinearGradient(new(0, -48), new(0, 48), colors[..2], SKShaderTileMode.Clamp) };
        // Covers the star but for a rim, 12 wide at the points and 4 at the notches.
        canvas.DrawCircle(0, 0, 48, face);
        using var ring = new SKPaint { Color = SKColors.White.WithAlpha(150), IsAntialias = true, IsStroke = true, StrokeWidth = 3 };
        canvas.DrawCircle(0, 0, 41, ring);
    }

    /// <summary>With a cut at each end, like a ribbon.</summary>
    static void DrawCloth(SKCanvas canvas, SKColor[] colors)
    {
        // 292 by 54 in a field of 300 by 64, which leaves room for the outer half of the hem.
        using var cloth = SKPath.ParseSvgPathData("M-146,-27H146L130,0 146,27H-146L-130,0Z");
        using var fill =
            new SKPaint { IsAntialias = true, Shader = SKShader.CreateLinearGradient(new(0, -27), new(0, 27), colors[..2], SKShaderTileMode.Clamp) };
        canvas.DrawPath(cloth, fill);
        using var hem = new SKPaint { Color = colors[2], IsAntialias = true, IsStroke = true, StrokeWidth = 3, StrokeJoin = SKStrokeJoin.Round };
        canvas.DrawPath(cloth, hem);
    }
}
