/*
 * Measures the gap anew on each Step, with both edges brought into the parent's coordinates, so
 * the targets may stand elsewhere in the tree and move at any time.
 */
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// Stretches its element over the room between two others, and follows them.
/// <code>&lt;Image style="rule" with="CustomAnchor" CustomAnchor.leftTarget="Name" CustomAnchor.rightTarget="Price"/&gt;</code>
/// </summary>
[Needs(typeof(UIRect))]
public sealed class CustomAnchor : Component
{
    const float Unseen = 0.01f;                                   // canvas units

    public UIRect? LeftTarget, RightTarget;
    public float LeftPadding, RightPadding;

    protected override void FirstActive()
    {
        if (LeftTarget is null || RightTarget is null)
            Log.Warning("::CustomAchor:: --> There are empty anchor target and the component is not running!");
    }

    protected override void Step()
    {
        if (LeftTarget is null || RightTarget is null)
            return;
        var rect = Get<UIRect>()!;
        var left = EdgeOf(LeftTarget, LeftTarget.Area.Max.X) + LeftPadding;
        // Edges at 100 and 300 with paddings of 10 give left 110 and width 180; with a pivot of
        // 0.5, x is then 200. Edges that cross give width 0, not a negative one.
        var width = Math.Max(EdgeOf(RightTarget, RightTarget.Area.Min.X) - RightPadding - left, 0);
        // Smaller differences aren't written, so an element at rest is left alone.
        if (MathF.Abs(rect.Width - width) > Unseen)
            rect.Width = width;
        var x = left + width * rect.Pivot.X;
        if (MathF.Abs(Object.LocalPosition.X - x) > Unseen)
            Object.LocalPosition = Object.LocalPosition with { X = x };
    }

    /// <summary>As this element's parent sees it.</summary>
    float EdgeOf(UIRect target, float x)
    {
        var at = target.Object.ToWorld(new(x, 0, 0));
        return Object.Parent?.ToLocal(at).X ?? at.X;
    }
}
