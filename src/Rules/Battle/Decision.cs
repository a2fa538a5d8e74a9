namespace Velmora.Rules;

/// <summary>What the one whose turn it is shall do. Monsters decide for themselves.</summary>
/// <param name="Skill">An index of its skills.</param>
/// <param name="Mark">The monster that the player tapped.</param>
public readonly record struct Decision(int Skill, Fighter? Mark = null)
{
    const int Plan = -1, Adviser = -2;

    /// <summary>What the strategy book says for this round.</summary>
    public static Decision Planned => new(Plan);

    public static Decision CallAdviser(Fighter? mark = null) => new(Adviser, mark);

    internal bool IsPlanned => Skill == Plan;
    internal bool IsForAdviser => Skill == Adviser;
}
