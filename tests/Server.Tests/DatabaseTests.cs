using Dapper;
using Velmora.Engine.Tests;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Server.Tests;

public sealed class DatabaseTests : IDisposable
{
    readonly TemporaryFolder _folder = new();
    readonly string _file;

    public DatabaseTests() => _file = Path.Combine(_folder.Path, "knights.db");

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void Work_that_is_not_kept_or_fails_leaves_nothing()
    {
        using var database = new Database(_file);
        int Count() => database.Run(db => (db.ExecuteScalar<int>("select count(*) from Account"), false));

        database.Run(db => (Account.Create(db, "a", now: 1), false));
        Assert.ThrowsAny<Exception>(() => database.Run<int>(db => throw new InvalidOperationException(Account.Create(db, "b", now: 1).UserId)));
        Assert.Equal(0, Count());
        database.Run(db => (Account.Create(db, "a", now: 1), true));
        Assert.Equal(1, Count());
    }

    [Fact]
    public void What_belongs_to_a_player_is_kept_until_the_account_goes()
    {
        using var database = new Database(_file);
        var owner = database.Run(db => (Account.Create(db, "device", now: 1), true));
        int Money(int add, bool keep = true) => database.Run(db =>
        {
            var state = new PlayerState(db, owner.UserId);
            state.Get<Purse>().Add(ItemCoinType.money, add);
            state.Save();
            return (new PlayerState(db, owner.UserId).Get<Purse>()[ItemCoinType.money], keep);
        });

        Assert.Equal(5, Money(5));
        Assert.Equal(7, Money(2, keep: false));
        Assert.Equal(6, Money(1));
        database.Run(db => (db.Execute("delete from Account"), true));
        Assert.Equal(0, database.Run(db => (db.ExecuteScalar<int>("select count(*) from PlayerState"), false)));
    }
}
