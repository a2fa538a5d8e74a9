/*
 * Checks that state kept by an earlier version can still be read and played on with. The first
 * test takes each row of PlayerState, reads its JSON into the class that the row names, writes it
 * again and has AssertHolds compare the two value by value. The second goes on with the same save
 * through ordinary requests, which also covers what was still open in it, such as a battle and a
 * climb.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Dapper;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Server.Tests;

/// <summary>What players kept with earlier versions: tests/Saves holds a folder for each, made by playing it and never changed since.</summary>
public class OldSaveTests
{
    /// <summary>A renamed class or field, or one of another kind, needs a step in a <see cref="Schema"/> that rewrites what is kept.</summary>
    [Theory]
    [InlineData("1.0.0")]
    public void Every_value_is_still_read(string version)
    {
        using var server = new TestServer(save: version);
        using var database = new Database(Path.Combine(server.Folder, "server", "knights.db"));
        foreach (var (part, kept) in database.Run(db => (db.Query<(string, string)>("select Part, Json from PlayerState").ToList(), false)))
        {
            // Single fails for two matches as well as for none, so the simple name of a kept class
            // has to be unique in the whole assembly, nested types included.
            var type = Assert.Single(typeof(PlayerState).Assembly.GetTypes(), type => type.Name == part);
            // A field that the class no longer has is missing from the text written here, which is
            // how a renaming shows.
            AssertHolds(part, JsonNode.Parse(kept), JsonNode.Parse(Json.Write(JsonSerializer.Deserialize(kept, type, Json.Options))));
        }
    }

    static void AssertHolds(string path, JsonNode? old, JsonNode? present)
    {
        switch (old, present)
        {
            case (JsonObject values, JsonObject read):
                // Only the old names are walked: fields added since then pass unseen, while a
                // missing one comes back as null and fails unless the old value was null too.
                foreach (var (name, value) in values)
                    AssertHolds($"{path}.{name}", value, read[name]);
                break;
            case (JsonArray values, JsonArray read):
                Assert.Equal(values.Count, read.Count);
                for (var place = 0; place < values.Count; place++)
                    AssertHolds($"{path}[{place}]", values[place], read[place]);
                break;
            // Also takes pairs of different kinds, such as an object that is now read as a list,
            // and fails them.
            default:
                Assert.True(JsonNode.DeepEquals(old, present), $"{path} was {old} and is read as {present}.");
                break;
        }
    }

    [Fact]
    public async Task A_player_goes_on_where_the_first_version_ended()
    {
        using var player = await Adventure.GoOn("1.0.0", TimeSpan.FromHours(27));
        var state = await player.Do<DSceneLogin>(new USceneLogin());
        Assert.Equal(("顧湯的", EJob.mage, 200_024, 998_960),
            (state.userData!.Name, state.userData.KnightData!.Job, state.userData.Exp, state.userData.Coins!["diamondFree"]));
        Assert.Equal((1, 2), (state.userRecord!.Mainstory!.round, state.userData.Contract!.Count));

        var order = (await player.Do<DSceneFriend>(new USceneFriend())).friendList!.Members<FriendRecord>();
        Assert.Equal(("k0101", 350, true), (order[0].user_id, order[0].friendship, order[0].message));
        Assert.Equal(3, (await player.Do<DReceiveMessage>(new UReceiveMessage { FriendId = "k0101" })).NewMsgList!.Count);
        Assert.Equal(["你的傘", "勾！"], (await player.Do<DGetMessageList>(new UGetMessageList())).MessageList.Select(mail => mail.subject));
        Assert.Equal([1, 0, 0, 0, 0], (await player.Do<DGetPvpData>(new UGetPvpData())).StrategyDic![player.Uid]);

        // No request that starts anything goes before these four, so what they finish has to come
        // out of the save.
        await player.Do<DFurnaceGetForging>(new UFurnaceGetForging { Seat_Uid = 0 });
        await player.Do<DBattleResult>(new UBattleResult { QuestId = 2018, DestroyField = "[]", MemberList = $"[\"{player.Uid}\"]", DeathList = "[]" });
        await player.Do<DChallengeResult>(new UChallengeResult { QuestId = 4002, Data = """{"quest_id":4002,"monster_num":0}""" });
        await player.Do<DPvpResult>(new UPvpResult { Status = 1 });

        using var other = await player.Server.SignIn("another device");
        Assert.Equal(EReturnCode.USERNAME_ERROR,
            (await other.Send<DCreateUser>(new UCreateUser { Name = "顧湯的", Job = EJob.mage, Appearance = new KnightData() })).ReturnCode);
    }
}
