using Dapper;
using Microsoft.Data.Sqlite;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>
/// What the server keeps of one player, in parts: each feature has a class with public fields for its own, such as <see cref="Purse"/>.
/// A part is read when it is first asked for and written back with the request if it has changed.
/// The name of the class is its name in the database: renaming one needs a step in <see cref="Schema"/>.
/// </summary>
public sealed class PlayerState(SqliteConnection db, string userId)
{
    readonly Dictionary<Type, (object Part, string? Kept)> _parts = [];

    public T Get<T>() where T : class, new()
    {
        if (_parts.TryGetValue(typeof(T), out var known))
            return (T)known.Part;

        var json = db.ExecuteScalar<string?>("select Json from PlayerState where UserId = @userId and Part = @part", new { userId, part = typeof(T).Name });
        var state = json == null ? new T() : Json.Read<T>(json)!;
        _parts[typeof(T)] = (state, json);
        return state;
    }

    public void Save()
    {
        foreach (var (type, (part, kept)) in _parts)
        {
            var json = Json.Write(part);
            if (json != kept)
                db.Execute("insert or replace into PlayerState (UserId, Part, Json) values (@userId, @part, @json)", new { userId, part = type.Name, json });
        }
    }
}

sealed class PlayerStateSchema : Schema
{
    public override string[] Steps =>
    [
        """
        create table PlayerState (
            UserId text not null references Account (UserId) on delete cascade,
            Part text not null,
            Json text not null,
            primary key (UserId, Part)
        ) without rowid
        """,
    ];
}
