namespace Velmora.Rules;

// Skill points, and the gauge that they fill.
public sealed partial class Battle
{
    /// <summary>Whether the one whose turn it is can use its skill of that index. The common attack is always open.</summary>
    public bool SkillCountAvaible(int _skillIdx)
    {
        if (_skillIdx == 0)
            return true;
        return _skillIdx > 0 && _skillIdx < Actor.Skills.Count && Actor.Skills[_skillIdx] is { } skill
            && skill.energy <= Actor.buffedStat.SkillCountLimit && (!Mode.UsesPoints(Actor) || skill.energy <= PointsOf(Actor.ObjType));
    }

    internal int PointsOf(ObjectType side) => side == ObjectType.Knight ? skillCounter : EnemySkillCounter;

    internal void SetPoints(ObjectType side, int value)
    {
        value = Math.Clamp(value, 0, Rules.Tuning.MostPoints);
        if (value == PointsOf(side))
            return;
        if (side == ObjectType.Knight)
            skillCounter = value;
        else
            EnemySkillCounter = value;
        Add(new(BattleEvent.PointsChanged) { Id = (int)side, Value = value });
    }

    internal void SetGauge(int value)
    {
        value = Math.Min(value, FullGauge);
        if (value == staffCounter)
            return;
        staffCounter = value;
        Add(new(BattleEvent.GaugeChanged) { Value = staffCounter, By = NextAdviser });
    }

    internal void SendNextAdviser()
    {
        _adviser = (_adviser + 1) % Setup.Advisers.Count;
        SetGauge(0);
    }
}
