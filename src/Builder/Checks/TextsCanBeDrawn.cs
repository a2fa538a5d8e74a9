/*
 * Checks the string fields of all tables except Entity_ForbiddenWord against the font, rune by
 * rune, so that a surrogate pair counts as one letter.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>The game's font has every letter that the tables use.</summary>
public sealed class TextsCanBeDrawn : TableCheck
{
    public override IEnumerable<Fault> Run(Tables tables)
    {
        // Letters found in the font are remembered and not asked for again; missing ones aren't,
        // so each occurrence is reported.
        var known = new HashSet<int> { '\n' };
        return
            from table in tables.All
            where table is not Entity_ForbiddenWord
            from field in table.RowType.GetFields()
            where field.FieldType == typeof(string)
            from row in table.Rows.Cast<object>()
            from letter in ((string)field.GetValue(row)!).EnumerateRunes()
            where !known.Contains(letter.Value) && !(Fonts.Has(letter.Value) && known.Add(letter.Value))
            select At(table, row, $"{field.Name} has \"{letter}\", which the font can't draw.");
    }
}
