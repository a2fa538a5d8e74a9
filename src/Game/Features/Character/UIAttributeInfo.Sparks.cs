/*
 * Plays three effects for one attribute: a burst on a click, a spark that flies to the pot, and an
 * explosion where it lands. Each is copied from a loaded template when first needed and then
 * reused. Sparks form a pool in which an inactive one counts as free, so several can be under way
 * at once. Landing hides the spark, which frees it, and sets off the explosion and its sound.
 */
using Velmora.Engine;

namespace Velmora.Game;

// A spark flies from the button to the pot, and bursts there.
public sealed partial class UIAttributeInfo
{
    const string Arrived = "sound013";

    public ParticleLoader ParticleLoader = null!;
    public int FlyEfxId, ExplosionEfxId, ClickEfxId;

    /// <summary>The way of a spark: somewhere between the two points of the path.</summary>
    public SceneObject ParticleStart = null!, ParticleEnd = null!, ParticlePath1 = null!, ParticlePath2 = null!;

    /// <summary>Seconds.</summary>
    public float ParticelTime = 1;

    readonly List<ParticleSystem> _flyParticles = [];
    ParticleSystem? _explosionParticle, _clickParticle;

    void ShowClickParticle() => Burst(ref _clickParticle, ClickEfxId, made => _clickParticle = made);

    void ShowExplosionParticle() => Burst(ref _explosionParticle, ExplosionEfxId, made => _explosionParticle = made);

    /// <summary>
    /// A lambda can't capture a ref parameter, so the copy made after the load is stored through
    /// the callback.
    /// </summary>
    void Burst(ref ParticleSystem? particle, int effect, Action<ParticleSystem> made)
    {
        if (particle is not null)
            Play(particle);
        else
            ParticleLoader.Get(effect, template => made(template.Copy(ParticleEnd, active: true)));
    }

    static void Play(ParticleSystem particle)
    {
        particle.SetActive(true);
        particle.Play();
    }

    void ShowFlyParticle()
    {
        if (_flyParticles.Find(static particle => !particle.Object.ActiveSelf) is { } free)
            Fly(free);
        else
            ParticleLoader.Get(FlyEfxId, template =>
            {
                // If the page closed during the load, Disabled has already run and wouldn't stop a
                // spark begun now.
                if (!IsActive)
                    return;
                // Copied inactive, so that Fly can put it at its start before it is seen.
                var particle = template.Copy(ParticleStart, active: false);
                _flyParticles.Add(particle);
                Fly(particle);
            });
    }

    void Fly(ParticleSystem particle)
    {
        var (from, to) = (ParticleStart.Position, ParticleEnd.Position);
        particle.Object.Position = from;
        Play(particle);
        // A draw of 0.25 gives a point a quarter of the way from ParticlePath1 to ParticlePath2,
        // so sparks differ in their way.
        var way = System.Numerics.Vector3.Lerp(ParticlePath1.Position, ParticlePath2.Position, Chance.Range(0f, 1f));
        particle.Object.FollowTo([way, to], ParticelTime).WithEase(Ease.OutCirc).OnComplete(() =>
        {
            particle.SetActive(false);
            ShowExplosionParticle();
            AudioManager.PlaySound(SoundABName.SoundFxUI, Arrived);
        });
    }

    /// <summary>Whoever leaves hears and sees nothing more of it.</summary>
    protected override void Disabled()
    {
        foreach (var particle in (IEnumerable<ParticleSystem?>)[.. _flyParticles, _explosionParticle, _clickParticle])
            if (particle is not null)
            {
                // A flight left running would still end in an explosion and a sound.
                Tween.Kill(particle.Object);
                particle.SetActive(false);
            }
    }
}
