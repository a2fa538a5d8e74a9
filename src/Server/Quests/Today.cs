namespace Velmora.Server;

/// <summary>What the player did since six in the morning.</summary>
public sealed class Today : ITimed
{
    public int Day;

    /// <summary>Plays by quest id; challenges by their group.</summary>
    public Dictionary<int, int> Story = [], Islands = [], Challenges = [], Arena = [];

    /// <summary>Draws by product.</summary>
    public Dictionary<int, int> LuckyBags = [];

    /// <summary>How often others were asked for in a bar.</summary>
    public Dictionary<string, int> Rounds = [];

    /// <summary>Unix seconds of the last time.</summary>
    public int LastRound;

    public int ArenaResets;

    void ITimed.SetRight(Call call) => call.SetRight(ref LastRound);
}

static class TodayOfCall
{
    /// <summary>The player's day, a new one since six o'clock.</summary>
    public static Today Today(this Call call)
    {
        var today = call.Own<Today>();
        if (call.IsToday(today.Day))
            return today;

        if (today.Day > 0)
            Morning.Come(call);
        (today.Day, today.Story, today.Islands, today.Challenges, today.Arena) = (call.Day, [], [], [], []);
        (today.LuckyBags, today.Rounds, today.ArenaResets, today.LastRound) = ([], [], 0, 0);
        return today;
    }
}
