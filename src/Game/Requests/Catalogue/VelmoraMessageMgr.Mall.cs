/*
 * Sends the requests of the mall, the lucky bags and the shops. Three kinds of purchase share
 * Settle, which takes coins, contracts, limits and history into Player; RequestBuyProductWithIAP
 * applies nothing itself. Whatever may change the lucky bags ends in ShowFreeLuckyBags, which
 * updates the prompt and tells listeners.
 */
using Velmora.Protocol;

namespace Velmora.Game;

// Mall, lucky bags and shops.
public static partial class VelmoraMessageMgr
{
    public static Answer<DGetMallList> RequestGetMallList(UGetMallList request, Action<DGetMallList>? callback = null, bool isRefresh = false) =>
        Send(request, callback, isRefresh ? Indicator.Refresh : Indicator.Late, static reply =>
    {
        // A null list keeps the one held. Both lists are stored before ShowFreeLuckyBags, which
        // asks Player whether a free bag is left.
        Player.ListProductData = reply.MallList ?? Player.ListProductData;
        Player.ListLuckyBag = reply.LuckyBag ?? Player.ListLuckyBag;
        ShowFreeLuckyBags();
    });

    /// <summary>The mall has words of its own for what can't be sold.</summary>
    public static Answer<DBuyProductWithIAP> RequestBuyProductWithIAP(UBuyProductWithIAP request, Action<DBuyProductWithIAP>? callback = null) =>
        Send(request, callback, Indicator.Last, refusals: [new(EReturnCode.PRODUCT_NOT_SALE), new(EReturnCode.INVENTORY_SPACE_NOT_ENOUGH)]);

    public static Answer<DBuyProductCheckTicket> RequestBuyProductCheckTicket(
        UBuyProductCheckTicket request, Action<DBuyProductCheckTicket>? callback = null) =>
        Send(request, callback, Indicator.Last, Settle);

    /// <summary>The same for a purchase that was cut short earlier. Nobody waits for it, so a failure is left to the caller.</summary>
    internal static Answer<DBuyProductCheckTicket> RequestOpenPurchase(UBuyProductCheckTicket request, Action<DBuyProductCheckTicket> callback) =>
        Send(request, callback, Indicator.None, Settle, Refusal.AnyIsForTheCaller);

    public static Answer<DBuyProductWithCoins> RequestBuyProductWithCoins(UBuyProductWithCoins request, Action<DBuyProductWithCoins>? callback = null) =>
        Send(request, callback, Indicator.Last, Settle, [new(EReturnCode.PRODUCT_NOT_SALE)]);

    public static Answer<DUpgradeSellWithTopaz> RequestUpgradeSellWithTopaz(UUpgradeSellWithTopaz request, Action<DUpgradeSellWithTopaz>? callback = null) =>
        Send(request, callback, Indicator.Last, Settle, [new(EReturnCode.PRODUCT_NOT_SALE)]);

    /// <summary>What the reply doesn't tell has not changed.</summary>
    static void Settle(DPurchase reply)
    {
        // The replies of the three purchases derive from DPurchase, so this one method serves as
        // the apply step for each of them.
        Player.SetCoins(reply.Coins);
        if (reply.Contract is { } contracts)
            Player.ListContract = contracts;
        // An upgrade leaves PurchaseLimit alone even if its reply carries one. For the other
        // purchases null keeps the held limits.
        if (reply is not DUpgradeSellWithTopaz)
            Player.PurchaseLimit = reply.PurchaseLimit ?? Player.PurchaseLimit;
        Player.PurchaseHistory = reply.PurchaseHistory ?? Player.PurchaseHistory;
    }

    public static Answer<DBuyGacha> RequestBuyGacha(UBuyGacha request, Action<DBuyGacha>? callback = null) =>
        Send(request, callback, Indicator.First, static reply =>
    {
        Player.SetListItemData(reply.Items);
        Player.SetListItemData(reply.MinusItems);
        // Only a reply with counts updates the prompt and sends the event. The counts are stored
        // first, because HasDailyLuckyBag is asked right after.
        if (reply.LuckyBagCount is { } counts)
        {
            Player.DailyLuckyBagCount = counts;
            ShowFreeLuckyBags();
        }

        Player.SetCoins(reply.Coins);
    }, [Refusal.BagIsFull]);

    static void ShowFreeLuckyBags()
    {
        // The prompt is set in both directions: it also goes out once no free bag is left. It
        // comes before the event, so listeners that look at the prompt find it up to date.
        PromptCacheMgr.Instance.SetPrompt(PromptSet.Gacha_Free, Player.HasDailyLuckyBag());
        EventManager.Send(EventID.PlayerDataLuckyBag);
    }

    public static Answer<DBuyItem> RequestBuyItem(UBuyItem request, Action<DBuyItem>? callback = null) =>
        Send(request, callback, Indicator.Last, static reply =>
    {
        Player.SetCoins(reply.Coins);
        Player.SetListItemData(reply.ItemData);
    }, [Refusal.BagIsFull]);
}
