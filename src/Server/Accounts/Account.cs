using System.Security.Cryptography;
using System.Text;
using Dapper;
using Microsoft.Data.Sqlite;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Who may sign in, and how. The knight belongs to the account's user id.</summary>
public sealed class Account
{
    public string UserId { get; init; } = "";

    /// <summary>The id that players see and tell each other.</summary>
    public string UiId { get; init; } = "";

    /// <summary>A digest of the device's id: who knows the id itself can sign in as this guest.</summary>
    public string? DeviceId { get; init; }
    public string? GoogleId { get; init; }
    public string? FacebookId { get; init; }

    /// <summary>Unix seconds.</summary>
    public int CreateTime { get; init; }
    public bool IsBlocked { get; init; }

    /// <summary>The knight has been made.</summary>
    public bool HasUser { get; init; }

    public static Account? Find(SqliteConnection db, string userId) =>
        db.QueryFirstOrDefault<Account>("select * from Account where UserId = @userId", new { userId });

    public static Account? OfDevice(SqliteConnection db, string deviceId) =>
        db.QueryFirstOrDefault<Account>("select * from Account where DeviceId = @deviceId", new { deviceId = Digest(deviceId) });

    internal static Account? Of(SqliteConnection db, OutsideId id) =>
        db.QueryFirstOrDefault<Account>($"select * from Account where {id.Column} = @Id", id);

    /// <summary>Makes a guest account; the device must not have one.</summary>
    public static Account Create(SqliteConnection db, string deviceId, int now) => Create(db, now, "DeviceId", Digest(deviceId));

    /// <summary>Makes an account for somebody from elsewhere, who must not have one.</summary>
    internal static Account Create(SqliteConnection db, OutsideId id, int now) => Create(db, now, id.Column, id.Id);

    static Account Create(SqliteConnection db, int now, string column, string key)
    {
        var userId = Guid.NewGuid().ToString("N");
        var uiId = RandomNumberGenerator.GetInt32(100_000_000, int.MaxValue).ToString();
        db.Execute($"insert into Account (UserId, UiId, {column}, CreateTime) values (@userId, @uiId, @key, @now)", new { userId, uiId, key, now });
        return Find(db, userId)!;
    }

    /// <summary>From now on that id leads here, too.</summary>
    internal void Bind(SqliteConnection db, OutsideId id) =>
        db.Execute($"update Account set {id.Column} = @Id where UserId = @UserId", new { id.Id, UserId });

    static string Digest(string deviceId) =>
        deviceId.Length == 0 ? throw new RefusedException(EReturnCode.LOGIN_FAIL) : Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(deviceId)));

    /// <summary>What the replies to signing in and creating tell.</summary>
    public Payload Describe() => new Payload()
        .Value("user_id", UserId)
        .Value("ui_id", UiId)
        .Value("hasUser", HasUser)
        .Text("bind", new BindData { facebook = FacebookId != null, google = GoogleId != null })
        .Value("create_time", CreateTime);
}

sealed class AccountSchema : Schema
{
    public override string[] Steps =>
    [
        """
        create table Account (
            UserId text primary key,
            UiId text not null unique,
            DeviceId text unique,
            GoogleId text unique,
            FacebookId text unique,
            CreateTime integer not null,
            IsBlocked integer not null default 0,
            HasUser integer not null default 0
        )
        """,
    ];
}
