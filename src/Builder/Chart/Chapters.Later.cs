/*
 * Assembles the last seven chart sheets, and the small models that sheets of both halves draw on.
 * A sheet method only fills a new ChartSheet with coasts, meshes and figures; the picture is taken
 * when Photograph is called on the result. The model helpers build a new mesh on each call, in
 * metres around their own origin, and Set then applies turn, size, place and ground height. Within
 * a model the order of Paint and Add matters, because a colour covers what has been joined so far.
 */
using Velmora.Builder.Places;
using Velmora.Builder.Places.Parts;

namespace Velmora.Builder.Chart;

static partial class Chapters
{
    /// <summary>
    /// A signboard's height follows from its text: two characters on a width of 2.6 give 2.6 * 1.3
    /// / 2 = 1.69. The ship floats at height 0, so it sits on the water right at its pixel.
    /// </summary>
    static ChartSheet OnLoan() => new ChartSheet(new("有借　　海"))
        .Isle(690, 340, 840, 400, Moss, 41)
        .Set(Library.Tree(), 690, 340, 0, .62f).Set(Library.Tower(3, Violet, .3f, (2.2f, 0, false), (1.8f, 2, true)), 460, 380, 18, .78f)
        .Set(Library.Tower(5, Blue, -.3f, (2, 1, true), (2, 3, false)), 930, 380, -18, .78f)
        .Meet("wenshu", 690, 470, 0)
        .Isle(330, 660, 560, 220, Moss, 18)
        .Set(Library.Tower(8, Hex("C2497A"), .3f, (2, 4, true)), 200, 670, 20, .8f)
        .Set(Library.Tower(9, Hex("3A9A9A"), -.3f, (1.8f, 5, false)), 460, 665, -20, .8f).Write("有借", 330, 700, 2.6f, 0, "EDE3FF", "4A2F8A")
        .Isle(1610, 430, 560, 470, Moss, 44)
        .Meet("v139", 1620, 480, -14, 1.84f).Set(Magic.Crystal(.5f, 2.2f, Hex("8FF0FF")), 1440, 400, 0, 1.8f)
        .Set(Magic.Crystal(.5f, 1.8f, Hex("E6A2FF")), 1790, 390, 0, 1.8f).Set(Magic.Lamp(), 1450, 560, 0, 1.7f).Set(Magic.Lamp(), 1780, 560, 0, 1.7f)
        .Isle(1130, 770, 440, 160, Moss, 5)
        .Meet("v132", 1060, 775, 12, 1.62f).Meet("v131", 1200, 760, -12, 1.62f)
        .Hide(560, 470, 14).Float(Ship(), 1200, 200, 0, 16, .9f);

    /// <summary>
    /// The pale beach is handed to each Isle because the colour is not remembered; an island
    /// without it would get the default F6DFAE. Boards with a single character come out square,
    /// here 1.6 by 1.6 and 1.5 by 1.5. The pines of one group differ only in their turn, which Each
    /// derives from the index: -25, 12, -1, -14 and so on.
    /// </summary>
    static ChartSheet TwoWords() => new ChartSheet(new("北風角") { Water = ["3E8FC4", "5AA8D2", "7CC2DE", "A8DCEA", "D8F2F4"] })
        .Isle(690, 340, 840, 400, Snow, 51, "D8E4EE")
        .Set(Wilds.Menhir(2, 3.6f, 1.2f, rune: Hex("8FF0FF")), 470, 380, 16, 1).Set(Wilds.Menhir(5, 3.2f, 1.1f, rune: Hex("8FF0FF")), 900, 380, -16, 1)
        .Set(Magic.Spire(1.2f, 5.4f, Hex("5A86C0")), 690, 290, 0, .95f)
        .Each(static _ => Pine("8FB8C8"), 1.4f, (390, 300), (430, 270), (960, 280), (1000, 320), (560, 250), (820, 250)).Meet("n110", 600, 460, 10)
        .Write("還", 780, 470, 1.6f, -8, "F4FAFF", "2F5F9A")
        .Isle(330, 660, 560, 220, Snow, 18, "D8E4EE")
        .Set(Library.Tower(8, Hex("5A86C0"), .3f, (2, 4, true)), 200, 670, 20, .8f)
        .Each(static _ => Pine("8FB8C8"), 1.4f, (330, 640), (380, 670), (290, 690), (480, 660), (520, 690))
        .Isle(1610, 430, 560, 470, Snow, 44, "D8E4EE")
        .Set(Greenery.Tree(5, Hex("A8C8E0"), 1), 1610, 420, 0, 2.4f).Write("有", 1470, 520, 1.5f, 12, "F4FAFF", "2F5F9A")
        .Write("借", 1590, 560, 1.5f, 4, "F4FAFF", "2F5F9A").Write("有", 1720, 530, 1.5f, -10, "F4FAFF", "2F5F9A")
        .Isle(1130, 770, 440, 160, Snow, 5, "D8E4EE")
        .Meet("v131", 1060, 760, 12, 1.62f).Meet("v132", 1200, 775, -12, 1.49f)
        .Hide(1680, 600, -14).Float(Ship(), 1210, 180, 0, -16, .9f);

    /// <summary>
    /// Only ink and water are replaced, so light and windows stay as SeaPrint has them. The three
    /// v141 on the front island shrink from 1.62 to 1.35 and 1.22.
    /// </summary>
    static ChartSheet NotAfraid() => new ChartSheet(new("壯膽灣") { Ink = "A0FFE4D8", Water = ["5A6AA8", "7A7AB8", "A88AB8", "D8A0A8", "F4C8A8"] })
        .Isle(690, 340, 840, 400, Ash, 61, "B89AA0")
        .Set(Mountain(), 690, 370, 0, 1.15f).Set(Wilds.Spike(3, 2.4f, .9f, Hex("8A688A")), 400, 380, 0, 1)
        .Set(Wilds.Spike(6, 2, .8f, Hex("8A688A")), 990, 380, 0, 1).Meet("v142", 560, 490, 14, 1.49f).Meet("v142", 850, 490, -14, 1.49f)
        .Isle(330, 660, 560, 220, Ash, 18, "B89AA0")
        .Set(House(3, "D8604A"), 170, 665, 22, .6f).Set(House(5, "E0A04A"), 310, 645, 0, .6f).Set(House(9, "C8566A"), 460, 665, -20, .6f)
        .Set(Market.Lamp(), 240, 700, 0, .8f).Set(Market.Lamp(), 390, 700, 0, .8f)
        .Isle(1610, 430, 560, 470, Ash, 64, "B89AA0")
        .Set(Wilds.Lion(Hex("E4CCC4"), Hex("D8A070")), 1610, 400, 0, 1.6f).Meet("v149", 1500, 560, 20, 1.57f).Meet("v141", 1720, 560, -20, 1.62f)
        .Isle(1130, 770, 440, 160, Ash, 5, "B89AA0")
        .Meet("v141", 1060, 775, 12, 1.62f).Meet("v141", 1160, 765, 0, 1.35f).Meet("v141", 1240, 780, -16, 1.22f)
        .Hide(1800, 470, -24);

    /// <summary>
    /// The four small columns are mirrored about x = 330, the middle of their island, with the
    /// inner pair 20 pixels higher on the sheet and so farther back. At size .8 a column shows
    /// about 3.4 * .8 * .574 * 40 = 62 pixels tall. The v181 form a queue: each next one is 70
    /// pixels to the right, 5 higher and turned 4 less.
    /// </summary>
    static ChartSheet SmallPrint() => new ChartSheet(new("但書海※"))
        .Isle(690, 340, 840, 400, Marble, 71)
        .Set(Temple(), 690, 330, 0, 1.15f).Set(Wilds.Lion(Hex("F0E8DC"), Hex("D8B070")), 450, 400, 16, 1)
        .Set(Wilds.Lion(Hex("F0E8DC"), Hex("D8B070")), 930, 400, -16, 1).Meet("v902", 690, 480, 0, 1.19f)
        .Isle(330, 660, 560, 220, Marble, 18)
        .Set(Column(), 160, 660, 0, .8f).Set(Column(), 260, 640, 0, .8f).Set(Column(), 400, 640, 0, .8f).Set(Column(), 500, 660, 0, .8f)
        .Write("詳見背面", 330, 700, 4, 0, "FFFDF4", "3B2C47")
        .Isle(1610, 430, 560, 470, Marble, 74)
        .Meet("v189", 1610, 460, -6, 1.75f).Set(Column(), 1440, 370, 0, 1.6f).Set(Column(), 1780, 370, 0, 1.6f)
        .Write("※", 1740, 590, 1.5f, -10, "FFFDF4", "7A2430")
        .Isle(1130, 770, 440, 160, Marble, 5)
        .Meet("v181", 1040, 780, 14, 1.49f).Meet("v181", 1110, 775, 10, 1.49f).Meet("v181", 1180, 770, 6, 1.49f).Meet("v181", 1250, 765, 2, 1.49f)
        .Hide(840, 470, -14).Float(Ship(), 1205, 230, 0, 20, .9f);

    /// <summary>
    /// Dusk supplies the window colour, which Set paints on the panes of each House. The two houses
    /// on the left island name no size and get .66. The pair at the table is mirrored about x =
    /// 690, in place and in turn.
    /// </summary>
    static ChartSheet Today() => new ChartSheet(Dusk("今天港"))
        .Isle(690, 340, 840, 400, Night, 81)
        .Set(Fortress.Tower(4, 1.8f, 5.4f, Plum), 690, 300, 0, .9f).Set(House(5, "5A86C0"), 470, 370, 20, .8f).Set(House(9, "6A55B8"), 910, 370, -20, .8f)
        .Set(Furniture.Table(Red), 690, 450, 0, 2)
        .Meet("n111", 590, 460, 60).Meet("n101", 790, 460, -60).Write("今天", 880, 500, 2.4f, -8, "FFF3DA")
        .Isle(330, 660, 560, 220, Night, 18)
        .Set(House(7, "54386F"), 190, 660, 22).Set(House(6, "4F8A9A"), 470, 655, -20).Set(Market.Lamp(), 330, 640, 0, .9f).Meet("baoxiu", 330, 700, 0)
        .Isle(1610, 430, 560, 470, Night, 84)
        .Set(House(12, "7A5AA0"), 1470, 380, 20, .8f).Set(House(10, "5A6AB0"), 1750, 380, -20, .8f).Set(Market.Lamp(), 1610, 400, 0, 1)
        .Meet("v159", 1620, 560, -10, 1.57f)
        .Isle(1130, 770, 440, 160, Night, 5)
        .Set(Market.Lamp(), 1130, 760, 0, .9f).Meet("v152", 1050, 780, 10, 1.35f).Meet("v152", 1210, 780, -10, 1.35f)
        .Hide(1500, 520, 20);

    /// <summary>
    /// The lamps stand midway between the houses, (170 + 320) / 2 = 245 and (320 + 470) / 2 = 395,
    /// and nearer to the viewer, so whoever moves a house has to move them too.
    /// </summary>
    static ChartSheet TheKingIsBack() => new ChartSheet(new("留燈港"))
        .Isle(690, 340, 840, 400, Meadow, 91)
        .Set(Fortress.Castle(Hex("D8604A")), 690, 380, 0, .44f).Set(Trees(Meadow), 420, 380, 0, .8f).Set(Trees(Meadow), 920, 410, 0, .8f)
        .Meet("v903", 690, 500, 0, 1.12f)
        .Isle(330, 660, 560, 220, Meadow, 18)
        .Set(House(4, "5A6AB0"), 170, 665, 22, .62f).Set(House(6, "7A5AA0"), 320, 640, 0, .62f).Set(House(8, "4F8A9A"), 470, 665, -20, .62f)
        .Set(Market.Lamp(), 245, 700, 0, .8f).Set(Market.Lamp(), 395, 700, 0, .8f)
        .Isle(1610, 430, 560, 470, Meadow, 94)
        .Set(Fortress.Tower(3, 1.3f, 4.4f, Hex("D8604A")), 1450, 390, 0, .9f).Set(Fortress.Tower(6, 1.3f, 4.4f, Hex("D8604A")), 1770, 390, 0, .9f)
        .Set(Wilds.Fence(7), 1610, 410, 0, 1).Write("不必說再見", 1610, 500, 4.6f, 0, "FFF3DA")
        .Meet("v159", 1620, 600, -10, 1.4f)
        .Isle(1130, 770, 440, 160, Meadow, 5)
        .Meet("v151", 1050, 775, 14, 1.49f).Meet("v151", 1130, 780, 0, 1.49f).Meet("v151", 1210, 775, -14, 1.49f)
        .Hide(110, 700, 24);

    /// <summary>
    /// The shop is built directly because the House helper sets nothing but the roof; after new,
    /// the name means the class and not the method.
    /// </summary>
    static ChartSheet BackInAMinute() => new ChartSheet(new("七點鐘岬"))
        .Isle(690, 340, 840, 400, Meadow, 101)
        .Set(new House(11) { Roof = Hex("E0A04A"), Shop = true }.Build(), 690, 350, 0, 1.15f).Meet("n120", 560, 420, 20).Set(Trees(Meadow), 430, 370, 0, .9f)
        .Set(Trees(Meadow), 950, 370, 0, .9f).Set(Wilds.Fence(4), 880, 450, -8, 1)
        .Write("鹽", 800, 470, 1.5f, -8)
        .Isle(330, 660, 580, 220, Meadow, 18)
        .Set(Wilds.PartyTable(8), 330, 660, 88, 1).Meet("n102", 130, 690, 30).Meet("n104", 540, 690, -30)
        .Isle(1610, 430, 560, 470, Meadow, 104)
        .Set(Works.StoppedClock(7), 1610, 370, 0, .8f).Set(Furniture.Pot().Move(0, .72f, 0), 1610, 520, 0, 2.4f).Meet("n105", 1470, 530, 24)
        .Meet("n106", 1750, 530, -24).Meet("n103", 1540, 590, 14).Meet("n110", 1690, 590, -14)
        .Isle(1130, 770, 440, 160, Meadow, 5)
        .Set(Island.Boat(), 1130, 775, 16, 1)
        .Hide(620, 480, 10).Float(Ship(), 1200, 200, 0, -18, .9f);

    /// <summary>Evening, with a light in every window.</summary>
    static SeaPrint Dusk(string name) => new(name)
    {
        Water = ["4A5CA4", "5F78B8", "7E96C8", "A8B4DA", "D4CCE8"], Ink = "A0E4E6FF", Windows = "FFD27A",
        Light = new SeaPrint("").Light with { SunColor = Hex("FFDCC0"), Shade = Hex("8478BC") },
    };

    /// <summary>
    /// Gives a Piece and not a Mesh, so that Set can paint panes and lamps apart from the walls.
    /// </summary>
    static Piece House(int seed, string roof) => new House(seed) { Roof = Hex(roof) }.Build();

    /// <summary>
    /// The code of the first character goes to Tree as its first argument: '9' gives 57 for Meadow.
    /// Equal colours therefore give equal trees, and an empty string would throw. Both shades are
    /// darker than the leaf colour, so a tree stands out from ground of that same colour.
    /// </summary>
    static Mesh Trees(string leaf) => Greenery.Tree(leaf[0], Hex(leaf).Shade(.82f), 1).Add(Greenery.Bush(3, Hex(leaf).Shade(.9f)).Move(1.6f, 0, 1.4f));

    static Mesh Pine(string leaf)
    {
        var pine = Cylinder(.09f, .07f, .5f, 7).Move(0, .2f, 0).Paint(DarkLeather);
        // Three cones with radii .62, .47 and .32, each .42 above the last; being .76 tall, they
        // overlap by .34 and leave no gap. Add changes pine in place, so its result can be
        // dropped.
        for (var i = 0; i < 3; i++)
            pine.Add(Cylinder(.62f - .15f * i, 0, .76f, 9).Move(0, .7f + .42f * i, 0).Paint(Hex(leaf).Shade(1 + .06f * i)));
        return pine;
    }

    /// <summary>With a sail that waits for wind.</summary>
    static Mesh Ship()
    {
        // The boat is turned before mast and pennant are added, so these stay upright.
        var ship = Island.Boat().Turn(-14).Add(Cylinder(.07f, .05f, 3.4f, 8).Move(0, 2.2f, 0).Paint(DarkLeather))
            .Add(Extrude([(0, .2f), (.7f, 0), (0, -.2f)], .04f).Move(0, 3.8f, 0).Paint(Red));
        for (var i = 0; i < 5; i++)
        {
            var from = i / 5f;
            // Strip i covers the width from i / 5 to (i + 1) / 5, so the last edge of one is the
            // first of the next and the stripes close up. The two sines make the belly: z is .1
            // along the sides and about .6 in the middle, where both are almost 1.
            ship.Add(Sheet((u, v) => new((from + u / 5 - .5f) * 2.6f, 1.2f + v * 2.2f,
                .1f + .5f * MathF.Sin((from + u / 5) * MathF.PI) * MathF.Sin(v * 2.8f + .2f)), 4, 8).Paint(i % 2 == 0 ? Ivory : Red));
        }
        return ship;
    }

    /// <summary>
    /// Lifted by half its length, so the foot is at 0 and the tip at 2.8, just above the washing
    /// line that PoliteWind hangs at 2.7.
    /// </summary>
    static Mesh Pole() => Cylinder(.08f, .07f, 2.8f, 8).Move(0, 1.4f, 0).Paint(DarkLeather);

    /// <summary>
    /// The profile gives radius and height from the foot up. Its last point has radius 0, which
    /// closes the top at 3.4; Temple's heights rest on that number.
    /// </summary>
    static Mesh Column() => Lathe([(.62f, 0), (.62f, .2f), (.42f, .3f), (.34f, 3), (.56f, 3.2f), (.56f, 3.4f), (0, 3.4f)], 16, 30).Paint("F4EEE2");

    /// <summary>
    /// The heights build on each other: the floor is .3 thick, so the columns reach from .3 to 3.7,
    /// the beam from 3.65 to 4.15 overlaps them, and the gable starts at 4.15. The gold band is
    /// 1.56 deep against the beam's 1.5, so it stands out at the front.
    /// </summary>
    static Mesh Temple() => Finish.Join(Enumerable.Range(0, 5).Select(static i => Column().Move((i - 2) * 1.7f, .3f, 0)))
        .Add(Box(9, .3f, 3, .05f).Move(0, .15f, -.6f).Add(Box(8.4f, .5f, 1.5f, .06f).Move(0, 3.9f, 0))
            .Add(Extrude([(-4.3f, 0), (4.3f, 0), (0, 1.6f)], 1.3f, .05f).Move(0, 4.15f, 0)).Paint("F2EADC"))
        .Add(Box(8.5f, .12f, 1.56f, .02f).Move(0, 4.16f, 0).Paint(Gold, Look.Metal));

    /// <summary>
    /// The profile climbs to a rim at 4.5 and then dips inwards to 4, a crater for the glowing disc
    /// at 4.2. The streams follow the slope: at height 2.5 their path is about 2.2 from the axis,
    /// where the wall is about 2.25. A new profile needs a new path.
    /// </summary>
    static Mesh Mountain() => SoftLathe([(4.2f, 0), (2.4f, 2.2f), (1.3f, 4.4f), (1, 4.5f), (.8f, 4)], 22, 14).Paint("B4809E", Look.NoRim)
        .Add(Ball(.95f, .3f, .95f).Move(0, 4.2f, 0).Paint("FF9A4A", Look.Glow))
        .Add(
            Finish.Join(new[] { -24f, 12, 46 }.Select(static turn => Lock([new(.1f, 4.5f, .9f), new(.3f, 2.5f, 2.2f), new(.1f, .3f, 4.1f)], .34f, .16f, Even,
                new(0, .5f, 1)).Turn(0, turn))).Paint("FF8A3A", Look.Glow));

    /// <summary>The mouth of a cave, with somebody looking out.</summary>
    static Mesh Cave() => Extrude(Shape.Arch(3.4f, 2.6f), .8f, .06f).Paint("7D7798").Add(Extrude(Shape.Arch(2.6f, 2.1f), .1f).Move(0, 0, .42f).Paint("33284E"))
        .Add(Ball(.2f, .26f, .08f).Move(.46f, 1.1f, .5f).AndMirrored().Paint("FFCF4A", Look.Glow))
        .Add(Ball(.07f, .18f, .05f).Move(.45f, 1.1f, .58f).AndMirrored().Paint("7A1F2A"));

    /// <summary>The wind, which lets everybody go first.</summary>
    static Mesh Wind()
    {
        // The puffs are painted before the face is added, so the face keeps its own colours.
        var wind = Finish.Join(new (float X, float Y, float Size)[] { (0, 1.3f, 1.3f), (-1.2f, .9f, .9f), (1.2f, .9f, .9f), (-.55f, 2.1f, .9f), (.6f, 2, .8f),
            (1.9f, .6f, .5f) }
            .Select(static puff => Ball(puff.Size, puff.Size * .92f, puff.Size * .9f, 22, 14).Move(puff.X, puff.Y, 0))).Paint("FFFDF4", Look.NoRim);
        // The eyes at z = 1.12 sit just in front of the biggest puff, whose surface there is at
        // about 1.09; resizing that puff would bury the face or leave it hanging.
        wind.Add(Ball(.13f, .2f, .08f).Move(.36f, 1.6f, 1.12f).AndMirrored().Paint("3B2C57"))
            .Add(Ball(.2f, .12f, .08f).Move(.7f, 1.26f, 1.02f).AndMirrored().Paint("F0A092"));
        return wind.Add(Tube([new(-.2f, 1.22f, 1.18f), new(0, 1.12f, 1.2f), new(.2f, 1.22f, 1.18f)], .05f).Paint("3B2C57"));
    }

    /// <summary>They stopped in mid-air, and wait.</summary>
    static Mesh Socks() =>
        Finish.Join(Enumerable.Range(0, 9)
            .Select(static i => HallThings.Sock(i).Turn(0, i * 23, i * 40 % 90 - 45).Move(i % 3 * 1.1f - 1 + i * .1f, i / 3 * .5f, i / 3 * 1.1f - 1)));

    static Mesh RoundTable()
    {
        // The ivory disc ends at 1.11 and the wood at 1.09, so the two tops do not coincide.
        var table = Cylinder(1.9f, 1.9f, .18f, 40).Move(0, 1, 0).Paint("B5784A").Add(Cylinder(1.5f, 1.5f, .2f, 40).Move(0, 1.01f, 0).Paint(Ivory))
            .Add(Cylinder(.5f, .3f, 1, 12).Move(0, .5f, 0).Paint(DarkLeather));
        // Each chair is pushed out first and then swung round the table; the other way round it
        // would only turn on the spot. Chair 6 gets 6 * 30 + 180 = 360 and so stays at -z, which
        // puts the crown at the back, facing the camera's side.
        for (var i = 0; i < 12; i++)
            table.Add(Furniture.Chair(i % 3 == 0 ? Red : i % 3 == 1 ? Blue : Gold, crown: i == 6).Scale(.9f).Move(0, 0, -2.7f).Turn(0, i * 30 + 180));
        return table;
    }
}
