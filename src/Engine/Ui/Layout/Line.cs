/*
 * Lines children up along one axis, reading sizes by axis index so that rows and columns share the
 * code. Arrange first lets ShareOut resize the flexible children, then measures what is left over,
 * then walks the children once and places each with Put. PreferredSize adds up the sizes the
 * children have at that moment, so its answer changes once ShareOut or Stretch has changed them.
 */
using System.Numerics;

namespace Velmora.Engine;

/// <summary>One child after another along one axis: 0 across, 1 down.</summary>
public abstract class Line(int axis) : LayoutGroup
{
    /// <summary>Makes all children as wide (in a column) or high (in a row) as the group.</summary>
    public bool Stretch;

    public override Vector2 PreferredSize(float? width = null)
    {
        var (length, breadth, count) = (0f, 0f, 0);
        foreach (var child in Object.ChildList)
            if (TakesPart(child))
            {
                var size = ((UIRect)child.Placement!).Size;
                length += size[axis];
                breadth = Math.Max(breadth, size[1 - axis]);
                count++;
            }
        length += Spacing[axis] * Math.Max(count - 1, 0);
        return (axis == 0 ? new Vector2(length, breadth) : new Vector2(breadth, length)) + new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W);
    }

    private protected override void Arrange()
    {
        var rect = (UIRect)Object.Placement!;
        var room = rect.Size - new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W);
        ShareOut(room[axis]);
        var left = room[axis] - (PreferredSize()[axis] - (axis == 0 ? Padding.X + Padding.Z : Padding.Y + Padding.W));
        // For a row this is the left edge of the next child, for a column its upper edge, since y
        // runs upwards. Height 300, padding 10 above and below and 100 of content leave 180:
        // Align.Y 1 starts at 290, Align.Y 0 at 110, so the content ends at 10.
        var at = axis == 0 ? Padding.X + left * Align.X : rect.Height - Padding.Y - left * (1 - Align.Y);
        foreach (var child in Object.ChildList)
        {
            if (!TakesPart(child))
                continue;
            var item = (UIRect)child.Placement!;
            if (Stretch)
                item.Size = axis == 0 ? new(item.Width, room.Y) : new(room.X, item.Height);
            if (axis == 0)
                Put(item, new(at, Padding.W + (room.Y - item.Height) * Align.Y));
            else
                Put(item, new(Padding.X + (room.X - item.Width) * Align.X, at - item.Height));
            at += axis == 0 ? item.Width + Spacing.X : -item.Height - Spacing.Y;
        }
    }

    /// <summary>Gives flexible children their shares of what the others leave.</summary>
    void ShareOut(float room)
    {
        var (shares, taken, count) = (0f, 0f, 0);
        foreach (var child in Object.ChildList)
            if (TakesPart(child))
            {
                count++;
                if (child.Get<LayoutItem>() is { Flexible: > 0 } item)
                    shares += item.Flexible;
                else
                    taken += ((UIRect)child.Placement!).Size[axis];
            }
        if (shares == 0)
            return;
        // Room 420, a fixed child of 100 and two gaps of 10 leave 300; shares 1 and 2 then get 100
        // and 200.
        var free = Math.Max(room - taken - Spacing[axis] * (count - 1), 0);
        foreach (var child in Object.ChildList)
            if (TakesPart(child) && child.Get<LayoutItem>() is { Flexible: > 0 } item)
            {
                var rect = (UIRect)child.Placement!;
                var length = Math.Max(free * item.Flexible / shares, axis == 0 ? item.MinWidth : item.MinHeight);
                rect.Size = axis == 0 ? new(length, rect.Height) : new(rect.Width, length);
            }
    }
}

/// <summary>From left to right.</summary>
public sealed class Row : Line
{
    /// <summary>
    /// Children stand in the middle of the height instead of at its top.
    /// </summary>
    public Row() : base(0) => Align = new(0, 0.5f);
}

/// <summary>From top to bottom.</summary>
public sealed class Column : Line
{
    public Column() : base(1) { }
}
