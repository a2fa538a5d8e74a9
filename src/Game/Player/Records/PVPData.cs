using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The player's standing in the arena, as it was when the server was asked.</summary>
public sealed class PVPData
{
    const int BoardLength = 50, UpdateMinute = 5;

    public int Score, Rank, Order, Total, ResetCount, SeasonDays;

    /// <summary>User ids of the team, the player's own first.</summary>
    public List<string> MemberList = [];

    /// <summary>Skill indexes by user id.</summary>
    public Dictionary<string, List<int>> StrategyList = [];
    public List<PvpLeaderboardUserData> Top50 = [];

    /// <summary>Those around the player who are not among the first fifty.</summary>
    public List<PvpLeaderboardUserData> Top49InFront = [];
    public DGetPvpData? MainData;

    /// <summary>Unix seconds from which the server is asked again.</summary>
    public int NextUpdateTime;

    /// <summary>Something has changed: ask at the next look.</summary>
    public bool ForceUpdate;

    public PVPData() { }

    public PVPData(DGetPvpData reply)
    {
        (Score, Rank, Order, Total, ResetCount, SeasonDays) = (reply.Score, reply.Rank, reply.Order, reply.Total, reply.ResetCount, reply.SeasonDays);
        MemberList = reply.MemberList ?? [];
        foreach (var (uid, strategy) in reply.StrategyDic ?? [])
            if (PlayerData.instance.BattleDataOf(uid)?.ToIndexList() is { } skills)    // none for someone who has left the order
                StrategyList[uid] = strategy.ConvertAll(index => skills.Contains(index) ? index : 0);
        Top50 = reply.Top ?? [];
        Top49InFront = reply.Top49?.FindAll(place => place.rank > BoardLength) ?? [];
        MainData = reply;
        NextUpdateTime = NextUpdate();
    }

    public bool ReadyToUpdate => ForceUpdate || VelmoraFormula.UnixTimeNow() >= NextUpdateTime;

    /// <summary>Five past this hour, today or tomorrow.</summary>
    static int NextUpdate()
    {
        var now = Clock.LocalNow;
        var next = now.Date.AddHours(now.Hour).AddMinutes(UpdateMinute);
        if (now >= next)
            next = next.AddDays(1);
        return VelmoraFormula.UnixTimeNow() + (int)Math.Ceiling((next - now).TotalSeconds);
    }
}
