/*
 * Holds recipes for gifts as 3D goods, keyed by item id, each entry a function that builds a new
 * Good when called. Repeated pieces are made by counting through a range and joining the results,
 * or by the helpers below the table. The helpers for cup, pot and book are public and take their
 * colours as hex strings, so other icons can use them. Parts sit at fixed offsets from one
 * another, so a changed size often calls for a changed Move as well.
 */
using Velmora.Builder.Icons.Signs;
using static Velmora.Builder.Icons.Goods.Toys;
using static Velmora.Builder.Icons.Signs.Glyph;

namespace Velmora.Builder.Icons.Goods;

/// <summary>What friends give each other.</summary>
static class Gifts
{
    /// <summary>
    /// In i17002 eight marks fall in pairs on four pieces: i % 2 picks left or right and i / 2, an
    /// integer division, picks the piece, so i = 5 lands at x = .1 and y = -.42 + .66 + .02 = .26.
    /// The tube's width factor starts at .45 and reaches 1 at t = .11, which rounds the ends.
    /// </summary>
    public static readonly Dictionary<string, Func<Good>> All = new()
    {
        ["i17001"] = () => new Good(SoftLathe([(0, -.62f), (.32f, -.5f), (.42f, -.2f), (.34f, .1f), (.14f, .34f), (.1f, .42f)], 20, 16).Paint("C9763A"),
            Cylinder(.08f, .07f, .4f, 12).Move(0, .56f, 0).Paint(Palette.Bone),
            Ball(.11f).Move(-.08f, .78f, 0).AndMirrored().Paint(Palette.Bone),
            Ball(.12f, .2f, .04f).Turn(0, 0, 14).Move(-.18f, -.14f, .33f).Paint("F0B070", Look.Glow).WithoutOutline(),
            Cylinder(.15f, .13f, .16f, 14).Move(0, .46f, 0).Paint("D2463F")).Turn(0, 0, -40),
        ["i17002"] = () => new Good(Cylinder(.03f, .03f, 1.9f, 8).Paint("D9B878"),
            Finish.Join(Enumerable.Range(0, 4)
            .Select(i => Tube([new(-.24f, 0, .02f), new(0, .05f, .08f), new(.24f, 0, .02f)], .145f, t => MathF.Min(1, 5 * MathF.Min(t, 1 - t) + .45f), 10, 12)
            .Move(0, -.42f + i * .33f, 0).Paint(i % 2 == 0 ? "C8503A" : "B84434"))),
            Finish.Join(Enumerable.Range(0, 8).Select(i => Box(.035f, .2f, .03f).Turn(0, 0, 30).Move(i % 2 * .2f - .1f, -.42f + i / 2 * .33f + .02f, .215f)))
            .Paint("7A2A24").WithoutOutline()).Turn(0, 0, -38),
        ["i17003"] = () => Book("B8433C", OfTheme("book"), 1.5f),
        ["i17004"] = () => new Good(Finish.Join(Enumerable.Range(0, 5)
            .Select(i => Pencil(new[] { "F0B64A", "D2463F", "3F86D0", "5F9450", "8A5FC8" }[i]).Turn(0, 0, (i - 2) * -4)
            .Move((i - 2) * .19f, .12f + .06f * (i % 2), 0))),
            Box(1.08f, .62f, .32f, .04f).Move(0, -.46f, .04f).Paint("3A9C97"), Box(1.1f, .12f, .34f, .02f).Move(0, -.2f, .04f).Paint(Ivory),
            Plate(OfTheme("star"), .36f, .04f).Move(0, -.5f, .22f).Paint(Gold)).Turn(8, -18),
        ["i17005"] = () => new Good(Ring(.46f, .19f, 30, 12).Scale(1, .9f, .8f).Move(0, .3f, 0).Paint(p => Stripe(MathF.Atan2(p.X, p.Z) * 3)),
            Scarf(-.2f, -.78f, .2f, 8), Scarf(.16f, -.6f, .26f, -10)).Turn(14, -14),
        ["i17006"] = () => Pot("D2463F", "F0A050"),
        ["i17007"] = () => new Good(Cord(.05f, new(.12f, .1f, 0), new(.02f, -.4f, 0), new(-.08f, -.9f, 0)).Paint(Moss),
            Lock([new(0, -.4f, 0), new(.26f, -.24f, .06f), new(.5f, -.34f, .02f)], .16f, .05f, up: new(0, .5f, 1)).Paint(Leaf),
            Lock([new(-.02f, -.52f, 0), new(-.26f, -.4f, .06f), new(-.46f, -.52f, .02f)], .14f, .05f, up: new(0, .5f, 1)).Paint(Leaf),
            Flower(.14f, .36f, .1f, 1.02f, Hex("F28AA0"))).Turn(0, -8),
        ["i17008"] = () => new Good(Box(1.1f, .56f, .76f, .04f).Move(0, -.36f, 0).Paint("7A4FA8"),
            Box(1.16f, .1f, .82f, .02f).Move(0, -.1f, 0).Paint(Gold, Look.Metal), Box(1.1f, .1f, .76f, .03f).Turn(-68).Move(0, .24f, -.5f).Paint("7A4FA8"),
            Cylinder(.05f, .05f, .26f, 8).Move(0, .06f, 0).Paint(Gold, Look.Metal), Ball(.13f).Move(0, .5f, 0).Paint("FFD9B8"),
            Cylinder(.28f, .08f, .3f, 16).Move(0, .28f, 0).Paint("F28AA0"),
            Plate(OfTheme("bard"), .4f, .05f).Move(.62f, .62f, 0).Paint(Gold),
            Cylinder(.03f, .03f, .3f, 8).Turn(0, 0, 90).Move(.68f, -.36f, 0).Paint(Gold, Look.Metal), Ball(.08f).Move(.84f, -.36f, 0).Paint(Red)).Turn(14, -26),
        ["i17009"] = () => new Good(Plate("M32 2C44 14 46 30 44 44H22V10Z", 1.5f, .07f, .03f).Paint("DCE4F2", Look.Metal),
            Box(.34f, .1f, .16f, .02f).Move(.02f, -.3f, 0).Paint(Gold, Look.Metal), Box(.24f, .46f, .14f, .05f).Move(.02f, -.56f, 0).Paint(Leather),
            Plaster().Turn(0, 0, 34).Move(.36f, -.3f, .24f)).Turn(0, -12, -30),
        ["i17010"] = () => new Good(Box(1.3f, .62f, .6f, .04f).Move(0, -.34f, 0).Paint(Red), Box(1.36f, .12f, .66f, .03f).Move(0, 0, 0).Paint("B8343A"),
            Cord(.06f, new(-.34f, .04f, 0), new(-.32f, .34f, 0), new(.32f, .34f, 0), new(.34f, .04f, 0)).Paint(Steel, Look.Metal),
            Box(.2f, .2f, .06f, .02f).Move(0, -.1f, .34f).Paint(Gold, Look.Metal),
            Cylinder(.045f, .045f, .6f, 8).Turn(0, 0, 24).Move(-.44f, .3f, -.1f).Paint(Leather),
            Box(.34f, .16f, .16f, .03f).Turn(0, 0, 24).Move(-.56f, .56f, -.1f).Paint(Steel, Look.Metal)).Turn(12, -24),
        ["i17011"] = () => new Good().Print(Paper(1.2f, 1.2f, .04f).Paint("FFFDF4"), (Writing(5, 12, 9), "6A7FB8"), (Stroke("M4 4H60V60H4Z", 2), "F0B0A8"))
            .Turn(-8, -20, 8),
        ["i17012"] = () => new Good()
            .Print(Paper(1, 1.3f, .05f).Paint("FFF0B8"), (Writing(3, 50, 9), "A9806A"),
            (Stroke("M22 20Q22 8 33 8 44 8 44 18 44 26 33 29V34M33 42V42.500", 6), "D2463F")).Turn(-8, 18, -8),
        ["i17013"] = () => new Good().Add(Hanky("5AA2E6").Turn(0, 0, 14).Move(-.2f, .18f, -.14f)).Add(Hanky("F28AA0").Turn(0, 0, -8).Move(.18f, -.12f, .14f))
            .Turn(-20, -14),
        ["i17014"] = () => new Good().Add(Cup("5AA2E6", 1).Move(-.4f, .14f, -.2f)).Add(Cup("F08A5A", 1).Turn(0, 24).Move(.34f, -.16f, .3f)).Turn(12),
    };

    /// <summary>
    /// The caller passes three times the angle round Y and this doubles it, so six pairs of stripes
    /// go round. Six being whole, the pattern meets itself where the angle jumps from pi to -pi.
    /// The .2 threshold makes the light stripes the narrower ones, about 44 percent of the round.
    /// </summary>
    static System.Numerics.Vector3 Stripe(float along) => MathF.Sin(along * 2) > .2f ? Hex("F6E3B8") : Hex("C8403F");

    /// <summary>
    /// The top edge stays at .1 and bottom sets the lower one, so bottom must be below .1: at -.78
    /// the box is .88 high with its centre at -.34. The bands are slightly wider and deeper than
    /// the cloth so that they show. Turning before moving pivots the scarf near its top.
    /// </summary>
    static Mesh Scarf(float x, float bottom, float z, float turn) => Box(.32f, .1f - bottom, .1f, .03f).Move(0, (.1f + bottom) / 2, 0).Paint(Red)
        .Add(Finish.Join(Enumerable.Range(0, 3).Select(i => Box(.33f, .07f, .11f, .01f).Move(0, bottom + .1f + i * .14f, 0))).Paint("F6E3B8").WithoutOutline())
        .Add(Finish.Join(Enumerable.Range(0, 4).Select(i => Limb(.035f, .03f, .12f, 6, 2).Move(-.12f + i * .08f, bottom, 0))).Paint("F6E3B8")).Turn(0, 0, turn)
            .Move(x, .2f, z + .2f);

    /// <summary>
    /// The cone spans .45 to .65, starting where the body ends. The lead starts at .58 with radius
    /// .03, where the cone has narrowed to about .026, so it covers the point.
    /// </summary>
    static Mesh Pencil(string color) => Cylinder(.075f, .075f, .9f, 6).Paint(color).Add(Cylinder(.075f, 0, .2f, 6).Move(0, .55f, 0).Paint("F2D8A0"))
        .Add(Cylinder(.03f, 0, .08f, 6).Move(0, .62f, 0).Paint(Ink));

    /// <summary>
    /// The pad is .04 deep against the strip's .03, so it stands out on both faces.
    /// </summary>
    static Mesh Plaster() => Box(.66f, .22f, .03f, .01f).Paint("F0B98A").Add(Box(.22f, .2f, .04f, .01f).Paint("FFE6C8").WithoutOutline());

    static Good Hanky(string color) => new Good()
        .Print(Box(.95f, .95f, .1f, .03f).Paint(color), (Stroke("M6 6H58V58H6Z", 3), "FFF6E6"), (OfTheme("heal").At(32, 32, .4f), "FFF6E6"));

    /// <summary>
    /// The profile climbs the outside, crosses the rim and returns down the inside to the axis,
    /// which makes a hollow cup with a floor. The drink's radius of .28 slightly exceeds the inner
    /// wall's .273 at that height, so no gap shows. Scaling comes last and keeps the parts in
    /// proportion.
    /// </summary>
    public static Good Cup(string color,
        float scale) => new Good(Lathe([(0, -.36f), (.26f, -.36f), (.3f, -.3f), (.33f, .34f), (.28f, .34f), (.25f, -.2f), (0, -.22f)], 24, 50).Paint(color),
        Cord(.05f, new(.3f, .2f, 0), new(.52f, .18f, 0), new(.52f, -.14f, 0), new(.3f, -.2f, 0)).Paint(color),
            Ring(.31f, .03f, 24, 6).Move(0, .34f, 0).Paint(Ivory), Disc(.28f, .02f, 20).Turn(-90).Move(0, .22f, 0).Paint("8A5238").WithoutOutline())
            .Scale(scale);

    /// <summary>
    /// The inner wall stops at height 0 without a floor; the soup, with radius .58 against .56,
    /// closes the opening there. The pieces in it are centred at .05, above its surface at .02.
    /// </summary>
    public static Good Pot(string color,
        string soup) => new Good(Lathe([(0, -.5f), (.5f, -.5f), (.62f, -.38f), (.64f, .1f), (.58f, .1f), (.56f, 0)], 30, 50).Paint(color),
        Ring(.62f, .05f, 30, 6).Move(0, .1f, 0).Paint(Ivory),
        Cylinder(.58f, .58f, .04f, 30).Move(0, 0, 0).Paint(soup).WithoutOutline(),
            Ring(.14f, .05f, 16, 8).Turn(0, 0, 0).Move(.74f, -.04f, 0).AndMirrored().Paint(Gold, Look.Metal),
        Box(.16f, .1f, .16f, .03f).Turn(10, 20, 10).Move(-.2f, .05f, .1f).Paint("F28A3F"),
            Box(.15f, .1f, .15f, .03f).Turn(0, 50, 10).Move(.2f, .05f, .2f).Paint("F6E3B8"), Ball(.1f, .05f, .1f).Move(.08f, .05f, -.16f).Paint(Leaf),
        Cord(.035f, new(-.16f, .24f, 0), new(-.24f, .44f, 0), new(-.1f, .6f, 0), new(-.18f, .8f, 0)).Paint("FFFFFF", Look.Glow).WithoutOutline(),
        Cord(.035f, new(.14f, .24f, 0), new(.04f, .42f, 0), new(.18f, .6f, 0), new(.1f, .76f, 0)).Paint("FFFFFF", Look.Glow).WithoutOutline()).Turn(20);

    /// <summary>
    /// thickness drives the pages, the gap between the covers and the spine together: at 1.5 the
    /// pages are .33 deep, the covers lie at -.195 and .195, and the spine has radius .215. The
    /// front cover is the printed piece; its frame is centred on (34, 41), where the sign is
    /// placed.
    /// </summary>
    public static Good Book(string cover, SkiaSharp.SKPath sign,
        float thickness) => new Good(Box(.9f, 1.12f, .22f * thickness, .01f).Move(.04f, 0, 0).Paint(Ivory).WithoutOutline(),
        Box(.95f, 1.22f, .05f, .015f).Move(0, 0, -.13f * thickness).Paint(cover),
            Cylinder(.13f * thickness + .02f, .13f * thickness + .02f, 1.22f, 16).Scale(.6f, 1, 1).Move(-.46f, 0, 0).Paint(cover),
        Ball(.08f, .08f, .04f).Move(.4f, .53f, .13f * thickness + .02f).Add(Ball(.08f, .08f, .04f).Move(.4f, -.53f, .13f * thickness + .02f))
            .Paint(Gold, Look.Metal))
        .Print(Box(.95f, 1.22f, .05f, .015f).Move(0, 0, .13f * thickness).Paint(cover), (sign.At(34, 41, .62f), "FFE3A0"),
            (Stroke("M10 6H58V76H10Z", 2), "E9B557")).Turn(-4, 24);
}
