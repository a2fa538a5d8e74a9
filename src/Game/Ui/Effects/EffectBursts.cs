using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

public static class EffectBursts
{
    /// <summary>Plays a loaded effect once over something; it goes by itself.</summary>
    public static void Burst(this ParticleSystem effect, SceneObject over, float scale = 1)
    {
        var burst = effect.Copy(over, active: true);
        burst.Object.LocalScale = new(scale);
        burst.Run(StartEnd(burst));
    }

    static IEnumerator StartEnd(ParticleSystem burst)
    {
        yield return Wait.Until(() => !burst.IsAlive());
        burst.Object.Destroy();
    }
}
