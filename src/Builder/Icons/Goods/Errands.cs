/*
 * Holds recipes for goods that picture errands, from a storybook to a notice board, under short
 * keys. Looking one up gives a function that assembles a new Good when called, from solid parts
 * and from printed surfaces that carry writing and drawings, and then turns the whole. The
 * storybook's curved pages are computed point by point in Page, which the table calls once for
 * each side of the fold.
 */
using Velmora.Builder.Icons.Signs;
using static Velmora.Builder.Icons.Goods.Toys;
using static Velmora.Builder.Icons.Signs.Glyph;

namespace Velmora.Builder.Icons.Goods;

/// <summary>What stands for the things one does in town, beside those on the hub's buttons.</summary>
static class Errands
{
    /// <summary>
    /// Depth order does much of the work. In mailOpen the flap lies at z = -.1, the letter at -.04
    /// and the front at .04, so the letter seems to stand in the envelope; the notes on the board
    /// lie at .1, ahead of its face. Drawings in a print are listed back to front, as the picture's
    /// background in story comes before its hills. AndMirrored stands before Paint, so the copy
    /// gets the colour too.
    /// </summary>
    public static readonly Dictionary<string, Func<Good>> All = new()
    {
        ["story"] = () => new Good(Box(1.9f, 1.26f, .07f, .03f).Move(0, 0, -.08f).Paint("B8433C"),
            Box(1.76f, 1.12f, .08f, .02f).Move(0, 0, -.03f).Paint("E8D6B4"))
            .Print(Page(-1), (Writing(7, 10, 9, 8, 54, 3.5f), "A9806A"))
            .Print(Page(1), (Writing(4, 48, 8, 10, 56, 3.5f), "A9806A"), (Of("M10 10H56V40H10Z"), "9FD8EA"),
            (Of("M10 40L26 20 38 32 46 24 56 34V40Z"), "7FAF5A"), (Circle(46, 17, 4), "FFE08A"))
            .Add(Box(.13f, 1.4f, .025f).Turn(0, 0, -3).Move(.06f, -.04f, .13f).Paint(Blue)).Turn(-34),
        ["bag"] = () => new Good(Box(1, .95f, .6f, .12f).Move(0, -.12f, 0).Paint(Leather), Box(1.06f, .5f, .66f, .1f).Move(0, .2f, .02f).Paint("B5764A"),
            Box(.5f, .36f, .2f, .06f).Move(0, -.32f, .33f).Paint("B5764A"),
            Box(.1f, .6f, .05f, .02f).Move(.3f, .02f, .38f).AndMirrored().Paint(DarkLeather),
            Box(.16f, .12f, .06f, .02f).Move(.3f, -.16f, .4f).AndMirrored().Paint(Gold, Look.Metal),
            Cylinder(.16f, .16f, 1.2f, 16).Turn(0, 0, 90).Move(0, .58f, -.05f).Paint(Moss),
            Ring(.165f, .03f).Turn(0, 0, 90).Move(.34f, .58f, -.05f).AndMirrored().Paint(DarkLeather)).Turn(6, -18),
        ["anvil"] = () => new Good(Plate("M2 16H62V26C52 27 44 30 42 36V42H52V56H14V42H24V36C20 31 8 29 2 16Z", 1.4f, .4f, .05f).Paint("6F7A9A", Look.Metal),
            Box(1.2f, .26f, .7f, .04f).Move(0, -.62f, 0).Paint(Leather),
            Cylinder(.055f, .055f, .9f, 10).Turn(0, 0, -52).Move(.34f, .66f, .1f).Paint(Leather),
            Box(.3f, .46f, .28f, .04f).Turn(0, 0, -52).Move(-.02f, .92f, .1f).Turn(0).Paint(Steel, Look.Metal)).Turn(8, -22),
        ["mail"] = () => new Good()
            .Print(Box(1.45f, 1, .08f, .02f).Paint("FBEBD0"), (Stroke("M2 3 32 27 62 3", 2.5f), "CFA878"), (Stroke("M2 42 22 22M62 42 42 22", 1.5f), "DFC298"),
            (Circle(32, 26, 8), "C23038"), (OfTheme("crown").At(32, 26, .15f), "FFD8C8")).Turn(-4, -18, 8),
        ["mailOpen"] = () => new Good(Extrude([(-.72f, .34f), (.72f, .34f), (0, .92f)], .05f, .01f).Move(0, 0, -.1f).Paint("E2C9A0"))
            .Print(Box(1.1f, .9f, .03f).Move(0, .36f, -.04f).Paint("FFFDF4"), (Writing(4, 10, 12, 10, 54, 3.5f), "B9A08C"))
            .Print(Box(1.45f, .8f, .08f, .02f).Move(0, -.1f, .04f).Paint("F0DCB8"), (Stroke("M2 34 32 12 62 34", 2.5f), "CFA878")).Turn(-4, -14, -5),
        ["pot"] = () => new Good(Lathe([(0, -.62f), (.34f, -.62f), (.46f, -.1f), (.54f, -.08f), (.54f, .08f), (.44f, .08f)], 26, 50).Paint("C2744A"),
            Cylinder(.44f, .44f, .05f, 24).Move(0, .04f, 0).Paint("6D4A3A"),
            Cord(.045f, new(0, .04f, 0), new(.02f, .3f, 0), new(0, .56f, 0)).Paint(Moss), Plate(Emblems.Leaf, .5f, .06f, .02f).Move(.26f, .46f, 0).Paint(Leaf),
            Plate(Emblems.Leaf, .5f, .06f, .02f).Scale(-1, 1, 1).Move(-.26f, .5f, 0).Paint("86B057"),
            Flower(0, .78f, .06f, .6f, Hex("F28AA0"))).Turn(10, -10),
        ["board"] = () => new Good(Box(1.4f, 1, .12f, .03f).Move(0, .1f, 0).Paint("8A5238"), Box(1.24f, .84f, .04f).Move(0, .1f, .06f).Paint("C98A58"),
            Extrude([(-.86f, 0), (.86f, 0), (0, .32f)], .24f, .03f).Move(0, .62f, 0).Paint(Red),
            Box(.12f, .5f, .12f, .02f).Move(.5f, -.62f, 0).AndMirrored().Paint(DarkLeather))
            .Print(Box(.4f, .5f, .02f).Turn(0, 0, 4).Move(-.34f, .14f, .1f).Paint("FFF6E0"), (Writing(4, 16, 12), "A9806A"), (Circle(32, 7, 5), "D2463F"))
            .Print(Box(.42f, .34f, .02f).Turn(0, 0, -5).Move(.26f, .26f, .1f).Paint("FFE9A0"), (Writing(2, 18, 12), "A9806A"), (Circle(32, 7, 5), "3F86D0"))
            .Print(Box(.34f, .3f, .02f).Turn(0, 0, 3).Move(.2f, -.14f, .1f).Paint("D8E8FF"), (Writing(2, 18, 12), "7A8AB8"), (Circle(32, 7, 5), "5F9450"))
            .Turn(4, -16),
    };

    /// <summary>Half of an open book, rising from the fold.</summary>
    static Mesh Page(int side) => Grid((u, v) =>
    {
        // x is the distance from the fold, 0 to 1. Running it backwards on the left page makes the
        // final X grow with u on both sides, so both surfaces face the same way: at u = .25 the
        // right page is at .22 and the left at -.66.
        var x = side > 0 ? u : 1 - u;
        // The sine lifts the page from .03 at the fold to .15 about 58 percent of the way out,
        // then lets it fall to about .08 at the edge.
        return new(side * x * .88f, (v - .5f) * 1.12f, .03f + .12f * MathF.Sin(x * 2.7f));
    }, 12, 2).Smooth(80).Paint(Ivory);
}
