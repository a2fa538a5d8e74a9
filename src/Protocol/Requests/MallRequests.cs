/*
 * Builds the requests for the mall and the shop: listing, buying and checking a ticket. Each
 * purchase has a class with a MessageMode of its own, and its fields lie in UMessageBase's indexer
 * under keys that count from "0" within that class. The same kind of field can therefore have
 * different keys in different classes.
 */
namespace Velmora.Protocol;

public sealed class UGetMallList() : UMessageBase(MessageMode.U_GET_MALL_LIST);

public sealed class UBuyProductWithIAP() : UMessageBase(MessageMode.U_BUY_PRODUCT_WITH_IAP)
{
    public int Platform { get => Integer("0"); set => this["0"] = value; }
    /// <summary>
    /// Stands under "1" because Platform takes "0"; in UBuyProductWithCoins and
    /// UUpgradeSellWithTopaz Mall_Id is the first field and has "0".
    /// </summary>
    public int Mall_Id { get => Integer("1"); set => this["1"] = value; }
    public string Product_Id { get => Text("2"); set => this["2"] = value; }
}

public sealed class UBuyProductCheckTicket() : UMessageBase(MessageMode.U_BUY_PRODUCT_CHECK_TICKET)
{
    public int Platform { get => Integer("0"); set => this["0"] = value; }
    public string Ticket { get => Text("1"); set => this["1"] = value; }
    public string Options { get => Text("2"); set => this["2"] = value; }
}

public sealed class UBuyProductWithCoins() : UMessageBase(MessageMode.U_BUY_PRODUCT_WITH_COINS)
{
    public int Mall_Id { get => Integer("0"); set => this["0"] = value; }
}

public sealed class UUpgradeSellWithTopaz() : UMessageBase(MessageMode.U_UPGRADE_SELL_WITH_TOPAZ)
{
    public int Mall_Id { get => Integer("0"); set => this["0"] = value; }
}

public sealed class UBuyGacha() : UMessageBase(MessageMode.U_BUY_GACHA)
{
    public int MallID { get => Integer("0"); set => this["0"] = value; }
    public int BuyCount { get => Integer("1"); set => this["1"] = value; }
}

public sealed class UBuyItem() : UMessageBase(MessageMode.U_BUY_ITEM)
{
    public int ShopID { get => Integer("0"); set => this["0"] = value; }
    public int ItemID { get => Integer("1"); set => this["1"] = value; }
}
