/*
 * Gathers the whole state of the player's knight into one payload. Describe needs no request, only
 * the call, and joins what Knight, Purse, Purchases and today's record hold. Vip and Purchases
 * then add their own entries to the same payload.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>The player's knight with all that goes with it.</summary>
sealed class GetKnight : Handler<UGetUserData>
{
    protected override Reply Handle(UGetUserData request, Call call) => Describe(call);

    public static Payload Describe(Call call)
    {
        var knight = call.Own<Knight>();
        var purchases = call.Own<Purchases>();
        var vip = Vip.Of(call);
        // Comes before the payload because it changes Lines.PoseHave, which goes out under
        // "dialog"; poses of a new VIP level or a won quest would otherwise be missing.
        Poses.CatchUp(call);
        var payload = new Payload()
            .Value("name", knight.Name)
            .Value("job", (int)knight.Job)
            .Value("level", knight.Level(call.Tables))
            .Value("abyssLevel", 0)
            .Value("exp", knight.Exp)
            .Text("exp_tank", knight.Vault)
            .Text("coins", call.Own<Purse>().Coins)
            .Text("attributes", knight.Planted)
            .Text("appearance", knight.Look)
            .Text("knowledge", knight.Knowledge)
            .Text("equipment", knight.Equipment)
            .Text("fashion", knight.Suit)
            .Text("display", knight.Display)
            .Text("skill", knight.Skills)
            .Text("battle", knight.Battle)
            .Text("danmaku", knight.Comments.Describe(call.Tables, knight.Skills))
            .Text("dialog", knight.Lines)
            .Text("buff_list_npc", purchases.RunningBlessings(call.Now))
            .Text("lucky_bag_count", call.Today().LuckyBags)
            .Text("init_teach", knight.Guides);
        // Adds "vip", "vip_params" and "buff_list_vip", worked out from the zel in the purse.
        vip.Describe(payload);
        return purchases.Describe(payload, call);
    }
}
