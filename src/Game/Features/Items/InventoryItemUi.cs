using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A cell of the bag, whose object is called like its item's uid. A touch chooses it, holding it says what kind of thing it is.</summary>
[Needs(typeof(TipButtonAdvanced))]
public abstract class InventoryItemUiBase : Component
{
    const string Touch = "sound001";
    static readonly Vector3 MarkPos = new(30, -16, 0);

    /// <summary>A cell in the colour of the item's quality.</summary>
    public Image imageQuality = null!;
    public ItemIcon itemIcon = null!;
    public Label textName = null!;

    /// <summary>Seen while it is chosen.</summary>
    public Graphic Chosen = null!;

    protected InventoryUI inventoryUI = null!;
    Action<InventoryItemUiBase>? itemCallback;

    /// <summary>Parts of it that explain themselves while they are held. A touch on them is one on the cell.</summary>
    protected virtual TipButtonAdvanced[] Tips => [];

    public ItemData itemData { get; private set; } = null!;
    public Entity_Item.Param itemParam { get; private set; } = null!;

    public virtual void Setup(InventoryUI inventoryUI, ItemData data, Entity_Item.Param param, Action<InventoryItemUiBase> callback)
    {
        (this.inventoryUI, itemParam, itemCallback, Object.Name) = (inventoryUI, param, callback, data.uid);
        itemIcon.Set(param.id);
        imageQuality.ShowQuality(param.color);
        textName.Text = param.name;
        textName.ShowQuality(param.color);
        var button = Get<TipButtonAdvanced>()!;
        button.SetupTextBoard(ItemLooks.About(param));
        button.Clicked += OnClickItem;
        foreach (var tip in Tips)
            tip.Clicked += OnClickItem;
        SetHightlight(false);
        Bind(data);
    }

    /// <summary>Shows the entry as it is now; after a change it is another object.</summary>
    public virtual void Bind(ItemData data)
    {
        itemData = data;
        if (!IsNew)
            return;
        if (string.IsNullOrEmpty(data.info?.user_id))
            ShowPrompt();
        else
            SetSeen();                                              // whoever wears it has seen it
    }

    bool IsNew => itemData.isNew || PromptCacheMgr.Instance.IsShowPrompt(PromptGet.Inventory_Item, itemData.uid);

    public virtual void SetHightlight(bool enable) => Chosen.SetActive(enable);

    /// <summary>Marks it exactly while it is new.</summary>
    public void ShowPrompt() => PromptCacheMgr.Instance.UpdatePromptMark(PromptGet.Inventory_Item, imageQuality.Object, MarkPos, itemData.uid);

    void SetSeen()
    {
        PromptCacheMgr.Instance.SetSeen(itemData);
        ShowPrompt();
        inventoryUI.SetTabPrompts();
    }

    void OnClickItem()
    {
        inventoryUI.PlayUiSound(Touch);
        itemCallback?.Invoke(this);
        if (IsNew)
            SetSeen();
    }
}

/// <summary>Something that knights wear: its stars, how far it is improved, whether it is locked, and who wears it.</summary>
public sealed class InventoryItemUi_0 : InventoryItemUiBase
{
    public StarIconUI starIconUI = null!;
    public Graphic imageLock = null!, Worn = null!;
    public Label textEnhance = null!, textWearer = null!;

    /// <summary>They say what the stars and the number beside them mean.</summary>
    public TipButtonAdvanced TipStarIcon = null!, TipLevelIcon = null!;

    protected override TipButtonAdvanced[] Tips => [TipStarIcon, TipLevelIcon];

    protected override void Created() => EventManager.RegisterEvent(EventID.LockItem, OnLockItem);

    protected override void Destroyed() => EventManager.UnRegisterEvent(EventID.LockItem, OnLockItem);

    void OnLockItem() => imageLock.SetActive(itemData.protect_status);

    public override void Setup(InventoryUI inventoryUI, ItemData data, Entity_Item.Param param, Action<InventoryItemUiBase> callback)
    {
        base.Setup(inventoryUI, data, param, callback);
        var wearer = new Equipment(data).Wearer();
        starIconUI.Setup(param);
        Worn.SetActive(wearer.Length > 0);
        textWearer.Text = wearer;
        TipLevelIcon.SetActive(data.info?.level > 0);
        textEnhance.ShowImprovement(data.info?.level ?? 0);
        OnLockItem();
    }
}

/// <summary>Something that comes in numbers.</summary>
public sealed class InventoryItemUi_1 : InventoryItemUiBase
{
    public Label textCount = null!;

    /// <summary>Says what the number counts.</summary>
    public TipButtonAdvanced TipAmountIcon = null!;

    protected override TipButtonAdvanced[] Tips => [TipAmountIcon];

    public override void Bind(ItemData data)
    {
        base.Bind(data);
        textCount.Text = $"{data.amount}";
    }
}

/// <summary>Something that can be sold: for how much, and how many of it are chosen.</summary>
public sealed class InventoryItemUi_2 : InventoryItemUiBase
{
    public StarIconUI starIconUI = null!;
    public Label textSellPrice = null!, textCount = null!, textEnhance = null!;
    public ItemIcon imageCoin = null!;

    /// <summary>They say what the number counts, and what is paid.</summary>
    public TipButtonAdvanced TipAmountIcon = null!, TipCoinIcon = null!;

    protected override TipButtonAdvanced[] Tips => [TipAmountIcon, TipCoinIcon];

    public override void Setup(InventoryUI inventoryUI, ItemData data, Entity_Item.Param param, Action<InventoryItemUiBase> callback)
    {
        base.Setup(inventoryUI, data, param, callback);
        starIconUI.Setup(param);
        textEnhance.ShowImprovement(data.info?.level ?? 0);
        textSellPrice.Text = $"{param.des_count:N0}";
        imageCoin.Set((ItemCoinType)param.des_type);
        TipCoinIcon.SetupTextBoard(((ItemCoinType)param.des_type).Tip);
    }

    public override void Bind(ItemData data)
    {
        base.Bind(data);
        SetSellCount(0);
    }

    public void SetSellCount(int count) => textCount.Text = itemParam.limit == 0 ? "" : $"{count}/{itemData.amount}";

    public override void SetHightlight(bool enable)
    {
        base.SetHightlight(enable);
        if (!enable && itemData is not null)
            SetSellCount(0);
    }
}
