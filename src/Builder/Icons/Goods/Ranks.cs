/*
 * Models the arena emblem for a rank from 1 to 8. Two nested shield plates take their colours from
 * the table, and then the rank thresholds add leaves, wings and a crown on top of one another, so
 * a higher rank keeps what a lower one gained.
 */
using Velmora.Builder.Icons.Signs;
using static Velmora.Builder.Icons.Goods.Toys;
using static Velmora.Builder.Icons.Signs.Glyph;

namespace Velmora.Builder.Icons.Goods;

/// <summary>The arena's emblems: a fist that gets more and more of everything, and at last gives in.</summary>
static class Ranks
{
    /// <summary>
    /// Must equal the length of Colors; the rank equal to it shows the "heal" sign in place of the
    /// fist.
    /// </summary>
    public const int Count = 8;

    static readonly (string Metal, string Field)[] Colors =
        [("C98A5A", "8A5A4A"), ("B9C4D6", "6D7BA6"), ("F0B64A", "B5643C"), ("F0B64A", "5F9450"), ("F0B64A", "3F6FB5"), ("F0B64A", "6A55B8"),
            ("FFD04F", "D2463F"), ("FFE9A0", "3A9C97")];

    public static Good Of(int rank)
    {
        var (metal, field) = Colors[rank - 1];
        var good = new Good(Plate("M32 2C40 8 48 10 57 10 57 34 50 52 32 62 14 52 7 34 7 10 16 10 24 8 32 2Z", 1.24f, .2f, .06f).Paint(metal, Look.Metal))
            .Print(Plate("M32 8C40 13 46 15 52 15 52 34 46 49 32 57 18 49 12 34 12 15 18 15 24 13 32 8Z", 1.16f, .08f, .02f).Move(0, .0f, .1f).Paint(field),
                ((rank == Count ? OfTheme("heal") : OfTheme("fighter")).At(32, 36, .86f), "FFF3D8"));
        // The thresholds add up: rank 5 has green leaves and wings but no crown, and from rank 7
        // the leaves are gold. One side is modelled and AndMirrored supplies the other.
        if (rank >= 3)
            good.Add(Finish.Join(Enumerable.Range(0, 5)
                .Select(i => Lock([new(0, 0, 0), new(.05f, .16f, .02f), new(0, .32f, 0)], .1f, .05f, up: new(0, 0, 1)).Turn(0, 0, -62 + i * 20)
                .Move(.34f + .34f * MathF.Sin(i * .42f), -.66f + i * .2f, -.02f))).Paint(rank >= 7 ? "FFD04F" : "7FAF4A").AndMirrored());
        if (rank >= 5)
            good.Add(Finish.Join(Enumerable.Range(0, 4)
                .Select(i => Lock([new(0, 0, 0), new(.3f, .14f, 0), new(.72f - i * .1f, .3f, -.04f)], .13f, .06f, up: new(0, 0, 1)).Turn(0, 0, 14 - i * 20)
                .Move(.42f, .22f - i * .1f, -.14f)))
                .Paint(Ivory).AndMirrored());
        if (rank >= 6)
            good.Add(Plate(OfTheme("crown"), .62f, .14f, .03f).Move(0, .78f, .06f).Paint(Gold, Look.Metal));
        // Turned last, so that the added parts tilt with the shield.
        return good.Turn(-5);
    }
}
