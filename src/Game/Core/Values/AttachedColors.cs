using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A colour that goes with a member of an enumeration, 0 to 1 each.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ColorValueAttribute(float r, float g, float b, float a) : Attribute
{
    public Color ColorValue { get; } = new(r, g, b, a);
}

/// <summary>A gradient that goes with a member of an enumeration: from top to bottom, or by its four corners.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ColorGradientValueAttribute(string topLeft, string topRight, string bottomLeft, string bottomRight) : Attribute
{
    public ColorGradientValueAttribute(string top, string bottom) : this(top, top, bottom, bottom) { }

    public TextGradient ColorValue { get; } = new(Color.Parse(topLeft), Color.Parse(topRight), Color.Parse(bottomLeft), Color.Parse(bottomRight));
}
