using Velmora.Protocol;

namespace Velmora.Rules;

// After the holder's own turn: burns, cures, curses and calls.
sealed partial class BuffCommands
{
    void AfterAction(Fighter holder, BuffData buff, CommandData cmd)
    {
        switch (cmd.id)
        {
            case BuffCommand.Asleep: ProcessHPDeltaPort(holder, buff, cmd, cmd.Share5 * holder.HP); break;
            case BuffCommand.Poison: ProcessHPDeltaPort(holder, buff, cmd, Poison(holder, buff, cmd)); break;
            case BuffCommand.Burn: ProcessHPDeltaPort(holder, buff, cmd, (int)cmd.val1 * (cmd.val1 < 0 ? battle.Mode.DOTMultiply() : 1)); break;
            case BuffCommand.Curse: Curse(holder, buff, cmd); break;
            case BuffCommand.HealAboveHp when IsAbove(holder, cmd):
            case BuffCommand.HealBelowHp when IsBelow(holder, cmd):
                buff.IsFulfilled = cmd.val2 == 1;
                holder.IsAvoidNegativeBuff |= buff.IsFulfilled;
                ProcessHPDeltaPort(holder, buff, cmd, cmd.Share3 * holder.HP);
                break;
            case BuffCommand.Call: Call(cmd); break;
        }
    }

    /// <summary>A share of the HP, up to a limit and to five attacks of the giver.</summary>
    float Poison(Fighter holder, BuffData buff, CommandData cmd)
    {
        const int attacks = 5;
        var (change, limit) = (cmd.Share1 * holder.HP, (int)cmd.val2);
        if (limit != 0)
            change = change > 0 ? MathF.Min(change, limit) : MathF.Max(change, limit);
        if (change < 0)
            change *= battle.Mode.DOTMultiply();
        return buff.from_who is { buffedStat: var giver } ? MathF.Min(change, attacks * MathF.Max(giver.Patk, giver.Matk)) : change;
    }

    /// <summary>Counts the holder's turns, then draws, and begins anew while the buff lasts.</summary>
    void Curse(Fighter holder, BuffData buff, CommandData cmd)
    {
        const int certain = 101, deadly = -999999;
        if (--buff.CountDown < 1 && battle.Random.Pick(certain) < cmd.val2)
            ProcessHPDeltaPort(holder, buff, cmd, deadly);
    }

    /// <summary>Changes the HP at once. Who has fallen to one change isn't saved by another.</summary>
    void ProcessHPDeltaPort(Fighter holder, BuffData buff, CommandData cmd, float change)
    {
        change = MathF.Truncate(change);
        if (change == 0)
            return;
        var before = holder.HP;
        if (before > 0)
            holder.HP += change;
        var record = new BattleRecord(BattleEvent.BuffActed, holder) { By = buff.from_who, Id = buff.id, Value = (int)cmd.id };
        (record.Before, record.After, record.Full) = (before, holder.HP, holder.buffedStat.MaxHp);
        record.Flags = cmd.id == BuffCommand.Curse ? BattleFlags.Critical : BattleFlags.None;
        record.Amounts.Add(change);
        battle.Add(record);
    }

    /// <summary>Monsters come to the first three places that are empty.</summary>
    void Call(CommandData cmd)
    {
        foreach (var (place, id) in (ReadOnlySpan<(int, int)>)[(0, (int)cmd.val1), (1, (int)cmd.val2), (2, (int)cmd.val3)])
            if (id != 0 && !IsTaken(place) && new Fighters(battle.Rules, battle.Log).Monster(id, place) is { } monster)
                battle.Called.Add(monster);
    }

    bool IsTaken(int place) =>
        battle.characList.Exists(unit => unit.ObjType == ObjectType.Enemy && unit.PosIndex == place)
            || battle.Called.Exists(monster => monster.PosIndex == place);
}
