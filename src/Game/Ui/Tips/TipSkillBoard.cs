using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What a knight's skill does and costs.</summary>
public sealed class TipSkillBoard : BaseTipBoard
{
    const string ASSETBUNDLE_NAME_SKILLINFO_ICON = "icon_skillinfo/pack";

    public Label SkillName = null!, SkillDescription = null!;
    public LoadSprite AttributeImg = null!, TypeImg = null!, CostImg = null!;

    public bool Set(SkillData skill)
    {
        if (VelmoraTable.Skill.Get(skill.id) is not { } row)
            return false;
        SkillName.Text = $"<color=value>Lv.{skill.level}</color> {row.name}";
        SkillDescription.Text = row.content;
        CostImg.LoadResource(ASSETBUNDLE_NAME_SKILLINFO_ICON, $"ic_cost_1{row.energy}");
        TypeImg.LoadResource(ASSETBUNDLE_NAME_SKILLINFO_ICON, $"sign_weapon_0{row.weapon_type + 1}");
        AttributeImg.SetActive(row.attribute >= 1);
        if (row.attribute >= 1)
            AttributeImg.LoadResource(ASSETBUNDLE_NAME_SKILLINFO_ICON, $"ic_common_2{row.attribute}");
        return true;
    }
}
