namespace Velmora.Builder.Sound;

/// <summary>The sounds of sounds.txt: under a heading "[packs] loud -24" a line for each, "its names | its recipe".
/// "hurt_{G,B}" stands for two names.</summary>
public sealed class SoundList
{
    /// <param name="Loud">Of its loudest moment, in LUFS.</param>
    public sealed record Entry(string[] Packs, string[] Names, string Recipe, double Loud, int Line);

    public SoundList(string file, string text)
    {
        string[] packs = [];
        var loud = 0.0;
        foreach (var (line, number) in SourceText.Lines(text))
            if (line.Split("] loud ") is [['[', .. var heading], var lufs] && double.TryParse(lufs, out loud))
                packs = heading.Split(' ');
            else if (packs.Length > 0 && line.Split('|', StringSplitOptions.TrimEntries) is [var names, var recipe])
                Entries.Add(new(packs, [.. names.Split(' ', StringSplitOptions.RemoveEmptyEntries).SelectMany(All)], recipe, loud, number));
            else
                throw SourceText.Fault(file, number, "a sound is its names, \"|\" and its recipe, under a heading [packs] loud -24.");
    }

    public List<Entry> Entries { get; } = [];

    static IEnumerable<string> All(string name) => name.Split(['{', '}'], 3) is [var before, var choices, var after]
        ? choices.Split(',').SelectMany(choice => All(before + choice + after))
        : [name];
}
