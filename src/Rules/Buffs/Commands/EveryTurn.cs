/*
 * Puts into force what a command does from one hand-over to the next. Implement calls Befall
 * first, unless whose is SameAgain, and then DoImplementBuffEffect_EveryTurn. That order matters,
 * because the second reads IsFulfilled, which the first may just have drawn or cleared. BuildIn
 * uses only the second, for the steady commands of a new fighter.
 */
using Velmora.Protocol;

namespace Velmora.Rules;

// At every hand-over, whoever acts next: what holds until the next one.
sealed partial class BuffCommands
{
    /// <summary>What a hand-over brings only once.</summary>
    void Befall(Fighter holder, BuffData buff, CommandData cmd, TurnOf whose)
    {
        switch (cmd.id)
        {
            case BuffCommand.SkillPoints when whose == TurnOf.Actor: battle.SetPoints(ObjectType.Knight, battle.skillCounter + (int)cmd.val1); break;
            // Drawn here and kept in the buff, so that a SameAgain hand-over uses the same result
            // instead of drawing again.
            case BuffCommand.Petrified: buff.IsFulfilled = battle.RandPercentage((int)cmd.val5); break;
            case BuffCommand.Speed: holder.rankDowngrade += (int)cmd.val2; break;
            // AfterAction counts this down and draws when it reaches 0, and the next hand-over
            // starts it again. With val1 = 3 the draw comes after the third turn; a val1 below 1
            // counts as 1.
            case BuffCommand.Curse when buff.CountDown == 0: buff.CountDown = Math.Max((int)cmd.val1, 1); break;
            // AfterAction may set it again. On SameAgain this is skipped, so the protection won in
            // that action is put back below.
            case BuffCommand.HealAboveHp or BuffCommand.HealBelowHp: buff.IsFulfilled = false; break;
        }
    }

    /// <summary>What holds until the next hand-over.</summary>
    static void DoImplementBuffEffect_EveryTurn(Fighter holder, BuffData buff, CommandData cmd)
    {
        var stats = holder.buffedStat;
        switch (cmd.id)
        {
            case BuffCommand.Dazed:
                Unguard(holder, cmd);
                holder.isDizzy |= cmd.val5 == 1;
                holder.isSkipTurn |= cmd.val5 == 1;
                break;
            case BuffCommand.Petrified:
                Unguard(holder, cmd);
                holder.isSuddenDeath |= buff.IsFulfilled;
                holder.isSkipTurn |= cmd.val6 == 1;
                break;
            case BuffCommand.Asleep:
                Unguard(holder, cmd);
                holder.isSkipTurn |= cmd.val6 == 1;
                break;
            // Of several limits the lowest wins, in whatever order the buffs come.
            case BuffCommand.Confusion: stats.SkillCountLimit = Math.Min(stats.SkillCountLimit, (int)cmd.val1); break;
            // Here and in the next four cases val2 is added as it stands, not divided by 100.
            case BuffCommand.Insight: stats.InsightExtra += cmd.val2; break;
            case BuffCommand.AttackTaken: stats.PatkDmgTakenDelta += cmd.val2; break;
            case BuffCommand.MagicTaken: stats.MatkDmgTakenDelta += cmd.val2; break;
            case BuffCommand.Attack: stats.PatkBuffDelta += cmd.val2; break;
            case BuffCommand.Magic: stats.MatkBuffDelta += cmd.val2; break;
            case BuffCommand.Immunity: Refuse(holder, cmd); break;
            case BuffCommand.Taunt: holder.isForceTaunted = cmd.val1 == 1; break;
            case BuffCommand.LifeSteal: holder.lifeSteal += cmd.Share1; break;
            case BuffCommand.Invincible: Purify(holder, cmd); break;
            case BuffCommand.HealAboveHp or BuffCommand.HealBelowHp: holder.IsAvoidNegativeBuff |= buff.IsFulfilled; break;
        }
        // Also runs for the commands that the switch has already dealt with.
        stats.AssignCommandValue(cmd, holder.Worn);
    }

    static void Unguard(Fighter holder, CommandData cmd)
    {
        holder.isCancelDodge |= cmd.val1 == 1;
        holder.isCancelBlock |= cmd.val2 == 1;
    }

    /// <summary>
    /// The values are command ids, 0 being an empty slot. IsValidCommand looks them up when it
    /// checks a command, so they stop only what is checked from now on.
    /// </summary>
    static void Refuse(Fighter holder, CommandData cmd)
    {
        foreach (var command in (ReadOnlySpan<float>)[cmd.val1, cmd.val2, cmd.val3, cmd.val4, cmd.val5, cmd.val6])
            if (command != 0)
                holder.InvalidCommands.Add((BuffCommand)command);
    }

    static void Purify(Fighter holder, CommandData cmd)
    {
        holder.IsAvoidNegativeBuff |= cmd.val1 == 1;
        holder.IsHarmless |= cmd.val3 == 1;
        if (cmd.val2 != 1)
            return;
        // Ends whatever isn't Positive, which is wider than CleanTargets with its Negative only.
        foreach (var buff in holder.BuffList)
            if (buff.type != BuffType.Positive)
                buff.remain = 0;
    }
}
