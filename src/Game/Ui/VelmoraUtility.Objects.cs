using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

public static partial class VelmoraUtility
{
    /// <summary>The first of this name below, or at this path with "/", depth first.</summary>
    public static SceneObject? FindChildByRecursive(SceneObject parent, string name)
    {
        if (parent.Child(name) is { } near)
            return near;
        foreach (var child in parent.Children)
            if (FindChildByRecursive(child, name) is { } found)
                return found;
        return null;
    }

    public static void ResetLocalTransform(SceneObject at, bool resetRotation)
    {
        at.LocalPosition = Vector3.Zero;
        at.LocalScale = Vector3.One;
        if (resetRotation)
            at.LocalRotation = Quaternion.Identity;
    }

    /// <summary>Switches its children, then itself.</summary>
    public static void SetActiveAllChild(SceneObject at, bool enable)
    {
        foreach (var child in at.Children)
            child.SetActive(enable);
        at.SetActive(enable);
    }

    public static void SetLayerRecursively(SceneObject? at, int layer) => at?.SetLayerBelow(layer);

    public static void SetAllObjectLayer(SceneObject? at, int layer) => SetLayerRecursively(at, layer);

    /// <summary>Covers its parent.</summary>
    public static void ReAlignToFullScreen(UIRect rect) => rect.Fill();

    /// <summary>Where the camera sees a point of the scene, in pixels from the middle of the picture.</summary>
    public static Vector2 WorldToScreenPosition(Camera camera, Vector3 position)
    {
        var at = camera.WorldToScreen(position);
        return new Vector2(at.X, at.Y) - Screen.Size / 2;
    }

    /// <summary>Moves the pivot and leaves the rect where it is.</summary>
    public static void SetPivot(UIRect rect, Vector2 pivot)
    {
        var way = rect.Size * (rect.Pivot - pivot);
        rect.Pivot = pivot;
        rect.Object.LocalPosition -= new Vector3(way, 0);
    }

    /// <summary>Hangs it on other anchors in its present size.</summary>
    public static void SetAnchor(UIRect rect, Vector2 anchorMin, Vector2 anchorMax)
    {
        var size = rect.Size;
        (rect.AnchorMin, rect.AnchorMax) = (anchorMin, anchorMax);
        rect.Size = size;
    }

    /// <summary>Its pivot stays in its place.</summary>
    public static void SetRectTransformSize(UIRect rect, Vector2 size) => rect.Size = size;

    /// <summary>From 1000 on the colours are gradients.</summary>
    public static void SetColor(Label label, DefaultTextColor color)
    {
        var isGradient = (int)color >= 1000;
        label.Gradient = isGradient ? CommonFunc.GetColorGradientValue(color) : null;
        label.Color = isGradient ? Color.White : CommonFunc.GetColorValue(color);
    }

    public static void SetColor(Label label, Color color) => (label.Gradient, label.Color) = (null, color);

    public static void SetAlpha(RawImage image, float alpha) => image.Alpha = alpha;
}
