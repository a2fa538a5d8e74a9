namespace Velmora.Rules;

/// <summary>The plans of automatic battle: for each knight a skill index for each round.</summary>
public static class StrategyBook
{
    /// <summary>Rounds that are planned; then it begins anew.</summary>
    public const int Rounds = 5;

    /// <summary>A sound book: one plan for each knight of the party, the fastest first, with nothing but skills that it took into battle.</summary>
    public static Dictionary<string, List<int>> ProcessStrategyBook(IReadOnlyDictionary<string, List<int>> _ori, IEnumerable<Fighter> party) =>
        party.OrderByDescending(static knight => knight.buffedStat.Action)
            .ToDictionary(static knight => knight.Uid, knight => Sound(_ori.GetValueOrDefault(knight.Uid), knight));

    static List<int> Sound(List<int>? plan, Fighter knight) =>
        plan?.Count == Rounds ? [.. plan.Select(index => index > 0 && knight.BattleSkills.Contains(index) ? index : 0)] : [.. new int[Rounds]];
}
