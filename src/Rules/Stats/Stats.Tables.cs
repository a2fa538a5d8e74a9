/*
 * Fills the parts of a stat record that come from tables. A knight gets class factors, attack
 * floors, critical factors and the row of its level through UpdateStats; a monster gets its flat
 * values through Of. The properties combine these parts at the next read, so nothing needs
 * recomputing after a call.
 */
using Velmora.Protocol;

namespace Velmora.Rules;

// What the tables know of a class, a level or a monster.
public sealed partial class Stats
{
    /// <summary>Takes factors and resistances of the class and the values of the level from the tables.</summary>
    public void UpdateStats(Entity_Job jobs, Entity_Character levels, Entity_Parameter parameters, int level, EJob job)
    {
        // Without a row for the class, the factors and resistances keep what they held before. A
        // share of 0.2 becomes the factor 1.2, to which the knight's own attribute is added.
        if (jobs.Get((int)job) is { } row)
        {
            (StrJob, IntJob, VitJob) = (row.atk + 1, row.matk + 1, row.constitution + 1);
            (MenJob, SpdJob, DexJob) = (row.mp + 1, row.speed + 1, row.dex + 1);
            (HitResistanceJob, CutResistanceJob, StabResistanceJob) = (row.res_hit, row.res_cut, row.res_pierce);
            (FireResistanceJob, IceResistanceJob, LightningResistanceJob) = (row.res_fire, row.res_ice, row.res_thunder);
            (NatureResistanceJob, HolyResistanceJob, DarkResistanceJob) = (row.res_natural, row.res_light, row.res_dark);
        }

        // The fallback -1 lets buffs take an attack's factor down to 0, but not below.
        SetLowest(parameters.Get("102")?.value ?? -1, parameters.Get("103")?.value ?? -1);
        (_criticalPhysical, _criticalMagic) = (parameters.Get("13")?.value ?? 0, parameters.Get("14")?.value ?? 0);
        LevelSet(levels, level);
    }

    /// <summary>
    /// Level is set even if the table has no such row; the level's part then comes from an empty
    /// row.
    /// </summary>
    public void LevelSet(Entity_Character levels, int newLevel) => (_levelParam, Level) = (levels.Get(newLevel) ?? new(), newLevel);

    /// <summary>
    /// With a floor of -0.8, a buff sum of -0.95 still leaves a factor of 0.2.
    /// </summary>
    internal void SetLowest(float patk, float matk) => (_lowestPatk, _lowestMatk) = (patk, matk);

    /// <summary>
    /// The class factors stay 0 and the floors -1, so the monster's own values carry its stats.
    /// </summary>
    internal static Stats Of(Entity_Monster.Param row) => new()
    {
        Level = row.level, PatkMonster = row.atk, MatkMonster = row.matk, MaxHpMonster = row.hp, WillpowerMonster = row.willpower,
        ActionMonster = row.action, DodgeMonster = row.dodge, BlockExtra = row.block, InsightExtra = row.hit_rate, CriticalChanceExtra = row.cri,
        HitResistanceExtra = row.res_hit, CutResistanceExtra = row.res_cut, StabResistanceExtra = row.res_pierce,
        FireResistanceExtra = row.res_fire, IceResistanceExtra = row.res_ice, LightningResistanceExtra = row.res_thunder,
        NatureResistanceExtra = row.res_natural, HolyResistanceExtra = row.res_light, DarkResistanceExtra = row.res_dark,
    };
}
