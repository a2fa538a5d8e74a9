/*
 * Walks through the doors of the town, the castle and the bar as a player for whom everything is
 * open. BeAtHome prepares that player, Go enters a hub, Touch uses a door, WaitToSeeOnly checks
 * what opened, Leave goes back and WaitForHub makes sure that the hub can be used again. The order
 * matters, because a touch made while a screen is fading or the camera is moving may not arrive.
 * Further tests follow longer ways: between places, to the page of a skill book, and through a
 * fight.
 */
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>Every way that leads away from a hub, and back.</summary>
public sealed class DoorTests : WholeGameTest
{
    static readonly Vector2 ReturnButton = new(-871, 466);          // on every screen that fills the picture

    /// <summary>What is touched in each hub, and the screen that opens.</summary>
    static readonly (SceneName Hub, (string Thing, string Screen)[] Doors)[] Hubs =
    [
        (SceneName.s012,
        [
            ("ui_mall", "ui_mall"), ("UIStory", "UIStory"), ("UIIsland", "UIIsland"), ("UIChallenge", "UIChallenge"), ("ui_pvp", "ui_pvp"),
            ("UIExpVault", "UIExpVault"), ("UIVip", "UIVip"), ("ui_inventory", "ui_inventory"), ("ui_settings", "ui_settings"),
            ("Balloon", "ui_changescene"), ("LeaderboardTrans", "UILeaderboard"), ("關心", "ui_dialog"), ("常勝", "ui_shop"),
        ]),
        (SceneName.s003,
        [
            ("Character", "UICharacter"), ("Chivalry", "ui_chivalry"), ("Inventory", "ui_inventory"), ("Smithy", "UISmithy"), ("Gacha", "ui_gacha"),
            ("ui_chivalry", "ui_chivalry"), ("ui_inventory", "ui_inventory"), ("UIStory", "UIStory"),
        ]),
        (SceneName.s022, [("賈裝", "UIQuest"), ("曹心", "UIBoard"), ("麥鬧", "ui_dialog"), ("Owl", "UIMailBox"), ("guestModel", "RecruitUI"), ("ui_pvp", "ui_pvp")]),
    ];

    static MainUI Main => UICanvasBase.GetUI<MainUI>()!;

    [Fact]
    public void Every_door_of_a_hub_leads_somewhere_and_the_back_key_leads_back()
    {
        Expect(".jpg: ");                                           // the mall's banners lie elsewhere
        BeAtHome();
        EventManager.Send(EventID.ItemGained, PlayerData.instance.ListItemData[0].uid);
        foreach (var (hub, doors) in Hubs)
        {
            Go(hub);
            foreach (var (thing, screen) in doors)
            {
                Touch(thing);
                WaitToSeeOnly(screen);
                Player.Wait(1);
                // Read before leaving: if the main screen stayed active under this one, closing
                // this one must not make it vanish even for a moment.
                var stays = Main.IsActive;                          // below a screen that only lies over it
                Leave(screen);
                // Looks about ten times, 0.1 seconds apart, because a flicker would be over before
                // WaitForHub looked. Screens that replace the main screen skip this, as it has to
                // fade in again.
                for (var time = 0f; time < 1 && stays; time += 0.1f, Player.Wait(0.1f))
                    Assert.True(Main is { IsActive: true, uiCanvasGroup.Alpha: 1 }, $"{screen} takes the main screen away.");
                WaitForHub($"the way back from {screen}");
                // The mark on each button must agree with what its door says is waiting. The
                // screen's name stands on both sides only so that a failure tells which door it
                // was.
                Assert.All(Door.All.Where(static door => door.Button is not null),
                    static door => Assert.Equal((door.Screen, door.Waits), (door.Screen, HasMark(door))));
            }
        }
    }

    [Fact]
    public void Nothing_else_opens_on_the_way_out()
    {
        BeAtHome();
        foreach (var (hub, way, next) in new[] { (SceneName.s012, "Castle", "s003"), (SceneName.s003, "RoundTable", "s005") })
        {
            Go(hub);
            Player.Tap(way);
            // Touches are off from the moment the way is chosen, so the back key pressed during
            // the departure must not bring up the question about leaving the game.
            Assert.False(PointerEvents.IsEnabled);
            Player.Back();
            Assert.False(Player.Sees("是否確定要離開遊戲？"));
            WaitForScene(next);
        }
    }

    [Fact]
    public void Every_way_to_earn_points_leads_there_and_back()
    {
        Expect(".jpg: ");
        BeAtHome();
        Go(SceneName.s012);
        // Pairs each screen with its place in Btns, where the last two stand the other way round:
        // ui_mall has i = 4 and gets 9 - 4 = 5, ui_chivalry has i = 5 and gets 4. The first four
        // keep their own index.
        foreach (var (way, screen) in new[] { "ui_pvp", "UIStory", "UIIsland", "UIChallenge", "ui_mall",
            "ui_chivalry" }.Select(static (screen, i) => (i < 4 ? i : 9 - i, screen)))
        {
            Touch("UIVip");
            WaitToSeeOnly("UIVip");
            Player.Wait(0.5f);
            Player.Tap("哪裡有面子");
            Player.Wait(0.5f);
            Player.Tap(UICanvasBase.GetUI<UIVip>()!.GetInfo.Btns[way]);
            WaitToSeeOnly(screen);
            Player.Wait(1);
            Leave(screen);
            WaitForHub($"the way back from {screen}");
        }
    }

    [Fact]
    public void A_book_leads_from_the_bag_in_town_to_the_page_where_it_is_read()
    {
        BeAtHome(skillBook: true);
        // Without this quest the castle is closed, so the book's button can only say when it
        // opens.
        PlayerData.instance.RecordData.QuestList.Remove(ProgressLock.instance.ChivalryGate);
        Go(SceneName.s012);
        OpenBook();
        Player.WaitToSee("後開放");                                 // the castle is closed
        Player.Tap("確認");
        Player.Wait(0.5f);
        Player.Back();
        Player.Wait(0.5f);
        Player.Back();
        WaitForHub("the town");

        // The same book now leads on: the scene changes to the castle first, and the character
        // screen opens there on its skills.
        PlayerData.instance.RecordData.QuestList.Add(ProgressLock.instance.ChivalryGate);
        OpenBook();
        WaitForScene("s003");
        WaitToSeeOnly("UICharacter");
        Player.WaitFor(static () => World.First<UISkill>() is { IsActive: true }, "the skills");
        Player.Back();
        WaitForHub("the hall");

        void OpenBook()
        {
            Touch("ui_inventory");
            WaitToSeeOnly("ui_inventory");
            Player.Wait(1);
            // Takes the first visible cell with a skill book and fails if there is none, which is
            // why the player was given one at the start.
            Player.Tap(World.All<InventoryItemUiBase>().First(static cell => cell.IsActive && cell.itemData.Param!.type == (int)ItemType.SKILL_BOOK));
            Player.Tap("btnGoto");
        }
    }

    [Fact]
    public void Every_place_has_a_way_out_that_leads_where_the_player_came_from()
    {
        BeAtHome();
        Go(SceneName.s013);
        // One continuous walk: each row starts where the one before it ended, so rows can't be
        // moved or dropped alone. The exit of the castle depends on the town one came from, s013
        // the first time, and the bar on the town too: s023 from s013, s022 from s012.
        foreach (var (way, place) in new[]
        {
            ("Castle", "s003"), ("Exit", "s013"), ("Bar", "s023"), ("Exit", "s012"),            // every bar opens on the first town
            ("Bar", "s022"), ("Exit", "s012"), ("Castle", "s003"), ("RoundTable", "s005"), ("Leave", "s003"),
        })
        {
            Player.Tap(way);
            WaitForScene(place);
            // The round table's scene isn't a hub, so there is no main screen to wait for.
            if (place != "s005")
                WaitForHub(place);
            Player.Wait(1);
        }
        Touch("Character");
        WaitToSeeOnly("UICharacter");
        Player.Wait(1);
        Player.Tap("換樣子");
        WaitForScene("createcharacter");
        WaitForHall();
        // Cancelling the change of looks leads back to the castle, where it began, and not to a
        // town.
        Player.Tap("取消");
        WaitForScene("s003");
        WaitForHub("the hall");
        // The last town of the walk was s012, and neither the castle nor the change of looks has
        // altered that, so the bar is s022.
        Player.Tap("Bar");
        WaitForScene("s022");
        WaitForHub("the bar");
    }

    [Fact]
    public void A_fight_that_began_on_a_map_in_the_castle_ends_there()
    {
        BeAtHome();
        Go(SceneName.s003);
        Touch("UIIsland");
        WaitToSeeOnly("UIIsland");
        Player.Tap("出發");
        WaitForScene("s201");
        WaitForParty();
        Player.Tap("離開");
        // Leaving the fight returns to the castle with the map open again, and one step back from
        // there ends in the hall, not in the town.
        WaitForScene("s003");
        WaitToSeeOnly("UIIsland");
        Player.Wait(1);
        Player.Back();
        WaitForHub("the hall");
    }

    /// <summary>Somebody for whom everything is open, and who knows it all.</summary>
    void BeAtHome(bool skillBook = false)
    {
        var stage = StartOnStage();
        stage.SignIn();
        // Changes made on the server's side reach the player's data only with the request below,
        // so they all come before it.
        Change<Progress>(static progress => progress.Quests.AddRange(ProgressLock.instance.Ids.Values));
        Change<Knight>(static knight => knight.Exp = 30_000);
        if (skillBook)
            Change<Bag>(static bag => bag.Add(VelmoraTable.Item.param.Find(static item => item.type == (int)ItemType.SKILL_BOOK)!, 1, now: 1));
        stage.Ask(VelmoraLoginManager.instance.GetAllKnightData);
        Stage.KnowLessons();
    }

    void Go(SceneName hub)
    {
        VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(hub, playTransition: false);
        WaitForScene($"{hub}");
        WaitForHub($"{hub}");
    }

    /// <summary>A button of the main screen, a thing of the scene, or somebody there.</summary>
    void Touch(string what)
    {
        // Buttons come first, then people by the name they show, then anything the player can find
        // by that name. A name used twice therefore means the button.
        if (Main.MainBtns.FirstOrDefault(button => button.Name == what) is { } button)
            Player.Tap(button);
        else if (World.All<SceneNpc>().Find(place => place.ShownParam?.name == what) is { } person)
            Player.Tap(person);
        else
            Player.Tap(what);
    }

    /// <summary>The back key asks on some screens whether to leave the game: those have a button for the way back.</summary>
    void Leave(string screen)
    {
        // Asked before the back key is pressed, since the screen may be gone afterwards. It has to
        // be open and active, or First throws.
        var asks = UICanvasBase.LoadedUIs.First(loaded => loaded.uiName == screen && loaded.IsActive).IsPartOfScene;
        Player.Back();
        if (!asks)
            return;
        Player.WaitToSee("是否確定要離開遊戲？");
        Player.Tap("取消");
        Player.Wait(0.5f);
        Player.TapAt(ReturnButton);
    }

    /// <summary>
    /// The mark is a visible label that reads exactly "!". The door's screen has to be the name of
    /// a main button.
    /// </summary>
    static bool HasMark(Door door) =>
        Main.MainBtns.First(button => button.Name == door.Screen).Object.AllBelow<Label>(includeInactive: false).Exists(static label => label.Text == "!");

    /// <summary>
    /// Exactly this one screen may be open, the main screen aside, and the loading screen has to be
    /// gone.
    /// </summary>
    void WaitToSeeOnly(string screen) =>
        Player.WaitFor(() => Open().SequenceEqual([screen]) && !VelmoraUIRoot.instance.uiLoading.Object.ActiveSelf,
            $"{screen} instead of {string.Join(", ", Open())}", 60);

    /// <summary>
    /// The hub is ready when no other screen is open, the main screen is fully visible and takes
    /// touches, and no visible thing of the scene is still switched off. A camera that has no
    /// movement at all passes as well as one whose movement is done.
    /// </summary>
    void WaitForHub(string what) =>
        Player.WaitFor(static () => !Open().Any() && Main is { IsActive: true, uiCanvasGroup.Alpha: 1, uiRaycaster.IsEnabled: true } && PointerEvents.IsEnabled
        && VelmoraCamera.instance!.MoveTween is not { IsDone: false }
        && ModelButton.Find(static thing => thing is { IsActive: true, IsEnabled: false }) is null, what);

    /// <summary>
    /// The main screen is left out because it may stay active beneath another.
    /// </summary>
    static IEnumerable<string> Open() =>
        UICanvasBase.LoadedUIs.Where(static screen => screen.IsActive && screen is not MainUI).Select(static screen => screen.uiName);
}
