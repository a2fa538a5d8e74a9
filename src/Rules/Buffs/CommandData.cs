using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>One command of a buff: its number and six values, mostly in per cent.</summary>
public sealed class CommandData
{
    /// <summary>1001 or 2001 to 2053, 0 for none.</summary>
    public readonly int id;
    public readonly float val1, val2, val3, val4, val5, val6;
    public readonly ECmdTriggerTime triggerTime = ECmdTriggerTime.AfterAction;

    /// <param name="_commandIdx">1 or 2.</param>
    public CommandData(Entity_Buff.Param _buff, int _commandIdx)
    {
        id = _commandIdx == 1 ? _buff.cmd_1 : _buff.cmd_2;
        if (id == 0)
            return;
        (val1, val2, val3, val4, val5, val6) = _commandIdx == 1
            ? (_buff.cmd_1_val_1, _buff.cmd_1_val_2, _buff.cmd_1_val_3, _buff.cmd_1_val_4, _buff.cmd_1_val_5, _buff.cmd_1_val_6)
            : (_buff.cmd_2_val_1, _buff.cmd_2_val_2, _buff.cmd_2_val_3, _buff.cmd_2_val_4, _buff.cmd_2_val_5, _buff.cmd_2_val_6);
        triggerTime = CommandInfo.GetTriggerTime(id);
    }

    /// <summary>It only changes stats, and always by the same: who has it for good is simply made so.</summary>
    internal bool IsSteady => id is (>= 2007 and <= 2012) or (>= 2014 and <= 2019) or 2023 or 2047 or 2048 or (>= 2050 and <= 2052) || id == 2013 && val2 == 0;

    public float Share1 => val1 / 100;
    public float Share2 => val2 / 100;
    public float Share3 => val3 / 100;
    public float Share4 => val4 / 100;
    public float Share5 => val5 / 100;
    public float Share6 => val6 / 100;
}

/// <summary>When a command acts beyond what it changes at every turn.</summary>
public enum ECmdTriggerTime { BeforeAction, BeforeAtk, AfterAtk, AfterAction }

public static class CommandInfo
{
    public static ECmdTriggerTime GetTriggerTime(int _cmdId) => _cmdId switch
    {
        2006 => ECmdTriggerTime.BeforeAction,
        (>= 2023 and <= 2027) or (>= 2031 and <= 2036) => ECmdTriggerTime.BeforeAtk,
        (>= 2037 and <= 2042) or 2049 => ECmdTriggerTime.AfterAtk,
        _ => ECmdTriggerTime.AfterAction,
    };
}
