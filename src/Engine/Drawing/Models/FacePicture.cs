using System.Numerics;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Velmora.Engine;

/// <summary>
/// Paints the parts of a face, which lie just above its skin, into the picture on the skin. Where that picture lies is read from the skin's vertices:
/// it is projected flat from the front.
/// </summary>
sealed class FacePicture
{
    const int Size = 512;
    const int Rim = 4;                          // clear pixels round what is painted
    const int Start = 8, Length = 32;           // in such steps, so that its small copies show the same as those of the whole

    readonly byte[] _pixels = new byte[Size * Size * 4];
    readonly Vector2 _scale, _offset;           // from metres to pixels

    public FacePicture(Mesh skin, ReadOnlySpan<int> corners, Texture picture)
    {
        (_scale, _offset) = Projection(skin, corners);
        if (picture.Pixels is { } pixels)
            for (var y = 0; y < Size; y++)
                for (var x = 0; x < Size; x++)
                    Lay(x, y, Read(picture, pixels, (x + .5f) / Size, (y + .5f) / Size));
        (picture as Sprite)?.LetGoOfPixels();
    }

    /// <summary>From the outermost places that the picture has on the front of the head.</summary>
    static (Vector2 Scale, Vector2 Offset) Projection(Mesh skin, ReadOnlySpan<int> corners)
    {
        Span<MeshVertex> ends = [default, default, default, default];       // left, right, lowest, highest
        var isFirst = true;
        foreach (var corner in corners)
        {
            var v = skin.Vertices[corner];
            if (MeshVertex.Direction(v.Normal).Z < .3f || v.Uv is { X: < .01f, Y: > .99f })
                continue;
            if (isFirst)
                ends.Fill(v);
            isFirst = false;
            if (v.U < ends[0].U) ends[0] = v;
            if (v.U > ends[1].U) ends[1] = v;
            if (v.V < ends[2].V) ends[2] = v;
            if (v.V > ends[3].V) ends[3] = v;
        }
        var scale = new Vector2(
            (ends[1].Uv.X - ends[0].Uv.X) / MathF.Max(1e-4f, ends[1].Position.X - ends[0].Position.X),
            (ends[3].Uv.Y - ends[2].Uv.Y) / MathF.Max(1e-4f, ends[3].Position.Y - ends[2].Position.Y));
        var offset = ends[0].Uv - new Vector2(ends[0].Position.X, ends[0].Position.Y) * scale;
        return (scale * Size, offset * Size);
    }

    /// <summary>Lays a part with its picture over what is there.</summary>
    public void Paint(Mesh mesh, ReadOnlySpan<int> corners, Material material)
    {
        if (material.Picture?.Pixels is not { } pixels)
            return;
        for (var i = 0; i + 2 < corners.Length; i += 3)
            Paint(mesh.Vertices[corners[i]], mesh.Vertices[corners[i + 1]], mesh.Vertices[corners[i + 2]], material, pixels);
        (material.Picture as Sprite)?.LetGoOfPixels();
    }

    void Paint(in MeshVertex a, in MeshVertex b, in MeshVertex c, Material material, byte[] pixels)
    {
        var (pa, pb, pc) = (Place(a), Place(b), Place(c));
        var area = Cross(pb - pa, pc - pa);
        if (MathF.Abs(area) < 1e-3f)
            return;
        var (low, high) = (Vector2.Min(pa, Vector2.Min(pb, pc)), Vector2.Max(pa, Vector2.Max(pb, pc)));
        for (var y = Math.Max(0, (int)low.Y); y <= Math.Min(Size - 1, (int)high.Y); y++)
            for (var x = Math.Max(0, (int)low.X); x <= Math.Min(Size - 1, (int)high.X); x++)
            {
                var p = new Vector2(x + .5f, y + .5f);
                var toB = Cross(p - pa, pc - pa) / area;
                var toC = Cross(pb - pa, p - pa) / area;
                // One edge of two neighbours belongs to each pixel on it.
                if (toB < 0 || toC <= 0 || toB + toC > 1)
                    continue;
                var uv = material.PictureAt(a.Uv + (b.Uv - a.Uv) * toB + (c.Uv - a.Uv) * toC);
                if (uv is { X: >= 0 and <= 1, Y: >= 0 and <= 1 })
                    Lay(x, y, Read(material.Picture!, pixels, uv.X, uv.Y));
            }
    }

    Vector2 Place(in MeshVertex v) => new Vector2(v.Position.X, v.Position.Y) * _scale + _offset;

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>The colour between four pixels; clear ones, which are most, cost next to nothing.</summary>
    static Vector4 Read(Texture from, byte[] bytes, float u, float v)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(bytes.AsSpan());
        var (x, y) = (Math.Clamp(u * from.Width - .5f, 0, from.Width - 1), Math.Clamp(v * from.Height - .5f, 0, from.Height - 1));
        var (left, below) = ((int)x, (int)y);
        var (first, right, up) = (below * from.Width + left, left + 1 < from.Width ? 1 : 0, below + 1 < from.Height ? from.Width : 0);
        var (a, b, c, d) = (pixels[first], pixels[first + right], pixels[first + up], pixels[first + up + right]);
        return (a | b | c | d) >> 24 == 0 ? default
            : Vector4.Lerp(Vector4.Lerp(Unpack(a), Unpack(b), x - left), Vector4.Lerp(Unpack(c), Unpack(d), x - left), y - below);
    }

    void Lay(int x, int y, Vector4 over)
    {
        if (over.W <= 0)
            return;
        ref var pixel = ref MemoryMarshal.Cast<byte, uint>(_pixels.AsSpan())[y * Size + x];
        var mixed = Vector4.Min(new Vector4(255), over + Unpack(pixel) * (1 - over.W / 255) + new Vector4(.5f));
        var parts = Vector128.ConvertToInt32(mixed.AsVector128());
        pixel = (uint)(parts[0] | parts[1] << 8 | parts[2] << 16 | parts[3] << 24);
    }

    static Vector4 Unpack(uint pixel) =>
        Vector128.ConvertToSingle(Vector128.WidenLower(Vector128.WidenLower(Vector128.CreateScalar(pixel).AsByte())).AsInt32()).AsVector4();

    /// <summary>The part that has anything on it, and where in the whole it lies.</summary>
    public (Texture Picture, Area Part) Finish()
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(_pixels.AsSpan());
        var (left, right, below, above) = (Size, 0, Size, 0);
        for (var y = 0; y < Size; y++)
            if (pixels.Slice(y * Size, Size) is var row && row.IndexOfAnyExcept(0u) is >= 0 and var first)
                (left, right, below, above) = (Math.Min(left, first), Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1), Math.Min(below, y), y + 1);
        var ((x, width), (bottom, height)) = (Room(left, right), Room(below, above));
        var part = new byte[width * height * 4];
        for (var y = 0; y < height; y++)
            _pixels.AsSpan(((bottom + y) * Size + x) * 4, width * 4).CopyTo(part.AsSpan(y * width * 4));
        return (new Texture(width, height, part).WithSmallCopies(), new(new Vector2(x, bottom) / Size, new Vector2(x + width, bottom + height) / Size));
    }

    static (int From, int Length) Room(int from, int to)
    {
        from = Math.Max(0, from - Rim) / Start * Start;
        var length = Math.Clamp((to + Rim - from + Length - 1) / Length * Length, Length, Size);
        return (Math.Min(from, Size - length), length);
    }
}
