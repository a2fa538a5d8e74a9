/*
 * Tests team quests from the board in the bar through the fight to the reward. The tests act as
 * the player by tapping words on the screen, and use Change to reach into what the server keeps,
 * so that they can set up or check the Raids there. The first test enters the same quest twice,
 * the second plants a fallen boss and collects its reward.
 */
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>The sheets on which teams call for help.</summary>
public sealed class TeamBoardTests : BarTest
{
    const string Task = "在指令用完前擊退所有對手";

    [Fact]
    public void Whoever_leaves_a_teams_fight_has_still_helped()
    {
        Begin(SceneName.s022, 2021, 2033, 2607);
        WaitForHub();
        Player.Wait(1);
        VelmoraSettingsBase.AutoStartBattleOn = true;               // but nobody has been chosen for a team's fight before
        Player.Tap(Keeper(10));
        Player.Tap("再辦一次生日");
        Player.WaitToSee("5/5");
        Player.Tap("輪到我");
        Player.Tap("確認");
        SkipTalk();
        WaitForParty();
        Player.Wait(1);
        Player.Back();                                              // thinks better of it
        WaitForScene("s022");
        // Going back from the party screen must not use up the try, which the 5/5 below shows as
        // well.
        Change<Raids>(static raids => Assert.DoesNotContain(raids.Running, static raid => raid.IsFought));
        // With a remembered party the automatic start works, so the second time there is no wait
        // for the party.
        Preferences.Set("commonBattle_8", PlayerData.instance.Uid);
        Player.Tap("再辦一次生日");
        Player.WaitToSee("5/5");
        Player.Tap("輪到我");
        Player.Tap("確認");
        SkipTalk();

        Player.WaitFor(static () => World.First<CooperationBattle>() is { Shown.IsBattleStart: true, Turns.IsChoosing: true }, "the player's turn", 60);
        Player.WaitToSee(Task);
        Player.Tap("menuToggle");
        Player.Wait(4);
        Assert.False(Player.Sees(Task));                            // the menu doesn't hold it
        Player.Tap("離開戰鬥");
        Player.Tap("確認");
        Player.WaitFor(static () => UICanvasBase.GetUI<BattleResultUI>() is { IsActive: true }, "the result", 30);
        Player.WaitToSee("到酒館的布告欄領獎");
        World.First<CooperationBattle>()!.End.LeaveBattle();

        WaitForScene("s022");
        Player.Tap("再辦一次生日");
        // This time the fight had begun, so leaving it costs one try: 5/5 becomes 4/5.
        Player.WaitToSee("4/5");
        Player.Tap("戰況");
        Player.WaitToSee(PlayerData.instance.Name);
        Player.WaitToSee("荊冠野豬「說好的生日會」");
    }

    [Fact]
    public void A_sheet_hangs_until_the_player_has_seen_all_of_its_reward()
    {
        Begin(SceneName.s022, 2021, 2033, 2607);
        Change<Raids>(static raids =>
        {
            raids.Offered.Remove(8001);                             // it began on another day
            // The damage has to be enough to fell the boss, so that the quest comes back with
            // status 1.
            raids.Running = [new() { Id = 1, Quest = 8001, Begun = VelmoraFormula.UnixTimeNow(), Damage = 2_000_000 }];
        });
        VelmoraMessageMgr.RequestQuestCount(new UGetQuestCount());
        Player.WaitFor(static () => PlayerData.instance.TeamQuest is [{ status: 1 }], "a fallen boss");
        WaitForHub();
        Player.Wait(1);
        Player.Tap(Keeper(10));
        Player.Tap("再辦一次生日");
        Player.Tap("領獎");
        // Waits for the two prizes in this order, and a tip that isn't open yet just counts as not
        // found.
        foreach (var prize in (string[])["龍鱗", "經驗"])
            Player.WaitFor(() => UICanvasBase.GetUI<RewardTipUI>()?.Object.AllBelow<Label>(includeInactive: false).Exists(label => label.Text == prize) == true,
                prize, 20);
        Assert.Contains(8001, PlayerData.instance.RecordData.QuestList);
        Assert.NotEmpty(PlayerData.instance.RecordData.KilledMonsters);
        Player.WaitToSee("再辦一次生日");                           // the next one has come meanwhile
        Assert.Equal([(int)TeamQuestStatus.Ongoing], PlayerData.instance.TeamQuest.Select(static quest => quest.status));
        WhatIsKnown.Outlasts(SignInAnew);
    }
}
