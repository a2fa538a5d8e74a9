/*
 * Builds the desert battle ground: a huge dial for a floor, columns, cacti and an alarm clock
 * around it, hills and domes far behind. Build fills two containers, ground for the props near the
 * floor and field for the floor itself, the far landscape and the sky, and hands both to
 * BattleField.Finished as its last step. Dial draws its figures through Numeral, while
 * AddBuriedClock writes straight into ground. Dial and clock show the same time, so their hand
 * angles must be changed together.
 */
using Velmora.Builder.Places.Parts;

namespace Velmora.Builder.Places;

/// <summary>s121. A city under the sand, with its alarm clock still stuck in it.</summary>
static class Desert
{
    public static Scenery Build()
    {
        var field = BattleField.Ground("s121");
        var ground = new Piece();
        Vector3 sandstone = Hex("E2B98A"), sand = Hex("EFCF98");
        foreach (var (x, z, height, turn) in (ReadOnlySpan<(float, float, float, float)>)[(-7.4f, -5.4f, 3.4f, 12), (-4.6f, -6.4f, 4.4f, 4),
            (4.8f, -6.3f, 4.2f, -6), (7.7f, -5.2f, 2.3f, -14)])
        {
            // The profile runs from the foot upwards as radius and height, and ends at radius 0 to
            // close the top. Its upper points depend on height: for 3.4 the shaft ends at 2.9 and
            // the capital has widened from .4 to .62 at 3.3. The shaft begins at .4, so height has
            // to stay above .9.
            ground.Add(Lathe([(.62f, 0), (.62f, .3f), (.44f, .4f), (.4f, height - .5f), (.5f, height - .4f), (.62f, height - .1f),
                (.62f, height), (0, height)], 8, 20).Paint(sandstone).At(x, z, turn));
            ground.Add(Ring(.45f, .06f, 12, 5).Move(0, height * .62f, 0).Paint(Gears.Brass, Look.Metal).At(x, z));
        }
        // Lies across the first two columns: their heights 3.4 and 4.4 average 3.9, and half the
        // beam's thickness of .6 puts its centre near 4.2.
        ground.Add(Box(3.9f, .6f, 1, .08f).Turn(0, 0, -8).Move(-5.9f, 4.25f, -6).Paint(sandstone * 1.03f));
        AddBuriedClock(ground);
        ground.Add(Gears.Wheel(2.6f, 14, .5f, spokes: 5).Turn(0, 0, 9).Paint(Gears.Copper, Look.Metal).At(9.8f, -7.6f, -22, 1, .4f))
            .Add(Gears.Wheel(1.5f, 10, .36f, spokes: 4).Turn(-24).Paint(Gears.Brass, Look.Metal).At(-10.2f, -4, 28, 1, .3f));
        foreach (var (x, z, height) in (ReadOnlySpan<(float, float, float)>)[(-9.6f, -6.6f, 2.3f), (10.6f, -3.6f, 1.9f), (-12.8f, -2.4f, 2.6f),
            (13.4f, -6.2f, 2.7f), (6.2f, -8.4f, 1.6f)])
            ground.Add(Wilds.Cactus(height).At(x, z, x * 9));
        foreach (var (x, z, height, bend) in (ReadOnlySpan<(float, float, float, float)>)[(-13, -8.4f, 4.4f, .7f), (-14.6f, -7.4f, 3.6f, -.6f),
            (15.2f, -9.6f, 4.6f, -.8f)])
            ground.Add(Railway.Palm(height, bend).At(x, z));
        var dice = new Random(3);
        for (var i = 0; i < 26; i++)
        {
            // SinCos yields the sine first, so x is the sine and z the cosine. The angles run from
            // .42 to 1.58 pi, about 76 to 284 degrees, which leaves the side towards positive z
            // open.
            var (x, z) = MathF.SinCos(MathF.PI * (.42f + 1.16f * dice.NextSingle()));
            ground.Add(Greenery.Clump(dice, .2f + .35f * dice.NextSingle(), 0, 1.2f, .7f).Paint(sandstone * (.88f + .2f * dice.NextSingle()))
                .At(x * (9.8f + 2 * dice.NextSingle()), z * (7.2f + 2 * dice.NextSingle())));
        }
        field.Add(BattleField.Plain(sand)).Add(Dial(sand));
        foreach (var (x, z, wide, high, color) in (ReadOnlySpan<(float, float, float, float, string)>)
            [(-14, -22, 13, 2.6f, "F2D29A"), (15, -26, 16, 3.4f, "EBC68C"), (-40, -44, 30, 9, "EFC98A"), (34, -52, 34, 11, "F0D09A"),
                (0, -70, 46, 10, "F4DCB0"), (-80, -60, 40, 15, "EFC98A"), (80, -62, 40, 16, "EFC98A")])
            field.Add(Ball(wide, high, 9, 28, 10).Move(x, -.6f, z).Paint(color, Look.NoRim));
        field.Add(Works.Dome(3.4f, 3, Gears.Verdigris, Works.Brick[0]).At(-21, -40, 8, 1, 2))
            .Add(Works.Dome(2.6f, 3.4f, Gears.Copper, Hex("ECC9A0")).At(-14.5f, -43, 0, 1, 1)).Add(Works.Chimney(9, .7f).Move(-27, 3, -42));
        var day = Heaven.Dome([(0, "FFE0B0"), (2, "FBE8C8"), (6, "A9D9CD"), (12, "5FB9BD"), (40, "4AA0B4")], (14, 8, 20, "FFF4CE"));
        day.Add(Heaven.Clouds(Hex("FFF6E4"), Hex("F3DFC6"), (-7, 4.8f, 4), (14, 5.2f, 5), (-48, 6, 9), (60, 6, 9)));
        field.Hours.Add(new("day", "machines", day));
        return BattleField.Finished(field, ground, i => Gears.Wheel(.13f, 8, .05f).Turn(90).Move(0, .03f, 0)
            .Paint(i % 2 == 0 ? Gears.Brass : Gears.Copper, Look.Metal), 1.4f, .12f);
    }

    /// <summary>The floor is a dial that the wind lays free and covers again: five to seven, as everywhere here.</summary>
    static Mesh Dial(Vector3 sand)
    {
        const float Radius = 8.4f, Flat = .78f;
        var dial = BattleField.Hoop(0, 9.1f, .004f, Hex("E6C48E"), rough: .015f);
        // The discs climb in steps of .006, because surfaces in one plane would flicker. Strokes
        // at .014 and figures at .016 lie outside the two inner discs, over a face at .006; hands
        // and hub stay above .018.
        var face = Disc(Radius, 56).Paint("C4943F").Add(Disc(Radius - .34f, 56).Move(0, .006f, 0).Paint("EFD9A8"))
            .Add(Disc(Radius - 2.5f, 56).Move(0, .012f, 0).Paint("CFA468")).Add(Disc(Radius - 2.62f, 56).Move(0, .018f, 0).Paint("F3DFB2"));
        for (var minute = 0; minute < 60; minute++)
            face.Add(BattleField.Tile(minute % 5 == 0 ? .12f : .05f, minute % 5 == 0 ? .42f : .26f, .014f, Hex("8A6A5A")).Move(0, 0, Radius - .66f)
                .Turn(0, minute * 6));
        // Moved outwards first and turned afterwards, which swings the figure round the centre.
        // The minus sign matches the one in Hand, so figure 3 and a hand given 90 degrees meet.
        for (var hour = 1; hour <= 12; hour++)
            face.Add(Numeral(hour).Move(0, .016f, -(Radius - 1.62f)).Turn(0, -hour * 30));
        // Takes turn as clockwise degrees from twelve, which lies towards negative z. The outline
        // has a tail .9 behind the centre; for length 5.5 the shaft ends at 3.96 and the barbs
        // stand at 4.18.
        Mesh Hand(float length, float width, float turn, float high) =>
            BattleField.Flat(high, Gears.DarkIron, (-width, .9f), (width, .9f), (width * .7f, -length * .72f), (width * 2, -length * .76f),
            (0, -length), (-width * 2, -length * .76f), (-width * .7f, -length * .72f)).Turn(0, -turn);
        // 55 minutes times 6 degrees make 330; the hour hand has 6 times 30 plus 55 times a half,
        // 207.5.
        face.Add(Hand(5.5f, .1f, 330, .026f)).Add(Hand(3.7f, .15f, 207.5f, .032f)).Add(Disc(.42f, 18).Move(0, .038f, 0).Paint(Gears.Brass));
        // Squeezed as a whole after assembly, so strokes, figures and hands keep their places on
        // the oval: radius 8.4 becomes about 8.74 in x and 6.55 in z.
        dial.Add(face.Lying().Scale(1.04f, 1, Flat));
        // These drifts reach up to .13, well over the hub at .038, and so hide the parts of the
        // dial they lie on.
        foreach (var (x, z, wide, deep) in (ReadOnlySpan<(float, float, float, float)>)[(-7.6f, 3.6f, 2.9f, 1.2f), (7.9f, 3.9f, 2.5f, 1.3f),
            (-8.6f, -2.6f, 1.9f, 1.1f), (8.7f, -2.4f, 1.8f, 1), (.4f, -6.3f, 3.4f, .8f), (1.6f, 6.3f, 4, .8f)])
            dial.Add(Ball(wide, .16f, deep, 18, 6).Move(x, -.03f, z).Paint(sand, Look.NoRim));
        return dial;
    }

    /// <summary>As on old clocks, feet towards the middle, with four strokes for four.</summary>
    static Mesh Numeral(int hour)
    {
        // Holds for hours 1 to 12. The arms are tried in order, so 8 becomes VIII and the last arm
        // is left with 11 and 12.
        var letters = hour switch { < 5 => new string('I', hour), 5 => "V", < 9 => "V" + new string('I', hour - 5), 9 => "IX", 10 => "X",
            _ => "X" + new string('I', hour - 10) };
        var numeral = new Mesh();
        // Roughly centres the word, as letters advance by .3 or .42. VIII starts at -.51 and its
        // last stroke stands at .51.
        var x = -.17f * letters.Length + .17f;
        foreach (var letter in letters)
        {
            // Both strokes of an X cross at their middle. Those of a V are shifted apart by 12 *
            // .0088, about .106, which is half a stroke times the sine of 12 degrees, so they meet
            // at one end.
            foreach (var lean in letter switch { 'I' => (float[])[0], 'V' => [12, -12], _ => [24, -24] })
                numeral.Add(BattleField.Tile(.13f, 1, 0, Hex("6D5A6A")).Turn(0, lean).Move(x + (letter == 'V' ? -lean * .0088f : 0), 0, 0));
            x += letter == 'I' ? .3f : .42f;
        }
        return numeral;
    }

    /// <summary>An alarm clock as high as a house, fallen asleep; its bells are of verdigris.</summary>
    static void AddBuriedClock(Piece ground)
    {
        var clock = Cylinder(2.7f, 2.7f, 1.1f, 32).Turn(90).Paint(Red)
            .Add(Ring(2.62f, .2f, 32, 6).Turn(90).Move(0, 0, .56f).Paint(Gears.Brass, Look.Metal));
        // The body is 1.1 deep and its front lies at .55. Ring, face, marks and hands follow at
        // .56, .6, .62, .68 and .7, so that the later ones cover the earlier.
        clock.Add(Disc(2.35f, 32).Turn(90).Move(0, 0, .6f).Paint("FFF6E0"));
        for (var i = 0; i < 12; i++)
            clock.Add(Plate(i % 3 == 0 ? .2f : .12f, i % 3 == 0 ? .5f : .3f).Move(0, 1.92f, .62f).Turn(0, 0, i * 30).Paint(Gears.DarkIron));
        // Positive angles run against the clock here, so 30 stands for the 330 of the dial's long
        // hand, and -207.5 for its short one.
        clock.Add(Works.Hand(1.7f, .08f).Turn(0, 0, 30).Move(0, 0, .68f)).Add(Works.Hand(1.1f, .11f).Turn(0, 0, -207.5f).Move(0, 0, .7f))
            .Add(Cylinder(.2f, .2f, .2f, 12).Turn(90).Move(0, 0, .7f).Paint(Gears.Brass, Look.Metal));
        // The sign mirrors both the place and the lean, so one profile serves for two bells that
        // tip outwards.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            clock.Add(SoftLathe([(1.05f, 0), (1, .35f), (.62f, .72f), (0, .85f)], 18, 8).Add(Ball(.14f, 8, 5).Move(0, .9f, 0))
                .Turn(0, 0, -side * 34).Move(side * 1.62f, 2.42f, 0).Paint(Gears.Verdigris, Look.Metal));
        // Tilted about its own centre before it is placed. With the centre at 1.5 and a radius of
        // 2.7 * 1.05, about 2.8, some 1.3 of it lies below zero.
        ground.Add(clock.Turn(-8, 0, 13).At(.4f, -9.4f, 0, 1.05f, 1.5f));
    }
}
