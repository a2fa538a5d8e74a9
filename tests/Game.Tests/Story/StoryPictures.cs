using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>The sea chart and what opens on it.</summary>
static class StoryPictures
{
    /// <summary>Lets the player have won everything before a quest: most of it perfectly, yesterday.</summary>
    internal static void WinUntil(int quest)
    {
        var record = PlayerData.instance.RecordData;
        var won = VelmoraTable.MainStory.param.SelectMany(VelmoraTableUtility.GetQuestIds).TakeWhile(id => id != quest).ToList();
        (record.QuestList, record.MainStory) = ([99, .. won], new());
        foreach (var id in won)
            (record.MainStory.score[id], record.MainStory.complete[id]) = (1, id % 5 == 3 ? 0 : 1);
        Preferences.Set(VelmoraPPKey.STORY_DEFAULT_CHAPTER, VelmoraTable.MainStory.param.Find(row => VelmoraTableUtility.GetQuestIds(row).Contains(quest))!.id);
        Preferences.Set(VelmoraPPKey.STORY_LAST_CHAPTER, 99);
    }

    static UIStory Open(Stage stage, int next)
    {
        stage.Settle();
        WinUntil(next);
        (PlayerData.instance.Level, PlayerData.instance.MainStoryQuestCount) = (6, new() { [2025] = 3 });
        return stage.Open<UIStory>(UIStory.ASSET_NAME);
    }

    [Picture(NeedsWholeGame = true)]
    static void Story(Stage stage)
    {
        Open(stage, 2026);
        stage.Player.Wait(3);
    }

    [Picture(NeedsWholeGame = true)]
    static void Story_stage(Stage stage)
    {
        Open(stage, 2026);
        stage.Player.Wait(1);
        stage.Player.TapAt(new(905 - 960, 540 - 590));
        stage.Player.Wait(1.5f);
    }

    [Picture(NeedsWholeGame = true)]
    static void Story_person(Stage stage)
    {
        stage.EnterTown("s012");
        stage.Load<UIQuest>("UIQuest");
        EventManager.Send(EventID.SetSceneUI, new SceneUI("UIQuest", 201));
        stage.Player.Wait(2);
    }

    [Picture(NeedsWholeGame = true)]
    static void Story_new_chapter(Stage stage)
    {
        stage.Settle();
        WinUntil(2021);
        Preferences.Set(VelmoraPPKey.STORY_DEFAULT_CHAPTER, 1);
        Preferences.Set(VelmoraPPKey.STORY_LAST_CHAPTER, 1);
        stage.Open<UIStory>(UIStory.ASSET_NAME);
        stage.Player.Wait(1.5f);
    }
}
