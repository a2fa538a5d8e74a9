/*
 * Turns the anchor, pivot, pos, size and margin attributes of an interface element into the layout
 * values of its UIRect. Set is the entry: it resolves the anchor first, because the default pivot
 * and the margin both depend on it. Text that can't be read is reported to the MarkupFaults passed
 * along, with the attribute it came from.
 */
using System.Numerics;
using System.Xml.Linq;

namespace Velmora.Engine;

/// <summary>Reads where an element of the interface stands.</summary>
static class RectText
{
    public static void Set(UIRect rect, XElement element, MarkupFaults faults)
    {
        var (anchor, pivot, pos, size, margin) = (element.Attribute("anchor"), element.Attribute("pivot"), element.Attribute("pos"), element.Attribute("size"),
            element.Attribute("margin"));
        // Margin is left out of this test, so an element with only a margin still fills its
        // parent, inset by that margin.
        if (anchor is null && pivot is null && pos is null && size is null)
        {
            rect.Fill();
            SetMargin(rect, margin, faults);
            return;
        }
        var (min, max) = (new Vector2(0.5f), new Vector2(0.5f));
        if (anchor is not null && !TryAnchor(anchor.Value, out min, out max))
            faults.Add(anchor, $"'{anchor.Value}' is no anchor: write words (left center right wide, top middle bottom tall, fill), two or four shares.");
        (rect.AnchorMin, rect.AnchorMax) = (min, max);
        // Without a pivot, the middle of the anchors serves: "left top" gives (0, 1), "fill" gives
        // (0.5, 0.5).
        rect.Pivot = pivot is null ? (min + max) / 2 : Pair(pivot, faults);
        rect.SizeDelta = size is null ? Vector2.Zero : Pair(size, faults);
        rect.AnchoredPosition = pos is null ? Vector2.Zero : Pair(pos, faults);
        // Has to follow the anchors, which decide the axes a margin applies to.
        SetMargin(rect, margin, faults);
    }

    /// <summary>Only where the rect is stretched.</summary>
    static void SetMargin(UIRect rect, XAttribute? margin, MarkupFaults faults)
    {
        if (margin is null)
            return;
        if (!AuthoredText.TryRead(margin.Value, typeof(Vector4), out var value))
            faults.Add(margin, $"'{margin.Value}' is no margin: write one number, two (sides, top and bottom) or four (left, top, right, bottom).");
        // Starts from the present offsets so that an axis that isn't stretched keeps its own.
        var (m, min, max) = ((Vector4)value!, rect.OffsetMin, rect.OffsetMax);
        if (rect.AnchorMin.X != rect.AnchorMax.X)
            (min.X, max.X) = (m.X, -m.Z);
        // Y points up, so the bottom margin goes to the minimum: stretched both ways, "1 2 3 4"
        // gives OffsetMin (1, 4) and OffsetMax (-3, -2).
        if (rect.AnchorMin.Y != rect.AnchorMax.Y)
            (min.Y, max.Y) = (m.W, -m.Y);
        (rect.OffsetMin, rect.OffsetMax) = (min, max);
    }

    static Vector2 Pair(XAttribute attribute, MarkupFaults faults)
    {
        if (AuthoredText.TryRead(attribute.Value, typeof(Vector2), out var value))
            return (Vector2)value!;
        faults.Add(attribute, $"'{attribute.Value}' is no pair of numbers.");
        return default;
    }

    static bool TryAnchor(string text, out Vector2 min, out Vector2 max)
    {
        (min, max) = (new(0.5f), new(0.5f));
        if (AuthoredText.Numbers(text, 4, out var n) && text.Contains(' '))
        {
            (min, max) = (new(n[0], n[1]), new(n[2], n[3]));
            return true;
        }
        if (AuthoredText.Numbers(text, 2, out n))
        {
            min = max = new(n[0], n[1]);
            return true;
        }
        // Each word changes only its own axis, except fill; an axis not named stays at 0.5. "left
        // tall" gives (0, 0) to (0, 1).
        foreach (var word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            switch (word.ToLowerInvariant())
            {
                case "left": min.X = max.X = 0; break;
                case "right": min.X = max.X = 1; break;
                case "wide": (min.X, max.X) = (0, 1); break;
                case "top": min.Y = max.Y = 1; break;
                case "bottom": min.Y = max.Y = 0; break;
                case "tall": (min.Y, max.Y) = (0, 1); break;
                case "fill": (min, max) = (Vector2.Zero, Vector2.One); break;
                // Changes nothing, so it doesn't undo an earlier word: "left center" stays left.
                case "center" or "middle": break;
                default: return false;
            }
        return true;
    }
}
