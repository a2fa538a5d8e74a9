/*
 * Builds the goods for the ids i13010 to i16005, each by a function in All that puts together a
 * new Good when called. Plain ones are written out in place; watches, clocks and tickets have
 * builders of their own, and Braid, Crown and Stamps supply single parts. Solid parts go in first,
 * then Print adds a thin mesh with shapes drawn on its front, and Turn comes last. Print maps its
 * drawing by x and y, so the mesh has to face +z at that time, and Turn reaches just the parts
 * added before it.
 */
using SkiaSharp;
using Velmora.Builder.Icons.Signs;
using static Velmora.Builder.Icons.Goods.Toys;
using static Velmora.Builder.Icons.Signs.Glyph;

namespace Velmora.Builder.Icons.Goods;

/// <summary>What knights wear for luck, bring home from their battles, and find behind sofas.</summary>
static class Keepsakes
{
    /// <summary>
    /// A key written twice does not fail here: the later entry silently replaces the earlier. Small
    /// parts are placed by sums that must keep step with the body under them. The ten pearls of
    /// i13010 are .6283 radians apart, a tenth of a turn, on an oval of .64 by .51 that matches the
    /// disc flattened to .8. The five stones of i15110 sit at (i - 2) * .63 radians, about 72
    /// degrees to either side of the front, .67 from the axis and so just outside the crown's wall
    /// at .66.
    /// </summary>
    public static readonly Dictionary<string, Func<Good>> All = new()
    {
        // Worn for luck
        ["i13010"] = () => new Good(Disc(.6f, .12f, 36).Scale(1, .8f, 1).Paint(Gold, Look.Metal),
            Hoop(.52f, .06f).Scale(1, .78f, 1).Move(0, 0, .07f).Paint("FFD98A", Look.Metal),
            Ball(.36f, .27f, .2f, 20, 12).Move(0, 0, .06f).Paint("C8386A"),
            Ball(.09f, .05f, .03f).Move(-.13f, .11f, .24f).Paint("FFD0DC", Look.Glow).WithoutOutline(),
            Finish.Join(Enumerable.Range(0, 10).Select(i => Ball(.075f, 10, 7).Move(MathF.Cos(i * .6283f) * .64f, MathF.Sin(i * .6283f) * .51f, .03f)))
            .Paint("FFF6EA"),
            Cord(.03f, new(-.86f, -.3f, -.1f), new(0, -.02f, -.14f), new(.86f, .26f, -.1f)).Paint("D9A04A", Look.Metal)).Turn(-10, -18, 8),
        ["i13020"] = () => Watch(),
        ["i13030"] = () => new Good(Braid(0), Braid(MathF.PI), Ball(.13f).Move(0, -.56f, .1f).Paint(Gold, Look.Metal),
            Cord(.035f, new(-.03f, -.64f, .08f), new(-.1f, -.8f, .08f), new(-.04f, -.96f, .08f)).Paint("C23038"),
            Cord(.035f, new(.03f, -.64f, .08f), new(.12f, -.78f, .08f), new(.1f, -.94f, .08f)).Paint("C23038"))
            .Turn(-24, 0, 10),
        ["i13034"] = () => Ticket("D2463F", "FFF0D0", OfTheme("fighter")).Turn(-6, -16, 12),
        ["i13040"] = () => new Good(Hoop(.42f, .06f).Paint(Gold, Look.Metal), Disc(.4f, .03f).Paint("BFE6F2"),
            Box(.07f, .5f, .012f).Turn(0, 0, -35).Move(-.1f, .04f, .03f).Paint("F4FFFF", Look.Glow).WithoutOutline(),
            Cord(.05f, new(.4f, .1f, 0), new(.56f, .22f, .02f), new(.7f, .14f, 0)).Paint(Gold, Look.Metal),
            Cord(.045f, new(-.42f, .1f, 0), new(-.62f, .12f, -.3f), new(-.78f, .1f, -.7f), new(-.8f, -.16f, -.9f)).Paint(Gold, Look.Metal)).Turn(6, 22, -10),
        ["i13050"] = () => new Good(Disc(.62f, .12f, 36).Paint(Gold, Look.Metal), Ball(.56f, .56f, .2f, 32, 12).Move(0, 0, .02f).Paint("3F6FB5"),
            Plate(OfTheme("crown"), .72f, .08f).Move(0, .02f, .24f).Paint(Gold, Look.Metal), Hoop(.6f, .06f, 36).Move(0, 0, .06f).Paint("FFD98A", Look.Metal))
            .Turn(-10, -20),
        ["i13060"] = () => new Good(Lathe([(0, -.6f), (.36f, -.58f), (.52f, -.34f), (.46f, -.02f), (.2f, .24f), (.17f, .32f), (.34f, .58f), (.28f, .6f)], 22,
            80).Paint("F2EADB"),
            Ring(.2f, .05f).Move(0, .28f, 0).Paint("3F86C0"), Cord(.035f, new(.16f, .26f, .12f), new(.36f, .14f, .26f), new(.34f, -.06f, .42f)).Paint("3F86C0"),
            Finish.Join(Enumerable.Range(0, 7)
            .Select(i => Box(.08f, .08f, .08f, .01f).Turn(20 * i, 31 * i).Move(.3f + .09f * (i % 4), -.58f + .02f * (i % 2), .3f + .1f * (i / 3))))
            .Paint("FFFFFF"))
            .Print(Box(.42f, .3f, .02f).Move(0, -.22f, .5f).Paint("F2EADB").WithoutOutline(), (OfTheme("drop").At(32, 22, .6f), "5AA2E6")),

        // Brought home
        ["i15010"] = () => Ticket("F0B64A", "7A2F2C", OfTheme("gift")).Turn(-6, -16, 12),
        ["i15110"] = () => new Good(Crown(),
            Finish.Join(Enumerable.Range(0, 5).Select(i => Ball(.07f, .07f, .03f).Move(MathF.Sin((i - 2) * .63f) * .67f, -.2f, MathF.Cos((i - 2) * .63f) * .67f)
            .Paint(i % 2 == 0 ? "D2463F" : "3F86D0").WithoutOutline()))).Turn(16, 8),
        ["i15120"] = () => Clock("D2463F", "3A9C97"),
        ["i15130"] = () => new Good()
            .Print(Box(.94f, 1.3f, .05f, .01f).Paint("FFF3D8"), (Writing(1, 7, left: 8, right: 100, width: 5), "7A5FB8"), (Stamps(), "D2463F"))
            .Turn(-6, -20, 9),
        ["i15140"] = () => new Good(Plate("M6 40V28A26 26 0 0 1 58 28V40L55 60H42L46 40V28A14 14 0 0 0 18 28V40L22 60H9Z", 1.35f, .16f, .04f)
            .Paint("8D97B4", Look.Metal),
            Finish.Join(new[] { (-.43f, -.3f), (-.44f, 0), (-.32f, .3f), (.43f, -.3f), (.44f, 0), (.32f, .3f) }
                .Select(p => Disc(.05f, .02f, 10).Move(p.Item1, p.Item2, .085f))).Paint("3F3A5A").WithoutOutline()).Turn(-5, -18, 10),
        ["i15150"] = () => Ticket("6F9F4E", "FFF0D0", OfTheme("star")).Turn(0, 0, 26).Move(.1f, .16f, -.2f)
            .Add(Ticket("EE8F3F", "FFF0D0", OfTheme("star")).Turn(0, 0, 4).Move(-.06f, -.14f, .1f)).Turn(-6, -14),
        ["i15160"] = () => new Good(Cord(.08f, new(.3f, .1f, 0), new(.3f, .46f, 0), new(.02f, .74f, 0), new(-.26f, .56f, .02f), new(-.3f, .4f, .03f))
            .Paint(Steel, Look.Metal),
            Box(.96f, .78f, .34f, .1f).Move(0, -.26f, 0).Paint("B5643C"), Box(1, .12f, .38f, .03f).Move(0, .02f, 0).AndMirrored().Paint(Gold, Look.Metal),
            Box(1, .12f, .38f, .03f).Move(0, -.56f, 0).Paint(Gold, Look.Metal), Disc(.12f, .05f).Move(0, -.2f, .18f).Paint(DarkLeather),
            Box(.1f, .22f, .05f, .01f).Move(0, -.34f, .18f).Paint(DarkLeather)).Turn(-8, -20),

        // Found behind sofas
        ["i16001"] = () => new Good(Plate("M20 3H44V34C44 40 52 42 57 47 62 54 55 62 44 61 32 60 20 52 20 40Z", 1.45f, .24f, .07f).Paint("5FA8C8"),
            Box(.62f, .22f, .3f, .06f).Move(0, .58f, 0).Paint(Ivory), Box(.56f, .1f, .26f, .03f).Move(0, .26f, 0).Paint("F0B64A"),
            Box(.56f, .1f, .26f, .03f).Move(0, .06f, 0).Paint("F0B64A")).Turn(0, -14, -6),
        ["i16002"] = () => Coins.Button(Teal),
        ["i16003"] = () => new Good(Cord(.04f, new(-.06f, .34f, 0), new(-.16f, .62f, 0), new(.04f, .78f, 0), new(.18f, .6f, 0)).Paint(Gold, Look.Metal),
            Ball(.09f).Move(-.06f, .3f, 0).Paint(Gold, Look.Metal),
            Lathe([(0, -.62f), (.26f, -.44f), (.3f, -.22f), (.18f, .04f), (.05f, .24f), (0, .26f)], 20, 80).Move(-.06f, 0, 0).Paint("5AA8E8"),
            Ball(.05f, .13f, .03f).Turn(0, 0, 8).Move(-.17f, -.26f, .24f).Paint("E4F6FF", Look.Glow).WithoutOutline()),
        ["i16004"] = () => new Good(Coin(Hex("D98A4A"), OfTheme("star"), Hex("9A5526")), Ball(.24f, .15f, .1f).Move(.4f, -.38f, .12f).Paint("F08AA8"),
            Ball(.1f, .08f, .06f).Move(.16f, -.52f, .12f).Paint("F08AA8"),
            Cord(.03f, new(-.5f, .4f, .12f), new(-.7f, .56f, .14f), new(-.62f, .74f, .1f)).Paint("D8D0E0")).Turn(-5, -20),
        ["i16005"] = () => new Good(Hoop(.4f, .06f).Move(-.1f, .3f, 0).Paint(Steel, Look.Metal),
            Hoop(.13f, .035f).Turn(0, 60).Move(.14f, -.1f, .02f).Paint(Gold, Look.Metal),
            Plate("M32 6 54 26V60H10V26Z", .8f, .12f, .03f).Move(.2f, -.5f, .02f).Paint(Red),
            Plate("M32 22 42 32V48H22V32Z", .6f, .04f, .01f).Move(.2f, -.5f, .1f).Paint(Ivory).WithoutOutline()).Turn(-8, -14, 8),
    };

    /// <summary>
    /// The chain's nine links are turned by 0 and 70 in turn, so that neighbours seem to hook into
    /// each other, and drop along a curve from .84 to about .01 while x runs from .14 to .82. The
    /// face is a round disc, so its drawing field is 64 by 64 with the middle at 32, 32. Inks are
    /// laid in the order given: the marks, then the hands, then the dot that covers where the hands
    /// meet.
    /// </summary>
    static Good Watch() => new Good(Disc(.56f, .2f, 36).Paint(Gold, Look.Metal), Hoop(.5f, .07f).Move(0, 0, .1f).Paint("FFD98A", Look.Metal),
        Cylinder(.08f, .08f, .16f, 12).Move(0, .62f, 0).Paint(Gold, Look.Metal),
        Hoop(.13f, .035f).Move(0, .78f, 0).Paint(Gold, Look.Metal),
        Finish.Join(Enumerable.Range(0, 9).Select(i => Hoop(.07f, .025f, 12).Turn(0, i % 2 * 70).Move(.14f + .085f * i, .84f - .013f * i * i, -.06f)))
            .Paint(Gold, Look.Metal))
        .Print(Disc(.46f, .04f, 36).Move(0, 0, .1f).Paint("FFF8E8").WithoutOutline(), (Stroke("M32 6V11M32 53V58M6 32H11M53 32H58", 3.5f), "7A5F6A"),
            (Stroke("M32 32 20 20M32 32 32 13", 4.5f), "3B2C47"), (Circle(32, 32, 4), "D2463F"))
        .Turn(-10, -18, 6);

    /// <summary>
    /// Takes the colours of the case and of the bells as hex. The case is .34 deep, so its front is
    /// at .17; the face, .04 thick and centred there, stands out by .02. Case, rim and face all
    /// carry the same -.06 in y and have to be moved together. The bell and the foot are modelled
    /// on one side and mirrored, while the hammer between the bells stands on the middle line.
    /// </summary>
    public static Good Clock(string body, string bells) => new Good(Disc(.54f, .34f, 32).Move(0, -.06f, 0).Paint(body),
        Hoop(.5f, .07f).Move(0, -.06f, .17f).Paint(Gold, Look.Metal),
        Ball(.22f, .15f, .2f).Turn(0, 0, 32).Move(-.34f, .54f, 0).AndMirrored().Paint(bells),
            Cylinder(.03f, .03f, .26f, 8).Move(0, .58f, 0).Paint(Gold, Look.Metal), Ball(.07f).Move(0, .72f, 0).Paint(Gold, Look.Metal),
        Limb(.08f, .06f, .2f).Turn(0, 0, 28).Move(.34f, -.52f, 0).AndMirrored().Paint(DarkLeather))
        .Print(Disc(.45f, .04f, 32).Move(0, -.06f, .17f).Paint("FFF8E8").WithoutOutline(), (Stroke("M32 6V11M32 53V58M6 32H11M53 32H58", 3.5f), "7A5F6A"),
            (Stroke("M32 32 44 26M32 32 30 12", 4.5f), "3B2C47"), (Circle(32, 32, 4), "D2463F")).Turn(-4, -20);

    /// <summary>A strand of a bracelet, wound round the other.</summary>
    static Mesh Braid(float phase) => Tube([.. Enumerable.Range(0, 49).Select(i =>
    {
        // The 49 points include both ends of the turn: point 48 falls on point 0, which closes the
        // loop. The twist makes nine rounds meanwhile, and this must stay a whole number, or the
        // strand would not meet itself.
        var (angle, twist) = (i * MathF.Tau / 48, i * MathF.Tau / 48 * 9 + phase);
        // The callers pass phases 0 and pi, so where one strand is out at .635 the other is in at
        // .525, and they keep to opposite sides all the way round.
        var radius = .58f + .055f * MathF.Cos(twist);
        // Depth swings by the same .055 as the radius, a quarter of a round later, so the strand
        // circles its path instead of waving flat. The colour below goes by phase being exactly 0,
        // which holds for the literal that is passed.
        return new System.Numerics.Vector3(MathF.Sin(angle) * radius, MathF.Cos(angle) * radius * .92f, .055f * MathF.Sin(twist));
    })], .07f, along: 144, around: 8).Paint(phase == 0 ? "E0483F" : "B82C34");

    /// <summary>
    /// An upright wall with six points. The 96 steps round give 16 to a point, so each tip falls on
    /// a column and stays sharp.
    /// </summary>
    static Mesh Crown() => Sheet((u, v) =>
    {
        var (sin, cos) = MathF.SinCos(u * MathF.Tau);
        // The foot is at -.4 throughout. The top edge is at .02 in the dips, such as u = 0 at the
        // front, and at .42 on the tips, the first of them at u = 1/12.
        return new(sin * .66f, -.4f + v * (.42f + .4f * MathF.Abs((u * 6 + .5f) % 1 - .5f) * 2), cos * .66f);
    }, 96, 3).Paint("FFDF7A");

    /// <summary>
    /// Three rows of three, each a ring with a dot in it. Number 5 gives x = 14 + 2 * 18 = 50 and y
    /// = 28 + 1 * 20 = 48. The last row at y = 68 still fits, because a card of .94 by 1.3 has a
    /// field about 88 high. All are merged into one path, as Print takes one shape for each colour.
    /// </summary>
    static SKPath Stamps() => Enumerable.Range(0, 9)
        .Select(i => Circle(14 + i % 3 * 18, 28 + i / 3 * 20, 6.5f).Without(Circle(14 + i % 3 * 18, 28 + i / 3 * 20, 4))
        .And(Circle(14 + i % 3 * 18, 28 + i / 3 * 20, 2)))
        .Aggregate((all, one) => all.And(one));

    /// <summary>Paper with a tear-off end and a sign.</summary>
    public static Good Ticket(string paper, string ink, SKPath sign) => new Good()
        .Print(Plate("M2 16H62V24A8 8 0 0 0 62 40V48H2V40A8 8 0 0 0 2 24Z", 1.7f, .05f, .01f).Paint(paper),
            (Stroke("M46 4V6M46 10V12M46 16V18M46 22V24M46 28V30", 2), ink), (sign.At(24, 17, .42f), ink), (Stroke("M54 10V24", 3), ink));
}
