using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What the player has achieved.</summary>
public sealed class RecordData
{
    /// <summary>Kills by monster.</summary>
    public Dictionary<string, int> KilledMonsters = [];

    /// <summary>Ids of cleared quests.</summary>
    public List<int> QuestList = [];

    /// <summary>Remodels that the player knows, and how often each was done.</summary>
    public List<int> ModificationList = [];
    public Dictionary<int, Dictionary<int, int>> ModificationInfo = [];

    /// <summary>The best results by challenge.</summary>
    public Dictionary<int, ChallengeData> Challenge = [];
    public int IslandAnchor;
    public MainstroyData MainStory = new();

    /// <summary>The heroes of the round table by their group.</summary>
    public Dictionary<int, HeroData> HeroList = [];

    /// <summary>In the arena.</summary>
    public int WinCount, HighestScore, HighestOrder;
    public AttLeaaderboardData AttLeaderboard = new();
    public CoinsCollectionData CoinsCollection = new();
    public WeaposCollectionData WeaposCollection = new();

    public RecordData() { }

    /// <summary>A copy with the same lists.</summary>
    public RecordData(RecordData other)
    {
        (KilledMonsters, QuestList, ModificationList, ModificationInfo) =
            (other.KilledMonsters, other.QuestList, other.ModificationList, other.ModificationInfo);
        (Challenge, IslandAnchor, MainStory, HeroList) = (other.Challenge, other.IslandAnchor, other.MainStory, other.HeroList);
        (WinCount, HighestScore, HighestOrder) = (other.WinCount, other.HighestScore, other.HighestOrder);
        (AttLeaderboard, CoinsCollection, WeaposCollection) = (other.AttLeaderboard, other.CoinsCollection, other.WeaposCollection);
    }

    internal void Take(DGetRecord record)
    {
        (KilledMonsters, QuestList, ModificationList, ModificationInfo) =
            (record.KilledMonsters, record.QuestList, record.ModificationList, record.ModificationInfo);
        (Challenge, IslandAnchor, MainStory, HeroList) = (record.Challenge, record.IslandAnchor, record.Mainstory ?? new(), record.HeroList);
        (WinCount, HighestScore, HighestOrder) = (record.WinCount, record.HighestScore, record.HighestOrder);
        (AttLeaderboard, CoinsCollection, WeaposCollection) =
            (record.AttLeaaderboard ?? new(), record.CoinsCollection ?? new(), record.WeaposCollection ?? new());
    }
}
