using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Asks a knight to join the order. It comes at once, and makes up its mind on the way.</summary>
sealed class SendInvitation : Handler<USendInvitation>
{
    protected override Reply Handle(USendInvitation request, Call call)
    {
        if (request.UID == call.Account.UserId)
            return EReturnCode.INVITE_YOUSELF_ERROR;
        if (Cast.Find(request.UID) is not { } knight)
            return EReturnCode.DATA_NOTFIND;

        var order = call.Own<Order>();
        if (order.Members.TryGetValue(knight.id, out var member))
        {
            if (member.Status == FriendStatus.TWO_WAY_FRIEND)
                return EReturnCode.REPEAT_FRIENDSHIP;
            if (member.Status == FriendStatus.ONE_WAY_FRIEND_REJECT)
                (member.Status, member.Since) = (FriendStatus.ONE_WAY_FRIEND_INVITE, call.Now);
            return Reply.Done;
        }
        if (order.IsFull(call))
            return EReturnCode.NOTFIND_NOTFRIEND;

        order.Recruit(call, knight, FriendStatus.ONE_WAY_FRIEND_INVITE);
        return Reply.Done;
    }
}

/// <summary>Answers a knight who asked to join.</summary>
sealed class ReplyInvitation : Handler<UReplyInvitation>
{
    const int Accept = 0;

    protected override Reply Handle(UReplyInvitation request, Call call)
    {
        var order = call.Own<Order>();
        if (request.Type != Accept)
        {
            order.Invitations.Remove(request.UID);                  // a player who didn't hear that it worked says no once more
            return Reply.Done;
        }
        if (order.Members.ContainsKey(request.UID))
            return EReturnCode.REPEAT_FRIENDSHIP;
        if (!order.Invitations.Contains(request.UID) || Cast.Find(request.UID) is not { } knight)
            return EReturnCode.EMPTY_INVITATION_LIST;
        if (order.IsFull(call))
            return EReturnCode.NOTFIND_NOTFRIEND;

        order.Join(call, knight, FriendStatus.TWO_WAY_FRIEND);
        return Reply.Done;
    }
}

sealed class GetInvitations : Handler<UGetInvitationList>
{
    protected override Reply Handle(UGetInvitationList request, Call call) => new(call.Own<Order>().Describe(call, call.Own<Order>().Invitations).Values);
}

sealed class GetMembers : Handler<UGetFriendList>
{
    protected override Reply Handle(UGetFriendList request, Call call) => new(call.Own<Order>().Describe(call).Values);
}

/// <summary>Finds a knight by its whole name.</summary>
sealed class SearchKnight : Handler<USearchPlayer>
{
    protected override Reply Handle(USearchPlayer request, Call call) =>
        request.Name == call.Own<Knight>().Name ? EReturnCode.SEARCH_FRIEND_MYSELF
        : Cast.Named(request.Name) is { } knight ? new Reply(call.Own<Order>().Describe(call, knight))
        : EReturnCode.DATA_NOTFIND;
}

/// <summary>Says goodbye to a member. What it wore and the experience that it put by stay with the player.</summary>
sealed class Unfriend : Handler<UUnfriend>
{
    protected override Reply Handle(UUnfriend request, Call call)
    {
        var member = call.Own<Order>().Find(request.UID);
        if (member.NextGift > call.Now)
            return EReturnCode.PRESENT_CDTIME_ERROR;

        foreach (var item in call.Own<Bag>().Items)
            if (item.info?.user_id == request.UID)
                item.info.user_id = "";
        call.Own<ArenaTeam>().Drop(request.UID);
        call.Own<Order>().Members.Remove(request.UID);
        return Reply.Done;
    }
}
