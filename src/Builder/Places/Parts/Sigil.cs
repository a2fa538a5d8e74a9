/*
 * Draws glowing lines flat on the ground, gathering all strokes in one Mesh that the caller takes
 * at the end. Line and Circle break their paths into straight pieces for Stroke, while Spot adds a
 * filled shape; each returns the Sigil for chaining. A Vector2 holds x and the world's z. Shine is
 * read at each stroke, so set it before drawing.
 */
namespace Velmora.Builder.Places.Parts;

/// <summary>Lines of light let into a floor: a bright core with a soft shine to both sides.</summary>
sealed class Sigil(Vector3 light, Vector3 floor)
{
    const float Core = .025f;

    /// <summary>Metres to each side.</summary>
    public float Shine { get; set; } = .18f;

    public Mesh Mesh { get; } = new();

    public Sigil Line(params ReadOnlySpan<Vector2> points)
    {
        // Fewer than two points draw nothing. Neighbouring points must differ, because Stroke
        // normalizes the way between them.
        for (var i = 1; i < points.Length; i++)
            Stroke(points[i - 1], points[i]);
        return this;
    }

    public Sigil Circle(Vector2 middle, float radius, int around = 72)
    {
        for (var i = 0; i < around; i++)
            Stroke(At(i), At(i + 1));
        return this;

        Vector2 At(int i) => middle + new Vector2(MathF.Sin(i * MathF.Tau / around), MathF.Cos(i * MathF.Tau / around)) * radius;
    }

    /// <summary>A flat shape of light; x to the right, y towards -z.</summary>
    public Sigil Spot((float, float)[] outline, Vector2 middle)
    {
        Mesh.Add(Cut(outline).Turn(-90).Move(middle.X, .03f, middle.Y).Paint(light, Look.Glow | Look.NoRim));
        return this;
    }

    void Stroke(Vector2 from, Vector2 to)
    {
        var way = Vector2.Normalize(to - from);
        // For a way towards +z, (0, 1), this gives (1, 0), so positive offsets lie towards +x.
        var side = new Vector2(way.Y, -way.X);
        Vector3 P(Vector2 p, float aside, float high) => new(p.X + side.X * aside, high, p.Y + side.Y * aside);
        void Strip(float left, float right, Vector3 atLeft, Vector3 atRight, float high, Look look)
        {
            var first = Mesh.Vertices.Count;
            Mesh.Facet(atLeft, P(from, left, high), P(to, left, high), P(to, right, high), P(from, right, high));
            // The last two corners passed to Facet are the right ones, hence 2 and 3.
            for (var i = 0; i < 4; i++)
                Mesh.Vertices[first + i] = Mesh.Vertices[first + i] with { Color = i is 2 or 3 ? atRight : atLeft, Look = look | Look.NoRim,
                    Normal = Vector3.UnitY };
        }
        var soft = Vector3.Lerp(floor, light, .55f);
        Strip(-Shine, 0, floor, soft, .02f, Look.Plain);
        Strip(0, Shine, soft, floor, .02f, Look.Plain);
        // The core lies 8 mm above the shine so that the two do not share a plane.
        Strip(-Core, Core, light, light, .028f, Look.Glow);
    }
}
