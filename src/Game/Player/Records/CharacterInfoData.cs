using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>The knight that a panel shows: the player's own or a member.</summary>
public sealed class CharacterInfoData
{
    public string Uid;
    public Stats Stats;
    public List<KnowledgeData?> Knowledges;
    public List<SkillData?> Skills;

    /// <summary>Skill indexes without the common attack.</summary>
    public List<int> BattleSkills;
    public EquipmentData EquipmentData;

    public CharacterInfoData(
        string uid, Stats stats, List<KnowledgeData?> knowledges, List<SkillData?> skills, BattleData battleData, EquipmentData equipmentData)
    {
        (Uid, Stats, Knowledges, Skills, EquipmentData) = (uid, stats, knowledges, skills, equipmentData);
        BattleSkills = battleData.ToIndexList()[1..];
    }

    /// <summary>A copy with the same lists.</summary>
    public CharacterInfoData(CharacterInfoData other)
    {
        (Uid, Stats, Knowledges, Skills, EquipmentData) = (other.Uid, other.Stats, other.Knowledges, other.Skills, other.EquipmentData);
        BattleSkills = other.BattleSkills;
    }
}
