using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Sells lucky bags. One looks at what a bag can hold, draws once or ten times, and opens what came on a stage.</summary>
public sealed partial class GachaUI : UICanvasBase
{
    public const string ASSET_NAME = "ui_gacha";

    const float FadeTime = 0.3f, CloseTime = 0.14f;
    const int Many = 10, AtTheBags = 0;                             // draws; ProductData.position

    public SceneObject layoutTitle = null!, layoutScrollview = null!, layoutContent = null!;

    /// <summary>What lies behind the bags: where they are chosen, where one opens, where ten do.</summary>
    public Image Shop = null!, Stage = null!, Steps = null!;

    public UIHintButton layoutHintBtn = null!;

    /// <summary>Holds the banners.</summary>
    public UIRect content = null!;
    public GachaItemUI goGachaItemUi = null!;

    /// <summary>The first is for one draw, the others for ten.</summary>
    public GachaCrystalButton[] listGachaCrystalButton = [];

    readonly List<GachaItemUI> listGachaItemUI = [];
    ProductData? currentProductData;
    ItemDescriptionUI? itemDescriptionUI;

    static PlayerData Player => PlayerData.instance;

    protected override void Created()
    {
        base.Created();
        SubscribeEvent(EventID.PlayerDataCoins, OnPlayerDataCoin);
        (uiCanvasGroup.Interactable, uiCanvasGroup.Alpha) = (false, 0);
        ItemDescriptionUI.LoadFor(this, popup => itemDescriptionUI = popup);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        itemDescriptionUI.Alive()?.Unload();
    }

    protected override void OpenFor(SceneUI way)
    {
        if (!IsActive)
            Run(StartOpen());
    }

    public override IEnumerator StartOpen()
    {
        Open();
        ShowStage(null);
        uiCanvasGroup.FadeTo(1, FadeTime);
        if (Player.ListProductData is null)
            yield return VelmoraMessageMgr.RequestGetMallList(new UGetMallList());
        yield return Run(StartSetupScrollView());
        uiCanvasGroup.Interactable = !IsClosing;
        yield return VelmoraCamera.Arrival;
        if (!IsClosing)
            layoutHintBtn.CheckFirstTime();
    }

    IEnumerator StartSetupScrollView()
    {
        foreach (var product in (Player.ListProductData ?? []).FindAll(static product => product.position == AtTheBags))
        {
            var tab = goGachaItemUi.Copy(content.Object, active: false);
            listGachaItemUI.Add(tab);
            tab.Setup(product, OnClickGachaItemUI, defaultEnable: listGachaItemUI.Count == 1);
            yield return null;
        }
    }

    public void OnClickGachaItemUI(GachaItemUI itemui)
    {
        currentProductData = itemui.productData;
        currentListLuckyBagData = Player.ListLuckyBag.FindAll(entry => entry.bag_num == itemui.productData.luckybag_bag_num);
        SetupLayoutContent(0);
        foreach (var tab in listGachaItemUI)
            tab.SetHighlight(tab == itemui);
    }

    /// <summary>Shows what lies behind opening bags, or for none the shop.</summary>
    void ShowStage(Image? stage)
    {
        foreach (var (picture, isShown) in new[] { (Shop, stage is null), (Stage, stage == Stage), (Steps, stage == Steps) })
            picture.SetActive(isShown);
        layoutTitle.SetActive(stage is null);
        layoutContent.SetActive(stage is null && currentProductData is not null);
        layoutScrollview.SetActive(stage is null);
        if (stage is not null)
            imageWeaponModel.Clear();
    }

    public void OnClickBtnClose() => EventManager.Send(EventID.SetSceneUI, SceneUI.NONE);

    public override void GoBack() => OnClickBtnClose();

    /// <summary>From the stage to the shop. What was drawn is in the bag already.</summary>
    public override bool StepBack()
    {
        if (Shop.Object.ActiveSelf)
            return false;
        OnClickBtnGachaOk();
        return true;
    }

    public override IEnumerator StartClose()
    {
        uiCanvasGroup.Interactable = false;
        yield return uiCanvasGroup.FadeTo(0, CloseTime);
        Close();
    }
}
