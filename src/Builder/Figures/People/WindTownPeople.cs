/*
 * Describes the people of one town as Person values, listed in All; no model is made here. A
 * person combines costume, face, hair and stance with functions that run later: More paints on the
 * face canvas, With hangs meshes on joints, and Idle or Tapped turns the stance into a clip. Those
 * clips work on copies of the stance and return to it at the end. The internal helpers at the
 * bottom supply shared props and face painting.
 */
namespace Velmora.Builder.Figures;

/// <summary>徐來鎮, where the wind comes late.</summary>
static class WindTownPeople
{
    /// <summary>
    /// Reading this builds all nine anew, so keep the result if the same objects are needed twice.
    /// The three smiths come from one method and differ in name, colour and sex.
    /// </summary>
    public static IEnumerable<Person> All =>
    [
        Smith("baoxiu", Red, false),
        Smith("baohuan", Teal, true),
        Smith("baotui", Hex("C9822E"), true),
        Bartender,
        MallKeeper,
        Mayor,
        BoardKeeper,
        Florist,
        Guard,
    ];

    /// <summary>包修 and her brothers 包換 and 包退: arms like loaves, one eyebrow each.</summary>
    static Person Smith(string name, Vector3 color, bool isMale) => new(name,
        new(Cut.Tunic, Hex("F0DFB8")) { Apron = Leather, Sleeves = null, BareHands = true, Second = color, Trim = color },
        new(isMale ? Eyes.Male[3] : Eyes.Female[7], Hex("6A4A2C"), -1, default, isMale ? 1 : 2) { More = canvas =>
        {
            using var brow = Paints.Line(Paints.Color(Hex("7A3F22")), 20);
            // One stroke crosses the whole face, 126 to either side of the middle at 256, which
            // gives a single brow. Canvas y grows downwards, so 194 is the raised middle.
            using var line = Paints.Path((130, 214), (256, 194), (382, 214));
            canvas.DrawPath(line, brow);
        } })
    {
        IsMale = isMale, Skin = Hex("F0BE92"), HairColor = Hex("B5562C"), Height = isMale ? 1.08f : 1.04f, Build = new(1.16f, 1, 1.12f),
        Hair = isMale ? h => h.Cap(46, 70, -30).Parting().ShortBack() : h => h.Cap(44, 68, -36).Parting().Bun(0, .46f, -.46f, .24f).Tie(0, .33f, -.38f, .17f),
        Stands = new Pose().Stride(0, 6).Arm("L", 4, 34, 74, 46).Arm("R", 16, 30, 62).Aim("R", 12, 20),
        With = b =>
        {
            // The muscles repeat the value of Skin, and the beard below that of HairColor; change
            // them in pairs or the parts will not match.
            foreach (var (arm, elbow) in (ReadOnlySpan<(Joint, Joint)>)[(Joint.ArmL, Joint.ElbowL), (Joint.ArmR, Joint.ElbowR)])
                b.Add(arm, Ball(.20f, .22f, .19f, 10, 7).Move(0, -.14f, 0), Hex("F0BE92"))
                    .Add(elbow, Ball(.17f, .20f, .17f, 10, 7).Move(0, -.12f, 0), Hex("F0BE92"));
            if (isMale)
                b.OnHead(Beard(Hex("B5562C")));
            b.Hold(Joint.HandR, Cylinder(.04f, .04f, .75f, 6).Move(0, .2f, 0).Paint(Leather)
                .Add(Box(.40f, .20f, .20f, .04f).Move(0, .58f, 0).Paint(DarkSteel, Look.Metal)));
        },
        Idle = stands => Poses.Through("", (0, stands), (.5f, stands.Copy().Arm("R", 90, 0, 30)), (.75f, stands.Copy().Crouch(.06f).Turn("chest", 14)),
            (1.25f, stands.Copy().Arm("R", 90, 0, 30)),
            (1.5f, stands.Copy().Crouch(.06f).Turn("chest", 14)), (2.3f, stands)),
    };

    /// <summary>麥鬧: two metres tall, polishes one tiny glass.</summary>
    static Person Bartender => new("mainao",
        new(Cut.Leather, Hex("4A4560")) { Vest = Hex("5A4A70"), Second = Ivory, Sleeves = Ivory, Apron = Ivory, BareHands = true, Trim = Gold },
        new(Eyes.Male[7], Hex("6A6F8A"), 10, Hex("2E2436"), 1))
    {
        IsMale = true, HairColor = Hex("40364F"), Height = 1.2f, Build = new(1.12f, 1.22f, 1.1f), Hair = h => h.Cap(42, 72, -34).CombedBack(),
        Stands = new Pose().Stride(0, 5).Face(0, 2, 10).Arm("L", 26, 10, 88, 30).Arm("R", 30, 4, 92, 34).Aim("L"),
        With = b => b.Hold(Joint.HandL, Lathe([(0, 0), (.05f, 0), (.012f, .03f), (.012f, .08f), (.07f, .14f), (.06f, .24f)], 8).Move(0, .06f, .02f)
            .Paint(Hex("D8F0F6"), Look.Metal))
            .Add(Joint.HandR, Ball(.13f, .07f, .12f, 8, 5).Move(0, -.13f, .03f), Ivory).Add(Joint.Chest, BowTie, Red),
        Idle = Polishing,
    };

    static Clip Polishing(Pose stands)
    {
        // The upper arm follows the elbow at .7 of its turn, 8.4 for 12. Each call copies the
        // stance, so the swings do not add up. Afterwards the left arm, which holds the glass, is
        // raised and kept there from 1.7 to 2.6.
        Pose Rub(float by) => stands.Copy().Turn("elbowR", by).Turn("armR", 0, by * .7f);
        return Poses.Through("", (0, stands), (.3f, Rub(12)), (.6f, Rub(-12)), (.9f, Rub(12)), (1.2f, Rub(-12)),
            (1.7f, stands.Copy().Turn("armL", -40).Turn("L11", -14)), (2.6f, stands.Copy().Turn("armL", -40).Turn("L11", -14)), (3.2f, stands));
    }

    /// <summary>金不換: ten rings, speaks to your purse.</summary>
    static Person MallKeeper => new("jinbuhuan",
        new(Cut.Robe, Plum) { Second = Gold, Trim = Gold, Mantle = Hex("7A4FA0"), Gem = Red },
        new(Eyes.Male[11], Hex("C0862C"), 1, Hex("3A2A30"), 2) { More = Moustache(Hex("3A2A30"), 34) })
    {
        IsMale = true, HairColor = Hex("3A2A30"), Height = 1.02f, Build = new(1.26f, .98f, 1.3f), Hair = h => h.Cap(42, 72, -34).ShortSides().ShortBack(),
        Hat = new(HatKind.Cap, Plum) { Trim = Gold }, Skin = Hex("E9B88C"),
        Stands = new Pose().Stride(0, 6).Face(0, -4).Arms(34, 12, 84, 30),
        With = b =>
        {
            // Five rings a hand, from x = -.08 to .08. The term with i - 2 sets the middle one
            // lowest, -.17 against -.15 at the ends, along the curve of the fingers. Gold falls on
            // 0, 2 and 4, red on 1, sky on 3.
            foreach (var hand in (ReadOnlySpan<Joint>)[Joint.HandL, Joint.HandR])
                for (var i = 0; i < 5; i++)
                    b.Add(hand, Ball(.034f, 5, 4).Move(-.08f + .04f * i, -.17f + .01f * MathF.Abs(i - 2), .05f), i % 2 == 0 ? Gold : i == 1 ? Red : Sky,
                        Look.Metal);
            // OnHead is given no colour, so its mesh must come painted; the purse too brings its
            // own paint.
            b.OnHead(Ball(.10f, .13f, .05f, 8, 6).Move(0, .50f, .50f).Paint(Red, Look.Metal)).Add(Joint.Hips, Purse(.16f).Move(.24f, -.02f, .26f));
        },
        Idle = stands => Poses.Through("", (0, stands), (.4f, stands.Copy().Turn("armR", 0, 14).Turn("L11", 14, 10)),
            (.7f, stands.Copy().Turn("armR", 0, -8).Turn("L11", 14, 10)),
            (1.0f, stands.Copy().Turn("armR", 0, 14).Turn("L11", 14, 10)), (1.3f, stands.Copy().Turn("armR", 0, -8)), (1.9f, stands)),
    };

    /// <summary>田言: sash, both thumbs up.</summary>
    static Person Mayor => new("tianyan",
        new(Cut.Tunic, Hex("3F6FB5")) { Second = Ivory, Sleeves = Hex("3F6FB5"), BareHands = true, Trim = Gold, Trousers = Ivory },
        new(Eyes.Male[17], default, 1, Hex("B9B4C6"), 10) { More = Moustache(Hex("D9D6E8"), 42) })
    {
        IsMale = true, HairColor = Hex("D9D6E8"), Build = new(1.22f, 1, 1.26f), Hair = h => h.Cap(46, 72, -30).ShortSides().ShortBack(),
        Stands = ThumbsUp,
        With = b =>
        {
            // One strip lies in front (z above 0), one behind (z below 0). Their last vectors
            // point forwards and backwards to match, and must change if a strip changes sides.
            b.Add(Joint.Chest, Lock([new(-.24f, .88f, .12f), new(-.12f, .72f, .27f), new(.05f, .48f, .30f), (new(.24f, .22f, .20f))], .085f, .022f, Even,
                new(0, .15f, 1)), Red)
                .Add(Joint.Chest, Lock([new(.24f, .88f, -.14f), new(.06f, .60f, -.29f), new(-.18f, .26f, -.24f)], .085f, .022f, Even, new(0, 0, -1)), Red);
            // The pairs are radius and height. The band is about .015 wider than the hat at the
            // same height; without that it would sink into it.
            b.OnHead(Lathe([(.62f, .33f), (.62f, .38f), (.42f, .40f), (.44f, .86f), (0, .88f)], 18).Paint(Night)
                .Add(Lathe([(.435f, .42f), (.44f, .52f)], 18).Paint(Gold)));
            // side mirrors the thumb's offset. The colour is fixed here, so a Skin given to him
            // would not reach the thumbs.
            foreach (var (hand, side) in (ReadOnlySpan<(Joint, int)>)[(Joint.HandL, 1), (Joint.HandR, -1)])
                b.Add(hand, Limb(.05f, .05f, .10f, 6).Turn(-90).Move(side * -.03f, -.04f, .08f), Skins.Colors[0]);
        },
        Tapped = stands => Poses.Through("", (0, stands), (.2f, stands.Copy().Crouch(.08f)),
            (.45f, stands.Copy().Rise(.14f).Turn("armL", -16).Turn("armR", -16)), (.7f, stands.Copy().Crouch(.05f)), (1.1f, stands)),
    };

    /// <summary>
    /// Each read gives a new pose, so altering one leaves the others alone.
    /// </summary>
    static Pose ThumbsUp => new Pose().Stride(0, 8).Face(0, -6, -4).Arms(24, 24, 84);

    /// <summary>曹心: a mouth full of pins.</summary>
    static Person BoardKeeper => new("caoxin",
        new(Cut.Tunic, Hex("7FA65A")) { Second = Ivory, Apron = Hex("F0DFB8"), BareHands = true, Long = true, Trim = Leather },
        new(Eyes.Female[5], Hex("3C9F78"), 3, Hex("6B3F2C"), 1) { More = canvas =>
        {
            using var steel = Paints.Line(Paints.Color(Hex("8D9BB5")), 4);
            foreach (var (x, y, color) in (ReadOnlySpan<(float, float, Vector3)>)[(232, 410, Red), (250, 416, Gold), (268, 414, Sky), (284, 406, Red)])
            {
                // Each pin starts half as far from the middle as it ends, so they fan out from the
                // mouth: x = 232 starts at 244. The head is drawn after the line and covers its
                // end.
                canvas.DrawLine(256 + (x - 256) * .5f, 386, x, y, steel);
                using var head = Paints.Fill(color);
                canvas.DrawCircle(x, y, 6, head);
            }
        } })
    {
        HairColor = Hex("7A3F2A"), Hair = h => h.Cap(44, 68, -36).SoftFringe().Temples(-20).Bun(0, .50f, -.40f, .24f),
        Stands = new Pose().Stride(0, 2).Face(0, 4).Arm("L", 30, 16, 84, 24).Arm("R", 6, 14, 30).Aim("L", -30, -10),
        With = b =>
        {
            // Turned by -7, 0 and 7 degrees. The sheets are .012 thick and .016 apart, which
            // leaves .004 between them so that their faces do not flicker through each other.
            b.Hold(Joint.HandL, Finish.Join(Enumerable.Range(0, 3)
                .Select(i => Box(.36f, .46f, .012f).Turn(0, 0, i * 7 - 7).Move(0, .16f, .05f + i * .016f).Paint(i == 1 ? Hex("F4E6B8") : Ivory))));
            // Runs through the bun, whose centre is at .50, -.40; move them together.
            b.OnHead(Cylinder(.022f, .022f, .62f, 5).Turn(0, 0, 64).Move(0, .52f, -.42f).Paint(Gold));
        },
        Idle = stands => Poses.Through("", (0, stands), (.4f, stands.Copy().Arm("R", 60, 10, 60).Turn("L11", 10)),
            (.6f, stands.Copy().Arm("R", 74, 6, 40).Turn("L11", 12)), (.9f, stands.Copy().Arm("R", 60, 10, 60).Turn("L11", 10)), (1.6f, stands)),
    };

    /// <summary>花開: soil to the elbows, not one flower yet.</summary>
    static Person Florist => new("huakai",
        new(Cut.Tunic, Hex("EF9AA8")) { Second = Ivory, Apron = Green, Gloves = Hex("7A5238"), Trim = Hex("7A5238"), Long = true },
        new(Eyes.Female[0], Hex("5F9450"), 7, Hex("A8692C"), 8))
    {
        HairColor = Hex("D9813A"), Hair = h => h.Cap(48, 66, -40).SoftFringe(.17f).Temples().Braids(3),
        Stands = new Pose().Stride(0, 2).Face(0, 0, 4).Arms(36, 4, 84, 26),
        With = b =>
        {
            b.OnHead(Lathe([(.96f, .30f), (.94f, .33f), (.60f, .36f), (.56f, .58f), (.40f, .70f), (0, .73f)], 18).Paint(Hex("EBCF8A"))
                .Add(Ring(.60f, .04f, 18, 5).Move(0, .38f, 0).Paint(Green)));
            // The profile goes up the outside, over the rim and back to the axis at .25, which
            // closes the pot. The soil's centre at .60 is .26 above the pot's base, so it domes
            // over that lid. Being on the chest, the pot leans along when Idle turns it.
            b.Add(Joint.Chest, Lathe([(0, 0), (.13f, 0), (.18f, .22f), (.20f, .22f), (.20f, .27f), (0, .25f)], 12).Move(0, .34f, .46f).Paint(Hex("C2744A"))
                .Add(Ball(.16f, .05f, .16f, 10, 5).Move(0, .60f, .46f).Paint(Hex("6D4A36"))));
        },
        Idle = stands => Poses.Through("", (0, stands), (.6f, stands.Copy().Turn("chest", 14).Turn("L11", 12)),
            (1.6f, stands.Copy().Turn("chest", 16).Turn("L11", 16)), (2.1f, stands.Copy().Turn("L11", -6)), (2.8f, stands)),
    };

    /// <summary>關心: the helmet too big, the sign says that the seat is taken.</summary>
    static Person Guard => new("guanxin",
        new(Cut.Plate, Hex("4F8A9C")) { Charge = Charge.Bowl, Metal = Hex("C9D2E4") },
        new(Eyes.Female[12], Hex("3F86D0"), 2, Hex("A8692C"), 1))
    {
        // HatSize makes the helmet too big; its Metal repeats the armour's, so change both.
        HairColor = Hex("F3BF5C"), Height = .92f, Hat = new(HatKind.Helm, Teal) { Metal = Hex("C9D2E4"), Feather = Teal }, HatSize = 1.2f,
        Hair = h => h.Cap(48, 64, -56).SoftFringe(),
        Stands = new Pose().Stride(0, 3).Face(0, -2).Arm("R", 16, 34, 64).Arm("L", 0, 12, 14).Aim("R", 0, 21),
        Waves = "L",
        With = b => b.Hold(Joint.HandR, Cylinder(.04f, .04f, 2.1f, 6).Move(0, .25f, 0).Paint(Leather))
            .Sign(Joint.HandR, "有人坐", .82f, .36f, new(0, 1.30f, .05f)),
        Idle = stands => Poses.Through("", (0, stands), (.3f, stands.Copy().Turn("L11", 16)), (.6f, stands.Copy().Arm("L", 100, 20, 110)),
            (1.2f, stands.Copy().Arm("L", 100, 20, 110).Turn("L11", -8)), (1.8f, stands)),
    };

    /// <summary>
    /// The wing is moved aside before mirroring, or both would lie on the same spot. Flattening
    /// comes before the last move, so that it does not shift the place at the neck. The caller
    /// gives the colour.
    /// </summary>
    internal static Mesh BowTie => Cylinder(.09f, 0, .14f, 5).Turn(0, 0, 90).Move(.06f, 0, 0).AndMirrored().Add(Ball(.045f, 6, 5)).Scale(1.1f, 1.1f, .6f)
        .Move(0, .86f, .26f);

    /// <summary>
    /// All measures grow with size. At .16 the ring sits at .136, just under the ball's top at
    /// .144.
    /// </summary>
    internal static Mesh Purse(float size) => Ball(size, size * .9f, size, 10, 7).Paint(Leather)
        .Add(Ring(size * .45f, size * .2f, 8, 4).Move(0, size * .85f, 0).Paint(Gold));

    /// <summary>
    /// Seven locks follow the jaw, lowest in the middle. Each runs down through three points, 18
    /// degrees apart; the middle one goes from -34 to -52 and -70. The factor .7 draws the tips
    /// inwards, from 62 to about 43. Only the tip depends on length: 1.22 from the head's centre at
    /// 1, 1.36 at 2.
    /// </summary>
    internal static Mesh Beard(Vector3 color, float length = 1) => Finish.Join(
        from lock_ in ((float Aside, float Up)[])[(-62, -18), (-44, -32), (-22, -40), (0, -44), (22, -40), (44, -32), (62, -18)]
        select Lock([Head.Around(lock_.Aside, lock_.Up + 10, 1.02f), Head.Around(lock_.Aside, lock_.Up - 8, 1.12f),
            Head.Around(lock_.Aside * .7f, lock_.Up - 26, 1.08f + .14f * length)], .15f, .09f, along: 4)).Paint(color);

    /// <summary>
    /// Paints nothing yet: it returns a painter that remembers colour and width for when the canvas
    /// is there. The halves mirror about 256; with width 34 the right one runs from 261 to 304, its
    /// end 9 lower than its start.
    /// </summary>
    internal static Action<SkiaSharp.SKCanvas> Moustache(Vector3 color, float width) => canvas =>
    {
        using var brush = Paints.Line(Paints.Color(color), 15);
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            using var half = Paints.Path((256 + side * 5, 357), (256 + side * width * .6f, 352), (256 + side * (width + 14), 366));
            canvas.DrawPath(half, brush);
        }
    };
}
