using Velmora.Builder.Bundles;
using Velmora.Builder.Sound;
using Xunit;

namespace Velmora.Builder.Tests.Sound;

public sealed class InstrumentTests
{
    static readonly Instruments Band = new("instruments.txt", File.ReadAllText(Path.Combine(Repository.Root, "content/sounds/instruments.txt")));

    [Theory]
    [InlineData("flute")]
    [InlineData("fiddle")]
    [InlineData("choir")]
    [InlineData("lute")]
    [InlineData("harp")]
    [InlineData("bass")]
    [InlineData("pizz")]
    [InlineData("celesta")]
    [InlineData("marimba")]
    public void Every_kind_of_instrument_is_in_tune(string name)
    {
        foreach (var (pitch, loudness) in new[] { (43, 0), (62, -14), (81, 0) })
        {
            var stage = new Stage(Stage.Samples(.6), loops: false);
            var note = new Note(0, .6, pitch, loudness, 0, 1);
            Band[name].Play(note, stage);
            var off = CentsOff(stage.Left, note.Hz);
            Assert.True(Math.Abs(off) <= 12, $"{name} plays {pitch} at {loudness} dB {off} cents off.");
        }
    }

    [Fact]
    public void What_rings_at_the_end_of_a_loop_is_heard_at_its_beginning()
    {
        var loop = new Stage(Stage.Samples(1), loops: true);
        var once = new Stage(Stage.Samples(3), loops: false);
        var note = new Note(.8, .5, 60, 0, 0, 1);
        foreach (var stage in new[] { loop, once })
        {
            Band["harp"].Play(note, stage);
            Room.Add(stage, 1, 30);
        }
        var folded = Enumerable.Range(0, loop.Length).Select(i => once.Left[i] + once.Left[i + loop.Length] + once.Left[i + 2 * loop.Length]);
        Assert.All(folded.Zip(loop.Left), pair => Assert.Equal(pair.First, pair.Second, .01f));
    }

    [Theory]
    [InlineData(1, -23)]
    [InlineData(.01, -16)]
    public void Loudness_is_what_the_standard_measures(double amplitude, double wanted)
    {
        var stage = new Stage(Stage.Samples(3), loops: false);
        for (var i = 0; i < stage.Length; i++)
            stage.Left[i] = (float)(amplitude * Math.Sin(Math.Tau * 997 * i / Stage.Rate));
        Assert.Equal(-3.01 + 20 * Math.Log10(amplitude), Loudness.Whole(stage), .05);    // the standard's own example

        Loudness.Set(stage, Loudness.Whole(stage), wanted);
        Assert.Equal(wanted, Loudness.Whole(stage), .05);
    }

    [Fact]
    public void Peaks_stay_below_full_scale()
    {
        var stage = new Stage(Stage.Samples(1), loops: true);
        Band['k'].Play(new(.999, 0, 0, 20, 0, 1), stage);
        Loudness.Set(stage, 0, 0);
        Assert.InRange(stage.Left.Max(Math.Abs), .5, .85);
    }

    /// <summary>How far the strongest frequency near a note is from it.</summary>
    static int CentsOff(float[] sound, double hz) => Enumerable.Range(-12, 25).Select(step => step * 4).MaxBy(cents => Strength(sound, hz * Math.Pow(2, cents / 1200.0)));

    static double Strength(float[] sound, double hz)
    {
        var (real, imaginary) = (0.0, 0.0);
        var (from, length) = (Stage.Samples(.1), Stage.Samples(.45));
        for (var i = 0; i < length; i++)
        {
            var window = Math.Sin(Math.PI * i / length);
            var (sin, cos) = Math.SinCos(Math.Tau * hz * i / Stage.Rate);
            real += sound[from + i] * window * cos;
            imaginary += sound[from + i] * window * sin;
        }
        return real * real + imaginary * imaginary;
    }
}
