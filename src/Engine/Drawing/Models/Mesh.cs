using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmora.Engine;

/// <summary>How the shader treats a vertex, apart from its colour.</summary>
[Flags]
public enum Look : byte { Plain = 0, Metal = 1, Face = 2, Glow = 4, NoRim = 8 }

/// <summary>A corner of a mesh as the graphics card gets it: 32 bytes. Directions are signed bytes, colours display values.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct MeshVertex
{
    public const int Size = 32;
    /// <summary>Places in a picture reach from minus to plus this.</summary>
    public const float PictureReach = 8;

    public Vector3 Position;
    public uint Normal;
    /// <summary>Where the outline is pushed to; zero draws none.</summary>
    public uint Hull;
    public uint Color;
    public short U, V;
    public byte BoneA, BoneB;
    /// <summary>Share of the first bone out of 255.</summary>
    public byte Weight;
    public Look Look;

    public Vector2 Uv
    {
        readonly get => new Vector2(U, V) * (PictureReach / short.MaxValue);
        set => (U, V) = (Short(value.X), Short(value.Y));
    }

    static short Short(float value) => (short)MathF.Round(Math.Clamp(value / PictureReach, -1, 1) * short.MaxValue);

    public static uint Direction(Vector3 v) => Signed(v.X) | Signed(v.Y) << 8 | Signed(v.Z) << 16;

    public static Vector3 Direction(uint packed) => new Vector3((sbyte)packed, (sbyte)(packed >> 8), (sbyte)(packed >> 16)) / 127;

    static uint Signed(float v) => (byte)(sbyte)MathF.Round(Math.Clamp(v, -1, 1) * 127);
}

/// <summary>Corners and triangles (counter-clockwise from outside). Sent to the graphics card when first drawn.</summary>
public sealed unsafe class Mesh(MeshVertex[] vertices, int[] triangles) : IDisposable
{
    readonly uint[] _ids = new uint[3];         // vertex array, vertices, indices
    int[]? _bare;

    public MeshVertex[] Vertices { get; private set; } = vertices;
    public int[] Triangles { get; private set; } = triangles;

    /// <summary>Nobody takes it apart: it is made ready at once, by whoever makes it, and when the graphics card has it, it is kept only there.</summary>
    public bool IsOnlyDrawn
    {
        get;
        init
        {
            field = value;
            _bare = Bare();
        }
    }

    /// <summary>Any metal: the shader without it is cheaper.</summary>
    public bool HasMetal { get; } = Array.Exists(vertices, static v => (v.Look & Look.Metal) != 0);

    /// <summary>Where the triangles begin once more, on a third fewer corners: outline and shadow know no normals, for which hard edges double them.</summary>
    internal int FirstBare { get; private set; }

    /// <summary>None for what has no outline: that is no figure, and its shadow is seldom drawn.</summary>
    int[] Bare()
    {
        if (!Array.Exists(Vertices, static v => v.Hull != 0))
            return [];
        var known = new Dictionary<(Vector3, uint, uint, int), int>(Vertices.Length);
        var first = new int[Vertices.Length];
        for (var i = 0; i < first.Length; i++)
        {
            ref readonly var v = ref Vertices[i];
            var looks = (v.Position, v.Hull, v.Color, v.BoneA | v.BoneB << 8 | v.Weight << 16);
            first[i] = known.TryAdd(looks, i) ? i : known[looks];
        }
        return Array.ConvertAll(Triangles, corner => first[corner]);
    }

    internal void Bind()
    {
        if (_ids[0] == 0)
            Send();
        else
            Gl.BindVertexArray(_ids[0]);
    }

    void Send()
    {
        fixed (uint* ids = _ids)
        {
            Gl.GenVertexArrays(1, ids);
            Gl.GenBuffers(2, ids + 1);
        }
        Gl.BindVertexArray(_ids[0]);
        Gl.BindBuffer(Gl.ArrayBuffer, _ids[1]);
        fixed (void* data = Vertices)
            Gl.BufferData(Gl.ArrayBuffer, Vertices.Length * MeshVertex.Size, data, Gl.StaticDraw);
        Gl.BindBuffer(Gl.ElementArrayBuffer, _ids[2]);
        int[] corners = [.. Triangles, .. _bare ?? Bare()];
        FirstBare = corners.Length - Triangles.Length;
        fixed (void* data = corners)
            Gl.BufferData(Gl.ElementArrayBuffer, corners.Length * sizeof(int), data, Gl.StaticDraw);
        Attribute(0, 3, Gl.Float, false, 0);            // position
        Attribute(1, 4, Gl.Byte, true, 12);             // normal
        Attribute(2, 4, Gl.Byte, true, 16);             // hull
        Attribute(3, 4, Gl.UnsignedByte, true, 20);     // colour
        Attribute(4, 2, Gl.Short, true, 24);            // place in the picture
        Attribute(5, 4, Gl.UnsignedByte, false, 28);    // bones, weight, look
        if (IsOnlyDrawn)
            (Vertices, Triangles, _bare) = ([], [], null);

        static void Attribute(uint place, int size, uint type, bool normalized, int offset)
        {
            Gl.EnableVertexAttribArray(place);
            Gl.VertexAttribPointer(place, size, type, normalized ? (byte)1 : (byte)0, MeshVertex.Size, offset);
        }
    }

    public void Dispose()
    {
        if (_ids[0] != 0 && Gpu.IsReady)
            fixed (uint* ids = _ids)
            {
                Gl.DeleteVertexArrays(1, ids);
                Gl.DeleteBuffers(2, ids + 1);
            }
        Array.Clear(_ids);
    }
}
