using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmora.Engine;

/// <summary>What a quad is, for the shader.</summary>
enum QuadKind : byte { Picture, Letter, Frame, Plain }

[StructLayout(LayoutKind.Sequential)]
struct QuadCorner
{
    /// <summary>Canvas units.</summary>
    public Vector2 Position;
    /// <summary>Pictures: shares of the texture. Letters: pixels of the atlas. Frames: canvas units from the middle.</summary>
    public Vector2 Local;
    /// <summary>Letters: how far the edge moves outwards. Frames: half size, first layer, scale.</summary>
    public Vector4 Form;
    /// <summary>Bytes red to alpha, not multiplied.</summary>
    public uint Color;
    public QuadKind Kind;
    public byte Press, Hover, Grey, Layers, Shine, None1, None2;
}

/// <summary>
/// Takes what the interface shows as quads, in order, in units of the element that is being painted. They are drawn together;
/// only another texture, or a model or particles in between, begins a new draw.
/// </summary>
public sealed unsafe partial class Painter
{
    readonly record struct Batch(int First, int Count, Texture? Texture, IDrawnInPlace? Thing, float Alpha);

    QuadCorner[] _corners = new QuadCorner[4 * 1024];
    int _count;                                     // corners
    readonly List<Batch> _batches = [];
    int _batchStart;
    Texture? _texture;

    // How the element that is being painted lies and looks
    internal Matrix3x2 At;
    internal Area Cut;
    internal float Alpha = 1;
    internal UIMaterial? Material;

    internal void Begin()
    {
        (_count, _batchStart, _texture) = (0, 0, null);
        _batches.Clear();
    }

    void EndBatch()
    {
        if (_count > _batchStart)
            _batches.Add(new(_batchStart / 4, (_count - _batchStart) / 4, _texture, null, 1));
        (_batchStart, _texture) = (_count, null);
    }

    internal void Thing(IDrawnInPlace thing)
    {
        EndBatch();
        _batches.Add(new(0, 0, null, thing, Alpha));
    }

    /// <summary>A picture over an area.</summary>
    /// <param name="picture">What is shown; a sprite comes from the shared atlas.</param>
    /// <param name="area">Where, seen from the element's pivot.</param>
    /// <param name="color">The picture is multiplied with it.</param>
    /// <param name="part">The part of the picture that is shown, in shares of it, y up.</param>
    public void Picture(Texture picture, Area area, Color color, Area? part = null)
    {
        var shown = part ?? new(Vector2.Zero, Vector2.One);
        if (picture is Sprite sprite)
        {
            var place = PictureAtlas.PlaceOf(sprite);
            shown = new(place.Part.Min + shown.Min * place.Part.Size, place.Part.Min + shown.Max * place.Part.Size);
            picture = place.Texture;
        }
        if (_texture is not null && _texture != picture)
            EndBatch();
        _texture = picture;
        Quad(area, shown.Min, shown.Max, default, color.ToBytes(), new() { Kind = QuadKind.Picture });
    }

    /// <summary>An area of one colour.</summary>
    public void Plain(Area area, Color color) => Quad(area, default, default, default, color.ToBytes(), new() { Kind = QuadKind.Plain });

    /// <summary>A picture of which only a part like that of a clock is seen, clockwise from the top.</summary>
    internal void Sector(Sprite sprite, Area area, Color color, float share)
    {
        var first = _count;
        Picture(sprite, area, color);
        for (var i = first; i < _count; i++)
        {
            ref var corner = ref _corners[i];
            var place = sprite.Place!.Part;
            var (x, y) = ((corner.Local.X - place.Center.X) / place.Size.X, (corner.Local.Y - place.Center.Y) / place.Size.Y);
            corner.Form = new(x, y, share, 1);
        }
    }

    internal void Frame(FrameStyle frame, Area area, Color color, float press, float hover)
    {
        var half = area.Size / 2;
        var reach = new Vector2(frame.Reach);
        Quad(new(area.Min - reach, area.Max + reach), -half - reach, half + reach, new(half, frame.FirstLayer, frame.ScaleAt(area.Size.Y)), color.ToBytes(),
            new() { Kind = QuadKind.Frame, Layers = (byte)frame.LayerCount, Press = (byte)(press * 255), Hover = (byte)(hover * 255) });
    }

    /// <summary>A letter or symbol with its pen at a place.</summary>
    /// <returns>False while its picture is still to be made.</returns>
    internal bool Letter(Glyph glyph, Vector2 pen, float size, in TextGradient color, float outwards = 0)
    {
        if (glyph.Field is not { } field)
        {
            if (!glyph.IsPlaced)
                GlyphAtlas.Want(glyph);
            return false;
        }
        var pixel = size / GlyphMaker.Size;
        var corner = pen + new Vector2(field.Left, field.Top) * size;
        var first = _count;
        Quad(new(corner - new Vector2(0, field.Height * pixel), corner + new Vector2(field.Width * pixel, 0)),
            new(field.X, field.Y + field.Height), new(field.X + field.Width, field.Y), new(outwards / pixel, 0, 0, 0), color.BottomLeft.ToBytes(), new() { Kind = QuadKind.Letter });
        if (_count > first && color.TopLeft != color.BottomRight)
            (_corners[first + 1].Color, _corners[first + 2].Color, _corners[first + 3].Color) =
                (Faded(color.BottomRight.ToBytes()), Faded(color.TopRight.ToBytes()), Faded(color.TopLeft.ToBytes()));
        return true;
    }

    uint Faded(uint color) => color & 0xFFFFFF | (uint)((color >> 24) * Alpha + 0.5f) << 24;

    /// <summary>Adds a quad, cut at the edge of the mask above it. Corners run from the lower left against the clock.</summary>
    void Quad(Area area, Vector2 from, Vector2 to, Vector4 form, uint color, QuadCorner look)
    {
        look.Color = Faded(color);
        if (look.Color >> 24 == 0)
            return;
        if (Material is { } material)
            (look.Grey, look.Shine) = ((byte)(material.Grey * 255), material.Shines ? (byte)255 : (byte)0);
        if (At.M12 == 0 && At.M21 == 0)
        {
            if (!CutOff(ref area, ref from, ref to))
                return;
        }
        else if (!Cut.Contains(Vector2.Transform(area.Center, At)))
            return;                                 // turned things are seen whole or not at all
        if (_count + 4 > _corners.Length)
            Array.Resize(ref _corners, _corners.Length * 2);
        look.Form = form;
        Corner(look, area.Min, from);
        Corner(look, new(area.Max.X, area.Min.Y), new(to.X, from.Y));
        Corner(look, area.Max, to);
        Corner(look, new(area.Min.X, area.Max.Y), new(from.X, to.Y));
    }

    void Corner(in QuadCorner look, Vector2 at, Vector2 local)
    {
        ref var corner = ref _corners[_count++];
        corner = look;
        (corner.Position, corner.Local) = (Vector2.Transform(at, At), local);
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
