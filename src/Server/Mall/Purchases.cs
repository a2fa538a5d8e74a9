using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>What the player bought and what still runs of it.</summary>
public sealed class Purchases
{
    const int OneDay = 24 * 60 * 60;

    public List<ContractData> Contracts = [];
    public List<NpcBuffData> Blessings = [];

    /// <summary>Purchases of each product.</summary>
    public Dictionary<int, int> Counts = [];

    /// <summary>Purchases at the store that were begun or settled, by their tickets.</summary>
    public OrderedDictionary<string, Ticket> Tickets = [];

    public sealed class Ticket
    {
        public int Product;
        public bool IsSettled;
    }

    /// <summary>The deadline is the beginning of the last day.</summary>
    public List<ContractData> RunningContracts(int now) => Contracts.FindAll(contract => contract.deadline > now);

    /// <summary>Everybody who makes contracts makes one at a time, also where there is a better one.</summary>
    public bool HasContract(ProductData product, int now) => product.npc_id > 0 && RunningContracts(now).Exists(contract => contract.npc_id == product.npc_id);

    public bool IsUsedUp(ProductData product) => product.product_limit > 0 && Counts.GetValueOrDefault(product.id) >= product.product_limit;

    public List<NpcBuffData> RunningBlessings(int now) => Blessings.FindAll(blessing => blessing.deadline > now);

    /// <summary>The whole lists: the client replaces its own by them.</summary>
    internal Payload Describe(Payload payload, Call call)
    {
        Contracts.RemoveAll(contract => contract.type != Mall.Lifetime && contract.deadline + OneDay <= call.Now);
        foreach (var contract in Contracts)
            if (contract.type == Mall.Lifetime && contract.daily_reward_list[0] != call.Day)
                contract.daily_reward_list[0] = 0;
        return payload.Text("contract", Contracts).Text("purchase_limit", Counts).Text("purchase_history", Counts);
    }

    /// <summary>Hands a paid product over.</summary>
    internal void Grant(Call call, ProductData product)
    {
        var (gains, knight) = (new Gains(call), call.Own<Knight>());
        var before = Counts.GetValueOrDefault(product.id);
        Counts[product.id] = before + 1;
        gains.Coin(ItemCoinType.diamond, product.diamond);
        gains.Coin(ItemCoinType.diamondFree, product.diamondfree);
        gains.Coin(ItemCoinType.topaz, product.topaz);
        gains.Coin(ItemCoinType.money, product.money);
        gains.Coin(ItemCoinType.zel, product.zelpoint);
        if (before < product.gift_time)
            gains.Coin(product.gift_coin_type, product.gift_count);
        if (product.fashion_id > 0 && !knight.Closet.Contains(product.fashion_id))
            knight.Closet.Add(product.fashion_id);
        knight.Lines.PoseHave = [.. knight.Lines.PoseHave.Union(product.array_posedialog_id)];
        if (product.dailyreward_group > 0)
            Begin(call, product);
    }

    /// <summary>The first day is today; the days change at six in the morning.</summary>
    void Begin(Call call, ProductData product)
    {
        var days = product.type == Mall.Lifetime ? 1 : VelmoraTableUtility.GetDailyRewardByGroup(call.Tables.DailyReward, product.dailyreward_group).Count;
        Contracts.RemoveAll(contract => contract.npc_id == product.npc_id);
        Contracts.Add(new ContractData
        {
            mall_id = product.id, name = product.name, type = product.type, npc_id = product.npc_id, buff_list = product.array_buff_id,
            daily_reward_group_id = product.dailyreward_group, daily_reward_list = new int[days],
            deadline = product.type == Mall.Lifetime ? int.MaxValue : call.DayBegan + (days - 1) * OneDay,
        });
    }
}
