using Velmora.Protocol;

namespace Velmora.Game;

// The arena. Most of what its replies hold is for the caller.
public static partial class VelmoraMessageMgr
{
    public static void RequestGetPvpData(UGetPvpData request, Action<DGetPvpData>? callback = null) => Send(request, callback, Indicator.None);

    public static void RequestSetPvpMember(USetPvpMember request, Action<DSetPvpMember>? callback = null) => Send(request, callback, Indicator.Last);

    public static void RequestPvpStrategy(USetPvpStrategy request, Action<DSetPvpStrategy>? callback = null) => Send(request, callback, Indicator.Last);

    /// <summary>The caller gets the reply whatever its code.</summary>
    public static void RequestStartPvp(UStartPvp request, Action<DStartPvp>? callback = null) => Send(request, callback, Indicator.Last, static reply =>
    {
        Player.SetListItemData(reply.Items);
        reply.userQuestCount?.ParseMainData();
    }, Refusal.AnyIsForTheCaller);

    public static void RequestPvpResult(UPvpResult request, Action<DPvpResult>? callback = null) =>
        Send(request, callback, Indicator.None, static reply => Player.SetCoins(reply.Coins));

    /// <summary>PVP_NOTFOUND: no match is unfinished.</summary>
    public static void RequestChkPvp(UChkPvp request, Action<DChkPvp>? callback = null) =>
        Send(request, callback, Indicator.None, refusals: [new(EReturnCode.PVP_NOTFOUND)]);

    public static void RequestResetPvp(UResetPvp request, Action<DResetPvp>? callback = null) => Send(request, callback, Indicator.Last, static reply =>
    {
        Player.SetCoins(reply.Coins);
        reply.userQuestCount?.ParseMainData();
    });
}
