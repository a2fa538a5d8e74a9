namespace Velmora.Game;

/// <summary>What all skills of one round may cost together: each takes a light that is worth as much, or more. Free skills need none.</summary>
/// <param name="values">Of the lights, which are the same in every round.</param>
/// <param name="rounds">That are planned.</param>
public sealed class CostLights(IReadOnlyList<int> values, int rounds)
{
    readonly List<int>[] _costs = [.. Enumerable.Range(0, rounds).Select(static _ => new List<int>())];

    public IReadOnlyList<int> Values => values;

    public bool IsTaken(int round, int light) => Taken(_costs[round])[light];

    /// <param name="given">The cost of the skill that it would replace, whose light becomes free.</param>
    public bool IsCostAvailable(int round, int cost, int given = 0)
    {
        var others = _costs[round].ToList();
        others.Remove(given);
        return cost == 0 || Find(Taken(others), cost) >= 0;
    }

    /// <summary>Takes a light, or gives one back.</summary>
    public void UseCostLight(int round, int cost, bool isUse)
    {
        if (isUse)
            _costs[round].Add(cost);
        else
            _costs[round].Remove(cost);
    }

    /// <summary>Takes a light of just this worth, for a skill of an earlier plan. Where none is free, the skill goes without.</summary>
    public void UseExactLight(int round, int cost)
    {
        if (_costs[round].Count(other => other == cost) < values.Count(value => value == cost))
            _costs[round].Add(cost);
    }

    bool[] Taken(List<int> costs)
    {
        var taken = new bool[values.Count];
        foreach (var cost in costs)
            if (cost > 0 && Find(taken, cost) is >= 0 and var light)
                taken[light] = true;
        return taken;
    }

    /// <summary>The smallest free light that is enough.</summary>
    int Find(bool[] taken, int cost) =>
        Enumerable.Range(0, values.Count).Where(light => values[light] >= cost && !taken[light]).OrderBy(light => values[light]).FirstOrDefault(-1);
}
