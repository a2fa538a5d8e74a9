/*
 * Plays the tutorial in the whole game, from the town on. One test walks through the guide table,
 * splitting each entry into its stages, and checks that the light of each lies over a control that
 * takes clicks. The other follows a new player from the title through the intro and lesson 1 to
 * the guest in the bar, and checks when the intro is still due. Both rely on GuidePictures.Read to
 * get from the words to the hole.
 */
using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class GuideTests : WholeGameTest
{
    [Fact]
    public void Every_lesson_points_at_controls_that_can_be_touched()
    {
        BeginAsGuest();
        MakeKnight("阿湯");
        Player.WaitFor(static () => UICanvasBase.GetUI<MainUI>() is { IsActive: true }, "the town");
        PlayerData.instance.RecordData.QuestList.AddRange(VelmoraTable.Quest.param.Select(static quest => quest.id));
        // The quests were put into the record directly, so the buttons of the scene have to be
        // told to look at their locks again.
        ModelButton.RecheckLockModelButtonInScene(forceUpdate: true);
        var missed = new List<string>();
        foreach (var lesson in VelmoraTable.Guide.param.SelectMany(StagesOf))
        {
            // Lessons that follow each other in the same scene share it; only a change of scene
            // costs a load.
            if (VelmoraSceneManager.instance.CurrentSceneName != lesson.target_scene_1)
                VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(lesson.target_scene_1, playTransition: false);
            GuideUI.SetGuide1(lesson);
            GuidePictures.Read(Player);
            // Misses are gathered and not asserted at once, so that one run names all the controls
            // that can't be reached.
            if (!IsOverItsControl(World.First<RaycastHole>()!))
                missed.Add(lesson.ui_name_1);
            // The lesson is left without touching its control, which would open a screen and spoil
            // the start of the next one.
            Player.Back();
            Assert.Null(UICanvasBase.GetUI<GuideUI>());
        }
        Assert.Empty(missed);
    }

    [Fact]
    public void New_players_are_led_from_the_town_to_the_first_guest_of_its_bar_and_shown_around_once_more_if_they_ran_away()
    {
        BeginAsGuest();
        MakeKnight("阿湯");
        StartGame();
        WaitForTitle();
        Player.Tap("Touch");
        Player.WaitToSee("可以看，可以許願", atMost: 120);
        Assert.Equal(1, Preferences.GetInt("APP_LAUNCHED_TIMES"));          // the first sign-in as a guest isn't reported
        Player.Back();
        // Leaving the intro with the back key doesn't count as having seen it. Only the end of
        // lesson 1, below, settles that.
        Assert.True(GuideUI.IsIntroDue);

        PlayerData.instance.RecordData.QuestList.Add(2021);
        ModelButton.RecheckLockModelButtonInScene(forceUpdate: true);
        GuideUI.SetGuide1(VelmoraTable.Guide.Get(1)!);
        GuidePictures.Read(Player);
        Player.Tap(World.First<RaycastHole>()!);
        Player.Wait(.5f);
        Assert.Equal(0, UICanvasBase.GetUI<MainUI>()!.MainUITip!.TipGroups[0].Alpha);       // the camera is on its way to the door
        Player.WaitToSee("先問他吃飽沒", atMost: 120);
        GuidePictures.Read(Player);
        Player.Tap(World.First<RaycastHole>()!);
        Player.WaitFor(static () => UICanvasBase.GetUI<RecruitUI>() is { IsActive: true }, "the guest", atMost: 60);
        Player.WaitFor(static () => PlayerData.instance.GuideRecord.Contains(1), "the end of the lesson");
        Assert.False(GuideUI.IsIntroDue);
    }

    /// <summary>Each as a lesson of its own.</summary>
    static IEnumerable<Entity_Guide.Param> StagesOf(Entity_Guide.Param lesson)
    {
        // An entry with a second dialog gives two lessons, and one whose dialog_id_2 is 0 gives
        // just the first. The second stage moves into the fields of the first, because the test
        // reads only those.
        yield return new() { target_scene_1 = lesson.target_scene_1, ui_name_1 = lesson.ui_name_1, dialog_id_1 = lesson.dialog_id_1 };
        if (lesson.dialog_id_2 != 0)
            yield return new() { target_scene_1 = lesson.target_scene_2, ui_name_1 = lesson.ui_name_2, dialog_id_1 = lesson.dialog_id_2 };
    }

    static bool IsOverItsControl(RaycastHole hole)
    {
        // Hits are listed from the top down. The hole has to be the first, or something else
        // covers it, and its target has to be among the hits at the hole's centre and lead to a
        // click handler.
        var below = new List<PointerHit>();
        PointerEvents.HitAll(new(hole.Object.Position.X, hole.Object.Position.Y), below);
        return below[0].Object == hole.Object
            && below.Exists(hit => hit.Object == hole.Target && PointerEvents.HandlerOf<IPointerClick>(hit.Object) is not null);
    }
}
