using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>Buying at the store, against the real server.</summary>
public sealed class PurchaseTests : JourneyTest
{
    const string OpenPurchases = "store/open.json", Price = "NT$30", Pay = "不會真的收費", Lost = "重新連線";
    const string Adverts = ".jpg: ";                                // there are no pictures here
    const int Worth = 120;                                          // diamonds, with the first purchase's bonus

    int _reported;

    static int Diamonds => PlayerData.instance.DiamondAll;

    public PurchaseTests()
    {
        NetworkConnectSettings.Instance.attributionEvents.address = "https://count.example";
        AttributionWire.Use((_, report) => _reported += report["event"] == "af_purchase" ? 1 : 0);
    }

    public override void Dispose()
    {
        NetworkConnectSettings.Instance.attributionEvents.address = "";
        AttributionWire.Use(null);
        base.Dispose();
    }

    void OpenMall()
    {
        Player.WaitFor(static () => VelmoraIAP.instance.GetProduct("com.prendalgames.velmora.tier1") is not null, "the store");
        Stage.Open<MallUI>(MallUI.ASSET_NAME);
    }

    void SignInAgain()
    {
        Road.LosesReplies = false;
        SignInAnew();
        Player.WaitFor(static () => VelmoraIAP.instance.GetProduct("com.prendalgames.velmora.tier1") is not null, "the store");
        Player.Wait(1);
    }

    /// <summary>Whoever has paid gets it, once; whoever has not, doesn't.</summary>
    [Theory]
    [InlineData("before the ticket is here", 0)]
    [InlineData("before the player pays", 0)]
    [InlineData("before the receipt is here", 0)]
    [InlineData("before the server has the receipt", Worth)]
    [InlineData("before the server's answer is here", Worth)]
    [InlineData("before the thanks are read", Worth)]
    public void A_purchase_that_is_cut_short(string moment, int worth)
    {
        Expect("http.error", "NETWORK_ERROR", "SERVER_MAINTAIN", Adverts);
        BeginAs("亞瑟");
        var before = Diamonds;
        OpenMall();
        Buy(moment);

        for (var time = 0; time < 2; time++)
        {
            SignInAgain();
            Assert.Equal(before + worth, Diamonds);
            Assert.Equal(time == 0 && moment.Contains("server"), Player.Sees("已購得一顆諾言"));
        }
        Assert.Equal(worth > 0 ? 1 : 0, _reported);
        Assert.True(PlayerFiles.ReadText(OpenPurchases) is null or "{}");
        Assert.DoesNotContain(Lines, static line => line.Contains("Payload") || line.Contains("store/com."));
    }

    void Buy(string moment)
    {
        var paid = false;
        Log.Written += (_, line) =>
        {
            if (paid || !line.StartsWith("Purchase OK"))
                return;
            paid = true;
            Road.LosesReplies = moment == "before the server's answer is here";
            if (moment == "before the server has the receipt")
                Server.InMaintenance = true;
        };
        Road.LosesReplies = moment == "before the ticket is here";
        Player.Tap(Price);
        if (moment == "before the ticket is here")
        {
            Player.WaitToSee(Lost);
            return;
        }
        Player.WaitToSee(Pay);
        if (moment == "before the player pays")
            return;
        Road.LosesReplies = moment == "before the receipt is here";
        Player.Tap("確認");
        Player.WaitToSee(moment switch
        {
            "before the receipt is here" => "目前無法付款", "before the server has the receipt" => "重新啟動",
            "before the server's answer is here" => Lost, _ => "已購得一顆諾言",
        });
        Assert.Equal(moment != "before the receipt is here", paid);
        Server.InMaintenance = false;
    }

    [Fact]
    public void Saying_no_costs_nothing_and_another_purchase_can_begin()
    {
        Expect(Adverts);
        BeginAs("亞瑟");
        var before = Diamonds;
        OpenMall();
        Player.Tap(Price);
        Player.WaitToSee(Pay);
        Player.Tap("取消");
        Player.WaitToSee("商店無法完成付款");
        Player.Wait(0.5f);
        Player.Tap("確認");
        Player.Wait(0.5f);

        Player.Tap(Price);
        Player.WaitToSee(Pay);
        Player.Tap("確認");
        Player.WaitToSee("已購得一顆諾言");
        Assert.Equal(before + Worth, Diamonds);
        Assert.False(Player.Sees("加贈 60"));                        // the bonus was for the first time
        WhatIsKnown.Outlasts(SignInAnew);
    }

    [Fact]
    public void Whoever_has_enough_free_diamonds_is_told_that_bought_ones_are_missing()
    {
        Expect(Adverts);
        BeginAs("亞瑟");
        Change<Purse>(static purse => purse.Add(ItemCoinType.diamondFree, 500));
        Fetch();
        OpenMall();
        Player.Tap("禮包");
        Player.Wait(0.5f);
        Player.Tap(World.All<MallUIItemGift>().Find(static row => row.textName.Text == "糖玉罐")!.button);
        Player.WaitToSee("付費鑽石不足");
    }

    [Fact]
    public void The_better_contract_needs_no_plain_one()
    {
        Expect(Adverts);
        BeginAs("亞瑟");
        Change<Purse>(static purse => purse.Add(ItemCoinType.zel, 225));
        Change<Purse>(static purse => purse.Add(ItemCoinType.topaz, 20));
        SignInAgain();
        OpenMall();
        Player.Tap("特選");
        Player.Wait(0.5f);
        Player.Tap(World.All<MallUIItemSpecial>().Find(static row => row.textName.Text == "白跑週契約加跑版")!.button);
        Player.WaitToSee("要花費 20 糖玉購買嗎？");
        Player.Tap("確認");
        Player.WaitToSee("已購得白跑週契約加跑版");
        Player.Tap("確認");
        Player.WaitToSee("使用中");
        WhatIsKnown.Outlasts(SignInAnew);
    }

    [Fact]
    public void Only_pages_that_can_be_opened_call_for_a_look()
    {
        Expect(Adverts);
        BeginAs("亞瑟");
        for (var page = 1; page <= 4; page++)
            PromptCacheMgr.Instance.SetPrompt(PromptSet.Mall_NewProducts, true, page);
        OpenMall();
        Player.WaitToSee(Price);
        var marked = UICanvasBase.GetUI<MallUI>()!.mToggles.Select(static tab => tab.Object.AllBelow<Label>(includeInactive: false)
            .Exists(static label => label.Text == "!"));
        Assert.Equal([false, true, true, false], marked);           // the first is open, the last is for VIPs
    }

    [Fact]
    public void A_store_that_was_out_of_reach_at_the_sign_in_is_asked_again_by_the_mall()
    {
        Expect(Adverts, "找不到store商品資訊");
        NetworkConnectSettings.Use(Road.Address + "/index.php", NetworkConnectSettings.AssetBundleServer, Road.Address + "/nowhere/");
        BeginAs("亞瑟");
        Player.WaitFor(() => Lines.Any(static line => line.Contains("Billing failed")), "the store's silence");
        NetworkConnectSettings.Use(Road.Address + "/index.php", NetworkConnectSettings.AssetBundleServer, Road.Address + "/content/");

        Stage.Open<MallUI>(MallUI.ASSET_NAME).OnClickBtnClose();
        Player.Wait(1);
        OpenMall();
        Player.WaitToSee(Price);
    }
}
