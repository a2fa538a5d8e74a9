using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Says what the next climb can bring: the pay for one quest more than ever, and whom the player would catch up with.</summary>
static class Prospect
{
    const int Pay = 6017, QuestsBehind = 6018, MonstersBehind = 6019, NobodyAhead = 6020;       // Message ids

    public static string Of(int group, List<LeaderboardUserData> ranks)
    {
        var (quests, record, bonuses) = (TowerQuests.Of(group), TowerQuests.Record(group), PlayerData.instance.Bonuses);
        var farthest = TowerQuests.PlaceOf(group, record?.quest ?? 0);
        var next = quests[..Math.Min(farthest + 1, quests.Count)];
        var pay = Messages.Text(Pay, next.Count, ClimbPay.Words(next.Sum(quest => bonuses.OnExp(VelmoraFormula.DecayedExp(quest.reward_exp, quest.lv))),
            next.Sum(quest => bonuses.On(ItemCoinType.zel, quest.reward_coin_count))));
        return ranks.Count == 0 ? pay : $"{pay}\n{Rival(group, farthest, (int)(record?.score ?? 0), ranks)}";
    }

    /// <summary>The nearest one ahead.</summary>
    static string Rival(int group, int farthest, int score, List<LeaderboardUserData> ranks)
    {
        if (ranks.FindLast(other => other.score > score && other.name != PlayerData.instance.Name) is not { } rival)
            return Messages.Text(NobodyAhead);
        var quests = TowerQuests.PlaceOf(group, rival.quest) - farthest;
        return quests > 0 ? Messages.Text(QuestsBehind, quests, rival.rank, rival.name)
            : Messages.Text(MonstersBehind, rival.score - score, rival.rank, rival.name);
    }
}
