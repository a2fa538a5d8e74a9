using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>From the making of a knight on, as a new player goes.</summary>
public sealed class FirstHourTests : WholeGameTest
{
    static QuestBattle? Battle => World.First<BattleManager>()?.questBattle;

    [Fact]
    public void A_new_player_is_led_from_the_first_fight_over_the_chart_to_the_order()
    {
        Expect("ui/battletalk");
        BeginAsGuest();
        Choose("職業");
        Player.Type("nameField", "亞瑟琳");
        Player.Tap("建立騎士");
        SkipFilm();
        Player.WaitToSee("今天輪到你顧", atMost: 60);
        Player.Tap("跳過");
        Player.Tap("確認");
        Fight(99, "袁方", "郝轉", "出戰");

        WaitForScene("s012");
        Follow("可以看，可以許願，不可以坐。有人坐。");
        Follow("第一站是麥田。有人訂了三十個位子，一個也沒來。");
        Assert.True(GuideUI.IsIntroDone);
        Assert.Empty(PlayerData.instance.GuideRecord);

        Depart();
        Fight(2011, "出戰");                                       // friends who came along once are ticked
        Player.WaitToSee("知道了", atMost: 120);                      // the chart explains itself
        Player.Wait(1);
        Player.Tap("知道了");
        Player.Wait(1);
        Player.Tap(UICanvasBase.GetUI<UIStory>()!.Object.AllBelow<UIStoryStageButton>(includeInactive: false)[1].Btn);
        Depart();
        Fight(2012, "出戰");

        Follow("菜單背面有名字了。騎士團在這裡。");
        WaitForScene("s003");
        Player.WaitFor(static () => UICanvasBase.GetUI<ChivalryUI>() is { IsActive: true }, "the order", atMost: 60);
        Player.WaitFor(static () => PlayerData.instance.GuideRecord.Contains(3) && UICanvasBase.GetUI<GuideUI>() is null, "the end of the lesson");
    }

    /// <summary>Hears what is said, and touches what is shown.</summary>
    void Follow(string words)
    {
        Player.WaitToSee(words, atMost: 120);
        GuidePictures.Read(Player);
        Player.Tap(World.First<RaycastHole>()!);
    }

    void Depart()
    {
        Player.WaitToSee("出發");
        Player.Wait(0.5f);
        Player.Tap("出發");
        Player.Tap("確認");
    }

    void Fight(int quest, params string[] choices)
    {
        foreach (var choice in choices)
        {
            Player.WaitFor(() => Battle is { selectionUIRef.loadingArea.IsActive: false } && Battle.args.questId == quest && !VelmoraUIRoot.instance.uiLoading.Object.ActiveSelf, "the party", atMost: 60);
            Player.Tap(choice);
        }
        var row = VelmoraTable.Quest.Get(quest)!;
        OverlayTests.HearOut(Player, Battle!.dmgUIRef!, row.dialog_id_battle_01_0);
        if (!VelmoraSettingsBase.AutoBattleOn)
        {
            Player.WaitFor(() => Battle.IsChoosing, "the first choice", atMost: 120);
            Player.Tap("自動");
        }
        Player.WaitFor(() => Battle is { IsShown: true, Battle.State: BattleState.Won or BattleState.Lost }, "the end", atMost: 600);
        Assert.Equal(BattleState.Won, Battle!.Battle.State);
        OverlayTests.HearOut(Player, Battle.dmgUIRef!, row.dialog_id_win_01_0);
        for (var result = Battle.resultUIRef!; !result.AllDone;)
        {
            Player.WaitFor(() => result.FullScreenInput.ActiveSelf || result.FullScreenSkip.ActiveSelf, "the next page", atMost: 60);
            Player.Tap(result.FullScreenInput.ActiveSelf ? result.FullScreenInput : result.FullScreenSkip);
        }
    }
}
