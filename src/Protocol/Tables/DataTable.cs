namespace Velmora.Protocol;

/// <summary>One data table of the game. Rows are written by hand in content/tables and never change while the game runs.</summary>
public abstract class DataTable
{
    /// <summary>Where missing rows are reported; the hosts put their own log here.</summary>
    public static Action<string> LogError { get; set; } = Console.Error.WriteLine;

    /// <summary>The name of its text and of its asset in the bundle of tables.</summary>
    public string Name => GetType().Name["Entity_".Length..];

    public abstract Type RowType { get; }

    public abstract System.Collections.IList Rows { get; }

    /// <summary>Fills the table from its text. Throws <see cref="TableException"/> when the text is faulty.</summary>
    public abstract void Read(ReadOnlySpan<byte> json);

    protected void LogMissing<TKey>(TKey key) => LogError($"{GetType().Name}: Can't get Param: id={key}");
}

public abstract class DataTable<TRow> : DataTable where TRow : class, new()
{
    /// <summary>The rows in authored order.</summary>
    public List<TRow> param { get; protected set; } = [];

    public override Type RowType => typeof(TRow);

    public override System.Collections.IList Rows => param;

    public override void Read(ReadOnlySpan<byte> json) => param = TableReader.Read<TRow>(Name, json);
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
