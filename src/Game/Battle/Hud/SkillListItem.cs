using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>A skill that the knight whose turn it is took into battle. A tap uses it. Holding it explains it, and so does a tap on its name.</summary>
public sealed class SkillListItem : VelmoraButton
{
    /// <summary>Message ids.</summary>
    const int Oneself = 30131, OurSide = 30132, MostHurt = 30133, Everybody = 30134, Aimed = 30135, Weakest = 30136,
        Strongest = 30137, Fiercest = 30138, Anybody = 30139;

    /// <summary>Seconds: longer than anybody's tap.</summary>
    const float Hold = 0.45f;

    static readonly Vector2 TipBeside = new(-350, 50);

    public Label SkillName = null!, SkillLevelText = null!;
    public SkillIcon SkillIcon = null!;
    public LoadSprite CostImage = null!, AttributeImg = null!;
    public TipButtonAdvanced TipBtn = null!;
    public SceneObject pressedBg = null!;

    int _energy, _level;
    bool _wasExplained;
    SkillType _reach;

    /// <summary>Its place among the knight's eight skills.</summary>
    public int Index { get; private set; }

    public void SetInfo(int index, SkillData skill, Entity_Skill.Param data)
    {
        (Index, _energy, Object.Name) = (index, data.energy, $"{index}");
        (_level, _reach) = (skill.level, (SkillType)data.skill_type);
        SkillName.Text = data.name;
        SkillIcon.Set(data.id);
        CostImage.ShowCost(data);
        AttributeImg.ShowBlow(data);
        TipBtn.SetupSkillBoard(skill, TipBeside, ETipButtonType.ClickDisplay);
        TipBtn.Whole = this;
    }

    /// <param name="points">What the party has.</param>
    /// <param name="isOpen">Nothing on the knight forbids it.</param>
    public void SetUsable(int points, bool isOpen)
    {
        Interactable = isOpen && _energy <= points;
        SkillIcon.Image.Material = CostImage.Image.Material = AttributeImg.Image.Material = Interactable ? null : UIMaterial.GreyedOut;
        SkillName.Alpha = Interactable ? 1 : 0.6f;
    }

    /// <summary>Tells whom it will hit.</summary>
    /// <param name="isAimed">The player has pointed out a monster.</param>
    public void ShowReach(bool isAimed) => SkillLevelText.Text = $"Lv.{_level} {Messages.Text(ReachOf(isAimed))}";

    int ReachOf(bool isAimed) => _reach switch
    {
        SkillType.myself => Oneself,
        SkillType.all_Allies => OurSide,
        SkillType.lowestHP_Allies => MostHurt,
        SkillType.all_Enemy => Everybody,
        _ when isAimed => Aimed,
        SkillType.lowestHP_Enemy => Weakest,
        SkillType.highestHP_Enemy => Strongest,
        SkillType.highestPATK_Enemy or SkillType.highestMATK_Enemy => Fiercest,
        _ => Anybody,
    };

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        TipUI.instance.Open(TipBtn, Hold);
    }

    public override void OnPointerUp(PointerEvent e)
    {
        base.OnPointerUp(e);
        _wasExplained = TipUI.instance.IsShown;
        TipUI.instance.Close();
    }

    public override void OnPointerClick(PointerEvent e)
    {
        if (!_wasExplained)
            base.OnPointerClick(e);
    }

    protected override void ShowState(ControlState state, bool instant)
    {
        base.ShowState(state, instant);
        pressedBg.SetActive(state is ControlState.Pressed or ControlState.Highlighted);
    }
}
