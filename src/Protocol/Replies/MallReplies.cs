/*
 * Types the shop replies: the product list, purchases, gacha and single items. DPurchase holds
 * what several purchases share, and its contracts and counters are read with Quiet because a reply
 * may lack them. The reply with a ticket stands apart, as its payload is a bare string and not a
 * set of keys.
 */
using System.Text.Json;

namespace Velmora.Protocol;

public sealed class DGetMallList() : DMessageBase(MessageMode.D_GET_MALL_LIST)
{
    /// <summary>
    /// FromValue, not FromText: the list stands in the reply as JSON itself and not as a string
    /// that contains JSON.
    /// </summary>
    public List<ProductData>? MallList => FromValue<List<ProductData>>("mallList");
    public List<LuckyBagData>? LuckyBag => FromValue<List<LuckyBagData>>("luckyBag");
}

/// <summary>The payload itself is the ticket.</summary>
public sealed class DBuyProductWithIAP() : DMessageBase(MessageMode.D_BUY_PRODUCT_WITH_IAP)
{
    /// <summary>
    /// No payload at all (Undefined) gives null, and a JSON string is returned as it is. A JSON
    /// null makes GetString return null and so ends in the FormatException, while a number or an
    /// object makes GetString itself throw InvalidOperationException.
    /// </summary>
    public string? Ticket => Payload.ValueKind == JsonValueKind.Undefined ? null : Payload.GetString() ?? throw new FormatException("The ticket is null.");
}

public abstract class DPurchase(int mode) : DMessageBase(mode)
{
    public Dictionary<string, int>? Coins => FromText<Dictionary<string, int>>("coins");
    public List<ContractData>? Contract => FromText<List<ContractData>>("contract", Quiet);
    public Dictionary<int, int>? PurchaseLimit => FromText<Dictionary<int, int>>("purchase_limit", Quiet);
    public Dictionary<int, int>? PurchaseHistory => FromText<Dictionary<int, int>>("purchase_history", Quiet);
}

public sealed class DBuyProductCheckTicket() : DPurchase(MessageMode.D_BUY_PRODUCT_CHECK_TICKET)
{
    public bool HasWeekly => Flag("hasWeekly");
}

public sealed class DBuyProductWithCoins() : DPurchase(MessageMode.D_BUY_PRODUCT_WITH_COINS);

public sealed class DUpgradeSellWithTopaz() : DPurchase(MessageMode.D_UPGRADE_SELL_WITH_TOPAZ);

/// <summary>
/// Not a DPurchase, so code that reads contracts or purchase counters through that base does not
/// cover gacha.
/// </summary>
public sealed class DBuyGacha() : DMessageBase(MessageMode.D_BUY_GACHA)
{
    public Dictionary<string, int>? Coins => FromText<Dictionary<string, int>>("coins");
    public List<ItemData>? MinusItems => FromText<List<ItemData>>("minus_item");
    public List<ItemData>? Items => FromText<List<ItemData>>("items");
    /// <summary>
    /// A list of maps with integer keys, unlike the single map with string keys that DBattleResult
    /// reads under the same name.
    /// </summary>
    public List<Dictionary<int, int>>? DiffItems => FromText<List<Dictionary<int, int>>>("diffItems");
    public Dictionary<int, int>? LuckyBagCount => FromText<Dictionary<int, int>>("lucky_bag_count");
}

public sealed class DBuyItem() : DMessageBase(MessageMode.D_BUY_ITEM)
{
    public Dictionary<string, int>? Coins => FromText<Dictionary<string, int>>("coins");
    public ItemData? ItemData => FromText<ItemData>("item", "Can't get item");
}
