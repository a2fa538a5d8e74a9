/*
 * Lets callers write Bonuses.Of(call), which gathers buff ids from held contracts, running
 * blessings and the VIP standing and passes them on with the buff table.
 */
using Velmora.Protocol;

namespace Velmora.Server;

static class BonusesOfPlayers
{
    extension(Bonuses)
    {
        public static Bonuses Of(Call call)
        {
            var purchases = call.Own<Purchases>();
            return new(call.Tables.Buff, purchases.HeldContracts(call).SelectMany(static contract => contract.buff_list)
                .Concat(purchases.RunningBlessings(call.Now).Select(static blessing => blessing.buff_id)).Concat(Vip.Of(call).Buffs));
        }
    }
}
