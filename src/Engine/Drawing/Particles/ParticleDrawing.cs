using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmora.Engine;

/// <summary>What a particle looks like: flat, with a hard edge and three tones. Only Glow is soft.</summary>
public enum ParticleFigure : byte { Disc, Glow, Star, Burst, Spark, Diamond, Leaf, Cross, Ring, Crescent, Puff, Heart, Ribbon, Twinkle }

/// <summary>A flat figure in the world, as the graphics card gets it.</summary>
[StructLayout(LayoutKind.Sequential)]
struct Flake
{
    public Vector3 Place;
    /// <summary>Half its width.</summary>
    public float Size;
    /// <summary>Stretches it that far into this direction.</summary>
    public Vector3 Way;
    /// <summary>Radians.</summary>
    public float Turn;
    public uint Color;
    public ParticleFigure Figure;
    public byte LiesOnGround, AddsLight;
    /// <summary>Centimetres by which it counts as nearer to the camera than it is.</summary>
    public byte Before;
}

/// <summary>Draws flat figures, all in one go.</summary>
static unsafe class ParticleDrawing
{
    static readonly List<Flake> Flakes = new(1024);
    static readonly uint[] Ids = new uint[2];       // vertex array, buffer
    static Shader? _shader;
    static int _toScreen, _reach;

    public static void Add(in Flake flake) => Flakes.Add(flake);

    /// <summary>Draws what has been added since the last time, over what is there.</summary>
    /// <param name="toClip">From the world to clip space.</param>
    /// <param name="reach">What a metre across and up takes in clip space at distance 1.</param>
    public static void Draw(in Matrix4x4 toClip, Vector2 reach)
    {
        if (Flakes.Count == 0)
            return;
        if (_shader is null)
            Create();
        _shader!.Use();
        fixed (float* matrix = &toClip.M11)
            Gl.UniformMatrix4fv(_toScreen, 1, 0, matrix);
        Gl.Uniform2f(_reach, reach.X, reach.Y);
        Gl.BindVertexArray(Ids[0]);
        Gl.BindBuffer(Gl.ArrayBuffer, Ids[1]);
        fixed (Flake* data = CollectionsMarshal.AsSpan(Flakes))
            Gl.BufferData(Gl.ArrayBuffer, Flakes.Count * sizeof(Flake), data, Gl.StreamDraw);
        Gl.Enable(Gl.Blend);
        Gl.BlendFunc(Gl.One, Gl.OneMinusSrcAlpha);
        Gl.DrawArraysInstanced(Gl.TriangleStrip, 0, 4, Flakes.Count);
        Flakes.Clear();
    }

    static void Create()
    {
        _shader = new Shader("particle", ["particle.vert"], ["particle.frag"]);
        _toScreen = _shader.Find("toScreen");
        _reach = _shader.Find("reach");
        fixed (uint* ids = Ids)
        {
            Gl.GenVertexArrays(1, ids);
            Gl.GenBuffers(1, ids + 1);
        }
        Gl.BindVertexArray(Ids[0]);
        Gl.BindBuffer(Gl.ArrayBuffer, Ids[1]);
        Attribute(0, Gl.Float, 0, 0);
        Attribute(1, Gl.Float, 0, 16);
        Attribute(2, Gl.UnsignedByte, 1, 32);
        Attribute(3, Gl.UnsignedByte, 0, 36);

        static void Attribute(uint place, uint type, byte normalized, int offset)
        {
            Gl.EnableVertexAttribArray(place);
            Gl.VertexAttribPointer(place, 4, type, normalized, sizeof(Flake), offset);
            Gl.VertexAttribDivisor(place, 1);
        }
    }

    /// <summary>The window is gone, and the buffer with it.</summary>
    public static void Forget() => _shader = null;
}
