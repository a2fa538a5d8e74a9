/*
 * Keeps the interface layout up to date: changes are only noted in a shared waiting list, and
 * ArrangeWaiting later works it off in one go. Rebuild does the work for one subtree, twice
 * running Fit, which sizes objects from their content, and Arrange, which lets each enabled group
 * place its children. While that runs, _isArranging makes the change notices do nothing, so the
 * sizes it sets don't queue new work. Line and Grid supply the two halves a group needs,
 * PreferredSize for measuring and Arrange for placing, and both skip children that fail TakesPart.
 */
using System.Numerics;

namespace Velmora.Engine;

public abstract partial class LayoutGroup
{
    static readonly List<SceneObject> Waiting = [];
    static bool _isArranging;

    /// <summary>Counts all arrangements that were ever made; a quiet frame adds none.</summary>
    internal static int Count { get; private set; }

    /// <summary>What an object holds or how large it is has changed: it and the groups above will be arranged.</summary>
    internal static void Changed(SceneObject at)
    {
        if (_isArranging)
            return;
        // The object itself is queued even without a group; its parents follow only as long as
        // each has a group or a FitContent. For a text in a Column under a plain object, text and
        // Column are queued and the climb ends at the plain one.
        for (SceneObject? above = at; above is not null; above = above.Parent)
        {
            if (above != at && above.Get<LayoutGroup>() is null && above.Get<FitContent>() is null)
                return;
            if (!Waiting.Contains(above))
                Waiting.Add(above);
        }
    }

    internal static void ChildChanged(SceneObject parent)
    {
        if (!_isArranging && parent.Get<LayoutGroup>() is not null)
            Changed(parent);
    }

    internal static void Resized(SceneObject at)
    {
        // Queues the group alone, not its parents, unlike Changed.
        if (!_isArranging && at.Get<LayoutGroup>() is not null && !Waiting.Contains(at))
            Waiting.Add(at);
    }

    /// <summary>Arranges it and everything in it at once, for whoever needs the sizes now.</summary>
    public void Rebuild() => Rebuild(Object);

    /// <summary>Fits and arranges an object and everything below it at once.</summary>
    public static void Rebuild(SceneObject at)
    {
        // The old value is kept so that a Rebuild called during another doesn't clear the flag for
        // the outer one.
        var outer = _isArranging;
        _isArranging = true;
        for (var pass = 0; pass < 2; pass++)            // texts get their height only once they know their width
        {
            Fit(at);
            Arrange(at);
        }
        _isArranging = outer;
    }

    internal static void ArrangeWaiting()
    {
        if (Waiting.Count == 0)
            return;
        // An object under a waiting one is passed over, as the Rebuild of the upper one goes down
        // to it. The list must stay whole until the loop ends, because IsBelowWaiting searches it.
        for (var i = 0; i < Waiting.Count; i++)
            if (!Waiting[i].IsDestroyed && Waiting[i].IsActive && !IsBelowWaiting(Waiting[i]))
                Rebuild(Waiting[i]);
        Waiting.Clear();
    }

    static bool IsBelowWaiting(SceneObject at)
    {
        for (var above = at.Parent; above is not null; above = above.Parent)
            if (Waiting.Contains(above))
                return true;
        return false;
    }

    internal static void Reset() => Waiting.Clear();

    /// <summary>Sizes from below upwards, so that each can count on what it holds.</summary>
    static void Fit(SceneObject at)
    {
        foreach (var child in at.ChildList)
            if (child.ActiveSelf && !child.IsTemplate)
                Fit(child);
        if (at.Get<FitContent>() is not { IsEnabled: true } fit || ContentOf(at) is not { } content || at.Placement is not UIRect rect)
            return;
        var size = rect.Size;
        // Width comes first because the height of the content can depend on it. Content 180 wide
        // with margin 10 wants 200; a MaxWidth of 150 makes it 150, and the height is then asked
        // for a width of 130.
        if (fit.Width)
            size.X = Math.Min(content.PreferredSize().X + 2 * fit.Margin.X, fit.MaxWidth);
        if (fit.Height)
            size.Y = content.PreferredSize(size.X - 2 * fit.Margin.X).Y + 2 * fit.Margin.Y;
        rect.Size = size;
    }

    /// <summary>
    /// Looks at the object itself, then at its direct children only; the first active child that
    /// can state a size wins.
    /// </summary>
    static IPreferSize? ContentOf(SceneObject at)
    {
        if (at.Get<IPreferSize>() is { } own)
            return own;
        foreach (var child in at.ChildList)
            if (child.ActiveSelf && child.Get<IPreferSize>() is { } held)
                return held;
        return null;
    }

    /// <summary>Places from above downwards, as each may change the room of what it holds.</summary>
    static void Arrange(SceneObject at)
    {
        if (at.Get<LayoutGroup>() is { IsEnabled: true } group)
        {
            Count++;
            group.Arrange();
        }
        for (var i = 0; i < at.ChildList.Count; i++)
            if (at.ChildList[i].ActiveSelf && !at.ChildList[i].IsTemplate)
                Arrange(at.ChildList[i]);
    }

    /// <summary>
    /// The groups cast Placement to UIRect without a check, relying on this test. A child without a
    /// LayoutItem takes part.
    /// </summary>
    private protected static bool TakesPart(SceneObject child) =>
        child is { ActiveSelf: true, IsTemplate: false, Placement: UIRect } && child.Get<LayoutItem>() is not { Ignored: true };

    /// <summary>Puts a child's lower left corner somewhere, seen from the group's lower left corner.</summary>
    private protected static void Put(UIRect child, Vector2 corner)
    {
        child.AnchorMin = child.AnchorMax = Vector2.Zero;
        // The position is that of the pivot: a 100 by 40 child with pivot 0.5 0.5 and corner 10 20
        // goes to 60 40.
        child.AnchoredPosition = corner + child.Size * child.Pivot;
    }
}

/// <summary>One child after another along one axis: 0 across, 1 down.</summary>
public abstract class Line(int axis) : LayoutGroup
{
    /// <summary>Makes all children as wide (in a column) or high (in a row) as the group.</summary>
    public bool Stretch;

    /// <summary>
    /// The width asked for is not used: the children's present sizes decide, which is why Fit
    /// handles children before their parent.
    /// </summary>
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
        // PreferredSize includes the padding and room does not, so the padding is taken off again.
        // The result is below 0 when the children are longer than the room.
        var left = room[axis] - (PreferredSize()[axis] - (axis == 0 ? Padding.X + Padding.Z : Padding.Y + Padding.W));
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
        // Without flexible children all sizes stay, and the division below never meets 0.
        if (shares == 0)
            return;
        var free = Math.Max(room - taken - Spacing[axis] * (count - 1), 0);
        foreach (var child in Object.ChildList)
            if (TakesPart(child) && child.Get<LayoutItem>() is { Flexible: > 0 } item)
            {
                var rect = (UIRect)child.Placement!;
                // The minimum counts after the sharing and takes nothing from the others: 300 free
                // with shares 1 and 2 and a minimum of 150 for the first gives 150 and 200.
                var length = Math.Max(free * item.Flexible / shares, axis == 0 ? item.MinWidth : item.MinHeight);
                rect.Size = axis == 0 ? new(length, rect.Height) : new(rect.Width, length);
            }
    }
}

/// <summary>Cells of one size in rows from the upper left.</summary>
public sealed class Grid : LayoutGroup
{
    public Vector2 CellSize = new(142);
    /// <summary>Cells in a row; 0 takes as many as fit.</summary>
    public int Columns;

    int ColumnsFor(float width) => Columns > 0 ? Columns
        : Math.Max(1, (int)((width - Padding.X - Padding.Z + Spacing.X + 0.01f) / (CellSize.X + Spacing.X)));

    public override Vector2 PreferredSize(float? width = null)
    {
        var count = 0;
        foreach (var child in Object.ChildList)
            if (TakesPart(child))
                count++;
        var columns = ColumnsFor(width ?? ((UIRect)Object.Placement!).Width);
        // Rounds up: 7 children in 3 columns give (7 + 2) / 3 = 3 rows, and no children give 0.
        var rows = (count + columns - 1) / columns;
        // With fewer children than columns only the filled ones count, so Align moves what is
        // really there.
        columns = Math.Min(columns, count);
        return new Vector2(columns, rows) * (CellSize + Spacing) - new Vector2(columns > 0 ? Spacing.X : 0, rows > 0 ? Spacing.Y : 0)
            + new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W);
    }

    private protected override void Arrange()
    {
        var rect = (UIRect)Object.Placement!;
        var columns = ColumnsFor(rect.Width);
        var room = rect.Size - PreferredSize(rect.Width);
        var (left, top) = (Padding.X + room.X * Align.X, rect.Height - Padding.Y - room.Y * (1 - Align.Y));
        var place = 0;
        foreach (var child in Object.ChildList)
        {
            if (!TakesPart(child))
                continue;
            var item = (UIRect)child.Placement!;
            item.Size = CellSize;
            // Whole-number division picks the row: with 3 columns, place 4 is column 1, row 1,
            // both counted from 0.
            Put(item, new(left + place % columns * (CellSize.X + Spacing.X), top - CellSize.Y - place / columns * (CellSize.Y + Spacing.Y)));
            place++;
        }
    }
}
