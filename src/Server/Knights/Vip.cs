/*
 * Works out the player's VIP standing from the zel in the purse. Of picks the reached rows anew at
 * each call, and nothing is stored, so a change in zel counts at once. The properties sum or
 * collect over these rows, and Describe writes them for GetVip and GetKnight.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>What the player's standing gives: every level up to the one that the zel reach adds something.</summary>
sealed class Vip(int level, List<Entity_Vip.Param> reached)
{
    public int Level => level;
    public int Members => reached.Sum(row => row.chivalry);
    /// <summary>
    /// The column hero_id is added up as a number of places, which ChooseHeroes uses as its limit.
    /// </summary>
    public int Advisers => reached.Sum(row => row.hero_id);
    /// <summary>
    /// The bits of other are separate gifts: a row with 5 gives the accessory and the offers, but
    /// not the trophy.
    /// </summary>
    public bool HasAccessory => reached.Exists(row => (row.other & 1) != 0);
    public bool HasTrophy => reached.Exists(row => (row.other & 2) != 0);

    /// <summary>May buy what the mall keeps for those it knows.</summary>
    public bool HasOffers => reached.Exists(row => (row.other & 4) != 0);
    public IEnumerable<int> Poses => reached.Where(row => row.posedialog_id > 0).Select(row => row.posedialog_id);
    public List<int> Buffs { get; } = [.. reached.Where(row => row.buff > 0).Select(row => row.buff)];

    public static Vip Of(Call call)
    {
        var zel = call.Own<Purse>()[ItemCoinType.zel];
        var reached = call.Tables.Vip.param.FindAll(row => row.zelcoin <= zel);
        // Max throws on an empty list, so a player below the first threshold gets level 0 here.
        return new Vip(reached.Count == 0 ? 0 : reached.Max(row => row.id), reached);
    }

    public Payload Describe(Payload payload) => payload
        .Value("vip", Level)
        .Text("vip_params", new VipData
        {
            recruit = reached.Sum(row => row.recruit),
            npc = Advisers,
            member = Members,
            appearance = new() { ["hair"] = Parts(row => row.hair_id), ["eye"] = Parts(row => row.eyes_id), ["mouth"] = Parts(row => row.mouth_id) },
        })
        .Text("buff_list_vip", Buffs);

    List<int> Parts(Func<Entity_Vip.Param, int> part) => [.. reached.Select(part).Where(id => id > 0)];
}

sealed class GetVip : Handler<UGetVip>
{
    protected override Reply Handle(UGetVip request, Call call) => Vip.Of(call).Describe(new Payload());
}
