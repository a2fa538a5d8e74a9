namespace Velmora.Builder.Sound;

/// <summary>Which notes a key sharpens or flattens: "D", "Bb", "F#m", "Ddor".</summary>
public sealed class Key
{
    const string Fifths = "FCGDAEB";

    readonly int _sharps;

    public Key(string name)
    {
        var tonic = name.Length > 0 ? Fifths.IndexOf(name[0]) : -1;
        var rest = name.Length > 0 ? name[1..] : "";
        var sharp = rest.StartsWith('#') ? 7 : rest.StartsWith('b') ? -7 : 0;
        var mode = rest.TrimStart('#', 'b') switch { "" => 0, "m" => -3, "dor" => -2, _ => 99 };
        if (tonic < 0 || mode == 99)
            throw new FormatException($"there is no key \"{name}\"");
        _sharps = tonic - 1 + sharp + mode;
    }

    /// <summary>Its seven notes, in semitones above C.</summary>
    public IEnumerable<int> Notes => Fifths.Select(letter => (Notation.Naturals.IndexOf(letter) + Shift(letter) + 12) % 12);

    /// <summary>Semitones by which the key moves a note, given as a capital letter.</summary>
    public int Shift(char letter)
    {
        var at = Fifths.IndexOf(letter);
        return _sharps > at ? 1 : _sharps < 0 && 6 - at < -_sharps ? -1 : 0;
    }
}
