/*
 * Fills the board from a skill's table row and the level in SkillData; the result tells
 * TipButtonAdvanced whether to show it.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What a knight's skill does and costs.</summary>
public sealed class TipSkillBoard : BaseTipBoard
{
    public Label SkillName = null!, SkillDescription = null!;
    public LoadSprite AttributeImg = null!, TypeImg = null!, CostImg = null!;

    public bool Set(SkillData skill)
    {
        // On false FillBoard returns no board, so what an earlier skill left here isn't shown.
        if (VelmoraTable.Skill.Get(skill.id) is not { } row)
            return false;
        SkillName.Text = $"<color=value>Lv.{skill.level}</color> {row.name}";
        SkillDescription.Text = row.content;
        CostImg.ShowCost(row);
        TypeImg.ShowWeapon(row.weapon_type);
        AttributeImg.ShowBlow(row);
        return true;
    }
}
