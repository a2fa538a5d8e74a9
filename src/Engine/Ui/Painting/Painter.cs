using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmora.Engine;

/// <summary>
/// Takes what the interface shows as quads, in order, in units of the element that is being painted, and sorts them into few draws
/// (see <see cref="PaintOrder"/>).
/// </summary>
public sealed partial class Painter
{
    [StructLayout(LayoutKind.Sequential)]
    struct Corner
    {
        /// <summary>Canvas units.</summary>
        public Vector2 Position;
        /// <summary>Pictures: shares of the texture. Letters: pixels of the atlas. Frames: canvas units from the middle.</summary>
        public Vector2 Local;
        /// <summary>Letters: how far the edge moves outwards. Frames: half size, first layer, scale.</summary>
        public Vector4 Form;
        /// <summary>Bytes red to alpha, not multiplied.</summary>
        public uint Color;
        public byte Layers, Press, Hover, Grey;
    }

    const float SmallestCore = 24;                  // canvas units; below that cutting a frame up costs more than it saves

    readonly PaintOrder _order = new();
    Corner[] _corners = new Corner[4 * 1024];
    int _count;

    // How the element that is being painted lies and looks
    internal Matrix3x2 At;
    internal Area Cut;
    internal float Alpha = 1;
    internal UIMaterial? Material;

    void Begin()
    {
        (_count, _groupCount, _level, _used) = (0, 0, 0, Nothing);
        _order.Begin();
    }

    /// <summary>It says nothing about its size.</summary>
    internal void Thing(IDrawnInPlace thing)
    {
        _order.Add(thing, Alpha);
        Use(new(-Canvas.Size / 2, Canvas.Size / 2));
    }

    /// <summary>An area of one colour.</summary>
    public void Plain(Area area, Color color) => Plain(area, color, color);

    void Plain(Area area, Color top, Color bottom)
    {
        var first = _count;
        Quad(PaintKind.Plain, null, area, default, default, default, bottom.ToBytes());
        if (_count > first && top != bottom)
            _corners[first + 2].Color = _corners[first + 3].Color = Faded(top.ToBytes());
    }

    /// <summary>A picture over an area; nothing when it has gone with its bundle.</summary>
    /// <param name="picture">What is shown; a sprite comes from the shared atlas.</param>
    /// <param name="area">Where, seen from the element's pivot.</param>
    /// <param name="color">The picture is multiplied with it.</param>
    /// <param name="part">The part of the picture that is shown, in shares of it, y up.</param>
    public void Picture(Texture picture, Area area, Color color, Area? part = null)
    {
        if (picture.IsDisposed || !Cut.Overlaps(area.Moved(At)))
            return;                                 // what a mask hides needs no place in the atlas
        var shown = part ?? new(Vector2.Zero, Vector2.One);
        if (picture is Sprite sprite)
        {
            var place = PictureAtlas.PlaceOf(sprite);
            shown = shown.Within(place.Part);
            picture = place.Texture;
        }
        Quad(PaintKind.Picture, picture, area, shown.Min, shown.Max, default, color.ToBytes());
    }

    /// <summary>A picture of which only a part like that of a clock is seen, clockwise from the top.</summary>
    internal void Sector(Sprite sprite, Area area, Color color, float share)
    {
        var first = _count;
        Picture(sprite, area, color);
        if (_count == first)
            return;
        var place = PictureAtlas.PlaceOf(sprite).Part;
        for (var i = first; i < _count; i++)
        {
            var from = (_corners[i].Local - place.Center) / place.Size;
            _corners[i].Form = new(from, share, 1);
        }
    }

    /// <summary>A frame of the theme. The middle of a large one is only a colour, which is drawn much faster than its rim.</summary>
    internal void Frame(FrameStyle frame, Area area, Color color, float press, float hover)
    {
        if (frame.LayerCount == 0)
            return;
        var scale = frame.ScaleAt(area.Size.Y);
        var look = new Corner { Layers = (byte)frame.LayerCount, Press = (byte)(press * 255), Hover = (byte)(hover * 255) };
        var form = new Vector4(area.Size / 2, frame.FirstLayer, scale);
        var (tint, middle) = (color.ToBytes(), area.Center);
        var reach = new Vector2(frame.Reach * scale);
        var (min, max) = (area.Min - reach, area.Max + reach);
        if (frame.Core is not { } core || !core.Find(area, scale, press, hover, out var inner, out var top, out var bottom)
            || inner.Size.X < SmallestCore || inner.Size.Y < SmallestCore)
        {
            Rim(new(min, max));
            return;
        }
        Rim(new(min, new(max.X, inner.Min.Y)));
        Rim(new(new(min.X, inner.Max.Y), max));
        Rim(new(new(min.X, inner.Min.Y), new(inner.Min.X, inner.Max.Y)));
        Rim(new(new(inner.Max.X, inner.Min.Y), new(max.X, inner.Max.Y)));
        Plain(inner, top * color, bottom * color);

        void Rim(Area part) => Quad(PaintKind.Frame, null, part, part.Min - middle, part.Max - middle, form, tint, look);
    }

    /// <summary>A letter or symbol with its pen at a place; nothing while its picture is still to be made.</summary>
    internal void Letter(Glyph glyph, Vector2 pen, float size, in TextGradient color, float outwards = 0)
    {
        if (glyph.Field is not { } field)
        {
            if (!glyph.IsPlaced)
                GlyphAtlas.Want(glyph);
            return;
        }
        var pixel = size / field.Size;
        var corner = pen + new Vector2(field.Left, field.Top) * pixel;
        var first = _count;
        Quad(PaintKind.Letter, null, new(corner - new Vector2(0, field.Height * pixel), corner + new Vector2(field.Width * pixel, 0)),
            new(field.X, field.Y + field.Height), new(field.X + field.Width, field.Y), new(Math.Min(outwards / pixel, DistanceField.Reach - 1), 0, 0, 0),
            color.BottomLeft.ToBytes());
        if (_count > first && color.TopLeft != color.BottomRight)
            (_corners[first + 1].Color, _corners[first + 2].Color, _corners[first + 3].Color) =
                (Faded(color.BottomRight.ToBytes()), Faded(color.TopRight.ToBytes()), Faded(color.TopLeft.ToBytes()));
    }

    uint Faded(uint color) => color & 0xFFFFFF | (uint)((color >> 24) * Alpha + 0.5f) << 24;

    /// <summary>Adds a quad, cut at the edge of the mask above it. Corners run from the lower left against the clock.</summary>
    void Quad(PaintKind kind, Texture? texture, Area area, Vector2 from, Vector2 to, Vector4 form, uint color, Corner look = default)
    {
        look.Color = Faded(color);
        if (look.Color >> 24 == 0)
            return;
        if (At.M12 == 0 && At.M21 == 0)
        {
            if (!CutOff(ref area, ref from, ref to))
                return;
        }
        else if (Cut.Size != Canvas.Size && !Cut.Contains(Vector2.Transform(area.Center, At)))
            return;                                 // in a mask, turned things are seen whole or not at all
        if (_count + 4 > _corners.Length)
            Array.Resize(ref _corners, _corners.Length * 2);
        look.Form = form;
        look.Grey = (byte)((Material?.Grey ?? 0) * 255);
        Add(look, area.Min, from);
        Add(look, new(area.Max.X, area.Min.Y), new(to.X, from.Y));
        Add(look, area.Max, to);
        Add(look, new(area.Min.X, area.Max.Y), new(from.X, to.Y));
        var seen = AreaOf(_count - 4);
        _order.Add(new(kind, texture, Material is { Shines: true }), seen);
        Use(seen);
    }

    void Add(in Corner look, Vector2 at, Vector2 local)
    {
        ref var corner = ref _corners[_count++];
        corner = look;
        (corner.Position, corner.Local) = (Vector2.Transform(at, At), local);
    }

    Area AreaOf(int first)
    {
        var (a, b, c, d) = (_corners[first].Position, _corners[first + 1].Position, _corners[first + 2].Position, _corners[first + 3].Position);
        return new(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }

    /// <summary>False when nothing is left.</summary>
    bool CutOff(ref Area area, ref Vector2 from, ref Vector2 to)
    {
        var scale = new Vector2(At.M11, At.M22);
        if (scale.X == 0 || scale.Y == 0)
            return false;
        var (a, b) = ((Cut.Min - At.Translation) / scale, (Cut.Max - At.Translation) / scale);
        var left = new Area(Vector2.Max(area.Min, Vector2.Min(a, b)), Vector2.Min(area.Max, Vector2.Max(a, b)));
        if (left.Min.X >= left.Max.X || left.Min.Y >= left.Max.Y)
            return false;
        if (left == area)
            return true;
        var (size, way) = (area.Size, to - from);
        to = from + (left.Max - area.Min) / size * way;
        from += (left.Min - area.Min) / size * way;
        area = left;
        return true;
    }
}
