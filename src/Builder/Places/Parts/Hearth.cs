/*
 * Builds the great fireplace and the two things that go with it. Build starts one mesh with the
 * base and keeps adding to it: AddStones and AddCandles write into that mesh, while Hood and Arms
 * return their own to be added. Motto and Pot are made separately, so the caller places them. The
 * constants tie the parts together: a change to Spring or Mantel moves the arch or all that sits
 * on the beam, but not the arms or the brackets, which have heights of their own.
 */
namespace Velmora.Builder.Places.Parts;

/// <summary>The castle's hearth, 6 m wide, with the motto on its beam; the fire burns a little before the origin.</summary>
static class Hearth
{
    /// <summary>
    /// Half is the opening's half width, Spring the height where its curve begins, Outer the half
    /// width of the stonework, and Mantel the height of the beam's middle.
    /// </summary>
    const float Half = 1.62f, Spring = 2.04f, Outer = 2.74f, Mantel = 4.52f;

    static readonly Vector3 Stone = Hex("C4ADC4"), Wood = Hex("A8683F"), Dark = Hex("6F4436");

    public static Mesh Build()
    {
        var hearth = Box(5.9f, .34f, 2.5f, .08f).Move(0, .17f, .3f).Add(Box(5.3f, .1f, 2.2f, .04f).Move(0, .37f, .28f)).Paint(Stone * 1.04f);
        // The glowing arch lies .02 m before the dark one, which remains visible as a border.
        hearth.Add(Cut(Shape.Arch(3.4f, 3.76f, 14)).Move(0, .3f, -.8f).Paint("8A3F3A"))
            .Add(Cut(Shape.Arch(2.4f, 3, 14)).Move(0, .3f, -.78f).Paint("C9583A", Look.Glow | Look.NoRim));
        AddStones(hearth);
        // Thirteen stones share the half circle from left to right. Number 6 stands at 90 - 6.5 *
        // 180 / 13 = 0 degrees, so it is the gold keystone and reaches deeper than its neighbours.
        for (var i = 0; i < 13; i++)
            hearth.Add(Box(.43f, .6f, i == 6 ? 1.72f : 1.56f, .06f).Move(0, Half + .28f, 0).Turn(0, 0, 90 - (i + .5f) * 180 / 13).Move(0, Spring, 0)
                .Paint(i == 6 ? Gold : i % 2 == 0 ? Hex("E9B98E") : Hex("D98A62")));
        hearth.Add(Box(6.3f, .74f, 2, .1f).Move(0, Mantel, .15f).Paint(Wood))
            .Add(Box(6.5f, .13f, 2.14f, .04f).Move(0, Mantel + .41f, .15f).Add(Box(6.4f, .11f, 2.08f, .04f).Move(0, Mantel - .38f, .15f)).Paint(Dark));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            hearth.Add(Extrude([(0, 0), (.62f, 0), (0, -.8f)], .4f, .04f).Turn(0, -90).Move(side * 2.34f, 4.1f, .84f).Paint(Dark));
        hearth.Add(Hood()).Add(Arms());
        // The logs are laid flat, then fanned from -40 to 40 degrees, with uneven heights and
        // depths so that they cross.
        for (var i = 0; i < 5; i++)
            hearth.Add(Cylinder(.13f, .13f, 1.9f, 8).Turn(0, 0, 90).Turn(0, (i - 2) * 20).Move((i - 2) * .12f, .52f + .1f * (i % 2), .35f + .1f * (i % 3))
                .Paint(i % 2 == 0 ? "8F5A3E" : "7A4A34"));
        AddCandles(hearth);
        return hearth;
    }

    /// <summary>Rough blocks on both sides, cut to the round of the opening.</summary>
    static void AddStones(Mesh hearth)
    {
        var dice = new Random(11);
        for (var row = 0; row < 9; row++)
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            {
                var y = .62f + row * .4f;
                // The straight part ends at Half. Higher rows end on a circle of radius 2.12, a
                // little under the arch stones, which reach to 2.2; at y = 3.82 that leaves inner
                // = 1.15.
                var inner = y < 2.1f ? Half : MathF.Sqrt(MathF.Max(0, (Half + .5f) * (Half + .5f) - (y - Spring) * (y - Spring)));
                var (x, wide) = (Outer, row % 2 == 0 ? .62f : .36f);
                // Blocks are laid from the outer edge inwards. Odd rows begin with a narrow one to
                // stagger the joints, the last is cut to fit, and a rest of .08 m or less is left
                // out. The step must use the cut width before it is set back to .62.
                for (; x > inner + .08f; x -= wide, wide = .62f)
                {
                    wide = MathF.Min(wide, x - inner);
                    hearth.Add(Box(wide - .025f, .385f, 1.5f, .06f).Move(side * (x - wide / 2), y, -.02f).Paint(Stone * (.9f + .17f * dice.NextSingle())));
                }
            }
    }

    /// <summary>
    /// A flat sheet with only a left and a right edge, each drawn in to 60% at the top, so 2.3 m
    /// becomes 1.38.
    /// </summary>
    static Mesh Hood() =>
        Grid((u, v) => (u < .5f ? new Vector3(-2.3f, 0, 0) : new(2.3f, 0, 0)) * (1 - .4f * MathF.Pow(v, .7f)) + new Vector3(0, 4.95f + v * 4.4f, .55f), 1, 6)
            .Smooth()
        .Paint(static at => Vector3.Lerp(Hex("E0B8B4"), Hex("8A6A98"), Math.Clamp((at.Y - 5) / 4, 0, 1)));

    /// <summary>The order's arms: a sword and a ladle crossed behind a shield.</summary>
    static Mesh Arms()
    {
        var sword = Box(.3f, 2.2f, .05f, .02f).Move(0, 1.3f, 0).Paint(Steel, Look.Metal)
            .Add(Box(.9f, .14f, .12f, .04f).Move(0, .2f, 0).Add(Ball(.1f, 8, 6).Move(0, -.5f, 0)).Paint(Gold, Look.Metal))
            .Add(Cylinder(.06f, .06f, .6f, 7).Move(0, -.14f, 0).Paint(Leather));
        var ladle = Cylinder(.06f, .07f, 2.1f, 7).Move(0, 1.05f, 0).Paint("C98A54").Add(Ball(.38f, .32f, .3f, 12, 8).Move(0, 2.3f, 0).Paint(Steel, Look.Metal))
            .Add(Ball(.1f, 8, 6).Paint(Red));
        (float, float)[] Crest(float k) =>
            [(0, -.92f * k), (.5f * k, -.5f * k), (.66f * k, .1f * k), (.66f * k, .62f * k), (0, .78f * k), (-.66f * k, .62f * k), (-.66f * k, .1f * k),
                (-.5f * k, -.5f * k)];
        // Sword and ladle are modelled upright, so they are tilted first and moved after; the
        // shield comes furthest forward and covers the crossing.
        return sword.Turn(0, 0, -58).Move(-1.2f, 5.3f, .72f).Add(ladle.Turn(0, 0, 58).Move(1.36f, 5.16f, .74f))
            .Add(Extrude(Crest(1.12f), .12f, .03f).Paint(Gold, Look.Metal).Add(Extrude(Crest(1), .14f, .02f).Paint(Blue))
                .Add(Cut([(-.36f, -.28f), (-.44f, .24f), (-.2f, .02f), (0, .36f), (.2f, .02f), (.44f, .24f), (.36f, -.28f)]).Move(0, 0, .08f).Paint(Gold))
                .Scale(.78f).Move(0, 5.75f, .95f));
    }

    static void AddCandles(Mesh hearth)
    {
        // The candles stand on the mantel's top board, and a flame's middle is .11 m above its
        // candle's end.
        foreach (var (x, high) in new[] { (-2.85f, .42f), (-2.62f, .28f), (-2.42f, .52f), (2.42f, .34f), (2.66f, .5f), (2.9f, .24f) })
            hearth.Add(Cylinder(.08f, .075f, high, 7).Move(x, Mantel + .47f + high / 2, .55f).Paint("FFF3DA"))
                .Add(Ball(.045f, .1f, .045f, 6, 5).Move(x, Mantel + .58f + high, .55f).Paint("FFD05A", Look.Glow | Look.NoRim));
    }

    /// <summary>What the order has promised.</summary>
    public static Slot Motto(float x, float z) =>
        new("motto", Lettering.Board(5.7f, .66f).Paint(Wood, Look.Face | Look.NoRim).Move(x + .06f, Mantel, z + 1.17f))
        { Picture = Lettering.Write("說到做到，回家吃飯。", 1140, 132, Hex("FFE08A"), Hex("5B2F2A")) };

    /// <summary>The king's soup, hanging from the origin.</summary>
    public static Mesh Pot()
    {
        var pot = SoftLathe([(0, -.92f), (.55f, -.86f), (.98f, -.46f), (1.06f, 0), (.9f, .36f), (1.02f, .5f), (.88f, .5f)], 26, 16).Paint("5A5478", Look.Metal)
            .Add(Disc(.9f, 24).Move(0, .44f, 0).Paint("FFBE4E")).Add(Ring(1.06f, .045f, 26, 5).Paint(Gold, Look.Metal));
        foreach (var (x, z, size, color) in new[] { (-.4f, .32f, .13f, "F0803C"), (.15f, .52f, .11f, "FFF0C4"), (.5f, .18f, .11f, "7FAE4E"),
            (-.1f, .1f, .12f, "E8604F") })
            pot.Add(Ball(size, size * .6f, size, 8, 5).Move(x, .48f, z).Paint(color));
        pot.Add(Tube([new(-1.08f, .25f, 0), new(-.85f, 1.15f, 0), new(0, 1.62f, 0), new(.85f, 1.15f, 0), new(1.08f, .25f, 0)], .045f, null, 14, 5)
            .Paint(House.Iron));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            pot.Add(Ring(.16f, .05f, 12, 5).Turn(90).Move(side * 1.1f, .18f, 0).Paint(Gold, Look.Metal));
        // Brings the top of the handle's path, at 1.62, to the origin. Scaling comes second and so
        // leaves that point where it is.
        return pot.Move(0, -1.62f, 0).Scale(.92f);
    }
}
