/*
 * Describes six people of a clockwork town, each a Person made afresh when its property is read.
 * Watch, Monocle and the Moustache field supply parts for them, and bow ties, beards and further
 * moustaches come from WindTownPeople. Face extras are drawn on a canvas through More, whereas
 * With adds solid meshes to joints, so a monocle is paint but a watch is geometry. Idle and Tapped
 * bend copies of the standing pose and return to it at their last key.
 */
namespace Velmora.Builder.Figures;

/// <summary>差五分城, where it has been 6:55 for three hundred years.</summary>
static class ClockTownPeople
{
    /// <summary>
    /// Shared by several people: Brass colours watches, monocle, the machine's body and the
    /// trader's pot, Iron the bartender's coat and the machine's fittings. A change shows in all of
    /// them.
    /// </summary>
    static readonly Vector3 Brass = Hex("E6AD4E"), Iron = Hex("46587C");

    public static IEnumerable<Person> All => [Clockmaker, Bartender, Machine, WaterWarden, Trader, Foreman];

    /// <summary>A watch the size of a hand, its face to +z.</summary>
    static Mesh Watch(float size, float hour) => Cylinder(size, size, size * .4f, 12).Turn(90).Paint(Brass, Look.Metal)
        .Add(Cylinder(size * .78f, size * .78f, size * .1f, 12).Turn(90).Move(0, 0, size * .2f).Paint(Ivory))
        .Add(Box(size * .12f, size * .6f, .01f).Move(0, size * .26f, 0).Turn(0, 0, -hour * 30).Move(0, 0, size * .28f).Paint(Ink))
        .Add(Box(size * .1f, size * .44f, .01f).Move(0, size * .2f, 0).Turn(0, 0, 30).Move(0, 0, size * .28f).Paint(Red));

    /// <summary>史鐘: three watches that disagree.</summary>
    static Person Clockmaker => new("shizhong",
        new(Cut.Leather, Hex("8A5A44")) { Vest = Hex("5F7A9C"), Second = Ivory, Trim = Brass, Apron = Leather, BareHands = true },
        new(Eyes.Male[2], Hex("6A6F8A"), 3, Hex("B9B4C6"), 0) { More = Monocle })
    {
        // A watch hand is moved up before it is turned, so that it pivots near its lower end at
        // the dial's centre, and only then pushed in front of the dial. An hour is 30 degrees
        // clockwise, so 7 gives -210. The red hand is fixed at 30 the other way, where eleven
        // stands: every watch shows five minutes to, and only the hour differs between 7, 3 and
        // 11.
        IsMale = true, HairColor = Hex("D9D6E8"), Height = .96f, Hair = h => h.Cap(58, 88, -28, 1.08f).ShortSides().ShortBack(),
        Stands = new Pose().Stride(0, 3).Face(0, 8, 6).Arm("L", 34, 4, 96, 26).Arm("R", 0, 16, 20).Aim("L", -30),
        With = b => b.OnHead(WindTownPeople.Beard(Hex("D9D6E8"))).Hold(Joint.HandL, Watch(.15f, 7).Move(0, .10f, .12f))
            .Add(Joint.Chest, Watch(.10f, 3).Move(.18f, .46f, .34f)).Add(Joint.Hips, Watch(.10f, 11).Move(-.24f, -.04f, .30f)),
        Idle = stands => Poses.Through("", (0, stands), (.5f, stands.Copy().Turn("L11", 14, 10)), (1.2f, stands.Copy().Turn("L11", 18, -12)),
            (1.9f, stands.Copy().Turn("L11", 10, 12)), (2.5f, stands.Copy().Turn("L11", 0, 0, 12)), (3.2f, stands)),
    };

    static void Monocle(SkiaSharp.SKCanvas canvas)
    {
        using var rim = Paints.Line(Paints.Color(Brass), 9);
        // Shares its centre with the right-hand rim of BookTownPeople.Glasses, but is 2 pixels
        // larger each way.
        canvas.DrawOval(352, 288, 60, 64, rim);
    }

    /// <summary>何時: sums on every napkin.</summary>
    static Person Bartender => new("heshi",
        new(Cut.Leather, Iron) { Vest = Hex("C2745A"), Second = Ivory, Sleeves = Ivory, Apron = Ivory, BareHands = true, Trim = Brass },
        new(Eyes.Male[0], Hex("C0642C"), 0, Hex("5A3020"), 2) { More = Moustache })
    {
        // Idle swings the right elbow between 10 and -6 every .25, so the pencil scribbles; then
        // he looks up from the pad and back.
        IsMale = true, HairColor = Hex("5A3020"), Skin = Hex("E3A878"), Hair = h => h.Cap(46, 68).Parting().ShortBack(),
        Stands = new Pose().Stride(0, 5).Face(0, 4, 8).Arm("L", 34, 6, 90, 28).Arm("R", 34, 10, 92, 24).Aim("L", -60).Aim("R", 40, -20),
        With = b => b.Add(Joint.Chest, WindTownPeople.BowTie, Brass, Look.Metal).Hold(Joint.HandL, Box(.34f, .30f, .015f).Move(.02f, .12f, .08f).Paint(Ivory))
            .Hold(Joint.HandR, Cylinder(.018f, .018f, .34f, 5).Paint(Red))
            .Add(Joint.ArmL, Box(.16f, .24f, .03f).Move(.05f, -.30f, .12f), Ivory),
        Idle = stands => Poses.Through("", (0, stands), (.25f, stands.Copy().Turn("elbowR", 10)), (.5f, stands.Copy().Turn("elbowR", -6)),
            (.75f, stands.Copy().Turn("elbowR", 10)), (1.0f, stands.Copy().Turn("elbowR", -6)), (1.5f, stands.Copy().Turn("L11", -16, 14)), (2.4f, stands)),
    };

    /// <summary>
    /// Built once, when the class is initialised, and reused for each Bartender made. Its colour
    /// repeats his HairColor and the brow colour given to his face, so the three change together.
    /// </summary>
    static readonly Action<SkiaSharp.SKCanvas> Moustache = WindTownPeople.Moustache(Hex("5A3020"), 30);

    /// <summary>抱歉三號: polite while coins last.</summary>
    static Person Machine => new("baoqian",
        new(Cut.Plate, Brass) { Metal = Brass, Trim = Iron, Second = Hex("5FB3A1"), Charge = Charge.None },
        new(new Eye(40, 44) { Pupil = Pupil.None, Iris = 1.3f, Lash = 12, Flick = 0 }, Hex("8FF0FF"), -1, default, 16))
    {
        // Idle is one slow bow, held from .5 to 1.2. Tapped is three quick ones at .2, .65 and
        // 1.1; the upright keys between them keep them from merging into one.
        IsMale = true, Skin = Hex("EBC47A"), Build = new(1.14f, .94f, 1.2f),
        Stands = new Pose().Stride(0, 6).Face(0, 12, -4).Arms(16, 20, 70, 20),
        With = b =>
        {
            // Dome and ring are both squeezed to .95 in depth, or the ring would stand off at
            // front and back. The aerial starts at .58, inside the dome that ends at .60, so no
            // gap shows. The ears are laid along x before they are mirrored.
            b.OnHead(Lathe([(.585f, .16f), (.605f, .20f), (.55f, .42f), (.30f, .56f), (0, .60f)], 18).Scale(1, 1, .95f).Paint(Brass, Look.Metal)
                .Add(Ring(.60f, .045f, 18, 5).Scale(1, 1, .95f).Move(0, .18f, 0).Paint(Iron, Look.Metal))
                .Add(Cylinder(.03f, .03f, .24f, 6).Move(0, .70f, 0).Paint(Iron)).Add(Ball(.08f, 8, 6).Move(0, .84f, 0).Paint(Red, Look.Glow))
                .Add(Cylinder(.16f, .16f, .10f, 10).Turn(0, 0, 90).Move(.60f, -.05f, 0).AndMirrored().Paint(Iron, Look.Metal)));
            // The iron plate's front lies at .33 + .02 = .35, exactly where the dark strip begins,
            // so the strip stays visible. The bow tie is widened and then moved forward; in the
            // other order the scale would change the shift too.
            b.Add(Joint.Chest, WindTownPeople.BowTie.Scale(1.3f, 1, 1.1f).Move(0, 0, .04f), Red)
                .Add(Joint.Chest, Box(.22f, .16f, .04f, .015f).Move(0, .42f, .33f), Iron).Add(Joint.Chest, Box(.12f, .03f, .02f).Move(0, .42f, .36f), Ink);
        },
        Idle = stands => Poses.Through("", (0, stands), (.5f, stands.Copy().Turn("chest", 34).Turn("L11", 14)),
            (1.2f, stands.Copy().Turn("chest", 34).Turn("L11", 14)), (1.8f, stands)),
        Tapped = stands => Poses.Through("", (0, stands), (.2f, stands.Copy().Turn("chest", 26)), (.45f, stands), (.65f, stands.Copy().Turn("chest", 26)),
            (.9f, stands), (1.1f, stands.Copy().Turn("chest", 26)), (1.4f, stands)),
    };

    /// <summary>甘泉: bears a teaspoon like a sceptre.</summary>
    static Person WaterWarden => new("ganquan",
        new(Cut.Robe, Hex("3F8FB0")) { Second = Hex("CFEFF2"), Mantle = Hex("F4E6CF"), Gem = Sky },
        new(Eyes.Female[2], Hex("3F86D0"), 2, Hex("3A2A30"), 1))
    {
        // Bowl and drop share the height .50, but the drop is .06 further forward: it reaches z
        // .11, where the bowl ends at .045, and so shows in front. The shaft ends at .43, inside
        // the bowl, which begins at .36.
        Skin = Skins.Colors[2], HairColor = Hex("3A2A38"), Hair = h => h.Cap(48, 62, -56).BluntFringe()
            .Temples(-52, 1.34f), Hat = new(HatKind.Veil, Hex("F4E6CF")) { Gem = Sky },
        Stands = new Pose().Stride(0, 2).Face(0, -4, -4).Arm("R", 22, 28, 80).Arm("L", 30, 6, 92, 30).Aim("R", 0, 4),
        With = b => b.Hold(Joint.HandR, Cylinder(.026f, .02f, .62f, 6).Move(0, .12f, 0).Paint(Hex("DCE4F2"), Look.Metal)
            .Add(Ball(.10f, .14f, .045f, 10, 6).Move(0, .50f, 0).Paint(Hex("DCE4F2"), Look.Metal))
            .Add(Ball(.05f, .07f, .05f, 7, 5).Move(0, .50f, .06f).Paint(Sky, Look.Glow)))
            .Add(Joint.Hips, Lathe([(0, -.14f), (.12f, -.12f), (.15f, .02f), (.07f, .12f), (.09f, .16f)], 10).Move(.34f, -.08f, .12f), Hex("C2744A")),
        Idle = stands => Poses.Through("", (0, stands), (.6f, stands.Copy().Turn("armR", -30).Turn("L11", 10, -14)),
            (1.8f, stands.Copy().Turn("armR", -32).Turn("L11", 16, -14)), (2.5f, stands)),
    };

    /// <summary>夏次: winks, owes everyone.</summary>
    static Person Trader => new("xiaci",
        new(Cut.Leather, Hex("C8643F")) { Vest = Hex("6A55B8"), Second = Gold, Sleeves = Ivory, Scarf = Gold, BareHands = true, Trim = Gold },
        new(Eyes.Male[1], Hex("3C9F78"), 5, Hex("3A2A30"), 3) { Wink = Eyes.Male[18], More = WindTownPeople.Moustache(Hex("3A2A30"), 22) })
    {
        // Blink(0, 0) sets time and moment equal, so the lids get 1.5 clamped to 1 and are fully
        // closed at the key .6; the keys at .4 and .9 leave them open. The pack lies behind the
        // body, at negative z. The roll reaches down to .93 and the pack up to .96, so they touch.
        IsMale = true, Skin = Skins.Colors[1], HairColor = Hex("3A2A38"), Hair = h => h.Cap(48, 66).SweptFringe().ShortSides()
            .ShortBack(), Hat = new(HatKind.Band, Violet) { Trim = Gold },
        Stands = new Pose().Stride(0, 7).Face(10, -4).Turn("L11", 0, 0, 8).Arm("R", 40, 20, 100, 10).Arm("L", 0, 40, 88, 50),
        With = b => b.Add(Joint.Chest, Box(.74f, .80f, .36f, .08f).Move(0, .56f, -.44f), Leather)
            .Add(Joint.Chest, Cylinder(.15f, .15f, .9f, 10).Turn(0, 0, 90).Move(0, 1.08f, -.44f), Hex("5FB3A1"))
            .Add(Joint.Chest, Lathe([(0, 0), (.10f, 0), (.14f, .10f), (.06f, .22f)], 8).Move(-.46f, .30f, -.36f), Brass, Look.Metal)
            .Add(Joint.Chest, Ball(.13f, 8, 6).Move(.46f, .42f, -.36f), Red),
        Idle = stands => Poses.Through("", (0, stands), (.4f, stands.Copy().Turn("elbowR", -20).Turn("L11", 0, 14, 8)),
            (.6f, stands.Copy().Turn("elbowR", -20).Turn("L11", 0, 14, 8).Blink(0, 0)), (.9f, stands.Copy().Turn("L11", 0, 14, 8)), (1.5f, stands)),
    };

    /// <summary>賈日: oil can, bags under the eyes, never a day off.</summary>
    static Person Foreman => new("jiari",
        new(Cut.Tunic, Hex("5A78A8")) { Second = Orange, Trim = Orange, Sleeves = Hex("E9DCC0"), Gloves = Hex("6A5A50"), Trousers = Hex("5A78A8") },
        new(Eyes.Female[7] with { Tilt = -10 }, Hex("6A6F8A"), 3, Hex("5A3020"), 17) { More = canvas =>
        {
            using var bag = Paints.Line(Paints.Color(Hex("8A6A90"), .65f), 9);
            // The same two eye centres, 160 and 352, that the glasses use.
            foreach (var x in (ReadOnlySpan<float>)[160, 352])
            {
                // The ends are 60 pixels apart, so Path bends the line instead of giving it a
                // corner, and it sags 10 pixels under each eye. A new path is made and disposed
                // for each eye.
                using var line = Paints.Path((x - 30, 344), (x, 354), (x + 30, 344));
                canvas.DrawPath(line, bag);
            }
        } })
    {
        // The face tilts a copy of Eyes.Female[7], made by "with", so others who use that eye keep
        // it level. In Idle the head sinks to 28 with shut eyes by 1.9 and is thrown back to -16
        // only .2 later: she nods off and starts awake.
        HairColor = Hex("7A3F2A"), Hair = h => h.Cap(46, 68, -40).LightFringe().Temples(-24)
            .Tail(.22f, -.22f, .6f, .50f), Hat = new(HatKind.Cap, Gold) { Trim = Orange },
        Stands = new Pose().Stride(0, 4).Face(0, 14, 8).Arm("R", 20, 12, 70).Arm("L", -4, 8, 6).Aim("R", 20),
        With = b => b.Hold(Joint.HandR, Lathe([(0, -.12f), (.14f, -.12f), (.14f, .02f), (.05f, .14f), (.02f, .40f)], 10).Move(0, .04f, .12f)
            .Paint(Hex("5FB3A1"), Look.Metal)),
        Idle = stands => Poses.Through("", (0, stands), (.8f, stands.Copy().Turn("L11", 22).Turn("chest", 6).Shut()),
            (1.9f, stands.Copy().Turn("L11", 28).Turn("chest", 8).Shut()), (2.1f, stands.Copy().Turn("L11", -16)), (2.9f, stands)),
    };
}
