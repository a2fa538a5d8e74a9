using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>Climbs as players make them, on a road on which every reply is lost at first.</summary>
public sealed class ClimbTests : WholeGameTest
{
    const int First = 4001, Last = 4007;

    void GoToTheTowers()
    {
        Expect(BadRoad);
        BeginAsGuest();
        MakeKnight("亞瑟琳");
        Change<Progress>(static progress => progress.Quests.Add(2056));
        BecomeInvincible();
        Player.WaitFor(static () => UICanvasBase.GetUI<MainUI>() is { IsActive: true }, "the main screen", 60);
        UICanvasBase.GetUI<MainUI>()!.UpdateBtnLockState();
        Player.Tap("挑戰", atMost: 30);
        Player.WaitFor(static () => UICanvasBase.GetUI<UIChallenge>() is { uiCanvasGroup.Alpha: 1 }, "the towers");
    }

    void Enter()
    {
        Player.Tap(UICanvasBase.GetUI<UIChallenge>()!.Object.GetBelow<UIChallengeStageButton>()!.StageBtn);
        Player.WaitFor(static () => UICanvasBase.GetUI<UIChallenge>()!.Object
            .GetBelow<UIChallengeInfoPanel>() is { uiCanvasGroup: { Alpha: 1, Interactable: true } }, "the foot of the tower");
        Player.Tap("進塔");
        ChooseParty();
    }

    void ChooseParty()
    {
        Reach(static () => Battle is { Screens.selectionUIRef: { IsActive: true, BigLoadingFinish: true, loadingArea.IsActive: false } }, "the party");
        do
            Player.Wait(1);                                         // the last question fades
        while (TryAgain());
        Road.LosesReplies = true;
        Player.Tap("出戰");
        Player.WaitToSee("更新任務每日次數失敗");
        Road.LosesReplies = false;
        Player.Tap("確認");
        Player.Tap("出戰");
        Player.WaitFor(static () => Battle?.Turns.IsChoosing == true, "the first choice", 120);
    }

    /// <summary>Loses each reply once, and tries again, until this holds.</summary>
    void Reach(Func<bool> holds, string what)
    {
        while (!holds())
        {
            Road.LosesReplies = true;
            Player.WaitFor(() => holds() || Player.Sees("重新連線"), what, atMost: 60);
            Road.LosesReplies = false;
            if (TryAgain())
                Player.Wait(.5f);
        }
    }

    /// <summary>False when the network asks nothing.</summary>
    bool TryAgain()
    {
        var isAsked = Player.Sees("重新連線");
        if (isAsked)
            Player.Tap("重新連線");
        return isAsked;
    }

    void SeeResult()
    {
        Reach(static () => Battle?.Screens.resultUIRef is { IsActive: true }, "the result");
        ReadResult();
        WaitForScene("s012");
        Player.WaitFor(static () => UICanvasBase.GetUI<UIChallenge>() is { uiCanvasGroup.Alpha: 1 }, "the towers");
    }

    [Fact]
    public void A_tower_is_climbed_to_its_top_though_every_reply_is_lost_once()
    {
        GoToTheTowers();
        Enter();
        Player.Tap("自動");
        for (var quest = First + 1; quest <= Last; quest++)
            Reach(() => Battle is { Shown.IsBattleStart: true } battle && battle.Quest.id == quest, $"{quest}");
        SeeResult();

        Assert.Equal((Last, 700f), (PlayerData.instance.RecordData.Challenge[101].quest, PlayerData.instance.RecordData.Challenge[101].score));
        Assert.Equal(1, PlayerData.instance.ChallengeQuestCount[101]);
        Assert.Equal(4, PlayerData.instance.ZelPoint);
        Assert.True(Road.Lost >= 9, $"{Road.Lost}");
        WhatIsKnown.Outlasts(SignInAnew);
    }

    [Fact]
    public void A_climb_that_breaks_off_goes_on_at_the_next_start_and_one_that_ended_unheard_is_told()
    {
        GoToTheTowers();
        Enter();
        Player.Tap("自動");
        Reach(static () => Battle is { Shown.IsBattleStart: true, Quest.id: First + 1 }, "the second quest");

        ComeBack();
        Player.WaitToSee("你有一場挑戰還沒結束", 60);
        Player.Tap("確認");
        VelmoraSettingsBase.AutoBattleOn = false;
        ChooseParty();
        Assert.Equal(First + 1, Battle!.Quest.id);
        Player.Back();
        Player.WaitToSee("到現在為止的成果都算數");
        Road.LosesReplies = true;
        Player.Tap("確認");
        Player.WaitToSee("重新連線");

        ComeBack();
        Player.WaitToSee("挑戰已經結算", 60);
        Player.Tap("確認");
        WaitForScene("s012");
        Assert.Equal((First, 1), (PlayerData.instance.RecordData.Challenge[101].quest, PlayerData.instance.ChallengeQuestCount[101]));
    }

    [Fact]
    public void Whoever_is_refused_the_next_quest_finds_the_way_back()
    {
        GoToTheTowers();
        Enter();
        Change<OpenClimb>(static climb => climb.Quest = 0);
        Player.Tap("自動");
        Player.WaitToSee("挑戰已經在別處結束", 200);
        Player.Tap("確認");
        Player.WaitToSee("這次沒有成功");
        Player.Tap("確認");
        WaitForScene("s012");
    }

    /// <summary>The program ends, and the player starts it again.</summary>
    void ComeBack()
    {
        Road.LosesReplies = false;
        StartGame();
        WaitForTitle();
        Player.Tap("Touch");
    }
}
