using System.Numerics;

namespace Velmora.Engine;

/// <summary>Colours of files that count light linearly, as they are shown.</summary>
static class Display
{
    static readonly byte[] FromLinearTable = MakeTable();

    static byte[] MakeTable()
    {
        var table = new byte[65536];
        for (var i = 0; i < table.Length; i++)
            table[i] = (byte)MathF.Round(FromLinear(i / 65535f) * 255);
        return table;
    }

    static float FromLinear(float c) => c <= .0031308f ? c * 12.92f : 1.055f * MathF.Pow(c, 1 / 2.4f) - .055f;

    public static uint FromLinear(Vector4 c) =>
        Look(c.X) | Look(c.Y) << 8 | Look(c.Z) << 16 | (uint)MathF.Round(Math.Clamp(c.W, 0, 1) * 255) << 24;

    static uint Look(float c) => FromLinearTable[(int)(Math.Clamp(c, 0, 1) * 65535 + .5f)];

    public static Color ColorFromLinear(Vector4 c) => new(FromLinear(c.X), FromLinear(c.Y), FromLinear(c.Z), c.W);
}
