/*
 * Plays matches against the server while single replies are lost on the way. GoToTown makes a
 * player with friends, BeginMatch offers a match, loses the first reply and asks again, and the
 * tests then win, give up, lose or break off. Road.LosesReplies is the switch for the loss;
 * SendAgain turns it off before it repeats the request. The number of tries used shows whether a
 * repeated request was counted twice.
 */
using Velmora.Protocol;
using Velmora.Rules;
using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>Matches in the arena against the real server, on a road on which replies get lost.</summary>
public sealed class MatchTests : WholeGameTest
{
    const int Start = 442;                                          // Message id
    static readonly List<int> Plan = [0, 1, 0, 1, 0];

    /// <summary>
    /// Null outside the arena, so the waits can use it before a match exists.
    /// </summary>
    static PVPBattle? Match => Battle as PVPBattle;
    /// <summary>
    /// Collected anew at each use, from active marks only. It needs a running match.
    /// </summary>
    static IReadOnlyList<FighterFace> Faces => [.. Match!.Screens.battleUIRef!.Object.AllBelow<TurnMark>()
        .Where(static mark => mark.IsActive).Select(static mark => mark.face)];
    /// <summary>
    /// 0 when nothing has been counted for the arena yet.
    /// </summary>
    static int TriesUsed => PlayerData.instance.PvpQuestCount.GetValueOrDefault(ArenaMatch.PVP_QUEST_ID);

    /// <summary>The player with its first friends, in town.</summary>
    void GoToTown()
    {
        Expect(BadRoad);
        BeginAsGuest();
        MakeKnight("亞瑟琳");
        Player.WaitToSee("騎士團");
        Change<Progress>(static progress => progress.Quests.Add(2068));
        VelmoraSettingsBase.AutoBattleOn = false;
    }

    /// <summary>As the lobby does it. The first reply is lost.</summary>
    void BeginMatch(bool isStrong, bool isAlone = false)
    {
        if (isStrong)
            BecomeInvincible();
        var player = PlayerData.instance;
        // When alone, the filter drops all friends and only the player remains, whose uid is put
        // in front either way.
        var team = player.FriendData.Select(static friend => friend.user_id).Where(_ => !isAlone).Prepend(player.Uid);
        ArenaMatch.Offer(Start, new BattleMainArgs { previousSceneName = "s012", pvpStrategyList = team.ToDictionary(static uid => uid, static _ => Plan) });
        Player.WaitToSee("會使用一次免費次數");
        Player.Tap("確認");
        Road.LosesReplies = true;                                   // the match is asked for when the town is covered
        SendAgain();
        Player.WaitFor(static () => Match is { Shown.IsBattleStart: true }, "the match", 120);
    }

    void SendAgain()
    {
        Player.WaitToSee("重新連線", 200);
        // The road has to be mended before the tap, or the reply to the repeated request would be
        // lost as well.
        Road.LosesReplies = false;
        Player.Tap("重新連線");
    }

    [Fact]
    public void A_match_is_won_and_the_next_one_given_up()
    {
        GoToTown();
        BeginMatch(isStrong: true);
        // The request went out twice, yet only one try is used.
        Assert.Equal((1, 5), (TriesUsed, Match!.Stages[0].Enemies.Count));
        Assert.All(Match.Stages[0].Enemies, static opponent => Assert.True(opponent.originalStat.MaxHpEquipment > 0));
        Player.WaitFor(static () => Faces.Count > 0, "the order of turns", 10);
        Assert.All(Faces, static face => Assert.True(face.Portrait.IsEnabled));
        // Now the reply at the end of the match is lost; the points must still come after a second
        // request.
        Road.LosesReplies = true;
        SendAgain();
        Player.WaitToSee("不服場積分", 60);
        Assert.Equal(BattleState.Won, Match!.Battle.State);

        Player.WaitFor(static () => UICanvasBase.GetUI<RewardTipUI>() is { IsActive: true }, "what the first win of a day brings", 30);
        Player.WaitFor(static () => Match!.Screens.resultUIRef is { AnimationPlaying: false }, "the points", 30);
        Player.Tap("再打一場");
        Player.WaitToSee("要再打一場嗎");
        Player.Tap("確認");
        var won = Match;
        // The old match may still be there for a while, so the wait asks for a different one.
        Player.WaitFor(() => Match is { Shown.IsBattleStart: true } next && next != won, "the next match", 120);
        // The second match starts from the 28 points which the first one brought.
        Assert.Equal((2, 28), (TriesUsed, Match!.args.pvpOriScore));
        Player.Back();
        Player.WaitToSee("這場算你輸");
        var talk = Match.Screens.dmgUIRef!.talk;
        // Somebody speaks just before the match is given up, so that the check below can see the
        // bubble vanish with the defeat.
        talk.SayOnStage(Match.Shown.characList[^1], "下次請早。");
        Player.Tap("確認");
        Player.WaitFor(static () => Match!.Screens.resultUIRef!.IsActive, "the defeat", 60);
        Assert.False(talk.speechBubble.IsActive);
        // Two pages follow each other, and each takes a tap only once its input is active. The
        // round's hint must be invisible on both.
        foreach (var page in new[] { "點擊任意處以繼續", "不服場積分" })
        {
            Player.WaitToSee(page, 60);
            Player.WaitFor(static () => Match!.Screens.resultUIRef!.FullScreenInput.ActiveSelf, page, 30);
            Assert.Equal(0, UICanvasBase.GetUI<PVPRoundHint>()!.uiCanvasGroup.Alpha);
            Player.Tap(Match!.Screens.resultUIRef!.FullScreenInput);
        }
        Player.WaitToSee("又有人認得你了");                          // that was the first win
        Player.Wait(2);
        Player.Tap("點擊任意處以繼續");
        WaitForScene("s012");
        // GoToTown switched this off; two matches later it must still be off.
        Assert.False(VelmoraSettingsBase.AutoBattleOn);
    }

    /// <summary>One against five.</summary>
    [Fact]
    public void Whoever_loses_a_match_learns_why_and_may_try_again()
    {
        GoToTown();
        BeginMatch(isStrong: false, isAlone: true);
        // The battle is decided before the screen has shown it, so both conditions are needed.
        Player.WaitFor(static () => Match is { Shown.IsShown: true, Battle.State: BattleState.Lost }, "the end", 200);
        Player.Wait(.4f);
        Assert.False(Match!.Screens.dmgUIRef!.talk.speechBubble.IsActive);              // nobody crows
        Player.WaitFor(static () => Match!.Screens.resultUIRef is { IsActive: true } result && result.FullScreenInput.ActiveSelf, "the defeat", 200);
        Player.Tap(Match!.Screens.resultUIRef!.FullScreenInput);
        // The page names the round in which the knight fell.
        Player.WaitToSee("回合就先坐下了", 30);
        Assert.Equal(BattleState.Lost, Match.Battle.State);
        Player.Tap("再打一場", atMost: 30);
        Player.WaitToSee("要再打一場嗎");
    }

    /// <summary>The program ends in the middle. At the next start the match is lost, and the player is told.</summary>
    [Fact]
    public void A_match_that_breaks_off_is_lost()
    {
        GoToTown();
        BeginMatch(isStrong: false);
        // Starts the game again without ending the match, as after a crash.
        StartGame();
        WaitForTitle();
        Player.Tap("Touch");
        Player.WaitToSee("已結算未完成的戰鬥！", 60);
        WaitForScene("s012");
        var asked = VelmoraMessageMgr.RequestChkPvp(new UChkPvp());
        Player.WaitFor(() => asked.IsDone, "the answer");
        // The server no longer knows of an open match, so it has really been closed and not just
        // announced as such.
        Assert.Equal(EReturnCode.PVP_NOTFOUND, asked.Reply!.ReturnCode);
    }
}
