/*
 * Stages moments of the tutorial for pictures: each method marked as a picture brings the game to
 * one point of a lesson and leaves it there. Lessons from the guide table go through Show, which
 * prepares the player, loads the lesson's scene and waits for its first words; the others start
 * the intro or hand GuideUI a lesson made on the spot. Read then taps through the words until a
 * RaycastHole exists, and the guide tests use it for the same purpose.
 */
using Velmora.Engine;

namespace Velmora.Game.Tests;

/// <summary>Somebody new is shown around.</summary>
static class GuidePictures
{
    [Picture(NeedsWholeGame = true)]
    static void Guide_words(Stage stage)
    {
        stage.EnterTown("s012");
        GuideUI.SpecialInit();
        stage.Player.WaitToSee("可以看，可以許願");
        stage.Player.Wait(1.2f);
    }

    [Picture(NeedsWholeGame = true)]
    static void Guide_button(Stage stage)
    {
        Guide_words(stage);
        Read(stage.Player);
    }

    [Picture(NeedsWholeGame = true)]
    static void Guide_stage(Stage stage)
    {
        stage.EnterTown("s012");
        UICanvasBase.GetUI<MainUI>()!.Enter(Door.To(UIStory.ASSET_NAME));
        GuideUI.SetGuide1(new() { target_scene_1 = "s012", ui_name_1 = "Intro2_hole", dialog_id_1 = 500050 });
        stage.Player.WaitToSee("第一站是麥田", 60);
        Read(stage.Player);
    }

    [Picture(NeedsWholeGame = true)] static void Guide_thing(Stage stage) => Show(stage, 7);
    [Picture(NeedsWholeGame = true)] static void Guide_knight(Stage stage) => Show(stage, 9);

    [Picture(NeedsWholeGame = true)]
    static void Guide_guest(Stage stage)
    {
        BarPictures.Enter(stage, SceneName.s022);
        GuideUI.SetGuide1(new() { ui_name_1 = "Guide1_Guest", dialog_id_1 = 501070 });
        Read(stage.Player);
    }

    static void Show(Stage stage, int id)
    {
        var lesson = VelmoraTable.Guide.Get(id)!;
        stage.Settle();
        CharacterPictures.Grow(PlayerData.instance);
        // Every quest id is in the record before the scene loads, so nothing there is still held
        // back by a quest when the lesson points at it.
        PlayerData.instance.RecordData.QuestList.AddRange(VelmoraTable.Quest.param.Select(static quest => quest.id));
        VelmoraSceneManager.instance.LoadScene(lesson.target_scene_1);
        GuideUI.SetGuide1(lesson);
        stage.Player.WaitToSee(VelmoraTable.Dialog.Get(lesson.dialog_id_1)!.dialog_a, 120);
        Read(stage.Player);
    }

    /// <summary>Touches the picture until everything has been said.</summary>
    internal static void Read(TestPlayer player)
    {
        // The condition itself taps: each check moves the words on while the guide is active, and
        // the wait ends once a hole has appeared.
        player.WaitFor(() =>
        {
            if (UICanvasBase.GetUI<GuideUI>() is { IsActive: true })
                player.TapAt(default);
            return World.First<RaycastHole>() is not null;
        }, "something to touch", atMost: 60);
        player.Wait(1.5f);
    }
}
