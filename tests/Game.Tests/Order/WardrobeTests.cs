using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>Suits and poses, on real figures and against the real server.</summary>
public sealed class WardrobeTests : WholeGameTest
{
    static PlayerData Me => PlayerData.instance;

    ChivalryUI EnterOrder()
    {
        BeginAsGuest();
        MakeKnight("亞瑟琳");
        Change<Purse>(static purse => purse.Add(ItemCoinType.diamond, 1000));
        Fetch();
        Stage.KnowHelp();
        VelmoraSceneManager.instance.LoadScene("s003", new UISceneArgs { UiName = ChivalryUI.ASSET_NAME });
        WaitForScene("s003");
        WaitForKnight();
        return UICanvasBase.GetUI<ChivalryUI>()!;
    }

    void WaitForKnight()
    {
        Player.Wait(0.5f);
        Player.WaitFor(static () => UICanvasBase.GetUI<ChivalryUI>() is { IsActive: true, IsReady: true }, "the knight", 60);
    }

    /// <summary>The first suit of the list.</summary>
    ChivalryFashionItemUI Suit()
    {
        Player.WaitFor(static () => World.All<ChivalryFashionItemUI>().Count > 3, "the suits");
        return World.All<ChivalryFashionItemUI>()[0];
    }

    void PutOn(Func<List<int>> worn)
    {
        var suit = Suit();
        Player.Tap(suit.WearBtn);
        Player.WaitFor(() => worn().Contains(suit.Suit.id), "the suit");
        WaitForKnight();
        Assert.True(Player.Sees(suit.Suit.name) && suit.TakeOffBtn.IsActive);
    }

    int? SuitBeside(string panel)
    {
        Player.Tap(panel);
        WaitForKnight();
        return UICanvasBase.GetUI<ChivalryUI>()!.currentAvatar!.FashionSuit?.id;
    }

    static bool AreFriendsThere() => World.First<S003>()!.Members.Exists(static place => place.Object.GetBelow<VelmoraAvatar>() is { IsActive: true });

    [Fact]
    public void A_suit_is_bought_once_and_worn_by_whom_the_player_likes()
    {
        var order = EnterOrder();
        Player.Tap("時裝");
        WaitForKnight();
        Player.Tap(Suit().BuyBtn);
        Player.WaitToSee("300");
        Player.Tap("確認");
        Player.WaitFor(static () => Me.Fashion_Closet.Count == 1, "the suit");
        Assert.Equal(700, Me.Diamond);
        PutOn(static () => Me.Fashion_Dressed);
        var (own, other) = (Suit().Suit.id, World.All<ChivalryFashionItemUI>()[1]);
        Player.Tap(other.TryOnToggle);
        WaitForKnight();
        Assert.Equal([other.Suit.id, null, null, own], [order.currentAvatar!.FashionSuit?.id, SuitBeside("裝備"), SuitBeside("姿勢"), SuitBeside("時裝")]);

        Player.Tap(Suit().VisibleToggle);
        WaitForKnight();
        Assert.False(order.sides.btnChangeHelmet.Object.ActiveSelf);      // a suit that isn't seen has no hat to take off
        Player.Tap(Suit().VisibleToggle);
        WaitForKnight();

        var friend = World.All<ChivalryFriendItemUI>().First(static row => row.friendData.KnightData!.Gender == EGender.Female);
        PointerEvents.Click(friend.imageFrame.Object);
        WaitForKnight();
        PutOn(() => friend.friendData.MemberFashion);
        Player.Tap(Suit().TakeOffBtn);
        Player.WaitFor(() => friend.friendData.MemberFashion.Count == 0, "its own clothes");
        WaitForKnight();

        Player.Tap("姿勢");
        Player.Wait(0.5f);
        var pose = World.All<UIPoseToggle>().First(static pose => pose is { Interactable: true, isOn: false });
        Player.Tap(pose);
        Player.Wait(0.5f);
        Assert.True(pose.isOn);
        Assert.False(AreFriendsThere());                            // the hall belongs to the one who is shown
        EventManager.Send(EventID.SetSceneUI, SceneUI.NONE);
        Player.WaitFor(() => !order.IsActive && AreFriendsThere(), "the hall", 20);

        var (dressed, posed) = (Me.Fashion_Dressed.ToList(), friend.friendData.PoseUse);
        Fetch();
        Assert.Equal(dressed, Me.Fashion_Dressed);
        Assert.Equal((posed, 0), (Me.GetFriendData(friend.friendData.user_id)!.PoseUse, Me.GetFriendData(friend.friendData.user_id)!.MemberFashion.Count));
    }
}
