using System.Text.RegularExpressions;
using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>What somebody says in town, in a talk or on a quest's card is worth hearing once: only short words come back.</summary>
public sealed partial class LinesAreToldOnce : TableCheck
{
    const int Long = 8;                                         // characters

    public override IEnumerable<Fault> Run(Tables tables)
    {
        var told = new HashSet<string>();
        return [.. Repeated(tables.Dialog, static line => line.dialog_a, told), .. Repeated(tables.Quest, static quest => quest.content, told)];
    }

    static IEnumerable<Fault> Repeated<TRow>(DataTable<TRow> table, Func<TRow, string> textOf, HashSet<string> told) where TRow : class, new() =>
        from row in table.param
        from sentence in Sentences().Matches(textOf(row)).Select(static found => found.Value).Distinct()
        where sentence.Length >= Long && !told.Add(sentence)
        select At(table, row, $"\"{sentence}\" was told before.");

    [GeneratedRegex(@"[^。！？…「」\n]+[。！？]?")]
    private static partial Regex Sentences();
}
