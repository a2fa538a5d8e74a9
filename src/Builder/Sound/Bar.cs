namespace Velmora.Builder.Sound;

/// <summary>Struck metal or wood: a few sines that die away each in its own time.</summary>
public sealed class Bar(IReadOnlyList<(double Ratio, double Percent, double Seconds)> partials, double click, double release, double level)
    : Instrument(level)
{
    public override void Play(Note note, Stage stage)
    {
        var hz = note.Hz;
        var rings = Math.Sqrt(523 / hz);
        var held = Math.Min(note.Length, partials.Max(p => p.Seconds) * rings);
        var sound = Desk(held + release / 1000);
        for (var p = 0; p < partials.Count; p++)
        {
            var (ratio, percent, seconds) = partials[p];
            if (hz * ratio > 16000)
                continue;
            var strength = .4 * percent / 100 * (p == 0 ? 1 : Math.Pow(2, note.Loudness / 14));
            Ring(sound, hz * ratio, strength, seconds * rings);
        }
        Click(sound, note.Number, 4, click);
        Release(sound, held);
        stage.Add(sound, Stage.Samples(note.Start), note.Pan, Gain(note));
    }

    /// <summary>Adds a sine that has fallen by 60 dB after some seconds.</summary>
    static void Ring(Span<float> sound, double hz, double strength, double seconds)
    {
        var decay = Math.Pow(10, -3 / (seconds * Stage.Rate));
        var angle = Math.Tau * hz / Stage.Rate;
        var (turn, fall) = ((float)(2 * decay * Math.Cos(angle)), (float)(decay * decay));
        var length = Math.Min(sound.Length, Stage.Samples(seconds * 1.3));
        float before = (float)(-strength * Math.Sin(angle) / decay), now = 0;
        for (var i = 0; i < length; i++)
        {
            sound[i] += now;
            (before, now) = (now, turn * now - fall * before);
        }
    }
}
