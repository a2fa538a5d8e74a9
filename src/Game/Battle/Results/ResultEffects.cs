/*
 * Loads particle effects one after another and keeps an inactive copy of each under its number,
 * ready for Play. Two templates are kept as loaded, for others to copy. Playing looks an effect up
 * first, so one that is missing or still loading is passed over in silence. The decoration is also
 * paused after a while, and stays in sight until StopDecoration switches it off.
 */
using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Effects of a result, by their number.</summary>
public enum Efx
{
    LoseAppear = 80121, LoseLoop = 80124, WinAppear = 80131, WinLoop = 80134, UltraWinAppear = 80141, UltraWinLoop = 80144,
    WinDecoration = 80241, UltraWinDecoration = 80251, OpenTreasureCase = 80771, FlyReward = 80781, TCReward = 80811,
}

/// <summary>What glitters over the result's pages. One that could not be loaded is left out.</summary>
public sealed class ResultEffects : Component
{
    const float UntilHanging = 1.3f, LargeBurst = 800, SmallBurst = 400;

    /// <summary>
    /// An entry appears only when its load calls back, so every reader has to cope with a missing
    /// one.
    /// </summary>
    readonly Dictionary<Efx, ParticleSystem> _effects = [];

    /// <summary>Copied for each case that opens, and for each find that flies out of it.</summary>
    public ParticleSystem? OpenTemplate { get; private set; }
    public ParticleSystem? FlyTemplate { get; private set; }

    /// <summary>One after another, while the battle runs.</summary>
    public IEnumerator Load(BattleResultUI screen)
    {
        var (word, treasure, loader) = (screen.word.FirstCut.Object, screen.ThirdCut, screen.GetOrAdd<ParticleLoader>());
        // The whole list is built before the first load, so places are those of that moment.
        // WinAppear hangs on this object and not on the word, which lets PlayBehind move it to a
        // title later.
        foreach (var (effect, parent, place, size) in new (Efx, SceneObject, Vector3, float)[]
        {
            (Efx.LoseAppear, word, default, LargeBurst), (Efx.UltraWinAppear, word, default, LargeBurst),
            (Efx.WinAppear, Object, Object.ToLocal(word.Position), LargeBurst),
            (Efx.LoseLoop, word, default, 300), (Efx.WinLoop, word, default, 300), (Efx.UltraWinLoop, word, default, 300),
            (Efx.WinDecoration, Object, default, 540), (Efx.UltraWinDecoration, Object, default, 540),
            (Efx.TCReward, treasure.Object, treasure.TCRewardList.Object.LocalPosition, 250),
        })
            yield return loader.Load((int)effect, template => _effects[effect] = Place(template, parent, place, size));
        yield return loader.Load((int)Efx.OpenTreasureCase, template => OpenTemplate = template);
        yield return loader.Load((int)Efx.FlyReward, template => FlyTemplate = template);
    }

    static ParticleSystem Place(ParticleSystem template, SceneObject parent, Vector3 place, float size)
    {
        // Copied inactive, so that nothing plays before Play switches it on.
        var effect = template.Copy(parent, active: false);
        effect.Object.SetLayerBelow(Layers.UiEffect);
        (effect.Object.LocalPosition, effect.Object.LocalScale) = (place, new(size));
        return effect;
    }

    /// <summary>From its beginning.</summary>
    public void Play(Efx effect)
    {
        if (!_effects.TryGetValue(effect, out var system))
            return;
        // Off and on again restarts an effect that is still active; switching on alone would
        // change nothing then.
        system.SetActive(false);
        system.SetActive(true);
    }

    /// <summary>A new title comes with a small burst.</summary>
    public void PlayBehind(SceneObject title)
    {
        // The new place and the smaller size stay with the effect: a later Play of WinAppear uses
        // them too.
        if (_effects.TryGetValue(Efx.WinAppear, out var burst))
            (burst.Object.LocalPosition, burst.Object.LocalScale) = (Object.ToLocal(title.Position), new(SmallBurst));
        Play(Efx.WinAppear);
    }

    /// <summary>Confetti flies up, and hangs in the air.</summary>
    public void PlayDecoration(bool isUltra)
    {
        Run(Hang(isUltra ? Efx.UltraWinDecoration : Efx.WinDecoration));

        IEnumerator Hang(Efx confetti)
        {
            yield return Wait.Seconds(.05f);
            Play(confetti);
            yield return Wait.Seconds(UntilHanging);
            // Pausing freezes the particles where they are, in the systems below as well. A
            // missing effect yields an empty list.
            foreach (var system in _effects.GetValueOrDefault(confetti)?.Object.AllBelow<ParticleSystem>() ?? [])
                system.Pause();
        }
    }

    public void StopDecoration()
    {
        // Both kinds are switched off, so the caller needn't know which one was played.
        foreach (var confetti in (Efx[])[Efx.WinDecoration, Efx.UltraWinDecoration])
            _effects.GetValueOrDefault(confetti)?.SetActive(false);
    }
}
