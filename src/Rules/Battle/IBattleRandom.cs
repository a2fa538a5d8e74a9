namespace Velmora.Rules;

/// <summary>All chance in a fight. The rules ask in a fixed order, so the same answers give the same fight.</summary>
public interface IBattleRandom
{
    /// <summary>1 to 100.</summary>
    int Percent();

    /// <summary>0 to below 1.</summary>
    float Share();

    /// <summary>0 to below the count.</summary>
    int Pick(int count);
}

/// <summary>The same numbers for the same seed, on every machine and for ever.</summary>
public sealed class SeededRandom(long seed) : IBattleRandom
{
    ulong _state = (ulong)seed;

    public int Percent() => Pick(100) + 1;

    public float Share() => (Next() >> 40) / (float)(1 << 24);

    public int Pick(int count) => (int)((Next() >> 32) * (ulong)count >> 32);

    /// <summary>SplitMix64.</summary>
    ulong Next()
    {
        var mixed = _state += 0x9E3779B97F4A7C15;
        mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
        return mixed ^ mixed >> 31;
    }
}
