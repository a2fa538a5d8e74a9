using Velmora.Protocol;

namespace Velmora.Game;

// Balances, and the VIP level that follows from one of them.
public sealed partial class PlayerData
{
    /// <summary>All balances in the order in which they are told, with what tells them.</summary>
    static readonly OrderedDictionary<ItemCoinType, GameEvent<int>> Currencies = new()
    {
        [ItemCoinType.money] = EventID.PlayerDataMoney,
        [ItemCoinType.diamond] = EventID.PlayerDataDiamond,
        [ItemCoinType.diamondFree] = EventID.PlayerDataDiamondFree,
        [ItemCoinType.topaz] = EventID.PlayerDataTopaz,
        [ItemCoinType.dragon] = EventID.PlayerDataDragonPoint,
        [ItemCoinType.arena] = EventID.PlayerDataArenaPoint,
        [ItemCoinType.ululu] = EventID.PlayerDataUlulu,
        [ItemCoinType.zel] = EventID.PlayerDataZelPoint,
        [ItemCoinType.loyaltyPoint] = EventID.PlayerDataLoyaltyPoint,
        [ItemCoinType.oasisPoint] = EventID.PlayerDataOasisPoint,
        [ItemCoinType.treePoint] = EventID.PlayerDataTreePoint,
        [ItemCoinType.lionPoint] = EventID.PlayerDataLionPoint,
        [ItemCoinType.kingPoint] = EventID.PlayerDataKingPoint,
        [ItemCoinType.ululuPoint] = EventID.PlayerDataUluluPoint,
    };

    int _vipLevel;
    List<Entity_Vip.Param> listUnlockedOther = [];

    public Dictionary<ItemCoinType, int> Coins { get; } = [];

    public int Money { get => Balance(ItemCoinType.money); set => SetBalance(ItemCoinType.money, value); }
    public int Diamond { get => Balance(ItemCoinType.diamond); set => SetBalance(ItemCoinType.diamond, value); }
    public int DiamondFree { get => Balance(ItemCoinType.diamondFree); set => SetBalance(ItemCoinType.diamondFree, value); }
    public int DiamondAll => Diamond + DiamondFree;
    public int Topaz { get => Balance(ItemCoinType.topaz); set => SetBalance(ItemCoinType.topaz, value); }
    public int DragonPoint { get => Balance(ItemCoinType.dragon); set => SetBalance(ItemCoinType.dragon, value); }
    public int ArenaPoint { get => Balance(ItemCoinType.arena); set => SetBalance(ItemCoinType.arena, value); }
    public int Ululu { get => Balance(ItemCoinType.ululu); set => SetBalance(ItemCoinType.ululu, value); }

    /// <summary>The VIP level follows from it.</summary>
    public int ZelPoint { get => Balance(ItemCoinType.zel); set => SetBalance(ItemCoinType.zel, value); }
    public int LoyaltyPoint { get => Balance(ItemCoinType.loyaltyPoint); set => SetBalance(ItemCoinType.loyaltyPoint, value); }
    public int OasisPoint { get => Balance(ItemCoinType.oasisPoint); set => SetBalance(ItemCoinType.oasisPoint, value); }
    public int TreePoint { get => Balance(ItemCoinType.treePoint); set => SetBalance(ItemCoinType.treePoint, value); }
    public int LionPoint { get => Balance(ItemCoinType.lionPoint); set => SetBalance(ItemCoinType.lionPoint, value); }
    public int KingPoint { get => Balance(ItemCoinType.kingPoint); set => SetBalance(ItemCoinType.kingPoint, value); }
    public int UluluPoint { get => Balance(ItemCoinType.ululuPoint); set => SetBalance(ItemCoinType.ululuPoint, value); }

    /// <summary>Tells new balances of a currency; none for what the player has no balance of.</summary>
    public static GameEvent<int>? EventOf(ItemCoinType coin) => Currencies.GetValueOrDefault(coin);

    int Balance(ItemCoinType coin) => Coins.GetValueOrDefault(coin);

    /// <summary>The balance as players are shown it: diamonds count whether they were bought or found.</summary>
    public int ShownBalance(ItemCoinType coin) => coin is ItemCoinType.diamond or ItemCoinType.diamondFree ? DiamondAll : Balance(coin);

    void SetBalance(ItemCoinType coin, int value)
    {
        Coins[coin] = value;
        if (coin == ItemCoinType.zel)
            VipLevel = VelmoraTable.Vip.param.Where(row => row.zelcoin <= value).Select(row => row.id).DefaultIfEmpty().Max();
        EventManager.Send(Currencies[coin], value);
    }

    /// <summary>Takes over new balances by their keys; a missing one stays as it was.</summary>
    public void SetCoins(Dictionary<string, int>? coins)
    {
        if (coins is null)
            return;
        foreach (var coin in Currencies.Keys)
            if (coins.TryGetValue(coin.ToString(), out var value))
                SetBalance(coin, value);
        EventManager.Send(EventID.PlayerDataCoins);
    }

    public Dictionary<string, int> GetCoins() => Currencies.Keys.ToDictionary(coin => coin.ToString(), Balance);

    /// <summary>What costs diamonds takes free ones first; what costs paid diamonds takes only those. Points are never paid with.</summary>
    public bool IsCoinEnough(ItemCoinType coin, int amount) => coin switch
    {
        ItemCoinType.diamondFree => DiamondAll >= amount,
        > ItemCoinType.currency and <= ItemCoinType.zel => Balance(coin) >= amount,
        _ => false,
    };

    public bool IsCoinEnough(int coin, int amount) => IsCoinEnough((ItemCoinType)coin, amount);

    public int VipLevel
    {
        get => _vipLevel;
        set
        {
            _vipLevel = value;
            if (OldVipLevel < 1)
                OldVipLevel = value;
            listUnlockedOther = VelmoraTable.Vip.param.FindAll(row => row.id <= value && row.other != 0);
        }
    }

    /// <summary>The level that the player knows of.</summary>
    public int OldVipLevel { get; set; }
    public bool IsVipUpgrade => OldVipLevel < VipLevel;
    public VipData VipData { get; set; } = new();

    /// <summary>Buff ids.</summary>
    public List<int> VipBuffs { get; set; } = [];

    /// <summary>Places of a knight's equipment, from 0.</summary>
    public const int AccessorySlot = 6, TrophySlot = 8;

    public bool IsVipOtherLocked(VipOther other) => !listUnlockedOther.Exists(row => row.other == (int)other);

    /// <summary>Accessories and trophies are for those with such a VIP level.</summary>
    public bool IsSlotLocked(int slot) => Opens(slot) is not VipOther.None and var other && IsVipOtherLocked(other);

    public static VipOther Opens(int slot) => slot switch { AccessorySlot => VipOther.Other_1, TrophySlot => VipOther.Other_2, _ => VipOther.None };

    /// <summary>The VIP level that opens it.</summary>
    public static int VipLevelOf(VipOther other) => VelmoraTable.Vip.param.Find(row => row.other == (int)other)?.level ?? 0;
}

/// <summary>What VIP levels open besides.</summary>
public enum VipOther { None, Other_1, Other_2, Other_3, Other_4, Other_5, Other_6 }
