/*
 * Builds the furnishings of the castle hall from simple solids that are shaped, moved, painted and
 * added to one another, in metres. Plain things come back as one Mesh, while the chest and the
 * shutter are Models whose parts hang on numbered bones that their clips move. Within a chain the
 * order counts: Paint and Each reach only what has been added so far, and a Turn after a Move
 * swings the part round the origin. Forge hangs up what Tools yields, and the lettering of Fortune
 * is measured to fit the label of LuckyBag. Nothing is kept between calls but three shared wood
 * colours.
 */
using Velmora.Builder.Places.Parts;

namespace Velmora.Builder.Places;

/// <summary>What makes the castle a home: a bed, a chest, a forge, everybody's socks.</summary>
static class HallThings
{
    static readonly Vector3 Wood = Hex("A8683F"), Dark = Hex("6F4436"), Pale = Hex("C98A54");

    /// <summary>
    /// The head lies towards negative z, where the pillow and the high board are; the low board
    /// with its two knobs is at positive z.
    /// </summary>
    public static Mesh Bed()
    {
        var bed = Box(1.7f, .34f, 2.7f, .06f).Move(0, .36f, 0).Paint(Dark).Add(Box(1.5f, .26f, 2.5f, .1f).Move(0, .62f, 0).Paint("FFF3DA"))
            .Add(Box(1.66f, .22f, 1.75f, .09f).Move(0, .72f, .42f).Paint("D2566A"));
        string[] patches = ["F0B64A", "5A9AC8", "FBF0DA", "6FAE7A"];
        // The quotient i / 4 is the column and i % 4 the row, and only cells with an odd sum get a
        // patch, as on a chessboard. For i = 6 that is column 1, row 2: x = -.2, z = .64, colour
        // (3 + 2) % 4 = 1. The blanket's top is at .83, so patches at .835 lie just clear of it.
        for (var i = 0; i < 16; i++)
            if ((i / 4 + i % 4) % 2 == 1)
                bed.Add(Plate(.385f, .4f).Turn(-90).Move(-.6f + i / 4 * .4f, .835f, -.2f + i % 4 * .42f).Paint(patches[(i / 4 * 3 + i % 4) % 4]));
        // The arc has to run from right to left between the two upper corners, or the outline
        // would cross itself. Its height is halved: it starts at about 1.14, a little above the
        // corners at 1.1, and peaks at 1.5 before the board is lifted by .1.
        bed.Add(Box(1.1f, .24f, .56f, .1f).Turn(12).Move(0, .84f, -.92f).Paint("FFFAF0")).Add(Box(1.8f, .62f, .14f, .05f).Move(0, .42f, 1.38f).Paint(Wood))
            .Add(Extrude([(-.9f, 0), (.9f, 0), (.9f, 1.1f), .. Shape.Arc(.9f, .2f, MathF.PI - .2f, 8).Select(static p => (p.X, 1.05f + p.Y * .5f)),
                (-.9f, 1.1f)], .12f, .03f).Move(0, .1f, -1.38f).Paint(Wood));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            bed.Add(Ball(.12f, 8, 6).Move(side * .85f, .82f, 1.38f).Paint(Gold, Look.Metal));
        return bed;
    }

    /// <summary>The order's table. Its book of members was once a menu.</summary>
    public static Mesh OrderTable()
    {
        var table = Box(2.2f, .12f, 1.1f, .03f).Move(0, 1, 0).Paint(Pale).Add(Box(2.1f, .9f, 1, .04f).Move(0, .48f, 0).Paint(Blue))
            .Add(Box(2.14f, .1f, 1.04f, .02f).Move(0, .1f, 0).Paint(Gold));
        // The cloth's front face is at z = .5, so the diamonds at .51 hang one centimetre before
        // it.
        for (var i = 0; i < 3; i++)
            table.Add(Cut(Shape.Diamond(.34f, .44f)).Move(-.65f + i * .65f, .56f, .51f).Paint(Gold));
        table.Add(Box(.9f, .07f, .62f, .02f).Move(.1f, 1.09f, .12f).Paint("B8433C"));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            table.Add(Box(.4f, .07f, .54f, .03f).Move(.1f + side * .205f, 1.14f, .12f).Paint("FFF6E2"));
            // The pages end at a height of 1.175; the lines of writing lie 5 mm above, so that the
            // two surfaces do not flicker through each other.
            for (var line = 0; line < 4; line++)
                table.Add(Plate(.27f, .03f).Turn(-90).Move(.1f + side * .205f, 1.18f, -.04f + line * .11f).Paint("A9806A"));
        }
        return table.Add(Box(.06f, 1.5f, .06f).Move(-.78f, 1.75f, -.3f).Paint(Dark)).Add(Market.Banner(Red).Scale(.62f).Move(-.78f, 2.5f, -.24f));
    }

    /// <summary>A bench for the knight's flowerpots, 46 cm high, and a mat before it for the rest of them.</summary>
    public static Mesh PlantBench()
    {
        // The seat's top is .425 + .035 = .46. Bench and mat lie on either side of z = 0, so the
        // origin is the gap between them, not the middle of the bench.
        var bench = Box(1.66f, .07f, .46f, .02f).Move(0, .425f, -.28f).Paint(Pale).Add(Box(1.6f, .012f, .48f).Move(0, .006f, .28f).Paint(Blue, Look.NoRim));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            bench.Add(Box(.08f, .4f, .36f, .02f).Move(side * .72f, .2f, -.28f).Paint(Dark));
        return bench;
    }

    /// <summary>Round, in rings, with a fringe.</summary>
    public static Mesh Rug()
    {
        var rug = new Mesh();
        (float, Vector3)[] rings = [(2.75f, Hex("8E2F48")), (2.66f, Gold), (2.56f, Hex("C2434A")), (2.02f, Gold), (1.95f, Blue), (1.51f, Gold),
            (1.44f, Hex("C2434A"))];
        // These are whole discs, not rings: each smaller one lies 3 mm above the last and leaves
        // only the rim of the larger one showing. The list must therefore run from large to small.
        // The first gold disc, for example, shows between 2.56 and 2.66.
        for (var i = 0; i < rings.Length; i++)
            rug.Add(Disc(rings[i].Item1, 44).Move(0, .012f + i * .003f, 0).Paint(rings[i].Item2, Look.NoRim));
        // Each thread is moved out to the edge first and then turned round the rug's centre. It
        // reaches from 2.74 to 2.94, so it begins one centimetre inside the outermost disc.
        for (var i = 0; i < 88; i++)
            rug.Add(Plate(.03f, .2f).Turn(-90).Move(0, .012f, 2.84f).Turn(0, i * 360f / 88).Paint(Ivory, Look.NoRim));
        // The top disc lies at .03, below both ornaments. Diamonds sit at 2.29, midway between
        // 2.02 and 2.56; dots sit at 1.73, midway between 1.51 and 1.95, and half a step of 15
        // degrees further round.
        for (var i = 0; i < 12; i++)
            rug.Add(Cut(Shape.Diamond(.23f, .35f)).Turn(-90).Move(0, .036f, 2.29f).Turn(0, i * 30).Paint("FFE6A8", Look.NoRim))
                .Add(Disc(.065f, 8).Move(0, .036f, 1.73f).Turn(0, i * 30 + 15).Paint("A8CDF0", Look.NoRim));
        return rug;
    }

    /// <summary>On a stone of its own.</summary>
    public static Mesh LuckyBag()
    {
        // The profile gives radius and height from the middle of the bottom up to the open mouth.
        // Because one looks into that mouth, the cloth needs both sides.
        var bag = SoftLathe([(0, 0), (.46f, .02f), (.66f, .24f), (.62f, .58f), (.38f, .86f), (.22f, .98f), (.3f, 1.12f), (.42f, 1.24f)], 22, 18)
            .TwoSided().Paint(Red);
        // The ring ties the neck where the profile is narrowest, at .98. The pale disc is the
        // ground for Fortune: after the scale and lift below, its centre is at .28 + .8 * .44 =
        // .632, the height used there, and both lean by 6 degrees. Change one and the other must
        // follow.
        bag.Add(Ring(.245f, .065f, 18, 6).Move(0, .98f, 0).Paint(Gold, Look.Metal)).Add(Disc(.31f, 24).Turn(84).Move(0, .44f, .645f).Paint(Ivory));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            bag.Add(Ring(.12f, .035f, 12, 5).Turn(90, 0, side * 20).Move(side * .34f, .96f, .16f).Paint(Gold, Look.Metal));
        return Cylinder(.62f, .53f, .3f, 24).Move(0, .15f, 0).Paint("A394C0").Add(Ring(.55f, .045f, 24, 5).Move(0, .3f, 0).Paint(Gold, Look.Metal))
            .Add(bag.Scale(.8f).Move(0, .28f, 0));
    }

    /// <summary>Good luck, upside down: it has arrived.</summary>
    public static Slot Fortune(float x, float z, float turn) =>
        new("fortune", Lettering.Board(.42f, .42f).Paint(Ivory, Look.Face | Look.NoRim).Turn(0, 0, 180).Turn(-6).Move(0, .632f, .53f)
            .Turn(0, turn).Move(x, 0, z))
        { Picture = Lettering.Write("福", 128, 128, Hex("C23A3A")) };

    /// <summary>
    /// Hangs down from y = 0 with its toe towards positive x. The number must not be negative,
    /// since it becomes an index into the colours.
    /// </summary>
    public static Mesh Sock(int number)
    {
        (float, float)[] outline = [(-.11f, 0), (.11f, 0), (.11f, -.36f), (.3f, -.5f), (.26f, -.64f), (0, -.66f), (-.13f, -.5f)];
        Vector3[] colors = [Red, Blue, Gold, Violet, Green, Orange, Teal, Rose];
        // Steps of 3 through 8 colours meet every colour once before any comes again: 0, 1, 2, 3
        // give Red, Violet, Teal, Blue.
        return Extrude(outline, .07f).Paint(colors[number * 3 % 8]).Add(Box(.27f, .12f, .12f).Move(0, -.05f, 0).Paint("FFF3DA"));
    }

    /// <summary>What is seen through the back door: the town that the player came from, in the sun.</summary>
    public static Mesh Country(float width, float height)
    {
        // Width and height shape only the sky; hills, houses and clouds keep their fixed places,
        // and the hills are 2 m wide. The layers are ordered by z, from the sky at 0 to the red
        // diamond at .04. The sky is palest up to y = .9, half blended at 1.8 and deepest from
        // 2.7.
        var land = Cut(Shape.Arch(width, height, 14)).Paint(static at => Vector3.Lerp(Hex("DDF0EE"), Hex("6FB4DC"), Math.Clamp((at.Y - .9f) / 1.8f, 0, 1)));
        land.Add(Cut([(-1, 0), (1, 0), (1, 1), (.4f, 1.22f), (-.3f, 1.08f), (-1, 1.3f)]).Move(0, 0, .01f).Paint("A8D08A"))
            .Add(Cut([(-1, 0), (1, 0), (1, .7f), (.1f, .92f), (-1, .6f)]).Move(0, 0, .02f).Paint("7FB862"))
            .Add(Cut([(-.3f, 0), (.35f, 0), (.2f, .5f), (.36f, .88f), (.22f, .88f), (.02f, .5f)]).Move(0, 0, .025f).Paint("F2DDB0"));
        foreach (var (x, y, roof) in new[] { (-.7f, 1.18f, "D8664C"), (-.4f, 1.1f, "3A9C97"), (.2f, 1.14f, "3F6FB5"), (.55f, 1.14f, "D8664C") })
            land.Add(Plate(.2f, .18f).Move(x, y, .03f).Paint("FFF3DA")).Add(Cut([(-.14f, 0), (.14f, 0), (0, .16f)]).Move(x, y + .09f, .03f).Paint(roof));
        // At z = .015 the clouds stand before the far hill at .01, yet behind the near one at .02.
        foreach (var (x, y, size) in new[] { (-.5f, 2.2f, .2f), (-.28f, 2.26f, .16f), (.5f, 1.95f, .17f) })
            land.Add(Cut(Shape.Diamond(size * 2, size)).Add(Disc(size * .7f, 12).Turn(90)).Move(x, y, .015f).Paint("FFFFFF"));
        // Comes last so that every layer gets the same look; anything added after it would keep
        // its own.
        return land.Add(Cut(Shape.Diamond(.2f, .28f)).Turn(0, 0, 24).Move(.14f, 2.02f, .04f).Paint(Red))
            .Each(static v => v with { Look = Look.Glow | Look.NoRim });
    }

    /// <summary>Twelve studs on a golden ring, one for each chair.</summary>
    public static Mesh TableSign()
    {
        var sign = Cylinder(.66f, .66f, .07f, 32).Turn(90).Paint(Gold, Look.Metal).Add(Cylinder(.54f, .54f, .1f, 32).Turn(90).Paint(Pale));
        // The gold shows between .54 and .66, and .6 is its middle. Studs are turned round the
        // centre, so this must happen before the sign is lifted into place; the ivory one is at
        // the top.
        for (var i = 0; i < 12; i++)
            sign.Add(Ball(.065f, 7, 5).Move(0, .6f, .05f).Turn(0, 0, i * 30).Paint(i == 0 ? Ivory : Red));
        return sign.Move(0, 1.75f, .15f);
    }

    /// <summary>
    /// Ring and bars are joined before they are painted, so the dark colour covers them and leaves
    /// the glowing disc alone.
    /// </summary>
    public static Mesh BullsEye() => Disc(.26f, 18).Turn(90).Paint("FFDF8F", Look.Glow | Look.NoRim)
        .Add(Ring(.26f, .05f, 18, 5).Turn(90).Add(Box(.05f, .5f, .03f)).Add(Box(.5f, .05f, .03f)).Paint(Dark));

    /// <summary>Half a door, an anvil on its sill, and all of a glow behind.</summary>
    public static Mesh Forge()
    {
        var glow = new Vector2(0, 1.7f);
        // Up to a height of 1.75 the opening is 2.36 wide; above that it closes in a half circle
        // of radius 1.18, ending at 2.93. At v = .75 the height is 2.2 and the width about 2.18.
        // The inner Max keeps the lower part straight, and the outer one keeps rounding at the tip
        // from asking for the root of a negative number. The look is set here, before door and
        // tools are added, so only the fire glows.
        var forge = Grid((u, v) => new((u - .5f) * 2.36f * MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow(MathF.Max(0, v * 2.93f - 1.75f) / 1.18f, 2))), v * 2.93f,
            .01f), 8, 12).Smooth()
            .Paint(at => Vector3.Lerp(Hex("FFE89A"), Hex("B8433C"), Math.Clamp((new Vector2(at.X, at.Y) - glow).Length() / 1.5f, 0, 1)))
            .Each(static v => v with { Look = Look.Glow | Look.NoRim });
        forge.Add(Box(2, .035f, .02f).Move(0, 2.37f, .03f).Paint(House.Iron));
        // Pairs tools and places in order and stops at the shorter list: a fifth tool would not
        // appear without a fifth place.
        foreach (var (tool, x) in Tools().Zip([-.82f, -.5f, .56f, .84f]))
            forge.Add(tool.Move(x, 2.35f, .035f));
        forge.Add(Box(2.3f, 1.12f, .14f, .03f).Move(0, .6f, .16f).Paint("A05A3C")).Add(Box(2.44f, .11f, .5f, .03f).Move(0, 1.2f, .2f).Paint(Pale));
        foreach (var y in (ReadOnlySpan<float>)[.28f, .93f])
            forge.Add(Box(2.2f, .11f, .03f).Move(0, y, .24f).Paint(House.Iron));
        return forge.Add(Extrude([(-.3f, 0), (.3f, 0), (.18f, .14f), (.34f, .3f), (.34f, .42f), (-.34f, .42f), (-.7f, .36f), (-.34f, .26f), (-.18f, .14f)], .3f,
            .03f).Move(.2f, 1.26f, .25f).Paint("8D95B0", Look.Metal));
    }

    /// <summary>The chest of belongings; its lid goes up with "open" and down with "close".</summary>
    public static Model Chest()
    {
        // The lid is a half circle of radius .48 round z = .02, so its rear edge is at -.46. The
        // hinge must stay on that edge, or the lid would swing away from the body.
        Vector3 hinge = new(0, .74f, -.46f);
        var body = Box(1.45f, .72f, .95f, .05f).Move(0, .36f, 0).Paint("B06A3F").Add(Box(1.25f, .06f, .78f).Move(0, .71f, 0).Paint("4A2A3C"))
            .Add(Ball(.3f, .2f, .24f, 10, 7).Move(-.3f, .72f, .05f).Paint("5A9AC8")).Add(Ball(.3f, .18f, .26f, 10, 7).Move(.24f, .72f, .1f).Paint("D2566A"));
        var lid = Extrude([.. Shape.Arc(.48f, 0, MathF.PI, 12)], 1.45f, .03f).Turn(0, 90).Move(0, .74f, .02f).Paint("BD7648");
        foreach (var x in (ReadOnlySpan<float>)[-.52f, .52f])
        {
            body.Add(Box(.17f, .75f, 1, .03f).Move(x, .37f, 0).Paint(Gold, Look.Metal));
            lid.Add(Extrude([.. Shape.Arc(.505f, 0, MathF.PI, 12)], .17f).Turn(0, 90).Move(x, .74f, .02f).Paint(Gold, Look.Metal));
        }
        lid.Add(Box(.26f, .3f, .1f, .04f).Move(0, .74f, .52f).Paint(Gold, Look.Metal));
        var chest = new Model("s003_chest") { Outline = false, Bones = [new("root", null, default), new("lid", "root", hinge)] };
        // The numbers are positions in the list of bones: 0 stays still, 1 turns with the lid,
        // along with its bands and lock.
        chest.With("set", body.On(0).Add(lid.On(1)));
        static float Ease(float t) => t * t * (3 - 2 * t);
        // The factor 2 is one divided by the clip's length, so that Ease ends exactly at 1. Beyond
        // 1 the curve would fall again; a new length needs a new factor, as does the 2.5 of
        // "close". Halfway, at .25 s, the lid stands at -47.5 degrees.
        chest.Clips.Add(new("open", .5f, t => new Pose().Turn("lid", -95 * Ease(t * 2))));
        chest.Clips.Add(new("close", .4f, t => new Pose().Turn("lid", -95 * (1 - Ease(t * 2.5f)))));
        return chest;
    }

    /// <summary>What hangs over the anvil: a hammer, tongs, a blade that is still warm, and the ladle.</summary>
    static IEnumerable<Mesh> Tools()
    {
        // Each tool hangs down from y = 0, which lets Forge put them all on its rail with one
        // height. The order of the yields decides which place each one gets.
        Vector3 steel = Hex("5E6688"), warm = Hex("FFD27A"), hot = Hex("F0622E");
        yield return Box(.05f, .42f, .025f, .008f).Move(0, -.21f, 0).Paint(Dark).Add(Box(.26f, .14f, .035f, .012f).Move(0, -.46f, 0).Paint(steel, Look.Metal));
        var tongs = Ball(.03f, 8, 6).Scale(1, 1, .5f).Move(0, -.36f, 0).Paint(Gold, Look.Metal);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            tongs.Add(Box(.028f, .37f, .02f, .006f).Turn(0, 0, side * 7).Move(side * .024f, -.18f, 0)
                .Add(Extrude([(0, 0), (.05f, -.07f), (.03f, -.2f), (.01f, -.2f), (.02f, -.08f), (-.02f, 0)], .02f).Scale(side, 1, 1).Move(0, -.37f, 0))
                .Paint(steel, Look.Metal));
        yield return tongs.Scale(1.2f, 1.2f, 1);
        // Only the blade glows, since its look is set before it joins the grip. It goes from red
        // at -.15 to yellow at -.55.
        yield return Box(.04f, .12f, .02f).Move(0, -.06f, 0).Paint(steel, Look.Metal)
            .Add(Extrude([(-.05f, -.12f), (.05f, -.12f), (.05f, -.48f), (0, -.58f), (-.05f, -.48f)], .02f)
                .Paint(at => Vector3.Lerp(hot, warm, Math.Clamp((-.15f - at.Y) / .4f, 0, 1))).Each(static v => v with { Look = Look.Glow | Look.NoRim }));
        yield return Box(.03f, .4f, .02f, .006f).Move(0, -.2f, 0).Paint(Pale)
            .Add(Ball(.1f, 12, 8).Scale(1, .8f, .2f).Move(0, -.44f, 0).Paint(steel, Look.Metal));
    }

    /// <summary>The forge's rolling shutter, in slats as one sees it in every alley: up with "CloseToOpen", down with "OpenToClose".</summary>
    public static Model Shutter()
    {
        const int Slats = 11;
        // The drum's height follows from the slats: 1.27 + 11 * .118 = 2.568.
        const float Sill = 1.27f, High = .118f, Roll = Sill + Slats * High;
        var shutter = new Model("s003_shutter") { Outline = false, Bones = [new("root", null, default), new("roll", "root", new(0, Roll, .11f))] };
        var mesh = Cylinder(.11f, .11f, 2.2f, 16).Turn(0, 0, 90).Smooth(40).Move(0, Roll, .11f).Paint("B06A4A", Look.NoRim).On(1);
        for (var i = 0; i < Slats; i++)
        {
            var y = Sill + (i + .5f) * High;
            var slat = Box(2.34f, High - .014f, .03f, .012f).Move(0, y, .1f).Paint(i == 0 ? Gold : i % 2 == 0 ? Hex("A85E48") : Hex("96503E"));
            // Root and roll are bones 0 and 1, so slat i must become bone 2 + i. Adding another
            // bone before this loop would tie the slats to the wrong ones.
            shutter.Bones.Add(new($"slat{i}", "root", new(0, y, .1f)));
            mesh.Add(slat.On(2 + i));
        }
        shutter.With("set", mesh);

        Pose At(float up)
        {
            var pose = new Pose().Turn("roll", up * -540);
            // All slats rise together until each one's centre reaches the drum, so the upper ones
            // stop first. With up = .5 the aim is 5.5 slats: slat 0 rises .649, while slat 8 stops
            // after 2.5 slats, at .295.
            for (var i = 0; i < Slats; i++)
                pose.Move($"slat{i}", 0, MathF.Min(up * Slats, Slats - i - .5f) * High, 0);
            return pose;
        }
        static float Ease(float t) => t * t * (3 - 2 * t);
        // The two still clips ignore time and hold the very poses in which the moving ones begin
        // and end, so they can follow each other without a jump.
        shutter.Clips.AddRange([new("Close", 1, _ => At(0)), new("CloseToOpen", .9f, t => At(Ease(t / .9f))), new("Open", 1, _ => At(1)),
            new("OpenToClose", .7f, t => At(1 - Ease(t / .7f)))]);
        return shutter;
    }
}
