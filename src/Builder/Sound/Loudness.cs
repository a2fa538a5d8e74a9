namespace Velmora.Builder.Sound;

/// <summary>How loud it seems to an ear (ITU-R BS.1770), in LUFS, and how it is brought to a wanted loudness.</summary>
public static class Loudness
{
    const double Ceiling = -1.5;

    /// <summary>Of a whole piece, its silences left out.</summary>
    public static double Whole(Stage stage)
    {
        var blocks = Blocks(stage, .4, .1).Where(power => InLufs(power) > -70).ToList();
        if (blocks.Count == 0)
            return double.NegativeInfinity;
        var gate = InLufs(blocks.Average()) - 10;
        return InLufs(blocks.Where(power => InLufs(power) > gate).Average());
    }

    /// <summary>Of the loudest fifth of a second.</summary>
    public static double Loudest(Stage stage) => InLufs(Blocks(stage, .2, .02).Max());

    /// <summary>Scales what is on stage; peaks above the ceiling are held down, not cut off.</summary>
    public static void Set(Stage stage, double is_, double wanted)
    {
        if (double.IsFinite(is_))
            stage.Scale(Instrument.FromDb(wanted - is_));
        Limit(stage);
    }

    static double InLufs(double power) => -.691 + 10 * Math.Log10(power + 1e-20);

    /// <summary>Power of overlapping blocks, both channels together, weighted as the ear does.</summary>
    static IEnumerable<double> Blocks(Stage stage, double seconds, double step)
    {
        var length = Stage.Samples(step);
        var steps = new double[(stage.Length + length - 1) / length];
        foreach (var channel in new[] { stage.Left, stage.Right })
        {
            var head = Biquad.Shelf();
            var low = Biquad.HighPass();
            for (var i = 0; i < channel.Length; i++)
            {
                var x = low.Next(head.Next(channel[i]));
                steps[i / length] += x * x / length;
            }
        }
        var count = Math.Min(steps.Length, (int)Math.Round(seconds / step));
        for (var i = 0; i + count <= steps.Length; i++)
            yield return steps.AsSpan(i, count).ToArray().Sum() / Math.Round(seconds / step);
    }

    /// <summary>Turns down smoothly for 5 ms around each peak.</summary>
    static void Limit(Stage stage)
    {
        var ceiling = (float)Instrument.FromDb(Ceiling);
        var width = Stage.Samples(.005);
        float[]? gains = null;
        for (var i = 0; i < stage.Length; i++)
        {
            var peak = Math.Max(Math.Abs(stage.Left[i]), Math.Abs(stage.Right[i]));
            if (peak <= ceiling)
                continue;
            if (gains is null)
                Array.Fill(gains = new float[stage.Length], 1);
            for (var d = -width; d <= width; d++)
            {
                var at = i + d;
                if (stage.Loops)
                    at = stage.Wrap(at);
                else if (at < 0 || at >= stage.Length)
                    continue;
                var near = .5f + .5f * MathF.Cos(MathF.PI * d / width);
                gains[at] = Math.Min(gains[at], 1 - (1 - ceiling / peak) * near);
            }
        }
        for (var i = 0; gains is not null && i < gains.Length; i++)
        {
            stage.Left[i] *= gains[i];
            stage.Right[i] *= gains[i];
        }
    }

    /// <summary>The two filters of the standard, for our sample rate.</summary>
    struct Biquad(double b0, double b1, double b2, double a1, double a2)
    {
        double _x1, _x2, _y1, _y2;

        public double Next(double x)
        {
            var y = b0 * x + b1 * _x1 + b2 * _x2 - a1 * _y1 - a2 * _y2;
            (_x2, _x1, _y2, _y1) = (_x1, x, _y1, y);
            return y;
        }

        /// <summary>4 dB more above 1.7 kHz: the head.</summary>
        public static Biquad Shelf()
        {
            const double q = .7071752369554196;
            var k = Math.Tan(Math.PI * 1681.974450955533 / Stage.Rate);
            var high = Math.Pow(10, 3.999843853973347 / 20);
            var middle = Math.Pow(high, .4996667741545416);
            var a0 = 1 + k / q + k * k;
            return new((high + middle * k / q + k * k) / a0, 2 * (k * k - high) / a0, (high - middle * k / q + k * k) / a0,
                2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0);
        }

        public static Biquad HighPass()
        {
            const double q = .5003270373238773;
            var k = Math.Tan(Math.PI * 38.13547087602444 / Stage.Rate);
            var a0 = 1 + k / q + k * k;
            return new(1, -2, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0);
        }
    }
}
