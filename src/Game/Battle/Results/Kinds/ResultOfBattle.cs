using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// What the end of one kind of battle says. A <see cref="BattleEnd"/> hands over its own (<see cref="BattleEnd.ResultOf"/>);
/// the <see cref="ResultPanel"/> that knows it stands beside the party's deeds.
/// </summary>
public abstract class ResultOfBattle
{
    /// <summary>How many of which item were found.</summary>
    public virtual IReadOnlyDictionary<string, int>? DiffItems => null;

    /// <summary>The advisers as they are now, by their group.</summary>
    public virtual IReadOnlyDictionary<int, HeroData>? HeroList => null;

    /// <summary>The party's deeds are told after a defeat, too.</summary>
    public virtual bool TellsOfDefeat => false;

    /// <summary>How far the party came counts, not that it won: the first page says so in place of the victory.</summary>
    public virtual bool IsGraded => false;

    /// <summary>A lesson waits after this quest: nothing goes on by itself, and the quest has its last word.</summary>
    public virtual bool IsUnfinishedGuide(int questId) => false;

    /// <summary>Fights once more; nothing where that isn't offered.</summary>
    public Action? PlayAgain { get; init; }

    /// <summary>The day allows no other try.</summary>
    public bool IsLastToday { get; init; }
}
