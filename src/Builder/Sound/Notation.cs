using System.Globalization;

namespace Velmora.Builder.Sound;

/// <summary>What a voice plays at one moment. Times in eighths from the start of the bar.</summary>
public sealed record Written(double At, double Length, int[] Pitches)
{
    public bool Short { get; init; }
    public bool Tied { get; init; }
    /// <summary>The note to trill with.</summary>
    public int? Trill { get; init; }
    public int? Grace { get; init; }
}

/// <summary>
/// Reads notes as ABC writes them, bar by bar, and chords that are played in a figure.
/// Throws <see cref="FormatException"/> with what is wrong; where it stands is for the caller to say.
/// </summary>
public sealed class Notation(Key key, IReadOnlyDictionary<string, string> figures)
{
    internal const string Naturals = "C D EF G A B";

    Dictionary<char, int> _accidentals = [];    // of this bar
    Dictionary<char, int> _tied = [];    // of the last bar, for a note that is held into this one
    string? _figure;
    string _text = "";
    int _at;

    sealed record Chord(int[] Pitches, double? Length, string? Figure)
    {
        public bool Short, Tied;
        public int? Trill, Grace;
    }

    /// <summary>Reads one bar; without a length it takes what is written.</summary>
    public List<Written> Bar(string text, double? length)
    {
        (_text, _at) = (text, 0);
        _accidentals = [];
        var chords = new List<Chord>();
        while (Skip())
            if (Take(':'))
                _figure = Word();
            else
            {
                chords.Add(Next());
                _tied = [];
            }
        if (chords.Count > 0 && chords[^1].Tied)
            _tied = _accidentals;

        // Chords of a figure share evenly what the others leave of the bar.
        var sharing = chords.Count(c => c.Length is null);
        var left = (length ?? 0) - chords.Sum(c => c.Length ?? 0);
        if (length is not null && chords.Count > 0 && (sharing == 0 ? Math.Abs(left) > 1e-6 : left < 1e-6))
            throw new FormatException($"the notes fill {length - left:0.###} eighths, the bar has {length:0.###}");

        var played = new List<Written>();
        var at = 0.0;
        foreach (var chord in chords)
        {
            var lasts = chord.Length ?? left / sharing;
            if (chord.Figure is { } figure)
                Roll(played, chord.Pitches, figure, at, at + lasts, length ?? lasts);
            else if (chord.Pitches.Length > 0)
                played.Add(new(at, lasts, chord.Pitches) { Short = chord.Short, Tied = chord.Tied, Trill = chord.Trill, Grace = chord.Grace });
            at += lasts;
        }
        return played;
    }

    /// <summary>Plays the signs of a figure that fall into the time of a chord.</summary>
    static void Roll(List<Written> played, int[] chord, string figure, double from, double to, double bar)
    {
        var step = bar / figure.Length;
        for (var i = 0; i < figure.Length; i++)
        {
            if (i * step < from - 1e-6 || i * step > to - 1e-6 || figure[i] is '.' or '-')
                continue;
            var held = 1;
            while (i + held < figure.Length && figure[i + held] == '-')
                held++;
            int[] notes = figure[i] switch { 'x' => chord, 'u' => chord[1..], var digit => [Nth(chord, digit - '1')] };
            played.Add(new(i * step, held * step, notes));
        }
    }

    /// <summary>Beyond the last note a figure goes on from the second, an octave higher.</summary>
    static int Nth(int[] chord, int n)
    {
        var octave = 0;
        for (; n >= chord.Length; octave += 12)
            n -= Math.Max(1, chord.Length - 1);
        return chord[n] + octave;
    }

    Chord Next()
    {
        int? grace = null;
        if (Take('{'))
        {
            grace = Pitch(out _);
            Expect('}');
        }
        var isShort = Take('.');
        var trilled = Take('T');
        if (Take('z'))
            return new([], Length() ?? 1, null);

        int? trill = null;
        int[] pitches;
        var isChord = Take('[');
        if (isChord)
        {
            var notes = new List<int>();
            while (!Take(']'))
                notes.Add(Pitch(out _));
            if (notes.Count == 0)
                throw new FormatException("a chord is empty");
            notes.Sort();
            pitches = [.. notes];
        }
        else
        {
            pitches = [Pitch(out var letter)];
            if (trilled)
                trill = pitches[0] + StepUp(letter);
        }
        var length = Length();
        return isChord && _figure is not null
            ? new(pitches, length, figures[_figure])
            : new(pitches, length ?? 1, null) { Short = isShort, Tied = Take('-'), Trill = trill, Grace = grace };
    }

    int Pitch(out char letter)
    {
        int? accidental = null;
        for (; _at < _text.Length && _text[_at] is '^' or '_' or '='; _at++)
            accidental = (accidental ?? 0) + _text[_at] switch { '^' => 1, '_' => -1, _ => 0 };
        var sign = _at < _text.Length ? _text[_at] : ' ';
        letter = char.ToUpperInvariant(sign);
        if (letter is < 'A' or > 'G')
            throw new FormatException(_at < _text.Length ? $"\"{_text[_at..]}\" is no note" : "a note is missing at the end");
        _at++;
        if (accidental is { } written)
            _accidentals[letter] = written;
        var pitch = 60 + Naturals.IndexOf(letter) + (sign == letter ? 0 : 12) + Shift(letter);
        for (; _at < _text.Length && _text[_at] is ',' or '\''; _at++)
            pitch += _text[_at] == ',' ? -12 : 12;
        return pitch;
    }

    int Shift(char letter) => _accidentals.TryGetValue(letter, out var shift) || _tied.TryGetValue(letter, out shift) ? shift : key.Shift(letter);

    int StepUp(char letter)
    {
        var above = letter == 'G' ? 'A' : (char)(letter + 1);
        var semitones = Naturals.IndexOf(above) + Shift(above) - Naturals.IndexOf(letter) - Shift(letter);
        return (semitones + 12) % 12;
    }

    /// <summary>"2" two eighths, "/" half of one, "3/" three halves; null when none is written.</summary>
    double? Length()
    {
        var start = _at;
        while (_at < _text.Length && char.IsAsciiDigit(_text[_at]))
            _at++;
        double? length = _at > start ? int.Parse(_text.AsSpan(start, _at - start), CultureInfo.InvariantCulture) : null;
        while (Take('/'))
            length = (length ?? 1) / 2;
        return length;
    }

    string Word()
    {
        var end = _text.IndexOf(' ', _at);
        var word = end < 0 ? _text[_at..] : _text[_at..end];
        _at += word.Length;
        return figures.ContainsKey(word) ? word : throw new FormatException($"there is no figure \"{word}\"");
    }

    bool Skip()
    {
        while (_at < _text.Length && _text[_at] == ' ')
            _at++;
        return _at < _text.Length;
    }

    bool Take(char sign)
    {
        if (_at >= _text.Length || _text[_at] != sign)
            return false;
        _at++;
        return true;
    }

    void Expect(char sign)
    {
        if (!Take(sign))
            throw new FormatException($"\"{sign}\" is missing");
    }
}
