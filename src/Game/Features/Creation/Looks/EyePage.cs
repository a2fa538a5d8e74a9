/*
 * Lets the player choose the eyes' style and colour, and move and scale them with three sliders.
 * Changes go straight to the avatar, and currentEyeStep keeps the latest kind for OnClickEyeBack.
 * A style may have no colours, so both a click and a newly loaded look also update the colour
 * choice through ShowEyeColors.
 */
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

public sealed class EyePage : LookPage
{
    const int Color = 30324, NoColor = 30325;                   // Message ids

    /// <summary>What was changed last.</summary>
    enum CurrentEyeStep { None = 0, Btn, U, V, Scale }

    int currentEyeBtnIndex;
    CurrentEyeStep currentEyeStep;
    /// <summary>
    /// The place last loaded or set. Each slider replaces one coordinate and takes the other from
    /// here.
    /// </summary>
    Vector2 currentEyeUV;

    public Slider sliderEyeU = null!, sliderEyeV = null!, sliderEyeScale = null!;
    public Label textEyeColor = null!;

    public override int Chosen => currentEyeBtnIndex;

    protected override void Created()
    {
        sliderEyeU.Changed += OnChangeEyeU;
        sliderEyeV.Changed += OnChangeEyeV;
        sliderEyeScale.Changed += OnChangeEyeScale;
    }

    protected override void SetupDefaultLayout(KnightData knight)
    {
        currentEyeUV = knight.EyeUV;
        sliderEyeU.SetQuietly(knight.EyeUV.X);
        sliderEyeV.SetQuietly(knight.EyeUV.Y);
        // Enlarged is its own inverse: a scale of 1.2 puts the slider at 0.8, and OnChangeEyeScale
        // turns 0.8 back into 1.2.
        sliderEyeScale.SetQuietly(Enlarged(knight.EyeScale));
        ShowEyeColors(LookNames.HasColor(knight.Eye));
        // The look's style number may lie in the men's range; OfGender takes the remainder, so a
        // style n places into that range gives n, as for women.
        Choose(CreateCharacterBtn.Type.Eye, currentEyeBtnIndex = OfGender((int)knight.Eye));
        Choose(CreateCharacterBtn.Type.EyeColor, Math.Max((int)knight.EyeColor, 0));     // the first is seen where none was chosen
    }

    public void OnClickEyeBtn(CreateCharacterBtn button)
    {
        if (IsLoading())
            return;
        currentEyeBtnIndex = Take(button);
        var hasColors = LookNames.HasColor((EEye)currentEyeBtnIndex);
        if (!hasColors)
            Log.Detail("OnClickEyeBtn: no color eye");
        ShowEyeColors(hasColors);
        currentAvatar.SetupEye(currentEyeBtnIndex);
        currentEyeStep = CurrentEyeStep.Btn;
        ShowChosen();
    }

    /// <summary>
    /// Changes the label here and sends the same answer as an event, so whatever listens for it can
    /// follow without this page knowing it.
    /// </summary>
    void ShowEyeColors(bool canChoose)
    {
        textEyeColor.Text = Messages.Text(canChoose ? Color : NoColor);
        EventManager.Send(CreationEvents.CreateCharacterColorBtn, canChoose);
    }

    public void OnClickEyeColorBtn(CreateCharacterBtn button)
    {
        if (IsLoading())
            return;
        currentAvatar.SetupEyeColor(Take(button));
        // A colour counts as Btn too; the step doesn't tell it from a style.
        currentEyeStep = CurrentEyeStep.Btn;
    }

    void OnChangeEyeU(float value) => MoveEye(currentEyeUV with { X = value }, CurrentEyeStep.U);
    void OnChangeEyeV(float value) => MoveEye(currentEyeUV with { Y = value }, CurrentEyeStep.V);

    void MoveEye(Vector2 to, CurrentEyeStep step)
    {
        currentAvatar.SetupEyeUV(currentEyeUV = to);
        currentEyeStep = step;
    }

    void OnChangeEyeScale(float value)
    {
        currentAvatar.SetupEyeScale(Enlarged(value));
        currentEyeStep = CurrentEyeStep.Scale;
    }

    /// <summary>What was changed last is as usual again.</summary>
    public void OnClickEyeBack()
    {
        // Place returns to 0 but scale to 1, the one value that Enlarged leaves unchanged (2 - 1 =
        // 1). Before any change the step is None and nothing happens.
        switch (currentEyeStep)
        {
            case CurrentEyeStep.Btn: OnClickEyeBtn(Content.First); break;
            case CurrentEyeStep.U: sliderEyeU.Value = 0; break;
            case CurrentEyeStep.V: sliderEyeV.Value = 0; break;
            case CurrentEyeStep.Scale: sliderEyeScale.Value = 1; break;
        }
    }

    public void OnClickEyeDefault()
    {
        (sliderEyeU.Value, sliderEyeV.Value, sliderEyeScale.Value) = (0, 0, 1);
        OnClickEyeBtn(Content.First);
        // Set after the resets, which record steps themselves; OnClickEyeBack then has nothing to
        // do until the next change.
        currentEyeStep = CurrentEyeStep.None;
    }
}
