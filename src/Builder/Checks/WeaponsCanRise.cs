/*
 * Checks weapons for improvement, ability and remodelling, then improvement stones for their own
 * fields. The three rules for weapons are independent, so one item can break several.
 */
using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>A weapon can be improved, and names the piece that it becomes with one star more. Its improvement serves one ability.</summary>
public sealed class WeaponsCanRise : TableCheck
{
    public override IEnumerable<Fault> Run(Tables tables)
    {
        foreach (var item in tables.Item.param.Where(VelmoraTableUtility.IsWeapon))
        {
            // info_01 is looked up only when the basic fields are filled. Below 6 stars it must
            // lead to an item of the same type and color: from 3 stars to one with 4. At 6 stars
            // it must still be above 0, but isn't looked up.
            if (item.flag_1 != 3 || item.info_01 < 1 || item.info_02 < 1)
                yield return At(tables.Item, item, "a weapon needs flag_1 3, info_01 and info_02.");
            else if (item.star < 6 && (tables.Item.Get(item.info_01) is not { } next
                || (next.type, next.color, next.star) != (item.type, item.color, item.star + 1)))
                yield return At(tables.Item, item, "info_01 must be the same kind and quality with one star more.");
            // hp 10 with atk 5 counts 2 and fails, as does a weapon with none.
            if (new[] { item.hp, item.atk, item.matk }.Count(value => value > 0) != 1)
                yield return At(tables.Item, item, "a weapon has one of hp, atk and matk: its improvement goes to the first of them.");
            if (item.material_id == 0 || item.material_count < 1 || item.material_gold < 1)
                yield return At(tables.Item, item, "remodelling needs material_id, material_count and material_gold.");
        }
        foreach (var stone in tables.Item.param.Where(item => item.type == (int)ItemType.IMPROVE_STONE && (item.flag_1 != 0 || item.info_02 < 1)))
            yield return At(tables.Item, stone, "a stone needs flag_1 0, or it is offered as a weapon, and info_02.");
    }
}
