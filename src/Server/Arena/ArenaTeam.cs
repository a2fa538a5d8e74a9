using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Who fights for the player in the arena, how, and with what success.</summary>
public sealed class ArenaTeam
{
    public const int Size = 5, Steps = 5;

    /// <summary>The player's own knight first.</summary>
    public List<string> Members = [];

    /// <summary>For each of them the skill of each of five steps, by its slot.</summary>
    public Dictionary<string, List<int>> Plans = [];

    public int Score, Fights;

    /// <summary>The day whose reward was given.</summary>
    public int RewardedDay;

    /// <summary>The season in which the points were made; 0 before the first one.</summary>
    public int Season;

    /// <summary>The points with which the player left other seasons, and those whose end was paid: a clock that was wrong leads back to them.</summary>
    public Dictionary<int, int> Left = [];
    public HashSet<int> Paid = [];

    /// <summary>The opponents of a fight that is under way, the leader first.</summary>
    public List<string> Match = [];

    /// <summary>Since when they fight, in Unix seconds.</summary>
    public int MatchBegan;

    /// <summary>Whom the player met last.</summary>
    public string LastRival = "";

    public void Drop(string userId)
    {
        Members.Remove(userId);
        Plans.Remove(userId);
    }

    /// <summary>
    /// Keeps the plans of those who stay. The others take the lights that are left, for each of their skills in turn, as far as the player may plan.
    /// </summary>
    internal void Choose(Call call, List<string> members)
    {
        var people = members.OrderByDescending(Plans.ContainsKey).Select(member => Person.Get(call, member)).ToList();
        var open = PlanArena.StepsOf(call);
        var plans = ArenaPlans.Share(call.Tables, people.ConvertAll(static one => one.Skills), (one, step) =>
            Plans.TryGetValue(people[one].UserId, out var kept) ? [kept[step]] : step < open ? people[one].SkillsInTurn(one + step) : []);
        Members = members;
        Plans = members.ToDictionary(static member => member, member => plans[people.FindIndex(one => one.UserId == member)].ToList());
    }

    /// <summary>Ends the fight that is under way, if there is one.</summary>
    internal void Settle(Call call, bool isWon)
    {
        if (Match.Count == 0)
            return;

        var progress = call.Own<Progress>();
        var row = call.Tables.PvpRank.Get(Math.Max(ArenaBoard.Standing(call).Rank, 1)) ?? new();
        Score = Math.Max(Score + (isWon ? row.win : row.fail), 0);
        (LastRival, Match) = (Match[0], []);
        Fights++;
        if (!isWon)
            return;

        progress.ArenaWins++;
        progress.BestScore = Math.Max(progress.BestScore, Score);
        var order = ArenaBoard.Standing(call).Order;
        progress.BestPlace = progress.BestPlace == 0 ? order : Math.Min(progress.BestPlace, order);
        if (call.IsToday(RewardedDay))
            return;

        RewardedDay = call.Day;
        var gains = new Gains(call);
        gains.Coin(ItemCoinType.diamondFree, row.reward_diamondfree);
        gains.Coin(ItemCoinType.arena, row.reward_arena);
        gains.Coin(ItemCoinType.zel, VelmoraTableUtility.GetIntValue(call.Tables.Parameter, "VIP_GET_ZEL_4"));
    }
}
