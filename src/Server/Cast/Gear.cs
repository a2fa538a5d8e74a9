using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>
/// What a knight of the cast wears: in each place the best piece of the kind that its class begins with, in its own quality.
/// Clothes may fit several classes; everybody keeps to the look of their own.
/// </summary>
public sealed class Gear(Tables tables, CastKnight knight, Entity_Job.Param job, int level)
{
    public DetailEquipmentData Pieces => new()
    {
        equipment_1 = Piece(job.equipment_1), equipment_2 = Piece(job.equipment_2), equipment_3 = Piece(job.equipment_3), equipment_4 = Piece(job.equipment_4),
        equipment_5 = Piece(job.equipment_5), equipment_6 = Piece(job.equipment_6), equipment_8 = Piece(job.equipment_8),
    };

    DetailItemData? Piece(int begun)
    {
        if (tables.Item.dicParam?.GetValueOrDefault(begun) is not { } first)
            return null;

        var isWeapon = VelmoraTableUtility.IsWeapon(first);
        var best = tables.Item.param.Where(item => item.type == first.type && item.job == first.job && item.level <= level && item.color <= knight.quality
            && (isWeapon || LookOf(item) == LookOf(first))).MaxBy(item => (item.level, item.color)) ?? first;
        return new DetailItemData { item_id = best.id, level = isWeapon ? Math.Clamp(level - best.level, 0, Weapon.Steps) : 0,
            buff_id = [best.buff_id] };
    }

    /// <summary>The model without its star.</summary>
    static string LookOf(Entity_Item.Param piece) => piece.tex_id[..^1];
}
