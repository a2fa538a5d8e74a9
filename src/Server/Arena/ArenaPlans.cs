using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Who does what in each round of a match. All of a team share the lights of a round.</summary>
static class ArenaPlans
{
    /// <summary>For each member the slot of its skill in every round: the first wish that it has learnt and that finds a light, or a common attack.</summary>
    /// <param name="skills">Of each member; the first ones choose first.</param>
    /// <param name="wishes">What the member with that place would do in a round, by the slots of its skills.</param>
    public static List<int[]> Share(Tables tables, List<Dictionary<string, SkillData>> skills, Func<int, int, IEnumerable<int>> wishes)
    {
        var plans = skills.ConvertAll(static _ => new int[ArenaTeam.Steps]);
        for (var round = 0; round < ArenaTeam.Steps; round++)
        {
            var lights = PlanArena.LightsOf(tables);
            for (var member = 0; member < plans.Count; member++)
                plans[member][round] = wishes(member, round).FirstOrDefault(slot => Takes(skills[member].InSlot(slot)));

            bool Takes(SkillData skill)
            {
                var cost = tables.Skill.Get(skill.id)?.energy ?? 0;
                var light = lights.FindLastIndex(light => light >= cost);
                if (skill.level == 0 || light < 0)
                    return false;
                if (cost > 0)
                    lights.RemoveAt(light);
                return true;
            }
        }
        return plans;
    }
}
