using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>What the player bought and what still runs of it.</summary>
public sealed class Purchases
{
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
        ForgetEnded(call);
        return payload.Text("contract", Contracts).Text("purchase_limit", Counts).Text("purchase_history", Counts);
    }

    /// <summary>Contracts that have run out, and yesterday's gifts of those that never do.</summary>
    internal void ForgetEnded(Call call)
    {
        Contracts.RemoveAll(contract => contract.type != Mall.Lifetime && contract.deadline + Seconds.Day <= call.Now);
        foreach (var contract in Contracts)
            if (contract.type == Mall.Lifetime && contract.daily_reward_list[0] != call.Day)
                contract.daily_reward_list[0] = 0;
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
            Begin(call, product, gains);
    }

    /// <summary>What a contract brings today. False when that has been taken already.</summary>
    internal static bool TakeGift(Call call, ContractData contract, Gains gains)
    {
        var days = contract.daily_reward_list;
        var today = contract.type == Mall.Lifetime ? 0 : days.Length - 1 - (int)Math.Round((contract.deadline - call.DayBegan) / (double)Seconds.Day);
        if (today < 0 || today >= days.Length || days[today] != 0)
            return false;

        days[today] = call.Day;
        var rewards = VelmoraTableUtility.GetDailyRewardByGroup(call.Tables.DailyReward, contract.daily_reward_group_id);
        if (rewards.Count > 0)
        {
            var reward = rewards[today % rewards.Count];
            gains.Reward(reward.reward_type_1, reward.reward_id_1, reward.reward_quantity_1);
            gains.Reward(reward.reward_type_2, reward.reward_id_2, reward.reward_quantity_2);
            gains.Reward(reward.reward_type_3, reward.reward_id_3, reward.reward_quantity_3);
        }
        return true;
    }

    /// <summary>The first day is today; the days change at six in the morning. A contract that it follows on its last day first gives what is left of it.</summary>
    void Begin(Call call, ProductData product, Gains gains)
    {
        var days = product.type == Mall.Lifetime ? 1 : VelmoraTableUtility.GetDailyRewardByGroup(call.Tables.DailyReward, product.dailyreward_group).Count;
        if (Contracts.Find(contract => contract.npc_id == product.npc_id) is { } ending)
            TakeGift(call, ending, gains);
        Contracts.RemoveAll(contract => contract.npc_id == product.npc_id);
        Contracts.Add(new ContractData
        {
            mall_id = product.id, name = product.name, type = product.type, npc_id = product.npc_id, buff_list = product.array_buff_id,
            daily_reward_group_id = product.dailyreward_group, daily_reward_list = new int[days],
            deadline = product.type == Mall.Lifetime ? int.MaxValue : call.DayBegan + (days - 1) * Seconds.Day,
        });
    }
}
