/*
 * Turns a share of time into a share of the way, by a fixed formula or by a line through points.
 * Eases.At holds the formulas and builds many from others: Out forms by turning an In form round,
 * or the reverse, and InOut forms by joining two halves. Curve serves Ease.Custom, which Eases.At
 * refuses with an exception, so Tween.Eased asks the curve itself. Back and elastic forms leave
 * the range 0 to 1 on their way.
 */
namespace Velmora.Engine;

/// <summary>How a movement gathers and loses speed. Authored files store the numbers: never renumber.</summary>
public enum Ease
{
    /// <summary>
    /// Names without a number count on from Linear, from InSine = 2 to InOutBounce = 31, so
    /// inserting one among them would shift those behind it.
    /// </summary>
    Default = 0, Linear = 1,
    InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc, InBack, OutBack, InOutBack, InElastic, OutElastic, InOutElastic, InBounce, OutBounce, InOutBounce,
    /// <summary>Follows a <see cref="Curve"/>.</summary>
    Custom = 37,
}

public static class Eases
{
    /// <summary>The eased share of the way for a share of the time, both 0 to 1.</summary>
    public static float At(this Ease ease, float t) => ease switch
    {
        Ease.Linear => t,
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
        Ease.InOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Ease.Default or Ease.OutQuad => 1 - Power(1 - t, 2),
        Ease.InQuad => Power(t, 2),
        Ease.InOutQuad => Both(t, 2),
        Ease.InCubic => Power(t, 3),
        Ease.OutCubic => 1 - Power(1 - t, 3),
        Ease.InOutCubic => Both(t, 3),
        Ease.InQuart => Power(t, 4),
        Ease.OutQuart => 1 - Power(1 - t, 4),
        Ease.InOutQuart => Both(t, 4),
        Ease.InQuint => Power(t, 5),
        Ease.OutQuint => 1 - Power(1 - t, 5),
        Ease.InOutQuint => Both(t, 5),
        Ease.InExpo => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
        Ease.OutExpo => t >= 1 ? 1 : 1 - MathF.Pow(2, -10 * t),
        Ease.InOutExpo => Mirrored(Ease.InExpo, t),
        Ease.InCirc => 1 - MathF.Sqrt(1 - t * t),
        Ease.OutCirc => MathF.Sqrt(1 - (t - 1) * (t - 1)),
        Ease.InOutCirc => Mirrored(Ease.InCirc, t),
        Ease.InBack => t * t * (2.70158f * t - 1.70158f),
        Ease.OutBack => 1 - Ease.InBack.At(1 - t),
        Ease.InOutBack => Mirrored(Ease.InBack, t),
        Ease.InElastic => 1 - Ease.OutElastic.At(1 - t),
        Ease.OutElastic => t is <= 0 or >= 1 ? t : MathF.Pow(2, -10 * t) * MathF.Sin((t - 0.075f) * MathF.Tau / 0.3f) + 1,
        Ease.InOutElastic => Mirrored(Ease.InElastic, t),
        Ease.InBounce => 1 - Ease.OutBounce.At(1 - t),
        Ease.OutBounce => Bounce(t),
        Ease.InOutBounce => Mirrored(Ease.InBounce, t),
        _ => throw new ArgumentOutOfRangeException(nameof(ease), ease, "This ease needs a curve."),
    };

    static float Power(float t, int n)
    {
        var result = t;
        for (var i = 1; i < n; i++)
            result *= t;
        return result;
    }

    /// <summary>
    /// The second half is the first one turned round: with n = 2, 0.25 gives 0.125 and 0.75 gives
    /// 0.875.
    /// </summary>
    static float Both(float t, int n) => t < 0.5f ? Power(2 * t, n) / 2 : 1 - Power(2 - 2 * t, n) / 2;

    /// <summary>
    /// Needs an In form, which it plays at double speed to the middle and then turned round.
    /// </summary>
    static float Mirrored(Ease first, float t) => t < 0.5f ? first.At(2 * t) / 2 : 1 - first.At(2 - 2 * t) / 2;

    static float Bounce(float t)
    {
        // Four parabolas that meet at 1, because n equals d * d. Between the meetings they dip to
        // 0.75, 0.9375 and 0.984375.
        const float n = 7.5625f, d = 2.75f;
        return t switch
        {
            < 1 / d => n * t * t,
            < 2 / d => n * (t - 1.5f / d) * (t - 1.5f / d) + 0.75f,
            < 2.5f / d => n * (t - 2.25f / d) * (t - 2.25f / d) + 0.9375f,
            _ => n * (t - 2.625f / d) * (t - 2.625f / d) + 0.984375f,
        };
    }
}

/// <summary>A line through points (time, value) with soft tangents; authored as "0 0, 0.5 1.2, 1 1".</summary>
public sealed class Curve(params (float Time, float Value)[] points)
{
    public float At(float time)
    {
        if (points.Length == 0)
            return 0;
        if (time <= points[0].Time)
            return points[0].Value;
        // The first point not before the time ends the stretch. The one before it is then truly
        // earlier, so Between never divides by 0.
        for (var i = 1; i < points.Length; i++)
            if (time <= points[i].Time)
                return Between(i, time);
        return points[^1].Value;
    }

    float Between(int i, float time)
    {
        var (a, b) = (points[i - 1], points[i]);
        var length = b.Time - a.Time;
        var t = (time - a.Time) / length;
        // Slopes are per unit of time, while t runs from 0 to 1 over the stretch, so they are
        // scaled by its length.
        var (rise0, rise1) = (Slope(i - 1) * length, Slope(i) * length);
        float t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * rise0 + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * rise1;
    }

    float Slope(int i)
    {
        // The slope runs from neighbour to neighbour; an end point uses itself for the missing
        // one. For "0 0, 0.5 1.2, 1 1" the slopes are 2.4, 1 and -0.4.
        var (a, b) = (points[Math.Max(i - 1, 0)], points[Math.Min(i + 1, points.Length - 1)]);
        return b.Time > a.Time ? (b.Value - a.Value) / (b.Time - a.Time) : 0;
    }

    public static Curve Parse(string text) => new([.. text.Split(',', StringSplitOptions.TrimEntries).Select(point =>
    {
        var numbers = point.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return (float.Parse(numbers[0]), float.Parse(numbers[1]));
    })]);
}
