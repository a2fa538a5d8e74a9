/*
 * Turns the numbers in a skill's row into small pictures for its cost, its blow and its weapon.
 * Each method casts the number to one of the enums below, reads the picture's name from the
 * StringValue on that member, and has the given LoadSprite load it from the one shared pack. The
 * enum members carry no explicit numbers, so their order is what ties them to the table: inserting
 * or moving one shifts the pictures of those after it.
 */
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Shows the signs of a skill.</summary>
public static class SkillSigns
{
    public const string Pack = "icon_skillinfo/pack";

    extension(LoadSprite place)
    {
        // An energy of 2 becomes SkillEnergy.Two and loads "ic_cost_12".
        public void ShowCost(Entity_Skill.Param skill) => place.LoadResource(Pack, CommonFunc.GetStringValue((SkillEnergy)skill.energy) ?? "");

        /// <summary>Hides itself when the skill strikes nobody.</summary>
        public void ShowBlow(Entity_Skill.Param skill)
        {
            // Set both ways, so a place hidden for one skill shows again when reused for the next.
            place.SetActive(skill.attribute > 0);
            if (skill.attribute > 0)
                place.LoadResource(Pack, CommonFunc.GetStringValue((SkillAttributeType)skill.attribute) ?? "");
        }

        /// <param name="type">Skill.weapon_type or PoseDialog.weapon.</param>
        public void ShowWeapon(int type) => place.LoadResource(Pack, CommonFunc.GetStringValue((SkillWeaponType)type) ?? "");
    }
}

// Each with its picture, and the Message row that explains it.

/// <summary>Which blow it is.</summary>
public enum SkillAttributeType
{
    /// <summary>
    /// Holds 0 so that Hit is 1; it has no picture, which is why ShowBlow stops before looking one
    /// up.
    /// </summary>
    None,
    [StringValue("ic_common_21"), IntegerValue(1122)] Hit,
    [StringValue("ic_common_22"), IntegerValue(1123)] Cut,
    [StringValue("ic_common_23"), IntegerValue(1124)] Stab,
    [StringValue("ic_common_24"), IntegerValue(1125)] Fire,
    [StringValue("ic_common_25"), IntegerValue(1126)] Ice,
    [StringValue("ic_common_26"), IntegerValue(1127)] Lightning,
    [StringValue("ic_common_27"), IntegerValue(1128)] Nature,
    [StringValue("ic_common_28"), IntegerValue(1129)] Light,
    [StringValue("ic_common_29"), IntegerValue(1130)] Dark,
}

/// <summary>The weapon that it needs.</summary>
public enum SkillWeaponType
{
    /// <summary>
    /// Here 0 has a picture of its own, so ShowWeapon hides nothing.
    /// </summary>
    [StringValue("sign_weapon_01"), IntegerValue(1131)] All,
    [StringValue("sign_weapon_02"), IntegerValue(1132)] Shield,
    [StringValue("sign_weapon_03"), IntegerValue(1133)] TwoWeapon,
    [StringValue("sign_weapon_04"), IntegerValue(1134)] Lance,
    [StringValue("sign_weapon_05"), IntegerValue(1135)] Guitar,
    [StringValue("sign_weapon_06"), IntegerValue(1136)] Fist,
    [StringValue("sign_weapon_07"), IntegerValue(1137)] Bow,
    [StringValue("sign_weapon_08"), IntegerValue(1134)] Wand,
}

/// <summary>The points that it costs.</summary>
public enum SkillEnergy
{
    [StringValue("ic_cost_10")] Zero,
    [StringValue("ic_cost_11")] One,
    [StringValue("ic_cost_12")] Two,
    [StringValue("ic_cost_13")] Three,
}
