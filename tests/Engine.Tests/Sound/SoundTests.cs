/*
 * Checks what comes out of the mixer for loops, volumes, paces, hidden sources and crowds of
 * sounds, and how packed or damaged clips are read. Hear calls Mixer.Mix directly and keeps the
 * left samples, so a test decides how much sound has been played. The clips from Clip hold one
 * steady value, which makes a gap, a fade or a jump visible as a departure from Level.
 */
using Xunit;

namespace Velmora.Engine.Tests;

public sealed class SoundTests : GameTest
{
    const int Rate = 44100;
    const float Level = .25f;    // of the clips here, a steady value

    readonly SoundSource _source;

    public SoundTests() => _source = new SceneObject("music").Add<SoundSource>();

    [Fact]
    public void A_loop_has_no_gap_and_a_single_sound_ends()
    {
        // The 30000 samples heard below cross the seam of the loop three times, and never at the
        // edge of a piece, as 7777 is no multiple of 500.
        _source.Clip = Clip(7777);
        _source.IsLooping = true;
        _source.Play();
        Assert.All(Hear(30000), heard => Assert.Equal(Level, heard, .01f));

        _source.IsLooping = false;
        _source.Play();
        Hear(1024);    // the loop has faded out under it
        // Hear takes whole pieces, so 1500 samples have passed by now. The clip of 7777 still
        // sounds at the start of this stretch and is over long before its end.
        var rest = Hear(30000);
        Assert.Equal(Level, rest[0], .01f);
        Assert.Equal(0, rest[^1]);
        Assert.False(_source.IsPlaying);
    }

    [Theory]
    [InlineData(.5f, 1, .125f)]
    [InlineData(.5f, 2, .25f)]
    [InlineData(1, 2, .5f)]
    [InlineData(1, 40, 1)]    // as loud as it goes, and no louder
    public void A_sound_played_once_has_a_volume_of_its_own(float volume, float factor, float heard)
    {
        _source.Volume = volume;
        // The factor is multiplied with the source's volume for this one sound: .25 * .5 * 2 gives
        // .25, while .25 * 1 * 40 is held at 1. The volume of the source itself must not change.
        _source.PlayOnce(Clip(5000), factor);
        Assert.All(Hear(1000), sample => Assert.Equal(heard, sample, .01f));
        Assert.Equal(volume, _source.Volume);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(1.04f)]
    [InlineData(.8f)]
    public void A_higher_pace_is_shorter_and_stays_smooth(float pace)
    {
        // Two channels in turn, rising and falling by 1 from sample to sample and never 0, so the
        // last sample that isn't 0 marks the end of the sound.
        short[] swell = [.. Enumerable.Range(0, 2 * 12000).Select(i => (short)Math.Min(i / 2 + 1, 12000 - i / 2))];      // longer than one packed part
        _source.PlayOnce(SoundClip.Decode(Qoa.Write(swell, 2, Rate), ".qoa"), 1, pace);
        var heard = Hear(16000);
        var end = Array.FindLastIndex(heard, sample => sample != 0);
        Assert.Equal(12000 / pace, end, 3f);
        // The swell itself moves by 1 at a time; 100 leaves room for the losses of packing, but a
        // break between two parts would exceed it.
        Assert.All(heard[..end].Zip(heard[1..end]), pair => Assert.InRange((pair.Second - pair.First) * 32768, -100, 100));
    }

    [Fact]
    public void Volume_glides_and_hiding_silences()
    {
        _source.Clip = Clip(100000);
        _source.Play();
        Hear(1000);
        _source.Volume = 0;
        var heard = Hear(1000);
        Assert.All(heard.Zip(heard.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, -.001f, .001f));
        Assert.Equal(0, heard[^1], .001f);

        // Turned up again first, so that the silence below can only come from hiding. The first
        // 1000 samples afterwards are not judged.
        _source.Volume = 1;
        _source.Object.SetActive(false);
        Hear(1000);
        Assert.All(Hear(1000), sample => Assert.Equal(0, sample));
        Assert.False(_source.IsPlaying);
    }

    [Fact]
    public void A_crowd_of_sounds_never_stops_the_music()
    {
        _source.Clip = Clip(5000);
        _source.IsLooping = true;
        _source.Play();
        var other = new SceneObject("effects").Add<SoundSource>();
        // These are played at a volume of 0, so they add nothing to the sum; a drop below Level
        // would mean that the music had lost its place.
        for (var i = 0; i < 100; i++)
            other.PlayOnce(Clip(2000), 0);
        Assert.All(Hear(10000), heard => Assert.Equal(Level, heard, .01f));
    }

    [Fact]
    public void Packed_sounds_are_read_as_other_players_read_them()
    {
        var samples = new short[12345];
        var noise = new Random(1);
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (short)(9000 * Math.Sin(i * i / 90000.0) + noise.Next(-300, 300));
        var file = Qoa.Write(samples, 1, Rate);

        // 12345 samples make two full parts of 5120 and a last one of 2105, and each is read on
        // its own.
        var ours = new short[Qoa.FrameSamples * 3];
        var packed = new Qoa(file);
        var count = packed.Read(0, ours) + packed.Read(1, ours.AsSpan(Qoa.FrameSamples)) + packed.Read(2, ours.AsSpan(Qoa.FrameSamples * 2));
        var theirs = new short[Qoa.FrameSamples * 2];
        SoundClip.Decode(file, ".qoa").Read(2, theirs);    // one channel: unpacked by the audio library

        Assert.Equal(samples.Length, count);
        // The library's side holds two values for each sample, hence every second one is taken.
        // Both must agree exactly, whereas the comparison with the samples before packing allows
        // for its losses.
        Assert.Equal(theirs.Where((_, i) => i % 2 == 0).Take(2105), ours.Skip(Qoa.FrameSamples * 2).Take(2105));
        var off = Math.Sqrt(samples.Zip(ours).Average(pair => Math.Pow(pair.First - pair.Second, 2)));
        Assert.InRange(off, 0, 150);
    }

    /// <summary>
    /// The bytes are the beginning of a .qoa file, cut short or offered under the ending of another
    /// format. Decode itself must throw, not a later reading.
    /// </summary>
    [Theory]
    [InlineData(0, ".qoa")]
    [InlineData(20, ".qoa")]
    [InlineData(3000, ".qoa")]
    [InlineData(3000, ".wav")]
    [InlineData(3000, ".ogg")]
    public void A_damaged_sound_is_refused_at_once(int length, string ending) =>
        Assert.Throws<InvalidDataException>(() => SoundClip.Decode(Steady(9000)[..length], ending));

    static SoundClip Clip(int samples) => SoundClip.Decode(Steady(samples), ".qoa");

    static byte[] Steady(int samples) => Qoa.Write([.. Enumerable.Repeat((short)(Level * 32768), samples * 2)], 2, Rate);

    /// <summary>The left side of what comes out next, taken in small pieces as the device does.</summary>
    static float[] Hear(int samples)
    {
        var heard = new List<float>();
        var piece = new float[2 * 500];
        // Adds whole pieces of 500, so the result can be longer than asked for: 1024 gives 1500.
        while (heard.Count < samples)
        {
            Mixer.Mix(piece);
            heard.AddRange(piece.Where((_, i) => i % 2 == 0));
        }
        return [.. heard];
    }
}
