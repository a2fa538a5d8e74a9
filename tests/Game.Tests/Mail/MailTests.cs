using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class MailTests : JourneyTest
{
    const int Sword = 11392;                                        // one fills a place in the bag

    [Picture(NeedsWholeGame = true)]
    static void Mailbox(Stage stage)
    {
        PlayerData.instance.MailList =
        [
            Letter("急件！", "快到了！看到你家煙囪了。\n這封信比我早出發，可能會比我晚到。\n鑽石是陛下給的過路費。我用跑的，沒花到。\n——馬尚到\n又，煙囪是紅的嗎？", coins: new() { ["diamond"] = 50 }),
            Letter("禮拜四到了", "花開了。", items: new() { ["17007"] = 1 }),
            Letter("第二句抱歉，退幣", "造成不便，深感抱歉。", coins: new() { ["money"] = 1 }),
            Letter("終身保固，到期通知", "再保一年。", coins: new() { ["diamondFree"] = 20 }, items: new() { ["27001"] = 1 }),
            Letter("你贏了。餐廳我選。", "晚上見。", coins: new() { ["arena"] = 120 }),
            Letter("明年一定寫信給你", "真的。", MailStatus.Read),
            Letter("關於門", "昨晚有人敲你的後門。", MailStatus.Read),
        ];
        Show(stage);
        stage.Player.Tap("急件！");
        stage.Player.Wait(0.5f);
    }

    [Picture(NeedsWholeGame = true)] static void Mailbox_empty(Stage stage) => Show(stage);

    static void Show(Stage stage)
    {
        var isThere = false;
        ResourceManager.Load<SceneObject>("scene", "s022", (_, _, template) => isThere = template!.Copy(null, active: true) is not null);
        stage.Player.WaitFor(() => isThere, "the bar");
        Open(stage);
        stage.Player.Wait(1);
    }

    static MailData Letter(string subject, string body, MailStatus status = MailStatus.Unread, Dictionary<string, int>? coins = null,
        Dictionary<string, int>? items = null) =>
        new() { messageId = subject, subject = subject, body = body, status = status, deadline = int.MaxValue,
            reward_data = new() { ["coins"] = coins ?? [], ["items"] = items ?? [] } };

    static UIMailBox Open(Stage stage)
    {
        Stage.KnowHelp();
        var box = stage.Load<UIMailBox>(UIMailBox.ASSET_NAME);
        EventManager.Send(EventID.SetSceneUI, new(UIMailBox.ASSET_NAME));
        return box;
    }

    /// <summary>These have come for a player whose bag has some room left.</summary>
    UIMailBox Receive(int room, params MailData[] mails)
    {
        BeginAs("亞瑟琳");
        Change<Mailbox>(box =>
        {
            box.Mails.Clear();
            foreach (var mail in mails)
                box.Mails[mail.messageId] = mail;
        });
        Change<Bag>(bag =>
        {
            while (bag.Items.Count < Bag.MostEntries - room)
                bag.Add(VelmoraTable.Item.Get(Sword)!, 1, now: 1);
        });
        Fetch();
        Ask<DGetMessageList>(done => VelmoraMessageMgr.RequestGetMessageList(new UGetMessageList(), done));
        var screen = Open(Stage);
        Player.WaitToSee($"{mails.Length}/200");
        return screen;
    }

    [Fact]
    public void A_letter_with_a_present_waits_until_that_is_taken()
    {
        Receive(room: 10, Letter("早安", "今天晴。"), Letter("找錢", "算了。", coins: new() { ["money"] = 30 }));
        var money = PlayerData.instance.Money;

        Player.Tap("早安");                                          // the newest lies on top
        Player.WaitToSee("今天晴。");
        Player.WaitToSee("刪除");
        Player.Tap("找錢");
        Player.WaitToSee("算了。");
        Assert.Equal([MailStatus.Read, MailStatus.Unread], PlayerData.instance.MailList.Select(mail => mail.status).Order().Reverse());

        Player.Tap("領取");
        Player.WaitFor(() => PlayerData.instance.Money == money + 30, "the coins");
        Player.WaitToSee("金幣");
        Player.Wait(0.5f);

        Player.Tap("刪除已讀");
        Player.WaitToSee("要刪除所有已讀信件嗎？");
        Player.Tap("確認");
        Player.WaitToSee("沒有信");
        Assert.True(Player.Sees("0/200"));
        Assert.Empty(Ask<DGetMessageList>(done => VelmoraMessageMgr.RequestGetMessageList(new UGetMessageList(), done)).MessageList);
    }

    [Fact]
    public void A_tap_too_many_on_a_present_throws_no_letter_away()
    {
        Receive(room: 10, Letter("找錢", "算了。", coins: new() { ["money"] = 30 }));
        var button = Player.Find<VelmoraButton>("領取").Object.Position.AsVector2();
        for (var taps = 0; taps < 6; taps++)
        {
            Player.TapAt(button);
            Player.Wait(.2f);
        }
        Player.Wait(3);
        Assert.True(Player.Sees("1/200"));
        Player.TapAt(button);                                       // now it is meant
        Player.WaitToSee("0/200");
    }

    [Fact]
    public void A_letter_that_runs_out_before_the_players_eyes_goes()
    {
        Receive(room: 10, Letter("早安", "今天晴。"));
        Change<Mailbox>(static box => box.Mails["早安"].deadline = 1);
        Player.Tap("早安");
        Player.WaitToSee("這封信過期了。");
        Player.Tap("確認");
        Player.WaitToSee("0/200");
    }

    [Fact]
    public void A_bag_with_room_for_forty_takes_forty_of_a_hundred_presents()
    {
        Receive(room: 40, [.. Enumerable.Range(1, 100).Select(i => Letter($"第{i}把劍", "給你。", items: new() { [$"{Sword}"] = 1 }))]);

        Player.Tap("全部領取");
        Player.WaitToSee("要領取所有信件的獎勵嗎？");
        Player.Tap("確認");
        Player.WaitToSee("背包空間不足。");
        Player.Tap("確認");

        Assert.Equal(40, PlayerData.instance.MailList.Count(mail => mail.status == MailStatus.Read));
        Assert.Equal(Bag.MostEntries, PlayerData.instance.ListItemData.Count);
        Player.Wait(1);
        Player.Tap("刪除已讀");
        Player.Wait(1);
        Player.Tap("確認");
        Player.WaitToSee("60/200");
    }
}
