/*
 * Tests what is earned by fighting: battles, raids against a boss that a team wears down, and
 * towers climbed quest by quest. The course is alike for the three: a start opens the fight, time
 * has to pass before a report is believed, and a report or a settlement pays. Much of the testing
 * leaves this course, with reports that had no start or come twice, a full bag, or a day that ends
 * in between. Change puts won quests, experience or loot straight into the kept state, and the
 * clock is moved to reach the next day, which begins at six in the morning.
 */
using Velmora.Protocol;
using Xunit;

namespace Velmora.Server.Tests;

public class QuestTests
{
    /// <summary>
    /// Twenty fights over fifteen quests, in an order in which each is open when its turn comes;
    /// the last five are fought for a second time.
    /// </summary>
    static readonly int[] FirstHour = [99, 2011, 2012, 2013, 2014, 2015, 2016, 2017, 2018, 2021, 2022, 2023, 2024, 2025, 2026, 2013, 2014, 2015, 2016, 2018];

    [Fact]
    public async Task The_first_hour_brings_what_it_should()
    {
        using var player = await Adventure.Begin();
        var weapons = 0;
        DBattleResult won = new();
        foreach (var quest in FirstHour)
        {
            // Each reply replaces the one before, so the checks after the loop see level, coins
            // and quests as they are after the last fight. Only the weapons are added up over the
            // whole hour.
            won = await player.Win(quest);
            // DiffItems leads from an item's id, written as text, to how many of it were won.
            weapons += won.DiffItems!.Where(item => VelmoraTableUtility.IsWeapon(Adventure.Tables.Item.Get(int.Parse(item.Key))!)).Sum(item => item.Value);
        }

        Assert.InRange(won.Level, 6, 7);
        Assert.InRange(won.Coins!["money"], 2800, 4200);
        Assert.InRange(weapons, 20, 60);                        // two a fight, by chance
        // Fifteen first victories make 14 × 10 + 30 = 170, so the five repeated fights must add
        // nothing.
        Assert.Equal(170, won.Coins["diamondFree"]);            // ten for each first victory, thirty for a boss
        // Distinct keeps the order of first appearance, so each quest has to be listed once and in
        // the order in which it was won.
        Assert.Equal(FirstHour.Distinct(), won.QuestList);
        Assert.Contains(2, won.PoseDialog!.PoseHave);
    }

    [Fact]
    public async Task Who_won_a_quest_before_it_taught_a_pose_knows_that_too()
    {
        using var player = await Adventure.Begin();
        // The quest is entered as won without a battle, so no victory could teach the pose; it has
        // to be there when the knight is next read.
        player.Change<Progress>(static progress => progress.Quests.Add(3003));
        Assert.Contains(6, Json.Read<PoseDialogData>((await player.Knight()).Text("dialog")!)!.PoseHave);
    }

    /// <summary>As the quest's list of rewards promises.</summary>
    [Fact]
    public async Task Bonuses_raise_the_coins_of_a_first_victory_too()
    {
        const int quest = 1117, tenPercentMore = 7001;
        using var player = await Adventure.Begin();
        player.Change<Progress>(static progress => progress.Quests.Add(3026));
        player.Change<Purchases>(static purchases => purchases.Blessings.Add(new() { buff_id = tenPercentMore, deadline = int.MaxValue }));
        var before = 0;
        // Change only reads here: it copies the money out before the fight, so that what the purse
        // held already doesn't count as won.
        player.Change<Purse>(purse => before = purse[ItemCoinType.money]);

        var won = await player.Win(quest);

        // Both parts are already raised by ten percent, from 8000 and 1200. With the bonus on only
        // one of them it would be 10,000 or 9320 instead of 10,120.
        Assert.Equal(8800 + 1320, won.Coins!["money"] - before);
    }

    [Fact]
    public async Task Only_what_was_begun_is_paid_and_only_once()
    {
        using var player = await Adventure.Begin();
        UBattleResult Result(int quest, string party, string fallen = "[]") =>
            new() { QuestId = quest, DestroyField = "[]", MemberList = party, DeathList = fallen };
        var alone = $"[\"{player.Uid}\"]";

        Assert.Equal(EReturnCode.RETURN_FAIL, await player.Try(Result(99, alone)));
        // A player who has won nothing can't begin 2012 yet.
        Assert.Equal(EReturnCode.QUEST_ID_ERROR, await player.Try(new UStartBattle { QuestId = 2012, MinusCount = false }));
        await player.Do<DStartBattle>(new UStartBattle { QuestId = 99, MinusCount = false });
        Assert.Equal(EReturnCode.RETURN_FAIL, await player.Try(Result(99, alone)));             // nobody wins in no time
        player.Fight();
        // Time has passed now, so the refusals from here on have other grounds: a quest that
        // wasn't the one begun, an empty party, an unknown member, and a fallen knight who wasn't
        // in the party.
        Assert.Equal(EReturnCode.RETURN_FAIL, await player.Try(Result(2011, alone)));
        Assert.Equal(EReturnCode.PARMETER_ERROR, await player.Try(Result(99, "[]")));
        Assert.Equal(EReturnCode.PARMETER_ERROR, await player.Try(Result(99, """["nobody"]""")));
        Assert.Equal(EReturnCode.PARMETER_ERROR, await player.Try(Result(99, alone, """["k0101"]""")));
        // The refused reports must not have used up the battle. This one does, and the very same
        // report then fails.
        await player.Do<DBattleResult>(Result(99, alone));
        Assert.Equal(EReturnCode.RETURN_FAIL, await player.Try(Result(99, alone)));
    }

    [Fact]
    public async Task Beginning_again_finds_nothing_better()
    {
        using var player = await Adventure.Begin();
        player.Change<Progress>(progress => progress.Quests.AddRange([99, 2011, 2012, 2017, 2018]));
        // Gives the drops as text, so that two sets of them can be compared as a whole.
        async Task<string> Look(int quest) => Json.Write((await player.Do<DStartBattle>(new UStartBattle { QuestId = quest, MinusCount = false })).DropDic);

        var first = await Look(2018);
        // Beginning another quest in between must not make 2018 forget its drops, and ten rounds
        // make it unlikely that new ones are the same by chance.
        for (var look = 0; look < 10; look++)
        {
            await Look(2012);
            Assert.Equal(first, await Look(2018));
        }
    }

    [Fact]
    public async Task Monsters_guard_gear_of_their_levels_for_anybody_and_sometimes_good_one()
    {
        using var player = await Adventure.Begin();
        player.Change<Progress>(static progress => progress.Quests.Add(99));
        var gear = new List<Entity_Item.Param>();
        for (var battle = 0; battle < 150; battle++)
        {
            // What wasn't paid yet is shown again at the next start, as the test above demands.
            // Without clearing it, the 150 starts would show the same find over and over.
            player.Change<OpenBattle>(static battle => battle.Unpaid.Clear());
            var spoils = (await player.Do<DStartBattle>(new UStartBattle { QuestId = 2011, MinusCount = false })).DropDic!;
            gear.AddRange(spoils.Values.Select(item => Adventure.Tables.Item.Get(item)!).Where(VelmoraTableUtility.IsEquipment));
        }

        Assert.All(gear, static piece => Assert.InRange(piece.level, 1, 9));
        // Also demands at least 30 pieces of gear, since with fewer the upper bound falls below
        // ten and no count can pass.
        Assert.InRange(gear.Count(static piece => piece.color > 1), 10, gear.Count / 3);
        Assert.True(gear.DistinctBy(static piece => (piece.type, piece.job)).Count() > 12);               // a drop names ten things
    }

    /// <summary>
    /// A highest level of 0 stands for an island that must hold no gear at all.
    /// </summary>
    [Theory]
    [InlineData(3009, 0, 0)]
    [InlineData(3030, 50, 60)]
    public async Task Islands_beyond_the_story_hold_the_gear_that_it_never_reaches(int island, int lowest, int highest)
    {
        using var player = await Adventure.Begin();
        // Enters as won the quest that the table names in the island's quest_id, so that the
        // island can be begun without playing up to it.
        player.Change<Progress>(progress => progress.Quests.Add(Adventure.Tables.Quest.Get(island)!.quest_id));
        var gear = new List<Entity_Item.Param>();
        for (var battle = 0; battle < 30; battle++)
        {
            player.Change<OpenBattle>(static battle => battle.Unpaid.Clear());
            var spoils = (await player.Do<DStartBattle>(new UStartBattle { QuestId = island, MinusCount = false })).DropDic!;
            gear.AddRange(spoils.Values.Select(item => Adventure.Tables.Item.Get(item)!).Where(VelmoraTableUtility.IsEquipment));
        }

        // Needed beside the next check, which an empty list would pass: island 3030 must give gear
        // and 3009 none.
        Assert.Equal(highest > 0, gear.Count > 0);
        Assert.All(gear, piece => Assert.InRange(piece.level, lowest, highest));
    }

    [Fact]
    public async Task A_raid_is_reported_once_for_each_try()
    {
        using var player = await Adventure.Begin();
        Assert.Empty((await player.Do<DGetQuestCount>(new UGetQuestCount())).TeamList!);
        // No raid is listed until this quest is won, as the empty list above shows.
        player.Change<Progress>(progress => progress.Quests.Add(2607));
        var raid = (await player.Do<DGetQuestCount>(new UGetQuestCount())).TeamList![0];
        // Members are objects with a user_id here, not bare ids as in the report of a battle.
        var report = new UTeamResult { TeamId = raid.team_id, QuestId = raid.quest_id, MemberList = $$"""[{"user_id":"{{player.Uid}}"}]""", TotalDamage = 10 };
        Assert.Equal(EReturnCode.TEAM_QUEST_STATUS_FAILURE, await player.Try(report));
        await player.Do<DStartTeam>(new UStartTeam { TeamId = raid.team_id, QuestId = raid.quest_id });
        Assert.Equal(EReturnCode.RETURN_FAIL, await player.Try(report));                        // nobody wears it down in no time
        player.Fight();
        await player.Do<DTeamResult>(report);
        // One start allows one report; another needs a new start, as below.
        Assert.Equal(EReturnCode.TEAM_QUEST_STATUS_FAILURE, await player.Try(report));

        var settle = new UProcTeam { TeamId = raid.team_id, QuestId = raid.quest_id };
        Assert.Equal(EReturnCode.TEAM_QUEST_UNEND, await player.Try(settle));
        await player.Do<DStartTeam>(new UStartTeam { TeamId = raid.team_id, QuestId = raid.quest_id });
        player.Fight();
        // As much damage as an int can hold, so the boss falls with this report whatever the team
        // did before.
        await player.Do<DTeamResult>(new UTeamResult { TeamId = raid.team_id, QuestId = raid.quest_id, MemberList = report.MemberList,
            TotalDamage = int.MaxValue });
        var won = await player.Do<DProcTeam>(settle);
        Assert.Equal((30, 220, 3), (won.Coins!["diamondFree"], won.Exp, won.Level));
        Assert.Contains(raid.quest_id, won.QuestList!);
        // in case the player hasn't heard
        Assert.Contains((await player.Do<DGetQuestCount>(new UGetQuestCount())).TeamList!, quest => quest.team_id == raid.team_id);
        // A repeated settlement gives the same items and leaves experience and coins where they
        // were, so it tells of the pay again without paying twice. After that the raid is gone,
        // and a third one is refused.
        var again = await player.Do<DProcTeam>(settle);
        Assert.Equal(won.DiffItems, again.DiffItems);
        Assert.Equal((won.Exp, won.Coins["dragon"]), (again.Exp, again.Coins!["dragon"]));
        Assert.Equal(EReturnCode.TEAM_QUEST_UNEXECUTED, await player.Try(settle));
    }

    [Fact]
    public async Task A_team_wears_a_boss_down_in_three_days()
    {
        using var player = await Adventure.Begin();
        player.Change<Progress>(static progress => progress.Quests.Add(2607));
        async Task<TeamQuestData> Look() => (await player.Do<DGetQuestCount>(new UGetQuestCount())).TeamList![0];
        // What is left of the boss after the damage of the whole team, the player's included.
        static int Left(TeamQuestData quest) => quest.totalHp - quest.memberList.Sum(static member => member.damage);

        var begun = await Look();
        var (start, settle) = (new UStartTeam { TeamId = begun.team_id, QuestId = begun.quest_id },
            new UProcTeam { TeamId = begun.team_id, QuestId = begun.quest_id });
        // Here before is the raid as each day finds it: the first look on day one, later the look
        // taken after the night.
        for (var (day, before) = (1, begun); day <= 3; day++)
        {
            // Still the same raid, not over, and with one try used for each day gone by.
            Assert.Equal((begun.team_id, 0, day - 1), (before.team_id, before.status, before.count));
            // The reply to a start carries the damage that the team has done so far, not what is
            // left.
            Assert.Equal(Left(before), before.totalHp - (await player.Do<DStartTeam>(start)).TotalDamage);
            player.Fight();
            before = await Look();                              // the others don't wait
            // The player takes a ninth of the boss each day, a third in three days. The others
            // have to do the rest, and the check below wants more than a sixth from them in each
            // pause.
            var after = (await player.Do<DTeamResult>(new UTeamResult
            {
                TeamId = begun.team_id, QuestId = begun.quest_id, MemberList = $$"""[{"user_id":"{{player.Uid}}"}]""", TotalDamage = begun.totalHp / 9,
            })).ParseMainData();
            Assert.Equal(Left(before) - begun.totalHp / 9, Left(after));
            Assert.Equal(EReturnCode.TEAM_QUEST_UNEND, await player.Try(settle));

            player.Server.Clock.Pass(TimeSpan.FromHours(23.5));
            before = await Look();
            Assert.True(Left(before) < Left(after) - begun.totalHp / 6, "The others have done nothing since yesterday.");
            var others = before.memberList.FindAll(member => member.member_id != player.Uid);
            // The lower bound is what the boss has lost since the player's report. The members may
            // name more than that, but together no more than a third of the boss.
            Assert.InRange(others.Sum(static member => member.since_yesterday), Left(after) - Left(before), begun.totalHp / 3);
            Assert.All(others, static member => Assert.NotEmpty(member.words));
        }

        Assert.Equal((1, 0), ((await Look()).status, Left(await Look())));
        Assert.Contains(begun.quest_id, (await player.Do<DProcTeam>(settle)).QuestList!);
        // The first settlement leaves the raid in the list in case its reply was lost; only after
        // the second does the next raid take its place.
        await player.Do<DProcTeam>(settle);
        Assert.NotEqual(begun.team_id, (await Look()).team_id);             // the next one
    }

    [Fact]
    public async Task A_try_at_a_raid_that_nobody_fought_is_given_back()
    {
        using var player = await Adventure.Begin();
        player.Change<Progress>(static progress => progress.Quests.Add(2607));
        async Task<TeamQuestData> Look() => (await player.Do<DGetQuestCount>(new UGetQuestCount())).TeamList![0];
        var raid = await Look();
        // Starting alone uses no try, so two starts with no report between them still leave the
        // count at 0.
        for (var time = 0; time < 2; time++)                                // the first one breaks off
            await player.Do<DStartTeam>(new UStartTeam { TeamId = raid.team_id, QuestId = raid.quest_id });
        Assert.Equal(0, (await Look()).count);

        player.Server.Clock.Pass(TimeSpan.FromDays(4));                     // even when it is long over
        // The empty member list says that nobody fought. The report is accepted, but it uses no
        // try and its 1000 damage doesn't make the player a member of the raid. It does close the
        // start, so sending it again is refused.
        var nobody = new UTeamResult { TeamId = raid.team_id, QuestId = raid.quest_id, MemberList = "[]", TotalDamage = 1000 };
        await player.Do<DTeamResult>(nobody);
        Assert.Equal(EReturnCode.TEAM_QUEST_STATUS_FAILURE, await player.Try(nobody));
        var next = await Look();
        Assert.Equal((0, false), (next.count, next.memberList.Exists(member => member.member_id == player.Uid)));
    }

    [Fact]
    public async Task What_has_no_room_comes_by_mail()
    {
        using var player = await Adventure.Begin();
        await player.Do<DStartBattle>(new UStartBattle { QuestId = 99, MinusCount = false });
        // Fills the bag up to its limit only after the battle has begun, each sword taking an
        // entry of its own, so the loot finds no room when the victory is reported.
        player.Find(10001, Bag.MostEntries - (await player.Items()).Count);
        player.Fight();
        var won = await player.Do<DBattleResult>(new UBattleResult { QuestId = 99, DestroyField = "[]", MemberList = $"[\"{player.Uid}\"]", DeathList = "[]" });
        // The reply counts the three things as won although none of them could go into the bag;
        // the first mail has to hold the same ones.
        Assert.Equal(3, won.DiffItems!.Values.Sum());
        Assert.Equal(won.DiffItems, (await player.Do<DGetMessageList>(new UGetMessageList())).MessageList[0].reward_data["items"]);
    }

    [Fact]
    public async Task A_weapon_that_comes_by_mail_is_collected_once()
    {
        const int legend = 40156;
        using var player = await Adventure.Begin();
        async Task<int> Collected() => (await player.Do<DGetRecord>(new UGetRecord())).WeaposCollection!.star_6;
        await player.Do<DStartBattle>(new UStartBattle { QuestId = 99, MinusCount = false });
        // Replaces the loot that was drawn at the start, so that this weapon is sure to be won.
        player.Change<OpenBattle>(static battle => battle.Spoils = new() { [0] = legend });
        player.Find(10001, Bag.MostEntries - (await player.Items()).Count);
        player.Fight();
        await player.Do<DBattleResult>(new UBattleResult { QuestId = 99, DestroyField = "[]", MemberList = $"[\"{player.Uid}\"]", DeathList = "[]" });
        // Lying in the mail doesn't count as collected yet; the weapon counts when it is claimed,
        // and then just once.
        Assert.Equal(0, await Collected());

        // Makes room for the claim by taking out the swords that are free; one that is worn stays.
        player.Change<Bag>(static bag => bag.Items.RemoveAll(static item => item.item_id == 10001 && Bag.IsFree(item)));
        await player.Do<DClaimAllReward>(new UClaimAllReward());
        Assert.Equal(1, await Collected());
    }

    [Fact]
    public async Task Plays_run_out_until_six_in_the_morning()
    {
        using var player = await Adventure.Begin();
        await player.Win(99);
        for (var lost = 0; lost < 5; lost++)                    // whoever has never won may try as often as it takes
            await player.Do<DStartBattle>(new UStartBattle { QuestId = 2011, MinusCount = true });
        // Three victories use up the day. The five starts before the first of them took no play,
        // or these would be refused already.
        for (var play = 0; play < 3; play++)
            await player.Win(2011);
        Assert.Equal(EReturnCode.QUEST_COUNT_LIMIT, await player.Try(new UStartBattle { QuestId = 2011, MinusCount = true }));

        // An adventure begins at about noon, so 17.9 hours lead to a few minutes before six, and
        // 0.2 more to just after it.
        player.Server.Clock.Pass(TimeSpan.FromHours(17.9));
        Assert.Equal(EReturnCode.QUEST_COUNT_LIMIT, await player.Try(new UStartBattle { QuestId = 2011, MinusCount = true }));
        player.Server.Clock.Pass(TimeSpan.FromHours(0.2));
        await player.Do<DStartBattle>(new UStartBattle { QuestId = 2011, MinusCount = true });
        // Counts the start just made and nothing else; the three plays of the day before are gone.
        Assert.Equal(1, (await player.Do<DGetQuestCount>(new UGetQuestCount())).Main![2011]);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_win_is_paid_though_todays_plays_have_run_out_meanwhile(bool wasWonBefore)
    {
        using var player = await Adventure.Begin();
        player.Change<Progress>(progress => progress.Quests.AddRange(wasWonBefore ? [99, 2011] : [99]));
        await player.Do<DStartBattle>(new UStartBattle { QuestId = 2011, MinusCount = false });
        await player.Do<DGetQuestCount>(new UGetQuestCount());                                  // the day has begun
        // Has to follow the request that begins the day, so that the new day's counts don't take
        // its place. Three plays are as many as the quest allows, which the refusal at the end
        // confirms.
        player.Change<Today>(static today => today.Story[2011] = 3);
        player.Fight();
        var won = await player.Do<DBattleResult>(new UBattleResult
        {
            QuestId = 2011, DestroyField = "[]", MemberList = $"[\"{player.Uid}\"]", DeathList = "[]",
        });
        Assert.Contains(2011, won.QuestList!);
        Assert.Equal(EReturnCode.QUEST_COUNT_LIMIT, await player.Try(new UStartBattle { QuestId = 2011, MinusCount = false }));
    }

    [Fact]
    public async Task Veterans_find_little_with_weak_monsters_but_as_much_as_ever_in_a_new_round_and_all_of_it_suits_them()
    {
        using var player = await Adventure.Begin();
        // Adds up the experience of the table's rows as far as 50, which makes the player a
        // veteran without any fights.
        player.Change<Knight>(static knight => knight.Exp = Adventure.Tables.Character.param.Where(static row => row.id <= 50).Sum(static row => row.exp));
        player.Change<Progress>(static progress => (progress.Quests, progress.Story.score) = ([99, 2011], new() { [2011] = 1 }));
        async Task<List<Entity_Item.Param>> Find()
        {
            player.Change<OpenBattle>(static battle => battle.Unpaid.Clear());
            var finds = (await player.Do<DStartBattle>(new UStartBattle { QuestId = 2011, MinusCount = false })).DropDic!;
            return [.. finds.Values.Select(item => Adventure.Tables.Item.Get(item)!)];
        }

        for (var fight = 0; fight < 5; fight++)
            Assert.InRange((await Find()).Count, 0, 1);
        // The new Story has no score for 2011, although the quest stays among those won. That
        // alone has to bring the finds back from one at most to three.
        player.Change<Progress>(static progress => progress.Story = new() { round = 1 });
        var finds = await Find();
        Assert.Equal(3, finds.Count);
        // A beginner finds gear of levels 1 to 9 in this same quest, so the level has to follow
        // the player here and not the monsters.
        Assert.All(finds.Where(VelmoraTableUtility.IsEquipment), static piece => Assert.True(piece.level >= 50));
    }

    [Fact]
    public void A_day_in_all_towers_pays_about_forty_face()
    {
        var towers = new[] { 101, 102, 103 }.Select(static group => VelmoraTableUtility.GetQuestByGroup(Adventure.Tables.Quest, group));
        // The tries of a day stand in the row of a tower's first quest; they are multiplied by the
        // coins of all its quests and added up over the three towers.
        Assert.InRange(towers.Sum(static tower => tower[0].count * tower.Sum(static quest => quest.reward_coin_count)), 35, 45);
    }

    [Fact]
    public async Task A_tower_is_climbed_left_and_passed_over()
    {
        using var player = await Adventure.Begin();
        player.Change<Progress>(progress => progress.Quests.Add(2056));
        var tower = VelmoraTableUtility.GetQuestByGroup(Adventure.Tables.Quest, 101).ConvertAll(quest => quest.id);
        // Without a cleared quest the data is empty, as it is for the first step. Otherwise one
        // request both reports the quest just cleared and enters the next.
        UStartChallenge Go(int quest, int cleared = 0) =>
            new() { QuestId = quest, Data = cleared == 0 ? "{}" : $$"""{ "quest_id": {{cleared}}, "monster_num": 3 }""" };

        // A climb begins at the bottom, so the third quest can't be entered first.
        Assert.Equal(EReturnCode.CHALLENGE_NOTFOUND, await player.Try(Go(tower[2])));
        await player.Do<DStartChallenge>(Go(tower[0]));
        Assert.Equal(EReturnCode.CHALLENGE_NOTFOUND, await player.Try(new UChkChallenge()));                   // the party is still being chosen
        // From here on there is a climb that can be asked about; the -1 says that no quest of it
        // is cleared yet.
        await player.Do<DMinusQuestCount>(new UMinusQuestCount { QuestId = tower[0] });
        Assert.Equal(-1, (await player.Do<DChkChallenge>(new UChkChallenge())).ChallengeList![101]);
        // Each step reports the quest below as cleared and enters the next one, so after five
        // steps the player stands in tower[5] with tower[4] as the last one cleared.
        for (var step = 1; step < 6; step++)
        {
            Assert.Equal(EReturnCode.RETURN_FAIL, await player.Try(Go(tower[step], tower[step - 1])));         // nobody is up there in no time
            player.Fight();
            Assert.NotEmpty((await player.Do<DStartChallenge>(Go(tower[step], tower[step - 1]))).DropList);
        }
        // The climb has moved on, so the last step can't be sent a second time, and the refusal
        // leaves the climb where it was.
        Assert.Equal(EReturnCode.CHALLENGE_NOTFOUND, await player.Try(Go(tower[5], tower[4])));
        Assert.Equal(tower[4], (await player.Do<DChkChallenge>(new UChkChallenge())).ChallengeList![101]);

        var end = await player.Do<DChallengeResult>(new UChallengeResult { QuestId = tower[5], Data = $$"""{ "quest_id": {{tower[5]}}, "monster_num": 1 }""" });
        // Five cleared quests count 100 each, and the single monster beaten in the sixth adds one:
        // 501.
        Assert.Equal((tower[4], 501f), (end.Challenge![101].quest, end.Challenge[101].score));
        Assert.Equal(3, end.DiffCoins![(int)ItemCoinType.zel]);
        Assert.Equal(1, end.userQuestCount!.Challenge![101]);
        // The settlement is kept and told once more on request; after that there is no climb left
        // to ask about.
        Assert.Equal(end.DiffExp, (await player.Do<DChkChallenge>(new UChkChallenge())).Settled!.DiffExp);      // in case the player hasn't heard
        Assert.Equal(EReturnCode.CHALLENGE_NOTFOUND, await player.Try(new UChkChallenge()));

        var skip = new UChallengeClearResult { Group = 101, Number = 5 };
        await player.Do<DChallengeClearResult>(skip);
        // Passing five quests over leaves a climb open, as if the first five had just been cleared
        // on foot.
        Assert.Equal(tower[4], (await player.Do<DChkChallenge>(new UChkChallenge())).ChallengeList![101]);
        Assert.NotEmpty((await player.Do<DStartChallenge>(Go(tower[5]))).DropList);                             // the program ended before it showed them
        // This is still the try of the climb above; the one with the quests passed over is charged
        // only when it ends.
        Assert.Equal(1, await Tries());
        Assert.Equal(2, (await player.Do<DChallengeClearResult>(skip)).userQuestCount!.Challenge![101]);        // the first one costs its try
        player.Change<Progress>(progress => progress.Quests.Add(2158));
        // Beginning in another tower ends the open climb in this one and charges it. That is the
        // third try, and with it the day's limit is reached.
        await player.Do<DStartChallenge>(Go(VelmoraTableUtility.GetQuestByGroup(Adventure.Tables.Quest, 102)[0].id));
        Assert.Equal(3, await Tries());
        Assert.Equal(EReturnCode.QUEST_COUNT_LIMIT, await player.Try(skip));

        async Task<int> Tries() => (await player.Do<DGetQuestCount>(new UGetQuestCount())).Challenge![101];
    }

    /// <summary>Gives all quests of that tower.</summary>
    static List<int> ClearFiveOfATower(Adventure player)
    {
        var tower = VelmoraTableUtility.GetQuestByGroup(Adventure.Tables.Quest, 101).ConvertAll(quest => quest.id);
        player.Change<Progress>(progress =>
        {
            progress.Quests.Add(2056);
            // The same score that a climb gets for five cleared quests and no monster in the
            // sixth, 5 × 100.
            progress.Challenges[101] = new ChallengeData { quest = tower[4], score = 500 };
        });
        return tower;
    }

    [Fact]
    public async Task Whoever_passed_quests_over_and_stopped_has_all_climbs_on_the_next_day()
    {
        using var player = await Adventure.Begin();
        var tower = ClearFiveOfATower(player);
        async Task SkipAndStop()
        {
            await player.Do<DChallengeClearResult>(new UChallengeClearResult { Group = 101, Number = 5 });
            player.Server.Clock.Pass(TimeSpan.FromDays(1));
        }
        async Task<int> Tries() => (await player.Do<DGetQuestCount>(new UGetQuestCount())).Challenge![101];

        await SkipAndStop();
        Assert.Equal(EReturnCode.CHALLENGE_NOTFOUND, await player.Try(new UChkChallenge()));                   // nobody is sent back up
        await player.Do<DStartChallenge>(new UStartChallenge { QuestId = tower[0], Data = "{}" });
        await player.Do<DMinusQuestCount>(new UMinusQuestCount { QuestId = tower[0] });
        // Only the climb just begun is counted; the quests passed over yesterday must not cost a
        // try of today.
        Assert.Equal(1, await Tries());

        await SkipAndStop();
        var goesHome = new UChallengeResult { QuestId = tower[5], Data = $$"""{ "quest_id": {{tower[5]}}, "monster_num": 0 }""" };
        await player.Do<DChallengeResult>(goesHome);                                                            // it was past six in the morning
        // The result closes the climb of the day before, so today's count stays at zero.
        Assert.Equal(0, await Tries());

        await SkipAndStop();
        await player.Do<DChallengeClearResult>(new UChallengeClearResult { Group = 101, Number = 5 });
        await player.Do<DChallengeClearResult>(new UChallengeClearResult { Group = 101, Number = 5 });
        // Quests were passed over three times: yesterday's isn't charged to today, the first of
        // today is charged when the second takes its place, and the second is still open.
        Assert.Equal(1, await Tries());                                                                         // the first one of today
    }

    [Fact]
    public async Task Whoever_passed_quests_over_climbs_on_though_they_filled_the_bag_and_hears_of_their_pay_at_the_end()
    {
        using var player = await Adventure.Begin();
        var tower = ClearFiveOfATower(player);
        var passed = await player.Do<DChallengeClearResult>(new UChallengeClearResult { Group = 101, Number = 5 });
        // The bag is full before the climb goes on, and the start below must work all the same.
        player.Find(10001, Bag.MostEntries - (await player.Items()).Count);
        await player.Do<DStartChallenge>(new UStartChallenge { QuestId = tower[5], Data = "{}" });
        var end = await player.Do<DChallengeResult>(new UChallengeResult { QuestId = tower[5], Data = "{}" });
        // The empty data reports nothing more as cleared, so the pay is that of the five quests
        // passed over: the experience named then, and three zel as for five quests cleared on
        // foot.
        Assert.Equal((passed.DiffExp, 3), (end.DiffExp, end.DiffCoins![(int)ItemCoinType.zel]));
    }

    [Fact]
    public async Task Towers_give_no_bookmarks_to_veterans()
    {
        using var player = await Adventure.Begin();
        ClearFiveOfATower(player);
        player.Change<Knight>(static knight => knight.Exp = 1_000_000);
        for (var day = 0; day < 3; day++)
        {
            var passed = await player.Do<DChallengeClearResult>(new UChallengeClearResult { Group = 101, Number = 5 });
            Assert.All(passed.DiffItems!.Keys, static item => Assert.Contains(item, (string[])["19015", "27005"]));
            // The check before it would pass for a reward with no items at all.
            Assert.NotEmpty(passed.DiffItems);
            player.Server.Clock.Pass(TimeSpan.FromDays(1));
        }
    }

    [Fact]
    public async Task Passing_quests_over_keeps_how_far_the_climb_before_it_came()
    {
        using var player = await Adventure.Begin();
        var tower = ClearFiveOfATower(player);
        // An open climb in the seventh quest means that six are cleared, one more than the five
        // that ClearFiveOfATower recorded.
        player.Change<OpenClimb>(climb => (climb.Quest, climb.IsCounted) = (tower[6], true));
        await player.Do<DChallengeClearResult>(new UChallengeClearResult { Group = 101, Number = 5 });
        // Passing over puts a new climb in the place of the open one, so the sixth quest has to
        // reach the record first; otherwise tower[4] would still stand here.
        Assert.Equal(tower[5], (await player.Do<DGetRecord>(new UGetRecord())).Challenge[101].quest);
    }
}
