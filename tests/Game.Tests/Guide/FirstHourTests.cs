using Xunit;

namespace Velmora.Game.Tests;

/// <summary>From the making of a knight on, as a new player goes.</summary>
public sealed class FirstHourTests : StoryTest
{
    [Fact]
    public void A_new_player_is_led_from_the_first_fight_over_the_chart_the_order_and_the_smithy_to_the_boars_candle()
    {
        BeginAsGuest();
        ComeToTheHut("亞瑟琳");
        Player.Tap("跳過");
        Player.Tap("確認");
        Fight(99, "袁方", "郝轉", "出戰");

        WaitForScene("s012");
        Follow("可以看，可以許願，不可以坐。有人坐。");
        Follow("第一站是麥田。有人訂了三十個位子，一個也沒來。");
        Assert.True(GuideUI.IsIntroDone);
        Assert.Empty(PlayerData.instance.GuideRecord);

        Grow();                                                     // nobody thinks here before they strike
        Depart();
        Fight(2011, "出戰");                                       // friends who came along once are ticked
        ReadHelp();
        Enter(1);
        Fight(2012, "出戰");

        Follow("菜單背面有名字了。騎士團在這裡。");
        WaitForScene("s003");
        Player.WaitFor(static () => UICanvasBase.GetUI<ChivalryUI>() is { IsActive: true }, "the order", atMost: 60);
        Player.WaitFor(static () => PlayerData.instance.GuideRecord.Contains(3) && UICanvasBase.GetUI<GuideUI>() is null, "the end of the lesson");

        ReadHelp();
        Player.TapAt(new(-871, 466));                              // the arrow that leads back
        GoToChart();
        for (var stage = 2; stage < 6; stage++)
        {
            Enter(stage);
            Fight(2011 + stage, "出戰");
        }
        Follow(VelmoraTable.Dialog.Get(VelmoraTable.Guide.Get(7)!.dialog_id_1)!.dialog_a);
        Player.WaitFor(static () => PlayerData.instance.GuideRecord.Contains(7) && UICanvasBase.GetUI<GuideUI>() is null, "the smithy", atMost: 60);
        Player.Wait(3);
        if (Player.Sees("知道了"))                                  // else the smithy explains itself at the next visit
            ReadHelp();
        Player.Back();
        GoToChart();
        Enter(6);
        Talk();
        Enter(7);
        Fight(2018, "出戰");                                       // its last words: may the candle be blown out?
        Player.WaitToSee("新的章節", atMost: 60);
        WhatIsKnown.Outlasts(SignInAnew);
    }

    /// <summary>A screen explains itself the first time.</summary>
    void ReadHelp()
    {
        Player.WaitToSee("知道了", atMost: 120);
        Player.Wait(1);
        Player.Tap("知道了");
        Player.Wait(1);
    }

    void GoToChart()
    {
        Player.WaitFor(static () => UICanvasBase.GetUI<MainUI>() is { IsActive: true }, "the castle", atMost: 60);
        Player.Wait(1);
        Player.Tap("故事");
    }
}
