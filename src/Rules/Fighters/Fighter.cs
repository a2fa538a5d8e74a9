using Velmora.Protocol;

namespace Velmora.Rules;

public enum ObjectType { Knight, Enemy, SceneObj }

/// <summary>Whoever takes part in a fight: a knight, an opponent, a monster, an adviser or a thing that breaks. <see cref="Fighters"/> makes them.</summary>
public sealed class Fighter
{
    /// <summary>A knight's user id, else empty.</summary>
    public string Uid = "";
    public string Name = "";

    /// <summary>The side that it fights on.</summary>
    public ObjectType ObjType = ObjectType.SceneObj;
    public bool IsBoss;

    /// <summary>Its row in the Monster table, for an adviser in the Hero table; 0 for knights.</summary>
    public int monsterId;

    /// <summary>Referees don't fight.</summary>
    public EJob JOB = EJob.warrior;

    /// <summary>Its place in the formation, from 0. Bosses stand on 6.</summary>
    public int PosIndex;

    /// <summary>The skills that it owns, by their index; the first is the common attack. An adviser has only that one.</summary>
    public IReadOnlyList<Entity_Skill.Param?> Skills = [];

    /// <summary>The indexes of the skills that it took into battle.</summary>
    public IReadOnlyList<int> BattleSkills = [0];

    /// <summary>The skill indexes of automatic battle, round by round and then again. Common attacks while nobody wrote any.</summary>
    public IReadOnlyList<int> Strategy = [0];

    public IReadOnlyList<AiSet> AiList = [];

    /// <summary>What breaks a thing.</summary>
    public UnitDestroyData[] destroyList = [];

    /// <summary>With a shield it blocks and never dodges.</summary>
    public bool isShielded;
    public WornKinds Worn;

    /// <summary>Without and with what timed buffs change.</summary>
    public Stats originalStat = new(), buffedStat = new();
    public List<BuffData> BuffList { get; } = [];

    /// <summary>What it always passes on, to itself or others.</summary>
    public List<BuffRow> PermanentTransBuffList { get; } = [];

    /// <summary>Room for what it gains in a fight.</summary>
    const int UsualBuffs = 12;

    float _hp;

    /// <summary>From 0 to what it has without buffs.</summary>
    public float HP { get => _hp; internal set => _hp = value > 0 ? MathF.Min(value, FullHp) : 0; }

    public float FullHp { get; private set; }

    /// <summary>The share that is left of what it has with buffs.</summary>
    public float HpShare => _hp / MathF.Max(buffedStat.MaxHp, 1);

    public bool IsDead { get; internal set; }
    public bool IsActed { get; internal set; }

    /// <summary>The sum of its ranks by speed over all rounds: the lower, the sooner it acts.</summary>
    public int rankDowngrade { get; internal set; }

    /// <summary>Sums over the whole battle.</summary>
    public float Dealt { get; internal set; }
    public float Taken { get; internal set; }
    public float Healed { get; internal set; }

    /// <summary>As it was when the round began.</summary>
    internal float Speed;

    // What buffs say until the next hand-over.
    public float lifeSteal { get; internal set; }
    public bool isForceTaunted { get; internal set; }
    public bool isCancelDodge { get; internal set; }
    public bool isCancelBlock { get; internal set; }
    public bool isDizzy { get; internal set; }
    public bool isSkipTurn { get; internal set; }
    public bool isSuddenDeath { get; internal set; }
    public bool IsAvoidNegativeBuff { get; internal set; }
    public bool IsHarmless { get; internal set; }
    internal List<BuffCommand> InvalidCommands { get; } = [];

    /// <summary>Clears what buffs said.</summary>
    internal void InitCmdRelativeStatus()
    {
        (lifeSteal, isForceTaunted, isCancelDodge, isCancelBlock, isDizzy) = (0, false, false, false, false);
        (isSkipTurn, isSuddenDeath, IsAvoidNegativeBuff, IsHarmless) = (false, false, false, false);
        InvalidCommands.Clear();
    }

    /// <summary>Ends the making of a fighter: whole and healthy, with what its lasting buffs give it.</summary>
    internal Fighter Complete()
    {
        buffedStat = originalStat;
        foreach (var buff in BuffList)
            BuffCommands.BuildIn(this, buff);
        BuffList.EnsureCapacity(BuffList.Count + UsualBuffs);
        buffedStat = originalStat.Copy();
        FullHp = originalStat.MaxHp;
        HP = FullHp;
        return this;
    }

    public override string ToString() => Uid.Length > 0 ? Uid : $"{ObjType} {monsterId} at {PosIndex}";
}

/// <summary>What a monster may do while it has that much of its HP.</summary>
public sealed record AiSet(int id, float hpThreshold, int dialog, Entity_Ai.Param? Row);

/// <summary>One blow that breaks a thing.</summary>
public sealed class UnitDestroyData(int attribute)
{
    /// <summary>The damage attribute of skills, 1 to 9.</summary>
    public int resistanceType => attribute;
    public bool isEliminated { get; internal set; }
}
