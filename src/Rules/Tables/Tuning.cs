using Velmora.Protocol;

namespace Velmora.Rules;

/// <summary>The rows of the Parameter table that decide fights. Shares are fractions.</summary>
public sealed class Tuning(Entity_Parameter table)
{
    const int MonsterWeights = 77, KnightWeights = 80, Places = 7;

    /// <summary>Per cent chance that a turn earns one, two or three points.</summary>
    public readonly int OnePoint = Whole(table, "2"), TwoPoints = Whole(table, "3"), ThreePoints = Whole(table, "4");
    public readonly int FirstPoints = Whole(table, "62"), MostPoints = Whole(table, "64");

    /// <summary>Commands for the next quest of a challenge when 10, 7 or 5 are left.</summary>
    public readonly int ManyCommandsLeft = Whole(table, "73"), SomeCommandsLeft = Whole(table, "74"), FewCommandsLeft = Whole(table, "75");

    /// <summary>Per cent chance that a knight's blow goes to something that breaks.</summary>
    public readonly int ThingChance = Whole(table, "76");
    readonly int[] _monsterWeights = Weights(table, MonsterWeights), _knightWeights = Weights(table, KnightWeights);

    public readonly float DodgeScale = Scale(table, "11"), BlockScale = Scale(table, "12");
    public readonly float CriticalPhysical = Value(table, "13"), CriticalMagic = Value(table, "14");

    /// <summary>What binds knights, but no monsters.</summary>
    public readonly float MostCriticalChance = Value(table, "91"), MostCritical = Value(table, "92"), MostResistance = Value(table, "93"),
        MostBlock = Value(table, "94"), MostBlocked = Value(table, "95"), LeastPhysicalTaken = -Value(table, "96"), LeastMagicTaken = -Value(table, "97"),
        MostPhysicalReflected = Value(table, "98"), MostMagicReflected = Value(table, "99"), MostLifeSteal = Value(table, "100");

    public readonly float LeastHitChance = Value(table, "101"), LeastPhysicalOutput = Value(table, "102"), LeastMagicOutput = Value(table, "103"),
        LeastCriticalPhysical = Value(table, "104"), LeastCriticalMagic = Value(table, "105");

    /// <summary>The factor on all damage in the arena.</summary>
    public readonly float Arena = Value(table, "118");

    /// <summary>How often a unit at that place is hit, seen from the other side.</summary>
    public int Weight(Fighter target) => (target.ObjType == ObjectType.Enemy ? _monsterWeights : _knightWeights)[Math.Clamp(target.PosIndex, 0, Places - 1)];

    static int[] Weights(Entity_Parameter table, int first) => [.. Enumerable.Range(first, Places).Select(id => Whole(table, $"{id}"))];

    /// <summary>What all of a dodge or block is; never 0, for it divides.</summary>
    static float Scale(Entity_Parameter table, string id) => Value(table, id) is > 0 and var scale ? scale * 10000 : 10000;

    static int Whole(Entity_Parameter table, string id) => (int)Value(table, id);

    static float Value(Entity_Parameter table, string id) => table.param.Find(row => row.id == id)?.value ?? 0;
}
