using System.Reflection;
using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>A number that names a row of another table names one that exists.</summary>
public sealed class ReferencesLead : TableCheck
{
    public override IEnumerable<Fault> Run(Tables tables)
    {
        var ids = tables.All.ToDictionary(table => table.GetType(), Ids);
        return
            from table in tables.All
            from field in table.RowType.GetFields()
            let refers = field.GetCustomAttributes().OfType<RefersToAttribute>().FirstOrDefault()
            where refers is not null
            from row in table.Rows.Cast<object>()
            let id = (int)field.GetValue(row)!
            where id != 0 && !ids[refers.Table].Contains(id)
            select At(table, row, $"{field.Name} {id} is no row of {refers.Table.Name["Entity_".Length..]}.");
    }

    static HashSet<int> Ids(DataTable table) =>
        table.RowType.GetField("id") is { } id && id.FieldType == typeof(int) ? [.. table.Rows.Cast<object>().Select(row => (int)id.GetValue(row)!)] : [];
}
