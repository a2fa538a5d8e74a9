/*
 * Turns a tune of sections, bars and voices into one list of timed notes, each with the instrument
 * that plays it. The constructor first lays out the bars of the played sections, which fills _bars
 * and _dynamics, and then lets each voice read both: the kit in Drum, the others through Notation
 * and Player.Shape in Sing. Add numbers the notes and passes them through a Hand into Notes, voice
 * after voice and not sorted by time. Text that can't be played ends in a fault of the tune.
 */
using System.Globalization;

namespace Velmora.Builder.Sound;

/// <summary>A tune with its times and loudness: who plays which note when.</summary>
public sealed class Performance
{
    /// <summary>
    /// Slack for rounding when times are compared, in seconds as well as in eighths.
    /// </summary>
    const double Nothing = 1e-6;
    const double TrillNote = .07;

    /// <summary>Less apart than they seem: softly played instruments are also duller.</summary>
    static readonly Dictionary<string, double> Dynamics = new()
        { ["pp"] = -9, ["p"] = -6.5, ["mp"] = -4.2, ["mf"] = -2.2, ["f"] = 0, ["ff"] = 1.5 };

    /// <summary>Eighth is in seconds, Length and Beat in eighths.</summary>
    sealed record Bar(Tune.Section Section, int Index, double Start, double Eighth, double Length, double Beat);

    readonly Tune _tune;
    readonly Instruments _band;
    readonly List<Bar> _bars = [];
    /// <summary>
    /// In order of time. The level runs in a straight line from one entry to the next, so a sudden
    /// change takes two entries at the same time.
    /// </summary>
    readonly List<(double Time, double Db)> _dynamics = [];
    int _number;

    /// <summary>Throws <see cref="Bundles.ContentException"/> for the first bar that can't be played.</summary>
    public Performance(Tune tune, Instruments band)
    {
        (_tune, _band) = (tune, band);
        // Every section is laid out before a voice plays, because a gradual change looks ahead to
        // a sign that may stand in a later section.
        foreach (var section in tune.Played)
            Count(section);
        if (_bars.Count == 0)
            throw tune.Fault(0, "nobody plays anything.");
        foreach (var voice in tune.Voices)
            if (voice.Instrument == "kit")
                Drum(voice);
            else
                Sing(voice);
    }

    public List<(Instrument Instrument, Note Note)> Notes { get; } = [];

    /// <summary>Seconds until it begins again.</summary>
    public double Length => _bars.Count == 0 ? 0 : _bars[^1].Start + _bars[^1].Length * _bars[^1].Eighth;

    /// <summary>Lays out the bars of a section in time, and how loud each is.</summary>
    void Count(Tune.Section section)
    {
        var metre = _tune.Setting("metre", section).Split('/');
        if (metre.Length != 2 || !int.TryParse(metre[0], out var beats) || !int.TryParse(metre[1], out var unit) || beats < 1 || unit < 1)
            throw _tune.Fault(section.Line, "a metre is written like 4/4.");
        var tempo = _tune.Number("tempo", section);
        if (tempo <= 0)
            throw _tune.Fault(section.Line, "a tempo is more than 0.");
        // A pace holds until the next one in its section; "." leaves it as it is, and each section
        // begins at 100 again.
        var pace = 100.0;
        var bars = section.Lines.Where(line => line.Key is not ("dyn" or "pace")).Select(line => line.Value.Count).DefaultIfEmpty().Max();
        for (var i = 0; i < bars; i++)
        {
            if (Written(section, "pace", i) is { Text: not "." } word && !(double.TryParse(word.Text, CultureInfo.InvariantCulture, out pace) && pace > 0))
                throw _tune.Fault(word.Line, $"[{section.Name}] there is no pace \"{word.Text}\".");
            // This bar isn't added yet, so Length is still the end of the bar before, which is
            // where this one starts.
            if (Written(section, "dyn", i) is { Text: not "." } sign)
                Swell(sign, Length);
            // At tempo 120 and pace 100 an eighth lasts 3000 / 120 / 100 = .25 s. 3/4 and 6/8 both
            // hold 6 eighths, but their beats are 2 and 3 eighths long, which changes what Accent
            // softens.
            _bars.Add(new(section, i, Length, 3000 / tempo / pace, beats * 8.0 / unit, unit == 8 && beats % 3 == 0 ? 3 : 2));
        }
        // A voice has all bars of the section or none; "dyn" and "pace" may stop early but not run
        // on after the voices.
        foreach (var (voice, line) in section.Lines)
            if (line.Count > bars || line.Count > 0 && line.Count < bars && voice is not ("dyn" or "pace"))
                throw _tune.Fault(line[^1].Line, $"[{section.Name}] {voice} ends after bar {line.Count} of {bars}.");
    }

    /// <summary>"~f" is reached gradually from the last sign.</summary>
    void Swell(Tune.Bar sign, double start)
    {
        if (!Dynamics.TryGetValue(sign.Text.TrimStart('~'), out var db))
            throw _tune.Fault(sign.Line, $"there is no loudness \"{sign.Text}\".");
        // Repeating the old level here keeps it flat up to this moment, where it then jumps.
        if (sign.Text[0] != '~' && _dynamics.Count > 0)
            _dynamics.Add((start, _dynamics[^1].Db));
        _dynamics.Add((start, db));
    }

    double LoudnessAt(double time)
    {
        // Of two entries at the same time the second counts. From "p" at 0 s to "~f" at 4 s, the
        // level at 2 s is -6.5 + 6.5 * 2 / 4 = -3.25 dB.
        var next = _dynamics.FindIndex(d => d.Time > time + Nothing);
        if (next == 0 || _dynamics.Count == 0)
            return Dynamics["mf"];
        var (from, db) = _dynamics[next < 0 ? ^1 : next - 1];
        return next < 0 ? db : db + (_dynamics[next].Db - db) * (time - from) / (_dynamics[next].Time - from);
    }

    static Tune.Bar? Written(Tune.Section section, string line, int bar) =>
        section.Lines.GetValueOrDefault(line) is { } bars && bar < bars.Count ? bars[bar] : null;

    void Sing(Tune.Voice voice)
    {
        var instrument = Tell(0, $"voice {voice.Name}", () => _band[voice.Instrument]);
        var sung = new List<Note>();
        // The pitch is the written one, before "up" is added. Entries outlive the bar and the
        // section, so a tie can cross into the next.
        var tied = new Dictionary<int, (int Note, int Line)>();    // by pitch
        Notation? notation = null;
        foreach (var bar in _bars)
        {
            // A fresh Notation also forgets the figure and the held accidentals of the section
            // before.
            if (bar.Index == 0 || notation is null)
                notation = Tell(bar.Section.Line, $"[{bar.Section.Name}]", () => new Notation(new(_tune.Setting("key", bar.Section)), _tune.Figures));
            if (Written(bar.Section, voice.Name, bar.Index) is not { } text)
                continue;
            var up = bar.Section.Settings.ContainsKey("up") ? (int)_tune.Number("up", bar.Section) : 0;
            // Bar returns a finished list, so its faults arise inside Tell; a lazy sequence would
            // throw them outside, without their place.
            foreach (var written in Tell(text.Line, Place(bar, voice), () => notation.Bar(text.Text, bar.Length)))
            {
                var start = bar.Start + written.At * bar.Eighth;
                var length = written.Length * bar.Eighth;
                // A short eighth sounds for half an eighth, a short half note for .8 of an eighth
                // instead of 2.
                if (written.Short)
                    length = Math.Min(length / 2, .8 * bar.Eighth);
                var (dynamics, accent) = (LoudnessAt(start), Accent(bar, written.At));
                foreach (var pitch in written.Pitches)
                {
                    // The entry is passed on unchanged when this note is tied too, so a chain of
                    // ties lengthens its first note; after a trill, the trill's last note.
                    if (tied.Remove(pitch, out var first))
                        Hold(sung, first.Note, start, start + length, first.Line);
                    else
                    {
                        var note = new Note(start, length, pitch + up, dynamics + accent, voice.Level, voice.Pan) { IsOffBeat = accent < 0 };
                        sung.AddRange(written.Trill is { } trill ? Trill(note, trill + up) : [note]);
                        first = (sung.Count - 1, text.Line);
                    }
                    if (written.Tied)
                        tied[pitch] = first;
                }
                // Added after the index for a tie is taken, which must not point to the grace
                // note. Player.Shape sorts by start and shortens the note before.
                if (written.Grace is { } grace)
                    sung.Add(new(start - TrillNote, TrillNote, grace + up, dynamics - 2, voice.Level, voice.Pan));
            }
        }
        if (tied.Count > 0)
            throw _tune.Fault(tied.First().Value.Line, $"{voice.Name}: a tie leads to no note.");
        Add(Player.Shape(instrument, sung).Select(note => (instrument, note)), new(.0105));
    }

    /// <summary>Makes a note last through the one it is tied to.</summary>
    void Hold(List<Note> sung, int number, double next, double end, int line)
    {
        // A rest in between, or bars where the voice is silent, leaves a gap of more than 20 ms.
        if (Math.Abs(sung[number].End - next) > .02)
            throw _tune.Fault(line, "a tie leads to no note.");
        sung[number] = sung[number] with { Length = end - sung[number].Start };
    }

    static IEnumerable<Note> Trill(Note note, int other)
    {
        // .5 s gives 7 notes, .6 s gives 8 and so 9; the fewest are 3.
        var count = Math.Max(2, (int)(note.Length / TrillNote)) | 1;    // it ends where it began
        return Enumerable.Range(0, count).Select(i => note with
        {
            Start = note.Start + i * note.Length / count,
            Length = note.Length / count,
            Pitch = i % 2 == 0 ? note.Pitch : other,
        });
    }

    void Drum(Tune.Voice voice)
    {
        var strokes = new List<(Instrument, Note)>();
        foreach (var bar in _bars)
        {
            if (Written(bar.Section, voice.Name, bar.Index) is not { Text.Length: > 0 } name)
                continue;
            if (!_tune.Beats.TryGetValue(name.Text, out var beat))
                throw _tune.Fault(name.Line, $"{Place(bar, voice)}: there is no beat \"{name.Text}\".");
            foreach (var layer in beat.Split('+', StringSplitOptions.TrimEntries))
                for (var i = 0; i < layer.Length; i++)
                    if (layer[i] != '.')
                    {
                        // Each layer fills the whole bar by its own count: in 4/4, 16 signs stand
                        // half an eighth apart, 12 signs two thirds.
                        var at = i * bar.Length / layer.Length;
                        var start = bar.Start + at * bar.Eighth;
                        var force = LoudnessAt(start) + Accent(bar, at) + (char.IsUpper(layer[i]) ? 5 : 0);
                        strokes.Add((Tell(name.Line, Place(bar, voice), () => _band[char.ToLowerInvariant(layer[i])]),
                            new(start, 0, 0, force, voice.Level, voice.Pan)));
                    }
        }
        Add(strokes, new(.003));
    }

    /// <summary>The first of the bar is a little louder, whatever falls between beats a little softer.</summary>
    static double Accent(Bar bar, double at) => at < Nothing ? 1.2 : Math.Abs(Math.IEEERemainder(at, bar.Beat)) < Nothing ? 0 : -1.5;

    /// <summary>
    /// Numbers run on through all voices, and Pluck seeds its chance with them, so another order of
    /// voices gives its notes other chances.
    /// </summary>
    void Add(IEnumerable<(Instrument, Note)> voice, Hand hand)
    {
        foreach (var (instrument, note) in voice)
            Notes.Add((instrument, hand.Play(note with { Number = ++_number })));
    }

    static string Place(Bar bar, Tune.Voice voice) => $"[{bar.Section.Name}] {voice.Name} bar {bar.Index + 1}";

    /// <summary>Adds the place to a fault that doesn't know it.</summary>
    T Tell<T>(int line, string place, Func<T> read)
    {
        try
        {
            return read();
        }
        catch (FormatException fault)
        {
            // The full stop is added here, so messages passed through Tell end without one.
            throw _tune.Fault(line, $"{place}: {fault.Message}.");
        }
    }
}
