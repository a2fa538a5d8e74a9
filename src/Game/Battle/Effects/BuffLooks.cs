/*
 * Keeps the effect and pose on each figure in step with its newest buff that isn't permanent.
 * OnHappened picks whose look may have changed and hands them to RefreshBuffEffectInstance, which
 * compares that buff with unit.Worn, the pair of buff id and hung effect. On a difference it drops
 * the old effect, sets the pose and starts loading the new effect. The load ends later, so Worn
 * also tells whether an arriving effect is still wanted.
 */
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>How buffs are seen on figures: the newest one that somebody gained shows its effect and its pose, dazed, asleep or stiff.</summary>
public sealed class BuffLooks(ShownBattle shown, BattleEffects effects)
{
    const string Pose = "Condition";
    const int Stiff = 3;

    /// <summary>Burns and the like are seen on after they have ended, until their victim acts.</summary>
    static readonly string[] Lingering = ["e60013", "e60023", "e60033"];

    public void OnHappened(in BattleRecord record)
    {
        if (record.What is BattleEvent.BuffGained or BattleEvent.BuffEnded or BattleEvent.Down && shown.UnitOf(record.Who) is { } unit)
            RefreshBuffEffectInstance(unit);
        else if (record.What == BattleEvent.ActionChosen && shown.UnitOf(record.By ?? record.Who) is { } actor)
            RefreshBuffEffectInstance(actor, isActing: true);
        else if (record.What == BattleEvent.TurnBegan)
            foreach (var standing in shown.characList)
                RefreshBuffEffectInstance(standing);
    }

    void RefreshBuffEffectInstance(CharacterMain unit, bool isActing = false)
    {
        // The dead count as having no buff, so id 0 takes effect and record off them.
        var newest = unit.IsDead ? default : unit.BuffList.LastOrDefault(static buff => !buff.isPermanent);
        var before = unit.Worn;
        // With no buff left, a lingering effect stays while its victim lives and isn't acting;
        // ActionChosen passes isActing and so clears it.
        if (newest.id == before.Buff || newest.id == 0 && !isActing && !unit.IsDead && Lingering.Contains(VelmoraTable.Buff.Get(before.Buff)?.effect))
            return;
        before.Effect.Alive()?.Destroy();
        // Written before the load starts, because the callback compares against it.
        unit.Worn = (newest.id, null);
        var row = newest.id == 0 ? null : VelmoraTable.Buff.Get(newest.id);
        TakePose(unit, row);
        if ((newest.isTrans ? row?.trans_effect : row?.effect) is { Length: > 0 } effect)
            unit.Run(effects.Attach(effect, PlaceOf(unit, row!), attached =>
            {
                // A null effect means the place is still free. If another buff has come meanwhile,
                // or an earlier load for the same id has filled the place, this copy is destroyed.
                if (unit.Worn == (newest.id, null))
                    unit.Worn = (newest.id, attached);
                else
                    attached.Destroy();
            }));
    }

    static SceneObject PlaceOf(CharacterMain unit, Entity_Buff.Param row) => row.pos.Length > 0 && unit.Object.Find(row.pos) is { } place ? place : unit.Object;

    /// <summary>Weapons are put away while somebody is out of their senses.</summary>
    static void TakePose(CharacterMain unit, Entity_Buff.Param? row)
    {
        if (unit.IsDead || unit.MAnimator is not { } animator)
            return;
        // "Condition3" gives 3; no row, another prefix or no number after it gives 0, which means
        // no pose.
        var pose = row is not null && row.anim.StartsWith(Pose, StringComparison.Ordinal) && int.TryParse(row.anim[Pose.Length..], out var number) ? number : 0;
        var isKnight = unit.Get<VelmoraAvatar>() is not null;
        if (animator.GetBool("isInCondition") == pose > 0)
            return;
        animator.SetBool("isInCondition", pose > 0);
        // Figures without a VelmoraAvatar get only the stiff number; for other poses they are in
        // condition with state 0.
        animator.SetInteger("conditionState", isKnight || pose == Stiff ? pose : 0);
        unit.Get<VelmoraAvatar>()?.SwitchWeaponByLimit(pose > 0 ? 0 : VelmoraTable.PoseDialog.Get(animator.GetInteger("battleState"))?.weapon ?? 0);
    }
}
