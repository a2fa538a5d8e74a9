namespace Velmora.Game;

// At every hand-over, whoever has acted: what depends on the holder's HP, and cleaning.
sealed partial class BuffCommands
{
    void AfterAttack(Fighter holder, CommandData cmd)
    {
        var stats = holder.buffedStat;
        switch (cmd.id)
        {
            case 2037 when IsAbove(holder, cmd):
            case 2038 when IsBelow(holder, cmd):
                stats.CriticalChanceBuffDelta += cmd.Share2;
                stats.CriticalDmgBuffDelta += cmd.Share3;
                stats.PatkBuffPercent += cmd.Share4;
                stats.MatkBuffPercent += cmd.Share5;
                break;
            case 2039 when IsAbove(holder, cmd):
            case 2040 when IsBelow(holder, cmd):
                stats.WillpowerBuffPercent += cmd.Share2;
                stats.DodgeBuffPercent += cmd.Share3;
                stats.ActionBuffPercent += cmd.Share4;
                stats.BlockBuffPercent += cmd.Share5;
                break;
            case 2041 when IsAbove(holder, cmd):
            case 2042 when IsBelow(holder, cmd):
                stats.PatkDmgTaken += cmd.Share2;
                stats.MatkDmgTaken += cmd.Share3;
                break;
            case 2049 when holder == battle.Actor: CleanTargets(cmd); break;
        }
    }

    void CleanTargets(CommandData cmd)
    {
        foreach (var target in battle.OwnTargets)
            foreach (var buff in target.BuffList)
                foreach (var command in (ReadOnlySpan<float>)[cmd.val1, cmd.val2, cmd.val3, cmd.val4, cmd.val5, cmd.val6])
                    if (command != 0 && buff.type == BuffType.Negative && buff.Has((int)command))
                        buff.remain = 0;
    }
}
