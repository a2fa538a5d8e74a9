namespace Velmora.Game.Tests;

/// <summary>Fights as they look, with everything that belongs to them.</summary>
static class FightPictures
{
    [Picture(NeedsWholeGame = true)] static void Fight_choice(Stage stage) => FightOnStage.Begin(stage, 99);

    [Picture(NeedsWholeGame = true)] static void Fight_party(Stage stage) => FightOnStage.Enter(stage, 99);

    [Picture(NeedsWholeGame = true)]
    static void Fight_blow(Stage stage)
    {
        var battle = FightOnStage.Begin(stage, 99);
        battle.CheckSkillAnimationAndGoOn(0);
        stage.Player.Wait(.95f);
    }

    [Picture(NeedsWholeGame = true)]
    static void Fight_skill(Stage stage)
    {
        var battle = FightOnStage.Begin(stage, 99);
        battle.CheckSkillAnimationAndGoOn(1);
        stage.Player.Wait(.8f);
    }
}
