/*
 * Plays the order screen as a user would, by taps and clicks, and compares what the game data say
 * with what the figures show. Each test starts with EnterOrder, which signs in, fills purse and
 * bag and opens the screen. Steps that may change the shown figure are followed by WaitForKnight,
 * because it has to be ready before it is read or clicked again. Clothes are compared through the
 * model's name (Seen), hats through its bounds (Outline).
 */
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
        StartOnStage().SignIn();
        Change<Purse>(static purse => purse.Add(ItemCoinType.diamond, 1000));
        Change<Bag>(static bag =>
        {
            // Three pieces, one each for warrior, ranger and priest: the last row of the item
            // table that fits slot 5 and that a woman of that job can wear. Last throws if a job
            // has no such row.
            foreach (var armour in Armours)
                bag.Add(armour, 1, now: 1);
        });
        // The bag and purse have been changed behind the client's back, so it has to fetch them
        // before the screen opens.
        Fetch();
        VelmoraSceneManager.instance.LoadScene("s003", new UISceneArgs { UiName = ChivalryUI.ASSET_NAME });
        WaitForScene("s003");
        WaitForKnight();
        return UICanvasBase.GetUI<ChivalryUI>()!;
    }

    /// <summary>
    /// The pause comes first because the screen may still count as ready from before the last tap;
    /// without it the wait could end at once, with the old figure.
    /// </summary>
    void WaitForKnight()
    {
        Player.Wait(0.5f);
        Player.WaitFor(static () => UICanvasBase.GetUI<ChivalryUI>() is { IsActive: true, IsReady: true }, "the knight", 60);
    }

    /// <summary>The third suit of the list, also when it has been bought.</summary>
    ChivalryFashionItemUI Suit()
    {
        // Suit needs index 2, but the list counts as filled only from the fourth row on.
        Player.WaitFor(static () => World.All<ChivalryFashionItemUI>().Count > 3, "the suits");
        return World.All<ChivalryFashionItemUI>()[2];
    }

    /// <summary>
    /// Takes a function, not a list, so that each poll reads the worn suits anew. The suit must
    /// already be owned, as only its wear button is tapped.
    /// </summary>
    void PutOn(Func<List<int>> worn)
    {
        var suit = Suit();
        Player.Tap(suit.WearBtn);
        Player.WaitFor(() => worn().Contains(suit.Suit.id), "the suit");
        WaitForKnight();
        Assert.True(Player.Sees(suit.Suit.name) && suit.TakeOffBtn.IsActive);
    }

    /// <summary>
    /// Opens a panel and tells the suit of the figure shown there, or null if it wears none.
    /// </summary>
    int? SuitBeside(string panel)
    {
        Player.Tap(panel);
        WaitForKnight();
        return UICanvasBase.GetUI<ChivalryUI>()!.currentAvatar!.FashionSuit?.id;
    }

    /// <summary>For the player and its two first friends.</summary>
    static IEnumerable<Entity_Item.Param> Armours => new[] { EJob.warrior, EJob.ranger, EJob.priest }.Select(static job =>
        VelmoraTable.Item.param.Last(row => VelmoraTableUtility.FitsSlot(row, 5) && VelmoraTableUtility.CanWear(row, EGender.Female, job)));

    /// <summary>
    /// Dresses one knight after the other and notes each look under the user id, then leaves for
    /// the hall and expects the same looks there.
    /// </summary>
    [Fact]
    public void Knights_stand_in_the_hall_in_the_armour_that_they_have_just_put_on()
    {
        var (order, chosen) = (EnterOrder(), new Dictionary<string, string>());
        foreach (var portrait in World.All<ChivalryItemUI>())
        {
            PointerEvents.Click(portrait.imageFrame.Object);
            WaitForKnight();
            // No current friend means that the player's own knight is shown, so its look goes
            // under the player's id.
            chosen[order.currentFriendData?.user_id ?? PlayerData.instance.Uid] = PutOnArmour(order);
        }
        Player.TapAt(new(-871, 466));                               // the arrow that leads back
        Player.WaitFor(() =>
        {
            // Figures without an id are left out, since they have no entry among the chosen looks.
            var seen = World.All<VelmoraAvatar>().Where(static knight => knight.IsActive && knight.UID.Length > 0)
                .ToDictionary(static knight => knight.UID, Seen);
            // Figures may still be missing for a while, which only prolongs the wait, but one that
            // is there in other clothes throws inside the condition.
            Assert.All(seen, knight => Assert.Equal(chosen[knight.Key], knight.Value));
            return seen.Count == chosen.Count;
        }, "everybody in the hall");

        // Counting starts only now, after the real changes; what follows just opens the order and
        // leaves it again.
        var changes = 0;
        EventManager.RegisterEvent(EventID.KnightsDressed, () => changes++);
        EventManager.Send(EventID.SetSceneUI, new(ChivalryUI.ASSET_NAME));
        WaitForKnight();
        EventManager.Send(EventID.SetSceneUI, SceneUI.NONE);
        Player.WaitFor(() => !order.IsActive, "the hall");
        Assert.Equal(0, changes);                                   // nobody has changed since
    }

    /// <summary>The knight in the order changes into the strongest armour that it finds.</summary>
    /// <returns>How it looks now.</returns>
    string PutOnArmour(ChivalryUI order)
    {
        // The look beforehand is kept to prove that a change took place; otherwise the hall could
        // match although nobody had changed.
        var before = Seen(order.currentAvatar!);
        Player.Tap("listChivalryEquipItemUI_5");
        Player.WaitToSee("更換裝備");
        Player.Wait(.5f);
        Player.Tap(World.All<EquipmentToggle>().First(static cell => cell.IsActive));
        Player.Tap("更換");
        // Holds when the window is inactive and also when there is none.
        Player.WaitFor(static () => UICanvasBase.GetUI<UIChangeEquipment>() is not { IsActive: true }, "the change");
        WaitForKnight();
        var now = Seen(order.currentAvatar!);
        Assert.NotEqual(before, now);
        return now;
    }

    /// <summary>The model that is drawn, named after its clothes.</summary>
    static string Seen(VelmoraAvatar knight) => knight.Object.GetBelow<ModelRenderer>()!.Model!.Name;

    /// <summary>How far the model reaches: further with a hat.</summary>
    static Box Outline(VelmoraAvatar knight) => knight.Object.GetBelow<ModelRenderer>()!.Model!.Bounds;

    /// <summary>
    /// One active figure in any place is enough; false means that all places are without one.
    /// </summary>
    static bool AreFriendsThere() => World.First<S003>()!.Members.Exists(static place => place.Object.GetBelow<VelmoraAvatar>() is { IsActive: true });

    [Fact]
    public void A_present_is_unpacked_to_the_end_whatever_the_back_key_says()
    {
        var order = EnterOrder();
        Change<Knight>(static knight => knight.Exp = KeptByServer.ExpOf(20));
        Change<Bag>(static bag => bag.Add(VelmoraTable.Item.param.First(static item => item.return_id > 0), 1, now: 1));
        Fetch();
        // A friend is chosen first, so that the null friend at the end proves that the back key
        // led to the player's own knight.
        PointerEvents.Click(World.All<ChivalryFriendItemUI>()[0].imageFrame.Object);
        WaitForKnight();
        var ways = new List<SceneUI>();
        // Registered after the screen has opened, so the list holds only what is sent from here
        // on.
        EventManager.RegisterEvent(EventID.SetSceneUI, ways.Add);
        Player.Tap("送禮");
        Player.WaitToSee("選一樣東西");
        Player.Wait(0.5f);
        PointerEvents.Click(World.First<ItemToggle>()!.Object);
        Player.Tap("送出");
        Player.WaitFor(static () => World.First<UISpeechBubble>() is { IsActive: true }, "the friend's words", 20);
        // Pressed while the friend is still speaking: the thanks must appear all the same.
        Player.Back();
        Player.WaitToSee("收下了你的禮物", 20);
        Player.Wait(2);
        Player.Back();
        WaitForKnight();
        // NONE is what the other tests send to leave for the hall, so neither press of the back
        // key may have sent it.
        Assert.DoesNotContain(SceneUI.NONE, ways);
        Assert.Null(order.currentFriendData);
    }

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
        // 1000 diamonds from EnterOrder less the price of 300.
        Assert.Equal(700, Me.Diamond);
        PutOn(static () => Me.Fashion_Dressed);
        var (own, other) = (Suit().Suit.id, World.All<ChivalryFashionItemUI>()[0]);
        Player.Tap(other.TryOnToggle);
        WaitForKnight();
        // The elements are evaluated from left to right, and each SuitBeside switches the panel.
        // The suit tried on shows at first, the next two panels show none, and back among the
        // suits the one really worn returns.
        Assert.Equal([other.Suit.id, null, null, own], [order.currentAvatar!.FashionSuit?.id, SuitBeside("裝備"), SuitBeside("姿勢"), SuitBeside("時裝")]);

        Player.Tap(Suit().VisibleToggle);
        WaitForKnight();
        Assert.False(order.sides.btnChangeHelmet.Object.ActiveSelf);      // a suit that isn't seen has no hat to take off
        // The suit must be visible again before the hat can be compared.
        Player.Tap(Suit().VisibleToggle);
        WaitForKnight();

        var withHat = Outline(order.currentAvatar!);
        Player.Tap(order.sides.btnChangeHelmet);
        WaitForKnight();
        var withoutHat = Outline(order.currentAvatar!);
        Assert.NotEqual(withHat, withoutHat);
        Player.Tap("資料");
        WaitForKnight();
        var friend = World.All<ChivalryFriendItemUI>().First(static row => row.friendData.KnightData!.Gender == EGender.Female);
        PointerEvents.Click(friend.imageFrame.Object);
        WaitForKnight();
        // The way to a friend and back must not bring the hat back: the bounds have to equal those
        // measured without it.
        PointerEvents.Click(World.First<ChivalryPlayerItemUI>()!.imageFrame.Object);
        WaitForKnight();
        Assert.Equal(withoutHat, Outline(order.currentAvatar!));
        Player.Tap("時裝");
        WaitForKnight();
        PointerEvents.Click(friend.imageFrame.Object);
        WaitForKnight();
        // The friend wears the same third suit without another purchase.
        PutOn(() => friend.friendData.MemberFashion);
        Player.Tap(Suit().TakeOffBtn);
        Player.WaitFor(() => friend.friendData.MemberFashion.Count == 0, "its own clothes");
        WaitForKnight();

        Player.Tap("姿勢");
        Player.Wait(0.5f);
        // Only a pose that can be chosen and isn't chosen yet lets the tap prove anything.
        var pose = World.All<UIPoseToggle>().First(static pose => pose is { Interactable: true, isOn: false });
        Player.Tap(pose);
        Player.Wait(0.5f);
        Assert.True(pose.isOn);
        Assert.False(AreFriendsThere());                            // the hall belongs to the one who is shown
        EventManager.Send(EventID.SetSceneUI, SceneUI.NONE);
        Player.WaitFor(() => !order.IsActive && AreFriendsThere(), "the hall", 20);
        // The player's suit has outlasted the trying on, the friend's undressing and the way out.
        Assert.Equal(own, World.First<S003>()!.Player!.FashionSuit?.id);
        WhatIsKnown.Outlasts(SignInAnew);
    }
}
