namespace Velmora.Engine;

/// <summary>The letters that are shown, as distance fields in one picture. It grows; a full one begins anew, and whatever is still shown asks again.</summary>
static unsafe class GlyphAtlas
{
    const int Width = 2048, FirstHeight = 256, UsualHeight = 2048;

    static readonly List<Glyph> Wanted = [], Placed = [], Unsent = [];
    static readonly byte[] Blank = new byte[Width * 72];        // higher than any letter
    static int _height = FirstHeight, _madeHeight;
    static int _x, _y, _rowHeight;
    static int _begunIn;                                        // frame
    static uint _texture;

    /// <summary>Counts all letters that ever took a place in it.</summary>
    public static int Count { get; private set; }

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
        if (Wanted.Count < 4)
            Wanted.ForEach(static glyph => glyph.Make());
        else
            Parallel.ForEach(Wanted, static glyph => glyph.Make());
        foreach (var glyph in Wanted)
            if (glyph.Picture is { } picture)
                Place(glyph, picture);
        Wanted.Clear();
        return true;
    }

    static void Place(Glyph glyph, GlyphPicture picture)
    {
        Count++;
        if (_x + picture.Width > Width)
            (_x, _y, _rowHeight) = (0, _y + _rowHeight, 0);
        if (_y + picture.Height > _height && _height < UsualHeight)
            Grow();
        else if (_y + picture.Height > _height)
            BeginAnew();
        glyph.Field = new(_x, _y, picture.Width, picture.Height, picture.Left, picture.Top, picture.Size);
        Placed.Add(glyph);
        Unsent.Add(glyph);
        _x += picture.Width;
        _rowHeight = Math.Max(_rowHeight, picture.Height);
    }

    static void Grow()
    {
        _height *= 2;
        SendAgain();
    }

    static void SendAgain()
    {
        Unsent.Clear();
        Unsent.AddRange(Placed);
    }

    static void BeginAnew()
    {
        if (_begunIn == GameTime.Frame)
            _height *= 2;                                       // for what is shown at once
        _begunIn = GameTime.Frame;
        foreach (var glyph in Placed)
            (glyph.Field, glyph.IsPlaced) = (null, false);
        Placed.Clear();
        Unsent.Clear();
        (_x, _y, _rowHeight) = (0, 0, 0);
    }

    /// <summary>Binds the picture, after sending what is new.</summary>
    public static void Bind()
    {
        if (_texture == 0)
            fixed (uint* id = &_texture)
                Gl.GenTextures(1, id);
        Gl.BindTexture(Gl.Texture2D, _texture);
        if (_madeHeight != _height)
            Make();
        if (Unsent.Count == 0)
            return;
        Gl.PixelStorei(Gl.UnpackAlignment, 1);
        foreach (var glyph in Unsent)
        {
            var field = glyph.Field!;
            if (field.X == 0)                                   // a new row, where older letters may have been
                Send(0, field.Y, Width, Math.Min(Blank.Length / Width, _height - field.Y), Blank);
            Send(field.X, field.Y, field.Width, field.Height, glyph.Picture!.Field);
        }
        Gl.PixelStorei(Gl.UnpackAlignment, 4);
        Unsent.Clear();
    }

    static void Send(int x, int y, int width, int height, byte[] pixels)
    {
        fixed (byte* data = pixels)
            Gl.TexSubImage2D(Gl.Texture2D, 0, x, y, width, height, Gl.Red, Gl.UnsignedByte, data);
    }

    static void Make()
    {
        Gl.TexParameteri(Gl.Texture2D, Gl.MinFilter, Gl.Linear);
        Gl.TexParameteri(Gl.Texture2D, Gl.MagFilter, Gl.Linear);
        Gl.TexImage2D(Gl.Texture2D, 0, (int)Gl.R8, Width, _height, 0, Gl.Red, Gl.UnsignedByte, null);
        _madeHeight = _height;
    }

    /// <summary>The window has gone, and with it the texture.</summary>
    public static void Lose()
    {
        (_texture, _madeHeight) = (0, 0);
        SendAgain();
    }
}
