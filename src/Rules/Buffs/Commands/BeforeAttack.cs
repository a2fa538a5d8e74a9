/*
 * Adds bonuses for the one skill that is about to be computed, and lets the holder feed on its
 * targets' buffs. DoProcessBuffEffect calls BeforeAttack for commands with the trigger time
 * BeforeAtk. The skill's weapon, attribute or group must match a value of the command, in some
 * cases together with an HP threshold; StripTargets goes through TargetsCache instead. Results go
 * into the holder's buffedStat and lifeSteal, so this has to run before Damage reads the stats.
 */
using Velmora.Protocol;

namespace Velmora.Rules;

// Before the actor's skill is computed: what serves this one action.
sealed partial class BuffCommands
{
    void BeforeAttack(Fighter holder, CommandData cmd)
    {
        var stats = holder.buffedStat;
        // Without a current skill there is nothing to compare, and nothing is fed on either.
        if (battle.CurSkill is not { } skill)
            return;
        switch (cmd.id)
        {
            case BuffCommand.FeedOnGood: StripTargets(holder, cmd, BuffType.Positive); break;
            case BuffCommand.FeedOnBad: StripTargets(holder, cmd, BuffType.Negative); break;
            case BuffCommand.AttackWithWeapon when skill.weapon_type == (int)cmd.val1:
                stats.CriticalDmgBuffDelta += cmd.Share2;
                stats.PatkBuffPercent += cmd.Share3;
                stats.MatkBuffPercent += cmd.Share4;
                break;
            case BuffCommand.GuardWithWeapon when skill.weapon_type == (int)cmd.val1:
                stats.WillpowerBuffPercent += cmd.Share2;
                stats.DodgeBuffPercent += cmd.Share3;
                stats.BlockBuffPercent += cmd.Share4;
                break;
            case BuffCommand.AttackWithAttribute when skill.attribute == (int)cmd.val1: Sharpen(stats, cmd.Share2, cmd.Share3, cmd.Share4); break;
            case BuffCommand.AttackWithGroup when skill.group_id == (int)cmd.val1:
                // Lengthens the buffs that the skill gives, as SkillBuffs adds this to their
                // turns.
                stats.BuffRoundAdd += (int)cmd.val2;
                Sharpen(stats, cmd.Share3, cmd.Share4, cmd.Share5);
                break;
            // IsAbove and IsBelow take val1 as the threshold, so the group stands in val2 here.
            case BuffCommand.GroupAboveHp when IsAbove(holder, cmd) && skill.group_id == (int)cmd.val2:
            case BuffCommand.GroupBelowHp when IsBelow(holder, cmd) && skill.group_id == (int)cmd.val2:
                Sharpen(stats, cmd.Share3, cmd.Share4, cmd.Share5);
                break;
        }
    }

    static void Sharpen(Stats stats, float attack, float criticalChance, float criticalDamage)
    {
        stats.PatkBuffPercent += attack;
        stats.MatkBuffPercent += attack;
        stats.CriticalChanceBuffDelta += criticalChance;
        stats.CriticalDmgBuffDelta += criticalDamage;
    }

    /// <summary>Feeds on buffs with a certain command, once for each. Those that are taken still work in this attack.</summary>
    void StripTargets(Fighter holder, CommandData cmd, BuffType type)
    {
        // The count is read once, so buffs that AddBuff appends to the same list aren't fed on in
        // turn.
        foreach (var target in battle.TargetsCache)
            for (var (i, count) = (0, target.BuffList.Count); i < count; i++)
            {
                var buff = target.BuffList[i];
                if (buff.type != type || !buff.Has((BuffCommand)cmd.val1))
                    continue;
                if (cmd.val2 == 1)
                    buff.remain = 0;
                // Set and not added: it replaces the bonus gathered so far, while commands that
                // run later still add to the 1.
                if (cmd.val3 == 1)
                    holder.buffedStat.CriticalChanceBuffDelta = 1;
                // Grows with each match: with val4 = 10, three matching buffs give 0.3.
                holder.lifeSteal += cmd.Share4;
                if ((int)cmd.val5 != 0)
                    buffs.AddBuff(target, (int)cmd.val5, battle.Actor, (int)cmd.val6);
            }
    }

    // At exactly the threshold neither holds.
    static bool IsAbove(Fighter holder, CommandData cmd) => holder.HP > cmd.Share1 * holder.FullHp;

    static bool IsBelow(Fighter holder, CommandData cmd) => holder.HP < cmd.Share1 * holder.FullHp;
}
