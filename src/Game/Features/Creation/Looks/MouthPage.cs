using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

public sealed class MouthPage : FacePage
{
    /// <summary>What was changed last.</summary>
    enum CurrentMouthStep { None = 0, Btn, V, Scale }

    int currentMouthBtnIndex;
    CurrentMouthStep currentMouthStep;
    Vector2 currentMouthUV;

    public Slider sliderMouthV = null!, sliderMouthScale = null!;

    public override int Chosen => currentMouthBtnIndex;

    protected override Feature Own
    {
        get => new((int)Look.Mouth, 0, Look.MouthUV, Look.MouthScale);
        set
        {
            currentAvatar.SetupMouth(value.Style);
            currentAvatar.SetupMouthUV(value.Place);
            currentAvatar.SetupMouthScale(value.Last);
        }
    }

    protected override void Created()
    {
        sliderMouthV.Changed += OnChangeMouthV;
        sliderMouthScale.Changed += OnChangeMouthScale;
    }

    protected override void SetupDefaultLayout(KnightData knight)
    {
        base.SetupDefaultLayout(knight);
        (currentMouthUV, currentMouthStep) = (knight.MouthUV, CurrentMouthStep.None);
        sliderMouthV.SetQuietly(knight.MouthUV.Y);
        sliderMouthScale.SetQuietly(Enlarged(knight.MouthScale));
        Choose(CreateCharacterBtn.Type.Mouth, currentMouthBtnIndex = (int)knight.Mouth);
    }

    public void OnClickMouthBtn(CreateCharacterBtn button)
    {
        if (IsLoading())
            return;
        Remember();
        currentAvatar.SetupMouth(currentMouthBtnIndex = Take(button));
        currentMouthStep = CurrentMouthStep.Btn;
        ShowChosen();
    }

    void OnChangeMouthV(float value)
    {
        Remember(ref currentMouthStep, CurrentMouthStep.V);
        currentAvatar.SetupMouthUV(currentMouthUV = currentMouthUV with { Y = value });
    }

    void OnChangeMouthScale(float value)
    {
        Remember(ref currentMouthStep, CurrentMouthStep.Scale);
        currentAvatar.SetupMouthScale(Enlarged(value));
    }

    public void OnClickMouthBack() => TakeBack();
    public void OnClickMouthDefault() => BeginAnew(usual: 1);
}
