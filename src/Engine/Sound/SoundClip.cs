using System.Text;
using Raylib_cs;

namespace Velmora.Engine;

/// <summary>A sound or a piece of music. It is kept packed, and unpacked part by part while it plays.</summary>
public sealed unsafe class SoundClip
{
    internal const int Rate = 44100;

    readonly Qoa? _packed;
    readonly short[] _plain = [];    // left and right side by side

    SoundClip(Qoa packed) => (_packed, Samples) = (packed, packed.Samples);

    SoundClip(short[] plain) => (_plain, Samples) = (plain, plain.Length / 2);

    /// <summary>Reads the formats in which sounds come.</summary>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public static SoundClip Decode(byte[] file, string ending) =>
        ending == ".qoa" && new Qoa(file) is { Rate: Rate, Channels: 2 } packed ? new(packed) : new(Unpack(file, ending));

    /// <summary>On each side.</summary>
    internal int Samples { get; }

    public float Seconds => (float)Samples / Rate;

    /// <summary>Unpacks one part of <see cref="Qoa.FrameSamples"/>; gives how many samples it has.</summary>
    internal int Read(int part, Span<short> into)
    {
        if (_packed is not null)
            return _packed.Read(part, into);
        var samples = _plain.AsSpan(part * Qoa.FrameSamples * 2);
        samples = samples[..Math.Min(samples.Length, Qoa.FrameSamples * 2)];
        samples.CopyTo(into);
        return samples.Length / 2;
    }

    static short[] Unpack(byte[] file, string ending)
    {
        Wave wave;
        fixed (byte* bytes = file)
        fixed (byte* type = Encoding.ASCII.GetBytes(ending + "\0"))
            wave = Raylib.LoadWaveFromMemory((sbyte*)type, bytes, file.Length);
        if (wave.Data == null || wave.SampleCount == 0)
            throw new InvalidDataException("it is no sound");
        Raylib.WaveFormat(ref wave, Rate, 16, 2);    // SampleCount is that of one side
        var samples = new ReadOnlySpan<short>(wave.Data, (int)wave.SampleCount * 2).ToArray();
        Raylib.UnloadWave(wave);
        return samples;
    }
}
