using Velmora.Protocol;

namespace Velmora.Rules;

/// <summary>Whose turn it was, for the one whose buffs are looked through.</summary>
enum TurnOf { Actor, Others, SameAgain }

/// <summary>The life of buffs: given, lengthened, refused, in force from the next hand-over on, counted by their holder's own turns.</summary>
sealed class Buffs
{
    const int Usual = 48;                                   // timed buffs in one fight

    readonly Battle _battle;
    readonly BuffCommands _commands;
    readonly Stack<BuffData> _spare = new(Usual);
    int _buffCounter;

    public Buffs(Battle battle)
    {
        (_battle, _commands) = (battle, new BuffCommands(battle, this));
        for (var i = 0; i < Usual; i++)
            _spare.Push(new BuffData());
    }

    /// <summary>Gives a buff for some turns, beside any like it.</summary>
    public void AddBuff(Fighter unit, int buffId, Fighter? giver, int rounds)
    {
        if (_battle.Rules.Buff(buffId) is not { } row)
            _battle.Log($"There is no buff {buffId}.");
        else if (row.Row.trans != 3)
            Place(unit, row.Applied, giver, (rounds == 0 && row.HasPassedLook ? row.Row.trans_turn : rounds) + unit.buffedStat.BuffRoundAdd);
    }

    /// <summary>Gives a buff, or lengthens the same one from the same giver.</summary>
    /// <param name="extra">Turns more for a new one.</param>
    public void Give(Fighter unit, BuffForm form, Fighter? giver, int turns, int extra = 0)
    {
        if (unit.IsDead)
            return;
        foreach (var buff in unit.BuffList)
            if (buff.id == form.Row.id && buff.from_who == giver)
            {
                buff.remain += turns;
                _battle.Add(new(BattleEvent.BuffLengthened, unit) { By = giver, Id = buff.id, Value = buff.remain });
                return;
            }
        Place(unit, form, giver, turns + extra);
    }

    void Place(Fighter unit, BuffForm form, Fighter? giver, int turns)
    {
        if (!IsValidBuff(unit, form))
        {
            _battle.Add(new(BattleEvent.BuffRefused, unit) { By = giver, Id = form.Row.id });
            return;
        }

        var buff = _spare.TryPop(out var spare) ? spare : new BuffData();
        buff.Set(form, giver, turns, ++_buffCounter);
        unit.BuffList.Add(buff);
        _battle.Add(new(BattleEvent.BuffGained, unit) { By = giver, Id = buff.id, Value = buff.remain });
    }

    static bool IsValidBuff(Fighter unit, BuffForm form) =>
        unit.InvalidCommands.Count == 0
        || !(form.Cmd1 != null && unit.InvalidCommands.Contains(form.Cmd1.id) || form.Cmd2 != null && unit.InvalidCommands.Contains(form.Cmd2.id));

    /// <summary>Before every turn everybody's stats are made anew. Only the one who has just acted counts its buffs down.</summary>
    /// <returns>Whether one of the actor's ended.</returns>
    public bool RefreshBuffCounter(Fighter? actor)
    {
        var hasEnded = false;
        if (actor is { IsDead: false })
        {
            Refresh(actor, TurnOf.Actor);
            hasEnded = RemoveEnded(actor);
        }
        foreach (var unit in _battle.characList)
            if (unit != actor)
            {
                Refresh(unit, TurnOf.Others);
                RemoveEnded(unit);
            }
        return hasEnded;
    }

    /// <param name="whose"><see cref="TurnOf.SameAgain"/> for somebody who acts twice
    /// running: without what has just ended, and without any new draw or loss.</param>
    public void Refresh(Fighter unit, TurnOf whose)
    {
        unit.buffedStat.TakeBuffs(unit.originalStat);
        unit.InitCmdRelativeStatus();
        foreach (var buff in unit.BuffList)
        {
            if (buff.IsBuiltIn)
                continue;
            _commands.ImplementBuffEffect_EveryTurn(unit, buff, whose);
            _commands.ProcessBuffEffect(unit, buff, ECmdTriggerTime.AfterAtk);
            if (whose != TurnOf.Actor)
                continue;
            _commands.ProcessBuffEffect(unit, buff, ECmdTriggerTime.AfterAction);
            if (!buff.isPermanent)
                buff.remain--;
        }
    }

    bool RemoveEnded(Fighter unit)
    {
        var count = unit.BuffList.Count;
        for (var i = 0; i < unit.BuffList.Count;)
        {
            var buff = unit.BuffList[i];
            if (!buff.IsOver)
            {
                i++;
                continue;
            }
            unit.BuffList.RemoveAt(i);
            _spare.Push(buff);
            _battle.Add(new(BattleEvent.BuffEnded, unit) { By = buff.from_who, Id = buff.id });
        }
        return unit.BuffList.Count < count;
    }

    public void BeforeAttack(Fighter actor)
    {
        for (var (i, count) = (0, actor.BuffList.Count); i < count; i++)        // it may give itself new ones
            _commands.ProcessBuffEffect(actor, actor.BuffList[i], ECmdTriggerTime.BeforeAtk);
    }

    /// <summary>The fallen keep nothing.</summary>
    public void Clear(Fighter unit)
    {
        foreach (var buff in unit.BuffList)
            if (!buff.isPermanent)
                _spare.Push(buff);
        unit.BuffList.Clear();
    }

    public BattleFlags ReasonsToSkip(Fighter unit)
    {
        var reasons = BattleFlags.Skips;
        foreach (var buff in unit.BuffList)
            reasons |= (buff.Has(BuffCommand.Dazed) ? BattleFlags.Dazed : 0)
                | (buff.Has(BuffCommand.Petrified) ? BattleFlags.Petrified : 0)
                | (buff.Has(BuffCommand.Asleep) ? BattleFlags.Asleep : 0);
        return reasons;
    }
}
