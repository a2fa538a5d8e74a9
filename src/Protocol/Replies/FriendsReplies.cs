/*
 * Types the replies about friends, invitations, gifts and messages, and those about equipment,
 * fashion, display and pose. Many classes add no members and serve only to tie a type to a message
 * mode. Where a reply has content, properties read it by key; a received gift has no such key and
 * is read by a method over the whole payload.
 */
namespace Velmora.Protocol;

/// <summary>The payload is a list of FriendRecord.</summary>
public sealed class DGetFriendList() : DMessageBase(MessageMode.D_GET_FRIEND_LIST);

public sealed class DSendInvitation() : DMessageBase(MessageMode.D_SEND_INVITATION);

/// <summary>The payload is a list of FriendRecord.</summary>
public sealed class DGetInvitationList() : DMessageBase(MessageMode.D_GET_INVITATION_LIST);

public sealed class DReplyInvitation() : DMessageBase(MessageMode.D_REPLY_INVITATION);

public sealed class DUnfriend() : DMessageBase(MessageMode.D_UNFRIEND);

public sealed class DSendGift() : DMessageBase(MessageMode.D_SEND_GIFT)
{
    public Dictionary<string, int>? Coins => FromText<Dictionary<string, int>>("coins");
    /// <summary>
    /// One item stands under "minus" here, while the furnace replies read a list from the same key.
    /// </summary>
    public ItemData? MinusItem => FromText<ItemData>("minus");
    public ItemData? AddItem => FromText<ItemData>("add");
    public int Friendship => ToInteger("friendship");
    public bool FriendshipLevelUp => ToFlag("friendship_levelup");
    public int PresentTime => ToInteger("present_time");
}

public sealed class DReceiveGift() : DMessageBase(MessageMode.D_RECEIVE_GIFT)
{
    /// <summary>
    /// The payload's own members are the items, with no key around them, so the list is built by
    /// Members rather than by a lookup.
    /// </summary>
    public List<ItemData> ParseMainData() => Members<ItemData>();
}

public sealed class DSendMessage() : DMessageBase(MessageMode.D_SEND_MESSAGE);

public sealed class DReceiveMessage() : DMessageBase(MessageMode.D_RECEIVE_MESSAGE)
{
    public List<MessageData>? NewMsgList => FromText<List<MessageData>>("msglist");
}

public sealed class DChangeEquipment() : DMessageBase(MessageMode.D_CHANGE_EQUIPMENT);

public sealed class DChangeBattle() : DMessageBase(MessageMode.D_CHANGE_BATTLE);

/// <summary>
/// Takes coins, contracts and purchase counters from DPurchase, so code written for that base
/// handles a fashion purchase too.
/// </summary>
public sealed class DBuyFashion() : DPurchase(MessageMode.D_BUY_FASHION)
{
    /// <summary>
    /// Same key and type as DGetInventoryList.Closet, so a change of format concerns both.
    /// </summary>
    public List<int>? Closet => FromText<List<int>>("closet");
}

public sealed class DChangeFashion() : DMessageBase(MessageMode.D_CHANGE_FASHION);

public sealed class DChangeDisplay() : DMessageBase(MessageMode.D_CHANGE_DISPLAY);

public sealed class DSendBullet() : DMessageBase(MessageMode.D_SEND_BULLET);

public sealed class DChangePose() : DMessageBase(MessageMode.D_CHANGE_POSE);
