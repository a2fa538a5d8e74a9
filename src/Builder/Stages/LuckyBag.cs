/*
 * Models a lucky bag as two meshes, the cloth and whatever trims it. At swings one side profile,
 * line, round the upright axis, and cloth, rim band and lining are sampled from it, so they share
 * the same pleats. Mix blends the shut and the open measures, so neck, ring and cord widen
 * together with open.
 */
namespace Velmora.Builder.Stages;

/// <summary>Cloth, a golden cord, and 福 upside down, for luck has arrived. A good metre high.</summary>
static class LuckyBag
{
    /// <param name="open">0 tied up, 1 wide open.</param>
    public static (Mesh Cloth, Mesh Trimmings) Build(float open)
    {
        float Mix(float shut, float wide) => float.Lerp(shut, wide, open);
        var line = new Curve([new(.10f, 0, 0), new(.50f, .05f, 0), new(Mix(.60f, .66f), .34f, 0), new(Mix(.42f, .58f), .70f, 0),
            new(Mix(.20f, .47f), .88f, 0), new(Mix(.30f, .55f), 1.03f, 0), new(Mix(.36f, .66f), 1.16f, 0)]);
        Vector3 At(float u, float v, float inside)
        {
            var p = line.At(v);
            // No folds up to v = .42, then a rise to 1 at v = 1, so the belly stays round. Max
            // spares Pow a negative base, which would give NaN.
            var folds = MathF.Pow(MathF.Max(0, (v - .42f) / .58f), 1.2f);
            var (sin, cos) = MathF.SinCos(u * MathF.Tau);
            // 11 is a whole number, so the pleats meet where u = 1 closes on u = 0.
            var radius = (p.X - inside) * (1 + .062f * folds * MathF.Cos(u * MathF.Tau * 11));
            return new(sin * radius, p.Y + .035f * folds * folds * MathF.Cos(u * MathF.Tau * 11 + .5f), cos * radius * .96f);
        }
        var cloth = Grid((u, v) => At(u, v, 0), 66, 18).Smooth(70).Each(static v => v with { Uv = new(.5f / BagCloths.Length, .5f) });
        // The band lies .012 outside the cloth. The lining lies .03 inside, and its 1 - u turns
        // the faces inward.
        var bag = Grid((u, v) => At(u, .93f + v * .072f, -.012f), 66, 2).Smooth(70).WithoutOutline().Paint("FFCF5E")
            .Add(Grid((u, v) => At(1 - u, .62f + v * .37f, .03f), 66, 8).Smooth(70).WithoutOutline().Paint("FFB84A", Look.Glow));
        bag.Add(Ring(Mix(.23f, .50f), .05f, 40, 8).Move(0, .88f, 0).Add(Ball(.07f).Move(0, .875f, Mix(.26f, .52f))).Paint(Gold, Look.Metal));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            bag.Add(Tube([new(side * .08f, .87f, Mix(.30f, .50f)), new(side * .30f, .80f, Mix(.50f, .60f)), new(side * .43f, .62f, .60f)], .028f, along: 10,
                around: 7).Paint(Gold, Look.Metal))
                .Add(Ball(.055f).Move(side * .43f, .60f, .60f).Paint("FFE6A8", Look.Metal))
                .Add(Cylinder(.085f, .02f, .19f, 12).Move(side * .44f, .48f, .60f).Paint(Ivory));
        return (cloth, bag.Add(Cylinder(.30f, .30f, .05f, 36).Turn(90).Move(0, 0, 0).Paint(Gold, Look.Metal)
            .Add(Cylinder(.25f, .25f, .06f, 36).Turn(90).Move(0, 0, .004f).Paint("FFF6E0"))
            .Turn(-5).Move(0, .42f, .64f)));
    }
}
