using Velmora.Protocol;

namespace Velmora.Game;

// What a player needs after signing in, several messages in one, and the record.
public static partial class VelmoraMessageMgr
{
    public static Answer<DSceneLogin> RequestSceneLogin(USceneLogin request, Action<DSceneLogin>? callback = null) =>
        Send(request, callback, WhenAwaited(callback), static reply =>
    {
        Player.InitDataFromServer(Need(reply.userData));
        Player.InitRecordFromServer(Need(reply.userRecord));
        Player.InitInventoryFromServer(Need(reply.userInventory));
        reply.userQuestCount?.ParseMainData();
    });

    /// <summary>Without a list of mails, the mailbox stays as it was.</summary>
    public static Answer<DSceneBar> RequestSceneBar(USceneBar request, Action<DSceneBar>? callback = null) =>
        Send(request, callback, WhenAwaited(callback), static reply =>
    {
        InitRecommendFromServer(Need(reply.recommendPlayer));
        if (reply.messageList is { } mails)
            InitMessageListFromServer(mails);
    });

    public static Answer<DSceneFriend> RequestSceneFriend(USceneFriend request, Action<DSceneFriend>? callback = null) =>
        Send(request, callback, WhenAwaited(callback), static reply =>
    {
        Player.SetMembers(Need(reply.friendList));
        Player.ExpTank = reply.expTank ?? [];
        Player.InvitationData = reply.invitationList?.ParseMainData() ?? [];
    });

    public static Answer<DGetRecord> RequestGetRecord(UGetRecord request, Action<DGetRecord>? callback = null) =>
        Send(request, callback, Indicator.Last, Player.InitRecordFromServer);

    /// <summary>Refreshes disturb nobody; whoever has a callback waits.</summary>
    static Indicator WhenAwaited(Delegate? callback) => callback is null ? Indicator.None : Indicator.Late;

    /// <summary>A reply without this part is no good one.</summary>
    static T Need<T>(T? part) where T : class => part ?? throw new FormatException($"The reply has no {typeof(T).Name}.");
}
