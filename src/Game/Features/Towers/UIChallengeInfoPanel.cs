using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The foot of a tower, where a climb begins.</summary>
public sealed class UIChallengeInfoPanel : UIBlurCanvasBase
{
    [Authored] UIChallengeInfo _info = null!;

    /// <param name="questId">The tower's first quest.</param>
    /// <param name="questCount">Climbs that were made today.</param>
    /// <param name="ranks">Who has come how far.</param>
    public void Set(int questId, int questCount, List<LeaderboardUserData> ranks)
    {
        _info.Set(questId, questCount, CloseSoftly, CloseSoftly);
        _info.ShowProspect(ranks);
    }

    void CloseSoftly() => Run(StartClose());
}
