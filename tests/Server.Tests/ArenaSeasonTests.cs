/*
 * Plays a whole arena season through the server's messages and checks that scores, ranks, rewards
 * and the other players on the board move as they should. The season test sets the clock to a
 * season's first day, plays five matches a day for thirty days and then looks for the reward
 * letter. A second test lowers the score step by step to see each rank. AssertIsTeam examines
 * every team that the season test meets.
 */
using Velmora.Protocol;
using Xunit;

namespace Velmora.Server.Tests;

public class ArenaSeasonTests
{
    /// <summary>Thirty days of the server's clock with five matches each, of which the player wins four.</summary>
    [Fact]
    public async Task A_season_moves_everybody_and_pays_once()
    {
        using var player = await Adventure.Begin();
        player.Change<Progress>(static progress => progress.Quests.Add(2068));
        player.Change<Knight>(static knight => knight.Exp = 100_000);
        // Starting on the first day makes the thirtieth step of the clock land in the next season,
        // when the letter is due.
        SkipToNextSeason(player.Server.Clock);

        var (ranks, boards, met) = (new List<int>(), new List<Dictionary<string, int>>(), new HashSet<string>());
        for (var day = 0; day < 30; day++)
        {
            for (var match = 0; match < 5; match++)
            {
                var before = await player.Do<DGetPvpData>(new UGetPvpData());
                var opponents = await player.Do<DStartPvp>(ArenaTests.Start);
                met.Add(opponents.Name!);
                AssertIsTeam(opponents.FromValue<List<MatchRecord>>("match")!);
                // Read between start and result, so the difference below holds only what the
                // result pays.
                var coins = (await player.Do<DGetUserData>(new UGetUserData())).Coins!;
                player.Fight();
                var result = await player.Do<DPvpResult>(new UPvpResult { Status = match == 3 ? 0 : 1 });
                // The rank may still be below 1 before the first result; the row of rank 1 counts
                // then.
                var rank = Adventure.Tables.PvpRank.Get(Math.Max(before.Rank, 1))!;
                Assert.Equal(Math.Max(before.Score + (match == 3 ? rank.fail : rank.win), 0), result.Score);
                Assert.Equal(match == 0 ? rank.reward_arena : 0, result.Coins!["arena"] - coins["arena"]);     // the day's first win
            }
            var board = await player.Do<DGetPvpData>(new UGetPvpData());
            Assert.Equal(board.Top!.Select(static row => row.score).OrderDescending(), board.Top!.Select(static row => row.score));
            ranks.Add(board.Rank);
            // Throws if two on the board share a name, which the comparison between days relies
            // on.
            boards.Add(board.Top!.ToDictionary(static row => row.name, static row => row.score));
            player.Server.Clock.Pass(TimeSpan.FromDays(1));
        }

        Assert.True(ranks[0] <= 2 && ranks[^1] >= 6, $"The player's ranks were {string.Join(' ', ranks)}.");
        Assert.InRange(met.Count, 25, 150);
        // Pairs each day with the one before and counts rows whose score has changed. A name that
        // wasn't there yesterday yields 0 and so counts as changed.
        Assert.All(boards[1..].Zip(boards), static days =>
            Assert.InRange(days.First.Count(row => days.Second.GetValueOrDefault(row.Key) != row.Value), 15, 50));

        var letters = (await player.Do<DGetMessageList>(new UGetMessageList())).MessageList.Where(static mail => mail.subject!.StartsWith("不服場")).ToList();
        var after = await player.Do<DGetPvpData>(new UGetPvpData());
        Assert.Single(letters);
        // The letter pays for the rank read on the last day, before the clock moved on.
        Assert.Equal(Adventure.Tables.PvpRank.Get(ranks[^1])!.reward_arena * 3, letters[0].reward_data["coins"]["arena"]);
        Assert.True(after.Score > 0 && after.Order > 1);
    }

    [Fact]
    public async Task Ranks_are_spread_over_all_steps()
    {
        using var player = await Adventure.Begin();
        var seen = new SortedSet<int>();
        // Integer division takes off at least 1 each time, even from 19 to 18, and turns 1 into 0,
        // so the loop ends.
        for (var score = 4000; score > 0; score = score * 19 / 20)
        {
            player.Change<ArenaTeam>(team => team.Score = score);
            seen.Add((await player.Do<DGetPvpData>(new UGetPvpData())).Rank);
        }
        Assert.Equal(Enumerable.Range(1, 8), seen);
    }

    static void SkipToNextSeason(TestClock clock)
    {
        // A day begins at six in the morning UTC: at five on day 60 it is still day 59. A clock
        // already on a season's first day stays there.
        while (DateOnly.FromDateTime(clock.GetUtcNow().AddHours(-6).DateTime).DayNumber % 30 != 0)
            clock.Pass(TimeSpan.FromDays(1));
    }

    /// <summary>Five people, each with something to say and a plan that it can carry out, within the same lights as the player's.</summary>
    static void AssertIsTeam(List<MatchRecord> team)
    {
        int[] lights = [3, 2, 2, 1, 1];
        Assert.Equal(5, team.Select(static knight => knight.name).Distinct().Count());
        Assert.Single(team.Select(static knight => knight.level).Distinct());
        var plans = team.ConvertAll(static knight => Json.Read<List<int>>(knight.pvp_strategy!)!);
        Assert.All(plans, static plan => Assert.InRange(plan.Where(static slot => slot > 0).Distinct().Count(), 1, 3));       // no more than the player's
        for (var round = 0; round < 5; round++)
        {
            // Slots count from 0 and skill names from 1, so slot 3 reads skill_04. A plan shorter
            // than five rounds throws here.
            var skills = team.Zip(plans, (knight, plan) => Json.Read<Dictionary<string, SkillData>>(knight.skill!)![$"skill_{plan[round] + 1:00}"]).ToList();
            Assert.All(skills, static skill => Assert.True(skill.level > 0));
            // Compares the dearest skill with the highest light and so on down. Costs 1, 3, 1, 2,
            // 2 pass as 3, 2, 2, 1, 1, whereas 2, 2, 2, 2, 1 fail at the fourth.
            Assert.All(skills.Select(static skill => Adventure.Tables.Skill.Get(skill.id)!.energy).OrderDescending().Zip(lights),
                static cost => Assert.True(cost.First <= cost.Second));
        }
        Assert.All(team, static knight => Assert.NotEmpty(Json.Read<PoseDialogData>(knight.dialog!)!.Dialogs.Open!.Content!));
    }
}
