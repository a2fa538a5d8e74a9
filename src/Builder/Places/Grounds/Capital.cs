/*
 * Builds the scene s151 with two hours, night and morning. Build collects houses, lamps and chairs
 * in one street piece, while castle, land and floor go straight into the field, so the darkening
 * in BattleField.Finished touches the street and not them. Finished comes last, once the street is
 * complete, because it shades the street, adds it and sets the cameras. Floor lays flat layers at
 * rising heights, and Night makes the sky with its moon.
 */
using Velmora.Builder.Places.Parts;
using static Velmora.Builder.Places.Scenery;

namespace Velmora.Builder.Places;

/// <summary>s151. 留燈 at night: a light in every window, and the best seats kept free. s152: the same street on the morning after.</summary>
static class Capital
{
    public static Scenery Build()
    {
        var field = BattleField.Ground("s151");
        var street = new Piece();
        Vector3[] roofs = [Hex("5A6AB0"), Hex("7A5AA0"), Hex("4F8A9A")];
        ReadOnlySpan<(float X, float Z, float Turn, bool Eaves)> houses =
            [(-6.9f, -10.4f, 12, false), (6.9f, -10.4f, -12, true), (-11.6f, -7.6f, 38, true), (11.8f, -7.4f, -38, false),
                (-14.8f, -2.2f, 66, false), (15, -2, -66, true), (-3.9f, -17.5f, 4, true), (4.2f, -18, -4, false)];
        // The table's order counts: roofs repeat after three houses, walls after two, and an index
        // above 5 marks the last two, at z -17.5 and -18, as Behind. A house put in before them
        // would push a nearer one into that group.
        for (var i = 0; i < houses.Length; i++)
            street.Add(new House(30 + i) { Roof = roofs[i % 3], Wall = Hex(i % 2 == 0 ? "E9DDE6" : "DCD3EA"), Beams = Hex("5A4668"),
                Shutters = Hex("C9A050"), Eaves = houses[i].Eaves, Behind = i > 5, Width = 4.3f }.Build().At(houses[i].X, houses[i].Z, houses[i].Turn));
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-4.3f, -6.8f), (4.3f, -6.8f), (-9.2f, -3.6f), (9.2f, -3.6f)])
            street.Add(Market.Lamp().At(x, z));
        // The first four hang at the posts set just above, so both lists must be moved together;
        // the fifth has no post.
        BattleField.AddLamps(field, new(-4.3f, 2.75f, -6.8f), new(4.3f, 2.75f, -6.8f), new(-9.2f, 2.75f, -3.6f), new(9.2f, 2.75f, -3.6f), new(0, 2.4f, -9));
        // Reserved since that evening.
        foreach (var x in (ReadOnlySpan<float>)[-1.7f, 0, 1.7f])
            street.Add(Furniture.Chair(Red, 1.5f, x == 0).Add(Plate(.4f, .22f).Move(0, .78f, .02f).Paint(Ivory)).At(x, -6.7f, x * -5));
        field.Add(Fortress.Castle(Hex("5A6AB0")).At(0, -48, 0, .42f, -1)).Add(BattleField.Plain(Hex("8A86B4")))
            .Add(Floor());
        var lanterns = Market.Line(new(-4.3f, 0, 0), new(4.3f, 0, 0), .5f, .86f, i => Ball(.13f, .16f, .13f, 8, 6).Move(0, -.2f, 0)
            .Paint(Hex(i % 2 == 0 ? "FFD27A" : "FFB070"), Look.Glow));
        field.Move("lanterns", lanterns, new(0, 4.6f, -6.8f), t => new() { Turn = new(Wave(t, 6, 6), 0, 0) });
        field.Hours.Add(new("night", "night", Night(9, 4.6f)) { Windows = Hex("FFD27A"), Lamps = Hex("FFE29A"), Shine = [Hex("FFB45A")] });
        field.Hours.Add(new("morning", "town", Heaven.Dome([(0, "FFE9C8"), (4, "F6D9D2"), (9, "A9CDE8"), (16, "74AEDC"), (40, "5E9AD0")], (-9, 5, 18, "FFF6DC"))
            .Add(Heaven.Clouds(Vector3.One, Hex("EBD8E4"), (-30, 7, 11), (24, 9, 10), (2, 12, 8), (52, 8, 13)))));
        return BattleField.Finished(field, street, i => Box(.26f, .012f, .13f).Turn(0, 0, 6).Move(0, .03f, 0).Paint(i % 2 == 0 ? Gold : Hex("E8746A"))
            .Add(Box(.05f, .014f, .13f).Turn(0, 0, 6).Move(.05f, .036f, 0).Paint(Ivory)));
    }

    /// <summary>A dance floor, polished every evening, and the carpet for the one who is still on his way.</summary>
    static Mesh Floor()
    {
        const float Size = 1.5f;
        var floor = BattleField.Hoop(0, 9.4f, 0, Hex("7A74AC")).Add(BattleField.Hoop(8.9f, 9.1f, .01f, Gold * .9f));
        for (var row = -6; row <= 6; row++)
            for (var column = -7; column <= 7; column++)
            {
                // Rows lie half a tile apart and odd ones are shifted by half a tile, so the
                // diamonds interlock. The bit test holds for negative rows too: -5 & 1 is 1, where
                // -5 % 2 would be -1.
                var (x, z) = ((column + (row & 1) * .5f) * Size, row * Size * .5f);
                // The tile's centre is tested against an ellipse of about 8.6 by 6.1. In row 0,
                // column 5 at x = 7.5 stays; column 6 at x = 9 gives 73.7 and is left out.
                if (x * x / 1.1f + (z + .2f) * (z + .2f) / .55f > 68)
                    continue;
                var half = Size / 2 - .025f;
                floor.Add(BattleField.Flat(.012f, (row & 1) == 0 ? Hex("CFC8E6") : Hex("A49CCB"), (-half, 0), (0, -half), (half, 0), (0, half)).Move(x, 0, z));
            }
        // Along the middle, from the empty chairs to the front.
        floor.Add(BattleField.Tile(3.1f, 16, .02f, Gold).Move(0, 0, 1)).Add(BattleField.Tile(2.8f, 16, .028f, Hex("B8434A")).Move(0, 0, 1))
            .Add(BattleField.Tile(2.1f, 16, .034f, Hex("CF5A58")).Move(0, 0, 1));
        for (var i = 0; i < 7; i++)
            floor.Add(BattleField.Flat(.04f, Hex("F2C878"), (-.42f, .28f), (-.52f, -.26f), (-.24f, -.04f), (0, -.42f), (.24f, -.04f), (.52f, -.26f),
                (.42f, .28f)).Move(0, 0, -5.6f + i * 2));
        return floor;
    }

    /// <summary>
    /// The same right and up place the glow in the dome and the moon itself, so that they stay
    /// together.
    /// </summary>
    static Mesh Night(float right, float up)
    {
        var moon = Disc(7, 36).Turn(90).Paint("FFF6E0").Add(Disc(1.3f, 14).Turn(90).Move(-2.4f, 1.6f, .2f).Paint("EADFE6"))
            .Add(Disc(1.9f, 14).Turn(90).Move(1.6f, -1.8f, .2f).Paint("EADFE6"));
        return Heaven.Dome([(0, "8A7CC8"), (2, "5F62B4"), (6, "3A4492"), (14, "222C68")], (right, up, 11, "C8C0F4")).Add(Heaven.Stars(320))
            .Add(Heaven.Hang(moon, right, up, 160));
    }
}
