/*
 * Draws the logo and the icon from the same Arms. Both use coordinates whose middle is x = 960,
 * and each sets up its canvas to bring that into its own picture. The logo goes from back to
 * front: glow, arms, letters, ribbon. DrawWords and DrawRibbon share one font, whose size the
 * ribbon changes.
 */
using SkiaSharp;
using Velmora.Engine;

namespace Velmora.Builder.Interface;

/// <summary>Draws the game's name over shield and sword, "ui/entrance/logo", and the shield alone for the window.</summary>
sealed class TitlePicture : IMaker
{
    const string Words = "維摩拉騎士團", Below = "KNIGHTS OF VELMORA";
    const int Width = 1300, Height = 500, IconSize = 128;
    /// <summary>
    /// The last three are measured before Scale: letters of 196 come out at about 173 pixels.
    /// </summary>
    const float Scale = .885f, LetterSize = 196, Step = 192, BaseLine = 302;

    const string Blade = "F4F7FF B9C6E2 8495C0 DFE6F6", Gold = "FFE9AE D98A35", Blue = "5A8AD8 2C4488";

    /// <summary>
    /// From back to front. The first three are the shield, which the icon takes by position, so
    /// they have to stay in front of the sword's in this list.
    /// </summary>
    static readonly (string Path, string Fill, float Edge)[] Arms =
    [
        ("M960,24C1016,58 1066,70 1112,70C1112,226 1066,330 960,392C854,330 808,226 808,70C854,70 904,58 960,24Z", Gold, 9),
        ("M960,52C1008,80 1050,92 1090,94C1086,220 1046,308 960,362C874,308 834,220 830,94C870,92 912,80 960,52Z", Blue, 5),
        ("M960,74L977,104 960,134 943,104Z", "FFE6A8 FFE6A8", 0),
        ("M382,376H1500L1560,388 1500,400H382Z", Blade, 8),
        ("M262,374H360V402H262Z", "8E4C58 6A3440", 8),
        ("M352,340Q386,350 388,388Q386,426 352,436Q366,410 362,388Q366,366 352,340Z", Gold, 8),
        ("M246,366a22,22 0 1 0 .1,0Z", Gold, 8),
        ("M246,379a9,9 0 1 0 .1,0Z", "E0604F B53832", 4),
    ];

    public IEnumerable<MadeFile> List(Content content) =>
        [new("ui/entrance/logo.png", Path.GetFileName(Fonts.Main.Path), Draw), new("builtin/icon.png", "", DrawIcon)];

    static byte[] DrawIcon() => Picture.Draw(IconSize, IconSize, canvas =>
    {
        canvas.Scale(IconSize / 384f);
        // Brings the shield's middle, (960, 208), to the middle of a square of 384. With its edge
        // the shield is 377 high, so it just fits.
        canvas.Translate(192 - 960, 192 - 208);
        canvas.Paint(Arms[..3]);
    });

    static byte[] Draw() => Picture.Draw(Width, Height, canvas =>
    {
        // A point goes through these from the last to the first: 960 becomes 0, is scaled, and
        // lands at 650.
        canvas.Translate(Width / 2f, 8);
        canvas.Scale(Scale);
        canvas.Translate(-960, 0);
        using (var glow = new SKPaint { Color = SKColor.Parse("8C2A1A5A"), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 26) })
            canvas.DrawOval(960, 250, 650, 120, glow);
        canvas.Paint(Arms);
        using var font = GoldenLetters.Font(LetterSize);
        // Has to come before DrawRibbon, which sets the font to 36.
        DrawWords(canvas, font);
        DrawRibbon(canvas, font);
    });

    static void DrawWords(SKCanvas canvas, SKFont font)
    {
        var letters = Words.Select((letter, i) =>
        {
            // 2.5 is the middle of six letters and must change with their number. The outermost
            // stand 480 from the centre, 18 lower and turned by 4 degrees; the two in the middle
            // are raised by 4 and turned by .8.
            var (x, arch) = (960 + (i - 2.5f) * Step, MathF.Abs(i - 2.5f) switch { > 2 => 18, > 1 => 4, _ => -4f });
            var path = font.GetTextPath(letter.ToString(), new SKPoint(x - font.MeasureText(letter.ToString()) / 2, BaseLine + arch));
            path.Transform(SKMatrix.CreateRotationDegrees((i - 2.5f) * 1.6f, x, 240));
            return path;
        }).ToList();
        GoldenLetters.Draw(canvas, letters);
    }

    static void DrawRibbon(SKCanvas canvas, SKFont font)
    {
        using var ribbon = SKPath.ParseSvgPathData("M660,412L638,442 660,472H1260L1282,442 1260,412Z");
        using var night = new SKPaint { IsAntialias = true, Color = SKColor.Parse("221A4A") };
        using var line = new SKPaint { IsAntialias = true, Color = SKColor.Parse("E9B557"), IsStroke = true, StrokeWidth = 3.5f };
        canvas.DrawPath(ribbon, night);
        canvas.DrawPath(ribbon, line);
        using var ink = new SKPaint { IsAntialias = true, Color = SKColor.Parse("FFE9B8") };
        font.Size = 36;
        const float spacing = 9;
        // 18 characters have 17 gaps, so 153 is added to the text's width before half of it is
        // taken off the centre.
        var x = 960 - (font.MeasureText(Below) + spacing * (Below.Length - 1)) / 2;
        foreach (var letter in Below)
        {
            canvas.DrawText(letter.ToString(), x, 455, font, ink);
            x += font.MeasureText(letter.ToString()) + spacing;
        }
    }
}
