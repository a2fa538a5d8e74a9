using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Who does what in each round of a match. All of a team share the lights of a round, and the points that they earn in it.</summary>
static class ArenaPlans
{
    static readonly string[] PointChances = ["2", "3", "4"];                // Parameter ids: per cent for one, two and three points a turn

    /// <summary>For each member the slot of its skill in every round: the first wish that it has learnt and can be paid, or a common attack.</summary>
    /// <param name="skills">Of each member; the first ones choose first.</param>
    /// <param name="wishes">What the member with that place would do in a round, by the slots of its skills.</param>
    public static List<int[]> Share(Tables tables, List<Dictionary<string, SkillData>> skills, Func<int, int, IEnumerable<int>> wishes)
    {
        var plans = skills.ConvertAll(static _ => new int[ArenaTeam.Steps]);
        for (var round = 0; round < ArenaTeam.Steps; round++)
        {
            var (lights, points) = (PlanArena.LightsOf(tables), PointsOf(tables));
            for (var member = 0; member < plans.Count; member++)
                plans[member][round] = wishes(member, round).FirstOrDefault(slot => Takes(skills[member].InSlot(slot), after: plans.Count - member - 1));

            bool Takes(SkillData skill, int after)
            {
                var cost = tables.Skill.Get(skill.id)?.energy ?? 0;
                var light = lights.FindLastIndex(light => light >= cost);
                if (skill.level == 0 || light < 0 || cost > Math.Max(points - after, 1))
                    return false;
                if (cost > 0)
                    lights.RemoveAt(light);
                points -= cost;
                return true;
            }
        }
        return plans;
    }

    /// <summary>What a team usually earns in a round. Each member leaves one for everybody who chooses after it.</summary>
    static int PointsOf(Tables tables) =>
        ArenaTeam.Size * PointChances.Select((chance, place) => (place + 1) * VelmoraTableUtility.GetIntValue(tables.Parameter, chance)).Sum() / 100;
}
