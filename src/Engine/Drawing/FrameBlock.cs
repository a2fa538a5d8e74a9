using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Velmora.Engine;

/// <summary>What all shaders of a camera's picture share, laid out as in <c>Shaders/frame.glsl</c>.</summary>
[StructLayout(LayoutKind.Sequential)]
struct FrameBlock
{
    [InlineArray(8)]
    public struct Eight { Vector4 _first; }

    public Matrix4x4 ToClip, ToShadow;
    public Vector4 Eye, Sun, SunColor, Shade, Under, Rim, RimFrom, Fog, FogRange;
    public Eight LampPlaces, LampColors;

    public void Set(Light light, float brightness)
    {
        Sun = new Vector4(light.Sun, Sun.W);
        SunColor = new Vector4(light.SunColor * brightness, 0);
        Shade = new Vector4(light.Shade * brightness, 0);
        Under = new Vector4(light.Under, 0);
        Rim = new Vector4(light.Rim * brightness, light.RimStrength);
        RimFrom = new Vector4(light.RimFrom, 0);
        Fog = new Vector4(light.Fog * brightness, light.FogStrength);
        FogRange = new Vector4(light.FogFrom, 1 / Math.Max(0.01f, light.FogTo - light.FogFrom), 0, 0);
    }
}
