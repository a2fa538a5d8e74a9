using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

// What the knight whose turn it is can do: its skills, what they cost, and the adviser who comes when the gauge is full.
public sealed partial class BattleUI
{
    const float Resting = 0.55f, FadeTime = 0.2f;                 // how the choices look while others act

    static readonly Color Filled = Color.Parse("FFD24E"), Unfilled = Color.Parse("3D4C86");

    public CanvasGroup rightPart = null!;
    public SceneObject skillGridTrans = null!, points = null!;
    public SkillListItem skillRefObj = null!;
    public Image pointRef = null!;
    public VelmoraButton staffBtn = null!;
    public CharacterIconBig staffImage = null!;
    public SceneObject staffCounterImage = null!, staffEffectAnchor = null!, staffAlertObj = null!;
    public Sign gaugeRef = null!;
    public Label staffName = null!;

    /// <summary>Over the knight who has to choose, and over the monster that the player has pointed out.</summary>
    public HeadSign choosingSign = null!, aimSign = null!;

    readonly List<Sign> _gauge = [];
    readonly List<Image> _points = [];
    CharacterMain? _choosing;
    Routine? _staffReady;
    bool _isStaffReady;

    /// <summary>The skills that are offered now.</summary>
    public List<SkillListItem> SkillItemList { get; } = [];

    void MakeGauge()
    {
        for (var i = 0; i < Battle.FullGauge; i++)
        {
            _gauge.Add(gaugeRef.Copy(staffCounterImage, active: true));
            _gauge[i].Object.LocalAngles = new(0, 0, -(i + 0.5f) * 360 / Battle.FullGauge);
        }
    }

    void BeginTurn(bool isFree)
    {
        UpdateSkillCount();
        if (isFree && Actor is { ObjType: ObjectType.Knight } knight)
            UpdateSkillItem(knight);
    }

    /// <summary>While others act, the choices step back.</summary>
    protected override void OnChoiceChanged()
    {
        var isChoosing = battleMainRef.Turns.IsChoosing;
        choosingSign.Show(isChoosing ? Actor : null);
        rightPart.BlocksTouches = isChoosing;
        rightPart.FadeTo(isChoosing ? 1 : Resting, FadeTime);
    }

    /// <summary>Points and gauge, and what can be paid by them.</summary>
    void UpdateSkillCount()
    {
        var (count, most) = (Shown.skillCounter, battleMainRef.Battle.Setup.Rules.Tuning.MostPoints);
        while (_points.Count < most)
            _points.Add(pointRef.Copy(points, active: true));
        for (var i = 0; i < _points.Count; i++)
            _points[i].Show(FrameLook.On, i < count);
        foreach (var item in SkillItemList)
            item.SetUsable(count, battleMainRef.Turns.SkillCountAvaible(item.Index));
        UpdateStaff();
    }

    void UpdateStaff()
    {
        for (var i = 0; i < _gauge.Count; i++)
            _gauge[i].Color = i < Shown.staffCounter ? Filled : Unfilled;
        var adviser = Shown.NextAdviser;
        staffBtn.SetActive(adviser is not null);
        if (adviser is null)
            return;
        if (VelmoraTable.Hero.Get(adviser.monsterId) is { } row)
            staffImage.Set(row.group_id);
        staffName.Text = adviser.Name;
        ShowStaffReady(Shown.staffCounter >= Battle.FullGauge);
    }

    /// <summary>The knight's battle skills, as far as it has learnt them.</summary>
    void UpdateSkillItem(CharacterMain knight)
    {
        if (knight == _choosing)
            return;
        _choosing = knight;
        SkillItemList.Clear();
        skillGridTrans.DestroyChildren();
        var learnt = knight.Member?.Skills ?? [];
        foreach (var index in knight.Fighter.BattleSkills)
            if (learnt.ElementAtOrDefault(index) is { level: > 0 } skill && VelmoraTable.Skill.Get(skill.id) is { } row)
            {
                var item = skillRefObj.Copy(skillGridTrans, active: true);
                item.SetInfo(index, skill, row);
                item.ShowReach(battleMainRef.Aim.Chosen is not null);
                item.SetUsable(Shown.skillCounter, battleMainRef.Turns.SkillCountAvaible(index));
                SkillItemList.Add(item);
            }
    }

    protected override void OnAimed(CharacterMain? monster)
    {
        aimSign.Show(monster);
        foreach (var item in SkillItemList)
            item.ShowReach(monster is not null);
    }

    public void ImplementSkill(SkillListItem itemRef) => battleMainRef.Turns.CheckSkillAnimationAndGoOn(itemRef.Index);

    public void OnStaffClick()
    {
        if (!battleMainRef.Turns.PlayStaffSkillAnimation() && !staffAlertObj.ActiveSelf)
            Run(ShowStaffAlert());
    }

    IEnumerator ShowStaffAlert()
    {
        staffAlertObj.SetActive(true);
        yield return Wait.Seconds(2);
        staffAlertObj.SetActive(false);
    }
}
