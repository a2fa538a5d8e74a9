namespace Velmora.Builder.Sound;

/// <summary>Chance that comes out the same in every render.</summary>
public struct Noise(int seed)
{
    uint _state = Mix((uint)seed);

    /// <summary>-1 to 1.</summary>
    public float Next()
    {
        _state = _state * 1664525 + 1013904223;
        return (int)_state / 2147483648f;
    }

    /// <summary>For a chance of its own.</summary>
    public int NextSeed()
    {
        Next();
        return (int)Mix(_state);
    }

    static uint Mix(uint x)
    {
        x = (x ^ x >> 16) * 0x7feb352d;
        x = (x ^ x >> 15) * 0x846ca68b;
        return x ^ x >> 16;
    }
}
