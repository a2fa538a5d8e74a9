/*
 * Holds the table from a buff's name to its drawing, its enamel and whether its value can change.
 * BattleIcons reads it to name the files and draw the tiles. The drawings come from Emblems, the
 * theme, path text or SkillGlyphs, so a change to a shared sign also changes the buffs that borrow
 * it.
 */
using SkiaSharp;
using static Velmora.Builder.Icons.Signs.Glyph;
using static Velmora.Builder.Icons.Signs.Emblems;

namespace Velmora.Builder.Icons.Signs;

/// <summary>What buffs show. A value that changes has two icons, "_up" and "_down", with an arrow.</summary>
static class BuffGlyphs
{
    /// <summary>
    /// Drawings are functions, so filling the table draws nothing and does not yet look into
    /// SkillGlyphs; a wrong key there fails when the icon is drawn. Rings are made by taking a
    /// smaller circle from a larger one: b_coin keeps a rim 5 wide around its crown, b_hit one 8
    /// wide around its dot. Setting the last value to true replaces the plain icon file with an
    /// "_up" and a "_down" one.
    /// </summary>
    public static readonly Dictionary<string, (Func<SKPath> Draw, Enamel Enamel, bool Changes)> All = new()
    {
        ["sign_buff_01"] = (() => OfTheme("star"), Enamel.Gold, false),
        ["b_stun"] = (() => SkillGlyphs.All["s07_hit_all"](), Enamel.Thunder, false),
        ["b_taunt"] = (() => OfTheme("roar"), Enamel.Fire, false),
        ["b_clean"] = (() => OfTheme("drop"), Enamel.Ice, false),
        ["b_steal"] = (() => SkillGlyphs.All["s07_steal"](), Enamel.Plum, false),
        ["b_point"] = (() => OfTheme("diamond"), Enamel.Ice, false),
        ["b_immune"] = (() => Guarded("check"),
            Enamel.Sunlight, false),
        ["b_burn"] = (() => Flame, Enamel.Fire, false),
        ["b_regen"] = (() => SkillGlyphs.All["s00_heal"](), Enamel.Nature, false),
        ["b_coin"] = (() => Circle(32, 32, 28).Without(Circle(32, 32, 23)).And(OfTheme("crown").At(32, 31, .56f)), Enamel.Gold, false),
        ["b_atk"] = (() => Sword.At(32, 32, 1, 45), Enamel.Fire, true),
        ["b_matk"] = (() => Wand, Enamel.Thunder, true),
        ["b_def"] = (() => Shield, Enamel.Blue, true),
        ["b_mdef"] = (() => Guarded("mage"),
            Enamel.Thunder, true),
        ["b_block"] = (() => Shield.At(24, 34, .8f).And(Stroke("M50 14 60 8M52 30H62M48 46 58 52", 5.5f)), Enamel.Steel, true),
        ["b_dodge"] = (() => Of("M60 6C58 32 46 46 26 50L28 44 14 47 20 39 6 38 16 32 4 26C24 30 44 24 60 6Z"), Enamel.Sea, true),
        ["b_hit"] = (() => Circle(32, 32, 28).Without(Circle(32, 32, 20)).And(Circle(32, 32, 11)), Enamel.Teal, true),
        ["b_cri"] = (() => Burst, Enamel.Sunlight, true),
        ["b_hp"] = (() => Heart, Enamel.Rose, true),
        ["b_will"] = (() => OfTheme("eye"), Enamel.Nature, true),
        ["b_speed"] = (() => Of("M6 8 32 32 6 56V40L15 32 6 24ZM32 8 60 32 32 56V40L41 32 32 24Z"), Enamel.Sea, true),
    };

    /// <summary>A shield with a symbol cut out.</summary>
    static SKPath Guarded(string symbol) =>
        Of("M32 4C40 9 48 11 56 11 56 34 50 51 32 60 14 51 8 34 8 11 16 11 24 9 32 4Z").Without(OfTheme(symbol).At(32, 31, .56f));
}
