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

    /// <summary>The opponents of a fight that is under way, the leader first.</summary>
    public List<string> Match = [];

    /// <summary>Since when they fight, in Unix seconds.</summary>
    public int MatchBegan;

    public void Drop(string userId)
    {
        Members.Remove(userId);
        Plans.Remove(userId);
    }

    /// <summary>Keeps the plans of those who stay; the others begin with common attacks.</summary>
    internal void Choose(IEnumerable<string> members)
    {
        Members = [.. members];
        Plans = Members.ToDictionary(member => member, member => Plans.GetValueOrDefault(member) ?? [.. new int[Steps]]);
    }

    /// <summary>Ends the fight that is under way, if there is one.</summary>
    internal void Settle(Call call, bool isWon)
    {
        if (Match.Count == 0)
            return;

        var progress = call.Own<Progress>();
        var row = call.Tables.PvpRank.Get(Math.Max(ArenaBoard.Standing(call).Rank, 1)) ?? new();
        Score = Math.Max(Score + (isWon ? row.win : row.fail), 0);
        Match = [];
        Fights++;
        if (!isWon)
            return;

        progress.ArenaWins++;
        progress.BestScore = Math.Max(progress.BestScore, Score);
        var order = ArenaBoard.Standing(call).Order;
        progress.BestPlace = progress.BestPlace == 0 ? order : Math.Min(progress.BestPlace, order);
        if (RewardedDay == call.Day)
            return;

        RewardedDay = call.Day;
        var gains = new Gains(call);
        gains.Coin(ItemCoinType.diamondFree, row.reward_diamondfree);
        gains.Coin(ItemCoinType.arena, row.reward_arena);
        gains.Coin(ItemCoinType.zel, VelmoraTableUtility.GetIntValue(call.Tables.Parameter, "VIP_GET_ZEL_4"));
    }
}
