using Velmora.Protocol;

namespace Velmora.Rules.Tests;

/// <summary>Somebody who plays with thought: finishes off the weak, heals who needs it, and saves points for what is worth them.</summary>
public class Player(Rulebook rules)
{
    /// <summary>Turns that a lasting good or harm is reckoned for at most.</summary>
    const int Foresight = 3;

    readonly BattleRecords _records = new();

    /// <summary>Fights to the end, on automatic or with thought.</summary>
    /// <param name="watch">Sees what each action has brought about.</param>
    public Battle Play(Battle battle, bool withThought, Action<BattleRecords>? watch = null)
    {
        while (battle.State is BattleState.Waiting or BattleState.StageWon)
        {
            _records.Clear();
            battle.Open(_records);
            while (!battle.IsBattleEnd)
            {
                _records.Clear();
                if (!battle.Act(withThought ? Choose(battle) : Decision.Planned, _records))
                    throw new InvalidOperationException($"{battle.Actor} chose what isn't open.");
                watch?.Invoke(_records);
            }
        }
        return battle;
    }

    public Decision Choose(Battle battle)
    {
        var actor = battle.Actor;
        if (actor.ObjType != ObjectType.Knight || actor.isSkipTurn)
            return Decision.Planned;

        var price = Strength(actor) * PriceOfPoint(battle);
        var (best, most) = (0, float.MinValue);
        foreach (var index in actor.BattleSkills)
            if (index >= 0 && battle.SkillCountAvaible(index) && actor.Skills[index] is { } skill
                && Worth(battle, skill) - price * skill.energy is var worth && worth > most)
                (best, most) = (index, worth);
        return new Decision(best, Mark(battle));
    }

    /// <summary>What one more point has to bring, in attacks. Few are kept when there are many.</summary>
    protected virtual float PriceOfPoint(Battle battle) => battle.skillCounter >= 6 ? 0.15f : 0.45f;

    /// <summary>Whom to strike: the weakest.</summary>
    protected virtual Fighter? Mark(Battle battle)
    {
        Fighter? weakest = null;
        foreach (var unit in battle.characList)
            if (unit.ObjType == ObjectType.Enemy && (weakest == null || unit.HP < weakest.HP))
                weakest = unit;
        return weakest;
    }

    /// <summary>In HP, won or saved.</summary>
    float Worth(Battle battle, Entity_Skill.Param skill)
    {
        var actor = battle.Actor;
        var basis = skill.dependent switch { 1 => actor.buffedStat.Patk, 2 => actor.buffedStat.Matk, 3 => actor.buffedStat.WillPower, _ => 0 };
        var isOne = (SkillType)skill.skill_type is not (SkillType.all_Allies or SkillType.all_Enemy);
        var isForEnemies = (SkillType)skill.skill_type is SkillType.random_Enemy or (>= SkillType.all_Enemy and <= SkillType.lowestHP_Enemy);
        var (sum, best) = (0f, 0f);
        foreach (var unit in battle.characList)
        {
            if (unit.ObjType == ObjectType.Enemy != isForEnemies || skill.skill_type == (int)SkillType.myself && unit != actor)
                continue;
            var worth = Lasting(battle, skill, unit);
            if (skill.heal != 0)
                worth += MathF.Min(unit.FullHp - unit.HP, basis * skill.heal) * (unit.HpShare < Wounded(battle) ? 1.5f : 0.3f);
            else if (skill.damage != 0)
                worth += WorthOfBlow(battle, skill, basis, unit);
            sum += worth;
            best = MathF.Max(best, worth);
        }
        return isOne ? best : sum;
    }

    /// <summary>The share of HP below which somebody has to be healed.</summary>
    protected virtual float Wounded(Battle battle) => 0.55f;

    protected virtual float WorthOfBlow(Battle battle, Entity_Skill.Param skill, float basis, Fighter unit) => WorthOfDamage(basis * skill.damage, unit);

    /// <summary>More than there is left is worth nothing, but whoever falls strikes no more.</summary>
    protected static float WorthOfDamage(float damage, Fighter unit) => MathF.Min(unit.HP, damage) + (damage * 0.9f > unit.HP ? Strength(unit) * 0.5f : 0);

    /// <summary>What the skill's buff will bring.</summary>
    float Lasting(Battle battle, Entity_Skill.Param skill, Fighter unit)
    {
        if (skill.buff_id == 0 || rules.Buff(skill.buff_id) is not { } row || unit.BuffList.Exists(buff => buff.id == skill.buff_id))
            return 0;
        var turns = Math.Min(skill.buff_turn, Foresight) * skill.buff_rate;
        return (Good(battle, row.Applied.Cmd1, unit) + Good(battle, row.Applied.Cmd2, unit)) * turns * (unit.ObjType == ObjectType.Enemy ? -1 : 1);
    }

    static float Good(Battle battle, CommandData? cmd, Fighter holder) => cmd?.id switch
    {
        BuffCommand.SkillPoints => Strength(holder) * 0.4f,
        BuffCommand.Dazed => -Strength(holder),
        BuffCommand.Burn => cmd.val1 > 0 ? MathF.Min(cmd.val1, holder.FullHp - holder.HP) : cmd.val1,
        BuffCommand.AttackTaken or BuffCommand.MagicTaken => -cmd.Share1 * Threat(battle, holder) / 2,
        BuffCommand.Attack => cmd.Share1 * (holder.buffedStat.Patk >= holder.buffedStat.Matk ? holder.buffedStat.Patk : 0),
        BuffCommand.Magic => cmd.Share1 * (holder.buffedStat.Matk > holder.buffedStat.Patk ? holder.buffedStat.Matk : 0),
        BuffCommand.Taunt => Threat(battle, holder) * 0.3f,
        BuffCommand.LifeSteal => cmd.Share1 * Strength(holder) * (holder.HpShare < 0.8f ? 1 : 0.2f),
        _ => 0,
    };

    /// <summary>What the other side can do to one of this side in a round.</summary>
    static float Threat(Battle battle, Fighter holder)
    {
        var (sum, own) = (0f, 0);
        foreach (var unit in battle.characList)
            if (unit.ObjType == holder.ObjType)
                own++;
            else
                sum += Strength(unit);
        return sum / Math.Max(own, 1);
    }

    static float Strength(Fighter unit) => MathF.Max(unit.buffedStat.Patk, unit.buffedStat.Matk);
}
