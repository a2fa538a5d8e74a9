/*
 * Gathers a limited number of stacks, or parts of them, shows what they would bring, and sells
 * them in one request. A touched cell becomes a line of listSellItemData; if its row has a limit,
 * the line waits in currentSellItemData until the blurred picture has come and the popup has a
 * count, otherwise the whole stack is taken. SetupSellLayout then works out the totals and redraws
 * the basket. After the question is confirmed, Sell sends the lines, and the reply runs TakeAway,
 * which updates the cells, starts the coins and empties the basket. Totals are as fresh as the
 * last SetupSellLayout, so it must follow a finished change.
 */
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// Selling: what is chosen goes into a basket, and all of it is sold at once.
public sealed partial class InventoryUI
{
    /// <summary>
    /// Limits the lines and is also the number of places that FirstActive copies, so each line has
    /// a place to be shown in.
    /// </summary>
    public const int SELLITEM_MAX_COUNT = 10;

    const string Sold = "sound006";
    const int TooMany = 30251, ReallySell = 30252;                  // Message ids
    const float CoinTime = 1;                                       // seconds to the balance

    /// <summary>A line of the basket.</summary>
    sealed class SellItemData(InventoryItemUi_2 itemUI)
    {
        public readonly InventoryItemUi_2 itemUI = itemUI;
        /// <summary>
        /// Stays 0 until SetCount runs, so a line whose popup is still on the way is already in the
        /// basket with nothing to sell.
        /// </summary>
        public int count;

        public ItemData itemData => itemUI.itemData;
        public Entity_Item.Param itemParam => itemUI.itemParam;

        /// <summary>
        /// Carries the chosen count and not the size of the stack, so the basket and the question
        /// before the sale show what would really go.
        /// </summary>
        public Item AsItem
        {
            get
            {
                var item = Item.Of(itemData);
                item.Amount = count;
                return item;
            }
        }
    }

    /// <summary>The player's balances.</summary>
    public SceneObject layoutPlayerdata = null!;
    public Label textPlayerDataMoney = null!, textPlayerDataUlulu = null!;

    /// <summary>The basket with its places, and what it brings.</summary>
    public SceneObject layoutBasket = null!, layoutSell = null!, SellHint = null!;

    /// <summary>Copied for each line that the basket has room for.</summary>
    public SceneObject SellPlace = null!;
    public Label textSellMoney = null!, textSellUlulu = null!;
    public VelmoraButton btnSellOk = null!;

    /// <summary>Asks how many, over a blurred picture of everything.</summary>
    public SceneObject layoutPopup = null!;
    public RawImage imagePopupBg = null!;
    public UIItemInfo PopupInfo = null!;
    public Label textPopupCount = null!;

    /// <summary>Coins fly from the basket to the balance, each time another way between the two middle places.</summary>
    public ParticleSystem psMoneyEffect = null!, psMoneyExpEffect = null!, psUluluEffect = null!, psUluluExpEffect = null!;
    public UIRect imageMoneyStart = null!, imageMoneyEnd = null!, imageUluluStart = null!, imageUluluEnd = null!, posEffectRange_0 = null!,
        posEffectRange_1 = null!;

    /// <summary>
    /// Empty until FirstActive fills it; ShowBasket has no place to fill before that.
    /// </summary>
    UIItemInfo[] _places = [];
    readonly List<SellItemData> listSellItemData = [];
    SellItemData? currentSellItemData;                              // the line whose count is asked for
    /// <summary>
    /// Written by SetupSellLayout; TakeAway reads them after the reply to decide which coins fly.
    /// </summary>
    int totalSellMoney, totalSellUlulu;

    void OnPlayerDataMoney() => textPlayerDataMoney.Text = $"{PlayerData.instance.Money:N0}";

    void OnPlayerDataUluluPoint() => textPlayerDataUlulu.Text = $"{PlayerData.instance.Ululu:N0}";

    /// <summary>Neither locked nor worn, and worth something.</summary>
    static bool IsForSale(ItemData item, Entity_Item.Param row) =>
        !item.protect_status && string.IsNullOrEmpty(item.info?.user_id) && row is { des_type: not 0, des_count: not 0 };

    /// <summary>A touch on something that can be sold puts it into the basket, or takes it out again.</summary>
    void SetupPopupLayout(InventoryItemUiBase cell)
    {
        if (currentSellItemData is not null)                        // its popup is on the way
            return;
        var itemUI = (InventoryItemUi_2)cell;
        // Compared by cell, so a second touch on the same cell finds its own line. This comes
        // before the check for room, as taking out must work with a full basket, too.
        if (listSellItemData.Find(line => line.itemUI == itemUI) is { } chosen)
        {
            Drop(chosen);
            SetupSellLayout();
            return;
        }
        if (listSellItemData.Count >= SELLITEM_MAX_COUNT)
        {
            Log.Detail(Messages.Text(TooMany));
            VelmoraUIRoot.instance.ShowRewardTipUI(Messages.Text(TooMany));
            return;
        }
        var line = new SellItemData(itemUI);
        itemUI.SetHightlight(true);
        listSellItemData.Add(line);
        // With a limit of 0 nothing is asked and the whole stack goes in. Otherwise the method
        // ends here without a refresh: the popup opens in OnUpdateBlurUITexture, and its OK button
        // does the refresh.
        if (itemUI.itemParam.limit != 0)
        {
            currentSellItemData = line;
            BlurBehind();
            return;
        }
        SetCount(line, line.itemData.amount);
        SetupSellLayout();
    }

    /// <summary>
    /// Leaves totals and places alone. The caller refreshes them, except when the popup is
    /// cancelled, because that line was not shown in the basket yet.
    /// </summary>
    void Drop(SellItemData line)
    {
        listSellItemData.Remove(line);
        line.itemUI.SetHightlight(false);
    }

    static void SetCount(SellItemData line, int count)
    {
        // Callers may pass numbers out of range: for a stack of 7, 8 becomes 7 and -1 becomes 0.
        line.count = Math.Clamp(count, 0, line.itemData.amount);
        line.itemUI.SetSellCount(line.count);
    }

    protected override void OnUpdateBlurUITexture(Texture picture)
    {
        // A picture can come when no line is waiting, for instance after StepBack has dropped it;
        // then no popup may open.
        if (currentSellItemData is not { } line)
            return;
        imagePopupBg.Texture = picture;
        PopupInfo.Set(Item.Of(line.itemData));
        layoutPopup.SetActive(true);
        // Starts at 0, so pressing OK without choosing a number counts as cancelling.
        ChangePopupCount(0);
    }

    void ChangePopupCount(int count)
    {
        if (currentSellItemData is not { } line)
            return;
        SetCount(line, count);
        textPopupCount.Text = $"<color=value>{line.count}</color>／{line.itemData.amount}";
    }

    public void OnClickPopupSubBtn() => ChangePopupCount((currentSellItemData?.count ?? 0) - 1);
    public void OnClickPopupSubMaxBtn() => ChangePopupCount(0);
    public void OnClickPopupAddBtn() => ChangePopupCount((currentSellItemData?.count ?? 0) + 1);
    /// <summary>
    /// SetCount cuts this down to the amount of the stack.
    /// </summary>
    public void OnClickPopupAddMaxBtn() => ChangePopupCount(int.MaxValue);

    public void OnClickPopupOkBtn()
    {
        // Also true when no line is waiting. A line with a count of 0 must not stay, as it would
        // take up a place and sell nothing.
        if (currentSellItemData is not { count: > 0 })
        {
            OnClickPopupCancelBtn();
            return;
        }
        ClosePopup();
        SetupSellLayout();
    }

    public void OnClickPopupCancelBtn()
    {
        if (currentSellItemData is { } line)
            Drop(line);
        ClosePopup();
    }

    void ClosePopup()
    {
        currentSellItemData = null;
        layoutPopup.SetActive(false);
        EventManager.Send(EventID.SetBlurUICamera, 0);
    }

    public override bool StepBack()
    {
        // False tells the caller that there was nothing to step back from. A line still waiting
        // for its picture counts as an open popup, too.
        if (currentSellItemData is null)
            return false;
        OnClickPopupCancelBtn();
        return true;
    }

    /// <summary>What the basket brings.</summary>
    void SetupSellLayout()
    {
        // Summed as long and cut to int.MaxValue below, so a very valuable basket can't turn
        // negative. The cast in the price comes before the multiplication for the same reason. A
        // row worth 250 with a count of 3 adds 750 to the balance that its des_type names.
        var (money, ululu) = (0L, 0L);
        foreach (var line in listSellItemData)
        {
            var price = (long)line.itemParam.des_count * line.count;
            if (line.itemParam.des_type == (int)ItemCoinType.money)
                money += price;
            else if (line.itemParam.des_type == (int)ItemCoinType.ululu)
                ululu += price;
            else
                Log.Error($"販賣貨幣參數錯誤 id={line.itemParam.id}, des_type={(ItemCoinType)line.itemParam.des_type}");
        }
        (totalSellMoney, totalSellUlulu) = ((int)Math.Min(money, int.MaxValue), (int)Math.Min(ululu, int.MaxValue));
        (textSellMoney.Text, textSellUlulu.Text) = ($"{totalSellMoney:N0}", $"{totalSellUlulu:N0}");
        layoutSell.SetActive(true);
        ShowBasket();
        ShowCount();
    }

    void ShowBasket()
    {
        // Places beyond the last line get null: with 3 lines, the places from index 3 on are
        // emptied.
        for (var i = 0; i < _places.Length; i++)
            _places[i].Set(i < listSellItemData.Count ? listSellItemData[i].AsItem : null);
        SellHint.SetActive(listSellItemData.Count == 0);
        btnSellOk.Interactable = listSellItemData.Count > 0;
    }

    public void OnClickSellCancelBtn()
    {
        // Goes through a copy, because Drop removes from the list and that would break the loop.
        foreach (var line in listSellItemData.ToArray())
            Drop(line);
        SetupSellLayout();
    }

    public void OnClickSellOkBtn() => Precious.Ask(listSellItemData.Select(static line => line.AsItem), ReallySell, Sell);

    void Sell()
    {
        // Runs only once the question has been answered, so the basket is looked at anew.
        if (listSellItemData.Count == 0)
            return;
        var request = new USellItem();
        request.SetSellList(listSellItemData.Select(static line => (line.itemData, line.count)));
        VelmoraMessageMgr.RequestInventorySellItem(request, _ =>
        {
            // The reply may come after the bag was closed, when its cells can't be touched any
            // more.
            if (!IsDestroyed)
                TakeAway();
        });
    }

    /// <summary>What was sold leaves the list; of the rest the new amount is shown.</summary>
    void TakeAway()
    {
        // Expects PlayerData to hold the new amounts already: a uid that is still found was sold
        // in part, one that is missing was sold whole.
        foreach (var line in listSellItemData)
            if (PlayerData.instance.GetItemByUid(line.itemData.uid) is { } left)
                line.itemUI.Bind(left);
            else
            {
                listCurrentItemUI.Remove(line.itemUI);
                line.itemUI.Object.Destroy();
            }
        // Lines of destroyed cells go first, since OnClickSellCancelBtn below would otherwise
        // reach into those cells to remove the highlight.
        listSellItemData.RemoveAll(static line => line.itemUI.IsDestroyed);
        PlayUiSound(Sold);
        // Has to come before OnClickSellCancelBtn, which empties the basket and so sets both
        // totals to 0.
        if (totalSellMoney > 0)
            Pay(psMoneyEffect, imageMoneyStart, imageMoneyEnd, psMoneyExpEffect, OnPlayerDataMoney);
        if (totalSellUlulu > 0)
            Pay(psUluluEffect, imageUluluStart, imageUluluEnd, psUluluExpEffect, OnPlayerDataUluluPoint);
        OnClickSellCancelBtn();
        FitList();
    }

    void Pay(ParticleSystem coins, UIRect from, UIRect to, ParticleSystem arrival, Action showBalance)
    {
        coins.Object.Position = from.Object.Position;
        coins.SetActive(true);
        coins.Play();
        // A random point on the line between the two places: 0 gives the first, 1 the second, 0.5
        // the middle.
        var middle = Vector3.Lerp(posEffectRange_0.Object.Position, posEffectRange_1.Object.Position, Chance.Range(0f, 1f));
        // The balance text changes only when the coins arrive, though PlayerData may hold the new
        // value earlier.
        coins.Object.FollowTo([middle, to.Object.Position], CoinTime).WithEase(Ease.OutCirc).OnEnd(() =>
        {
            arrival.Play();
            coins.SetActive(false);
            showBalance();
        });
    }
}
