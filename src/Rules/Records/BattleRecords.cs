using System.Runtime.InteropServices;

namespace Velmora.Rules;

/// <summary>What happened, in its order. The caller owns it, and clears it when it has seen enough.</summary>
public sealed class BattleRecords
{
    readonly List<BattleRecord> _records = new(64);
    readonly List<Fighter> _units = new(64);

    public int Count => _records.Count;

    public ref readonly BattleRecord this[int index] => ref CollectionsMarshal.AsSpan(_records)[index];

    /// <summary>For a while: the next action may move them.</summary>
    public ReadOnlySpan<BattleRecord> All => CollectionsMarshal.AsSpan(_records);

    /// <summary>The targets of an action, or the order of turns.</summary>
    public ReadOnlySpan<Fighter> UnitsOf(in BattleRecord record) => CollectionsMarshal.AsSpan(_units).Slice(record.FirstUnit, record.UnitCount);

    public void Clear()
    {
        _records.Clear();
        _units.Clear();
    }

    internal void Add(in BattleRecord record) => _records.Add(record);

    internal void Add(BattleRecord record, List<Fighter> units)
    {
        (record.FirstUnit, record.UnitCount) = (_units.Count, units.Count);
        _units.AddRange(units);
        _records.Add(record);
    }
}
