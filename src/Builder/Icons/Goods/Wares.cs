/*
 * Models the goods on sale: diamond piles, contracts, gift packs and lucky bags. All maps a name
 * to a function that builds a new Good when called, while Bag is called directly with a star.
 * Heap, Wheel, Tower, Glass and Contract supply the parts or whole objects that recur, and the
 * basic solids come from Toys. Layering is done by hand through z offsets, larger z being nearer
 * the viewer, so moving a part may also mean moving what lies on it.
 */
using SkiaSharp;
using Velmora.Builder.Icons.Signs;
using static Velmora.Builder.Icons.Goods.Toys;
using static Velmora.Builder.Icons.Signs.Glyph;

namespace Velmora.Builder.Icons.Goods;

/// <summary>What the mall sells: more and more diamonds, contracts, packs.</summary>
static class Wares
{
    /// <summary>
    /// Also the colour that Heap falls back on when it is given none.
    /// </summary>
    static readonly Vector3 Ice = Hex("5FC3EA");

    /// <summary>
    /// The diamond entries grow by count and container: one stone, three, then heaps of 9, 16 and
    /// 22 in a bowl, a chest-like pot and a cart, and at last a castle with three stones on its
    /// towers and 12 at its foot. Contracts 4 and 5 repeat the seal colour and sign of 1 and 2 and
    /// differ by the note.
    /// </summary>
    public static readonly Dictionary<string, Func<Good>> All = new()
    {
        ["diamond1"] = () => new Good(Gem(Ice)),
        ["diamond2"] = () => new Good(Gem(Ice, .62f).Move(0, .3f, -.2f), Gem(Ice.Shade(1.12f), .56f).Turn(0, 0, 24).Move(-.46f, -.2f, .1f),
            Gem(Ice.Shade(.92f), .56f).Turn(0, 0, -22).Move(.46f, -.18f, .1f)),
        ["diamond3"] = () => new Good(Lathe([(.2f, -.62f), (.26f, -.58f), (.2f, -.5f), (.52f, -.28f), (.72f, .04f), (.66f, .04f)], 28, 60).Paint("F4F0E8"),
            Ring(.69f, .045f, 28, 8).Move(0, .04f, 0).Paint("3F6FB5"), Heap(9, .5f, .08f, .34f)).Turn(14),
        ["diamond4"] = () => new Good(Lathe([(0, -.62f), (.5f, -.62f), (.66f, -.46f), (.68f, 0), (.62f, 0)], 28, 60).Paint(Red),
            Ring(.66f, .05f, 28, 8).Paint(Ivory), Ring(.14f, .05f).Move(.78f, -.14f, 0).AndMirrored().Paint(Gold, Look.Metal), Heap(16, .5f, .06f, .36f),
            Cylinder(.66f, .6f, .08f, 28).Turn(0, 0, -24).Move(.16f, .74f, -.2f).Paint(Red), Ball(.1f).Move(.2f, .86f, -.2f).Paint(Gold, Look.Metal)).Turn(12),
        ["diamond5"] = () => new Good(Box(1.5f, .5f, .8f, .03f).Move(0, -.16f, 0).Paint("B5764A"), Box(1.56f, .1f, .86f, .03f).Move(0, .1f, 0).Paint("8A5238"),
            Box(1.56f, .08f, .86f, .02f).Move(0, -.18f, 0).Paint("8A5238"), Wheel(-.46f), Wheel(.46f),
            Cylinder(.04f, .04f, .8f, 8).Turn(0, 0, 74).Move(1.08f, -.2f, .2f).Paint(DarkLeather), Heap(22, .62f, .2f, .36f)).Turn(10, -28),
        ["diamond6"] = () => new Good(Tower(-.6f, .9f), Tower(.6f, .9f), Tower(0, 1.25f).Move(0, 0, -.3f),
            Box(1.2f, .5f, .2f, .02f).Move(0, -.44f, .16f).Paint("CFC8D4"),
            Plate("M18 64V34A14 14 0 0 1 46 34V64Z", .5f, .08f, 0).Move(0, -.46f, .26f).Paint(DarkLeather),
            Gem(Ice, .34f).Move(0, .86f, -.3f), Gem(Ice, .26f).Move(-.6f, .5f, 0), Gem(Ice, .26f).Move(.6f, .5f, 0), Heap(12, .8f, -.66f, .24f).Move(0, 0, .3f))
            .Turn(10, -14),

        ["contract1"] = () => Contract("3F86D0", Emblems.Moon, false), ["contract2"] = () => Contract("5F9450", OfTheme("shake"), false),
            ["contract3"] = () => Contract("D2463F", OfTheme("crown"), false),
        ["contract4"] = () => Contract("3F86D0", Emblems.Moon, true), ["contract5"] = () => Contract("5F9450", OfTheme("shake"), true),

        ["gift1"] = () => new Good(Lathe([(0, -.5f), (.46f, -.48f), (.56f, -.2f), (.46f, .1f), (.2f, .26f), (.4f, .5f), (.3f, .56f), (0, .5f)], 24, 70)
            .Paint("D8A860"), Ring(.23f, .06f).Move(0, .27f, 0).Paint(Red),
            Cylinder(.05f, .05f, 1.9f, 10).Turn(0, 0, 60).Move(-.2f, .42f, -.4f).Paint(Leather),
            Box(.3f, .3f, .03f, .01f).Turn(0, 0, 10).Move(.1f, -.16f, .5f).Paint("F4E0B0")).Turn(6),
        ["gift2"] = () => new Good(Plate("M8 16H38V34Q52 36 58 44 62 52 56 56H8Z", 1.3f, .5f, .06f).Paint("B5643C"),
            Box(1.1f, .12f, .56f, .03f).Move(.02f, -.5f, 0).Paint(DarkLeather),
            Plate("M4 10Q-20 0 -24 -16Q-6 -14 8 0Q4 -20 12 -32Q24 -14 20 8Z", .9f, .08f, .02f).Scale(-1, 1, 1).Move(-.5f, -.2f, .3f).Paint(Ivory),
            Box(.62f, .14f, .56f, .05f).Move(-.18f, .3f, 0).Paint(Gold)).Turn(4, -24),
        ["gift3"] = () => new Good(Box(1, .72f, .8f, .02f).Move(0, -.3f, 0).Paint("F4DDB0"),
            Extrude([(-.68f, 0), (.68f, 0), (0, .62f)], 1, .03f).Move(0, .04f, 0).Paint(Red),
            Plate("M18 64V30A14 14 0 0 1 46 30V64Z", .5f, .06f, 0).Move(0, -.42f, .42f).Paint(Leather),
            Ball(.03f).Move(.08f, -.42f, .47f).Paint(Gold, Look.Metal), Box(.16f, .36f, .16f, .01f).Move(.34f, .5f, -.1f).Paint("B5643C"),
            Plate(OfTheme("heal"), .26f, .05f).Move(0, .26f, .52f).Paint(Ivory)).Turn(10, -26),
        ["gift4"] = () => new Good(Disc(.24f, .07f, 20).Turn(0, 20).Move(.56f, -.52f, .3f).Paint(Gold, Look.Metal),
            Disc(.24f, .07f, 20).Turn(-30, 0).Move(.3f, -.64f, .4f).Paint(Gold, Look.Metal))
            .Print(Box(.9f, 1.3f, .07f, .02f).Paint(Red), (Of("M0 0H64L32 26Z"), "B8343A"), (Circle(32, 24, 10), "FFD04F"),
            (OfTheme("crown").At(32, 24, .2f), "B8343A"), (Stroke("M18 58H46M18 68H46", 4), "FFD98A")).Turn(-4, -20, 8),
        ["gift5"] = () => new Good(Heap(14, .4f, -.3f, .26f, Orange), Heap(8, .36f, .06f, .24f, Hex("FFB860")),
            Ring(.46f, .05f, 26, 8).Move(0, .42f, 0).Paint("D8F0F6"),
            Lathe([(0, -.62f), (.5f, -.62f), (.56f, -.56f), (.56f, -.5f), (0, -.5f)], 26, 50).Paint("BFE0EC"),
            Cylinder(.5f, .46f, .2f, 26).Move(0, .56f, 0).Paint(Red), Ball(.12f).Move(0, .74f, 0).Paint(Gold, Look.Metal), Glass(-.52f), Glass(.52f)).Turn(6),
    };

    /// <summary>A lucky bag: the better its star, the finer its cloth.</summary>
    public static Good Bag(int star)
    {
        // The star picks both the cloth and the tint of the printed star, as star - 1, so it
        // starts at 1 and, by Papers.Stars, ends at 6. The same star is printed twice, dark at .82
        // and then tinted at .66, and the part left uncovered becomes its border.
        return new Good(Lathe([(0, -.64f), (.44f, -.62f), (.64f, -.36f), (.6f, -.02f), (.36f, .26f), (.22f, .36f), (.42f, .64f), (.3f, .7f), (0, .62f)], 28, 80)
            .Scale(1, 1, .92f).Paint(BagCloths[star - 1]),
                Ring(.25f, .06f, 24, 8).Move(0, .36f, 0).Paint(Gold, Look.Metal),
                Cord(.045f, new(.16f, .34f, .16f), new(.34f, .1f, .4f), new(.4f, -.16f, .5f)).Paint(Gold),
                Ball(.08f).Move(.41f, -.22f, .5f).Paint(Gold, Look.Metal))
            .Print(Disc(.34f, .03f, 28).Turn(-8).Move(-.06f, -.18f, .56f).Paint("FFF3D8"), (Stroke("M32 6A26 26 0 1 0 32.1 6", 3), "E9B557"),
            (OfTheme("toyStar").At(32, 31, .82f), "8A3A22"), (OfTheme("toyStar").At(32, 31, .66f), Papers.Stars[star - 1])).Turn(4, -10);
    }

    /// <summary>Stones thrown on a heap.</summary>
    static Mesh Heap(int count, float reach, float height, float size, Vector3? color = null) => Finish.Join(Enumerable.Range(0, count).Select(i =>
    {
        // Each stone goes 2.4 radians further round, about 137.5 degrees, so neighbours in the
        // count do not line up. No chance is involved, and the same arguments give the same heap.
        var (sin, cos) = MathF.SinCos(i * 2.4f);
        // Runs from the rim inwards, the square root spreading the stones evenly over the area.
        // With nine stones the first lies at .97 of the reach and the last at .24; the added half
        // keeps the value above 0 and below 1.
        var far = MathF.Sqrt(1 - (i + .5f) / count);
        // Stones nearer the middle lie higher, which makes the mound: Heap(9, .5, .08, .34) puts
        // its first stone at about .09 and its last at about .42. Shade, tilt and roll cycle
        // through 4, 5 and 7 steps, so that they seldom repeat together, and depth is pressed to
        // .6 of the width.
        return Gem((color ?? Ice).Shade(.9f + i % 4 * .08f), size * .72f).Turn(12 * (i % 5) - 24, 40 * i, 17 * (i % 7) - 50)
            .Move(sin * far * reach, height + (1 - far) * reach * .9f, cos * far * reach * .6f);
    }));

    /// <summary>
    /// A bar runs across the whole wheel, so three bars at 0, 60 and 120 degrees make six spokes.
    /// The parts are joined around the origin and moved to the axle position last.
    /// </summary>
    static Mesh Wheel(float x) => Hoop(.26f, .06f).Paint(DarkLeather)
        .Add(Finish.Join(Enumerable.Range(0, 3).Select(i => Box(.05f, .5f, .04f).Turn(0, 0, i * 60))).Paint(Leather))
        .Add(Disc(.07f, .1f).Paint(Gold, Look.Metal)).Move(x, -.46f, .46f);

    /// <summary>
    /// Half the height less .7 keeps the foot at y -.7 for any height. A tower of .9 ends at .2 and
    /// one of 1.25 at .55, with the cap set just below the top; the stones in diamond6 are placed
    /// by these figures.
    /// </summary>
    static Mesh Tower(float x, float height) => Cylinder(.24f, .21f, height, 18).Move(0, height / 2 - .7f, 0).Paint("D8D0DC")
        .Add(Cylinder(.27f, .27f, .12f, 18).Move(0, height - .72f, 0).Paint("BDB4C8")).Move(x, 0, 0);

    /// <summary>
    /// One glowing upright strip at the side of the jar; a pair of them hints at glass and leaves
    /// the sweets between them in view.
    /// </summary>
    static Mesh Glass(float x) => Box(.035f, .82f, .02f, .01f).Move(x, -.06f, .1f).Paint("E8FAFF", Look.Glow).WithoutOutline();

    static Good Contract(string seal, SKPath sign, bool hasNote)
    {
        // The two rollers lie at y .66 and -.66, which are the upper and lower edges of the 1.32
        // high sheet.
        var good = new Good(Cylinder(.1f, .1f, 1.12f, 16).Turn(0, 0, 90).Move(0, .66f, .04f).Paint("ECD2A0"),
            Cylinder(.1f, .1f, 1.12f, 16).Turn(0, 0, 90).Move(0, -.66f, .04f).Paint("ECD2A0"),
                Ball(.085f).Move(.6f, .66f, .04f).AndMirrored().Add(Ball(.085f).Move(.6f, -.66f, .04f).AndMirrored()).Paint(seal))
            .Print(Box(1.04f, 1.32f, .04f).Paint("F8E8C4"), (Writing(4, 18, 10, 10, 54, 3.5f), "A9806A"), (sign.At(32, 11, .22f), "8A5A4A"));
        // The ribbons lie at z .05, the seal at .07 and its lighter face at .12, so that each
        // covers the one before. The results of Add and of the later Print are dropped, so the
        // code relies on both changing good itself.
        good.Add(Box(.1f, .4f, .02f, .005f).Turn(0, 0, 14).Move(.16f, -.46f, .05f).Paint(seal),
            Box(.1f, .4f, .02f, .005f).Turn(0, 0, -14).Move(.3f, -.46f, .05f).Paint(seal), Disc(.2f, .08f, 14).Move(.23f, -.28f, .07f).Paint(seal),
            Disc(.13f, .03f, 20).Move(.23f, -.28f, .12f).Paint(Hex(seal).Shade(1.25f)));
        // The note is a second printed surface on the same good, with its own field for the plus
        // sign. It lies at z .1, in front of the sheet.
        if (hasNote)
            good.Print(Box(.56f, .56f, .03f, .005f).Turn(0, 0, 10).Move(-.42f, -.3f, .1f).Paint("FFE07A"), (OfTheme("plus").At(32, 32, .6f), "D2463F"));
        // Comes after the optional note, so that the note tilts with the sheet.
        return good.Turn(-5, -18, 6);
    }
}
