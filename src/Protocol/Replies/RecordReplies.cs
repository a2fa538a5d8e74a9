/*
 * Types the stored progress of a player: quests, kills, challenges, heroes, best results and
 * collections. Maps and lists that are missing become empty ones, whereas the main story, the
 * attribute leaderboard and the two collections can be null and need a check. DSceneLogin carries
 * this same reply nested as userRecord.
 */
namespace Velmora.Protocol;

public sealed class DGetRecord() : DMessageBase(MessageMode.D_GET_RECORD)
{
    /// <summary>
    /// A missing map becomes empty here, unlike in DBattleResult, where null tells the caller that
    /// nothing was sent. The empty map is new on each access, so additions to it are not kept.
    /// </summary>
    public Dictionary<string, int> KilledMonsters => FromText<Dictionary<string, int>>("killed_monsters", Quiet) ?? [];
    public List<int> QuestList => FromText<List<int>>("quest_list", Quiet) ?? [];
    public List<int> ModificationList => FromText<List<int>>("modification_list", Quiet) ?? [];
    public Dictionary<int, Dictionary<int, int>> ModificationInfo => FromText<Dictionary<int, Dictionary<int, int>>>("modification_info", Quiet) ?? [];
    public Dictionary<int, ChallengeData> Challenge => FromText<Dictionary<int, ChallengeData>>("challenge", Quiet) ?? [];
    public int IslandAnchor => Integer("island_anchor");
    public MainstroyData? Mainstory => FromText<MainstroyData>("mainstory");
    public Dictionary<int, HeroData> HeroList => FromText<Dictionary<int, HeroData>>("hero_list", Quiet) ?? [];
    public int WinCount => Integer("win_count");
    public int HighestScore => Integer("highest_score");
    public int HighestOrder => Integer("highest_order");
    public AttLeaaderboardData? AttLeaaderboard => FromText<AttLeaaderboardData>("att_leaderboard");
    public WeaposCollectionData? WeaposCollection => FromText<WeaposCollectionData>("weapons_collection");
    public CoinsCollectionData? CoinsCollection => FromText<CoinsCollectionData>("coins_collection");
}
