using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// The cells in the list: tabs, order, and what is new.
public sealed partial class InventoryUI
{
    const int AllTab = 3;

    static readonly Vector2 POS_LAYOUT_DES = new(606, -46);
    static readonly Vector3 TabMarkPos = new(-12, -6, 0);

    static readonly (ItemType First, ItemType Last)[] Tabs = [(ItemType.ONE_HANDED_WEAPONS, ItemType.FIST_CLAWS), (ItemType.HEAD_ARMOR, ItemType.TROPHY),
        (ItemType.GEM, ItemType.IMPROVE_STONE), (ItemType.ONE_HANDED_WEAPONS, ItemType.IMPROVE_STONE)];

    public enum ScrollViewSort { ItemType, ItemColor, ItemStar, ItemObtainTime, MAX }

    static readonly (string Bundle, string Picture)[] TabThings = [("icon_item/pack", "w051"), ("icon_item/pack", "a011"), ("icon_hub/pack", "vault"),
        ("icon_hub/pack", "bag")];

    public VelmoraToggle[] listBtnTab = [];
    public VelmoraButton btnSort = null!;
    public ScrollView MScrollRect = null!;

    /// <summary>Holds the cells.</summary>
    public Grid transContent = null!;

    /// <summary>Copied for worn things, for those that come in numbers, and for all when they are sold.</summary>
    public InventoryItemUi_0 inventoryItemUi_0 = null!;
    public InventoryItemUi_1 inventoryItemUi_1 = null!;
    public InventoryItemUi_2 inventoryItemUi_2 = null!;

    readonly List<InventoryItemUiBase> listCurrentItemUI = [];
    readonly float[] _positions = [1, 1, 1, 1];                     // of the list, by tab
    ScrollViewSort currentScrollViewSort;
    int currentDesTabIndex = AllTab;

    /// <summary>A Message id.</summary>
    static int CaptionOf(ScrollViewSort order) => order switch
    {
        ScrollViewSort.ItemColor => 30254,
        ScrollViewSort.ItemStar => 30255,
        ScrollViewSort.ItemObtainTime => 30256,
        _ => 30253,
    };

    static bool IsOnTab(int tab, ItemData item) => item.Type >= Tabs[tab].First && item.Type <= Tabs[tab].Last;

    /// <summary>Whoever leaves a tab has seen what is new there; the tab with everything is only passed through.</summary>
    public void OnClickDesTabBtn(int index)
    {
        if (index == currentDesTabIndex)
            return;
        ClearPrompts(currentDesTabIndex);
        _positions[currentDesTabIndex] = MScrollRect.VerticalPosition;
        currentDesTabIndex = index;
        itemDescriptionUI.Alive()?.Close();
        foreach (var cell in listCurrentItemUI)
        {
            cell.SetActive(IsOnTab(index, cell.itemData));
            if (currentLayoutState == LayoutState.Description)
                cell.SetHightlight(false);
        }
        FitList();
        ShowLastPlace();
    }

    /// <summary>Makes the list as long as all that will be in it.</summary>
    void FitList()
    {
        var count = Entries().Count(item => IsOnTab(currentDesTabIndex, item));
        var rows = (count + transContent.Columns - 1) / transContent.Columns;
        transContent.Get<UIRect>()!.Height = rows * (transContent.CellSize.Y + transContent.Spacing.Y);
    }

    /// <summary>The part of the tab that was seen last.</summary>
    void ShowLastPlace()
    {
        MScrollRect.Stop();
        MScrollRect.VerticalPosition = _positions[currentDesTabIndex];
    }

    /// <summary>What the present layout lists. Things that no table knows are left out.</summary>
    List<ItemData> Entries() =>
        PlayerData.instance.ListItemData.FindAll(item => item.Param is { } row && (currentLayoutState == LayoutState.Description || IsForSale(item, row)));

    /// <summary>Makes all cells anew, also those of other tabs: changing tabs then only hides and shows them.</summary>
    void SetupScrollview()
    {
        foreach (var cell in listCurrentItemUI)
            cell.Object.Destroy();
        listCurrentItemUI.Clear();
        if (currentLayoutState == LayoutState.Description)
            PlayerData.instance.ListItemData = Sorted(PlayerData.instance.ListItemData, static item => item);
        FitList();
        ShowLastPlace();
        ShowCount();
        foreach (var item in Sorted(Entries(), static item => item))
            AddCell(item, item.Param!);
    }

    void AddCell(ItemData item, Entity_Item.Param row)
    {
        InventoryItemUiBase template = currentLayoutState == LayoutState.Sell ? inventoryItemUi_2 : VelmoraTableUtility.IsEquipment(row)
            ? inventoryItemUi_0 : inventoryItemUi_1;
        var cell = template.Copy(transContent.Object, active: false);
        listCurrentItemUI.Add(cell);
        cell.Setup(this, item, row, currentLayoutState == LayoutState.Sell ? SetupPopupLayout : SetupDescriptionLayout);
        cell.SetActive(IsOnTab(currentDesTabIndex, item));
    }

    public void OnClickSortBtn()
    {
        currentScrollViewSort = (ScrollViewSort)(((int)currentScrollViewSort + 1) % (int)ScrollViewSort.MAX);
        btnSort.Caption = Messages.Text(CaptionOf(currentScrollViewSort));
        var sorted = Sorted(listCurrentItemUI, static cell => cell.itemData);
        listCurrentItemUI.Clear();
        listCurrentItemUI.AddRange(sorted);
        foreach (var cell in sorted)
            cell.Object.MoveToFront();
        MScrollRect.VerticalPosition = 1;
    }

    /// <summary>What is equal in the chosen order follows by kind, and the better things first.</summary>
    List<T> Sorted<T>(IEnumerable<T> things, Func<T, ItemData> itemOf) =>
    [
        .. things.Select(thing => (Thing: thing, Item: itemOf(thing), Row: itemOf(thing).Param ?? new()))
            .OrderBy(entry => currentScrollViewSort switch
            {
                ScrollViewSort.ItemColor => -entry.Row.star * 10 - entry.Row.color,
                ScrollViewSort.ItemStar => -entry.Row.star,
                ScrollViewSort.ItemObtainTime => -entry.Item.obtainTime,
                _ => entry.Row.type,
            })
            .ThenBy(static entry => entry.Row.type).ThenByDescending(static entry => entry.Row.star).ThenByDescending(static entry => entry.Row.color)
            .ThenBy(static entry => entry.Row.id)
            .Select(static entry => entry.Thing),
    ];

    /// <summary>Marks the tabs in which something new waits.</summary>
    public void SetTabPrompts()
    {
        for (var tab = 0; tab < AllTab; tab++)
            PromptCacheMgr.Instance.UpdatePromptMark(PromptGet.Inventory_Page, listBtnTab[tab].Object, TabMarkPos, tab + 1);
    }

    void ClearPrompts(int pageIdx)
    {
        if (pageIdx == AllTab || !PromptCacheMgr.Instance.IsShowPrompt(PromptGet.Inventory_Page, pageIdx + 1))
            return;
        foreach (var item in PlayerData.instance.ListItemData)
            if (IsOnTab(pageIdx, item))
                PromptCacheMgr.Instance.SetSeen(item);
        foreach (var cell in listCurrentItemUI)
            cell.ShowPrompt();
        SetTabPrompts();
    }
}
