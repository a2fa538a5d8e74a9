namespace Velmora.Builder.Modelling;

public static partial class Shapes
{
    /// <summary>A round tube along a line; <paramref name="profile"/> scales its radius from start to end.</summary>
    public static Mesh Tube(Vector3[] path, float radius, Func<float, float>? profile = null, int along = 10, int around = 6) =>
        Along(path, radius, radius, profile ?? (_ => 1), null, Vector3.Zero, along, Round(around));

    /// <summary>
    /// A carved lock of hair, leaf, feather or flame: ridged outside, flat inside, ending in a point. It lies on the
    /// body round <paramref name="centre"/>, or looks to <paramref name="up"/> where that is given.
    /// </summary>
    public static Mesh Lock(Vector3[] path, float width, float thickness, Func<float, float>? profile = null,
        Vector3? up = null, Vector3 centre = default, int along = 7) =>
        Along(path, width, thickness, profile ?? Pointed, up, centre, along, LockSection);

    /// <summary>Of one width, as a strap or a rim.</summary>
    public static float Even(float t) => 1;

    /// <summary>Swells from its root and runs out to a point.</summary>
    public static float Pointed(float t) => MathF.Pow(MathF.Max(0, MathF.Sin(MathF.PI * MathF.Min(1, t * .86f + .14f))), .75f);

    static readonly Vector2[] LockSection = [new(1, 0), new(.55f, .8f), new(0, 1.15f), new(-.55f, .8f), new(-1, 0), new(0, -.45f)];

    static Vector2[] Round(int corners) =>
        [.. Enumerable.Range(0, corners).Select(i => new Vector2(MathF.Cos(i * MathF.Tau / corners), MathF.Sin(i * MathF.Tau / corners)))];

    static Mesh Along(Vector3[] path, float width, float thickness, Func<float, float> profile, Vector3? up, Vector3 centre, int along, Vector2[] section)
    {
        var line = new Curve(path);
        var rings = new (Vector3 Middle, Vector3 Side, Vector3 Out)[along + 1];
        for (var i = 0; i <= along; i++)
        {
            var t = i / (float)along;
            var middle = line.At(t);
            var way = line.Direction(t);
            var away = up ?? middle - centre;
            away = Surface.Unit(away - way * Vector3.Dot(away, way));
            if (away == Vector3.Zero)
                away = Surface.Unit(Vector3.Cross(way, MathF.Abs(way.X) < .9f ? Vector3.UnitX : Vector3.UnitY));
            var size = MathF.Max(0, profile(t));
            rings[i] = (middle, Vector3.Cross(away, way) * size * width, away * size * thickness);
        }
        Vector3 At(int ring, int corner)
        {
            var (middle, side, outward) = rings[ring];
            var p = section[corner % section.Length];
            return middle + side * p.X + outward * p.Y;
        }
        var body = Grid((u, v) => At((int)MathF.Round(v * along), (int)MathF.Round(u * section.Length)), section.Length, along);
        foreach (var end in (ReadOnlySpan<int>)[0, along])
        {
            if (rings[end].Side == Vector3.Zero)
                continue;                                   // ends in a point
            var first = body.Vertices.Count;
            body.Vertices.Add(new Vertex { Position = rings[end].Middle, Color = Vector3.One, Weight = 1 });
            for (var i = 0; i < section.Length; i++)
                body.Vertices.Add(new Vertex { Position = At(end, i), Color = Vector3.One, Weight = 1 });
            for (var i = 0; i < section.Length; i++)
            {
                var (a, b) = (first + 1 + i, first + 1 + (i + 1) % section.Length);
                body.Face(first, end == 0 ? b : a, end == 0 ? a : b);
            }
        }
        return body.Smooth(60);
    }
}
