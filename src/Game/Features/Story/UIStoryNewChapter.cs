/*
 * Unrolls a banner, then brings in its text, and closes on a touch or Leave. _canClose is true
 * only between the end of the opening and the first Leave, so closing can neither cut into the
 * opening nor start twice.
 */
using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A band across the chart: a new chapter has begun. A touch or the back key closes it, once it has been seen.</summary>
public sealed class UIStoryNewChapter : UIBlurCanvasBase, IPointerClick
{
    const float BannerTweenTime = .2f, TextTweenTime = .2f, TextStartScale = 2, StartCharaterSpacing = 50;

    public Image Banner = null!;
    public Label Text = null!;

    bool _canClose;

    public override IEnumerator StartOpen()
    {
        // Read before it is overwritten, as the tween has to end at the authored spacing.
        var spacing = Text.LetterSpacing;
        (Banner.Object.LocalScale, Text.Object.LocalScale, Text.LetterSpacing, Text.Alpha) = (new(0, 1, 1), new(TextStartScale), StartCharaterSpacing, 0);
        yield return FadeIn(FADE_TIME);
        // The banner takes 0.2 seconds, then the three text tweens share the next 0.2.
        yield return Sequence.Create().Append(Banner.Object.ScaleTo(Vector3.One, BannerTweenTime))
            .Append(Text.Object.ScaleTo(Vector3.One, TextTweenTime).WithEase(Ease.OutBack))
            .Join(Tween.To(() => Text.LetterSpacing, value => Text.LetterSpacing = value, spacing, TextTweenTime))
            .Join(Text.FadeTo(1, TextTweenTime));
        _canClose = true;
    }

    public void OnPointerClick(PointerEvent e) => Leave();

    public void Leave()
    {
        if (!_canClose)
            return;
        _canClose = false;
        Run(StartClose());
    }
}
