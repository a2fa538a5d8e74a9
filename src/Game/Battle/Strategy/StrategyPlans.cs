namespace Velmora.Game;

/// <summary>What the strategy book changes: for whom it plans, and where that is kept.</summary>
public abstract class StrategyPlans
{
    /// <summary>Skill indexes by user id, in the order in which the knights are listed. Changes are made right here.</summary>
    public abstract Dictionary<string, List<int>> Plans { get; }

    /// <summary>How many rounds can be planned.</summary>
    public virtual int SkillFieldCount => StrategyBook.Rounds;

    public abstract bool IsChanged { get; }

    public abstract IEnumerable<StrategyMember> Members { get; }

    /// <summary>Keeps the plans, and runs the callback when they are safe.</summary>
    public abstract void Save(Action done);

    /// <summary>Takes everything back that wasn't kept.</summary>
    public abstract void Forget();
}

/// <summary>For the party of a battle, which follows them at once. They are kept for later ones.</summary>
sealed class BattlePlans(QuestBattle battle) : StrategyPlans
{
    public override Dictionary<string, List<int>> Plans => battle.StrategyList;
    public override bool IsChanged => battle.IsStrategyChanged;

    public override IEnumerable<StrategyMember> Members
    {
        get
        {
            var player = PlayerData.instance;
            foreach (var uid in Plans.Keys)
                if (battle.Battle.Setup.Party.FirstOrDefault(knight => knight.Uid == uid) is { } fighter)
                    yield return new(uid, fighter.Name, fighter.JOB, (uid == player.Uid ? player.Stats : battle.FriendOf(fighter)?.Stats) ?? fighter.originalStat,
                        fighter.Skills, fighter.BattleSkills);
        }
    }

    public override void Save(Action done)
    {
        battle.SaveStrategy();
        done();
    }

    public override void Forget() => battle.ForgetStrategy();
}
