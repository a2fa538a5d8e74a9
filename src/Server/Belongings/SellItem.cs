/*
 * Turns bag entries into coins, line by line: each is checked, taken from the Bag and paid into
 * the Purse through Gains before the next is looked at.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Sells all that was chosen, or nothing.</summary>
sealed class SellItem : Handler<USellItem>
{
    protected override Reply Handle(USellItem request, Call call)
    {
        var (bag, gains) = (call.Own<Bag>(), new Gains(call));
        var left = new Dictionary<string, ItemData>();
        foreach (var line in request.SellList)
        {
            var item = bag.Find(line.uid);
            // Only rows priced above 0 in money or ululu can be sold.
            if (item.item_id != line.item_id || line.amount < 1 || !Bag.IsFree(item)
                || call.Tables.Item.Get(item.item_id) is not { des_type: (int)ItemCoinType.money or (int)ItemCoinType.ululu, des_count: > 0 } row)
                return EReturnCode.INVENTORY_ITEM_TYPE_ERROR;

            // Keyed by uid, so an entry sold in two lines is reported once; a used-up one stays
            // with amount 0.
            left[item.uid] = bag.Take(item.uid, line.amount);
            gains.Coin((ItemCoinType)row.des_type, (int)Math.Min(int.MaxValue, (long)row.des_count * line.amount));
        }

        return new Payload().Text("coins", call.Own<Purse>().Coins).Text("items", left.Values);
    }
}
