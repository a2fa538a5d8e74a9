using System.Globalization;
using System.Text;

namespace Velmora.Protocol;

/// <summary>Finds words that players may not use.</summary>
public static class WordFilter
{
    /// <summary>Letters and signs without a picture, what stands for half a character, and what begins a tag.</summary>
    const string Unseen = "\u115F\u1160\u2800\u3164\uFFA0\uFFFD<";

    /// <param name="isName">Names keep to more words than talk does.</param>
    public static bool Allows(Entity_ForbiddenWord table, string text, bool isName)
    {
        var lowered = text.ToLowerInvariant();
        return !table.param.Exists(row => row.word.Length > 0 && (isName || row.flag == 0) && lowered.Contains(row.word, StringComparison.Ordinal));
    }

    /// <summary>Whether a name looks like what it is: it isn't blank, and every character is seen.</summary>
    public static bool CanBeSeen(string name) => !string.IsNullOrWhiteSpace(name) && name.EnumerateRunes().All(static rune =>
        Rune.GetUnicodeCategory(rune) is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned
            or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator or UnicodeCategory.NonSpacingMark)
        && !(rune.IsBmp && Unseen.Contains((char)rune.Value)));

    /// <summary>The text without blanks, with "*" for every letter of a forbidden word.</summary>
    public static string Mask(Entity_ForbiddenWord table, string text)
    {
        text = text.Replace(" ", "").Replace("\u3000", "");
        foreach (var row in table.param)
            if (row.word.Length > 0)
                text = text.Replace(row.word, new string('*', row.word.Length), StringComparison.Ordinal);
        return text;
    }
}
