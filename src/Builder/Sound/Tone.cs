using System.Collections.Concurrent;

namespace Velmora.Builder.Sound;

/// <summary>Blown, bowed or sung: a cycle of harmonics under an envelope, with vibrato and breath.</summary>
public sealed class Tone(double slope, double even, Peaks peaks, (double Attack, double Decay, double Sustain, double Release) envelope,
    double cut, (double Hz, double Cents, double Delay) vibrato, (int Count, double Cents) copies, double breath, double level) : Instrument(level)
{
    const int Cycle = 2048;
    const int Block = 32;

    readonly ConcurrentDictionary<int, float[]> _cycles = [];

    public override void Play(Note note, Stage stage)
    {
        var cycle = _cycles.GetOrAdd(note.Pitch, _ => Draw(note.Hz));
        var gain = Gain(note) / Math.Sqrt(copies.Count);
        var chance = new Noise(note.Number);
        for (var copy = 0; copy < copies.Count; copy++)
        {
            var side = copies.Count == 1 ? 0 : 2.0 * copy / (copies.Count - 1) - 1;
            var sound = Desk(note.Length + envelope.Release / 1000);
            Blow(sound, cycle, note, side * copies.Cents, (uint)(chance.Next() * int.MaxValue), copy);
            stage.Add(sound, Stage.Samples(note.Start), note.Pan + 35 * side, gain);
        }
    }

    void Blow(Span<float> sound, float[] cycle, Note note, double cents, uint phase, int copy)
    {
        var low = new Filter(Pass.Low, 1.2);
        var air = new Filter(Pass.Band, .5);
        air.Tune(note.Hz * 2);
        var noise = new Noise(note.Number + copy);
        var brightest = cut * Math.Pow(2, note.Loudness / 10);
        var attack = envelope.Attack / 1000 * (note.Joined ? .8 : 1);
        var wave = note.Number % 17;    // nobody's vibrato keeps step with another's
        float volume = 0, wind = 0;

        for (var at = 0; at < sound.Length; at += Block)
        {
            var end = Math.Min(at + Block, sound.Length);
            var t = (double)end / Stage.Rate;
            var depth = Math.Clamp((t - vibrato.Delay / 1000) / .35, 0, 1) * vibrato.Cents * Math.Sin(Math.Tau * vibrato.Hz * t + wave + copy);
            var bend = cents + depth - 12 * Math.Max(0, 1 - t / .06);
            var step = (uint)(note.Hz * Math.Pow(2, bend / 1200) / Stage.Rate * uint.MaxValue);
            low.Tune(brightest * (.45 + .55 * Math.Min(1, t / attack)));

            var nextVolume = (float)(Envelope(t, note.Length, attack) * (1 + depth * .005));
            var nextWind = nextVolume * (float)(FromDb(breath) * (t < .03 ? 3 : 1));
            var (volumeStep, windStep) = ((nextVolume - volume) / Block, (nextWind - wind) / Block);
            for (var i = at; i < end; i++)
            {
                var index = phase >> 21;
                var between = (phase & 0x1FFFFF) * (1f / 0x200000);
                phase += step;
                var tone = cycle[index] + (cycle[index + 1] - cycle[index]) * between;
                sound[i] = low.Next(tone) * (volume += volumeStep) + air.Next(noise.Next()) * (wind += windStep);
            }
        }
    }

    double Envelope(double t, double length, double attack)
    {
        var held = Math.Min(t, length);
        var volume = held < attack
            ? .5 - .5 * Math.Cos(Math.PI * held / attack)
            : envelope.Sustain / 100 + (1 - envelope.Sustain / 100) * Math.Exp((attack - held) / (envelope.Decay / 1000));
        if (length > .6)
            volume *= 1 + .16 * Math.Sin(Math.PI * held / length);
        if (t <= length)
            return volume;
        var left = Math.Max(0, 1 - (t - length) / (envelope.Release / 1000));
        return volume * left * left;
    }

    float[] Draw(double hz)
    {
        var cycle = new float[Cycle + 1];
        for (var n = 1; n <= 60 && n * hz < 15000; n++)
        {
            var strength = Math.Pow(n, -slope) * (n % 2 == 0 ? even : 1) * peaks.At(n * hz);
            for (var i = 0; i < Cycle; i++)
                cycle[i] += (float)(strength * Math.Sin(Math.Tau * n * i / Cycle + .7 * n * n));
        }
        var power = Math.Sqrt(cycle.Sum(x => (double)x * x) / Cycle);
        for (var i = 0; i < Cycle; i++)
            cycle[i] *= (float)(.25 / power);
        cycle[Cycle] = cycle[0];
        return cycle;
    }
}
