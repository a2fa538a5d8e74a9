/*
 * Answers the player's arena requests: reading the standing, choosing the team, planning skills
 * for each step and paying for more fights. GetArena goes through call.Arena(), which settles an
 * ended season, while choosing and planning take the stored ArenaTeam as it is. Plans are accepted
 * only for exactly the members already stored there, so a new team has to be chosen before it is
 * planned.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>All about the player's standing in the arena, its team and the board.</summary>
sealed class GetArena : Handler<UGetPvpData>
{
    protected override Reply Handle(UGetPvpData request, Call call)
    {
        // Has to come before the board is read, since it may post the season's reward and halve
        // the score.
        var team = call.Arena();
        if (team.Members.Count == 0)
            team.Choose(call, [call.Account.UserId]);

        var (top, ahead) = ArenaBoard.Rows(call);
        return ArenaBoard.Describe(call, new Payload())
            .Text("member", team.Members).Text("strategy", team.Plans).Value("reset_count", call.Today().ArenaResets)
            .Value("season_days", ArenaSeason.DaysLeft(call.Day)).Text("top", top).Text("top_49", ahead);
    }
}

sealed class ChooseArenaTeam : Handler<USetPvpMember>
{
    protected override Reply Handle(USetPvpMember request, Call call)
    {
        var (team, chosen) = (call.Own<ArenaTeam>(), Parse<List<string>>(request.MemberList));
        // A repeated id lowers the distinct count and fails; the player's own knight must lead.
        if (chosen.Count != ArenaTeam.Size || chosen.Distinct().Count() != ArenaTeam.Size || chosen[0] != call.Account.UserId
            || !chosen.TrueForAll(id => Person.Find(call, id) != null))
            return EReturnCode.PARMETER_ERROR;

        team.Choose(call, chosen);
        return new Payload().Text("member", team.Members).Text("strategy", team.Plans);
    }
}

/// <summary>Plans which skill each knight uses at each step, within the lights that a step has.</summary>
sealed class PlanArena : Handler<USetPvpStrategy>
{
    static readonly string[] Lights = ["107", "108", "109", "110", "111"];

    /// <summary>What the skills of one step may cost, the highest first.</summary>
    public static List<int> LightsOf(Tables tables) => [.. Lights.Select(light => VelmoraTableUtility.GetIntValue(tables.Parameter, light)).OrderDescending()];

    /// <summary>How many steps a player of that rank plans.</summary>
    public static int StepsOf(Call call) => call.Tables.PvpRank.Get(Math.Max(ArenaBoard.Standing(call).Rank, 1))?.macro_skill ?? 0;

    protected override Reply Handle(USetPvpStrategy request, Call call)
    {
        var (team, plans) = (call.Own<ArenaTeam>(), Parse<Dictionary<string, List<int>>>(request.StrategyList));
        // Order of members is free. The length check keeps the indexing by step below in range.
        if (!plans.Keys.ToHashSet().SetEquals(team.Members) || plans.Values.Any(plan => plan.Count != ArenaTeam.Steps))
            return EReturnCode.PARMETER_ERROR;

        var people = plans.Keys.ToDictionary(id => id, id => Person.Get(call, id));
        // Slot 0 passes without a skill; 1 to 7 need one that is learnt. The range is tested
        // before InSlot is asked.
        if (plans.Any(plan => plan.Value.Exists(slot => slot is < 0 or > 7 || slot > 0 && people[plan.Key].Skills.InSlot(slot).level == 0)))
            return EReturnCode.PARMETER_ERROR;

        var lights = LightsOf(call.Tables);
        for (var step = 0; step < ArenaTeam.Steps; step++)
        {
            var costs = plans.Select(plan => call.Tables.Skill.Get(people[plan.Key].Skills.InSlot(plan.Value[step]).id)?.energy ?? 0).OrderDescending();
            // Both lists run from the highest down, so if any pairing fits, this one does. With
            // limits 3, 2, 1, costs 2, 2, 1 pass, but 3, 3, 0 fail at the second pair.
            if (costs.Zip(lights).Any(pair => pair.First > pair.Second))
                return EReturnCode.PARMETER_ERROR;
        }

        var open = StepsOf(call);
        // Steps not yet open keep their stored slots: with 3 open of 5, the first three are
        // replaced and the last two stay.
        foreach (var (id, plan) in plans)
            team.Plans[id] = [.. plan.Take(open), .. team.Plans[id].Skip(open)];
        return Reply.Done;
    }
}

/// <summary>More fights today, each time for more diamonds.</summary>
sealed class ResetArena : Handler<UResetPvp>
{
    protected override Reply Handle(UResetPvp request, Call call)
    {
        var today = call.Today();
        // The price is taken before the count rises: at a base of 50, resets cost 50, 100, 150.
        // Pay throws when there is too little, so nothing below is reached.
        call.Own<Purse>().Pay(ItemCoinType.diamond, VelmoraTableUtility.GetIntValue(call.Tables.Parameter, "120") * (today.ArenaResets + 1));
        today.ArenaResets++;
        today.Arena.Clear();
        today.Arena[StartArena.Quest] = 0;
        return new Payload().Text("coins", call.Own<Purse>().Coins).Value("reset_count", today.ArenaResets).Value("userQuestCount", GetPlays.Describe(call));
    }
}
