/*
 * Checks what PlayerData makes of new balances, items and accounts, and the rules that build on
 * it, such as stats, spoken lines, locks and the arena. The player and the tables are reached
 * through shared instances, so the constructor first fills the tables, then takes a new Uid and
 * only then empties the items. Some tests replace a table with rows of their own. Where a change
 * has to be announced, the listeners are registered before the setter is called.
 */
using Velmora.Engine;
using Velmora.Engine.Tests;
using Velmora.Protocol;
using Velmora.Rules;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class PlayerDataTests : GameTest
{
    static PlayerData Player => PlayerData.instance;

    public PlayerDataTests()
    {
        // Level 2 stands before level 1, so a row's place in the list doesn't tell its level.
        TableManager.instance.Keep(new Entity_Vip { param = { new() { id = 2, zelcoin = 500, other = 2 }, new() { id = 1, zelcoin = 100, other = 1 } } });
        TableManager.instance.Keep(new Entity_Item
        {
            param =
            {
                new() { id = 1, type = 0, job = 10001, atk = 40, star = 2 }, new() { id = 2, type = 0, job = 7 },
                new() { id = 3, type = 8, gender = 1, res_ice = 0.1f, hp = 5 },
                new() { id = 4, type = 19, limit = 99 },
            },
        });
        // The empty row in front makes the index of a row equal to its id.
        TableManager.instance.Keep(
            new Entity_Character { param = [new(), .. Enumerable.Range(1, 20).Select(id => new Entity_Character.Param { id = id, reinforce_flag1 = id })] });
        // Merging items sets marks for new ones, so there must be something to keep them.
        VelmoraUIRoot.instance.uiPrompts = new SceneObject("Marks").Add<PromptCacheMgr>();
        // A Uid not used before makes the player drop what belonged to the last account.
        Player.Uid = Guid.NewGuid().ToString();
        Player.ListItemData = [];
    }

    static ItemData Item(string uid, int id, int amount = 1, ItemExtraInfo? info = null) => new() { uid = uid, item_id = id, amount = amount, info = info };

    [Fact]
    public void New_balances_are_told_one_by_one_and_then_together()
    {
        // Each coin starts at 7, a balance that is easy to recognise in the lines below.
        var coins = Player.GetCoins().ToDictionary(coin => coin.Key, _ => 7);
        var told = new List<string>();
        foreach (var coin in coins.Keys)
            EventManager.RegisterEvent(PlayerData.EventOf(Enum.Parse<ItemCoinType>(coin))!, balance => told.Add($"{coin} {balance}"));
        EventManager.RegisterEvent(EventID.PlayerDataCoins, () => told.Add("all"));
        // 499 is one short of the 500 that level 2 asks for, so the level is 1. As the first level
        // this account gets, it isn't an upgrade.
        coins["zel"] = 499;
        Player.SetCoins(coins);
        // One line for each balance and a last one for all of them.
        Assert.Equal(15, told.Count);
        Assert.Equal(["money 7", "diamond 7", "diamondFree 7"], told[..3]);
        Assert.Equal("all", told[^1]);
        Assert.Equal((1, false), (Player.VipLevel, Player.IsVipUpgrade));

        Player.SetCoins(new() { ["zel"] = 500 });
        Assert.Equal((2, true, 7), (Player.VipLevel, Player.IsVipUpgrade, Player.Money));                   // what a map lacks has not changed
        // The row of level 2 has 2 as its other, which opens Other_2 and leaves Other_3 locked.
        Assert.False(Player.IsVipOtherLocked(VipOther.Other_2));
        Assert.True(Player.IsVipOtherLocked(VipOther.Other_3));
    }

    /// <summary>
    /// A price in free diamonds may be paid with both kinds, 20 + 5 = 25, so 26 is too much. A
    /// price in paid ones can't draw on the free ones: 5 don't cover 10.
    /// </summary>
    [Theory]
    [InlineData(ItemCoinType.diamond, 10, false)]               // paid ones alone
    [InlineData(ItemCoinType.diamondFree, 25, true)]
    [InlineData(ItemCoinType.diamondFree, 26, false)]
    [InlineData(ItemCoinType.zel, 3, true)]
    [InlineData(ItemCoinType.loyaltyPoint, 0, false)]           // nothing is paid with points
    public void What_a_price_can_be_paid_with(ItemCoinType coin, int amount, bool isEnough)
    {
        Player.SetCoins(new() { ["diamond"] = 5, ["diamondFree"] = 20, ["zel"] = 3, ["loyaltyPoint"] = 9 });
        Assert.Equal(isEnough, Player.IsCoinEnough(coin, amount));
    }

    [Fact]
    public void Entries_are_merged_by_their_id()
    {
        Player.ListItemData = [Item("a", 4, 3), Item("b", 4, 3)];
        // "a" is known and takes the new amount instead of adding to it, "c" is unknown and is
        // added as new, and "b" goes because its amount is 0. That leaves 5 + 1 = 6 pieces of item
        // 4.
        Player.SetListItemData([Item("a", 4, 5), Item("c", 4), Item("b", 4, 0)]);
        Assert.Equal([("a", 5, false), ("c", 1, true)], Player.ListItemData.Select(item => (item.uid, item.amount, item.isNew)));
        Assert.Equal(6, Player.GetItemCount(4));
        // Only the entry that wasn't there before gets a mark. A changed amount doesn't count as
        // new.
        Assert.True(PromptCacheMgr.Instance.IsShowPrompt(PromptGet.Inventory_Item, "c"));
        Assert.False(PromptCacheMgr.Instance.IsShowPrompt(PromptGet.Inventory_Item, "a"));
    }

    /// <summary>
    /// Job and gender both decide: the mail is for men, and each weapon for certain jobs, of which
    /// the fighter's is none. The neutral referee gets everything that can be worn.
    /// </summary>
    [Theory]
    [InlineData(EGender.Female, EJob.warrior, "sword")]
    [InlineData(EGender.Male, EJob.paladin, "sword mail")]
    [InlineData(EGender.Male, EJob.assassin, "dagger mail")]    // 7 in the table of items
    [InlineData(EGender.Male, EJob.fighter, "mail")]
    [InlineData(EGender.Neutrality, EJob.referee, "sword dagger mail")]
    public void Only_what_a_knight_can_wear_is_offered(EGender gender, EJob job, string offered)
    {
        // "worn" is of the same kind as "sword" but belongs to a friend's knight, so it must be
        // missing from each result. So must "wood", which is no equipment.
        Player.ListItemData = [Item("sword", 1, 1, new()), Item("dagger", 2, 1, new()), Item("mail", 3, 1, new()),
            Item("worn", 1, 1, new() { user_id = "friend" }), Item("wood", 4)];
        Assert.Equal(offered, string.Join(' ', Player.GetListUnusedItemData(ItemType.NONE, gender, job).Select(item => item.uid)));
    }

    [Fact]
    public void Worn_things_make_a_knight_stronger()
    {
        Expect("id=-7");
        Player.ListItemData = [Item("sword", 1, 1, new() { level = 3 }), Item("mail", 3, 1, new() { level = 3 })];
        var stats = new Stats();
        stats.SetByEquipment(new EquipmentData { equipment_1 = "sword", equipment_6 = "mail" });
        // The second call must replace what the first one set. If it added to it, the attack would
        // be 106.
        stats.SetByEquipment(new EquipmentData { equipment_1 = "sword", equipment_6 = "mail" });
        // Level 3 adds 13 to the sword's 40, while the mail keeps the 5 and 0.1 of its row.
        Assert.Equal((40 + 13, 5, 0.1f), (stats.PatkEquipment, stats.MaxHpEquipment, stats.IceResistanceEquipment));
    }

    [Fact]
    public void Screens_add_what_remodels_sets_and_knowledge_give()
    {
        // The values are percentages and come out as fractions: 10 becomes 0.1.
        TableManager.instance.Keep(new Entity_Buff
        {
            param =
            {
                new() { id = 1, cmd_1 = BuffCommand.Attack, cmd_1_val_1 = 10 },
                new() { id = 2, cmd_1 = BuffCommand.MaxHp, cmd_1_val_1 = 20, cmd_2 = BuffCommand.WeaponResistance, cmd_2_val_3 = 5 },
                new() { id = 3, cmd_1 = BuffCommand.AttackWhileWorn, cmd_1_val_1 = 1, cmd_1_val_3 = 50 },
                new() { id = 4, cmd_1 = BuffCommand.AttackWhileWorn, cmd_1_val_1 = 4, cmd_1_val_3 = 50 },
            },
        });
        // The set needs items 5 and 6 together, and its skill_id leads to buff 2.
        TableManager.instance.Keep(new Entity_FullSet { param = { new() { id = 7, item_id_0 = 5, item_id_5 = 6, skill_id = 2 } } });
        TableManager.instance.Keep(new Entity_Knowledge { param = { new(), new() { id = 1, buff_id_02 = 1 } } });
        VelmoraTable.Item.Read("""[{"id": 5, "FullSet": 7}, {"id": 6, "type": 8, "FullSet": 7}]"""u8);
        Player.ListItemData = [Item("sword", 5, 1, new() { buff_id = [1, 3, 4] }), Item("mail", 6, 1, new())];

        var own = new Stats();
        // With the sword alone buff 1 gives 0.1. Of the two AttackWhileWorn buffs only one counts,
        // as both together would make 1. The set is incomplete and gives no health.
        var half = own.GetFixedValue(new EquipmentData { equipment_1 = "sword" }, []);
        // The mail completes the set, which adds 0.2 health and 0.05 resistance. Knowledge 1 at
        // level 2 takes buff_id_02, which is buff 1 again, so the attack rises to 0.2.
        var whole = own.GetFixedValue(new EquipmentData { equipment_1 = "sword", equipment_6 = "mail" }, [new() { Id = 1, Level = 2 }]);

        Assert.Equal((0.1f, 0.5f, 0f), (half.PatkBuffPercent, half.PatkEquipmentBuffPer, half.MaxHpBuffPercent));
        Assert.Equal((0.2f, 0.2f, 0.05f), (whole.PatkBuffPercent, whole.MaxHpBuffPercent, whole.StabResistanceBuff));
        // GetFixedValue hands back its sums and leaves the stats it is called on as they were.
        Assert.Equal(0, own.PatkBuffPercent);
    }

    [Fact]
    public void Lines_of_unlearnt_skills_are_not_offered()
    {
        static PoseDialogData.Dialog Line(int id) => new() { Id = id };
        Player.Skills = [new() { level = 1 }, new(), new() { level = 2 }];
        var lines = new PoseDialogData.DialogGroup { Skill = [Line(1), Line(2), Line(3)], Battle = [Line(6)], Chat = [Line(4)], Open = Line(5) };
        Assert.Equal([2, 4, 5, 6], lines.GetList().Select(line => line.Id));
    }

    [Fact]
    public void Another_account_finds_nothing_of_the_last_one()
    {
        Player.RecommendData["s021"] = new RecruitData();
        Player.PVPData = new PVPData();
        Player.VipLevel = 2;
        // Setting the same Uid again isn't a change of account, so the data has to stay.
        Player.Uid = Player.Uid;
        Assert.NotNull(Player.PVPData);

        Player.Uid = "another";
        // This is the new account's first level, so it mustn't be taken for a rise.
        Player.VipLevel = 1;
        Assert.Empty(Player.RecommendData);
        Assert.Null(Player.PVPData);
        Assert.False(Player.IsVipUpgrade);
    }

    [Fact]
    public void Parts_of_the_game_open_with_quests_and_gifts_with_the_level()
    {
        Player.RecordData.QuestList = [2012];
        // Gifts need level 10, so 9 is the last level at which they are closed.
        Player.Level = 9;
        Assert.True(ProgressLock.IsOpen(ProgressLockType.ChivalryGate));
        Assert.False(ProgressLock.IsOpen(ProgressLockType.Hero));
        Assert.False(ProgressLock.IsOpen(ProgressLockType.Gift));
        Player.Level = 10;
        Assert.True(ProgressLock.IsOpen(ProgressLockType.Gift));
        // Where no condition is known, the part is open, even for a value outside the enum.
        Assert.True(ProgressLock.IsOpen(ProgressLockType.None) && ProgressLock.IsOpen((ProgressLockType)999));
    }

    [Fact]
    public void The_arena_is_asked_again_after_five_past_the_hour()
    {
        Expect("can't get");
        // The clock asks for this variable each time, so changing it below moves the time. In the
        // zone set here it is 10:03:00.
        var now = new DateTime(2026, 3, 1, 2, 3, 0, DateTimeKind.Utc);
        Clock.Use(() => now, TimeZoneInfo.CreateCustomTimeZone("east", TimeSpan.FromHours(8), "east", "east"));
        try
        {
            var reply = SampleReply.Of<DGetPvpData>(new
            {
                strategy = Json.Write(new Dictionary<string, int[]> { [Player.Uid] = [2, 9], ["left the order"] = [1] }),
                top_49 = Json.Write(new[] { new { rank = 50 }, new { rank = 51 } }),
            });
            Player.BattleData = new BattleData { skill_01 = 2 };
            var arena = new PVPData(reply);
            // The player's battle skills hold a 2 but no 9, so the 9 becomes 0. The entry of the
            // unknown member is dropped.
            Assert.Equal([2, 0], Assert.Single(arena.StrategyList).Value);
            Assert.Equal(51, Assert.Single(arena.Top49InFront).rank);

            // 119 seconds lead to 10:04:59, one second too early, and one more to 10:05:00.
            now = now.AddSeconds(119);
            Assert.False(arena.ReadyToUpdate);
            now = now.AddSeconds(1);
            Assert.True(arena.ReadyToUpdate);
        }
        finally
        {
            // The clock is shared by all tests, so it has to be set back even if a check fails.
            Clock.Use();
        }
    }
}
