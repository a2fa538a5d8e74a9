using Velmora.Protocol;

namespace Velmora.Rules.Tests;

/// <summary>
/// Also hears what a boss says: what gets through to it now, what comes back, whom one had better leave alone, and when it can't defend itself.
/// </summary>
public sealed class AttentivePlayer(Rulebook rules) : Player(rules)
{
    const int Common = 0;

    /// <summary>A party has far less HP than a boss, so what comes back weighs more.</summary>
    const float WeightOfOwnHp = 3;

    /// <summary>Points are for the moment when a boss can't defend itself.</summary>
    protected override float PriceOfPoint(Battle battle) => base.PriceOfPoint(battle) * (battle.characList.Find(static unit => unit.IsBoss) switch
    {
        { } boss when IsOpen(boss) => 0.3f,
        { } boss when battle.skillCounter < 6 && (Does(battle, boss, BuffCommand.Dazed) || Does(battle, boss, BuffCommand.Asleep)) => 2,
        _ => 1,
    });

    /// <summary>Whoever is soonest beaten by what this knight can do.</summary>
    protected override Fighter? Mark(Battle battle)
    {
        if (battle.Actor.Skills[Common] is not { } blow)
            return base.Mark(battle);
        var basis = battle.Actor.buffedStat.BaseValue(blow.dependent);
        return battle.characList.Where(static unit => unit.ObjType == ObjectType.Enemy)
            .MaxBy(unit => unit.isForceTaunted || IsOpen(unit) ? float.MaxValue : Gain(battle, blow, basis, unit) / unit.HP);
    }

    /// <summary>Before a blow that was announced everybody has to be well.</summary>
    protected override float Wounded(Battle battle) =>
        battle.characList.Exists(static unit => unit.IsBoss && unit.BuffList.Exists(static buff => buff.Has(BuffCommand.AttackWithGroup)))
            ? 0.9f : base.Wounded(battle);

    protected override float WorthOfBlow(Battle battle, Entity_Skill.Param skill, float basis, Fighter unit) =>
        skill.skill_type == (int)SkillType.all_Enemy || unit == Mark(battle) ? Gain(battle, skill, basis, unit) : 0;

    static float Gain(Battle battle, Entity_Skill.Param skill, float basis, Fighter unit)
    {
        if (!unit.IsBoss && battle.characList.Exists(other => other.IsBoss && Does(battle, other, BuffCommand.Call)))
            return 0;                                           // another one would come
        var damage = unit.IsHarmless ? 0 : new Damage(battle).ProcessDmg1(basis, skill, battle.Actor, unit, 1);
        var back = skill.dependent == 1 ? unit.buffedStat.PhyDmgBounceBackPer : unit.buffedStat.MagDmgBounceBackPer;
        return WorthOfDamage(damage, unit) - WeightOfOwnHp * back * damage;
    }

    static bool IsOpen(Fighter unit) => unit is { IsBoss: true, buffedStat.PatkDmgTaken: > 0.5f };

    /// <summary>Whether that is a boss's way to fight, as long as it has that much of its HP.</summary>
    static bool Does(Battle battle, Fighter boss, BuffCommand command) => Choices.SetFor(boss.AiList, boss.HpShare).Row is { } row
        && Array.Exists([row.skill_id_01, row.skill_id_02, row.skill_id_03], id => battle.Rules.Skill(id) is { buff_id: > 0 and var buff }
            && battle.Rules.Buff(buff) is { Row: var way } && (way.cmd_1 == command || way.cmd_2 == command));
}
