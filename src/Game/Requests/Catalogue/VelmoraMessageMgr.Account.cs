/*
 * Sends the requests for signing in, binding and deleting accounts, and for serial numbers,
 * advertisements, leaderboards and cheats. Each hands Send an indicator and, where needed, a step
 * that takes a good reply into Player and the refusals it knows. That step runs before the
 * caller's callback, which therefore sees the new state. A failure code without a refusal opens
 * the network error dialog.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// System and account.
public static partial class VelmoraMessageMgr
{
    public static Answer<DCheat> RequestCheat(UCheat request, Action<DCheat>? callback = null) => Send(request, callback, Indicator.None);

    public static Answer<DGetAdvertise> RequestGetAdvertise(UGetAdvertise request, Action<DGetAdvertise>? callback = null) =>
        Send(request, callback, Indicator.None, static reply => Player.ListAdvertiseData = reply.ParseMainData());

    public static Answer<DGetLeaderboard> RequestGetLeaderboard(UGetLeaderboard request, Action<DGetLeaderboard>? callback = null) =>
        Send(request, callback, Indicator.None);

    /// <summary>
    /// Each listed code shows its own message and, once that is confirmed, ends the answer with no
    /// Reply and no callback.
    /// </summary>
    public static Answer<DCdkey> RequestCdkey(UCdkey request, Action<DCdkey>? callback = null) => Send(request, callback, Indicator.First, refusals:
    [
        new(EReturnCode.SERIALNUMBER_NOTFOUND, 1207, CallsBack: false),
        new(EReturnCode.SERIALNUMBER_USED, 1209, CallsBack: false),
        new(EReturnCode.SERIALNUMBER_USER_ERROR, 1208, CallsBack: false),
        new(EReturnCode.SERIALNUMBER_TIME_ERROR, 1210, CallsBack: false),
        new(EReturnCode.UPDATE_MAILBOX_ERROR, 1211, CallsBack: false),
    ]);

    /// <summary>The player of a blocked account is told so; after that the game ends.</summary>
    static readonly Refusal[] BlockedAccount = [new(EReturnCode.ACCOUNT_INVALID, 471, CallsBack: false) { Then = LeaveForFanPage }];

    public static Answer<DLogin> RequestLogin(ULogin request, Action<DLogin>? callback = null) => Send(request, callback, Indicator.Late, static reply =>
    {
        // A reply without an account is still a good one: Player stays as it was and the callback
        // runs, so the caller has to check HasAccount.
        if (reply.HasAccount)
            SetAccount(reply);
        else
            Log.Info("<b>[RequestLogin]</b> 沒有帳號");
    }, BlockedAccount);

    public static Answer<DCreate> RequestCreate(UCreate request, Action<DCreate>? callback = null) =>
        Send(request, callback, Indicator.Late, SetAccount, BlockedAccount);

    /// <summary>REPEAT_BIND: trying again with the same account would never do.</summary>
    public static Answer<DBind> RequestBind(UBind request, Action<DBind>? callback = null) => Send(request, callback, Indicator.Last,
        refusals: [new(EReturnCode.REPEAT_BIND, 30072, CallsBack: false)]);

    /// <summary>The caller says what became of the account, whatever the code.</summary>
    public static Answer<DDelete> RequestDelete(UDelete request, Action<DDelete>? callback = null) =>
        Send(request, callback, Indicator.Last, refusals: Refusal.AnyIsForTheCaller);

    /// <summary>
    /// Overwrites all three values, even where the reply lacks one, so that nothing of an earlier
    /// account stays in them.
    /// </summary>
    static void SetAccount(DAccount reply)
    {
        Player.Uid = reply.UserId ?? "";
        Player.Uiid = reply.UI_Id ?? "";
        Player.AccountBindData = reply.Bind ?? new();
    }

    /// <summary>
    /// Runs on confirming the message, before the answer ends.
    /// </summary>
    static void LeaveForFanPage() => VelmoraUIRoot.instance.OpenPage(NetworkConnectSettings.FanPage, then: Runtime.Quit);
}
