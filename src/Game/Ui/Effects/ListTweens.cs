using Velmora.Engine;

namespace Velmora.Game;

/// <summary>How the rows of a list move.</summary>
public static class ListTweens
{
    const float SlideTime = 0.35f;

    /// <summary>
    /// Fills a list anew in another order. A row called as one before slides from there to its new place, so that the eye can follow;
    /// until all stand, a tap chooses none, for it was meant for the row that was there.
    /// </summary>
    public static void Reorder(this SceneObject list, Action fill)
    {
        var places = list.Children.ToDictionary(static row => row.Name, static row => row.Get<UIRect>()!.AnchoredPosition);
        list.DestroyChildren();
        fill();
        if (places.Count == 0)
            return;
        LayoutGroup.Rebuild(list);
        foreach (var row in list.Children)
            if (places.TryGetValue(row.Name, out var before) && row.Get<UIRect>() is { } rect)
            {
                var place = rect.AnchoredPosition;
                rect.AnchoredPosition = before;
                rect.MoveTo(place, SlideTime).WithEase(Ease.InOutCubic);
            }
        var group = list.GetOrAdd<CanvasGroup>();
        Tween.Kill(group);
        group.BlocksTouches = false;
        Tween.Run(SlideTime, static _ => { }).OnEnd(() => group.BlocksTouches = true).WithTarget(group);
    }
}
