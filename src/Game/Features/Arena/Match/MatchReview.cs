using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>How the plans of both teams go, as far as it has been shown: why somebody does something else, and what the player could do better next time.</summary>
public sealed class MatchReview(QuestBattle battle)
{
    readonly Dictionary<ObjectType, int> _points = [];

    /// <summary>Own knights who couldn't pay for a planned skill, and how often.</summary>
    readonly Dictionary<(Fighter Knight, Entity_Skill.Param Skill), int> _unpaid = [];
    (Fighter Knight, int Round)? _firstDown;

    /// <summary>The whole team stood, and more points came than it could keep.</summary>
    bool _hasTooMany;

    /// <summary>The place of this round in everybody's plan.</summary>
    public int Step => (battle.Shown.CurRound - 1) % StrategyBook.Rounds;

    /// <summary>Why the last action was another one than planned, or what it cost.</summary>
    public string Reason { get; private set; } = "";

    /// <summary>The last action was another one than planned.</summary>
    public bool IsOffPlan { get; private set; }

    public int PointsOf(ObjectType side) => _points.GetValueOrDefault(side);

    public static Entity_Skill.Param? Planned(Fighter knight, int step) => knight.Skills.ElementAtOrDefault(knight.Strategy[step % knight.Strategy.Count]);

    public void Hear(in BattleRecord record)
    {
        switch (record.What)
        {
            case BattleEvent.StageBegan:
                _points[ObjectType.Knight] = _points[ObjectType.Enemy] = battle.Battle.Setup.Rules.Tuning.FirstPoints;
                break;
            case BattleEvent.PointsChanged:
                _points[(ObjectType)record.Id] = record.Value;
                _hasTooMany |= record.Id == (int)ObjectType.Knight && _firstDown is null && record.Value >= battle.Battle.Setup.Rules.Tuning.MostPoints;
                break;
            case BattleEvent.TurnBegan:
                (Reason, IsOffPlan) = ("", false);
                break;
            case BattleEvent.ActionChosen when record.By is null && Planned(record.Who!, Step) is { } planned && VelmoraTable.Skill.Get(record.Id) is { } used:
                Judge(record.Who!, planned, used);
                break;
            case BattleEvent.Down when record.Who!.ObjType == ObjectType.Knight:
                _firstDown ??= (record.Who, battle.Shown.CurRound);
                break;
        }
    }

    void Judge(Fighter knight, Entity_Skill.Param planned, Entity_Skill.Param used)
    {
        IsOffPlan = planned.id != used.id;
        var (side, isShort) = (knight.ObjType, PointsOf(knight.ObjType) < planned.energy);
        Reason = !IsOffPlan ? $"照計畫用「{used.name}」" + (used.energy > 0 ? $"，花 {used.energy} 點" : "")
            : isShort ? $"「{planned.name}」要 {planned.energy} 點，只有 {PointsOf(side)} 點，改用「{used.name}」"
            : $"「{planned.name}」現在用不出來，改用「{used.name}」";
        if (IsOffPlan && isShort && side == ObjectType.Knight)
            _unpaid[(knight, planned)] = _unpaid.GetValueOrDefault((knight, planned)) + 1;
    }

    /// <summary>What went wrong in the player's team, the most telling first; nothing when it did what it could.</summary>
    public IEnumerable<string> Lessons()
    {
        if (_hasTooMany)
            yield return "點數滿了，沒地方花。到「策略」排幾招要花點數的。";
        if (_firstDown is var (fallen, round))
            yield return $"{fallen.Name}第 {round} 回合就先坐下了。換個耐打的，或多帶治療。";
        if (_unpaid.Count > 0 && _unpaid.MaxBy(static unpaid => unpaid.Value) is var ((knight, skill), times))
            yield return $"{knight.Name}有 {times} 次點數不夠，用不了「{skill.name}」。排晚一點試試。";
    }
}
