namespace Velmora.Builder.Sound;

/// <summary>One piece of the kit. It is drawn a few times, each a little higher than the last: no two strokes are quite the same.</summary>
public sealed class Drum : Instrument
{
    static readonly double[] Tunings = [.976, .988, 1, 1.012, 1.024];

    readonly Lazy<float[]>[] _strokes;
    readonly double _pan;

    public Drum(Row row) : base(row.Number("level"), far: 0)
    {
        _pan = row.Number("pan");
        try
        {
            var waves = Recipe.Layers(row.Text("strokes")).Select((layer, i) => new Wave(layer, i)).ToList();
            _strokes = [.. Tunings.Select(tuning => new Lazy<float[]>(() => Sum(waves.Select(wave => wave.Draw(tuning)))))];
        }
        catch (FormatException fault)
        {
            throw row.Fault(fault.Message);
        }
    }

    /// <summary>What is hit softly is dull.</summary>
    public override void Play(Note note, Stage stage)
    {
        var stroke = _strokes[(uint)note.Number % Tunings.Length].Value;
        var sound = Desk((double)stroke.Length / Stage.Rate);
        var clear = (float)(1 - Math.Exp(-Math.Tau * 9000 * Math.Pow(2, note.Force / 5) / Stage.Rate));
        var last = 0f;
        for (var i = 0; i < sound.Length; i++)
            sound[i] = last += clear * (stroke[i] - last);
        stage.Add(sound, Stage.Samples(note.Start), note.Pan + _pan, Gain(note));
    }

    static float[] Sum(IEnumerable<float[]> waves) => waves.Aggregate((sum, wave) =>
    {
        var (longer, shorter) = sum.Length > wave.Length ? (sum, wave) : (wave, sum);
        for (var i = 0; i < shorter.Length; i++)
            longer[i] += shorter[i];
        return longer;
    });
}
