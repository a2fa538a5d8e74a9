using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>Texts are lowered before they are compared, so a word with a capital letter or a blank never matches, and an empty one always does.</summary>
public sealed class ForbiddenWordsCanMatch : TableCheck
{
    public override IEnumerable<Fault> Run(Tables tables) =>
        from row in tables.ForbiddenWord.param
        where row.word.Length == 0 || row.word.Any(char.IsWhiteSpace) || row.word != row.word.ToLowerInvariant()
        select At(tables.ForbiddenWord, row, "must be lower case, without blanks, and not empty.");
}
