using Velmora.Protocol;

namespace Velmora.Game;

// What automatic battle does: the plans that the player has made, kept from battle to battle.
public partial class QuestBattle
{
    string _strategySerializedStr = "";

    /// <summary>For each of the party, the fastest first, a skill index a round. Changes count at once.</summary>
    public Dictionary<string, List<int>> StrategyList { get; private set; } = [];

    /// <summary>The plans are no longer those that are kept.</summary>
    public bool IsStrategyChanged => Json.Write(StrategyList) != _strategySerializedStr;

    protected override void Created() => Happened += OpenStrategy;

    void OpenStrategy(in BattleRecord record)
    {
        if (record.What == BattleEvent.StageBegan)
            InitStrategyData();
    }

    /// <summary>Takes the plans that were made before, as far as they suit this party. Kinds of battle with plans of their own leave them as they are.</summary>
    protected virtual void InitStrategyData()
    {
        StrategyList = StrategyFile.Read();
        SaveStrategy();
    }

    /// <summary>Keeps the plans, without what their knights can't do.</summary>
    public void SaveStrategy()
    {
        Plan(StrategyList);
        _strategySerializedStr = Json.Write(StrategyList);
        StrategyFile.Write(_strategySerializedStr);
    }

    /// <summary>Back to the plans that are kept.</summary>
    public void ForgetStrategy() => Plan(Json.Read<Dictionary<string, List<int>>>(_strategySerializedStr) ?? []);

    void Plan(Dictionary<string, List<int>> plans)
    {
        StrategyList = StrategyBook.ProcessStrategyBook(plans, Battle.Setup.Party);
        foreach (var knight in Battle.Setup.Party)
            knight.Strategy = StrategyList[knight.Uid];
    }
}
