/*
 * Totals what the worn items add to the stats. SetByEquipment zeroes the sums, looks up each uid
 * in the player's bag and hands the item's table row and improvement level to Wear, which only
 * adds. So the zeroing has to come first, or a second call would count the same items twice.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// Sums over the worn items.
public sealed partial class Stats
{
    /// <summary>Counts anew what the nine slots give. All knights of the order wear the player's items.</summary>
    public void SetByEquipment(EquipmentData data)
    {
        (PatkEquipment, MatkEquipment, MaxHpEquipment, WillpowerEquipment, ActionEquipment, DodgeEquipment) = (0, 0, 0, 0, 0, 0);
        (BlockEquipment, InsightEquipment, CriticalChanceEquipment) = (0, 0, 0);
        (HitResistanceEquipment, CutResistanceEquipment, StabResistanceEquipment) = (0, 0, 0);
        (FireResistanceEquipment, IceResistanceEquipment, LightningResistanceEquipment) = (0, 0, 0);
        (NatureResistanceEquipment, HolyResistanceEquipment, DarkResistanceEquipment) = (0, 0, 0);

        foreach (var uid in data.GetList())
        {
            if (string.IsNullOrEmpty(uid))
                continue;
            if (PlayerData.instance.GetItemByUid(uid) is not { } item)
            {
                // Items before the unknown uid stay counted; those after it are left out.
                Log.Error($"道具箱找不到裝備:{uid}");
                return;
            }

            // An item without a table row adds nothing, and one without info counts as level 0,
            // which earns no bonus.
            if (item.Param is { } row)
                Wear(row, item.info?.level ?? 0);
        }
    }

    void Wear(Entity_Item.Param row, int improvement)
    {
        MaxHpEquipment += row.hp;
        PatkEquipment += row.atk;
        MatkEquipment += row.matk;
        WillpowerEquipment += row.willpower;
        ActionEquipment += row.action;
        DodgeEquipment += row.dodge;
        BlockEquipment += row.block;
        InsightEquipment += row.hit_rate;
        CriticalChanceEquipment += row.cri;
        HitResistanceEquipment += row.res_hit;
        CutResistanceEquipment += row.res_cut;
        StabResistanceEquipment += row.res_pierce;
        FireResistanceEquipment += row.res_fire;
        IceResistanceEquipment += row.res_ice;
        LightningResistanceEquipment += row.res_thunder;
        NatureResistanceEquipment += row.res_natural;
        HolyResistanceEquipment += row.res_light;
        DarkResistanceEquipment += row.res_dark;
        if (improvement < 1)
            return;

        // Each star above the first moves the lookup up by ten: improvement 3 asks for 3 on a
        // 1-star row and for 3 + 20 - 10 = 13 on a 2-star row. The bonus goes to one sum alone,
        // the first of hp, atk and matk that isn't 0 in the row.
        var bonus = VelmoraTableUtility.GetImproveValue(VelmoraTable.Character, improvement + 10 * row.star - 10, VelmoraTableUtility.GetItemType(row));
        if (row.hp != 0)
            MaxHpEquipment += bonus;
        else if (row.atk != 0)
            PatkEquipment += bonus;
        else if (row.matk != 0)
            MatkEquipment += bonus;
    }
}
