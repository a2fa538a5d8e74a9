namespace Velmora.Rules;

/// <summary>Who waits on a stage. The fight uses these very fighters up.</summary>
public sealed record BattleStage(IReadOnlyList<Fighter> Enemies, IReadOnlyList<Fighter> Things)
{
    /// <summary>An arena's only stage.</summary>
    public static BattleStage Of(IReadOnlyList<Fighter> opponents)
    {
        LineUp(opponents);
        return new BattleStage(opponents, []);
    }

    /// <summary>Gives knights their places: the weakest stands on the last one, who is equal in the order of the party.</summary>
    internal static void LineUp(IEnumerable<Fighter> knights)
    {
        const int last = 4;
        foreach (var (index, knight) in knights.OrderBy(knight => knight.FullHp).Index())
            knight.PosIndex = Math.Max(last - index, 0);
    }
}

/// <summary>All that a battle is made of. With the same random numbers and decisions it comes out the same.</summary>
public sealed class BattleSetup
{
    public required Rulebook Rules { get; init; }
    public required BattleMode Mode { get; init; }
    public required IReadOnlyList<Fighter> Party { get; init; }
    public required IReadOnlyList<BattleStage> Stages { get; init; }
    public required IBattleRandom Random { get; init; }

    /// <summary>Hears of everything in the tables that makes no sense.</summary>
    public required Action<string> Log { get; init; }

    /// <summary>Those who sit at the table, in the order in which they come.</summary>
    public IReadOnlyList<Fighter> Advisers { get; init; } = [];

    /// <summary>Item ids by place, as the server laid them.</summary>
    public IReadOnlyDictionary<int, int>? Drops { get; init; }

    /// <summary>A fight that gets that far is lost, so that nobody who only wants the result waits for ever.</summary>
    public int LastRound { get; init; } = int.MaxValue;
}
