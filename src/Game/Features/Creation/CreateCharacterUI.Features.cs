/*
 * Turns presses and slider moves into changes on currentAvatar and keeps the chosen indexes and
 * positions beside it. A button handler first refuses while the figure is loading, then announces
 * the press through Take, so that the buttons of that kind mark the right one, and passes the
 * index to the avatar. For eyebrows, eyes and mouth, Remember is called before each change, and
 * the step fields record which control was used last. SetupSliders brings fields and sliders in
 * line with a whole knight.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// The looks: what the buttons and sliders of the first five steps do.
public sealed partial class CreateCharacterUI
{
    public Slider sliderEyeBrowU = null!, sliderEyeBrowV = null!, sliderEyeBrowRotation = null!;
    public Slider sliderEyeU = null!, sliderEyeV = null!, sliderEyeScale = null!;
    public Slider sliderMouthV = null!, sliderMouthScale = null!;
    public Label textEyeColor = null!;

    int currentSkinColorBtnIndex, currentHairStyleBtnIndex, currentHairColorBtnIndex;
    int currentEyeBrowBtnIndex, currentEyeBrowColorBtnIndex, currentEyeBtnIndex, currentEyeColorBtnIndex, currentMouthBtnIndex;
    /// <summary>
    /// The control that last changed each part. It tells a slider move that goes on from one that
    /// begins.
    /// </summary>
    CurrentEyeBrowStep currentEyeBrowStep;
    CurrentEyeStep currentEyeStep;
    CurrentMouthStep currentMouthStep;
    /// <summary>
    /// Each slider moves one axis only; the other is taken from here.
    /// </summary>
    Vector2 currentEyeBrowUV, currentEyeUV, currentMouthUV;

    void ListenToSliders()
    {
        sliderEyeBrowU.Changed += OnChangeEyeBrowU;
        sliderEyeBrowV.Changed += OnChangeEyeBrowV;
        sliderEyeBrowRotation.Changed += OnChangeEyeBrowRotation;
        sliderEyeU.Changed += OnChangeEyeU;
        sliderEyeV.Changed += OnChangeEyeV;
        sliderEyeScale.Changed += OnChangeEyeScale;
        sliderMouthV.Changed += OnChangeMouthV;
        sliderMouthScale.Changed += OnChangeMouthScale;
    }

    /// <summary>
    /// Run it whenever another knight is shown: with old positions in the fields, moving one slider
    /// would carry the former knight's other axis over.
    /// </summary>
    void SetupSliders(KnightData knight)
    {
        (currentEyeBrowUV, currentEyeUV, currentMouthUV) = (knight.EyeBrowUV, knight.EyeUV, knight.MouthUV);
        sliderEyeBrowU.SetQuietly(knight.EyeBrowUV.X);
        sliderEyeBrowV.SetQuietly(knight.EyeBrowUV.Y);
        sliderEyeBrowRotation.SetQuietly(knight.EyeBrowRotation);
        sliderEyeU.SetQuietly(knight.EyeUV.X);
        sliderEyeV.SetQuietly(knight.EyeUV.Y);
        // A scale of 0.8 puts the slider at 1.2, and OnChangeEyeScale turns 1.2 back into 0.8:
        // Enlarged undoes itself, so both directions use it.
        sliderEyeScale.SetQuietly(Enlarged(knight.EyeScale));
        sliderMouthV.SetQuietly(knight.MouthUV.Y);
        sliderMouthScale.SetQuietly(Enlarged(knight.MouthScale));
        (currentEyeBrowStep, currentEyeStep, currentMouthStep) = (default, default, default);
        // Comes after the steps are reset, so that it sees the new state.
        ShowUndo();
    }

    /// <summary>The larger a picture's scale, the smaller it is seen. On sliders, larger is to the right.</summary>
    static float Enlarged(float scale) => 2 - scale;

    /// <summary>The figure is being built and takes no other look yet.</summary>
    bool IsLoading([CallerMemberName] string operation = "")
    {
        // The compiler fills in the caller's name, so the log tells which handler was refused.
        if (currentAvatar.IsAvatarLoading)
            Log.Warning($"{operation}: IsAvatarLoading");
        return currentAvatar.IsAvatarLoading;
    }

    /// <summary>Lets the buttons know which one was pressed.</summary>
    int Take(CreateCharacterBtn button)
    {
        // Sent to all listening buttons, the pressed one included; each compares type and index
        // and disables itself if it is the chosen one.
        EventManager.Send(CreationEvents.CreateCharacterBtn, button);
        return button.btnIndex;
    }

    public void OnClickGenderBtn(CreateCharacterBtn button)
    {
        if (IsLoading())
            return;
        // Gender buttons carry the enum's value as their index.
        var gender = (EGender)Take(button);
        Log.Info($"OnClickGenderBtn: gender={gender}");
        // Styles have other pictures for women and men, so the buttons that depend on it redraw
        // theirs.
        EventManager.Send(CreationEvents.CreateCharacterBtnChangeIcon, gender);
        currentAvatar.SetupGender(gender, defaultEnable: true, dissolveEffect: true);
    }

    public void OnClickSkinColorBtn(CreateCharacterBtn button)
    {
        if (IsLoading())
            return;
        currentAvatar.SetupSkinColor(currentSkinColorBtnIndex = Take(button));
        Log.Info($"OnClickSkinColorBtn: SkinColor={currentAvatar.KnightData.SkinColor}");
        ShowChosen();
    }

    public void OnClickHairStyleBtn(CreateCharacterBtn button)
    {
        if (IsLoading())
            return;
        currentAvatar.SetupHairStyle(currentHairStyleBtnIndex = Take(button));
        ShowChosen();
    }

    /// <summary>The eyebrows take the colour, too.</summary>
    public void OnClickHairColorBtn(CreateCharacterBtn button)
    {
        if (IsLoading())
            return;
        // Does the shared work with the hair button itself: its Take marks both the hair colour
        // and the eyebrow colour buttons, as the latter listen for hair presses too. That is why
        // the index is read directly below instead of by a second Take.
        OnClickEyeBrowColorBtn(button);
        currentAvatar.SetupHairColor(currentHairColorBtnIndex = button.btnIndex);
    }

    public void OnClickEyeBrowColorBtn(CreateCharacterBtn button)
    {
        if (IsLoading())
            return;
        // Has to come before the avatar changes, or the new look would be remembered as the old
        // one.
        Remember(_eyeBrowsBefore, OwnEyeBrows);
        currentAvatar.SetupEyeBrowColor(currentEyeBrowColorBtnIndex = Take(button));
        // A press ends any slider move, so the next move of a slider begins anew.
        currentEyeBrowStep = CurrentEyeBrowStep.Btn;
    }

    public void OnClickEyeBrowBtn(CreateCharacterBtn button)
    {
        if (IsLoading())
            return;
        Remember(_eyeBrowsBefore, OwnEyeBrows);
        currentAvatar.SetupEyeBrow(currentEyeBrowBtnIndex = Take(button));
        currentEyeBrowStep = CurrentEyeBrowStep.Btn;
        ShowChosen();
    }

    void OnChangeEyeBrowU(float value) => MoveEyeBrow(currentEyeBrowUV with { X = value }, CurrentEyeBrowStep.U);
    void OnChangeEyeBrowV(float value) => MoveEyeBrow(currentEyeBrowUV with { Y = value }, CurrentEyeBrowStep.V);

    /// <summary>
    /// While U is dragged over 0.1, 0.2 and 0.3, goesOn is false for the first value and true for
    /// the other two; touching V makes it false again. The step is therefore set only after
    /// Remember, or goesOn would be true from the start.
    /// </summary>
    void MoveEyeBrow(Vector2 to, CurrentEyeBrowStep step)
    {
        Remember(_eyeBrowsBefore, OwnEyeBrows, goesOn: currentEyeBrowStep == step);
        currentAvatar.SetupEyeBrowUV(currentEyeBrowUV = to);
        currentEyeBrowStep = step;
    }

    void OnChangeEyeBrowRotation(float value)
    {
        // Rotation has a step of its own, so turning after moving counts as a new change.
        Remember(_eyeBrowsBefore, OwnEyeBrows, goesOn: currentEyeBrowStep == CurrentEyeBrowStep.Rotation);
        currentAvatar.SetupEyeBrowRotation(value);
        currentEyeBrowStep = CurrentEyeBrowStep.Rotation;
    }

    public void OnClickEyeBtn(CreateCharacterBtn button)
    {
        if (IsLoading())
            return;
        Remember(_eyesBefore, OwnEyes);
        currentEyeBtnIndex = Take(button);
        var hasColors = LookNames.HasColor((EEye)currentEyeBtnIndex);
        if (!hasColors)
        {
            Log.Info("OnClickEyeBtn: no color eye");
            // The colour chosen for the former eyes must not stay behind for eyes that can't take
            // one.
            currentEyeColorBtnIndex = (int)EEyeColor.None;
        }
        // Hides or shows the colour buttons; when they hide, they also take 0 as the chosen index.
        ShowEyeColors(hasColors);
        currentAvatar.SetupEye(currentEyeBtnIndex);
        currentEyeStep = CurrentEyeStep.Btn;
        ShowChosen();
    }

    void ShowEyeColors(bool canChoose)
    {
        textEyeColor.Text = canChoose ? "瞳色" : "這雙眼睛不能換顏色";
        EventManager.Send(CreationEvents.CreateCharacterColorBtn, canChoose);
    }

    public void OnClickEyeColorBtn(CreateCharacterBtn button)
    {
        if (IsLoading())
            return;
        Remember(_eyesBefore, OwnEyes);
        currentAvatar.SetupEyeColor(currentEyeColorBtnIndex = Take(button));
        currentEyeStep = CurrentEyeStep.Btn;
    }

    void OnChangeEyeU(float value) => MoveEye(currentEyeUV with { X = value }, CurrentEyeStep.U);
    void OnChangeEyeV(float value) => MoveEye(currentEyeUV with { Y = value }, CurrentEyeStep.V);

    void MoveEye(Vector2 to, CurrentEyeStep step)
    {
        // Same rule as in MoveEyeBrow, but with the eyes' own step, so moving the eyebrows in
        // between does not break off a move here.
        Remember(_eyesBefore, OwnEyes, goesOn: currentEyeStep == step);
        currentAvatar.SetupEyeUV(currentEyeUV = to);
        currentEyeStep = step;
    }

    void OnChangeEyeScale(float value)
    {
        Remember(_eyesBefore, OwnEyes, goesOn: currentEyeStep == CurrentEyeStep.Scale);
        // The slider's value is turned back into a scale: 1.3 to the right becomes 0.7, which is
        // seen larger.
        currentAvatar.SetupEyeScale(Enlarged(value));
        currentEyeStep = CurrentEyeStep.Scale;
    }

    public void OnClickMouthBtn(CreateCharacterBtn button)
    {
        if (IsLoading())
            return;
        Remember(_mouthsBefore, OwnMouth);
        currentAvatar.SetupMouth(currentMouthBtnIndex = Take(button));
        currentMouthStep = CurrentMouthStep.Btn;
        ShowChosen();
    }

    void OnChangeMouthV(float value)
    {
        Remember(_mouthsBefore, OwnMouth, goesOn: currentMouthStep == CurrentMouthStep.V);
        // The mouth has no slider for U; its X stays as the knight brought it.
        currentAvatar.SetupMouthUV(currentMouthUV = currentMouthUV with { Y = value });
        currentMouthStep = CurrentMouthStep.V;
    }

    void OnChangeMouthScale(float value)
    {
        Remember(_mouthsBefore, OwnMouth, goesOn: currentMouthStep == CurrentMouthStep.Scale);
        currentAvatar.SetupMouthScale(Enlarged(value));
        currentMouthStep = CurrentMouthStep.Scale;
    }

    public void OnClickRandomBtn()
    {
        if (IsBusy(OnClickRandomBtn))
            return;
        // Draws for the present gender, so chance does not change that.
        var look = RandomLook.Draw(currentAvatar.KnightData.Gender);
        // A knight being remade keeps its class. The look becomes defaultKnightData below with
        // that class already in it, so further draws keep it as well.
        if (IsRecreate)
            look.Job = defaultKnightData.Job;
        // All three parts change at once, so each is remembered on its own before the new look
        // replaces them.
        Remember(_eyeBrowsBefore, OwnEyeBrows);
        Remember(_eyesBefore, OwnEyes);
        Remember(_mouthsBefore, OwnMouth);
        defaultKnightData = look;
        // Gets the same look as the avatar below, so that the controls and the figure agree.
        SetupDefaultLayout(look);
        currentAvatar.SetupAvatar(look, defaultEnable: true, dissolveEffect: true);
    }
}
