using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

public sealed class EyePage : FacePage
{
    const int Color = 30324, NoColor = 30325;                   // Message ids

    /// <summary>What was changed last.</summary>
    enum CurrentEyeStep { None = 0, Btn, U, V, Scale }

    int currentEyeBtnIndex;
    CurrentEyeStep currentEyeStep;
    Vector2 currentEyeUV;

    public Slider sliderEyeU = null!, sliderEyeV = null!, sliderEyeScale = null!;
    public Label textEyeColor = null!;

    public override int Chosen => currentEyeBtnIndex;

    protected override Feature Own
    {
        get => new(OfGender((int)Look.Eye), (int)Look.EyeColor, Look.EyeUV, Look.EyeScale);
        set
        {
            currentAvatar.SetupEye(value.Style);
            if (LookNames.HasColor((EEye)value.Style))
                currentAvatar.SetupEyeColor(value.Color);
            currentAvatar.SetupEyeUV(value.Place);
            currentAvatar.SetupEyeScale(value.Last);
        }
    }

    protected override void Created()
    {
        sliderEyeU.Changed += OnChangeEyeU;
        sliderEyeV.Changed += OnChangeEyeV;
        sliderEyeScale.Changed += OnChangeEyeScale;
    }

    protected override void SetupDefaultLayout(KnightData knight)
    {
        base.SetupDefaultLayout(knight);
        (currentEyeUV, currentEyeStep) = (knight.EyeUV, CurrentEyeStep.None);
        sliderEyeU.SetQuietly(knight.EyeUV.X);
        sliderEyeV.SetQuietly(knight.EyeUV.Y);
        sliderEyeScale.SetQuietly(Enlarged(knight.EyeScale));
        ShowEyeColors(LookNames.HasColor(knight.Eye));
        Choose(CreateCharacterBtn.Type.Eye, currentEyeBtnIndex = OfGender((int)knight.Eye));
        Choose(CreateCharacterBtn.Type.EyeColor, Math.Max((int)knight.EyeColor, 0));     // the first is seen where none was chosen
    }

    public void OnClickEyeBtn(CreateCharacterBtn button)
    {
        if (IsLoading())
            return;
        Remember();
        currentEyeBtnIndex = Take(button);
        var hasColors = LookNames.HasColor((EEye)currentEyeBtnIndex);
        if (!hasColors)
            Log.Detail("OnClickEyeBtn: no color eye");
        ShowEyeColors(hasColors);
        currentAvatar.SetupEye(currentEyeBtnIndex);
        currentEyeStep = CurrentEyeStep.Btn;
        ShowChosen();
    }

    void ShowEyeColors(bool canChoose)
    {
        textEyeColor.Text = Messages.Text(canChoose ? Color : NoColor);
        EventManager.Send(CreationEvents.CreateCharacterColorBtn, canChoose);
    }

    public void OnClickEyeColorBtn(CreateCharacterBtn button)
    {
        if (IsLoading())
            return;
        Remember();
        currentAvatar.SetupEyeColor(Take(button));
        currentEyeStep = CurrentEyeStep.Btn;
    }

    void OnChangeEyeU(float value) => MoveEye(currentEyeUV with { X = value }, CurrentEyeStep.U);
    void OnChangeEyeV(float value) => MoveEye(currentEyeUV with { Y = value }, CurrentEyeStep.V);

    void MoveEye(Vector2 to, CurrentEyeStep step)
    {
        Remember(ref currentEyeStep, step);
        currentAvatar.SetupEyeUV(currentEyeUV = to);
    }

    void OnChangeEyeScale(float value)
    {
        Remember(ref currentEyeStep, CurrentEyeStep.Scale);
        currentAvatar.SetupEyeScale(Enlarged(value));
    }

    public void OnClickEyeBack() => TakeBack();
    public void OnClickEyeDefault() => BeginAnew(usual: 1);
}
