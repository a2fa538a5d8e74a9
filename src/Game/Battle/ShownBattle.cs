using System.Runtime.InteropServices;
using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>What players have seen of a battle so far. The rules are at most one action ahead, and each of their records moves this on.</summary>
public sealed class ShownBattle
{
    readonly Dictionary<Fighter, CharacterMain> _units = [];
    readonly BattleRecords _records = new();
    int _next;

    public delegate void Happening(in BattleRecord record);

    /// <summary>Told in the moment in which something is seen, when everything here already stands as it says.</summary>
    public event Happening? Happened;

    /// <summary>The rules' side, with which this catches up at each turn. What was found before is known at once.</summary>
    public Battle Battle
    {
        private get;
        set
        {
            field = value;
            value.dropInfo.CopyTo(dropInfo, 0);
        }
    } = null!;

    /// <summary>The fight runs, from its first turn on.</summary>
    public bool IsBattleStart { get; private set; }

    /// <summary>Whoever came onto the stage, the fallen and things, too.</summary>
    public IReadOnlyCollection<CharacterMain> Everybody => _units.Values;

    /// <summary>Everybody who stands, in the order of their turns: the first one's turn it is.</summary>
    public List<CharacterMain> characList { get; } = [];
    public List<CharacterMain> deadList { get; } = [];

    /// <summary>Things that can be broken.</summary>
    public List<CharacterMain> sceneList { get; } = [];

    public int CurRound { get; private set; }

    /// <summary>The party's skill points, and the gauge of its advisers.</summary>
    public int skillCounter { get; private set; }
    public int staffCounter { get; private set; }

    /// <summary>The one who comes when the gauge is full; nobody when nobody sits at the table.</summary>
    public Fighter? NextAdviser { get; private set; }

    /// <summary>Nothing when there is no limit.</summary>
    public int? commandCountLeft { get; private set; }

    /// <summary>Treasure cases found, from wood to rainbow.</summary>
    public int[] dropInfo { get; } = new int[4];

    /// <summary>The unit for somebody in the rules, on the stage or fallen; nothing for advisers who aren't there.</summary>
    public CharacterMain? UnitOf(Fighter? fighter) => fighter is null ? null : _units.GetValueOrDefault(fighter).Alive();

    /// <summary>Makes an object on the stage the one that stands for a fighter.</summary>
    public CharacterMain Enter(Fighter fighter, SceneObject figure)
    {
        var unit = figure.GetOrAdd<CharacterMain>();
        unit.Set(fighter);
        return _units[fighter] = unit;
    }

    /// <summary>Somebody comes along from the stage before, as it stood there.</summary>
    public void Enter(CharacterMain unit) => _units[unit.Fighter] = unit;

    /// <summary>Where the rules write what they decide next, now that everything before has been seen.</summary>
    public BattleRecords NewRecords()
    {
        _records.Clear();
        (_next, IsBattleStart) = (0, true);
        return _records;
    }

    /// <summary>Everything that the rules have decided has been seen.</summary>
    public bool IsShown => _next >= _records.Count;

    /// <summary>What is seen next.</summary>
    public ref readonly BattleRecord Next => ref _records[_next];

    /// <summary>Whom the action of a record is meant for. Only while it is followed.</summary>
    public ReadOnlySpan<Fighter> TargetsOf(in BattleRecord record) => _records.UnitsOf(record);

    /// <summary>Shows the next record to everybody who watches.</summary>
    public void Follow()
    {
        ref readonly var record = ref _records[_next++];
        var unit = UnitOf(record.Who);
        unit?.Follow(record);
        switch (record.What)
        {
            case BattleEvent.TurnBegan:
                CatchUp();
                break;
            case BattleEvent.RoundBegan:
                CurRound = record.Value;
                break;
            case BattleEvent.OrderChanged:
                Fill(characList, _records.UnitsOf(record));
                break;
            case BattleEvent.Down when unit is not null:
                characList.Remove(unit);
                deadList.Add(unit);
                break;
            case BattleEvent.ObjectBroken when unit is not null:
                sceneList.Remove(unit);
                break;
            case BattleEvent.Dropped:
                dropInfo[record.Value]++;
                break;
            case BattleEvent.PointsChanged when record.Id == (int)ObjectType.Knight:
                skillCounter = record.Value;
                break;
            case BattleEvent.GaugeChanged:
                (staffCounter, NextAdviser) = (record.Value, record.By);
                break;
            case BattleEvent.CommandSpent:
                commandCountLeft = record.Value;
                break;
        }
        Happened?.Invoke(record);
    }

    /// <summary>Everybody has been brought to where the rules are.</summary>
    void CatchUp()
    {
        foreach (var unit in _units.Values)
            unit.CatchUp();
        Fill(characList, CollectionsMarshal.AsSpan(Battle.characList));
        Fill(deadList, CollectionsMarshal.AsSpan(Battle.deadList));
        Fill(sceneList, CollectionsMarshal.AsSpan(Battle.sceneList));
        (CurRound, skillCounter, staffCounter) = (Battle.CurRound, Battle.skillCounter, Battle.staffCounter);
        (NextAdviser, commandCountLeft) = (Battle.NextAdviser, Battle.CommandCountLeft);
        Battle.dropInfo.CopyTo(dropInfo, 0);
    }

    void Fill(List<CharacterMain> shown, ReadOnlySpan<Fighter> fighters)
    {
        shown.Clear();
        foreach (var fighter in fighters)
            if (UnitOf(fighter) is { } unit)
                shown.Add(unit);
    }
}
