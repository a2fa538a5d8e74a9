/*
 * Plays the celebration that Receive starts when the reply brings a higher level. LoadEffects must
 * have run earlier, as it fills the two effect fields through callbacks; OpenLevelUp then shows
 * the banner and CloseLevelUp fades it out again.
 */
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

// The banner of a new level.
public sealed partial class UIExpVault
{
    const int Burst = 80131, Glow = 80134;
    const float BurstScale = 800, GlowScale = 300;
    const int NewLevel = 30273;                                 // Message id

    public CanvasGroup LevelUp = null!;
    public Label LevelUpText = null!;
    public SceneObject LevelUpBanner = null!, LevelUpSplash = null!;
    public VelmoraButton LevelUpCloseBtn = null!;
    public ParticleLoader ParticleLoader = null!;
    public Curve LevelUpTextCurve = new();

    ParticleSystem? _levelUpEfxObj, _levelUpLoopEfxObj;

    void LoadEffects()
    {
        ParticleLoader.Get(Burst, effect => _levelUpEfxObj = Prepare(effect, BurstScale));
        ParticleLoader.Get(Glow, effect => _levelUpLoopEfxObj = Prepare(effect, GlowScale));
    }

    ParticleSystem Prepare(ParticleSystem effect, float scale)
    {
        // The copy stays inactive until OpenLevelUp, so nothing plays while the screen is merely
        // open.
        var made = effect.Copy(LevelUpSplash, active: false);
        made.Object.SetLayerBelow(Layers.UiEffect);
        made.Object.LocalScale = new(scale);
        return made;
    }

    void OpenLevelUp()
    {
        LevelUpText.Text = Messages.Text(NewLevel, PlayerData.instance.Level);
        // Closing is barred until the banner has unrolled, so the fade out can't start while the
        // opening is still running.
        LevelUpCloseBtn.Interactable = false;
        LevelUp.SetActive(true);
        LevelUp.Alpha = 0;
        LevelUp.FadeTo(1, FADE_TIME);
        LevelUpSplash.LocalScale = Vector3.Zero;
        LevelUpSplash.ScaleTo(Vector3.One, FADE_TIME).WithEase(Ease.OutBack);
        // Either effect is null if its callback hasn't come yet; the banner then opens without it.
        foreach (var effect in (ReadOnlySpan<ParticleSystem?>)[_levelUpEfxObj, _levelUpLoopEfxObj])
        {
            effect?.SetActive(true);
            effect?.Play();
        }
        LevelUpBanner.Unroll(LevelUpText, LevelUpTextCurve).OnComplete(() => LevelUpCloseBtn.Interactable = true);
    }

    void CloseLevelUp()
    {
        LevelUpCloseBtn.Interactable = false;
        _levelUpEfxObj?.SetActive(false);
        _levelUpLoopEfxObj?.SetActive(false);
        // Deactivated only after the fade, so StepBack still counts the banner as open until then.
        LevelUp.FadeTo(0, FADE_TIME).OnComplete(() => LevelUp.SetActive(false));
    }
}
