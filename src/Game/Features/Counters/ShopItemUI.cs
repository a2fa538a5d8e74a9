/*
 * Draws one row of a shop: picture, name, description and quality colour, plus what its kind adds,
 * which is a price, a monster to beat or the standing that is needed. ShopUI picks the kind,
 * copies its template and calls Setup, which must come before anything that reads itemParam.
 * Clicks are not handled here but passed to the shop with the row itself, so that the shop can
 * read the item and message from it.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>One of a shop's goods.</summary>
public abstract class ShopItemUI : Component
{
    public Image Cell = null!;
    public ItemIcon itemIcon = null!;
    public Label textName = null!, textDes = null!;

    protected ShopUI shopUI { get; private set; } = null!;

    /// <summary>What the keeper says about it; 0 for nothing.</summary>
    public int messageId { get; private set; }
    public Entity_Item.Param itemParam { get; private set; } = null!;

    /// <summary>
    /// Overrides call this first: it stores itemParam, which they read, and writes textDes, which
    /// some of them replace.
    /// </summary>
    public virtual void Setup(ShopUI shopUI, int messageId, Entity_Item.Param itemParam)
    {
        (this.shopUI, this.messageId, this.itemParam) = (shopUI, messageId, itemParam);
        (textName.Text, textDes.Text) = (itemParam.name, itemParam.tip);
        textName.ShowQuality(itemParam.color);
        Cell.ShowQuality(itemParam.color);
        itemIcon.Set(itemParam.id);
    }

    public void OnClickItem() => shopUI.OnClickItem(this);

    public void OnClickIcon() => shopUI.OnClickItemIcon(this);

    public void OnClickBtn() => shopUI.OnClickItemBtn(this);
}

/// <summary>It can be bought; its price is red while the player can't pay it.</summary>
public sealed class ShopItemUIBuy : ShopItemUI
{
    const int WhatThePriceIs = 1090;                                // Message id

    public ItemIcon itemCoin = null!;
    public VelmoraTextMesh textPrice = null!;
    public TipButtonAdvanced coinIconTip = null!;

    /// <summary>
    /// Prices follow the balance while the row exists; Destroyed must take back the same handler,
    /// or the event would still reach a destroyed row.
    /// </summary>
    protected override void Created() => EventManager.RegisterEvent(EventID.PlayerDataCoins, UpdatePriceTextColor);

    protected override void Destroyed() => EventManager.UnRegisterEvent(EventID.PlayerDataCoins, UpdatePriceTextColor);

    public override void Setup(ShopUI shopUI, int messageId, Entity_Item.Param itemParam)
    {
        base.Setup(shopUI, messageId, itemParam);
        itemCoin.Set((ItemCoinType)itemParam.price_type);
        textPrice.Text = $"{itemParam.price_count:N0}";
        // Colours the price at once, without waiting for the next change of coins.
        UpdatePriceTextColor();
        coinIconTip.SetupTextBoard(WhatThePriceIs, new(-300, 0), ETipButtonType.ClickDisplay, useBlur: true);
    }

    /// <summary>
    /// Only a price above the balance is red: with 500 owned, 500 stays white and 501 turns red. A
    /// currency that has no event is logged and the colour left as it was.
    /// </summary>
    void UpdatePriceTextColor()
    {
        var coin = (ItemCoinType)itemParam.price_type;
        if (PlayerData.EventOf(coin) is null)
            Log.Error($"沒有處理此類coin: price_type={itemParam.price_type}");
        else
            textPrice.SetColor(itemParam.price_count > PlayerData.instance.ShownBalance(coin) ? DefaultTextColor.Red : DefaultTextColor.White);
    }
}

/// <summary>A monster keeps it back until it has been beaten.</summary>
public sealed class ShopItemUILocked : ShopItemUI
{
    const int AfterMonster = 197;                                   // Message id

    /// <summary>
    /// Call it after Setup, which would otherwise overwrite this text with the item's tip.
    /// </summary>
    public void ShowMonster(Entity_Monster.Param monster) => textDes.Text = Messages.Text(AfterMonster, monster.name);
}

/// <summary>Only for those whom the town knows well enough.</summary>
public sealed class ShopItemUIPrestigeLocked : ShopItemUI
{
    const int FirstCondition = 10229;                               // Message id, of the first kind of points

    public override void Setup(ShopUI shopUI, int messageId, Entity_Item.Param itemParam)
    {
        base.Setup(shopUI, messageId, itemParam);
        // The messages must stand in the same order as the currencies: loyaltyPoint gives 10229 +
        // 0, the next value 10230. Outside the range the item's tip stays in place and the error
        // is logged.
        if ((ItemCoinType)itemParam.prestige_type is >= ItemCoinType.loyaltyPoint and <= ItemCoinType.ululuPoint)
            textDes.Text = Messages.Text(FirstCondition + itemParam.prestige_type - (int)ItemCoinType.loyaltyPoint, itemParam.prestige_count);
        else
            Log.Error($"ItemCoinType錯誤: {itemParam.prestige_type}");
    }
}
