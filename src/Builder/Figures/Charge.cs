/*
 * Turns a charge into a thin mesh. Shape picks the corners, Flat extrudes them and drops the
 * outline, and Round supplies the points on the moon's arcs. None, like an unknown value, gives an
 * empty mesh, so callers needn't treat it apart.
 */
namespace Velmora.Builder.Figures;

/// <summary>What is embroidered on a tabard or painted on a shield.</summary>
public enum Charge { None, Star, Cross, Crown, Sword, Leaf, Moon, Bowl }

public static class Charges
{
    /// <summary>A thin plate, about one unit high, looking to +z.</summary>
    public static Mesh Shape(Charge charge, float depth = .05f) => charge switch
    {
        Charge.Star => Flat(depth, [.. Enumerable.Range(0, 16).Select(i =>
        {
            // Sixteen corners, 22.5 degrees apart, starting at the top: four long tips at .52,
            // four short ones at .33 between them, and a notch at .17 after each tip. So i = 0
            // gives (0, .52) and i = 1 about (.065, .157).
            var radius = i % 2 == 1 ? .17f : i % 4 == 2 ? .33f : .52f;
            return (MathF.Sin(i * MathF.PI / 8) * radius, MathF.Cos(i * MathF.PI / 8) * radius);
        })]),
        Charge.Cross => Flat(depth, [(-.11f, .5f), (.11f, .5f), (.11f, .2f), (.4f, .2f), (.4f, -.04f), (.11f, -.04f), (.11f, -.5f),
            (-.11f, -.5f), (-.11f, -.04f), (-.4f, -.04f), (-.4f, .2f), (-.11f, .2f)]),
        Charge.Crown => Flat(depth, [(-.4f, -.3f), (.4f, -.3f), (.48f, .28f), (.22f, .02f), (0, .42f), (-.22f, .02f), (-.48f, .28f)]),
        Charge.Sword => Flat(depth, [(0, .55f), (.09f, .42f), (.08f, -.14f), (.27f, -.14f), (.27f, -.23f), (.05f, -.23f), (.05f, -.5f),
            (-.05f, -.5f), (-.05f, -.23f), (-.27f, -.23f), (-.27f, -.14f), (-.08f, -.14f), (-.09f, .42f)]),
        Charge.Leaf => Flat(depth, [(0, .5f), (.2f, .25f), (.24f, 0), (.05f, -.3f), (.04f, -.5f), (-.04f, -.5f), (-.05f, -.3f), (-.24f, 0), (-.2f, .25f)]),
        Charge.Moon => Flat(depth, [.. Enumerable.Range(0, 9).Select(i => Round(.45f, 0, 40 + i * 35)),
            .. Enumerable.Range(1, 7).Select(i => Round(.36f, .16f, 312 - i * 33))]),
        Charge.Bowl => Flat(depth, [(-.5f, .12f), (.5f, .12f), (.42f, -.16f), (.2f, -.36f), (.22f, -.45f), (-.22f, -.45f), (-.2f, -.36f), (-.42f, -.16f)])
            .Add(Flat(depth, [(-.2f, .2f), (-.12f, .36f), (-.2f, .5f), (-.1f, .5f), (-.03f, .36f), (-.1f, .2f)]))
            .Add(Flat(depth, [(.1f, .2f), (.18f, .36f), (.1f, .5f), (.2f, .5f), (.27f, .36f), (.2f, .2f)])),
        _ => new Mesh(),
    };

    static Mesh Flat(float depth, ReadOnlySpan<(float, float)> outline) => Extrude(outline, depth).WithoutOutline();

    /// <summary>
    /// Degrees count from +x towards +y, around a centre moved aside in x. The moon goes out along
    /// one arc and back along the other: at 180 degrees they pass x = -.45 and .16 - .36 = -.2,
    /// which leaves it .25 thick there.
    /// </summary>
    static (float, float) Round(float radius, float aside, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return (aside + cos * radius, sin * radius);
    }
}
