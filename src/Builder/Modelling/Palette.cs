/*
 * Holds the colours as vectors from 0 to 1 and turns them to and from six hex digits. Hex goes
 * both ways, by the type it is given; mixing and shading work on the vectors alone.
 */
using System.Globalization;

namespace Velmora.Builder.Modelling;

/// <summary>The game's few colours, as display values, and what is mixed from them.</summary>
public static class Palette
{
    /// <summary>
    /// Static fields are filled from the top down, so these must stay above BagCloths, which takes
    /// some of them.
    /// </summary>
    public static readonly Vector3
        Red = Hex("D2463F"), Blue = Hex("3F6FB5"), Violet = Hex("6A55B8"), Green = Hex("5F9450"), Teal = Hex("3A9C97"),
        Orange = Hex("EE8F3F"), Gold = Hex("F0B64A"), Ivory = Hex("FBF0DA"), Steel = Hex("ADBFE4"), DarkSteel = Hex("8D9BB5"),
        Leather = Hex("9A5F3C"), DarkLeather = Hex("6D3F2E"), Ink = Hex("2A2140"), Night = Hex("2B3A67"), Sky = Hex("7FC0E0"),
        Moss = Hex("6F9F4E"), Leaf = Hex("9CC35C"), Plum = Hex("54386F"), Bone = Hex("EFE3C6"), Charcoal = Hex("4A4560"),
        Pink = Hex("EF9AA8"), Rose = Hex("E8746A");

    /// <summary>Of lucky bags, from one star to six.</summary>
    public static readonly Vector3[] BagCloths = [Hex("B07A52"), DarkSteel, Red, Green, Blue, Hex("8A3FA8")];

    /// <summary>
    /// Wants six digits, with or without #: F0B64A gives 240, 182 and 74, each divided by 255. Text
    /// that is no hex number throws.
    /// </summary>
    public static Vector3 Hex(string rgb)
    {
        var value = int.Parse(rgb.AsSpan().TrimStart('#'), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        return new Vector3(value >> 16 & 255, value >> 8 & 255, value & 255) / 255;
    }

    /// <summary>Several, one after the other.</summary>
    public static Vector3[] Hexes(string colors) => [.. colors.Split(' ').Select(Hex)];

    /// <summary>
    /// Cut to 0 to 1 first, so that each part fits two digits; rounding brings back the digits a
    /// colour was read from.
    /// </summary>
    public static string Hex(Vector3 color)
    {
        var c = Vector3.Clamp(color, Vector3.Zero, Vector3.One) * 255;
        return $"{(int)MathF.Round(c.X):X2}{(int)MathF.Round(c.Y):X2}{(int)MathF.Round(c.Z):X2}";
    }

    /// <summary>
    /// A share outside 0 to 1 isn't held back and goes past the two colours.
    /// </summary>
    public static Vector3 Mix(this Vector3 from, Vector3 to, float share) => Vector3.Lerp(from, to, share);

    /// <summary>The same hue, darker or, above 1, lighter.</summary>
    public static Vector3 Shade(this Vector3 color, float factor) =>
        factor <= 1 ? color * factor : Vector3.Lerp(color, Vector3.One, factor - 1);
}
