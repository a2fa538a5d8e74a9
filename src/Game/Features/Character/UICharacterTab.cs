using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A tab under which a golden brush stroke is drawn when it opens.</summary>
public sealed class UICharacterTab : VelmoraTab
{
    const string Tag = "CharacterTab";
    const float Begun = 0.45f, StrokeTime = 0.2f, WipeTime = 0.1f, ClickTime = 1;    // share of the stroke; seconds

    /// <summary>The tabs share them: they move to the one that is open.</summary>
    public ParticleSystem? ClickEffect, ContinuousEffect;

    /// <summary>The stroke.</summary>
    public Image Stroke = null!;

    public override bool isOn
    {
        get => base.isOn;
        set
        {
            if (base.isOn == value)
                return;
            base.isOn = value;
            if (!IsActive)
                return;                                             // it is drawn when it is seen
            Tween.Kill(Stroke);
            if (value)
            {
                Stroke.SetActive(true);
                Stroke.FillAmount = 0;
                Stroke.FillTo(1, StrokeTime);
                Scheduler.Kill(Tag);
                Run(StartEffects(), Tag);
            }
            else
                Stroke.FillTo(Begun, WipeTime).OnEnd(() => Stroke.SetActive(isOn));
        }
    }

    protected override void Enabled()
    {
        base.Enabled();
        Stroke.FillAmount = 1;
        Stroke.SetActive(isOn);
    }

    IEnumerator StartEffects()
    {
        ClickEffect?.PutOn(Object);
        ContinuousEffect?.PutOn(Object);
        ClickEffect?.SetActive(false);
        ClickEffect?.SetActive(true);
        yield return Wait.Seconds(ClickTime);
        ClickEffect?.SetActive(false);
    }
}
