using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>Every number that the rules read exists, and those that name something name the right kind of thing.</summary>
public sealed class ParametersAreSet : TableCheck
{
    static readonly string[] Needed =
    [
        .. "2 3 4 11 12 13 14 62 64 73 74 75 76 118 120 121 122 125".Split(' '),
        .. Enumerable.Range(77, 8).Concat(Enumerable.Range(91, 15)).Concat(Enumerable.Range(107, 5)).Select(id => $"{id}"),
        .. Enumerable.Range(1, 10).Select(level => $"FRIENDSHIP_{level}"),
        .. Enumerable.Range(1, 6).Select(star => $"REINFORCE_{star}"),
        "ATTRIBUTE_MAX", "CHANGE_APPEARANCE_PRICE", "FRIENDSHIP_ADD", "GACHA_MAX_ITEM", "GIVE_PRESENT_LEVEL_LIMIT", "KNOWLEDGE_MAX_LEVEL",
        "LEADERBOARD_UPDATE_TIME", "MAINSTORY_LAST_ID", "SCENARIO_AUTOPLAY_TIME", "VIP_GET_ZEL_1", "VIP_GET_ZEL_4", "VIP_GET_ZEL_6",
    ];

    static readonly (string Id, ItemType Type)[] Weapons =
    [
        ("DEFAULT_SHIELD_MAIN", ItemType.ONE_HANDED_WEAPONS), ("DEFAULT_SHIELD_SUB", ItemType.SHIELD), ("DEFAULT_MAIN_HAND", ItemType.ONE_HANDED_WEAPONS),
        ("DEFAULT_SUB_HAND", ItemType.ONE_HANDED_WEAPONS), ("DEFAULT_LANCE", ItemType.TWO_HANDED_PHYSICAL), ("DEFAULT_GUITAR", ItemType.GUITAR),
        ("DEFAULT_FIST", ItemType.FIST_CLAWS), ("DEFAULT_BOW", ItemType.TWO_HANDED_LONGRANGE), ("DEFAULT_WAND", ItemType.TWO_HANDED_MAGIC),
    ];

    public override IEnumerable<Fault> Run(Tables tables)
    {
        var values = tables.Parameter.param.ToDictionary(row => row.id, row => row.value);
        foreach (var id in Needed.Where(id => !values.ContainsKey(id)))
            yield return At(tables.Parameter, $"{id} is missing.");

        foreach (var (id, type) in Weapons)
            if (tables.Item.param.Find(item => item.id == (int)values.GetValueOrDefault(id))?.type != (int)type)
                yield return At(tables.Parameter, $"{id} must be an item of type {(int)type}.");

        var books = (int)values.GetValueOrDefault("KNOWLEDGE_MAX_LEVEL");
        for (var level = 1; level <= books; level++)
            if (!values.ContainsKey($"KNOWLEDGE_UPGRADE_{level}") || level > 6)
                yield return At(tables.Parameter, $"KNOWLEDGE_UPGRADE_{level} is missing; KNOWLEDGE_MAX_LEVEL goes up to 6.");

        if (values.GetValueOrDefault("2") + values.GetValueOrDefault("3") + values.GetValueOrDefault("4") > 100)
            yield return At(tables.Parameter, "2, 3 and 4 are chances of one roll; together they stay within 100.");
    }
}
