using Velmora.Protocol;

namespace Velmora.Game;

// What the knight could learn at once.
public sealed partial class UICharacter
{
    /// <summary>Some field of knowledge can rise: each has fragments of its own, in the same order.</summary>
    public static bool CanUpgradeKnowledge()
    {
        var most = VelmoraTableUtility.GetValue(VelmoraTable.Parameter, "KNOWLEDGE_MAX_LEVEL");
        var fragments = VelmoraTableUtility.GetByType(VelmoraTable.Item, (int)ItemType.KNOWLEDGE_FRAGMENT);
        return PlayerData.instance.Knowledges.Zip(fragments).Any(pair => pair.First is { } known && known.Level < most
            && PlayerData.instance.GetItemCount(pair.Second.id) >= (int)VelmoraTableUtility.GetValue(VelmoraTable.Parameter, $"KNOWLEDGE_UPGRADE_{known.Level + 1}"));
    }

    public static bool CanUpgradeSkill() => PlayerData.instance.Skills.Exists(static skill => skill is not null && SkillLevels.CanRise(skill));
}
