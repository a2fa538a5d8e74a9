using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Ends a climb on the server, which pays for it.</summary>
static class ClimbEnd
{
    /// <param name="questId">The quest at which it ended.</param>
    /// <param name="report">See <see cref="Rules.BattleReports"/>.</param>
    /// <param name="show">Tells the player what came of it.</param>
    public static void Report(int questId, string report, Action<DChallengeResult> show) =>
        VelmoraMessageMgr.RequestChallengeResult(new UChallengeResult { QuestId = questId, Data = report }, reply =>
        {
            show(reply);
            VelmoraMessageMgr.RequestChkChallenge(new UChkChallenge());         // the player has heard: the next start needn't tell
        });
}
