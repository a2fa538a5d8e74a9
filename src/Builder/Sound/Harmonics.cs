namespace Velmora.Builder.Sound;

/// <summary>What a tone consists of, played softly and loudly.</summary>
sealed class Harmonics(Row row)
{
    const int Cycle = 2048;
    const double Unevenness = 3.5;    // dB

    static readonly float[] Sine = [.. Enumerable.Range(0, Cycle).Select(i => MathF.Sin(MathF.Tau * i / Cycle))];

    readonly double _soft = row.Number("soft"), _loud = row.Number("loud"), _even = row.Number("even"), _top = row.Number("top");
    readonly List<double[]> _peaks = row.Groups("peaks", 2);

    /// <summary>One cycle, in four kinds: soft, soft in another colour, loud, loud in the other colour. Its first sample stands also at its end.</summary>
    public Vector4[] Draw(double hz)
    {
        var cycle = new Vector4[Cycle + 1];
        var chance = new Noise((int)hz);
        for (var n = 1; n <= 70 && n * hz < 15000; n++)
        {
            var common = (n % 2 == 0 ? Math.Pow(_even, 8.0 / (8 + n)) : 1) * Peaks(n * hz);
            var soft = common * Math.Pow(n, -_soft) / (1 + Math.Pow(n * hz / (.6 * _top), 2.5));
            var loud = common * Math.Pow(n, -_loud) / (1 + Math.Pow(n * hz / _top, 2.5));
            var (one, other) = (Instrument.FromDb(Unevenness * chance.Next()), Instrument.FromDb(Unevenness * chance.Next()));
            var strength = new Vector4((float)(soft * one), (float)(soft * other), (float)(loud * one), (float)(loud * other));
            var phase = (int)(.35 * n * n / Math.Tau * Cycle);    // spread, or all would peak at once
            for (var i = 0; i < Cycle; i++)
                cycle[i] += strength * Sine[(n * i + phase) % Cycle];
        }
        var power = Vector4.Zero;
        foreach (var sample in cycle)
            power += sample * sample / Cycle;
        for (var i = 0; i < Cycle; i++)
            cycle[i] *= new Vector4(.25f) / Vector4.SquareRoot(power);
        cycle[Cycle] = cycle[0];
        return cycle;
    }

    /// <summary>Harmonics around some frequencies are stronger, wherever the note lies.</summary>
    double Peaks(double hz) => Instrument.FromDb(_peaks.Sum(peak => peak[1] * Math.Exp(-Math.Pow(Math.Log2(hz / peak[0]) / .4, 2))));
}
