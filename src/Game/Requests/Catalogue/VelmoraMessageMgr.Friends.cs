/*
 * Sends the requests about members of the order: invitations, presents, chat, equipment, skills
 * and looks. Where the player's state has to follow, a lambda changes it only after a good reply,
 * often with ids from the request, because the reply doesn't repeat whom it was about. Members are
 * looked up at that moment, and one who is no longer found is skipped. Requests without such a
 * lambda leave the state to their callers.
 */
using Velmora.Protocol;

namespace Velmora.Game;

// The order: members, presents, chat and looks.
public static partial class VelmoraMessageMgr
{
    public static Answer<DGetFriendList> RequestFriendList(UGetFriendList request, Action<DGetFriendList>? callback = null) =>
        Send(request, callback, Indicator.None, Player.SetMembers);

    /// <summary>The caller says why somebody can't be invited.</summary>
    public static Answer<DSendInvitation> RequestSendInvitation(USendInvitation request, Action<DSendInvitation>? callback = null) =>
        Send(request, callback, Indicator.First, refusals:
    [
        new(EReturnCode.NOTFIND_NOTFRIEND), new(EReturnCode.ATTRIBUTE_COUNT_ERROR), new(EReturnCode.REPEAT_FRIENDSHIP), new(EReturnCode.INVITE_YOUSELF_ERROR),
        new(EReturnCode.DATA_NOTFIND),
    ]);

    /// <summary>
    /// Both codes are told by a message and end without a callback, unlike those of
    /// RequestSendInvitation, which come back to the caller with no message.
    /// </summary>
    public static Answer<DReplyInvitation> RequestReplyInvitation(UReplyInvitation request, Action<DReplyInvitation>? callback = null) =>
        Send(request, callback, Indicator.First, refusals:
    [
        new(EReturnCode.NOTFIND_NOTFRIEND, 30073, CallsBack: false),
        new(EReturnCode.REPEAT_FRIENDSHIP, 30074, CallsBack: false),
    ]);

    /// <summary>The same request, with which the player sends somebody away.</summary>
    public static Answer<DReplyInvitation> RequestDeclineInvitation(UReplyInvitation request, Action<DReplyInvitation>? callback = null) =>
        Send(request, callback, Indicator.First, refusals: [new(Code: null, 30075, CallsBack: false)]);

    /// <summary>
    /// PRESENT_CDTIME_ERROR reaches the callback without any message, so the caller has to check
    /// ReturnCode before it treats the member as gone.
    /// </summary>
    public static Answer<DUnfriend> RequestUnFriend(UUnfriend request, Action<DUnfriend>? callback = null) =>
        Send(request, callback, Indicator.Last, refusals: [new(EReturnCode.PRESENT_CDTIME_ERROR)]);

    /// <summary>
    /// A full bag is told and then still calls back with the refused reply, while the other three
    /// codes end without a callback. In all four cases the state below stays untouched.
    /// </summary>
    public static Answer<DSendGift> RequestSendGift(USendGift request, Action<DSendGift>? callback = null) => Send(request, callback, Indicator.Last, reply =>
    {
        Player.SetCoins(reply.Coins);
        // Without MinusItem, the amounts in the bag stay as they are. Otherwise the given item is
        // set to the amount in the reply, not reduced by it.
        if (reply.MinusItem is { } given)
            Player.SetItemAmount(given.uid, given.amount);
        Player.SetListItemData(reply.AddItem);
        if (Player.GetFriendData(request.UID) is { } member)
            (member.friendship, member.present_time) = (reply.Friendship, reply.PresentTime);
    },
    [
        new(EReturnCode.NOT_TWO_WAY_FRIEND, 254, CallsBack: false),
        new(EReturnCode.GIVE_PRESENT_LEVLE_LIMIT, 255, CallsBack: false),
        new(EReturnCode.GIVE_PRESENT_ERROR, 256, CallsBack: false),
        Refusal.BagIsFull,
    ]);

    /// <summary>
    /// An empty list of presents ends without message or callback. With a full bag, the lambda
    /// doesn't run, so the presents stay listed and can be fetched later.
    /// </summary>
    public static Answer<DReceiveGift> RequestReceiveGift(UReceiveGift request, Action<DReceiveGift>? callback = null) =>
        Send(request, callback, Indicator.Last, reply =>
    {
        Player.SetListItemData(reply.ParseMainData());
        // The presents are held both as text and as a parsed list; both are emptied together so
        // that they agree.
        if (Player.GetFriendData(request.UID) is { } member)
            (member.present_list, member.PresentList) = ("", []);
    }, [new(EReturnCode.PRESENT_LIST_EMPTY, CallsBack: false), Refusal.BagIsFull]);

    public static Answer<DSendMessage> RequestSendMessage(USendMessage request, Action<DSendMessage>? callback = null) =>
        Send(request, callback, Indicator.Last);

    /// <summary>The caller files the messages with SortNewMessage.</summary>
    /// <param name="isQuiet">It is asked again and again: when the connection is lost, the player learns it from what it does itself.</param>
    public static Answer<DReceiveMessage> RequestReceiveMessage(UReceiveMessage request, Action<DReceiveMessage>? callback = null, bool isQuiet = false) =>
        Send(request, callback, isQuiet ? Indicator.None : Indicator.Last, _ =>
        {
            // The member's marks for a new message and a risen friendship go out only once the
            // messages have arrived; a failed request leaves them on.
            if (Player.GetFriendData(request.FriendId) is { } member)
                (member.message, member.friendship_levelup) = (false, false);
        }, isQuiet ? Refusal.AnyIsIgnored : null);

    public static Answer<DChangeEquipment> RequestChangeEquipment(UChangeEquipment request, Action<DChangeEquipment>? callback = null) =>
        Send(request, callback, Indicator.None);

    public static Answer<DChangeBattle> RequestChangeBattle(UChangeBattle request, Action<DChangeBattle>? callback = null) =>
        Send(request, callback, Indicator.Last, _ =>
    {
        if (Player.BattleDataOf(request.User_ID) is not { } battle)
            return;
        // The skills come from the request, since the reply is only a confirmation here. A key
        // that is missing keeps its old skill: {"skill_02": 7} changes skill_02 to 7 and leaves
        // the other two.
        var chosen = Json.Read<Dictionary<string, int>>(request.SkillList) ?? [];
        battle.skill_01 = chosen.GetValueOrDefault("skill_01", battle.skill_01);
        battle.skill_02 = chosen.GetValueOrDefault("skill_02", battle.skill_02);
        battle.skill_03 = chosen.GetValueOrDefault("skill_03", battle.skill_03);
        if (Player.PVPData is { } arena)
            arena.ForceUpdate = true;                       // its plans may name skills that are no longer chosen
    });

    public static Answer<DBuyFashion> RequestBuyFashion(UBuyFashion request, Action<DBuyFashion>? callback = null) =>
        Send(request, callback, Indicator.Last, static reply =>
    {
        Settle(reply);
        // A reply without a closet keeps the known one.
        Player.Fashion_Closet = reply.Closet ?? Player.Fashion_Closet;
    });

    public static Answer<DChangeFashion> RequestChangeFashion(UChangeFashion request, Action<DChangeFashion>? callback = null) =>
        Send(request, callback, Indicator.Last);

    public static Answer<DChangeDisplay> RequestChangeDisplay(UChangeDisplay request, Action<DChangeDisplay>? callback = null) =>
        Send(request, callback, Indicator.None);

    public static Answer<DSendBullet> RequestSendBullet(USendBullet request, Action<DSendBullet>? callback = null) => Send(request, callback, Indicator.None);

    /// <summary>The caller still sees the old pose.</summary>
    public static Answer<DChangePose> RequestChangePose(UChangePose request, Action<DChangePose>? callback = null) => Send<DChangePose>(request, reply =>
    {
        // This lambda is passed as the callback, not as the step that changes the state, because
        // that step would run before the caller. If the caller's callback throws, the new pose
        // isn't stored.
        callback?.Invoke(reply);
        if (Player.GetFriendData(request.User_ID) is { } member)
            member.member_pose = request.Pose_ID;
    }, Indicator.First);
}
