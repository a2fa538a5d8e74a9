/*
 * Paints the star pictures in a field of 64, from two theme symbols and a row of colours per tier,
 * through the canvas helpers of Medal.
 */
namespace Velmora.Builder.Icons.Signs;

/// <summary>The knights' stars: copper, silver, gold, then emerald, sapphire and ruby in a golden rim; large ones first, the same small.</summary>
sealed class StarIcons : IMaker
{
    /// <summary>Light, shade and edge.</summary>
    static readonly (string Light, string Shade, string Edge)[] Tiers =
    [
        ("F0B088", "C47648", "6A3322"), ("F4F7FF", "A9B8DC", "46527C"), ("FFEC9C", "F5B32E", "7A3A22"),
        ("B9F5B4", "3FAE6C", "6A4A1C"), ("A8E2FF", "3F86E0", "6A4A1C"), ("FFB6A6", "DC3F52", "6A2A1C"),
    ];

    IEnumerable<string> IMaker.Code => ["Icons/Signs", "Photo"];

    /// <summary>
    /// Six tiers at 128 pixels take the numbers 01 to 06, the same at 64 pixels 07 to 12: small
    /// gold is 1 * 6 + 2 + 1 = 09.
    /// </summary>
    public IEnumerable<MadeFile> List(Content content) =>
        from small in (int[])[0, 1]
        from tier in Enumerable.Range(0, Tiers.Length)
        select new MadeFile($"icon_star/pack/ic_star_{small * Tiers.Length + tier + 1:00}.png", Glyph.Symbols, () => Draw(tier, small == 0 ? 128 : 64));

    static byte[] Draw(int tier, int size) => Medal.Draw(canvas =>
    {
        var (star, shade, (light, dark, edge)) = (Glyph.OfTheme("toyStar"), Glyph.OfTheme("toyStarShade"), Tiers[tier]);
        var hasRim = tier > 2;
        // The golden rim painted next covers 4.5 units beyond the star, so rimmed tiers need the
        // wider edge of 15, which reaches 7.5, to keep some dark outside it.
        Medal.Fill(canvas, star.At(32, 33), edge, edge, 0, 64, hasRim ? 15 : 10);
        if (hasRim)
            Medal.Fill(canvas, star, "FFE07A", "E9A83A", 6, 56, 9);
        Medal.Fill(canvas, star, light, light, 0, 64, 1.5f);
        Medal.Fill(canvas, shade, dark, dark, 0, 64);
    }, size, size, 64);
}
