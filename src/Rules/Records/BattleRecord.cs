using System.Runtime.CompilerServices;

namespace Velmora.Rules;

/// <summary>What can happen in a fight, with the fields of its record beside Who.</summary>
public enum BattleEvent
{
    /// <summary>Value: the stage, from 0.</summary>
    StageBegan,
    /// <summary>Value: the round, from 1.</summary>
    RoundBegan,
    /// <summary>Units: everybody who stands, the next one first.</summary>
    OrderChanged,
    /// <summary>Value: how many turns there were, this one too. Skips: it will lose it.</summary>
    TurnBegan,
    /// <summary>Dazed, Petrified, Asleep: why.</summary>
    TurnSkipped,
    /// <summary>By: the adviser or the broken thing whose skill it is. Id: skill. Units: targets. Taunted, Common.</summary>
    ActionChosen,

    /// <summary>By: who reflected it. Amounts, Before, After, Full. Blocked, Dodged, Critical, Reflected, Harmless, SuddenDeath.</summary>
    Hit,
    /// <summary>Amounts, Before, After, Full. Critical.</summary>
    Healed,
    /// <summary>A skill that neither hurts nor heals has come to it. Before, After, Full.</summary>
    Reached,
    /// <summary>What the blow gave its actor. Amounts, Before, After, Full.</summary>
    Drained,

    /// <summary>By: giver. Id: buff. Value: turns left.</summary>
    BuffGained,
    /// <summary>As <see cref="BuffGained"/>.</summary>
    BuffLengthened,
    /// <summary>By: giver. Id: buff.</summary>
    BuffRefused,
    /// <summary>By: giver. Id: buff.</summary>
    BuffEnded,
    /// <summary>By: giver. Id: buff. Value: command. Amounts: HP change, below 0 damage. Before, After, Full. Critical for a curse.</summary>
    BuffActed,

    /// <summary>Value: the damage attribute that counted.</summary>
    ObjectHit,
    /// <summary>Value: its field in the report.</summary>
    ObjectBroken,
    /// <summary>By: who felled it, nobody for burns.</summary>
    Down,
    /// <summary>Id: item. Value: its treasure case, 0 wood to 3 rainbow.</summary>
    Dropped,
    /// <summary>A monster was called; it stands on its PosIndex.</summary>
    Joined,

    /// <summary>Value: what the side has. Id: the side, an <see cref="ObjectType"/>.</summary>
    PointsChanged,
    /// <summary>Value: the gauge. By: who comes next.</summary>
    GaugeChanged,
    /// <summary>Value: what is left.</summary>
    CommandSpent,

    /// <summary>Nobody; another stage follows.</summary>
    StageWon,
    BattleWon,
    /// <summary>Value: a <see cref="LossReason"/>.</summary>
    BattleLost,
}

public enum LossReason { Fallen, Commands, LastRound }

[Flags]
public enum BattleFlags
{
    None = 0,
    Skips = 1, Dazed = 2, Petrified = 4, Asleep = 8,
    Taunted = 16, Common = 32,
    Blocked = 64, Dodged = 128, Critical = 256, Reflected = 512, Harmless = 1024, SuddenDeath = 2048,
}

/// <summary>One thing that a player could notice. It carries the new value: who shows a fight never has to ask or add up.</summary>
public record struct BattleRecord(BattleEvent What, Fighter? Who = null)
{
    public Fighter? By;
    public int Id, Value;
    public BattleFlags Flags;

    /// <summary>HP before the last amount and after, and all that the unit can have.</summary>
    public float Before, After, Full;
    public Amounts Amounts;
    internal int FirstUnit, UnitCount;

    public readonly bool Is(BattleFlags flags) => (Flags & flags) != 0;
}

/// <summary>The numbers of one hit, each shown by itself.</summary>
public struct Amounts
{
    const int Most = 8;

    [InlineArray(Most)]
    struct Places
    {
        float _first;
    }

    Places _places;

    public int Count { get; private set; }

    public readonly float this[int index] => _places[index];

    public readonly float Sum
    {
        get
        {
            var sum = 0f;
            for (var i = 0; i < Count; i++)
                sum += _places[i];
            return sum;
        }
    }

    internal void Add(float amount)
    {
        if (Count < Most)
            _places[Count++] = amount;
        else
            _places[Most - 1] += amount;
    }
}
