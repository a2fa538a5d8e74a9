/*
 * Checks how a single lesson behaves on a bare stage with the main screen open, without loading a
 * scene or having a server. The constructor sets the scene's name and opens the hub, then each
 * test hands GuideUI a lesson and watches the Guide property: null means that the lesson is over,
 * inactive that it has stepped back for another screen. Between them the tests cover pacing, a
 * missing control, screens opened before or during the words, and the back key.
 */
using Velmora.Engine;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class LessonTests : StageTest
{
    public LessonTests()
    {
        Expect("velmora_avatar", "there is no portrait");
        Stage.Settle();
        // No scene is loaded here, so its name is set by hand before the hub opens.
        VelmoraSceneManager.instance.CurrentSceneName = "s012";
        Stage.Load<MainUI>(MainUI.ASSET_NAME).Open();
    }

    static GuideUI? Guide => UICanvasBase.GetUI<GuideUI>();

    /// <summary>The words stay as long as one needs to read them, and only what the light falls on can be touched.</summary>
    [Fact]
    public void A_lesson_is_heard_line_by_line_and_ends_with_the_touch_that_it_asks_for()
    {
        Expect("No key has been agreed");                           // there is no server
        GuideUI.SetGuide1(new() { id = 3, ui_name_1 = "Intro1_hole", dialog_id_1 = 501150 });
        Player.WaitToSee("菜單背面有名字了");
        // This tap comes as soon as the words are there and must not skip them; the same tap a
        // second later does move on.
        Player.TapAt(default);
        Assert.True(Player.Sees("菜單背面有名字了"));
        Player.Wait(1);
        Player.TapAt(default);
        Player.WaitToSee("他自己會穿反");
        Player.Wait(1);
        Player.TapAt(default);
        Player.WaitFor(static () => World.First<RaycastHole>() is not null, "the light");
        Player.TapAt(new(-800, -450));                              // the vault, in the shade
        Player.Wait(1);
        // The guide is still active and the vault hasn't been opened, so the touch beside the
        // light went nowhere.
        Assert.Equal([true, false], new[] { Guide is { IsActive: true }, UICanvasBase.GetUI<UIExpVault>() is not null });

        Player.Tap(World.First<RaycastHole>()!);
        Player.WaitFor(static () => Guide is null, "the end");
        Assert.Empty(PlayerData.instance.GuideRecord);              // the server hasn't heard of it: it comes again
    }

    [Fact]
    public void Whoever_is_shown_nothing_can_go_on()
    {
        Expect("Guide 7: there is nothing to touch for Guide7_Smithy");
        GuideUI.SetGuide1(new() { id = 7, ui_name_1 = "Guide7_Smithy", dialog_id_1 = 501350 });
        // The lesson has to be there first: Guide is also null before it begins, and the next wait
        // would then end at once.
        Player.WaitFor(static () => Guide is not null, "the lesson");
        // Either outcome ends the wait, and the assertion tells them apart: the lesson must go
        // away without its words being shown.
        Player.WaitFor(() => Guide is null || Player.Sees("磨刀石別放著"), "the end");
        Assert.Null(Guide);
    }

    /// <summary>The hub takes touches a moment before anybody speaks there.</summary>
    [Fact]
    public void Whoever_has_opened_a_screen_before_the_lesson_hears_it_on_the_way_back()
    {
        var main = UICanvasBase.GetUI<MainUI>()!;
        main.Close();
        var vault = Stage.Load<UIExpVault>(nameof(UIExpVault));
        vault.Open();
        GuideUI.SetGuide1(new() { id = 3, ui_name_1 = "Intro1_hole", dialog_id_1 = 501150 });
        // Long enough for the lesson to have spoken if it didn't wait for the hub, which is
        // closed.
        Player.Wait(15);
        Assert.False(Player.Sees("菜單背面有名字了"));

        vault.Unload();
        main.Open();
        Player.WaitToSee("菜單背面有名字了");
    }

    /// <summary>A screen may still be on its way when somebody begins to speak.</summary>
    [Fact]
    public void A_screen_that_opens_under_the_words_can_be_used_and_the_lesson_comes_after_it()
    {
        GuideUI.SetGuide1(new() { id = 3, ui_name_1 = "Intro1_hole", dialog_id_1 = 501150 });
        Player.WaitToSee("菜單背面有名字了");
        var vip = Stage.Load<UIVip>(nameof(UIVip));
        vip.Open();
        Player.WaitFor(() =>
        {
            // The taps move the lesson on until it notices the new screen. It then has to be
            // inactive but still loaded, since a null Guide doesn't match the pattern.
            Player.TapAt(default);
            return Guide is { IsActive: false };
        }, "the screen without the lesson");
        Assert.Null(World.First<RaycastHole>());

        vip.Unload();
        // The lesson starts again from its first line instead of going on where it was
        // interrupted.
        Player.WaitToSee("菜單背面有名字了");
        GuidePictures.Read(Player);
        // The lesson has been started twice by now, and a second arrow would show that the first
        // start left something behind.
        Assert.Single(World.First<RaycastHole>()!.Object.Children);         // one arrow
    }

    [Fact]
    public void The_back_key_leads_out_of_a_lesson_and_notices_wait_for_its_end()
    {
        GuideUI.SpecialInit();
        Player.WaitToSee("可以看，可以許願");
        var closed = 0;
        Stage.Load<FullScreenInfoUI>(FullScreenInfoUI.ASSET_NAME).Setup(9905, () => closed++, Clock.UtcNow.AddDays(1).Ticks);
        Player.Wait(0.1f);
        // The notice is turned away at once: its callback has run, but it isn't recorded as shown,
        // so it can still appear another time.
        Assert.Equal((1, false), (closed, FullScreenInfoUI.IsShowed(9905)));

        Player.Back();
        Player.Wait(0.1f);
        Assert.Null(Guide);
        Assert.True(GuideUI.IsIntroDue);
    }
}
