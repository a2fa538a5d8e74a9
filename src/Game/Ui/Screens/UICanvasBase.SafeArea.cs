using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

public abstract partial class UICanvasBase
{
    static readonly Vector2 Beyond = new(0.01f);

    protected static Vector2 safeAreaAnchorMin, safeAreaAnchorMax = Vector2.One;
    protected static Vector2 reverseSafeAreaAnchorMin = -Beyond, reverseSafeAreaAnchorMax = Vector2.One + Beyond;

    /// <summary>Stay where they are on the picture when the screen is fitted into the safe area.</summary>
    public UIRect[] listReverseSafeArea = [];

    /// <summary>Sets the part of the picture, in shares of it, in which no edge or camera of the device covers anything.</summary>
    public static void SetupSafeArea(Area? safeArea = null)
    {
        (safeAreaAnchorMin, safeAreaAnchorMax) = safeArea is { } part ? (part.Min, part.Max) : (Vector2.Zero, Vector2.One);
        reverseSafeAreaAnchorMin = -safeAreaAnchorMin - Beyond;
        reverseSafeAreaAnchorMax = new Vector2(2) - safeAreaAnchorMax + Beyond;
    }

    /// <summary>Fits the screen into the safe area.</summary>
    protected virtual void ApplySafeArea(UIRect rectTransform)
    {
        var places = Array.ConvertAll(listReverseSafeArea, static rect => rect.Object.Matrix);
        (rectTransform.AnchorMin, rectTransform.AnchorMax) = (safeAreaAnchorMin, safeAreaAnchorMax);
        for (var i = 0; i < places.Length; i++)
            listReverseSafeArea[i].Object.Matrix = places[i];
    }

    /// <summary>Lets a child of the fitted screen reach out to the edges of the picture, and a little beyond.</summary>
    protected virtual void RevertSafeArea(UIRect rectTransform) =>
        (rectTransform.AnchorMin, rectTransform.AnchorMax) = (reverseSafeAreaAnchorMin, reverseSafeAreaAnchorMax);
}
