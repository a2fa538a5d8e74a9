using System.Numerics;

namespace Velmora.Engine;

/// <summary>A picture of the interface. It moves into a shared atlas when it is first drawn; very large ones stay on their own.</summary>
public sealed class Sprite(string name, int width, int height, byte[]? pixels = null) : Texture(width, height, pixels)
{
    public Sprite(string name, Texture picture) : this(name, picture.Width, picture.Height, picture.Pixels) { }

    public string Name => name;

    /// <summary>The point, in shares of it, that lies where it is put.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f);

    internal SpritePlace? Place;

    /// <summary>Reads its file once more, on any thread; null when that has gone. Only with it are pixels ever let go.</summary>
    internal Func<byte[]?>? ReadAgain { get; init; }

    WeakReference<byte[]>? _used;

    /// <summary>They have done their work, in the atlas or in a face: from now on they stay only until the memory is needed.</summary>
    internal void LetGoOfPixels()
    {
        if (ReadAgain is not null && DropPixels() is { } pixels)
            _used = new(pixels);
    }

    protected override byte[]? FindPixels()
    {
        if (ReadAgain is null || IsDisposed)
            return null;
        if (_used is { } used && used.TryGetTarget(out var kept))
            return kept;
        var pixels = ReadAgain();
        _used = pixels is null ? null : new(pixels);
        return pixels;
    }

    public override void Dispose()
    {
        PictureAtlas.Free(this);
        base.Dispose();
    }
}

/// <summary>Where a sprite lies: on which texture, and its edges in shares of that, y up.</summary>
sealed record SpritePlace(Texture Texture, Area Part, PictureAtlas.Slot? Slot);
