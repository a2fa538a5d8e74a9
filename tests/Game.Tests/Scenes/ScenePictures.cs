using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>The towns and what lies over them, for <c>./play --pictures DIR</c>.</summary>
static class ScenePictures
{
    [Picture(NeedsWholeGame = true)]
    static void Title(Stage stage)
    {
        VelmoraSceneManager.instance.LoadScene(SceneName.entrance);
        stage.Player.WaitFor(() => VelmoraSceneManager.instance.CurrentSceneName == "s012", "the town", 60);
        stage.Player.Wait(1);
    }

    [Picture(NeedsWholeGame = true)] static void WindTown(Stage stage) => Enter(stage, "s012");
    [Picture(NeedsWholeGame = true)] static void MachineTown(Stage stage) => Enter(stage, "s013");
    [Picture(NeedsWholeGame = true)] static void MagicTown(Stage stage) => Enter(stage, "s014");

    static void Enter(Stage stage, string town)
    {
        var player = PlayerData.instance;
        (player.Name, player.Level, player.Exp, player.Diamond, player.ZelPoint) = ("亞瑟琳", 27, 60_000, 12_480, 0);
        VelmoraSceneManager.instance.LoadScene(town);
        stage.Player.WaitFor(() => UICanvasBase.GetUI<MainUI>() is { IsActive: true }, town, 120);
        stage.Player.Wait(0.6f);
    }
}
