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

    public byte[] ToPng()
    {
        using var bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        Marshal.Copy(Rgba, 0, bitmap.GetPixels(), Rgba.Length);
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    public static Picture FromPng(byte[] png)
    {
        using var bitmap = SKBitmap.Decode(png, new SKImageInfo { ColorType = SKColorType.Rgba8888, AlphaType = SKAlphaType.Unpremul })
            ?? throw new InvalidDataException("This is no picture.");
        return new(bitmap.Width, bitmap.Height, bitmap.Bytes);
    }
}
