/*
 * Numbers the parts that KnightData combines into a knight's looks. A member without a written
 * value is one more than the member before it, so inserting one in mid-list shifts those after it,
 * up to the next written value.
 */
namespace Velmora.Protocol;

// The looks of a knight. Where the parts differ by gender, female ones count from 0 and male ones from 10000.

public enum EGender { Female = 0, Male = 1, Neutrality = 2 }

public enum ESkinColor { Girl_01 = 0, Girl_02, Girl_03, Boy_01 = 10000, Boy_02, Boy_03 }

/// <summary>
/// The value is the number in the name less one, plus 10000 for Boy: Girl_21 is 20, Boy_21 is
/// 10020.
/// </summary>
public enum EHairStyle
{
    Girl_01 = 0, Girl_02, Girl_03, Girl_04, Girl_05, Girl_06, Girl_07, Girl_08, Girl_09, Girl_10, Girl_11, Girl_12,
    Girl_13, Girl_14, Girl_15, Girl_16, Girl_17, Girl_18, Girl_19, Girl_20, Girl_21,
    Boy_01 = 10000, Boy_02, Boy_03, Boy_04, Boy_05, Boy_06, Boy_07, Boy_08, Boy_09, Boy_10, Boy_11, Boy_12,
    Boy_13, Boy_14, Boy_15, Boy_16, Boy_17, Boy_18, Boy_19, Boy_20, Boy_21,
}

/// <summary>
/// An unset colour is A, which is 0, not None.
/// </summary>
public enum EHairColor { None = -1, A, B, C, D, E, F, G, H, I, J }

public enum EEyeBrow
{
    B111 = 0, B112, B113, B114, B115, B116, B117, B118, B119, B120, B121, B122, B123, B124, B125, B126, B127, B128, B129, B130,
}

/// <summary>
/// G234 is 23 and B234 is 10023.
/// </summary>
public enum EEye
{
    G211 = 0, G212, G213, G214, G215, G216, G217, G218, G219, G220, G221, G222,
    G223, G224, G225, G226, G227, G228, G229, G230, G231, G232, G233, G234,
    B211 = 10000, B212, B213, B214, B215, B216, B217, B218, B219, B220, B221, B222,
    B223, B224, B225, B226, B227, B228, B229, B230, B231, B232, B233, B234,
}

public enum EEyeColor { None = -1, A, B, C, D, E, F, G }

/// <summary>
/// One run without the 10000 offset: B330 is 19.
/// </summary>
public enum EMouth
{
    B311 = 0, B312, B313, B314, B315, B316, B317, B318, B319, B320, B321, B322, B323, B324, B325, B326, B327, B328, B329, B330,
}

public enum EBody { G_defalut = 0, B_defalut = 10000 }

public enum EFace { G_defalut = 0, B_defalut = 10000 }
