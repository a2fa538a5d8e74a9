/*
 * Describes six townspeople as data: clothes, face and body go straight into a Person, while Hair,
 * With, Idle and Tapped are functions stored for later. With hangs meshes on joints, the head or
 * the hands; Idle and Tapped turn the standing pose into timed key poses that begin and end with
 * it. Turn alters the pose it is called on, so key poses start from stands.Copy(), or the shared
 * standing pose would drift. Two keys with the same pose make the figure hold still between them.
 */
namespace Velmora.Builder.Figures;

/// <summary>有借城, where everything is on loan.</summary>
static class BookTownPeople
{
    /// <summary>
    /// The persons are properties too, so every read builds six new objects; keep the result if
    /// identity matters.
    /// </summary>
    public static IEnumerable<Person> All => [Librarian, Bartender, Lender, WeatherClerk, BlessingGiver, Clerk];

    /// <summary>
    /// The ivory pages are shifted .02 along x: they reach .17 + .02 = .19, just past the cover's
    /// .18, and stay .03 inside on the other side, which reads as the spine. Scaling comes last so
    /// that cover and pages grow together.
    /// </summary>
    static Mesh Book(Vector3 color, float size = 1) => Box(.36f, .10f, .46f, .015f).Paint(color).Add(Box(.34f, .07f, .44f).Move(.02f, 0, .012f).Paint(Ivory))
        .Scale(size);

    /// <summary>
    /// Painted onto the face through More, and used by the old walkers as well, hence internal. The
    /// rims lie 96 pixels either side of the middle, x 256; the bridge runs from 160 + 58 = 218 to
    /// 352 - 58 = 294, so a new rim width must move both ends.
    /// </summary>
    internal static void Glasses(SkiaSharp.SKCanvas canvas)
    {
        using var rim = Paints.Line(Paints.Color(Hex("5A4A40")), 8);
        canvas.DrawOval(160, 288, 58, 62, rim);
        canvas.DrawOval(352, 288, 58, 62, rim);
        canvas.DrawLine(218, 284, 294, 284, rim);
    }

    /// <summary>溫書: slippers, and whispers to the books.</summary>
    static Person Librarian => new("wenshu",
        new(Cut.Robe, Hex("7A5BB0")) { Second = Hex("F4E6CF"), Mantle = Hex("B5703C"), Gem = Hex("FFD584"), Boots = Hex("E8746A") },
        new(Eyes.Male[7], Hex("8A5FC8"), 1, Hex("8E88A0"), 5) { More = Glasses })
    {
        // The four books lie .105 apart and are .10 thick, so they don't cut into each other. The
        // remainder only makes the pile untidy: the turns are 84, 93, 88 and 97 degrees.
        IsMale = true, HairColor = Hex("C9C4D6"), Hair = h => h.Cap(46, 68, -40).Parting().Bob(1.2f),
        Stands = new Pose().Stride(0, 2).Face(0, 6, 6).Arm("L", 36, 2, 88, 30).Arm("R", 30, 20, 118, 30),
        With = b => b.Add(Joint.Chest, Finish.Join(((Vector3[])[Red, Teal, Gold, Blue])
            .Select((color, i) => Book(color).Turn(0, 84 + i * 37 % 14).Move(.10f, .34f + i * .105f, .44f)))),
        Idle = stands => Poses.Through("", (0, stands), (.5f, stands.Copy().Turn("L11", 18, 12)), (1.6f, stands.Copy().Turn("L11", 20, 12)),
            (2.0f, stands.Copy().Turn("armR", -18)), (2.9f, stands.Copy().Turn("armR", -18).Turn("L11", -4)), (3.5f, stands)),
    };

    /// <summary>洪茶: a long spoon; takes orders as names.</summary>
    static Person Bartender => new("hongcha",
        new(Cut.Tunic, Hex("A8482F")) { Second = Ivory, Apron = Hex("F4E6CF"), Sleeves = Ivory, BareHands = true, Trim = Gold, Long = true },
        new(Eyes.Female[1], Hex("C0642C"), 1, Hex("6E2A20"), 6))
    {
        // The drink at .235 sits between the bottom of the glass, .08 + .13 = .21, and its inner
        // rim, .08 + .17 = .25. Painting before Add lets glass and drink keep separate colours. In
        // Idle the right arm swings between two positions every .3, which stirs the spoon.
        HairColor = Hex("8E3A28"), Hair = h => h.Cap(50, 62, -44, 1.15f).FullFringe().Bob(1.4f),
        Stands = new Pose().Stride(0, 3).Face(0, -2).Arm("L", 32, 12, 84, 20).Arm("R", 20, 22, 86, 10).Aim("L").Aim("R", 6, 6),
        With = b => b.Hold(Joint.HandL, Lathe([(0, 0), (.07f, 0), (.12f, .10f), (.13f, .18f), (.11f, .17f), (0, .13f)], 12).Move(0, .08f, .02f)
            .Paint(Hex("CFEFF2")).Add(Cylinder(.10f, .10f, .01f, 10).Move(0, .235f, .02f).Paint(Hex("B5562C"))))
            .Hold(Joint.HandR, Cylinder(.018f, .018f, 1.1f, 5).Move(0, .28f, 0).Paint(Gold, Look.Metal)
                .Add(Ball(.07f, .10f, .03f, 8, 5).Move(0, .86f, 0).Paint(Gold, Look.Metal))),
        Idle = stands => Poses.Through("", (0, stands), (.5f, stands.Copy().Arm("R", 10, -14, 20)), (.8f, stands.Copy().Arm("R", 14, -20, 16)),
            (1.1f, stands.Copy().Arm("R", 10, -12, 22)), (1.4f, stands.Copy().Arm("R", 14, -20, 16)), (2, stands)),
    };

    /// <summary>畢還: thin as a heron, as patient.</summary>
    static Person Lender => new("bihuan",
        new(Cut.Leather, Hex("3A3F66")) { Vest = Hex("3A3F66"), Second = Hex("A8B4DC"), Sleeves = Hex("3A3F66"), Gloves = Ivory, Long = true,
            Trim = Hex("A8B4DC"), Boots = Ink },
        new(Eyes.Male[15], Hex("6A6F8A"), 11, Ink, 1))
    {
        // Idle lifts the right leg by .5 and repeats that key at 2.8, so he stands on one leg for
        // 2.3 before the foot comes down.
        IsMale = true, HairColor = Ink, Height = 1.12f, Build = new(.76f, 1.3f, .78f), Skin = Hex("F2DCCB"), Hair = h => h.Cap(42, 72, -34).CombedBack(1.26f),
        Stands = new Pose().Stride(0, 1).Face(0, 12, 12).Arms(-24, 4, 50, 40),
        With = b => b.OnHead(Ball(.055f, .07f, .17f, 8, 6).Turn(24).Move(0, -.12f, .60f).Paint(Hex("EFCDB8"), Look.Face))
            .Add(Joint.Hips, Box(.24f, .32f, .07f, .015f).Turn(0, 90).Move(.34f, -.04f, .05f), Red),
        Idle = stands => Poses.Through("", (0, stands), (.5f, stands.Copy().Turn("legR", -56).Turn("kneeR", 70)),
            (2.8f, stands.Copy().Turn("legR", -56).Turn("kneeR", 70)), (3.4f, stands)),
    };

    /// <summary>于婷: a yellow raincoat, bone dry.</summary>
    static Person WeatherClerk => new("yuting",
        new(Cut.Tunic, Hex("FFCE4A")) { Second = Hex("FFCE4A"), Sleeves = Hex("FFCE4A"), BareHands = true, Trim = Hex("F0A030"), Boots = Red, Long = true },
        new(Eyes.Female[4], Hex("3F86D0"), 7, Hex("5F8AA0"), 0))
    {
        // Waves and Idle use the left arm, because the right hand carries the umbrella.
        HairColor = Hex("8EC7D8"), Height = .94f, Hair = h => h.Cap(50, 62, -44, 1.15f).FullFringe()
            .Bob(), Hat = new(HatKind.Hood, Hex("FFCE4A")) { Trim = Hex("F0A030") },
        Stands = new Pose().Stride(0, 4).Face(0, -2, -6).Arm("R", 16, 44, 96).Arm("L", 10, 40, 60).Aim("R", -6, 16),
        Waves = "L",
        With = b => b.Hold(Joint.HandR, Cylinder(.022f, .022f, 1.9f, 5).Move(0, .76f, 0).Paint(Leather).Add(Grid((u, v) =>
        {
            var (x, z) = MathF.SinCos(u * MathF.Tau);
            // The rim is at v = 0 and the tip at v = 1, where the radius shrinks to nothing. The
            // absolute sine bulges the rim eight times, by up to .05, and the colours below change
            // at the same eight borders.
            var radius = (1 - v) * (1 + .05f * MathF.Abs(MathF.Sin(u * MathF.Tau * 4)));
            // The root lifts the cloth steeply at the rim and flattens it towards the top, from
            // 1.30 to 1.72. The stick ends at .76 + .95 = 1.71, just under the cloth.
            return new(x * radius, 1.30f + .42f * MathF.Sqrt(v), z * radius);
        }, 16, 4).Smooth(30).TwoSided().Each(v => v with { Color = MathF.Sin(MathF.Atan2(v.Position.X, v.Position.Z) * 4) > 0 ? Sky : Ivory }))),
        Idle = stands => Poses.Through("", (0, stands), (.5f, stands.Copy().Arm("L", 50, 30, -10).Turn("L11", -16)),
            (1.4f, stands.Copy().Arm("L", 50, 30, -10).Turn("L11", -16, 10)), (2.2f, stands)),
    };

    /// <summary>伍福: pockets full of confetti.</summary>
    static Person BlessingGiver => new("wufu",
        new(Cut.Robe, Hex("E8664A")) { Second = Gold, Mantle = Hex("F4B64A"), Trim = Hex("8FF0FF"), Gem = Hex("E6A2FF") },
        new(Eyes.Male[17], default, 7, Hex("7A3F2A"), 8))
    {
        IsMale = true, HairColor = Hex("B5562C"), Build = new(1.2f, .96f, 1.24f), Hair = h => h.Cap(50, 64, -30, 1.08f).Curls(.9f),
        Stands = new Pose().Stride(0, 7).Face(0, -8, -8).Arms(30, 40, 84),
        With = b =>
        {
            // The fixed seed gives the same confetti in every build.
            var dice = new Random(5);
            // Runs only when Join reads it. A piece takes three whole numbers for its turn and
            // then three fractions for its place, so another draw in between would rearrange all
            // later pieces.
            var confetti = Enumerable.Range(0, 26).Select(i => Box(.06f, .06f, .012f).Turn(dice.Next(360), dice.Next(360), dice.Next(360))
                .Move((float)dice.NextDouble() * .5f - .25f, (float)dice.NextDouble() * .10f, .42f + (float)dice.NextDouble() * .14f)
                .Paint(((Vector3[])[Red, Gold, Sky, Leaf, Violet])[i % 5]));
            // The cone reaches from .47 to 1.09, with its ring near the foot and the ball on the
            // tip. The ball sits at z -.05 because the tilt of -6 degrees carries the tip
            // backwards.
            b.OnHead(Cylinder(.30f, 0, .62f, 12).Turn(-6).Move(0, .78f, -.02f).Paint(Violet).Add(Ball(.09f, 8, 6).Move(0, 1.10f, -.05f).Paint(Gold))
                .Add(Ring(.30f, .04f, 14, 4).Move(0, .50f, 0).Paint(Gold)));
            b.Add(Joint.Hips, Ball(.20f, .17f, .12f, 10, 6).Move(.17f, -.08f, .36f).AndMirrored().Paint(Hex("F4B64A"))).Add(Joint.Hips, Finish.Join(confetti));
        },
        Tapped = stands => Poses.Through("", (0, stands), (.25f, stands.Copy().Crouch(.1f).Turn("armL", 30).Turn("armR", 30)),
            (.5f, new Pose().Stride(0, 7).Face(0, -12, -12).Arms(10, 140, 10).Rise(.16f)), (1.0f, new Pose().Stride(0, 7).Face(0, -12, -12).Arms(10, 130, 10)),
            (1.6f, stands)),
    };

    /// <summary>簡約: a bow tie and a stamp; never a word too many.</summary>
    static Person Clerk => new("jianyue",
        new(Cut.Leather, Hex("5A6484")) { Vest = Hex("5A6484"), Second = Ivory, Sleeves = Ivory, BareHands = true, Trim = Hex("ADBFE4"), Boots = Ink },
        new(Eyes.Male[8], Hex("6A6F8A"), 11, Hex("40364F"), 5))
    {
        // In Idle the stamp arm rises until .4 and comes down within .15, then rests until .9; the
        // short gap makes the blow.
        IsMale = true, HairColor = Hex("40364F"), Height = .98f, Hair = h => h.Cap(46, 68).Parting().ShortBack(),
        Stands = new Pose().Stride(0, 1).Arm("L", 34, 4, 90, 28).Arm("R", 24, 14, 96).Aim("L", -70).Aim("R", 180),
        With = b => b.Add(Joint.Chest, WindTownPeople.BowTie, Red).Hold(Joint.HandL, Box(.36f, .48f, .02f).Move(0, .16f, .08f).Paint(Ivory))
            .Hold(Joint.HandR, Cylinder(.045f, .06f, .18f, 8).Move(0, .10f, 0).Paint(Leather).Add(Box(.17f, .06f, .17f, .015f).Move(0, .20f, 0).Paint(Red))),
        Idle = stands => Poses.Through("", (0, stands), (.4f, stands.Copy().Turn("armR", -24)), (.55f, stands.Copy().Turn("armR", 4).Turn("L11", 8)),
            (.9f, stands.Copy().Turn("armR", 4).Turn("L11", 8)), (1.4f, stands)),
    };
}
