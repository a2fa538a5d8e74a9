/*
 * Turns one text row per class and aim into nine wishes, one for each place, and fills them in
 * order from a shared list of free pieces. Choose finds the row and gathers the list, Wishes reads
 * the row, and Take picks a piece and removes it from the list, comparing by Strength and Value.
 * The result is a proposal: neither the worn equipment nor the owners of the items change here.
 */
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// Chooses for each place of a knight's equipment the best piece that nobody wears. Of which kind, and what
/// counts, depends on class and place; what it has there now stays unless something of that kind is better.
/// </summary>
public static class AutoDress
{
    /// <summary>Values of items by which pieces are compared.</summary>
    enum ItemAttribute { atk, matk, hit_rate, hp, willpower, action, dodge, block, cri, res_hit_cut_pierce }

    /// <summary>
    /// Job 1 reads row 0 and job 10 row 9. A number outside the table, such as 0 with its index -1,
    /// finds no row, and Choose returns null instead of throwing.
    /// </summary>
    const int FirstJob = 1;

    /// <summary>What a class wears from the right hand to the trophy, without the cloak. In each place: type, main value, value between equals.</summary>
    static readonly Dictionary<ChivalryUI.SortType, string[]> Tables = new()
    {
        [ChivalryUI.SortType.Atk] =
        [
            "blade atk cri, shield hp block, lance atk cri, claws atk cri, armour hp hit_rate, hp action",
            "blade atk cri, shield hp willpower, lance atk cri, guitar matk willpower, armour hp hit_rate, hp action",
            "blade matk cri, shield hp willpower, staff matk cri, guitar matk cri, clothes hp hit_rate, hp cri",
            "blade matk cri, blade atk cri, staff matk cri, claws atk cri, armour hp hit_rate, hp cri",
            "blade atk cri, blade atk cri, bow atk cri, claws atk cri, leather hp cri, hp dodge",
            "blade matk cri, blade matk cri, staff matk cri, guitar matk cri, clothes hp cri, hp action",
            "blade atk cri, blade atk cri, lance atk cri, claws atk cri, leather hp cri, hp action",
            "blade atk cri, blade atk cri, lance atk cri, claws atk cri, leather hp cri, hp action",
            "blade matk cri, shield hp willpower, staff matk cri, guitar matk cri, clothes hp action, hp action",
            "blade matk cri, blade matk cri, staff matk cri, guitar matk cri, clothes hp action, hp action",
        ],
        [ChivalryUI.SortType.Hp] =
        [
            "blade atk block, shield hp block, lance atk block, claws atk block, armour hp res_hit_cut_pierce, hp res_hit_cut_pierce",
            "blade atk block, shield hp block, lance atk block, guitar matk willpower, armour hp res_hit_cut_pierce, hp res_hit_cut_pierce",
            "blade atk willpower, shield hp willpower, staff matk willpower, guitar matk willpower, clothes hp willpower, hp willpower",
            "blade matk willpower, blade atk block, staff matk willpower, claws atk block, armour hp willpower, hp willpower",
            "blade atk block, blade atk block, bow atk action, claws atk block, leather hp action, hp hit_rate",
            "blade matk willpower, blade matk willpower, staff matk willpower, guitar matk willpower, clothes hp action, hp willpower",
            "blade atk block, blade atk block, lance atk block, claws atk block, leather hp action, hp hit_rate",
            "blade atk block, blade atk block, lance atk block, claws atk block, leather hp action, hp block",
            "blade matk willpower, shield hp willpower, staff matk willpower, guitar matk willpower, clothes hp willpower, hp willpower",
            "blade matk willpower, blade matk willpower, staff matk willpower, guitar matk willpower, clothes hp willpower, hp willpower",
        ],
    };

    /// <summary>
    /// The word that opens each of a row's first five parts has to be a key here, or the lookup
    /// throws. Armour words give two types, head before body, so five parts fill six places.
    /// </summary>
    static readonly Dictionary<string, ItemType[]> Types = new()
    {
        ["blade"] = [ItemType.ONE_HANDED_WEAPONS], ["shield"] = [ItemType.SHIELD], ["lance"] = [ItemType.TWO_HANDED_PHYSICAL],
        ["staff"] = [ItemType.TWO_HANDED_MAGIC],
        ["bow"] = [ItemType.TWO_HANDED_LONGRANGE], ["guitar"] = [ItemType.GUITAR], ["claws"] = [ItemType.FIST_CLAWS],
        ["armour"] = [ItemType.HEAD_ARMOR, ItemType.BODY_ARMOR], ["clothes"] = [ItemType.HEAD_CLOTHES, ItemType.BODY_CLOTHES],
        ["leather"] = [ItemType.HEAD_LEATHER_ARMOR, ItemType.BODY_LEATHER_ARMOR],
    };

    sealed record Wish(ItemType Type, ItemAttribute Main, ItemAttribute Sub);

    /// <summary>What the knight would wear: its own pieces compete with all that nobody wears. Nothing when nobody knows what suits such a knight.</summary>
    public static EquipmentData? Choose(EquipmentData worn, EGender gender, EJob job, ChivalryUI.SortType sortType)
    {
        // DEFAULT has the same number as Atk and finds its table; Matk and WillPower have none and
        // end here.
        if (Tables.GetValueOrDefault(sortType)?.ElementAtOrDefault((int)job - FirstJob) is not { } line)
            return null;
        var own = worn.GetList();
        // What another knight wears is left out: its user_id is set and own doesn't hold it.
        // FindAll makes a new list, so Take can remove pieces without touching the player's items.
        var free = PlayerData.instance.ListItemData.FindAll(item => item.Param is { } row && item.info is { } info
            && (string.IsNullOrEmpty(info.user_id) || own.Contains(item.uid)) && VelmoraTableUtility.CanWear(row, gender, job));
        var chosen = new EquipmentData();
        // Wishes and slots run in step: a locked place uses up its wish and gets null, else the
        // later pieces would shift by one. For each open slot own needs an entry, even if it is
        // null.
        chosen.Save([.. Wishes(line).Select((wish, slot) => PlayerData.instance.IsSlotLocked(slot) ? null : Take(free, wish, own[slot]))]);
        return chosen;
    }

    static IEnumerable<Wish> Wishes(string line)
    {
        // The sixth part has no type word: "hp action" means main value hp, then action, for
        // accessory and trophy alike.
        var parts = line.Split(", ").Select(static part => part.Split(' ')).ToArray();
        // Enum.Parse heeds case and throws on an unknown name, so renaming an ItemAttribute means
        // changing the rows too.
        static Wish Of(ItemType type, string main, string sub) => new(type, Enum.Parse<ItemAttribute>(main), Enum.Parse<ItemAttribute>(sub));
        foreach (var part in parts[..5])
            foreach (var type in Types[part[0]])
                yield return Of(type, part[1], part[2]);
        yield return Of(ItemType.ACCESSORIES, parts[5][0], parts[5][1]);
        // The cloak has the same wish for each class. It must stay between accessory and trophy,
        // because the position of a wish decides its slot.
        yield return new(ItemType.CLOAK, ItemAttribute.res_hit_cut_pierce, ItemAttribute.hp);
        yield return Of(ItemType.TROPHY, parts[5][0], parts[5][1]);
    }

    static string? Take(List<ItemData> free, Wish wish, string? worn)
    {
        // Each key counts only between pieces equal in those before it. The worn piece wins a full
        // tie, so equal blades don't swap hands without gain.
        var best = free.Where(item => item.Type == wish.Type)
            .OrderByDescending(item => Strength(item, wish.Main)).ThenByDescending(item => Value(item, wish.Sub))
            // of weapons whose power lies elsewhere, the stronger
            .ThenByDescending(static item => Math.Max(Strength(item, ItemAttribute.atk), Strength(item, ItemAttribute.matk)))
            .ThenByDescending(item => item.uid == worn).FirstOrDefault();
        // A later place can't get the same piece again. With two blade wishes for atk and blades
        // of 100 in slot 0 and 120 in slot 1, slot 0 takes the 120 and slot 1 the 100.
        if (best is not null)
            free.Remove(best);
        return best?.uid;
    }

    /// <summary>
    /// Improvement can reverse the order: atk 90 with 15 from improvement beats a plain 100. For 3
    /// stars at level 4 the table is asked for 4 + 30 - 10 = 24.
    /// </summary>
    static float Strength(ItemData item, ItemAttribute attribute) => Value(item, attribute) + Improvement(item, attribute);

    /// <summary>It goes to the one main ability that a weapon has.</summary>
    static float Improvement(ItemData item, ItemAttribute attribute) => item is { Param: { } row, info.level: > 0 and var level }
        && attribute is ItemAttribute.atk or ItemAttribute.matk or ItemAttribute.hp && Value(item, attribute) > 0
        ? VelmoraTableUtility.GetImproveValue(VelmoraTable.Character, level + 10 * row.star - 10, item.Type) : 0;

    /// <summary>
    /// The last arm serves res_hit_cut_pierce, but would also catch a new ItemAttribute without an
    /// arm of its own.
    /// </summary>
    static float Value(ItemData item, ItemAttribute attribute) => item.Param is not { } row ? 0 : attribute switch
    {
        ItemAttribute.atk => row.atk,
        ItemAttribute.matk => row.matk,
        ItemAttribute.hit_rate => row.hit_rate,
        ItemAttribute.hp => row.hp,
        ItemAttribute.willpower => row.willpower,
        ItemAttribute.action => row.action,
        ItemAttribute.dodge => row.dodge,
        ItemAttribute.block => row.block,
        ItemAttribute.cri => row.cri,
        _ => row.res_hit + row.res_cut + row.res_pierce,
    };
}
