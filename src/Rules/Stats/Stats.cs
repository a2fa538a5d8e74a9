using Velmora.Protocol;

namespace Velmora.Rules;

/// <summary>
/// What a knight or monster can do. Nothing derived is stored: attack, HP and so on are computed from their parts at every read.
/// Shares are fractions, 0.1 is ten per cent; "Delta" is a flat addition.
/// </summary>
public sealed partial class Stats : AttributesStats
{
    Entity_Character.Param _levelParam = new();

    /// <summary>How far buffs can lower an attack.</summary>
    float _lowestPatk = -1, _lowestMatk = -1;

    /// <summary>How many times as strong any knight's critical hits are.</summary>
    float _criticalPhysical, _criticalMagic;

    public Stats() { }

    /// <summary>Those of a knight that wears nothing yet.</summary>
    public Stats(AttributesStats own) => (Str, Int, Vit, Men, Spd, Dex) = (own.Str, own.Int, own.Vit, own.Men, own.Spd, own.Dex);

    public int Level;

    /// <summary>The class's factors: its share in the table and 1.</summary>
    public float StrJob, IntJob, VitJob, MenJob, SpdJob, DexJob;

    /// <summary>A monster's own values.</summary>
    public float PatkMonster, MatkMonster, MaxHpMonster, WillpowerMonster, ActionMonster, DodgeMonster;

    /// <summary>Sums over the worn items.</summary>
    public float PatkEquipment, MatkEquipment, MaxHpEquipment, WillpowerEquipment, ActionEquipment, DodgeEquipment;
    public float BlockEquipment, InsightEquipment, CriticalChanceEquipment, CriticalDmgEquipment;

    /// <summary>Mostly a monster's own.</summary>
    public float BlockExtra, InsightExtra, CriticalChanceExtra;

    public float HitResistanceExtra, CutResistanceExtra, StabResistanceExtra, FireResistanceExtra, IceResistanceExtra,
        LightningResistanceExtra, NatureResistanceExtra, HolyResistanceExtra, DarkResistanceExtra;
    public float HitResistanceJob, CutResistanceJob, StabResistanceJob, FireResistanceJob, IceResistanceJob,
        LightningResistanceJob, NatureResistanceJob, HolyResistanceJob, DarkResistanceJob;
    public float HitResistanceEquipment, CutResistanceEquipment, StabResistanceEquipment, FireResistanceEquipment, IceResistanceEquipment,
        LightningResistanceEquipment, NatureResistanceEquipment, HolyResistanceEquipment, DarkResistanceEquipment;

    /// <summary>The row of the level; a monster's is empty.</summary>
    public Entity_Character.Param Param => _levelParam;

    public float StrImprove => StrJob + Str;
    public float IntImprove => IntJob + Int;
    public float VitImprove => VitJob + Vit;
    public float MenImprove => MenJob + Men;
    public float SpdImprove => SpdJob + Spd;
    public float DexImprove => DexJob + Dex;

    public float Patk => PatkBuffDelta
        + (PatkMonster + (_levelParam.atk + PatkEquipment * (1 + PatkEquipmentBuffPer)) * StrImprove) * (1 + MathF.Max(PatkBuffPercent, _lowestPatk));
    public float Matk => MatkBuffDelta
        + (MatkMonster + (_levelParam.matk + MatkEquipment * (1 + MatkEquipmentBuffPer)) * IntImprove) * (1 + MathF.Max(MatkBuffPercent, _lowestMatk));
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

    /// <summary>How many times as strong a critical hit is, apart from its target.</summary>
    /// <param name="usual">That of any knight.</param>
    public float CriticalFactor(float usual) => usual + CriticalDmgBuffDelta + IntImprove / 10;

    /// <summary>What a skill is reckoned from, before its own factor.</summary>
    /// <param name="dependent">The column of the Skill table.</param>
    public float BaseValue(int dependent) => dependent switch { 1 => Patk, 2 => Matk, 3 => WillPower, 4 => Dodge, 5 => Block, _ => 0 };

    /// <summary>Three ratings that sum a knight up.</summary>
    public int AtkPower
    {
        get
        {
            var (attack, usual) = Patk > Matk ? (Patk, _criticalPhysical) : (Matk, _criticalMagic);
            return (int)MathF.Floor((Insight + 1) * (attack * (1 - CriticalChance) + attack * CriticalChance * CriticalFactor(usual)) * 6);
        }
    }

    public int DefPower
    {
        get
        {
            const float least = 0.01f;                      // nobody is out of all reach
            var resistance = new[]
            {
                HitResistance, StabResistance, FireResistance, IceResistance, LightningResistance, NatureResistance, HolyResistance, DarkResistance,
            }.Max();
            return (int)MathF.Floor(MaxHp / MathF.Max(least, 1 - MathF.Max(Dodge, Block) / 10000) / MathF.Max(least, 1 - resistance));
        }
    }

    public int HealPower => (int)MathF.Floor(WillPower * 18);

    /// <summary>The knight's own record stays as it is.</summary>
    public Stats Copy() => (Stats)MemberwiseClone();
}
