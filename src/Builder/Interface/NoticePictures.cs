/*
 * Paints the board and its papers mostly from path strings, back to front and with any shadow
 * first. List gives one file to each picture; sheets, stamps and pins share one drawing method per
 * kind and differ only in colour and width of line. DrawBoard counts from the corner of the field
 * and hands its measures to DrawRoof, which paints over the board's upper edge.
 */
using System.Globalization;
using SkiaSharp;

namespace Velmora.Builder.Interface;

/// <summary>
/// Draws the board of the bars: planks under a little roof, sheets with their pins, the stamps of promises, and a scrap of one that was torn off in a hurry.
/// </summary>
sealed class NoticePictures : IMaker
{
    const int Width = 1160, Height = 990;                           // with the roof
    const int SheetWidth = 476, SheetHeight = 196;
    /// <summary>
    /// Fold fills the corner that Paper leaves out and shares its points 452,142 and 430,160, so
    /// both have to change together.
    /// </summary>
    const string Paper = "M0,2L181,0L452,3L450,88L452,142L430,160L226,158L2,160L-1,80Z", Fold = "M452,142L430,160L433,140Z";

    static readonly string[] Planks = ["C08A5C", "B88154", "C48F61", "B57C50"], Pins = ["D2463F", "3F6FB5", "F0B64A", "5F9450", "6A55B8"];

    public IEnumerable<MadeFile> List(Content content)
    {
        yield return new("ui/uiboard/board.png", "", () => Picture.DrawCentred(Width, Height, DrawBoard));
        yield return new("ui/uiboard/sheet.png", "", () => DrawSheet("FDF6E6", "CBB08A", 2.5f));
        yield return new("ui/uiboard/sheetTaken.png", "", () => DrawSheet("FDF6E6", "D2463F", 5));
        yield return new("ui/uiboard/teamSheet.png", "", () => DrawSheet("FFE9B4", "D9A04A", 4));
        yield return new("ui/uiboard/teamSheetTaken.png", "", () => DrawSheet("FFE9B4", "D2463F", 5));
        foreach (var (name, color) in new[] { ("stamp", "D2463F"), ("kept", "3F8F4A"), ("broken", "6F6488") })
            yield return new($"ui/uiboard/{name}.png", color, () => Picture.DrawCentred(128, 128, canvas => DrawStamp(canvas, color)));
        yield return new("ui/uiboard/scrap.png", "", () => Picture.DrawCentred(190, 90, DrawScrap));
        for (var i = 0; i < Pins.Length; i++)
        {
            // The delegate needs its own copy: i is one variable for the whole loop and past the
            // end when it runs later.
            var color = Pins[i];
            yield return new($"ui/uiboard/pin{i + 1}.png", color, () => Picture.DrawCentred(48, 48, canvas => DrawPin(canvas, color)));
        }
    }

    /// <summary>
    /// A decimal comma would be read as the next number of the path, hence the invariant culture.
    /// </summary>
    static string Rect(float x, float y, float width, float height) => string.Create(CultureInfo.InvariantCulture, $"M{x},{y}h{width}v{height}h{-width}Z");

    static void DrawBoard(SKCanvas canvas)
    {
        const int left = 36, top = 84, wide = 1040, high = 892, planks = 7;
        canvas.Translate(-Width / 2f, -Height / 2f);
        canvas.Paint(Rect(left + 10, top + 12, wide, high), "661B1030");
        canvas.Paint(Rect(left, top, wide, high), "7A4F42", "3A2030", 4);
        canvas.Paint(Rect(left + 22, top + 24, wide - 44, high - 48), "84533A");
        for (var i = 0; i < planks; i++)
        {
            // Multiplied before it is divided, so rounding doesn't add up: the seventh plank
            // starts 716 down, not 6 * 119 = 714. Each is painted 3 short, which leaves a dark
            // joint.
            var (y, each) = (top + 28 + i * (high - 56) / planks, (high - 56) / planks);
            canvas.Paint(Rect(left + 26, y, wide - 52, each - 3), Planks[i % Planks.Length]);
            canvas.Paint(
                $"M{left + 60 + i * 37 % 200},{y + each * 32 / 100}q170,{(i % 2 == 0 ? -8 : 10)} 420,2M{left + 520},"
                + $"{y + each * 68 / 100}q150,{(i % 2 == 0 ? 8 : -9)} 400,0", null, "739A6540");
        }
        // The roof's shadow: its tiles hang down to 109, and this runs from 112 to 138.
        canvas.Paint(Rect(left + 26, top + 28, wide - 52, 26), "474A2A3A");
        DrawRoof(canvas, left, top, wide);
    }

    static void DrawRoof(SKCanvas canvas, int left, int top, int wide)
    {
        const int tile = 66;
        // The upper row is shifted by half a tile and painted first, so that the lower one covers
        // its ends.
        foreach (var (row, y, color) in new[] { (0, top - 46, "C9543F"), (1, top - 16, "D8664C") })
            for (var i = 0; i * tile < wide + 40; i++)
            {
                var x = left - 30 + i * tile + (row == 0 ? tile / 2 : 0);
                canvas.Paint($"M{x + 2},{y}H{x + tile - 2}V{y + 30}Q{x + tile / 2},{y + 52} {x + 2},{y + 30}Z", color, "7A2C2A");
                canvas.Paint($"M{x + 10},{y + 7}H{x + tile - 12}", null, "B3F0937A", 4);
            }
    }

    static byte[] DrawSheet(string paper, string edge, float width) => Picture.DrawCentred(SheetWidth, SheetHeight, canvas =>
    {
        canvas.Translate(-226, -80);
        canvas.Paint("M4,10H458V170H8Z", "594A2438");
        canvas.Paint(Paper, paper, edge, width);
        canvas.Paint(Fold, "DCC193");
    });

    static void DrawStamp(SKCanvas canvas, string color)
    {
        using var ring = new SKPaint { Color = SKColor.Parse(color), IsAntialias = true, IsStroke = true, StrokeWidth = 7 };
        canvas.DrawCircle(0, 0, 55, ring);
        ring.StrokeWidth = 3;
        canvas.DrawCircle(0, 0, 45, ring);
    }

    static void DrawScrap(SKCanvas canvas)
    {
        canvas.Translate(-80, -30);
        // The shadow is the scrap's outline moved by 4 and 14, point by point; a change to one
        // belongs in the other.
        canvas.Paint("M10,18L154,22L144,48L126,40L112,60L92,46L74,66L56,48L38,62L18,44Z", "4D4A2438");
        canvas.Paint("M6,4L150,8L140,34L122,26L108,46L88,32L70,52L52,34L34,48L14,30Z", "FDF6E6", "CBB08A", 2.5f);
    }

    static void DrawPin(SKCanvas canvas, string color)
    {
        // Shadow to the lower right, then the head, then a glint at its upper left.
        canvas.Paint("M-9,10a13,7 0 1 0 26,0a13,7 0 1 0 -26,0Z", "595A3030");
        canvas.Paint("M-14,-2a14,14 0 1 0 28,0a14,14 0 1 0 -28,0Z", color, "4A1F2C");
        canvas.Paint("M-9.5,-7a4.5,4.5 0 1 0 9,0a4.5,4.5 0 1 0 -9,0Z", "D9FFFFFF");
    }
}
