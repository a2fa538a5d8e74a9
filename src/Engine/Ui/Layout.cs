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

/// <summary>
/// Places its active children one after another and sizes itself when a <see cref="FitContent"/> stands beside it.
/// It works once in a frame, after everything has moved, and only when something changed; <see cref="Rebuild"/> does it at once.
/// </summary>
[Needs(typeof(UIRect))]
public abstract partial class LayoutGroup : Component, IPreferSize
{
    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 Padding;
    /// <summary>Between children: across, down.</summary>
    public Vector2 Spacing;
    /// <summary>Where the children stand when there is room left: 0 0 lower left, 0.5 0.5 middle, 0 1 upper left.</summary>
    public Vector2 Align = new(0, 1);

    public abstract Vector2 PreferredSize(float? width = null);

    private protected abstract void Arrange();

    protected override void Enabled() => Changed(Object);
}

/// <summary>From left to right.</summary>
public sealed class Row : Line
{
    public Row() : base(0) => Align = new(0, 0.5f);
}

/// <summary>From top to bottom.</summary>
public sealed class Column : Line
{
    public Column() : base(1) { }
}
