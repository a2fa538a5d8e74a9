/*
 * Moves the server's clock far ahead, far back or by a few hours, lets the player act there, moves
 * it back and checks that possessions, contracts, letters and daily limits still fit the right
 * time. Each test first assigns _player, which the helpers and Dispose use, and then alternates
 * Clock.Pass with SignIn, since signing in is what shows the new time to the server as a starting
 * game would. Try hands back the return code for the cases where a refusal is expected or doesn't
 * matter.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Server.Tests;

/// <summary>The machine's clock is wrong for one start of the game and right again at the next: all that the player had, paid for or got is there.</summary>
public sealed class WrongClockTests : IDisposable
{
    const int Month = 201, Week = 202, ForLife = 203, MonthNpc = 1220, WeekNpc = 1221, ForLifeNpc = 1222, Tower = 101, Soup = 17006;

    Adventure _player = null!;
    string _friend = "";

    /// <summary>
    /// Read only while the clock is right: 27,000 days ahead is the year 2099, and an int of
    /// seconds ends in 2038.
    /// </summary>
    int Now => (int)_player.Server.Clock.GetUtcNow().ToUnixTimeSeconds();

    public void Dispose() => _player.Dispose();

    /// <summary>What the game asks for whenever it starts.</summary>
    async Task SignIn()
    {
        await _player.Do<DSceneLogin>(new USceneLogin());
        await _player.Do<DSceneBar>(new USceneBar());
        await _player.Do<DSceneFriend>(new USceneFriend());
        await _player.Do<DGetMallList>(new UGetMallList());
        // The codes of these two are dropped, so a refusal here doesn't fail a test.
        await _player.Try(new UChkChallenge());
        await _player.Try(new UChkPvp());
    }

    /// <summary>
    /// Must run before GiveAFlower, which needs _friend, and while the clock is still right,
    /// because the deadline and the season are reckoned from it.
    /// </summary>
    async Task BeginWithPossessions()
    {
        _player = await Adventure.Begin();
        _player.Server.Clock.Pass(TimeSpan.FromHours(8));                       // an evening: days begin at six in the morning
        _friend = (await _player.Order())[0].user_id;
        _player.Change<Knight>(static knight => knight.Exp = 50_000);
        _player.Change<Purse>(static purse => purse.Add(ItemCoinType.money, 10_000));
        // It lasts seven days, so a jump of 40 passes its deadline; it must still be there to
        // receive after the return.
        var present = new DeadlineItemData { uid = "a", item_id = Soup, amount = 1, obtainTime = Now, deadline = Now + 7 * 86_400 };
        _player.Change<Order>(order => order.Members[_friend].Presents = [present]);
        // A season is a block of thirty days. 5 January 2026 has day number 739,620 = 24,654 * 30,
        // so it is the first day of season 24,654.
        _player.Change<ArenaTeam>(team => (team.Score, team.Season) = (400, DateOnly.FromDateTime(_player.Server.Clock.GetUtcNow().DateTime).DayNumber / 30));
        _player.Change<Progress>(static progress =>
        {
            progress.Quests.AddRange([2056, 2068, 2607]);
            progress.Challenges[Tower] = new ChallengeData { quest = 4005, score = 500 };
        });
        foreach (var (item, amount) in new[] { (24001, 2), (19001, 12), (19002, 8), (27001, 2), (17007, 3) })
            _player.Find(item, amount);
        await _player.Do<DCdkey>(new UCdkey { Serial_Number = "湯還熱" });
        await _player.Buy(Month);
        // This forging is begun by the right clock and collected by the wrong one.
        await Forge();
        await SignIn();
    }

    /// <summary>
    /// Occupies seat 0, so each further call comes after a collection. It finds its own plan and
    /// materials, and stock can't run out between rounds.
    /// </summary>
    async Task Forge()
    {
        _player.Find(24001);
        foreach (var (item, amount) in new[] { (19001, 3), (19002, 2), (27001, 1) })
            _player.Find(item, amount);
        // The request names the plan by its uid, not by its item_id, so the uid is looked up
        // first.
        var plan = (await _player.Items()).Find(static item => item.item_id == 24001)!.uid;
        await _player.Do<DFurnaceForging>(new UFurnaceForging { Seat_Uid = 0, Item_Uid = plan });
    }

    /// <summary>Nothing lasts longer than a letter. When a fight began or a comment was written doesn't matter any more.</summary>
    async Task AssertNoTimeLiesTooFarAhead()
    {
        string[] harmless = ["Began", "TryBegan", "MatchBegan", "time", nameof(WrongClock.Before)];
        var kept = (await _player.Send(new UGetVip(), "look")).Kept;
        // Ten digits are seconds from September 2001 on; shorter numbers, such as amounts, are
        // passed over. A time beyond 2,147,483,647 already fails in int.Parse, which also fails
        // the test.
        Assert.All(Regex.Matches(kept, "\"([^\"]+)\":(\\d{10})\\b").Where(time => !harmless.Contains(time.Groups[1].Value)),
            time => Assert.True(int.Parse(time.Groups[2].Value, CultureInfo.InvariantCulture) <= Now + 30 * 86_400, time.Value));
    }

    /// <summary>
    /// Finds a fresh flower for each call, so a refusal can't come from having used up the last
    /// one.
    /// </summary>
    async Task<EReturnCode> GiveAFlower() => await _player.Try(new USendGift { UID = _friend, Item_Uid = _player.Find(17007)[0] });

    /// <summary>
    /// Each row is a list of jumps in days, and each jump is taken back before the next begins.
    /// What is bought, redeemed, cleared, given and forged under the wrong clock must count under
    /// the right one.
    /// </summary>
    [Theory]
    [InlineData(40)]
    [InlineData(365)]
    [InlineData(-40)]
    [InlineData(-9_000)]                                                        // its battery is empty
    [InlineData(27_000)]                                                        // beyond the seconds that fit
    [InlineData(40, 365)]                                                       // one after the other
    public async Task Everything_is_there_when_the_clock_is_right_again(params int[] jumps)
    {
        await BeginWithPossessions();
        // Zip ends with the shorter list: one jump redeems only the first code, two jumps redeem
        // both, so no code is used twice.
        foreach (var (days, code) in jumps.Zip(["去去就回", "GOUGOU"]))
        {
            _player.Server.Clock.Pass(TimeSpan.FromDays(days));
            await SignIn();
            await _player.Buy(Week);
            await _player.Do<DCdkey>(new UCdkey { Serial_Number = code });
            await _player.Do<DChallengeClearResult>(new UChallengeClearResult { Group = Tower, Number = 5 });
            Assert.Equal(EReturnCode.RETURN_SUCCESS, await GiveAFlower());
            // For -40 the forging began forty days ahead of this clock, yet it must be ready after
            // ten minutes.
            _player.Server.Clock.Pass(TimeSpan.FromMinutes(10));
            await _player.Do<DFurnaceGetForging>(new UFurnaceGetForging { Seat_Uid = 0 });
            // The reverse case: begun by the wrong clock and collected by the right one, after the
            // last round only at the end of the seven days below.
            await Forge();

            // Takes back the days but not the ten minutes, so the clock ends slightly later than
            // it began.
            _player.Server.Clock.Pass(TimeSpan.FromDays(-days));
            await SignIn();
        }

        await AssertNoTimeLiesTooFarAhead();
        var letters = (await _player.Do<DGetMessageList>(new UGetMessageList())).MessageList;
        foreach (var subject in (string[])["暗號正確", "這句話很重"])
            Assert.Contains(letters, letter => letter.subject == subject && letter.status == MailStatus.Unread);
        // A deadline reckoned from a clock that was ahead would lie above this range, one from a
        // clock that was behind below it.
        Assert.All(letters, letter => Assert.InRange(letter.deadline, Now + 1, Now + 30 * 86_400));
        Assert.Equal(0, (await _player.Do<DGetQuestCount>(new UGetQuestCount())).Challenge![Tower]);
        // The score began at 400; a season closed by a jump must not have cost any of it.
        Assert.InRange((await _player.Do<DGetPvpData>(new UGetPvpData())).Score, 400, 500);
        Assert.Contains((await _player.Do<DReceiveGift>(new UReceiveGift { UID = _friend })).ParseMainData(), static present => present.item_id == Soup);

        // Both contracts must give on seven days running, whichever clock they were bought by.
        for (var day = 0; day < 7; day++)
        {
            await _player.Do<DGetNpcGift>(new UGetNpcGift { Npc_Id = MonthNpc });
            await _player.Do<DGetNpcGift>(new UGetNpcGift { Npc_Id = WeekNpc });
            _player.Server.Clock.Pass(TimeSpan.FromDays(1));
        }
        await _player.Do<DFurnaceGetForging>(new UFurnaceGetForging { Seat_Uid = 0 });
        Assert.Equal(EReturnCode.RETURN_SUCCESS, await GiveAFlower());
        await _player.Buy(Week);

        // 7 + 25 = 32 days, more than the thirty of a season. Single also fails on a second
        // letter, such as one for a season that ended only by the wrong clock.
        _player.Server.Clock.Pass(TimeSpan.FromDays(25));                       // the arena's season has ended, and paid once
        await SignIn();
        _player.Change<Mailbox>(static box => Assert.Single(box.Mails.Values, static letter => letter.subject.StartsWith("不服場", StringComparison.Ordinal)));
    }

    /// <summary>The machine has asked the network for the time.</summary>
    [Fact]
    public async Task A_fight_is_won_though_the_clock_was_set_back_in_the_middle()
    {
        _player = await Adventure.Begin();
        await _player.Do<DStartBattle>(new UStartBattle { QuestId = 99, MinusCount = false });
        // The result now arrives with a time eight hours before the start of the fight.
        _player.Server.Clock.Pass(TimeSpan.FromHours(-8));
        await _player.Do<DBattleResult>(new UBattleResult { QuestId = 99, DestroyField = "[]", MemberList = $"[\"{_player.Uid}\"]", DeathList = "[]" });
    }

    /// <summary>
    /// The week's contract is bought today and again a year ahead. After the return both run at
    /// once and are shown as one.
    /// </summary>
    [Fact]
    public async Task A_contract_that_ran_and_the_same_one_bought_meanwhile_give_all_their_gifts()
    {
        _player = await Adventure.Begin();
        // Returns the balance after the gift, not the gift itself, so the last value holds the sum
        // of all.
        async Task<int> Take() => (await _player.Do<DGetNpcGift>(new UGetNpcGift { Npc_Id = WeekNpc })).Coins!["diamondFree"];
        await _player.Buy(Week);
        var first = await Take();
        _player.Server.Clock.Pass(TimeSpan.FromDays(365));
        await SignIn();
        await _player.Buy(Week);
        _player.Server.Clock.Pass(TimeSpan.FromDays(-365));

        var shown = Assert.Single((await _player.Knight()).Contract!);
        Assert.Equal(0, shown.daily_reward_list[0]);                            // the one with something to take
        var last = 0;
        for (var day = 0; day < 7; day++)
        {
            last = await Take();
            // One take a day has to bring what both contracts owe, as a second is refused.
            Assert.Equal(EReturnCode.REPEAT_OPERATION, await _player.Try(new UGetNpcGift { Npc_Id = WeekNpc }));
            _player.Server.Clock.Pass(TimeSpan.FromDays(1));
        }
        // The first contract has six gifts left and the second all seven: 13 * 40 = 520 above the
        // first balance.
        Assert.Equal(first + (6 + 7) * 40, last);
        Assert.Empty((await _player.Knight()).Contract!);
    }

    /// <summary>At midnight of its first day a clock without a battery begins anew, and the game's day ends at six.</summary>
    [Fact]
    public async Task Whoever_plays_all_night_with_a_wrong_clock_loses_nothing()
    {
        _player = await Adventure.GoOn("1.0.0", TimeSpan.FromHours(27));
        // The four steps add up to -0.1 hours, so the last sign-in lies six minutes before the
        // first.
        var right = TimeSpan.FromDays(9_000) - TimeSpan.FromHours(20.1);                                        // it was a little fast before
        foreach (var time in new[] { TimeSpan.Zero, TimeSpan.FromDays(-9_000), TimeSpan.FromHours(20), right })
        {
            _player.Server.Clock.Pass(time);
            await SignIn();
        }
        // Nothing is bought in this test, so both contracts were there from the beginning.
        Assert.Equal(2, (await _player.Knight()).Contract!.Count);
        Assert.Contains((await _player.Do<DGetMessageList>(new UGetMessageList())).MessageList, static letter => letter.subject == "勾！");
        Assert.Equal(3, (await _player.Do<DReceiveMessage>(new UReceiveMessage { FriendId = "k0101" })).NewMsgList!.Count);
    }

    [Fact]
    public async Task A_contract_that_gave_everything_does_not_come_back_and_keep_the_next_one_away()
    {
        _player = await Adventure.Begin();
        await _player.Buy(Week);
        for (var day = 0; day < 7; day++)
        {
            await _player.Do<DGetNpcGift>(new UGetNpcGift { Npc_Id = WeekNpc });
            _player.Server.Clock.Pass(TimeSpan.FromDays(1));
        }
        // Going back puts the clock before the contract was bought, where its seven days could
        // seem to lie ahead again; the two steps cancel out.
        foreach (var days in new[] { -9_000, 9_000 })
        {
            _player.Server.Clock.Pass(TimeSpan.FromDays(days));
            await SignIn();
        }
        Assert.Empty((await _player.Knight()).Contract!);
        // The purchase must go through, which a revived contract would prevent.
        await _player.Buy(Week);
    }

    /// <summary>Another system on the same machine keeps its clock by another zone.</summary>
    [Theory]
    [InlineData(-8)]
    [InlineData(20)]
    public async Task A_few_hours_neither_cost_a_day_nor_bring_one_twice(int hours)
    {
        _player = await Adventure.Begin();
        await _player.Buy(Week);
        await _player.Buy(ForLife);
        var daily = await _player.Try(new UGetNpcGift { Npc_Id = ForLifeNpc });
        // From noon, -8 leads to 04:00, still the day before as days begin at six, and 20 leads to
        // 08:00 of the next day. Only the last answer is kept: back at noon the day's gift has
        // been given already.
        foreach (var time in new[] { hours, -hours })
        {
            _player.Server.Clock.Pass(TimeSpan.FromHours(time));
            await SignIn();
            daily = await _player.Try(new UGetNpcGift { Npc_Id = ForLifeNpc });
        }
        Assert.Equal(EReturnCode.REPEAT_OPERATION, daily);
        for (var day = 0; day < 7; day++)
        {
            await _player.Do<DGetNpcGift>(new UGetNpcGift { Npc_Id = WeekNpc });
            _player.Server.Clock.Pass(TimeSpan.FromDays(1));
            await SignIn();
        }
        // For 20 hours the next morning is reached twice, but its letter may come only once, so
        // both rows end with eight.
        Assert.Equal(1 + 7, (await _player.Do<DGetMessageList>(new UGetMessageList())).MessageList.Count);      // the welcome, and one each morning
    }
}
