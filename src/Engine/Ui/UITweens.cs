using System.Numerics;

namespace Velmora.Engine;

/// <summary>The usual movements of the interface; each belongs to its element and ends with it.</summary>
public static class UITweens
{
    /// <summary>In place of whatever still fades it.</summary>
    public static Tween FadeTo(this CanvasGroup group, float alpha, float seconds)
    {
        Tween.Kill(group);
        return Tween.To(() => group.Alpha, value => group.Alpha = value, alpha, seconds).WithTarget(group);
    }

    public static Tween FadeTo(this Graphic graphic, float alpha, float seconds) =>
        Tween.To(() => graphic.Alpha, value => graphic.Alpha = value, alpha, seconds).WithTarget(graphic);

    public static Tween ColorTo(this Graphic graphic, Color color, float seconds) =>
        Tween.To(() => graphic.Color, value => graphic.Color = value, color, seconds).WithTarget(graphic);

    /// <summary>Moves the anchored position.</summary>
    public static Tween MoveTo(this UIRect rect, Vector2 position, float seconds) =>
        Tween.To(() => rect.AnchoredPosition, value => rect.AnchoredPosition = value, position, seconds).WithTarget(rect);

    /// <summary>Moves it sideways, in place of whatever still moves it.</summary>
    public static Tween SlideTo(this UIRect rect, float x, float seconds)
    {
        Tween.Kill(rect);
        return rect.MoveTo(rect.AnchoredPosition with { X = x }, seconds);
    }

    public static Tween SizeTo(this UIRect rect, Vector2 sizeDelta, float seconds) =>
        Tween.To(() => rect.SizeDelta, value => rect.SizeDelta = value, sizeDelta, seconds).WithTarget(rect);

    public static Tween FillTo(this Image bar, float amount, float seconds = 0.35f) =>
        Tween.To(() => bar.FillAmount, value => bar.FillAmount = value, amount, seconds).WithTarget(bar);

    /// <summary>1 is the top, 0 the bottom.</summary>
    public static Tween ScrollTo(this ScrollView view, float verticalPosition, float seconds) =>
        Tween.To(() => view.VerticalPosition, value => view.VerticalPosition = value, verticalPosition, seconds).OnStart(view.Stop).WithTarget(view);

    /// <summary>Lets the text write itself, letter by letter.</summary>
    public static Tween WriteOut(this Label label, float lettersPerSecond = 30)
    {
        var letters = label.PlainText.Length;
        return Tween.Run(letters / lettersPerSecond, share => label.VisibleLetters = (int)(share * letters)).WithEase(Ease.Linear)
            .OnEnd(() => label.VisibleLetters = int.MaxValue).WithTarget(label);
    }

    /// <summary>A panel opens: it grows a little beyond its size while it fades in.</summary>
    public static Tween Appear(this CanvasGroup panel)
    {
        const float seconds = 0.22f, start = 0.94f;
        panel.SetActive(true);
        (panel.Alpha, panel.Object.LocalScale) = (0, new(start, start, 1));
        panel.FadeTo(1, seconds);
        return panel.Object.ScaleTo(Vector3.One, seconds).WithEase(Ease.OutBack);
    }

    /// <summary>A panel closes; it is hidden at the end.</summary>
    public static Tween Disappear(this CanvasGroup panel) =>
        panel.FadeTo(0, 0.14f).OnComplete(() => panel.SetActive(false));
}
