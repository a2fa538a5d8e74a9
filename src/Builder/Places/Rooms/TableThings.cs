/*
 * Builds the round table and what belongs to it, from chairs and tableware to the windows and the
 * rug. The pieces are made round an origin of their own and placed by the caller, for whom Radius
 * and Top are the common measures; only Sign takes its place in the room directly. Chair and
 * Throne are both made by Seat, and the throne adds arms, studs and Crown. Flat ornaments are
 * stacked a few millimetres apart, so the order in which they are laid decides what is seen. A
 * number given to Setting or Window varies it in a repeatable way.
 */
namespace Velmora.Builder.Places;

/// <summary>What stands round the king's table, and on it.</summary>
static class TableThings
{
    /// <summary>Of the table, and how high its top lies.</summary>
    public const float Radius = 2.6f, Top = .82f;

    static readonly Vector3 Wood = Hex("A8683F"), Dark = Hex("6F4436"), Cloth = Hex("3F5FA8");

    /// <summary>Wedges of two woods, a golden line, a blue sun in the middle.</summary>
    public static Mesh Table()
    {
        // The foot narrows to .5 and spreads again under the top. The wooden profile gives only
        // the underside and the edge; the surface itself is closed by the wedges below.
        var table = SoftLathe([(1.2f, 0), (.9f, .14f), (.5f, .3f), (.5f, .55f), (1.4f, .7f)], 20, 10).Paint(Dark)
            .Add(Lathe([(Radius - .6f, .66f), (Radius, .68f), (Radius, Top)], 56).Paint(Wood))
            .Add(Ring(Radius, .07f, 56, 8).Move(0, Top - .06f, 0).Paint(Gold));
        var height = Top;
        // Raises the shared height by 5 mm before each layer, so every call lies above the one
        // before: the bands at .825 and .83, the star last at .845. The wedges are laid before the
        // first call and so lie at Top itself.
        void Lay(Mesh part, Vector3 color) => table.Add(part.Move(0, height += .005f, 0).Paint(color));
        // Each wedge spans 15 degrees, and 24 of them close the circle. The count must stay even
        // for the two woods to alternate across the seam.
        for (var i = 0; i < 24; i++)
            table.Add(Cut([(0, 0), .. Shape.Arc(Radius, 0, MathF.PI / 12, 3)]).Turn(-90).Turn(0, i * 15).Move(0, height, 0)
                .Paint(i % 2 == 0 ? "B57A50" : "C08658"));
        foreach (var (radius, thick) in new[] { (1.86f, .035f), (1.79f, .014f) })
            Lay(Band(radius, thick), Gold);
        // Of the gold disc only a rim of 5 cm shows round the cloth, and the star ends 5 cm inside
        // the cloth's edge.
        Lay(Disc(1.08f, 48), Gold);
        Lay(Disc(1.03f, 48), Cloth);
        Lay(Cut(Shape.Star(.98f, 12, .55f)).Turn(-90), Gold);
        return table;
    }

    /// <summary>A flat ring.</summary>
    static Mesh Band(float radius, float thick) => Grid((u, v) =>
    {
        // The radius is the inner edge, and v leads outwards by the thickness. The sign of the
        // angle decides which way the faces wind, and so which side of the ring is its front.
        var (x, z) = MathF.SinCos(-u * MathF.Tau);
        return new(x * (radius + v * thick), 0, z * (radius + v * thick));
    }, 64, 1).Smooth();

    /// <summary>Nobody starts on it.</summary>
    public static Mesh Bread() =>
        Lathe([(.7f, 0), (.76f, .05f), (0, .05f)], 28).Paint("F3E3C4").Add(Ball(.52f, .27f, .34f, 20, 12).Move(0, .26f, 0).Paint("D9954E"))
        .Add(Finish.Join(new[] { -.24f, 0, .24f }.Select(static x => Lock([new(x - .07f, .45f, -.2f), new(x, .55f, 0), new(x + .07f, .45f, .2f)], .05f, .02f)))
            .Paint("F6DCA6"));

    /// <summary>A candle in a golden dish; its flame is a lamp.</summary>
    public static Piece Candle(float height)
    {
        // The wax starts at .1, two centimetres down in the socket. Its top is at .1 + height, and
        // the flame hangs another two above: for .42 that is .52 and .54.
        var candle = new Piece().Add(Lathe([(.14f, 0), (.19f, .05f), (.07f, .04f), (.07f, .12f), (0, .12f)], 14).Paint(Gold, Look.Metal))
            .Add(Cylinder(.062f, .055f, height, 14).Move(0, .1f + height / 2, 0).Paint("FFF6E2"));
        // The flame goes into Lamps, apart from the candle's mesh, and is given no paint here.
        candle.Lamps.Add(SoftLathe([(0, 0), (.045f, .05f), (.035f, .11f), (0, .2f)], 12, 8).Move(0, .12f + height, 0));
        return candle;
    }

    /// <summary>A chair with a round back, wide enough for a bard.</summary>
    public static Mesh Chair(Vector3 cushion, float height) =>
        Seat(.45f, height, Wood, cushion).Add(Ball(.07f, 10, 6).Move(0, height + .06f, -.33f).Paint(Gold, Look.Metal));

    /// <summary>The king's. A crown hangs on it, and a sign keeps it free.</summary>
    public static Mesh Throne()
    {
        var throne = Seat(.66f, 2.75f, Gold, Hex("C2434A"));
        // The post is added after the arm has been moved, so it carries its own full position. It
        // reaches from .46, just inside the cushion, up to .9 within the arm.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            throne.Add(Box(.14f, .12f, .8f, .04f).Move(side * .66f, .92f, .02f).Add(Cylinder(.05f, .05f, .44f, 8).Move(side * .66f, .68f, .34f)).Paint(Gold))
                .Add(Ball(.11f, 12, 8).Move(side * .64f, 2.42f, -.33f).Paint(Red));
        // Even rows have three studs, at -.32, 0 and .32; odd rows have two, shifted by half a
        // step to -.16 and .16.
        for (var row = 0; row < 4; row++)
            for (var x = -1; x <= 1 - row % 2; x++)
                throne.Add(Ball(.035f, 8, 5).Move((x + row % 2 * .5f) * .32f, 1.5f + row * .26f, -.2f).Paint(Gold, Look.Metal));
        return throne.Add(Crown().Turn(8, 20, -20).Move(.52f, 2.6f, -.3f));
    }

    /// <summary>Legs, a seat 47 cm high, and a back that ends in a bow.</summary>
    static Mesh Seat(float half, float height, Vector3 frame, Vector3 cushion)
    {
        (float, float)[] Back(float half, float from, float to) =>
            [(-half, from), (half, from), .. Shape.Arc(half, 0, MathF.PI, 12).Select(p => (p.X, to - half * .42f + p.Y * .42f))];
        // The cushion's top is .43 + .045 = .475. In Back the arc is flattened to .42 and set
        // lower by just that much, so the bow peaks at the given height whatever the width: for
        // .45 and 1.62 it springs at 1.431 and ends at 1.62.
        var seat = Box(half * 2, .1f, .72f, .03f).Move(0, .36f, 0).Paint(frame).Add(Box(half * 1.84f, .09f, .64f, .04f).Move(0, .43f, .02f).Paint(cushion));
        foreach (var (x, z) in new[] { (-1, -1), (-1, 1), (1, -1), (1, 1) })
            seat.Add(Cylinder(.045f, .055f, .34f, 8).Move(x * half * .84f, .17f, z * .29f).Paint(Dark));
        // The padding repeats the outline smaller, 13 cm lower at the top and 6 cm further
        // forward, so the frame shows as a border round it.
        return seat.Add(Extrude(Back(half, .34f, height), .12f, .03f).Move(0, 0, -.33f).Paint(frame))
            .Add(Extrude(Back(half * .8f, .5f, height - .13f), .08f, .03f).Move(0, 0, -.27f).Paint(cushion));
    }

    static Mesh Crown()
    {
        var crown = Sheet(static (u, v) =>
        {
            var (x, z) = MathF.SinCos(u * MathF.Tau);
            // A zigzag with six points: 0 at u = 0, 1 at u = 1/12, 0 again at 1/6. The rim thus
            // runs between .14 and .38. With 48 steps every tip falls on a vertex; a count that is
            // no multiple of 12 would blunt them.
            var peak = MathF.Abs((u * 6 + .5f) % 1 - .5f) * 2;
            return new(x * (.32f + .06f * v), v * (.14f + .24f * peak), z * (.32f + .06f * v));
        }, 48, 2);
        // The turned copy gives the thin sheet an inner side, which is seen through the open top.
        // Paint follows here so that it covers both sides and the ring, but not the jewels.
        crown.Add(crown.Copy().Inverted()).Add(Ring(.33f, .045f, 28, 6)).Paint(Gold, Look.Metal);
        // The tips are at 30 degrees and every 60 from there, at a radius of .38; each jewel sits
        // on one, 3 cm above its end.
        for (var i = 0; i < 6; i++)
            crown.Add(Ball(.055f, 8, 6).Move(0, .41f, .38f).Turn(0, i * 60 + 30).Paint(i % 2 == 0 ? Red : Blue));
        return crown;
    }

    /// <summary>Says that somebody sits there, to lean against the throne.</summary>
    public static Mesh SignBoard() => Box(1, .46f, .07f, .03f).Paint(Hex("C98A54")).Add(Box(1.07f, .53f, .05f, .03f).Move(0, 0, -.02f).Paint(Dark));

    /// <summary>
    /// Takes the position at which SignBoard was placed. That board's front is at .035, so the
    /// lettering at .045 stands clear of it. The picture has the board's proportions, 500 pixels to
    /// the metre.
    /// </summary>
    public static Slot Sign(float x, float y, float z) =>
        new("sign", Lettering.Board(.94f, .4f).Paint(Hex("D49A62"), Look.Face | Look.NoRim).Move(x, y, z + .045f))
        { Picture = Lettering.Write("有人坐", 470, 200, Hex("5B2320")) };

    /// <summary>A plate, a spoon, a goblet, and a napkin folded into a swan that has waited for three hundred years.</summary>
    public static Mesh Setting(int guest)
    {
        var white = Vector3.One * .98f;
        var setting = Lathe([(.13f, 0), (.29f, .04f), (.27f, .045f), (.12f, .014f), (0, .014f)], 20).Paint(Ivory)
            .Add(Ring(.285f, .009f, 20, 4).Move(0, .042f, 0).Paint(Gold))
            .Add(Lathe([(.07f, 0), (.02f, .03f), (.02f, .12f), (.09f, .19f), (.1f, .3f), (.08f, .3f), (.06f, .2f), (0, .19f)], 12).Move(.39f, 0, .04f)
                .Paint(Gold, Look.Metal))
            .Add(Box(.03f, .012f, .28f).Add(Ball(.05f, .014f, .07f, 8, 4).Move(0, .004f, -.16f)).Move(-.37f, .008f, 0).Paint(Steel, Look.Metal));
        // Gives ten different leans from 0 to .108, after which they repeat: guest 1 gets .084,
        // guest 3 gets .012, guest 10 the same as guest 0. Neck and beak both use it, so the beak
        // stays on the drooping head.
        var lean = guest * 7 % 10 * .012f;
        setting.Add(Ball(.12f, .08f, .16f, 12, 8).Move(0, .1f, 0).Paint(white))
            .Add(Tube([new(0, .12f, .12f), new(0, .25f, .18f), new(lean, .33f - lean, .13f), new(lean * 2, .29f - lean * 2, .24f)], .032f,
                static t => 1 - .3f * t, 9, 6).Paint(white))
            .Add(Cylinder(.018f, .002f, .06f, 5).Turn(100).Move(lean * 2, .285f - lean * 2, .27f).Paint("EE8F3F"));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            setting.Add(Lock([new(side * .07f, .14f, .06f), new(side * .15f, .25f, -.06f), new(side * .11f, .3f, -.2f)], .08f, .02f).Paint(white * .97f));
        return setting;
    }

    /// <summary>A tall window, behind which the capital goes to bed.</summary>
    public static Mesh Window(int number)
    {
        const float half = .8f, height = 2.75f;
        var frame = Hex("A99FD4");
        var window = Cut(Shape.Arch(half * 2 + .3f, height + .15f, 12)).Move(0, 0, .02f).Paint(frame * .8f);
        // Two blends that meet in violet at 1.5: from orange below, and on to dark blue at 2.75.
        // The ten rows give the colours heights to change at.
        var sky = Grid(static (u, v) => new((u - .5f) * half * 2, v * height, .05f), 1, 10).Smooth()
            .Paint(static at => at.Y < 1.5f ? Hex("F0A08A").Mix(Hex("7A62B8"), at.Y / 1.5f) : Hex("7A62B8").Mix(Hex("2F2C74"), (at.Y - 1.5f) / 1.25f));
        // Seeded with the window's number, so each window looks the same at every build. The draws
        // are taken in sequence: one more or one less changes everything drawn after it.
        var dice = new Random(number);
        for (var x = -half + .16f; x < half - .1f; x += .3f)
        {
            // The first value is half a house's width, from .12 to .17. Houses stand .3 apart, so
            // wide neighbours overlap; the drawn depth of .064, .068 or .072 puts one before the
            // other.
            var (wide, high) = (.12f + .05f * dice.NextSingle(), .5f + .75f * dice.NextSingle());
            sky.Add(Cut([(x - wide, 0), (x + wide, 0), (x + wide, high), (x, high + wide * 1.9f), (x - wide, high)])
                .Move(0, 0, .06f + .004f * (dice.Next(3) + 1)).Paint("3A3074"));
            // The lights stay between .1 and high - .1, inside the wall, and at .08 they are
            // before even the nearest house.
            for (var i = 0; i < 4; i++)
                sky.Add(Plate(.05f, .08f).Move(x + (dice.Next(2) - .5f) * wide, .1f + (high - .2f) * dice.NextSingle(), .08f).Paint("FFD774"));
        }
        for (var i = 0; i < 9; i++)
            sky.Add(Plate(.025f, .025f).Turn(0, 0, 45).Move((dice.NextSingle() - .5f) * 1.4f, 1.5f + 1.1f * dice.NextSingle(), .07f).Paint("FFF6D6"));
        // Sky, houses, lights and stars get their look together before they join the window, so
        // that the frame does not glow.
        window.Add(sky.Each(static v => v with { Look = Look.Glow | Look.NoRim }));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            window.Add(Box(.28f, height, .3f, .04f).Move(side * (half + .13f), height / 2, .1f).Paint(frame));
        // The bottom of the pane is y = 0 and the ledge reaches below it, so whoever places the
        // window gives the height of the sill.
        return window.Add(Box(half * 2 + .54f, .3f, .32f, .04f).Move(0, height + .1f, .1f).Paint(frame))
            .Add(Box(half * 2 + .8f, .16f, .55f, .04f).Move(0, -.05f, .18f).Paint(frame * 1.08f))
            .Add(Box(.07f, height, .06f).Move(0, height / 2, .12f).Add(Box(half * 2, .06f, .06f).Move(0, .95f, .12f))
                .Add(Box(half * 2, .06f, .06f).Move(0, 1.9f, .12f)).Paint(Dark));
    }

    /// <summary>Round, with a ring of diamonds at its edge.</summary>
    public static Mesh Rug(float radius)
    {
        var rug = new Mesh();
        (float, string)[] rings = [(1, "4A3480"), (.972f, "E9B557"), (.955f, "5A4296"), (.838f, "E9B557"), (.828f, "4F3A8A")];
        // Whole discs again, as parts of the radius and from large to small; each lies 4 mm higher
        // and leaves a rim of the one below.
        for (var i = 0; i < rings.Length; i++)
            rug.Add(Disc(radius * rings[i].Item1, 64).Move(0, .012f + i * .004f, 0).Paint(rings[i].Item2, Look.NoRim));
        // The middle of the violet band between .838 and .955 is about .896. Diamonds keep their
        // size whatever the radius: at 4.9 the band is 57 cm wide and holds their 32, but below
        // about 2.7 they would stick out of it.
        for (var i = 0; i < 48; i++)
            rug.Add(Cut(Shape.Diamond(.2f, .32f)).Turn(-90).Move(0, .034f, radius * .896f).Turn(0, i * 7.5f)
                .Paint(i % 2 == 0 ? "E9B557" : "8F7AD0", Look.NoRim));
        return rug;
    }
}
