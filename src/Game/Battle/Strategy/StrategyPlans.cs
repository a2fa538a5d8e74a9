using Velmora.Rules;

namespace Velmora.Game;

/// <summary>What the strategy book changes: for whom it plans, and where that is kept.</summary>
public abstract class StrategyPlans
{
    /// <summary>Skill indexes by user id, in the order in which the knights are listed. Changes are made right here.</summary>
    public abstract Dictionary<string, List<int>> StrategyList { get; }

    /// <summary>How many rounds can be planned.</summary>
    public virtual int SkillFieldCount => StrategyBook.Rounds;

    /// <summary>Whether all skills of a round need their lights, those of earlier plans, too.</summary>
    public virtual bool MustFitLights => false;

    public abstract bool IsChanged { get; }

    public abstract IEnumerable<StrategyMember> Members { get; }

    /// <summary>Keeps the plans, and runs the callback when they are safe.</summary>
    public abstract void Save(Action done);

    /// <summary>Takes everything back that wasn't kept.</summary>
    public abstract void Forget();
}
