using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>How a banner with a few great words appears.</summary>
public static class BannerTweens
{
    const float Loose = 50, Tight = 11;                             // units between letters

    /// <summary>The band unrolls, the words spring out of it and draw together. Takes 0.9 seconds.</summary>
    public static Sequence Unroll(this SceneObject band, Label words, Curve spring)
    {
        (band.LocalScale, words.Object.LocalScale, words.LetterSpacing) = (new(0, 1, 1), new(0, 0, 1), Loose);
        return Sequence.Create()
            .Insert(0, band.ScaleTo(Vector3.One, 0.2f).WithEase(Ease.OutCubic))
            .Insert(0.1f, words.Object.ScaleTo(Vector3.One, 0.4f).WithEase(spring))
            .Insert(0.2f, Tween.To(() => words.LetterSpacing, value => words.LetterSpacing = value, Tight, 0.7f).WithEase(Ease.OutCubic));
    }
}
