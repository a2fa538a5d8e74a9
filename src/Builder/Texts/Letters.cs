using System.Text;
using Velmora.Engine;

namespace Velmora.Builder.Texts;

/// <summary>Draws every letter that the game's texts use, so that no screen has to when it opens.</summary>
sealed class Letters : IMaker
{
    /// <summary>What the game's code puts between texts, which themselves stand in content/.</summary>
    internal const string Signs = "、。…「」／－−±＜";

    public IEnumerable<MadeFile> List(Content content)
    {
        var letters = Used(content);
        yield return new($"{Bundle.BuiltIn}/letters.glyphs", $"{Path.GetFileName(Fonts.Main.Path)} {letters}",
            () => GlyphFile.Draw(letters.EnumerateRunes().Select(rune => rune.Value)).ToBytes());
    }

    static string Used(Content content)
    {
        var runes = new SortedSet<Rune>();
        for (var letter = '!'; letter <= '~'; letter++)
            runes.Add(new Rune(letter));
        runes.UnionWith(Signs.EnumerateRunes());
        foreach (var file in content.Files.Where(file => Path.GetExtension(file) is ".json" or ".xml"))
            runes.UnionWith(File.ReadAllText(Path.Combine(content.Folder, file)).EnumerateRunes()
                .Where(rune => !Rune.IsControl(rune) && !Rune.IsWhiteSpace(rune)));
        return string.Concat(runes);
    }
}
