using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>
/// How the plans of both teams go, as far as it has been shown: why somebody does something else, and what the player could do better next time.
/// </summary>
public sealed class MatchReview(QuestBattle battle)
{
    /// <summary>Message ids.</summary>
    const int AsPlanned = 30231, AsPlannedFor = 30232, TooFewPoints = 30233, NotPossible = 30234, HasTooMany = 30235, FirstDown = 30236, OftenShort = 30237;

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
        Reason = !IsOffPlan ? Messages.Text(used.energy > 0 ? AsPlannedFor : AsPlanned, used.name, used.energy)
            : isShort ? Messages.Text(TooFewPoints, planned.name, planned.energy, PointsOf(side), used.name)
            : Messages.Text(NotPossible, planned.name, used.name);
        if (IsOffPlan && isShort && side == ObjectType.Knight)
            _unpaid[(knight, planned)] = _unpaid.GetValueOrDefault((knight, planned)) + 1;
    }

    /// <summary>What went wrong in the player's team, the most telling first; nothing when it did what it could.</summary>
    public IEnumerable<string> Lessons()
    {
        if (_hasTooMany)
            yield return Messages.Text(HasTooMany);
        if (_firstDown is var (fallen, round))
            yield return Messages.Text(FirstDown, fallen.Name, round);
        if (_unpaid.Count > 0 && _unpaid.MaxBy(static unpaid => unpaid.Value) is var ((knight, skill), times))
            yield return Messages.Text(OftenShort, knight.Name, times, skill.name);
    }
}
