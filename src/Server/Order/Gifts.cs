/*
 * Exchanges presents between the player and members of the order. SendGift checks everything
 * first, then takes one item from the bag, grants the return gift through Gains and raises the
 * friendship. ReceiveGift turns the member's waiting presents into gains. Both work on parts from
 * call.Own, which Desk saves with the request unless it is refused.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Gives a member something and gets something back.</summary>
sealed class SendGift : Handler<USendGift>
{
    protected override Reply Handle(USendGift request, Call call)
    {
        var (knight, member) = (call.Own<Knight>(), call.Own<Order>().Find(request.UID));
        var (item, level) = (call.Own<Bag>().Find(request.Item_Uid), knight.Level(call.Tables));
        if (member.Status != FriendStatus.TWO_WAY_FRIEND || Cast.Find(request.UID) is not { } friend)
            return EReturnCode.NOT_TWO_WAY_FRIEND;
        if (level < VelmoraTableUtility.GetGivePresentLevelLimit(call.Tables.Parameter))
            return EReturnCode.GIVE_PRESENT_LEVLE_LIMIT;
        // One gift per member in 24 hours: NextGift is set to a day from now below, and Unfriend
        // refuses while it lies ahead.
        if (member.NextGift > call.Now || !item.present_status || !Bag.IsFree(item))
            return EReturnCode.GIVE_PRESENT_ERROR;

        // The member's level is worked out from the player's. The return row depends on the
        // difference, which is negative when the member is ahead: 30 against 33 gives -3.
        var theirLevel = new Sheet(call.Tables, friend, level).Level;
        var answer = VelmoraTableUtility.GetReturnId(call.Tables.Item, call.Tables.Return, item.item_id, friend.job, level - theirLevel,
            friend.Gender == knight.Look.Gender);
        // A negative id means that there is no return for this item; nothing has been taken yet.
        if (answer < 0 || call.Tables.Return.Get(answer) is not { } row)
            return EReturnCode.GIVE_PRESENT_ERROR;

        var (given, back) = (call.Own<Bag>().Take(item.uid, 1), new Gains(call));
        back.Drop(row.drop_id);
        back.Coin(ItemCoinType.zel, VelmoraTableUtility.GetIntValue(call.Tables.Parameter, "VIP_GET_ZEL_6"));
        // Has to be read before the points are added, or the comparison below could not show a
        // rise.
        var before = VelmoraTableUtility.GetFriendshipLevel(call.Tables.Parameter, member.Friendship);
        member.Friendship += VelmoraFormula.FriendshipPoint(VelmoraTableUtility.GetValue(call.Tables.Parameter, "FRIENDSHIP_ADD"), row.exp);
        (member.NextGift, member.LastPresent) = (call.Now + Seconds.Day, item.item_id);
        // Stays set until ReceiveChat clears it or another gift sets it anew.
        member.HasRisen = VelmoraTableUtility.GetFriendshipLevel(call.Tables.Parameter, member.Friendship) > before;

        var payload = new Payload()
            .Text("coins", call.Own<Purse>().Coins).Text("minus", given)
            .Value("friendship", member.Friendship).Value("friendship_levelup", member.HasRisen).Value("present_time", member.LastGift());
        // Only the first entry is sent as "add"; without entries the key is left out.
        return back.Entries is [var thanks, ..] ? payload.Text("add", thanks) : payload;
    }
}

/// <summary>Takes all that a member sent.</summary>
sealed class ReceiveGift : Handler<UReceiveGift>
{
    protected override Reply Handle(UReceiveGift request, Call call)
    {
        var (member, gains) = (call.Own<Order>().Find(request.UID), new Gains(call));
        // The loop removes from Presents as it goes, so WaitingPresents has to return a list of
        // its own.
        foreach (var present in member.WaitingPresents(call.Now))
        {
            gains.Item(present.item_id, present.amount);
            member.Presents.Remove(present);
        }
        // Without gains the code refuses the request; otherwise the list itself is the payload.
        return gains.Entries.Count == 0 ? EReturnCode.PRESENT_LIST_EMPTY : new Reply(gains.Entries);
    }
}
