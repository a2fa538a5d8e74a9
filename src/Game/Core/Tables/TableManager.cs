using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Loads the tables and keeps them until the game ends.</summary>
public sealed class TableManager : TSingleton<TableManager>
{
    public const string ASSETBUNDLE_NAME = "table/pack";

    readonly Dictionary<string, DataTable> dicTableCache = [];

    static TableManager() => AssetKinds.Add<DataTable, DataTable>(".json", file => DataTable.Read(file.Name, file.Bytes), table => table);

    /// <param name="tableObj">None when the table can't be loaded.</param>
    public delegate void OnCompelte<in T>(string tableName, T? tableObj) where T : DataTable;

    /// <summary>Always calls back, before it returns when the table is here already.</summary>
    public void LoadTable<T>(string tableName, OnCompelte<T>? onCompelte) where T : DataTable
    {
        if (!ResourceManager.IsInitialized)
            onCompelte?.Invoke(tableName, null);
        else if (GetTable<T>(tableName) is { } table)
            onCompelte?.Invoke(tableName, table);
        else
            Run(StartLoadTable(tableName, onCompelte));
    }

    IEnumerator StartLoadTable<T>(string tableName, OnCompelte<T>? onCompelte) where T : DataTable
    {
        var hasEnded = false;
        DataTable? loaded = null;
        ResourceManager.Load<DataTable>(ASSETBUNDLE_NAME, tableName, (_, _, table) => (loaded, hasEnded) = (table, true));
        while (!hasEnded)
            yield return null;

        if (loaded is not null)
            Keep(loaded);
        onCompelte?.Invoke(tableName, loaded as T);
    }

    /// <summary>Takes a table that was read elsewhere. The first of its name stays.</summary>
    public void Keep(DataTable table) => dicTableCache.TryAdd(table.Name, table);

    /// <summary>A loaded table, or none.</summary>
    public T? GetTable<T>(string tableName) where T : DataTable => dicTableCache.GetValueOrDefault(tableName) as T;
}
