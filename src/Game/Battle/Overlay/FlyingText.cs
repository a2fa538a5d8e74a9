using System.Numerics;
using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>A number or a word that rises over somebody on the stage, and fades. <see cref="FlyingTexts"/> moves it.</summary>
public sealed class FlyingText : Component
{
    const float CountTime = 0.6f, GrowTime = 0.3f, Stay = 0.8f, FadeTime = 0.8f;
    const float Swell = 0.5f, SwellTime = 0.5f;                   // a critical hit is a small feast

    public Label Text = null!, Feast = null!;
    public LoadSprite Icon = null!;

    float _age;
    int _amount = -1, _shown;
    string _sign = "";
    ParticleSystem? _burst;

    public CharacterMain Unit { get; private set; } = null!;

    /// <summary>Where it stands beside others of the same blow, and how far it has to give way to others.</summary>
    internal Vector2 Offset, Shift;
    internal bool IsAside;

    internal bool IsWord => _amount < 0;

    /// <summary>How far the word over a critical number stands above it.</summary>
    internal float Crown => Feast.Object.ActiveSelf ? Feast.Get<UIRect>()!.AnchoredPosition.Y : 0;

    /// <summary>What it covers, from its middle.</summary>
    public Vector2 Half { get; private set; }

    internal bool IsOver => _age >= Stay + FadeTime;

    /// <summary>Counts up from half of it.</summary>
    internal void ShowNumber(CharacterMain unit, int amount, bool isHeal, bool isCritical, ParticleSystem? burst)
    {
        (_amount, _shown, _sign) = (amount, -1, isHeal ? "+" : "");
        var isFeast = isCritical && !isHeal;
        Begin(unit, isHeal ? "hitHeal" : isFeast ? "hitCritical" : unit.ObjType == ObjectType.Knight ? "hitHurt" : "hit", $"{_sign}{amount:N0}");
        Feast.SetActive(isFeast);
        if (isFeast && burst is not null)
            (_burst ??= burst.Copy(Object, active: true)).Play();
        Object.LocalAngles = new(0, 0, isFeast ? 5 : 0);
    }

    internal void ShowWord(CharacterMain unit, string word, bool isGood)
    {
        _amount = -1;
        Begin(unit, isGood ? "wordGood" : "wordBad", word);
        Feast.SetActive(false);
        Object.LocalAngles = default;
    }

    void Begin(CharacterMain unit, string style, string text)
    {
        (Unit, _age, Shift, IsAside) = (unit, 0, default, false);
        (Text.Style, Text.Text) = (style, text);
        Half = new Vector2(Text.PreferredWidth, Text.PreferredHeight) / 2;
        Icon.Object.Get<UIRect>()!.AnchoredPosition = new(-Half.X - 34, 0);
    }

    /// <summary>A small picture before it: what kind of blow it was, or which buff.</summary>
    internal void SetIcon(string? bundle, string asset = "")
    {
        Icon.SetActive(bundle is not null);
        if (bundle is not null)
            Icon.LoadResource(bundle, asset);
    }

    /// <summary>Lives on for a moment.</summary>
    /// <returns>How far it has risen.</returns>
    internal float Advance(float seconds)
    {
        _age += seconds;
        if (!IsWord)
            Count();
        var grown = Feast.Object.ActiveSelf ? 1 + Swell * MathF.Sin(MathF.PI * Math.Clamp(_age / SwellTime, 0, 1))
            : Ease.OutBack.At(Math.Min(_age / GrowTime, 1));
        Object.LocalScale = new(grown, grown, 1);
        Get<CanvasGroup>()!.Alpha = 1 - Math.Clamp((_age - Stay) / FadeTime, 0, 1);
        return Risen(_age);
    }

    void Count()
    {
        var now = (int)(_amount * (0.5f + 0.5f * Math.Min(_age / CountTime, 1)));
        if (now == _shown)
            return;
        _shown = now;
        Text.Text = $"{_sign}{now:N0}";
    }

    /// <summary>Quickly at first.</summary>
    static float Risen(float age)
    {
        const float height = 133, slowing = 1.7f;                 // units, seconds until it has nearly come to rest
        return height * Ease.OutQuad.At(Math.Min(age / slowing, 1));
    }
}
