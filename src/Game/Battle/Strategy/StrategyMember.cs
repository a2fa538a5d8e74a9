using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A knight for whom rounds are planned.</summary>
/// <param name="Skills">All that it has learnt, by their index.</param>
/// <param name="BattleSkills">The indexes of those that it takes into battle; below 0 for none.</param>
public sealed record StrategyMember(string Uid, string Name, EJob Job, AttributesStats Stats, IReadOnlyList<Entity_Skill.Param?> Skills,
    IReadOnlyList<int> BattleSkills)
{
    public Entity_Skill.Param? Skill(int index) => index >= 0 && index < Skills.Count ? Skills[index] : null;
}
