/*
 * Walks the Quest, DailyReward and Drop tables and yields a fault for each broken rule while the
 * caller enumerates. Quests and daily rewards share IsReward, which takes a type, an id and an
 * amount and looks the id up among items or coins. Drops are only asked whether their item list is
 * empty.
 */
using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>What is promised can be given: rewards whose type says whether their number is an item or a coin.</summary>
public sealed class RewardsExist : TableCheck
{
    public override IEnumerable<Fault> Run(Tables tables)
    {
        foreach (var quest in tables.Quest.param)
        {
            if (!IsReward(tables, quest.first_reward_type, quest.first_reward_p_1, quest.first_reward_p_2))
                yield return At(tables.Quest, quest, "first_reward is no item (type 1) or coin (type 2) with an amount.");
            if (!IsReward(tables, quest.reset_reward_type, quest.reset_reward_p_1, quest.reset_reward_p_2))
                yield return At(tables.Quest, quest, "reset_reward is no item (type 1) or coin (type 2) with an amount.");
            // Zero means no coin. The cast accepts any number, so it takes Enum.IsDefined to tell
            // whether the coin exists.
            if (quest.reward_coin_type != 0 && !Enum.IsDefined((ItemCoinType)quest.reward_coin_type))
                yield return At(tables.Quest, quest, $"there is no coin {quest.reward_coin_type}.");
            if (quest.enable_hero != 0 && !tables.Hero.param.Exists(hero => hero.group_id == quest.enable_hero))
                yield return At(tables.Quest, quest, $"enable_hero {quest.enable_hero} is no group of Hero.");
        }
        // The three rewards share one fault, so a row is reported once however many of them are
        // wrong.
        foreach (var day in tables.DailyReward.param)
            if (!IsReward(tables, day.reward_type_1, day.reward_id_1, day.reward_quantity_1)
                || !IsReward(tables, day.reward_type_2, day.reward_id_2, day.reward_quantity_2)
                || !IsReward(tables, day.reward_type_3, day.reward_id_3, day.reward_quantity_3))
                yield return At(tables.DailyReward, day, "a reward is no item (type 1) or coin (type 2) with an amount.");
        foreach (var drop in tables.Drop.param.Where(drop => VelmoraTableUtility.ItemList(drop).Count == 0))
            yield return At(tables.Drop, drop, "holds nothing.");
    }

    /// <summary>
    /// Type 0 is an empty reward and passes only with id 0. For types 1 and 2 both amount and id
    /// count: (1, 7, 0) fails even if item 7 exists.
    /// </summary>
    static bool IsReward(Tables tables, int type, int id, int amount) => type switch
    {
        0 => id == 0,
        1 => amount > 0 && tables.Item.param.Exists(item => item.id == id),
        2 => amount > 0 && Enum.IsDefined((ItemCoinType)id),
        _ => false,
    };
}
