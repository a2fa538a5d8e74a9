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

    /// <summary>Learnt ways of remodelling, and the same by master (0 to 2), in the order in which they were learnt.</summary>
    public List<int> Remodelling = [];
    public Dictionary<int, Dictionary<int, int>> Masters = [];

    public WeaposCollectionData Weapons = new();
    public CoinsCollectionData Coins = new();

    public int ArenaWins, BestScore, BestPlace;

    public void Learn(Entity_Modification.Param way)
    {
        if (Remodelling.Contains(way.id))
            return;
        Remodelling.Add(way.id);
        if (!Masters.TryGetValue(way.modification, out var known))
            Masters[way.modification] = known = [];
        known[known.Count] = way.id;
    }

    /// <summary>A hero has come to like the player a little more, as far as that goes.</summary>
    public void Befriend(Tables tables, int group, int points)
    {
        var (hero, most) = (Heroes[group], VelmoraTableUtility.GetHeroMost(tables.Hero, group));
        if (hero.exp < most)
            hero.exp = Math.Min(hero.exp + points, most);
    }

    public void Collect(ItemCoinType coin, int amount)
    {
        switch (coin)
        {
            case ItemCoinType.money: Coins.money = Sum(Coins.money, amount); break;
            case ItemCoinType.diamond: Coins.diamond = Sum(Coins.diamond, amount); break;
            case ItemCoinType.diamondFree: Coins.diamondFree = Sum(Coins.diamondFree, amount); break;
            case ItemCoinType.ululu: Coins.ululu = Sum(Coins.ululu, amount); break;
        }
    }

    /// <summary>A promise that was kept to the end is a legend.</summary>
    public void Collect(Entity_Item.Param weapon, int amount)
    {
        switch (weapon.star)
        {
            case 4: Weapons.star_4 += amount; break;
            case 5: Weapons.star_5 += amount; break;
            case 6: Weapons.star_6 += amount; break;
        }
        switch (weapon.color)
        {
            case 3: Weapons.color_3 += amount; break;
            case 4: Weapons.color_4 += amount; break;
            case 5: Weapons.color_5 += amount; break;
        }
        if (weapon is { star: 6, color: 5 })
            Weapons.legend += amount;
    }

    static int Sum(int total, int amount) => (int)Math.Min(int.MaxValue, (long)total + amount);

    public bool Has(int quest) => quest == 0 || Quests.Contains(quest);
}
