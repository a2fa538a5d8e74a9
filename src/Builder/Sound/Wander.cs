namespace Velmora.Builder.Sound;

/// <summary>A value that no player holds quite still: it goes from one chance between -1 and 1 to the next, so many times a second.</summary>
readonly struct Wander(int seed, double hz)
{
    public double At(double seconds)
    {
        var at = seconds * hz;
        var step = (int)at;
        var part = .5 - .5 * Math.Cos(Math.PI * (at - step));
        return Chance(step) * (1 - part) + Chance(step + 1) * part;
    }

    double Chance(int step) => new Noise(seed + step).Next();
}
