namespace Velmora.Game.Tests;

/// <summary>A match in the arena as players watch it.</summary>
static class MatchPictures
{
    [Picture(NeedsWholeGame = true)]
    static void Match_turn(Stage stage)
    {
        SampleMatch.Begin(stage);
        stage.Player.Wait(.5f);
    }
}
