namespace Velmora.Engine;

/// <summary>
/// Turns the coverage of a shape into the distance to its edge, so that it can be drawn at any size:
/// 128 on the edge, more inside, less outside, 255 and 0 at <see cref="Reach"/> pixels from it.
/// </summary>
static class DistanceField
{
    public const int Reach = 8;
    const float Far = 1e9f;

    /// <param name="coverage">One byte a pixel, top row first.</param>
    /// <returns>A field that is larger by <see cref="Reach"/> on each side.</returns>
    public static byte[] From(ReadOnlySpan<byte> coverage, int width, int height)
    {
        var (w, h) = (width + 2 * Reach, height + 2 * Reach);
        var (outside, inside) = (new float[w * h], new float[w * h]);
        Array.Fill(outside, Far);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var share = coverage[y * width + x] / 255f;
                if (share == 0)
                    continue;
                var at = (y + Reach) * w + x + Reach;
                var off = 0.5f - share;
                outside[at] = share == 1 ? 0 : off > 0 ? off * off : 0;
                inside[at] = share == 1 ? Far : off < 0 ? off * off : 0;
            }
        Spread(outside, w, h);
        Spread(inside, w, h);
        var field = new byte[w * h];
        for (var i = 0; i < field.Length; i++)
            field[i] = (byte)Math.Clamp(128 + (MathF.Sqrt(inside[i]) - MathF.Sqrt(outside[i])) * 127 / Reach, 0, 255);
        return field;
    }

    /// <summary>Squared distance of every pixel to the nearest one, first down the columns, then along the rows.</summary>
    static void Spread(float[] grid, int width, int height)
    {
        var longest = Math.Max(width, height);
        Span<float> line = stackalloc float[longest], bounds = stackalloc float[longest + 1];
        Span<int> nearest = stackalloc int[longest];
        for (var x = 0; x < width; x++)
            Spread(grid, x, width, height, line, bounds, nearest);
        for (var y = 0; y < height; y++)
            Spread(grid, y * width, 1, width, line, bounds, nearest);
    }

    /// <summary>One line: the lower hull of the parabolas that stand on its pixels (Felzenszwalb and Huttenlocher).</summary>
    static void Spread(float[] grid, int start, int step, int length, Span<float> line, Span<float> bounds, Span<int> nearest)
    {
        for (var i = 0; i < length; i++)
            line[i] = grid[start + i * step];
        var last = 0;
        nearest[0] = 0;
        bounds[0] = float.NegativeInfinity;
        bounds[1] = float.PositiveInfinity;
        for (var i = 1; i < length; i++)
        {
            float meet;
            do
            {
                var other = nearest[last];
                meet = (line[i] - line[other] + (float)i * i - (float)other * other) / (2 * (i - other));
            }
            while (meet <= bounds[last] && --last >= 0);
            last++;
            nearest[last] = i;
            bounds[last] = meet;
            bounds[last + 1] = float.PositiveInfinity;
        }
        for (int i = 0, at = 0; i < length; i++)
        {
            while (bounds[at + 1] < i)
                at++;
            var away = i - nearest[at];
            grid[start + i * step] = line[nearest[at]] + away * away;
        }
    }
}
