using Velmora.Protocol;
using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>Whoever goes back, closes the game or loses the connection in the middle of the first hour loses nothing, and finds the way on.</summary>
public sealed class InterruptionTests : StoryTest
{
    [Fact]
    public void Whoever_ran_away_from_the_first_fight_is_shown_around_the_town_until_the_first_stage_begins()
    {
        Expect("http.error", "NETWORK_ERROR");
        BeginAsGuest();
        ComeToTheHut("亞瑟琳");
        Player.Wait(1);
        Player.Tap("跳過");
        Player.WaitToSee("要跳過這段對話嗎？");
        Road.LosesReplies = true;
        Player.Tap("確認");
        FindTheServerAgain();
        WaitForParty(BattleStart.FirstQuest);
        Player.Back();                                              // there is no way out
        Player.Wait(2);
        WaitForParty(BattleStart.FirstQuest);

        ComeBack();
        Follow("可以看，可以許願，不可以坐。有人坐。");
        Player.WaitToSee("第一站是麥田。有人訂了三十個位子，一個也沒來。", atMost: 60);
        ComeBack();
        Follow("可以看，可以許願，不可以坐。有人坐。");                // from the beginning
        Follow("第一站是麥田。有人訂了三十個位子，一個也沒來。");
        Depart();
        WaitForParty(2011);
        Player.Tap("出戰");
        Player.WaitFor(static () => Battle is { Shown.IsBattleStart: true } or { Screens.dmgUIRef.talk.touchBtn.IsActive: true }, "the fight", atMost: 60);

        ComeBack();
        Player.Tap("故事", atMost: 120);
        WaitForChart();
        Player.Wait(2);
        if (Player.Sees("知道了"))
            Player.Tap("知道了");
        Player.Wait(1);
        Player.Tap(Chart!.Object.AllBelow<UIStoryStageButton>(includeInactive: false)[0].Btn);
        Player.WaitToSee("3/3");                                    // a fight that broke off took none of today's plays
        Assert.Empty(PlayerData.instance.RecordData.QuestList);
    }

    [Fact]
    public void Whoever_is_refused_the_first_fight_is_shown_around_the_town_all_the_same()
    {
        BeginAsGuest();
        ComeToTheHut("亞瑟琳");
        Player.Wait(1);
        Change<Bag>(static bag => bag.Add(VelmoraTable.Item.param.Find(VelmoraTableUtility.IsEquipment)!, Bag.MostEntries - bag.Items.Count, now: 1));
        SkipTalk();
        Player.WaitToSee("背包空間不足");
        Player.Tap("確認");
        WaitForScene("s012");
        Follow("可以看，可以許願，不可以坐。有人坐。");
    }

    [Fact]
    public void A_lesson_that_was_left_comes_after_the_next_win_and_a_talk_that_broke_off_begins_again()
    {
        BeginAsGuest();
        MakeKnight("亞瑟琳");
        Change<Progress>(static progress =>
        {
            foreach (var won in (int[])[2011, 2012, 2013, 2014, 2015, 2016])
            {
                progress.Quests.Add(won);
                (progress.Story.score[won], progress.Story.complete[won]) = (1, 0);
            }
        });
        BeAtHome();
        PlayerData.instance.GuideRecord.Remove(3);
        Player.Tap("故事");
        Enter(1);
        Fight(2012, "袁方", "郝轉", "出戰");
        Player.WaitToSee("菜單背面有名字了。騎士團在這裡。", atMost: 60);
        Player.Back();
        Player.Wait(1);
        Assert.NotNull(GuideUI.DueAfter(2012));

        Player.Tap("故事");
        EnterTalk();
        ComeBack();
        Player.Tap("故事", atMost: 120);
        EnterTalk();
        Change<OpenBattle>(static talk => talk.Quest = 0);           // the server knows nothing of it
        SkipTalk();
        Player.WaitToSee("這次沒有成功");
        Player.Tap("取消");
        WaitForChart();
        Assert.DoesNotContain(2017, PlayerData.instance.RecordData.QuestList);
        Player.Wait(1);
        Enter(6);
        Talk();
        Assert.Contains(2017, PlayerData.instance.RecordData.QuestList);
    }

    void EnterTalk()
    {
        Enter(6);
        Player.WaitToSee("客人躲在草堆後面", atMost: 60);
    }

    void FindTheServerAgain()
    {
        Player.WaitToSee("重新連線", atMost: 120);
        Road.LosesReplies = false;
        Player.Tap("重新連線");
    }

    /// <summary>The program was closed in the middle of something.</summary>
    void ComeBack()
    {
        StartGame();
        WaitForTitle();
        Player.Tap("Touch");
    }
}
