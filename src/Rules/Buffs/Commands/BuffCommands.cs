using Velmora.Protocol;

namespace Velmora.Rules;

/// <summary>Lets the commands of buffs act. What each one does stands in the file of its moment, or in <see cref="Stats.AssignCommandValue"/>.</summary>
sealed partial class BuffCommands(Battle battle, Buffs buffs)
{
    /// <summary>Gives a new fighter once what never changes.</summary>
    public static void BuildIn(Fighter holder, BuffData buff)
    {
        if (buff.cmd1 is { IsSteady: true } first)
            DoImplementBuffEffect_EveryTurn(holder, buff, first);
        if (buff.cmd2 is { IsSteady: true } second)
            DoImplementBuffEffect_EveryTurn(holder, buff, second);
    }

    /// <summary>Runs at every hand-over, after the stats were made anew.</summary>
    public void ImplementBuffEffect_EveryTurn(Fighter holder, BuffData buff, TurnOf whose)
    {
        if (buff.IsOver)
            return;
        buff.IsInForce = true;
        if (buff.cmd1 != null)
            Implement(holder, buff, buff.cmd1, whose);
        if (buff.cmd2 != null)
            Implement(holder, buff, buff.cmd2, whose);
    }

    void Implement(Fighter holder, BuffData buff, CommandData cmd, TurnOf whose)
    {
        if (buff.isPermanent && cmd.IsSteady || !IsValidCommand(holder, buff, cmd))
            return;
        if (whose != TurnOf.SameAgain)
            Befall(holder, buff, cmd, whose);
        DoImplementBuffEffect_EveryTurn(holder, buff, cmd);
    }

    /// <summary>Runs the commands whose moment it is.</summary>
    public void ProcessBuffEffect(Fighter holder, BuffData buff, ECmdTriggerTime triggerTime)
    {
        if (buff.IsOver || !buff.IsInForce)
            return;
        if (buff.cmd1 is { } first && first.triggerTime == triggerTime && IsValidCommand(holder, buff, first))
            DoProcessBuffEffect(holder, buff, first);
        if (buff.cmd2 is { } second && second.triggerTime == triggerTime && IsValidCommand(holder, buff, second))
            DoProcessBuffEffect(holder, buff, second);
    }

    void DoProcessBuffEffect(Fighter holder, BuffData buff, CommandData cmd)
    {
        switch (cmd.triggerTime)
        {
            case ECmdTriggerTime.BeforeAtk: BeforeAttack(holder, cmd); break;
            case ECmdTriggerTime.AfterAtk: AfterAttack(holder, cmd); break;
            case ECmdTriggerTime.AfterAction: AfterAction(holder, buff, cmd); break;
        }
    }

    /// <summary>False when the holder is protected. Players are told once for each buff.</summary>
    bool IsValidCommand(Fighter holder, BuffData buff, CommandData cmd)
    {
        if (!(holder.InvalidCommands.Count > 0 && holder.InvalidCommands.Contains(cmd.id)) && !(holder.IsAvoidNegativeBuff && buff.type != BuffType.Positive))
            return true;
        if (!buff.isPermanent && !buff.IsRefused)
            battle.Add(new(BattleEvent.BuffRefused, holder) { By = buff.from_who, Id = buff.id });
        buff.IsRefused = true;
        return false;
    }
}
