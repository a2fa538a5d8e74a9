using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

public sealed class EyeBrowPage : FacePage
{
    /// <summary>What was changed last.</summary>
    enum CurrentEyeBrowStep { None = 0, Btn, U, V, Rotation }

    int currentEyeBrowBtnIndex;
    CurrentEyeBrowStep currentEyeBrowStep;
    Vector2 currentEyeBrowUV;

    public Slider sliderEyeBrowU = null!, sliderEyeBrowV = null!, sliderEyeBrowRotation = null!;

    public override int Chosen => currentEyeBrowBtnIndex;

    protected override Feature Own
    {
        get => new((int)Look.EyeBrow, (int)Look.EyeBrowColor, Look.EyeBrowUV, Look.EyeBrowRotation);
        set
        {
            currentAvatar.SetupEyeBrow(value.Style);
            currentAvatar.SetupEyeBrowColor(value.Color);
            currentAvatar.SetupEyeBrowUV(value.Place);
            currentAvatar.SetupEyeBrowRotation(value.Last);
        }
    }

    protected override void Created()
    {
        sliderEyeBrowU.Changed += OnChangeEyeBrowU;
        sliderEyeBrowV.Changed += OnChangeEyeBrowV;
        sliderEyeBrowRotation.Changed += OnChangeEyeBrowRotation;
    }

    protected override void SetupDefaultLayout(KnightData knight)
    {
        base.SetupDefaultLayout(knight);
        (currentEyeBrowUV, currentEyeBrowStep) = (knight.EyeBrowUV, CurrentEyeBrowStep.None);
        sliderEyeBrowU.SetQuietly(knight.EyeBrowUV.X);
        sliderEyeBrowV.SetQuietly(knight.EyeBrowUV.Y);
        sliderEyeBrowRotation.SetQuietly(knight.EyeBrowRotation);
        Choose(CreateCharacterBtn.Type.EyeBrow, currentEyeBrowBtnIndex = (int)knight.EyeBrow);
        Choose(CreateCharacterBtn.Type.EyeBrowColor, (int)knight.EyeBrowColor);
    }

    public void OnClickEyeBrowBtn(CreateCharacterBtn button)
    {
        if (IsLoading())
            return;
        Remember();
        currentAvatar.SetupEyeBrow(currentEyeBrowBtnIndex = Take(button));
        currentEyeBrowStep = CurrentEyeBrowStep.Btn;
        ShowChosen();
    }

    public void OnClickEyeBrowColorBtn(CreateCharacterBtn button)
    {
        if (!IsLoading())
            Dye(Take(button));
    }

    public void Dye(int color)
    {
        Remember();
        currentAvatar.SetupEyeBrowColor(color);
        currentEyeBrowStep = CurrentEyeBrowStep.Btn;
    }

    void OnChangeEyeBrowU(float value) => MoveEyeBrow(currentEyeBrowUV with { X = value }, CurrentEyeBrowStep.U);
    void OnChangeEyeBrowV(float value) => MoveEyeBrow(currentEyeBrowUV with { Y = value }, CurrentEyeBrowStep.V);

    void MoveEyeBrow(Vector2 to, CurrentEyeBrowStep step)
    {
        Remember(ref currentEyeBrowStep, step);
        currentAvatar.SetupEyeBrowUV(currentEyeBrowUV = to);
    }

    void OnChangeEyeBrowRotation(float value)
    {
        Remember(ref currentEyeBrowStep, CurrentEyeBrowStep.Rotation);
        currentAvatar.SetupEyeBrowRotation(value);
    }

    public void OnClickEyeBrowBack() => TakeBack();
    public void OnClickEyeBrowDefault() => BeginAnew(usual: 0);
}
