using SkiaSharp;

namespace Velmora.Builder.Chart;

/// <summary>The outline of an island, in soft lobes round its middle.</summary>
sealed class Coast
{
    const int Corners = 72;
    const float Rough = .14f;

    readonly Vector3 _middle;
    readonly Vector2[] _line;                                       // from the middle, x and z

    public Coast(Vector3 middle, float wide, float deep, int seed)
    {
        _middle = middle;
        var dice = new Random(seed);
        var lobes = Enumerable.Range(2, 4)
            .Select(count => (Count: count, Size: (dice.NextSingle() - .5f) * 2 * Rough / MathF.Sqrt(count - 1), From: dice.NextSingle() * MathF.Tau))
            .ToArray();
        _line = [.. Enumerable.Range(0, Corners).Select(i =>
        {
            var angle = i * MathF.Tau / Corners;
            var (sin, cos) = MathF.SinCos(angle);
            return new Vector2(cos * wide, sin * deep) * (1 + lobes.Sum(lobe => lobe.Size * MathF.Cos(lobe.Count * angle + lobe.From)));
        })];
    }

    Coast(Vector3 middle, Vector2[] line) => (_middle, _line) = (middle, line);

    public Coast Inset(float share) => new(_middle, [.. _line.Select(corner => corner * share)]);

    /// <summary>A board of this outline.</summary>
    public Mesh Board(float from, float thick, Vector3 color) =>
        Extrude([.. _line.Select(corner => (corner.X, -corner.Y))], thick, .07f).Turn(-90).Move(_middle.X, from + thick / 2, _middle.Z).WithoutOutline()
            .Paint(color, Look.NoRim);

    /// <summary>The same on paper, in metres.</summary>
    public SKPath ToPath()
    {
        var path = new SKPath();
        path.AddPoly([.. _line.Select(corner => new SKPoint(_middle.X + corner.X, _middle.Z + corner.Y))]);
        return path;
    }
}
