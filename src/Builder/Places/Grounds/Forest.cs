/*
 * Builds the forest battle ground, whose floor is the cut face of a giant stump. Build gathers
 * stones, grass, near trees, bushes and books in one Piece, and the distant trees in a second one
 * that is treated by Grounded before it joins the field. Light motes are added as moving parts,
 * light shafts as haze, and BattleField.Finished closes the work. Stump returns a mesh for the
 * field, whereas AddLostBooks adds to the Piece it is given.
 */
using Velmora.Builder.Places.Parts;
using static Velmora.Builder.Places.Scenery;

namespace Velmora.Builder.Places;

/// <summary>s131. Great trees that keep what was lent to them.</summary>
static class Forest
{
    public static Scenery Build()
    {
        var field = BattleField.Ground("s131");
        var ground = new Piece();
        StoneCircle.Add(ground, Hex("A7A3B4"), Hex("8FBF5A"), Hex("A6F5E8"));
        StoneCircle.AddGrass(ground, Hex("8FC060"), [Hex("FFE08A"), Hex("FFF6E2")]);
        // The number goes to Giant and also sets the turn, so the four stand at 70, 140, 210 and
        // 280 degrees.
        foreach (var (i, x, z, radius) in new[] { (1, -10.8f, -6.5f, .95f), (2, 10.9f, -7, 1), (3, -14.5f, -1.5f, 1.1f), (4, 14.8f, -1.8f, 1.1f) })
            ground.Add(Wilds.Giant(i, radius, Hex("7D5A4C"), Hex("5F9A5A")).At(x, z, i * 70));
        // Bush takes its number from the place: -8.9 * 13 is cut to -115, so moving a bush changes
        // that number too. A null flower is passed on as no colour.
        foreach (var (x, z, size, flower) in (ReadOnlySpan<(float, float, float, string?)>)
            [(-8.9f, -3.6f, 1.2f, null), (9.1f, -3.4f, 1.2f, "F2A0AC"), (-6.2f, -7.6f, 1.2f, "FFF2D8"), (6.4f, -7.6f, 1.2f, null),
                (-3.4f, -8.2f, 1.1f, null), (3.4f, -8.2f, 1.1f, "FFF2D8"), (-11.5f, -2.2f, 1.5f, "F2A0AC"), (11.7f, -2, 1.5f, null)])
            ground.Add(Greenery.Bush((int)(x * 13), Hex("6FA558"), flower is null ? null : Hex(flower)).At(x, z, 0, size));
        foreach (var (x, z, size, cap) in (ReadOnlySpan<(float, float, float, string)>)[(-8.6f, -1, .9f, "E8A04A"), (-8.2f, -.6f, .6f, "E8A04A"),
            (8.9f, -.8f, .8f, "D2463F"), (9.3f, -.4f, .55f, "D2463F")])
            ground.Add(Wilds.Mushroom(Hex(cap)).At(x, z, 0, size));
        AddLostBooks(ground);
        // Kept apart from ground so that Grounded below can work on the distant trees alone.
        var far = new Piece();
        foreach (var (i, x, z, radius) in new[] { (5, -6.7f, -13f, .85f), (6, 6.9f, -13.5f, .9f), (7, -14.5f, -12, 1), (8, 14.8f, -13, 1),
            (9, -1.9f, -16, .7f), (10, 2.6f, -17, .7f), (11, -19, -6, 1.1f), (12, 19, -6.5f, 1.1f) })
            far.Add(Wilds.Giant(i, radius, Hex("77606A"), Hex("5A9468")).At(x, z, i * 50));
        // One generator serves the tree row and then the motes, so one more draw among the trees
        // also moves the motes.
        var dice = new Random(21);
        for (var i = 0; i < 9; i++)
            far.Add(Wilds.Giant(20 + i, .8f + .3f * dice.NextSingle(), Hex("77707E"), Hex("5A9074"))
                .At(-26 + i * 6.4f + dice.NextSingle() * 2, -23 - dice.NextSingle() * 8));
        // Comes after both loops, since it can reach no more than what far.Body holds by then.
        Grounded(far.Body, 4, .25f);
        field.Add(far).Add(BattleField.Plain(Hex("93C062"))).Add(Stump());
        for (var i = 0; i < 12; i++)
        {
            // Phase is declared inside the loop, so each mote's function keeps its own value and
            // the motes do not drift in step.
            var (x, y, z, phase) = ((dice.NextSingle() - .5f) * 18, 1 + dice.NextSingle() * 3.6f, -6 + dice.NextSingle() * 7, dice.NextSingle());
            field.Move($"mote{i + 1}", Rock(.05f, 1).Paint(Hex(i % 3 == 0 ? "A8FFE8" : "FFE9A0"), Look.Glow | Look.NoRim), new(x, y, z),
                t => new() { Move = new(Wave(t + phase, 2, .5f), Wave(t + phase, 3, .4f), Wave(t + phase, 1, .4f)), Scale = .6f + Wave(t + phase, 5, .4f) });
        }
        foreach (var (x, z, width, strength) in (ReadOnlySpan<(float, float, float, float)>)[(-7, -5.4f, 3, .5f), (-3.4f, -7.6f, 2, .4f),
            (1.2f, -5.2f, 3.3f, .42f), (5.8f, -8.4f, 2.4f, .36f)])
            field.Haze.Add(Heaven.Shaft(width, 13.5f, 24, Hex("FFF3C8"), strength).Move(x, 5.4f, z));
        field.Hours.Add(new("day", "forest", Heaven.Dome([(0, "CDEBD0"), (6, "BFE6D2"), (14, "8FD0C0"), (40, "7AC0B4")], (-14, 11, 26, "FFF8D2"))));
        // The remainder is taken before the product, so the tilt goes round 70, 80 and 90 degrees.
        return BattleField.Finished(field, ground, i => Ball(.075f, .09f, .075f, 7, 5).Move(0, .08f, 0).Paint("C98A4A")
            .Add(Ball(.09f, .05f, .09f, 7, 4).Move(0, .15f, 0).Paint("8A5A3C")).Turn(70 + i % 3 * 10).Move(0, .08f, 0), 1.6f, .22f);
    }

    /// <summary>What is left of the greatest tree: it lent its wood, and counts the years until it comes back.</summary>
    static Mesh Stump()
    {
        const int Years = 17;
        // The bark begins at 8.3, a little inside the outermost year ring of 8.35, so no gap opens
        // between them.
        var stump = BattleField.Hoop(0, 9.5f, -.012f, Hex("74A052"), rough: .02f).Add(BattleField.Hoop(8.3f, 8.9f, 0, Hex("7A5644"), rough: .014f));
        // Full discs are stacked from the widest to the narrowest, and each hides the middle of
        // the one below. Year 17 lies at 0, year 1 at .064.
        for (var year = Years; year > 0; year--)
        {
            // The cast keeps the division from being one of integers, which would give 0 for each
            // year but the last. Year 17 has radius 8.35, year 9 about 4.8 and year 1 about .73.
            var radius = 8.35f * MathF.Pow(year / (float)Years, .86f);
            var high = .004f * (Years - year);
            // The lighter disc is .1 smaller and .002 higher, so a narrow dark edge remains as the
            // year line.
            stump.Add(BattleField.Hoop(0, radius, high, Hex(year % 5 == 0 ? "C08E5E" : "CDA26E"), 48, .014f))
                .Add(BattleField.Hoop(0, radius - .1f, high + .002f, Hex(year % 2 == 0 ? "E8CC98" : "E2C28A"), 48, .014f));
        }
        // Cracks run from a point at the inner distance to a mouth .26 wide. They lie at .078,
        // over the top disc at .066, and are turned before the squeeze so that they follow the
        // oval.
        foreach (var (turn, from, to) in (ReadOnlySpan<(float, float, float)>)[(20, 1.2f, 7.9f), (97, 3.6f, 8.2f), (163, 2.2f, 8.1f),
            (236, 4.6f, 8.2f), (301, 2.8f, 8)])
            stump.Add(BattleField.Flat(.078f, Hex("9A6E4C"), (0, from), (.07f, (from + to) / 2), (.13f, to), (-.13f, to), (-.05f, (from + to) / 2))
                .Turn(0, turn).Scale(1.05f, 1, .74f));
        // Has its own seed, so the moss does not depend on what Build draws.
        var dice = new Random(8);
        for (var i = 0; i < 26; i++)
        {
            var (x, z) = MathF.SinCos(dice.NextSingle() * MathF.Tau);
            stump.Add(Ball(.35f + .5f * dice.NextSingle(), .09f, .24f + .2f * dice.NextSingle(), 10, 4).Move(x * 9, 0, z * 6.35f)
                .Paint(Hex(i % 2 == 0 ? "86B458" : "78A850")));
        }
        return stump;
    }

    /// <summary>Overdue ones, overgrown already.</summary>
    static void AddLostBooks(Piece ground)
    {
        // The first number picks the cover, so Library.Covers needs at least five entries.
        foreach (var (i, x, z, turn) in new[] { (0, -9.9f, .3f, 24), (1, -10.1f, .4f, 50), (2, -9.8f, .25f, 10), (3, 10.2f, 1, -30), (4, 10.3f, 1.1f, -64) })
        {
            var cover = Library.Covers[i];
            // The pages are shifted so that they stand out .02 beyond the cover on two sides.
            // Books are .24 thick: numbers 0 to 2 lie at .12, .36 and .6, and 3 and 4 start a
            // second pile at .12.
            ground.Add(Box(.9f, .24f, .66f, .03f).Paint(cover).Add(Box(.86f, .16f, .64f).Move(.04f, 0, .03f).Paint("F6E6CC"))
                .At(x, z, turn, 1, .12f + .24f * (i < 3 ? i : i - 3)));
        }
    }
}
