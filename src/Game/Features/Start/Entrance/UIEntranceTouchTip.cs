/*
 * Shows two prompting texts and, after Click, an answering one in their place. Enabled restores
 * the prompt, so hiding and showing the object readies it for another touch. One endless pulse
 * serves the whole lifetime: paused while hidden, killed at the end.
 */
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Asks for a touch, and answers it.</summary>
public sealed class UIEntranceTouchTip : Component
{
    public CanvasGroup CanvasGroup => GetOrAdd<CanvasGroup>();

    /// <summary>Two that ask, the second pulsing, and one that answers.</summary>
    public Graphic Text1 = null!, Text2 = null!, Text3 = null!;

    Tween? _pulse;

    protected override void Enabled()
    {
        Text1.SetActive(true);
        Text2.SetActive(true);
        Text3.SetActive(false);
        CanvasGroup.Alpha = 1;
        // Still null if FirstActive hasn't made the pulse yet.
        _pulse?.Resume();
    }

    protected override void FirstActive() => _pulse = Text2.FadeTo(0, 1).WithEase(Ease.Linear).WithLoops(-1, Loop.Yoyo);

    protected override void Disabled() => _pulse?.Pause();

    protected override void Destroyed() => _pulse?.Kill();

    public void Click()
    {
        Text1.SetActive(false);
        Text2.SetActive(false);
        Text3.SetActive(true);
        var usual = Text3.Object.LocalScale;
        // From a scale of 1 the text grows to 1.5 and returns to 1, half a second each way.
        Sequence.Create().Append(Text3.Object.ScaleTo(usual * 1.5f, 0.5f)).Append(Text3.Object.ScaleTo(usual, 0.5f)).WithEase(Ease.OutExpo).WithTarget(Text3);
    }
}
