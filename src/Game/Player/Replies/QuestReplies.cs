/*
 * Copies play counts from two replies into PlayerData.instance. Count handles the three that both
 * replies share, and DGetQuestCount adds the arena count and the team list.
 */
using Velmora.Protocol;

namespace Velmora.Game;

// Today's plays go straight into the player's state; what a reply lacks has not changed.
public static class QuestReplies
{
    extension(DGetQuestCount reply)
    {
        public void ParseMainData()
        {
            Count(reply);
            var player = PlayerData.instance;
            player.PvpQuestCount = reply.Pvp ?? player.PvpQuestCount;
            player.TeamQuest = reply.TeamList ?? player.TeamQuest;
        }
    }

    extension(DMinusQuestCount reply)
    {
        public void ParseMainData() => Count(reply);
    }

    static void Count(DQuestCounts counts)
    {
        var player = PlayerData.instance;
        // Only null keeps the old value; a zero that was sent replaces it.
        player.MainStoryQuestCount = counts.Main ?? player.MainStoryQuestCount;
        player.IslandQuestCount = counts.Island ?? player.IslandQuestCount;
        player.ChallengeQuestCount = counts.Challenge ?? player.ChallengeQuestCount;
    }
}
