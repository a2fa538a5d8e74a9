using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The smithy over the castle's hall. Each tab has a component of its own; they share the view of the piece on the anvil.</summary>
public sealed class UISmithy : UICanvasBase, IDrag, IEndDrag
{
    public const string ASSET_NAME = "UISmithy";

    const int SmithyLesson = 7;                                     // in the Guide table; hints wait for it
    static readonly Vector3 TabMarkPos = new(-12, -6, 0);

    public Label Money = null!, Diamond = null!;
    public UIHintButton HintBtn = null!;
    public VelmoraTab ImproveTab = null!, CraftTab = null!, RemodelTab = null!;

    /// <summary>The piece on the anvil, as the hall's camera sees it.</summary>
    public RawImage Model = null!;

    /// <summary>Floats there in place of a model, for all that is no weapon.</summary>
    public ItemIcon Thing = null!;

    static VelmoraModelCamera? Viewer => CastleHall.Instance?.WeaponCam;

    static bool KnowsSmithy => PlayerData.instance.GuideRecord.Contains(SmithyLesson);

    protected override void Created()
    {
        base.Created();
        SubscribeEvent(EventID.PlayerDataMoney, OnBalance);
        SubscribeEvent(EventID.PlayerDataDiamond, OnBalance);
        SubscribeEvent(EventID.PlayerDataDiamondFree, OnBalance);
        SubscribeEvent(EventID.CraftComplete, ShowCraftMark);       // also while it is hidden
        OnBalance(default);
        foreach (var (tab, hint) in new[] { (ImproveTab, HintId.Smithy_Improve), (CraftTab, HintId.Smithy_Craft), (RemodelTab, HintId.Smithy_Remodel) })
        {
            tab.Clicked += () => OnTab(hint);
            tab.Object.Child("Thing")!.SetActive(tab.IsProgressOpen());        // else a lock stands there
        }
    }

    void OnTab(HintId hint)
    {
        HintBtn.Id = hint;
        if (KnowsSmithy)
            HintBtn.CheckFirstTime();
    }

    void ShowCraftMark() => PromptCacheMgr.Instance.UpdatePromptMark(PromptGet.Smithy_Page, CraftTab.Object, TabMarkPos, CraftTimer.CraftTab);

    void OnBalance(int balance) => (Money.Text, Diamond.Text) = ($"{PlayerData.instance.Money:N0}", $"{PlayerData.instance.DiamondAll:N0}");

    protected override void OpenFor(SceneUI way) => Open();

    protected override void MakeRoom() => Close();

    public override void Open()
    {
        base.Open();
        Object.MoveToFront();
        uiCanvasGroup.Alpha = 0;
        uiCanvasGroup.FadeTo(1, 0.3f);
        Viewer?.SetActive(true);
        Model.Texture = Viewer?.GetTexture();
        ShowCraftMark();
        if (PlayerData.instance.ListForgingItemData.Count == 0)
            SmithyButton.InScene?.OpenDoor();
        if (KnowsSmithy)
            VelmoraCamera.WhenArrived(HintBtn.CheckFirstTime);
    }

    public override void Close()
    {
        base.Close();
        Viewer?.SetActive(false);
        SmithyButton.InScene?.CloseDoor();
    }

    /// <summary>It stays loaded as long as the castle.</summary>
    public override void GoBack() => OnClickReturn();

    /// <summary>Nobody leaves by a slip while the smithy works, or a master waits for an answer.</summary>
    public override bool StepBack()
    {
        if (Object.AllBelow<UICanvasBase>(includeInactive: false).FirstOrDefault(panel => panel != this) is { } panel)
            panel.GoBack();
        else
            return !PointerEvents.IsEnabled || Object.AllBelow<UIRemodelProgress>(includeInactive: false).Count > 0;
        return true;
    }

    /// <summary>Puts an item on the anvil, or takes it away.</summary>
    public void Show(int itemId)
    {
        var item = itemId > 0 ? VelmoraTable.Item.Get(itemId) : null;
        var isWeapon = item is not null && VelmoraTableUtility.IsWeapon(item);
        Model.SetActive(isWeapon);
        Thing.SetActive(item is not null && !isWeapon);
        if (item is null)
            return;
        if (!isWeapon)
        {
            Thing.Set(itemId);
            return;
        }
        Viewer?.SetLocalTransform(default, Angles.ToRotation(Hang(VelmoraTableUtility.GetItemType(item))));
        Viewer?.LoadModel(itemId);
    }

    /// <summary>The piece follows the finger. Let go, it turns on by itself.</summary>
    public void OnDrag(PointerEvent e)
    {
        if (e.Pressed != Model.Object)
            return;
        Viewer?.RotateModel(false);
        Viewer?.OnDragModel(e);
    }

    public void OnEndDrag(PointerEvent e) => Viewer?.RotateModel(true);

    /// <summary>Weapons point down, gloves with their fingers, guitars hang by their neck; shields show their picture upright.</summary>
    static Vector3 Hang(ItemType type) => type switch
    {
        ItemType.SHIELD or ItemType.GUITAR => default,
        ItemType.FIST_CLAWS => new(90, 0, 0),
        _ => new(0, 0, 180),
    };
}
