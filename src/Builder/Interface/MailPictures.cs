/*
 * Draws the letter paper, a dotted way and the wing tips, one file each. DrawLetter first moves 0,
 * 0 from the middle to the paper's corner, and the methods it calls count from there. These save
 * and restore the canvas round their own clips and turns, so none upsets the next. They run from
 * back to front: the postmark comes last because its waves run over the stamp.
 */
using SkiaSharp;

namespace Velmora.Builder.Interface;

/// <summary>
/// Draws what the mailbox is made of: letter paper with its striped edge, stamp and postmark, the way that letters fly, and the wing tips that hold one.
/// </summary>
sealed class MailPictures : IMaker
{
    const int Width = 828, Height = 636;                            // of the paper
    const int Edge = 18, FirstLine = 124, Line = 64, Margin = 66;
    /// <summary>
    /// The stamp's outline, clockwise from the top left: slots for the top, right, bottom and left
    /// side.
    /// </summary>
    const string Teeth = "M0,0{0}{1}{2}{3}Z";

    public IEnumerable<MadeFile> List(Content content)
    {
        yield return new("ui/uimailbox/letter.png", "", () => Picture.DrawCentred(Width, Height, DrawLetter));
        yield return new("ui/uimailbox/flight.png", "", () => Picture.DrawCentred(700, 140, DrawFlight));
        yield return new("ui/uimailbox/wingtip.png", "", () => Picture.DrawCentred(144, 96, DrawWingTip));
    }

    static void DrawLetter(SKCanvas canvas)
    {
        canvas.Translate(-Width / 2f, -Height / 2f);
        using var paper = SKPath.ParseSvgPathData($"M{Edge},{Edge}H{Width - Edge}V{Height - Edge}H{Edge}Z");
        canvas.Fill(paper, "FAEFD8");
        DrawEdge(canvas);
        using var rule = new SKPaint { Color = SKColor.Parse("DCC193"), StrokeWidth = 2 };
        // Eight rules, from 124 to 572; the next, at 636, would be past the limit of 600.
        for (var y = FirstLine; y < Height - Edge * 2; y += Line)
            canvas.DrawLine(Margin, y, Width - Margin, y, rule);
        DrawStamp(canvas);
        DrawPostmark(canvas);
    }

    static void DrawEdge(SKCanvas canvas)
    {
        canvas.Save();
        // The paper is cut out and the rounded outline kept, so that Clear and the stripes touch
        // only the frame of 18.
        canvas.ClipRect(new(Edge, Edge, Width - Edge, Height - Edge), SKClipOperation.Difference);
        canvas.ClipRoundRect(new(new(0, 0, Width, Height), 14), antialias: true);
        canvas.Clear(SKColor.Parse("FFF8EA"));
        using var red = new SKPaint { Color = SKColor.Parse("D2463F"), IsAntialias = true };
        using var blue = new SKPaint { Color = SKColor.Parse("3F6FB5"), IsAntialias = true };
        canvas.RotateDegrees(45);
        // Red and blue, 26 wide with gaps of 16, repeat every 84. In the turned canvas the field
        // lies between 0 and 1035 across the stripes and -585 and 450 along them, which the ranges
        // cover.
        for (var x = -Height; x < Width + Height; x += 84)
        {
            canvas.DrawRect(x, -Width, 26, Width * 2 + Height, red);
            canvas.DrawRect(x + 42, -Width, 26, Width * 2 + Height, blue);
        }
        canvas.Restore();
    }

    static void DrawStamp(SKCanvas canvas)
    {
        canvas.Save();
        canvas.Translate(Width - 170, 46);
        canvas.RotateDegrees(5);
        string Bites(int count, string bite) => string.Concat(Enumerable.Repeat(bite, count));
        // Eight bites of 13 make 104 and nine make 117; opposite sides need the same count, or the
        // outline doesn't close evenly. A radius of 6 is too small for a chord of 13, so SVG
        // widens it to 6.5, a half circle.
        using var outline = SKPath.ParseSvgPathData(string.Format(System.Globalization.CultureInfo.InvariantCulture, Teeth,
            Bites(8, "a6,6 0 0 0 13,0"), Bites(9, "a6,6 0 0 0 0,13"), Bites(8, "a6,6 0 0 0 -13,0"), Bites(9, "a6,6 0 0 0 0,-13")));
        canvas.Fill(outline, "FFFDF4");
        canvas.Stroke(outline, "B98F5C", 2);
        using var picture = SKPath.ParseSvgPathData("M12,12H92V105H12Z");
        canvas.Fill(picture, "E8A04A");
        canvas.Stroke(picture, "A8591C", 3);
        using var crown = SKPath.ParseSvgPathData("M30,76L24,44L41,57L52,36L63,57L80,44L74,76ZM30,81H74V88H30Z");
        canvas.Fill(crown, "FFF3CF");
        canvas.Restore();
    }

    /// <summary>The word within it is a text of the screen.</summary>
    static void DrawPostmark(SKCanvas canvas)
    {
        canvas.Save();
        canvas.Translate(Width - 236, 110);
        canvas.RotateDegrees(-12);
        // Two half circles, since an arc that ends where it starts draws nothing.
        using var rings = SKPath.ParseSvgPathData("M-52,0a52,52 0 1 0 104,0a52,52 0 1 0 -104,0");
        canvas.Stroke(rings, "B85A4A8A", 5);
        using var inner = SKPath.ParseSvgPathData("M-42,0a42,42 0 1 0 84,0a42,42 0 1 0 -84,0");
        canvas.Stroke(inner, "B85A4A8A", 2.5f);
        using var waves = SKPath.ParseSvgPathData("M54,-18q14,-9 28,0t28,0M56,0q14,-9 28,0t28,0M54,18q14,-9 28,0t28,0");
        canvas.Stroke(waves, "B85A4A8A", 5);
        canvas.Restore();
    }

    static void DrawFlight(SKCanvas canvas)
    {
        canvas.Translate(-350, -70);
        using var way = SKPath.ParseSvgPathData("M690,74C610,20 530,110 435,66S300,30 250,92 140,20 90,56 40,110 10,126");
        // A dash of 2 with round caps of 2.5 at each end becomes a dot 7 long, and 12 of the 17
        // stay clear.
        using var dots = new SKPaint
        {
            Style = SKPaintStyle.Stroke, StrokeWidth = 5, StrokeCap = SKStrokeCap.Round, IsAntialias = true, Color = SKColor.Parse("9EFFF0CF"),
            PathEffect = SKPathEffect.CreateDash([2, 17], 0),
        };
        canvas.DrawPath(way, dots);
    }

    /// <summary>Three feathers, bent over the edge of the paper.</summary>
    static void DrawWingTip(SKCanvas canvas)
    {
        // The middle feather comes last, as it overlaps both others by 4.
        foreach (var (x, color) in new[] { (-44, "9A6F4C"), (44, "9A6F4C"), (0, "84583C") })
        {
            using var feather =
                SKPath.ParseSvgPathData($"M{x - 24},-20C{x - 24},-50 {x + 24},-50 {x + 24},-20L{x + 20},18C{x + 16},46 {x - 16},46 {x - 20},18Z");
            canvas.Fill(feather, color);
            using var light = SKPath.ParseSvgPathData($"M{x - 14},-24C{x - 12},-38 {x + 8},-38 {x + 10},-28");
            canvas.Stroke(light, "59FFF0CF", 5);
            canvas.Stroke(feather, "2A2140", 4.5f);
        }
    }
}
