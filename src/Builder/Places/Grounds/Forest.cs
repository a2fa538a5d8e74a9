using System.Numerics;
using Velmora.Builder.Modelling;
using Velmora.Builder.Places.Parts;
using static Velmora.Builder.Modelling.Palette;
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
        foreach (var (i, x, z, radius) in new[] { (1, -10.8f, -6.5f, .95f), (2, 10.9f, -7, 1), (3, -14.5f, -1.5f, 1.1f), (4, 14.8f, -1.8f, 1.1f) })
            ground.Add(Wilds.Giant(i, radius, Hex("7D5A4C"), Hex("5F9A5A")).At(x, z, i * 70));
        foreach (var (x, z, size, flower) in (ReadOnlySpan<(float, float, float, string?)>)
            [(-8.9f, -3.6f, 1.2f, null), (9.1f, -3.4f, 1.2f, "F2A0AC"), (-6.2f, -7.6f, 1.2f, "FFF2D8"), (6.4f, -7.6f, 1.2f, null),
                (-3.4f, -8.2f, 1.1f, null), (3.4f, -8.2f, 1.1f, "FFF2D8"), (-11.5f, -2.2f, 1.5f, "F2A0AC"), (11.7f, -2, 1.5f, null)])
            ground.Add(Greenery.Bush((int)(x * 13), Hex("6FA558"), flower is null ? null : Hex(flower)).At(x, z, 0, size));
        foreach (var (x, z, size, cap) in (ReadOnlySpan<(float, float, float, string)>)[(-8.6f, -1, .9f, "E8A04A"), (-8.2f, -.6f, .6f, "E8A04A"),
            (8.9f, -.8f, .8f, "D2463F"), (9.3f, -.4f, .55f, "D2463F")])
            ground.Add(Wilds.Mushroom(Hex(cap)).At(x, z, 0, size));
        AddLostBooks(ground);
        var far = new Piece();
        foreach (var (i, x, z, radius) in new[] { (5, -6.7f, -13f, .85f), (6, 6.9f, -13.5f, .9f), (7, -14.5f, -12, 1), (8, 14.8f, -13, 1),
            (9, -1.9f, -16, .7f), (10, 2.6f, -17, .7f), (11, -19, -6, 1.1f), (12, 19, -6.5f, 1.1f) })
            far.Add(Wilds.Giant(i, radius, Hex("77606A"), Hex("5A9468")).At(x, z, i * 50));
        var dice = new Random(21);
        for (var i = 0; i < 12; i++)
            far.Add(Wilds.Giant(20 + i, .8f + .3f * dice.NextSingle(), Hex("77707E"), Hex("5A9074"))
                .At(-26 + i * 4.8f + dice.NextSingle() * 2, -23 - dice.NextSingle() * 8));
        Grounded(far.Body, 4, .25f);
        field.Add(far).Add(BattleField.Plain(Hex("93C062"))).Add(BattleField.Floor(Hex("D0CAA6"), Hex("93A67E"), Hex("DBA66A"), Hex("74A052")));
        for (var i = 0; i < 12; i++)
        {
            var (x, y, z, phase) = ((dice.NextSingle() - .5f) * 18, 1 + dice.NextSingle() * 3.6f, -6 + dice.NextSingle() * 7, dice.NextSingle());
            field.Move($"mote{i + 1}", Shapes.Rock(.05f, 1).Paint(Hex(i % 3 == 0 ? "A8FFE8" : "FFE9A0"), Look.Glow | Look.NoRim), new(x, y, z),
                t => new() { Move = new(Wave(t + phase, 2, .5f), Wave(t + phase, 3, .4f), Wave(t + phase, 1, .4f)), Scale = .6f + Wave(t + phase, 5, .4f) });
        }
        foreach (var (x, z, width, strength) in (ReadOnlySpan<(float, float, float, float)>)[(-7, -5.4f, 3, .5f), (-3.4f, -7.6f, 2, .4f),
            (1.2f, -5.2f, 3.3f, .42f), (5.8f, -8.4f, 2.4f, .36f)])
            field.Haze.Add(Heaven.Shaft(width, 13.5f, 24, Hex("FFF3C8"), strength).Move(x, 5.4f, z));
        field.Hours.Add(new("day", "forest", Heaven.Dome([(0, "CDEBD0"), (6, "BFE6D2"), (14, "8FD0C0"), (40, "7AC0B4")], (-14, 11, 26, "FFF8D2"))));
        return BattleField.Finished(field, ground, 1.6f, .22f);
    }

    /// <summary>Overdue ones, overgrown already.</summary>
    static void AddLostBooks(Piece ground)
    {
        foreach (var (i, x, z, turn) in new[] { (0, -9.9f, .3f, 24), (1, -10.1f, .4f, 50), (2, -9.8f, .25f, 10), (3, 10.2f, 1, -30), (4, 10.3f, 1.1f, -64) })
        {
            var cover = Library.Covers[i];
            ground.Add(Shapes.Box(.9f, .24f, .66f, .03f).Paint(cover).Add(Shapes.Box(.86f, .16f, .64f).Move(.04f, 0, .03f).Paint("F6E6CC"))
                .At(x, z, turn, 1, .12f + .24f * (i < 3 ? i : i - 3)));
        }
    }
}
