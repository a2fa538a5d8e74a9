using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// The order, the mail, progress and the mall.
public sealed partial class PlayerData
{
    const int FashionProduct = 7;

    List<ContractData> _listContract = [];

    /// <summary>The members of the order.</summary>
    public List<FriendData> FriendData { get; set; } = [];

    /// <summary>The guests of each bar, by its scene name.</summary>
    public Dictionary<string, RecruitData> RecommendData { get; private set; } = [];

    /// <summary>Who wants to join.</summary>
    public List<FriendData> InvitationData { get; set; } = [];
    public List<MailData> MailList { get; set; } = [];

    /// <summary>What the player has achieved; the same object all the time.</summary>
    public RecordData RecordData { get; } = new();

    /// <summary>Ids of the lessons that are done.</summary>
    public List<int> GuideRecord { get; set; } = [];

    /// <summary>Today's plays by quest id.</summary>
    public Dictionary<int, int> MainStoryQuestCount { get; set; } = [];
    public Dictionary<int, int> IslandQuestCount { get; set; } = [];
    public Dictionary<int, int> ChallengeQuestCount { get; set; } = [];
    public Dictionary<int, int> PvpQuestCount { get; set; } = [];
    public List<TeamQuestData> TeamQuest { get; set; } = [];

    /// <summary>None until they are first read, like the boards.</summary>
    public PVPData? PVPData { get; set; }
    public List<LeaderboardData>? Leaderboard { get; set; }
    public List<LeaderboardData>? ChallengeLeaderboard { get; set; }

    /// <summary>Unix seconds.</summary>
    public int ChallengeLeaderboardUpdateTime { get; set; }

    public List<ContractData> ListContract
    {
        get => _listContract;
        set => EventManager.Send(EventID.PlayerDataListContract, _listContract = value);
    }

    /// <summary>None until the mall has been asked.</summary>
    public List<ProductData>? ListProductData { get; set; }
    public List<ProductData> ListProductData_Fashion => ListProductData?.FindAll(product => product.type == FashionProduct) ?? [];
    public List<LuckyBagData> ListLuckyBag { get; set; } = [];

    /// <summary>None until the mall has asked for them.</summary>
    public List<AdvertiseData>? ListAdvertiseData { get; set; }

    /// <summary>Counts by product id; today's free draws are none until they are known.</summary>
    public Dictionary<int, int> PurchaseLimit { get; set; } = [];
    public Dictionary<int, int> PurchaseHistory { get; set; } = [];
    public Dictionary<int, int>? DailyLuckyBagCount { get; set; }

    /// <summary>The blessings on the player.</summary>
    public List<NpcBuffData> ListNpcBuff { get; set; } = [];

    public FriendData? GetFriendData(string uid) => FriendData.Find(friend => friend.user_id == uid);
    public bool IsFriendExist(string uid) => GetFriendData(uid) != null;

    /// <summary>The player or a member, whose knights fight for the player.</summary>
    public bool IsOfOrder(string uid) => uid == Uid || IsFriendExist(uid);

    // The same of the player's own knight or a member's; none for somebody who has left.
    public KnightData? KnightOf(string uid) => uid == Uid ? KnightWithEquipment : GetFriendData(uid)?.KnightWithEquipment;
    public EquipmentData? EquipmentOf(string? uid) => uid == Uid ? EquipmentData : GetFriendData(uid ?? "")?.EquipmentData;
    public BattleData? BattleDataOf(string uid) => uid == Uid ? BattleData : GetFriendData(uid)?.BattleData;

    /// <summary>What running contracts, blessings and the VIP level add to gains now.</summary>
    public Bonuses Bonuses
    {
        get
        {
            var now = VelmoraFormula.UnixTimeNow();
            return new(VelmoraTable.Buff, ListContract.Where(contract => contract.HoldsAt(now)).SelectMany(static contract => contract.buff_list)
                .Concat(ListNpcBuff.Where(blessing => blessing.deadline > now).Select(static blessing => blessing.buff_id)).Concat(VipBuffs));
        }
    }

    /// <summary>The scenes that cleared quests have opened, and the first town.</summary>
    public List<Entity_Scene.Param> GetEnableTownScene()
    {
        var scenes = new List<Entity_Scene.Param>();
        foreach (var id in RecordData.QuestList)
            if (VelmoraTable.Quest.Get(id) is { enable_sence: not 0 } quest && VelmoraTable.Scene.Get(quest.enable_sence) is { } scene)
                scenes.Add(scene);

        if (VelmoraTable.Scene.param.Find(row => row.type == LoadedTables.FirstTown) is { } town && !scenes.Contains(town))
        {
            Log.Detail($"Add {town.name}");
            scenes.Add(town);
        }

        return scenes;
    }

    /// <summary>Whether the product still has a free draw today.</summary>
    public bool IsDailyLuckyBag(ProductData product) => GetDailyLuckyBagCount(product) < product.lucky_bag_count;

    /// <summary>How many of today's free draws are used.</summary>
    public int GetDailyLuckyBagCount(ProductData product) => DailyLuckyBagCount?.GetValueOrDefault(product.id) ?? 0;

    public bool HasDailyLuckyBag()
    {
        if (ListProductData != null && DailyLuckyBagCount != null)
            return ListProductData.Exists(IsDailyLuckyBag);
        Log.Error("要先取得ListProductData和DailyLuckyBagCount 才能判斷");
        return false;
    }

    /// <summary>Clears what signing in would leave as it was.</summary>
    void ForgetAccount()
    {
        RecommendData = [];
        (MailList, InvitationData, FriendData, ListNpcBuff, TeamQuest) = ([], [], [], [], []);
        (PVPData, OldVipLevel, Dialog) = (null, 0, null);
    }
}
