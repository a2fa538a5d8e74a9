using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The six attributes, in the order of tables and requests.</summary>
public enum AttributeType { None, Str, Int, Vit, Men, Spd, Dex }

public static class AttributeValues
{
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
