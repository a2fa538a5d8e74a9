/*
 * Lays out the first seven chart sheets and lists all fourteen in one table. Each sheet is a
 * single chain of calls on a new ChartSheet: Isle puts down an island, and the calls after it
 * place models, figures and signs there. Pixels count from the corner of the sheet and not from
 * the island, so moving an Isle leaves its things behind. The chain also carries the height of the
 * ground, which Hill raises and Isle, Below and Float set back to .78, so the order of these calls
 * matters.
 */
using Velmora.Builder.Places;
using Velmora.Builder.Places.Parts;

namespace Velmora.Builder.Chart;

/// <summary>What the islands of each chapter tell. The stages' bowls go from the lower left to the middle, where the water is free.</summary>
static partial class Chapters
{
    /// <summary>
    /// Ground colours as hex digits without a #. Meadow is also the leaf colour given to Trees,
    /// where its first character becomes an argument of the tree, so another value may change more
    /// than the grass.
    /// </summary>
    const string Meadow = "9CC763", Dune = "F0CE86", Night = "8F98CC", Snow = "E4EEF6", Ash = "7A5878", Marble = "E2DACA", Moss = "84B8A0";

    /// <summary>
    /// Holds methods and not sheets: nothing is built until an entry is called, and each call
    /// builds a new sheet. A sheet is known here only by its position, with LongTable at 0 and
    /// OnLoan at 7, so an insertion shifts all that follow.
    /// </summary>
    public static readonly Func<ChartSheet>[] All =
    [
        LongTable, PoliteWind, ElevenChairs, FiveToSeven, SoldOut, SomeOtherDay, UnsentLetters,
        OnLoan, TwoWords, NotAfraid, SmallPrint, Today, TheKingIsBack, BackInAMinute,
    ];

    /// <summary>
    /// The sails are joined to the mill before Set, so both share its turn and size. Each passes
    /// its index on as the seed of the wheat, which makes the eight patches differ and yet come out
    /// alike on every run. Meet keeps the size of names with a v, so v111 stays at 1.76, while n101
    /// with the default 1 is drawn at 1.9.
    /// </summary>
    static ChartSheet LongTable() => new ChartSheet(new("長桌灣"))
        .Isle(690, 330, 840, 400, Meadow, 3)
        .Set(Windy.Mill(Hex("D8604A")).Add(Windy.Sails().Move(0, 7, 2.3f)), 420, 330, 16, .62f)
        .Each(i => Wilds.Wheat(new Random(i)), 1.2f, (560, 235), (620, 210), (690, 198), (760, 196), (830, 206), (900, 232), (950, 262), (500, 262))
        .Set(Wilds.PartyTable(11), 720, 350, 80, .92f)
        .Each(static _ => Wilds.Bale(), .8f, (530, 430), (1000, 330))
        .Meet("v119", 850, 470, -34, 1.26f)
        .Isle(330, 660, 560, 210, Meadow, 8)
        .Set(House(6, "4FA08C"), 200, 660, 24).Set(House(3, "E0A04A"), 470, 650, -18).Meet("n101", 335, 690, 10).Set(Trees(Meadow), 110, 700)
        .Isle(1610, 420, 560, 470, Meadow, 11)
        .Set(House(9, "D8604A"), 1470, 370, 20, .8f).Set(House(5, "5A86C0"), 1750, 370, -20, .8f).Set(Trees(Meadow), 1610, 260)
        .Set(Fountain.Build(), 1610, 460, 0, .8f).Set(Fountain.Sword(), 1610, 452, 0, 1.4f).Meet("guanxin", 1500, 520, 14)
        .Isle(1130, 770, 440, 160, Meadow, 5)
        .Meet("v111", 1060, 760, 12, 1.76f).Meet("v111", 1150, 785, -4, 1.49f).Meet("v112", 1240, 760, -18, 1.62f)
        .Hide(1270, 800, -20).Float(Ship(), 1200, 190, 0, -20, .9f);

    /// <summary>
    /// Each Hill stands on the one before: .78 + 1 + 1 + 1 + .5 puts the ground at 4.28. Below has
    /// to come before the cave and the wind, or they would stand at the height of the summit. Float
    /// takes the pixel on the water underneath, so the socks at height 1.2 appear 1.2 * .574 * 40,
    /// about 28 pixels, above y = 640. Poles and washing line are one mesh, so that they turn
    /// together.
    /// </summary>
    static ChartSheet PoliteWind() => new ChartSheet(new("等風灣"))
        .Isle(690, 340, 840, 400, Meadow, 11)
        .Hill(690, 300, 560, 220, "8F89A8", 17, 1).Hill(690, 290, 470, 180, "A19BB8", 17, 1).Hill(690, 280, 380, 140, "B1ABC6", 17, 1)
        .Hill(690, 270, 240, 90, Meadow, 17, .5f)
        .Below().Set(Cave(), 700, 440, 0, 1.3f).Set(Wind(), 480, 440, 12, 1.2f)
        .Each(static _ => Pine("5F9F6A"), 1.2f, (380, 330), (420, 290), (980, 320), (1010, 370), (350, 380))
        .Meet("v171", 830, 470, -10, 1.62f).Meet("v171", 890, 475, -20, 1.42f).Meet("v171", 945, 470, -30, 1.22f)
        .Isle(330, 660, 600, 230, Meadow, 8)
        .Set(House(3, "D8604A"), 130, 670, 24, .6f).Set(House(5, "5A86C0"), 255, 630, 8, .6f).Set(House(8, "E0A04A"), 390, 632, -8, .6f)
        .Set(House(9, "4FA08C"), 525, 672, -24, .6f)
        .Float(Socks(), 720, 640, 1.2f, 0, 1.5f)
        .Isle(1610, 430, 560, 470, Meadow, 21)
        .Set(Windy.Mill(Hex("E0A04A")).Add(Windy.Sails().Move(0, 7, 2.3f)), 1700, 350, -14, .68f).Set(House(11, "6A55B8"), 1480, 400, 18, .7f)
        .Float(Windy.Kite(Red, Gold).Turn(-42), 1540, 610, 2.6f, 10, 1).Float(Windy.Kite(Blue, Ivory).Turn(-42), 1640, 650, 3, -12, 1)
        .Meet("v179", 1760, 530, -16, 1.57f)
        .Isle(1130, 770, 460, 160, Meadow, 5)
        .Set(Pole().Move(-3.4f, 0, 0).Add(Pole().Move(3.4f, 0, 0))
            .Add(Market.Line(new(-3.4f, 2.7f, 0), new(3.4f, 2.7f, 0), .5f, .8f, Market.Washing)), 1130, 770, 4, 1)
        .Hide(1420, 560, 16).Float(Ship(), 1215, 230, 0, 24, .9f);

    /// <summary>
    /// The red chair with the crown stands alone at size 2, apart from the twelve of RoundTable. On
    /// the front island the index picks the colour, so blue and gold take turns.
    /// </summary>
    static ChartSheet ElevenChairs() => new ChartSheet(new("空椅灣"))
        .Isle(690, 340, 840, 400, Meadow, 14)
        .Set(Fortress.Castle(Hex("5A86C0")), 690, 370, 0, .36f).Set(Trees(Meadow), 410, 380, 0, .8f).Set(Trees(Meadow), 960, 390, 0, .8f)
        .Set(Trees(Meadow), 480, 270).Set(Trees(Meadow), 900, 270)
        .Meet("n102", 560, 470, 14).Meet("n103", 830, 470, -14)
        .Isle(330, 660, 560, 220, Meadow, 18)
        .Set(RoundTable(), 330, 665, 0, 1.05f)
        .Isle(1610, 430, 560, 470, Meadow, 25)
        .Set(House(7, "4FA08C") , 1470, 370, 18, .8f).Set(House(10, "D8604A"), 1750, 370, -18, .8f)
        .Set(Furniture.Chair(Red, 1.5f, crown: true), 1610, 480, 0, 2).Meet("n101", 1500, 560, 20)
        .Meet("v161", 1720, 540, -20, 1.62f)
        .Isle(1130, 770, 420, 150, Meadow, 6)
        .Each(static i => Furniture.Chair(i % 2 == 0 ? Blue : Gold), 1.8f, (1010, 770), (1080, 790), (1160, 775), (1240, 775))
        .Hide(900, 455, -14).Float(Ship(), 1200, 210, 0, -14, .9f);

    /// <summary>
    /// The gear is turned before it is lifted by 1.2; a turn afterwards would swing the lift itself
    /// out of the vertical. The palms at the sides of the clock get second arguments of opposite
    /// sign, .7 and -.6.
    /// </summary>
    static ChartSheet FiveToSeven() => new ChartSheet(new("差五分海峽"))
        .Isle(690, 340, 840, 400, Dune, 4)
        .Set(Works.StoppedClock(7), 690, 380, 0, .95f).Set(Works.Dome(2, 2.4f, Hex("4FA08C"), Hex("F2DDB8")), 480, 380, 14, .9f)
        .Set(Works.Dome(2, 2.4f, Hex("D08566"), Hex("F2DDB8")), 900, 380, -14, .9f)
        .Set(Railway.Palm(4.4f, .7f), 380, 400, 0, .8f).Set(Railway.Palm(3.8f, -.6f), 1000, 400, 0, .8f).Meet("shizhong", 590, 470, 12)
        .Isle(330, 660, 560, 220, Dune, 9)
        .Set(Works.Workshop(4, 4.6f, 3.6f, 3, Works.Brick[0], Hex("5FB3A1"), Works.Brick[1]), 190, 670, 20, .7f)
        .Set(Works.Workshop(7, 4, 3.4f, 2.6f, Works.Brick[2], Hex("5A86C0"), Works.Brick[1]), 460, 660, -18, .7f)
        .Set(Gears.Wheel(1.2f, 12, .3f).Turn(90).Paint(Gears.Brass, Look.Metal).Move(0, 1.2f, 0), 325, 690, 10, 1)
        .Isle(1610, 430, 560, 470, Dune, 12)
        .Meet("v129", 1630, 480, -12, 1.93f).Set(Wilds.Cactus(2.6f), 1440, 400, 10).Set(Wilds.Cactus(2), 1790, 420, -20)
        .Set(Railway.Palm(4.6f, .8f), 1460, 560, 0, .8f).Set(Gears.Boiler(Gears.Brass), 1790, 560, -20, .9f)
        .Isle(1130, 770, 440, 160, Dune, 5)
        .Meet("v121", 1060, 770, 14, 1.62f).Meet("v122", 1180, 775, -10, 1.62f)
        .Hide(410, 700, -10);

    /// <summary>
    /// Float counts from the water and not from the island, so the train at 2.1 is 2.1 - .78 = 1.32
    /// above the foot of the viaduct. Float then sets the ground back, which lets the palms after
    /// it stand on the sand. Even indexes give crates and odd ones barrels, three and two in all.
    /// </summary>
    static ChartSheet SoldOut() => new ChartSheet(new("賣完沙洲"))
        .Isle(690, 340, 840, 400, Dune, 24)
        .Set(Works.Dome(2.4f, 2.6f, Hex("E0A04A"), Hex("F2DDB8")), 690, 290, 0, .95f)
        .Set(Market.Stall(1, Red, "D2463F", "F0B64A"), 440, 390, 20, 1.05f).Set(Market.Stall(2, Blue, "5F9450", "EE8F3F"), 930, 390, -20, 1.05f)
        .Set(Market.Stall(3, Teal, "F0B64A", "6A55B8"), 690, 440, 0, 1.05f)
        .Write("明天賣完了", 560, 480, 4.4f, 8)
        .Isle(330, 660, 580, 220, Dune, 19)
        .Set(Railway.Viaduct(4, 2.2f), 330, 650, 0, .6f).Float(Railway.Train(), 330, 650, 2.1f, 0, .6f).Set(Railway.Palm(3.6f, .5f), 110, 700, 0, .8f)
        .Set(Railway.Palm(3.2f, -.5f), 560, 700, 0, .8f)
        .Isle(1610, 430, 560, 470, Dune, 28)
        .Set(Works.Workshop(8, 4.6f, 3.6f, 3.4f, Works.Brick[1], Hex("5FB3A1"), Works.Brick[0]), 1480, 390, 20, .85f)
        .Float(Railway.Airship(), 1700, 280, 4, -20, .5f)
        .Each(static i => i % 2 == 0 ? Market.Crate() : Market.Barrel(), 1.1f, (1640, 470), (1700, 480), (1760, 460), (1680, 440), (1740, 430))
        .Meet("xiaci", 1570, 560, 10)
        .Isle(1130, 770, 440, 160, Dune, 5)
        .Meet("v121", 1230, 770, -14, 1.49f).Set(Market.Stall(5, Violet, "D2463F", "5F9450"), 1090, 770, 8, .8f)
        .Hide(560, 400, 14);

    /// <summary>
    /// The trees get a bluish leaf colour of their own in place of Night. Table and chairs are
    /// enlarged about alike, 2.2 and 1.9, so that they still fit together; change them as a set.
    /// </summary>
    static ChartSheet SomeOtherDay() => new ChartSheet(Dusk("改天灣"))
        .Isle(690, 340, 840, 400, Night, 13)
        .Set(Fortress.Tower(4, 1.8f, 6.4f, Plum), 690, 330, 0, .95f).Set(Fortress.Tower(7, 1.2f, 4, Plum), 520, 350, 0, .95f)
        .Set(Fortress.Tower(9, 1.2f, 4.4f, Plum), 860, 350, 0, .95f)
        .Set(Trees("6A7FB0"), 400, 380, 0, .8f).Set(Trees("6A7FB0"), 980, 380, 0, .8f).Meet("v901", 690, 470, 0, 1.25f)
        .Isle(330, 660, 560, 220, Night, 22)
        .Set(House(8, "54386F"), 190, 660, 22).Set(House(12, "5A6AB0"), 470, 655, -20).Set(Market.Lamp(), 330, 640, 0, .9f).Meet("v152", 330, 710, 10, 1.49f)
        .Isle(1610, 430, 560, 470, Night, 27)
        .Set(Furniture.Table(Red), 1610, 460, 0, 2.2f).Set(Furniture.Chair(Violet, 1.5f), 1490, 450, 80, 1.9f)
        .Set(Furniture.Chair(Red, 1.5f, crown: true), 1730, 450, -80, 1.9f)
        .Set(Market.Lamp(), 1450, 340, 0, .9f).Set(Market.Lamp(), 1770, 340, 0, .9f).Write("改天", 1610, 590, 2.6f, 0, "FFF3DA")
        .Isle(1130, 770, 440, 160, Night, 5)
        .Meet("v151", 1060, 775, 14, 1.49f).Meet("v151", 1200, 775, -14, 1.49f)
        .Hide(1690, 560, -20);

    /// <summary>
    /// Ground and default beach have the same colour here, so the islands are bare sand. The
    /// letters depend on the index, which starts at 0 in each group, so the four on the right
    /// island repeat the first four of the ten on the main one. Water lowers the ground to 0 for
    /// its swimmer and restores it, so the hidden figure after it stands on land again.
    /// </summary>
    static ChartSheet UnsentLetters() => new ChartSheet(new("未寄群島"))
        .Isle(690, 340, 780, 380, "F6DFAE", 31)
        .Set(Furniture.Mailbox(Red), 660, 390, 8, 3.6f).Set(Railway.Palm(5, .9f), 450, 350, 0, .9f).Set(Railway.Palm(4.4f, -.8f), 900, 340, 0, .9f)
        .Each(static i => Island.Letter(i), 2.2f, (540, 420), (590, 450), (650, 470), (720, 460), (780, 440), (830, 410), (760, 400), (560, 380),
            (500, 440), (860, 450))
        .Isle(330, 660, 420, 170, "F6DFAE", 7)
        .Set(Island.Lighthouse(), 330, 660, 0, .75f).Meet("v201", 430, 690, -10, 1.49f).Meet("v201", 230, 690, 20, 1.35f)
        .Isle(1610, 380, 480, 330, "F6DFAE", 33)
        .Set(Railway.Palm(4.8f, .8f), 1480, 350, 0, .9f).Set(Island.Boat(), 1640, 420, 20, 1.2f)
        .Each(static i => Island.Letter(i), 2, (1520, 460), (1590, 480), (1740, 440), (1700, 480))
        .Isle(1740, 690, 260, 120, "F6DFAE", 2).Set(Railway.Palm(3.6f, -.6f), 1740, 690, 0, .8f)
        .Isle(1130, 770, 360, 140, "F6DFAE", 5)
        .Set(Market.Barrel(), 1060, 765, 0, 1.3f).Set(Market.Crate(), 1190, 770, 24, 1)
        .Water("v209", 1500, 700, 30, .9f)
        .Hide(1230, 790, -14).Float(Ship(), 1210, 230, 0, -24, .9f);
}
