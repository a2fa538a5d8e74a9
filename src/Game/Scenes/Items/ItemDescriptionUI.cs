using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// Describes one item over whatever is there, as large as what it says. What the player owns can be locked here; some things lead to where they are used.
/// Each screen that needs it loads its own, keeps it hidden, and calls <see cref="Setup(ItemData, Vector2, bool, bool)"/>.
/// </summary>
public sealed class ItemDescriptionUI : UICanvasBase
{
    public const string ASSET_NAME = "ui_item_description";

    /// <summary>For those who want it in the middle or at the left.</summary>
    public static readonly Vector2 POS_CENTER = default, POS_LEFT = new(-460, 0);

    const float FadeTime = 0.3f;
    const int LockIt = 13300, UnlockIt = 13301;                     // Message ids
    const int FirstRating = 30063;                                  // Message id of what a knight would gain
    const string WhereUsed = "UICharacter";

    static readonly ItemType[] UsedByTheKnight = [ItemType.ATTRIBUTE_STONE, ItemType.KNOWLEDGE_FRAGMENT, ItemType.SKILL_BOOK];

    /// <summary>Covers what lies behind the window; a touch on it closes.</summary>
    public SceneObject bgBlock = null!;
    public UIRect bgWindow = null!;
    public UIEquipmentInfo Info = null!;
    public TipButtonAdvanced itemIconTip = null!;
    public ItemBadges Badges = null!;

    /// <summary>Who wears it; of a piece that nobody wears, whom it would make stronger.</summary>
    public Label textWearer = null!;

    /// <summary>Copied for the main value, the second value, a chance, two buffs and two pieces of the set, as far as the item has them.</summary>
    public EquipmentAttribute AttributeModel = null!;
    public Label textBuffDes = null!;
    public VelmoraButton btnLock = null!, btnGoto = null!;

    /// <summary>Nothing is described any more.</summary>
    public event Action? Closed;

    AttributeRows? _attributes;
    Entity_Item.Param currentItemParam = null!;
    ItemData? currentItemData;

    /// <summary>Loads one for a screen, which unloads it at its own end.</summary>
    public static void LoadFor(UICanvasBase owner, Action<ItemDescriptionUI> onLoaded) => Scheduler.Run(Load<ItemDescriptionUI>(ASSET_NAME, popup =>
    {
        if (owner.IsDestroyed)
            popup.Unload();
        else
            onLoaded(popup);
    }));

    /// <summary>Something that the player owns.</summary>
    /// <param name="localPosition">Where the window's middle lies.</param>
    /// <param name="blockBg">Whether nothing behind it can be touched.</param>
    /// <param name="gotoBtn">Whether it may lead to where the item is used.</param>
    public void Setup(ItemData itemData, Vector2 localPosition, bool blockBg, bool gotoBtn)
    {
        if (itemData.Param is { } row)
            Setup(row, itemData, localPosition, blockBg, gotoBtn);
    }

    /// <summary>Something that the player doesn't own.</summary>
    public void Setup(Entity_Item.Param itemParam, Vector2 localPosition, bool blockBg, bool gotoBtn) =>
        Setup(itemParam, null, localPosition, blockBg, gotoBtn);

    public void Setup(Entity_Item.Param itemParam, ItemData? itemData, Vector2 localPosition, bool blockBg, bool gotoBtn)
    {
        (currentItemParam, currentItemData) = (itemParam, itemData);
        bgBlock.SetActive(blockBg);
        var item = Item.Of(itemData ?? new ItemData { item_id = itemParam.id });
        var piece = item as Equipment;
        SetupBtnLock();
        btnGoto.SetActive(gotoBtn && UsedByTheKnight.Contains(item.Type));
        Badges.Set(itemParam);
        Info.Set(item);
        itemIconTip.SetupTextBoard(ItemLooks.About(itemParam), default, ETipButtonType.ClickDisplay);
        textWearer.Text = piece is null ? "" : piece.Wearer() is { Length: > 0 } wearer ? wearer : Suits(piece);
        textWearer.SetActive(textWearer.Text.Length > 0);
        (_attributes ??= new(AttributeModel)).Show([.. Attributes(itemParam, piece)]);
        var buff = piece?.BuffId.FirstOrDefault() is > 0 and var id ? VelmoraTable.Buff.Get(id)?.tip_content : null;
        textBuffDes.Text = buff ?? "";
        textBuffDes.SetActive(buff is not null);
        bgWindow.AnchoredPosition = localPosition;
        Run(StartOpen());
    }

    static string Suits(Equipment piece) =>
        BestWearer.Of(piece) is { } knight ? AttributeLine.Tint(Messages.Text(FirstRating + knight.Rating, knight.Name, knight.Gain), "good") : "";

    static IEnumerable<AttributeLine> Attributes(Entity_Item.Param row, Equipment? piece)
    {
        var bonus = piece?.ImproveValue >= 1 ? AttributeLine.Tint($"+{piece.ImproveValue}", "good") : "";
        return First("0", bonus, (EquipmentAbility.Atk, row.atk), (EquipmentAbility.Matk, row.matk), (EquipmentAbility.Hp, row.hp))
            .Concat(First("0", "", (EquipmentAbility.Willpower, row.willpower), (EquipmentAbility.Action, row.action), (EquipmentAbility.Dodge, row.dodge),
                (EquipmentAbility.Block, row.block)))
            .Concat(First("P2", "", (EquipmentAbility.Insight, row.hit_rate), (EquipmentAbility.CriticalRate, row.cri)))
            .Concat(piece?.BuffId.Count == 3 ? AttributeLine.ExtraBuffs(piece) : [])
            .Concat(Set(row));
    }

    /// <summary>The first of these abilities that the item has.</summary>
    static IEnumerable<AttributeLine> First(string format, string bonus, params (EquipmentAbility Ability, float Value)[] abilities)
    {
        var (ability, value) = Array.Find(abilities, static ability => ability.Value != 0);
        if (value != 0 && VelmoraTable.Message.Get((int)ability) is { } name)
            yield return new(name.message, value.ToString(format) + bonus);
    }

    static IEnumerable<AttributeLine> Set(Entity_Item.Param row) => VelmoraTableUtility.GetFullSet(VelmoraTable.FullSet, row.id) is not { } set ? []
        : VelmoraTableUtility.GetAvailableItems(set).Take(2).Select(member => new AttributeLine(set.name, VelmoraTable.Item.Get(member)?.name ?? ""));

    void SetupBtnLock()
    {
        btnLock.SetActive(currentItemData is not null && VelmoraTableUtility.IsEquipment(currentItemParam));
        var isLocked = currentItemData?.protect_status == true;
        btnLock.Get<Image>()!.Style = isLocked ? "red" : "night";
        btnLock.Caption = Messages.Text(isLocked ? UnlockIt : LockIt);
    }

    public void OnClickBtnLock()
    {
        if (currentItemData is not { } item)
        {
            Log.Error("currentItemData is null");
            return;
        }
        btnLock.Interactable = false;
        VelmoraMessageMgr.RequestLockItem(new ULockItem { ItemUid = item.uid, LockType = !item.protect_status }, _ =>
        {
            if (IsDestroyed)
                return;
            SetupBtnLock();
            btnLock.Interactable = true;
        });
    }

    /// <summary>The character screen is in the castle.</summary>
    public void OnClickBtnGoto()
    {
        if (VelmoraSceneManager.instance.CurrentSceneName == CommonFunc.GetStringValue(SceneName.s003))
            EventManager.Send(EventID.SetSceneUI, new("UICharacter", currentItemParam.type));
        else
            VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(SceneName.s003, playTransition: true,
                new UISceneArgs { UiName = WhereUsed, Parameter = currentItemParam.type });
    }

    public override void OnClickReturn() => Run(StartClose());

    public override void GoBack() => OnClickReturn();

    public override IEnumerator StartOpen()
    {
        var wasOpen = Object.ActiveSelf && uiCanvasGroup.Alpha > 0;
        Open();
        uiCanvasGroup.Alpha = wasOpen ? uiCanvasGroup.Alpha : 0;
        yield return uiCanvasGroup.FadeTo(1, FadeTime);
    }

    public override void Close()
    {
        base.Close();
        Closed?.Invoke();
    }

    public override IEnumerator StartClose()
    {
        var fade = uiCanvasGroup.FadeTo(0, FadeTime);
        yield return fade;
        if (fade.IsComplete)                                        // it may have been opened again meanwhile
            Close();
    }
}
