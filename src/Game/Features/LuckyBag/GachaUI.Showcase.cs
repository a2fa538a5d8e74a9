/*
 * Shows the possible contents of the chosen bag one at a time, with the prices of a draw and what
 * the player has to pay with. SetupLayoutContent is the centre: choosing a bag, the arrows and the
 * return from the stage all lead to it, and it redraws item, balances and prices together. It
 * relies on currentProductData and currentListLuckyBagData, which are set together when a banner
 * is chosen. Balances are also redrawn alone when the player's coins change.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// What the chosen bag can hold, one thing at a time, and what a draw costs.
public sealed partial class GachaUI
{
    const int Ticket = 15010;                                       // an item
    const int DrawOnce = 13102, DrawFree = 13103, FreeEachDay = 13104;      // Message ids

    /// <summary>What the player has of the price's currency, and of tickets.</summary>
    public ItemIcon itemIconPlayerCoin = null!, itemIconPlayerItem = null!;
    public Label textPlayerCoin = null!, textPlayerItem = null!;
    public TipButtonAdvanced itemIconPlayerCoinTip = null!, itemIconPlayerItemTip = null!;

    public ItemFigure imageWeaponModel = null!;
    public StarIconGroupUI starIconGroupUI = null!;
    public Label textName = null!, textBuffDes = null!;
    public GachaStat[] Stats = [];

    public Label textGachaOne = null!, textDailyLuckybag_0 = null!;
    public GachaPrice priceOne = null!, priceTen = null!;
    public SceneObject listGachaOneGroup = null!, listDailyLuckyBagGroup = null!;

    List<LuckyBagData> currentListLuckyBagData = [];
    int currentShowcaseIndex;

    /// <summary>
    /// A set price for ten wins. Without one, a bag at 50 costs 50 × 10 = 500.
    /// </summary>
    static int PriceOfTen(ProductData product) => product.price_ten_count > 0 ? product.price_ten_count : product.price_count * Many;

    public void OnClickBtnLeft() => SetupLayoutContent(currentShowcaseIndex - 1);

    public void OnClickBtnRight() => SetupLayoutContent(currentShowcaseIndex + 1);

    /// <param name="index">Goes round at both ends.</param>
    void SetupLayoutContent(int index)
    {
        // Done before the check for a product, so the shop comes back even when no bag is chosen.
        ShowStage(null);
        if (currentProductData is not { } product)
            return;
        if (currentListLuckyBagData.Count == 0)
            Log.Error("還沒選定禮包 無法設定可能獲得UI");
        else
        {
            // Adding the count keeps a step to the left from going negative: of 5 items, -1
            // becomes 4 and 5 becomes 0. This holds for an index down to -Count.
            currentShowcaseIndex = (index + currentListLuckyBagData.Count) % currentListLuckyBagData.Count;
            Show(VelmoraTable.Item.Get(currentListLuckyBagData[currentShowcaseIndex].item_id)!);
        }
        OnPlayerDataCoin();
        priceOne.Set(product, product.price_count);
        priceTen.Set(product, PriceOfTen(product));
        var isFree = Player.IsDailyLuckyBag(product);
        // A free draw swaps the price of one for the daily allowance. The price of ten stays as it
        // is.
        listDailyLuckyBagGroup.SetActive(isFree);
        listGachaOneGroup.SetActive(!isFree);
        textGachaOne.Text = Messages.Text(isFree ? DrawFree : DrawOnce);
        textDailyLuckybag_0.Text = Messages.Text(FreeEachDay, product.lucky_bag_count);
    }

    public void OnClickImageWeaponModel()
    {
        if (currentListLuckyBagData.Count > 0)
            itemDescriptionUI?.Setup(VelmoraTable.Item.Get(currentListLuckyBagData[currentShowcaseIndex].item_id)!, ItemDescriptionUI.POS_LEFT,
                blockBg: true, gotoBtn: false);
    }

    void Show(Entity_Item.Param item)
    {
        starIconGroupUI.Setup(item);
        textName.Text = item.name;
        textName.ShowQuality(item.color);
        // GachaStat.Of gives three rows, and Zip stops at the shorter side. A row without a value
        // has the name 0, by which the stat hides itself.
        foreach (var (stat, row) in Stats.Zip(GachaStat.Of(item)))
            stat.Set(row);
        // A weapon whose buff is found is described by that buff, and anything else by its own
        // tip.
        textBuffDes.Text = VelmoraTableUtility.IsWeapon(item) && item.buff_id > 0 && VelmoraTable.Buff.Get(item.buff_id) is { } buff
            ? buff.tip_content : item.tip;
        Run(imageWeaponModel.StartShow(item));
    }

    /// <summary>For a price in things, diamonds are shown, which buy more of everything else.</summary>
    void OnPlayerDataCoin()
    {
        // The coin event is subscribed when the screen is created, so it can come before a bag is
        // chosen.
        if (currentProductData is not { } product)
            return;
        var coin = product.price_type == ItemCoinType.item ? ItemCoinType.diamond : product.price_type;
        itemIconPlayerCoin.Set(coin);
        textPlayerCoin.Text = $"{Player.ShownBalance(coin):N0}";
        itemIconPlayerCoinTip.SetupCoinBoard(coin);
        itemIconPlayerItem.Set(Ticket);
        textPlayerItem.Text = $"{Player.GetItemCount(Ticket)}";
        itemIconPlayerItemTip.SetupItemBoard(Ticket, default, ETipButtonType.ClickDisplay);
    }
}

/// <summary>A price with the picture of what it is paid in.</summary>
public sealed class GachaPrice : Component
{
    public ItemIcon Icon = null!;
    public Label Amount = null!;

    public void Set(ProductData product, int price)
    {
        // A price in things is pictured by the item itself, since the price type says no more than
        // that it is one.
        if (product.price_type == ItemCoinType.item)
            Icon.Set(product.item_id);
        else
            Icon.Set(product.price_type);
        Amount.Text = $"{price}";
    }
}
