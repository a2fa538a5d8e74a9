/*
 * Follows purchases from the price to what the player gets: products paid with real money,
 * contracts that give something daily for a week, lucky bags, and a shop counter. A paid purchase
 * takes three steps: the server hands out a ticket, the payment yields a receipt for that ticket
 * and product, and ticket and receipt together are settled. The tests break this chain in several
 * places, repeat its last step, and move the server's clock to see what a contract still gives.
 */
using Velmora.Protocol;
using Xunit;

namespace Velmora.Server.Tests;

public class MallTests
{
    /// <summary>
    /// Contract and Better are the mall's ids of the plain weekly contract and the better one; Npc
    /// hands out the daily gift of either.
    /// </summary>
    const int Contract = 202, Better = 402, Npc = 1221;

    [Fact]
    public async Task The_store_is_paid_before_anything_is_given_and_gives_once()
    {
        using var player = await Adventure.Begin();
        var product = (await player.Do<DGetMallList>(new UGetMallList())).MallList!.Find(product => product.id == Contract)!;
        Assert.Equal(EReturnCode.PRODUCT_NOT_SALE, await player.Try(new UBuyProductWithCoins { Mall_Id = 101 }));

        var begin = new UBuyProductWithIAP { Platform = 2, Mall_Id = product.id, Product_Id = product.product_id };
        // Two tickets are begun before either is settled, so that the second can be tried once the
        // first has brought the contract.
        var (ticket, second) = ((await player.Do<DBuyProductWithIAP>(begin)).Ticket!, (await player.Do<DBuyProductWithIAP>(begin)).Ticket!);
        UBuyProductCheckTicket Settle(string receipt) => new() { Platform = 2, Ticket = ticket, Options = receipt };
        // No receipt, a receipt for another product, and one for another ticket are all refused.
        // The ticket stays open meanwhile, as the right receipt settles it below.
        Assert.Equal(EReturnCode.RECORD_ORDER_ERROR, await player.Try(Settle("")));
        Assert.Equal(EReturnCode.RECORD_ORDER_ERROR, await player.Try(Settle(await player.Pay("com.prendalgames.velmora.tier1", ticket))));
        Assert.Equal(EReturnCode.RECORD_ORDER_ERROR, await player.Try(Settle(await player.Pay(product.product_id, "another"))));

        var receipt = await player.Pay(product.product_id, ticket);
        var bought = await player.Do<DBuyProductCheckTicket>(Settle(receipt));
        var again = await player.Do<DBuyProductCheckTicket>(Settle(receipt));
        // The same receipt is settled twice and both replies show 30 diamonds, not 60. A game that
        // missed the first reply can therefore ask again.
        Assert.Equal((30, 30, true), (bought.Coins!["diamond"], again.Coins!["diamond"], again.HasWeekly));

        // This ticket is paid and its receipt fits, but the contract from the first one is
        // running.
        Assert.Equal(EReturnCode.PRODUCT_NOT_SALE,
            await player.Try(new UBuyProductCheckTicket { Platform = 2, Ticket = second, Options = await player.Pay(product.product_id, second) }));

        // The day of the purchase is the first of seven. One gift can be had each day, and after
        // seven days there is none left.
        for (var day = 1; day <= 7; day++)
        {
            await player.Do<DGetNpcGift>(new UGetNpcGift { Npc_Id = Npc });
            Assert.Equal(EReturnCode.REPEAT_OPERATION, await player.Try(new UGetNpcGift { Npc_Id = Npc }));
            player.Server.Clock.Pass(TimeSpan.FromDays(1));
        }
        Assert.Equal(EReturnCode.DATA_NOTFIND, await player.Try(new UGetNpcGift { Npc_Id = Npc }));
    }

    /// <summary>Gives the free diamonds that the player then has.</summary>
    static async Task<int> BuyContract(Adventure player) => (await player.Buy(Contract)).Coins!["diamondFree"];

    /// <summary>
    /// Six days after the purchase is the seventh and last day. Renewing pays out that day's 40 at
    /// once, and the new contract has its own 40 for the same day, hence 80. Gifts missed on the
    /// days before are not made up for.
    /// </summary>
    [Fact]
    public async Task Whoever_renews_a_contract_on_its_last_day_gets_what_that_day_still_had()
    {
        using var player = await Adventure.Begin();
        var before = await BuyContract(player);
        player.Server.Clock.Pass(TimeSpan.FromDays(6));
        Assert.Equal(before + 40, await BuyContract(player));
        Assert.Equal(before + 80, (await player.Do<DGetNpcGift>(new UGetNpcGift { Npc_Id = Npc })).Coins!["diamondFree"]);
    }

    [Fact]
    public async Task Years_of_contracts_leave_a_short_list()
    {
        using var player = await Adventure.Begin();
        for (var week = 0; week < 15; week++)
        {
            await BuyContract(player);
            // The player is shown one contract, however many have run out.
            Assert.Single((await player.Knight()).Contract!);
            player.Server.Clock.Pass(TimeSpan.FromDays(7));
        }
        // Fifteen were bought, so the stored list has to lose old ones as it goes.
        player.Change<Purchases>(static purchases => Assert.InRange(purchases.Contracts.Count, 1, 11));
    }

    [Fact]
    public async Task What_the_last_day_still_had_comes_by_mail_so_that_a_full_bag_refuses_no_purchase()
    {
        using var player = await Adventure.Begin();
        await BuyContract(player);
        player.Server.Clock.Pass(TimeSpan.FromDays(6));
        // The bag is filled on the last day, just before the renewal, which would otherwise have
        // to put that day's ticket into it.
        player.Find(10001, Bag.MostEntries - (await player.Items()).Count);
        await BuyContract(player);
        Assert.DoesNotContain(await player.Items(), static item => item.item_id == 15010);
        // The ticket, item 15010, waits in the newest mail instead of being lost or stopping the
        // purchase.
        Assert.Equal(new() { ["15010"] = 1 }, (await player.Do<DGetMessageList>(new UGetMessageList())).MessageList[0].reward_data["items"]);
    }

    /// <summary>The last day is a day like the others; only the next contract can be had on it.</summary>
    [Fact]
    public async Task A_contract_adds_to_gains_until_its_last_day_is_over()
    {
        using var player = await Adventure.Begin();
        // Marks the quests up to 2018 as done, so that this fight can be had straight away. The
        // same fight is won each time, which makes the gains comparable.
        player.Change<Progress>(static progress => progress.Quests.AddRange([99, 2011, 2012, 2013, 2014, 2015, 2016, 2017, 2018]));
        async Task<int> Fight() => (await player.Win(2018)).DiffExp;
        var plain = await Fight();
        await BuyContract(player);
        player.Server.Clock.Pass(TimeSpan.FromDays(6));
        // Day seven still has the bonus; one day later the gain is exactly the plain one again.
        Assert.True(await Fight() > plain);
        player.Server.Clock.Pass(TimeSpan.FromDays(1));
        Assert.Equal(plain, await Fight());
    }

    /// <summary>
    /// Improving turns the running contract into the better one and costs less when days have
    /// passed. It takes topaz and also enough zel, which the player only needs to have: without it
    /// the request is refused although the topaz would do.
    /// </summary>
    [Fact]
    public async Task More_is_made_of_a_contract_for_the_days_that_are_left_by_those_the_mall_knows()
    {
        using var player = await Adventure.Begin();
        await BuyContract(player);
        player.Change<Purse>(purse => purse.Add(ItemCoinType.topaz, 100));
        var improve = new UUpgradeSellWithTopaz { Mall_Id = Better };
        Assert.Equal(EReturnCode.PRODUCT_NOT_SALE, await player.Try(improve));
        player.Change<Purse>(purse => purse.Add(ItemCoinType.zel, 225));

        Assert.Equal(EReturnCode.PRODUCT_NOT_SALE, await player.Try(new UBuyProductWithCoins { Mall_Id = Better }));       // another whole one
        player.Server.Clock.Pass(TimeSpan.FromDays(3));
        var better = await player.Do<DUpgradeSellWithTopaz>(improve);
        // Three days are gone and four are left, which costs 12 topaz; a whole one costs 20 in the
        // test below. The better contract takes the place of the plain one and still lists seven
        // days.
        Assert.Equal((100 - 12, Better, 7), (better.Coins!["topaz"], Assert.Single(better.Contract!).mall_id, better.Contract![0].daily_reward_list.Length));
        Assert.Equal(EReturnCode.PRODUCT_NOT_SALE, await player.Try(improve));
        await player.Do<DGetNpcGift>(new UGetNpcGift { Npc_Id = Npc });
    }

    [Fact]
    public async Task The_better_contract_can_be_had_at_once()
    {
        using var player = await Adventure.Begin();
        player.Change<Purse>(purse => purse.Add(ItemCoinType.topaz, 100));
        player.Change<Purse>(purse => purse.Add(ItemCoinType.zel, 225));

        var bought = await player.Do<DBuyProductWithCoins>(new UBuyProductWithCoins { Mall_Id = Better });
        Assert.Equal((100 - 20, Better, 7), (bought.Coins!["topaz"], Assert.Single(bought.Contract!).mall_id, bought.Contract![0].daily_reward_list.Length));
        // While the better contract runs, the plain one is refused before a ticket is given, so
        // nobody pays for something that can't be had.
        Assert.Equal(EReturnCode.PRODUCT_NOT_SALE,
            await player.Try(new UBuyProductWithIAP { Platform = 2, Mall_Id = Contract, Product_Id = "com.prendalgames.velmora.contract2" }));
        await player.Do<DGetNpcGift>(new UGetNpcGift { Npc_Id = Npc });
    }

    /// <summary>
    /// With the first ticket, the 99 settled ones and the one begun last, there are 101. Settled
    /// tickets may be dropped to keep the list short, but the first is still open and has to bring
    /// its 60 diamonds.
    /// </summary>
    [Fact]
    public async Task What_was_paid_can_be_had_after_a_hundred_other_purchases()
    {
        const string product = "com.prendalgames.velmora.tier1";
        using var player = await Adventure.Begin();
        async Task<string> Begin() =>
            (await player.Do<DBuyProductWithIAP>(new UBuyProductWithIAP { Platform = 2, Mall_Id = 101, Product_Id = product })).Ticket!;
        var first = await Begin();
        player.Change<Purchases>(purchases =>
        {
            for (var i = 0; i < 99; i++)
                purchases.Tickets[$"{i}"] = new Purchases.Ticket { Product = 101, IsSettled = true };
        });
        await Begin();
        var claimed = await player.Do<DBuyProductCheckTicket>(
            new UBuyProductCheckTicket { Platform = 2, Ticket = first, Options = await player.Pay(product, first) });
        Assert.Equal(60, claimed.Coins!["diamond"]);
    }

    /// <summary>
    /// Here none of the 101 later tickets is settled, so there is no finished one that could make
    /// room. The paid ticket must be kept all the same, and settling it twice still gives 60 and
    /// not 120.
    /// </summary>
    [Fact]
    public async Task A_paid_purchase_is_not_forgotten_however_many_are_begun_after_it()
    {
        using var player = await Adventure.Begin();
        var paid = await player.Pay(101);
        for (var i = 0; i < 101; i++)
            await player.Do<DBuyProductWithIAP>(new UBuyProductWithIAP { Platform = 2, Mall_Id = 101, Product_Id = "com.prendalgames.velmora.tier1" });
        Assert.Equal(60, (await player.Do<DBuyProductCheckTicket>(paid)).Coins!["diamond"]);
        Assert.Equal(60, (await player.Do<DBuyProductCheckTicket>(paid)).Coins!["diamond"]);
    }

    [Fact]
    public async Task Tickets_are_good_for_the_player_who_got_them_and_do_not_get_round_a_limit()
    {
        const int pack = 301, limit = 3;
        using var player = await Adventure.Begin();
        var paid = new List<UBuyProductCheckTicket>();
        // One purchase more than the limit allows. All four are begun and paid before any is
        // settled, when the limit has not been reached yet.
        for (var i = 0; i <= limit; i++)
            paid.Add(await player.Pay(pack));

        using var other = await player.Server.SignIn("another device");
        // The other player gets a knight, so that the refusal is about the ticket and not about a
        // missing knight. The attempt must not use the ticket up, as its owner settles it below.
        await other.Send<DCreateUser>(new UCreateUser { Name = "續碗的", Job = EJob.bard, Appearance = new KnightData() });
        Assert.Equal(EReturnCode.RECORD_ORDER_ERROR, (await other.Send<DBuyProductCheckTicket>(paid[0])).ReturnCode);

        var codes = new List<EReturnCode>();
        foreach (var purchase in paid)
            codes.Add(await player.Try(purchase));
        // The limit is checked again when a ticket is settled: three succeed, the fourth is
        // refused, and 3 * 60 = 180 diamonds arrive.
        Assert.Equal([.. Enumerable.Repeat(EReturnCode.RETURN_SUCCESS, limit), EReturnCode.PRODUCT_NOT_SALE], codes);
        Assert.Equal(limit * 60, (await player.Knight()).Coins!["diamond"]);
    }

    [Fact]
    public async Task One_lucky_bag_a_day_is_free_and_ten_cost_less()
    {
        using var player = await Adventure.Begin();
        var bag = (await player.Do<DGetMallList>(new UGetMallList())).MallList!.Find(product => product.position == 0)!;
        // The player has no diamonds yet, so this succeeds because the day's first bag is free;
        // the next one is refused.
        var first = await player.Do<DBuyGacha>(new UBuyGacha { MallID = bag.id, BuyCount = 1 });
        Assert.Equal((1, 1), (Assert.Single(first.DiffItems!).Count, first.LuckyBagCount![bag.id]));
        Assert.Equal(EReturnCode.NOT_ENOUGH_COIN, await player.Try(new UBuyGacha { MallID = bag.id, BuyCount = 1 }));
        player.Change<Purse>(purse => purse.Add(ItemCoinType.diamondFree, 1000));
        var ten = await player.Do<DBuyGacha>(new UBuyGacha { MallID = bag.id, BuyCount = 10 });
        // Ten bags cost 950 of the 1000 diamonds, which leaves 50.
        Assert.Equal((10, 50), (ten.DiffItems!.Count, ten.Coins!["diamondFree"]));

        player.Change<Knight>(static knight => knight.Exp = 30_000);
        var bags = (await player.Do<DGetMallList>(new UGetMallList())).MallList!.FindAll(static product => product is { position: 0, price_ten_count: > 0 });
        // More experience opens bags of higher stars. Ten cost 95 percent of ten single ones: 950
        // for 100 each, 665 for 70 and 380 for 40.
        Assert.Equal([(3, 100, 950), (2, 70, 665), (1, 40, 380)], bags.Select(static bag => (bag.luckybag_bag_num, bag.price_count, bag.price_ten_count)));

        Assert.DoesNotContain(bags, static bag => bag.lucky_bag_count > 0);                     // a new star on the same day brings no other one
        Assert.Equal(EReturnCode.NOT_ENOUGH_COIN, await player.Try(new UBuyGacha { MallID = bags[0].id, BuyCount = 1 }));
        player.Server.Clock.Pass(TimeSpan.FromDays(1));
        Assert.Equal(1, (await player.Do<DGetMallList>(new UGetMallList())).MallList!.Find(best => best.id == bags[0].id)!.lucky_bag_count);
        // The 50 diamonds left would not pay for a bag at 100, so success means that it was free.
        await player.Do<DBuyGacha>(new UBuyGacha { MallID = bags[0].id, BuyCount = 1 });
    }

    /// <summary>What players read beside a bag is what they get.</summary>
    [Theory]
    [InlineData(4)]
    [InlineData(6)]                                                 // there is no star above
    public void A_hundred_thousand_bags_keep_the_chances_that_are_shown(int bag)
    {
        const int draws = 100_000;
        const double luck = 0.8;                                    // percent: more than five times what chance does to so many
        var counts = new Dictionary<(int Star, bool IsBetter), int>();
        for (var i = 0; i < draws; i++)
        {
            var item = Adventure.Tables.Item.Get(LuckyBags.Draw(Adventure.Tables, bag))!;
            // Bags are told apart by the star of the thing and by whether its color is above 2,
            // the same two kinds that the shown text distinguishes.
            var kind = (item.star, item.color > 2);
            counts[kind] = counts.GetValueOrDefault(kind) + 1;
        }
        // Each line of the text is taken apart from its end: the last word is the percentage and
        // the third from the end is the star. A line of more than three words describes the better
        // kind.
        var shown = LuckyBags.Tip(Adventure.Tables, bag).Split('\n').Select(line => line.Split(' ')).ToDictionary(
            words => (int.Parse(words[^3]), words.Length > 3), words => double.Parse(words[^1].TrimEnd('%')));
        Assert.Equal(100, shown.Values.Sum());
        // Nothing may be drawn that isn't shown, and nothing shown that is not drawn.
        Assert.Equal(shown.Keys.Order(), counts.Keys.Order());
        // 0.8 percent of the draws is 800, so a chance shown as 10 percent allows between 9,200
        // and 10,800 of them.
        Assert.All(shown, kind => Assert.InRange(counts[kind.Key] * 100.0 / draws, kind.Value - luck, kind.Value + luck));
    }

    /// <summary>
    /// Two tickets open two bags, one ticket each, without any diamonds in the purse. The third
    /// attempt has nothing to pay with.
    /// </summary>
    [Fact]
    public async Task A_ticket_opens_a_bag()
    {
        using var player = await Adventure.Begin();
        player.Find(15010, 2);
        var bag = (await player.Do<DGetMallList>(new UGetMallList())).MallList!.Find(product => product.item_id == 15010)!;
        var drawn = await player.Do<DBuyGacha>(new UBuyGacha { MallID = bag.id, BuyCount = 1 });
        Assert.Equal((1, 1), (drawn.DiffItems!.Count, Assert.Single(drawn.MinusItems!).amount));
        Assert.Equal(EReturnCode.RETURN_SUCCESS, await player.Try(new UBuyGacha { MallID = bag.id, BuyCount = 1 }));
        Assert.NotEqual(EReturnCode.RETURN_SUCCESS, await player.Try(new UBuyGacha { MallID = bag.id, BuyCount = 1 }));
    }

    [Fact]
    public async Task A_counter_sells_what_the_player_has_earned()
    {
        using var player = await Adventure.Begin();
        // Enough money from the beginning, so that the refusals below are about conditions and not
        // about the price.
        player.Change<Purse>(purse => purse.Add(ItemCoinType.money, 5000));
        Assert.Equal(EReturnCode.SHOP_CONDITION_ERROR, await player.Try(new UBuyItem { ShopID = 0, ItemID = 15110 }));   // before the boar
        Assert.Equal(EReturnCode.SHOP_CONDITION_ERROR, await player.Try(new UBuyItem { ShopID = 0, ItemID = 24002 }));   // too few points
        Assert.Equal(EReturnCode.SHOP_CONDITION_ERROR, await player.Try(new UBuyItem { ShopID = 1, ItemID = 27001 }));   // another counter's
        player.Change<Progress>(progress => progress.Monsters[10008] = 1);
        // Once the monster 10008 is counted, the thing can be bought. It costs 400 of the 5000,
        // and the refused attempts have cost nothing.
        Assert.Equal(4600, (await player.Do<DBuyItem>(new UBuyItem { ShopID = 0, ItemID = 15110 })).Coins!["money"]);
    }
}
