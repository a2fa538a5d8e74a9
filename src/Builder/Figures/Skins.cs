/*
 * Turns three space-separated strings of hex colours into arrays: three skin tones, ten hair
 * colours and seven eye colours, in written order.
 */
namespace Velmora.Builder.Figures;

/// <summary>Colours that a knight is born with.</summary>
public static class Skins
{
    public static readonly Vector3[] Colors = Hexes("FFD9B8 E3A878 A8704C");
    public static readonly Vector3[] Hair = Hexes("40364F 7A3F2A 9A5A34 B5562C D9813A F3BF5C F2D8A0 D9D6E8 8EC7D8 E8848E");
    public static readonly Vector3[] Eyes = Hexes("3F86D0 3C9F78 8A5FC8 C0642C D24F6A 6A6F8A E0A02C");

}
