/*
 * Tests VelmoraUIRoot and the screens it keeps in order: message boxes, network questions, the
 * loading screen, held pictures, help and the back key. Most facts pile several things up and
 * check in which order they close, which callbacks run and what can be touched meanwhile. Others
 * make a scene, a screen or the browser fail and check that the player gets a message or that the
 * waiting ends. The root and the list of loaded screens are static, so the code under test shares
 * them with the test.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class RootTests : StageTest
{
    static VelmoraUIRoot Root => VelmoraUIRoot.instance;

    [Picture]
    static void MessageBox(Stage stage)
    {
        stage.Show("<Image style='backdrop'><Image style='panel' margin='90 130 90 90'><Button style='gold' caption='強化' size='300 104'/></Image></Image>");
        Root.ShowMsgBox(true, "花費 <color=value>30 鑽石</color>\n立刻完成製作嗎？");
        stage.Player.Wait(1);
    }

    /// <summary>More than anybody should write, and still all of it can be read.</summary>
    [Picture]
    static void LongMessage(Stage stage)
    {
        stage.Show("<Image style='backdrop'/>");
        Root.ShowMsgBox(true, string.Concat(Enumerable.Repeat("這一招很久以前有人用過，後來那個人改行去賣麵。", 9)) + "\n<color=value>999,999,999,999 金幣</color>");
        stage.Player.Wait(1);
    }

    [Picture]
    static void BoxOverBoxOverScreen(Stage stage)
    {
        stage.Show("<Image style='backdrop'/>");
        stage.Load<UIHint>(UIHint.ASSET_NAME, page => page.Set(HintId.Inventory)).Open();
        stage.Player.Wait(4);
        // The box lies over the help page and the next box over this one, so each has something
        // different behind it.
        Root.ShowMsgBox(true, "切麵刀 +9\n換 <color=value>1,200 金幣</color>\n賣掉就沒有了。\n真的要賣嗎？", static () => { }, static () => { });
        stage.Player.Wait(1);
        Root.ShowMsgBox(false, "它陪你切了三年的麵。");
        stage.Player.Wait(1);
    }

    [Picture]
    static void NetworkError(Stage stage)
    {
        Root.ShowNetworkMsgBox(13000, EReturnCode.NETWORK_ERROR, static () => { }, static () => { });
        stage.Player.Wait(1);
    }

    [Picture]
    static void Loading(Stage stage)
    {
        Root.SetLoadingUI(true, true);
        stage.Player.Wait(2);
    }

    /// <summary>In the middle of its way, and with sparks from a touch.</summary>
    [Picture]
    static void LoadingSweepsIn(Stage stage)
    {
        stage.Show("<Image style='panel' margin='90'/>");
        Root.SetLoadingUI(true, true);
        stage.Player.TapAt(new(-500, -200));
    }

    [Picture]
    static void Connecting(Stage stage)
    {
        Root.SetConnectingUI(true);
        stage.Player.Wait(1);
    }

    [Fact]
    public void A_bubble_grows_with_what_is_said_and_stays_in_the_picture()
    {
        var bubble = Stage.Open<UISpeechBubble>(UISpeechBubble.ASSET_NAME, bubble => bubble.Set("早"));
        Player.WaitFor(() => Player.Sees("早"), "the greeting");
        var balloon = bubble.Object.GetBelow<DialogBubble>()!.Bg.Rect;
        // The width for one character is the measure for the longer sentence.
        var width = balloon.Width;

        bubble.Set("早安，昨天的湯還有剩，要不要熱一熱再出門？");
        Assert.True(balloon.Width > width);

        // The canvas has its origin in the middle, so this is 40 below the upper edge. Even a
        // short text would stick out there unless Set moves the balloon down.
        balloon.Object.Parent!.Position = new(0, Canvas.Size.Y / 2 - 40, 0);         // of somebody tall
        bubble.Set("早");
        Assert.True(balloon.Object.Position.Y + balloon.Area.Max.Y < Canvas.Size.Y / 2);
    }

    [Fact]
    public void The_back_key_closes_one_thing_after_another_and_then_asks_to_leave()
    {
        var said = new List<string>();
        Stage.Open<DialogUI>(DialogUI.ASSET_NAME, talk => talk.Setup("早", 0, default, () => said.Add("talk")));
        Stage.Load<UIGetGift>(UIGetGift.ASSET_NAME).Open(UIGetGift.GetGiftType.Get, "亞瑟琳", [], () => said.Add("gift"));
        // With true the box offers a yes and a no, and the back key must count as the no; with
        // false it has one answer, and the back key gives that.
        Root.ShowMsgBox(true, "一", () => said.Add("yes"), () => said.Add("no"));
        Player.Wait(0.5f);
        Root.ShowMsgBox(false, "二", () => said.Add("ok"));
        Player.Wait(0.5f);

        // The first press closes the second box and uncovers the first; the next one closes that
        // and uncovers the gift.
        foreach (var seen in new[] { "一", "亞瑟琳" })
        {
            Player.Back();
            Player.Wait(0.5f);
            Assert.True(Player.Sees(seen));
        }
        // Two more presses close the gift and the talk, which lie lowest.
        for (var i = 0; i < 2; i++)
        {
            Player.Back();
            Player.Wait(0.5f);
        }
        Assert.Equal(["ok", "no", "gift", "talk"], said);
        Assert.Empty(UICanvasBase.LoadedUIs);

        // Nothing is left to close, so only now does the key ask about leaving.
        Player.Back();
        Player.WaitToSee("是否確定要離開遊戲？");
        Player.Tap("確認");
        Assert.True(Runtime.IsQuitting);
    }

    [Fact]
    public void The_back_key_leads_from_the_terms_to_the_title_step_by_step()
    {
        Stage.Open<UIEntrance>(UIEntrance.ASSET_NAME).OnCheckUserFinish(false, null);
        Player.Tap("訪客登入");
        Player.WaitToSee("使用條款");

        foreach (var seen in new[] { "選擇登入方式", "點擊畫面開始", "是否確定要離開遊戲？" })
        {
            // What comes next may not be visible before the press, which proves that each press
            // goes back by just one step.
            Assert.False(Player.Sees(seen));
            Player.Back();
            Player.WaitToSee(seen, atMost: 1);
        }
    }

    [Fact]
    public void Where_no_browser_opens_the_address_can_be_taken_along()
    {
        // Stands in for a device on which opening a page fails.
        Browser.Use(static _ => throw new IOException("none"));
        var isTold = false;
        Root.OpenPage("http://127.0.0.1/club", () => isTold = true);
        Player.WaitToSee("網址已複製");
        // The address is already on the clipboard while the message is up, but the caller is told
        // only after the player has confirmed.
        Assert.Equal(("http://127.0.0.1/club", false), (Clipboard.Text, isTold));
        Player.Tap("確認");
        Assert.True(isTold);
        // The opener is static and would otherwise outlast this test.
        Browser.Use(null);
    }

    [Fact]
    public void Help_lies_over_the_screen_that_asked_for_it_and_leads_back_there()
    {
        var (help, returns) = (Stage.Load<UIHint>(UIHint.ASSET_NAME, page => page.Set(HintId.Inventory)), 0);
        Stage.Load<UIGetGift>(UIGetGift.ASSET_NAME).Open(UIGetGift.GetGiftType.Get, "亞瑟琳", [], null);
        // Counts how often the scene is told to show its own UI. That must stay at 0, because
        // closing the help leads back to the gift and not to the scene.
        EventManager.RegisterEvent(EventID.SetSceneUI, _ => returns++);
        for (var i = 0; i < 2; i++)
        {
            help.Open();
            // Only a page that has faded in completely takes a tap.
            Player.WaitFor(() => help.uiCanvasGroup is { Alpha: 1, Interactable: true });
            // The first round closes the page with its button, the second with the back key, and
            // both must end alike.
            if (i == 0)
                Player.Tap("知道了");
            else
                Player.Back();
            Player.Wait(0.5f);
            Assert.Equal((false, true, 0), (help.Object.IsActive, Player.Sees("亞瑟琳"), returns));
            help.Open();
            help.Close();                                           // at once: closes all the same
            help.Open();                                            // while it fades
            Player.Wait(1);
            // The last call was Open, so the fade that Close began may not switch the page off
            // afterwards.
            Assert.True(help.Object.IsActive);
            Player.Back();
            Player.Wait(0.5f);
        }
        Player.Back();
        Player.WaitFor(() => !Player.Sees("亞瑟琳"), "the end of the present");
    }

    [Fact]
    public void Each_box_has_the_picture_of_what_lay_behind_it()
    {
        Root.ShowMsgBox(false, "一");
        Player.Wait(0.5f);
        // The answer to the second box opens the third, so one closes in the same moment as the
        // other takes its picture.
        Root.ShowMsgBox(false, "二", () => Root.ShowMsgBox(false, "三"));
        Player.Wait(0.5f);
        var second = UICanvasBase.LoadedUIs[^1].Object;
        Player.Tap("確認");
        Assert.False(second.IsActive);                              // nor is it seen behind the third
        Player.Wait(0.5f);

        var pictures = UICanvasBase.LoadedUIs.Select(box => box.imageBg!.Texture).ToList();
        Assert.All(pictures, Assert.NotNull);
        // Two different textures: the later box may not have painted over the picture that the
        // first still shows.
        Assert.Equal(2, pictures.Distinct().Count());
    }

    /// <summary>
    /// Covers calls that overrule each other before any animation has run, such as "+-~", which
    /// must end with the screen up, and a "-" at the start, when there is nothing to take away.
    /// </summary>
    [Theory]
    [InlineData("+", true)]
    [InlineData("+-", false)]
    [InlineData("~-", false)]
    [InlineData("+-~", true)]
    [InlineData("++-", false)]
    [InlineData("-+~--", false)]
    [InlineData("=-", false)]
    [InlineData("=+", true)]
    [InlineData("~=-", false)]
    public void The_loading_screen_ends_as_the_last_call_says_and_everybody_is_told(string calls, bool isUp)
    {
        var told = "";
        foreach (var call in calls)                                 // + sweeps in, ~ fades in, = holds the picture, - goes; all in one frame
            if (call == '=')
                Root.HoldPicture(() => told += call);
            else
                Root.SetLoadingUI(call != '-', call == '+', () => told += call);
        // Two seconds for each call, so that there is time even if the animations run one after
        // another.
        Player.Wait(calls.Length * 2);

        // Each callback must run once and in the order of the calls, also for a call that a later
        // one has overruled; a caller who is not told would wait forever.
        Assert.Equal(calls, told);
        Assert.Equal(isUp, Player.Sees(Root.uiLoading.LoadingText));
    }

    [Fact]
    public void Nothing_is_touched_until_a_held_picture_has_become_the_next()
    {
        var clicks = 0;
        Stage.Show<Button>("<Button/>").Clicked += () => clicks++;
        Root.HoldPicture(static () => { });
        Player.Wait(1);
        // The button lies under the held picture, so this tap must not reach it.
        Player.TapAt(default);
        Root.SetLoadingUI(false, true);
        Player.Wait(.2f);
        Player.TapAt(default);
        // The change to the next picture is still running after 0.2 seconds, so that tap is lost
        // too, and no loading screen has come between.
        Assert.Equal((0, false), (clicks, Player.Sees(Root.uiLoading.LoadingText)));

        Player.Wait(1);
        Player.TapAt(default);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_place_that_fails_behind_a_held_picture_is_told_and_the_wait_for_it_gets_a_loading_screen()
    {
        Expect("scene/s013", "holds nothing to play");
        // The scene is loaded from the callback, that is, once the picture is held.
        Root.HoldPicture(static () => VelmoraSceneManager.instance.LoadScene(SceneName.s013));
        Player.WaitToSee("場景載入失敗");
        // A still picture would look like a frozen game while the player decides, so the full
        // loading screen has to take its place.
        Player.WaitFor(static () => Root.uiLoading is { TipGroup.Alpha: 1, GradientGroup.Alpha: 1 }, "the loading screen");
        Player.Tap("重新連線");
        Root.SetLoadingUI(false, true);
        Player.Wait(2);
        Assert.False(Root.uiLoading.Object.IsActive);
    }

    [Fact]
    public void Whatever_fails_behind_the_loading_screen_can_be_read_and_answered()
    {
        Root.SetLoadingUI(true, true);
        Player.Wait(1);
        Root.ShowMsgBox(false, "滿了");
        // The box has to lie above the loading screen, or its button could not be reached and the
        // player would be stuck.
        Player.Tap("確認");
        Root.SetConnectingUI(true);
        // The answer itself ends the loading, so the last check also proves that the callback ran
        // in spite of the connecting sign.
        Root.ShowNetworkMsgBox("斷了", () => Root.SetLoadingUI(false, true), null);
        Player.Tap("重新連線");
        Player.Wait(1);

        Assert.False(Root.uiLoading.Object.IsActive);
    }

    [Fact]
    public void Questions_about_the_network_wait_for_each_other()
    {
        var said = new List<string>();
        Root.ShowNetworkMsgBox("一", () => said.Add("1"), null);
        // Kept so that this question can be withdrawn before its turn; neither its text nor its
        // callback may appear later.
        var passing = Root.ShowNetworkMsgBox("二", () => said.Add("2"), null);
        // Asks the fourth question from within an answer, while the box is just finishing the
        // third.
        Root.ShowNetworkMsgBox("三", () => Root.ShowNetworkMsgBox("四", null, () => said.Add("4")), null);
        Root.uiNetworkMsgBox.Withdraw(passing);

        Player.Tap("重新連線");
        Player.WaitToSee("三");
        Player.Tap("重新連線");
        Player.WaitToSee("四");
        Player.Tap("重新啟動");
        // The third adds nothing itself, and the 4 comes from the second callback, which belongs
        // to the restart button.
        Assert.Equal(["1", "4"], said);
        Assert.False(Root.uiNetworkMsgBox.Object.IsActive);
    }

    [Fact]
    public void A_place_that_is_missing_leaves_nobody_behind_the_loading_screen()
    {
        Expect("scene/s013", "holds nothing to play");
        // Hides the marks in the world beforehand; the failed load has to bring them back, which
        // the alpha of 1 at the end shows.
        PromptCacheMgr.Instance.Set3DPrompt(false);
        VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(SceneName.s013, playTransition: true, null);
        for (var i = 0; i < 2; i++)                                 // asked again, it is still missing
        {
            Player.WaitToSee("場景載入失敗", 30);
            Player.Wait(0.5f);
            Player.Tap("重新連線");
            // The message must go with the tap, so that the next round sees a new one and not the
            // old.
            Assert.False(Player.Sees("場景載入失敗"));
        }
        Assert.Equal(1, PromptCacheMgr.Instance.Get<CanvasGroup>()!.Alpha);
    }

    sealed class Unwilling : VelmoraSceneBase
    {
        public override void Enter(ILoadSceneArgs? args) { }
        /// <summary>
        /// Not an iterator, so it throws at the call itself and not at the first step of the
        /// coroutine.
        /// </summary>
        public override IEnumerator StartLoad(ILoadSceneArgs? args) => throw new InvalidOperationException("ouch");
        /// <summary>
        /// Leaving fails as well, so the way out of a broken scene is tested along with the way in.
        /// </summary>
        public override void Leave() => throw new InvalidOperationException("ouch");
    }

    [Fact]
    public void A_scene_that_fails_holds_nobody_back()
    {
        Expect("ouch", "holds nothing to play");
        Bundles.AddTemplate("scene/unwilling", "<Unwilling/>");
        VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene("unwilling", playTransition: true);
        for (var i = 0; i < 2; i++)
        {
            Player.WaitToSee("場景載入失敗");
            Player.Wait(0.5f);
            Player.Tap("重新連線");
        }
        Player.WaitToSee("場景載入失敗");
        // The load is tried three times, once at first and once for each tap. The five lines are
        // what StartLoad and Leave throw in all of that together.
        Assert.Equal(5, Lines.Count(static line => line.Contains("ouch")));
    }

    [Fact]
    public void A_tap_on_the_loading_screen_shows_another_tip()
    {
        Root.SetLoadingUI(true, false);
        Player.Wait(2);
        // Twenty taps, since a tip chosen by chance could differ once by luck even if repeats were
        // possible.
        for (var i = 0; i < 20; i++)
        {
            var before = Root.uiLoading.ContentText.Text;
            Player.Tap(Root.uiLoading.ContentText);
            Assert.NotEqual(before, Root.uiLoading.ContentText.Text);
        }
    }

    [Fact]
    public void A_screen_that_does_not_exist_keeps_nobody_waiting()
    {
        Expect("ui/uinothing", "is no UIHint");
        // A missing screen may not reach the callback, yet the coroutine must come to its end.
        var waiting = Scheduler.Run(UICanvasBase.Load<UIHint>("UINothing", _ => Assert.Fail("There is no such screen.")));
        Player.WaitFor(() => waiting.IsDone);
        // This asset exists but holds a UIGetGift, so the load has to refuse it by its type.
        var wrong = Scheduler.Run(UICanvasBase.Load<UIHint>(UIGetGift.ASSET_NAME, _ => Assert.Fail("This is another screen.")));
        Player.WaitFor(() => wrong.IsDone);

        Assert.Empty(UICanvasBase.LoadedUIs);
        // Both failed loads must let go of their bundles, or they would stay in memory with no
        // screen to release them.
        Assert.DoesNotContain(AssetBundleManager.Held.Keys, name => name.StartsWith("ui/"));
    }
}
