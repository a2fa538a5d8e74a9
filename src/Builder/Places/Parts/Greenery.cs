/*
 * Grows trees, bushes and grass tufts out of randomly turned, flattened rocks and single facets.
 * Tree and Bush make their own dice from a seed, so a seed repeats its plant, while Tuft draws
 * from the caller's dice and moves that sequence on. Clump supplies the crowns of both larger
 * plants.
 */
namespace Velmora.Builder.Places.Parts;

/// <summary>What grows in places: crowns of faceted balls on turned trunks.</summary>
static class Greenery
{
    static readonly Vector3 Bark = Hex("8A5A44");

    /// <summary>
    /// The detail only refines the balls and costs no draw, so a seed keeps its arrangement at any
    /// detail.
    /// </summary>
    public static Mesh Tree(int seed, Vector3 leaf, int detail = 2)
    {
        var dice = new Random(seed);
        var tree = Lathe([(.42f, 0), (.24f, .25f), (.19f, 1), (.24f, 1.9f)], 8, 80).Paint(Bark);
        tree.Add(Beam(new(0, 1.5f, 0), new(.5f, 2.1f, 0), .12f, .12f).Paint(Bark));
        ReadOnlySpan<Vector4> balls =
        [
            new(0, 2.7f, 0, 1.05f), new(.75f, 2.35f, .2f, .75f), new(-.75f, 2.3f, .1f, .78f),
            new(.1f, 2.3f, .75f, .72f), new(-.1f, 2.3f, -.75f, .75f), new(.25f, 3.45f, -.1f, .72f),
        ];
        // X, Y and Z place a ball and W is its radius. Higher balls are lighter: the one at 3.45
        // gains .0475, those at 2.3 lose .01.
        foreach (var ball in balls)
            tree.Add(Clump(dice, ball.W, detail, 1, .88f).Move(ball.X, ball.Y, ball.Z)
                .Paint(leaf * (.92f + .16f * dice.NextSingle() + .05f * (ball.Y - 2.5f))));
        return tree.Turn(0, dice.Next(360));
    }

    public static Mesh Bush(int seed, Vector3 leaf, Vector3? flower = null)
    {
        var dice = new Random(seed);
        var bush = new Mesh();
        foreach (var ball in (ReadOnlySpan<Vector4>)[new(0, .34f, 0, .46f), new(.42f, .24f, .1f, .34f), new(-.4f, .25f, .05f, .36f)])
            bush.Add(Clump(dice, ball.W, 1, 1, .85f).Move(ball.X, ball.Y, ball.Z).Paint(leaf * (.95f + .1f * dice.NextSingle())));
        // Without a flower colour the loop ends at once. Otherwise nine blossoms sit on the upper
        // crown, .2 to 1.2 radians above its middle.
        for (var i = 0; i < 9 && flower is { } color; i++)
        {
            var (x, z) = MathF.SinCos(dice.NextSingle() * MathF.Tau);
            var (high, flat) = MathF.SinCos(.2f + dice.NextSingle());
            bush.Add(Ball(.065f, 5, 3).Move(x * flat * .62f, .3f + high * .46f, z * flat * .5f).Paint(color));
        }
        return bush;
    }

    /// <summary>Two or three blades, some with a flower.</summary>
    public static Mesh Tuft(Random dice, Vector3 color, Vector3? flower)
    {
        var tuft = new Mesh();
        for (var i = 0; i < 4; i++)
        {
            float x = (i - 1.5f) * .09f, lean = (i - 1.5f) * .1f, high = .3f + .25f * dice.NextSingle(), z = dice.NextSingle() * .08f;
            var shade = color * (i % 2 == 0 ? 1 : .9f);
            // The same triangle is added again with its corners reversed, so the blade shows from
            // both sides.
            tuft.Facet(shade, new(x - .045f, 0, z), new(x + .045f, 0, z), new(x + lean, high, z))
                .Facet(shade, new(x + .045f, 0, z), new(x - .045f, 0, z), new(x + lean, high, z));
        }
        if (flower is { } petals)
            tuft.Add(Ball(.075f, 6, 4).Move(0, .5f, .04f).Paint(petals));
        return tuft.Turn(0, dice.Next(-40, 40));
    }

    /// <summary>
    /// The random turn comes before the scaling, so the flattening stays upright however the rock
    /// lies.
    /// </summary>
    internal static Mesh Clump(Random dice, float radius, int detail, float wide, float high) =>
        Rock(radius, detail).Turn(dice.Next(360), dice.Next(360)).Scale(wide, high, wide);
}
