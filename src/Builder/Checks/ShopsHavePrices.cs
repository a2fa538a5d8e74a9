using Velmora.Builder.Bundles;
using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>What stands on a shelf costs something that players have.</summary>
public sealed class ShopsHavePrices : TableCheck
{
    public override IEnumerable<Fault> Run(Tables tables) =>
        from shop in tables.Shop.param
        from id in Numbered(shop, "item_id_")
        let item = tables.Item.param.Find(item => item.id == id)
        where item is not null && (item.price_type is < 1 or > 8 || item.price_count < 1 || item.prestige_type is not (0 or >= 101 and <= 106))
        select At(tables.Item, item, "is sold, so price_type is a coin from 1 to 8 with price_count, and prestige_type 0 or 101 to 106.");
}
