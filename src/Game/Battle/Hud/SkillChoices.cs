using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>What the knight whose turn it is can do, and the party's points that pay for it. While others act, the choices step back.</summary>
public sealed class SkillChoices : BattlePanel
{
    const float Resting = 0.55f, FadeTime = 0.2f;                 // how the choices look while others act

    public SceneObject skillGridTrans = null!, points = null!;
    public SkillListItem skillRefObj = null!;
    public Image pointRef = null!;

    readonly List<Image> _points = [];

    /// <summary>Kept for the whole fight, so that no picture has to be loaded at somebody's turn.</summary>
    readonly Dictionary<CharacterMain, List<SkillListItem>> _skills = [];

    /// <summary>The skills that are offered now.</summary>
    public List<SkillListItem> SkillItemList { get; private set; } = [];

    public override void InitQuestInfo()
    {
        foreach (var knight in Shown.Everybody.Where(static unit => unit.ObjType == ObjectType.Knight))
            SkillsOf(knight);
    }

    public override void OnHappened(in BattleRecord record)
    {
        if (record.What is BattleEvent.TurnBegan or BattleEvent.PointsChanged or BattleEvent.GaugeChanged)
            UpdateSkillCount();
        if (record.What == BattleEvent.TurnBegan && !record.Is(BattleFlags.Skips) && Shown.characList.FirstOrDefault() is { ObjType: ObjectType.Knight } knight)
            UpdateSkillItem(knight);
    }

    public override void OnChoiceChanged()
    {
        var group = Get<CanvasGroup>()!;
        group.BlocksTouches = Fight.Turns.IsChoosing;
        group.FadeTo(group.BlocksTouches ? 1 : Resting, FadeTime);
    }

    /// <summary>The points, and what can be paid by them.</summary>
    void UpdateSkillCount()
    {
        var (count, most) = (Shown.skillCounter, Fight.Battle.Setup.Rules.Tuning.MostPoints);
        while (_points.Count < most)
            _points.Add(pointRef.Copy(points, active: true));
        for (var i = 0; i < _points.Count; i++)
            _points[i].Show(FrameLook.On, i < count);
        foreach (var item in SkillItemList)
            item.SetUsable(count, Fight.Turns.SkillCountAvaible(item.Index));
    }

    void UpdateSkillItem(CharacterMain knight)
    {
        var skills = SkillsOf(knight);
        if (skills == SkillItemList)
            return;
        foreach (var item in SkillItemList)
            item.SetActive(false);
        SkillItemList = skills;
        foreach (var item in skills)
        {
            item.SetActive(true);
            item.ShowReach(Fight.Aim.Chosen is not null);
            item.SetUsable(Shown.skillCounter, Fight.Turns.SkillCountAvaible(item.Index));
        }
    }

    /// <summary>The knight's battle skills, as far as it has learnt them.</summary>
    List<SkillListItem> SkillsOf(CharacterMain knight)
    {
        if (_skills.TryGetValue(knight, out var known))
            return known;
        var skills = _skills[knight] = [];
        var learnt = knight.Member?.Skills ?? [];
        foreach (var index in knight.Fighter.BattleSkills)
            if (learnt.ElementAtOrDefault(index) is { level: > 0 } skill && VelmoraTable.Skill.Get(skill.id) is { } row)
            {
                var item = skillRefObj.Copy(skillGridTrans, active: false);
                item.SetInfo(index, skill, row);
                skills.Add(item);
            }
        return skills;
    }

    public override void OnAimed(CharacterMain? monster)
    {
        foreach (var item in SkillItemList)
            item.ShowReach(monster is not null);
    }

    public void ImplementSkill(SkillListItem itemRef) => Fight.Turns.CheckSkillAnimationAndGoOn(itemRef.Index);
}
