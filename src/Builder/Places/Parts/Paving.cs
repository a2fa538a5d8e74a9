/*
 * Build lays a disc in the colour of the gaps and covers it from the inside out with rings of
 * stones, leaving the middle for a disc and a star. AddRing splits a ring into stones and
 * RingStone shapes one. A single generator from Seed runs through it all, so a changed draw alters
 * the rings that follow.
 */
namespace Velmora.Builder.Places.Parts;

/// <summary>A round square of stones laid in rings; every sixth ring is narrow and in another colour.</summary>
sealed record Paving(Vector3 Stone, Vector3 Gap, Vector3 Accent)
{
    public float Radius { get; init; } = 17.5f;
    /// <summary>Free in the middle, for a pattern or a fountain.</summary>
    public float Inner { get; init; } = 1.55f;
    /// <summary>Of the stones; 1 are .9 m deep and 1.4 m wide.</summary>
    public float Size { get; init; } = 1;
    public int Seed { get; init; } = 5;
    const float Joint = .075f;

    public Mesh Build()
    {
        var dice = new Random(Seed);
        var mesh = Disc(Radius, 64).Paint(Gap, Look.NoRim);
        var ring = 0;
        // Stops when less than .2 is left, which then shows as bare gap. Size must be above 0, or
        // the rings would never move outwards.
        for (var from = Inner; from < Radius - .2f; ring++)
        {
            var accent = ring % 6 == 5;
            var to = MathF.Min(Radius, from + (accent ? .54f : .8f + .2f * dice.NextSingle()) * Size);
            AddRing(mesh, dice, from, to, accent);
            from = to;
        }
        return mesh.Add(Disc(Inner - Joint, 32).Move(0, .012f, 0).Paint(Accent, Look.NoRim))
            .Add(Cut(Shape.Star(Inner * .84f, 8, .4f)).Turn(-90).Move(0, .02f, 0).Paint(Stone, Look.NoRim));
    }

    void AddRing(Mesh mesh, Random dice, float from, float to, bool accent)
    {
        // Stones near the wished width, but at least 10: a mean radius of 10 gives 46 in a plain
        // ring, a mean of 2 gives 9 and so 10.
        var count = Math.Max(10, (int)MathF.Round(MathF.Tau * (from + to) / 2 / (accent ? .78f : 1.36f) / Size));
        // A random start keeps the joints of neighbouring rings from lining up.
        var start = dice.NextSingle() * MathF.Tau;
        for (var i = 0; i < count; i++)
        {
            var color = (accent ? Accent : Stone) * (.945f + .1f * dice.NextSingle());
            mesh.Add(RingStone(from + Joint / 2, to - Joint / 2, start + i * MathF.Tau / count, MathF.Tau / count, color));
        }
    }

    /// <summary>A stone between two radii, with blunt corners, just above the ground.</summary>
    public static Mesh RingStone(float from, float to, float start, float angle, Vector3 color, float joint = Joint, float blunt = .09f)
    {
        const float high = .012f;
        blunt = MathF.Min(blunt, (to - from) * .2f);
        // Joint and inset are lengths, divided by the radius to become angles, so a joint stays
        // equally wide along the stone. The inner radius must therefore be above 0.
        Vector3 At(float radius, float side, float inset)
        {
            var a = start + (side > 0 ? angle - (joint / 2 + inset) / radius : (joint / 2 + inset) / radius);
            return new(MathF.Sin(a) * radius, high, MathF.Cos(a) * radius);
        }
        Vector3 Middle(float radius) => new(MathF.Sin(start + angle / 2) * radius, high, MathF.Cos(start + angle / 2) * radius);
        return new Mesh().Facet(color, At(to, -1, blunt), Middle(to), At(to, 1, blunt), At(to - blunt, 1, 0),
            At(from + blunt, 1, 0), At(from, 1, blunt), Middle(from), At(from, -1, blunt), At(from + blunt, -1, 0), At(to - blunt, -1, 0))
            .Each(v => v with { Look = Look.NoRim, Normal = Vector3.UnitY });
    }
}
