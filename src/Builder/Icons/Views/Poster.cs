/*
 * Puts a picture together in layers: the blurred place, a dusk over it, a glow, the things and
 * last the words. ToFile only describes the file and names what it reads in Uses; Draw waits in
 * the delegate. Title decides the layout: with one, the things keep to the right, and without one
 * they take nearly the whole picture. The record's own text shows Things only as an array type,
 * which is why ToFile joins them on behind it.
 */
using SkiaSharp;
using Velmora.Builder.Icons.Goods;
using Velmora.Engine;

namespace Velmora.Builder.Icons.Views;

/// <summary>A place with things before it, and words if there is something to say.</summary>
sealed record Poster(string Place, string[] Things)
{
    const int Quality = 90;
    static readonly SKColor Night = SKColor.Parse("221A4A");

    public string Title { get; init; } = "";
    public string Below { get; init; } = "";

    /// <summary>
    /// Made by PlacePictures under the same path. Being private, it stays out of the record's text.
    /// </summary>
    string PlaceFile => $"img_place/pack/{Place}.jpg";

    /// <param name="content">Where place and things come from.</param>
    /// <param name="path">Of the finished picture.</param>
    public MadeFile ToFile(Content content, string path, int width, int height) =>
        new(path, $"{this} {string.Join(' ', Things)} {width} {height}", () => Draw(content, width, height)) { Uses = [PlaceFile, .. Things] };

    byte[] Draw(Content content, int width, int height)
    {
        using var picture = new SKBitmap(width, height);
        using (var canvas = new SKCanvas(picture))
        {
            DrawPlace(canvas, content.Read(PlaceFile), width, height);
            // On a banner 797 wide the things get the strip from 446 to 781.
            var room = Title.Length > 0 ? new SKRect(width * .56f, 0, width * .98f, height)
                : new SKRect(width * .06f, height * .1f, width * .94f, height * .94f);
            // Both character and characterbig begin so, and both count as people.
            DrawThings(canvas, [.. Things.Select(thing => (Large(content, thing), thing.StartsWith("icon_character")))], room, height);
            if (Title.Length > 0)
                DrawWords(canvas, width, height);
        }
        using var data = picture.Encode(SKEncodedImageFormat.Jpeg, Quality);
        return data.ToArray();
    }

    /// <summary>Taken anew where that is possible: an icon would be blurred.</summary>
    static byte[] Large(Content content, string thing) => GoodsPhotographs.All.TryGetValue(thing, out var make) ? make().Photograph(512) : content.Read(thing);

    /// <summary>Fills the picture, out of focus and darker towards the ground, so that what stands before it comes forward.</summary>
    static void DrawPlace(SKCanvas canvas, byte[] file, int width, int height)
    {
        using var place = SKBitmap.Decode(file);
        using var image = SKImage.FromBitmap(place);
        // The larger ratio covers both sides, and a twentieth more leaves some to spare all round.
        // 640 by 360 on a banner of 797 by 344: 1.245 * 1.05 = 1.31, which gives 837 by 471.
        var scale = Math.Max((float)width / place.Width, (float)height / place.Height) * 1.05f;
        var (w, h) = (place.Width * scale, place.Height * scale);
        using (var soft = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(2.2f, 2.2f, SKShaderTileMode.Clamp) })
            canvas.DrawImage(image, SKRect.Create((width - w) / 2, (height - h) * .35f, w, h),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), soft);
        using var dusk = new SKPaint();
        dusk.Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, height), [Night.WithAlpha(30), Night.WithAlpha(60), Night.WithAlpha(150)],
            SKShaderTileMode.Clamp);
        canvas.DrawRect(0, 0, width, height, dusk);
    }

    /// <summary>
    /// The first in the middle and in front, the others a little smaller beside it. People are cut off by the picture's edge, not in the air.
    /// </summary>
    static void DrawThings(SKCanvas canvas, List<(byte[] File, bool IsPerson)> files, SKRect room, int height)
    {
        // Height or width, whichever is tighter: in a hint's room of 704 by 497 one thing gets
        // 428, by height, and three get 324, by width.
        var size = Math.Min(room.Height * (files.Count == 1 ? .86f : .74f), room.Width * (files.Count switch { 1 => .8f, 2 => .56f, _ => .46f }));
        using var glow = new SKPaint();
        glow.Shader = SKShader.CreateRadialGradient(new(room.MidX, room.MidY), room.Height * .62f, [SKColor.Parse("B8FFF3D0"), SKColor.Parse("00FFE9A8")],
            SKShaderTileMode.Clamp);
        // Wider than the gradient's radius on every side, so the glow has faded before the
        // rectangle ends.
        canvas.DrawRect(room.MidX - room.Height, room.Top - room.Height, room.Height * 2, room.Height * 3, glow);
        // Backwards, so that the first covers the others.
        for (var i = files.Count - 1; i >= 0; i--)
        {
            using var bitmap = SKBitmap.Decode(files[i].File);
            using var image = SKImage.FromBitmap(bitmap);
            // Two stand at either side of the middle, three at middle, left and right; a fourth
            // would share the place of the third.
            var side = files.Count == 2 ? (i == 0 ? -.5f : .5f) : i switch { 0 => 0, 1 => -1, _ => 1f };
            var own = size * (i == 0 ? 1 : .82f);
            var (x, y) = (room.MidX + side * size * .74f, room.MidY + (i == 0 ? size * .06f : size * -.02f));
            // The image's lower edge meets the picture's, whatever the room. Only things get a
            // shadow, drawn first so that it lies beneath them.
            if (files[i].IsPerson)
                y = height - own / 2;
            else
                using (var shadow = new SKPaint { Color = Night.WithAlpha(110), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, own * .03f) })
                    canvas.DrawOval(x, y + own * .49f, own * .36f, own * .06f, shadow);
            canvas.DrawImage(image, SKRect.Create(x - own / 2, y - own / 2, own, own), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
    }

    void DrawWords(SKCanvas canvas, int width, int height)
    {
        using var font = new SKFont(SKTypeface.FromFile(Fonts.Main.Path, Fonts.Main.Face), 1);
        Write(Title, height * .23f, height * .5f, "FFFDF0", "F5B14A", 13);
        Write(Below, height * .105f, height * .72f, "FFF6E2", "FFF6E2", 7);

        void Write(string text, float size, float line, string from, string to, float edge)
        {
            // Shrinks what is wider than 52 % of the picture, and never enlarges. A title that
            // measures 500 at 79, where 414 are allowed, is set at about 65. Measure leaves its
            // size in the shared font, so this assignment has to come after it; the 1 keeps empty
            // text from dividing by zero.
            font.Size = Math.Min(size, size * width * .52f / Math.Max(1, Measure(text, size)));
            using var path = font.GetTextPath(text, new SKPoint(width * .055f, line));
            using (var dark = new SKPaint { IsAntialias = true, Color = Night, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = edge,
                StrokeJoin = SKStrokeJoin.Round })
                canvas.DrawPath(path, dark);
            using var paint = new SKPaint { IsAntialias = true };
            paint.Shader = SKShader.CreateLinearGradient(new(0, line - font.Size * .8f), new(0, line + font.Size * .1f),
                [SKColor.Parse(from), SKColor.Parse(to)], SKShaderTileMode.Clamp);
            canvas.DrawPath(path, paint);
        }

        float Measure(string text, float size)
        {
            font.Size = size;
            return font.MeasureText(text);
        }
    }
}
