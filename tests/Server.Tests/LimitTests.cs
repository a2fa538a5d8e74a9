/*
 * Goes past prices and limits on purpose and checks that the server refuses with the right code,
 * then stays just inside them and checks that it agrees. Each test begins with a new player, whose
 * state is set through Change or Find. Time is moved by the server's own clock, so hours and days
 * pass at once. Amounts that come after a refusal also show that the refused request took nothing.
 */
using Velmora.Protocol;
using Xunit;

namespace Velmora.Server.Tests;

/// <summary>Prices and limits that the game's screens keep, too. The server does not rely on them.</summary>
public class LimitTests
{
    [Fact]
    public async Task Things_are_sold_by_the_piece_all_that_were_chosen_or_none()
    {
        const int plan = 24001;
        using var player = await Adventure.Begin();
        string plans = player.Find(plan, 5)[0], stones = player.Find(27001, 5)[0];
        // Three plans come first and the stones vary, so a sale that fails at the stones would
        // show if the plans had already gone.
        USellItem Sell(int stonesToo) => new()
        {
            SellList = [new() { uid = plans, item_id = plan, amount = 3 }, new() { uid = stones, item_id = 27001, amount = stonesToo }],
        };

        await player.Do<DLockItem>(new ULockItem { ItemUid = stones, LockType = true });
        Assert.Equal(EReturnCode.INVENTORY_ITEM_TYPE_ERROR, await player.Try(Sell(1)));
        await player.Do<DLockItem>(new ULockItem { ItemUid = stones, LockType = false });
        Assert.Equal(EReturnCode.NOT_ENOUGH_ITEM_ERROR, await player.Try(Sell(6)));
        var worth = 3 * Adventure.Tables.Item.Get(plan)!.des_count + 2 * Adventure.Tables.Item.Get(27001)!.des_count;
        Assert.Equal(worth, (await player.Do<DSellItem>(Sell(2))).Coins!["money"]);
        // 5 - 3 = 2 plans and 5 - 2 = 3 stones. Had one of the refused sales taken anything, fewer
        // would be left.
        Assert.Equal([2, 3], (await player.Items()).FindAll(item => item.uid == plans || item.uid == stones).Select(static item => item.amount));
    }

    [Fact]
    public async Task Beans_grow_up_to_a_height_and_none_that_is_locked_is_planted()
    {
        const int cleverness = 2;
        using var player = await Adventure.Begin(EJob.mage);
        var tables = Adventure.Tables;
        // A hundred beans make one point, so this is the number from the job's starting value up
        // to the maximum. Rounding matters: the float difference may lie a little below the whole
        // number, and a plain cast would then lose a bean.
        var most = (int)MathF.Round((VelmoraTableUtility.GetValue(tables.Parameter, "ATTRIBUTE_MAX") - tables.Job.Get((int)EJob.mage)!.matk) * 100);
        // One more than can be planted, so that the refusals below come from the height and not
        // from a lack of beans.
        var beans = player.Find(VelmoraTableUtility.GetByType(tables.Item, (int)ItemType.ATTRIBUTE_STONE)[cleverness - 1].id, most + 1)[0];
        UAttributesUpgrade Plant(int amount) => new() { Attribute_ID = cleverness, Amount = amount };

        await player.Do<DLockItem>(new ULockItem { ItemUid = beans, LockType = true });
        // Locked beans count as if the player didn't have them.
        Assert.Equal(EReturnCode.NOT_ENOUGH_ITEM_ERROR, await player.Try(Plant(1)));
        await player.Do<DLockItem>(new ULockItem { ItemUid = beans, LockType = false });
        Assert.Equal(EReturnCode.ATTRIBUTE_MAX_ERROR, await player.Try(Plant(most + 1)));
        Assert.Equal(1, Assert.Single((await player.Do<DAttributesUpgrade>(Plant(most))).Items!).amount);
        // One bean is left over, yet the height is reached.
        Assert.Equal(EReturnCode.ATTRIBUTE_MAX_ERROR, await player.Try(Plant(1)));
    }

    [Fact]
    public async Task What_members_stored_is_taken_once()
    {
        using var player = await Adventure.Begin();
        player.Change<Knight>(static knight => knight.Vault = [new() { user_id = "k0101", exp = 300 }, new() { user_id = "k0201", exp = 200 }]);
        // 300 + 200 = 500 the first time. The second request succeeds as well but finds the vault
        // empty, so the total stays at 500.
        for (var time = 0; time < 2; time++)
            Assert.Equal(500, (await player.Do<DReceiveExp>(new UReceiveExp())).Exp);
    }

    [Fact]
    public async Task A_hero_has_five_stories_every_four_hours_and_one_stands_by()
    {
        using var player = await Adventure.Begin();
        // The player knows both heroes, so when the two are refused together below, it is for
        // their number.
        player.Change<Progress>(static progress => progress.Heroes = new() { [101] = new() { level = 1 }, [102] = new() { level = 1 } });
        async Task<int> Talk() => (await player.Do<DUpdateNpcExp>(new UUpdateNpcExp { GroupID = 101 })).NpcExp;
        // Each talk brings 10 up to the fifth, which makes 50. The sixth and seventh are answered
        // without an error but add nothing.
        for (var talk = 1; talk <= 7; talk++)
            Assert.Equal(Math.Min(talk, 5) * 10, await Talk());
        player.Server.Clock.Pass(TimeSpan.FromHours(4));
        Assert.Equal(60, await Talk());
        player.Change<Progress>(static progress => progress.Heroes[101].exp = 1495);
        // 1495 + 10 would be 1505, and the sum stops at 1500. These are the second and third talks
        // since the four hours passed, so the limit of five is not what stops them.
        Assert.Equal((1500, 1500), (await Talk(), await Talk()));                       // nobody is a closer friend than that

        Assert.Equal(EReturnCode.PARMETER_ERROR, await player.Try(new UUpdateJoinBattle { JoinBattle = "[101,102]" }));
        Assert.Equal(EReturnCode.PARMETER_ERROR, await player.Try(new UUpdateJoinBattle { JoinBattle = "[103]" }));         // whom the player doesn't know
        await player.Do<DUpdateJoinBattle>(new UUpdateJoinBattle { JoinBattle = "[102]" });
    }

    [Fact]
    public async Task A_blessing_can_be_had_again_when_it_has_passed()
    {
        using var player = await Adventure.Begin();
        var bless = new UGetNpcBuff { Npc_Id = 1406 };
        await player.Do<DGetNpcBuff>(bless);
        Assert.Equal(EReturnCode.REPEAT_OPERATION, await player.Try(bless));
        player.Server.Clock.Pass(TimeSpan.FromHours(4));
        // The old blessing has run out and must not be listed beside the new one.
        Assert.Single((await player.Do<DGetNpcBuff>(bless)).BuffList!);
    }

    [Fact]
    public async Task Other_guests_cost_beginners_time_and_everybody_else_diamonds()
    {
        using var player = await Adventure.Begin();
        var others = new URecommendPlayer { AreaId = "s022", Refresh = true };
        // Six refreshes are free for a beginner; the seventh has to wait half an hour.
        for (var round = 0; round < 6; round++)
            await player.Do<DRecommendPlayer>(others);
        Assert.Equal(EReturnCode.TIME_ERROR, await player.Try(others));
        player.Server.Clock.Pass(TimeSpan.FromMinutes(30));
        await player.Do<DRecommendPlayer>(others);
        // Now the last refresh lies in the future. After one more request and half an hour, a
        // refresh must be granted again; waiting for the old time to come round would take three
        // and a half hours.
        player.Server.Clock.Pass(TimeSpan.FromHours(-3));                       // it was wrong
        await player.Do<DGetQuestCount>(new UGetQuestCount());
        player.Server.Clock.Pass(TimeSpan.FromMinutes(30));
        await player.Do<DRecommendPlayer>(others);

        // With this experience the player is no beginner any more. The first refresh of the day is
        // free and leaves 150, the second costs 100 and leaves 50, and the third can't be paid.
        player.Change<Knight>(static knight => knight.Exp = 200_000);
        player.Change<Purse>(static purse => purse.Add(ItemCoinType.diamondFree, 150));
        player.Server.Clock.Pass(TimeSpan.FromDays(1));
        Assert.Equal(150, (await player.Do<DRecommendPlayer>(others)).Coins!["diamondFree"]);
        Assert.Equal(50, (await player.Do<DRecommendPlayer>(others)).Coins!["diamondFree"]);
        Assert.Equal(EReturnCode.NOT_ENOUGH_COIN, await player.Try(others));
    }

    [Fact]
    public async Task The_order_has_as_many_places_as_the_player_is_worth()
    {
        using var player = await Adventure.Begin();
        // Members already in the order are left out, so each invitation goes to somebody new. The
        // list is made at once and keeps the seventh stranger the same through the whole test.
        var strangers = Cast.All.Select(static knight => knight.id).Except((await player.Order()).Select(static member => member.user_id)).ToList();
        foreach (var stranger in strangers.Take(6))
            await player.Do<DSendInvitation>(new USendInvitation { UID = stranger });
        Assert.Equal(EReturnCode.NOTFIND_NOTFRIEND, await player.Try(new USendInvitation { UID = strangers[6] }));
        // An invitation to the player is written straight into the state, to show that accepting
        // one is held to the same number of places as sending one.
        player.Change<Order>(order => order.Invitations.Add(strangers[6]));
        Assert.Equal(EReturnCode.NOTFIND_NOTFRIEND, await player.Try(new UReplyInvitation { UID = strangers[6], Type = 0 }));
        // The zel raises what the player is worth and so makes room. The same reply then succeeds,
        // so the refusal before it has left the invitation in place.
        player.Change<Purse>(static purse => purse.Add(ItemCoinType.zel, 400));
        await player.Do<DReplyInvitation>(new UReplyInvitation { UID = strangers[6], Type = 0 });
    }

    [Fact]
    public async Task More_fights_in_the_arena_cost_more_each_time()
    {
        using var player = await Adventure.Begin();
        player.Change<Purse>(static purse => purse.Add(ItemCoinType.diamondFree, 100));
        // The first reset costs 30 and the second 60, so of 100 diamonds 70 and then 10 are left,
        // too few for a third.
        Assert.Equal(70, (await player.Do<DResetPvp>(new UResetPvp())).Coins!["diamondFree"]);
        Assert.Equal(10, (await player.Do<DResetPvp>(new UResetPvp())).Coins!["diamondFree"]);
        Assert.Equal(EReturnCode.NOT_ENOUGH_COIN, await player.Try(new UResetPvp()));
    }

    [Fact]
    public async Task The_story_begins_again_once()
    {
        using var player = await Adventure.Begin();
        // Gives every quest of type 2 a score, as if the player had finished the story.
        void TellAll() => player.Change<Progress>(static progress =>
            progress.Story.score = Adventure.Tables.Quest.param.Where(static quest => quest.type == 2).ToDictionary(static quest => quest.id, static _ => 1f));
        Assert.Equal(EReturnCode.MAINSOTRY_NOT_FINISH, await player.Try(new UChkMainstory()));
        TellAll();
        await player.Do<DChkMainstory>(new UChkMainstory());
        // The story is finished a second time, so the refusal that follows can't come from missing
        // scores; it means that the one new beginning has been used.
        TellAll();
        Assert.Equal(EReturnCode.MAINSOTRY_NOT_FINISH, await player.Try(new UChkMainstory()));
    }
}
