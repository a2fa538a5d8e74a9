using System.Runtime.InteropServices;
using SkiaSharp;

namespace Velmora.Builder.Photo;

/// <summary>Finished pixels: red, green, blue and alpha of each, row by row.</summary>
public sealed record Picture(int Width, int Height, byte[] Rgba)
{
    /// <summary>Laid on a plain colour, given as 0xRRGGBB.</summary>
    public Picture On(int color)
    {
        var rgba = new byte[Rgba.Length];
        for (var i = 0; i < rgba.Length; i += 4)
        {
            int alpha = Rgba[i + 3];
            for (var c = 0; c < 3; c++)
                rgba[i + c] = (byte)((Rgba[i + c] * alpha + (color >> (16 - 8 * c) & 255) * (255 - alpha)) / 255);
            rgba[i + 3] = 255;
        }
        return this with { Rgba = rgba };
    }

    /// <summary>Colour and alpha, 0 to 1, at a place from the upper left (0, 0) to the lower right (1, 1), mixed from the nearest four pixels.</summary>
    public Vector4 At(Vector2 place)
    {
        var x = Math.Clamp(place.X * Width - .5f, 0, Width - 1);
        var y = Math.Clamp(place.Y * Height - .5f, 0, Height - 1);
        int left = Math.Min((int)x, Width - 2), top = Math.Min((int)y, Height - 2);
        return Vector4.Lerp(Vector4.Lerp(Pixel(left, top), Pixel(left + 1, top), x - left),
            Vector4.Lerp(Pixel(left, top + 1), Pixel(left + 1, top + 1), x - left), y - top);
    }

    Vector4 Pixel(int x, int y)
    {
        var i = (y * Width + x) * 4;
        return new Vector4(Rgba[i], Rgba[i + 1], Rgba[i + 2], Rgba[i + 3]) / 255;
    }

    /// <summary>For the round frame of talks: what a side would cut off straight ends inside the frame's ring. The rest may stand out over it.</summary>
    public Picture Rounded()
    {
        float Reach(float ring, int from, int step, int count) => Enumerable.Range(0, count).Any(i => Rgba[(from + i * step) * 4 + 3] > 0) ? ring : .5f;
        var (left, right) = (Reach(.43f, 0, Width, Height), Reach(.43f, Width - 1, Width, Height));
        var (top, bottom) = (Reach(.4f, 0, 1, Width), Reach(.455f, (Height - 1) * Width, 1, Width));
        var rgba = (byte[])Rgba.Clone();
        for (var y = 0; y < Height; y++)
            for (var x = 0; x < Width; x++)
            {
                var (across, down) = ((x + .5f) / Width - .5f, (y + .5f) / Height - .5f);
                var (side, end) = (across < 0 ? left : right, down < 0 ? top : bottom);
                if (side < .5f || end < .5f)
                    rgba[(y * Width + x) * 4 + 3] = (byte)(Rgba[(y * Width + x) * 4 + 3]
                        * Math.Clamp((1 - new Vector2(across / side, down / end).Length()) * Width / 2 + .5f, 0, 1));
            }
        return this with { Rgba = rgba };
    }

    public byte[] ToPng() => Encode(ToPng);

    /// <summary>For large pictures without clear places.</summary>
    public byte[] ToJpeg(int quality) => Encode(bitmap =>
    {
        using var data = bitmap.Encode(SKEncodedImageFormat.Jpeg, quality);
        return data.ToArray();
    });

    byte[] Encode(Func<SKBitmap, byte[]> encode)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        Marshal.Copy(Rgba, 0, bitmap.GetPixels(), Rgba.Length);
        return encode(bitmap);
    }

    /// <summary>A twentieth larger than with the usual settings, in a fifth of the time.</summary>
    static byte[] ToPng(SKBitmap bitmap)
    {
        using var pixels = bitmap.PeekPixels();
        using var data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.None, 3))!;
        return data.ToArray();
    }

    /// <summary>A PNG that is drawn instead of photographed, on nothing.</summary>
    public static byte[] Draw(int width, int height, Action<SKCanvas> draw, SKAlphaType alpha = SKAlphaType.Unpremul)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, alpha));
        using (var canvas = new SKCanvas(bitmap))
            draw(canvas);
        return ToPng(bitmap);
    }

    /// <summary>The same with 0, 0 in the middle.</summary>
    public static byte[] DrawCentred(int width, int height, Action<SKCanvas> draw, SKAlphaType alpha = SKAlphaType.Unpremul) => Draw(width, height, canvas =>
    {
        canvas.Translate(width / 2f, height / 2f);
        draw(canvas);
    }, alpha);

    public static Picture FromPng(byte[] png)
    {
        using var codec = SKCodec.Create(new MemoryStream(png)) ?? throw new InvalidDataException("This is no picture.");
        using var bitmap = SKBitmap.Decode(codec, codec.Info.WithColorType(SKColorType.Rgba8888).WithAlphaType(SKAlphaType.Unpremul));
        return new(bitmap.Width, bitmap.Height, bitmap.Bytes);
    }
}
