/*
 * Builds the goods for the ids i19001 to i27006, each by a function in All that returns a new
 * Good. The first group is put together one by one, from cords, lathed bodies and printed plates,
 * with Ribs, Plaster, Frame and Notched making the parts that need a sum or a loop. The second
 * group comes wholly from Whetstone, which varies one shape by two colours and an optional sign.
 * Turn closes nearly every chain, after the printing, so that drawings tilt together with what
 * they are drawn on.
 */
using Velmora.Builder.Icons.Signs;
using static Velmora.Builder.Icons.Goods.Toys;
using static Velmora.Builder.Icons.Signs.Glyph;

namespace Velmora.Builder.Icons.Goods;

/// <summary>What was never finished: the smithy makes new things of it. And the stones that sharpen them.</summary>
static class Leftovers
{
    /// <summary>
    /// A drawing's field is stretched over the bounds of its mesh, so its numbers need not agree
    /// with those of the plate's own path: the stamp's paper runs from 4 to 60, yet is printed on
    /// as 0 to 64. The field's height follows the mesh as well, and on the cards of 1.4 by .94 it
    /// ends at about 43. In i19003 the first three threads fray to one side of the tear and the
    /// last three to the other, 26 degrees apart.
    /// </summary>
    public static readonly Dictionary<string, Func<Good>> All = new()
    {
        ["i19001"] = () => new Good()
            .Print(Plate("M10 6H40L34 17 42 27 35 38 42 48H30L18 62V48H10Q3 48 3 41V13Q3 6 10 6Z", 1.4f, .14f, .03f).Paint("FFF6E6"),
            (Writing(3, 15, 10, 10, 27, 4), "7A5F8A")).Turn(-4, 18),
        ["i19002"] = () => new Good()
            .Print(Plate(Notched(), 1.5f, .05f, 0).Paint("FFF3DC"), (Of("M9 9H55V55H9Z"), "5AA2E6"), (Of("M9 44Q24 32 34 42T55 40V55H9Z"), "5F9450"),
            (Circle(42, 22, 7), "FFE08A"), (OfTheme("crown").At(24, 24, .3f), "FFF6DC"))
            .Turn(-6, -20, 8),
        ["i19003"] = () => new Good(Cord(.06f, new(-.72f, .5f, 0), new(-.3f, .62f, .1f), new(-.1f, .2f, 0), new(-.5f, -.02f, -.1f), new(-.6f, -.4f, 0),
            new(-.1f, -.5f, .06f)).Paint("F0B64A"),
            Cord(.06f, new(.1f, -.36f, .06f), new(.44f, -.5f, 0), new(.7f, -.2f, 0), new(.42f, .12f, .06f), new(.6f, .56f, 0)).Paint("F0B64A"),
            Cylinder(.075f, .075f, .24f, 10).Turn(0, 0, 75).Move(-.78f, .48f, 0).Paint(Steel, Look.Metal),
            Cylinder(.075f, .075f, .24f, 10).Turn(0, 0, -14).Move(.62f, .64f, 0).Paint(Steel, Look.Metal),
            Finish.Join(Enumerable.Range(0, 6)
            .Select(i => Limb(.025f, .01f, .16f, 5, 2).Turn(0, 0, (i < 3 ? 90 : -90) + (i % 3 - 1) * 26).Move(i < 3 ? -.08f : .1f, i < 3 ? -.5f : -.37f, .06f)))
            .Paint("FFDFA0")),
        ["i19004"] = () => new Good(Lathe([(0, -.4f), (.26f, -.4f), (.44f, -.16f), (.52f, .24f), (.47f, .24f), (.4f, -.06f), (0, -.08f)], 28, 50)
            .Paint("8FC8D8"), Ring(.5f, .03f, 28, 6).Move(0, .24f, 0).Paint(Gold, Look.Metal),
            Disc(.41f, .02f, 24).Turn(-90).Move(0, 0, 0).Paint("A8683C").WithoutOutline(),
            Cord(.05f, new(.46f, .12f, 0), new(.76f, .14f, 0), new(.7f, -.16f, 0), new(.42f, -.14f, 0)).Paint("8FC8D8"),
            Cylinder(.3f, .72f, .08f, 28).Move(0, -.46f, 0).Paint("FFF6E6")).Turn(24),
        ["i19005"] = () => new Good(Box(1, 1.14f, .2f, .02f).Paint("E8DCC8"))
            .Print(Box(.98f, 1.1f, .03f, .01f).Move(0, 0, .11f).Paint("FFFDF4"), (Of("M0 0H64V18H0Z"), "D2463F"),
            (Of("M10 26H20V34H10ZM27 26H37V34H27ZM44 26H54V34H44ZM10 41H20V49H10ZM27 41H37V49H27ZM10 56H20V64H10ZM27 56H37V64H27Z"), "A99AB0"),
            (Stroke("M45 41 53 49M53 41 45 49", 3.5f), "D2463F")).Add(Hoop(.1f, .03f).Turn(0, 80).Move(.26f, .56f, .06f).AndMirrored().Paint(Steel, Look.Metal))
            .Turn(-4, -24, 5),
        ["i19006"] = () => new Good()
            .Print(Box(1.4f, .94f, .05f, .01f).Paint("FBEBD0"), (Stroke("M2 3 32 26 62 3", 2.5f), "CFA878"), (Circle(32, 27, 8), "C23038"),
            (OfTheme("heal").At(32, 27, .14f), "FFD8C8")).Turn(-4, -18, 9),
        ["i19007"] = () => new Good(Finish.Join(Enumerable.Range(0, 8).Select(i => Ribs(i * 45))).Paint(Steel, Look.Metal),
            Cylinder(.03f, .03f, 1.5f, 8).Move(0, -.14f, 0).Paint(DarkLeather),
            Cord(.06f, new(0, -.86f, 0), new(.02f, -1.08f, 0), new(.2f, -1.1f, 0), new(.24f, -.94f, 0)).Paint(Leather),
            Ball(.06f).Move(0, .64f, 0).Paint(Gold, Look.Metal)).Turn(16, 10, -22),
        ["i19008"] = () => new Good(Cylinder(.2f, .2f, 1, 20).Move(0, -.1f, 0).Paint("F28AA0"),
            Finish.Join(Enumerable.Range(0, 4).Select(i => Ring(.2f, .03f, 20, 5).Turn(16).Move(0, -.46f + i * .25f, 0))).Paint("FFF6E6").WithoutOutline(),
            Cylinder(.025f, .025f, .16f, 6).Move(0, .47f, 0).Paint(Ink),
            Lock([new(0, .5f, 0), new(.07f, .72f, 0), new(0, 1.05f, 0)], .19f, .19f, up: new(0, 0, 1)).Paint(Orange, Look.Glow),
            Lock([new(0, .54f, .12f), new(.03f, .66f, .12f), new(0, .82f, .12f)], .09f, .09f, up: new(0, 0, 1)).Paint("FFEFA8", Look.Glow).WithoutOutline(),
            Cylinder(.5f, .56f, .1f, 28).Move(0, -.64f, 0).Paint(Gold, Look.Metal)).Turn(14),
        ["i19009"] = () => new Good()
            .Print(Plate("M12 2H52V44L46 38 41 46 35 39 29 47 23 40 17 46 12 41Z", 1.6f, .04f, 0).Paint("FFFDF4"), (Writing(4, 12, 10, 8, 56, 3.5f), "8A7FA0"),
            (Of("M8 4H36V8H8Z"), "3B2C47")).Turn(-6, -20, 7),
        ["i19010"] = () => new Good()
            .Print(Box(1.4f, .94f, .05f, .01f).Paint("F6DFB4"), (Writing(3, 18, 8, 9, 42, 3), "8A6A5A"), (Of("M48 5H60V19H48Z"), "5AA2E6"),
            (Stroke("M8 16 44 36M44 16 8 36", 3.5f), "D2463F")).Turn(-4, 18, -8),
        ["i19011"] = () => new Good(Lathe([(.56f, -.5f), (.6f, -.44f), (.46f, -.28f), (.4f, .1f), (.26f, .36f), (0, .44f)], 28, 70).Paint(Gold, Look.Metal),
            Ring(.57f, .05f, 28, 8).Move(0, -.47f, 0).Paint("FFD98A", Look.Metal),
            Ball(.13f).Move(0, -.56f, 0).Paint(DarkLeather), Hoop(.13f, .045f).Move(0, .56f, 0).Paint(Gold, Look.Metal), Plaster(.1f).Turn(0, 0, 30))
            .Turn(6, -16, 14),
        ["i19012"] = () => new Good()
            .Print(Plate("M4 16H48L60 28V50H4Z", 1.5f, .12f, .03f).Paint("3F6FB5"), (Stroke("M6 5H46L58 15V28H6Z", 2), "FFE3A0"),
            (Stroke("M14 10H24L18 24M32 10V24M42 12H50V17H42V23H51", 3.5f), "FFF6E6"))
            .Add(Finish.Join(((float[])[-.58f]).Select(x => Disc(.05f, .03f, 10).Move(x, .28f, .07f))).Paint(Gold, Look.Metal)).Turn(-5, -20, 5),
        ["i19013"] = () => new Good(Hoop(.27f, .085f).Move(0, .42f, 0).Paint("B9784A", Look.Metal),
            Cord(.075f, new(0, .14f, 0), new(0, -.16f, 0), new(.1f, -.42f, 0), new(.34f, -.62f, 0)).Paint("B9784A", Look.Metal),
            Box(.3f, .13f, .11f, .02f).Turn(0, 0, 45).Move(.42f, -.42f, 0).Paint("B9784A", Look.Metal),
            Box(.22f, .12f, .11f, .02f).Turn(0, 0, 35).Move(.26f, -.26f, 0).Paint("B9784A", Look.Metal)).Turn(-5, -16, -34),
        ["i19014"] = () => new Good(Frame(1.1f, 1.3f, "9A5F3C"), Frame(.86f, 1.06f, "F0B64A").Scale(1, 1, .8f).Move(0, 0, .03f),
            Box(.8f, 1, .03f).Move(0, 0, -.05f).Paint("D8D0E0")).Turn(-5, -24, 5),
        ["i19015"] = () => new Good()
            .Print(Plate(Of("M12 14H52V54H12Z").And(Circle(32, 9, 8)).And(Circle(57, 34, 8)).Without(Circle(32, 50, 7.5f)).Without(Circle(16, 34, 7.5f)), 1.5f,
            .16f, .03f).Paint("5AA2E6"),
            (Of("M0 44Q20 30 34 44T64 40V64H0Z"), "6FB85A"), (Circle(42, 26, 6), "FFE08A")).Turn(-5, -20, 8),

        ["i27001"] = () => Whetstone("8F8BA0", "7A7690", null),
        ["i27002"] = () => Whetstone("D9C0A0", "C4A47E", null),
        ["i27003"] = () => Whetstone("A8714E", "8E5A3C", OfTheme("clock")),
        ["i27004"] = () => Whetstone("6FB88A", "4F9A72", OfTheme("drop")),
        ["i27005"] = () => Whetstone("A8C4F0", "7C9CD8", Emblems.Moon),
        ["i27006"] = () => Whetstone("C8506A", "A83A52", OfTheme("crown")),
    };

    /// <summary>
    /// A long rib from the tip at .6 out to z = .68, and a brace from the pole up to z = .4. They
    /// are joined before the turn so that they stay together; eight calls, 45 degrees apart, go all
    /// the way round.
    /// </summary>
    static Mesh Ribs(float turn) => Cord(.022f, new(0, .6f, 0), new(0, .5f, .36f), new(0, .16f, .68f)).Add(Cord(.016f, new(0, .1f, 0), new(0, .4f, .4f)))
        .Turn(0, turn);

    /// <summary>
    /// The bell's wall is about .42 from the axis at this height, and depth is the distance to
    /// stand off from it: .1 puts the plaster at z = .52. The pad is .04 thick against the strip's
    /// .03, so it shows on top.
    /// </summary>
    static Mesh Plaster(float depth) => Box(.5f, .18f, .03f, .01f).Move(0, -.02f, .42f + depth).Paint("F0B98A")
        .Add(Box(.17f, .16f, .04f, .01f).Move(0, -.02f, .42f + depth).Paint("FFE6C8").WithoutOutline());

    /// <summary>
    /// The uprights are longer than the height by one bar's width, to fill the corners: for 1.3
    /// they are 1.45 long and end at .725, level with the outer edges of the rails. The look hangs
    /// on the colour's first letter: "F0B64A" becomes metal and "9A5F3C" stays plain, so a new
    /// colour starting with F turns to metal too. An empty string would throw.
    /// </summary>
    static Mesh Frame(float width, float height, string color) => Finish.Join(
        Box(width, .15f, .14f, .03f).Move(0, height / 2, 0), Box(width, .15f, .14f, .03f).Move(0, -height / 2, 0),
        Box(.15f, height + .15f, .14f, .03f).Move(width / 2, 0, 0).AndMirrored()).Paint(color, color[0] == 'F' ? Look.Metal : Look.Plain);

    /// <summary>A postage stamp's edge.</summary>
    static SkiaSharp.SKPath Notched()
    {
        var paper = Of("M4 4H60V60H4Z");
        // Six bites along each edge, at 9, 18.2 and so on up to 55, which leaves 5 free at either
        // corner. Their centres lie on the edge itself, so half of each circle cuts into the
        // paper, 2.6 deep.
        for (var i = 0; i < 6; i++)
            foreach (var (x, y) in new[] { (9 + i * 9.2f, 4f), (9 + i * 9.2f, 60f), (4f, 9 + i * 9.2f), (60f, 9 + i * 9.2f) })
                paper = paper.Without(Circle(x, y, 2.6f));
        return paper;
    }

    /// <summary>On its bed, worn hollow; better ones have a sign, and gold at both ends.</summary>
    static Good Whetstone(string light, string dark, SkiaSharp.SKPath? sign)
    {
        // Lowers just the vertices above the middle, by .08 at x = 0 and by .032 at the ends,
        // where x is .6. This has to come before the move up by .06, since the test for y > 0
        // counts on a box centred on the origin.
        var stone = Box(1.2f, .62f, .5f, .05f)
            .Each(v => v with { Position = v.Position with { Y = v.Position.Y - (v.Position.Y > 0 ? .08f * (1 - MathF.Abs(v.Position.X)) : 0) } });
        // Without a sign the bed and its ends take the dark colour and a plain look; with one the
        // bed is brown and the ends are metal. The ends are slightly higher and deeper than the
        // bed, so they wrap round it. The two slanted strokes lie on the stone's front at z = .25,
        // on the left, leaving the right free for a sign.
        var good = new Good(stone.Move(0, .06f, 0).Paint(light), Box(1.46f, .22f, .72f, .04f).Move(0, -.3f, 0).Paint(sign is null ? dark : "9A5F3C"),
            Box(.14f, .3f, .74f, .03f).Move(.7f, -.27f, 0).AndMirrored().Paint(sign is null ? dark : "E9B557", sign is null ? Look.Plain : Look.Metal),
            Box(.34f, .05f, .02f).Turn(0, 0, 12).Move(-.26f, .16f, .255f).Add(Box(.22f, .05f, .02f).Turn(0, 0, 12).Move(-.36f, .02f, .255f)).Paint(dark)
            .WithoutOutline());
        // The patch has the stone's own light colour and stands .0025 out from its front, so just
        // the sign is seen. Print adds to this same Good, which is why its result can be dropped.
        if (sign is not null)
            good.Print(Box(.42f, .42f, .01f).Move(.26f, .06f, .2475f).Paint(light).WithoutOutline(), (sign, "FFF6E0"));
        // Turned last, so that bed, strokes and sign tilt as one.
        return good.Turn(20, -28);
    }
}
