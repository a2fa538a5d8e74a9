using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A skill that can be taken into battle. Whether it is on changes when the server has agreed, not with the touch.</summary>
[Needs(typeof(UISkillInfo))]
public sealed class BattleSkillToggle : VelmoraToggle
{
    /// <summary>Seen while it is chosen.</summary>
    public SceneObject SelectIcon = null!;

    public override bool isOn
    {
        get => base.isOn;
        set
        {
            base.isOn = value;
            SelectIcon.SetActive(value);
        }
    }

    public void Set(SkillData skill)
    {
        Get<UISkillInfo>()!.Set(skill);
        SelectIcon.SetActive(isOn);
    }

    public override void OnPointerClick(PointerEvent e)
    {
        if (Interactable)
            OnClick.Invoke();
    }

    public void SetIsOn()
    {
        if (Group is { } group)
            group.NotifyToggleOn(this);
        else
            isOn = !isOn;
    }
}
