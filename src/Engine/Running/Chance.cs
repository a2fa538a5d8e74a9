using System.Security.Cryptography;

namespace Velmora.Engine;

/// <summary>The game's dice. Tests set a seed.</summary>
public static class Chance
{
    static Random _random = new(RandomNumberGenerator.GetInt32(int.MaxValue));

    public static void Seed(int? seed = null) => _random = new(seed ?? RandomNumberGenerator.GetInt32(int.MaxValue));

    /// <summary>From the first up to, but not including, the second.</summary>
    public static int Range(int from, int before) => _random.Next(from, Math.Max(from + 1, before));

    public static float Range(float from, float to) => from + _random.NextSingle() * (to - from);

    public static T Of<T>(IReadOnlyList<T> among) => among[_random.Next(among.Count)];
}
