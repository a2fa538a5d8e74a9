/*
 * Paints badges round a glyph, and repaints finished pictures as silhouettes or pressed buttons,
 * returning the encoded bytes. Each public picture method hands its steps to Draw, which scales
 * the canvas so that they can work in units of a field, 100 wide by default, whatever the size in
 * pixels. Layers go from back to front: a later, smaller shape hides the middle of the one before,
 * so order and radii together decide which bands stay visible. Place comes after the carrier and
 * fits the glyph's 64-unit field into it.
 */
using SkiaSharp;

namespace Velmora.Builder.Icons.Signs;

/// <summary>Draws glyphs on what carries them, on a field of 100 x 100: an enamel disc with a golden ring, a gem.</summary>
static class Medal
{
    /// <summary>
    /// Pixels for callers of Draw that give no size; with a field of 100, one unit is then 1.6
    /// pixels.
    /// </summary>
    const int Size = 160;

    static readonly SKColor Ink = SKColor.Parse("2A2140");

    public static byte[] Disc(SKPath glyph, Enamel enamel, float share = .5f) => Draw(canvas =>
    {
        // The shadow sits 3 lower than the disc and ends at 53 + 46 = 99, just inside the field.
        // Eight digits put alpha first, so 59 makes it about a third opaque.
        Circle(canvas, 53, 46, SKColor.Parse("590D1230"));
        Circle(canvas, 50, 48, SKColor.Parse("5A2F22"));
        Fill(canvas, Ring(46), "FFE6A8", "D48C32", 8, 92);
        // Gold of radius 46 stays visible down to 39.5, and this ink down to 37.5, where the
        // enamel begins: bands of 6.5 and 2.
        Circle(canvas, 50, 39.5f, Ink);
        using (var face = new SKPaint { IsAntialias = true })
        {
            // The light centre lies up and to the left. The farthest point of the face is 22.4 +
            // 37.5 = 59.9 away from it, so a radius of 60 reaches the dark colour just at the
            // lower right rim.
            face.Shader = SKShader.CreateRadialGradient(new(40, 30), 60, [SKColor.Parse(enamel.Light), SKColor.Parse(enamel.Dark)], SKShaderTileMode.Clamp);
            canvas.DrawCircle(50, 50, 37.5f, face);
        }
        using (var gloss = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha(44) })
        using (var arc = SKPath.ParseSvgPathData("M17 40A35 35 0 0 1 83 40 44 30 0 0 0 17 40Z"))
            canvas.DrawPath(arc, gloss);
        Place(canvas, glyph, enamel, share);
    });

    /// <summary>A cut stone with a number, as skills cost them.</summary>
    public static byte[] Gem(SKPath glyph) => Draw(canvas =>
    {
        // Round joins add only half the edge at the points, so this lowest layer ends at 97 + 2.5
        // = 99.5 and is not cut off by the field.
        Fill(canvas, Glyph.Of("M50 7 95 52 50 97 5 52Z"), "0D1230", "0D1230", 0, 100, 5);
        Fill(canvas, Glyph.Of("M50 4 94 48 50 92 6 48Z"), "F4FFFF", "BDE4F4", 0, 100, 6);
        Fill(canvas, Glyph.Of("M50 11 87 48 50 85 13 48Z"), "8FF0FF", "2A80B8", 10, 88);
        using (var shine = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha(80) })
        using (var facet = SKPath.ParseSvgPathData("M50 11 87 48 66 44 50 30 34 44 13 48Z"))
            canvas.DrawPath(facet, shine);
        // Place reads only the glyph colour of the enamel, so light and dark do not matter here.
        // The drop of -2 also switches on the thick outline.
        Place(canvas, glyph, new("", ""), .52f, "16395E", -2);
    });

    /// <summary>A small plate that can be read in a row of others; an arrow says whether something rises or falls.</summary>
    public static byte[] Tile(SKPath glyph, Enamel enamel, string change) => Draw(canvas =>
    {
        Fill(canvas, Plate(5), "2A2140", "2A2140", 0, 100);
        Fill(canvas, Plate(9), "FFE6A8", "D48C32", 8, 92);
        Fill(canvas, Plate(14), enamel.Light, enamel.Dark, 14, 90);
        // With an arrow the glyph's field shrinks from 60 units to 56, to leave it some room.
        Place(canvas, glyph.At(32, 32, 1), enamel, change.Length > 0 ? .56f : .6f);
        if (change.Length == 0)
            return;
        // Empty text has already returned without an arrow; "_up" points up, and whatever else is
        // given points down.
        var isUp = change == "_up";
        // Scaled by half round 76, the arrow covers 62 to 90; the widest edge below adds 6.5,
        // which ends at 96.5. The path is turned and not the canvas, so the gradient still runs
        // from top to bottom.
        using var arrow = Glyph.Of("M32 4 60 34H44V60H20V34H4Z").At(76, 76, .5f, isUp ? 0 : 180);
        Fill(canvas, arrow, "2A2140", "2A2140", 0, 100, 13);
        Fill(canvas, arrow, "FFF6DC", "FFF6DC", 0, 100, 6);
        Fill(canvas, arrow, isUp ? "8AD85A" : "F27A62", isUp ? "3F9A3A" : "C22F38", 60, 92);
    }, 128, 128);

    /// <summary>
    /// The corner radius shrinks with the inset, which keeps nested plates evenly apart round the
    /// corners: insets 5, 9 and 14 give radii 19, 15 and 10. The inset has to stay below 24.
    /// </summary>
    static SKPath Plate(float inset)
    {
        var plate = new SKPath();
        plate.AddRoundRect(new SKRect(inset, inset, 100 - inset, 100 - inset), 24 - inset, 24 - inset);
        return plate;
    }

    /// <summary>The glyph with its shadow, in the middle, so large a share of the field.</summary>
    static void Place(SKCanvas canvas, SKPath glyph, Enamel enamel, float share, string edge = "591B1236", float drop = 0)
    {
        canvas.Save();
        // The last transform acts first: the glyph's middle goes to the origin, is scaled, then
        // moved here. A share of .5 makes 64 units 50 wide, from 25 to 75.
        canvas.Translate(50, 51 + drop);
        canvas.Scale(share * 100 / 64);
        canvas.Translate(-32, -32);
        // The width is in glyph units, as the canvas is already scaled, and half of it shows
        // outside the shape.
        using var shade = new SKPaint { IsAntialias = true, Color = SKColor.Parse(edge), Style = SKPaintStyle.StrokeAndFill, StrokeWidth = drop == 0 ? 2 : 9,
            StrokeJoin = SKStrokeJoin.Round };
        canvas.Translate(0, 4);
        canvas.DrawPath(glyph, shade);
        canvas.Translate(0, -4);
        // The lowered copy alone gives a shadow; this second one, at the glyph's own place, closes
        // the outline on the upper side too.
        if (drop != 0)
            canvas.DrawPath(glyph, shade);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColor.Parse(enamel.Glyph) };
        canvas.DrawPath(glyph, paint);
        canvas.Restore();
    }

    public static byte[] Draw(Action<SKCanvas> draw, int width = Size, int height = Size, float field = 100) => Picture.Draw(width, height, canvas =>
    {
        // One factor from the width serves both axes, so shapes keep their proportions and the
        // height only decides how much of the field is seen.
        canvas.Scale(width / field);
        draw(canvas);
    });

    /// <summary>Only the outline of somebody, with a question mark: for whom nobody has seen.</summary>
    public static byte[] Unknown(byte[] portrait)
    {
        using var bitmap = SKBitmap.Decode(portrait);
        return Draw(canvas =>
        {
            using var image = SKImage.FromBitmap(bitmap);
            // SrcIn keeps the portrait's alpha and replaces its colours, so the outline comes from
            // the transparent background.
            using var night = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(SKColor.Parse("7C78B4"), SKBlendMode.SrcIn) };
            canvas.DrawImage(image, new SKRect(0, 0, 100, 100), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), night);
            // The last stroke is only half a unit long; its round ends make it the dot of the
            // question mark.
            using var mark = Glyph.Stroke("M20 20Q22 6 33 6 46 6 46 18 46 28 33 32V39M33 50V50.500", 7).At(50, 52, .72f);
            Fill(canvas, mark, "FFF6DC", "E8D8F4", 20, 80);
        }, bitmap.Width, bitmap.Height);
    }

    /// <summary>A picture as it looks under a finger: a little smaller and darker.</summary>
    public static byte[] Pressed(byte[] png)
    {
        using var bitmap = SKBitmap.Decode(png);
        return Draw(canvas =>
        {
            using var image = SKImage.FromBitmap(bitmap);
            // Modulate multiplies the channels by about .82, .78 and .87, which darkens with a
            // slight violet cast and leaves alpha as it was.
            using var paint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(new SKColor(208, 200, 222), SKBlendMode.Modulate) };
            canvas.DrawImage(image, new SKRect(3, 4, 97, 98), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
        }, bitmap.Width, bitmap.Height);
    }

    static SKPath Ring(float radius) => Glyph.Circle(50, 50, radius);

    static void Circle(SKCanvas canvas, float y, float radius, SKColor color)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawCircle(50, y, radius, paint);
    }

    /// <summary>Colours from top to bottom; an edge rounds the corners.</summary>
    public static void Fill(SKCanvas canvas, SKPath path, string from, string to, float top, float bottom, float edge = 0)
    {
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = edge, StrokeJoin = SKStrokeJoin.Round };
        if (edge == 0)
            paint.Style = SKPaintStyle.Fill;
        // Top and bottom are heights in the canvas's current units, not shares of the path; beyond
        // them the end colours go on.
        paint.Shader = SKShader.CreateLinearGradient(new(0, top), new(0, bottom), [SKColor.Parse(from), SKColor.Parse(to)], SKShaderTileMode.Clamp);
        canvas.DrawPath(path, paint);
    }
}
