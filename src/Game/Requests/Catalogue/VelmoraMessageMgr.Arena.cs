using System.Collections;
using Velmora.Protocol;

namespace Velmora.Game;

// The arena. Most of what its replies hold is for the caller.
public static partial class VelmoraMessageMgr
{
    public static Answer<DGetPvpData> RequestGetPvpData(UGetPvpData request, Action<DGetPvpData>? callback = null, bool isWaitedFor = false) =>
        Send(request, callback, isWaitedFor ? Indicator.Late : Indicator.None);

    /// <summary>Asks how the player stands in the arena, unless that is known. When it fails, the player is told, and nothing has changed.</summary>
    /// <param name="isWaitedFor">The player can do nothing else meanwhile.</param>
    public static IEnumerator RefreshArena(bool isWaitedFor = false)
    {
        const int failed = 341;                             // Message id
        if (Player.PVPData is { ReadyToUpdate: false })
            yield break;
        var arena = RequestGetPvpData(new UGetPvpData(), isWaitedFor: isWaitedFor);
        yield return arena;
        if (arena.Reply is { ReturnCode: EReturnCode.RETURN_SUCCESS } reply)
            Player.PVPData = new PVPData(reply);
        else if (arena.Reply is { } refused)
            VelmoraUIRoot.instance.ShowMsgBox(false, null, null, failed, (int)refused.ReturnCode);
    }

    public static Answer<DSetPvpMember> RequestSetPvpMember(USetPvpMember request, Action<DSetPvpMember>? callback = null) =>
        Send(request, callback, Indicator.Last);

    public static Answer<DSetPvpStrategy> RequestPvpStrategy(USetPvpStrategy request, Action<DSetPvpStrategy>? callback = null) =>
        Send(request, callback, Indicator.Last);

    /// <summary>
    /// Each one costs a try or a ticket. So the caller hears only what the server has refused;
    /// a lost reply is asked for again by the same request, which costs nothing more.
    /// </summary>
    public static Answer<DStartPvp> RequestStartPvp(UStartPvp request, Action<DStartPvp>? callback = null) =>
        Send(request, callback, Indicator.Last, static reply =>
    {
        Player.SetListItemData(reply.Items);
        reply.userQuestCount?.ParseMainData();
    }, [new(EReturnCode.PVP_NOTOPENED), new(EReturnCode.QUEST_COUNT_LIMIT), new(EReturnCode.NOT_ENOUGH_ITEM_ERROR)]);

    /// <summary>PVP_NOTFOUND: no match is open any more.</summary>
    public static Answer<DPvpResult> RequestPvpResult(UPvpResult request, Action<DPvpResult>? callback = null) =>
        Send(request, callback, Indicator.None, static reply =>
    {
        Player.SetCoins(reply.Coins);
        Player.PVPData?.ForceUpdate = true;
    }, [new(EReturnCode.PVP_NOTFOUND)]);

    /// <summary>PVP_NOTFOUND: no match is unfinished.</summary>
    public static Answer<DChkPvp> RequestChkPvp(UChkPvp request, Action<DChkPvp>? callback = null) =>
        Send(request, callback, Indicator.None, refusals: [new(EReturnCode.PVP_NOTFOUND) { IsUsual = true }]);

    public static Answer<DResetPvp> RequestResetPvp(UResetPvp request, Action<DResetPvp>? callback = null) =>
        Send(request, callback, Indicator.Last, static reply =>
    {
        Player.SetCoins(reply.Coins);
        reply.userQuestCount?.ParseMainData();
    });
}
