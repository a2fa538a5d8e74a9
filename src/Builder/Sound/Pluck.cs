namespace Velmora.Builder.Sound;

/// <summary>A plucked string: one period runs round a delay line and gets duller and weaker on its way.</summary>
public sealed class Pluck(double pick, double slope, Peaks peaks, double ring, double damp, double release, double snap, double level)
    : Instrument(level)
{
    public override void Play(Note note, Stage stage)
    {
        var hz = note.Hz;
        var softness = (float)Math.Min(.5, damp / Math.Pow(2, note.Loudness / 12));
        var rings = ring * Math.Sqrt(262 / hz);
        var decay = (float)Math.Pow(10, -3 / (hz * rings));

        // The whole samples wait in the line, an all-pass gives the rest of the period.
        var period = Stage.Rate / hz - softness;
        var length = (int)(period - .3);
        var rest = period - length;
        var bend = (float)((1 - rest) / (1 + rest));
        var line = String(length, hz);

        var held = Math.Min(note.Length, rings);
        var sound = Desk(held + release / 1000);
        float last = 0, lastIn = 0, lastOut = 0;
        for (int i = 0, at = 0; i < sound.Length; i++)
        {
            var now = line[at];
            sound[i] = now;
            var dull = ((1 - softness) * now + softness * last) * decay;
            last = now;
            lastOut = bend * (dull - lastOut) + lastIn;
            lastIn = dull;
            line[at] = lastOut;
            at = at + 1 == length ? 0 : at + 1;
        }
        Click(sound, note.Number, 5, snap);
        Release(sound, held);
        stage.Add(sound, Stage.Samples(note.Start), note.Pan, Gain(note));
    }

    float[] String(int length, double hz)
    {
        var line = new float[length];
        for (var n = 1; n <= 50 && n * hz < 14000; n++)
        {
            var strength = Math.Sin(Math.PI * n * pick) * Math.Pow(n, -slope) * peaks.At(n * hz);
            // sin(n x) by rotation: a table per string would be read only once
            var (sin, cos) = Math.SinCos(Math.Tau * n / length);
            var (y, x) = (0.0, 1.0);
            for (var i = 0; i < length; i++)
            {
                line[i] += (float)(strength * y);
                (y, x) = (y * cos + x * sin, x * cos - y * sin);
            }
        }
        var power = Math.Sqrt(line.Sum(v => (double)v * v) / length);
        for (var i = 0; i < length; i++)
            line[i] *= (float)(.36 / power);
        return line;
    }
}
