namespace Velmora.Protocol;

/// <summary>One data table of the game. Rows are written by hand in content/tables and never change while the game runs.</summary>
public abstract class DataTable
{
    /// <summary>The name of its text and of its asset in the bundle of tables.</summary>
    public string Name => Tables.NameOf(GetType());

    public abstract Type RowType { get; }

    public abstract System.Collections.IList Rows { get; }

    /// <summary>The table of that name, read from its text. Throws <see cref="TableException"/> when there is none or its text is faulty.</summary>
    public static DataTable Read(string name, ReadOnlySpan<byte> json)
    {
        var table = Create(name);
        table.Read(json);
        return table;
    }

    internal static DataTable Create(string name) =>
        typeof(DataTable).Assembly.GetType($"{typeof(DataTable).Namespace}.Entity_{name}") is { } type ? (DataTable)Activator.CreateInstance(type)!
            : throw new TableException($"There is no table \"{name}\".");

    /// <summary>Fills the table from its text. Throws <see cref="TableException"/> when the text is faulty.</summary>
    public abstract void Read(ReadOnlySpan<byte> json);

    protected void LogMissing<TKey>(TKey key) => ProtocolLog.Error($"{GetType().Name}: Can't get Param: id={key}");
}

public abstract class DataTable<TRow> : DataTable where TRow : class, new()
{
    /// <summary>The rows in authored order.</summary>
    public List<TRow> param { get; init; } = [];

    public override Type RowType => typeof(TRow);

    public override System.Collections.IList Rows => param;

    public override void Read(ReadOnlySpan<byte> json)
    {
        param.Clear();
        param.AddRange(TableReader.Read<TRow>(Name, json));
    }
}

/// <summary>A table whose rows are found by their id.</summary>
public abstract class KeyedTable<TKey, TRow>(Func<TRow, TKey> keyOf) : DataTable<TRow>
    where TKey : notnull
    where TRow : class, new()
{
    public Dictionary<TKey, TRow>? dicParam { get; private set; }

    public TRow? Get(TKey id)
    {
        if ((dicParam ?? LoadDictionaryData()).TryGetValue(id, out var row))
            return row;

        LogMissing(id);
        return null;
    }

    public override void Read(ReadOnlySpan<byte> json)
    {
        base.Read(json);
        LoadDictionaryData();
    }

    Dictionary<TKey, TRow> LoadDictionaryData()
    {
        var rows = new Dictionary<TKey, TRow>(param.Count);
        foreach (var row in param)
            if (!rows.TryAdd(keyOf(row), row))
                throw new TableException($"{Name}: id {keyOf(row)} stands there twice.");

        return dicParam = rows;
    }
}

/// <summary>A table whose rows are found by their place, counted from 0.</summary>
public abstract class PositionalTable<TRow> : DataTable<TRow> where TRow : class, new()
{
    public TRow? Get(int id)
    {
        if ((uint)id < (uint)param.Count)
            return param[id];

        LogMissing(id);
        return null;
    }
}
