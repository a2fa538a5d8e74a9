using Raylib_cs;

namespace Velmora.Engine;

/// <summary>A letter's distance field, top row first.</summary>
/// <param name="Code">The letter; 0 for a symbol.</param>
/// <param name="Size">Pixels of the font size at which it was made.</param>
/// <param name="Left">From the pen to the left edge, in pixels.</param>
/// <param name="Top">From the baseline up to the upper edge, in pixels.</param>
public sealed record GlyphPicture(int Code, float Size, int Left, int Top, int Width, int Height, byte[] Field);

/// <summary>Draws letters from the fonts of this machine. Needs no window and runs on any thread.</summary>
public static unsafe class GlyphMaker
{
    const int LineHeight = 48;                  // pixels from the top to the bottom of a line, by which raylib measures fonts

    /// <summary>Null for letters without a picture, like blanks.</summary>
    public static GlyphPicture? Make(int code)
    {
        var font = Fonts.For(code);
        var size = LineHeight / (font.Ascent + font.Descent);
        var made = Raylib.LoadFontData(font.Data, font.Length, LineHeight, &code, 1, FontType.Default);
        if (made == null)
            return null;
        var image = made->Image;
        GlyphPicture? picture = null;
        if (code > ' ' && image.Data != null && image is { Width: > 0, Height: > 0 })
            picture = new(code, size, made->OffsetX - DistanceField.Reach, (int)(font.Ascent * size) - made->OffsetY + DistanceField.Reach,
                image.Width + 2 * DistanceField.Reach, image.Height + 2 * DistanceField.Reach,
                DistanceField.From(new ReadOnlySpan<byte>(image.Data, image.Width * image.Height), image.Width, image.Height));
        Raylib.UnloadFontData(made, 1);
        return picture;
    }
}
