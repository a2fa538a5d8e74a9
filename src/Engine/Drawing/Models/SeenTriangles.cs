using System.Numerics;

namespace Velmora.Engine;

/// <summary>
/// Of the triangles of a place, those that a camera can see: they show it their front and lie in the picture. All others' corners need not be worked out.
/// It looks anew only when the camera has moved.
/// </summary>
sealed unsafe class SeenTriangles : IDisposable
{
    const int BlockSize = 64 * 3;           // corners; what was built together lies together
    const float OnEdge = .001f;             // metres

    static int[] _chosen = [];

    readonly int[] _corners;
    readonly Vector4[] _planes;             // of each triangle
    readonly Box[] _blocks;
    int[]? _order;                          // in which the blocks are drawn
    (Matrix4x4 ToClip, bool IsDouble) _view;
    uint _buffer;
    int _count;

    /// <summary>Their order counts, because what lies behind shows through.</summary>
    public bool IsGlass { get; init; }

    public SeenTriangles(IReadOnlyList<MeshVertex> vertices, int[] corners)
    {
        _corners = corners;
        _planes = new Vector4[corners.Length / 3];
        _blocks = new Box[(corners.Length + BlockSize - 1) / BlockSize];
        Array.Fill(_blocks, Box.Nothing);
        for (var i = 0; i < corners.Length; i += 3)
        {
            var (a, b, c) = (vertices[corners[i]].Position, vertices[corners[i + 1]].Position, vertices[corners[i + 2]].Position);
            var front = Vector3.Cross(b - a, c - a);
            front /= MathF.Max(front.Length(), 1e-12f);
            _planes[i / 3] = new Vector4(front, -Vector3.Dot(front, a));
            _blocks[i / BlockSize] = _blocks[i / BlockSize].With(a).With(b).With(c);
        }
    }

    /// <summary>The corners that are drawn next come from here; returns how many.</summary>
    /// <param name="toClip">From the model to the picture.</param>
    /// <param name="isDouble">Their backs are drawn, too.</param>
    public int Bind(in Matrix4x4 toClip, bool isDouble)
    {
        if (_buffer == 0)
            fixed (uint* buffer = &_buffer)
                Gl.GenBuffers(1, buffer);
        Gl.BindBuffer(Gl.ElementArrayBuffer, _buffer);
        if (_view == (toClip, isDouble))
            return _count;
        _view = (toClip, isDouble);
        var chosen = Choose(toClip, isDouble);
        _count = chosen.Length;
        fixed (void* data = chosen)
            Gl.BufferData(Gl.ElementArrayBuffer, _count * sizeof(int), data, Gl.StreamDraw);
        return _count;
    }

    /// <summary>Their corners; good until somebody chooses again.</summary>
    public ReadOnlySpan<int> Choose(in Matrix4x4 toClip, bool isDouble)
    {
        if (_chosen.Length < _corners.Length)
            _chosen = new int[_corners.Length];
        var columns = Matrix4x4.Transpose(toClip);
        var (x, y, w) = (columns.GetRow(0), columns.GetRow(1), columns.GetRow(3));
        ReadOnlySpan<Vector4> sides = [w + x, w - x, w + y, w - y];
        var (eye, least, count) = (FindEye(toClip), isDouble ? float.MinValue : -OnEdge, 0);
        foreach (var block in _order ??= Sort(columns.GetRow(2)))
        {
            if (IsOutside(_blocks[block], sides))
                continue;
            var end = Math.Min((block + 1) * BlockSize, _corners.Length);
            for (var i = block * BlockSize; i < end; i += 3)
                if (Vector4.Dot(_planes[i / 3], eye) > least)
                {
                    _chosen[count] = _corners[i];
                    _chosen[count + 1] = _corners[i + 1];
                    _chosen[count + 2] = _corners[i + 2];
                    count += 3;
                }
        }
        return _chosen.AsSpan(0, count);
    }

    /// <summary>
    /// The nearest first, for what they hide need not be coloured. It stays as the first camera sees it: where two surfaces lie in one plane,
    /// another order would show the other one.
    /// </summary>
    int[] Sort(Vector4 depth)
    {
        var blocks = Enumerable.Range(0, _blocks.Length);
        return [.. IsGlass ? blocks : blocks.OrderBy(i => Vector4.Dot(depth, new Vector4(_blocks[i].Middle, 1)))];
    }

    /// <summary>Where the camera is, seen from the model; without perspective a direction, whose last part is 0.</summary>
    static Vector4 FindEye(in Matrix4x4 toClip)
    {
        _ = Matrix4x4.Invert(toClip, out var back);
        var eye = -back.GetRow(2);                  // what has depth, but neither height nor width nor distance
        return eye / MathF.Max(MathF.Abs(eye.W), 1e-6f * eye.Length());
    }

    static bool IsOutside(in Box box, ReadOnlySpan<Vector4> sides)
    {
        var (middle, half) = (new Vector4(box.Middle, 1), box.Size / 2);
        foreach (var side in sides)
            if (Vector4.Dot(side, middle) + Vector3.Dot(Vector3.Abs(side.AsVector3()), half) < 0)
                return true;
        return false;
    }

    public void Dispose()
    {
        if (_buffer != 0 && Gpu.IsReady)
            fixed (uint* buffer = &_buffer)
                Gl.DeleteBuffers(1, buffer);
        _buffer = 0;
    }
}
