using System.Numerics;

namespace Velmora.Engine;

/// <summary>Something that knows how much room it would like.</summary>
public interface IPreferSize
{
    /// <param name="width">The width it gets, when that is settled already.</param>
    Vector2 PreferredSize(float? width = null);
}

/// <summary>Tells the layout group above what this child needs.</summary>
[Needs(typeof(UIRect))]
public sealed class LayoutItem : Component
{
    /// <summary>Stays where it is: no group places it.</summary>
    public bool Ignored;
    /// <summary>Its share of the room that is left along a row or column; 0 keeps its size.</summary>
    public float Flexible;
    public float MinWidth, MinHeight;
}

/// <summary>Makes the rect as large as its content would like it: a text, a picture, a layout group.</summary>
[Needs(typeof(UIRect))]
public sealed class FitContent : Component
{
    public bool Width = true, Height = true;
    /// <summary>Room around the content.</summary>
    public Vector2 Margin;
    public float MaxWidth = float.MaxValue;

    protected override void Enabled() => LayoutGroup.Changed(Object);
}
