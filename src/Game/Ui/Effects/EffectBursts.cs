using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

public static class EffectBursts
{
    /// <summary>Plays a loaded effect once over the middle of something; it goes by itself.</summary>
    public static void Burst(this ParticleSystem effect, SceneObject over, float scale = 1)
    {
        var burst = effect.Copy(over, active: true);
        burst.Object.LocalScale = new(scale);
        if (over.Get<UIRect>() is { } rect)
            burst.Object.LocalPosition = new((new Vector2(0.5f) - rect.Pivot) * new Vector2(rect.Width, rect.Height), 0);
        burst.Run(StartEnd(burst));
    }

    /// <summary>Moves a shared effect to where it is wanted now.</summary>
    public static void PutOn(this ParticleSystem effect, SceneObject place, Vector3 at = default)
    {
        effect.Object.SetParent(place, keepWorld: false);
        effect.Object.LocalPosition = at;
    }

    /// <summary>Plays one that ends by itself, from its beginning.</summary>
    public static void Flash(this ParticleSystem effect)
    {
        effect.SetActive(false);
        effect.SetActive(true);
        effect.Play();
    }

    static IEnumerator StartEnd(ParticleSystem burst)
    {
        yield return Wait.Until(() => !burst.IsAlive());
        burst.Object.Destroy();
    }
}
