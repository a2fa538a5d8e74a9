using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class FirstChapterTests : WholeGameTest
{
    static QuestBattle? Battle => World.First<BattleManager>()?.questBattle;
    static UIStory? Chart => UICanvasBase.GetUI<UIStory>();

    [Fact]
    public void The_first_chapter_leads_from_the_chart_through_fights_and_a_talk_to_the_second()
    {
        Expect("ui/battletalk");
        BeginAsGuest();
        MakeKnight("亞瑟琳");
        BeAtHome();
        Player.Tap("故事");
        foreach (var (stage, quest) in VelmoraTableUtility.GetQuestIds(VelmoraTable.MainStory.Get(1)!).Index())
        {
            Enter(stage);
            if (VelmoraTable.Quest.Get(quest)!.scene_id_01 > 0)
                Fight(quest);
            else
                Talk();
            Assert.Contains(quest, PlayerData.instance.RecordData.QuestList);
        }
        Player.WaitToSee("新的章節", atMost: 60);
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
        BeginAsGuest();
        MakeKnight("亞瑟琳");
        KeptByServer.Change<Progress>(Folder, static progress =>
        {
            progress.Quests.Add(2011);
            progress.Story.score[2011] = progress.Story.complete[2011] = 1;
        });
        BeAtHome();
        VelmoraSettingsBase.AutoBattleOn = false;
        VelmoraSettingsBase.AutoStartBattleOn = true;
        Player.Tap("故事");
        Enter(0);
        Player.WaitToSee("每日次數已達上限！", atMost: 900);
        Assert.Equal(3, PlayerData.instance.MainStoryQuestCount[2011]);
        Assert.False(VelmoraSettingsBase.AutoBattleOn);                     // the player's own choice
        Player.Tap("確認");
        WaitForChart();
    }

    /// <summary>Has grown strong elsewhere, knows everything that is taught, and leads by the strategy book.</summary>
    void BeAtHome()
    {
        KeptByServer.Change<Knight>(Folder, static knight => knight.Exp = 40_000);
        var isKnown = false;
        VelmoraLoginManager.instance.GetAllKnightData(_ => isKnown = true);
        Player.WaitFor(() => isKnown, "the knight");
        Preferences.Set("IntroGuide", 1);
        foreach (var page in Enum.GetValues<HintId>())
            Preferences.Set(CommonFunc.GetStringValue(page)!, 1);
        PlayerData.instance.GuideRecord = [.. VelmoraTable.Guide.param.Select(static lesson => lesson.id)];
        VelmoraSettingsBase.AutoBattleOn = true;
    }

    void WaitForChart() => Player.WaitFor(static () => Chart is { IsActive: true } && !VelmoraUIRoot.instance.uiLoading.Object.IsActive, "the chart", atMost: 60);

    void Enter(int stage)
    {
        WaitForChart();
        Player.Wait(1);
        var button = Chart!.Object.AllBelow<UIStoryStageButton>(includeInactive: false)[stage];
        Player.Tap(button.Btn);
        Player.WaitToSee(button.Quest.name);
        Player.Wait(.5f);
        Player.Tap("出發");
        Player.Tap("確認");
    }

    void Fight(int quest)
    {
        foreach (var choice in quest == 2011 ? (string[])["袁方", "郝轉", "出戰"] : ["出戰"])                // the party is remembered
        {
            Player.WaitFor(() => Battle is { selectionUIRef: { BigLoadingFinish: true, loadingArea.IsActive: false } } && Battle.args.questId == quest, "the party", atMost: 60);
            Player.Tap(choice);
        }
        var row = VelmoraTable.Quest.Get(quest)!;
        if (row.dialog_id_battle_01_0 > 0)
            OverlayTests.HearOut(Player, Battle!.dmgUIRef!, row.dialog_id_battle_01_0);
        Player.WaitFor(() => Battle is { IsShown: true, Battle.State: BattleState.Won or BattleState.Lost }, "the end", atMost: 600);
        Assert.Equal(BattleState.Won, Battle!.Battle.State);
        if (row.dialog_id_win_01_0 > 0)
            OverlayTests.HearOut(Player, Battle.dmgUIRef!, row.dialog_id_win_01_0);
        for (var result = Battle.resultUIRef!; !result.AllDone;)
        {
            Player.WaitFor(() => result.FullScreenInput.ActiveSelf || result.FullScreenSkip.ActiveSelf, "the next page", atMost: 60);
            Player.Tap(result.FullScreenInput.ActiveSelf ? result.FullScreenInput : result.FullScreenSkip);
        }
        WaitForScene("s012");
    }

    void Talk()
    {
        Player.WaitFor(static () => UICanvasBase.GetUI<UIScenario>() is { IsActive: true } && !VelmoraUIRoot.instance.uiLoading.Object.IsActive, "the talk", atMost: 60);
        Player.Tap("跳過");
        Player.Tap("確認");
        Player.WaitToSee("點擊任意處以繼續");
        Player.Wait(3);
        Player.TapAt(default);
        Player.WaitFor(static () => UICanvasBase.GetUI<UIScenario>() is null, "the chart");
    }
}
