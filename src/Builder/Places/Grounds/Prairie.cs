using System.Numerics;
using Velmora.Builder.Modelling;
using Velmora.Builder.Places.Parts;
using static Velmora.Builder.Modelling.Palette;

namespace Velmora.Builder.Places;

/// <summary>s111. Wheat, trampled into a long table with thirty places; windmills that wait.</summary>
static class Prairie
{
    public static Scenery Build()
    {
        var field = BattleField.Ground("s111");
        var ground = new Piece();
        StoneCircle.Add(ground, Hex("B4ADB8"), Hex("8FBF5A"), Hex("FFE9A0"));
        StoneCircle.AddGrass(ground, Hex("9CC45E"), [Hex("FFE08A"), Hex("FFF6E2"), Hex("F28A7A")]);
        var dice = new Random(7);
        for (var row = 0; row < 7; row++)
            for (var i = 0; i < 15 + row * 2; i++)
            {
                var x = (i - 7f - row) * 1.65f;
                if (MathF.Abs(x) > 2.2f + row * .15f)
                    ground.Add(Wilds.Wheat(dice).At(x, -8.6f - row * 1.15f, 0, 1 + row * .08f));
            }
        ground.Add(Wilds.PartyTable(9).At(0, -14.4f));
        ground.Add(Wilds.Bale().At(-9.8f, -3.4f, 25)).Add(Wilds.Bale().At(-11.3f, -2.6f, -12)).Add(Wilds.Bale().At(-10.5f, -3, 8, 1, 1.25f))
            .Add(Wilds.Bale().At(10.4f, -2.4f, -30));
        ground.Add(Wilds.Fence(5.6f).At(-13.2f, -6, 30)).Add(Wilds.Fence(5.6f).At(13.2f, -5.6f, -35)).Add(Wilds.Fence(7).At(-15.5f, -.6f, 78))
            .Add(Wilds.Fence(7).At(15.5f, 0, -78));
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(-11.6f, -9, 1.5f), (12.2f, -9.6f, 1.7f), (-17, -4, 1.6f),
            (17.4f, -3.4f, 1.5f), (-7.5f, -20, 1.6f), (19, -20, 2.2f), (-22, -18, 2.4f)])
            ground.Add(Greenery.Tree((int)(x * 7), Hex(x > 0 ? "8FBC55" : "7FAE55"), z > -12 ? 2 : 1).At(x, z, 0, size));
        field.Add(BattleField.Plain(Hex("A9C662"))).Add(BattleField.Floor(Hex("E2D2AC"), Hex("B9B884"), Hex("E0A868"), Hex("86B458")));
        foreach (var (x, z, wide, high, color) in (ReadOnlySpan<(float, float, float, float, string)>)[(-24, -48, 24, 4.4f, "A8C468"),
            (24, -54, 26, 5.6f, "C9B85E"), (0, -72, 40, 6, "9CBC6A"), (-60, -62, 34, 11, "8FB070"), (62, -66, 36, 12, "9CB870")])
            field.Add(Shapes.Ball(wide, high, 14, 26, 10).Move(x, -1.5f, z).Paint(color));
        foreach (var (i, x, y, z, size) in new[] { (1, -14.5f, 2.2f, -40f, .62f), (2, 17, 3.2f, -46, .6f) })
        {
            field.Add(Windy.Mill(Hex(i == 1 ? "D8664C" : "4F7FAE")).At(x, z, 0, size, y));
            field.Move($"sails{i}", Windy.Sails().Scale(size), new(x, y + 7 * size, z + 2.3f * size), t => new() { Turn = new(0, 0, t * 360 * (i + 1)) });
        }
        var day = Heaven.Dome([(0, "FBF3D2"), (2, "D2ECE2"), (6, "7CC4E2"), (14, "4A9AD2")], (-24, 9, 18, "FFF8DC"));
        day.Add(Heaven.Clouds(Vector3.One, Hex("DCEDF2"), (-9, 3.4f, 6), (9, 4.4f, 7), (-26, 4.4f, 9), (26, 4, 8), (-56, 6, 13), (62, 6, 14)));
        field.Hours.Add(new("day", "town", day));
        return BattleField.Finished(field, ground);
    }
}
