using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>An attempt at a quest that a whole team works at.</summary>
/// <param name="team">How it stands after it.</param>
/// <param name="damageBefore">What the team had done by then.</param>
public sealed class ResultOfTeam(TeamQuestData team, int damageBefore) : ResultOfBattle
{
    public override bool IsGraded => true;

    public TeamQuestData Team => team;

    /// <summary>Of the monster, when the attempt began.</summary>
    public int HpBefore => Math.Max(team.totalHp - damageBefore, 0);

    /// <summary>The quest may always have its last word.</summary>
    public override bool IsUnfinishedGuide(int questId) => true;
}
