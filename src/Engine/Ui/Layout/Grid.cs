/*
 * Lays out children as equal cells, row after row, by turning a running number into a column and a
 * row. The column count comes from the width, so measuring and placing both ask ColumnsFor and
 * agree as long as they pass the same width. Arrange sets CellSize on each child that takes part;
 * the children's own sizes play no role.
 */
using System.Numerics;

namespace Velmora.Engine;

/// <summary>Cells of one size in rows from the upper left.</summary>
public sealed class Grid : LayoutGroup
{
    public Vector2 CellSize = new(142);
    /// <summary>Cells in a row; 0 takes as many as fit.</summary>
    public int Columns;

    /// <summary>
    /// One gap is added to the width because n cells have only n - 1 gaps: with no padding, gaps of
    /// 10 and width 446, 456.01 / 152 gives 3.
    /// </summary>
    int ColumnsFor(float width) => Columns > 0 ? Columns
        : Math.Max(1, (int)((width - Padding.X - Padding.Z + Spacing.X + 0.01f) / (CellSize.X + Spacing.X)));

    public override Vector2 PreferredSize(float? width = null)
    {
        var count = 0;
        foreach (var child in Object.ChildList)
            if (TakesPart(child))
                count++;
        var columns = ColumnsFor(width ?? ((UIRect)Object.Placement!).Width);
        var rows = (count + columns - 1) / columns;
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
            Put(item, new(left + place % columns * (CellSize.X + Spacing.X), top - CellSize.Y - place / columns * (CellSize.Y + Spacing.Y)));
            place++;
        }
    }
}
