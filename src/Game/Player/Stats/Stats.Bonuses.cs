/*
 * Adds the bonuses of worn items, complete sets and knowledge to a knight's stats, and derives
 * three power ratings from them. GetFixedValue gathers buff ids from the three sources and hands
 * each to FixDataByCommand, which looks up the row and passes its two commands to Assign, where
 * the command number picks the fields to change. Everything is added onto the instance, so a
 * second call on the same object counts the bonuses twice. Worn pieces are looked up among the
 * player's items through PlayerData.instance.
 */
using Velmora.Protocol;

namespace Velmora.Game;

// What remodels, whole sets and knowledge add, as screens show it. In battle the buffs themselves act.
public sealed partial class Stats
{
    const int SecondHand = 8;                               // in the weapon types of commands

    public float BlockDmgBuff, HealBuffPercent;

    /// <summary>Changes of the damage taken.</summary>
    public float PatkDmgTaken, MatkDmgTaken, PCritDmgTakenPer, MCritDmgTakenPer, PCritDmgTakenVal, MCritDmgTakenVal;

    /// <summary>What an attacker gets back.</summary>
    public float PhyDmgBounceBackPer, PhyDmgBounceBackVal, MagDmgBounceBackPer, MagDmgBounceBackVal;

    /// <summary>Three ratings that sum a knight up.</summary>
    public int AtkPower
    {
        get
        {
            // Only the stronger of the two attacks counts.
            var attack = MathF.Max(Patk, Matk);
            // The average hit, with criticals weighted by their chance. With Insight 0, attack
            // 100, chance 0.25 and critical factor 2, it is (75 + 50) * 6 = 750.
            return (int)MathF.Floor((Insight + 1) * (attack * (1 - CriticalChance) + attack * CriticalChance * CriticalDmgBuffDelta) * 6);
        }
    }

    public int DefPower
    {
        get
        {
            // Keeps both divisors above zero: full avoidance or full resistance multiplies the
            // health by 100 instead of dividing by zero.
            const float least = 0.01f;                      // nobody is out of all reach
            var resistance = new[]
            {
                HitResistance, StabResistance, FireResistance, IceResistance, LightningResistance, NatureResistance, HolyResistance, DarkResistance,
            }.Max();
            // Dodge and Block count in ten-thousandths, resistance as a fraction, and only the
            // best of each group matters. MaxHp 1000 with Dodge 5000, Block 2000 and a best
            // resistance of 0.5 gives 1000 / 0.5 / 0.5 = 4000.
            return (int)MathF.Floor(MaxHp / MathF.Max(least, 1 - MathF.Max(Dodge, Block) / 10000) / MathF.Max(least, 1 - resistance));
        }
    }

    public int HealPower => (int)MathF.Floor(WillPower * 18);

    /// <summary>Adds the bonuses to this record, so screens call it on a copy.</summary>
    public Stats GetFixedValue(EquipmentData equipData, IReadOnlyList<KnowledgeData?> knowledgeData)
    {
        var worn = Worn(equipData);
        foreach (var buff in worn.SelectMany(item => item.info?.buff_id ?? []))
            FixDataByCommand(buff, equipData);

        // Each piece names its set, so without Distinct a set of three would add its bonus three
        // times. One missing piece means no bonus at all.
        foreach (var id in worn.Select(item => item.Param?.FullSet ?? 0).Where(id => id > 0).Distinct())
            if (VelmoraTable.FullSet.Get(id) is { } set && VelmoraTableUtility.GetAvailableItems(set).TrueForAll(piece => worn.Exists(item => item.item_id == piece)))
                FixDataByCommand(set.skill_id, equipData);

        // Empty slots and knowledge at level 0 add nothing; the level picks the buff.
        foreach (var knowledge in knowledgeData)
            if (knowledge is { Level: > 0 } && VelmoraTable.Knowledge.Get(knowledge.Id) is { } row)
                FixDataByCommand(VelmoraTableUtility.GetBuffIdByLevel(row, knowledge.Level), equipData);
        return this;
    }

    /// <summary>The knight's own record stays as it is.</summary>
    public Stats Copy() => (Stats)MemberwiseClone();

    /// <summary>
    /// Skips empty slots, and OfType drops uids for which no item is found.
    /// </summary>
    static List<ItemData> Worn(EquipmentData equipment) =>
        [.. equipment.GetList().Where(uid => !string.IsNullOrEmpty(uid)).Select(uid => PlayerData.instance.GetItemByUid(uid!)).OfType<ItemData>()];

    /// <summary>A hand by its number, or the kind of a worn weapon and 1.</summary>
    public static bool IsSpecifiedWeapon(EquipmentData equipmentData, int weaponType) => weaponType == SecondHand
        ? !string.IsNullOrEmpty(equipmentData.equipment_2)
        : Worn(equipmentData).Exists(item => item.Type == (ItemType)(weaponType - 1));

    void FixDataByCommand(int buffId, EquipmentData equipment)
    {
        // An id of 0 or one without a row adds nothing.
        if (buffId == 0 || VelmoraTable.Buff.Get(buffId) is not { } row)
            return;
        Assign(row.cmd_1, row.cmd_1_val_1, row.cmd_1_val_2, row.cmd_1_val_3, row.cmd_1_val_4, row.cmd_1_val_5, row.cmd_1_val_6, equipment);
        Assign(row.cmd_2, row.cmd_2_val_1, row.cmd_2_val_2, row.cmd_2_val_3, row.cmd_2_val_4, row.cmd_2_val_5, row.cmd_2_val_6, equipment);
    }

    /// <summary>Adds one command's values; shares come in per cent.</summary>
    void Assign(int command, float val1, float val2, float val3, float val4, float val5, float val6, EquipmentData equipment)
    {
        // 15 in the table becomes 0.15. Cases that add a flat amount take the raw value instead.
        var (share1, share2, share3, share4, share5, share6) = (val1 / 100, val2 / 100, val3 / 100, val4 / 100, val5 / 100, val6 / 100);
        // A command without a case here changes nothing on the screens.
        switch (command)
        {
            case 2001: Add(ref PatkDmgTaken, share3, ref MatkDmgTaken, share4); break;
            // The mirror of 2001: positive table values lower the damage taken.
            case 2002: Add(ref PatkDmgTaken, -share3, ref MatkDmgTaken, -share4); break;
            case 2003:
                Add(ref PatkDmgTaken, share3, ref MatkDmgTaken, share4);
                HealBuffPercent += share5;
                break;
            case 2007: Add(ref InsightBuffDelta, share1, ref InsightExtra, share2); break;
            case 2008: Add(ref MaxHpBuffPercent, share1, ref MaxHpBuffDelta, share2); break;
            case 2009: Add(ref WillpowerBuffPercent, share1, ref WillpowerBuffDelta, share2); break;
            case 2010: Add(ref DodgeBuffPercent, share1, ref DodgeBuffDelta, share2); break;
            case 2011: Add(ref BlockBuffPercent, share1, ref BlockBuffDelta, share2); break;
            case 2012: Add(ref CriticalChanceBuffDelta, share1, ref CriticalDmgBuffDelta, share2); break;
            case 2013: ActionBuffPercent += share1; break;
            case 2014: PatkDmgTaken += share1; break;
            case 2015: MatkDmgTaken += share1; break;
            case 2016: PatkBuffPercent += share1; break;
            case 2017: MatkBuffPercent += share1; break;
            case 2018:
                Add(ref FireResistanceBuff, share1, ref IceResistanceBuff, share2);
                // The third value is nature and the fourth lightning, the reverse of their order
                // in DefPower.
                Add(ref NatureResistanceBuff, share3, ref LightningResistanceBuff, share4);
                Add(ref HolyResistanceBuff, share5, ref DarkResistanceBuff, share6);
                break;
            case 2019:
                Add(ref CutResistanceBuff, share1, ref HitResistanceBuff, share2);
                StabResistanceBuff += share3;
                break;
            case 2023:
                // The second and fourth values are flat amounts and stay undivided: 20 and 50 add
                // a share of 0.2 and an amount of 50.
                Add(ref PhyDmgBounceBackPer, share1, ref PhyDmgBounceBackVal, val2);
                Add(ref MagDmgBounceBackPer, share3, ref MagDmgBounceBackVal, val4);
                break;
            // The first value is a condition, not a bonus: 8 asks for something in equipment_2,
            // while 3 asks for a worn item whose ItemType is 2. If it isn't met, the command adds
            // nothing.
            case 2047 when IsSpecifiedWeapon(equipment, (int)val1): Add(ref PatkEquipmentBuffPer, share3, ref MatkEquipmentBuffPer, share4); break;
            case 2048 when IsSpecifiedWeapon(equipment, (int)val1):
                Add(ref WillPowerEquipmentBuffPer, share2, ref DodgeEquipmentBuffPer, share3);
                BlockEquipmentBuffPer += share4;
                break;
            case 2050: BlockDmgBuff += share1; break;
            case 2051: Add(ref PCritDmgTakenPer, share1, ref PCritDmgTakenVal, val2); break;
            case 2052: Add(ref MCritDmgTakenPer, share1, ref MCritDmgTakenVal, val2); break;
        }
    }

    /// <summary>
    /// Takes the fields by ref, so one call changes two of them in place.
    /// </summary>
    static void Add(ref float first, float toFirst, ref float second, float toSecond)
    {
        first += toFirst;
        second += toSecond;
    }
}
