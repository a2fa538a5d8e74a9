/*
 * Buys draws of the chosen bag and plays their opening. OnClickBtnGacha checks room and means and
 * sends the request, and SetupLayoutGacha lays the bags out from the reply. An opened bag reports
 * to its finish callback, which queues a fine prize and starts routines that wait, let the queued
 * prizes be seen in turn, and then offer another draw. Those routines share the name Opening, so
 * that ClearStage can end them together before a new draw or on the way back to the shop.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// A draw: what it costs, the bags on their stage, and what was in them.
public sealed partial class GachaUI
{
    const int BagIsFull = 1196, ToTheMall = 13100, TooFew = 13101, FreeDrawsLeft = 13106;        // Message ids
    const int WorthAShow = 4;                                       // stars
    const int Diamonds = 0;                                         // tab of the mall
    const string Opening = "GachaOpening";                          // routines of the bags on the stage
    const float ResultAfter = 1, ButtonsAfter = 3, BetweenBags = 0.3f;      // seconds

    public SceneObject layoutResultOne = null!, layoutResultTen = null!, btnOpenAll = null!, groupBtn = null!;

    /// <summary>How a single bag is opened.</summary>
    public SceneObject TapHint = null!;
    public GachaResultItemUI resultItemUI = null!;
    public GachaResultItemUI[] listResultItemUI = [];
    public GachaPrice priceOneAgain = null!, priceTenAgain = null!;

    /// <summary>In place of a price, how many free draws are left today.</summary>
    public Label textCountOneResultOne = null!;
    public Image FreeLeft = null!;

    /// <summary>Every fine prize is shown by itself.</summary>
    public SceneObject layoutResultPopup = null!;
    public ItemFigure imageResultPopup = null!;
    public Label textNameResultPopup = null!;
    public StarIconGroupUI resultPopupStarIconGroupUI = null!;

    /// <summary>
    /// Filled as bags open, emptied one by one as the popup is tapped, and dropped by ClearStage.
    /// </summary>
    readonly Queue<Entity_Item.Param> listLayoutResultPopupData = [];
    /// <summary>
    /// currentFinishCount is how many bags of a large draw are open. When it reaches _drawn, the
    /// closing routine starts.
    /// </summary>
    int currentFinishCount, _drawn;
    bool _isHurried;

    /// <summary>
    /// Room is checked first. A free draw counts for a single bag alone and skips CanPay, which
    /// would put up a message box when the means are short.
    /// </summary>
    public void OnClickBtnGacha(int count)
    {
        if (currentProductData is not { } product)
            return;
        if (Player.ListItemData.Count >= VelmoraTableUtility.GetIntValue(VelmoraTable.Parameter, "GACHA_MAX_ITEM"))
            VelmoraUIRoot.instance.ShowMsgBox(false, BagIsFull, OnClickBtnGachaOk);
        else if (count == 1 && Player.IsDailyLuckyBag(product) || CanPay(product, count == Many ? PriceOfTen(product) : product.price_count))
            VelmoraMessageMgr.RequestBuyGacha(new UBuyGacha { MallID = product.id, BuyCount = count }, reply =>
            {
                // The reply can come after the screen is gone, and then there is no stage left to
                // set up.
                if (reply.ReturnCode == EReturnCode.RETURN_SUCCESS && !IsDestroyed)
                    SetupLayoutGacha(reply.DiffItems!);
            });
    }

    /// <summary>Says what is missing, and for diamonds leads where there are some.</summary>
    bool CanPay(ProductData product, int cost)
    {
        var isDiamond = product.price_type is ItemCoinType.diamond or ItemCoinType.diamondFree;
        // An item the player does not hold counts as 0. Other prices need a type above
        // ItemCoinType.currency in the enum's order; for the rest the answer is no, whatever the
        // cost.
        var isEnough = product.price_type == ItemCoinType.item ? (Player.GetItemById(product.item_id)?.amount ?? 0) >= cost
            : product.price_type > ItemCoinType.currency && Player.ShownBalance(product.price_type) >= cost;
        if (isEnough)
            return true;
        if (isDiamond)
            VelmoraUIRoot.instance.ShowMsgBox(true, ToTheMall, GoToMall, OnClickBtnGachaOk);
        else
            VelmoraUIRoot.instance.ShowMsgBox(false, OnClickBtnGachaOk, null, TooFew,
                product.price_type == ItemCoinType.item ? VelmoraTable.Item.Get(product.item_id)?.name : product.price_type.Words);
        return false;
    }

    void GoToMall()
    {
        OnClickBtnClose();
        // Runs on the Scheduler and not on this screen, which has just been asked to close.
        Scheduler.Run(Load<UICanvasBase>("ui_mall", static mall => mall.Run(((IHasTabs)mall).StartOpenWithTab(Diamonds))));
    }

    /// <param name="drawn">For each draw, what it gave.</param>
    public void SetupLayoutGacha(List<Dictionary<int, int>> drawn)
    {
        // Must come first: it hides all bags and results of the last draw, and the Setup calls
        // below bring up those that are needed.
        ClearStage();
        _drawn = drawn.Count;
        var star = currentProductData!.luckybag_bag_num;
        ShowStage(_drawn == 1 ? Stage : Steps);
        if (_drawn == 1)
        {
            TapHint.SetActive(true);
            listGachaCrystalButton[0].Setup(star, 0, drawn[0], OnGachaCrystalFinishOne);
            return;
        }
        layoutResultTen.SetActive(true);
        btnOpenAll.SetActive(true);
        groupBtn.SetActive(false);
        // Button 0 belongs to the single draw, so prize 0 goes to button 1 and prize 9 to button
        // 10. The result lines have no such extra place, hence crystalIndex - 1 further down.
        foreach (var (place, prize) in drawn.Take(listGachaCrystalButton.Length - 1).Index())
            listGachaCrystalButton[place + 1].Setup(star, place + 1, prize, OnGachaCrystalFinishTen);
    }

    void OnGachaCrystalFinishOne(int clickCount, int crystalIndex, Entity_Item.Param row)
    {
        // Clicks beyond Taps fall on a bag that is already open. They hurry the wait or describe
        // the prize, and the return keeps the prize from being queued and the routine from being
        // started again.
        if (clickCount > GachaCrystalButton.Taps)
        {
            HurryOn();
            if (layoutResultOne.ActiveSelf)
                Describe(row);
            return;
        }
        TapHint.SetActive(false);
        AddLayoutResultPopup(row);
        Run(StartSetupBtnOne(row), Opening);
    }

    /// <summary>The last prize has its moment. Whoever taps has seen it.</summary>
    Wait LookAtPrize()
    {
        _isHurried = false;
        var opened = GameTime.SinceStart;
        // Without a tap the wait is 3 seconds. A tap at 0.4 seconds ends it at 1, and a tap at 2
        // ends it at once. The flag is reset above so that a tap on an earlier bag does not
        // shorten this wait.
        return Wait.Until(() => GameTime.SinceStart >= opened + (_isHurried ? ResultAfter : ButtonsAfter));
    }

    public void HurryOn() => _isHurried = true;

    IEnumerator StartSetupBtnOne(Entity_Item.Param row)
    {
        yield return LookAtPrize();
        yield return ShowFinePrizes();
        layoutResultOne.SetActive(true);
        resultItemUI.Setup(row);
        var product = currentProductData!;
        var isFree = Player.IsDailyLuckyBag(product);
        priceOneAgain.SetActive(!isFree);
        FreeLeft.SetActive(isFree);
        // The day's allowance less what is used: with 3 a day and 1 drawn, it says 2.
        textCountOneResultOne.Text = Messages.Text(FreeDrawsLeft, product.lucky_bag_count - Player.GetDailyLuckyBagCount(product));
        priceOneAgain.Set(product, product.price_count);
    }

    void OnGachaCrystalFinishTen(int clickCount, int crystalIndex, Entity_Item.Param row)
    {
        if (clickCount > GachaCrystalButton.Taps)
        {
            HurryOn();
            if (listResultItemUI[crystalIndex - 1].Object.ActiveSelf)
                Describe(row);
            return;
        }
        AddLayoutResultPopup(row);
        Run(StartSetupLayoutResultItemTen(crystalIndex, row), Opening);
        // Counts bags in whatever order they are opened, so the last to finish starts the closing,
        // not the one in the last place.
        if (++currentFinishCount == _drawn)
            Run(StartSetupBtnTen(), Opening);
    }

    IEnumerator StartSetupLayoutResultItemTen(int crystalIndex, Entity_Item.Param row)
    {
        yield return Wait.Seconds(ResultAfter);
        listResultItemUI[crystalIndex - 1].Setup(row);
    }

    IEnumerator StartSetupBtnTen()
    {
        btnOpenAll.SetActive(false);
        // Lasts at least ResultAfter, the same second after which the last prize appears in its
        // line.
        yield return LookAtPrize();
        yield return ShowFinePrizes();
        groupBtn.SetActive(true);
        priceTenAgain.Set(currentProductData!, PriceOfTen(currentProductData!));
    }

    /// <summary>Shows all about a prize that is touched.</summary>
    void Describe(Entity_Item.Param row)
    {
        if (Player.GetLatestItemData(row.id) is { } item)
            itemDescriptionUI?.Setup(item, ItemDescriptionUI.POS_CENTER, blockBg: true, gotoBtn: false);
    }

    public void OnClickBtnOpenAll() => Run(StartOpenAll(), Opening);

    IEnumerator StartOpenAll()
    {
        // Hidden at once, so that a second tap cannot start the routine twice. Ten bags then take
        // 10 × 0.3 = 3 seconds.
        btnOpenAll.SetActive(false);
        foreach (var crystal in listGachaCrystalButton.Skip(1).Take(_drawn))
        {
            yield return Wait.Seconds(BetweenBags);
            crystal.GotoLastState();
        }
    }

    void AddLayoutResultPopup(Entity_Item.Param row)
    {
        if (row.star >= WorthAShow)
            listLayoutResultPopupData.Enqueue(row);
    }

    /// <summary>Until the player has seen them all.</summary>
    Wait ShowFinePrizes()
    {
        ShowNextLayoutResultPopup();
        // With nothing queued the popup stays hidden and the wait is over at once.
        return Wait.Until(() => !layoutResultPopup.ActiveSelf);
    }

    void ShowNextLayoutResultPopup()
    {
        // An empty queue leaves the popup hidden, and that is the sign ShowFinePrizes waits for.
        if (!listLayoutResultPopupData.TryDequeue(out var row))
        {
            Log.Detail("所有LayoutResultPopup都顯示完畢");
            return;
        }
        layoutResultPopup.SetActive(true);
        textNameResultPopup.Text = row.name;
        resultPopupStarIconGroupUI.Setup(row);
        Run(imageResultPopup.StartShow(row));
    }

    public void OnClickLayoutResultPopup()
    {
        // If another prize is queued, the popup is hidden and shown again within this one call, so
        // the waiting routine goes on only after the last.
        layoutResultPopup.SetActive(false);
        imageResultPopup.Clear();
        ShowNextLayoutResultPopup();
    }

    void ClearStage()
    {
        // Comes before the popup is hidden. A routine still waiting in ShowFinePrizes would
        // otherwise take that for the player's tap and bring up results on a cleared stage.
        Scheduler.Kill(Opening);
        listLayoutResultPopupData.Clear();
        imageResultPopup.Clear();
        currentFinishCount = 0;
        foreach (var layout in new[] { layoutResultOne, layoutResultTen, layoutResultPopup, TapHint })
            layout.SetActive(false);
        foreach (var result in listResultItemUI)
            result.Setup(null);
        foreach (var crystal in listGachaCrystalButton)
            crystal.SetActive(false);
    }

    /// <summary>Back to the shop, where the same bag is still chosen.</summary>
    public void OnClickBtnGachaOk()
    {
        ClearStage();
        Scheduler.Run(VipRise.StartAnnounce());
        SetupLayoutContent(0);
    }
}
