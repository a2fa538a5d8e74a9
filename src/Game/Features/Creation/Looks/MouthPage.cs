/*
 * Lets the player pick a mouth by button and shift and size it by two sliders. SetupDefaultLayout
 * fills the controls from the knight; after that each handler puts its change on currentAvatar and
 * notes its kind in currentMouthStep. OnClickMouthBack reads that note to put just that kind back
 * to its usual value, while OnClickMouthDefault resets all three.
 */
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

public sealed class MouthPage : LookPage
{
    /// <summary>What was changed last.</summary>
    enum CurrentMouthStep { None = 0, Btn, V, Scale }

    int currentMouthBtnIndex;
    CurrentMouthStep currentMouthStep;
    /// <summary>
    /// Kept whole because the slider replaces only Y; X stays as the knight brought it.
    /// </summary>
    Vector2 currentMouthUV;

    public Slider sliderMouthV = null!, sliderMouthScale = null!;

    public override int Chosen => currentMouthBtnIndex;

    protected override void Created()
    {
        sliderMouthV.Changed += OnChangeMouthV;
        sliderMouthScale.Changed += OnChangeMouthScale;
    }

    protected override void SetupDefaultLayout(KnightData knight)
    {
        currentMouthUV = knight.MouthUV;
        sliderMouthV.SetQuietly(knight.MouthUV.Y);
        sliderMouthScale.SetQuietly(Enlarged(knight.MouthScale));
        Choose(CreateCharacterBtn.Type.Mouth, currentMouthBtnIndex = (int)knight.Mouth);
    }

    public void OnClickMouthBtn(CreateCharacterBtn button)
    {
        if (IsLoading())
            return;
        currentAvatar.SetupMouth(currentMouthBtnIndex = Take(button));
        currentMouthStep = CurrentMouthStep.Btn;
        ShowChosen();
    }

    void OnChangeMouthV(float value)
    {
        currentAvatar.SetupMouthUV(currentMouthUV = currentMouthUV with { Y = value });
        currentMouthStep = CurrentMouthStep.V;
    }

    void OnChangeMouthScale(float value)
    {
        currentAvatar.SetupMouthScale(Enlarged(value));
        currentMouthStep = CurrentMouthStep.Scale;
    }

    /// <summary>What was changed last is as usual again.</summary>
    public void OnClickMouthBack()
    {
        // None matches no case, so nothing happens before the first change or right after a full
        // reset.
        switch (currentMouthStep)
        {
            case CurrentMouthStep.Btn: OnClickMouthBtn(Content.First); break;
            case CurrentMouthStep.V: sliderMouthV.Value = 0; break;
            case CurrentMouthStep.Scale: sliderMouthScale.Value = 1; break;
        }
    }

    public void OnClickMouthDefault()
    {
        (sliderMouthV.Value, sliderMouthScale.Value) = (0, 1);
        OnClickMouthBtn(Content.First);
        // Must come last: the button click above notes Btn, and a step back would then still find
        // something to do.
        currentMouthStep = CurrentMouthStep.None;
    }
}
