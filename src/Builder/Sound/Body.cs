using System.Runtime.Intrinsics;

namespace Velmora.Builder.Sound;

/// <summary>
/// The wood that strings are stretched over, or a singer's head: many resonances side by side, through which every note moves in its own way.
/// </summary>
public sealed class Body
{
    const int Most = 32;
    const double Memory = .25;        // seconds until it has forgotten what it was played

    readonly float _dry;
    readonly Ear _left, _right;

    readonly record struct Mode(double Hz, double Db, double Sharpness);

    public Body(Row row)
    {
        _dry = (float)Instrument.FromDb(row.Number("dry"));
        var modes = row.Groups("modes", 3).Select(mode => new Mode(mode[0], mode[1], mode[2])).ToList();
        var grain = row.Text("grain") == "-" ? null : row.Numbers("grain", 5);
        if (modes.Count + (grain?[0] ?? 0) > Most)
            throw row.Fault($"a body has {Most} resonances at most");
        _left = new([.. modes, .. Grain(grain, 1)]);
        _right = new([.. modes, .. Grain(grain, 2)]);
    }

    /// <summary>Sends all that is on stage through the wood. On a loop, its end is still heard at its beginning.</summary>
    public void Resound(Stage stage)
    {
        _left.Resound(stage, stage.Left, _dry);
        _right.Resound(stage, stage.Right, _dry);
    }

    /// <summary>The many small resonances that nobody could name, different for each ear: count, from Hz, to Hz, dB, sharpness.</summary>
    static IEnumerable<Mode> Grain(double[]? grain, int seed)
    {
        if (grain is not [var count, var from, var to, var db, var sharpness])
            yield break;
        var chance = new Noise(seed);
        for (var k = 0; k < count; k++)
            yield return new(from * Math.Pow(to / from, (k + .5 + .4 * chance.Next()) / count),
                db + 4 * chance.Next() - 8 * k / count, sharpness * (1 + .3 * chance.Next()));
    }

    /// <summary>The resonances that one ear hears, eight to a vector.</summary>
    sealed class Ear
    {
        readonly Vector256<float>[] _turn, _fall, _gain;

        public Ear(List<Mode> modes)
        {
            (_turn, _fall, _gain) = (Of(m => 2 * Ring(m) * Math.Cos(Math.Tau * m.Hz / Stage.Rate)), Of(m => -Ring(m) * Ring(m)), Of(Gain));

            static double Ring(Mode mode) => Math.Exp(-Math.PI * mode.Hz / (mode.Sharpness * Stage.Rate));
            double Gain(Mode mode) => (modes.IndexOf(mode) % 3 == 2 ? -1 : 1) * (1 - Ring(mode) * Ring(mode)) / 2 * Instrument.FromDb(mode.Db);
            Vector256<float>[] Of(Func<Mode, double> value) =>
                [.. modes.Select(value).Chunk(8).Select(eight => Vector256.Create<float>([.. eight.Select(v => (float)v), .. new float[8 - eight.Length]]))];
        }

        public void Resound(Stage stage, float[] sound, float dry)
        {
            var almostNothing = Vector256.Create(1e-25f);                // keeps silence from becoming numbers that are slow to reckon with
            Span<Vector256<float>> now = stackalloc Vector256<float>[_turn.Length], before = stackalloc Vector256<float>[_turn.Length];
            float last = 0, lastButOne = 0;
            for (var i = stage.Loops ? -Stage.Samples(Memory) : 0; i < sound.Length; i++)
            {
                ref var sample = ref sound[i < 0 ? stage.Wrap(i) : i];
                var change = Vector256.Create(sample - lastButOne);
                (lastButOne, last) = (last, sample);
                var sum = Vector256<float>.Zero;
                for (var m = 0; m < now.Length; m++)
                {
                    var next = _turn[m] * now[m] + _fall[m] * before[m] + _gain[m] * change + almostNothing;
                    (before[m], now[m]) = (now[m], next);
                    sum += next;
                }
                if (i >= 0)
                    sample = sample * dry + Vector256.Sum(sum);
            }
        }
    }
}
