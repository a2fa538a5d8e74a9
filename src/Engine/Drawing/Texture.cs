using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Velmora.Engine;

/// <summary>
/// A picture for the graphics card. Rows go from bottom to top, colours are multiplied with their alpha.
/// Without a window it is only a record.
/// </summary>
public unsafe class Texture : IDisposable
{
    uint _id;
    byte[]? _pixels;
    List<uint[]>? _smallCopies;

    /// <param name="width">Pixels.</param>
    /// <param name="height">Pixels.</param>
    /// <param name="pixels">Four bytes each: red, green, blue, alpha.</param>
    public Texture(int width, int height, byte[]? pixels = null) => (Width, Height, _pixels) = (width, height, pixels);

    public int Width { get; private set; }
    public int Height { get; private set; }
    public Vector2 Size => new(Width, Height);

    /// <summary>The largest part of it with that shape, round its middle, in shares of it.</summary>
    internal Area MiddleFor(float shape)
    {
        var wider = Size.X / Size.Y / shape;
        var half = new Vector2(MathF.Min(1, 1 / wider), MathF.Min(1, wider)) / 2;
        return new(new Vector2(.5f) - half, new Vector2(.5f) + half);
    }

    /// <summary>Until it has been drawn for the first time; null for what the graphics card itself draws.</summary>
    public byte[]? Pixels => _pixels ?? FindPixels();

    /// <summary>Pixels that it has let go of.</summary>
    protected virtual byte[]? FindPixels() => null;

    /// <summary>Keeps them no longer; returns what it kept.</summary>
    protected byte[]? DropPixels() => Interlocked.Exchange(ref _pixels, null);

    /// <summary>Repeats beyond its edges; else its last row and column go on.</summary>
    public bool Repeats { get; init; }

    /// <summary>Smooth when drawn much smaller than it is.</summary>
    public bool HasSmallCopies { get; init; } = true;

    public bool IsDisposed { get; private set; }

    /// <summary>Its number in OpenGL, sent there on first use; 0 without a window.</summary>
    internal uint Id
    {
        get
        {
            if (_id == 0 && Gpu.IsReady && !IsDisposed)
                Send();
            return _id;
        }
    }

    /// <summary>Reads a PNG, JPEG or QOI file; on any thread.</summary>
    /// <exception cref="InvalidDataException">The bytes are no such file.</exception>
    public static Texture Decode(ReadOnlySpan<byte> file, string ending)
    {
        Raylib_cs.Image image;
        fixed (byte* bytes = file)
        fixed (byte* type = System.Text.Encoding.ASCII.GetBytes(ending + "\0"))
            image = Raylib.LoadImageFromMemory((sbyte*)type, bytes, file.Length);
        if (image.Data == null || image.Width <= 0 || image.Height <= 0)
            throw new InvalidDataException("it is no picture");
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8A8);
        Raylib.ImageFlipVertical(ref image);
        Raylib.ImageAlphaPremultiply(ref image);
        var pixels = new ReadOnlySpan<byte>(image.Data, image.Width * image.Height * 4).ToArray();
        var texture = new Texture(image.Width, image.Height, pixels);
        Raylib.UnloadImage(image);
        return texture;
    }

    /// <summary>As a PNG file; only while it has <see cref="Pixels"/>.</summary>
    public byte[] ToPng()
    {
        var pixels = (byte[])(Pixels ?? throw new InvalidOperationException("The pixels have gone to the graphics card.")).Clone();
        for (var i = 0; i < pixels.Length; i += 4)
            if (pixels[i + 3] is > 0 and < 255 and var alpha)
                for (var j = i; j < i + 3; j++)
                    pixels[j] = (byte)Math.Min(255, pixels[j] * 255 / alpha);
        fixed (byte* data = pixels)
        {
            var image = new Raylib_cs.Image { Data = data, Width = Width, Height = Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
            image = Raylib.ImageCopy(image);
            Raylib.ImageFlipVertical(ref image);
            int length;
            fixed (byte* type = ".png\0"u8)
            {
                var file = Raylib.ExportImageToMemory(image, (sbyte*)type, &length);
                Raylib.UnloadImage(image);
                var bytes = new ReadOnlySpan<byte>(file, length).ToArray();
                Raylib.MemFree(file);
                return bytes;
            }
        }
    }

    /// <summary>Makes its small copies now, on this thread, so that the first drawing need not wait for them.</summary>
    internal Texture WithSmallCopies()
    {
        _smallCopies = [];
        var last = MemoryMarshal.Cast<byte, uint>(Pixels);
        for (var (width, height) = (Width, Height); (width | height) % 2 == 0; (width, height) = (width / 2, height / 2))
        {
            _smallCopies.Add(SmallCopy.Of(last, width, height));
            last = _smallCopies[^1];
        }
        return this;
    }

    void Send()
    {
        fixed (uint* id = &_id)
            Gl.GenTextures(1, id);
        Gl.BindTexture(Gl.Texture2D, _id);
        var sent = Pixels;
        fixed (byte* pixels = sent)
            Gl.TexImage2D(Gl.Texture2D, 0, (int)Gl.Rgba8, Width, Height, 0, Gl.Rgba, Gl.UnsignedByte, pixels);
        var small = HasSmallCopies && sent is not null;
        if (small && _smallCopies is null)
            Gl.GenerateMipmap(Gl.Texture2D);
        else if (small)
            SendSmallCopies(_smallCopies!);
        Gl.TexParameteri(Gl.Texture2D, Gl.MinFilter, small ? Gl.LinearMipmapLinear : Gl.Linear);
        Gl.TexParameteri(Gl.Texture2D, Gl.MagFilter, Gl.Linear);
        Gl.TexParameteri(Gl.Texture2D, Gl.WrapS, Repeats ? Gl.Repeat : Gl.ClampToEdge);
        Gl.TexParameteri(Gl.Texture2D, Gl.WrapT, Repeats ? Gl.Repeat : Gl.ClampToEdge);
        _pixels = null;
        _smallCopies = null;
    }

    void SendSmallCopies(List<uint[]> copies)
    {
        for (var i = 0; i < copies.Count; i++)
            fixed (uint* pixels = copies[i])
                Gl.TexImage2D(Gl.Texture2D, i + 1, (int)Gl.Rgba8, Width >> i + 1, Height >> i + 1, 0, Gl.Rgba, Gl.UnsignedByte, pixels);
        Gl.TexParameteri(Gl.Texture2D, Gl.MaxLevel, copies.Count);
    }

    /// <summary>Begins anew in another size, with nothing on it.</summary>
    private protected void Clear(int width, int height)
    {
        Forget();
        (Width, Height) = (width, height);
    }

    /// <summary>Takes it off the graphics card.</summary>
    private protected virtual void Forget()
    {
        if (_id != 0 && Gpu.IsReady)
            fixed (uint* id = &_id)
                Gl.DeleteTextures(1, id);
        _id = 0;
        _pixels = null;
    }

    public virtual void Dispose()
    {
        if (IsDisposed)
            return;
        IsDisposed = true;
        Forget();
        GC.SuppressFinalize(this);
    }
}
