/*
 * Tells whether at least one field of knowledge, or one skill, can rise with what the player holds
 * now; empty entries are skipped.
 */
namespace Velmora.Game;

// What the knight could learn at once.
public sealed partial class UICharacter
{
    public static bool CanUpgradeKnowledge() => PlayerData.instance.Knowledges.Exists(static known => known is not null && KnowledgeLevels.CanRise(known));

    public static bool CanUpgradeSkill() => PlayerData.instance.Skills.Exists(static skill => skill is not null && SkillLevels.CanRise(skill));
}
