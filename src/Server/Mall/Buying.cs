using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Begins a purchase at the store: whoever comes back with its receipt for this ticket gets the product.</summary>
sealed class BuyAtStore : Handler<UBuyProductWithIAP>
{
    protected override Reply Handle(UBuyProductWithIAP request, Call call)
    {
        var (product, purchases) = (Mall.Find(call, request.Mall_Id), call.Own<Purchases>());
        if (product.price_type != ItemCoinType.currency || product.product_id != request.Product_Id || purchases.HasContract(product, call.Now))
            return EReturnCode.PRODUCT_NOT_SALE;
        return new Reply((object)Store.Ticket(call, product.id, ++purchases.LastTicket));
    }
}

/// <summary>Hands over what the store was paid for, once. Asking again gets the same answer.</summary>
sealed class SettlePurchase : Handler<UBuyProductCheckTicket>
{
    protected override Reply Handle(UBuyProductCheckTicket request, Call call)
    {
        var purchases = call.Own<Purchases>();
        var ticket = purchases.Tickets.GetValueOrDefault(request.Ticket) ?? new() { Product = Store.Read(call, request.Ticket) };
        if (Mall.Sold(ticket.Product) is not { } product || !Store.IsSigned(call.Db, product.product_id, request.Ticket, request.Options))
            return EReturnCode.RECORD_ORDER_ERROR;

        if (!ticket.IsSettled)
        {
            if (purchases.IsUsedUp(product) || purchases.HasContract(product, call.Now))
                return EReturnCode.PRODUCT_NOT_SALE;                        // several were begun at once: it stays open at the store
            purchases.Grant(call, product);
            ticket.IsSettled = true;
            purchases.Tickets[request.Ticket] = ticket;
        }

        return purchases.Describe(new Payload(), call).Text("coins", call.Own<Purse>().Coins)
            .Value("hasWeekly", purchases.HeldContracts(call).Exists(contract => contract.type == Mall.Week));
    }
}

sealed class BuyWithCoins : Handler<UBuyProductWithCoins>
{
    protected override Reply Handle(UBuyProductWithCoins request, Call call)
    {
        var (product, purchases) = (Mall.Find(call, request.Mall_Id), call.Own<Purchases>());
        if (product.type == Mall.Suit || product.luckybag_bag_num > 0 || purchases.HasContract(product, call.Now))
            return EReturnCode.PRODUCT_NOT_SALE;

        Mall.Pay(call, product.price_type, product.item_id, product.price_count);
        purchases.Grant(call, product);
        return purchases.Describe(new Payload(), call).Text("coins", call.Own<Purse>().Coins);
    }
}

/// <summary>Makes more of a contract that runs, for the days that are left of it.</summary>
sealed class UpgradeContract : Handler<UUpgradeSellWithTopaz>
{
    protected override Reply Handle(UUpgradeSellWithTopaz request, Call call)
    {
        var (product, purchases) = (Mall.Find(call, request.Mall_Id), call.Own<Purchases>());
        if (product.upgrade_id == 0
            || purchases.HeldContracts(call).Find(contract => contract.mall_id == product.upgrade_id && contract.deadline > call.Now) is not { } contract)
            return EReturnCode.PRODUCT_NOT_SALE;

        var (_, price) = VelmoraFormula.ContractUpgrade(product.price_count, contract.daily_reward_list.Length, contract.deadline, call.Now);
        Mall.Pay(call, product.price_type, product.item_id, price);
        (contract.mall_id, contract.name, contract.buff_list) = (product.id, product.name, product.array_buff_id);
        purchases.Counts[product.id] = purchases.Counts.GetValueOrDefault(product.id) + 1;
        return purchases.Describe(new Payload(), call).Text("coins", call.Own<Purse>().Coins);
    }
}

sealed class BuySuit : Handler<UBuyFashion>
{
    protected override Reply Handle(UBuyFashion request, Call call)
    {
        var (product, knight, purchases) = (Mall.Find(call, request.MallID), call.Own<Knight>(), call.Own<Purchases>());
        if (product.type != Mall.Suit || knight.Closet.Contains(product.fashion_id))
            return EReturnCode.PRODUCT_NOT_SALE;

        Mall.Pay(call, product.price_type, product.item_id, product.price_count);
        purchases.Grant(call, product);
        return purchases.Describe(new Payload(), call).Text("coins", call.Own<Purse>().Coins).Text("closet", knight.Closet);
    }
}

/// <summary>Buys one piece at somebody's counter.</summary>
sealed class BuyAtShop : Handler<UBuyItem>
{
    protected override Reply Handle(UBuyItem request, Call call)
    {
        if (call.Tables.Shop.Get(request.ShopID) is not { } shop || call.Tables.Item.Get(request.ItemID) is not { price_count: > 0 } item)
            return EReturnCode.PRODUCT_NOT_SALE;

        (int Item, int Monster)[] slots =
        [
            (shop.item_id_1, shop.monster_id_1), (shop.item_id_2, shop.monster_id_2), (shop.item_id_3, shop.monster_id_3), (shop.item_id_4, shop.monster_id_4),
            (shop.item_id_5, shop.monster_id_5), (shop.item_id_6, shop.monster_id_6), (shop.item_id_7, shop.monster_id_7), (shop.item_id_8, shop.monster_id_8),
        ];
        var slot = Array.Find(slots, slot => slot.Item == item.id);
        if (slot.Item == 0 || slot.Monster > 0 && !call.Own<Progress>().Monsters.ContainsKey(slot.Monster)
            || item.prestige_type > 0 && call.Own<Purse>()[(ItemCoinType)item.prestige_type] < item.prestige_count)
            return EReturnCode.SHOP_CONDITION_ERROR;

        Mall.Pay(call, (ItemCoinType)item.price_type, 0, item.price_count);
        var gains = new Gains(call);
        gains.Item(item.id, 1);
        return new Payload().Text("coins", call.Own<Purse>().Coins).Text("item", gains.Entries[0]);
    }
}
