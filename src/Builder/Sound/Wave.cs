/*
 * Turns a line of words into samples. The constructor reads the first word as shape and pitch and
 * has Set store the others in fields, where a later word replaces an earlier one of its kind,
 * except that filters add up. Draw makes the buffer and mixes in one DrawOnce per repeat; DrawOnce
 * takes pitch and filter frequencies from Path, the raw sample from Noise or Shape, and its
 * loudness from Volume. Drawing changes no field, so one Wave can be drawn again with another
 * tuning.
 */
namespace Velmora.Builder.Sound;

/// <summary>A layer of a sound that no instrument plays: a plain wave or noise, bent, filtered and trembling, once or several times.</summary>
sealed class Wave
{
    const int Block = 32;

    readonly int _seed;
    readonly string _shape;
    readonly Path _pitch;
    readonly List<(Pass Pass, Path Hz, double Damping)> _filters = [];
    double _start, _db, _seconds = .1, _attack = .002, _fade;
    bool _held;
    (double Hz, double Amount) _tremble, _waver;
    (int Times, double Apart, double Up) _repeats = (1, 0, 0);

    /// <summary>"saw240>420>560 l150": a shape, or "noise", with its way through some frequencies, and what is done to it.</summary>
    public Wave(string text, int seed)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        (_shape, var path) = Split(words.FirstOrDefault(""));
        if (_shape is not ("sin" or "tri" or "saw" or "sqr" or "noise"))
            throw new FormatException($"there is no wave \"{words.FirstOrDefault()}\"");
        _seed = seed;
        // Noise has no frequencies to read, so it gets a constant way; the phase driven by it has
        // no part in its samples.
        _pitch = new(_shape == "noise" ? "1000" : path);
        foreach (var word in words.Skip(1))
            Set(word);
    }

    /// <summary>Seconds until the last repeat has ended.</summary>
    public double End => _start + (_repeats.Times - 1) * _repeats.Apart + _seconds;

    /// <summary>All its repeats from the sound's beginning on, with pitch and filters moved by a factor.</summary>
    public float[] Draw(double tuning = 1)
    {
        // Start and length are turned into samples separately, so the spare sample takes up a
        // difference in rounding.
        var sound = new float[Stage.Samples(End) + 1];
        for (var i = 0; i < _repeats.Times; i++)
        {
            var part = sound.AsSpan(Stage.Samples(_start + i * _repeats.Apart));
            // The rise counts semitones: with 12, three repeats are drawn at 1, 2 and 4 times the
            // tuning.
            var drawn = DrawOnce(tuning * Math.Pow(2, i * _repeats.Up / 12));
            for (var at = 0; at < drawn.Length; at++)
                part[at] += drawn[at] * (float)Instrument.FromDb(_db);
        }
        return sound;
    }

    void Set(string word)
    {
        var (sign, value) = Split(word);
        switch (sign)
        {
            // Neither this word nor a plain level begins with a letter, so the @ has to be looked
            // for first.
            case "" when word[0] == '@': _start = Recipe.Number(word[1..]) / 1000; break;
            case "": _db = Recipe.Number(word); break;
            // The guard only gives the numbers a name. A missing second or third number counts as
            // 0.
            case "x" when Recipe.Numbers(value) is var n: _repeats = ((int)n[0], n.ElementAtOrDefault(1) / 1000, n.ElementAtOrDefault(2)); break;
            case "l": _seconds = Recipe.Number(value) / 1000; break;
            case "a": _attack = Recipe.Number(value) / 1000; break;
            case "w": _fade = Recipe.Number(value) / 1000; break;
            case "hold": _held = true; break;
            case "am": _tremble = Pair(value); break;
            case "fm": _waver = Pair(value); break;
            case "lp" or "hp" or "bp":
                // The number after the slash is turned over into damping: "lp800/2" gives .5,
                // "lp800" alone 1 / .7, about 1.43.
                var parts = value.Split('/');
                var pass = sign switch { "lp" => Pass.Low, "hp" => Pass.High, _ => Pass.Band };
                _filters.Add((pass, new(parts[0]), 1 / (parts.Length > 1 ? Recipe.Number(parts[1]) : sign == "bp" ? 1 : .7)));
                break;
            default: throw new FormatException($"\"{word}\" is not understood");
        }
    }

    float[] DrawOnce(double factor)
    {
        var sound = new float[Stage.Samples(_seconds)];
        // Repeats with the same factor get the same noise.
        var noise = new Noise(_seed * 31 + (int)(factor * 1000));
        // New filters for each repeat, so none starts with what the last one left in them.
        var filters = _filters.Select(f => new Filter(f.Pass, f.Damping)).ToArray();
        var phase = 0.0;
        for (var at = 0; at < sound.Length; at += Block)
        {
            var t = (double)at / Stage.Rate;
            var part = t / _seconds;
            // In cycles per sample, and constant for a block of 32. The waver's amount is in
            // cents: 1200 swings an octave up and down.
            var step = factor * _pitch.At(part) * Math.Pow(2, _waver.Amount / 1200 * Math.Sin(Math.Tau * _waver.Hz * t)) / Stage.Rate;
            for (var f = 0; f < filters.Length; f++)
                filters[f].Tune(factor * _filters[f].Hz.At(part));
            for (var i = at; i < Math.Min(at + Block, sound.Length); i++)
            {
                var x = _shape == "noise" ? noise.Next() : Shape(phase, step);
                // Carried on from block to block, so the wave doesn't jump where its pitch
                // changes.
                phase = (phase + step) % 1;
                for (var f = 0; f < filters.Length; f++)
                    x = filters[f].Next(x);
                sound[i] = x * (float)Volume((double)i / Stage.Rate);
            }
        }
        return sound;
    }

    static (string Sign, string Value) Split(string word)
    {
        var letters = word.TakeWhile(char.IsAsciiLetter).Count();
        return (word[..letters], word[letters..]);
    }

    double Volume(double t)
    {
        // Swings between 1 and 1 - Amount / 100: an amount of 50 halves the volume at its lowest.
        var volume = 1 - _tremble.Amount / 100 * (.5 - .5 * Math.Cos(Math.Tau * _tremble.Hz * t));
        if (_fade > 0)    // two that cross have the same power throughout
            return volume * Math.Sin(Math.PI / 2 * Math.Clamp(Math.Min(t, _seconds - t) / _fade, 0, 1));
        volume *= Math.Min(1, t / _attack);
        // A held sound closes over .12 s, or 40% of its length if that is shorter: .04 s of .1.
        // The others fall by 60 dB from the attack to the end, and close in the last 4 ms.
        return _held
            ? volume * Math.Min(1, (_seconds - t) / Math.Min(.12, _seconds * .4))
            : volume * Math.Min(1, (_seconds - t) / .004) * Math.Pow(10, -3 * Math.Max(0, t - _attack) / (_seconds - _attack));
    }

    /// <summary>All have about the power of a tone of the band. The jumps of saw and square are rounded, or they would whistle.</summary>
    float Shape(double phase, double step) => (float)(_shape switch
    {
        "sin" => .35 * Math.Sin(Math.Tau * phase),
        "tri" => .43 * (4 * Math.Abs(phase - .5) - 1),
        "saw" => .43 * (2 * phase - 1 - Jump(phase, step)),
        _ => .25 * ((phase < .5 ? 1 : -1) + Jump(phase, step) - Jump((phase + .5) % 1, step)),
    });

    /// <summary>
    /// Zero except within one step of the wrap, where it climbs from 0 to 1 before it and from -1
    /// to 0 after it. A saw at phase 0 thus gives -1 - -1 = 0, the middle of its jump.
    /// </summary>
    static double Jump(double phase, double step)
    {
        if (phase < step)
            return 2 * phase / step - phase * phase / (step * step) - 1;
        if (phase <= 1 - step)
            return 0;
        var x = (phase - 1) / step;
        return x * x + 2 * x + 1;
    }

    static (double, double) Pair(string value) => Recipe.Numbers(value) is [var first, var second]
        ? (first, second) : throw new FormatException($"\"{value}\" needs two numbers");

    /// <summary>Frequencies that follow one another evenly spaced, gliding from each to the next.</summary>
    sealed class Path(string text)
    {
        readonly double[] _stops = [.. text.Split('>').Select(Recipe.Number)];

        public double At(double part)
        {
            var at = Math.Clamp(part, 0, 1) * (_stops.Length - 1);
            // The last stop ends the glide before it, and a single stop gives -1. "240>420>560" at
            // .75 is halfway by ratio from 420 to 560, about 485; the ratio needs stops above
            // zero.
            var stop = Math.Min((int)at, _stops.Length - 2);
            return stop < 0 ? _stops[0] : _stops[stop] * Math.Pow(_stops[stop + 1] / _stops[stop], at - stop);
        }
    }
}
