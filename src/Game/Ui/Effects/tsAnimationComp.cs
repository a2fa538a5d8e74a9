using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Lets small animated effects pop up beside each other, in bursts. Each plays its state "DoPlay" and is used again.</summary>
public sealed class tsAnimationComp : Component
{
    const string State = "DoPlay";
    const float Between = 0.2f, Spread = 100;                     // seconds; to both sides

    /// <summary>Seconds before the first burst, and from one to the next.</summary>
    public float DelayPlayTime = 3;

    /// <summary>Effects in a burst.</summary>
    public int MaxCount = 10;

    /// <summary>Bursts that are still to come.</summary>
    public int Times = 5;

    public Animator EffectTemplate = null!;

    protected override void FirstActive() => Run(StartPlaying());

    IEnumerator StartPlaying()
    {
        while (Times > 0)
        {
            yield return Wait.Seconds(DelayPlayTime);
            Times--;
            Run(StartBurst());
        }
    }

    IEnumerator StartBurst()
    {
        for (var i = 0; i < MaxCount; i++)
        {
            Run(StartEffect());
            yield return Wait.Seconds(Between);
        }
    }

    IEnumerator StartEffect()
    {
        if (PoolManager.DoInstantiate<Animator>(EffectTemplate.Object, Object) is not { } effect)
            yield break;
        effect.Object.LocalPosition = new Vector3(Chance.Range(-Spread, Spread), 0, 0);
        effect.Play(State);
        yield return Wait.Until(() => effect.IsDestroyed || effect.State is not { NormalizedTime: < 1 });
        PoolManager.DoDestroy(effect.Object);
    }
}
