/*
 * Plays the instruments of the repository into stages and measures the result: pitch, the turn of
 * a loop, evenness, width, loudness and peaks. Play leaves the sound of a note in a Stage, and the
 * body, the room and the loudness then work on that same stage, so the order of these calls
 * matters. Band is read once and shared, also with the tests of recipes and tunes.
 */
using System.Numerics;
using Velmora.Builder.Bundles;
using Velmora.Builder.Sound;
using Xunit;

namespace Velmora.Builder.Tests.Sound;

public sealed class InstrumentTests
{
    /// <summary>All that the game plays with.</summary>
    internal static readonly Instruments Band = new("instruments.txt", File.ReadAllText(Path.Combine(Repository.Root, "content/sounds/instruments.txt")));

    /// <summary>From C1 to G6. Those who play together are each a little off, so only the mean of their notes counts.</summary>
    [Theory]
    [InlineData("flute", "recorder", "reed", "bassoon", "horn", "trumpet", "fiddle", "accordion")]
    [InlineData("lute", "harp", "cembalo", "bass", "pizz")]
    [InlineData("celesta", "glock", "marimba", "bell")]
    [InlineData("strings", "bows", "choir")]
    public void Every_instrument_is_in_tune(params string[] names)
    {
        foreach (var name in names)
        {
            var isCrowd = name is "strings" or "bows" or "choir";
            // Twelve pitches from 24 to 90 in steps of 6, and 91 as the highest.
            var off = Enumerable.Range(0, 12).Select(i => 24 + 6 * i).Append(91).Select(pitch => CentsOff(name, pitch)).ToList();
            // MaxBy gives the worst note with its sign, so the range catches notes that are too
            // low as well as too high. The limit is 2 cents.
            Assert.InRange(isCrowd ? off.Average() : off.MaxBy(Math.Abs), -2, 2);
        }
    }

    [Fact]
    public void What_rings_at_the_end_of_a_loop_is_heard_at_its_beginning()
    {
        // The note starts at .8 and lasts .5 seconds, so it runs over the end of the one second
        // loop, while three seconds hold it with its echo.
        var loop = new Stage(Stage.Samples(1), loops: true);
        var once = new Stage(Stage.Samples(3), loops: false);
        foreach (var stage in new[] { loop, once })
        {
            Band["harp"].Play(new(.8, .5, 60, 0, 0, 0, 1), stage);
            Band["harp"].Body!.Resound(stage);
            new Room(1, 30).Answer(stage);
        }
        // Laying the three seconds over each other must give the loop: what sounds at 1.2 seconds
        // in the long stage belongs at .2 in the loop.
        var folded = Enumerable.Range(0, loop.Length).Select(i => once.Left[i] + once.Left[i + loop.Length] + once.Left[i + 2 * loop.Length]);
        Assert.All(folded.Zip(loop.Left), pair => Assert.Equal(pair.First, pair.Second, .01f));
    }

    [Theory]
    [InlineData("fiddle")]
    [InlineData("choir")]
    [InlineData("harp")]
    public void No_note_sticks_out_because_of_the_wood(string name)
    {
        var instrument = Band[name];
        var (bare, played) = (new List<double>(), new List<double>());
        foreach (var note in Enumerable.Range(55, 24).Select(pitch => new Note(.05, .4, pitch, -2, 0, 0, 1)))
        {
            var stage = new Stage(Stage.Samples(.6), loops: false);
            instrument.Play(note, stage);
            instrument.Body!.Resound(stage);
            bare.Add(Loudness.Loudest(stage));

            // The same note, now through the hall, which has to level out what the body makes
            // louder or softer.
            var hall = new Hall(.6, loops: false);
            hall.Play([(instrument, note)]);
            played.Add(Loudness.Loudest(hall.Hear(new(1, 0))));
        }
        // Of the spread in loudness over the 24 pitches, at most 60 percent may be left.
        Assert.InRange(played.Max() - played.Min(), 0, .6 * (bare.Max() - bare.Min()));
    }

    [Fact]
    public void A_wider_stage_sounds_the_same_from_one_loudspeaker()
    {
        var (stage, chance) = (new Stage(Stage.Samples(1), loops: true), new Noise(1));
        for (var i = 0; i < stage.Length; i++)
            (stage.Left[i], stage.Right[i]) = (chance.Next() / 2, chance.Next() / 2);
        // Both are worked out here, before Widen changes the stage; Sums returns a finished array,
        // since a lazy one would later be compared with itself.
        var (both, apart) = (Sums(), Differences());
        stage.Widen(1.6, 250);
        Assert.All(both.Zip(Sums()), pair => Assert.Equal(pair.First, pair.Second, .0001f));
        // The difference between the sides is what makes width. It may fall a little short of the
        // full 1.6, but the sum has to stay as it was.
        Assert.InRange(Differences() / apart, 1.5, 1.6);

        float[] Sums() => [.. stage.Left.Zip(stage.Right, (left, right) => left + right)];
        double Differences() => Math.Sqrt(stage.Left.Zip(stage.Right, (left, right) => (double)(left - right) * (left - right)).Sum());
    }

    [Theory]
    [InlineData(1, -23)]
    [InlineData(.01, -16)]
    public void Loudness_is_what_the_standard_measures(double amplitude, double wanted)
    {
        // Only the left side sounds. At full scale the sine measures -3.01, and at an amplitude of
        // .01 it is 40 lower, -43.01.
        var stage = new Stage(Stage.Samples(3), loops: false);
        for (var i = 0; i < stage.Length; i++)
            stage.Left[i] = (float)(amplitude * Math.Sin(Math.Tau * 997 * i / Stage.Rate));
        Assert.Equal(-3.01 + 20 * Math.Log10(amplitude), Loudness.Whole(stage), .05);    // the standard's own example

        // The two cases cover both directions: one is turned down from -3 to -23, the other up
        // from -43 to -16.
        Loudness.Set(stage, Loudness.Whole(stage), wanted);
        Assert.Equal(wanted, Loudness.Whole(stage), .05);
    }

    [Fact]
    public void Peaks_stay_below_full_scale()
    {
        var stage = new Stage(Stage.Samples(1), loops: true);
        Band['k'].Play(new(.999, 0, 0, 0, 20, 0), stage);
        // Equal loudness before and after asks for no change of level, so only the treatment of
        // peaks is tested. The lower bound makes sure that the drum is still heard.
        Loudness.Set(stage, 0, 0);
        Assert.InRange(stage.Left.Max(Math.Abs), .5, .85);
    }

    /// <summary>How much faster than it should the sound turns, from moment to moment.</summary>
    static double CentsOff(string instrument, int pitch)
    {
        var stage = new Stage(Stage.Samples(3), loops: false);
        var note = new Note(0, 3, pitch, 0, 0, 0, pitch);
        Band[instrument].Play(note, stage);
        // Turning the sound back at the note's own frequency makes a note in tune stand still; one
        // that is too high keeps turning forwards. The remainder keeps the angle small and so
        // exact.
        var still = Enumerable.Range(0, stage.Length)
            .Select(i => (stage.Left[i] + stage.Right[i]) * Complex.FromPolarCoordinates(1, -Math.Tau * (note.Hz * i / Stage.Rate % 1))).ToArray();
        // At least eight periods of the note: .245 seconds for C1. The smooth window below keeps
        // the other partials from blurring the result.
        var length = Stage.Samples(Math.Max(.06, 8 / note.Hz));
        var window = Enumerable.Range(0, length).Select(i => 1 - Math.Cos(Math.Tau * i / length)).ToArray();
        var step = length / 3;
        Complex last = 0, turned = 0;
        for (var at = Stage.Samples(.1); at + length < stage.Length; at += step)
        {
            Complex now = 0;
            for (var i = 0; i < length; i++)
                now += still[at + i] * window[i];
            var turn = now * Complex.Conjugate(last);
            // Dividing by the root weighs each moment by its amplitude instead of its square, so
            // the loud start does not decide alone. The tiny number avoids 0/0 in the first round,
            // when last is still 0.
            turned += turn / Math.Sqrt(turn.Magnitude + 1e-30);
            last = now;
        }
        // The phase is the angle turned in one step, here made into hertz and then cents. For a
        // note of 440 Hz, half a hertz too high gives about 1.97.
        return 1200 * Math.Log2(1 + turned.Phase / Math.Tau * Stage.Rate / step / note.Hz);
    }
}
