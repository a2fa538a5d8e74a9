using System.Numerics;
using Velmora.Protocol;

namespace Velmora.Game;

// Each step of the face can be taken back, choice by choice, or begun anew.
public sealed partial class CreateCharacterUI
{
    /// <summary>A part of the face, the same for women and men.</summary>
    /// <param name="Last">How far it is turned, or its scale.</param>
    readonly record struct Feature(int Style, int Color, Vector2 Place, float Last);

    /// <summary>Press to take the last choice back; grey when there is none.</summary>
    public VelmoraButton eyeBrowBackBtn = null!, eyeBackBtn = null!, mouthBackBtn = null!;

    readonly Stack<Feature> _eyeBrowsBefore = new(), _eyesBefore = new(), _mouthsBefore = new();

    KnightData Look => currentAvatar.KnightData;
    Feature OwnEyeBrows => new((int)Look.EyeBrow, (int)Look.EyeBrowColor, Look.EyeBrowUV, Look.EyeBrowRotation);
    Feature OwnEyes => new((int)Look.Eye - currentAvatar.CurrentGenderEnumIndex, (int)Look.EyeColor, Look.EyeUV, Look.EyeScale);
    Feature OwnMouth => new((int)Look.Mouth, 0, Look.MouthUV, Look.MouthScale);

    /// <summary>Comes before each change.</summary>
    /// <param name="goesOn">The same slider still moves: that is one change.</param>
    void Remember(Stack<Feature> before, Feature now, bool goesOn = false)
    {
        if (!goesOn)
            before.Push(now);
        ShowUndo();
    }

    void ShowUndo() => (eyeBrowBackBtn.Interactable, eyeBackBtn.Interactable, mouthBackBtn.Interactable) =
        (_eyeBrowsBefore.Count > 0, _eyesBefore.Count > 0, _mouthsBefore.Count > 0);

    public void OnClickEyeBrowBack() => TakeBack(_eyeBrowsBefore, SetEyeBrows);
    public void OnClickEyeBack() => TakeBack(_eyesBefore, SetEyes);
    public void OnClickMouthBack() => TakeBack(_mouthsBefore, SetMouth);

    void TakeBack(Stack<Feature> before, Action<Feature> set)
    {
        if (!IsLoading() && before.TryPop(out var last))
            Show(set, last);
    }

    public void OnClickEyeBrowDefault() => BeginAnew(_eyeBrowsBefore, OwnEyeBrows, SetEyeBrows, 0);
    public void OnClickEyeDefault() => BeginAnew(_eyesBefore, OwnEyes, SetEyes, 1);
    public void OnClickMouthDefault() => BeginAnew(_mouthsBefore, OwnMouth, SetMouth, 1);

    /// <summary>The first style where it usually is, in the colour that was chosen.</summary>
    void BeginAnew(Stack<Feature> before, Feature now, Action<Feature> set, float usual)
    {
        if (IsLoading())
            return;
        Remember(before, now);
        Show(set, new(0, now.Color, default, usual));
    }

    void Show(Action<Feature> set, Feature feature)
    {
        set(feature);
        SetupDefaultLayout(Look);
    }

    void SetEyeBrows(Feature eyeBrows)
    {
        currentAvatar.SetupEyeBrow(eyeBrows.Style);
        currentAvatar.SetupEyeBrowColor(eyeBrows.Color);
        currentAvatar.SetupEyeBrowUV(eyeBrows.Place);
        currentAvatar.SetupEyeBrowRotation(eyeBrows.Last);
    }

    void SetEyes(Feature eyes)
    {
        currentAvatar.SetupEye(eyes.Style);
        if (LookNames.HasColor((EEye)eyes.Style))
            currentAvatar.SetupEyeColor(eyes.Color);
        currentAvatar.SetupEyeUV(eyes.Place);
        currentAvatar.SetupEyeScale(eyes.Last);
    }

    void SetMouth(Feature mouth)
    {
        currentAvatar.SetupMouth(mouth.Style);
        currentAvatar.SetupMouthUV(mouth.Place);
        currentAvatar.SetupMouthScale(mouth.Last);
    }
}
