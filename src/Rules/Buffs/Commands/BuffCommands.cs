namespace Velmora.Game;

/// <summary>
/// What the commands of buffs do, by their numbers. A new one that only changes stats is a case in <see cref="Stats.AssignCommandValue"/>, any other one here,
/// and a further one in the file of its moment when it also acts then; <see cref="CommandInfo"/> says when that is.
/// </summary>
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

    /// <summary>What a hand-over brings only once.</summary>
    void Befall(Fighter holder, BuffData buff, CommandData cmd, TurnOf whose)
    {
        switch (cmd.id)
        {
            case 1001 when whose == TurnOf.Actor: battle.SetPoints(ObjectType.Knight, battle.skillCounter + (int)cmd.val1); break;
            case 2002: buff.IsFulfilled = battle.RandPercentage((int)cmd.val5); break;
            case 2013: holder.rankDowngrade += (int)cmd.val2; break;
            case 2022 when buff.CountDown == 0: buff.CountDown = Math.Max((int)cmd.val1, 1); break;
            case 2043 or 2044: buff.IsFulfilled = false; break;
        }
    }

    /// <summary>What holds until the next hand-over.</summary>
    static void DoImplementBuffEffect_EveryTurn(Fighter holder, BuffData buff, CommandData cmd)
    {
        var stats = holder.buffedStat;
        switch (cmd.id)
        {
            case 2001:
                Unguard(holder, cmd);
                holder.isDizzy |= cmd.val5 == 1;
                holder.isSkipTurn |= cmd.val5 == 1;
                break;
            case 2002:
                Unguard(holder, cmd);
                holder.isSuddenDeath |= buff.IsFulfilled;
                holder.isSkipTurn |= cmd.val6 == 1;
                break;
            case 2003:
                Unguard(holder, cmd);
                holder.isSkipTurn |= cmd.val6 == 1;
                break;
            case 2006: stats.SkillCountLimit = Math.Min(stats.SkillCountLimit, (int)cmd.val1); break;
            case 2007: stats.InsightExtra += cmd.val2; break;
            case 2014: stats.PatkDmgTakenDelta += cmd.val2; break;
            case 2015: stats.MatkDmgTakenDelta += cmd.val2; break;
            case 2016: stats.PatkBuffDelta += cmd.val2; break;
            case 2017: stats.MatkBuffDelta += cmd.val2; break;
            case 2020: Refuse(holder, cmd); break;
            case 2021: holder.isForceTaunted = cmd.val1 == 1; break;
            case 2024: holder.lifeSteal += cmd.Share1; break;
            case 2025: Purify(holder, cmd); break;
            case 2043 or 2044: holder.IsAvoidNegativeBuff |= buff.IsFulfilled; break;
        }
        stats.AssignCommandValue(cmd, holder.Worn);
    }

    static void Unguard(Fighter holder, CommandData cmd)
    {
        holder.isCancelDodge |= cmd.val1 == 1;
        holder.isCancelBlock |= cmd.val2 == 1;
    }

    static void Refuse(Fighter holder, CommandData cmd)
    {
        foreach (var command in (ReadOnlySpan<float>)[cmd.val1, cmd.val2, cmd.val3, cmd.val4, cmd.val5, cmd.val6])
            if (command != 0)
                holder.InvalidCommands.Add((int)command);
    }

    static void Purify(Fighter holder, CommandData cmd)
    {
        holder.IsAvoidNegativeBuff |= cmd.val1 == 1;
        holder.IsHarmless |= cmd.val3 == 1;
        if (cmd.val2 != 1)
            return;
        foreach (var buff in holder.BuffList)
            if (buff.type != BuffType.Positive)
                buff.remain = 0;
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

    static bool IsValidCommand(Fighter holder, BuffData buff, CommandData cmd) =>
        !(holder.InvalidCommands.Count > 0 && holder.InvalidCommands.Contains(cmd.id)) && !(holder.IsAvoidNegativeBuff && buff.type != BuffType.Positive);
}
