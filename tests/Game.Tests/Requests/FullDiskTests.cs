/*
 * Checks that a battle reward the server could not write down is given once, after a second
 * attempt. Fill makes writing fail, the result of the battle is sent and the player is told of the
 * full disk; then Fill lifts the block and the player reconnects.
 */
using Dapper;
using Microsoft.Data.Sqlite;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class FullDiskTests : JourneyTest
{
    /// <summary>The server's database takes nothing any more, as on a full disk: a row after the last possible one fails in the same way.</summary>
    void Fill(bool isFull)
    {
        using var database = new SqliteConnection($"Data Source={Path.Combine(Folder, "server", "knights.db")};Pooling=False");
        // An autoincrement id must exceed all before it, and nothing exceeds long.MaxValue, so
        // SQLite reports a full database. The trigger passes this on to every insert into
        // PlayerState. Table Last stays when the trigger is dropped, so a database can be filled
        // only once.
        database.Execute(isFull
            ? $"create table Last (Id integer primary key autoincrement); insert into Last values ({long.MaxValue}); "
            + $"create trigger Full before insert on PlayerState begin insert into Last (Id) values (null); end"
            : "drop trigger Full");
    }

    [Fact]
    public void A_reward_waits_until_there_is_room_and_comes_once()
    {
        Expect("ReturnCode: 2");
        BeginAs("亞瑟");
        var diamonds = PlayerData.instance.DiamondFree;
        Ask<DStartBattle>(done => VelmoraMessageMgr.RequestStartBattle(new UStartBattle { QuestId = 99, MinusCount = true }, done));
        var results = new List<EReturnCode>();

        Fill(isFull: true);
        VelmoraMessageMgr.RequestBattleResult(new UBattleResult { QuestId = 99, DestroyField = "[]", MemberList = Json.Write(new[] { PlayerData.instance.Uid }),
            DeathList = "[]" },
            reply => results.Add(reply.ReturnCode));
        Player.WaitToSee("磁碟滿了");
        Assert.Empty(results);

        Fill(isFull: false);
        Player.Tap("重新連線");
        Player.WaitFor(() => results.Count > 0, "the reward");
        Assert.Equal([EReturnCode.RETURN_SUCCESS], results);
        Assert.Equal(diamonds + 10, PlayerData.instance.DiamondFree);
        // Asks the server as well: a reward booked twice would show here as 20 more instead of 10.
        Assert.Equal(diamonds + 10, Ask<DGetUserData>(done => VelmoraMessageMgr.RequestGetUserData(new(), done)).Coins!["diamondFree"]);
    }
}
