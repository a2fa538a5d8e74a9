using System.Numerics;

namespace Velmora.Engine;

/// <summary>A Catmull-Rom line through points.</summary>
public static class SmoothLine
{
    /// <summary>The place after a share of the points' intervals; shares outside 0 to 1 go on straight.</summary>
    public static Vector3 At(ReadOnlySpan<Vector3> points, float share)
    {
        if (points.Length < 2)
            return points.Length == 0 ? default : points[0];
        var at = Math.Clamp(share, 0, 1) * (points.Length - 1);
        var i = Math.Min((int)at, points.Length - 2);
        var t = at - i;
        var (b, c) = (points[i], points[i + 1]);
        var a = i > 0 ? points[i - 1] : b + (b - c);
        var d = i + 2 < points.Length ? points[i + 2] : c + (c - b);
        return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * (t * t) + (3 * b - a - 3 * c + d) * (t * t * t));
    }
}
