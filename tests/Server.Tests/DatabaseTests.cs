/*
 * Checks that Database keeps or drops work as it is told and how it opens a damaged file. The work
 * passed to Run returns a result and a flag, and only true keeps its changes. The damage tests
 * copy an old save, overwrite bytes in it through Damage and then open it as a starting server
 * would.
 */
using Dapper;
using Microsoft.Data.Sqlite;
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
        // The account is created while the exception's message is being built, so the failure
        // comes after a write that has to be undone.
        Assert.ThrowsAny<Exception>(() => database.Run<int>(db => throw new InvalidOperationException(Account.Create(db, "b", now: 1).UserId)));
        Assert.Equal(0, Count());
        // The name "a" is free again because its first creation was not kept.
        database.Run(db => (Account.Create(db, "a", now: 1), true));
        Assert.Equal(1, Count());
    }

    [Fact]
    public void What_belongs_to_a_player_is_kept_until_the_account_goes()
    {
        using var database = new Database(_file);
        var owner = database.Run(db => (Account.Create(db, "device", now: 1), true));
        // Saves, then reads back through a second PlayerState, so the result comes from the
        // database and not from the first object's memory. With keep false the sum is still seen
        // inside the run: 5 + 2 gives 7, but the next call counts 5 + 1.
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
        // Deleting the account has to take its PlayerState rows along.
        database.Run(db => (db.Execute("delete from Account"), true));
        Assert.Equal(0, database.Run(db => (db.ExecuteScalar<int>("select count(*) from PlayerState"), false)));
    }

    [Theory]
    [InlineData("KeptReply")]
    [InlineData("KnightName")]
    [InlineData("StoreKey")]
    [InlineData("schema_step")]
    [InlineData("sqlite_autoindex_Account_1")]
    [InlineData("sqlite_autoindex_Account_1", 4080)]                        // a sound page that finds nobody
    public void A_damaged_page_that_holds_nothing_of_the_players_takes_nothing_from_them(string tree, int at = 0)
    {
        // Fills the page from the given place to its end: all 4096 bytes, or the last 16 when it
        // starts at 4080.
        var states = Damage(tree, [.. Enumerable.Repeat((byte)0xA5, 4096 - at)], at);
        var damaged = File.ReadAllBytes(_file);

        // The first start repairs the file and the second has to find it sound. A second repair
        // would leave another damaged copy and fail the Single below.
        for (var start = 0; start < 2; start++)
            using (var database = new Database(_file))
                Assert.Equal((states, 1, 1), database.Run(static db =>
                    ((States(db), db.ExecuteScalar<int>("select count(*) from KnightRank join KnightName using (UserId)"),
                        db.ExecuteScalar<int>("select count(*) from StoreKey")), false)));
        Assert.Equal(damaged, File.ReadAllBytes(Assert.Single(Directory.GetFiles(_folder.Path, "*.damaged"))));
    }

    /// <summary>The table's last page says that it holds no rows, or a page of a long text is empty: nothing fails when they are read.</summary>
    [Theory]
    [InlineData(10, 3, 2)]
    [InlineData(5, 0, 4096)]
    public void Players_who_are_not_all_found_are_not_taken_for_all(int page, int at, int length)
    {
        // The offset counts from the table's first page, so page 10 and place 3 hit two bytes in
        // the header of the tenth page after it.
        Damage("PlayerState", [.. Enumerable.Repeat((byte)0, length)], at: page * 4096 + at);
        Assert.Contains("冒險紀錄壞掉了", Assert.Throws<StartException>(() => new Database(_file)).Message);
        // The start fails without leaving a file, and so no empty save, at the usual place.
        Assert.False(File.Exists(_file));
    }

    /// <summary>Writes over the first page of a table or index of an old save.</summary>
    /// <returns>What its players have.</returns>
    string Damage(string tree, byte[] bytes, int at = 0)
    {
        File.Copy(TestServer.SaveOf("1.0.0"), _file);
        // Without pooling, Close really lets go of the file before it is overwritten as plain
        // bytes.
        using var db = new SqliteConnection($"Data Source={_file};Pooling=false");
        db.Execute("pragma journal_mode = wal");
        var (states, place) = (States(db), db.ExecuteScalar<int>("select rootpage from sqlite_master where name = @tree", new { tree }));
        db.Close();
        using var file = File.OpenWrite(_file);
        // SQLite numbers its pages from 1, so page 1 starts at byte 0.
        file.Position = (place - 1) * 4096 + at;
        file.Write(bytes);
        return states;
    }

    /// <summary>
    /// Sorted, so that two readings can be compared as text.
    /// </summary>
    static string States(SqliteConnection db) => string.Join('\n', db.Query<string>("select UserId || Part || Json from PlayerState order by 1"));
}
