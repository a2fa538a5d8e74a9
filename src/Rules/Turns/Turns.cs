/*
 * Drives the order of a battle, which is the order of characList: the unit at its head acts next.
 * Begin opens the first round and turn; after that HandOver closes the actor's turn and opens the
 * next. On the way it counts down buffs, spends a command, rotates the list or starts a round, and
 * lets called monsters in. Each step may end the battle, so the end is checked before a new turn
 * begins.
 */
namespace Velmora.Rules;

/// <summary>Hands the turn over: buffs, burns, commands, rounds, points, and who is next.</summary>
sealed class Turns(Battle battle, Buffs buffs)
{
    /// <summary>The first turn of a stage.</summary>
    public void Begin()
    {
        // The new round can already be the last one allowed, which loses the battle before any
        // turn.
        BeginRound();
        if (!battle.IsBattleEnd)
            BeginTurn(hasLostBuff: false);
    }

    /// <param name="isFree">The knight didn't act itself, so it costs no command.</param>
    public void HandOver(bool isFree = false)
    {
        var actor = battle.Actor;
        actor.IsActed = true;
        battle.lastAttacker = actor;
        var hasLostBuff = buffs.RefreshBuffCounter(actor);
        // Catches an actor whose HP is used up but who has not fallen yet; it falls with no killer
        // to credit.
        if (actor is { IsDead: false, HP: <= 0 })
        {
            battle.Fall(actor, killer: null);
            if (battle.CheckIfTurnEnd())
                return;
        }

        // A count of null means that commands are not limited.
        if (!isFree && actor.ObjType == ObjectType.Knight && battle.CommandCountLeft is { } commands && !SpendCommand(commands))
            return;
        // An actor that has left the list is not found by Remove and so is not put back at the
        // end.
        if (battle.characList.TrueForAll(static unit => unit.IsActed))
            BeginRound();
        else if (battle.characList.Remove(actor))
            battle.characList.Add(actor);
        if (battle.IsBattleEnd)
            return;
        LetCalledJoin();
        BeginTurn(hasLostBuff);
    }

    /// <summary>
    /// Gives false when the last command is gone: from 1 it records 0 and loses the battle.
    /// </summary>
    bool SpendCommand(int commands)
    {
        battle.CommandCountLeft = commands - 1;
        battle.Add(new(BattleEvent.CommandSpent) { Value = commands - 1 });
        if (commands <= 1)
            battle.Lose(LossReason.Commands);
        return commands > 1;
    }

    /// <summary>Sorts anew. Each round adds everybody's rank by speed, so who is always fast acts ever sooner.</summary>
    void BeginRound()
    {
        battle.CurRound++;
        battle.Add(new(BattleEvent.RoundBegan) { Value = battle.CurRound });
        // With a LastRound of 10, round 10 is announced but not played.
        if (battle.CurRound >= battle.Setup.LastRound)
        {
            battle.Lose(LossReason.LastRound);
            return;
        }

        var order = battle.characList;
        // Action is computed at every read; this copy keeps the speeds fixed while sorting.
        foreach (var unit in order)
            (unit.IsActed, unit.Speed) = (false, unit.buffedStat.Action);
        order.Sort(BySpeed);
        // Ranks add up over the rounds. If A was ahead of B twice, they stand at 0 and 2; should B
        // be faster in the third round, A has 1 and B 2, and A still goes first.
        for (var rank = 0; rank < order.Count; rank++)
            order[rank].rankDowngrade += rank;
        order.Sort(static (a, b) => a.rankDowngrade != b.rankDowngrade ? a.rankDowngrade.CompareTo(b.rankDowngrade) : BySpeed(a, b));
    }

    /// <summary>Who is as fast as another acts by its place, and the player's side first.</summary>
    static int BySpeed(Fighter a, Fighter b) =>
        a.Speed != b.Speed ? b.Speed.CompareTo(a.Speed) : a.PosIndex != b.PosIndex ? a.PosIndex.CompareTo(b.PosIndex) : a.ObjType - b.ObjType;

    /// <summary>They act last in this round.</summary>
    void LetCalledJoin()
    {
        foreach (var monster in battle.Called)
        {
            // The place behind the last unit still to act, ahead of those that have acted: with A
            // and B waiting and C done, the newcomer goes between B and C.
            var behind = battle.characList.FindLastIndex(static unit => !unit.IsActed) + 1;
            battle.characList.Insert(behind, monster);
            battle.Weaken(monster);
            buffs.Refresh(monster, TurnOf.Others);
            battle.Add(new(BattleEvent.Joined, monster));
        }
        battle.Called.Clear();
    }

    void BeginTurn(bool hasLostBuff)
    {
        // The last actor must be read before battle.Actor changes, for the comparison below needs
        // both.
        var (last, next) = (battle.Actor, battle.characList[0]);
        battle.Records.Add(new(BattleEvent.OrderChanged), battle.characList);
        battle.Actor = next;
        battle.OwnTargets.Clear();
        // The same unit can act twice running, as last of one round and first of the next.
        if (next == last && hasLostBuff)
            buffs.Refresh(next, TurnOf.SameAgain);

        if (battle.Mode.UsesPoints(next))
            Earn(next.ObjType);
        battle.TurnCount++;
        // A turn to be skipped is still counted and announced, with a flag.
        battle.Add(new(BattleEvent.TurnBegan, next) { Value = battle.TurnCount, Flags = next.isSkipTurn ? BattleFlags.Skips : BattleFlags.None });
    }

    void Earn(ObjectType side)
    {
        var (tuning, roll) = (battle.Rules.Tuning, battle.Random.Percent());
        // The chances are stacked: with 40, 30 and 20, a roll of 65 is above 40 but within 70 and
        // earns two points, while 95 is beyond 90 and earns none.
        var earned = roll <= tuning.OnePoint ? 1
            : roll <= tuning.OnePoint + tuning.TwoPoints ? 2
            : roll <= tuning.OnePoint + tuning.TwoPoints + tuning.ThreePoints ? 3
            : 0;
        battle.SetPoints(side, battle.PointsOf(side) + earned);
    }
}
