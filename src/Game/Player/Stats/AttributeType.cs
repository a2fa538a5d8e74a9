using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>The six attributes, in the order of tables and requests.</summary>
public enum AttributeType { None, Str, Int, Vit, Men, Spd, Dex }

public static class AttributeValues
{
    /// <summary>What each of the six multiplies, in the order of their types.</summary>
    public static float[] Factors(this Stats stats) =>
        [stats.StrImprove, stats.IntImprove, stats.VitImprove, stats.MenImprove, stats.SpdImprove, stats.DexImprove];

    public static float Of(this AttributesStats stats, AttributeType type) => type switch
    {
        AttributeType.Str => stats.Str,
        AttributeType.Int => stats.Int,
        AttributeType.Vit => stats.Vit,
        AttributeType.Men => stats.Men,
        AttributeType.Spd => stats.Spd,
        AttributeType.Dex => stats.Dex,
        _ => 0,
    };
}
