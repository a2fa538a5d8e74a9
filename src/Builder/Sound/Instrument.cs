using System.Collections.Concurrent;

namespace Velmora.Builder.Sound;

/// <summary>One note to play. Times in seconds; Force is how hard it is played, Level how loud its voice is, in dB; Number sets its chance.</summary>
public readonly record struct Note(double Start, double Length, int Pitch, double Force, double Level, double Pan, int Number = 0)
{
    /// <summary>The pitch that it is slurred from, without a new breath or bow.</summary>
    public int? From { get; init; }

    /// <summary>Falls between two beats.</summary>
    public bool IsOffBeat { get; init; }

    public double End => Start + Length;
    public double Hz => 440 * Math.Pow(2, (Pitch - 69) / 12.0);
}

/// <param name="level">dB that make it as loud as the others.</param>
/// <param name="far">dB by which the room hears it louder.</param>
public abstract class Instrument(double level, double far)
{
    /// <summary>Share of its wood's unevenness that a player makes up for.</summary>
    const double Care = .8;

    const int UsualFrom = 50, UsualNotes = 30;

    [ThreadStatic] static float[]? _desk;

    readonly ConcurrentDictionary<int, double> _answers = [];    // of the wood, by pitch

    public double Far => far;

    /// <summary>What it is built of, if that can be heard.</summary>
    public Body? Body { get; set; }

    /// <summary>Whether one breath or bow can lead from note to note.</summary>
    public virtual bool Slurs => false;

    /// <summary>Seconds between the strings of a chord.</summary>
    public virtual double Strum => 0;

    public abstract void Play(Note note, Stage stage);

    /// <summary>dB that a player gives or takes because the wood answers some notes more than others.</summary>
    public double Evenness(int pitch) => Body is null ? 0 : Care * (Enumerable.Range(UsualFrom, UsualNotes).Average(Answer) - Answer(pitch));

    /// <summary>dB by which the wood makes a note louder.</summary>
    double Answer(int pitch) => _answers.GetOrAdd(pitch, _ =>
    {
        var stage = new Stage(Stage.Samples(.6), loops: false);
        Play(new(.05, .4, pitch, -2, 0, 0, 1), stage);
        var bare = Loudness.Loudest(stage);
        Body!.Resound(stage);
        return Loudness.Loudest(stage) - bare;
    });

    protected double Gain(Note note) => FromDb(note.Force + note.Level + level);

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

    /// <summary>Adds what touches the string or bar, a finger or a mallet: a little noise around some frequency.</summary>
    protected static void Touch(Span<float> sound, int seed, (double Db, double Hz, double Ms) touch, double force)
    {
        var noise = new Noise(seed);
        var band = new Filter(Pass.Band, 1);
        band.Tune(touch.Hz);
        var volume = (float)FromDb(touch.Db + force);
        var length = Math.Min(sound.Length, Stage.Samples(touch.Ms / 1000));
        for (var i = 0; i < length; i++)
        {
            var left = 1 - (float)i / length;
            sound[i] += band.Next(noise.Next()) * left * left * volume;
        }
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
