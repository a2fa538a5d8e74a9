using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>What the mall sells: content/server/mall.json, the suits of the Fashion table, and a lucky bag for every star.</summary>
static class Mall
{
    /// <summary>Kinds of products. A contract keeps the number of its product.</summary>
    public const int Week = 3, Suit = 7;

    const int FirstSuit = 7000, FirstBag = 9000, BagPrice = 100, TenBags = 950, Ticket = 15010;
    const int BagName = 30281;                                      // Message id

    /// <summary>Places of products. Bags and suits have their own, the others are the tabs of the mall.</summary>
    const int AtTheBags = 0, AtTheOffers = 4, AtTheTailor = 5;

    static readonly List<ProductData> Written = Authored.Read<List<ProductData>>("mall");

    public static IEnumerable<ProductData> OnSale(Call call) => Written.Where(product => product.off_time == 0 || product.off_time > call.Now)
        .Concat(call.Tables.Fashion.param.Where(suit => suit.show == 1).Select(Sell))
        .Concat(Bags(call));

    /// <summary>Refuses the request for what is not on sale, or not any more for this player.</summary>
    public static ProductData Find(Call call, int mallId)
    {
        var product = OnSale(call).FirstOrDefault(product => product.id == mallId);
        return product != null && !call.Own<Purchases>().IsUsedUp(product) && (product.position != AtTheOffers || Vip.Of(call).HasOffers)
            ? product : throw new RefusedException(EReturnCode.PRODUCT_NOT_SALE);
    }

    /// <summary>A product of the store, also when it is on sale no more.</summary>
    public static ProductData? Sold(int mallId) => Written.Find(product => product.id == mallId);

    static ProductData Sell(Entity_Fashion.Param suit) => new()
    {
        id = FirstSuit + suit.id, name = suit.name, type = Suit, icon = suit.icon, fashion_id = suit.id, position = AtTheTailor, on_sale = 1,
        price_type = (ItemCoinType)suit.price_type, price_count = suit.price_count,
    };

    /// <summary>
    /// One for each star that the player has grown into, the best first. That one is free
    /// once a day, and can be had for a ticket; the others cost less for each star less.
    /// </summary>
    static IEnumerable<ProductData> Bags(Call call)
    {
        var best = VelmoraTableUtility.GetStar(call.Own<Knight>().Level(call.Tables));
        var hadFree = call.Today().LuckyBags.Keys.Any(bag => bag != FirstBag + best);              // before it grew into this star
        return Enumerable.Range(1, best).Reverse().Select(star => new ProductData
        {
            id = FirstBag + star, name = VelmoraTableUtility.GetString(call.Tables.Message, BagName, star)!, type = 6, luckybag_bag_num = star,
            icon = $"bag{star}", img_url = call.AddressOf($"bag{star}"), position = AtTheBags, on_sale = 1,
            price_type = ItemCoinType.diamondFree, price_count = PriceOf(star), price_ten_count = PriceOf(star) * TenBags / BagPrice,
            lucky_bag_count = star == best && !hadFree ? 1 : 0,
            prob_tip = LuckyBags.Tip(call.Tables, star),
        }).Append(new ProductData
        {
            id = FirstBag + Ticket, name = call.Tables.Item.Get(Ticket)!.name, type = 6, luckybag_bag_num = best,
            icon = $"bag{best}", img_url = call.AddressOf("bagTicket"), position = AtTheBags, on_sale = 1,
            price_type = ItemCoinType.item, item_id = Ticket, price_count = 1, prob_tip = LuckyBags.Tip(call.Tables, best),
        });

        int PriceOf(int star) => (int)Math.Ceiling(BagPrice / 10.0 * star / best) * 10;
    }

    /// <summary>Takes the price. Diamonds by that name are bought ones only; free ones stand for both.</summary>
    public static List<ItemData> Pay(Call call, ItemCoinType coin, int itemId, int price)
    {
        switch (coin)
        {
            case ItemCoinType.item: return call.Own<Bag>().TakeKind(itemId, price);
            case ItemCoinType.diamond: call.Own<Purse>().PayBought(price); break;
            case ItemCoinType.diamondFree: call.Own<Purse>().Pay(ItemCoinType.diamond, price); break;
            case ItemCoinType.currency: throw new RefusedException(EReturnCode.PRODUCT_NOT_SALE);         // for money only
            default: call.Own<Purse>().Pay(coin, price); break;
        }
        return [];
    }
}
