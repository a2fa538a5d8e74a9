namespace Velmora.Protocol;

/// <summary>Finds words that players may not use.</summary>
public static class WordFilter
{
    /// <param name="isName">Names keep to more words than talk does.</param>
    public static bool Allows(Entity_ForbiddenWord table, string text, bool isName)
    {
        var lowered = text.ToLowerInvariant();
        return !table.param.Exists(row => row.word.Length > 0 && (isName || row.flag == 0) && lowered.Contains(row.word, StringComparison.Ordinal));
    }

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
