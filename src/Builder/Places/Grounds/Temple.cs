/*
 * Builds the temple battle ground, where the floor is a written contract with a seal in its middle
 * and a second copy hangs behind it as a scroll. Build puts columns, beams, scroll and lions into
 * temple, lets AddGarden add trees, bushes and banners, and gives field the lawn, the floor from
 * Contract, hills and sky. BattleField.Finished then joins the two. Columns and banners repeat the
 * same positions in separate lists, so they must be moved together.
 */
using Velmora.Builder.Places.Parts;

namespace Velmora.Builder.Places;

/// <summary>s181. White columns round a contract that nobody has read to its end.</summary>
static class Temple
{
    public static Scenery Build()
    {
        var field = BattleField.Ground("s181");
        var temple = new Piece();
        Vector3 marble = Hex("F0E8EC");
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-8.6f, -4.6f), (-6, -6.6f), (-3, -7.8f), (3, -7.8f), (6, -6.6f), (8.6f, -4.6f),
            (-11.4f, -1.6f), (11.4f, -1.6f)])
        {
            // Stacked without gaps: the base ends at .3, the shaft at 5.4 and the slab at 5.7.
            var column = Box(1.3f, .3f, 1.3f, .05f).Move(0, .15f, 0)
                .Add(Lathe([(.52f, .3f), (.46f, .5f), (.4f, 5), (.5f, 5.2f), (.62f, 5.4f)], 12))
                .Add(Box(1.4f, .3f, 1.4f, .05f).Move(0, 5.55f, 0)).Paint(marble);
            // Twelve dark strips stand upright at .43, the middle radius of a shaft that narrows
            // from .46 to .4.
            for (var i = 0; i < 12; i++)
                column.Add(Box(.05f, 4.3f, .05f).Move(0, 2.75f, .43f).Turn(0, i * 30).Paint(marble * .9f));
            temple.Add(column.At(x, z));
        }
        // Centred at 6 and .7 high, the beams start at 5.65 and sink slightly into the slabs,
        // which end at 5.7.
        foreach (var (x, z, turn, wide) in (ReadOnlySpan<(float, float, float, float)>)[(-4.5f, -7.2f, 22, 4), (4.5f, -7.2f, -22, 4),
            (0, -7.8f, 0, 7.2f), (-7.3f, -5.6f, 38, 4), (7.3f, -5.6f, -38, 4)])
            temple.Add(Box(wide, .7f, 1.2f, .05f).Paint(marble * 1.02f)
                .Add(Box(wide, .12f, 1.36f).Move(0, .4f, 0).Paint(Gold, Look.Metal)).At(x, z, turn, 1, 6));
        // The contract rolls down from the lintel, out of the picture's reach, in lines that grow ever smaller.
        var scroll = Grid((u, v) => new((u - .5f) * 4.2f, 5.4f - v * 5.2f, -.3f * MathF.Sin(v * 3)), 1, 10).Smooth().TwoSided().Paint(Ivory);
        for (var line = 0; line < 34; line++)
        {
            // Size falls from 1 to .25 and is squared for the line's height, .085 down to about
            // .005.
            var size = 1 - line / 44f;
            // The remainder runs 0, 2, 4, 1, 3, so widths go 3.6, 3.3, 3, 3.45, 3.15 and look like
            // ragged text. The power closes up the lines: the first step down is about .21, the
            // last about .04.
            scroll.Add(Plate(3.6f - .5f * (line * 7 % 5) * .3f, .085f * size * size)
                .Move(0, 5 - 4.7f * (1 - MathF.Pow(1 - line / 34f, 1.5f)), .04f).Paint("7A6A9A"));
        }
        temple.Add(scroll.Add(Cylinder(.16f, .16f, 4.8f, 10).Turn(0, 0, 90).Move(0, 5.4f, 0).Paint(Gold, Look.Metal))
            .Add(Disc(.42f, 20).Turn(90).Move(1.4f, .75f, .1f).Paint(Red)).At(0, -8.7f));
        temple.Add(Wilds.Lion(marble * .94f, Hex("D8CBE0")).At(-2.9f, -7.2f, 10, 1.05f));
        temple.Add(Wilds.Lion(marble * .94f, Hex("D8CBE0")).At(2.9f, -7.2f, -10, 1.05f));
        AddGarden(temple);
        // Lies at -.04, beneath the floor at 0, so the two do not share a plane.
        field.Add(Disc(60, 40).Move(0, -.04f, -10).Paint("B4CC94", Look.NoRim))
            .Add(Contract());
        foreach (var (x, z, wide, high) in (ReadOnlySpan<(float, float, float, float)>)[(-26, -44, 20, 5), (24, -50, 24, 6), (-64, -60, 34, 11),
            (66, -60, 34, 12)])
            field.Add(Ball(wide, high, 12, 20, 8).Move(x, -1, z).Paint("8FB89A"));
        var noon = Heaven.Dome([(0, "FFF4E0"), (2, "E2ECF4"), (6, "9CCBF0"), (14, "6AA6E4")], (-12, 9, 18, "FFFBEA"));
        noon.Add(Heaven.Clouds(Vector3.One, Hex("E4DCF0"), (-13, 3.6f, 7), (14, 4.2f, 7), (-34, 5, 10), (36, 5, 10)));
        field.Hours.Add(new("noon", "town", noon));
        return BattleField.Finished(field, temple, i => Rock(.1f, 1).Move(0, .08f, 0).Paint(i % 3 == 0 ? Hex("F6D8A8") : Ivory), 3, .1f);
    }

    /// <summary>Between the columns all is in order: trees of one height, hedges, and the banners of both parties.</summary>
    static void AddGarden(Piece temple)
    {
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-4.6f, -10.4f), (4.6f, -10.4f), (-7.6f, -9), (7.6f, -9), (-10.6f, -6.6f), (10.6f, -6.6f),
            (-13.6f, -3.4f), (13.6f, -3.4f)])
            temple.Add(SoftLathe([(.1f, 0), (.12f, .5f), (.72f, .9f), (.66f, 2.6f), (.3f, 4.4f), (0, 5.2f)], 9, 9).Paint("4F8E6E").At(x, z));
        foreach (var (i, x, z) in new[] { (1, -4.5f, -7.7f), (2, 4.5f, -7.7f), (3, -7.3f, -6), (4, 7.3f, -6), (5, -10.2f, -3.4f), (6, 10.2f, -3.4f) })
            temple.Add(Greenery.Bush(i, Hex("6FA558"), Hex(i % 2 == 0 ? "FFF2D8" : "F2A0AC")).At(x, z, 0, 1.1f));
        // Shifted by .5 before the turn, so the banner hangs in front of its column, whose shaft
        // is at most .52 thick in radius, and not inside it.
        foreach (var (x, z, turn, color) in (ReadOnlySpan<(float, float, float, Vector3)>)[(-6, -6.6f, 24, Red), (6, -6.6f, -24, Violet),
            (-8.6f, -4.6f, 40, Violet), (8.6f, -4.6f, -40, Red)])
            temple.Add(Market.Banner(color).Move(0, 0, .5f).At(x, z, turn, 1.15f, 4.3f));
    }

    /// <summary>One stands on the contract. Its lines grow smaller the longer one reads, and its seal is where one fights.</summary>
    static Mesh Contract()
    {
        var dice = new Random(181);
        // The gold hoop and the sheet may share the height .008, because the sheet ends at 8.7 and
        // the hoop begins at 9.
        var floor = BattleField.Hoop(0, 9.5f, 0, Hex("C4B6CE")).Add(BattleField.Hoop(9, 9.2f, .008f, Gold * .95f))
            .Add(BattleField.Hoop(0, 8.7f, .008f, Hex("F6ECDC")));
        // The step uses the old size before it shrinks: 5.7 goes to 5.175, then size becomes .279.
        // The lower limit of .07 is what ends the loop; without it the steps would add up to 7.5
        // at most, and z would never reach -6.2.
        for (var (z, size) = (5.7f, .3f); z > -6.2f; z -= size * 1.75f, size = MathF.Max(.07f, size * .93f))
        {
            // Half the length of the line within an oval, 8.61 at z = 0 and about 3.5 at 5.7.
            var half = 8.2f * MathF.Sqrt(MathF.Max(0, 1 - z * z / 39)) * 1.05f;
            for (var x = -half; x < half - size * 2;)
            {
                // A word is 2 to 8 sizes long and is cut at the rim. The loop stops when less than
                // two sizes remain, so no scraps appear.
                var word = MathF.Min(size * (2 + 6 * dice.NextSingle()), half - x);
                // A word is left out when both its ends lie in the oval of the seal, about 2.65 by
                // 2.16. One that reaches in from outside stays, and lies at .014, below the seal
                // at .018.
                if (x * x + z * z * 1.5f > 7 || (x + word) * (x + word) + z * z * 1.5f > 7)
                    floor.Add(BattleField.Tile(word, size * .56f, .014f, Hex("B7A6C4")).Move(x + word / 2, 0, z));
                x += word + size * .8f;
            }
        }
        // Odd points stand .16 further out and a sine adds a slight wobble, which gives the wax
        // its uneven edge. The discs above it at .024 and .028 and the sign at .034 keep the
        // layers apart.
        floor.Add(
            BattleField.Flat(.018f, Hex("B8383C"),
                [.. Enumerable.Range(0, 22).Select(i => (MathF.SinCos(i / 22f * MathF.Tau), 2.35f + .16f * (i % 2) + .08f * MathF.Sin(i * 2)))
                    .Select(p => (p.Item1.Sin * p.Item2 * 1.1f, p.Item1.Cos * p.Item2 * .8f))]))
            .Add(Disc(1.95f, 36).Scale(1.1f, 1, .8f).Move(0, .024f, 0).Paint("D2524C").Lying())
            .Add(Disc(1.7f, 36).Scale(1.1f, 1, .8f).Move(0, .028f, 0).Paint("C4443F").Lying());
        // The sign of a footnote: four dots and a cross.
        foreach (var turn in (ReadOnlySpan<float>)[45, -45])
            floor.Add(BattleField.Tile(.2f, 2.2f, .034f, Hex("F0A08A")).Turn(0, turn).Scale(1.1f, 1, .8f));
        // The dots sit on the axes, between the arms of a cross turned by 45 degrees.
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(0, .78f), (0, -.78f), (.98f, 0), (-.98f, 0)])
            floor.Add(Disc(.17f, 12).Move(x, .034f, z).Paint("F0A08A").Lying());
        return floor;
    }
}
