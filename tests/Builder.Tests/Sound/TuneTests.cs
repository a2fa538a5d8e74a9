/*
 * Checks how written tunes are understood, from a single bar read by Notation to a whole tune
 * played by Performance, where sections change key, metre and pace. Head holds the lines that the
 * tunes share, and the tests add their own sections to it. Broken tunes have to report the line
 * and the place of the mistake.
 */
using Velmora.Builder.Bundles;
using Velmora.Builder.Sound;
using Xunit;

namespace Velmora.Builder.Tests.Sound;

public sealed class TuneTests
{
    const string Head = """
        000 a test
        key G metre 4/4 tempo 120
        room 1 wet 10 loud -20
        voice tune flute 0 0
        voice kit kit 0 0
        figure roll = 1-2.3x4u
        beat walk = k.K. + ww
        play A

        """;

    // Pitches are MIDI's: C is 60. Times and lengths are eighths.
    [Theory]
    [InlineData("C2 D/E3/ z2 c'2 B,,2", "0:60x2 2:62x0.5 2.5:64x1.5 6:84x2 8:47x2")]
    [InlineData("F2 =F2 f2 ^C2 c2", "0:66x2 2:65x2 4:77x2 6:61x2 8:73x2")]    // the key sharpens F; signs hold in every octave
    [InlineData("[GBd]4- [GBd]4 .A2", "0:67x4 0:71x4 0:74x4 4:67x4 4:71x4 4:74x4 8:69x2")]
    [InlineData(":roll [GBd]8", "0:67x2 2:71x1 4:74x1 5:67x1 5:71x1 5:74x1 6:83x1 7:71x1 7:74x1")]
    [InlineData(":roll [GB][CE]", "0:67x2 2:71x1 4:76x1 5:60x1 5:64x1 6:88x1 7:64x1")]    // goes on in its place when the chord changes
    public void Notes_are_read_as_written(string bar, string notes)
    {
        // Digits pick notes of the chord from below, x takes all, u all but the lowest, a dash
        // holds and a dot rests. Digits past the chord go on an octave higher without its lowest
        // note: in [GBd] the 4 is the B above, 71 + 12 = 83.
        var figures = new Dictionary<string, string> { ["roll"] = "1-2.3x4u" };
        var read = new Notation(new("G"), figures).Bar(bar, bar[0] == ':' ? 8 : 10)
            .SelectMany(written => written.Pitches.Select(pitch => FormattableString.Invariant($"{written.At}:{pitch}x{written.Length}")));
        Assert.Equal(notes, string.Join(' ', read));
    }

    [Fact]
    public void Sections_are_played_in_order_with_their_own_time()
    {
        // B takes over what A has and replaces the lines it writes itself; its empty kit line
        // silences the drums.
        var tune = new Tune("t", Head.Replace("play A", "play A B") + """
            [A]
            tune G8 | A8- |
            kit walk | % |
            [B = A] metre 3/4 tempo 60 up 2
            pace 100 50
            tune A6 | G6 |
            kit
            """);
        var played = new Performance(tune, InstrumentTests.Band);
        var flute = played.Notes.Where(n => n.Instrument is Tone).Select(n => n.Note).ToList();

        // Two bars of 4/4 at 120 last 2 seconds each. In B a bar of 3/4 at 60 lasts 3, and 6 at
        // half the pace.
        Assert.Equal(2 + 2 + 3 + 6, played.Length, .001);
        Assert.Equal([67, 69, 69], flute.Select(n => n.Pitch));    // the A is held over into B; its G is raised
        Assert.Equal([0, 2, 7], flute.Select(n => Math.Round(n.Start, 1)));
        // The tied A sounds for 2 seconds in the first section and 3 in the next.
        Assert.Equal(5, flute[1].Length, .03);
        // The beat has four strokes, k, K and two w, and the percent sign repeats its bar once.
        Assert.Equal(2 * 4, played.Notes.Count(n => n.Instrument is Drum));
    }

    [Theory]
    [InlineData("tune G8 | A7 |", 10, "[A] tune bar 2: the notes fill 7 eighths, the bar has 8.")]
    [InlineData("tune G8 | H8 |", 10, "[A] tune bar 2: \"H8\" is no note.")]
    [InlineData("tune :rol [GBd] |", 10, "[A] tune bar 1: there is no figure \"rol\".")]
    [InlineData("tune G8- | A8 |", 10, "tune: a tie leads to no note.")]
    [InlineData("tune G8 | A8 |\nkit walk |", 11, "[A] kit ends after bar 1 of 2.")]
    [InlineData("kit wlak |", 10, "[A] kit bar 1: there is no beat \"wlak\".")]
    [InlineData("flute G8 |", 10, "[A] there is no voice \"flute\".")]
    [InlineData("dyn loud\ntune G8 |", 10, "there is no loudness \"loud\".")]
    public void Faults_say_where_they_are(string lines, int line, string text)
    {
        var fault = Assert.Throws<ContentException>(() => new Performance(new("music/000.txt", $"{Head}[A]\n{lines}"), InstrumentTests.Band));
        // The whole list is compared, so one mistake may not bring further faults with it.
        Assert.Equal([new Fault("music/000.txt", line, text)], fault.Faults);
    }
}
