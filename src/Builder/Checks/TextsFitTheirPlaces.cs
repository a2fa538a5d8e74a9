/*
 * Compares names and lines with the most characters their place can hold. Run lists field and
 * limit, TooLong does the comparing, and the collection expression gathers all faults before Run
 * returns.
 */
using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>Names and lines are no longer than the place where they are shown.</summary>
public sealed class TextsFitTheirPlaces : TableCheck
{
    const int Choice = 5;

    /// <summary>
    /// dialog_a has two limits, 45 for any row and 12 for a choice; other rows hand the second an
    /// empty text, which passes. A choice of 50 characters is reported twice.
    /// </summary>
    public override IEnumerable<Fault> Run(Tables tables) =>
    [
        .. TooLong(tables.Item, 7, row => row.name), .. TooLong(tables.Item, 40, row => row.tip),
        .. TooLong(tables.Skill, 5, row => row.name), .. TooLong(tables.Skill, 50, row => row.content),
        .. TooLong(tables.Quest, 8, row => row.name), .. TooLong(tables.Quest, 60, row => row.content),
        .. TooLong(tables.MainStory, 6, row => row.substitle), .. TooLong(tables.Npc, 7, row => row.name), .. TooLong(tables.Monster, 12, row => row.name),
        .. TooLong(tables.Dialog, 7, row => row.name), .. TooLong(tables.Dialog, 45, row => row.dialog_a),
        .. TooLong(tables.Dialog, 12, row => row.type == Choice ? row.dialog_a : ""), .. TooLong(tables.Dialog, 12, row => row.dialog_b),
        .. TooLong(tables.Fashion, 7, row => row.name), .. TooLong(tables.PoseDialog, 7, row => row.name), .. TooLong(tables.Buff, 7, row => row.name),
    ];

    /// <summary>
    /// Length counts UTF-16 units, so a surrogate pair takes two. A text of exactly the limit
    /// passes.
    /// </summary>
    static IEnumerable<Fault> TooLong<TRow>(DataTable<TRow> table, int most, Func<TRow, string> textOf) where TRow : class, new() =>
        from row in table.param
        let text = textOf(row)
        where text.Length > most
        select At(table, row, $"\"{text}\" has {text.Length} characters; there is room for {most}.");
}
