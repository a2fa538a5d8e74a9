/*
 * Reads the text of a tune in one pass and keeps its voices, patterns, settings and sections.
 * Lines before the first section belong to the head; after it, each line opens another section or
 * gives bars to a voice. So voices, patterns and the playing order must stand above the sections.
 * The order is resolved at the end, when all sections are known. Whoever performs the tune goes
 * through Played and asks Setting or Number, where a section comes before the head.
 */
using System.Globalization;

namespace Velmora.Builder.Sound;

/// <summary>A piece of music as it is written: content/music/README.md says how.</summary>
public sealed class Tune
{
    public sealed record Voice(string Name, string Instrument, double Level, double Pan);

    /// <summary>What a voice does in one bar, and the line of the file where that stands.</summary>
    public readonly record struct Bar(string Text, int Line);

    /// <summary>Lines by voice, bar by bar; "dyn" and "pace" have a word for each bar.</summary>
    public sealed record Section(string Name, int Line, Dictionary<string, string> Settings, Dictionary<string, List<Bar>> Lines);

    readonly string _file;
    readonly Dictionary<string, string> _settings = [];
    readonly Dictionary<string, Section> _sections = [];

    public Tune(string file, string text)
    {
        _file = file;
        string[] order = [];
        Section? section = null;
        var own = new HashSet<string>();    // lines that the section has written anew
        foreach (var (line, number) in SourceText.Lines(text).Skip(1))    // the first is the title
        {
            var (word, rest) = Split(line);
            if (line.StartsWith('['))
            {
                section = Open(line, number);
                // Forgets what the previous section wrote, so that the first line of a voice here
                // replaces what was inherited.
                own.Clear();
            }
            else if (section is not null)
            {
                // Only voices declared further up are known here.
                if (word is not ("dyn" or "pace") && Voices.All(v => v.Name != word))
                    throw Fault(number, $"[{section.Name}] there is no voice \"{word}\".");
                // The first line of a voice starts a new list, and further lines add to it. The
                // list must be new and not just emptied: an inherited one still belongs to the
                // other section too.
                if (own.Add(word))
                    section.Lines[word] = [];
                section.Lines[word].AddRange((word is "dyn" or "pace" ? Words(rest) : Bars(rest)).Select(bar => new Bar(bar, number)));
            }
            else if (word == "voice")
                Voices.Add(ReadVoice(Words(rest), number));
            else if (word is "figure" or "beat")
                (word == "beat" ? Beats : Figures)[Split(rest).Word] = ReadPattern(word, rest, number);
            else if (word == "play")
                order = Words(rest);
            else
                ReadSettings(Words(line), _settings, number);
        }
        Played = [.. order.Select(name => _sections.GetValueOrDefault(name) ?? throw Fault(0, $"there is no section [{name}] to play."))];
        if (Played.Count == 0)
            throw Fault(0, "nothing says in which order to play its sections.");
    }

    public List<Voice> Voices { get; } = [];
    public Dictionary<string, string> Figures { get; } = [];
    public Dictionary<string, string> Beats { get; } = [];
    public IReadOnlyList<Section> Played { get; }

    public ContentException Fault(int line, string text) => SourceText.Fault(_file, line, text);

    /// <summary>What the section says, or else the head of the tune.</summary>
    public string Setting(string name, Section? section) =>
        section?.Settings.GetValueOrDefault(name) ?? _settings.GetValueOrDefault(name) ?? throw Fault(0, $"\"{name}\" is missing.");

    public double Number(string name, Section? section = null) => double.TryParse(Setting(name, section), CultureInfo.InvariantCulture, out var number)
        ? number : throw Fault(section?.Line ?? 0, $"\"{name} {Setting(name, section)}\" is no number.");

    /// <summary>"[A2 = A] tempo 96" takes over what [A] has.</summary>
    Section Open(string line, int number)
    {
        // "[A2 = A]" gives the names "A2" and "A"; without a closing bracket there are none, which
        // the next check refuses.
        var end = line.IndexOf(']');
        var names = end < 0 ? [] : line[1..end].Split('=', StringSplitOptions.TrimEntries);
        if (names.Length is not (1 or 2) || names[0].Length == 0)
            throw Fault(number, "a section begins with [its name] or [its name = another].");
        Section? from = null;
        // Sections are stored as they are opened, so only one further up can be taken over.
        if (names.Length == 2 && !_sections.TryGetValue(names[1], out from))
            throw Fault(number, $"there is no section [{names[1]}] above.");
        // Both dictionaries are copied, so that new settings and lines leave the other section
        // alone. The lists of bars inside are still shared.
        var section = new Section(names[0], number, new(from?.Settings ?? []), new(from?.Lines ?? []));
        ReadSettings(Words(line[(end + 1)..]), section.Settings, number);
        return _sections[section.Name] = section;
    }

    /// <summary>
    /// Needs exactly four words, the last two being numbers with a decimal point whatever the
    /// system's language.
    /// </summary>
    Voice ReadVoice(string[] words, int line) =>
        words.Length == 4 && double.TryParse(words[2], CultureInfo.InvariantCulture, out var level)
            && double.TryParse(words[3], CultureInfo.InvariantCulture, out var pan)
            ? new(words[0], words[1], level, pan)
            : throw Fault(line, "a voice has a name, an instrument, a level and a pan.");

    string ReadPattern(string kind, string text, int line)
    {
        // Without "=" IndexOf gives -1 and the whole text is taken, which does no harm, as the
        // next line refuses it.
        var signs = text[(text.IndexOf('=') + 1)..].Trim();
        // Only the signs of a figure are checked here; those of a beat pass as they are.
        if (!text.Contains('=') || signs.Length == 0 || kind == "figure" && signs.AsSpan().ContainsAnyExcept("123456789xu-."))
            throw Fault(line, $"a {kind} is a name, \"=\" and its signs.");
        return signs;
    }

    void ReadSettings(string[] words, Dictionary<string, string> settings, int line)
    {
        // Words come in pairs, so a known name without a value after it is refused as well. In a
        // section, a value replaces the inherited one.
        for (var i = 0; i < words.Length; i += 2)
            if (words[i] is "key" or "metre" or "tempo" or "room" or "wet" or "loud" or "up" && i + 1 < words.Length)
                settings[words[i]] = words[i + 1];
            else
                throw Fault(line, $"\"{words[i]}\" is not understood.");
    }

    /// <summary>Every bar ends with "|"; "%" stands for the bar before it.</summary>
    static IEnumerable<string> Bars(string text)
    {
        // "a | % | b |" gives a, a and b. What follows the last "|" is left out: on a finished
        // line that is only the empty rest.
        var last = "";
        foreach (var bar in text.Split('|', StringSplitOptions.TrimEntries)[..^1])
            yield return last = bar == "%" ? last : bar;
    }

    /// <summary>
    /// Cuts at the first space: "melody c d" gives "melody" and "c d", and a lone word gets an
    /// empty rest.
    /// </summary>
    static (string Word, string Text) Split(string line) => line.IndexOf(' ') is var space && space < 0
        ? (line, "") : (line[..space], line[space..].Trim());

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
}
