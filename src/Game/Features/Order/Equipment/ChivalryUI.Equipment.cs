/*
 * Shows what the current knight wears, changes single slots through a separate screen, and dresses
 * the whole knight by a chosen sort type. For the latter a sort button is picked, OK hands its
 * type to AutoDress, and the result goes to the server; only a successful reply writes the new
 * owners and equipment into the player's data. OnPlayerDataEquipmentData works out the stats anew
 * for changed equipment and redraws the knight.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// What the knight wears: all of it the player's, also on members.
public sealed partial class ChivalryUI
{
    const string ChangeScreen = "UIEquipment";

    /// <summary>In the order of the slots.</summary>
    public ChivalryEquipItemUI[] listChivalryEquipItemUI = [];

    /// <summary>Asks after what the knight shall dress.</summary>
    public SceneObject layoutChangeAllEqiup = null!;
    public ChivalrySortButton[] listChivalrySortButton = [];

    ChivalrySortButton? currentSortButton;
    IChangeEquipment? _uiEquipment;

    void SetupEquipItems()
    {
        var worn = CurrentEquipment?.GetList() ?? [];
        for (var slot = 0; slot < listChivalryEquipItemUI.Length; slot++)
        {
            var uid = worn.ElementAtOrDefault(slot);
            var item = string.IsNullOrEmpty(uid) ? null : PlayerData.instance.GetItemByUid(uid);
            if (item is null && !string.IsNullOrEmpty(uid))
                Log.Error($"身上穿的裝備uid在玩家所有道具資料卻找不到　uid={uid}");
            listChivalryEquipItemUI[slot].Setup(slot, item);
        }
    }

    public void OnClickEquipItem(ChivalryEquipItemUI row)
    {
        if (!IsReady)
            return;
        // A destroyed screen can still be referenced here, so it has to be tested and not only
        // compared with null.
        if (_uiEquipment is UICanvasBase { IsDestroyed: false })
        {
            _uiEquipment.Open(row.itemIndex, currentFriendData, row.itemData);
            return;
        }
        VelmoraUIRoot.instance.SetEventSystem(false);
        Run(StartLoadChangeScreen(row));
    }

    IEnumerator StartLoadChangeScreen(ChivalryEquipItemUI row)
    {
        _uiEquipment = null;
        yield return Load<UICanvasBase>(ChangeScreen, screen =>
        {
            VelmoraSceneBase.Running?.KillUiAfterLeave(screen);
            _uiEquipment = screen as IChangeEquipment;
            _uiEquipment?.Open(row.itemIndex, currentFriendData, row.itemData);
        });
        VelmoraUIRoot.instance.SetEventSystem(true);
        if (_uiEquipment is null)
            VelmoraUIRoot.instance.ShowMsgBox(false, NotLoaded);
    }

    void OnPlayerDataEquipmentData(object owner)
    {
        // Goes on only for the player's own data or the shown member's: && binds tighter than ||,
        // so both owner tests must fail to leave. While the avatar loads, the change is skipped.
        if (!IsActive || currentLayout == Layout.LoadingAvatar || owner != (object?)currentFriendData && owner != PlayerData.instance)
            return;
        var friend = owner as FriendData;
        // A member without stats gets a new object that it keeps, while missing equipment is only
        // replaced for this calculation.
        var (stats, equipment) = friend is null ? (PlayerData.instance.Stats, PlayerData.instance.EquipmentData) : (friend.Stats ??= new(), friend.EquipmentData ?? new());
        stats.SetByEquipment(equipment);
        EventManager.Send(EventID.PlayerDataStats, new(stats, friend?.user_id ?? PlayerData.instance.Uid));
        UpdateScrollViewSnapshot();
        if (layoutMemory == SideLayout.Fasion)
            layoutMemory = SideLayout.CharacterInfo;
        ShowOnStage(currentFriendData);
        NeedUpdateAvatars = true;
    }

    public void OnClickBtnChangeAllEquip()
    {
        if (!IsReady)
            return;
        // Starts with the first sort type chosen, so OK has one even without a tap. The array
        // needs at least one button.
        OnClickBtnSort(listChivalrySortButton[0]);
        layoutChangeAllEqiup.SetActive(true);
    }

    public void OnClickBtnSort(ChivalrySortButton? chosen)
    {
        currentSortButton = chosen;
        // The chosen button can't be pressed again; null frees them all.
        foreach (var button in listChivalrySortButton)
            button.Interactable = button != chosen;
    }

    public void OnClickBtnEquipCancel() => layoutChangeAllEqiup.SetActive(false);

    public void OnClickBtnEquipOk()
    {
        layoutChangeAllEqiup.SetActive(false);
        if (currentSortButton is { } chosen)
            ChangeAllEquipment(chosen.sortType);
    }

    /// <summary>Nothing changes here before the server has agreed.</summary>
    void ChangeAllEquipment(SortType sortType)
    {
        // Taken before the request, because the player may have picked another knight by the time
        // the reply comes.
        var (uid, friend, player) = (CurrentUid, currentFriendData, PlayerData.instance);
        var (gender, job) = friend is null ? (player.Knight.Gender, player.Knight.Job) : (friend.KnightData?.Gender ?? default, friend.job);
        if (AutoDress.Choose(CurrentEquipment ?? new(), gender, job, sortType) is not { } chosen)
            return;
        // Null and an empty uid both mean an empty slot, so lists that differ only in that send no
        // request.
        if (chosen.GetList().Zip((CurrentEquipment ?? new()).GetList()).All(static slot => (slot.First ?? "") == (slot.Second ?? "")))
        {
            VelmoraUIRoot.instance.ShowRewardTipUI("身上的已經是最好的了。");
            return;
        }
        VelmoraMessageMgr.RequestChangeEquipment(new UChangeEquipment { User_ID = uid, EquipmentList = Json.Write(chosen) }, reply =>
        {
            if (reply.ReturnCode != EReturnCode.RETURN_SUCCESS)
                return;
            var worn = chosen.GetList();
            // Touches only items this knight wore or is to wear: with A worn and B chosen, A's
            // owner becomes empty and B's becomes uid, even if another knight had B.
            foreach (var item in player.ListItemData)
                if (item.info is { } info && (info.user_id == uid || worn.Contains(item.uid)))
                    info.user_id = worn.Contains(item.uid) ? uid : "";
            if (friend is null)
                player.EquipmentData = chosen;
            else
                friend.EquipmentData = chosen;
        });
    }
}

/// <summary>One thing after which a knight can dress itself.</summary>
public sealed class ChivalrySortButton : VelmoraButton
{
    public ChivalryUI.SortType sortType;
}
