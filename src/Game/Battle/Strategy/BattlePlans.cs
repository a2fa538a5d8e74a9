using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>What automatic battle does: the plans for the party, the fastest first. It follows them at once, and they are kept from battle to battle.</summary>
public class BattlePlans(QuestBattle fight) : StrategyPlans
{
    Dictionary<string, List<int>> _plans = [];
    string _strategySerializedStr = "";

    public override Dictionary<string, List<int>> StrategyList => _plans;
    public override bool IsChanged => Json.Write(_plans) != _strategySerializedStr;

    public override IEnumerable<StrategyMember> Members
    {
        get
        {
            foreach (var uid in _plans.Keys)
                if (fight.Battle.Setup.Party.FirstOrDefault(knight => knight.Uid == uid) is { } fighter)
                    yield return new(uid, fighter.Name, fighter.JOB, fight.Shown.UnitOf(fighter)?.Member?.Stats ?? fighter.originalStat, fighter.Skills,
                        fighter.BattleSkills);
        }
    }

    /// <summary>Takes the plans that were made before, as far as they suit this party.</summary>
    public virtual void InitStrategyData()
    {
        _plans = StrategyFile.Read();
        SaveStrategy();
    }

    /// <summary>Keeps the plans, without what their knights can't do.</summary>
    public void SaveStrategy()
    {
        Plan(_plans);
        _strategySerializedStr = Json.Write(_plans);
        StrategyFile.Write(_strategySerializedStr);
    }

    public override void Save(Action done)
    {
        SaveStrategy();
        done();
    }

    public override void Forget() => Plan(Json.Read<Dictionary<string, List<int>>>(_strategySerializedStr) ?? []);

    void Plan(Dictionary<string, List<int>> plans)
    {
        _plans = StrategyBook.ProcessStrategyBook(plans, fight.Battle.Setup.Party);
        foreach (var knight in fight.Battle.Setup.Party)
            knight.Strategy = _plans[knight.Uid];
    }
}
