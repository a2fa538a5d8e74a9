using Velmora.Engine;

namespace Velmora.Game;

// What has been shown. The rules are at most one action ahead, and each of their records moves this on.
public partial class QuestBattle
{
    readonly Dictionary<Fighter, CharacterMain> _units = [];

    public delegate void Happening(in BattleRecord record);

    /// <summary>Told in the moment in which something is seen, when everything here already stands as it says.</summary>
    public event Happening? Happened;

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
    protected CharacterMain Enter(Fighter fighter, SceneObject figure)
    {
        var unit = figure.GetOrAdd<CharacterMain>();
        unit.Set(fighter);
        return _units[fighter] = unit;
    }

    /// <summary>Everybody has been brought to where the rules are.</summary>
    void CatchUp()
    {
        foreach (var unit in _units.Values)
            unit.CatchUp();
        ListUnits(characList, Battle.characList);
        ListUnits(deadList, Battle.deadList);
        ListUnits(sceneList, Battle.sceneList);
        (CurRound, skillCounter, staffCounter) = (Battle.CurRound, Battle.skillCounter, Battle.staffCounter);
        (NextAdviser, commandCountLeft) = (Battle.NextAdviser, Battle.CommandCountLeft);
        Battle.dropInfo.CopyTo(dropInfo, 0);
    }

    void ListUnits(List<CharacterMain> shown, List<Fighter> fighters)
    {
        shown.Clear();
        foreach (var fighter in fighters)
            if (UnitOf(fighter) is { } unit)
                shown.Add(unit);
    }

    /// <summary>Shows a record to everybody who watches.</summary>
    void Follow(int index)
    {
        ref readonly var record = ref _records[index];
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
                characList.Clear();
                foreach (var fighter in _records.UnitsOf(record))
                    if (UnitOf(fighter) is { } next)
                        characList.Add(next);
                break;
            case BattleEvent.ActionChosen when (record.By ?? record.Who)!.ObjType == ObjectType.Knight:
                ResetMonsterChoice();
                break;
            case BattleEvent.Down when unit is not null:
                characList.Remove(unit);
                deadList.Add(unit);
                if (unit == Chosen)
                    ResetMonsterChoice();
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
}
