/*
 * Plays the tower screen as a signed-in player. `Open` writes progress for the first tower alone,
 * fetches it and opens the screen; `GoToTheFoot` then leads on to where that tower is entered. The
 * tests look at the cards, pass over quests and end the try, and find the entrance closed once the
 * tries are used up.
 */
using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class TowerTests : JourneyTest
{
    /// <summary>
    /// Expects `farthest` to be 4001 or more, as 4000 is taken off for the count of quests. With
    /// 4003 the player has 4001 to 4003 and a score of 301.9.
    /// </summary>
    UIChallenge Open(int farthest)
    {
        BeginAs("亞瑟琳");
        Change<Progress>(progress =>
        {
            progress.Quests.AddRange([2056, .. Enumerable.Range(4001, farthest - 4000)]);
            progress.Challenges[101] = new() { quest = farthest, score = 100 * (farthest - 4000) + 1.9f };
        });
        // The progress has to be changed before this, and the screen opened after it, or the
        // screen would show the player without the tower's quests.
        Fetch();
        Login.SetupAutoUpdateUserData();
        return Stage.Open<UIChallenge>(UIChallenge.ASSET_NAME);
    }

    void GoToTheFoot(UIChallenge towers)
    {
        Player.Tap(towers.Object.GetBelow<UIChallengeStageButton>()!.StageBtn);
        Player.Wait(1);
    }

    [Fact]
    public void A_card_tells_how_far_the_player_came_and_what_is_shut()
    {
        var cards = Open(farthest: 4003).Object.AllBelow<UIChallengeStageButton>();

        // The score of 301.9 is cut to 301, not rounded, and quest 4003 is shown as the third.
        Assert.Equal(("301", "最遠 3"), (cards[0].Record.Text, cards[0].Progress.Text));
        Assert.Equal([true, false, false], cards.Select(static card => card.StageBtn.IsActive));
        Player.Tap(cards[0].LeaderboardBtn);
        Player.WaitToSee("挑戰排行");
        Player.WaitToSee("3/7");
    }

    /// <summary>Whoever stands on the last quest, too, finds one left to fight.</summary>
    [Theory]
    [InlineData(4005)]
    [InlineData(4007)]
    public void Five_quests_can_be_passed_over_and_pay_for_one_try(int farthest)
    {
        var towers = Open(farthest);
        GoToTheFoot(towers);
        Player.WaitToSee($"適合 Lv. {VelmoraTable.Quest.Get(4001)!.lv}");
        Player.Tap("進塔");
        // The same count and level are expected from 4005 and from 4007, so the farthest quest
        // alone doesn't settle how many are passed over.
        Player.WaitToSee("這次會跳過 5 關，接著適合 Lv. 22。");
        Player.Wait(1);
        Player.Tap("跳過");
        Player.WaitToSee("跳過了 5 關");
        Player.Wait(1);
        Assert.Equal(3, PlayerData.instance.ZelPoint);
        Assert.NotEmpty(PlayerData.instance.RecordData.KilledMonsters);                     // counters look at them
        Assert.NotEmpty(towers.Object.GetBelow<UIChallengeSkipResult>()!.ItemListTrans.Children);

        Player.Tap("今天到這裡");
        Player.WaitFor(static () => PlayerData.instance.ChallengeQuestCount[101] == 1, "the end of the try");
        Player.Back();                                              // too late to end it again
        Player.Wait(1);
        GoToTheFoot(towers);
        Assert.True(Player.Sees("2/3"));
        WhatIsKnown.Outlasts(SignInAnew);
    }

    [Fact]
    public void Without_a_try_left_nobody_enters()
    {
        var towers = Open(farthest: 4002);
        // Set in the client's data after the screen has opened but before the foot is shown. Five
        // is more than the three tries there are, and the display has to stop at 0.
        PlayerData.instance.ChallengeQuestCount[101] = 5;
        GoToTheFoot(towers);

        Assert.True(Player.Sees("0/3"));
        Player.Tap("進塔");
        Assert.False(Player.Sees("確認"));
    }
}
