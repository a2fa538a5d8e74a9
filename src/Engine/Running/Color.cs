/*
 * Holds a colour as four floats and converts it to and from hex text and packed bytes. Mixing and
 * multiplying don't clamp, so parts may leave 0 to 1 until Byte limits them for ToBytes and
 * ToString.
 */
using System.Globalization;
using System.Numerics;

namespace Velmora.Engine;

/// <summary>A display colour, 0 to 1 each, not premultiplied. Authored as "F0B64A" or "F0B64A80", with or without "#".</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    /// <summary>
    /// White without alpha, so mixing it with White changes alpha only.
    /// </summary>
    public static readonly Color Clear = new(1, 1, 1, 0);

    public Vector3 Rgb => new(R, G, B);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color Mix(Color from, Color to, float share) => new(
        from.R + (to.R - from.R) * share, from.G + (to.G - from.G) * share,
        from.B + (to.B - from.B) * share, from.A + (to.A - from.A) * share);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        text = text.TrimStart('#');
        color = White;
        if (text.Length is not (6 or 8) || !uint.TryParse(text, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var bits))
            return false;
        // Six digits get full alpha as their lowest byte: F0B64A becomes F0B64AFF, whose top byte
        // gives red 240 / 255.
        if (text.Length == 6)
            bits = bits << 8 | 255;
        color = new((bits >> 24) / 255f, (bits >> 16 & 255) / 255f, (bits >> 8 & 255) / 255f, (bits & 255) / 255f);
        return true;
    }

    /// <summary>Red in the lowest byte, alpha in the highest.</summary>
    internal uint ToBytes() => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    internal static Color FromBytes(uint bytes) => new((bytes & 255) / 255f, (bytes >> 8 & 255) / 255f, (bytes >> 16 & 255) / 255f, (bytes >> 24) / 255f);

    /// <summary>
    /// Adding a half before the cut rounds to the nearest: 0.5 gives 127.5 + 0.5 = 128, written as
    /// 80.
    /// </summary>
    static uint Byte(float value) => (uint)(Math.Clamp(value, 0, 1) * 255 + 0.5f);

    public static Color Parse(string text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"'{text}' is no colour; write RRGGBB or RRGGBBAA.");

    public override string ToString() => $"{Part(R)}{Part(G)}{Part(B)}{Part(A)}";

    static string Part(float value) => Byte(value).ToString("X2");
}
