namespace Velmora.Builder.Sound;

/// <summary>The two channels that everything is played into. On a loop, what still rings at the end is heard at the beginning.</summary>
public sealed class Stage(int length, bool loops)
{
    public const int Rate = 44100;

    public float[] Left { get; private set; } = Silence(length);
    public float[] Right { get; private set; } = Silence(length);
    public int Length => Left.Length;
    public bool Loops => loops;

    public static int Samples(double seconds) => (int)Math.Round(seconds * Rate);

    /// <summary>Which sample of a loop is heard at a moment, also before its beginning or after its end.</summary>
    public int Wrap(int moment) => (moment % Length + Length) % Length;

    /// <summary>Adds a sound; pan goes from -100 to 100, with the same power everywhere.</summary>
    public void Add(ReadOnlySpan<float> sound, int start, double pan, double gain)
    {
        var angle = (Math.Clamp(pan, -100, 100) + 100) / 200 * Math.PI / 2;
        var left = (float)(Math.Cos(angle) * gain);
        var right = (float)(Math.Sin(angle) * gain);
        start = loops ? Wrap(start) : Math.Max(0, start);
        while (sound.Length > 0 && start < Length)
        {
            var part = sound[..Math.Min(sound.Length, Length - start)];
            Add(part, Left.AsSpan(start), left);
            Add(part, Right.AsSpan(start), right);
            sound = sound[part.Length..];
            start = loops ? 0 : Length;
        }
    }

    /// <summary>Adds all that is on another stage of the same length.</summary>
    public void Add(Stage other, double gain)
    {
        Add(other.Left, Left, (float)gain);
        Add(other.Right, Right, (float)gain);
    }

    public void Clear()
    {
        Array.Clear(Left);
        Array.Clear(Right);
    }

    public void Scale(double gain)
    {
        for (var i = 0; i < Length; i++)
        {
            Left[i] *= (float)gain;
            Right[i] *= (float)gain;
        }
    }

    /// <summary>Makes what differs between left and right so many times stronger, above a frequency; both together stay as they are.</summary>
    public void Widen(double times, double hz)
    {
        var high = new Filter(Pass.High, 1.4);
        high.Tune(hz);
        for (var i = loops ? -Samples(.05) : 0; i < Length; i++)
        {
            var at = i < 0 ? Wrap(i) : i;
            var more = high.Next((Left[at] - Right[at]) / 2) * (float)(times - 1);
            if (i < 0)
                continue;
            Left[i] += more;
            Right[i] -= more;
        }
    }

    public void CutTo(int length) => (Left, Right) = (Left[..length], Right[..length]);

    public short[] ToSamples()
    {
        var samples = new short[Length * 2];
        for (var i = 0; i < Length; i++)
        {
            samples[i * 2] = Round(Left[i]);
            samples[i * 2 + 1] = Round(Right[i]);
        }
        return samples;

        static short Round(float value) => (short)Math.Clamp(MathF.Round(value * 32767), short.MinValue, short.MaxValue);
    }

    /// <summary>Written, not only read as 0: else the system gives each page twice, and all cores wait for it.</summary>
    static float[] Silence(int length)
    {
        var silence = GC.AllocateUninitializedArray<float>(length);
        Array.Clear(silence);
        return silence;
    }

    static void Add(ReadOnlySpan<float> sound, Span<float> to, float gain)
    {
        var i = 0;
        for (; i <= sound.Length - Vector<float>.Count; i += Vector<float>.Count)
            (new Vector<float>(to[i..]) + new Vector<float>(sound[i..]) * gain).CopyTo(to[i..]);
        for (; i < sound.Length; i++)
            to[i] += sound[i] * gain;
    }
}
