using Velmora.Protocol;

namespace Velmora.Game;

// The arena. Most of what its replies hold is for the caller.
public static partial class VelmoraMessageMgr
{
    public static Answer<DGetPvpData> RequestGetPvpData(UGetPvpData request, Action<DGetPvpData>? callback = null) => Send(request, callback, Indicator.None);

    public static Answer<DSetPvpMember> RequestSetPvpMember(USetPvpMember request, Action<DSetPvpMember>? callback = null) => Send(request, callback, Indicator.Last);

    public static Answer<DSetPvpStrategy> RequestPvpStrategy(USetPvpStrategy request, Action<DSetPvpStrategy>? callback = null) => Send(request, callback, Indicator.Last);

    /// <summary>The caller gets the reply whatever its code.</summary>
    public static Answer<DStartPvp> RequestStartPvp(UStartPvp request, Action<DStartPvp>? callback = null) => Send(request, callback, Indicator.Last, static reply =>
    {
        Player.SetListItemData(reply.Items);
        reply.userQuestCount?.ParseMainData();
    }, Refusal.AnyIsForTheCaller);

    public static Answer<DPvpResult> RequestPvpResult(UPvpResult request, Action<DPvpResult>? callback = null) =>
        Send(request, callback, Indicator.None, static reply => Player.SetCoins(reply.Coins));

    /// <summary>PVP_NOTFOUND: no match is unfinished.</summary>
    public static Answer<DChkPvp> RequestChkPvp(UChkPvp request, Action<DChkPvp>? callback = null) =>
        Send(request, callback, Indicator.None, refusals: [new(EReturnCode.PVP_NOTFOUND)]);

    public static Answer<DResetPvp> RequestResetPvp(UResetPvp request, Action<DResetPvp>? callback = null) => Send(request, callback, Indicator.Last, static reply =>
    {
        Player.SetCoins(reply.Coins);
        reply.userQuestCount?.ParseMainData();
    });
}
