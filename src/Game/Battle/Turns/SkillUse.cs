using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>A skill on its way to its targets.</summary>
/// <param name="Actor">Whose figure moves: a knight, a monster, an adviser, or a thing that has just been broken.</param>
/// <param name="Skill">Its row in the Skill table.</param>
public sealed record SkillUse(CharacterMain Actor, Entity_Skill.Param Skill, IReadOnlyList<CharacterMain> Targets)
{
    const int FirstCommon = 20;

    /// <summary>An ordinary blow, without caption and close-up.</summary>
    public bool IsCommon => Skill.skill_flag >= FirstCommon;

    public bool IsAdvisers => Actor is { ObjType: ObjectType.Knight, Uid: "" };
}
