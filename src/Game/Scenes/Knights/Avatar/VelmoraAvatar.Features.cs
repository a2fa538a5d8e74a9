/*
 * Changes one choice of a knight at a time, without building the whole figure again. A setter that
 * needs another asset first writes the choice through Change, then has the part load by the name
 * LookNames makes of it, and the figure refreshes once the load has ended. Placing the brows, eyes
 * or mouth loads nothing and refreshes directly. Job and the defaults only alter KnightData, while
 * another gender goes through SetupAvatar as a whole.
 */
using System.Collections;
using System.Numerics;
using System.Runtime.CompilerServices;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// Changes of single features. Where the parts differ by gender, numbers count within the knight's own.
public sealed partial class VelmoraAvatar
{
    public void SetupSkinColor(int index) => SetupSkinColor((ESkinColor)(index + CurrentGenderEnumIndex));
    public void SetupSkinColor(ESkinColor skinColor)
    {
        // A refused change must end here, or the parts would no longer match the record.
        if (!Change(ref KnightData.SkinColor, skinColor))
            return;
        // Face and body have a skin material each, and both names come from the same value so that
        // the tones agree.
        Take(_parts.FaceSkin, LookNames.FaceSkin(skinColor));
        Take(_parts.BodySkin, LookNames.BodySkin(skinColor));
    }

    /// <summary>Takes a helmet off, too.</summary>
    public void SetupHairStyle(int index) => SetupHairStyle((EHairStyle)(index + CurrentGenderEnumIndex));
    public void SetupHairStyle(EHairStyle hairStyle)
    {
        if (Change(ref KnightData.HairStyle, hairStyle))
            Run(StartSetupHair(HatName(null, false), null));
    }

    public void SetupHairColor(int color) => SetupHairColor((EHairColor)color);
    public void SetupHairColor(EHairColor hairColor)
    {
        // LoadHairColor reads the colour from the record, so Change has to come first.
        if (Change(ref KnightData.HairColor, hairColor))
            Run(ThenRefresh(_parts.LoadHairColor()));
    }

    /// <summary>
    /// Brows and mouths are shared by both genders, so their numbers get no gender offset.
    /// </summary>
    public void SetupEyeBrow(int eyeBrow) => SetupEyeBrow((EEyeBrow)eyeBrow);
    public void SetupEyeBrow(EEyeBrow eyeBrow)
    {
        // Shape and colour are one material: brow 3 in colour 2 is "b11403". Changing either one
        // needs the other from the record.
        if (Change(ref KnightData.EyeBrow, eyeBrow))
            Take(_parts.EyeBrow, LookNames.EyeBrow(eyeBrow, KnightData.EyeBrowColor));
    }

    public void SetupEyeBrowColor(int color) => SetupEyeBrowColor((EHairColor)color);
    public void SetupEyeBrowColor(EHairColor color)
    {
        if (Change(ref KnightData.EyeBrowColor, color))
            Take(_parts.EyeBrow, LookNames.EyeBrow(KnightData.EyeBrow, color));
    }

    public void SetupEye(int index) => SetupEye((EEye)(index + CurrentGenderEnumIndex));
    public void SetupEye(EEye eye)
    {
        if (!Change(ref KnightData.Eye, eye))
            return;
        if (!LookNames.HasColor(eye))
        {
            Log.Detail("此類眼睛沒有顏色可以選擇");
            // Otherwise the old colour would come back with the next eyes that can be coloured.
            KnightData.EyeColor = EEyeColor.None;
        }
        Take(_parts.Eye, LookNames.Eye(eye, KnightData.EyeColor));
    }

    public void SetupEyeColor(int color) => SetupEyeColor((EEyeColor)color);
    public void SetupEyeColor(EEyeColor eyeColor)
    {
        if (Change(ref KnightData.EyeColor, eyeColor))
            Take(_parts.Eye, LookNames.Eye(KnightData.Eye, eyeColor));
    }

    public void SetupMouth(int mouth) => SetupMouth((EMouth)mouth);
    public void SetupMouth(EMouth mouth)
    {
        if (Change(ref KnightData.Mouth, mouth))
            Take(_parts.Mouth, LookNames.Mouth(mouth));
    }

    public void SetupEyeBrowUV(Vector2 eyeBrowUV) => Place(ref KnightData.EyeBrowUV, eyeBrowUV);
    public void SetupEyeBrowRotation(float rotation) => Place(ref KnightData.EyeBrowRotation, rotation);
    public void SetupEyeUV(Vector2 eyeUV) => Place(ref KnightData.EyeUV, eyeUV);
    public void SetupEyeScale(float scale) => Place(ref KnightData.EyeScale, scale);
    public void SetupMouthUV(Vector2 mouthUV) => Place(ref KnightData.MouthUV, mouthUV);
    public void SetupMouthScale(float scale) => Place(ref KnightData.MouthScale, scale);

    public void SetupJob(int job) => SetupJob((EJob)job);
    public void SetupJob(EJob job) => KnightData.Job = job;

    /// <summary>Turns the knight into its counterpart: the same choices, with the other gender's parts.</summary>
    public void SetupGender(int gender, bool defaultEnable, bool dissolveEffect) => SetupGender((EGender)gender, defaultEnable, dissolveEffect);
    public void SetupGender(EGender gender, bool defaultEnable, bool dissolveEffect)
    {
        Log.Detail($"SetupGender: {gender}");
        if (gender == KnightData.Gender)
            return;
        // The index follows the gender, so it is read before and after the change. Were the
        // offsets 0 and 100, hair 4 would become 104, and 4 again on the way back.
        var before = CurrentGenderEnumIndex;
        KnightData.Gender = gender;
        var by = CurrentGenderEnumIndex - before;
        KnightData.Body += by;
        KnightData.Face += by;
        KnightData.HairStyle += by;
        KnightData.Eye += by;
        KnightData.SkinColor += by;
        SetupAvatar(KnightData, defaultEnable, dissolveEffect);
    }

    /// <summary>
    /// The first of the current gender, so Gender must be set beforehand.
    /// </summary>
    public void SetDefaultBody() => KnightData.Body = (EBody)CurrentGenderEnumIndex;
    public void SetDefaultFace() => KnightData.Face = (EFace)CurrentGenderEnumIndex;
    public void SetDefaultHairStyle() => KnightData.HairStyle = (EHairStyle)CurrentGenderEnumIndex;
    public void SetDefaultEye() => KnightData.Eye = (EEye)CurrentGenderEnumIndex;
    public void SetDefaultSkinColor() => KnightData.SkinColor = (ESkinColor)CurrentGenderEnumIndex;

    /// <summary>Writes a choice into the record, unless the figure is being built.</summary>
    bool Change<T>(ref T feature, T value, [CallerMemberName] string setter = "")
    {
        // A change during the build is dropped, not kept for later.
        if (IsAvatarLoading)
        {
            Log.Warning($"{setter}: 需要等avatar載入完成 {value}");
            return false;
        }
        Log.Detail($"{setter}: {value}");
        // An equal value counts as a change too; loading it again ends early, but overrules an
        // older request still on its way.
        feature = value;
        return true;
    }

    void Place<T>(ref T place, T value)
    {
        place = value;
        _figure.Refresh();
    }

    void Take(AvatarPart<Material> part, string name) => Run(ThenRefresh(part.Load(name)));

    IEnumerator ThenRefresh(IEnumerator load)
    {
        // Refreshing sooner would show the old asset. After a failed load the part still has it,
        // and the refresh happens all the same.
        yield return load;
        _figure.Refresh();
    }
}
