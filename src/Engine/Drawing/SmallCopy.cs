namespace Velmora.Engine;

/// <summary>A picture of half the size, for when it is drawn small.</summary>
static class SmallCopy
{
    /// <param name="from">Width and height are even.</param>
    public static uint[] Of(ReadOnlySpan<uint> from, int width, int height)
    {
        var half = new uint[width / 2 * (height / 2)];
        for (var y = 0; y < height / 2; y++)
            for (var x = 0; x < width / 2; x++)
            {
                var at = 2 * y * width + 2 * x;
                half[y * (width / 2) + x] = Mean(from[at], from[at + 1], from[at + width], from[at + width + 1]);
            }
        return half;
    }

    /// <summary>Of each of the four bytes.</summary>
    static uint Mean(uint a, uint b, uint c, uint d)
    {
        const uint even = 0x00FF00FF, round = 0x00020002;
        var low = ((a & even) + (b & even) + (c & even) + (d & even) + round) >> 2 & even;
        var high = ((a >> 8 & even) + (b >> 8 & even) + (c >> 8 & even) + (d >> 8 & even) + round) >> 2 & even;
        return low | high << 8;
    }
}
