using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

// The knights on the leaderboards.
public static class LeaderboardReplies
{
    extension(LeaderboardUserData place)
    {
        /// <summary>What the knight can do at its level; none when the board doesn't tell its attributes.</summary>
        public Stats? Stats
        {
            get
            {
                if (place.attributes is not { } own)
                    return null;
                var stats = new Stats(own);
                stats.UpdateStats(place.level, (EJob)place.job);
                return stats;
            }
        }
    }
}
