using Velmora.Builder.Bundles;
using Velmora.Game;
using Velmora.Protocol;
using Velmora.Rules.Tests;
using Velmora.Rules;
using Velmora.Server;

namespace Velmora.Bench;

/// <summary>Whether matches in the arena are fair: all ideas of the server's teams against each other, and random teams of all classes.</summary>
static class ArenaBench
{
    const int Level = 30, Fights = 200, RandomTeams = 2000, Rounds = 30, Best = 100;

    public static int Run()
    {
        var tables = Tables.Load(Path.Combine(Repository.Root, "content", "tables"));
        CompareIdeas(tables);
        Climb(tables);
        CompareClasses(tables);
        return 0;
    }

    /// <summary>Each leads once for every class. Equal teams win half of their matches.</summary>
    static void CompareIdeas(Tables tables)
    {
        var teams = Enum.GetValues<EJob>().Where(static job => job is >= EJob.warrior and <= EJob.shaman)
            .Select(job => Read(RivalTeam.Of(Cast.All.First(knight => knight.job == job)).Describe(tables, Level))).ToList();
        foreach (var (number, team) in teams.Index())
        {
            var wins = Enumerable.Range(0, Fights * (teams.Count - 1)).AsParallel()
                .Count(fight => Wins(tables, team, teams[(number + 1 + fight % (teams.Count - 1)) % teams.Count], fight));
            Console.WriteLine($"arena.idea.{(EJob)(number + 1)}: {100f * wins / (Fights * (teams.Count - 1)):0}");
        }
    }

    /// <summary>How often a usual party wins against those who are so many levels ahead of others: the lower half of the board, then the upper one.</summary>
    static void Climb(Tables tables)
    {
        var parties = new Parties(new Rulebook(tables));
        var usual = Parties.Usual.Select(party => party.Select((job, place) => Planned(parties.Sheet(job, Level, isOwn: place == 0))).ToList()).ToArray();
        foreach (var ahead in Cast.Crowd.Select(static knight => knight.ahead).Distinct().Where(static ahead => ahead % 3 == 0).Order())
        {
            var rivals = Cast.Crowd.Where(knight => knight.ahead == ahead).Select(leader => Read(RivalTeam.Of(leader).Describe(tables, Level))).ToArray();
            var wins = Enumerable.Range(0, Fights * 2).AsParallel()
                .Count(fight => Wins(tables, usual[fight % usual.Length], rivals[fight / 2 % rivals.Length], fight));
            Console.WriteLine($"arena.ahead.{ahead}: {100f * wins / (Fights * 2):0}");
        }
    }

    static List<KnightSheet> Read(List<MatchRecord> team) => team.ConvertAll(knight => KnightSheet.Opponent(knight, team[0].level));

    /// <summary>Of a hundred teams that win most, how many have somebody of each class.</summary>
    static void CompareClasses(Tables tables)
    {
        var (dice, parties) = (new Random(5), new Parties(new Rulebook(tables)));
        var teams = Enumerable.Range(0, RandomTeams).Select(_ =>
        {
            var classes = Enumerable.Range(1, 10).Select(static job => (EJob)job).ToArray();
            dice.Shuffle(classes);
            return (Classes: classes[..5], Sheets: classes[..5].Select(job => Planned(parties.Sheet(job, Level, isOwn: false))).ToList());
        }).ToList();
        var best = teams.AsParallel()
            .Select((team, number) => (team.Classes, Wins: Enumerable.Range(1, Rounds)
                .Count(round => Wins(tables, team.Sheets, teams[(number + round * 61) % RandomTeams].Sheets, round))))
            .OrderByDescending(static team => team.Wins).Take(Best).ToList();
        for (var job = EJob.warrior; job <= EJob.shaman; job++)
            Console.WriteLine($"arena.class.{job}: {best.Count(team => team.Classes.Contains(job))}");
    }

    /// <summary>Its three skills in turn.</summary>
    static KnightSheet Planned(KnightSheet knight) =>
        knight with { Strategy = [knight.Battle.skill_01, knight.Battle.skill_02, knight.Battle.skill_03, knight.Battle.skill_01, knight.Battle.skill_02] };

    static bool Wins(Tables tables, List<KnightSheet> team, List<KnightSheet> opponents, int seed)
    {
        var rules = new Rulebook(tables);
        var fighters = new Fighters(rules, static fault => throw new InvalidOperationException(fault));
        var (first, second) = seed % 2 == 0 ? (team, opponents) : (opponents, team);
        var battle = new Battle(new BattleSetup
        {
            Rules = rules, Mode = new ArenaMode(tables.Quest.Get(7000)!, rules.Tuning), Party = first.ConvertAll(knight => fighters.Knight(knight)),
            Random = new SeededRandom(seed),
            Stages = [BattleStage.Of(second.ConvertAll(knight => fighters.Knight(knight, side: ObjectType.Enemy)))], Log = static _ => { },
            LastRound = QuestFights.LastRound,
        });
        var records = new BattleRecords();
        battle.Open(records);
        while (battle.Act(Decision.Planned, records))
            records.Clear();
        return battle.State == BattleState.Won == (seed % 2 == 0);
    }
}
