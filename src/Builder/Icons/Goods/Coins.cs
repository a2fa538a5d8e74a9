/*
 * Holds recipes for small 3D goods, such as gems, coins, tokens and a button, under their icon
 * keys. A lookup yields a function, and calling it assembles a new Good from painted meshes,
 * prints flat signs onto a thin front piece where there are any, and in most cases turns the
 * finished whole. Shapes that take arguments or need several steps have methods below the table,
 * and those feed its entries.
 */
using Velmora.Builder.Icons.Signs;
using static Velmora.Builder.Icons.Goods.Toys;

namespace Velmora.Builder.Icons.Goods;

/// <summary>What things are paid with, and what people give for having been there.</summary>
static class Coins
{
    /// <summary>
    /// The indexer form means a repeated key replaces the earlier entry without an error. In
    /// ic_item_05 the shade follows the surface normal: 1.05 + .3 gives 1.35 on top, and 1.05 - .3
    /// gives .75 underneath. Parts meant to be seen in front get a larger Z, as in ic_item_06,
    /// whose star at .16 lies before the inner plate at .09.
    /// </summary>
    public static readonly Dictionary<string, Func<Good>> All = new()
    {
        ["ic_item_01"] = () => new Good(Plate(Glyph.OfTheme("star"), 1.4f, .22f, .05f).Paint("7FD05A")
            .Add(Plate(Glyph.OfTheme("up"), .5f, .08f).Move(0, -.04f, .14f).Paint(Ivory))).Turn(0, -18),
        ["ic_item_02"] = () => new Good(Gem(Hex("5FC3EA"))),
        ["ic_item_03"] = () => new Good(Coin(Gold, Glyph.OfTheme("crown"), Hex("C9822E"))).Turn(-5, -20),
        ["ic_item_04"] = () => Button(Hex("D2463F")),
        ["ic_item_05"] = () => new Good(Rock(.52f, 1).Each(v => v with { Color = Orange.Shade(1.05f + .3f * v.Normal.Y), Look = Look.Glow }).Scale(1, .9f, 1),
            Wrap(1), Wrap(-1)).Turn(0, 0, 20),
        ["ic_item_06"] = () => new Good(Plate("M32 3C50 8 58 18 57 32 55 48 44 56 32 62 20 56 9 48 7 32 6 18 14 8 32 3Z", 1.5f, .2f, .06f)
            .Paint(Teal, Look.Metal),
            Plate("M32 3C50 8 58 18 57 32 55 48 44 56 32 62 20 56 9 48 7 32 6 18 14 8 32 3Z", 1.1f, .12f, .05f).Move(0, .04f, .09f).Paint("6FD8C4", Look.Metal),
            Plate(Glyph.OfTheme("star"), .56f, .08f).Move(0, .06f, .16f).Paint(Gold, Look.Metal)).Turn(-5, -18, 8),
        ["ic_item_07"] = Applause,
        ["ic_item_08"] = () => new Good(Disc(.66f, .18f, 40).Paint(Gold, Look.Metal), Hoop(.57f, .07f, 40).Move(0, 0, .09f).Paint("FFD98A", Look.Metal))
            .Print(Disc(.52f, .04f, 40).Move(0, 0, .1f).Paint("FFE3B8").WithoutOutline(), (Glyph.Circle(20, 26, 5).And(Glyph.Circle(44, 26, 5)), "5B2F3A"),
                (Glyph.Stroke("M19 40Q32 54 45 40", 4.5f), "B8434A"), (Glyph.Circle(11, 37, 5).And(Glyph.Circle(53, 37, 5)), "F0A090")).Turn(-5, -18),
        ["ic_item_21"] = () => Token("E8746A", Glyph.OfTheme("heal")),
        ["ic_item_22"] = () => Token("C2744A", Glyph.OfTheme("clock")),
        ["ic_item_23"] = () => Token("6A55B8", Glyph.OfTheme("book")),
        ["ic_item_24"] = () => Token("D2463F", Glyph.OfTheme("roar")),
        ["ic_item_25"] = () => new Good(Lathe([(.3f, -.62f), (.34f, -.56f), (.2f, -.46f), (.5f, -.26f), (.52f, -.1f), (.3f, .02f), (.14f, .06f)], 28, 50)
            .Paint(Gold, Look.Metal),
            Cord(.07f, new(-.48f, -.1f, 0), new(-.82f, .04f, 0), new(-.74f, -.34f, 0), new(-.44f, -.3f, 0)).Paint(Gold, Look.Metal),
            Lock([new(0, .04f, 0), new(.06f, .34f, 0), new(0, .72f, 0)], .2f, .2f, up: new(0, 0, 1)).Paint(Orange, Look.Glow),
            Lock([new(0, .08f, .12f), new(.03f, .26f, .12f), new(0, .46f, .12f)], .1f, .1f, up: new(0, 0, 1)).Paint("FFE98A", Look.Glow)),
        ["ic_item_26"] = () => Token("8A74B8", Glyph.OfTheme("fighter")),
        ["ic_tool_03"] = () => new Good(Hoop(.3f, .08f).Scale(1, 1.25f, 1).Move(0, .26f, 0).Paint(Steel, Look.Metal),
            Box(.96f, .78f, .34f, .1f).Move(0, -.22f, 0).Paint(Gold, Look.Metal),
            Disc(.11f, .05f).Move(0, -.15f, .18f).Paint(DarkLeather), Box(.09f, .26f, .05f, .01f).Move(0, -.3f, .18f).Paint(DarkLeather)).Turn(-5, -16),
        ["i60001"] = () => new Good(Box(1.05f, .72f, .8f, .04f).Move(0, -.24f, 0).Paint("3A9C97"), Box(1.16f, .2f, .9f, .04f).Move(0, .2f, 0).Paint("57B8AE"),
            Box(.2f, .96f, .92f, .02f).Move(0, -.13f, 0).Paint(Red), Box(1.18f, .3f, .2f, .02f).Move(0, -.3f, .33f).Paint(Red),
            Hoop(.19f, .07f).Scale(1.1f, .8f, 1).Turn(0, 0, 24).Move(.22f, .42f, .1f).Paint(Red).AndMirrored(), Ball(.1f).Move(0, .36f, .14f).Paint("B8343A"))
            .Turn(10, -24),
    };

    /// <summary>
    /// The cone opens along Y, so a quarter turn points its wide end outwards, to +X for side 1 and
    /// to -X for side -1. The narrow end lands at .46, inside the rock of size .52, which leaves no
    /// gap between them.
    /// </summary>
    static Mesh Wrap(int side) => Lathe([(.06f, 0), (.3f, .3f), (.26f, .34f)], 12, 30).Turn(0, 0, -90 * side).Move(.46f * side, 0, 0).Paint("FFF0C8");

    /// <summary>Two hands on a bottle, and how loud they are.</summary>
    static Good Applause()
    {
        // Only the left hand is drawn; the print below adds its mirror image, so an edit here
        // changes both.
        var hand = Glyph.Stroke("M15 50 25 26M10 36 14 28", 12);
        var sound = Glyph.Stroke("M32 3V11M13 7 17 13M51 7 47 13", 5);
        // The printed disc sits at z = .19, just beyond the body's front at about .18, so the body
        // does not hide it.
        return new Good(
            Plate("M24 13H40V22C52 25 59 33 59 44C59 54 52 62 42 62H22C12 62 5 54 5 44C5 33 12 25 24 22Z", 1.5f, .36f, .08f).Paint("F08A4A", Look.Metal),
            Box(.48f, .1f, .44f, .03f).Move(0, .42f, 0).Paint(Gold, Look.Metal), Box(.32f, .24f, .3f, .04f).Move(0, .58f, 0).Paint("C9955A"))
            .Print(Disc(.42f, .03f, 40).Move(0, -.2f, .19f).Paint(Ivory).WithoutOutline(), (hand.And(hand.Mirrored()), "D2463F"), (sound, "C9822E"))
            .Turn(-5, -18);
    }

    public static Good Button(System.Numerics.Vector3 color)
    {
        // The hoop sits on the front face at z = .08, half the disc's depth of .16.
        var button = new Good(Disc(.62f, .16f, 36).Paint(color), Hoop(.54f, .09f, 36).Move(0, 0, .08f).Paint(color.Shade(1.12f)));
        foreach (var (x, y) in ((float, float)[])[(-.17f, -.17f), (.17f, -.17f), (-.17f, .17f), (.17f, .17f)])
            button.Add(Disc(.085f, .02f, 14).Move(x, y, .09f).Paint(color.Shade(.4f)).WithoutOutline());
        // Two threads cross between opposite holes, one peaking at .16 and the other at .17, so
        // that one passes over the other. The third leaves the lower right hole and trails past
        // the rim.
        return button.Add(Cord(.04f, new(-.17f, -.17f, .1f), new(0, 0, .16f), new(.17f, .17f, .1f)).Paint(Ivory),
            Cord(.04f, new(-.17f, .17f, .1f), new(0, 0, .17f), new(.17f, -.17f, .1f)).Paint(Ivory),
            Cord(.035f, new(.17f, -.17f, .1f), new(.42f, -.5f, .16f), new(.5f, -.82f, .1f), new(.74f, -.78f, .1f)).Paint(Ivory)).Turn(0, -18);
    }

    /// <summary>A town's wooden token with its sign.</summary>
    static Good Token(string color, SkiaSharp.SKPath sign) => new Good(Disc(.68f, .2f, 8).Turn(0, 0, 22.5f).Paint(Gold, Look.Metal),
        Disc(.56f, .12f, 32).Move(0, 0, .08f).Paint(color))
        .Print(Disc(.5f, .02f, 32).Move(0, 0, .15f).Paint(color).WithoutOutline(), (sign.At(32, 32, .84f), "FFF3D8")).Turn(-5, -16);
}
