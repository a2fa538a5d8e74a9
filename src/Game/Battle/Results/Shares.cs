namespace Velmora.Game;

/// <summary>Shares of a whole in percent, as readers add them up.</summary>
public static class Shares
{
    /// <summary>They add up to 100, or are all 0. What cutting leaves over goes to those who lost the most by it.</summary>
    public static int[] Of(IReadOnlyList<float> parts)
    {
        var whole = parts.Sum();
        if (whole <= 0)
            return new int[parts.Count];
        var exact = parts.Select(part => part * 100 / whole).ToArray();
        var shares = Array.ConvertAll(exact, static share => (int)share);
        foreach (var place in Enumerable.Range(0, parts.Count).OrderByDescending(place => exact[place] - shares[place]).Take(100 - shares.Sum()))
            shares[place]++;
        return shares;
    }
}
