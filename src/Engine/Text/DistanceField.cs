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

    /// <summary>What a pixel's coverage says about the edge inside it: squared distances outwards and inwards.</summary>
    static readonly float[] Outwards = [.. Enumerable.Range(0, 256).Select(static cover => cover switch { 0 => Far, < 128 => Squared(cover), _ => 0 })];
    static readonly float[] Inwards = [.. Enumerable.Range(0, 256).Select(static cover => cover switch { 255 => Far, >= 128 => Squared(cover), _ => 0 })];

    static float Squared(int cover) => (0.5f - cover / 255f) * (0.5f - cover / 255f);

    [ThreadStatic] static float[]? _outside, _inside, _spare;       // kept, for a screen full of letters would need 30 MB

    static float[] Sheet(ref float[]? kept, int length, float value)
    {
        if (kept is null || kept.Length < length)
            kept = new float[length];
        Array.Fill(kept, value, 0, length);
        return kept;
    }

    /// <param name="coverage">One byte a pixel, top row first.</param>
    /// <returns>A field that is larger by <see cref="Reach"/> on each side.</returns>
    [MethodImpl(Fast)]
    public static byte[] From(ReadOnlySpan<byte> coverage, int width, int height)
    {
        var (w, h) = (width + 2 * Reach, height + 2 * Reach);
        var before = Reach * w;                                 // room above and below, so that no search leaves the grid
        var length = w * h + 2 * before + Vector<float>.Count;
        var (outside, inside, spare) = (Sheet(ref _outside, length, Far), Sheet(ref _inside, length, 0), Sheet(ref _spare, length, Far));
        for (var y = 0; y < height; y++)
        {
            var at = before + (y + Reach) * w + Reach;
            foreach (var cover in coverage.Slice(y * width, width))
                (outside[at], inside[at++]) = (Outwards[cover], Inwards[cover]);
        }
        Spread(outside, spare, w, before, w * h);
        Spread(inside, spare, w, before, w * h);

        var field = new byte[w * h];
        for (var i = 0; i < field.Length; i += Vector<byte>.Count)
        {
            var at = Math.Min(i, field.Length - Vector<byte>.Count);
            Vector.Narrow(Vector.Narrow(Values(at, 0), Values(at, 1)), Vector.Narrow(Values(at, 2), Values(at, 3))).CopyTo(field, at);
        }
        return field;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        Vector<uint> Values(int at, int part)
        {
            at += before + part * Vector<float>.Count;
            var depth = Vector.SquareRoot(new Vector<float>(inside, at)) - Vector.SquareRoot(new Vector<float>(outside, at));
            return Vector.AsVectorUInt32(Vector.ConvertToInt32(
                Vector.Min(Vector.Max(new Vector<float>(128) + depth * new Vector<float>(127f / Reach), Vector<float>.Zero), new Vector<float>(255))));
        }
    }

    /// <summary>The squared distance of every pixel to the nearest one, as far as it matters: first down the columns, then along the rows.</summary>
    static void Spread(float[] grid, float[] spare, int width, int first, int count)
    {
        Spread(grid, spare, width, first, count);
        Spread(spare, grid, 1, first, count);

        [MethodImpl(Fast)]
        static void Spread(float[] from, float[] to, int step, int first, int count)
        {
            ref var near = ref from[0];
            for (var i = first; i < first + count; i += Vector<float>.Count)
            {
                var least = Vector.LoadUnsafe(ref near, (nuint)i);
                for (var away = 1; away <= Reach; away++)
                    least = Vector.Min(least, Vector.Min(Vector.LoadUnsafe(ref near, (nuint)(i - away * step)),
                        Vector.LoadUnsafe(ref near, (nuint)(i + away * step))) + new Vector<float>(away * away));
                least.CopyTo(to, i);
            }
        }
    }
}
