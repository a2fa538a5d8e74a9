using System.Globalization;

namespace Velmora.Builder.Sound;

/// <summary>
/// A short sound, written as layers with " + " between them: notes on an instrument ("celesta@480 @60 -3: da"),
/// or a wave or noise with a path in Hz and what is done to it ("saw80>125 l380 bp800>1500/6 -5").
/// </summary>
public sealed class Recipe
{
    const double RoomSeconds = .7, RoomPercent = 14;
    const double Tail = 3.5;

    static readonly Dictionary<string, string> NoFigures = [];

    readonly List<(Instrument Instrument, Note Note)> _notes = [];
    readonly List<Wave> _waves = [];

    public Recipe(string text, Instruments band)
    {
        if (text.StartsWith("loop "))
        {
            var colon = text.IndexOf(':');
            Loop = Number(text[5..Math.Max(5, colon)]) / 1000;
            text = text[(colon + 1)..];
        }
        foreach (var layer in Layers(text))
            if (layer.Contains(": "))
                AddNotes(layer, band);
            else
                _waves.Add(new(layer, Count + 1));
    }

    /// <summary>Seconds after which it begins again; 0 for a sound that ends.</summary>
    public double Loop { get; }

    /// <summary>What is played on instruments, without the drums.</summary>
    public IEnumerable<int> Pitches => _notes.Where(played => played.Instrument is not Drum).Select(played => played.Note.Pitch);

    int Count => _notes.Count + _waves.Count;

    public Stage Play()
    {
        var end = _notes.Select(played => played.Note.End).Concat(_waves.Select(wave => wave.End)).Max();
        var hall = new Hall(Loop > 0 ? Loop : end + Tail, Loop > 0);
        hall.Play(_notes);
        foreach (var wave in _waves)
            hall.Play(wave.Draw());
        return hall.Hear(new(RoomSeconds, RoomPercent));
    }

    internal static string[] Layers(string text) => text.Split(" + ", StringSplitOptions.TrimEntries);

    /// <summary>"horn@200 @300 -6: c2e6": quarters a minute, start in ms, dB. The kit goes in sixteenths.</summary>
    void AddNotes(string layer, Instruments band)
    {
        var colon = layer.IndexOf(": ");
        var head = layer[..colon].Split(' ');
        var name = head[0].Split('@');
        if (name.Length != 2)
            throw new FormatException($"\"{head[0]}\" is no instrument with its tempo");
        var eighth = 30 / Number(name[1]);
        var start = head.Skip(1).Where(w => w[0] == '@').Sum(w => Number(w[1..])) / 1000;
        var level = head.Skip(1).Where(w => w[0] != '@').Sum(Number);
        var score = layer[(colon + 2)..];

        if (name[0] == "kit")
            for (var i = 0; i < score.Length; i++)
            {
                if (score[i] != '.')
                    Add(band[char.ToLowerInvariant(score[i])], new(start + i * eighth / 2, 0, 0, char.IsUpper(score[i]) ? 5 : 0, level, 0));
            }
        else
        {
            var instrument = band[name[0]];
            var written = new Notation(new("C"), NoFigures).Bar(score, null).SelectMany(chord => chord.Pitches.Select(pitch =>
                new Note(start + chord.At * eighth, chord.Length * eighth * (chord.Short ? .5 : 1), pitch, 0, level, 0)));
            foreach (var note in Player.Shape(instrument, written))
                Add(instrument, note);
        }
    }

    void Add(Instrument instrument, Note note) => _notes.Add((instrument, note with { Number = Count + 1 }));

    internal static double Number(string text) => double.TryParse(text, CultureInfo.InvariantCulture, out var number)
        ? number : throw new FormatException($"\"{text}\" is no number");

    internal static double[] Numbers(string text) => [.. text.Split('/').Select(Number)];
}
