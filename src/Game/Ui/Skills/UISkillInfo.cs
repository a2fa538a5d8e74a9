/*
 * Set fills the labels and pictures from a skill's table row, with the level from SkillData, and
 * gives the signs tips that open by a click over a blurred screen.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>One of a knight's skills in words, with its signs, which explain themselves.</summary>
public class UISkillInfo : Component
{
    public SkillIcon? Icon;
    public Label SkillName = null!, Level = null!, Content = null!;
    public LoadSprite Attribute = null!, Energy = null!;
    public TipButtonAdvanced TipAttribute = null!, TipWeapon = null!;

    public virtual void Set(SkillData data)
    {
        // An id that the table lacks gives an empty row in place of null, so the lines below still
        // run; the icon then keeps its picture.
        var row = VelmoraTable.Skill.Get(data.id) ?? new();
        if (row.id > 0)
            Icon?.Set(data.id);
        (SkillName.Text, Level.Text, Content.Text) = (row.name, $"Lv.{data.level}", row.content);
        Energy.ShowCost(row);
        Attribute.ShowBlow(row);
        TipWeapon.SetupTextBoard(CommonFunc.GetIntegerValue((SkillWeaponType)row.weapon_type), new(-200, 50), ETipButtonType.ClickDisplay, useBlur: true);
        if (row.attribute > 0)
            TipAttribute.SetupTextBoard(CommonFunc.GetIntegerValue((SkillAttributeType)row.attribute), new(-200, 50),
                ETipButtonType.ClickDisplay, useBlur: true);
    }
}
