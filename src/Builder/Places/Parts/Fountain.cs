/*
 * Builds an eight-sided fountain with a mossy rock in its water, and separately a sword and its
 * shine. Build stacks steps, basin, panels and water and lets Stone add the rock. Sword and Glow
 * are meshes of their own, not part of Build's result. Both hang their blade downwards from the
 * same origin, so at one place and turn the shine wraps the blade.
 */
namespace Velmora.Builder.Places.Parts;

/// <summary>The fountain whose stone keeps the king's sword, and with it his seat.</summary>
static class Fountain
{
    public static Mesh Build()
    {
        Vector3 pale = Hex("CFC8CC"), dark = Hex("A9A2B2");
        var fountain = Lathe([(3.25f, 0), (3.25f, .16f), (3, .16f), (3, .32f), (2.72f, .32f)], 8, 20).Paint(dark);
        // The profile climbs the outer wall, crosses the rim at 1.02 and goes down inside to .5,
        // below the water at .8.
        fountain.Add(Lathe([(2.62f, .3f), (2.62f, .86f), (2.72f, .9f), (2.72f, 1.02f), (2.36f, 1.02f), (2.36f, .5f)], 8, 20).Paint(pale));
        // The panels sit at 22.5 degrees and every 45 from there, on the flat sides. There the
        // wall is only 2.62 * cos 22.5, about 2.42, from the middle, so a panel at 2.45 stands out
        // a little. The diamond joins before the move and so goes with its panel.
        for (var i = 0; i < 8; i++)
            fountain.Add(Box(.46f, .56f, .12f, .04f).Paint(Blue).Add(Extrude(Shape.Diamond(.26f, .34f), .06f, .02f).Move(0, 0, .07f).Paint(Gold, Look.Metal))
                .Move(0, .62f, 2.45f).Turn(0, i * 45 + 22.5f));
        fountain.Add(Disc(2.4f, 8).Turn(0, 22.5f).Move(0, .8f, 0).Paint("7FCBD8"));
        // Each disc lies .012 above the last. The smallest has the colour of the lowest again,
        // which leaves a light ring from 1.4 to 1.9.
        fountain.Add(Disc(1.9f, 24).Move(0, .812f, 0).Paint("A6E0E4")).Add(Disc(1.4f, 24).Move(0, .824f, 0).Paint("7FCBD8"));
        return fountain.Add(Stone());
    }

    static Mesh Stone()
    {
        // Handed to every clump in turn, so the order of the Add calls shapes the rock. A new
        // clump at the end leaves the earlier ones as they are.
        var dice = new Random(4);
        var stone = new Mesh();
        void Add(float x, float y, float z, float radius, float wide, float high, string color) =>
            stone.Add(Greenery.Clump(dice, radius, 1, wide, high).Move(x, y, z).Paint(color));
        Add(0, 1.05f, 0, 1, 1, .85f, "8F8A9F");
        Add(.5f, .92f, .42f, .53f, 1, .95f, "A39EB0");
        Add(-.55f, .9f, .3f, .53f, 1, .95f, "9893A5");
        Add(0, 1.62f, 0, .56f, 1, .72f, "B3AEBD");
        // Position in the first three numbers, radius in the last. Patches above .23 get the
        // darker green, so .24 is dark and .22 light.
        ReadOnlySpan<Vector4> moss = [new(.02f, 1.9f, .1f, .36f), new(.34f, 1.8f, .06f, .22f), new(-.3f, 1.83f, .12f, .24f),
            new(-.62f, 1.2f, .36f, .26f), new(-.4f, 1.14f, .56f, .18f), new(.58f, 1.2f, .46f, .24f)];
        foreach (var m in moss)
            Add(m.X, m.Y, m.Z, m.W, 1.1f, .55f, m.W > .23f ? "86B057" : "97BF60");
        return stone;
    }

    /// <summary>Point down, its tip 1.3 m deep in the stone's top when the origin lies 3.05 m high.</summary>
    public static Mesh Sword() =>
        Extrude([(-.13f, 0), (-.13f, -1.24f), (0, -1.5f), (.13f, -1.24f), (.13f, 0)], .06f, .02f).Paint(Steel, Look.Metal)
            .Add(Box(.05f, 1, .075f).Move(0, -.55f, 0).Paint(DarkSteel, Look.Metal))
            .Add(Extrude([(-.36f, -.1f), (-.3f, 0), (0, .05f), (.3f, 0), (.36f, -.1f), (.2f, -.07f), (0, -.1f), (-.2f, -.07f)], .09f, .02f)
                .Move(0, .06f, 0).Paint(Gold, Look.Metal))
            .Add(Ball(.08f, 10, 6).Move(0, .02f, .04f).Paint(Sky))
            .Add(Cylinder(.046f, .042f, .44f, 8).Move(0, .32f, 0).Paint(DarkLeather))
            .Add(Ball(.08f, 10, 6).Move(0, .58f, 0).Paint(Gold, Look.Metal));

    /// <summary>Lies over the sword's blade at night: it shines, most of all where it stands in the stone.</summary>
    public static Mesh Glow() => Extrude([(-.15f, -.06f), (-.15f, -1.26f), (.15f, -1.26f), (.15f, -.06f)], .08f, .02f)
        .Paint(at => Hex("BFF4FF").Mix(Hex("6FA8E8"), Math.Clamp(1 + at.Y / .9f, 0, 1)));
}
