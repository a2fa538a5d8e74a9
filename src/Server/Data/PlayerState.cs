using Dapper;
using Microsoft.Data.Sqlite;
using SQLitePCL;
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

    /// <summary>Gets each part when it is first asked for.</summary>
    internal Action<object>? WhenRead { get; init; }

    public T Get<T>() where T : class, new()
    {
        if (_parts.TryGetValue(typeof(T), out var known))
            return (T)known.Part;

        var json = db.ExecuteScalar<string?>("select Json from PlayerState where UserId = @userId and Part = @part", new { userId, part = typeof(T).Name });
        var state = json == null ? new T() : Json.Read<T>(json)!;
        _parts[typeof(T)] = (state, json);
        WhenRead?.Invoke(state);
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

    /// <summary>Looks for parts that nobody could read: a long one may have lost a page in its middle, which the database doesn't notice.</summary>
    internal static void RequireWhole(SqliteConnection db)
    {
        if (db.ExecuteScalar<bool>("select exists (select * from sqlite_master where name = 'PlayerState')")
            && db.ExecuteScalar<bool>("select exists (select * from PlayerState where not json_valid(Json))"))
            throw new SqliteException("A part of a player is torn.", raw.SQLITE_CORRUPT);
    }
}

sealed class PlayerStateSchema : Schema
{
    public override string[] Spare => ["KnightRank"];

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

        // follows the knights, for the boards: who has most of something is found without reading everybody
        """
        create table KnightRank (UserId text primary key references Account (UserId) on delete cascade,
            Exp integer, Str real, Int real, Vit real, Men real, Spd real, Dex real) without rowid;
        create index KnightRankExp on KnightRank (Exp);
        create index KnightRankStr on KnightRank (Str);
        create index KnightRankInt on KnightRank (Int);
        create index KnightRankVit on KnightRank (Vit);
        create index KnightRankMen on KnightRank (Men);
        create index KnightRankSpd on KnightRank (Spd);
        create index KnightRankDex on KnightRank (Dex);
        create trigger RankKnight after insert on PlayerState when new.Part = 'Knight' begin
            insert or replace into KnightRank values (new.UserId, json_extract(new.Json, '$.Exp'),
                json_extract(new.Json, '$.Planted.str'), json_extract(new.Json, '$.Planted.int'), json_extract(new.Json, '$.Planted.vit'),
                json_extract(new.Json, '$.Planted.men'), json_extract(new.Json, '$.Planted.spd'), json_extract(new.Json, '$.Planted.dex'));
        end;
        insert or replace into PlayerState select * from PlayerState where Part = 'Knight';
        """,
    ];
}
