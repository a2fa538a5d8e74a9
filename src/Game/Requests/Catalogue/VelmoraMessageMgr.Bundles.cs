using Velmora.Protocol;

namespace Velmora.Game;

// What a player needs after signing in, several messages in one, and the record.
public static partial class VelmoraMessageMgr
{
    public static Answer<DSceneLogin> RequestSceneLogin(USceneLogin request, Action<DSceneLogin>? callback = null) =>
        Send(request, callback, Indicator.Late, static reply =>
    {
        Player.InitDataFromServer(Need(reply.userData));
        Player.InitRecordFromServer(Need(reply.userRecord));
        Player.InitInventoryFromServer(Need(reply.userInventory));
        reply.userQuestCount?.ParseMainData();
    });

    /// <summary>Without a list of mails, the mailbox stays as it was.</summary>
    public static Answer<DSceneBar> RequestSceneBar(USceneBar request, Action<DSceneBar>? callback = null) =>
        Send(request, callback, Indicator.Late, static reply =>
    {
        InitRecommendFromServer(Need(reply.recommendPlayer));
        if (reply.messageList is { } mails)
            InitMessageListFromServer(mails);
    });

    public static Answer<DSceneFriend> RequestSceneFriend(USceneFriend request, Action<DSceneFriend>? callback = null, bool isRefresh = false) =>
        Send(request, callback, isRefresh ? Indicator.Refresh : Indicator.Late, static reply =>
    {
        Player.SetMembers(Need(reply.friendList));
        Player.ExpTank = reply.expTank ?? [];
        Player.InvitationData = reply.invitationList?.ParseMainData() ?? [];
    });

    public static Answer<DGetRecord> RequestGetRecord(UGetRecord request, Action<DGetRecord>? callback = null) =>
        Send(request, callback, Indicator.Last, Player.InitRecordFromServer);

    /// <summary>A reply without this part is no good one.</summary>
    static T Need<T>(T? part) where T : class => part ?? throw new FormatException($"The reply has no {typeof(T).Name}.");
}
