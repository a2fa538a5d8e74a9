namespace Velmora.Builder.Sound;

/// <summary>Struck metal or wood: pairs of sines that beat against each other, and die away each in their own time.</summary>
public sealed class Bar(Row row) : Instrument(row.Number("level"), row.Number("far"))
{
    readonly List<double[]> _partials = row.Groups("partials", 3);    // ratio, percent, seconds
    readonly double _beat = row.Number("beat"), _release = row.Number("release") / 1000;
    readonly (double, double, double) _mallet = row.Three("mallet");

    public override void Play(Note note, Stage stage)
    {
        var rings = Math.Sqrt(523 / note.Hz);
        var held = Math.Min(note.Length, 1.2 * rings * _partials.Max(p => p[2]));
        var sound = Desk(held + _release);
        var chance = new Noise(note.Number);
        for (var p = 0; p < _partials.Count; p++)
        {
            var (hz, seconds) = (note.Hz * _partials[p][0], _partials[p][2] * rings);
            if (hz > 16000)
                continue;
            var strength = .4 * _partials[p][1] / 100 * (p == 0 ? 1 : Math.Pow(2, note.Force / 8) * (1 + .15 * chance.Next()));
            var beat = _beat * (1 + .4 * p) * Math.Min(1, note.Hz / 262);    // slower in the depth, or it would sound out of tune
            Ring(sound, hz - .15 * beat, .75 * strength, seconds);    // so that both together are in tune
            Ring(sound, hz + .85 * beat, .32 * strength, 1.2 * seconds);
        }
        Touch(sound, note.Number, _mallet, .5 * note.Force);
        Release(sound, held);
        stage.Add(sound, Stage.Samples(note.Start), note.Pan, Gain(note));
    }

    /// <summary>Adds a sine that has fallen by 60 dB after some seconds.</summary>
    static void Ring(Span<float> sound, double hz, double strength, double seconds)
    {
        var decay = Math.Pow(10, -3 / (seconds * Stage.Rate));
        var angle = Math.Tau * hz / Stage.Rate;
        var (turn, fall) = (2 * decay * Math.Cos(angle), decay * decay);
        var length = Math.Min(sound.Length, Stage.Samples(seconds * 1.3));
        double before = -strength * Math.Sin(angle) / decay, now = 0;
        for (var i = 0; i < length; i++)
        {
            sound[i] += (float)now;
            (before, now) = (now, turn * now - fall * before);
        }
    }
}
