/*
 * Pairs each shop with the items in its numbered item_id_ fields and checks their prices against
 * the coins that the shop shows. An id without an item gives null, which OfType drops, so it isn't
 * reported here.
 */
using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>What stands on a shelf costs something that players have and that the shop shows them.</summary>
public sealed class ShopsHavePrices : TableCheck
{
    public override IEnumerable<Fault> Run(Tables tables)
    {
        foreach (var shop in tables.Shop.param)
            foreach (var item in Numbered(shop, "item_id_").Select(id => tables.Item.param.Find(item => item.id == id)).OfType<Entity_Item.Param>())
            {
                // The shop's coins are compared only once the item's own price is valid, so one
                // pair gives at most one fault.
                if (item.price_type is < 1 or > 8 || item.price_count < 1 || item.prestige_type is not (0 or >= 101 and <= 106))
                    yield return At(tables.Item, item, "is sold, so price_type is a coin from 1 to 8 with price_count, and prestige_type 0 or 101 to 106.");
                else if (item.price_type != shop.coin_1 && item.price_type != shop.coin_2)
                    yield return At(tables.Shop, shop, $"sells {item.id} for coin {item.price_type}, so coin_1 or coin_2 must show it.");
            }
    }
}
