using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// The three ways to pay. Each ends in a box, also when the mall was closed meanwhile.
public abstract partial class MallUIItemBase
{
    // Message ids
    const int NotGranted = 1033, NotPaid = 1034, NotConfirmed = 1035, BoughtDiamonds = 1080, BoughtOther = 1081, BagIsFull = 1196, NotForSale = 13205;
    const int DiamondPack = 1;                                      // type of a product

    /// <summary>
    /// With money: the game server gives a ticket, the store sells for that, and its receipt goes back to the game server, which grants the product.
    /// </summary>
    private protected void PurchaseIapItem(StoreProduct product) =>
        VelmoraMessageMgr.RequestBuyProductWithIAP(OpenPurchases.Begin(productData.id, product), reply =>
    {
        if (reply.ReturnCode == EReturnCode.RETURN_SUCCESS)
            VelmoraIAP.instance.Purchase(product, reply.Ticket!, Claim,
                reason => End(Messages.Text(NotPaid, Messages.Text(CommonFunc.GetIntegerValue(reason)))));
        else if (reply.ReturnCode == EReturnCode.INVENTORY_SPACE_NOT_ENOUGH)
            VelmoraUIRoot.instance.ShowMsgBox(false, BagIsFull);
        else
            Refuse(reply);
    });

    void Claim(StorePurchase purchase) => VelmoraMessageMgr.RequestBuyProductCheckTicket(purchase.Claim, reply =>
    {
        if (reply.ReturnCode != EReturnCode.RETURN_SUCCESS)
        {
            End(Messages.Text(NotConfirmed, reply.ReturnCode));
            return;
        }
        VelmoraIAP.instance.Finish(purchase);
        Thank(checkVipUpgrade: true);
        AttributionReports.OnPurchaseSuccess(purchase.Product);
    });

    private protected void PurchaseMallItem() =>
        VelmoraMessageMgr.RequestBuyProductWithCoins(new UBuyProductWithCoins { Mall_Id = productData.id }, reply => Settle(reply, checkVipUpgrade: false));

    /// <summary>Makes more of a contract.</summary>
    private protected void PurchaseMallSpecial() =>
        VelmoraMessageMgr.RequestUpgradeSellWithTopaz(new UUpgradeSellWithTopaz { Mall_Id = productData.id }, reply => Settle(reply, checkVipUpgrade: true));

    void Settle(DMessageBase reply, bool checkVipUpgrade)
    {
        if (reply.ReturnCode == EReturnCode.RETURN_SUCCESS)
            Thank(checkVipUpgrade);
        else
            Refuse(reply);
    }

    void Refuse(DMessageBase reply) =>
        End(reply.ReturnCode == EReturnCode.PRODUCT_NOT_SALE ? Messages.Text(NotForSale) : Messages.Text(NotGranted, reply.ReturnCode));

    void Thank(bool checkVipUpgrade) =>
        End(Messages.Text(productData.type == DiamondPack ? BoughtDiamonds : BoughtOther, productData.name), checkVipUpgrade
            ? static () => Scheduler.Run(VipRise.StartAnnounce()) : null);

    void End(string text, Action? onConfirm = null)
    {
        VelmoraUIRoot.instance.ShowMsgBox(false, text, onConfirm);
        if (!IsDestroyed)
            Setup(productData);
    }
}
