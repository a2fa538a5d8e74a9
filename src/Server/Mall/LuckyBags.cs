using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Bags of weapons: mostly of the bag's star, seldom of a better quality or the star above.</summary>
public static class LuckyBags
{
    const int Quality = 2;
    const int Common = 30282, Better = 30283;                       // Message ids

    static readonly (int Chance, int Star, int Quality)[] Inside = [(70, 0, 0), (20, 0, 1), (9, 1, 0), (1, 1, 1)];

    /// <summary>All that the bags can hold.</summary>
    public static List<LuckyBagData> List(Tables tables) => [.. Enumerable.Range(1, VelmoraTableUtility.HighestStar)
        .SelectMany(bag => Inside.SelectMany(kind => Weapons(tables, bag, kind.Star, kind.Quality)).Distinct().Select(weapon => (bag, weapon)))
        .Select((entry, place) => new LuckyBagData { id = place + 1, bag_num = entry.bag, item_id = entry.weapon })];

    /// <summary>The chances, for the player to read.</summary>
    public static string Tip(Tables tables, int bag) => string.Join('\n', Inside
        .GroupBy(kind => (Star: Math.Min(bag + kind.Star, VelmoraTableUtility.HighestStar), kind.Quality))
        .Select(kind => VelmoraTableUtility.GetString(tables.Message, kind.Key.Quality > 0 ? Better : Common, kind.Key.Star, kind.Sum(one => one.Chance))));

    public static int Draw(Tables tables, int bag)
    {
        var luck = Random.Shared.Next(100);
        var kind = Inside.First(kind => (luck -= kind.Chance) < 0);
        var weapons = Weapons(tables, bag, kind.Star, kind.Quality).ToList();
        return weapons[Random.Shared.Next(weapons.Count)];
    }

    static IEnumerable<int> Weapons(Tables tables, int bag, int star, int quality) => tables.Item.param
        .Where(item => VelmoraTableUtility.IsWeapon(item) && item.star == Math.Min(bag + star, VelmoraTableUtility.HighestStar)
            && item.color == Quality + quality)
        .Select(item => item.id);
}

sealed class BuyLuckyBag : Handler<UBuyGacha>
{
    const int Many = 10;

    protected override Reply Handle(UBuyGacha request, Call call)
    {
        var product = Mall.Find(call, request.MallID);
        var (bags, gains) = (call.Today().LuckyBags, new Gains(call));
        if (product.luckybag_bag_num == 0 || request.BuyCount is not (1 or Many))
            return EReturnCode.PARMETER_ERROR;
        if (call.Own<Bag>().Items.Count + request.BuyCount > VelmoraTableUtility.GetIntValue(call.Tables.Parameter, "GACHA_MAX_ITEM"))
            return EReturnCode.INVENTORY_SPACE_NOT_ENOUGH;

        var isFree = request.BuyCount == 1 && bags.GetValueOrDefault(product.id) < product.lucky_bag_count;
        var price = isFree ? 0 : request.BuyCount == 1 ? product.price_count : product.price_ten_count > 0
            ? product.price_ten_count : product.price_count * Many;
        var paid = price == 0 ? [] : Mall.Pay(call, product.price_type, product.item_id, price);
        if (isFree)
            bags[product.id] = bags.GetValueOrDefault(product.id) + 1;

        var drawn = Enumerable.Range(0, request.BuyCount).Select(_ => LuckyBags.Draw(call.Tables, product.luckybag_bag_num)).ToList();
        drawn.ForEach(item => gains.Item(item, 1));
        return new Payload()
            .Text("coins", call.Own<Purse>().Coins).Text("minus_item", paid).Text("items", gains.Entries)
            .Text("diffItems", drawn.ConvertAll(item => new Dictionary<int, int> { [item] = 1 })).Text("lucky_bag_count", bags);
    }
}
