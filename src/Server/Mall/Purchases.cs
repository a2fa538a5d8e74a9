using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>What the player bought and what still runs of it.</summary>
public sealed class Purchases : ITimed
{
    /// <summary>Contracts that have ended and are kept all the same, for the clock may be wrong.</summary>
    const int MostEnded = 10;

    /// <summary>Brings what had no hand left to take it.</summary>
    static readonly Letter LastDay = Authored.Read<Letter>("lastday");

    /// <summary>In the order in which they were bought.</summary>
    public List<ContractData> Contracts = [];
    public List<NpcBuffData> Blessings = [];

    /// <summary>Purchases of each product.</summary>
    public Dictionary<int, int> Counts = [];

    /// <summary>Purchases at the store that were settled, by their tickets. The first version kept those that were begun, too.</summary>
    public OrderedDictionary<string, Ticket> Tickets = [];
    public int LastTicket;

    public sealed class Ticket
    {
        public int Product;
        public bool IsSettled;
    }

    /// <summary>One with everybody who makes contracts. If another one was bought while the clock was wrong, it is the one with a gift.</summary>
    internal List<ContractData> HeldContracts(Call call) => [.. Contracts.Where(contract => contract.HoldsAt(call.Now)).GroupBy(contract => contract.npc_id)
        .Select(same => same.LastOrDefault(contract => HasGift(call, contract)) ?? same.Last())];

    /// <summary>Everybody who makes contracts makes one at a time, also where there is a better one. The next one can be had on the last day.</summary>
    public bool HasContract(ProductData product, int now) =>
        product.npc_id > 0 && Contracts.Exists(contract => contract.npc_id == product.npc_id && contract.deadline > now);

    public bool IsUsedUp(ProductData product) => product.product_limit > 0 && Counts.GetValueOrDefault(product.id) >= product.product_limit;

    public List<NpcBuffData> RunningBlessings(int now) => Blessings.FindAll(blessing => blessing.deadline > now);

    /// <summary>The whole lists: the client replaces its own by them.</summary>
    internal Payload Describe(Payload payload, Call call) =>
        payload.Text("contract", HeldContracts(call)).Text("purchase_limit", Counts).Text("purchase_history", Counts);

    void ITimed.SetRight(Call call)
    {
        Blessings.ForEach(blessing => call.SetRight(ref blessing.deadline, GetBlessing.Lasts));
        Contracts.RemoveAll(contract => contract.type != ContractData.ForLife && !contract.daily_reward_list.Contains(0)
            && contract.deadline - LengthOf(contract) > call.Now);          // it would begin anew, with nothing left to give
        foreach (var contract in Contracts)
            if (contract.type != ContractData.ForLife)
            {
                var (kept, days) = (contract.deadline, LengthOf(contract));
                if (kept - days - call.Now is > 0 and <= Seconds.Day)
                    continue;                                       // it begins tomorrow, whichever time is the right one: so it loses no day
                call.SetRight(ref contract.deadline, days);
                if (contract.deadline != kept)
                    contract.deadline = call.MorningOf(contract.deadline - days) + days;
            }
            else if (!call.IsToday(contract.daily_reward_list[0]))
                contract.daily_reward_list[0] = 0;                      // yesterday's gift
    }

    /// <summary>From the beginning of its first day to that of its last.</summary>
    static int LengthOf(ContractData contract) => (contract.daily_reward_list.Length - 1) * Seconds.Day;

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

    /// <summary>The place of today among its days.</summary>
    static int Today(Call call, ContractData contract) => contract.type == ContractData.ForLife ? 0
        : contract.daily_reward_list.Length - 1 - (int)Math.Round((contract.deadline - call.DayBegan) / (double)Seconds.Day);

    static bool HasGift(Call call, ContractData contract) =>
        Today(call, contract) is >= 0 and var today && today < contract.daily_reward_list.Length && contract.daily_reward_list[today] == 0;

    /// <summary>What a contract brings today. False when that has been taken already.</summary>
    internal static bool TakeGift(Call call, ContractData contract, Gains gains)
    {
        if (!HasGift(call, contract))
            return false;

        var today = Today(call, contract);
        contract.daily_reward_list[today] = call.Day;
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

    /// <summary>
    /// The first day is today; the days change at six in the morning. A contract that it follows on its last day first gives what is left of it.
    /// </summary>
    void Begin(Call call, ProductData product)
    {
        var isForLife = product.type == ContractData.ForLife;
        var days = isForLife ? 1 : VelmoraTableUtility.GetDailyRewardByGroup(call.Tables.DailyReward, product.dailyreward_group).Count;
        foreach (var ending in Contracts.Where(contract => contract.npc_id == product.npc_id))
            TakeGift(call, ending, new Gains(call, letter: LastDay));
        foreach (var ended in Contracts.Where(contract => !contract.HoldsAt(call.Now)).SkipLast(MostEnded).ToList())
            Contracts.Remove(ended);
        Contracts.Add(new ContractData
        {
            mall_id = product.id, name = product.name, type = product.type, npc_id = product.npc_id, buff_list = product.array_buff_id,
            daily_reward_group_id = product.dailyreward_group, daily_reward_list = new int[days],
            deadline = isForLife ? int.MaxValue : call.DayBegan + (days - 1) * Seconds.Day,
        });
    }
}
