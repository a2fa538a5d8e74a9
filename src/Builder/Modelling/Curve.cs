/*
 * Finds the stretch between two points that t falls in and bends a cubic through it, with the
 * points on either side setting the slopes.
 */
namespace Velmora.Builder.Modelling;

/// <summary>A smooth line through points, from 0 to 1.</summary>
public sealed class Curve(params Vector3[] points)
{
    public Vector3 At(float t)
    {
        var place = Math.Clamp(t, 0, 1) * (points.Length - 1);
        // Capped so that t = 1 ends the last stretch; it takes two points at least. With four, t =
        // .5 gives place 1.5, halfway from points[1] to points[2].
        var i = Math.Min((int)place, points.Length - 2);
        var from = points[i];
        var to = points[i + 1];
        var before = i > 0 ? points[i - 1] : 2 * from - to;
        var after = i + 2 < points.Length ? points[i + 2] : 2 * to - from;
        return Between(before, from, to, after, place - i);
    }

    public Vector3 Direction(float t)
    {
        var way = At(Math.Min(t + .004f, 1)) - At(Math.Max(t - .004f, 0));
        return way.LengthSquared() > 1e-14f ? Vector3.Normalize(way) : Vector3.UnitY;
    }

    // Knots spaced by the root of the distance: no loops where points stand unevenly.
    static Vector3 Between(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t)
    {
        var ab = Gap(a, b);
        var bc = Gap(b, c);
        var cd = Gap(c, d);
        // Times bc, as t runs from 0 to 1 over this stretch; with equal gaps it comes to (c - a) /
        // 2.
        var leaving = ((b - a) / ab - (c - a) / (ab + bc) + (c - b) / bc) * bc;
        var arriving = ((c - b) / bc - (d - b) / (bc + cd) + (d - c) / cd) * bc;
        var t2 = t * t;
        var t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * b + (t3 - 2 * t2 + t) * leaving + (3 * t2 - 2 * t3) * c + (t3 - t2) * arriving;
    }

    /// <summary>
    /// The lower bound keeps points on one spot from dividing by zero.
    /// </summary>
    static float Gap(Vector3 a, Vector3 b) => MathF.Max(MathF.Sqrt(Vector3.Distance(a, b)), 1e-4f);
}
