using Velmora.Protocol;

namespace Velmora.Rules;

public enum BattleState { Waiting, Fighting, StageWon, Won, Lost }

// Where the battle stands. Who shows it reads this only when everything up to the last TurnBegan has been shown.
public sealed partial class Battle
{
    /// <summary>The gauge at which an adviser comes.</summary>
    public const int FullGauge = 8;

    /// <summary>Who waits on each stage of this quest.</summary>
    public IReadOnlyList<BattleStage> Stages { get; private set; }
    int _adviser;
    float _enemyShare = 1;

    public BattleState State { get; private set; }
    public bool IsBattleEnd => State != BattleState.Fighting;

    /// <summary>From 0.</summary>
    public int stageNum { get; private set; } = -1;
    public int CurRound { get; internal set; }

    /// <summary>All turns so far, lost ones too.</summary>
    public int TurnCount { get; internal set; }

    /// <summary>Whose turn it is.</summary>
    public Fighter Actor { get; internal set; } = new();
    public Fighter? lastAttacker { get; internal set; }

    /// <summary>Everybody who stands, in the order of their turns.</summary>
    public List<Fighter> characList { get; } = new(16);
    public List<Fighter> deadList { get; } = new(16);
    public List<Fighter> sceneList { get; } = new(4);

    /// <summary>The skill in use and whom it reaches, be it the actor's, an adviser's or a broken thing's.</summary>
    internal Entity_Skill.Param? CurSkill { get; set; }
    internal List<Fighter> TargetsCache { get; } = new(16);

    /// <summary>Whom the actor itself has reached in this turn.</summary>
    internal List<Fighter> OwnTargets { get; } = new(16);

    /// <summary>Monsters that were called and join at the end of the turn.</summary>
    internal List<Fighter> Called { get; } = [];

    /// <summary>The skill points of the party, and of its opponents in the arena.</summary>
    public int skillCounter { get; internal set; }
    public int EnemySkillCounter { get; internal set; }
    public int staffCounter { get; internal set; }

    /// <summary>Nothing when there is no limit.</summary>
    public int? CommandCountLeft { get; internal set; }

    public Fighter? NextAdviser => Setup.Advisers.Count > 0 ? Setup.Advisers[_adviser] : null;

    public BattleSetup Setup { get; }
    internal BattleMode Mode { get; private set; }
    internal BattleRecords Records { get; private set; } = new();
    internal Rulebook Rules => Setup.Rules;
    internal IBattleRandom Random => Setup.Random;

    /// <summary>True with a chance in per cent. It draws even when there is nothing to doubt.</summary>
    internal bool RandPercentage(int probability) => Random.Percent() <= probability;

    internal bool RandPercentage(float _prob) => RandPercentage((int)MathF.Floor(_prob * 100));
}
