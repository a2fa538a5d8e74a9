/*
 * Bundles several replies into one message per scene. Each nested part is a reply class of its
 * own, read by SubReply, or by SubReplyFromText where the part arrives as JSON text, and the
 * caller goes on through that class's properties.
 */
namespace Velmora.Protocol;

public sealed class DSceneLogin() : DMessageBase(MessageMode.D_SCENE_LOGIN)
{
    public DGetUserData? userData => SubReply<DGetUserData>("userData");
    public DGetRecord? userRecord => SubReply<DGetRecord>("userRecord");
    public DGetInventoryList? userInventory => SubReply<DGetInventoryList>("userInventory");
    public DGetQuestCount? userQuestCount => SubReply<DGetQuestCount>("userQuestCount");
}

public sealed class DSceneBar() : DMessageBase(MessageMode.D_SCENE_BAR)
{
    public DRecommendPlayer? recommendPlayer => SubReply<DRecommendPlayer>("recommendUsers");
    /// <summary>
    /// Read from text, while the part above is not: the two are encoded differently within one
    /// reply.
    /// </summary>
    public DGetMessageList? messageList => SubReplyFromText<DGetMessageList>("messageList");
}

public sealed class DSceneFriend() : DMessageBase(MessageMode.D_SCENE_FRIEND)
{
    public DGetFriendList? friendList => SubReplyFromText<DGetFriendList>("friendList");
    public DGetInvitationList? invitationList => SubReplyFromText<DGetInvitationList>("invitationList");
    public List<StoreExp>? expTank => FromText<List<StoreExp>>("exp_tank", Quiet);
}
