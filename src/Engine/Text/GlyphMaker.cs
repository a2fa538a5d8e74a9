using Raylib_cs;

namespace Velmora.Engine;

/// <summary>A letter's distance field, top row first, and where its upper left corner lies from the pen on the baseline, in shares of the font size.</summary>
public sealed record GlyphPicture(int Code, int Width, int Height, float Left, float Top, byte[] Field);

/// <summary>Draws letters from the fonts of this machine. Needs no window and runs on any thread.</summary>
public static unsafe class GlyphMaker
{
    /// <summary>Pixels of the font size at which fields are made.</summary>
    public const float Size = 48 / 1.184f;

    /// <summary>Null for letters without a picture, like blanks.</summary>
    public static GlyphPicture? Make(int code)
    {
        var font = Fonts.For(code);
        var lineHeight = (int)MathF.Round(Size * (font.Ascent + font.Descent));       // raylib measures fonts so
        var size = lineHeight / (font.Ascent + font.Descent);
        GlyphInfo* made;
        fixed (byte* data = font.Data)
            made = Raylib.LoadFontData(data, font.Data.Length, lineHeight, &code, 1, FontType.Default);
        if (made == null)
            return null;
        var image = made->Image;
        GlyphPicture? picture = null;
        if (code > ' ' && image.Data != null && image is { Width: > 0, Height: > 0 })
            picture = new(code, image.Width + 2 * DistanceField.Reach, image.Height + 2 * DistanceField.Reach,
                (made->OffsetX - DistanceField.Reach) / size, (MathF.Truncate(font.Ascent * size) - made->OffsetY + DistanceField.Reach) / size,
                DistanceField.From(new ReadOnlySpan<byte>(image.Data, image.Width * image.Height), image.Width, image.Height));
        Raylib.UnloadFontData(made, 1);
        return picture;
    }
}
