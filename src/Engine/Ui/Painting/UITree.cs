/*
 * Goes through the objects under the active canvases, either to draw them (Paint) or to collect
 * what lies under a point (Hit). Both take their starting points from Canvases and visit a parent
 * before its children, so hits come out back to front and PointerEvents reverses them. A nested
 * canvas with a rank other than 0 is left out on the way down and walked on its own, so what its
 * parents impose is looked up by climbing from it. Cut, lift and the scrolled list travel down by
 * value and can't leak to siblings.
 */
using System.Numerics;

namespace Velmora.Engine;

/// <summary>Walks the interface in the order in which it is drawn.</summary>
static class UITree
{
    /// <summary>
    /// Shared by both walks: starting one while a loop over it still runs would change the list and
    /// make that loop throw.
    /// </summary>
    static readonly List<Canvas> Order = [];

    /// <summary>Canvases that are drawn on their own: the topmost ones and those with an order of their own, lowest first.</summary>
    static List<Canvas> Canvases()
    {
        Order.Clear();
        foreach (var canvas in Canvas.Active)
            if (StandsAlone(canvas))
                Order.Add(canvas);
        // Ranks 2, 0, 1 become 0, 2, 1 and then 0, 1, 2.
        for (var i = 1; i < Order.Count; i++)           // few and mostly sorted; equal ones keep their order
            for (var j = i; j > 0 && Order[j - 1].Rank > Order[j].Rank; j--)
                (Order[j - 1], Order[j]) = (Order[j], Order[j - 1]);
        return Order;
    }

    /// <summary>
    /// A nested canvas of rank 0 is met in the walk of the one above; listing it too would draw and
    /// hit it twice. Must agree with the rank checks in Hit and Paint.
    /// </summary>
    static bool StandsAlone(Canvas canvas) => canvas.Rank != 0 || canvas.Object.Parent?.GetAbove<Canvas>() is null;

    public static void Hit(Vector2 point, List<PointerHit> hits)
    {
        foreach (var canvas in Canvases())
            if (IsReached(canvas.Object.Parent))
                Hit(canvas.Object, point, hits, inside: false);
    }

    static bool IsReached(SceneObject? above)
    {
        for (; above is not null; above = above.Parent)
            if (!LetsTouchesThrough(above))
                return false;
        return true;
    }

    static bool LetsTouchesThrough(SceneObject at)
    {
        foreach (var component in at.ComponentList)
            if (component is TouchReceiver { IsEnabled: false } or CanvasGroup { BlocksTouches: false, IsEnabled: true })
                return false;
        return true;
    }

    static void Hit(SceneObject at, Vector2 point, List<PointerHit> hits, bool inside)
    {
        if (!at.ActiveSelf || at.IsDestroyed || at.IsTemplate)
            return;
        // Blockers are sought in a pass of their own, as one may come after the graphic in the
        // component list. Returning drops the children too; a mask seen from its edge also blocks.
        foreach (var component in at.ComponentList)
            switch (component)
            {
                case Canvas canvas when !canvas.IsEnabled || inside && canvas.Rank != 0:
                case TouchReceiver { IsEnabled: false }:
                case CanvasGroup { BlocksTouches: false, IsEnabled: true }:
                case Mask { IsEnabled: true } when !(ToLocal(at, point) is { } local && ((UIRect)at.Placement!).Area.Contains(local)):
                    return;
            }
        foreach (var component in at.ComponentList)
            if (component is Graphic { CatchesTouches: true, IsEnabled: true } graphic && ToLocal(at, point) is { } local && graphic.IsHit(local))
            {
                hits.Add(new(at, new Vector3(point, 0)));
                // A hit names the object, not the graphic, so one is enough.
                break;
            }
        foreach (var child in at.ChildList)
            Hit(child, point, hits, inside: true);
    }

    /// <summary>A point of the canvas as an object sees it; null when the object is seen from its edge.</summary>
    public static Vector2? ToLocal(SceneObject at, Vector2 point)
    {
        var m = at.Matrix;
        var area = m.M11 * m.M22 - m.M12 * m.M21;
        if (MathF.Abs(area) < 1e-9f)
            return null;
        var (x, y) = (point.X - m.M41, point.Y - m.M42);
        // Inverts the matrix by hand. With scale 2 and position (100, 50), the point (120, 60)
        // gives x 20, y 10, area 4, and so (10, 5).
        return new((x * m.M22 - y * m.M21) / area, (y * m.M11 - x * m.M12) / area);
    }

    /// <summary>Rows and cells of a list don't reach further beyond their rects.</summary>
    static readonly Vector2 Reach = new(60);

    /// <summary>What an element gets from those above it.</summary>
    /// <param name="List">The content of a scroll view: what of it lies outside the view is passed by.</param>
    readonly record struct Surroundings(Area Cut, float Lift, bool IsInside, SceneObject? List = null);

    public static void Paint(Painter painter)
    {
        var picture = new Area(-Canvas.Size / 2, Canvas.Size / 2);
        foreach (var canvas in Canvases())
            Paint(canvas.Object, painter, new(picture, 0, false), AlphaAbove(canvas.Object.Parent));
    }

    static float AlphaAbove(SceneObject? above)
    {
        var alpha = 1f;
        for (; above is not null; above = above.Parent)
            if (above.Get<CanvasGroup>() is { IsEnabled: true } group)
                alpha *= group.Alpha;
        return alpha;
    }

    static void Paint(SceneObject at, Painter painter, in Surroundings around, float alpha = 1)
    {
        if (!at.ActiveSelf || at.IsDestroyed || at.IsTemplate)
            return;
        foreach (var component in at.ComponentList)
            switch (component)
            {
                case Canvas canvas when !canvas.IsEnabled || around.IsInside && canvas.Rank != 0:
                    return;
                case CanvasGroup { IsEnabled: true } group:
                    alpha *= Math.Clamp(group.Alpha, 0, 1);
                    break;
            }
        if (alpha <= 0)
            return;
        if (alpha >= 1)
        {
            PaintSeen(at, painter, around);
            return;
        }
        // The subtree fades as one group. Its children start again at alpha 1, or they would fade
        // twice.
        var fading = painter.BeginGroup();
        PaintSeen(at, painter, around);
        painter.EndGroup(fading, alpha);
    }

    static void PaintSeen(SceneObject at, Painter painter, Surroundings around)
    {
        Control? control = null;
        Mask? mask = null;
        foreach (var component in at.ComponentList)
            if (component is Control own)
                control = own;
            else if (component is Mask { IsEnabled: true } edge)
                mask = edge;
            else if (component is ScrollView view)
                around = around with { List = view.Content?.Object };
        // Comes before the graphics and before Press is read for the lift below.
        control?.Animate(GameTime.RealDelta);
        foreach (var component in at.ComponentList)
            if (component is Graphic { IsEnabled: true } graphic)
            {
                (painter.At, painter.Cut, painter.Material) = (OnCanvas(at, around.Lift), around.Cut, graphic.Material);
                graphic.Paint(painter);
            }
            else if (component is IDrawnInPlace thing && component.IsEnabled)
                painter.Thing(thing);
        // Only the children move, as the element's own graphics are painted already. Rise 6, Drop
        // 4 and Press 0.5 at scale 1 lift them by 4.
        if (control is { TargetGraphic: Image { Frame: { } frame } image } && image.Object == at)
            around = around with { Lift = around.Lift + (frame.Rise - frame.Drop * control.Press) * frame.ScaleAt(image.Rect.Height) };
        // Cuts the children only; nested masks leave their common part.
        if (mask is not null)
            around = around with { Cut = around.Cut.Cut(AreaOf(at)) };
        around = around with { IsInside = true };
        for (var i = 0; i < at.ChildList.Count; i++)
            if (at != around.List || IsNear(at.ChildList[i], around.Cut))
                Paint(at.ChildList[i], painter, around);
    }

    /// <summary>
    /// With the view's lower edge at 0, a row whose top is at -50 is still painted, one at -70
    /// isn't. Without a UIRect there is nothing to measure, so it is painted.
    /// </summary>
    static bool IsNear(SceneObject row, Area view) => row.Placement is not UIRect || new Area(view.Min - Reach, view.Max + Reach).Overlaps(AreaOf(row));

    static Matrix3x2 OnCanvas(SceneObject at, float lift)
    {
        var m = at.Matrix;
        return new(m.M11, m.M12, m.M21, m.M22, m.M41, m.M42 + lift);
    }

    /// <summary>The area of the canvas that an element takes, as a box that isn't turned.</summary>
    public static Area AreaOf(SceneObject at) => ((UIRect)at.Placement!).Area.Moved(OnCanvas(at, default));
}
