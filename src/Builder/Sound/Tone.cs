/*
 * Plays a note as one or more slightly detuned copies of a wave, with filtered noise for the
 * breath. Play takes the cycle for the pitch from a cache and has Blow fill a buffer for each
 * copy, which is then added to the stage. Blow works in short blocks: pitch, brightness and volume
 * are worked out once per block, and the volumes glide between. The random values all derive from
 * a Noise made with the number of the note.
 */
using System.Collections.Concurrent;

namespace Velmora.Builder.Sound;

/// <summary>Blown, bowed or sung: harmonics that get brighter with force, and never stand still.</summary>
public sealed class Tone(Row row) : Instrument(row.Number("level"), row.Number("far"))
{
    /// <summary>
    /// At 44100 samples per second a block lasts about .7 ms.
    /// </summary>
    const int Block = 32;
    const double Octave = 1200;

    readonly Harmonics _harmonics = new(row);
    readonly (double Attack, double Decay, double Sustain, double Release) _envelope = row.Four("envelope");
    readonly (double Hz, double Cents, double Delay) _vibrato = row.Three("vibrato");
    readonly (double Count, double Cents, double Pan) _copies = row.Three("copies");
    readonly (double Db, double Times) _breath = row.Two("breath");
    readonly double _life = row.Number("life"), _scoop = row.Number("scoop"), _chiff = row.Number("chiff");
    /// <summary>
    /// One instrument can be played by several threads at once. Two of them may draw the same pitch
    /// together, but only one result is kept.
    /// </summary>
    readonly ConcurrentDictionary<int, Vector4[]> _cycles = [];

    public override bool Slurs => true;

    public override void Play(Note note, Stage stage)
    {
        var cycle = _cycles.GetOrAdd(note.Pitch, _ => _harmonics.Draw(note.Hz));
        // Force shortens a fresh attack: at 10 it takes .88 of its time. A slurred note, which has
        // a From, always takes .6.
        var attack = _envelope.Attack / 1000 * (note.From is null ? 1 - .012 * note.Force : .6);
        // An attack of 80 ms starts 36 ms early; from 100 ms on it is 45 ms.
        var start = note.Start - Math.Min(.045, .45 * attack);    // so that it is heard on the beat
        var chance = new Noise(note.Number);
        for (var copy = 0; copy < _copies.Count; copy++)
        {
            // Of a pair of reeds one is strong, and the other beats against it; a crowd is spread evenly, and nobody in it is quite in tune or in time.
            var (side, share) = _copies.Count switch
            {
                1 => (0, 1),
                2 => copy == 0 ? (-.35, 1.3) : (1.65, .6),
                _ => (2 * copy / (_copies.Count - 1) - 1, 1),
            };
            var (cents, late) = _copies.Count > 2 ? (2 * chance.Next(), .006 + .006 * chance.Next()) : (0, 0);
            // Long enough for the note and its release. Blow assigns every sample, so nothing
            // needs to be cleared first.
            var sound = Desk(note.Length + _envelope.Release / 1000);
            Blow(sound, cycle, note, attack, side * _copies.Cents + cents, chance.NextSeed());
            // Copies that drift against each other add up by power rather than by amplitude, hence
            // the root: each of four plays at half.
            stage.Add(sound, Stage.Samples(start + late), note.Pan + side * _copies.Pan, Gain(note) * share / Math.Sqrt(_copies.Count));
        }
    }

    void Blow(Span<float> sound, Vector4[] cycle, Note note, double attack, double cents, int seed)
    {
        var chance = new Noise(seed);
        var phase = (uint)chance.NextSeed();
        var (tremor, colour, drift) = (new Wander(chance.NextSeed(), 4.1), new Wander(chance.NextSeed(), 1.7), new Wander(chance.NextSeed(), 2.6));
        var (speed, width, begins, turn) = (_vibrato.Hz * (1 + .07 * chance.Next()), _vibrato.Cents * (1 + .25 * chance.Next()),
            _vibrato.Delay / 1000 * (1 + .3 * chance.Next()), Math.PI * chance.Next());
        if (note.Length < .3)
            width /= 3;
        // A slur begins at the last pitch, at most an octave away: from 62 to 60 it starts 200
        // cents high and closes in with a time constant of 9 ms. A fresh note slides in from the
        // scoop, with 28 ms.
        var (off, arrives) = note.From is { } last
            ? (Math.Clamp(100 * (last - note.Pitch), -Octave, Octave), .009)
            : (-_scoop * (1 + .6 * chance.Next()), .028);
        // Force -10 gives 0, -4 gives .5, and 2 or more gives 1.
        var force = Math.Clamp((note.Force + 10) / 12, 0, 1);

        var air = new Filter(Pass.Band, .9);
        air.Tune(Math.Min(9000, note.Hz * _breath.Times));
        var breath = FromDb(_breath.Db);
        var chiff = _chiff * (note.From is null ? 1 : .3);

        var volume = Vector4.Zero;
        float wind = 0;
        for (var at = 0; at < sound.Length; at += Block)
        {
            var end = Math.Min(at + Block, sound.Length);
            var t = (double)end / Stage.Rate;
            // Vibrato grows to its full width over .4 s once its delay is over.
            var bend = Math.Clamp((t - begins) / .4, 0, 1) * width * Math.Sin(Math.Tau * speed * t + turn);
            var trembling = _life * tremor.At(t);
            // The full range of uint is one cycle, so phase wraps by overflow. An unbent 441 Hz
            // moves by a hundredth of it per sample.
            var step =
                (uint)(note.Hz * Math.Pow(2, (cents + bend + 3 * _life * drift.At(t) + off * Math.Exp(-t / arrives)) / Octave) / Stage.Rate * uint.MaxValue);

            var envelope = Envelope(t, note.Length, attack);
            var bright = (float)Math.Clamp(force * (.25 + .75 * envelope) + .006 * bend + .09 * trembling + .12 * Math.Exp(-t / .03), 0, 1);
            var other = (float)(.5 + .5 * _life * colour.At(t));
            var loud = (float)(envelope * Swell(t, note.Length) * (1 + .006 * bend + .05 * trembling));
            // The four weights blend dull with bright and one colour with the other, and add up to
            // loud: bright .25 and other .5 give .375, .375, .125 and .125 of it.
            var nextVolume = loud * new Vector4((1 - bright) * (1 - other), (1 - bright) * other, bright * (1 - other), bright * other);
            // The root lets breath come before tone: at an envelope of .25 the wind is already at
            // half.
            var nextWind = (float)(breath * Math.Sqrt(envelope) * (1 + chiff * Math.Exp(-t / .018)));
            var (volumeStep, windStep) = ((nextVolume - volume) / Block, (nextWind - wind) / Block);
            for (var i = at; i < end; i++)
            {
                // The top 11 bits choose one of 2048 places and the lower 21 lie between two of
                // them. Since index + 1 can be 2048, a cycle needs 2049 entries.
                var index = phase >> 21;
                var between = (phase & 0x1FFFFF) * (1f / 0x200000);
                phase += step;
                var wave = cycle[index] + (cycle[index + 1] - cycle[index]) * between;
                sound[i] = Vector4.Dot(wave, volume += volumeStep) + air.Next(chance.Next()) * (wind += windStep);
            }
        }
    }

    /// <summary>
    /// Longer notes go from .92 up to 1.12 at about 42% of their length, and back.
    /// </summary>
    static double Swell(double t, double length) => length > .5 ? .92 + .2 * Math.Sin(Math.PI * Math.Pow(Math.Min(1, t / length), .8)) : 1;

    /// <summary>
    /// Rises along a cosine to 1, then falls towards the sustain level. After the note's end the
    /// volume it had is held and multiplied by a square that reaches 0 with the release, so a note
    /// cut short in its attack fades without a jump: halfway through the release a quarter is left.
    /// </summary>
    double Envelope(double t, double length, double attack)
    {
        var held = Math.Min(t, length);
        var volume = held < attack
            ? .5 - .5 * Math.Cos(Math.PI * held / attack)
            : _envelope.Sustain / 100 + (1 - _envelope.Sustain / 100) * Math.Exp((attack - held) / (_envelope.Decay / 1000));
        if (t <= length)
            return volume;
        var left = Math.Max(0, 1 - (t - length) / (_envelope.Release / 1000));
        return volume * left * left;
    }
}
