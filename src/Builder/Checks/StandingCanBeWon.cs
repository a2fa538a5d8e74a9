/*
 * Compares the points that an item asks for with all that quests give in the same coin, and faults
 * items beyond reach.
 */
using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>No shop hides a thing from players who have done everything in its land.</summary>
public sealed class StandingCanBeWon : TableCheck
{
    public override IEnumerable<Fault> Run(Tables tables)
    {
        foreach (var item in tables.Item.param.Where(static item => item.prestige_type > 0))
        {
            // Only first rewards are added up. Without a matching quest the sum is 0.
            var points = tables.Quest.param.Where(quest => quest.first_reward_type == 2 && quest.first_reward_p_1 == item.prestige_type)
                .Sum(static quest => quest.first_reward_p_2);
            if (item.prestige_count > points)
                yield return At(tables.Item, item, $"asks for {item.prestige_count} points of its land, and all quests there give {points}.");
        }
    }
}
