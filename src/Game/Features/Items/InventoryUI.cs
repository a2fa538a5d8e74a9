using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// The player's bag over a hub: everything in tabs, in the order that the player likes, with a description of whatever is touched; or what can be sold.
/// </summary>
public sealed partial class InventoryUI : UICanvasBase
{
    public const string ASSET_NAME = "ui_inventory";

    const int Chosen = 30257, Held = 30258;                         // Message ids
    const float FadeTime = 0.3f;

    public enum LayoutState { Description, Sell }

    /// <summary>What there is, of what fits; in the other layout what is chosen, of what can be sold at once.</summary>
    public Label textCount = null!;

    /// <summary>They lead to the other layout.</summary>
    public VelmoraButton btnLayoutSell = null!, btnLayoutDescription = null!;
    public UIHintButton hintBtn = null!;

    /// <summary>Stands where the description will be.</summary>
    public SceneObject layoutNothing = null!;

    ItemDescriptionUI? itemDescriptionUI;
    LayoutState currentLayoutState;

    protected override void Created()
    {
        base.Created();
        ItemDescriptionUI.LoadFor(this, popup =>
        {
            itemDescriptionUI = popup;
            popup.Closed += () => layoutNothing.SetActive(currentLayoutState == LayoutState.Description);
        });
    }

    protected override void FirstActive()
    {
        base.FirstActive();
        _places = [.. Enumerable.Range(0, SELLITEM_MAX_COUNT).Select(_ => SellPlace.Copy(SellPlace.Parent, active: true).GetBelow<UIItemInfo>()!)];
        OnPlayerDataMoney();
        OnPlayerDataUluluPoint();
        listBtnTab[currentDesTabIndex].isOn = true;
        foreach (var (tab, (bundle, picture)) in listBtnTab.Zip(TabThings))
            tab.Object.Child("Thing")!.Get<LoadSprite>()!.LoadResource(bundle, picture);
        btnSort.Caption = Messages.Text(CaptionOf(currentScrollViewSort));
        SetupLayout(LayoutState.Description);
        SetTabPrompts();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        itemDescriptionUI.Alive()?.Unload();
    }

    /// <summary>The scene behind it is blurred as soon as its camera rests.</summary>
    public override IEnumerator StartOpen()
    {
        Open();
        uiCanvasGroup.Alpha = 0;
        uiCanvasGroup.FadeTo(1, FadeTime);
        VelmoraCamera.WhenArrived(Settle);
        yield return null;
    }

    void Settle()
    {
        if (IsDestroyed || IsClosing)
            return;
        BlurScene();
        hintBtn.CheckFirstTime();
    }

    public override IEnumerator StartClose()
    {
        imageBg?.IsEnabled = false;
        SharpenScene();
        itemDescriptionUI.Alive()?.Close();
        yield return uiCanvasGroup.FadeTo(0, FadeTime);
        PromptCacheMgr.Instance.UpdatePromptMark(PromptGet.Inventory_Out);
    }

    public override void GoBack() => OnClickReturn();

    public void OnClickLayoutSellBtn() => SwitchLayout(LayoutState.Sell);

    public void OnClickLayoutDescriptionBtn() => SwitchLayout(LayoutState.Description);

    void SwitchLayout(LayoutState state)
    {
        ClearPrompts(currentDesTabIndex);
        _positions[currentDesTabIndex] = MScrollRect.VerticalPosition;
        SetupLayout(state);
    }

    void SetupLayout(LayoutState state)
    {
        currentLayoutState = state;
        var isSelling = state == LayoutState.Sell;
        itemDescriptionUI.Alive()?.Close();
        btnLayoutSell.SetActive(!isSelling);
        btnLayoutDescription.SetActive(isSelling);
        layoutPlayerdata.SetActive(isSelling);
        layoutBasket.SetActive(isSelling);
        layoutNothing.SetActive(!isSelling);
        layoutSell.SetActive(false);
        listSellItemData.Clear();
        ShowBasket();
        SetupScrollview();
    }

    void ShowCount() => textCount.Text = currentLayoutState == LayoutState.Sell
        ? Messages.Text(Chosen, listSellItemData.Count, SELLITEM_MAX_COUNT)
        : Messages.Text(Held, PlayerData.instance.ListItemData.Count, PlayerData.MAX_LISTITEMDATA_COUNT);

    /// <summary>A touch on something in the bag: its description.</summary>
    void SetupDescriptionLayout(InventoryItemUiBase cell)
    {
        if (itemDescriptionUI is { } popup)
        {
            popup.Setup(cell.itemData, POS_LAYOUT_DES, blockBg: false, gotoBtn: true);
            layoutNothing.SetActive(false);
        }
        else
            Log.Error("等ItemDescriptionUI載入完成");
        foreach (var other in listCurrentItemUI)
            other.SetHightlight(other == cell);
    }
}
