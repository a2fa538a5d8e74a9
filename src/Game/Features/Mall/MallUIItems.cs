/*
 * Fills the four kinds of mall rows and starts the purchase that suits each. Setup takes the
 * common parts from MallUIItemBase, then decides the price, the count and whether the row is seen;
 * it runs again after a purchase and, for contracts, whenever the contract list changes.
 * OnClickItem leads to one of the base's three ways to pay: the store, a currency, or the upgrade
 * of a running contract. MallTab copies rows inactive, so a row is seen only once its Setup turns
 * it on.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Diamonds for money, with a bonus for the first purchases.</summary>
public sealed class MallUIItemDiamond : MallUIItemBase
{
    const int Diamonds = 1029, Bonus = 1030, AboutDiamonds = 1089, AboutTopaz = 1092, AboutZel = 1095;      // Message ids

    /// <summary>Diamonds, bonus, zel, topaz.</summary>
    public Label[] textItem = [];
    public TipButtonAdvanced diamondTip_1 = null!, diamondTip_2 = null!, zelPoint = null!, goldTip = null!;

    /// <summary>Seen while there is a bonus.</summary>
    public Image imageTag = null!;

    public override void Setup(ProductData data)
    {
        base.Setup(data);
        if (!IsAtStore())
            return;
        // With gift_time 3 and two purchases made, the bonus is gift_count and the count reads
        // 2/3. After the third the bonus is 0, and ShowCount gets 0 as its limit, which hides the
        // count.
        var bonus = data.gift_coin_type == ItemCoinType.diamondFree && Bought < data.gift_time ? data.gift_count : 0;
        ShowCount(Bought, bonus > 0 ? data.gift_time : 0);
        imageTag.SetActive(bonus > 0);
        diamondTip_2.SetActive(bonus > 0);
        (textItem[0].Text, textItem[1].Text) = (Messages.Text(Diamonds, data.diamond), Messages.Text(Bonus, bonus));
        (textItem[2].Text, textItem[3].Text) = ($"x{data.zelpoint}", $"x{data.topaz}");
        goldTip.SetActive(data.topaz > 0);
        textPrice.Text = product!.priceText;
        Explain(diamondTip_1, AboutDiamonds);
        Explain(diamondTip_2, AboutDiamonds);
        Explain(goldTip, AboutTopaz);
        Explain(zelPoint, AboutZel);
        SetActive(true);
    }

    static void Explain(TipButtonAdvanced tip, int messageId) => tip.SetupTextBoard(messageId, new(0, 110), ETipButtonType.ClickDisplay, useBlur: true);

    public override void OnClickItem() => PurchaseIapItem(product!);
}

/// <summary>A contract for money. It can be held once at a time, in its plain form or a better one.</summary>
public sealed class MallUIItemContract : MallUIItemBase
{
    /// <summary>
    /// EventManager keeps the handler, so Destroyed has to take it back, or a destroyed row would
    /// still be set up.
    /// </summary>
    protected override void Created() => EventManager.RegisterEvent(EventID.PlayerDataListContract, OnContracts);

    protected override void Destroyed() => EventManager.UnRegisterEvent(EventID.PlayerDataListContract, OnContracts);

    /// <summary>
    /// The list passed in isn't used; Setup reads the contracts from Player.
    /// </summary>
    void OnContracts(List<ContractData> contracts) => Setup(productData);

    public override void Setup(ProductData data)
    {
        base.Setup(data);
        if (!IsAtStore())
            return;
        textPrice.Text = product!.priceText;
        // Looks for a running contract whose product improves on this one. If product 20 has
        // upgrade_id 10 and its contract runs, row 10 counts as held too.
        var better = Player.ListContract.Find(contract => IsRunning(contract)
            && Player.ListProductData?.Find(held => held.id == contract.mall_id)?.upgrade_id == data.id);
        var held = ContractOf(data.id) ?? better;
        // Comes after the price was written, since ShowRunning puts the end date in its place and
        // locks the button.
        if (held is not null && IsRunning(held))
            ShowRunning(held);
        // Hidden only for a lifetime contract that is no longer running. Any other that has run
        // out is offered again.
        SetActive(held is null || IsRunning(held) || held.type != Lifetime);
    }

    public override void OnClickItem() => PurchaseIapItem(product!);
}

/// <summary>A pack, for money or a currency.</summary>
public sealed class MallUIItemGift : MallUIItemBase
{
    const int AskDiamonds = 13206, AskBoughtDiamonds = 13207, AskTopaz = 13208, TooFewDiamonds = 13209, TooLittleTopaz = 13210,
        TooFewBought = 30245;                                       // Message ids

    /// <summary>The currency of the price.</summary>
    public ItemIcon btnIcon = null!;

    public override void Setup(ProductData data)
    {
        base.Setup(data);
        // No store product means a price in a currency, so the icon stands beside price_count; a
        // store price brings its own text.
        btnIcon.SetActive(product is null);
        if (product is null)
            btnIcon.Set(data.price_type);
        textPrice.Text = product?.priceText ?? $"{data.price_count}";
        ShowCount(Bought, data.product_limit);
        // A pack without a store product is for sale only if it names none. With a product_id that
        // the store doesn't know, it is logged and hidden.
        var isForSale = product is null ? data.product_id.Length == 0 : product.isAvailable;
        if (!isForSale)
            Log.Error($"Product disabled: id={data.id}, product_id={data.product_id}");
        // A limit of 0 means none. With a limit of 3 the row goes away at the third purchase.
        SetActive(isForSale && (data.product_limit == 0 || Bought < data.product_limit));
    }

    public override void OnClickItem()
    {
        // Only currency goes through the store. The others are paid from a balance, and each has
        // its own question and its own refusal.
        switch (productData.price_type)
        {
            case ItemCoinType.currency: PurchaseIapItem(product!); break;
            case ItemCoinType.diamond: Ask(AskBoughtDiamonds, TooFewBought); break;
            case ItemCoinType.topaz: Ask(AskTopaz, TooLittleTopaz); break;
            case ItemCoinType.diamondFree: Ask(AskDiamonds, TooFewDiamonds); break;
            default: Log.Error($"無法使用此類貨幣購買商城物品 type={productData.price_type}"); break;
        }
    }

    void Ask(int question, int tooFew)
    {
        // Checked before the question, so the player is never asked to confirm a price above the
        // balance. PurchaseMallItem runs only on the confirmation.
        if (Player.IsCoinEnough(productData.price_type, productData.price_count))
            VelmoraUIRoot.instance.ShowMsgBox(true, PurchaseMallItem, null, question, productData.price_count);
        else
            VelmoraUIRoot.instance.ShowMsgBox(false, tooFew);
    }
}

/// <summary>A better contract. Whoever holds the plain one gets more made of that, for the days that are left of it.</summary>
public sealed class MallUIItemSpecial : MallUIItemBase
{
    const int AskToUpgrade = 13204, AskTopaz = 13208, TooLittleTopaz = 13210;        // Message ids

    public ItemIcon imageBtnBuyIcon = null!;

    /// <summary>
    /// The running plain contract that would be upgraded, or null when the better one is sold at
    /// its full price. Upgrade may be read only while it is set.
    /// </summary>
    ContractData? contract;

    protected override void Created() => EventManager.RegisterEvent(EventID.PlayerDataListContract, OnContracts);

    protected override void Destroyed() => EventManager.UnRegisterEvent(EventID.PlayerDataListContract, OnContracts);

    void OnContracts(List<ContractData> contracts) => Setup(productData);

    (int Days, int Price) Upgrade =>
        VelmoraFormula.ContractUpgrade(productData.price_count, contract!.daily_reward_list.Length, contract.deadline, VelmoraFormula.UnixTimeNow());

    public override void Setup(ProductData data)
    {
        base.Setup(data);
        // Cleared first, so that neither a refused nor a held product keeps the plain contract of
        // an earlier Setup.
        contract = null;
        // This kind is paid with a currency only, so a product found at the store is logged and
        // hidden even when it is available.
        if (product is not null)
        {
            Log.Error(product.isAvailable ? "特殊商店 升級契約要用黃寶石" : $"Product disabled: id={data.id}, product_id={data.product_id}");
            SetActive(false);
            return;
        }
        var held = ContractOf(data.id);
        var isHeld = held is not null && IsRunning(held);
        imageBtnBuyIcon.SetActive(!isHeld);
        if (isHeld)
            ShowRunning(held!);
        else
            Offer(data);
        SetActive(isHeld || held is null || held.type != Lifetime);
    }

    void Offer(ProductData data)
    {
        // If this product's upgrade_id is 10, a running contract for product 10 makes it an
        // upgrade. One that has run out counts as none.
        contract = ContractOf(data.upgrade_id) is { } plain && IsRunning(plain) ? plain : null;
        imageBtnBuyIcon.Set(data.price_type);
        textPrice.Text = $"{(contract is null ? data.price_count : Upgrade.Price)}";
    }

    public override void OnClickItem()
    {
        // Upgrade reckons with the present time, so it is read once here: the price that is
        // checked is also the one in the question, even if the row still shows an older one.
        var (days, price) = contract is null ? (0, productData.price_count) : Upgrade;
        if (!Player.IsCoinEnough(productData.price_type, price))
            VelmoraUIRoot.instance.ShowMsgBox(false, TooLittleTopaz);
        else if (contract is null)
            VelmoraUIRoot.instance.ShowMsgBox(true, PurchaseMallItem, null, AskTopaz, price);
        else
            VelmoraUIRoot.instance.ShowMsgBox(true, PurchaseMallSpecial, null, AskToUpgrade, contract.name, days, price, productData.name);
    }
}
