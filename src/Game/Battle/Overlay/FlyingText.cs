using System.Numerics;
using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>A number or a word that rises over somebody on the stage, and fades. <see cref="FlyingTexts"/> moves it.</summary>
public sealed class FlyingText : Component
{
    const float CountTime = 0.6f, GrowTime = 0.3f, Stay = 0.8f, FadeTime = 0.8f;
    const float IconsWidth = 64;
    const float Swell = 0.2f, SwellTime = 0.5f;                   // a critical hit is a small feast

    public Label Text = null!, Feast = null!;
    public LoadSprite Icon = null!;

    float _age;
    int _amount = -1, _shown;
    float _size = 1;
    string _sign = "";
    ParticleSystem? _burst;

    public CharacterMain Unit { get; private set; } = null!;

    /// <summary>Where it stands beside others of the same blow.</summary>
    internal Vector2 Offset;

    /// <summary>Where it stands, from the head; nothing before it has been seen.</summary>
    internal Vector2? FromHead;

    internal bool IsWord => _amount < 0;

    /// <summary>What it covers at its largest, from its own place.</summary>
    internal Area Covers { get; private set; }

    /// <summary>What it covers on the screen.</summary>
    public Area Place => new(At + Covers.Min, At + Covers.Max);
    Vector2 At => new(Object.LocalPosition.X, Object.LocalPosition.Y);

    internal bool IsOver => _age >= Stay + FadeTime;

    /// <summary>Counts up from half of it.</summary>
    /// <param name="size">Less than 1 where many stand beside each other.</param>
    internal void ShowNumber(CharacterMain unit, int amount, bool isHeal, bool isCritical, ParticleSystem? burst, float size)
    {
        (_amount, _shown, _sign) = (amount, -1, isHeal ? "+" : "");
        var isFeast = isCritical && !isHeal;
        Begin(unit, isHeal ? "hitHeal" : isFeast ? "hitCritical" : unit.ObjType == ObjectType.Knight ? "hitHurt" : "hit", $"{_sign}{amount}");
        if (isFeast)
            Covers = new(Covers.Min * (1 + Swell), (Covers.Max + new Vector2(0, Feast.Get<UIRect>()!.AnchoredPosition.Y)) * (1 + Swell));
        (_size, Covers) = (size, new(Covers.Min * size, Covers.Max * size));
        Feast.SetActive(isFeast);
        _burst?.SetActive(isFeast);                               // it has been another number before
        if (isFeast && burst is not null)
            (_burst ??= BehindNumber(burst)).Play();
        Object.LocalAngles = new(0, 0, isFeast ? 5 : 0);
    }

    ParticleSystem BehindNumber(ParticleSystem burst)
    {
        var own = burst.Copy(Object, active: true);
        own.Object.MoveToBack();
        return own;
    }

    /// <inheritdoc cref="ShowNumber"/>
    internal void ShowWord(CharacterMain unit, string word, bool isGood, float size)
    {
        _amount = -1;
        Begin(unit, isGood ? "wordGood" : "wordBad", word);
        (_size, Covers) = (size, new(Covers.Min * size, Covers.Max * size));
        Feast.SetActive(false);
        Object.LocalAngles = default;
    }

    void Begin(CharacterMain unit, string style, string text)
    {
        (Unit, _age, FromHead) = (unit, 0, null);
        (Text.Style, Text.Text) = (style, text);
        var half = new Vector2(Text.PreferredWidth, Text.PreferredHeight) / 2;
        Icon.Object.Get<UIRect>()!.AnchoredPosition = new(-half.X - 34, 0);
        Covers = new(-half - new Vector2(IconsWidth, 0), half);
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
        Object.LocalScale = new(grown * _size, grown * _size, 1);
        var isSeen = Unit.Object.Layer != Layers.HideCharacter;
        Get<CanvasGroup>()!.Alpha = !isSeen ? 0 : 1 - Math.Clamp((_age - Stay) / FadeTime, 0, 1);
        return Risen(_age);
    }

    void Count()
    {
        var now = (int)(_amount * (0.5f + 0.5f * Math.Min(_age / CountTime, 1)));
        if (now == _shown)
            return;
        _shown = now;
        Text.Text = $"{_sign}{now}";
    }

    /// <summary>Quickly at first.</summary>
    static float Risen(float age)
    {
        const float height = 133, slowing = 1.7f;                 // units, seconds until it has nearly come to rest
        return height * Ease.OutQuad.At(Math.Min(age / slowing, 1));
    }
}
