using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Says what a skill's next level will do before it is paid for.</summary>
public sealed class UISkillMsgBox : Component
{
    const int IsHighest = 170;                                      // Message id

    public Label CurrentLevel = null!, NextLevel = null!, Content = null!;
    public VelmoraButton ConfirmBtn = null!;

    public void Set(SkillData skill)
    {
        var next = SkillLevels.Next(skill);
        CurrentLevel.Text = $"Lv.{skill.level}";
        NextLevel.Text = next is null ? "-" : $"Lv.{skill.level + 1}";
        Content.Text = next?.content ?? Messages.Text(IsHighest);
        ConfirmBtn.Interactable = next is not null && SkillLevels.CanPay(next);
    }
}
