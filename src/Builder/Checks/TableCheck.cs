using System.Reflection;
using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>
/// A rule that the rows of the tables have to keep. Each class is one rule, takes part by being there, and names row and fault
/// so that an author who has never seen the code can mend it.
/// </summary>
public abstract class TableCheck : IContentCheck
{
    public IEnumerable<Fault> Run(Content content) => content.HasTables ? Run(content.Tables) : [];

    public abstract IEnumerable<Fault> Run(Tables tables);

    /// <summary>A fault of one row; tables have one row a line, below the opening bracket.</summary>
    internal static Fault At(DataTable table, object row, string text) =>
        new($"tables/{table.Name}.json", table.Rows.IndexOf(row) + 2, $"{IdOf(row)}: {text}");

    protected static Fault At(DataTable table, string text) => new($"tables/{table.Name}.json", 0, text);

    /// <summary>Which ids each table has.</summary>
    protected static Dictionary<Type, HashSet<int>> Ids(Tables tables) => tables.All.ToDictionary(static table => table.GetType(), Ids);

    static HashSet<int> Ids(DataTable table) =>
        table.RowType.GetField("id") is { } id && id.FieldType == typeof(int) ? [.. table.Rows.Cast<object>().Select(row => (int)id.GetValue(row)!)] : [];

    /// <summary>The table to which a field refers.</summary>
    protected static Type? TableOf(FieldInfo field) => field.GetCustomAttributes().OfType<RefersToAttribute>().FirstOrDefault()?.Table;

    protected static string NameOf(Type table) => table.Name["Entity_".Length..];

    static object? IdOf(object row) => row.GetType().GetField("id")!.GetValue(row);

    /// <summary>The values of all fields that are called <paramref name="name"/> and a number.</summary>
    protected static int[] Numbered(object row, string name) =>
        [.. row.GetType().GetFields().Where(field => field.Name.StartsWith(name) && int.TryParse(field.Name[name.Length..], out _))
            .Select(field => (int)field.GetValue(row)!)];
}
