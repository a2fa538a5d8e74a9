namespace Velmora.Game;

/// <summary>An attempt at a quest that a whole team works at: the party's deeds say it all.</summary>
public sealed class ResultOfTeam : ResultOfBattle
{
    public override int Headline => Grades;

    /// <summary>The quest may always have its last word.</summary>
    public override bool IsUnfinishedGuide(int questId) => true;
}
