/*
 * Attaches colours to members, for CommonFunc to read by attribute. Members below 1000 carry a
 * solid colour, as fractions and again as RRGGBBAA text; the rest carry only a gradient from top
 * to bottom, so GetColorValue answers white for them.
 */
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Colours of texts, by the numbers that tables and screens use. From 1000 on they are gradients.</summary>
public enum DefaultTextColor
{
    [ColorValue(1, 1, 1, 1), StringValue("FFFFFFFF")] none = 0,
    [ColorValue(0.9372f, 0.2078f, 0.2117f, 1), StringValue("EF3536FF")] Red,
    /// <summary>
    /// SetColorByItemQuality adds a quality of 0 to 5 to this member, so the order up to Gold
    /// matters: 0 is White, 1 Green, 5 Gold.
    /// </summary>
    [ColorValue(0.996f, 0.9254f, 0.847f, 1), StringValue("FEECD8FF")] White,
    [ColorValue(0.3411f, 0.8156f, 0.5058f, 1), StringValue("57D081FF")] Green,
    [ColorValue(0.2823f, 0.7568f, 0.8705f, 1), StringValue("48C1DEFF")] Blue,
    [ColorValue(1, 0.5333f, 0.2196f, 1), StringValue("FF8838FF")] Orange,
    [ColorValue(0.7803f, 0.4666f, 0.9019f, 1), StringValue("C777E6FF")] Purple,
    [ColorValue(0.9803f, 0.7764f, 0.3372f, 1), StringValue("FAC656FF")] Gold,
    [ColorValue(1, 0.9215f, 0.8509f, 0.5f), StringValue("FFEBD980")] WhiteDisabled,
    /// <summary>
    /// Alpha is the last pair of the text: B2 is 178, and 178 / 255 is 0.698.
    /// </summary>
    [ColorValue(0, 0, 0, 0.698f), StringValue("000000B2")] Black,

    [ColorGradientValue("#FBCA56FF", "#E49C49FF")] GoldGradient = 1000,
    [ColorGradientValue("#5CC782FF", "#A3CC7DFF")] GreenGradient,
    [ColorGradientValue("#37D5D6FF", "#2595A0FF")] LightGreenGradient,
    [ColorGradientValue("#3D85DBFF", "#5CD4EBFF")] BlueGradient,
    [ColorGradientValue("#BF47B2FF", "#E35257FF")] PurpleRedGradient,
    [ColorGradientValue("#EC521EFF", "#F4BF4AFF")] OrangeRedGradient,
    /// <summary>
    /// A fresh start at 2000 keeps these numbers fixed when gradients are added above.
    /// </summary>
    [ColorGradientValue("#F38C3DFF", "#B93729FF")] BattleStart = 2000,
    [ColorGradientValue("#FBCA56FF", "#E49C49FF")] BattleVictory,
    [ColorGradientValue("#FDCE5CFF", "#F06473FF")] BattleCompleteVictory,
    [ColorGradientValue("#CECDDDFF", "#717783FF")] BattleFailed,
    [ColorGradientValue("#F49D6FFF", "#EE5766FF")] BattleHero,
    [ColorGradientValue("#45E699FF", "#2CADC0FF")] BattleNum_0 = 3000,
    [ColorGradientValue("#FBCA56FF", "#E49C49FF")] BattleNum_1,
    /// <summary>
    /// Equal top and bottom make this gradient look like one solid colour.
    /// </summary>
    [ColorGradientValue("#FFEBDAFF", "#FFEBDAFF")] BattleNum_2,
    [ColorGradientValue("#EF3536FF", "#EF3536FF")] BattleNum_3,
}
