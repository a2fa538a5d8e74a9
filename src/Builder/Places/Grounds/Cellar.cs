using System.Numerics;
using Velmora.Builder.Modelling;
using Velmora.Builder.Places.Parts;
using static Velmora.Builder.Modelling.Palette;

namespace Velmora.Builder.Places;

/// <summary>s161. Below the restaurant: barrels, bars, and a table that waits for its guests.</summary>
static class Cellar
{
    public static Scenery Build()
    {
        var field = BattleField.Ground("s161");
        var cellar = new Piece();
        Vector3 stone = Hex("9A8CAE");
        for (var i = -3; i <= 3; i++)
        {
            var (x, z) = (MathF.Sin(i * .42f) * 11.4f, -MathF.Cos(i * .42f) * 9.6f + .4f);
            var bay = Shapes.Box(4.9f, 7, .5f).Move(0, 3.5f, -.5f).Paint(stone * .82f)
                .Add(Shapes.Extrude([(-2.4f, 0), (-1.75f, 0), .. Shape.Arc(1.75f, MathF.PI, 0, 12).Select(p => (p.X, p.Y + 2.3f)), (1.75f, 0),
                (2.4f, 0), (2.4f, 7), (-2.4f, 7)], .7f).Paint(stone));
            bay.Add(Shapes.Box(.9f, .3f, 1).Move(-2.4f, 2.25f, .05f).Add(Shapes.Box(.9f, .4f, 1).Move(-2.4f, .2f, .05f)).Paint(stone * 1.08f));
            if (i is -3 or 3 or 0)
                for (var bar = -3; bar <= 3; bar++)
                    bay.Add(Shapes.Cylinder(.05f, .05f, 4, 5).Move(bar * .48f, 2, .05f).Paint(House.Iron));
            else
                bay.Add(Cask().Scale(1.15f).Move(0, 0, .55f)).Add(Cask().Scale(.9f).Move(0, 2.45f, .3f));
            cellar.Add(bay.At(x, z, -i * 24));
        }
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-9.8f, -2.4f), (-9, -3.4f), (9.6f, -2.6f), (10.2f, -1.5f), (-10.4f, 1)])
            cellar.Add(Market.Barrel().At(x, z, 0, 1.15f));
        cellar.Add(Market.Crate().At(8.8f, -3.8f, 20, .9f)).Add(Market.Crate().At(9, -3.7f, 40, .6f, .9f)).Add(Market.Crate().At(-11, -.6f, 12));
        field.Add(Shapes.Disc(40, 32).Move(0, -.04f, -6).Paint("7A6E94", Look.NoRim))
            .Add(BattleField.Floor(Hex("C8B8C4"), Hex("94869E"), Hex("D99A62"), Hex("A093AC")));
        Vector3[] torches = [new(-6.7f, 2.9f, -6.9f), new(-2.3f, 2.9f, -8.3f), new(2.3f, 2.9f, -8.3f), new(6.7f, 2.9f, -6.9f)];
        for (var i = 0; i < torches.Length; i++)
        {
            cellar.Add(Shapes.Cylinder(.06f, .1f, .6f, 7).Turn(18).Move(torches[i] - new Vector3(0, .3f, .08f)).Paint(House.Timber));
            if (i is 0 or 3)
                continue;
            Furniture.AddFire(field, $"torch{i}_", torches[i], .55f);
        }
        BattleField.AddLamps(field, torches);
        field.Hours.Add(new("deep", "inn", Heaven.Dome([(0, "33284E"), (30, "241C3C")])) { Shine = [Hex("FFA850")] });
        return BattleField.Finished(field, cellar, 5, .3f);
    }

    /// <summary>A cask lying on its side, its lid to the front.</summary>
    static Mesh Cask() => Shapes.SoftLathe([(.86f, 0), (1.02f, .8f), (.86f, 1.6f)], 18, 8).Turn(90).Move(0, 1.04f, -.9f).Paint("A8704A")
        .Add(Shapes.Disc(.84f, 18).Turn(90).Move(0, 1.04f, .62f).Paint("C08A56"))
        .Add(Shapes.Ring(.9f, .06f, 18, 4).Turn(90).Move(0, 1.04f, .58f).Paint(House.Iron))
            .Add(Shapes.Cylinder(.05f, .05f, .22f, 6).Turn(90).Move(0, .55f, .72f).Paint(Gold, Look.Metal));
}
