using System.Numerics;

namespace Velmora.Engine;

/// <summary>
/// Brings the sprites that are shown onto few large textures, so that a screen is one draw. Slots lie on steps of eight pixels
/// with a rim of eight round each picture: three smaller copies stay clean.
/// </summary>
static unsafe class PictureAtlas
{
    const int Step = 8, Copies = 3;
    const int Largest = 1100;

    public sealed class Slot(Page page, int x, int y, int width, int height)
    {
        public readonly Page Page = page;
        public readonly int X = x, Y = y, Width = width, Height = height;
    }

    public sealed class Page(int width, int height) : Texture(width, height)
    {
        int _x, _y, _rowHeight;
        readonly List<Slot> _free = [];
        bool _isReady;

        public Slot? Take(int width, int height)
        {
            var again = _free.FindIndex(slot => slot.Width >= width && slot.Height >= height && slot.Width * slot.Height <= 2 * width * height);
            if (again >= 0)
            {
                var slot = _free[again];
                _free.RemoveAt(again);
                return slot;
            }
            if (_x + width > Width)
                (_x, _y, _rowHeight) = (0, _y + _rowHeight, 0);
            if (_y + height > Height)
                return null;
            var fresh = new Slot(this, _x, _y, width, height);
            _x += width;
            _rowHeight = Math.Max(_rowHeight, height);
            return fresh;
        }

        public void GiveBack(Slot slot) => _free.Add(slot);

        public void Bind()
        {
            Gl.BindTexture(Gl.Texture2D, Id);
            if (_isReady)
                return;
            _isReady = true;
            for (var level = 1; level <= Copies; level++)
                Gl.TexImage2D(Gl.Texture2D, level, (int)Gl.Rgba8, Width >> level, Height >> level, 0, Gl.Rgba, Gl.UnsignedByte, null);
            Gl.TexParameteri(Gl.Texture2D, Gl.MaxLevel, Copies);
            Gl.TexParameteri(Gl.Texture2D, Gl.MinFilter, Gl.LinearMipmapLinear);
        }
    }

    static readonly List<Page> Pages = [];

    /// <summary>Most screens need only the first, small one.</summary>
    static readonly (int Width, int Height)[] Sizes = [(2048, 1024), (2048, 2048), (4096, 4096)];

    public static SpritePlace PlaceOf(Sprite sprite) => sprite.Place ??= Place(sprite);

    static SpritePlace Place(Sprite sprite)
    {
        Texture picture = sprite;
        if (picture.Pixels is not { } pixels || picture.Width > Largest || picture.Height > Largest)
            return new(picture, new(Vector2.Zero, Vector2.One), null);
        var (width, height) = (RoundUp(picture.Width), RoundUp(picture.Height));
        var slot = TakeSlot(width, height);
        Send(slot, pixels, picture.Width, picture.Height, width, height);
        sprite.LetGoOfPixels();
        var whole = new Vector2(slot.Page.Width, slot.Page.Height);
        var corner = new Vector2(slot.X + Step, slot.Y + Step);
        return new(slot.Page, new(corner / whole, (corner + sprite.Size) / whole), slot);
    }

    static int RoundUp(int length) => (length + 2 * Step + Step - 1) / Step * Step;

    static Slot TakeSlot(int width, int height)
    {
        foreach (var page in Pages)
            if (page.Take(width, height) is { } slot)
                return slot;
        while (true)                                    // a tall picture passes the first one by
        {
            var size = Sizes[Math.Min(Pages.Count, Sizes.Length - 1)];
            Pages.Add(new Page(size.Width, size.Height));
            if (Pages[^1].Take(width, height) is { } slot)
                return slot;
        }
    }

    /// <summary>Sends the picture, its edges drawn out over the rim, and its smaller copies.</summary>
    static void Send(Slot slot, byte[] pixels, int width, int height, int slotWidth, int slotHeight)
    {
        slot.Page.Bind();
        var full = new uint[slotWidth * slotHeight];
        fixed (byte* source = pixels)
            for (var y = 0; y < slotHeight; y++)
                for (var x = 0; x < slotWidth; x++)
                    full[y * slotWidth + x] = ((uint*)source)[Math.Clamp(y - Step, 0, height - 1) * width + Math.Clamp(x - Step, 0, width - 1)];
        for (var level = 0; ; level++)
        {
            fixed (uint* data = full)
                Gl.TexSubImage2D(Gl.Texture2D, level, slot.X >> level, slot.Y >> level, slotWidth >> level, slotHeight >> level, Gl.Rgba,
                    Gl.UnsignedByte, data);
            if (level == Copies)
                return;
            full = SmallCopy.Of(full, slotWidth >> level, slotHeight >> level);
        }
    }

    public static void Free(Sprite sprite)
    {
        if (sprite.Place?.Slot is { } slot)
            slot.Page.GiveBack(slot);
        sprite.Place = null;
    }

    public static void Lose() => Pages.Clear();
}
