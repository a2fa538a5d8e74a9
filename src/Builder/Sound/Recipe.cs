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

    readonly List<Action<Stage>> _layers = [];
    double _end;
    int _number;

    public Recipe(string text, Instruments band)
    {
        if (text.StartsWith("loop "))
        {
            var colon = text.IndexOf(':');
            Loop = Number(text[5..Math.Max(5, colon)]) / 1000;
            text = text[(colon + 1)..];
        }
        foreach (var layer in text.Split(" + ", StringSplitOptions.TrimEntries))
            if (layer.Contains(": "))
                AddNotes(layer, band);
            else
                AddWave(layer.Split(' ', StringSplitOptions.RemoveEmptyEntries));
    }

    /// <summary>Seconds after which it begins again; 0 for a sound that ends.</summary>
    public double Loop { get; }

    public Stage Play()
    {
        var stage = new Stage(Stage.Samples(Loop > 0 ? Loop : _end + Tail), Loop > 0);
        foreach (var layer in _layers)
            layer(stage);
        Room.Add(stage, RoomSeconds, RoomPercent);
        return stage;
    }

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
        var loudness = head.Skip(1).Where(w => w[0] != '@').Sum(Number);
        var score = layer[(colon + 2)..];

        if (name[0] == "kit")
        {
            for (var i = 0; i < score.Length; i++)
                if (score[i] != '.')
                    Add(band[char.ToLowerInvariant(score[i])], new(start + i * eighth / 2, 0, 0, loudness + (char.IsUpper(score[i]) ? 5 : 0), 0, ++_number));
            return;
        }
        var instrument = band[name[0]];
        foreach (var written in new Notation(new("C"), NoFigures).Bar(score, null))
            foreach (var pitch in written.Pitches)
                Add(instrument, new(start + written.At * eighth, written.Length * eighth * (written.Short ? .5 : 1), pitch, loudness, 0, ++_number));
    }

    void Add(Instrument instrument, Note note)
    {
        _end = Math.Max(_end, note.Start + note.Length);
        _layers.Add(stage => instrument.Play(note, stage));
    }

    void AddWave(string[] words)
    {
        var wave = new Wave(words.FirstOrDefault("")) { Seed = ++_number };
        double start = 0, db = 0, apart = 0, up = 0;
        var times = 1;
        foreach (var word in words.Skip(1))
        {
            var letters = word.TakeWhile(char.IsAsciiLetter).Count();
            var (sign, value) = (word[..letters], word[letters..]);
            if (word[0] == '@')
                start = Number(word[1..]) / 1000;
            else if (sign == "")
                db = Number(word);
            else if (sign == "x")
            {
                var numbers = Numbers(value);
                (times, apart, up) = ((int)numbers[0], numbers.ElementAtOrDefault(1) / 1000, numbers.ElementAtOrDefault(2));
            }
            else
                wave.Set(sign, value);
        }
        for (var i = 0; i < times; i++)
        {
            var (at, factor) = (start + i * apart, Math.Pow(2, i * up / 12));
            _end = Math.Max(_end, at + wave.Seconds);
            _layers.Add(stage => stage.Add(wave.Draw(factor), Stage.Samples(at), 0, Instrument.FromDb(db)));
        }
    }

    internal static double Number(string text) => double.TryParse(text, CultureInfo.InvariantCulture, out var number)
        ? number : throw new FormatException($"\"{text}\" is no number");

    internal static double[] Numbers(string text) => [.. text.Split('/').Select(Number)];
}
