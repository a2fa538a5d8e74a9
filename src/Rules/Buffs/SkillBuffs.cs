/*
 * Hands out buffs after a skill's results are known, drawing the chances and working out who gets
 * them and for how long. PlayBuffEffect deals with the buff named by the skill and, through
 * TransferBuff and ShowLooks, with what that passes on. ProcessPermanentTransBuff deals with the
 * lists that the attacker and the targets carry. In both, trans_method decides who receives: 1 and
 * 4 mean the acting side, the others the targets. Buffs.Give does the actual giving.
 */
using Velmora.Protocol;

namespace Velmora.Rules;

/// <summary>The buffs that land with a skill: its own, what that passes on, and what the actor and its targets always pass on.</summary>
sealed class SkillBuffs(Battle battle, Buffs buffs)
{
    public void PlayBuffEffect(ReadOnlySpan<DamageData> results, Entity_Skill.Param skill, Fighter giver)
    {
        // One draw for the whole skill: either its targets get the buff or none does.
        if (skill.buff_id <= 0 || !battle.RandPercentage(skill.buff_rate))
            return;
        if (battle.Rules.Buff(skill.buff_id) is not { } row)
        {
            battle.Log($"Skill {skill.id} gives buff {skill.buff_id}, and there is none.");
            return;
        }

        // Drawn before anything is given, even if nothing can be passed on. Moving it into the
        // condition below would change which random numbers later draws get.
        var isPassedOn = battle.RandPercentage(row.Row.trans_prob);
        // With buff_turn = 2 and a BuffRoundAdd of 1 from AttackWithGroup, the buff gets 3 turns.
        // The same number goes to what is passed on.
        var turns = (row.HasPassedLook ? row.Row.trans_turn : skill.buff_turn) + battle.Actor.buffedStat.BuffRoundAdd;
        foreach (var result in results)
            if (result.target.ObjType != ObjectType.SceneObj)
                buffs.Give(result.target, row.Applied, giver, turns, ExtraTurn(result.target));
        if (isPassedOn && row.IsPassedOn && HasUnits(results))
            TransferBuff(results, row, giver, turns);
    }

    /// <summary>The actor's own turn is about to end, so it gets one more.</summary>
    int ExtraTurn(Fighter unit) => unit == battle.Actor ? 1 : 0;

    /// <summary>
    /// Keeps a skill that reached only scene objects from passing a buff to the actor.
    /// </summary>
    static bool HasUnits(ReadOnlySpan<DamageData> results)
    {
        foreach (var result in results)
            if (result.target.ObjType != ObjectType.SceneObj)
                return true;
        return false;
    }

    void TransferBuff(ReadOnlySpan<DamageData> results, BuffRow row, Fighter giver, int turns)
    {
        // The actor gets it once, however many targets there are.
        if (row.Row.trans_method == 1)
            buffs.Give(battle.Actor, row.PassedOn, giver, turns, extra: 1);
        else if (row.Row.trans_method is 2 or 5)
            foreach (var result in results)
                if (result.target.ObjType != ObjectType.SceneObj)
                    buffs.Give(result.target, row.PassedOn, giver, turns);

        foreach (var result in results)
            if (result.target.ObjType != ObjectType.SceneObj)
                ShowLooks(result.target);
    }

    /// <summary>Buffs that pass themselves on while their holder is a target pass on a look, without commands.</summary>
    void ShowLooks(Fighter holder)
    {
        // Walked by index, because Give may change this very list, and a foreach would throw then.
        for (var i = 0; i < holder.BuffList.Count; i++)
        {
            if (holder.BuffList[i].trans_ref_id is not (> 0 and var id) || battle.Rules.Buff(id) is not { Row.trans_method: 3 or 4 or 6 } row
                || !battle.RandPercentage(row.Row.trans_prob))
                continue;
            buffs.Give(row.Row.trans_method == 4 ? battle.Actor : holder, row.Look, giver: null, row.Row.trans_turn);
        }
    }

    public void ProcessPermanentTransBuff(ReadOnlySpan<DamageData> results, Entity_Skill.Param skill, Fighter attacker)
    {
        // Methods 1, 2 and 5 belong to the attacker's list. Method 1 doesn't look at the results,
        // so it works even when there are none.
        foreach (var row in attacker.PermanentTransBuffList)
            if (row.Row.trans_method == 1)
                PassOn(row, attacker, attacker, extra: 1);
            else
                foreach (var result in results)
                    if (row.Row.trans_method == 2 && IsDamaged(result, skill, row) || row.Row.trans_method == 5 && IsHealed(result, skill, row))
                        PassOn(row, attacker, result.target);

        // Methods 3, 4 and 6 belong to the targets' lists. The chance is drawn for each row before
        // its method is looked at, so rows with another method use up a draw, too.
        foreach (var result in results)
            foreach (var row in result.target.PermanentTransBuffList)
                if (battle.RandPercentage(row.Row.trans_prob))
                    if (row.Row.trans_method == 4)
                        PassOn(row, result.target, battle.Actor);          // an adviser or a thing has no turns
                    else if (row.Row.trans_method == 3 && IsDamaged(result, skill, row) || row.Row.trans_method == 6 && IsHealed(result, skill, row))
                        PassOn(row, result.target, result.target);
    }

    void PassOn(BuffRow row, Fighter owner, Fighter unit, int extra = 0) => buffs.Give(unit, row.PassedOn, owner, row.Row.trans_turn, extra);

    /// <summary>Only what isn't good passes on to the hurt.</summary>
    static bool IsDamaged(in DamageData result, Entity_Skill.Param skill, BuffRow row) =>
        result.target.ObjType != ObjectType.SceneObj && skill.damage != 0 && !result.isHeal && row.Row.trans_type != (int)BuffType.Positive;

    /// <summary>Only what isn't bad passes on to the healed.</summary>
    static bool IsHealed(in DamageData result, Entity_Skill.Param skill, BuffRow row) =>
        result.target.ObjType != ObjectType.SceneObj && skill.heal != 0 && result.isHeal && row.Row.trans_type != (int)BuffType.Negative;
}
