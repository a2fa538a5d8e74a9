namespace Velmora.Game;

/// <summary>What all skills of one round may cost together: each takes a light that is worth as much, or more. Free skills need none.</summary>
/// <param name="values">Of the lights, which are the same in every round.</param>
/// <param name="rounds">That are planned.</param>
public sealed class CostLights(IReadOnlyList<int> values, int rounds)
{
    readonly bool[,] _taken = new bool[rounds, values.Count];

    public IReadOnlyList<int> Values => values;

    public bool IsTaken(int round, int light) => _taken[round, light];

    public bool IsCostAvailable(int round, int cost) => cost == 0 || Find(round, cost, isTaken: false) >= 0;

    /// <summary>Takes one light, or gives one back.</summary>
    public void UseCostLight(int round, int cost, bool isUse)
    {
        if (cost > 0 && Find(round, cost, !isUse) is >= 0 and var light)
            _taken[round, light] = isUse;
    }

    int Find(int round, int cost, bool isTaken)
    {
        for (var light = 0; light < values.Count; light++)
            if (values[light] >= cost && _taken[round, light] == isTaken)
                return light;
        return -1;
    }
}
