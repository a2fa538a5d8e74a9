/*
 * Rasterises triangles into a depth and an id for each sample. Add sorts them into bands of rows,
 * and Draw then fills the bands in parallel. A band writes only its own rows of Depth and Nearest,
 * so no locks are needed. Every Add has to come before Draw, which reads the lists from several
 * threads.
 */
namespace Velmora.Builder.Photo;

/// <summary>Remembers for each sample which triangle lies nearest. Depths grow towards the viewer.</summary>
sealed class Canvas(int width, int height, float far)
{
    const int Band = 32;                    // rows that are drawn at once
    /// <summary>
    /// Rounded up, so that 100 rows get 4 bands, the last one of 4 rows.
    /// </summary>
    readonly List<Triangle>[] _bands = [.. Enumerable.Range(0, (height + Band - 1) / Band).Select(static _ => new List<Triangle>())];

    readonly record struct Triangle(Vector3 A, Vector3 B, Vector3 C, int Id);

    public int Width => width;
    public int Height => height;
    /// <summary>
    /// Stored row by row, at y * width + x. A triangle shows only where its depth is above far.
    /// </summary>
    public float[] Depth { get; } = Filled(width * height, far);
    /// <summary>
    /// Stays -1 where no triangle was drawn.
    /// </summary>
    public int[] Nearest { get; } = Filled(width * height, -1);

    /// <summary>Corners in samples from the upper left, with their depth.</summary>
    public void Add(Vector3 a, Vector3 b, Vector3 c, int id)
    {
        var (top, bottom) = Rows(a, b, c, 0, height - 1);
        // A triangle goes into each band it touches. One that slips between two sample rows may
        // have top 40 and bottom 39, both in band 1, so the order is checked as well.
        for (var band = top / Band; top <= bottom && band <= bottom / Band; band++)
            _bands[band].Add(new(a, b, c, id));
    }

    public void Draw() => Parallel.For(0, _bands.Length, band =>
    {
        foreach (var (a, b, c, id) in _bands[band])
            Fill(a, b, c, id, band * Band, Math.Min(height, (band + 1) * Band) - 1);
    });

    /// <summary>Those whose samples it may cover.</summary>
    static (int Top, int Bottom) Rows(Vector3 a, Vector3 b, Vector3 c, int top, int bottom) => (
        (int)MathF.Max(top, MathF.Ceiling(MathF.Min(a.Y, MathF.Min(b.Y, c.Y)) - .5f)),
        (int)MathF.Min(bottom, MathF.Floor(MathF.Max(a.Y, MathF.Max(b.Y, c.Y)) - .5f)));

    void Fill(Vector3 a, Vector3 b, Vector3 c, int id, int top, int bottom)
    {
        // Samples sit at the middle of their row: heights from 1.2 to 3.7 cover rows 1 to 3.
        var (y0, y1) = Rows(a, b, c, top, bottom);
        // Twice the signed area. Either sign is drawn; only triangles seen edge-on are dropped,
        // because the slopes divide by it.
        var area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
        if (MathF.Abs(area) < 1e-9f)
            return;
        // Depth is a plane over the picture; these are its changes for one sample to the right and
        // one down.
        var depthX = ((b.Z - a.Z) * (c.Y - a.Y) - (c.Z - a.Z) * (b.Y - a.Y)) / area;
        var depthY = ((c.Z - a.Z) * (b.X - a.X) - (b.Z - a.Z) * (c.X - a.X)) / area;
        for (var y = y0; y <= y1; y++)
        {
            float left = float.MaxValue, right = float.MinValue, at = y + .5f;
            Cross(a, b);
            Cross(b, c);
            Cross(c, a);
            var x1 = (int)MathF.Min(width - 1, MathF.Floor(right - .5f));
            for (var x = (int)MathF.Max(0, MathF.Ceiling(left - .5f)); x <= x1; x++)
            {
                var depth = a.Z + depthX * (x + .5f - a.X) + depthY * (at - a.Y);
                var i = y * width + x;
                // On equal depth the triangle added first stays, so the result does not depend on
                // thread timing.
                if (depth <= Depth[i])
                    continue;
                Depth[i] = depth;
                Nearest[i] = id;
            }

            void Cross(Vector3 from, Vector3 to)
            {
                // Counts an edge only if exactly one end lies beyond the row. This skips level
                // edges, which would divide by zero, and lets a shared corner count consistently
                // for both its edges.
                if (from.Y > at == to.Y > at)
                    return;
                var x = from.X + (to.X - from.X) * (at - from.Y) / (to.Y - from.Y);
                left = MathF.Min(left, x);
                right = MathF.Max(right, x);
            }
        }
    }

    static T[] Filled<T>(int length, T value)
    {
        var array = GC.AllocateUninitializedArray<T>(length);
        Array.Fill(array, value);
        return array;
    }
}
