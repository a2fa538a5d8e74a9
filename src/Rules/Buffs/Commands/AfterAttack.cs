/*
 * Raises the holder's stats while its HP is beyond a threshold, and ends negative buffs on the
 * actor's own targets. DoProcessBuffEffect sends commands with the trigger time AfterAtk here,
 * once IsValidCommand has let them through. The bonuses are added to buffedStat, on top of what
 * the step of every turn has put there.
 */
using Velmora.Protocol;

namespace Velmora.Rules;

// At every hand-over, whoever has acted: what depends on the holder's HP, and cleaning.
sealed partial class BuffCommands
{
    void AfterAttack(Fighter holder, CommandData cmd)
    {
        var stats = holder.buffedStat;
        switch (cmd.id)
        {
            // The threshold is val1 per cent of the full HP. With val1 = 50 and val2 = 20,
            // AttackBelowHp gives a holder with 499 of 1000 HP 0.2 more critical chance.
            case BuffCommand.AttackAboveHp when IsAbove(holder, cmd):
            case BuffCommand.AttackBelowHp when IsBelow(holder, cmd):
                stats.CriticalChanceBuffDelta += cmd.Share2;
                stats.CriticalDmgBuffDelta += cmd.Share3;
                stats.PatkBuffPercent += cmd.Share4;
                stats.MatkBuffPercent += cmd.Share5;
                break;
            case BuffCommand.GuardAboveHp when IsAbove(holder, cmd):
            case BuffCommand.GuardBelowHp when IsBelow(holder, cmd):
                stats.WillpowerBuffPercent += cmd.Share2;
                stats.DodgeBuffPercent += cmd.Share3;
                stats.ActionBuffPercent += cmd.Share4;
                stats.BlockBuffPercent += cmd.Share5;
                break;
            case BuffCommand.TakenAboveHp when IsAbove(holder, cmd):
            case BuffCommand.TakenBelowHp when IsBelow(holder, cmd):
                stats.PatkDmgTaken += cmd.Share2;
                stats.MatkDmgTaken += cmd.Share3;
                break;
            case BuffCommand.Cleansing when holder == battle.Actor: CleanTargets(cmd); break;
        }
    }

    /// <summary>
    /// The six values are command ids here, and 0 is an empty slot. Setting remain to 0 leaves the
    /// list as it is while it is being walked.
    /// </summary>
    void CleanTargets(CommandData cmd)
    {
        foreach (var target in battle.OwnTargets)
            foreach (var buff in target.BuffList)
                foreach (var command in (ReadOnlySpan<float>)[cmd.val1, cmd.val2, cmd.val3, cmd.val4, cmd.val5, cmd.val6])
                    if (command != 0 && buff.type == BuffType.Negative && buff.Has((BuffCommand)command))
                        buff.remain = 0;
    }
}
