/*
 * Plays out a skill on the battle's state. Act, for the fighter whose turn it is, and Help, for an
 * adviser, both run Aim, BeforeAttack, Strike and SceneObjImpact in this order. Aim has the
 * targets chosen and records the action; Strike works out the damage, applies buffs, lands the
 * blows and queues the things that broke. SceneObjImpact then lets those things aim and strike in
 * turn. Targets pass from Aim to Strike through battle.TargetsCache, so no other Aim may come
 * between the two.
 */
using Velmora.Protocol;

namespace Velmora.Rules;

/// <summary>Lets a skill land: whom it reaches, what it costs, what it does, who falls, and what breaks on the way.</summary>
sealed class Strikes(Battle battle, Buffs buffs)
{
    readonly Targeting _targeting = new(battle);
    readonly Damage _damage = new(battle);
    readonly SkillBuffs _skillBuffs = new(battle, buffs);
    readonly Queue<Fighter> _broken = new(4);
    readonly Stats _spare = new();

    /// <summary>The skill of the one whose turn it is.</summary>
    public void Act(Entity_Skill.Param skill, Fighter? mark)
    {
        var actor = battle.Actor;
        Aim(skill, actor, mark);
        // Noted before SceneObjImpact, where broken things aim for themselves.
        battle.OwnTargets.AddRange(battle.TargetsCache);
        // The same energy is taken from the side's points, in modes that use them, and added to
        // the gauge when a knight acts.
        if (battle.Mode.UsesPoints(actor))
            battle.SetPoints(actor.ObjType, battle.PointsOf(actor.ObjType) - skill.energy);
        if (actor.ObjType == ObjectType.Knight)
            battle.SetGauge(battle.staffCounter + skill.energy);

        buffs.BeforeAttack(actor);
        Strike(skill, actor);
        SceneObjImpact();
    }

    /// <summary>An adviser's skill in the middle of a knight's turn. It strikes with the knight's strength.</summary>
    public void Help(Fighter adviser, Entity_Skill.Param skill, Fighter? mark)
    {
        var (actor, lifeSteal) = (battle.Actor, battle.Actor.lifeSteal);
        Aim(skill, adviser, mark);
        battle.SendNextAdviser();

        // The actor's buffs go to _spare before BeforeAttack and come back after the last strike,
        // as lifeSteal does, so what the help changes in them doesn't stay with the knight.
        _spare.TakeBuffs(actor.buffedStat);
        buffs.BeforeAttack(actor);
        Strike(skill, adviser);
        SceneObjImpact();
        actor.buffedStat.TakeBuffs(_spare);
        actor.lifeSteal = lifeSteal;
    }

    /// <summary>Broken things act one after another, each once, those that they break behind them.</summary>
    void SceneObjImpact()
    {
        // Strike may add to the queue while this loop runs, which is how one broken thing sets off
        // the next.
        while (!battle.IsBattleEnd && _broken.TryDequeue(out var thing))
        {
            battle.Break(thing);
            // Only the first entry of AiList is looked at, and its skill_id_01 must lead to a
            // skill; otherwise the thing breaks without a strike.
            if (thing.AiList is not [{ Row: { } choice }, ..] || battle.Rules.Skill(choice.skill_id_01) is not { } skill)
            {
                battle.Log($"{thing} has no skill to break with.");
                continue;
            }
            Aim(skill, thing, mark: null);
            Strike(skill, thing);
        }
        // When the battle ends early, things may be left over; they would otherwise strike at the
        // next call.
        _broken.Clear();
    }

    void Aim(Entity_Skill.Param skill, Fighter giver, Fighter? mark)
    {
        const int firstCommon = 20;                         // in Skill.skill_flag
        battle.CurSkill = skill;
        _targeting.TargetFilter(skill, mark, isFromThing: giver.ObjType == ObjectType.SceneObj);
        var flags = (_targeting.IsTaunted ? BattleFlags.Taunted : 0) | (skill.skill_flag >= firstCommon ? BattleFlags.Common : 0);
        // The record always belongs to battle.Actor; By is set only when an adviser or a thing
        // gives the skill.
        battle.Records.Add(new(BattleEvent.ActionChosen, battle.Actor) { By = giver == battle.Actor ? null : giver, Id = skill.id, Flags = flags },
            battle.TargetsCache);
    }

    /// <summary>Buffs land before the first blow, so who falls to it still passes on what it carries.</summary>
    void Strike(Entity_Skill.Param skill, Fighter giver)
    {
        _damage.DamageProccesser(skill, battle.TargetsCache);
        _skillBuffs.PlayBuffEffect(_damage.Results, skill, giver);
        _skillBuffs.ProcessPermanentTransBuff(_damage.Results, skill, giver);

        foreach (var result in _damage.Results)
            if (result.target.ObjType == ObjectType.SceneObj)
                HitThing(result.target, skill.attribute);
            else
                Land(result, giver);
        // Comes after all results have landed, and an actor who is dead by then takes nothing
        // back.
        if (_damage.ReflectedBy != null && _damage.Reflected.Count > 0 && !battle.Actor.IsDead)
            Reflect(_damage.ReflectedBy, _damage.Reflected);

        // The comparison rests on the order of SkillType: only types before all_allie_scene can
        // break things, and only while the turn goes on.
        if (!battle.CheckIfTurnEnd() && (SkillType)skill.skill_type < SkillType.all_allie_scene)
            CollectBroken();
    }

    void Land(in DamageData result, Fighter giver)
    {
        var record = new BattleRecord(result.What, result.target) { Flags = result.Flags, Amounts = result.dmgArr };
        Change(result.target, ref record, result.isHeal ? 1 : -1);
        battle.Add(record);
        // The life goes to battle.Actor, even when an adviser or a thing strikes. It is reckoned
        // from the sum of the blows, not from the HP lost: 500 dealt to a target with 100 HP
        // counts as 500.
        if (!result.isHeal)
            Drain(battle.Actor, result.dmgArr.Sum);
        if (result.target.HP <= 0)
            battle.Fall(result.target, giver);
    }

    /// <summary>Changes the HP number by number. Who has reached 0 stays there.</summary>
    static void Change(Fighter unit, ref BattleRecord record, int sign)
    {
        // Before ends as the HP ahead of the last number that counted: with 100 HP and blows of
        // 30, 80 and 50 it is 70, and the 50 is skipped. A unit already at 0 isn't healed either.
        record.Before = record.After = unit.HP;
        for (var i = 0; i < record.Amounts.Count && unit.HP > 0; i++)
        {
            record.Before = unit.HP;
            unit.HP += sign * record.Amounts[i];
        }
        (record.After, record.Full) = (unit.HP, unit.buffedStat.MaxHp);
    }

    /// <summary>Life steal: knights are bound.</summary>
    void Drain(Fighter actor, float dealt)
    {
        // With a share of 0.5 and a limit of 0.3, a knight who deals 100 gets 30 back, any other
        // fighter 50.
        var share = actor.ObjType == ObjectType.Knight ? MathF.Min(actor.lifeSteal, battle.Rules.Tuning.MostLifeSteal) : actor.lifeSteal;
        if (share * dealt <= 0 || actor.HP <= 0)
            return;
        var record = new BattleRecord(BattleEvent.Drained, actor);
        record.Amounts.Add(dealt * share);
        Change(actor, ref record, 1);
        battle.Add(record);
    }

    /// <summary>
    /// Bypasses Land, so a reflected blow steals no life and isn't reflected again.
    /// </summary>
    void Reflect(Fighter target, in Amounts amounts)
    {
        var record = new BattleRecord(BattleEvent.Hit, battle.Actor) { By = target, Flags = BattleFlags.Reflected, Amounts = amounts };
        Change(battle.Actor, ref record, -1);
        battle.Add(record);
        if (battle.Actor.HP <= 0)
            battle.Fall(battle.Actor, target);
    }

    void HitThing(Fighter thing, int attribute)
    {
        // A hit uses up one blow, the first open one of the skill's attribute; two blows of the
        // same attribute need two hits. Without a match nothing is recorded.
        foreach (var blow in thing.destroyList)
            if (blow.resistanceType == attribute && !blow.isEliminated)
            {
                blow.isEliminated = true;
                battle.Add(new(BattleEvent.ObjectHit, thing) { Value = attribute });
                return;
            }
    }

    /// <summary>One blow that counts is enough.</summary>
    void CollectBroken()
    {
        foreach (var thing in battle.sceneList)
            foreach (var blow in thing.destroyList)
                if (blow.isEliminated && !thing.IsDead)
                {
                    // Set at once, so a thing with two eliminated blows is queued once, and later
                    // strikes pass it over.
                    thing.IsDead = true;
                    _broken.Enqueue(thing);
                }
    }
}
