/*
 * Turns a list of worn pieces into the equipment sums that the computed stats read. SetByEquipment
 * clears the sums it fills, so it can be called again after any change of gear, then looks up each
 * piece's row and lets Wear add it. The sums belong to this record and have to be counted anew
 * when a piece changes.
 */
using Velmora.Protocol;

namespace Velmora.Rules;

// Sums over the worn items.
public sealed partial class Stats
{
    /// <summary>Counts anew what the worn pieces give.</summary>
    public void SetByEquipment(Entity_Item items, Entity_Character levels, IEnumerable<DetailItemData> worn)
    {
        (PatkEquipment, MatkEquipment, MaxHpEquipment, WillpowerEquipment, ActionEquipment, DodgeEquipment) = (0, 0, 0, 0, 0, 0);
        (BlockEquipment, InsightEquipment, CriticalChanceEquipment) = (0, 0, 0);
        (HitResistanceEquipment, CutResistanceEquipment, StabResistanceEquipment) = (0, 0, 0);
        (FireResistanceEquipment, IceResistanceEquipment, LightningResistanceEquipment) = (0, 0, 0);
        (NatureResistanceEquipment, HolyResistanceEquipment, DarkResistanceEquipment) = (0, 0, 0);

        // A piece whose id has no row adds nothing; two pieces with the same id both count.
        foreach (var piece in worn)
            if (items.Get(piece.item_id) is { } row)
                Wear(levels, row, piece.level);
    }

    void Wear(Entity_Character levels, Entity_Item.Param row, int improvement)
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

        // Ten levels of improvement are worth one star in the lookup: level 3 with one star asks
        // for 3, with two stars for 13.
        var bonus = VelmoraTableUtility.GetImproveValue(levels, improvement + 10 * row.star - 10, VelmoraTableUtility.GetItemType(row));
        // The bonus goes to one value, the first that the row has in the order HP, physical,
        // magic. A piece with both HP and attack improves its HP.
        if (row.hp != 0)
            MaxHpEquipment += bonus;
        else if (row.atk != 0)
            PatkEquipment += bonus;
        else if (row.matk != 0)
            MatkEquipment += bonus;
    }
}
