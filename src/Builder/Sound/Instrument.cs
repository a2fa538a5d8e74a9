namespace Velmora.Builder.Sound;

/// <summary>One note to play. Times in seconds; Loudness is voice, dynamics and accent together, in dB; Number sets its chance.</summary>
public readonly record struct Note(double Start, double Length, int Pitch, double Loudness, double Pan, int Number, bool Joined = false)
{
    public double Hz => 440 * Math.Pow(2, (Pitch - 69) / 12.0);
}

public abstract class Instrument(double level)
{
    [ThreadStatic] static float[]? _desk;

    public abstract void Play(Note note, Stage stage);

    protected double Gain(Note note) => FromDb(note.Loudness + level);

    /// <summary>Room for one note, emptied; the same piece of memory each time.</summary>
    protected static Span<float> Desk(double seconds)
    {
        var length = Stage.Samples(seconds);
        if (_desk is null || _desk.Length < length)
            _desk = new float[length * 2];
        var desk = _desk.AsSpan(0, length);
        desk.Clear();
        return desk;
    }

    public static double FromDb(double db) => Math.Pow(10, db / 20);

    /// <summary>Adds a few ms of dull noise: the finger, the mallet.</summary>
    protected static void Click(Span<float> sound, int seed, double ms, double db)
    {
        var noise = new Noise(seed);
        var low = new Filter(Pass.Low, 1.4);
        low.Tune(2500);
        var length = Math.Min(sound.Length, Stage.Samples(ms / 1000));
        for (var i = 0; i < length; i++)
            sound[i] += low.Next(noise.Next()) * (1 - (float)i / length) * (float)FromDb(db);
    }

    /// <summary>Lets a note die away from its end on.</summary>
    protected static void Release(Span<float> sound, double seconds)
    {
        var start = Math.Clamp(Stage.Samples(seconds), 0, sound.Length);
        var rest = sound[start..];
        for (var i = 0; i < rest.Length; i++)
        {
            var left = 1 - (float)i / rest.Length;
            rest[i] *= left * left * left;
        }
    }
}

/// <summary>Strengthens harmonics around some frequencies, as the body of an instrument does.</summary>
public sealed class Peaks(IReadOnlyList<(double Hz, double Db)> peaks)
{
    public double At(double hz)
    {
        var db = 0.0;
        foreach (var peak in peaks)
        {
            var octaves = Math.Log2(hz / peak.Hz) / .4;
            db += peak.Db * Math.Exp(-octaves * octaves);
        }
        return Instrument.FromDb(db);
    }
}
