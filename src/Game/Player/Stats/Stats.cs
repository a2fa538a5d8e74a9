using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// What a knight or monster can do. Nothing derived is stored: attack, HP and so on are computed from their parts at every read.
/// Shares are fractions, 0.1 is ten per cent; "Delta" is a flat addition.
/// </summary>
public sealed partial class Stats : AttributesStats
{
    Entity_Character.Param _levelParam = new();

    public int Level;

    /// <summary>The class's factors: its share in the table and 1.</summary>
    public float StrJob, IntJob, VitJob, MenJob, SpdJob, DexJob;

    /// <summary>A monster's own values.</summary>
    public float PatkMonster, MatkMonster, MaxHpMonster, WillpowerMonster, ActionMonster, DodgeMonster;

    /// <summary>Sums over the worn items, and what raises them.</summary>
    public float PatkEquipment, MatkEquipment, MaxHpEquipment, WillpowerEquipment, ActionEquipment, DodgeEquipment;
    public float PatkEquipmentBuffPer, MatkEquipmentBuffPer, WillPowerEquipmentBuffPer, DodgeEquipmentBuffPer, BlockEquipmentBuffPer;

    public float PatkBuffPercent, MatkBuffPercent, MaxHpBuffPercent, WillpowerBuffPercent, ActionBuffPercent, DodgeBuffPercent;
    public float PatkBuffDelta, MatkBuffDelta, MaxHpBuffDelta, WillpowerBuffDelta, DodgeBuffDelta;

    /// <summary>Mostly a monster's own.</summary>
    public float BlockExtra, InsightExtra, CriticalChanceExtra;
    public float BlockEquipment, InsightEquipment, CriticalChanceEquipment, CriticalDmgEquipment;
    public float BlockBuffDelta, InsightBuffDelta, CriticalChanceBuffDelta, CriticalDmgBuffDelta, BlockBuffPercent;

    public float HitResistanceExtra, CutResistanceExtra, StabResistanceExtra, FireResistanceExtra, IceResistanceExtra,
        LightningResistanceExtra, NatureResistanceExtra, HolyResistanceExtra, DarkResistanceExtra;
    public float HitResistanceJob, CutResistanceJob, StabResistanceJob, FireResistanceJob, IceResistanceJob,
        LightningResistanceJob, NatureResistanceJob, HolyResistanceJob, DarkResistanceJob;
    public float HitResistanceEquipment, CutResistanceEquipment, StabResistanceEquipment, FireResistanceEquipment, IceResistanceEquipment,
        LightningResistanceEquipment, NatureResistanceEquipment, HolyResistanceEquipment, DarkResistanceEquipment;
    public float HitResistanceBuff, CutResistanceBuff, StabResistanceBuff, FireResistanceBuff, IceResistanceBuff,
        LightningResistanceBuff, NatureResistanceBuff, HolyResistanceBuff, DarkResistanceBuff;

    /// <summary>The row of the level; a monster's is empty.</summary>
    public Entity_Character.Param Param => _levelParam;

    public float StrImprove => StrJob + Str;
    public float IntImprove => IntJob + Int;
    public float VitImprove => VitJob + Vit;
    public float MenImprove => MenJob + Men;
    public float SpdImprove => SpdJob + Spd;
    public float DexImprove => DexJob + Dex;

    public float Patk => PatkBuffDelta
        + (PatkMonster + (_levelParam.atk + PatkEquipment * (1 + PatkEquipmentBuffPer)) * StrImprove) * (1 + MathF.Max(PatkBuffPercent, Lowest("102")));
    public float Matk => MatkBuffDelta
        + (MatkMonster + (_levelParam.matk + MatkEquipment * (1 + MatkEquipmentBuffPer)) * IntImprove) * (1 + MathF.Max(MatkBuffPercent, Lowest("103")));
    public float MaxHp => MaxHpBuffDelta + (MaxHpMonster + (_levelParam.hp + MaxHpEquipment) * VitImprove) * (1 + MaxHpBuffPercent);
    public float WillPower => WillpowerBuffDelta
        + (WillpowerMonster + (_levelParam.willpower + WillpowerEquipment * (1 + WillPowerEquipmentBuffPer)) * MenImprove) * (1 + WillpowerBuffPercent);
    public float Action => (ActionMonster + (_levelParam.action + ActionEquipment) * SpdImprove) * (1 + ActionBuffPercent);
    public float Dodge => DodgeBuffDelta
        + (DodgeMonster + (_levelParam.dodge + DodgeEquipment * (1 + DodgeEquipmentBuffPer)) * DexImprove) * (1 + DodgeBuffPercent);
    public float Block => BlockBuffDelta
        + (BlockExtra + (_levelParam.block + BlockEquipment * (1 + BlockEquipmentBuffPer)) * DexImprove) * (1 + BlockBuffPercent);
    public float Insight => _levelParam.hit_rate + InsightEquipment + InsightBuffDelta + InsightExtra + MenImprove / 25;
    public float CriticalChance => _levelParam.cri + CriticalChanceEquipment + CriticalChanceBuffDelta + CriticalChanceExtra + StrImprove / 25;

    public float HitResistance => HitResistanceJob + HitResistanceEquipment + HitResistanceBuff + HitResistanceExtra;
    public float CutResistance => CutResistanceJob + CutResistanceEquipment + CutResistanceBuff + CutResistanceExtra;
    public float StabResistance => StabResistanceJob + StabResistanceEquipment + StabResistanceBuff + StabResistanceExtra;
    public float FireResistance => FireResistanceJob + FireResistanceEquipment + FireResistanceBuff + FireResistanceExtra;
    public float IceResistance => IceResistanceJob + IceResistanceEquipment + IceResistanceBuff + IceResistanceExtra;
    public float LightningResistance => LightningResistanceJob + LightningResistanceEquipment + LightningResistanceBuff + LightningResistanceExtra;
    public float NatureResistance => NatureResistanceJob + NatureResistanceEquipment + NatureResistanceBuff + NatureResistanceExtra;
    public float HolyResistance => HolyResistanceJob + HolyResistanceEquipment + HolyResistanceBuff + HolyResistanceExtra;
    public float DarkResistance => DarkResistanceJob + DarkResistanceEquipment + DarkResistanceBuff + DarkResistanceExtra;

    /// <summary>Takes factors and resistances of the class and the values of the level from the tables.</summary>
    public void UpdateStats(int level, EJob job)
    {
        if (VelmoraTable.Job.Get((int)job) is { } row)
        {
            (StrJob, IntJob, VitJob) = (row.atk + 1, row.matk + 1, row.constitution + 1);
            (MenJob, SpdJob, DexJob) = (row.mp + 1, row.speed + 1, row.dex + 1);
            (HitResistanceJob, CutResistanceJob, StabResistanceJob) = (row.res_hit, row.res_cut, row.res_pierce);
            (FireResistanceJob, IceResistanceJob, LightningResistanceJob) = (row.res_fire, row.res_ice, row.res_thunder);
            (NatureResistanceJob, HolyResistanceJob, DarkResistanceJob) = (row.res_natural, row.res_light, row.res_dark);
        }

        LevelSet(level);
    }

    public void LevelSet(int newLevel) => (_levelParam, Level) = (VelmoraTable.Character.Get(newLevel) ?? new(), newLevel);

    /// <summary>How far buffs can lower an attack.</summary>
    static float Lowest(string parameter) => VelmoraTable.Parameter.Get(parameter)?.value ?? -1;
}
