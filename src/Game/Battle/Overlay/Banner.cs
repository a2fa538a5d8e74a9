using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Large words across the fight.</summary>
public sealed class Banner : BattlePanel
{
    const int BattleBegins = 340;                                 // Message id
    const float Dark = 0.8f, FadeTime = 0.3f;
    const float WideSpacing = 50, Spacing = 11;                   // of the letters, which draw together

    /// <summary>From the middle of the picture. Before the HUD is there, nothing else is that low; higher up bosses have their heads.</summary>
    const float BelowFeet = -360, AboveCards = 200;

    /// <summary>The theme's text styles by <c>displayType</c>.</summary>
    static readonly string[] BannerStyles = ["banner", "banner", "bannerGain"];

    public SceneObject BG = null!, WinSplash = null!;
    public Label bannerText = null!;

    /// <summary>Darkens the fight behind it.</summary>
    public Image shade = null!;

    ParticleSystem? e80131;

    CanvasGroup Group => Get<CanvasGroup>()!;

    protected override void Created() => LoadEffect(80131, Object, effect => e80131 = effect);

    /// <summary>The banner before the first turn. Ends with it.</summary>
    public IEnumerator SetBattleStart()
    {
        AudioManager.PlayFanfare("sound019");
        return ShowBanner(Messages.Text(BattleBegins), displayType: 1, blackOut: false, BelowFeet);
    }

    /// <summary>Plays a banner.</summary>
    /// <param name="displayType">1 for the fight's own words, 2 for what the player has gained.</param>
    /// <param name="blackOut">Darkens everything behind it, and stays longer.</param>
    public void PlayHUD(string content, int displayType, bool blackOut, Action? callback = null)
    {
        Run(Play());

        IEnumerator Play()
        {
            yield return ShowBanner(content, displayType, blackOut, AboveCards);
            callback?.Invoke();
        }
    }

    IEnumerator ShowBanner(string content, int displayType, bool blackOut, float height)
    {
        Screen.Open();
        Get<UIRect>()!.AnchoredPosition = new(0, height);
        (bannerText.Text, bannerText.Style) = (content, BannerStyles[Math.Clamp(displayType, 0, BannerStyles.Length - 1)]);
        if (blackOut)
            shade.FadeTo(Dark, FadeTime);
        Group.Alpha = 1;
        SetActive(true);
        if (e80131 is not null)
        {
            e80131.SetActive(true);
            e80131.Play();
        }
        yield return Unfold();
        yield return Wait.Seconds(blackOut ? 1.25f : 0.45f);
        if (blackOut)
            shade.FadeTo(0, FadeTime);
        yield return Group.FadeTo(0, FadeTime);
        SetActive(false);
        e80131?.SetActive(false);
    }

    /// <summary>First the splash, then the band, then the word.</summary>
    Tween Unfold()
    {
        (WinSplash.LocalScale, bannerText.Object.LocalScale, BG.LocalScale, bannerText.LetterSpacing) = (new(0, 0, 1), new(0, 0, 1), new(0, 1, 1), WideSpacing);
        var all = Sequence.Create();
        all.Insert(0, WinSplash.ScaleTo(1, 0.3f).WithEase(Ease.OutBack));
        all.Insert(0.1f, bannerText.Object.ScaleTo(1, 0.4f).WithEase(Ease.OutBack));
        all.Insert(0.2f, BG.ScaleTo(Vector3.One, 0.2f).WithEase(Ease.OutCubic));
        all.Insert(0.2f, Tween.To(() => bannerText.LetterSpacing, value => bannerText.LetterSpacing = value, Spacing, 0.7f).WithEase(Ease.OutCubic)
            .WithTarget(bannerText));
        return all.WithTarget(this);
    }
}
