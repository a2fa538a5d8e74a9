using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>One of the treasure cases of a result, with all finds of its kind.</summary>
/// <param name="Kind">1 wood, 2 silver, 3 gold, 4 rainbow.</param>
/// <param name="Rewards">Single pieces one by one, what is counted together.</param>
sealed record TreasureCase(int Kind, IReadOnlyList<(Entity_Item.Param Item, int Count)> Rewards)
{
    const int Kinds = 4, Fine = 3;                              // from this quality on a find is a good one

    /// <summary>Its model on the table; none when it could not be loaded.</summary>
    public SceneObject? Figure { get; set; }

    /// <summary>What is touched to open it.</summary>
    public Button? Touch { get; set; }

    public bool IsOpened { get; set; }

    public string Model => $"o0010{Kind}";

    public bool HoldsFine => Rewards.Any(static reward => IsFine(reward.Item));

    public static bool IsFine(Entity_Item.Param item) => item.color >= Fine;

    /// <summary>Sorts finds into cases, the plainest first. What the table knows no case for is in none.</summary>
    /// <param name="found">How many by item id.</param>
    public static List<TreasureCase> Sort(IReadOnlyDictionary<string, int> found)
    {
        var rewards = new List<(Entity_Item.Param Item, int Count)>[Kinds + 1];
        foreach (var (id, count) in found)
            if (int.TryParse(id, out var number) && VelmoraTable.Item.Get(number) is { } item && KindOf(item) is > 0 and var kind)
                (rewards[kind] ??= []).AddRange(item.limit != 0 ? [(item, count)] : Enumerable.Repeat((item, 1), count));
        return [.. Enumerable.Range(1, Kinds).Where(kind => rewards[kind] is { Count: > 0 }).Select(kind => new TreasureCase(kind, rewards[kind]))];
    }

    static int KindOf(Entity_Item.Param item) => item.map_icon switch { "g00001" => 1, "g00002" => 2, "g00003" => 3, "g00004" => 4, _ => 0 };
}
