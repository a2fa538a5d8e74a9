using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

// What shines on the HUD: the adviser who is ready, the knight whose turn it is, a find that flies to its counter.
public sealed partial class BattleUI
{
    /// <summary>Adviser's flash and glow, a counter's highlight, the star that flies there, the acting knight's flash and glow. Nothing while one isn't here.</summary>
    ParticleSystem? e81021, e81024, e81081, e81084, e80831, e80834;

    void LoadEffects()
    {
        var effects = GetOrAdd<ParticleLoader>();
        Load(81021, staffEffectAnchor, effect => e81021 = effect);
        Load(81024, staffEffectAnchor, effect => e81024 = effect);
        Load(81081, dropGridTrans, effect => e81081 = effect);
        Load(81084, Object, effect => e81084 = effect);
        Load(80831, playerStatusUi[0].Object, effect => e80831 = effect);
        Load(80834, playerStatusUi[0].Object, effect => e80834 = effect);

        void Load(int id, SceneObject place, Action<ParticleSystem> keep) => effects.Get(id, template =>
        {
            if (!IsDestroyed)
                keep(template.Copy(place, active: false));
        });
    }

    /// <summary>Marks the card of the knight whose turn it is.</summary>
    void ShowActing(BattlePlayerStatus card)
    {
        if (e80834 is not null)
            e80834.PutOn(card.EffectAnchor);
        if (e80831 is null)
            return;
        e80831.PutOn(card.EffectAnchor);
        Flash(e80831);
    }

    /// <summary>Plays one that ends by itself, from its beginning.</summary>
    static void Flash(ParticleSystem effect)
    {
        effect.SetActive(false);
        effect.SetActive(true);
        effect.Play();
    }

    void ShowStaffReady(bool isReady)
    {
        if (isReady == _isStaffReady)
            return;
        _isStaffReady = isReady;
        _staffReady?.Kill();
        e81024?.SetActive(false);
        if (isReady)
            _staffReady = Run(StaffFlowEffect());
    }

    IEnumerator StaffFlowEffect()
    {
        if (e81021 is not null)
            Flash(e81021);
        yield return Wait.Seconds(0.3f);
        e81024?.SetActive(true);
    }
}
