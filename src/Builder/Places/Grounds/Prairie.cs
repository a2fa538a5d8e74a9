/*
 * Builds the prairie battle ground: a chequered cloth on trampled wheat, with standing wheat,
 * fences, trees and flagpoles around it. Build collects the near props in ground, and floor,
 * hills, mills and sky in field, and passes both to BattleField.Finished. AddPoles adds to ground
 * directly, while Floor returns a mesh for the field. Grass comes from StoneCircle, as in the
 * forest. Windmill sails are separate from their mills so that they can turn.
 */
using Velmora.Builder.Places.Parts;

namespace Velmora.Builder.Places;

/// <summary>s111. Wheat, trampled into a long table with thirty places; windmills that wait.</summary>
static class Prairie
{
    public static Scenery Build()
    {
        var field = BattleField.Ground("s111");
        var ground = new Piece();
        AddPoles(ground);
        StoneCircle.AddGrass(ground, Hex("9CC45E"), [Hex("FFE08A"), Hex("FFF6E2"), Hex("F28A7A")]);
        var dice = new Random(7);
        // Rows grow from 15 places to 27, and subtracting 7 and the row centres them: the first
        // reaches 11.55 to either side, the last 21.45.
        for (var row = 0; row < 7; row++)
            for (var i = 0; i < 15 + row * 2; i++)
            {
                var x = (i - 7f - row) * 1.65f;
                // The gap widens from 2.2 to 3.1, which lies between one step of 1.65 and two of
                // 3.3. So a row loses its middle three places, and the table stands in that lane.
                if (MathF.Abs(x) > 2.2f + row * .15f)
                    ground.Add(Wilds.Wheat(dice).At(x, -8.6f - row * 1.15f, 0, 1 + row * .08f));
            }
        ground.Add(Wilds.PartyTable(9).At(0, -14.4f));
        ground.Add(Wilds.Bale().At(-9.8f, -3.4f, 25)).Add(Wilds.Bale().At(-11.3f, -2.6f, -12)).Add(Wilds.Bale().At(-10.5f, -3, 8, 1, 1.25f))
            .Add(Wilds.Bale().At(10.4f, -2.4f, -30));
        ground.Add(Wilds.Fence(5.6f).At(-13.2f, -6, 30)).Add(Wilds.Fence(5.6f).At(13.2f, -5.6f, -35)).Add(Wilds.Fence(7).At(-15.5f, -.6f, 78))
            .Add(Wilds.Fence(7).At(15.5f, 0, -78));
        // The number for Tree comes from the place, so moving a tree changes it. The last argument
        // falls to 1 for the three trees beyond z = -12.
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(-11.6f, -9, 1.5f), (12.2f, -9.6f, 1.7f), (-17, -4, 1.6f),
            (17.4f, -3.4f, 1.5f), (-7.5f, -20, 1.6f), (19, -20, 2.2f), (-22, -18, 2.4f)])
            ground.Add(Greenery.Tree((int)(x * 7), Hex(x > 0 ? "8FBC55" : "7FAE55"), z > -12 ? 2 : 1).At(x, z, 0, size));
        field.Add(BattleField.Plain(Hex("A9C662"))).Add(Floor());
        foreach (var (x, z, wide, high, color) in (ReadOnlySpan<(float, float, float, float, string)>)[(-24, -48, 24, 4.4f, "A8C468"),
            (24, -54, 26, 5.6f, "C9B85E"), (0, -72, 40, 6, "9CBC6A"), (-60, -62, 34, 11, "8FB070"), (62, -66, 36, 12, "9CB870")])
            field.Add(Ball(wide, high, 14, 26, 10).Move(x, -1.5f, z).Paint(color));
        // The hub offsets 7 and 2.3 grow with the mill's size: the first mill has its sails at a
        // height of 2.2 + 4.34 = 6.54. They make two or three full turns while t goes from 0 to 1,
        // so both ends show the same position.
        foreach (var (i, x, y, z, size) in new[] { (1, -14.5f, 2.2f, -40f, .62f), (2, 17, 3.2f, -46, .6f) })
        {
            field.Add(Windy.Mill(Hex(i == 1 ? "D8664C" : "4F7FAE")).At(x, z, 0, size, y));
            field.Move($"sails{i}", Windy.Sails().Scale(size), new(x, y + 7 * size, z + 2.3f * size), t => new() { Turn = new(0, 0, t * 360 * (i + 1)) });
        }
        var day = Heaven.Dome([(0, "FBF3D2"), (2, "D2ECE2"), (6, "7CC4E2"), (14, "4A9AD2")], (-24, 9, 18, "FFF8DC"));
        day.Add(Heaven.Clouds(Vector3.One, Hex("DCEDF2"), (-9, 3.4f, 6), (9, 4.4f, 7), (-26, 4.4f, 9), (26, 4, 8), (-56, 6, 13), (62, 6, 14)));
        field.Hours.Add(new("day", "town", day));
        // The cone is .24 high and centred on its origin, so lifting it by .12 sets it on the
        // ground.
        return BattleField.Finished(field, ground, i => Cylinder(.09f, 0, .24f, 8).Paint(i % 2 == 0 ? Red : Blue)
            .Add(Ball(.04f, 6, 4).Move(0, .13f, 0).Paint(Ivory)).Move(0, .12f, 0));
    }

    /// <summary>Wheat, trampled in circles, and the tablecloth of a party that nobody came to.</summary>
    static Mesh Floor()
    {
        var dice = new Random(30);
        var floor = BattleField.Hoop(0, 9, .005f, Hex("D9C070"), rough: .02f);
        for (var i = 0; i < 420; i++)
        {
            // The root pushes stalks outwards, where the circle has more room: a draw of .25
            // already gives half the range, 5.65. Distances go from 2.5 to 8.8.
            var (far, angle) = (2.5f + 6.3f * MathF.Sqrt(dice.NextSingle()), dice.NextSingle() * MathF.Tau);
            var (x, z) = MathF.SinCos(angle);
            // The stalk lies along x and turns with its angle, so it follows the circle; 57.3
            // makes degrees of radians, and the draw adds up to 8 either way. The three levels end
            // at .02, under the cloth at .024.
            floor.Add(BattleField.Flat(.012f + .004f * (i % 3), Hex(i % 3 == 0 ? "F0DA8E" : i % 3 == 1 ? "E6CB78" : "C9AE5C"), (-.55f, -.035f), (.4f, -.045f),
                (.6f, 0), (.4f, .045f), (-.55f, .035f))
                .Turn(0, angle * 57.3f + 8 - 16 * dice.NextSingle()).Move(x * far * 1.05f, 0, z * far * .74f));
        }
        const float Check = .84f;
        var cloth = BattleField.Tile(13 * Check + .5f, 8 * Check + .5f, .024f, Hex("D9685E"));
        // Woven look: two even indices give the light colour, one odd the middle one, two odd the
        // dark. Subtracting 6 and 3.5 centres 13 columns and 8 rows, which leaves a border of .25.
        for (var column = 0; column < 13; column++)
            for (var row = 0; row < 8; row++)
                cloth.Add(BattleField.Tile(Check, Check, .032f, Hex(((column & 1) + (row & 1)) switch { 0 => "FBF0DA", 1 => "F3C4AE", _ => "E99A88" }))
                    .Move((column - 6) * Check, 0, (row - 3.5f) * Check));
        return floor.Add(cloth.Turn(0, 7).Move(-.2f, 0, -.1f));
    }

    /// <summary>Poles with all the flags that were made for the day.</summary>
    static void AddPoles(Piece ground)
    {
        // Pole tips from left to right, with the height in Y. Neighbours in this list are joined
        // by bunting, so its order matters.
        Vector3[] tops = [new(-10.2f, 3.6f, -3.6f), new(-6.4f, 4.3f, -6.4f), new(-2.3f, 4.8f, -7.6f), new(2.3f, 4.8f, -7.6f), new(6.4f, 4.3f, -6.4f),
            new(10.2f, 3.6f, -3.6f)];
        for (var i = 0; i < tops.Length; i++)
        {
            var color = i % 2 == 0 ? Red : Blue;
            ground.Add(Cylinder(.13f, .09f, tops[i].Y, 8).Move(0, tops[i].Y / 2, 0).Paint(Ivory)
                .Add(Ball(.2f, 10, 7).Move(0, tops[i].Y + .1f, 0).Paint(Gold, Look.Metal))
                .Add(Finish.Join(Enumerable.Range(0, 5).Select(k => Ring(.125f, .04f, 8, 4).Move(0, .5f + k * .8f, 0))).Paint(color)).At(tops[i].X, tops[i].Z));
            ground.Add(SoftLathe([(0, 0), (.26f, .16f), (.34f, .46f), (.2f, .78f), (0, .86f)], 10, 8).Paint(i % 2 == 0 ? Gold : Hex("F28A7A"))
                .At(tops[i].X + .35f, tops[i].Z + .2f, 0, 1, tops[i].Y + .15f));
            // The first pole has nothing before it; six poles carry five strings.
            if (i > 0)
                ground.Add(Market.Bunting(tops[i - 1], tops[i], .42f));
        }
    }
}
