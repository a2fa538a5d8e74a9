using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>A number that names a row of another table names one that exists.</summary>
public sealed class ReferencesLead : TableCheck
{
    public override IEnumerable<Fault> Run(Tables tables)
    {
        var ids = Ids(tables);
        return
            from table in tables.All
            from field in table.RowType.GetFields()
            let other = TableOf(field)
            where other is not null
            from row in table.Rows.Cast<object>()
            let id = (int)field.GetValue(row)!
            where id != 0 && !ids[other].Contains(id)
            select At(table, row, $"{field.Name} {id} is no row of {NameOf(other)}.");
    }
}
