using System.Numerics;
using System.Runtime.CompilerServices;

namespace Velmora.Engine;

/// <summary>
/// Turns the coverage of a shape into the distance to its edge, so that it can be drawn at any size:
/// 128 on the edge, more inside, less outside, 255 and 0 at <see cref="Reach"/> pixels from it.
/// </summary>
static class DistanceField
{
    public const int Reach = 8;
    const float Far = 1e9f;
    const MethodImplOptions Fast = MethodImplOptions.AggressiveOptimization;        // from the first letter on: most are drawn only once

    /// <param name="coverage">One byte a pixel, top row first.</param>
    /// <returns>A field that is larger by <see cref="Reach"/> on each side.</returns>
    [MethodImpl(Fast)]
    public static byte[] From(ReadOnlySpan<byte> coverage, int width, int height)
    {
        var (w, h) = (width + 2 * Reach, height + 2 * Reach);
        var before = Reach * w;                                 // room above and below, so that no search leaves the grid
        var (outside, inside) = (new float[w * h + 2 * before + Vector<float>.Count], new float[w * h + 2 * before + Vector<float>.Count]);
        Array.Fill(outside, Far);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var share = coverage[y * width + x] / 255f;
                if (share == 0)
                    continue;
                var at = before + (y + Reach) * w + x + Reach;
                var off = 0.5f - share;
                outside[at] = off > 0 && share < 1 ? off * off : 0;
                inside[at] = share == 1 ? Far : off < 0 ? off * off : 0;
            }
        var spare = new float[outside.Length];
        Array.Fill(spare, Far);
        Spread(outside, spare, w, before, w * h);
        Spread(inside, spare, w, before, w * h);
        var field = new byte[w * h];
        var (middle, step) = (new Vector<float>(128), new Vector<float>(127f / Reach));
        for (var i = 0; i < field.Length; i += Vector<float>.Count)
        {
            var depth = Vector.SquareRoot(new Vector<float>(inside, before + i)) - Vector.SquareRoot(new Vector<float>(outside, before + i));
            var value = Vector.ConvertToInt32(Vector.Min(Vector.Max(middle + depth * step, Vector<float>.Zero), new Vector<float>(255)));
            for (var j = 0; j < Vector<float>.Count && i + j < field.Length; j++)
                field[i + j] = (byte)value[j];
        }
        return field;
    }

    /// <summary>The squared distance of every pixel to the nearest one, as far as it matters: first down the columns, then along the rows.</summary>
    static void Spread(float[] grid, float[] spare, int width, int first, int count)
    {
        Spread(grid, spare, width, first, count);
        Spread(spare, grid, 1, first, count);

        [MethodImpl(Fast)]
        static void Spread(float[] from, float[] to, int step, int first, int count)
        {
            for (var i = first; i < first + count; i += Vector<float>.Count)
            {
                var least = new Vector<float>(from, i);
                for (var away = 1; away <= Reach; away++)
                    least = Vector.Min(least, Vector.Min(new Vector<float>(from, i - away * step), new Vector<float>(from, i + away * step)) + new Vector<float>(away * away));
                least.CopyTo(to, i);
            }
        }
    }
}
