/*
 * Tests what a quest promises as its reward: the rows that QuestRewardList builds from a quest and
 * the player's record, and the amounts that Bonuses makes of them. The list is taken out of the
 * battle result screen and shown by itself, and Rows turns it into plain text to compare.
 */
using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class QuestRewardTests : StageTest
{
    static Entity_Quest.Param Quest => new()
    {
        id = 5, type = 2, first_reward_diamondfree = 50, first_reward_type = 1, first_reward_p_1 = 19006, first_reward_p_2 = 2, reward_exp = 100,
        reward_coin_type = 1, reward_coin_count = 300,
        reset_reward_diamondfree = 7, enable_ui = "鐵匠鋪", reward_drop_id = VelmoraTable.Drop.param.First(static row => row.item_id_1 > 0).id,
    };

    /// <summary>The list of a battle's result, by itself.</summary>
    static QuestRewardList Show(Stage stage)
    {
        var list = stage.Load<BattleResultUI>(BattleResultUI.ASSET_NAME).Object.GetBelow<QuestRewardList>()!;
        // Without the tween the rows can be read right after Set, with no waiting.
        list.UseTween = false;
        list.Object.SetParent(stage.Show("<Image style='panel' anchor='center' size='560 800'/>"), keepWorld: false);
        return list;
    }

    /// <summary>
    /// Each visible RewardFlag stands in one row, so the labels below its parent, joined by spaces,
    /// are the text of that row.
    /// </summary>
    string[] Rows(Entity_Quest.Param quest, RecordData record, bool showsDrops = false)
    {
        var list = Show(Stage);
        list.Set(quest, record, showsDrops);
        return [.. list.Object.AllBelow<RewardFlag>(includeInactive: false)
            .Select(static flag => string.Join(' ', flag.Object.Parent!.AllBelow<Label>(includeInactive: false).Select(static label => label.Text)))];
    }

    [Picture]
    static void Quest_rewards(Stage stage)
    {
        PlayerData.instance.Level = 1;
        var list = Show(stage);
        stage.Show("<Image style='backdrop'/>");
        list.Set(Quest, new(), showDropReward: true);
        Markup.Read("<Label style='section' fontSize='46' align='center' anchor='wide top' pos='0 -40' size='0 64'>這場收穫</Label>", "heading")
            .Copy(list.Object.Parent, active: true);
        stage.Player.Wait(0.5f);
    }

    [Fact]
    public void A_quest_gives_more_the_first_time_and_after_a_new_start_of_the_story()
    {
        PlayerData.instance.Level = 1;
        Assert.Equal(["首次 鑽石 x50", "首次 沒寄的請帖 x2", "基本 經驗 x100", "基本 金幣 x300", "開放 新功能　鐵匠鋪"], Rows(Quest, new()));
        // Quest 5 is in the list of those done, but the story has no score for it: the first-time
        // rows and the new feature give way to the reset reward of 7.
        Assert.Equal(["重置 鑽石 x7", "基本 經驗 x100", "基本 金幣 x300"], Rows(Quest, new() { QuestList = [5] }));
        // With a score in the story as well, only the basic rows are left.
        var again = new RecordData { QuestList = [5], MainStory = new() { score = new() { [5] = 1 } } };
        Assert.Equal(["基本 經驗 x100", "基本 金幣 x300"], Rows(Quest, again));
        Assert.Contains(Rows(Quest, again, showsDrops: true), static row => row.StartsWith("隨機"));
    }

    /// <summary>
    /// The second value is a percentage for coins and points: 20 makes 360 of 300, and 50 makes
    /// 450. A negative one takes nothing away, and topaz stays at 300 in each case.
    /// </summary>
    [Theory]
    [InlineData(BuffCommand.QuestExp, 10, 0, 110, 300, 300)]
    [InlineData(BuffCommand.QuestCoins, 1, 20, 100, 360, 300)]
    [InlineData(BuffCommand.QuestPoints, 1, 50, 100, 300, 450)]
    [InlineData(BuffCommand.QuestCoins, 1, -20, 100, 300, 300)]
    public void Blessings_raise_what_a_quest_promises(BuffCommand command, float first, float second, int exp, int money, int loyalty)
    {
        var buffs = new Entity_Buff { param = [new() { id = 1, cmd_2 = command, cmd_2_val_1 = first, cmd_2_val_2 = second }] };
        buffs.Get(1);
        // The table has no row with id 2, so an unknown buff must neither fail nor add anything.
        var bonuses = new Bonuses(buffs, [1, 2]);
        Assert.Equal((exp, money, loyalty, 300),
            (bonuses.OnExp(100), bonuses.On(ItemCoinType.money, 300), bonuses.On(ItemCoinType.loyaltyPoint, 300), bonuses.On(ItemCoinType.topaz, 300)));
    }
}
