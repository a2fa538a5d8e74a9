using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What the levels of a field of knowledge give, and cost in bookmarks of its own.</summary>
public static class KnowledgeLevels
{
    public static int Highest => (int)VelmoraTableUtility.GetValue(VelmoraTable.Parameter, "KNOWLEDGE_MAX_LEVEL");

    /// <summary>The next level's price; none at the highest one.</summary>
    public static int? Cost(KnowledgeData known) =>
        known.Level < Highest ? (int)VelmoraTableUtility.GetValue(VelmoraTable.Parameter, $"KNOWLEDGE_UPGRADE_{known.Level + 1}") : null;

    /// <summary>The item that it is paid with. Fields and items stand in the same order.</summary>
    public static Entity_Item.Param? Material(KnowledgeData known) =>
        VelmoraTableUtility.GetByType(VelmoraTable.Item, (int)ItemType.KNOWLEDGE_FRAGMENT)
            .ElementAtOrDefault(PlayerData.instance.Knowledges.FindIndex(other => other?.Id == known.Id));

    public static bool CanRise(KnowledgeData known) =>
        Cost(known) is { } cost && Material(known) is { } material && PlayerData.instance.GetItemCount(material.id) >= cost;

    /// <summary>In words.</summary>
    public static string Effect(KnowledgeData known, int level) =>
        VelmoraTable.Knowledge.Get(known.Id) is { } row ? VelmoraTable.Buff.Get(VelmoraTableUtility.GetBuffIdByLevel(row, level))?.tip_content ?? "" : "";

    /// <summary>What the player has and needs of the material.</summary>
    public static string Amount(KnowledgeData known)
    {
        var held = Material(known) is { } material ? PlayerData.instance.GetItemCount(material.id) : 0;
        return Cost(known) is { } cost ? $"{AttributeLine.Tint($"{held}", held < cost ? "bad" : null)}/{cost}" : $"{held}/ -";
    }
}
