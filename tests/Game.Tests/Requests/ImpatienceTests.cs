/*
 * Goes through the buttons that cost something and taps each several times while the replies are
 * held back, then checks that the price was taken once. Begin gives the player money, materials
 * and open tabs; Enter changes from one screen to the next; PaysOnce does the tapping and compares
 * what is left. Confirm answers the questions that come up on the way. All purchases happen in one
 * game, so each starts from what the one before has left.
 */
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>Whoever taps once more because no answer comes pays one price, and gets one thing.</summary>
public sealed class ImpatienceTests : JourneyTest
{
    const int Bean = 18001, Polish = 19009, Bookmark = 20001, Notes = 21003, Plan = 24001, Stone = 27001, Sword = 10001, FineSword = 40104;

    static PlayerData Me => PlayerData.instance;

    /// <summary>Somebody with a full purse and a bit of everything.</summary>
    void Begin()
    {
        Expect(".jpg: ");                                           // the banners lie elsewhere
        BeginAs("亞瑟琳");
        Change<Purse>(static purse =>
        {
            purse.Add(ItemCoinType.money, 100_000);
            purse.Add(ItemCoinType.diamond, 10_000);
        });
        Change<Progress>(static progress =>
        {
            // Adds the quests that these parts are locked behind, so that their tabs can be used.
            var parts = new[] { ProgressLockType.Attribute, ProgressLockType.Knowledge, ProgressLockType.Craft, ProgressLockType.Remodel };
            progress.Quests.AddRange(parts.Select(ProgressLock.QuestOf));
            progress.Learn(VelmoraTable.Modification.param[0]);
        });
        // The recipe is found through the plan's info_01. There is enough for five pieces, because
        // a second payment must be possible: if the materials ran out, the test would pass for the
        // wrong reason.
        var recipe = VelmoraTable.Crafting.Get(VelmoraTable.Item.Get(Plan)!.info_01)!;
        Find((Bean, 5), (Polish, 9), (Bookmark, 9), (Notes, 9), (Plan, 5), (Stone, 9), (Sword, 1), (FineSword, 1),
            (recipe.item_id_01, 5 * recipe.item_count_01), (recipe.item_id_02, 5 * recipe.item_count_02), (recipe.item_id_03, 5 * recipe.item_count_03));
    }

    [Fact]
    public void Every_button_that_pays_pays_once()
    {
        Begin();
        Enter(ShopUI.ASSET_NAME);
        // The button is found by its caption, which is the price itself.
        PaysOnce($"{VelmoraTable.Item.Get(Stone)!.price_count}", static () => Me.Money, VelmoraTable.Item.Get(Stone)!.price_count);

        Enter(UICharacter.ASSET_NAME);
        Player.Tap("屬性");
        PaysOnce("Str/Btn", static () => Me.GetItemCount(Bean), 1);
        Player.Tap("知識");
        Player.Tap("讀下去");
        PaysOnce("ConfirmButton", static () => Me.GetItemCount(Bookmark), 2);
        Player.Tap("技能");
        Player.Tap("升級");
        PaysOnce("ConfirmBtn", static () => Me.Money, 800);

        Enter(UISmithy.ASSET_NAME);
        Choose(Sword);
        Choose(Stone);
        PaysOnce("LevelButton", static () => Me.GetItemCount(Stone), 1);
        Player.Tap("打造");
        Player.Wait(.5f);
        Player.Tap(World.First<UIBlueprint>()!);
        PaysOnce("CreateButton", static () => Me.GetItemCount(Plan), 1);
        Player.Tap("改造");
        Player.Wait(.5f);
        Choose(FineSword);
        Player.Tap("Master_0");
        PaysOnce("RemodelButton", static () => Me.GetItemCount(Polish), 5);
        Player.WaitToSee("留下原來的");
        Player.Wait(1);
        Player.Tap("留下原來的");

        Enter(GachaUI.ASSET_NAME);
        // Free, so the items are counted instead: a price of -1 means that exactly one more must
        // be there.
        PaysOnce("免費抽", static () => Me.ListItemData.Count, -1);
        Enter(GachaUI.ASSET_NAME);
        PaysOnce("抽一次", static () => Me.DiamondAll, Me.ListProductData!.Find(static product => product.lucky_bag_count > 0)!.price_count);

        // The store's products arrive some time after the start, and the last purchase needs this
        // one.
        Player.WaitFor(static () => VelmoraIAP.instance.GetProduct("com.prendalgames.velmora.tier1") is not null, "the store");
        Stage.Open<MallUI>(MallUI.ASSET_NAME);
        Player.Tap("禮包");
        PaysOnce("100", static () => Me.Diamond, 100);
        Player.Tap("鑽石");                                          // at last: it may raise the VIP level
        // Real money is paid, so the diamonds rise: -120 stands for 120 more.
        PaysOnce("NT$30", static () => Me.DiamondAll, -120);
    }

    void Choose(int item) => Player.Tap(World.All<EquipmentToggle>().First(cell => cell.IsActive && cell.Data!.ItemId == item));

    /// <summary>Leaves what is open.</summary>
    void Enter(string screen)
    {
        // Closes the open screen first and gives it a second to go, so that the next search for a
        // button does not find one of the old screen.
        EventManager.Send(EventID.SetSceneUI, SceneUI.NONE);
        Player.Wait(1);
        Stage.Load<UICanvasBase>(screen);
        EventManager.Send(EventID.SetSceneUI, new(screen));
        Player.Wait(1);
    }

    /// <summary>Taps everything twice, and begins again because no answer comes.</summary>
    /// <param name="button">By its name or caption.</param>
    /// <param name="left">Of what it is paid with.</param>
    void PaysOnce(string button, Func<int> left, int price)
    {
        // Has to be read before the first tap, as the comparison at the end is with this number.
        var had = left();
        Road.HoldsReplies = true;
        var place = TapTwice(button);
        Confirm();
        // Taps the spot, not the button: by now something else may lie there, and that is just
        // what an impatient finger would hit.
        Player.TapAt(place);
        Confirm();
        Road.HoldsReplies = false;
        // An answer may open another message, which may lead to another request, so this goes on
        // until a round ends with nothing to confirm.
        do
        {
            Player.WaitFor(static () => !VelmoraUIRoot.instance.uiConnecting.IsActive, "the answer");
            Player.Wait(.7f);
        }
        while (Confirm());                                          // thanks, or a store that asks, too
        // The button's name is in both tuples only so that a failure tells which one it was.
        Assert.Equal((button, had - price), (button, left()));
    }

    Vector2 TapTwice(string what)
    {
        Player.Tap(what);
        // The pointer still rests where the first tap landed, so the second needs no search, which
        // could fail once the screen has changed.
        var place = PointerEvents.ToCanvas(Input.Pointer);
        Player.TapAt(place);
        return place;
    }

    /// <summary>False when nothing is asked.</summary>
    bool Confirm()
    {
        Player.Wait(.2f);
        var isAsked = Player.Sees("確認");
        if (isAsked)
            TapTwice("確認");
        return isAsked;
    }
}
