using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>What a knight of the cast wears: in each place the best piece of the kind that its class begins with, in its own quality.</summary>
public sealed class Gear(Tables tables, CastKnight knight, Entity_Job.Param job, int level)
{
    const int Steps = 10;

    public DetailEquipmentData Pieces => new()
    {
        equipment_1 = Piece(job.equipment_1), equipment_2 = Piece(job.equipment_2), equipment_3 = Piece(job.equipment_3), equipment_4 = Piece(job.equipment_4),
        equipment_5 = Piece(job.equipment_5), equipment_6 = Piece(job.equipment_6), equipment_8 = Piece(job.equipment_8),
    };

    /// <summary>The sums over all pieces, by the names of the client's stats: an opponent brings its gear as numbers.</summary>
    public Dictionary<string, float> Sums()
    {
        var sums = new Dictionary<string, float>();
        foreach (var piece in Pieces.GetList())
            if (piece != null && tables.Item.Get(piece.item_id) is { } item)
            {
                var improved = VelmoraTableUtility.GetImproveValue(tables.Character, (item.star - 1) * Steps + piece.level, VelmoraTableUtility.GetItemType(item));
                Add("MaxHpEquipment", item.hp + (item.hp > 0 ? improved : 0));
                Add("PatkEquipment", item.atk + (item is { hp: 0, atk: > 0 } ? improved : 0));
                Add("MatkEquipment", item.matk + (item is { hp: 0, atk: 0, matk: > 0 } ? improved : 0));
                Add("WillpowerEquipment", item.willpower);
                Add("ActionEquipment", item.action);
                Add("DodgeEquipment", item.dodge);
                Add("BlockEquipment", item.block);
                Add("InsightEquipment", item.hit_rate);
                Add("CriticalChanceEquipment", item.cri);
                Add("HitResistanceEquipment", item.res_hit);
                Add("CutResistanceEquipment", item.res_cut);
                Add("StabResistanceEquipment", item.res_pierce);
                Add("FireResistanceEquipment", item.res_fire);
                Add("IceResistanceEquipment", item.res_ice);
                Add("LightningResistanceEquipment", item.res_thunder);
                Add("NatureResistanceEquipment", item.res_natural);
                Add("HolyResistanceEquipment", item.res_light);
                Add("DarkResistanceEquipment", item.res_dark);
            }
        return sums;

        void Add(string name, float value) => sums[name] = sums.GetValueOrDefault(name) + value;
    }

    DetailItemData? Piece(int begun)
    {
        if (tables.Item.dicParam?.GetValueOrDefault(begun) is not { } first)
            return null;

        var best = tables.Item.param.Where(item => item.type == first.type && item.job == first.job && item.level <= level && item.color <= knight.quality)
            .MaxBy(item => (item.level, item.color)) ?? first;
        return new DetailItemData { item_id = best.id, level = VelmoraTableUtility.IsWeapon(best) ? Math.Clamp(level - best.level, 0, Steps) : 0, buff_id = [best.buff_id] };
    }
}
