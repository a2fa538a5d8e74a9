using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>One of a knight's skills in words, with its signs, which explain themselves.</summary>
public class UISkillInfo : Component
{
    const string AB_ICON_SKILLINFO = "icon_skillinfo/pack";

    public SkillIcon? Icon;
    public Label SkillName = null!, Level = null!, Content = null!;
    public LoadSprite Attribute = null!, Energy = null!;
    public TipButtonAdvanced TipAttribute = null!;

    public virtual void Set(SkillData data)
    {
        var row = VelmoraTable.Skill.Get(data.id) ?? new();
        if (row.id > 0)
            Icon?.Set(data.id);
        (SkillName.Text, Level.Text, Content.Text) = (row.name, $"Lv.{data.level}", row.content);
        Energy.LoadResource(AB_ICON_SKILLINFO, CommonFunc.GetStringValue((SkillEnergy)row.energy) ?? "");
        Attribute.SetActive(row.attribute > 0);
        if (row.attribute > 0)
        {
            Attribute.LoadResource(AB_ICON_SKILLINFO, CommonFunc.GetStringValue((SkillAttributeType)row.attribute) ?? "");
            TipAttribute.SetupTextBoard(CommonFunc.GetIntegerValue((SkillAttributeType)row.attribute), new(-200, 50), ETipButtonType.ClickDisplay, useBlur: true);
        }
    }
}
