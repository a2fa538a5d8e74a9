/*
 * Turns battle records into what is seen of a blow, reading them from the position that shown
 * keeps. Strike works through the unbroken run of records that belong to a skill's blow and sums
 * up sound, shake and standstill for all of them, while Land moves on by one record and starts the
 * movement, fall or treasure of its figure. Falls and treasures run as routines of their own, and
 * neither method waits for them.
 */
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>What is seen of figures when something happens to them: they flinch, dodge, block or fall.</summary>
sealed class Blows(ShownBattle shown, Battlefield field, Deaths deaths, Finds finds)
{
    /// <summary>A skill lands: everything that it does is seen in this moment.</summary>
    public void Strike(SkillUse use, Entity_PoseDialog.Param pose)
    {
        // The actor is listed from the start so that it is held still, too. A count of 1 therefore
        // means that no hit landed.
        var (struck, isCritical, hasMissed) = (new List<CharacterMain> { use.Actor }, false, false);
        while (!shown.IsShown && shown.Next.What is BattleEvent.BuffGained or BattleEvent.BuffLengthened or BattleEvent.BuffRefused
            or BattleEvent.ObjectHit or BattleEvent.Hit or BattleEvent.Healed
            or BattleEvent.Reached or BattleEvent.Drained or BattleEvent.Down or BattleEvent.Dropped)
        {
            var record = shown.Next;
            if (shown.UnitOf(record.Who) is { } unit && record.What is BattleEvent.Hit or BattleEvent.ObjectHit or BattleEvent.Healed or BattleEvent.Reached)
            {
                isCritical |= record.Is(BattleFlags.Critical);
                hasMissed |= record.Is(BattleFlags.Dodged);
                if (!record.Is(BattleFlags.Dodged | BattleFlags.Reflected))
                    for (var i = 0; i < Math.Max(record.Amounts.Count, 1); i++)
                        field.Effects.ShowBlow(pose.hit_effect, unit, i);
                if (record.What == BattleEvent.Hit && !record.Is(BattleFlags.Dodged))
                    struck.Add(unit);
            }
            Land();
        }
        // A lone dodge leaves a count of 1 and is silent; one dodge and one hit make 2 and are
        // heard. A heal also leaves 1, but is heard since nothing missed.
        if (pose.hit_sound.Length > 0 && !(hasMissed && struck.Count == 1))                // a blow through the air hits nothing
            AudioManager.PlaySound(SoundABName.SoundFxCharaMonster, pose.hit_sound);
        if (struck.Count == 1)
            return;
        if (isCritical)
            AudioManager.PlaySound(SoundABName.SoundFxCharaMonster, "critical");
        field.Cameras?.ShakeCamera(isCritical ? .3f : .12f);
        field.Run(Movement.HoldStill(isCritical ? .12f : .05f, [.. struck]));
    }

    /// <summary>Shows the next record, and what it means for a figure.</summary>
    public void Land()
    {
        // Read before Follow, which moves Next on. Records without a figure are followed as well,
        // or the loop in Strike would never end.
        var record = shown.Next;
        shown.Follow();
        if (shown.UnitOf(record.Who) is not { } unit)
            return;
        switch (record.What)
        {
            case BattleEvent.Hit or BattleEvent.ObjectHit when !unit.IsDead:
                Movement.Show(unit, record.Is(BattleFlags.Dodged) ? "goDodge" : record.Is(BattleFlags.Blocked) ? "goBlock" : "goHurt");
                if (record.Is(BattleFlags.Dodged) && !unit.IsKnight)                 // monsters have no movement for it
                    AudioManager.PlaySound(SoundABName.SoundFxCharaMonster, "dodge");
                if (record.Is(BattleFlags.Blocked))
                    field.Effects.Show("e12103", unit.Object);
                break;
            case BattleEvent.Down:
                deaths.Begin(unit);
                break;
            case BattleEvent.Dropped:
                // Unless the unit is a scene object, the value picks one of four cases and must be
                // 0 to 3.
                field.Run(finds.DropTreasure(unit, record.Value));
                break;
        }
    }
}
