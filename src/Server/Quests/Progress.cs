using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>How far the player has come.</summary>
public sealed class Progress
{
    /// <summary>Cleared quests in their order.</summary>
    public List<int> Quests = [];
    public MainstroyData Story = new();

    /// <summary>The last island that was cleared, or 0.</summary>
    public int Island;

    /// <summary>By tower.</summary>
    public Dictionary<int, ChallengeData> Challenges = [];

    /// <summary>By hero group.</summary>
    public Dictionary<int, HeroData> Heroes = [];

    /// <summary>How many of each monster were beaten.</summary>
    public Dictionary<int, int> Monsters = [];

    /// <summary>Learnt ways of remodelling, and the same by master (0 to 2), each under its own number.</summary>
    public List<int> Remodelling = [];
    public Dictionary<int, Dictionary<int, int>> Masters = [];

    public WeaposCollectionData Weapons = new();
    public CoinsCollectionData Coins = new();

    public int ArenaWins, BestScore, BestPlace;

    public bool Has(int quest) => quest == 0 || Quests.Contains(quest);
}
