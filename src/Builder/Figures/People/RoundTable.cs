/*
 * Describes the thirteen guests of the round table as Persons, with the same parts as the
 * townspeople plus Fights, the kind of weapon a guest uses in battle; only the King leaves it
 * unset. What a guest shows while standing is separate from that: With hangs props, weapons and
 * ornaments on joints, and these follow the joint through Idle and Tapped. Fist and Sock make
 * meshes that are used more than once. Guests without an Idle here rely on their standing pose to
 * tell who they are.
 */
namespace Velmora.Builder.Figures;

/// <summary>The king's guests, who have waited for dinner for three hundred years. Each has a "skill" for battles.</summary>
static class RoundTable
{
    /// <summary>
    /// Each read builds thirteen new persons. Count can also be read alone from outside, which
    /// yields yet another object, not the one in this list.
    /// </summary>
    public static IEnumerable<Person> All => [Courier, Quiet, Archer, Bard, Healer, Archmage, Giant, Sister, Sleeper, Stranger, Shaman, Count, King];

    /// <summary>馬尚到: on a hobby-horse, under a huge mailbag.</summary>
    static Person Courier => new("n101",
        new(Cut.Leather, Hex("3F6FB5")) { Vest = Red, Second = Ivory, Sleeves = Ivory, Scarf = Gold, BareHands = true },
        new(Eyes.Male[6], Hex("C0642C"), 1, Hex("7A3F22"), 8))
    {
        // The hobby-horse is one mesh on the hips, so stick, head, ears, mane and eyes hop with
        // the rider. The stick leans 62 degrees forward and its upper end comes to about y .25, z
        // .94, where the head is placed; another angle or length means moving the head parts too.
        // Idle hops three times, with .10 of height at .15, .45 and .75 and the ground between
        // them, then droops with shut eyes at 1.6 to catch his breath.
        IsMale = true, HairColor = Hex("B5562C"), Hair = h => h.Cap(46, 70, -30).WildFringe().ShortSides()
            .ShortBack(), Hat = new(HatKind.Cap, Blue) { Trim = Gold },
        Fights = Held.Fist,
        Stands = new Pose().Stride(12, 4).Face(0, 8).Arms(44, 4, 66, 30),
        With = b => b.Add(Joint.Chest, Ball(.50f, .56f, .40f, 14, 9).Move(0, .62f, -.52f), Leather)
            .Add(Joint.Chest, Box(.30f, .22f, .03f, .01f).Turn(0, 0, 8).Move(.06f, 1.10f, -.38f), Ivory)
            .Add(Joint.Chest, Lock([new(-.24f, .88f, .12f), new(.02f, .54f, .31f), new(.25f, .20f, .10f)], .055f, .02f, Even, new(0, .15f, 1)), DarkLeather)
            .Add(Joint.Hips, Cylinder(.035f, .035f, 1.5f, 6).Turn(62).Move(0, -.10f, .28f).Paint(Leather)
                .Add(Ball(.13f, .15f, .24f, 10, 7).Turn(24).Move(0, .36f, .98f).Paint(Ivory))
                .Add(Ball(.12f, .10f, .11f, 8, 6).Move(0, .27f, 1.16f).Paint(Hex("E8C9A0")))
                .Add(Cylinder(.05f, 0, .14f, 5).Move(.07f, .53f, .90f).AndMirrored().Paint(Ivory))
                .Add(Lock([new(0, .52f, .92f), new(0, .46f, .72f), new(0, .22f, .66f)], .07f, .07f).Paint(Red))
                .Add(Ball(.025f, 5, 4).Move(.115f, .40f, 1.02f).AndMirrored().Paint(Ink))),
        Idle = stands => Poses.Through("", (0, stands), (.15f, stands.Copy().Rise(.10f)), (.3f, stands), (.45f, stands.Copy().Rise(.10f)), (.6f, stands),
            (.75f, stands.Copy().Rise(.10f)), (.9f, stands), (1.6f, stands.Copy().Face(0, 20, 10).Shut()), (2.6f, stands)),
    };

    /// <summary>安靜: knee-high, enormous red fists.</summary>
    static Person Quiet => new("n102",
        new(Cut.Tunic, Hex("E9DCC0")) { Second = Red, Trim = Red, Sleeves = null, Gloves = Red },
        new(Eyes.Female[2], Hex("D24F6A"), 14, Hex("40364F"), 8))
    {
        // The red balls are added to the hand joints, over the gloves of the same colour. Tapped
        // crouches at .2, jumps at .4 with both arms thrown up, and has landed by 1.2, where the
        // same pose lacks the Rise. The jump starts from a new Pose because it sets stride, face
        // and arms itself rather than bending the standing ones.
        HairColor = Hex("40364F"), Height = .66f, Hair = h => h.Cap(48, 66, -38).WildFringe().Temples(-30), Hat = new(HatKind.Band, Red),
        Fights = Held.Fist,
        Stands = new Pose().Stride(0, 12).Face(0, 4).Arms(20, 50, 80),
        With = b => b.Add(Joint.HandL, Fist, Red).Add(Joint.HandR, Fist, Red)
            .OnHead(Ball(.22f, 14, 9).Move(.41f, .53f, -.13f).AndMirrored().Paint(Hex("40364F"), Look.Face)),      // no band presses them down
        Tapped = stands => Poses.Through("", (0, stands), (.2f, stands.Copy().Crouch(.12f)),
            (.4f, new Pose().Stride(0, 14).Face(0, -16, -20).Arms(0, 120, 40).Rise(.2f)), (1.2f, new Pose().Stride(0, 14).Face(0, -16, -20).Arms(0, 120, 40)),
            (1.7f, stands)),
    };

    /// <summary>
    /// Sits .14 below the hand joint and a little forward, so that it swallows the whole hand. A
    /// property, so each hand gets its own mesh.
    /// </summary>
    static Mesh Fist => Ball(.30f, .30f, .32f, 12, 8).Move(0, -.14f, .04f);

    /// <summary>苗準: one eye shut since that evening, the arrow still on the string.</summary>
    static Person Archer => new("n103",
        new(Cut.Leather, Green) { Second = Hex("F0DFB8"), Sleeves = Hex("F0DFB8"), Quiver = true, Cloak = Hex("4F7A46") },
        new(Eyes.Female[17 + 2], Hex("3C9F78"), 0, Hex("A8692C"), 5) { Wink = Eyes.Female[0] })
    {
        // The arrow is added to the bow's mesh, so both follow the left hand. Shaft and head are
        // turned -90 degrees to point along +x: the shaft ends at -.06 + .50 = .44 and the head
        // begins at .41, so they overlap. Wink gives the second eye another shape than the first.
        // There is no Idle, as she keeps the drawn stance.
        HairColor = Hex("F2D8A0"), Hair = h => h.Cap(46, 68).LightFringe().Temples(-30).Tail(0, .30f, 1.3f),
        Fights = Held.Bow,
        Stands = Stances.Drawn(),
        With = b => b.Hold(Joint.HandL, Weapons.Of(4, 1, 3).Add(Cylinder(.014f, .014f, 1.0f, 4).Turn(0, 0, -90).Move(-.06f, .06f, 0)
            .Paint(Palette.Bone)).Add(Cylinder(.035f, 0, .10f, 5).Turn(0, 0, -90).Move(.46f, .06f, 0).Paint(DarkSteel))),
    };

    /// <summary>于是: ink to the elbow; tells your story one second ahead.</summary>
    static Person Bard => new("n104",
        new(Cut.Leather, Hex("F0B64A")) { Vest = Hex("8A5FA8"), Second = Ivory, Sleeves = Hex("2E2A50"), Gloves = Hex("2E2A50"), Trim = Gold },
        new(Eyes.Male[4], Hex("8A5FC8"), 1, Hex("7A3F2A"), 10))
    {
        // The hands are busy with notebook and quill, so the guitar hangs on the chest joint at z
        // -.42, turned by 180 degrees to lie on the back. The ivory page is .02 smaller than the
        // cover on each side and stands .03 in front of it, which leaves a red border. Idle moves
        // the writing elbow between 8 and -8 every .2, then lifts the head at 1.2.
        IsMale = true, HairColor = Hex("9A5A34"), Hair = h => h.Cap(48, 64, -48).SoftFringe(.18f)
            .Bob(1.34f), Hat = new(HatKind.Beret, Hex("6A55B8")) { Trim = Gold, Feather = Ivory },
        Fights = Held.Guitar,
        Stands = new Pose().Stride(0, 4).Face(0, 2, 8).Arm("L", 36, 4, 88, 26).Arm("R", 18, 24, 84, 14).Aim("L", -60).Aim("R", 20, 30),
        With = b => b.Hold(Joint.HandL, Box(.44f, .34f, .06f, .015f).Move(0, .14f, .08f).Paint(Red).Add(Box(.40f, .30f, .04f).Move(0, .14f, .12f).Paint(Ivory)))
            .Hold(Joint.HandR, Lock([new(0, -.10f, 0), new(.02f, .25f, 0), new(.12f, .62f, -.06f)], .09f, .02f, up: Vector3.UnitZ).Paint(Ivory))
            .Add(Joint.Chest, Weapons.Of(5, 1, 3).Turn(0, 180, -34).Move(.2f, .95f, -.42f)),
        Idle = stands => Poses.Through("", (0, stands), (.2f, stands.Copy().Turn("elbowR", 8)), (.4f, stands.Copy().Turn("elbowR", -8)),
            (.6f, stands.Copy().Turn("elbowR", 8)), (.8f, stands.Copy().Turn("elbowR", -8)), (1.2f, stands.Copy().Turn("L11", -18)), (2, stands)),
    };

    /// <summary>康復: a healer built like a wardrobe, with a tiny veil.</summary>
    static Person Healer => new("n105",
        new(Cut.Robe, Hex("FBF3E2")) { Second = Hex("57B0B8"), Mantle = Hex("FBF3E2"), Gem = Hex("FF8F8A") },
        new(Eyes.Male[3], Hex("3F86D0"), 10, Hex("5A3020"), 1) { More = WindTownPeople.Moustache(Hex("5A3020"), 40) })
    {
        // Hair, brows, moustache and beard repeat one colour in four places; change them together.
        // HatSize shrinks the veil against a body built 1.62 wide. Idle bends the right elbow to
        // 50, eases it to 20 and bends it again, to show off the arm.
        IsMale = true, HairColor = Hex("5A3020"), Height = 1.16f, Build = new(1.62f, 1.14f, 1.4f), Hair = h => h.Cap(42, 72, -26, 1.06f),
        Hat = new(HatKind.Veil, Hex("FFFAF0")) { Gem = Hex("FF8F8A") }, HatSize = .62f,
        Fights = Held.Fist,
        Stands = new Pose().Stride(0, 8).Face(0, -4).Arm("R", 36, 16, 100, 10).Arm("L", 0, 30, 84, 50),
        With = b => b.OnHead(WindTownPeople.Beard(Hex("5A3020"))),
        Idle = stands => Poses.Through("", (0, stands), (.3f, stands.Copy().Turn("elbowR", 50)), (.55f, stands.Copy().Turn("elbowR", 20).Turn("L11", 8)),
            (.8f, stands.Copy().Turn("elbowR", 50)), (1.4f, stands)),
    };

    /// <summary>梅空: a hat pinned full of appointments; answers while leaving.</summary>
    static Person Archmage => new("n106",
        new(Cut.Robe, Hex("4A4FA8")) { Second = Hex("F4E6CF"), Gem = Hex("E6A2FF"), Cloak = Hex("6A55B8") },
        new(Eyes.Female[15], Hex("8A5FC8"), 6, Hex("8A8FA8"), 1))
    {
        // Stride and Face turn her aside in the standing pose itself, so she seems to be leaving
        // without any Idle. The notes on the hat are placed by hand below and fit only this kind
        // of hat.
        HairColor = Hex("D9D6E8"), Hair = h => h.Cap(46, 64, -56).Parting().Long(2.4f, 4), Hat = new(HatKind.Wizard, Hex("4A4FA8")) { Gem = Hex("E6A2FF") },
        Fights = Held.Wand,
        Stands = new Pose().Stride(16, 3).Face(30, 6).Turn("L11", 0, -8).Arm("L", 16, 30, 70).Arm("R", 60, 14, 90).Aim("L", 0, 8),
        With = b =>
        {
            b.Hold(Joint.HandL, Weapons.Of(3, 1, 5));
            // Each entry holds the angle round the hat, the height on it and the tilt of the note.
            // Heights must stay between .30 and 1.32: outside that, share leaves 0 to 1 and a
            // power of a negative number gives NaN, which would spoil the mesh.
            foreach (var (aside, up, turn) in (ReadOnlySpan<(float, float, float)>)[(-30, .62f, 14), (34, .58f, -10), (-4, .84f, 4), (80, .66f, 20),
                (-84, .70f, -16), (14, 1.06f, -8)])
            {
                // Where the hat's bent cone is at this height.
                var share = (up - .30f) / 1.02f;
                // The note leans back with the slope, moves out to the cone's surface plus .03,
                // and is swung round the axis. The bend of the cone is added only after that,
                // since it goes the same way for every note. At height .84 share is .53, the
                // distance .33 and the bend about .08 sideways and .11 back. Scaling last moves
                // the notes outwards along with their size. Angles above 30, here 34 and 80, get
                // yellow paper.
                b.OnHead(Box(.17f, .15f, .012f).Turn(-26, 0, turn).Move(0, 0, .60f * MathF.Pow(1 - share, .92f) + .03f).Turn(0, aside)
                    .Move(.34f * MathF.Pow(share, 2.2f), up, -.30f * MathF.Pow(share, 1.6f)).Scale(1.07f).Paint(aside > 30 ? Hex("FFF0A8") : Ivory));
            }
        },
    };

    /// <summary>易碎: a giant in armour packed with straw.</summary>
    static Person Giant => new("n107",
        new(Cut.Plate, Hex("B9A06A")) { Metal = Hex("C9D2E4"), Charge = Charge.Cross, Second = Ivory, Trim = Hex("C98A58") },
        new(Eyes.Male[10], Hex("3F86D0"), 3, Hex("A8692C"), 4))
    {
        // At height 1.3 he is more than twice as tall as his sister with .56. The pose alone
        // carries his character, for he has neither Idle nor Tapped.
        IsMale = true, HairColor = Hex("F2D8A0"), Height = 1.3f, Build = new(1.36f, 1.2f, 1.3f), Hair = h => h.Cap(48, 66, -20, 1.16f).BluntFringe(),
        Fights = Held.Fist,
        Stands = new Pose().Stride(0, 2).Face(0, 10, 8).Arms(40, -4, 110, 40),
        With = b =>
        {
            // Seven wisps stick out round each of the six joints, 42 in all. Steps of 51 degrees
            // end at 306, so the last gap is 54 and the ring looks even. A wisp starts .08 from
            // the joint's axis, inside the limb, and droops by .14 towards its tip.
            foreach (var joint in (ReadOnlySpan<Joint>)[Joint.ArmL, Joint.ArmR, Joint.ElbowL, Joint.ElbowR, Joint.KneeL, Joint.KneeR])
                for (var i = 0; i < 7; i++)
                    b.Add(joint, Lock([new(.08f, 0, 0), new(.22f, -.03f, 0), new(.34f, -.14f, 0)], .045f, .02f, along: 3).Turn(0, i * 51, 0), Hex("EBCF8A"));
        },
    };

    /// <summary>易怒: his kettle-sized sister, with a hammer.</summary>
    static Person Sister => new("n13001",
        new(Cut.Plate, Red) { Metal = Hex("8D9BB5"), Charge = Charge.Star, Second = Gold },
        new(Eyes.Female[6], Hex("C0642C"), 14, Hex("A8482F"), 18))
    {
        // The hammer is what she carries while standing; in battle she counts as a shield bearer.
        // It fills the right hand, so she waves with the left. The handle ends at .35 + .60 = .95,
        // inside the head, which spans .83 to 1.17. Idle stamps the left foot twice, at .2 and
        // .55, and the two equal keys at .7 and 1.2 are a pause before the next move.
        HairColor = Hex("D9813A"), Height = .56f, Build = new(1.2f, .9f, 1.2f), Hair = h => h.Cap(48, 66, -40).WildFringe().TwinTails(.22f, .8f),
        Fights = Held.Shield,
        Stands = new Pose().Stride(0, 12).Face(0, 6).Arm("R", 10, 34, 120).Arm("L", 0, 40, 90, 50).Aim("R", -50, 30),
        Waves = "L",
        With = b => b.Hold(Joint.HandR, Cylinder(.045f, .045f, 1.2f, 6).Move(0, .35f, 0).Paint(Leather)
            .Add(Box(.66f, .34f, .34f, .05f).Move(0, 1.0f, 0).Paint(DarkSteel, Look.Metal))),
        Idle = stands => Poses.Through("", (0, stands), (.2f, stands.Copy().Turn("legL", -30).Turn("kneeL", 30)), (.35f, stands),
            (.55f, stands.Copy().Turn("legL", -30).Turn("kneeL", 30)), (.7f, stands), (1.2f, stands)),
    };

    /// <summary>艾睏: a nightcap over his horns; wakes spirits, yawning.</summary>
    static Person Sleeper => new("n108",
        new(Cut.Robe, Hex("7F9FD0")) { Second = Ivory, Mantle = Ivory, Trim = Hex("F4E6A8"), Gem = Hex("A6F06A"), Boots = Hex("E8A0B0") },
        new(Eyes.Male[7] with { Open = .36f }, Hex("7FBF3A"), 3, Hex("8E88A0"), 11))
    {
        // "with" lowers the lids on a copy, so the librarian, who has the same eye, stays awake.
        // The Hat property takes one hat and holds the nightcap, so the horns are made as a second
        // Hat and come in as a mesh on the head. That mesh is shifted by -Head.Middle, unlike the
        // other head ornaments here. Idle is a yawn: arm up, head back and eyes shut from .7 to
        // 1.8, with a slight further stretch.
        IsMale = true, HairColor = Hex("C9C4D6"), Hair = h => h.Cap(46, 70, -40).WildFringe().ShortSides()
            .ShortBack(), Hat = new(HatKind.Nightcap, Hex("9FB8E0")) { Trim = Ivory },
        Fights = Held.Fist,
        Stands = new Pose().Stride(0, 3).Face(0, 10, 14).Arm("L", 16, 18, 60).Arm("R", 10, 10, 100, 40),
        With = b => b.OnHead(new Hat(HatKind.Horns, Hex("9FB8E0")).Make().Move(-Head.Middle))
            .Add(Joint.Chest, Box(.44f, .56f, .20f, .09f).Turn(0, 20, 12).Move(-.30f, .42f, .34f), Ivory),
        Idle = stands => Poses.Through("", (0, stands), (.7f, stands.Copy().Arm("L", 60, 60, 60).Turn("L11", -34).Shut()),
            (1.8f, stands.Copy().Arm("L", 66, 64, 60).Turn("L11", -38).Shut()), (2.7f, stands)),
    };

    /// <summary>莫名: a grey hood, always there before; your coat hangs on her.</summary>
    static Person Stranger => new("n109",
        new(Cut.Leather, Hex("7A7F96")) { Vest = Hex("646A84"), Second = Hex("4A4F68"), Sleeves = Hex("4A4F68"), Gloves = Hex("646A84"), Cloak = Hex("7A7F96"),
            Trim = Hex("A8B0C8"), Boots = Hex("4A4560") },
        new(Eyes.Female[8], Hex("6A6F8A"), 11, Hex("5A5F78"), 5))
    {
        // The coat is a sheet .30 wide and .62 long, whose cosine bends it from z .14 at one edge
        // to about -.14 at the other, so it looks folded. Turning it 90 degrees lays its length
        // from -y to -z of the forearm's joint. In Idle the head turns 40 degrees, stays there
        // from 1.2 to 2.4 and is back within .2; the quick return is meant to be noticed, and she
        // then keeps still until 3.
        HairColor = Hex("8E94AC"), Hair = h => h.Cap(48, 66).SweptFringe(), Hat = new(HatKind.Hood, Hex("7A7F96")) { Trim = Hex("A8B0C8") },
        Fights = Held.Fist,
        Stands = new Pose().Stride(0, 1).Face(0, 2).Arm("L", 26, 18, 90, 40).Arm("R", 0, 6, 8),
        With = b => b.Add(Joint.ElbowL, Sheet((u, v) => new((u - .5f) * .30f, -.62f + .62f * v, .14f * MathF.Cos(u * 3)), 4, 3).Turn(90, 0, 0)
            .Move(0, -.22f, -.02f), Red),
        Idle = stands => Poses.Through("", (0, stands), (1.2f, stands.Copy().Turn("L11", 0, 40)), (2.4f, stands.Copy().Turn("L11", 0, 40)), (2.6f, stands),
            (3, stands)),
    };

    /// <summary>巫所謂: dries her socks on her antlers; calm to a point.</summary>
    static Person Shaman => new("n110",
        new(Cut.Leather, Hex("C8643F")) { Vest = Hex("2F8F8A"), Second = Palette.Bone, Trim = Palette.Bone, Sleeves = null },
        new(Eyes.Female[7], Hex("E0A02C"), 11, Hex("3A2430"), 0))
    {
        // The socks are placed by hand to hang on the antlers and know nothing of their shape, so
        // other antlers or another hat need new positions. They form one mesh on the head and nod
        // with it. The staff stays in the left hand while Idle raises the right arm.
        Skin = Skins.Colors[2], HairColor = Hex("4A3040"), Hair = h => h.Cap(48, 66, -40).FullFringe().Temples().Braids(3), Hat = new(HatKind.Antlers, Red),
        Fights = Held.Wand,
        Stands = new Pose().Stride(0, 4).Face(0, -2, -4).Arm("L", 14, 30, 68).Arm("R", 0, 12, 12).Aim("L", 0, 8),
        With = b => b.Hold(Joint.HandL, Weapons.Of(3, 2, 3))
            .OnHead(Sock(Red).Move(1.02f, 1.24f, .06f).Add(Sock(Sky).Move(-.98f, 1.04f, .06f)).Add(Sock(Gold).Move(-.72f, 1.46f, .06f))),
        Idle = stands => Poses.Through("", (0, stands), (.5f, stands.Copy().Arm("R", 10, 110, 60).Turn("L11", 0, 0, -8)),
            (1.3f, stands.Copy().Arm("R", 10, 116, 60).Turn("L11", 0, 0, -8)), (2, stands)),
    };

    /// <summary>
    /// The leg hangs .24 down from the origin, so the position given by the caller is the point it
    /// hangs from. The foot starts at the leg's lower end, and its turn of -70 degrees points the
    /// toe forwards. Paint comes last and so colours both parts.
    /// </summary>
    static Mesh Sock(Vector3 color) => Limb(.075f, .07f, .24f, 8).Add(Limb(.07f, .065f, .12f, 8).Turn(-70).Move(0, -.25f, .02f)).Paint(color);

    /// <summary>蓋天: silver hair, a cape sewn from tomorrow's calendar pages.</summary>
    internal static Person Count => new("n111",
        new(Cut.Leather, Hex("3A2A50")) { Vest = Hex("4B2F5E"), Second = Ivory, Sleeves = Hex("3A2A50"), Gloves = Ivory, Cloak = Hex("5A2F4E"), Long = true,
            Trim = Hex("D5DCEB") },
        new(Eyes.Male[5], Hex("8A5FC8"), 8, Hex("A8A4BC"), 3))
    {
        // Idle is a bow: the chest goes to 26 degrees while the left arm takes a new position,
        // sinks on to 28 until 1.4 and rises by 2.1. The cape has to follow such moves, which is
        // why its pages below hang on the cloak's own joints.
        IsMale = true, HairColor = Hex("E4E2F0"), Height = 1.06f, Build = new(.96f, 1.1f, .96f), Hair = h => h.Cap(42, 70, -44).CombedBack(1.24f).Long(1.9f),
        Fights = Held.Fist,
        Stands = new Pose().Stride(0, 3).Face(12, -4).Arm("R", 34, 6, 112, 36).Arm("L", -20, 14, 40, 30),
        With = b =>
        {
            // Twenty pages in four rows of five. The upper two rows hang on the cloak, the lower
            // two on the hem, so the lower half can swing later than the upper. The .62 and .12
            // carry the lower rows over to the hem's origin: row 2 would be at -.68 and becomes
            // -.06. Columns spread from .16 to .25 apart as the cape widens. The remainder keeps
            // the sign of a negative number, so tilts run from -9 to 4 degrees.
            for (var row = 0; row < 4; row++)
                for (var i = -2; i <= 2; i++)
                    b.Add(row < 2 ? Joint.Cloak : Joint.Hem, Box(.17f, .22f, .012f).Turn(12, 0, (row * 7 + i * 5) % 9 - 4)
                        .Move(i * (.16f + .03f * row), -.16f - .26f * row + (row < 2 ? 0 : .62f), -.15f - .075f * row + (row < 2 ? 0 : .12f))
                        .Paint((row + i) % 3 == 0 ? Hex("F4E6CF") : Ivory));
            // A high collar in the colour of the vest. It is stretched upwards before it is
            // tilted; the other way round, the stretch would skew it.
            b.Add(Joint.Chest, Ring(.30f, .10f, 14, 6).Scale(1, 1.4f, .8f).Turn(-14).Move(0, .96f, -.06f), Hex("4B2F5E"));
        },
        Idle = stands => Poses.Through("", (0, stands), (.6f, stands.Copy().Turn("chest", 26).Turn("L11", 10).Arm("L", 0, 40, 0)),
            (1.4f, stands.Copy().Turn("chest", 28).Turn("L11", 10).Arm("L", 0, 40, 0)), (2.1f, stands)),
    };

    /// <summary>久登: the king, who only went out for salt and can't refuse a favour.</summary>
    static Person King => new("n120",
        new(Cut.Tunic, Hex("B5485A")) { Second = Hex("F4E6CF"), Sleeves = Hex("F4E6CF"), Apron = Leather, BareHands = true, Trim = Gold,
            Trousers = Hex("6A5A70") },
        new(Eyes.Male[17], default, 1, Hex("C9A05A"), 0) { More = WindTownPeople.Moustache(Hex("D9B06A"), 44) })
    {
        // The two shingles are .05 thick and .06 apart, and lie at slightly different angles so
        // that they read as a loose pile. The hammer's handle ends at .46, in the middle of its
        // head. Idle knocks twice: the arm is up at .4 and .9 and down only .2 later, faster than
        // it was raised. Beard and hair share a colour, while the moustache has its own, a little
        // darker.
        IsMale = true, HairColor = Hex("E0BC78"), Height = 1.06f, Build = new(1.08f, 1.02f, 1.08f), Hair = h => h.Cap(46, 68, -44).Parting()
            .Bob(1.2f), Hat = new(HatKind.Crown, Gold) { Trim = Gold, Gem = Sky },
        Stands = new Pose().Stride(0, 6).Face(0, -3, -3).Arm("R", 16, 28, 70).Arm("L", 20, 18, 80, 30).Aim("R", 10, 16),
        With = b => b.OnHead(WindTownPeople.Beard(Hex("E0BC78"), .8f))
            .Hold(Joint.HandR, Cylinder(.03f, .035f, .6f, 6).Move(0, .16f, 0).Paint(Leather)
                .Add(Box(.28f, .12f, .12f, .03f).Move(0, .46f, 0).Paint(DarkSteel, Look.Metal)))
            .Add(Joint.Chest, Box(.40f, .05f, .34f, .01f).Turn(12).Move(.16f, .36f, .46f).Paint(Hex("C2583C"))
                .Add(Box(.40f, .05f, .34f, .01f).Turn(10, 8).Move(.17f, .42f, .46f).Paint(Hex("D9745A"))))
            .Add(Joint.Hips, WindTownPeople.Purse(.13f).Move(-.30f, -.06f, .20f))
            .Add(Joint.Hips, Box(.10f, .09f, .02f).Turn(0, -50).Move(-.39f, -.06f, .28f), Ivory),
        Idle = stands => Poses.Through("", (0, stands), (.4f, stands.Copy().Turn("armR", -50)), (.6f, stands.Copy().Turn("armR", 6)),
            (.9f, stands.Copy().Turn("armR", -50)), (1.1f, stands.Copy().Turn("armR", 6)), (1.7f, stands)),
    };
}
