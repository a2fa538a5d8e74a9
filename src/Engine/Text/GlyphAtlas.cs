namespace Velmora.Engine;

/// <summary>All letters that have been shown, as distance fields in one picture that grows downwards.</summary>
static unsafe class GlyphAtlas
{
    const int Width = 2048, FirstHeight = 1024, LastHeight = 8192;

    static readonly List<Glyph> Wanted = [], Placed = [];
    static byte[] _pixels = new byte[Width * FirstHeight];
    static int _x, _y, _rowHeight;
    static int _changedFrom = int.MaxValue, _changedTo;
    static int _sentHeight;
    static uint _texture;

    /// <summary>Counts all letters that were ever drawn into it.</summary>
    public static int Count { get; private set; }

    static int Height => _pixels.Length / Width;

    /// <summary>Asks for a letter's field, which <see cref="Fill"/> brings.</summary>
    public static void Want(Glyph glyph)
    {
        glyph.IsPlaced = true;
        Wanted.Add(glyph);
    }

    /// <summary>Draws everything asked for, on all cores; false when nothing was.</summary>
    public static bool Fill()
    {
        if (Wanted.Count == 0)
            return false;
        DrawWanted();
        return true;
    }

    static void DrawWanted()
    {
        var pictures = new GlyphPicture?[Wanted.Count];
        if (pictures.Length < 4)
            for (var i = 0; i < pictures.Length; i++)
                pictures[i] = Wanted[i].Make();
        else
            Parallel.For(0, pictures.Length, i => pictures[i] = Wanted[i].Make());
        for (var i = 0; i < pictures.Length; i++)
            if (pictures[i] is { } picture)
                Place(Wanted[i], picture);
        Wanted.Clear();
    }

    static void Place(Glyph glyph, GlyphPicture picture)
    {
        Count++;
        if (_x + picture.Width > Width)
            (_x, _y, _rowHeight) = (0, _y + _rowHeight, 0);
        if (_y + picture.Height > Height)
            Grow();
        for (var row = 0; row < picture.Height; row++)
            picture.Field.AsSpan(row * picture.Width, picture.Width).CopyTo(_pixels.AsSpan((_y + row) * Width + _x));
        glyph.Field = new(_x, _y, picture.Width, picture.Height, picture.Left, picture.Top, picture.Size);
        Placed.Add(glyph);
        _changedFrom = Math.Min(_changedFrom, _y);
        _changedTo = Math.Max(_changedTo, _y + picture.Height);
        _x += picture.Width;
        _rowHeight = Math.Max(_rowHeight, picture.Height);
    }

    static void Grow()
    {
        if (Height < LastHeight)
            Array.Resize(ref _pixels, _pixels.Length * 2);
        else
            Forget();
    }

    /// <summary>Begins anew: whatever is still shown asks again.</summary>
    static void Forget()
    {
        foreach (var glyph in Placed)
            (glyph.Field, glyph.IsPlaced) = (null, false);
        Placed.Clear();
        Array.Clear(_pixels);
        (_x, _y, _rowHeight, _changedFrom, _changedTo) = (0, 0, 0, 0, Height);
    }

    /// <summary>Binds the picture, after sending what is new.</summary>
    public static void Bind()
    {
        if (_texture == 0)
            fixed (uint* id = &_texture)
                Gl.GenTextures(1, id);
        Gl.BindTexture(Gl.Texture2D, _texture);
        if (_changedFrom >= _changedTo && _sentHeight == Height)
            return;
        Gl.PixelStorei(Gl.UnpackAlignment, 1);
        fixed (byte* pixels = _pixels)
            if (_sentHeight != Height)
            {
                Gl.TexImage2D(Gl.Texture2D, 0, (int)Gl.R8, Width, Height, 0, Gl.Red, Gl.UnsignedByte, pixels);
                Gl.TexParameteri(Gl.Texture2D, Gl.MinFilter, Gl.Linear);
                Gl.TexParameteri(Gl.Texture2D, Gl.MagFilter, Gl.Linear);
            }
            else
                Gl.TexSubImage2D(Gl.Texture2D, 0, 0, _changedFrom, Width, _changedTo - _changedFrom, Gl.Red, Gl.UnsignedByte, pixels + _changedFrom * Width);
        Gl.PixelStorei(Gl.UnpackAlignment, 4);
        (_sentHeight, _changedFrom, _changedTo) = (Height, int.MaxValue, 0);
    }

    /// <summary>The window has gone, and with it the texture.</summary>
    public static void Lose() => (_texture, _sentHeight) = (0, 0);
}
