/*
 * Compares the id of each row with its index in eight tables and faults the rows where they
 * differ. Run chains the results of Misplaced, one call for each table.
 */
using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>Tables that are read by place have row n at place n, counted from 0.</summary>
public sealed class RowsStandInTheirPlace : TableCheck
{
    public override IEnumerable<Fault> Run(Tables tables) =>
        Misplaced(tables.Alliance, row => row.id).Concat(Misplaced(tables.Assignment, row => row.id)).Concat(Misplaced(tables.Character, row => row.id))
            .Concat(Misplaced(tables.ForbiddenWord, row => row.id)).Concat(Misplaced(tables.Hero, row => row.id)).Concat(Misplaced(tables.Job, row => row.id))
            .Concat(Misplaced(tables.Knowledge, row => row.id)).Concat(Misplaced(tables.Shop, row => row.id));

    /// <summary>
    /// A gap faults all rows after it: if ids run 0, 1, 3, 4, then 3 stands at place 2 and 4 at
    /// place 3, and both are reported.
    /// </summary>
    static IEnumerable<Fault> Misplaced<TRow>(PositionalTable<TRow> table, Func<TRow, int> idOf) where TRow : class, new() =>
        table.param.Where((row, place) => idOf(row) != place)
            .Select(row => At(table, row, $"stands at place {table.param.IndexOf(row)}; id and place must be the same."));
}
