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
/// <param name="fewer">For each corner, if not all are needed everywhere.</param>
public sealed unsafe class Mesh(MeshVertex[] vertices, int[] triangles, StandIn[]? fewer = null) : IDisposable
{
    /// <summary>Metres by which the surface may be elsewhere when a figure is drawn with fewer corners.</summary>
    public const float FarDeviation = .02f;

    readonly uint[] _ids = new uint[3];         // vertex array, vertices, indices
    MeshDetails? _details;

    public MeshVertex[] Vertices { get; private set; } = vertices;
    public int[] Triangles { get; private set; } = triangles;
    public StandIn[]? Fewer { get; private set; } = fewer;

    /// <summary>Nobody takes it apart: it is made ready at once, by whoever makes it, and when the graphics card has it, it is kept only there.</summary>
    public bool IsOnlyDrawn
    {
        get;
        init
        {
            field = value;
            _details = new MeshDetails(this);
        }
    }

    /// <summary>Any metal: the shader without it is cheaper.</summary>
    public bool HasMetal { get; } = Array.Exists(vertices, static v => (v.Look & Look.Metal) != 0);

    /// <summary>It has become part of a figure and is hardly drawn by itself; if it is, that takes a little longer.</summary>
    public void WasJoined()
    {
        if (_ids[0] == 0)
            _details = null;
    }

    /// <summary>The graphics card has its corners as short numbers.</summary>
    internal bool HasFewVertices { get; } = vertices.Length <= ushort.MaxValue;

    /// <summary>Its triangles are about to be drawn.</summary>
    internal MeshDetails Bind()
    {
        if (_ids[0] == 0)
            Send();
        else
        {
            Gl.BindVertexArray(_ids[0]);
            Gl.BindBuffer(Gl.ElementArrayBuffer, _ids[2]);      // others may have been drawn
        }
        return _details!;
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
        var corners = (_details ??= new MeshDetails(this)).TakeCorners();
        if (HasFewVertices)
            fixed (void* data = Array.ConvertAll(corners, static corner => (ushort)corner))
                Gl.BufferData(Gl.ElementArrayBuffer, corners.Length * sizeof(ushort), data, Gl.StaticDraw);
        else
            fixed (void* data = corners)
                Gl.BufferData(Gl.ElementArrayBuffer, corners.Length * sizeof(int), data, Gl.StaticDraw);
        Attribute(0, 3, Gl.Float, false, 0);            // position
        Attribute(1, 4, Gl.Byte, true, 12);             // normal
        Attribute(2, 4, Gl.Byte, true, 16);             // hull
        Attribute(3, 4, Gl.UnsignedByte, true, 20);     // colour
        Attribute(4, 2, Gl.Short, true, 24);            // place in the picture
        Attribute(5, 4, Gl.UnsignedByte, false, 28);    // bones, weight, look
        if (IsOnlyDrawn)
            (Vertices, Triangles, Fewer) = ([], [], null);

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
