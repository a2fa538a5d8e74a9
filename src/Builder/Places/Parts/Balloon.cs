/*
 * Builds a striped balloon with its basket as one model that can hover and take off. Build joins
 * the meshes of Envelope, Ropes and Basket and hangs them on the body bone, the one that both
 * clips move. The three parts share fixed heights rather than a computed layout, so moving one
 * means adjusting its neighbours.
 */
namespace Velmora.Builder.Places.Parts;

/// <summary>
/// What carries players from town to town: a basket under a striped balloon, on a short rope, with room for a knight. It takes off in two and a half seconds.
/// </summary>
static class Balloon
{
    const float Middle = 3.3f, Radius = 1.1f;

    public static Model Build()
    {
        var balloon = new Model("balloon") { Outline = false, Bones = [new("root", null, default), new("body", "root", default)] };
        // The 1 is the place of "body" in the bones above; its order there matters.
        balloon.With("set", Envelope().Add(Ropes()).Add(Basket()).On(1));
        // One bob and two swings fit into the six seconds, so the end meets the start.
        balloon.Clips.Add(new("Stand01", 6, static t => new Pose().Move("body", 0, .1f + .05f * MathF.Sin(t / 6 * MathF.Tau), 0)
            .Turn("body", 0, 0, 1.6f * MathF.Sin(t / 3 * MathF.Tau))));
        // Starts at height .1, as the hovering clip does. The sine makes it sink to about .08
        // first and is held at pi from t .79 on, where it adds nothing more. At 2.5 seconds the
        // body is 15.1 high.
        balloon.Clips.Add(new("FlyOut", 2.5f, static t => new Pose()
            .Move("body", .5f * t * t, .1f - .12f * MathF.Sin(MathF.Min(t * 4, MathF.PI)) + 2.4f * t * t, -.6f * t * t).Turn("body", 0, 24 * t, -3 * t)));
        return balloon;
    }

    static Mesh Envelope()
    {
        // A multiple of three, so the three colours also alternate where the last stripe meets the
        // first.
        const int stripes = 12;
        var envelope = new Mesh();
        for (var i = 0; i < stripes; i++)
        {
            // A for variable is shared by all passes, so the lambda gets a copy of its own.
            var stripe = i;
            envelope.Add(Grid((u, v) =>
            {
                // Round above, drawn in towards the basket.
                var (sin, cos) = MathF.SinCos((stripe + u) / stripes * MathF.Tau);
                // Stops at .86 of the half circle, which leaves the bottom open. With the pinch
                // and stretch below, the edge ends at radius .375 and height 2.03, just at the
                // ring of the ropes.
                var (up, wide) = (MathF.Cos(v * MathF.PI * .86f), MathF.Sin(v * MathF.PI * .86f));
                wide *= 1 - .22f * MathF.Max(0, -up);
                return new(sin * wide * Radius, Middle + up * Radius * (up < 0 ? 1.28f : 1), cos * wide * Radius);
            }, 2, 14).Smooth(80).Paint((i % 3) switch { 0 => Red, 1 => Ivory, _ => Gold }));
        }
        return envelope.Add(Ring(Radius * .895f, .03f, 40, 6).Move(0, Middle, 0).Paint(Blue));
    }

    static Mesh Ropes()
    {
        var ropes = Ring(.4f, .035f, 20, 6).Move(0, 2.02f, 0).Paint(DarkLeather);
        // The upper ends lie .28 out on both axes, about .4 from the middle, which is the ring's
        // radius. The lower ends meet the basket's rim in the same way.
        foreach (var (x, z) in (ReadOnlySpan<(int, int)>)[(-1, -1), (1, -1), (-1, 1), (1, 1)])
            ropes.Add(Beam(new(x * .37f, .72f, z * .37f), new(x * .28f, 2.04f, z * .28f), .03f, .03f).Paint(DarkLeather));
        return ropes;
    }

    static Mesh Basket()
    {
        // The profile goes up the outside, over the rim and down the inside to a floor at .14, so
        // the basket is hollow.
        var basket = Lathe([(0, .1f), (.43f, .1f), (.49f, .16f), (.55f, .68f), (.5f, .68f), (.46f, .14f), (0, .14f)], 16, 30).Paint("B9794A");
        for (var i = 0; i < 3; i++)
            basket.Add(Ring(.49f + .025f * i, .03f, 20, 6).Move(0, .24f + .17f * i, 0).Paint("8E5636"));
        basket.Add(Ring(.53f, .06f, 24, 8).Move(0, .7f, 0).Paint(Red));
        for (var i = 0; i < 4; i++)
            basket.Add(Ball(.1f, .14f, .1f, 8, 6).Move(MathF.Sin(i * MathF.Tau / 4 + .4f) * .61f, .5f, MathF.Cos(i * MathF.Tau / 4 + .4f) * .61f)
                .Paint("E9D3A6"));
        return basket;
    }
}
