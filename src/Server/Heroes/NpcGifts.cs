/*
 * Answers two requests that name an npc, both working on the player's Purchases. The first runs
 * through the contracts with that npc that hold now and lets TakeGift fill one shared Gains. The
 * second starts a blessing of four hours. Both answer DATA_NOTFIND when there is nothing to take
 * and REPEAT_OPERATION when it was taken already.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Hands out what a contract brings today.</summary>
sealed class GetContractGift : Handler<UGetNpcGift>
{
    protected override Reply Handle(UGetNpcGift request, Call call)
    {
        var (purchases, gains) = (call.Own<Purchases>(), new Gains(call));
        var contracts = purchases.Contracts.FindAll(contract => contract.npc_id == request.Npc_Id && contract.HoldsAt(call.Now));
        if (contracts.Count == 0)
            return EReturnCode.DATA_NOTFIND;
        // Count tries every contract, where Any would stop at the first gift; only if none gives
        // does the request fail.
        if (contracts.Count(contract => Purchases.TakeGift(call, contract, gains)) == 0)
            return EReturnCode.REPEAT_OPERATION;
        return purchases.Describe(new Payload(), call).Text("coins", call.Own<Purse>().Coins).Text("items", gains.Entries);
    }
}

/// <summary>Somebody wishes the player well. It helps for a while.</summary>
sealed class GetBlessing : Handler<UGetNpcBuff>
{
    public const int Lasts = 4 * Seconds.Hour;

    protected override Reply Handle(UGetNpcBuff request, Call call)
    {
        var purchases = call.Own<Purchases>();
        if (call.Tables.Npc.Get(request.Npc_Id) is not { type: NpcType.Blessing, p_1: > 0 } npc)
            return EReturnCode.DATA_NOTFIND;

        if (purchases.RunningBlessings(call.Now).Exists(blessing => blessing.buff_id == npc.p_1))
            return EReturnCode.REPEAT_OPERATION;
        // None of this buff still runs here, so what goes is spent, and the list keeps one entry
        // for each buff.
        purchases.Blessings.RemoveAll(blessing => blessing.buff_id == npc.p_1);
        purchases.Blessings.Add(new NpcBuffData { buff_id = npc.p_1, deadline = call.Now + Lasts });
        return new Payload().Text("buff_list_npc", purchases.RunningBlessings(call.Now));
    }
}
