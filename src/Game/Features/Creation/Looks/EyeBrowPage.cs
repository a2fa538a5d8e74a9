/*
 * Lets the player choose the eyebrows' style and colour, and move and turn them with three
 * sliders. Each control changes the avatar at once and notes itself in currentEyeBrowStep, which
 * tells OnClickEyeBrowBack what to reset. SetupDefaultLayout goes the other way and sets the
 * controls from a look.
 */
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

public sealed class EyeBrowPage : LookPage
{
    /// <summary>What was changed last.</summary>
    enum CurrentEyeBrowStep { None = 0, Btn, U, V, Rotation }

    int currentEyeBrowBtnIndex;
    CurrentEyeBrowStep currentEyeBrowStep;
    /// <summary>
    /// Holds both coordinates because each slider delivers just one. From (0.2, 0.5), moving U to
    /// 0.3 gives (0.3, 0.5). It has to be reloaded with each look, or the next move would bring
    /// back the old other coordinate.
    /// </summary>
    Vector2 currentEyeBrowUV;

    public Slider sliderEyeBrowU = null!, sliderEyeBrowV = null!, sliderEyeBrowRotation = null!;

    public override int Chosen => currentEyeBrowBtnIndex;

    protected override void Created()
    {
        sliderEyeBrowU.Changed += OnChangeEyeBrowU;
        sliderEyeBrowV.Changed += OnChangeEyeBrowV;
        sliderEyeBrowRotation.Changed += OnChangeEyeBrowRotation;
    }

    protected override void SetupDefaultLayout(KnightData knight)
    {
        currentEyeBrowUV = knight.EyeBrowUV;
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
        // The index is stored before ShowChosen, since LooksUI answers that event by reading
        // Chosen for its count.
        currentAvatar.SetupEyeBrow(currentEyeBrowBtnIndex = Take(button));
        currentEyeBrowStep = CurrentEyeBrowStep.Btn;
        ShowChosen();
    }

    public void OnClickEyeBrowColorBtn(CreateCharacterBtn button)
    {
        if (!IsLoading())
            Dye(Take(button));
    }

    /// <summary>
    /// Also called when the hair is dyed, as LooksUI connects HairPage.Dyed to it; the loading
    /// check is therefore left to the callers.
    /// </summary>
    public void Dye(int color)
    {
        currentAvatar.SetupEyeBrowColor(color);
        currentEyeBrowStep = CurrentEyeBrowStep.Btn;
    }

    void OnChangeEyeBrowU(float value) => MoveEyeBrow(currentEyeBrowUV with { X = value }, CurrentEyeBrowStep.U);
    void OnChangeEyeBrowV(float value) => MoveEyeBrow(currentEyeBrowUV with { Y = value }, CurrentEyeBrowStep.V);

    void MoveEyeBrow(Vector2 to, CurrentEyeBrowStep step)
    {
        currentAvatar.SetupEyeBrowUV(currentEyeBrowUV = to);
        currentEyeBrowStep = step;
    }

    void OnChangeEyeBrowRotation(float value)
    {
        currentAvatar.SetupEyeBrowRotation(value);
        currentEyeBrowStep = CurrentEyeBrowStep.Rotation;
    }

    /// <summary>What was changed last is as usual again.</summary>
    public void OnClickEyeBrowBack()
    {
        // Only the latest kind of change is known, not a history. Sliders are reset through Value,
        // not SetQuietly, because the avatar is moved in their Changed handlers. With None nothing
        // happens.
        switch (currentEyeBrowStep)
        {
            case CurrentEyeBrowStep.Btn: OnClickEyeBrowBtn(Content.First); break;
            case CurrentEyeBrowStep.U: sliderEyeBrowU.Value = 0; break;
            case CurrentEyeBrowStep.V: sliderEyeBrowV.Value = 0; break;
            case CurrentEyeBrowStep.Rotation: sliderEyeBrowRotation.Value = 0; break;
        }
    }

    public void OnClickEyeBrowDefault()
    {
        (sliderEyeBrowU.Value, sliderEyeBrowV.Value, sliderEyeBrowRotation.Value) = (0, 0, 0);
        OnClickEyeBrowBtn(Content.First);
        // Must come last, as the handlers and the click above set a step of their own.
        currentEyeBrowStep = CurrentEyeBrowStep.None;
    }
}
