/*
 * Pays out a won quest. Reward hands coins, items and experience to the caller's Gains, but writes
 * heroes' friendship and monster counts straight into Progress. A first win goes through
 * RewardFirst beforehand, and RewardOnce serves both kinds of one-time reward. Progress.Quests and
 * Story.score decide which of these is due, so both must still show the state before this win.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>What a won quest brings, by its row in the table.</summary>
static class Victory
{
    /// <summary>Experience for an adviser who stood by.</summary>
    const int AdviserExp = 5;

    public static void Reward(Call call, Entity_Quest.Param quest, Gains gains)
    {
        var (knight, progress, bonuses) = (call.Own<Knight>(), call.Own<Progress>(), Bonuses.Of(call));
        // An id missing from Quests earns the first reward; a known story quest without a score
        // earns the reset reward. The score is only read here, so that second case stays open
        // until other code enters the id.
        if (!progress.Quests.Contains(quest.id))
            RewardFirst(call, quest, gains, bonuses);
        else if (quest.type == QuestType.Story && !progress.Story.score.ContainsKey(quest.id))
        {
            gains.Coin(ItemCoinType.diamondFree, quest.reset_reward_diamondfree);
            RewardOnce(gains, bonuses, quest.reset_reward_type, quest.reset_reward_p_1, quest.reset_reward_p_2);
        }

        var coin = (ItemCoinType)quest.reward_coin_type;
        gains.Coin(coin, bonuses.On(coin, quest.reward_coin_count));
        gains.Item(quest.reward_item_id_01, quest.reward_item_count_01);
        gains.Item(quest.reward_item_id_02, quest.reward_item_count_02);
        gains.Item(quest.reward_item_id_03, quest.reward_item_count_03);
        gains.Experience(bonuses.OnExp(VelmoraFormula.DecayedExp(quest.reward_exp, quest.lv, knight.Level(call.Tables))));

        foreach (var (group, hero) in progress.Heroes)
            if (hero.join_battle > 0)
                progress.Befriend(call.Tables, group, AdviserExp);
        // A monster that stands in two places is counted twice, and bosses are added to those from
        // the places.
        foreach (var monster in Stages.Occupied(call.Tables, quest).Where(one => !Stages.IsThing(one.Place)).Select(one => one.Monster)
            .Concat(Stages.Bosses(call.Tables, quest)))
            progress.Monsters[monster.id] = progress.Monsters.GetValueOrDefault(monster.id) + 1;
    }

    static void RewardFirst(Call call, Entity_Quest.Param quest, Gains gains, Bonuses bonuses)
    {
        var (lines, progress) = (call.Own<Knight>().Lines, call.Own<Progress>());
        // Without this entry the next win would pay the first reward again.
        progress.Quests.Add(quest.id);
        gains.Coin(ItemCoinType.diamondFree, quest.first_reward_diamondfree);
        RewardOnce(gains, bonuses, quest.first_reward_type, quest.first_reward_p_1, quest.first_reward_p_2);

        if (quest.reward_posedialog_id > 0 && !lines.PoseHave.Contains(quest.reward_posedialog_id))
            lines.PoseHave = [.. lines.PoseHave, quest.reward_posedialog_id];
        // TryAdd leaves a hero whom the player already has untouched, level included.
        if (quest.enable_hero > 0)
            progress.Heroes.TryAdd(quest.enable_hero, new HeroData { level = 1 });
        if (call.Tables.Modification.dicParam?.GetValueOrDefault(quest.enable_modification_id) is { } way)
            progress.Learn(way);
    }

    /// <summary>Bonuses raise these coins, too, as the list of rewards promises.</summary>
    static void RewardOnce(Gains gains, Bonuses bonuses, int type, int id, int amount)
    {
        const int currency = 2;
        gains.Reward(type, id, type == currency ? bonuses.On((ItemCoinType)id, amount) : amount);
    }
}
