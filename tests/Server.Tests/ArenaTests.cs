/*
 * Takes a player through the arena and the leaderboards by the messages that a client sends. Each
 * test begins an adventure with a server of its own, uses Change to put the stored state where
 * weeks of play would have brought it, and then judges by the server's replies. Do demands that a
 * request is granted, while Try hands back the code of a refusal. Where the arena is needed, quest
 * 2068 has to be entered first, as it stays closed without it.
 */
using Velmora.Protocol;
using Xunit;

namespace Velmora.Server.Tests;

public class ArenaTests
{
    /// <summary>
    /// One request for all tests, the season's included, so nobody may change it.
    /// </summary>
    internal static readonly UStartPvp Start = new() { QuestId = 7000, MinusType = true };

    [Fact]
    public async Task A_fight_is_won_lost_or_left_and_moves_the_player_on_the_board()
    {
        using var player = await Adventure.Begin();
        Assert.Equal(EReturnCode.PVP_NOTOPENED, await player.Try(Start));
        player.Change<Progress>(progress => progress.Quests.Add(2068));
        // The arena is open now, but a result needs a fight that has been started.
        Assert.Equal(EReturnCode.PVP_NOTFOUND, await player.Try(new UPvpResult { Status = 1 }));

        var fight = await player.Do<DStartPvp>(Start);
        Assert.Equal((5, 1), (fight.FromValue<List<MatchRecord>>("match")!.Count, fight.userQuestCount!.Pvp![7000]));
        // The refusal leaves the fight open: once the clock has moved on, the same fight can be
        // won without a new start.
        Assert.Equal(EReturnCode.RETURN_FAIL, await player.Try(new UPvpResult { Status = 1 }));      // nobody wins that fast
        player.Fight();
        var won = await player.Do<DPvpResult>(new UPvpResult { Status = 1 });
        Assert.Equal((28, 1, 100), (won.Score, won.Count, won.Coins!["arena"]));
        // A single win puts the player neither first nor last.
        Assert.InRange(won.Order, 2, won.Total - 1);

        await player.Do<DStartPvp>(Start);
        await player.Do<DChkPvp>(new UChkPvp());
        await player.Do<DStartPvp>(Start);                                              // the one before counts as lost
        // A loss is accepted at once, with no time passed, unlike a win.
        await player.Do<DPvpResult>(new UPvpResult { Status = 0 });
        // The result has closed the fight, so the check that was granted above finds none now.
        Assert.Equal(EReturnCode.PVP_NOTFOUND, await player.Try(new UChkPvp()));
        await player.Do<DStartPvp>(Start);
        await player.Do<DStartPvp>(Start);
        // Five starts have been granted by now, whether won, lost or left, and the sixth is over
        // the day's limit. The refused start at the beginning didn't count.
        Assert.Equal(EReturnCode.QUEST_COUNT_LIMIT, await player.Try(Start));

        var board = await player.Do<DGetPvpData>(new UGetPvpData());
        Assert.Equal(Enumerable.Range(1, 50), board.Top!.Select(row => row.rank));
        Assert.Contains(board.Top49!.Concat(board.Top!), row => row.name == "顧湯的");
    }

    [Fact]
    public async Task Beginners_meet_teams_that_plan_no_further_than_they_may_and_are_weaker()
    {
        using var player = await Adventure.Begin();
        player.Change<Progress>(progress => progress.Quests.Add(2068));
        var level = 0;
        player.Change<Knight>(static knight => knight.Exp = 20_000);
        // The level follows from Exp and the tables, so it is read in a second Change, after the
        // first has been saved.
        player.Change<Knight>(knight => level = knight.Level(Adventure.Tables));

        var rivals = (await player.Do<DStartPvp>(Start)).FromValue<List<MatchRecord>>("match")!;
        Assert.All(rivals, rival =>
        {
            Assert.True(rival.level < level);
            // Only the first two rounds may hold a skill; from the third on there are common
            // attacks.
            Assert.All(Json.Read<int[]>(rival.pvp_strategy!)![2..], static slot => Assert.Equal(0, slot));
        });
    }

    [Fact]
    public async Task Nobody_meets_the_same_rival_twice_running()
    {
        using var player = await Adventure.Begin();
        player.Change<Progress>(progress => progress.Quests.Add(2068));

        var first = await player.Do<DStartPvp>(Start);
        await player.Do<DPvpResult>(new UPvpResult { Status = 0 });
        // With the count of fights back at 0, only the memory of the last rival can make the
        // second choice differ.
        player.Change<ArenaTeam>(static team => team.Fights = 0);                       // whose turn it is, is the same as before

        Assert.NotEqual(first.FromValue<string>("name"), (await player.Do<DStartPvp>(Start)).FromValue<string>("name"));
    }

    [Fact]
    public async Task The_boards_show_the_best_of_all_players()
    {
        using var player = await Adventure.Begin();
        using var other = await player.Server.SignIn("another device");
        await other.Send<DCreateUser>(new UCreateUser { Name = "續碗的", Job = EJob.bard, Appearance = new KnightData() });
        // The login serves only to learn the other's id, under which Change then finds that
        // player's state.
        player.Change<Knight>(static knight => (knight.Planted["str"], knight.Exp) = (99.01f, 100_000_000),
            (await other.Send<DLogin>(new ULogin { Device_ID = "another device" })).UserId);
        player.Change<Knight>(knight => knight.Planted["str"] = 99);
        player.Change<Progress>(progress => progress.Challenges[102] = new ChallengeData { quest = 4107, score = 700 });    // like many of higher level

        var boards = await player.Do<DGetLeaderboard>(new UGetLeaderboard { type = 1 });
        // The board shows hundredths as whole numbers, 99.01 as 9901 and 99 as 9900, so the least
        // step decides who leads.
        Assert.Equal([("續碗的", 9901), ("顧湯的", 9900)], boards.Attribute![0].data!.Take(2).Select(row => (row.name, row.score)));
        Assert.Equal(("顧湯的", 4107), (boards.Challenge![1].data![0].name, boards.Challenge[1].data![0].quest));
        var places = (await player.Do<DGetRecord>(new UGetRecord())).AttLeaaderboard!;
        Assert.Equal((2, 0), (places.Str, places.Int));
    }

    [Fact]
    public async Task Others_climb_and_fall_on_the_boards()
    {
        using var player = await Adventure.Begin();
        player.Change<Knight>(knight => knight.Exp = 100_000);
        // Asks the server anew at each call, so the two boards show the state before and after the
        // four days.
        async Task<List<LeaderboardUserData>> Strongest() => (await player.Do<DGetLeaderboard>(new UGetLeaderboard { type = 1 })).Attribute![0].data!;

        var before = await Strongest();
        player.Server.Clock.Pass(TimeSpan.FromDays(4));
        var after = await Strongest();
        Assert.All(new[] { before, after }, board => Assert.Equal(board.Select(row => row.score).OrderDescending(), board.Select(row => row.score)));
        // Whoever has left the board isn't found and doesn't count as moved. Of 50 rows, at least
        // 25 must still be there at another rank.
        var moved = before.Count(row => after.Find(later => later.name == row.name) is { } later && later.rank != row.rank);
        Assert.InRange(moved, before.Count / 2, before.Count);
        Assert.True(before.Take(10).Count(row => after.Take(40).Any(later => later.name == row.name)) >= 5);     // in steps, not by lot
    }

    [Fact]
    public async Task Every_attribute_is_a_contest()
    {
        using var player = await Adventure.Begin();
        player.Change<Knight>(knight => knight.Exp = 100_000_000);
        var boards = (await player.Do<DGetLeaderboard>(new UGetLeaderboard { type = 1 })).Attribute!;
        // Ten different scores at least, so that no board is one great tie. There is no upper
        // limit.
        Assert.All(boards, static board => Assert.InRange(board.data!.Select(static row => row.score).Distinct().Count(), 10, int.MaxValue));
    }

    [Fact]
    public async Task A_team_is_five_and_plans_within_its_lights()
    {
        using var player = await Adventure.Begin();
        foreach (var guest in new[] { "k0501", "k0601" })
            await player.Do<DSendInvitation>(new USendInvitation { UID = guest });
        // The player comes first, then the members in the order that the server lists them.
        string[] team = [player.Uid, .. (await player.Order()).Select(member => member.user_id)];
        Assert.Equal(EReturnCode.PARMETER_ERROR, await player.Try(new USetPvpMember { MemberList = Json.Write(team[..4]) }));
        // The same five are refused when the player stands last, so the order matters and not only
        // who is in it.
        Assert.Equal(EReturnCode.PARMETER_ERROR, await player.Try(new USetPvpMember { MemberList = Json.Write(team.Reverse()) }));
        var begun = (await player.Do<DSetPvpMember>(new USetPvpMember { MemberList = Json.Write(team) })).StrategyDic!;
        Assert.All(begun.Values, static plan => Assert.True(plan[0] > 0 && plan[1] > 0, "Nobody begins with common attacks alone."));
        var skills = (await player.Order()).ToDictionary(static member => member.user_id, static member => Json.Read<SkillParseData>(member.skill!)!.ToList());
        // The friend list leaves the player out, whose skills come from the player's own data.
        // Without them the cost lookup below would miss a key.
        skills[player.Uid] = (await player.Do<DGetUserData>(new UGetUserData())).Skill!.ToList();
        // Adds up what all five spend in the same round, for the first two rounds: costs of 2, 1,
        // 1, 1 and 1 make 6 and pass, five of 1 make 5, and anything dearer or cheaper fails.
        Assert.All([0, 1], step => Assert.InRange(begun.Sum(plan => Cost(skills[plan.Key][plan.Value[step]]!)), 5, 6));          // what five turns earn
        await player.Do<DSetPvpStrategy>(new USetPvpStrategy { StrategyList = Json.Write(begun) });

        static int Cost(SkillData skill) => Adventure.Tables.Skill.Get(skill.id)!.energy;
        // Gives all five the same steps, so a refusal comes from the steps and not from a missing
        // member.
        USetPvpStrategy Plan(params int[] steps) => new() { StrategyList = Json.Write(team.ToDictionary(id => id, _ => steps)) };
        await player.Do<DSetPvpStrategy>(Plan(1, 0, 0, 0, 0));
        Assert.Equal(EReturnCode.PARMETER_ERROR, await player.Try(Plan(7, 0, 0, 0, 0)));         // nobody has learnt that
        // Slot 1 was granted just before, so it is the length that is refused: a plan needs all
        // five rounds.
        Assert.Equal(EReturnCode.PARMETER_ERROR, await player.Try(Plan(1, 0)));

        await player.Do<DUnfriend>(new UUnfriend { UID = "k0501" });
        // Whoever is no longer a friend must also vanish from the stored plans, not just from the
        // list of friends.
        Assert.DoesNotContain("k0501", (await player.Do<DGetPvpData>(new UGetPvpData())).StrategyDic!.Keys);
    }
}
