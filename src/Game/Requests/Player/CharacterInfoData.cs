using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The knight that a panel shows: the player's own or a member.</summary>
public sealed class CharacterInfoData(
    string uid, Stats stats, List<KnowledgeData?> knowledges, List<SkillData?> skills, List<int> battleSkills, EquipmentData equipmentData)
{
    public string Uid = uid;
    public Stats Stats = stats;
    public List<KnowledgeData?> Knowledges = knowledges;
    public List<SkillData?> Skills = skills;

    /// <summary>Skill indexes without the common attack.</summary>
    public List<int> BattleSkills = battleSkills;
    public EquipmentData EquipmentData = equipmentData;

    public CharacterInfoData(CharacterInfoData other)
        : this(other.Uid, other.Stats, other.Knowledges, other.Skills, other.BattleSkills, other.EquipmentData) { }
}
