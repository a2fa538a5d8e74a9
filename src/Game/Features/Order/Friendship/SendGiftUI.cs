/*
 * Lets the player choose an item for a friend and sends it. Open stores the friend and the avatar,
 * clears the last choice and has ShowGifts fill the list. A click on a row leads to OnSelect,
 * which keeps the item in _gift and decides whether the button can be used. OnSendGift sends that
 * item and, on success, closes this screen and the order's, then starts the unpacking.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Gives a friend something out of the bag. The friend unpacks it on its stage, and gives something back.</summary>
public sealed partial class SendGiftUI : UIBlurCanvasBase
{
    public const string ASSET_NAME = "SendGiftUI";

    const int OneDay = 24 * 60 * 60;

    ChivalryUI? _chivalryUI;
    FriendData _friend = new();
    VelmoraAvatar? _avatar;
    /// <summary>
    /// Null until a row is selected; OnSendGift does nothing then.
    /// </summary>
    ItemData? _gift;
    ObjectPool<ItemToggle>? _itemTogglePool;

    public ItemToggle itemModel = null!;
    public SceneObject listTrans = null!;
    public UIItemInfo descriptionLayout2 = null!;
    public RawImage PlayerPicture = null!, FriendPicture = null!;
    public UIHintButton hintBtn = null!;

    [Authored] UIFriendship _uiFriendship = null!;
    [Authored] VelmoraButton _btn = null!;

    protected override void FirstActive()
    {
        base.FirstActive();
        ResetUI();
    }

    void ResetUI()
    {
        _gift = null;
        descriptionLayout2.SetActive(false);
        _uiFriendship.SetActive(false);
        _btn.Interactable = false;
    }

    public void Open(ChivalryUI chivalryUI, FriendData friendData, VelmoraAvatar? friendAvatar)
    {
        (_chivalryUI, _friend, _avatar) = (chivalryUI, friendData, friendAvatar);
        Open();
        ResetUI();
        AvatarSnapshot.instance.GetOrCreateSnapshot(PlayerData.instance, picture => OwnPicture.Show(PlayerPicture, picture));
        AvatarSnapshot.instance.GetOrCreateSnapshot(friendData, picture => OwnPicture.Show(FriendPicture, picture));
        ShowGifts();
    }

    /// <summary>What is free to be given and finds an answer, the best first.</summary>
    void ShowGifts()
    {
        _itemTogglePool ??= new(itemModel, listTrans);
        _itemTogglePool.ReleaseAll();
        // The pattern on Param also drops items without a table row, which is why the sorting
        // below can use Param without a null check.
        var gifts = PlayerData.instance.ListItemData.Where(item => string.IsNullOrEmpty(item.info?.user_id) && item.present_status && !item.protect_status
            && item.Param is { return_id: > 0 }
            && VelmoraTableUtility.GetReturnId(item.item_id, _friend) > 0);
        // Each key only decides between equals of the one before: five stars come before four
        // whatever the level, and the newest comes first among full equals.
        foreach (var item in gifts.OrderByDescending(static item => item.Param!.star).ThenBy(static item => item.Param!.type)
            .ThenByDescending(static item => item.Param!.color)
            .ThenByDescending(static item => item.Param!.level).ThenByDescending(static item => item.obtainTime))
        {
            var row = _itemTogglePool.Get();
            row.isOn = false;
            row.Set(Item.Of(item));
            row.Get<GiftItemListData>()!.itemData = item;
            // Pooled rows can still carry the handler of an earlier filling, which would select
            // for the wrong row data or run twice.
            row.OnClick.Clear();
            row.Clicked += () => OnSelect(row);
        }
    }

    public void OnSelect(ItemToggle row)
    {
        _gift = row.Get<GiftItemListData>()!.itemData!;
        // A full day must have passed since present_time: with 1,000,000 the button works from
        // 1,086,401 on.
        _btn.Interactable = _friend.present_time + OneDay < VelmoraFormula.UnixTimeNow();
        descriptionLayout2.Set(row.Data);
        _uiFriendship.SetActive(true);
        _uiFriendship.Set(_friend, row.Data!);
    }

    public void OnSendGift()
    {
        if (_gift is not { uid: { } uid } gift)
            return;
        // Both are fixed before the request, because the reply comes later and must speak of the
        // friend the gift was sent to. A weighting above 1 counts as liked.
        var (friend, isLiked) = (_friend, VelmoraTableUtility.GetWeighting(VelmoraTable.Return, gift.item_id, _friend) > 1);
        // Counted before the request, so that the reply's item can be measured against it. Of 3
        // held the snapshot keeps 2, as the present leaves the bag; otherwise a returned item of
        // the same entry would be reckoned against too high a count.
        var before = PlayerData.instance.CountEntries();
        before[uid]--;                                              // the present itself
        VelmoraMessageMgr.RequestSendGift(new USendGift { UID = friend.user_id, Item_Uid = uid }, reply =>
        {
            if (IsDestroyed || reply.ReturnCode != EReturnCode.RETURN_SUCCESS)
                return;
            Close();
            // The avatar is kept because StartUnpacking still plays on it.
            _chivalryUI.Alive()?.Close(keepAvatar: true);
            SayThanks(friend);
            // Runs on the Scheduler and not on this component, which has just been closed.
            Scheduler.Run(StartUnpacking(friend, gift, reply.AddItem is { } back ? PlayerData.Gained(back, before) : null, isLiked));
        });
    }

    /// <summary>
    /// The return button, going back and a successful gift all end here.
    /// </summary>
    public override void Close()
    {
        EventManager.Send(EventID.SetBlurUICamera, 0);
        base.Close();
    }

    protected override void OpenComplete() => hintBtn.CheckFirstTime();

    public override void OnClickReturn() => Close();

    public override void GoBack() => Close();
}
