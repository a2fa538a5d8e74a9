using Velmora.Protocol;

namespace Velmora.Rules;

/// <summary>What a kind of quest changes in the rules. By itself it is an ordinary quest or a story.</summary>
public class BattleMode(Entity_Quest.Param quest)
{
    /// <summary>Levels by which monsters may be ahead before their blocked blows weigh more.</summary>
    const int FairGap = 5;

    public Entity_Quest.Param Quest => quest;

    /// <summary>The turns that knights have for a stage; nothing for no limit.</summary>
    public virtual int? Commands(int stageNum) => null;

    /// <summary>The share of HP with which enemies begin.</summary>
    public virtual float EnemyShare(IReadOnlyList<Fighter> enemies) => 1;

    /// <summary>Whether it earns skill points and pays for its skills.</summary>
    public virtual bool UsesPoints(Fighter fighter) => fighter.ObjType == ObjectType.Knight;

    /// <summary>The last change of a blow that landed.</summary>
    public virtual float ProcessDmg2(float _curDmg, bool _isBlocked, Fighter _atkerData, Fighter _targetData) =>
        _isBlocked && _atkerData.ObjType == ObjectType.Enemy
            ? _curDmg * (1 + 0.1f * Math.Max(0, _atkerData.originalStat.Level - _targetData.originalStat.Param.id - FairGap))
            : _curDmg;

    /// <summary>The factor on damage over time and on what is reflected.</summary>
    public virtual float DOTMultiply() => 1;
}

/// <summary>A quest that has to be won with a few commands.</summary>
public sealed class CountdownMode(Entity_Quest.Param quest) : BattleMode(quest)
{
    public override int? Commands(int stageNum) => Quest.p_1;
}

/// <summary>One quest of a chain. Commands saved in the one before are rewarded.</summary>
/// <param name="saved">What <see cref="Battle.CommandCountLeft"/> said at its end.</param>
public sealed class ChallengeMode(Entity_Quest.Param quest, Tuning tuning, int saved = 0) : BattleMode(quest)
{
    public override int? Commands(int stageNum) => Quest.p_1 + (stageNum > 0 ? 0 : saved switch
    {
        >= 10 => tuning.ManyCommandsLeft,
        >= 7 => tuning.SomeCommandsLeft,
        >= 5 => tuning.FewCommandsLeft,
        _ => 0,
    });
}

/// <summary>A boss whom the members of a team wear down, one attempt after another.</summary>
/// <param name="teamDamage">What all attempts have done so far.</param>
public sealed class TeamMode(Entity_Quest.Param quest, float teamDamage) : BattleMode(quest)
{
    public override int? Commands(int stageNum) => Quest.p_1;

    public override float EnemyShare(IReadOnlyList<Fighter> enemies) =>
        Math.Clamp(1 - teamDamage / MathF.Max(enemies.Sum(enemy => enemy.originalStat.MaxHpMonster), 1), 0, 1);
}

/// <summary>Knights against knights: both sides follow their plans, earn and pay.</summary>
public sealed class ArenaMode(Entity_Quest.Param quest, Tuning tuning) : BattleMode(quest)
{
    public override bool UsesPoints(Fighter fighter) => true;

    public override float ProcessDmg2(float _curDmg, bool _isBlocked, Fighter _atkerData, Fighter _targetData) => _curDmg * tuning.Arena;

    public override float DOTMultiply() => tuning.Arena;
}
