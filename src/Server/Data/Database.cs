using Dapper;
using Microsoft.Data.Sqlite;

namespace Velmora.Server;

/// <summary>The players' database: one file, one connection, one transaction at a time.</summary>
public sealed class Database : IDisposable
{
    readonly Lock _turn = new();
    readonly SqliteConnection _connection;

    public Database(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        _connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        _connection.Open();
        _connection.Execute("pragma journal_mode = wal; pragma synchronous = full; pragma foreign_keys = on;");
        Run(Schema.Update);
    }

    /// <summary>Does work in a transaction of its own. It is undone when the work throws or says so.</summary>
    public T Run<T>(Func<SqliteConnection, (T Result, bool Keep)> work)
    {
        lock (_turn)
        {
            using var transaction = _connection.BeginTransaction();
            var (result, keep) = work(_connection);
            if (keep)
                transaction.Commit();
            return result;
        }
    }

    public void Dispose()
    {
        lock (_turn)
            _connection.Dispose();
    }
}
