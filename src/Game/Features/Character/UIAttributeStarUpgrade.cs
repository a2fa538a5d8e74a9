/*
 * Plays the celebration of one star and then unloads itself. StartShow locks touches while the
 * screen loads, hands it the star and opens it; Open starts the coroutine that loads the effects,
 * runs the display and unloads. The star's number splits into a tier, which picks the look and the
 * sparkle, and a place in a row of five. When a later tier begins, the full row of the tier before
 * is shown first and melts together.
 */
using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Celebrates a new star of the knight: it grows at the end of its row, or five of them melt into one of a finer metal.</summary>
public sealed class UIAttributeStarUpgrade : UICanvasBase
{
    const string ASSET_NAME = "UIAttributeStarUpgrade";
    const int StarsInTier = 5, Splash = 80131;
    const float SplashScale = 800, GrowTime = 0.6f, MeltTime = 1, Rest = 1, FadeTime = 0.3f;    // seconds

    /// <summary>
    /// One for each tier: 30 stars in fives give the indexes 0 to 5.
    /// </summary>
    static readonly int[] Sparkles = [81211, 81221, 81231, 81241, 81251, 81261];

    /// <summary>From 1 to 30.</summary>
    public int Star = 1;

    /// <summary>Units from one star to the next.</summary>
    public int StarSpace = 80;

    [Authored] CanvasGroup _panel = null!;
    [Authored] Image _bg = null!;
    [Authored] Label _text = null!;
    [Authored] Curve _textScaleCurve = new();
    /// <summary>
    /// Needs at least five entries, as Place runs from 0 to 4.
    /// </summary>
    [Authored] List<Stars> _stars = [];
    [Authored] ParticleLoader _particleLoader = null!;

    ParticleSystem? _splashEfx, _sparkleEfx;

    /// <summary>
    /// Stars count from 1, hence the subtraction: star 10 has tier 1 and place 4, star 11 has tier
    /// 2 and place 0.
    /// </summary>
    int Tier => (Star - 1) / StarsInTier;
    int Place => (Star - 1) % StarsInTier;

    /// <summary>For routines. Nothing can be touched until it is there, or doesn't come.</summary>
    public static IEnumerator StartShow(int star)
    {
        VelmoraUIRoot.instance.SetEventSystem(false);
        yield return Load<UIAttributeStarUpgrade>(ASSET_NAME, display =>
        {
            display.Star = star;
            display.Open();
        });
        VelmoraUIRoot.instance.SetEventSystem(true);
    }

    public override void Open()
    {
        SetActive(true);
        // Stays invisible while the effects load; PlayHUD shows it.
        _panel.Alpha = 0;
        Run(StartOpen());
    }

    public override IEnumerator StartOpen()
    {
        yield return _particleLoader.Load(Splash, effect =>
        {
            _splashEfx = effect.Copy(_panel.Object, active: true);
            _splashEfx.Object.LocalScale = new Vector3(SplashScale);
        });
        yield return _particleLoader.Load(Sparkles[Tier], effect => _sparkleEfx = effect.Copy(_stars[Place].Object, active: false));
        yield return PlayHUD();
        Unload();
    }

    IEnumerator PlayHUD()
    {
        _panel.Alpha = 1;
        _splashEfx?.Play();
        // Star 6 has place 0 in tier 1, so five stars of tier 0 are laid out to melt. Star 1 has
        // no tier before it and simply grows.
        var isNewTier = Star > 1 && Place == 0;
        Arrange(isNewTier ? StarsInTier : Place + 1, isNewTier ? Tier - 1 : Tier);
        // Starts from nothing, so that it can grow once the banner has unrolled.
        if (!isNewTier)
            _stars[Place].Object.LocalScale = Vector3.Zero;
        yield return _bg.Object.Unroll(_text, _textScaleCurve);
        if (isNewTier)
            yield return Melt();
        _sparkleEfx?.SetActive(true);
        _sparkleEfx?.Play();
        PlayUiSound("star");
        yield return _stars[Place].Object.ScaleTo(Vector3.One, GrowTime).WithEase(Ease.OutBack);
        yield return Wait.Seconds(Rest);
        yield return _panel.FadeTo(0, FadeTime);
    }

    void Arrange(int count, int tier)
    {
        for (var i = 0; i < _stars.Count; i++)
        {
            _stars[i].Tier = tier;
            _stars[i].SetActive(i < count);
            // Centres the row: with a space of 80, two stars lie at -40 and 40, and five from -160
            // to 160.
            _stars[i].Rect.AnchoredPosition = new((i - (count - 1) / 2f) * StarSpace, 0);
        }
    }

    IEnumerator Melt()
    {
        // ToArray starts all the flights at once, as Select alone would wait to be read. They last
        // equally long, so waiting for the last is enough.
        var flights = _stars.Select(static star => star.Rect.MoveTo(Vector2.Zero, MeltTime).WithEase(Ease.InBack)).ToArray();
        yield return flights[^1];
        // The first star stays, since Place is 0 here; it takes the new tier at no size, and
        // PlayHUD lets it grow.
        foreach (var star in _stars.Skip(1))
            star.SetActive(false);
        (_stars[0].Tier, _stars[0].Object.LocalScale) = (Tier, Vector3.Zero);
    }
}
