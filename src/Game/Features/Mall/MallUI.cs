/*
 * Runs the mall screen: opening, balances, tabs, regulations and closing. StartOpenWithTab blurs
 * the scene, fades the canvas in and fetches the product list if PlayerData has none, and only
 * then picks a tab and starts the adverts. OnToggleTabLayout hands the products of a tab to its
 * MallTab, which makes the rows once. Balances follow events from PlayerData. Tabs, mToggles and
 * TabType share one order, so an index means the same page in each.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The stall of 金不換: diamonds, contracts, packs and offers, each on its tab, over a blurred picture of the scene.</summary>
public sealed class MallUI : UICanvasBase, IHasTabs
{
    public const string ASSET_NAME = "ui_mall";

    const float FadeTime = 0.3f, CloseTime = 0.14f;
    const int NeedsVip = 10227;                                     // Message id

    /// <summary>A product's place in the mall is the number of its tab, counted from 1.</summary>
    public enum TabType { Diamond, Contract, Gift, Special }

    /// <summary>All diamonds, bought ones, free ones.</summary>
    public Label textDiamond = null!, textDiamondNormal = null!, textDiamondFree = null!, textTopaz = null!;
    public MallAdverts Adverts = null!;
    public MallTab layoutTabDiamond = null!, layoutTabContract = null!, layoutTabGift = null!, layoutTabSpecial = null!;
    public VelmoraToggleGroup mToggleGroup = null!;
    public VelmoraToggle[] mToggles = [];
    public UIHintButton hintBtn = null!;

    /// <summary>What buyers should know, over a blurred picture of the mall.</summary>
    public SceneObject layoutRegulations = null!;
    public RawImage imageRegulationsBg = null!;

    /// <summary>
    /// Goes back to this toggle when a locked page is touched. It starts at 0, the diamonds.
    /// </summary>
    int _lastTab;

    MallTab[] Tabs => [layoutTabDiamond, layoutTabContract, layoutTabGift, layoutTabSpecial];

    protected override void Created()
    {
        base.Created();
        SubscribeEvent(EventID.PlayerDataDiamond, OnPlayerDataDiamond);
        SubscribeEvent(EventID.PlayerDataDiamondFree, OnPlayerDataDiamond);
        SubscribeEvent(EventID.PlayerDataTopaz, OnPlayerDataTopaz);
    }

    public override IEnumerator StartOpen()
    {
        // Not waited for, so the hint is checked after the fade time even if the product list is
        // still on its way.
        Run(StartOpenWithTab((int)TabType.Diamond));
        yield return Wait.Seconds(FadeTime);
        hintBtn.CheckFirstTime();
    }

    public IEnumerator StartOpenWithTab(int tabType)
    {
        VelmoraIAP.instance.Connect();                              // it may have been out of reach at the sign-in
        BlurScene();
        OnPlayerDataDiamond(0);
        OnPlayerDataTopaz(PlayerData.instance.Topaz);
        // Stays off until the tab is filled, so nothing on the canvas can be pressed during the
        // fade or the request.
        uiCanvasGroup.Interactable = false;
        uiCanvasGroup.Alpha = 0.1f;
        Open();
        uiCanvasGroup.FadeTo(1, FadeTime);
        ShowPrompts();
        // A list that is already there is used again without a request.
        if (PlayerData.instance.ListProductData is null)
            yield return VelmoraMessageMgr.RequestGetMallList(new UGetMallList());
        OnToggleTabLayout(tabType);
        Adverts.Show();
        // A close that began during the request keeps the canvas locked.
        uiCanvasGroup.Interactable = !IsClosing;
    }

    void ShowPrompts()
    {
        for (var i = 0; i < mToggles.Length; i++)
            ShowPrompt(i);
        PromptCacheMgr.Instance.SetPrompt(PromptSet.Mall_FirstOpen, false);
        GetUI<MainUI>()?.UpdateAllPrompts();
    }

    /// <summary>A page that can't be opened yet calls nobody.</summary>
    void ShowPrompt(int tab)
    {
        if (!IsLocked(tab))
            PromptCacheMgr.Instance.UpdatePromptMark(PromptGet.Mall_Page, mToggles[tab].Object, new(-8, -6, 0), tab + 1);
    }

    static bool IsLocked(int tab) => (TabType)tab == TabType.Special && PlayerData.instance.IsVipOtherLocked(VipOther.Other_4);

    public void OnToggleTabLayout(int type)
    {
        // Asked before any page is hidden, so a refusal leaves the open page as it is and only
        // sets the toggle back.
        if (IsLocked(type))
        {
            VelmoraUIRoot.instance.ShowMsgBox(false, null, null, NeedsVip, PlayerData.VipLevelOf(VipOther.Other_4));
            mToggleGroup.NotifyToggleOn(mToggles[_lastTab]);
            return;
        }
        foreach (var tab in Tabs)
            tab.SetActive(false);
        // Type 2 takes the products at position 3. The query is lazy and MallTab reads it only at
        // its first showing; after that the rows already made are shown again.
        Tabs[type].Show(ProductsOf((TabType)type));
        mToggleGroup.NotifyToggleOn(mToggles[type]);
        _lastTab = type;
        // The mark is cleared first, then drawn anew from the cleared state. Prompts count tabs
        // from 1, so type 3 is page 4.
        PromptCacheMgr.Instance.SetPrompt(PromptSet.Mall_NewProducts, false, type + 1);
        ShowPrompt(type);
    }

    /// <summary>Packs that were bought as often as they may be aren't listed.</summary>
    static IEnumerable<ProductData> ProductsOf(TabType tab) => (PlayerData.instance.ListProductData ?? []).Where(product => product.position == (int)tab + 1
        && (tab != TabType.Gift || product.product_limit == 0 || PlayerData.instance.PurchaseLimit.GetValueOrDefault(product.id) < product.product_limit));

    /// <summary>
    /// Serves both diamond events. The balance it is given belongs to one kind only, so all three
    /// numbers are read from PlayerData instead, and the opening can pass 0.
    /// </summary>
    void OnPlayerDataDiamond(int balance)
    {
        var player = PlayerData.instance;
        (textDiamond.Text, textDiamondNormal.Text, textDiamondFree.Text) = ($"{player.DiamondAll:N0}", $"{player.Diamond:N0}", $"{player.DiamondFree:N0}");
    }

    void OnPlayerDataTopaz(int balance) => textTopaz.Text = $"{balance:N0}";

    /// <summary>
    /// Only asks for the blurred picture; the board is shown in OnUpdateBlurUITexture, once there
    /// is something to put behind it.
    /// </summary>
    public void OnClickBtnRegulations() => BlurBehind();

    protected override void OnUpdateBlurUITexture(Texture picture)
    {
        imageRegulationsBg.Texture = picture;
        layoutRegulations.SetActive(true);
    }

    public void OnClickBtnRegulationsOk()
    {
        EventManager.Send(EventID.SetBlurUICamera, 0);
        layoutRegulations.SetActive(false);
    }

    public override bool StepBack()
    {
        // Read before the board is closed, as closing changes it. The result tells whether there
        // was a board to close.
        var isOpen = layoutRegulations.ActiveSelf;
        if (isOpen)
            OnClickBtnRegulationsOk();
        return isOpen;
    }

    public void OnClickBtnClose() => Run(StartCloseAndUnload());

    public override void GoBack() => OnClickBtnClose();

    public override IEnumerator StartClose()
    {
        SharpenScene();
        // Locked before the fade, so no purchase can be started on a canvas that is leaving. Close
        // waits until the fade has ended.
        uiCanvasGroup.Interactable = false;
        yield return uiCanvasGroup.FadeTo(0, CloseTime);
        Close();
    }
}
