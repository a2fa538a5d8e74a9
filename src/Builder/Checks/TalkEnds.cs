/*
 * Follows next_a_id from each dialog row to see whether the talk reaches 0, then checks the row's
 * own type, texts and ways on.
 */
using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>Every talk comes to an end, and a choice offers two ways on.</summary>
public sealed class TalkEnds : TableCheck
{
    const int Choice = 5;

    public override IEnumerable<Fault> Run(Tables tables)
    {
        var next = tables.Dialog.param.ToDictionary(row => row.id, row => row.next_a_id);
        // Ids known to lead to an end, kept across rows so that later walks stop as soon as they
        // meet one.
        var ends = new HashSet<int> { 0 };
        foreach (var row in tables.Dialog.param)
        {
            var way = new HashSet<int>();
            var id = row.id;
            // Add returns false on a second visit, which stops a loop: 5, 6, 5 halts at 5. An id
            // without a row gives 0, an end.
            while (!ends.Contains(id) && way.Add(id))
                id = next.GetValueOrDefault(id);
            if (ends.Contains(id))
                ends.UnionWith(way);
            else
                yield return At(tables.Dialog, row, $"the talk comes back to {id} and never ends.");

            if (row.type is < 0 or > Choice)
                yield return At(tables.Dialog, row, $"there is no type {row.type}.");
            if (row.dialog_a.Length == 0)
                yield return At(tables.Dialog, row, "says nothing.");
            if (row.type == Choice && (row.dialog_b.Length == 0 || row.next_a_id == 0 || row.next_b_id == 0))
                yield return At(tables.Dialog, row, "a choice needs dialog_b, next_a_id and next_b_id.");
        }
    }
}
