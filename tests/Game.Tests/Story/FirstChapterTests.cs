using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class FirstChapterTests : StoryTest
{
    [Fact]
    public void The_first_chapter_leads_from_the_chart_through_fights_and_a_talk_to_the_second()
    {
        BeginInTown();
        BeAtHome();
        Player.Tap("故事");
        foreach (var (stage, quest) in VelmoraTableUtility.GetQuestIds(VelmoraTable.MainStory.Get(1)!).Index())
        {
            Enter(stage);
            if (VelmoraTable.Quest.Get(quest)!.scene_id_01 > 0)
                Fight(quest, quest == 2011 ? ["袁方", "郝轉", "出戰"] : ["出戰"]);        // the party is remembered
            else
                Talk();
            Assert.Contains(quest, PlayerData.instance.RecordData.QuestList);
        }
        Player.WaitToSee("新的章節", atMost: 60);
        Assert.Equal(2, Preferences.GetInt(VelmoraPPKey.STORY_DEFAULT_CHAPTER));    // the chart opens there even if the game ends now
        Player.Wait(1);
        Player.TapAt(default);
        Player.WaitToSee("風遲到了");
        Player.Wait(1);
        Player.Back();
        Player.WaitFor(static () => UICanvasBase.GetUI<MainUI>() is { IsActive: true }, "the town");
    }

    [Fact]
    public void A_stage_that_was_won_is_fought_again_by_itself_as_often_as_the_day_allows()
    {
        BeginInTown();
        Change<Progress>(static progress =>
        {
            progress.Quests.Add(2011);
            progress.Story.score[2011] = progress.Story.complete[2011] = 1;
        });
        BeAtHome();
        VelmoraSettingsBase.AutoBattleOn = false;
        VelmoraSettingsBase.AutoStartBattleOn = true;
        Player.Tap("故事");
        Enter(0);
        WaitForParty(2011);                                                 // none has fought such a quest before
        Player.Tap("出戰");
        var lastWords = VelmoraTable.Quest.Get(2011)!.dialog_id_win_01_0;
        for (var play = 0; play < 3; play++)
        {
            Player.WaitToSee(VelmoraTable.Dialog.Get(lastWords)!.dialog_a, atMost: 300);
            OverlayTests.HearOut(Player, Battle!.Screens.dmgUIRef!, lastWords);
        }
        Player.WaitToSee("每日次數已達上限！", atMost: 60);
        Assert.False(Player.Sees("下一場戰鬥準備中"));
        Player.WaitToSee("確認", atMost: 60);
        Assert.Equal(3, PlayerData.instance.MainStoryQuestCount[2011]);
        Assert.False(VelmoraSettingsBase.AutoBattleOn);                     // the player's own choice
        Player.Tap("確認");
        WaitForChart();
    }
}
