/*
 * Checks a fight that has to be won within a number of commands. Begin writes that number into the
 * quest's row before the fight starts, and the test then spends the commands one by one with skill
 * 0.
 */
using Velmora.Rules;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class CountdownTests : WholeGameTest
{
    const int Lunch = 1107;                                         // has to arrive hot

    /// <summary>The party has thought about it long enough: a few commands are left.</summary>
    static QuestBattle Begin(Stage stage, int commands)
    {
        // Otherwise the fight could choose for itself and use up commands that the test counts.
        VelmoraSettingsBase.AutoBattleOn = false;
        VelmoraTable.Quest.Get(Lunch)!.p_1 = commands;
        return FightOnStage.Begin(stage, Lunch);
    }

    [Picture(NeedsWholeGame = true)] static void Fight_countdown(Stage stage) => Begin(stage, 22).Turns.CheckSkillAnimationAndGoOn(0);

    [Fact]
    public void The_last_command_loses_a_battle_that_it_does_not_win()
    {
        const string task = "在指令用完前擊退所有對手";
        const float moment = 4;
        var battle = Begin(StartOnStage(), commands: 2);
        Player.WaitToSee("指令 2");
        battle.Turns.CheckSkillAnimationAndGoOn(0);
        Player.WaitToSee("指令 1");
        Player.WaitToSee(task);
        Player.WaitFor(() => battle.Turns.IsChoosing, "the last choice", atMost: 120);
        // The task shows itself only for a while. After this wait it must be gone, and opening the
        // menu has to bring it back.
        Player.Wait(moment);
        Assert.False(Player.Sees(task));
        Player.Tap("menuToggle");
        Player.WaitToSee(task);
        battle.Turns.CheckSkillAnimationAndGoOn(0);
        Player.WaitFor(() => battle.Screens.resultUIRef is { IsActive: true }, "the result", atMost: 60);
        Assert.Equal((BattleState.Lost, 0), (battle.Battle.State, battle.Battle.CommandCountLeft));
    }
}
