using Velmora.Engine;

namespace Velmora.Game.Tests;

/// <summary>Fights as they look, with everything that belongs to them.</summary>
static class FightPictures
{
    [Picture(NeedsWholeGame = true)] static void Fight_choice(Stage stage) => FightOnStage.Begin(stage, 99);

    [Picture(NeedsWholeGame = true)]
    static void Fight_explains(Stage stage)
    {
        FightOnStage.Begin(stage, 2065);
        Scheduler.Run(TipUI.instance.Init());
        stage.Player.WaitFor(static () => TipUI.instance.IsInitialized, "the boards");
        World.All<SkillListItem>().First(static item => item.IsActive).OnPointerDown(new());
        stage.Player.Wait(1.5f);
    }

    [Picture(NeedsWholeGame = true)]
    static void Fight_blow(Stage stage)
    {
        var battle = FightOnStage.Begin(stage, 99);
        battle.Turns.CheckSkillAnimationAndGoOn(0);
        stage.Player.Wait(.95f);
    }

    [Picture(NeedsWholeGame = true)]
    static void Fight_skill(Stage stage)
    {
        var battle = FightOnStage.Begin(stage, 99);
        battle.Turns.CheckSkillAnimationAndGoOn(1);
        stage.Player.Wait(.8f);
    }

    [Picture(NeedsWholeGame = true)] static void Fight_adviser(Stage stage) => CallAdviser(stage, calls: 1);
    [Picture(NeedsWholeGame = true)] static void Fight_adviser_again(Stage stage) => CallAdviser(stage, calls: 2);

    /// <summary>In the middle of the last of some calls.</summary>
    static void CallAdviser(Stage stage, int calls)
    {
        var battle = FightOnStage.BeginWithHelp(stage, new() { questId = 2065 });
        while (!battle.Turns.PlayStaffSkillAnimation() || --calls > 0)
        {
            battle.Turns.CheckSkillAnimationAndGoOn(0);
            stage.Player.WaitFor(() => battle.Turns.IsChoosing, "the next choice", 120);
        }
        stage.Player.Wait(1.4f);
    }

    /// <summary>The last skill of a class, seen through its own camera as the blow lands.</summary>
    [Picture(NeedsWholeGame = true)]
    static void Fight_last_skill(Stage stage)
    {
        const int last = 7, quest = 2607;                           // whoever comes that far has learnt it
        var battle = FightOnStage.Enter(stage, quest);
        foreach (var taken in PlayerData.instance.FriendData.Select(static friend => friend.BattleData!).Append(PlayerData.instance.BattleData!))
            taken.skill_01 = last;
        battle.StartMainBattle();
        stage.Player.WaitFor(() => battle.Turns.IsChoosing, "a choice", 120);
        // Who hasn't taken it along goes first.
        var turns = battle.Turns;
        stage.Player.WaitFor(() => turns.CheckSkillAnimationAndGoOn(last) || turns.CheckSkillAnimationAndGoOn(0) && false, "somebody with that skill", 120);
        stage.Player.WaitFor(static () => World.Find("blow") is { IsActive: true }, "the blow", 20);
        stage.Player.Wait(.12f);
    }
}
