using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What the screens of the towers ask about the quests of one.</summary>
static class TowerQuests
{
    public static List<Entity_Quest.Param> Of(int group) =>
        [.. VelmoraTableUtility.GetQuestByGroup(VelmoraTable.Quest, group).OrderBy(static quest => quest.id)];

    /// <summary>Its place from below, counted from 1; 0 when it stands elsewhere.</summary>
    public static int PlaceOf(int group, int quest) => Of(group).FindIndex(one => one.id == quest) + 1;

    /// <summary>The player's best climb; none before the first.</summary>
    public static ChallengeData? Record(int group) => PlayerData.instance.RecordData.Challenge?.GetValueOrDefault(group);
}
