/*
 * Builds the machine-town props from painted primitives, with y up and the front towards +z. Wheel
 * is the shared part: it returns a plain white mesh, which Lamp lays flat round its post and
 * Boiler hangs on its front as a valve. Lamp returns a Piece because its globes go into a separate
 * Lamps list, while Boiler is one Mesh. Nothing is random or kept between calls, so equal
 * arguments build equal shapes.
 */
namespace Velmora.Builder.Places.Parts;

/// <summary>Wheels, boilers and lamps of the city of machines, and the colours of its metals.</summary>
static class Gears
{
    public static readonly Vector3 Brass = Hex("E6AD4E"), DarkBrass = Hex("C4822F"), Iron = Hex("46587C"), DarkIron = Hex("33405F"),
        Copper = Hex("D67F4C"), Verdigris = Hex("5FB3A1"), DarkVerdigris = Hex("45948C"), Cream = Hex("F3E0C0"), Glass = Hex("6FA3AD");

    /// <summary>A toothed wheel facing +z, open at the back.</summary>
    /// <param name="bore">Radius of the hole in the middle; 0 has none.</param>
    /// <param name="spokes">Bars from the rim to a hub, across the hole.</param>
    public static Mesh Wheel(float radius, int teeth, float depth, float tooth = 0, float bore = 0, int spokes = 0)
    {
        // Zero stands for a tooth height of 16% of the radius: a radius of .28 gives .0448, so the
        // valleys lie at .2352.
        if (tooth == 0)
            tooth = radius * .16f;
        // Spokes need a hole to cross, so they replace the caller's bore with 78% of the valley
        // radius.
        if (spokes > 0)
            bore = (radius - tooth) * .78f;
        var wheel = new Mesh();
        // One tooth as fractions of its share of the circle, and whether the edge is at full
        // radius there. Neighbouring pairs make five stretches: valley, rising flank, top from .39
        // to .61, falling flank, valley. The first and last must stay 0 and 1, or gaps open
        // between teeth.
        ReadOnlySpan<(float Turn, bool Out)> steps = [(0, false), (.3f, false), (.39f, true), (.61f, true), (.7f, false), (1, false)];
        for (var i = 0; i < teeth; i++)
            for (var s = 1; s < steps.Length; s++)
            {
                Vector3 At(float turn, float r, float z)
                {
                    var (y, x) = MathF.SinCos((i + turn) * MathF.Tau / teeth);
                    return new(x * r, y * r, z);
                }
                var ((from, high), (to, next)) = (steps[s - 1], steps[s]);
                float r0 = high ? radius : radius - tooth, r1 = next ? radius : radius - tooth, half = depth / 2;
                // With a hole, a stretch gets a front face from bore to rim and an inner wall;
                // without one, a triangle to the centre closes the front.
                if (bore > 0)
                    wheel.Facet(Vector3.One, At(from, bore, half), At(from, r0, half), At(to, r1, half), At(to, bore, half))
                        .Facet(Vector3.One, At(from, bore, -half), At(from, bore, half), At(to, bore, half), At(to, bore, -half));
                else
                    wheel.Facet(Vector3.One, new(0, 0, half), At(from, r0, half), At(to, r1, half));
                wheel.Facet(Vector3.One, At(from, r0, half), At(from, r0, -half), At(to, r1, -half), At(to, r1, half));
            }
        // A spoke is 2% longer than the bore's radius, so its end sinks into the rim. It is moved
        // out before it turns, which swings it round the wheel's centre.
        for (var i = 0; i < spokes; i++)
            wheel.Add(Box(radius * .13f, bore * 1.02f, depth * .8f).Move(0, bore / 2, 0).Turn(0, 0, i * 360f / spokes));
        return spokes == 0 ? wheel : wheel.Add(Cylinder(radius * .24f, radius * .24f, depth * 1.2f, 10).Turn(90));
    }

    /// <summary>A gas lamp of two round globes, 2.74 m high and half a metre to each side.</summary>
    public static Piece Lamp()
    {
        var lamp = new Piece().Add(Lathe([(.3f, 0), (.28f, .16f), (.14f, .28f), (.09f, .55f), (.075f, 2.1f), (.13f, 2.2f), (.13f, 2.3f),
            (.07f, 2.36f)], 10).Paint(Iron, Look.Metal));
        lamp.Add(Wheel(.28f, 8, .08f).Turn(-90).Move(0, .62f, 0).Paint(Brass, Look.Metal));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            lamp.Add(Tube([new(0, 2.15f, 0), new(side * .32f, 2.1f, 0), new(side * .5f, 2.3f, 0), new(side * .5f, 2.5f, 0)], .04f, null, 8, 5)
                .Paint(Brass, Look.Metal));
            lamp.Add(Cylinder(.09f, .12f, .08f, 10).Move(side * .5f, 2.52f, 0).Add(Cylinder(.16f, 0, .14f, 10).Move(side * .5f, 2.97f, 0))
                .Paint(Brass, Look.Metal));
            // The globes reach from 2.54 to 2.94 m, between the cup below and the cap above.
            lamp.Lamps.Add(Ball(.2f, 14, 9).Move(side * .5f, 2.74f, 0));
        }
        return lamp;
    }

    /// <summary>A tank with a gauge, a red valve and rivets.</summary>
    public static Mesh Boiler(Vector3 color)
    {
        const float Radius = 1.1f, Height = 2.6f;
        var boiler = Box(Radius * 2.2f, .3f, Radius * 2.2f, .05f).Move(0, .15f, 0).Paint("B9B6C0");
        boiler.Add(SoftLathe([(Radius * .92f, .3f), (Radius, .42f), (Radius, Height), (Radius * .86f, Height + .37f), (Radius * .5f, Height + .62f),
            (0, Height + .68f)], 22, 14).Paint(color, Look.Metal));
        foreach (var y in (ReadOnlySpan<float>)[.62f, Height * .55f, Height - .05f])
        {
            boiler.Add(Ring(Radius + .02f, .065f, 22, 5).Move(0, y, 0).Paint(Brass, Look.Metal));
            // Each rivet is set on the front first and then turned about the tank's axis, in steps
            // of 360 / 14 degrees.
            for (var i = 0; i < 14; i++)
                boiler.Add(Ball(.05f, 5, 3).Move(0, y, Radius + .07f).Turn(0, i * 360f / 14).Paint(DarkBrass, Look.Metal));
        }
        boiler.Add(Ring(.36f, .07f, 18, 6).Turn(90).Move(0, Height * .8f, Radius + .06f).Paint(Brass, Look.Metal));
        // Ring, dial and needle lie .06, .08 and .1 m before the tank, so no two share a plane.
        boiler.Add(Disc(.34f, 18).Turn(90).Move(0, Height * .8f, Radius + .08f).Paint("FFF6E0"))
            .Add(Plate(.05f, .3f).Turn(0, 0, -45).Move(.05f, Height * .8f + .05f, Radius + .1f).Paint(Red));
        return boiler.Add(Cylinder(.1f, .1f, .4f, 8).Move(0, Height + .79f, 0).Paint(Brass, Look.Metal))
            .Add(Wheel(.42f, 10, .08f, spokes: 5).Move(0, Height * .28f, Radius + .14f).Paint(Red, Look.Metal));
    }
}
