using Microsoft.Data.Sqlite;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>What a handler works with besides the request.</summary>
public sealed class Call(Realm realm, SqliteConnection db, Account? account)
{
    /// <summary>Inside the request's transaction.</summary>
    public SqliteConnection Db { get; } = db;

    /// <summary>Who is signed in.</summary>
    public Account Account => SignedIn ?? throw new RefusedException(EReturnCode.AUTH_SESSION_FAILED);

    public Tables Tables => realm.Tables;
    public ServerOptions Options => realm.Options;
    public bool InMaintenance => realm.InMaintenance;

    /// <summary>Unix seconds, the same throughout the request.</summary>
    public int Now { get; } = (int)realm.Options.Clock.GetUtcNow().ToUnixTimeSeconds();

    internal Account? SignedIn { get; private set; } = account;

    /// <summary>The session belongs to this account from now on, or to none.</summary>
    internal void SignIn(Account? account) => SignedIn = account;
}
