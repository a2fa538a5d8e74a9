using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Lets its graphic fade and come back for as long as it is switched on: something is about to end. All do it together.</summary>
public sealed class Blink : Component
{
    const float Faint = 0.3f, FadeTime = 1.5f;                    // opacity, seconds one way

    protected override void Step()
    {
        var at = (float)(GameTime.SinceStart / FadeTime % 2);
        Get<Graphic>()!.Alpha = at < 1 ? 1 - (1 - Faint) * Ease.InCubic.At(at) : Faint + (1 - Faint) * Ease.OutCirc.At(at - 1);
    }

    protected override void Disabled() => Get<Graphic>()!.Alpha = 1;
}
