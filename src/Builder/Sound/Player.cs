namespace Velmora.Builder.Sound;

/// <summary>What players add to the notes of their voice: breath, phrases, slurs and strummed chords.</summary>
static class Player
{
    const double Together = 1e-6;
    const double Breath = .012, Overlap = .022;    // seconds between two notes, and by which slurred ones overlap
    const double PhraseEnds = .06;
    const double Shortest = .03;

    /// <summary>Shapes the notes of one voice.</summary>
    public static IEnumerable<Note> Shape(Instrument instrument, IEnumerable<Note> written)
    {
        var chords = written.GroupBy(note => note.Start).OrderBy(chord => chord.Key).Select(chord => chord.OrderBy(note => note.Pitch).ToArray()).ToArray();
        for (var i = 0; i < chords.Length; i++)
        {
            var next = i + 1 < chords.Length ? chords[i + 1] : null;
            var isSlurred = instrument.Slurs && next?.Length == 1 && chords[i] is [var single] && single.Pitch != next[0].Pitch
                && single.End > next[0].Start - Together;
            if (isSlurred)
                next![0] = next[0] with { From = chords[i][0].Pitch };
            foreach (ref var note in chords[i].AsSpan())
            {
                var end = Math.Min(note.End, next?[0].Start ?? double.MaxValue);    // a grace note takes its time from the note before
                note = note with { Length = Math.Max(Shortest, end - note.Start + (isSlurred ? Overlap : -Breath)) };
            }
        }
        for (int from = 0, to = 1; to <= chords.Length; to++)
            if (to == chords.Length || chords[to].Length > 1 || chords[to - 1].Length > 1 || chords[to][0].Start - chords[to - 1][0].End > PhraseEnds)
            {
                Swell(chords.AsSpan(from, to - from));
                from = to;
            }
        return chords.SelectMany(chord => Strum(chord, instrument.Strum));
    }

    /// <summary>A phrase grows to its middle and with its height, and its last note is let go.</summary>
    static void Swell(Span<Note[]> phrase)
    {
        if (phrase.Length < 3)
            return;
        var middle = 0.0;
        foreach (var note in phrase)
            middle += (double)note[0].Pitch / phrase.Length;
        var (start, length) = (phrase[0][0].Start, phrase[^1][0].Start - phrase[0][0].Start);
        foreach (var chord in phrase)
        {
            ref var note = ref chord[0];
            var force = 1.6 * Math.Sin(Math.PI * (note.Start - start) / length) - 1 + Math.Clamp(.13 * (note.Pitch - middle), -1, 1);
            note = note with { Force = note.Force + force };
        }
        phrase[^1][0] = phrase[^1][0] with { Force = phrase[^1][0].Force - .8 };
    }

    /// <summary>Upwards on a beat, downwards between beats, with the middle string on time.</summary>
    static IEnumerable<Note> Strum(Note[] chord, double seconds) => chord.Select((note, i) =>
        note with { Start = note.Start + (i - (chord.Length - 1) / 2.0) * (note.IsOffBeat ? -seconds : seconds) });
}
