using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>The five who fight for somebody in the arena, always the same, by an idea that suits their leader's class.</summary>
public sealed class RivalTeam
{
    /// <summary>As written in content/server/teams.json: five classes, the leader's first, and for each the slots of its skills for five rounds.</summary>
    sealed record Idea(string name, List<EJob> jobs, List<string> plans);

    static readonly List<Idea> Ideas = Authored.Read<List<Idea>>("teams");

    const int MostSkills = 3;                                       // in a plan, like the player's

    readonly Idea _idea;

    RivalTeam(CastKnight leader)
    {
        _idea = Ideas.Find(idea => idea.jobs[0] == leader.job)!;
        Members.Add(leader);
        var number = Array.IndexOf(ArenaSeason.Knights, leader);
        foreach (var job in _idea.jobs.Skip(1))
        {
            var free = ArenaSeason.Knights.Where(knight => knight.job == job && !Members.Contains(knight)).ToList();
            Members.Add(free[number * 7 % free.Count]);
        }
    }

    /// <summary>The leader first.</summary>
    public List<CastKnight> Members { get; } = [];

    public static RivalTeam Of(CastKnight leader) => new(leader);

    /// <summary>As the player meets them.</summary>
    internal List<MatchRecord> Describe(Call call) => Describe(call.Tables, call.Own<Knight>().Level(call.Tables), PlanArena.StepsOf(call));

    /// <summary>
    /// All are as strong as their leader. They plan no further than the player may, and are hardly above the best players, but below those who have just begun.
    /// </summary>
    public List<MatchRecord> Describe(Tables tables, int playerLevel, int steps = ArenaTeam.Steps)
    {
        const int equalSteps = 4, equalSpeed = 5;                       // whoever is quicker begins, and wins too often
        var level = Math.Max(playerLevel + Math.Min(Members[0].ahead, steps - equalSteps), 1);
        var records = Members.ConvertAll(member => new Sheet(tables, member, level - member.ahead) { Speed = equalSpeed }.Fill(new MatchRecord()));
        var skills = records.ConvertAll(static record => Json.Read<Dictionary<string, SkillData>>(record.skill!)!);
        foreach (var (record, plan) in records.Zip(Plan(tables, skills, steps)))
        {
            var slots = plan.Where(static slot => slot > 0).Distinct().Concat([-1, -1, -1]).ToList();
            record.pvp_strategy = Json.Write(plan);
            record.battle = Json.Write(new BattleData { skill_01 = slots[0], skill_02 = slots[1], skill_03 = slots[2] });
        }
        return records;
    }

    /// <summary>
    /// The idea, as far as they have learnt it. Whoever can't pay for a skill uses the first one that it learnt, or one of its plan if that has three already.
    /// </summary>
    List<int[]> Plan(Tables tables, List<Dictionary<string, SkillData>> skills, int steps) =>
        ArenaPlans.Share(tables, skills, (member, round) =>
        {
            var plan = _idea.plans[member].Select(static slot => slot - '0').ToList();
            return round >= steps ? [] : plan.Append(1).Distinct().Count() <= MostSkills ? [plan[round], 1] : [plan[round], .. plan.Order()];
        });
}
