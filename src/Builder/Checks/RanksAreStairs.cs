using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>VIP levels and arena ranks go up step by step, the first for nothing.</summary>
public sealed class RanksAreStairs : TableCheck
{
    const int Badges = 8, Steps = 5;

    public override IEnumerable<Fault> Run(Tables tables)
    {
        var vip = tables.Vip.param;
        for (var i = 0; i < vip.Count; i++)
        {
            if (vip[i].id != i + 1 || (i == 0 ? vip[i].zelcoin != 0 : vip[i].zelcoin <= vip[i - 1].zelcoin))
                yield return At(tables.Vip, vip[i], "ids go from 1 without gaps; zelcoin begins with 0 and rises.");
            if (vip[i].group_id is < 1 or > Badges || vip[i].tip.Length == 0)
                yield return At(tables.Vip, vip[i], $"needs tip, and a badge (group_id) from 1 to {Badges}.");
        }
        var ranks = tables.PvpRank.param;
        for (var i = 0; i < ranks.Count; i++)
            if (ranks[i].id != i + 1 || ranks[i].scale is <= 0 or > 1 || ranks[i].macro_skill is < 1 or > Steps)
                yield return At(tables.PvpRank, ranks[i], $"ids go from 1 without gaps; scale is a share from 0 to 1, macro_skill goes from 1 to {Steps}.");
    }
}
