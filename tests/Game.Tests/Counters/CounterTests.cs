/*
 * Plays through the shop, the contract and the blessing and compares what the screen says with
 * what the player then owns. The shop tests open the screen directly through OpenShop, while the
 * other two visits use Meet, which signs in again and puts a single person into an empty scene.
 * Progress and purchases go through the server, so a later Meet or OpenShop sees what earlier
 * steps have earned.
 */
using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>People who sell or give something, against the real server.</summary>
public sealed class CounterTests : JourneyTest
{
    const int Stone = 27001, Plan = 24002;                          // sold by 金不換, the second only to friends of the town

    static PlayerData Me => PlayerData.instance;

    public CounterTests()
    {
        Expect(".jpg: ");
        Stage.KnowHelp();
    }

    /// <summary>
    /// The screen is loaded first and then told by the event to show itself. The name of Plan is
    /// the sign that the goods are listed, since it is shown even while it can't be bought.
    /// </summary>
    ShopUI OpenShop()
    {
        var shop = Stage.Load<ShopUI>(ShopUI.ASSET_NAME);
        EventManager.Send(EventID.SetSceneUI, new SceneUI(ShopUI.ASSET_NAME, 0));
        Player.WaitToSee(VelmoraTable.Item.Get(Plan)!.name);
        Player.Wait(0.5f);
        return shop;
    }

    [Fact]
    public void A_shop_sells_what_the_player_can_pay()
    {
        BeginAs("亞瑟");
        var shop = OpenShop();
        // The price is also the label of the button that buys, so it is used to find it.
        var price = VelmoraTable.Item.Get(Stone)!.price_count;
        Player.Tap($"{price}");
        Player.WaitToSee("持有的貨幣不足");
        Player.Tap("確認");

        // The code is redeemed before rewards are claimed, and money and stones are counted only
        // after both, so that the loop below starts from settled numbers.
        Ask<DCdkey>(done => VelmoraMessageMgr.RequestCdkey(new UCdkey { Serial_Number = "去去就回" }, done));
        Ask<DClaimAllReward>(done => VelmoraMessageMgr.RequestClaimAllReward(new UClaimAllReward(), done));
        var (money, stones) = (Me.Money, Me.GetItemCount(Stone));
        for (var bought = 1; bought <= 2; bought++)
        {
            Player.Tap($"{price}");
            Player.WaitToSee("x1");                                 // not all that the player has of them
            // Each round is compared with the start, not with the round before: after the second,
            // money is down by twice the price and stones are up by two.
            Assert.Equal((money - bought * price, stones + bought), (Me.Money, Me.GetItemCount(Stone)));
            Assert.True(Player.Sees($"{Me.Money:#,0}"));
            Player.Wait(3);
        }
        Player.Back();
        Player.WaitFor(() => shop.IsDestroyed, "the end");
    }

    [Fact]
    public void Some_goods_wait_until_a_monster_is_beaten_or_the_player_has_helped_the_town()
    {
        BeginAs("亞瑟");
        // One word for each of the eight goods: 買 can be bought, 需要 still lacks a condition, 上架 is
        // not on sale yet. Quest 2018 opens the eighth, and the later quests with the favours open
        // the fifth.
        Assert.Equal("買 買 買 買 需要 需要 需要 上架", LookAround());

        WinStory(last: 2018);                                       // the boar had the crown
        Assert.Equal("買 買 買 買 需要 需要 需要 買", LookAround());

        WinStory(last: 2033);
        foreach (var favour in (int[])[201, 202, 203, 1101, 1102])
            Win(favour);
        Assert.Equal("買 買 買 買 買 需要 需要 買", LookAround());
    }

    /// <summary>
    /// Wins the story quests up to and including last that the player hasn't won yet, in the order
    /// of the table. The list is fixed before the first fight, and a call with 2033 after one with
    /// 2018 fights only what lies between.
    /// </summary>
    void WinStory(int last)
    {
        var stages = VelmoraTable.MainStory.param.SelectMany(VelmoraTableUtility.GetQuestIds).Where(quest => quest <= last);
        foreach (var quest in stages.Except(Me.RecordData.QuestList).ToList())
            Win(quest);
    }

    /// <summary>What the shop says of its goods, from the first to the last.</summary>
    string LookAround()
    {
        var shop = OpenShop();
        // A row that can be bought is known by its type, the others only by their text, so a
        // change of the wording 才會上架 would turn 上架 into 需要 here. Hidden rows are left out.
        var goods = string.Join(' ', shop.Object.AllBelow<ShopItemUI>(includeInactive: false)
            .Select(static row => row is ShopItemUIBuy ? "買" : row.textDes.Text.Contains("才會上架") ? "上架" : "需要"));
        Player.Back();
        Player.WaitFor(() => shop.IsDestroyed, "the end");
        return goods;
    }

    /// <summary>Somebody of the table, in a scene without a town.</summary>
    SceneNpc Meet(int id)
    {
        var row = VelmoraTable.Npc.Get(id)!;
        // The model is registered before the person is set up, which would otherwise have nothing
        // to load. The new sign-in fetches the player's data again, so a contract bought a moment
        // ago decides whether somebody is there.
        Bundles.AddTemplate($"npc/{row.template}", $"<ModelRenderer name='{row.template}'/>");
        StartAgain();
        Connect();
        Assert.True(CheckUser().Success);
        Fetch();
        var person = new SceneObject("somebody").Add<SceneNpc>();
        person.Setup([row]);
        Player.WaitFor(() => person.IsDone, row.name);
        return person;
    }

    [Fact]
    public void A_contract_gives_something_once_a_day()
    {
        BeginAs("亞瑟");
        Assert.Null(Meet(1221).ShownParam);                         // nobody is there without a contract
        // The product must have come from the store before the tab is opened, as its price is what
        // gets tapped.
        Player.WaitFor(static () => VelmoraIAP.instance.GetProduct("com.prendalgames.velmora.contract2") is not null, "the store");
        Scheduler.Run(Stage.Load<MallUI>(MallUI.ASSET_NAME).StartOpenWithTab((int)MallUI.TabType.Contract));
        Player.Wait(0.5f);
        Player.Tap("NT$60");
        Player.WaitToSee("不會真的收費");
        Player.Tap("確認");
        Player.WaitToSee("已購得白跑週契約");

        var person = Meet(1221);
        person.OnPointerClick(new PointerEvent());
        Player.WaitToSee("領取");
        Player.Wait(0.5f);
        // Counted after the purchase and just before the gift, so the difference is the 40 of the
        // gift alone.
        var before = Me.DiamondAll;
        Player.Tap("領取");
        Player.WaitToSee("x40");
        Assert.True(Player.Sees("今天領過了"));
        Assert.Equal(before + 40, Me.DiamondAll);
    }

    /// <summary>
    /// The deadline is the start of the last day, not its end: one hour past it the person is
    /// there, 25 hours past it the day is over.
    /// </summary>
    [Theory]
    [InlineData(-1, true)]                                          // the last day has begun an hour ago
    [InlineData(-25, false)]
    public void Whoever_a_contract_is_with_stays_for_all_of_its_last_day(int hours, bool isThere)
    {
        Assert.Equal(isThere, SceneNpc.IsThere(new ContractData { type = 3, deadline = VelmoraFormula.UnixTimeNow() + hours * 3600 }));
    }

    [Fact]
    public void A_blessing_helps_for_a_while_and_then_can_be_had_again()
    {
        BeginAs("亞瑟");
        Meet(1406).OnPointerClick(new PointerEvent());
        Player.WaitToSee("接受祝福");
        Player.Wait(0.5f);
        Player.Tap("接受祝福");
        Player.WaitToSee("祝福到");
        // Single fails on no blessing as well as on a second one.
        Assert.Equal(7001, Assert.Single(Me.ListNpcBuff).buff_id);
    }
}
