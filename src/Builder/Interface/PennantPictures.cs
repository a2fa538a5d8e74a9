/*
 * Draws one picture with a pennant for each entry of Cloths, from the top down, and then the pole
 * over their left ends. Draw places each pennant and works out its width; DrawPennant starts from
 * its own top left corner and lays shadow, cloth, edge and thread over each other.
 */
using SkiaSharp;

namespace Velmora.Builder.Interface;

/// <summary>Draws the pennants on which the arena's best are written: "pennants" on their pole, each shorter than the one above.</summary>
sealed class PennantPictures : IMaker
{
    /// <summary>
    /// Five pennants run from 432 down to 368 wide. Step leaves 14 between them, of which the
    /// shadow takes 8. A sixth would end at 662 and still fit; a seventh would not.
    /// </summary>
    const int Height = 92, Step = 106, Longest = 432, Shorter = 16, Left = 42, Top = 40;

    /// <summary>Light, dark and edge of the cloth, and the thread along it.</summary>
    static readonly string[] Cloths = ["FFE28A EDA034 7A3A1C BFFFFFFF", "F2F5FF A9B8DC 46527C BFFFFFFF", "F3BD94 C47648 5F2C1C BFFFFFFF",
        "5A6FB2 37477F 151B38 BFE9B557", "5A6FB2 37477F 151B38 BFE9B557"];

    public IEnumerable<MadeFile> List(Content content) => [new("ui/ui_pvp/pennants.png", "", static () => Picture.DrawCentred(500, 700, Draw))];

    static void Draw(SKCanvas canvas)
    {
        // From the middle of 500 by 700 to the top left corner, where the numbers below count
        // from.
        canvas.Translate(-250, -350);
        for (var i = 0; i < Cloths.Length; i++)
        {
            canvas.Save();
            // Save and Restore keep this shift from adding up from one pennant to the next.
            canvas.Translate(Left, Top + i * Step);
            DrawPennant(canvas, Longest - i * Shorter, Painting.Colors(Cloths[i]));
            canvas.Restore();
        }
        using (var pole = new SKPaint { IsAntialias = true, Shader = SKShader.CreateLinearGradient(new(24, 0), new(46, 0),
            [SKColor.Parse("C98A58"), SKColor.Parse("A8683C"), SKColor.Parse("6D3F2E")], SKShaderTileMode.Clamp) })
            canvas.DrawRoundRect(24, 22, 22, 670, 8, 8, pole);
        canvas.Paint("M32 22H38Q46 22 46 30V684Q46 692 38 692H32Q24 692 24 684V30Q24 22 32 22Z", null, "3A1F2A", 4);
        // The arc ends .1 beside its start, because one that ends where it starts isn't drawn.
        canvas.Paint("M35 2A19 19 0 1 0 35.1 2Z", "F0B64A", "5B2F2A", 4);
        canvas.Paint("M29 10A5 5 0 1 0 29.1 10Z", "FFF3C4");
    }

    static void DrawPennant(SKCanvas canvas, float width, SKColor[] colors)
    {
        const int tail = 34;
        // T mirrors the last control point, so the edge dips and then rises. The notch is cut 34
        // deep at half the height.
        using var cloth = SKPath.ParseSvgPathData(
            $"M0,0Q{width * .3f},9 {width * .62f},2T{width},4L{width - tail},{Height / 2}"
            + $"L{width},{Height - 2}Q{width * .8f},{Height - 9} {width * .55f},{Height - 2}T0,{Height}Z");
        canvas.Save();
        canvas.Translate(0, 8);
        canvas.Fill(cloth, "591B1236");
        canvas.Restore();
        // The end lies a quarter of the height lower than the start, which slants the folds.
        using (var waves = new SKPaint { IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(default, new(width, Height / 4f), [colors[0], colors[1], colors[0], colors[1]], [0, .5f, .75f, 1],
                SKShaderTileMode.Clamp) })
            canvas.DrawPath(cloth, waves);
        canvas.Stroke(cloth, colors[2].ToString(), 4);
        // The threads stop 17 before the tips, about 10 short of the slanting cut.
        canvas.Paint(
            $"M0,9Q{width * .3f},18 {width * .62f},11T{width - 17},13M0,{Height - 9}Q{width * .25f},"
            + $"{Height - 4} {width * .55f},{Height - 11}T{width - 17},{Height - 11}", null, colors[3].ToString());
    }
}
