/*
 * Sends the mailbox requests through Send and keeps the messages in Player.MailList. Reading the
 * list replaces it as a whole. Updating a message and claiming rewards bring in coins and items,
 * while deleting applies nothing to Player, so a caller that wants the mailbox as it now stands
 * has to request the list again.
 */
using Velmora.Protocol;

namespace Velmora.Game;

// Mail. Only a list that is read changes the mailbox.
public static partial class VelmoraMessageMgr
{
    public static Answer<DGetMessageList> RequestGetMessageList(UGetMessageList request, Action<DGetMessageList>? callback = null) =>
        Send(request, callback, Indicator.Last, InitMessageListFromServer);

    public static void InitMessageListFromServer(DGetMessageList d) => Player.MailList = d.MessageList;

    public static Answer<DUpdateMessage> RequestUpdateMessage(UUpdateMessage request, Action<DUpdateMessage>? callback = null) =>
        Send(request, callback, Indicator.Last, static reply =>
        {
            Player.SetCoins(reply.Coins);
            Player.SetListItemData(reply.Items);
        }, [Refusal.BagIsFull, new(EReturnCode.MAILBOX_MESSAGE_EXPIRED, 30076), new(EReturnCode.UPDATE_MAILBOX_ERROR, 30077)]);

    public static Answer<DDeleteAllMessage> RequestDeleteAllMessage(UDeleteAllMessage request, Action<DDeleteAllMessage>? callback = null) =>
        Send(request, callback, Indicator.Last);

    /// <summary>The code tells the caller whether all rewards were taken or only what the bag had room for.</summary>
    public static Answer<DClaimAllReward> RequestClaimAllReward(UClaimAllReward request, Action<DClaimAllReward>? callback = null) =>
        Send(request, callback, Indicator.Last, static reply =>
        {
            Player.SetCoins(reply.Coins);
            // The reply carries the whole inventory, which replaces the held list instead of going
            // through SetListItemData as in RequestUpdateMessage. Null keeps the held list.
            Player.ListItemData = reply.InventoryList ?? Player.ListItemData;
        }, [Refusal.BagIsFull, new(EReturnCode.MAILBOX_INVENTORY_SPACE_FULL) { IsPartialSuccess = true }]);
}
