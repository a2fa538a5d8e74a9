/*
 * Describes the towers' entry among the main buttons and works out whether its mark is lit.
 */
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The towers. Its mark says that one of them can still be climbed today.</summary>
sealed class ChallengeDoor : Door
{
    public override string Screen => UIChallenge.ASSET_NAME;
    public override MainButton Button => new(MainRow.Features, 4, "challenge", 30355);
    public override ProgressLockType Gate => ProgressLockType.ChallengeBtn;
    public override bool TakesOver => true;
    public override string ArrivalName => Screen;

    public override bool Waits
    {
        get
        {
            // Stores a fresh answer first, because the return below reads the prompt cache. A
            // tower counts while its plays are below the count of its group's first quest; a group
            // without quests compares with null, which is false.
            PromptCacheMgr.Instance.SetPrompt(PromptSet.Challenge_CountRemain, PlayerData.instance.ChallengeQuestCount.Any(static played =>
                played.Value < VelmoraTableUtility.GetQuestByGroup(VelmoraTable.Quest, played.Key).FirstOrDefault()?.count));
            return PromptCacheMgr.Instance.IsShowPrompt(PromptGet.Challenge);
        }
    }
}
