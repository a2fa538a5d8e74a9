using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Purchases between the store and the game server: paid, but not granted yet.</summary>
public static class OpenPurchases
{
    const int ThisPlatform = 2, Bought = 1080;                      // Message id

    /// <summary>Asks the game server for the ticket that the store's purchase has to carry.</summary>
    public static UBuyProductWithIAP Begin(int mallId, StoreProduct product) => new() { Platform = ThisPlatform, Mall_Id = mallId, Product_Id = product.id };

    extension(StorePurchase purchase)
    {
        /// <summary>Asks the game server for what was paid.</summary>
        public UBuyProductCheckTicket Claim => new()
        {
            Platform = ThisPlatform, Ticket = purchase.Payload,
            Options = Json.Read<Dictionary<string, string>>(purchase.Receipt)?.GetValueOrDefault("Payload") ?? "",
        };
    }

    /// <summary>
    /// The game was cut short after the player had paid. If the server can't grant it
    /// now, or it belongs to another account, it stays open until a later sign-in.
    /// </summary>
    internal static void Settle(StorePurchase purchase) => VelmoraMessageMgr.RequestOpenPurchase(purchase.Claim, reply =>
    {
        if (reply.ReturnCode != EReturnCode.RETURN_SUCCESS)
            return;
        VelmoraIAP.instance.Finish(purchase);
        VelmoraUIRoot.instance.ShowMsgBox(false, null, null, Bought, purchase.Product.title);
        AttributionReports.OnPurchaseSuccess(purchase.Product);
    });
}
