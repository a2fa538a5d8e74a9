using Velmora.Protocol;

namespace Velmora.Rules;

// Who falls, what they leave, and when it is over.
public sealed partial class Battle
{
    const int MostStages = 3;

    /// <summary>Pictures of treasure cases, from wood to rainbow.</summary>
    static readonly string[] Cases = ["g00001", "g00002", "g00003", "g00004"];

    readonly HashSet<int> _dropped = [];
    IReadOnlyDictionary<int, int>? _drops;

    /// <summary>Treasure cases found, from wood to rainbow.</summary>
    public int[] dropInfo { get; } = new int[Cases.Length];

    /// <summary>The fields of broken things, for the server.</summary>
    public List<int> DestroyedFields { get; } = new(12);

    /// <summary>Takes a fallen unit out of the order at once. It keeps its stats: its last blow may still go on.</summary>
    internal void Fall(Fighter unit, Fighter? killer)
    {
        unit.HP = 0;
        unit.IsDead = true;
        _buffs.Clear(unit);
        characList.Remove(unit);
        deadList.Add(unit);
        Add(new(BattleEvent.Down, unit) { By = killer });
        if (unit is { ObjType: ObjectType.Enemy, IsBoss: false })
            Drop(unit, stageNum * BattlePlaces.OfStage + unit.PosIndex);
    }

    internal void Break(Fighter thing)
    {
        var field = stageNum * BattlePlaces.OfStage + BattlePlaces.FirstThing + thing.PosIndex;
        sceneList.Remove(thing);
        DestroyedFields.Add(field);
        Add(new(BattleEvent.ObjectBroken, thing) { Value = field });
        Drop(thing, field);
    }

    void Drop(Fighter unit, int place)
    {
        if (_drops == null || !_drops.TryGetValue(place, out var item) || !_dropped.Add(place))
            return;
        if (Rules.Item(item) is not { } row)
        {
            Log($"{unit} drops item {item}, and there is none.");
            return;
        }

        var treasure = CaseOf(row);
        dropInfo[treasure]++;
        Add(new(BattleEvent.Dropped, unit) { Id = item, Value = treasure });
    }

    static int CaseOf(Entity_Item.Param item) => Math.Max(Array.IndexOf(Cases, item.map_icon), 0);

    /// <summary>Treasure for whole quests: how many of which item. An item 0 ends the list.</summary>
    public void Collect(IReadOnlyDictionary<int, int> treasure)
    {
        foreach (var (item, count) in treasure.TakeWhile(static entry => entry.Key != 0))
            if (Rules.Item(item) is { } row)
                dropInfo[CaseOf(row)] += count;
    }

    /// <summary>When nobody is left on either side the party has won.</summary>
    internal bool CheckIfTurnEnd()
    {
        var (knights, enemies) = (0, Called.Count);
        foreach (var unit in characList)
            if (unit.ObjType == ObjectType.Knight)
                knights++;
            else
                enemies++;

        if (enemies == 0)
            Win();
        else if (knights == 0)
            Lose(LossReason.Fallen);
        return IsBattleEnd;
    }

    void Win()
    {
        var hasNext = stageNum + 1 < Math.Min(Stages.Count, MostStages);
        State = hasNext ? BattleState.StageWon : BattleState.Won;
        Add(new(hasNext ? BattleEvent.StageWon : BattleEvent.BattleWon));
    }

    internal void Lose(LossReason reason)
    {
        if (State == BattleState.Lost)
            return;
        State = BattleState.Lost;
        Add(new(BattleEvent.BattleLost) { Value = (int)reason });
    }
}
