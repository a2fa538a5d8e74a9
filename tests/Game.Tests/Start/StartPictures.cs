using Velmora.Engine;

namespace Velmora.Game.Tests;

/// <summary>What is seen before anybody plays.</summary>
static class StartPictures
{
    [Picture(NeedsWholeGame = true)]
    static void Title(Stage stage)
    {
        VelmoraSceneManager.instance.LoadScene(SceneName.entrance);
        stage.Player.WaitFor(() => VelmoraSceneManager.instance.CurrentSceneName == "s012", "the town", 60);
        stage.Player.Wait(2);
    }

    [Picture] static void Maintenance(Stage stage) => stage.Open<UIMaintenance>(UIMaintenance.ASSET_NAME);

    [Picture]
    static void Makers_film(Stage stage)
    {
        Show<LogoFilm>().Play();
        stage.Player.Wait(1.6f);
    }

    /// <summary>A part of the first scene, by itself.</summary>
    internal static T Show<T>() where T : Component =>
        ResourceManager.BuiltIn(BootupScene.ASSET_NAME)!.GetBelow<T>(includeInactive: true)!.Object.Copy(World.FindByTag("UIRoot"), active: true).Get<T>()!;

    [Picture]
    static void Download(Stage stage)
    {
        var screen = Show<AssetBundleDownloaderUI>();
        screen.Setup();
        screen.Setup(120, 96);
        screen.SetProgress(0.5f, 73, 120);
        stage.Player.Wait(0.2f);
    }
}
