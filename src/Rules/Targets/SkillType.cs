namespace Velmora.Rules;

/// <summary>Whom a skill reaches. The last three are for things that break.</summary>
public enum SkillType
{
    myself, all_Allies, lowestHP_Allies, random_Enemy, all_Enemy, highestPATK_Enemy, highestMATK_Enemy, highestHP_Enemy, lowestHP_Enemy, all_RAID,
    all_allie_scene, all_enemy_scene, no_effect_scene,
}
