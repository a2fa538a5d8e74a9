/*
 * Runs a shop from opening to closing. OpenFor takes the shop's id and starts StartOpen, which
 * looks the shop up, fills in names, greeting and balances, and then builds one row per filled
 * slot, frame by frame. Rows report clicks back to this screen, which makes the keeper speak,
 * shows the item's description or sends the purchase. The id and the table entry are kept in
 * fields, since the coin event and the clicks need them later.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Somebody's counter: a greeting, up to eight goods, and what they are paid with. Whoever leads there says which shop.</summary>
public sealed class ShopUI : UICanvasBase
{
    public const string ASSET_NAME = "ui_shop";

    const int CoinTooFew = 1024;                                    // Message id

    public Label textShopName = null!, textKeeper = null!, textMessage = null!;

    /// <summary>The one or two currencies that this shop is about.</summary>
    public ShopCoin[] bgCoin = [];

    /// <summary>What is copied for goods that can be bought, for those that a monster keeps back, and for those that only friends of the town see.</summary>
    public ShopItemUI scrollViewItemBuy = null!, scrollViewItemLocked = null!, scrollViewItemPrestigeLocked = null!;
    public UIHintButton hintBtn = null!;

    int currentShopId;
    Entity_Shop.Param? currentShopParam;
    /// <summary>
    /// Stays null until its loading is done; until then a click on a picture does nothing.
    /// </summary>
    ItemDescriptionUI? itemDescriptionUI;

    protected override void Created()
    {
        base.Created();
        // The event can come before a shop is set, which is why the handler checks for one.
        SubscribeEvent(EventID.PlayerDataCoins, OnPlayerDataCoins);
        ItemDescriptionUI.LoadFor(this, popup => itemDescriptionUI = popup);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        // The popup was loaded for this screen and goes with it; Alive covers one that never came
        // or is already gone.
        itemDescriptionUI.Alive()?.Unload();
    }

    protected override void OpenFor(SceneUI way)
    {
        currentShopId = way.Parameter;
        Log.Detail($"currentShopId={currentShopId}");
        Run(StartOpen());
    }

    public override IEnumerator StartOpen()
    {
        currentShopParam = VelmoraTable.Shop.Get(currentShopId);
        if (currentShopParam is not { } shop)
        {
            Log.Error($"There is no shop {currentShopId}.");
            // Nothing has been opened yet, but SceneUI still has to be set back to NONE.
            OnClickClose();
            yield break;
        }
        textShopName.Text = shop.name;
        // The keeper is the shop person whose p_1 is this shop's id; without one the shop's own
        // name stands in.
        textKeeper.Text = VelmoraTable.Npc.param.Find(npc => npc.type == NpcType.Shop && npc.p_1 == currentShopId)?.name ?? shop.name;
        OnClickDialogBtn();
        OnPlayerDataCoins();
        // No clicks while the rows are still being added.
        uiCanvasGroup.Interactable = false;
        Open();
        uiTweener?.Play();
        foreach (var slot in Slots(shop))
        {
            // Item 0 marks an empty slot and gets no row.
            if (slot.Item != 0)
                SetupScrollViewItem(slot);
            // Spreads the copying over frames, one slot each, empty ones included.
            yield return null;
        }
        // The player may have left during those frames, and a closing screen must not become
        // clickable again.
        uiCanvasGroup.Interactable = !IsClosing;
        // A missing tweener counts as finished, so this can't wait forever for one.
        yield return Wait.Until(() => uiTweener is not { IsPlaying: true });
        if (!IsClosing)
            hintBtn.CheckFirstTime();
    }

    readonly record struct Slot(int Item, int Monster, int Message);

    static Slot[] Slots(Entity_Shop.Param shop) =>
    [
        new(shop.item_id_1, shop.monster_id_1, shop.message_id_1), new(shop.item_id_2, shop.monster_id_2, shop.message_id_2),
        new(shop.item_id_3, shop.monster_id_3, shop.message_id_3), new(shop.item_id_4, shop.monster_id_4, shop.message_id_4),
        new(shop.item_id_5, shop.monster_id_5, shop.message_id_5), new(shop.item_id_6, shop.monster_id_6, shop.message_id_6),
        new(shop.item_id_7, shop.monster_id_7, shop.message_id_7), new(shop.item_id_8, shop.monster_id_8, shop.message_id_8),
    ];

    void SetupScrollViewItem(Slot slot)
    {
        var item = VelmoraTable.Item.Get(slot.Item)!;
        var player = PlayerData.instance;
        // Type 0 asks for no standing. Otherwise the player needs at least the count: with 100
        // asked, 100 is enough and 99 is not. Points never received count as 0.
        var isKnownHere = item.prestige_type == 0 || player.Coins.GetValueOrDefault((ItemCoinType)item.prestige_type) >= item.prestige_count;
        // Kills are stored under the monster's id as text, hence the string key; one kill is
        // enough.
        var isFree = slot.Monster == 0 || player.RecordData.KilledMonsters.GetValueOrDefault($"{slot.Monster}") > 0;
        // Standing is judged first: goods that lack both standing and the kill show only the
        // standing.
        var template = !isKnownHere ? scrollViewItemPrestigeLocked : isFree ? scrollViewItemBuy : scrollViewItemLocked;
        var row = template.Copy(template.Object.Parent!, active: true);
        // Setup comes before ShowMonster, because it writes the description that ShowMonster
        // replaces.
        row.Setup(this, slot.Message, item);
        (row as ShopItemUILocked)?.ShowMonster(VelmoraTable.Monster.Get(slot.Monster)!);
    }

    void OnPlayerDataCoins()
    {
        if (currentShopParam is not { } shop)
            return;
        bgCoin[0].Show((ItemCoinType)shop.coin_1);
        bgCoin[1].Show((ItemCoinType)shop.coin_2);
    }

    void Say(int messageId) => textMessage.Text = messageId == 0 ? "" : Messages.Text(messageId);

    /// <summary>The keeper greets once more.</summary>
    public void OnClickDialogBtn() => Say(currentShopParam?.message_id ?? 0);

    /// <summary>The keeper says something about the piece, which shows itself.</summary>
    public void OnClickItem(ShopItemUI row)
    {
        Say(row.messageId);
        OnClickItemIcon(row);
    }

    public void OnClickItemIcon(ShopItemUI row) => itemDescriptionUI?.Setup(row.itemParam, ItemDescriptionUI.POS_LEFT, blockBg: true, gotoBtn: false);

    public void OnClickItemBtn(ShopItemUI row)
    {
        var item = row.itemParam;
        Log.Detail($"OnClickItemBtn: item.id={item.id}");
        // Spares a request that the shown price already rules out, and tells the player why.
        if (!PlayerData.instance.IsCoinEnough(item.price_type, item.price_count))
        {
            VelmoraUIRoot.instance.ShowMsgBox(false, CoinTooFew);
            return;
        }
        // Only shop and item are sent, not the price. Any reply but success is passed over without
        // a message.
        VelmoraMessageMgr.RequestBuyItem(new UBuyItem { ShopID = currentShopId, ItemID = item.id }, reply =>
        {
            if (reply.ReturnCode == EReturnCode.RETURN_SUCCESS)
                RewardTipUI.Show(tip => tip.Setup(new ItemData { item_id = item.id, amount = 1 }));
        });
    }

    public override IEnumerator StartClose()
    {
        uiCanvasGroup.Interactable = false;
        // Lets the opening animation end before it is played backwards, then waits for that as
        // well before Close.
        yield return Wait.Until(() => uiTweener is not { IsPlaying: true });
        if (IsActive)
            uiTweener?.Play(forward: false);
        yield return Wait.Until(() => uiTweener is not { IsPlaying: true });
        Close();
    }

    /// <summary>
    /// Only asks for the change through the event bus; StartClose does the fading out.
    /// </summary>
    public void OnClickClose() => EventManager.Send(EventID.SetSceneUI, SceneUI.NONE);

    public override void GoBack() => OnClickClose();
}
