using Velmora.Protocol;
using Velmora.Server;

namespace Velmora.Rules.Tests;

/// <summary>What decides a match in the arena should be its plans and its luck, no class and no team of the server's.</summary>
public sealed class ArenaFights
{
    const int Arena = 7000, Level = 30, Teams = 2000, Rounds = 30, Best = 100, Fights = 1000;

    readonly Rulebook _rules;
    readonly Parties _parties;
    readonly Fighters _fighters;

    public ArenaFights(Tables tables)
    {
        _rules = new Rulebook(tables);
        (_parties, _fighters) = (new Parties(_rules), new Fighters(_rules, static fault => throw new InvalidOperationException(fault)));
    }

    /// <summary>How often somebody wins of 100 matches.</summary>
    /// <param name="Apart">How far from 50 that may be.</param>
    public record Chance(string Name, float Wins, float Apart)
    {
        bool IsEven => MathF.Abs(Wins - 50) <= Apart;

        public virtual bool IsFair => IsEven;

        public override string ToString() => $"{Name}: {Wins:0.0}{(IsEven ? "" : $"   <- outside {50 - Apart:0} to {50 + Apart:0}")}";
    }

    /// <summary>Teams with somebody of a class against teams without.</summary>
    /// <param name="Best">Of the hundred random teams that win most, those with somebody of the class.</param>
    /// <param name="Work">What teams with the class deal and heal in a round, in per cent of what others do.</param>
    /// <param name="Usual">The same, as it was when the classes were last made equal.</param>
    public sealed record ClassChance(string Name, float Wins, int Best, float Work, float Usual) : Chance(Name, Wins, 2)
    {
        const int Least = 30, Most = 70;

        /// <summary>A main skill that is a third stronger adds 2.3 and more.</summary>
        const float MostChange = 1.5f;

        bool IsInDemand => Best is >= Least and <= Most;
        bool IsAsStrong => MathF.Abs(Work - Usual) <= MostChange;

        public override bool IsFair => base.IsFair && IsInDemand && IsAsStrong;

        public override string ToString() => $"{base.ToString()}   in {Best} of the best 100{(IsInDemand ? "" : $"   <- outside {Least} to {Most}")}"
            + $"   does {Work:0.0}{(IsAsStrong ? "" : $"   <- was {Usual:0.0}")}";
    }

    /// <summary>What a team with each class does. After a change that is meant, "bench arena" says what to write here.</summary>
    static readonly Dictionary<EJob, float> UsualWork = new()
    {
        [EJob.warrior] = 94.7f, [EJob.paladin] = 95.6f, [EJob.mage] = 102.4f, [EJob.necromancer] = 98.4f, [EJob.ranger] = 97.4f,
        [EJob.bard] = 109.9f, [EJob.fighter] = 97.9f, [EJob.assassin] = 95.9f, [EJob.priest] = 115.2f, [EJob.shaman] = 94.7f,
    };

    readonly record struct Match(bool IsWon, float Work);

    public static IEnumerable<EJob> Classes => Enum.GetValues<EJob>().Where(static job => job is >= EJob.warrior and <= EJob.shaman);

    /// <summary>Random teams, whose knights strike and use the two skills that they are wanted for most, in any order.</summary>
    public List<Chance> CompareClasses()
    {
        var dice = new Random(5);
        var teams = Enumerable.Range(0, Teams).Select(_ =>
        {
            var classes = Classes.ToArray();
            dice.Shuffle(classes);
            return (Classes: classes[..5].ToHashSet(),
                Sheets: classes[..5].Select(job => WithMainSkills(_parties.Sheet(job, Level, isOwn: false), dice)).ToList());
        }).ToList();
        var matches = Enumerable.Range(0, Teams * Rounds).AsParallel().AsOrdered().Select(match =>
        {
            var (first, round) = (match % Teams, match / Teams);
            var second = (first + 1 + round * 61) % Teams;
            return (First: first, Second: second, Result: Fight(teams[first].Sheets, teams[second].Sheets, round));
        }).ToList();
        var best = matches.GroupBy(static match => match.First).OrderByDescending(static team => team.Count(static match => match.Result.IsWon)).Take(Best)
            .Select(team => teams[team.Key].Classes).ToList();
        return [.. Classes.Select(job =>
        {
            var decided = matches.FindAll(match => teams[match.First].Classes.Contains(job) != teams[match.Second].Classes.Contains(job));
            var wins = decided.Count(match => teams[match.First].Classes.Contains(job) == match.Result.IsWon);
            var work = matches.ToLookup(match => teams[match.First].Classes.Contains(job), static match => match.Result.Work);
            return new ClassChance($"arena.class.{job}", 100f * wins / decided.Count, best.Count(team => team.Contains(job)),
                100 * work[true].Average() / work[false].Average(), UsualWork[job]);
        })];
    }

    /// <summary>The server's teams against each other. Each idea leads once for every class.</summary>
    public List<Chance> CompareIdeas()
    {
        const int apart = 5;
        var teams = Classes.Select(job => Read(RivalTeam.Of(Cast.All.First(knight => knight.job == job)).Describe(_rules.Tables, Level))).ToList();
        return [.. Classes.Select((job, number) => new Chance($"arena.idea.{job}", 100f / Fights * Enumerable.Range(0, Fights).AsParallel()
            .Count(fight => Fight(teams[number], teams[(number + 1 + fight % (teams.Count - 1)) % teams.Count], fight).IsWon), apart))];
    }

    /// <summary>How often a usual party wins against those who are so many levels ahead of others: the lower half of the board, then the upper one.</summary>
    public IEnumerable<(int Ahead, float Wins)> Climb()
    {
        var usual = Parties.Usual.Select(party => party.Select((job, place) => Planned(_parties.Sheet(job, Level, isOwn: place == 0))).ToList()).ToArray();
        foreach (var ahead in Cast.Crowd.Select(static knight => knight.ahead).Distinct().Where(static ahead => ahead % 3 == 0).Order())
        {
            var rivals = Cast.Crowd.Where(knight => knight.ahead == ahead)
                .Select(leader => Read(RivalTeam.Of(leader).Describe(_rules.Tables, Level))).ToArray();
            yield return (ahead, 100f / Fights * Enumerable.Range(0, Fights).AsParallel()
                .Count(fight => Fight(usual[fight % usual.Length], rivals[fight / 2 % rivals.Length], fight).IsWon));
        }
    }

    static List<KnightSheet> Read(List<MatchRecord> team) => team.ConvertAll(knight => KnightSheet.Opponent(knight, team[0].level));

    static KnightSheet WithMainSkills(KnightSheet knight, Random dice)
    {
        const int strike = 1;
        var skills = knight.Battle.ToIndexList().Skip(1).Prepend(strike).Distinct().Take(3).ToArray();
        dice.Shuffle(skills);
        return Planned(knight with { Battle = new BattleData { skill_01 = skills[0], skill_02 = skills[1], skill_03 = skills[2] } });
    }

    /// <summary>Its three skills in turn.</summary>
    static KnightSheet Planned(KnightSheet knight) =>
        knight with { Strategy = [knight.Battle.skill_01, knight.Battle.skill_02, knight.Battle.skill_03, knight.Battle.skill_01, knight.Battle.skill_02] };

    Match Fight(List<KnightSheet> team, List<KnightSheet> opponents, int seed)
    {
        var side = seed % 2 == 0 ? ObjectType.Knight : ObjectType.Enemy;
        var own = team.ConvertAll(knight => _fighters.Knight(knight, side: side));
        var others = opponents.ConvertAll(knight => _fighters.Knight(knight, side: side == ObjectType.Knight ? ObjectType.Enemy : ObjectType.Knight));
        var (first, second) = side == ObjectType.Knight ? (own, others) : (others, own);
        var battle = new Battle(new BattleSetup
        {
            Rules = _rules, Mode = new ArenaMode(_rules.Tables.Quest.Get(Arena)!, _rules.Tuning), Party = first,
            Random = new SeededRandom(seed), Stages = [BattleStage.Of(second)], Log = static _ => { }, LastRound = QuestFights.LastRound,
        });
        var records = new BattleRecords();
        battle.Open(records);
        while (battle.Act(Decision.Planned, records))
            records.Clear();
        return new Match(battle.State == BattleState.Won == (side == ObjectType.Knight),
            own.Sum(static knight => knight.Dealt + knight.Healed) / battle.CurRound);
    }
}
