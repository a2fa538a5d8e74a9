/*
 * Gives typed access to the arena replies. Each class hands its message mode to the base and
 * exposes entries of the reply through properties that call a base reader on access, so no state
 * is kept here. The season data and the match result share one base for the standing and add their
 * own keys to it.
 */
namespace Velmora.Protocol;

/// <summary>The player's standing in the arena.</summary>
public abstract class DArenaStanding(int mode) : DMessageBase(mode)
{
    public int Score => ToInteger("score");
    public int Count => ToInteger("count");
    public int Rank => ToInteger("rank");
    public int Order => ToInteger("order");
    public int Total => ToInteger("total");
}

public sealed class DGetPvpData() : DArenaStanding(MessageMode.D_GET_PVP_DATA)
{
    public List<string>? MemberList => FromText<List<string>>("member");
    /// <summary>
    /// Maps a string key to a list of integers, the shape USetPvpStrategy sends: {"u1":[2,0]} gives
    /// one entry, "u1", whose list keeps the order 2, 0.
    /// </summary>
    public Dictionary<string, List<int>>? StrategyDic => FromText<Dictionary<string, List<int>>>("strategy");
    public int ResetCount => ToInteger("reset_count");

    /// <summary>Until the season ends, today counted.</summary>
    public int SeasonDays => ToInteger("season_days");
    public List<PvpLeaderboardUserData>? Top => FromText<List<PvpLeaderboardUserData>>("top");
    /// <summary>
    /// Read from its own key, not cut from Top, so either list can be null without the other.
    /// </summary>
    public List<PvpLeaderboardUserData>? Top49 => FromText<List<PvpLeaderboardUserData>>("top_49");
}

public sealed class DSetPvpMember() : DMessageBase(MessageMode.D_SET_PVP_MEMBER)
{
    public List<string>? MemberList => FromText<List<string>>("member");
    public Dictionary<string, List<int>>? StrategyDic => FromText<Dictionary<string, List<int>>>("strategy");
}

public sealed class DSetPvpStrategy() : DMessageBase(MessageMode.D_SET_PVP_STRATEGY);

/// <summary>The opponents stand under "match", a plain list of MatchRecord.</summary>
public sealed class DStartPvp() : DMessageBase(MessageMode.D_START_PVP)
{
    public string? Name => Text("name");
    public int Rank => ToInteger("rank");
    public int Score => ToInteger("score");
    public List<ItemData>? Items => FromText<List<ItemData>>("items");
    /// <summary>
    /// A nested reply, not a plain record: its lists are read through DGetQuestCount's own
    /// properties, where a missing list means no change.
    /// </summary>
    public DGetQuestCount? userQuestCount => SubReply<DGetQuestCount>("userQuestCount");
}

public sealed class DPvpResult() : DArenaStanding(MessageMode.D_PVP_RESULT)
{
    public Dictionary<string, int>? Coins => FromText<Dictionary<string, int>>("coins", "can't get Coins");
}

/// <summary>The opponents stand under "match", a plain list of MatchRecord.</summary>
public sealed class DChkPvp() : DMessageBase(MessageMode.D_CHK_PVP)
{
    /// <summary>
    /// This class does not derive from DArenaStanding, so the rank comes alone, without score,
    /// order or total.
    /// </summary>
    public int Rank => ToInteger("rank");
}

public sealed class DResetPvp() : DMessageBase(MessageMode.D_RESET_PVP)
{
    public Dictionary<string, int>? Coins => FromText<Dictionary<string, int>>("coins", "can't get Coins");
    public int ResetCount => ToInteger("reset_count");
    public DGetQuestCount? userQuestCount => SubReply<DGetQuestCount>("userQuestCount");
}
