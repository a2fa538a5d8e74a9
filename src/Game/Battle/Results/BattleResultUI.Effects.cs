/*
 * Loads the feast table and the particle effects in one routine, and starts, stops and places
 * those effects for the pages. PreLoadVFX fetches the table first and then clears _isTableLoading,
 * which ShowBlanket waits for; the effects follow one by one into _effects as inactive copies.
 * Play, PlayBehind and Stop look them up there, so a page that comes before its effect is loaded
 * simply goes without it. Destroyed removes the table again.
 */
using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

// What glitters, and the table: loaded while the battle runs, so that no page has to wait.
public sealed partial class BattleResultUI
{
    /// <summary>Effects by their number.</summary>
    enum Efx
    {
        /// <summary>
        /// The numbers are what the loader is asked for, so changing one changes which effect is
        /// loaded.
        /// </summary>
        LoseAppear = 80121, LoseLoop = 80124, WinAppear = 80131, WinLoop = 80134, UltraWinAppear = 80141, UltraWinLoop = 80144,
        WinDecoration = 80241, UltraWinDecoration = 80251, OpenTreasureCase = 80771, FlyReward = 80781, TCReward = 80811,
    }

    const string TableAsset = "TreasureCaseCam";
    const float UntilHanging = 1.3f, LargeBurst = 800, SmallBurst = 400;

    readonly Dictionary<Efx, ParticleSystem> _effects = [];

    /// <summary>It isn't known yet whether the table will come.</summary>
    bool _isTableLoading = true;

    /// <summary>
    /// Kept as loaded, neither copied nor placed; null until the end of PreLoadVFX.
    /// </summary>
    ParticleSystem? _openTemplate, _flyTemplate;

    IEnumerator PreLoadVFX()
    {
        yield return GetOrAdd<AssetKeeper>().Load<SceneObject>(ASSETBUNDLE_NAME, TableAsset, template => _table = template.Copy(active: false).Get<FeastTable>());
        // Cleared even if the callback has set no table, or ShowBlanket would wait forever; it
        // checks _table for null afterwards.
        _isTableLoading = false;
        var loader = GetOrAdd<ParticleLoader>();
        // WinAppear belongs to Confetti but has to burst at the word, so FirstCut's position is
        // converted into Confetti's space.
        foreach (var (effect, parent, place, size) in new (Efx, SceneObject, Vector3, float)[]
        {
            (Efx.LoseAppear, FirstCut.Object, default, LargeBurst), (Efx.UltraWinAppear, FirstCut.Object, default, LargeBurst),
            (Efx.WinAppear, Confetti, Confetti.ToLocal(FirstCut.Object.Position), LargeBurst),
            (Efx.LoseLoop, FirstCut.Object, default, 300), (Efx.WinLoop, FirstCut.Object, default, 300), (Efx.UltraWinLoop, FirstCut.Object, default, 300),
            (Efx.WinDecoration, Confetti, default, 540), (Efx.UltraWinDecoration, Confetti, default, 540),
            (Efx.TCReward, ThirdCut.Object, TCRewardList.Object.LocalPosition, 250),
        })
            yield return loader.Load((int)effect, template => _effects[effect] = Place(template, parent, place, size));
        yield return loader.Load((int)Efx.OpenTreasureCase, template => _openTemplate = template);
        yield return loader.Load((int)Efx.FlyReward, template => _flyTemplate = template);
    }

    static ParticleSystem Place(ParticleSystem template, SceneObject parent, Vector3 place, float size)
    {
        // Copied inactive, so that nothing is seen before Play switches it on.
        var effect = template.Copy(parent, active: false);
        effect.Object.SetLayerBelow(Layers.UiEffect);
        (effect.Object.LocalPosition, effect.Object.LocalScale) = (place, new(size));
        return effect;
    }

    /// <summary>From its beginning. One that could not be loaded is left out.</summary>
    void Play(Efx effect)
    {
        if (!_effects.TryGetValue(effect, out var system))
            return;
        // Switched off first, so that switching on is a change even for an effect that is still
        // active.
        system.SetActive(false);
        system.SetActive(true);
    }

    /// <summary>A new title comes with a small burst.</summary>
    void PlayBehind(SceneObject title)
    {
        // This is the same burst the victory word uses. It keeps the new place and the size of 400
        // instead of 800 afterwards.
        if (_effects.TryGetValue(Efx.WinAppear, out var burst))
            (burst.Object.LocalPosition, burst.Object.LocalScale) = (Confetti.ToLocal(title.Position), new(SmallBurst));
        Play(Efx.WinAppear);
    }

    void Stop(Efx effect) => _effects.GetValueOrDefault(effect)?.SetActive(false);

    /// <summary>Confetti flies up, and hangs in the air.</summary>
    IEnumerator PlayDecoration()
    {
        yield return Wait.Seconds(.05f);
        var confetti = BattleResultStatus == 2 ? Efx.UltraWinDecoration : Efx.WinDecoration;
        Play(confetti);
        yield return Wait.Seconds(UntilHanging);
        // Pausing freezes the particles where they are, about 1.35 seconds after the routine
        // began. An effect that isn't loaded gives an empty list.
        foreach (var system in _effects.GetValueOrDefault(confetti)?.Object.AllBelow<ParticleSystem>() ?? [])
            system.Pause();
    }

    protected override void Destroyed()
    {
        // The table was copied without a parent, so it is destroyed here by hand; it may also
        // never have been loaded. SharpenScene then ends the blur that Appear began.
        _table.Alive()?.Object.Destroy();
        SharpenScene();
        base.Destroyed();
    }
}
