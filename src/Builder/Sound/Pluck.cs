namespace Velmora.Builder.Sound;

/// <summary>A plucked string. It swings in two directions: one is loud and short, the other stays and beats softly against it.</summary>
public sealed class Pluck(Row row) : Instrument(row.Number("level"), row.Number("far"))
{
    readonly double _pick = row.Number("pick"), _slope = row.Number("slope"), _ring = row.Number("ring"), _fall = row.Number("fall");
    readonly double _release = row.Number("release") / 1000;
    readonly (double, double, double) _snap = row.Three("snap");

    public override double Strum { get; } = row.Number("strum") / 1000;

    public override void Play(Note note, Stage stage)
    {
        var ring = _ring * Math.Pow(262 / note.Hz, .4);
        var held = Math.Min(note.Length, 1.5 * ring);
        var sound = Desk(held + _release);
        var chance = new Noise(note.Number);
        var pick = _pick * (1 + .08 * chance.Next());
        var slope = _slope - .045 * note.Force;
        Swing(sound, note.Hz, .55 * ring, new(note.Hz, pick, slope, .8));
        Swing(sound, note.Hz * (1.00045 + .0002 * chance.Next()), 1.5 * ring, new(note.Hz, pick, slope + .15, .42));
        Touch(sound, note.Number, _snap, .3 * note.Force);
        Release(sound, held);
        stage.Add(sound, Stage.Samples(note.Start), note.Pan, Gain(note));
    }

    /// <summary>One period runs round a delay line, and gets duller and weaker on its way until it is gone after some seconds.</summary>
    void Swing(Span<float> sound, double hz, double seconds, Shape shape)
    {
        var loss = _fall * Math.Pow(hz / 262, .35) / (8.686 * hz * (1 - Math.Cos(Math.Tau * 1000 / Stage.Rate)));
        var dull = (2 * loss + 1 - Math.Sqrt(4 * loss + 1)) / (2 * loss);
        var (fresh, kept) = ((float)(Math.Pow(10, -3 / (hz * seconds)) * (1 - dull)), (float)dull);

        // The filter holds a wave back a little; whole samples wait in the line, and an all-pass gives the rest of the period.
        var w = Math.Tau * hz / Stage.Rate;
        var period = Stage.Rate / hz - Math.Atan2(dull * Math.Sin(w), 1 - dull * Math.Cos(w)) / w;
        var length = (int)(period - .3);
        var rest = period - length;
        var bend = (float)(Math.Sin((1 - rest) * w / 2) / Math.Sin((1 + rest) * w / 2));

        var line = shape.Draw(length);
        float last = 0, lastIn = 0, lastOut = 0;
        for (int i = 0, at = 0; i < sound.Length; i++)
        {
            sound[i] += line[at];
            last = fresh * line[at] + kept * last;
            lastOut = bend * (last - lastOut) + lastIn;
            lastIn = last;
            line[at] = lastOut;
            at = at + 1 == length ? 0 : at + 1;
        }
    }

    /// <summary>How the string lies when the finger leaves it.</summary>
    readonly record struct Shape(double Hz, double Pick, double Slope, double Strength)
    {
        public float[] Draw(int length)
        {
            var line = new float[length];
            for (var n = 1; n <= 60 && n * Hz < 14000; n++)
            {
                var strength = Math.Sin(Math.PI * n * Pick) * Math.Pow(n, -Slope);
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
                line[i] *= (float)(.36 * Strength / power);
            return line;
        }
    }
}
