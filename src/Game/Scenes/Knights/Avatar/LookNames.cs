using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>How the parts of a knight's look are called in the bundles. A number that names no part gives the nearest one.</summary>
public static class LookNames
{
    public static string Body(EBody body) => "a40601" + Suffix((int)body);
    public static string Face(EFace face) => Letter((int)face) + "f01";
    public static string Hair(EHairStyle style) => $"{Letter((int)style)}h1{Index((int)style, 21) + 1:00}";
    public static string BodySkin(ESkinColor skin) => $"{Letter((int)skin)}b01b{Index((int)skin, 3) + 1:00}";
    public static string FaceSkin(ESkinColor skin) => $"{Letter((int)skin)}{Index((int)skin, 3) + 1:000}";
    public static string EyeBrow(EEyeBrow brow, EHairColor color) => $"b1{Index((int)brow, 20) + 11}{Color((int)color, 10)}";
    public static string Mouth(EMouth mouth) => $"b3{Index((int)mouth, 20) + 11}{Color((int)EHairColor.None, 10)}";

    public static string Eye(EEye eye, EEyeColor color) => $"{Letter((int)eye)}2{Index((int)eye, 24) + 11}{Color(HasColor(eye) ? (int)color : 0, 7)}";

    /// <summary>The last eyes of each gender have colours of their own.</summary>
    public static bool HasColor(EEye eye) => Index((int)eye, 24) < (int)EEye.G228;

    /// <summary>Any hair model can be dyed; its last material is named after the style whose colours fit.</summary>
    public static string HairColor(string material, EHairColor color) => material[..Math.Min(5, material.Length)] + Color((int)color, 10);

    /// <summary>"_g" or "_b" behind a worn piece.</summary>
    public static string Suffix(EGender gender) => gender == EGender.Female ? "_g" : "_b";

    static string Suffix(int value) => value < VelmoraAvatar.GENDER_ENUM_MALE_INDEX ? "_g" : "_b";
    static string Letter(int value) => value < VelmoraAvatar.GENDER_ENUM_MALE_INDEX ? "g" : "b";
    static int Index(int value, int count) => Math.Clamp(value % VelmoraAvatar.GENDER_ENUM_MALE_INDEX, 0, count - 1);
    static string Color(int value, int count) => $"{Math.Clamp(value, 0, count - 1) + 1:00}";
}
