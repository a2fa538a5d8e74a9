using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Whether a quest may be played, and how often it was today.</summary>
static class Plays
{
    const int MostPerDay = int.MaxValue;

    /// <summary>Refuses the request unless the quest exists, is of one of these kinds and is open to the player.</summary>
    public static Entity_Quest.Param Open(Call call, int questId, params int[] types)
    {
        if (call.Tables.Quest.Get(questId) is not { } quest || !types.Contains(quest.type) || !call.Own<Progress>().Has(quest.quest_id))
            throw new RefusedException(EReturnCode.QUEST_ID_ERROR);
        if (quest.item_id > 0 && call.Own<Bag>().Count(quest.item_id) == 0)
            throw new RefusedException(EReturnCode.NOT_ENOUGH_ITEM_ERROR);
        return quest;
    }

    public static void RequireRoom(Call call)
    {
        if (call.Own<Bag>().Items.Count >= Bag.MostEntries)
            throw new RefusedException(EReturnCode.INVENTORY_SPACE_NOT_ENOUGH);
    }

    /// <summary>Whether there was time for all stages of the quest since it began; the clock may have been set back meanwhile. Talks can be skipped.</summary>
    public static bool CanBeOver(Call call, Entity_Quest.Param quest, int began) =>
        began > call.Now || call.Now - began >= VelmoraTableUtility.GetSceneIds(quest).Length * call.Options.ShortestStage.TotalSeconds;

    static bool IsLeft(Call call, Entity_Quest.Param quest) =>
        IsFirst(call, quest) || Today(call, quest, out var key).GetValueOrDefault(key) < Limit(call, quest);

    /// <summary>Before a play begins: refuses the request when none is left today.</summary>
    public static void RequireLeft(Call call, Entity_Quest.Param quest)
    {
        if (!IsLeft(call, quest))
            throw new RefusedException(EReturnCode.QUEST_COUNT_LIMIT);
    }

    /// <summary>Puts one play on today's account; false when it does not count. Whoever was let in is never refused afterwards.</summary>
    public static bool Count(Call call, Entity_Quest.Param quest)
    {
        if (IsFirst(call, quest))
            return false;
        var today = Today(call, quest, out var key);
        today[key] = today.GetValueOrDefault(key) + 1;
        return true;
    }

    /// <summary>Whoever has never won may try as often as it takes.</summary>
    static bool IsFirst(Call call, Entity_Quest.Param quest) => quest.type <= QuestType.Island && !call.Own<Progress>().Quests.Contains(quest.id);

    /// <summary>Towers are counted by their group, whose first quest says how often they may be climbed.</summary>
    static Dictionary<int, int> Today(Call call, Entity_Quest.Param quest, out int key)
    {
        key = quest.type == QuestType.Challenge ? quest.group : quest.id;
        var today = call.Today();
        return quest.type switch
        {
            QuestType.Island => today.Islands,
            QuestType.Challenge => today.Challenges,
            QuestType.Arena => today.Arena,
            _ => today.Story,
        };
    }

    static int Limit(Call call, Entity_Quest.Param quest)
    {
        var counting = quest.type == QuestType.Challenge ? Tower.Quests(call.Tables, quest.group)[0] : quest;
        return counting.count > 0 ? counting.count : MostPerDay;
    }
}
