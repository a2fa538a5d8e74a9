using System.Globalization;
using System.Text.RegularExpressions;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Server.Tests;

/// <summary>The machine's clock is wrong for one start of the game and right again at the next: nothing is lost that the player had, paid for or got meanwhile.</summary>
public sealed class WrongClockTests : IDisposable
{
    const int Month = 201, Week = 202, MonthNpc = 1220, WeekNpc = 1221, Tower = 101, Soup = 17006;

    Adventure _player = null!;
    string _friend = "";

    int Now => (int)_player.Server.Clock.GetUtcNow().ToUnixTimeSeconds();

    public void Dispose() => _player.Dispose();

    /// <summary>What the game asks for whenever it starts.</summary>
    async Task SignIn()
    {
        await _player.Do<DSceneLogin>(new USceneLogin());
        await _player.Do<DSceneBar>(new USceneBar());
        await _player.Do<DSceneFriend>(new USceneFriend());
        await _player.Do<DGetMallList>(new UGetMallList());
        await _player.Try(new UChkChallenge());
        await _player.Try(new UChkPvp());
    }

    async Task BeginWithPossessions()
    {
        _player = await Adventure.Begin();
        _friend = (await _player.Order())[0].user_id;
        _player.Change<Knight>(static knight => knight.Exp = 50_000);
        _player.Change<Purse>(static purse => purse.Add(ItemCoinType.money, 10_000));
        _player.Change<Order>(order => order.Members[_friend].Presents = [new() { uid = "a", item_id = Soup, amount = 1, obtainTime = Now, deadline = Now + 7 * 86_400 }]);
        _player.Change<ArenaTeam>(team => (team.Score, team.Season) = (400, DateOnly.FromDateTime(_player.Server.Clock.GetUtcNow().DateTime).DayNumber / 30));
        _player.Change<Progress>(static progress =>
        {
            progress.Quests.AddRange([2056, 2068]);
            progress.Challenges[Tower] = new ChallengeData { quest = 4005, score = 500 };
        });
        foreach (var (item, amount) in new[] { (24001, 2), (19001, 12), (19002, 8), (27001, 2), (17007, 3) })
            _player.Find(item, amount);
        await _player.Do<DCdkey>(new UCdkey { Serial_Number = "湯還熱" });
        await _player.Buy(Month);
        await Forge();
        await SignIn();
    }

    async Task Forge()
    {
        _player.Find(24001);
        foreach (var (item, amount) in new[] { (19001, 3), (19002, 2), (27001, 1) })
            _player.Find(item, amount);
        var plan = (await _player.Items()).Find(static item => item.item_id == 24001)!.uid;
        await _player.Do<DFurnaceForging>(new UFurnaceForging { Seat_Uid = 0, Item_Uid = plan });
    }

    /// <summary>Nothing lasts longer than a letter. Since when a fight goes on doesn't matter once the clock has been set back, nor when a comment was written.</summary>
    async Task AssertNoTimeLiesTooFarAhead()
    {
        string[] harmless = ["Began", "TryBegan", "MatchBegan", "time", nameof(WrongClock.Before)];
        var kept = (await _player.Send(new UGetVip(), "look")).Kept;
        Assert.All(Regex.Matches(kept, "\"([^\"]+)\":(\\d{10})\\b").Where(time => !harmless.Contains(time.Groups[1].Value)),
            time => Assert.True(int.Parse(time.Groups[2].Value, CultureInfo.InvariantCulture) <= Now + 30 * 86_400, time.Value));
    }

    async Task<EReturnCode> GiveAFlower() => await _player.Try(new USendGift { UID = _friend, Item_Uid = _player.Find(17007)[0] });

    [Theory]
    [InlineData(40)]
    [InlineData(365)]
    [InlineData(-40)]
    [InlineData(-9_000)]                                                        // its battery is empty
    [InlineData(40, 365)]                                                       // one after the other
    public async Task Everything_is_there_when_the_clock_is_right_again(params int[] jumps)
    {
        await BeginWithPossessions();
        foreach (var (days, code) in jumps.Zip(["去去就回", "GOUGOU"]))
        {
            _player.Server.Clock.Pass(TimeSpan.FromDays(days));
            await SignIn();
            await _player.Buy(Week);
            await _player.Do<DCdkey>(new UCdkey { Serial_Number = code });
            await _player.Do<DChallengeClearResult>(new UChallengeClearResult { Group = Tower, Number = 5 });
            Assert.Equal(EReturnCode.RETURN_SUCCESS, await GiveAFlower());
            _player.Server.Clock.Pass(TimeSpan.FromMinutes(10));
            await _player.Do<DFurnaceGetForging>(new UFurnaceGetForging { Seat_Uid = 0 });
            await Forge();

            _player.Server.Clock.Pass(TimeSpan.FromDays(-days));
            await SignIn();
        }

        await AssertNoTimeLiesTooFarAhead();
        var letters = (await _player.Do<DGetMessageList>(new UGetMessageList())).MessageList;
        foreach (var subject in (string[])["暗號正確", "這句話很重"])
            Assert.Contains(letters, letter => letter.subject == subject && letter.status == MailStatus.Unread);
        Assert.All(letters, letter => Assert.InRange(letter.deadline, Now + 1, Now + 30 * 86_400));
        Assert.Equal(0, (await _player.Do<DGetQuestCount>(new UGetQuestCount())).Challenge![Tower]);
        Assert.InRange((await _player.Do<DGetPvpData>(new UGetPvpData())).Score, 400, 500);
        Assert.Contains((await _player.Do<DReceiveGift>(new UReceiveGift { UID = _friend })).ParseMainData(), static present => present.item_id == Soup);

        for (var day = 0; day < 7; day++)
        {
            await _player.Do<DGetNpcGift>(new UGetNpcGift { Npc_Id = MonthNpc });
            await _player.Do<DGetNpcGift>(new UGetNpcGift { Npc_Id = WeekNpc });
            _player.Server.Clock.Pass(TimeSpan.FromDays(1));
        }
        await _player.Do<DFurnaceGetForging>(new UFurnaceGetForging { Seat_Uid = 0 });
        Assert.Equal(EReturnCode.RETURN_SUCCESS, await GiveAFlower());
        await _player.Buy(Week);
    }

    [Fact]
    public async Task A_contract_that_ran_and_the_same_one_bought_meanwhile_give_all_their_gifts()
    {
        _player = await Adventure.Begin();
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
            Assert.Equal(EReturnCode.REPEAT_OPERATION, await _player.Try(new UGetNpcGift { Npc_Id = WeekNpc }));
            _player.Server.Clock.Pass(TimeSpan.FromDays(1));
        }
        Assert.Equal(first + (6 + 7) * 40, last);
        Assert.Empty((await _player.Knight()).Contract!);
    }
}
