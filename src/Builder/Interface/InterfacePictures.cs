/*
 * Draws single pictures from paths, gradients and strokes. List pairs each file's path with a
 * delegate, and the method in it gets a canvas with 0, 0 in the middle of the field. The words for
 * a battle's end are drawn one letter to a file by DrawLetter, with GoldenLetters for the edges;
 * one of them is read from the content's tables, the rest stand in Ends. The other methods depend
 * only on their arguments and constants, and DrawBrush on a fixed seed.
 */
using SkiaSharp;
using Velmora.Engine;

namespace Velmora.Builder.Interface;

/// <summary>
/// Draws the few pictures of the interface that frames and signs can't show: the order's
/// emblem, the lights that run round it while the game loads, the rays behind a gain.
/// </summary>
sealed class InterfacePictures : IMaker
{
    const string Gold = "FFE9AE D98A35", Blue = "5A8AD8 2C4488", Steel = "F4F7FF A8B6D8";

    /// <summary>The middle of the field is 0, 0.</summary>
    static readonly (string Path, string Fill, float Edge)[] Emblem =
    [
        ("M0,-170C52,-136 100,-124 142,-124C142,22 100,118 0,176C-100,118 -142,22 -142,-124C-100,-124 -52,-136 0,-170Z", Gold, 9),
        ("M0,-142C46,-114 84,-102 120,-100C116,16 82,98 0,148C-82,98 -116,16 -120,-100C-84,-102 -46,-114 0,-142Z", Blue, 5),
        ("M17,206L0,236 -17,206V-64H17Z", Steel, 7),
        ("M-74,-84Q-40,-66 0,-66Q40,-66 74,-84L70,-52Q40,-40 0,-40Q-40,-40 -70,-52Z", Gold, 7),
        ("M-12,-126H12V-66H-12Z", "9A5360 7A3F4A", 6),
        ("M0,-160a20,20 0 1 0 .1,0Z", Gold, 7),
    ];

    /// <summary>What a battle's end says where winning isn't what counts; a Message id.</summary>
    const int Grade = 342;

    /// <summary>How a battle ends, letter by letter.</summary>
    static readonly (string Name, string Word, string Fill, string? Rim)[] Ends =
    [
        ("win", "勝利", GoldenLetters.Gold, null),
        ("ultra", "全員到齊", GoldenLetters.Gold, "D2463F"),
        ("lose", "惜敗", GoldenLetters.Silver, "6A68B8"),
    ];

    /// <summary>
    /// An iterator: the tables are asked only when the first seven files have been taken.
    /// </summary>
    public IEnumerable<MadeFile> List(Content content)
    {
        yield return new($"{Bundle.BuiltIn}/emblem.png", "", () => Picture.DrawCentred(256, 256, DrawEmblem));
        yield return new($"{Bundle.BuiltIn}/lightGold.png", "", () => Picture.DrawCentred(448, 448, canvas => DrawLight(canvas, 188, 20, "FFCF6A")));
        yield return new($"{Bundle.BuiltIn}/lightBlue.png", "", () => Picture.DrawCentred(448, 448, canvas => DrawLight(canvas, 146, 14, "7FDCFF")));
        yield return new($"{Bundle.BuiltIn}/rays.png", "", () => Picture.DrawCentred(512, 512, DrawRays));
        yield return new("ui/ui_createcharacter/vignette.png", "", () => Picture.DrawCentred(256, 256, DrawVignette));
        yield return new("ui/ui_createcharacter/turn.png", "", () => Picture.DrawCentred(520, 96, DrawTurn));
        yield return new("ui/uicharacter/vignette.png", "", () => Picture.DrawCentred(256, 256, DrawVignette));
        // Without tables or without the row the word is empty, the loop below has no turns, and
        // there is no grade file.
        var grade = content.HasTables ? content.Tables.Message.Get(Grade)?.message ?? "" : "";
        foreach (var (name, word, fill, rim) in Ends.Append(("grade", grade, GoldenLetters.Gold, null)))
            for (var i = 0; i < word.Length; i++)
            {
                // Each char makes a file: win gives win0.png and win1.png. A sign that takes two
                // chars would be torn apart here. The copy is also what the delegate keeps, as i
                // has moved on when it runs.
                var letter = word[i].ToString();
                yield return new($"ui/battleresultui/{name}{i}.png", Path.GetFileName(Fonts.Main.Path) + letter,
                    () => Picture.DrawCentred(392, 392, canvas => DrawLetter(canvas, letter, fill, rim)));
            }
        yield return new("ui/uicharacter/brush.png", "", () => Picture.DrawCentred(460, 208, DrawBrush));
        yield return new("ui/uicharacter/ring.png", "", () => Picture.DrawCentred(560, 96, DrawRing));
    }

    static void DrawLetter(SKCanvas canvas, string letter, string fill, string? rim)
    {
        const float size = 296;
        using var font = GoldenLetters.Font(size);
        // Half the letter's width to the left of the middle, with the baseline 111 below it,
        // because a letter stands mostly above its baseline.
        using var path = font.GetTextPath(letter, new SKPoint(-font.MeasureText(letter) / 2, size * .375f));
        // The widest edge, 40 * 1.42, reaches 28 past the letter and drops 17; a field of 392
        // leaves 48 on each side of 296.
        GoldenLetters.Draw(canvas, [path], 1.42f, fill, rim);
    }

    /// <summary>An arrow to both sides, lying on the ground: what stands there can be turned.</summary>
    static void DrawTurn(SKCanvas canvas)
    {
        using var line = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = 8, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
            Color = SKColor.Parse("B98446"), IsAntialias = true };
        using var path = SKPath.ParseSvgPathData("M-190,-20C-130,28 130,28 190,-20M-168,-32L-194,-24 -188,4M168,-32L194,-24 188,4");
        canvas.DrawPath(path, line);
    }

    /// <summary>Dark edges, which lead the eye to the middle.</summary>
    static void DrawVignette(SKCanvas canvas)
    {
        // Clear up to .4 * 160 = 64 from the middle, then darker: alpha 100 at the middle of each
        // side, 128 out, and the full 150 from 160 on, in the corners.
        using var paint = new SKPaint
        {
            Shader = SKShader.CreateRadialGradient(new(0, 0), 160, [new SKColor(20, 22, 60, 0), new SKColor(20, 22, 60, 0), new SKColor(20, 22, 60, 150)],
                [0, .4f, 1], SKShaderTileMode.Clamp),
        };
        canvas.DrawPaint(paint);
    }

    /// <summary>One stroke of a wide brush in gold, from left to right, with the marks of its bristles.</summary>
    static void DrawBrush(SKCanvas canvas)
    {
        const int bristles = 9;
        int[] ends = [16, 9, 2, 5, 0, 7, 3, 12, 22];
        // The seed makes each run alike, as long as the dice are thrown in the same order.
        var dice = new Random(8);
        canvas.Scale(2);
        // ToArray fixes the throws: the strokes are gone through three times and read again below,
        // and a lazy query would throw anew each time.
        var strokes = Enumerable.Range(0, bristles)
            .Select(i => (Y: -41 + i * 9.8f, From: -106 + ends[i] * .8f + dice.Next(7), To: 106 - ends[i] * 1.2f - dice.Next(22), Width: i is 0 or bristles - 1
                ? 11f : 15f)).ToArray();
        using var gold = SKShader.CreateLinearGradient(new(0, -46), new(0, 46), [SKColor.Parse("FFE594"), SKColor.Parse("F0A640")], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, StrokeCap = SKStrokeCap.Round };
        // Shadow, rim, gold: each goes over all bristles before the next, since they lie 9.8 apart
        // but are up to 15 wide, and a rim would otherwise cover its neighbour's gold.
        foreach (var (color, shader, wider, lower) in new[] { ("8F4A22", null, 4f, 4f), ("A8602A", null, 4f, 0f), ("FFFFFF", gold, 0f, 0f) })
            foreach (var (y, from, to, width) in strokes)
            {
                (paint.Color, paint.Shader, paint.StrokeWidth) = (SKColor.Parse(color), shader, width + wider);
                canvas.DrawLine(from, y + lower, to, y + lower - 1, paint);
            }
        // A shader would override the colours set below.
        paint.Shader = null;
        for (var i = 1; i < bristles; i += 2)
        {
            (paint.Color, paint.StrokeWidth) = (SKColor.Parse(i < 5 ? "FFF3C4" : "D98A34").WithAlpha(140), 2 + dice.NextSingle() * 2);
            canvas.DrawLine(strokes[i].From + 14 + dice.Next(50), strokes[i].Y, strokes[i].To - 12 - dice.Next(60), strokes[i].Y, paint);
        }
    }

    /// <summary>A circle of light lying on the ground, round a dashed one.</summary>
    static void DrawRing(SKCanvas canvas)
    {
        using var line = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 5, Color = SKColor.Parse("FFDF96") };
        using var glow = new SKPaint { IsAntialias = true, Color = SKColor.Parse("FFC060").WithAlpha(60) };
        canvas.DrawOval(0, 0, 268, 40, glow);
        canvas.DrawOval(0, 0, 268, 40, line);
        line.StrokeWidth = 3;
        line.PathEffect = SKPathEffect.CreateDash([26, 16], 0);
        canvas.DrawOval(0, 0, 214, 29, line);
    }

    static void DrawEmblem(SKCanvas canvas)
    {
        // Scaled first, so the shift is in the emblem's own units: its -170 to 236 become -198 to
        // 208, which is -105 to 110 in a field of 256.
        canvas.Scale(0.53f);
        canvas.Translate(0, -28);
        canvas.Paint(Emblem);
    }

    /// <summary>A ring with a bright head at the top and a tail that fades behind it, in a soft glow.</summary>
    static void DrawLight(SKCanvas canvas, float radius, float width, string name)
    {
        var color = SKColor.Parse(name);
        SKColor[] tail = [color.WithAlpha(0), color.WithAlpha(0), color.WithAlpha(60), color.WithAlpha(210), SKColors.White];
        // A sweep begins at the right and runs clockwise; turned back by a quarter, its bright end
        // comes to the top.
        canvas.RotateDegrees(-90);
        using var shader = SKShader.CreateSweepGradient(SKPoint.Empty, tail, [0, .18f, .4f, .82f, 1]);
        foreach (var blur in new[] { 9f, 0 })
        {
            using var paint = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = blur > 0 ? width * 2 : width, Shader = shader };
            if (blur > 0)
                paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
            canvas.DrawCircle(0, 0, radius, paint);
        }
        using var head = new SKPaint { IsAntialias = true, Color = SKColors.White };
        using var star = SKPath.ParseSvgPathData("M0,-36Q4,-4 36,0Q4,4 0,36Q-4,4 -36,0Q-4,-4 0,-36Z");
        // In the turned canvas x points upwards, so the star sits on the head of the tail. Its tip
        // reaches 188 + 36 = 224 for the gold light, half the field of 448.
        canvas.Translate(radius, 0);
        canvas.DrawPath(star, head);
    }

    /// <summary>Sixteen beams, wide and narrow by turns, that fade outwards from a soft glow.</summary>
    static void DrawRays(SKCanvas canvas)
    {
        const int count = 16;
        var color = SKColor.Parse("FFE9A8");
        using var glow = new SKPaint { Shader = Fading(color.WithAlpha(150), 0) };
        canvas.DrawCircle(0, 0, 250, glow);
        using var paint = new SKPaint { IsAntialias = true, Shader = Fading(color.WithAlpha(205), .38f) };
        using var wide = SKPath.ParseSvgPathData("M0,0L-35,-256H35Z");
        using var narrow = SKPath.ParseSvgPathData("M0,0L-18,-256H18Z");
        // The canvas turns and the path stays. The count has to be even, or two wide beams would
        // meet where the round closes.
        for (var i = 0; i < count; i++)
        {
            canvas.DrawPath(i % 2 == 0 ? wide : narrow, paint);
            canvas.RotateDegrees(360f / count);
        }

        // Full strength up to from, a share of the radius, then down to nothing at 250, just
        // before the field's edge at 256.
        static SKShader Fading(SKColor color, float from) =>
            SKShader.CreateRadialGradient(SKPoint.Empty, 250, [color, color.WithAlpha(0)], [from, 1], SKShaderTileMode.Clamp);
    }
}
