using Velmora.Protocol;

namespace Velmora.Rules;

/// <summary>One command of a buff and its six values, mostly in per cent.</summary>
public sealed class CommandData
{
    public readonly BuffCommand id;
    public readonly float val1, val2, val3, val4, val5, val6;
    public readonly ECmdTriggerTime triggerTime = ECmdTriggerTime.AfterAction;

    /// <param name="_commandIdx">1 or 2.</param>
    public CommandData(Entity_Buff.Param _buff, int _commandIdx)
    {
        id = _commandIdx == 1 ? _buff.cmd_1 : _buff.cmd_2;
        if (id == BuffCommand.None)
            return;
        (val1, val2, val3, val4, val5, val6) = _commandIdx == 1
            ? (_buff.cmd_1_val_1, _buff.cmd_1_val_2, _buff.cmd_1_val_3, _buff.cmd_1_val_4, _buff.cmd_1_val_5, _buff.cmd_1_val_6)
            : (_buff.cmd_2_val_1, _buff.cmd_2_val_2, _buff.cmd_2_val_3, _buff.cmd_2_val_4, _buff.cmd_2_val_5, _buff.cmd_2_val_6);
        triggerTime = CommandInfo.GetTriggerTime(id);
    }

    /// <summary>It only changes stats, and always by the same: who has it for good is simply made so.</summary>
    internal bool IsSteady => id is >= BuffCommand.Insight and <= BuffCommand.WeaponResistance or BuffCommand.Reflection
        or >= BuffCommand.QuestExp and <= BuffCommand.QuestPoints or >= BuffCommand.SmithyPrice and <= BuffCommand.GuardWhileWorn
        or >= BuffCommand.BlockedDamage and <= BuffCommand.CriticalMagicTaken && !(id == BuffCommand.Speed && val2 != 0);

    public float Share1 => val1 / 100;
    public float Share2 => val2 / 100;
    public float Share3 => val3 / 100;
    public float Share4 => val4 / 100;
    public float Share5 => val5 / 100;
    public float Share6 => val6 / 100;
}
