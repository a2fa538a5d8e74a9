using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// The board on the square, with the names of the strongest. They are new once a day.
public partial class TownScene
{
    const string LEADERBOARD_UPDATE_TIME = "LEADERBOARD_UPDATE_TIME";
    const int OneDay = 24 * 60 * 60;
    const float Patience = 2;                                       // seconds; the square doesn't wait longer for names

    static readonly Vector3 MarkHeight = new(0, 3.1f, 0);

    /// <summary>The board.</summary>
    public ModelButton? LeaderboardTrans;

    IEnumerator GetLeaderboardData()
    {
        var isNewDay = VelmoraFormula.HasCome(Preferences.GetInt(LEADERBOARD_UPDATE_TIME), OneDay);
        if (!IsPlain)
            PromptCacheMgr.Instance.SetPrompt(PromptSet.Leaderboard_Updated, false);            // names are news on one visit only
        if (PlayerData.instance.Leaderboard is not null && !isNewDay)
            yield break;
        var isAnswered = false;
        VelmoraMessageMgr.RequestApi<DGetLeaderboard>("leaderboard/2", reply =>
        {
            isAnswered = true;
            if (reply.Attribute is not { } names)
                return;                                             // asked again at the next visit
            PlayerData.instance.Leaderboard = names;
            if (isNewDay)
                PromptCacheMgr.Instance.SetPrompt(PromptSet.Leaderboard_Updated, true);
            Preferences.Set(LEADERBOARD_UPDATE_TIME, NextRenewal());
        });
        var latest = GameTime.RealSinceStart + Patience;
        yield return Wait.Until(() => isAnswered || GameTime.RealSinceStart > latest);
    }

    /// <summary>In Unix seconds.</summary>
    static int NextRenewal()
    {
        var now = Clock.LocalNow;
        var renewal = now.Date.AddHours((int)(VelmoraTable.Parameter.Get(LEADERBOARD_UPDATE_TIME)?.value ?? 0));
        return VelmoraFormula.UnixTime((now >= renewal ? renewal.AddDays(1) : renewal) - (now - Clock.UtcNow));
    }

    void UpdateLeaderboardMark()
    {
        if (LeaderboardTrans is not null)
            PromptCacheMgr.Instance.UpdatePromptMark(PromptGet.Leaderboard, LeaderboardTrans.Object, MarkHeight);
    }

    public void OnClickLeaderboard() => Run(StartGoto(new("UILeaderboard")));
}
