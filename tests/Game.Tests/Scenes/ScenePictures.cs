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
        stage.Player.Wait(2);
    }

    [Picture(NeedsWholeGame = true)] static void WindTown(Stage stage) => Enter(stage, "s012");
    [Picture(NeedsWholeGame = true)] static void MachineTown(Stage stage) => Enter(stage, "s013");
    [Picture(NeedsWholeGame = true)] static void MagicTown(Stage stage) => Enter(stage, "s014");

    [Picture(NeedsWholeGame = true)]
    static void Travel(Stage stage)
    {
        Enter(stage, "s012");
        PlayerData.instance.RecordData.QuestList.Add(2038);
        stage.Load<ChangeSceneUI>(ChangeSceneUI.ASSET_NAME, static screen => screen.Setup(null, null));
        stage.Player.Wait(1);
    }

    [Picture(NeedsWholeGame = true)]
    static void Travel_takeoff(Stage stage)
    {
        Enter(stage, "s012");
        var balloon = World.First<ChangeSceneUINpc>()!;
        balloon.ZoomInMainCamera();
        stage.Player.Wait(VelmoraCamera.TIME);
        balloon.animator!.SetTrigger("triggerFlyOut");
        stage.Player.Wait(0.8f);
    }

    [Picture(NeedsWholeGame = true)] static void Settings_game(Stage stage) => OpenSettings(stage, SettingsUI.LayoutState.GameSettings);
    [Picture(NeedsWholeGame = true)] static void Settings_information(Stage stage) => OpenSettings(stage, SettingsUI.LayoutState.GameInfo);
    [Picture(NeedsWholeGame = true)] static void Settings_account(Stage stage) => OpenSettings(stage, SettingsUI.LayoutState.AccountInfo);
    [Picture(NeedsWholeGame = true)] static void Settings_deletion(Stage stage) => OpenSettings(stage, SettingsUI.LayoutState.Confirm);

    [Picture(NeedsWholeGame = true)]
    static void Settings_code(Stage stage)
    {
        OpenSettings(stage, SettingsUI.LayoutState.AccountInfo).OnClickSerialNumber();
        stage.Player.WaitToSee("輸入禮物碼");
        stage.Player.Wait(0.3f);
    }

    [Picture(NeedsWholeGame = true)]
    static void Settings_credits(Stage stage)
    {
        OpenSettings(stage, SettingsUI.LayoutState.GameInfo).OnClickGameInfoBtn(6);
        stage.Player.Wait(0.2f);
    }

    static SettingsUI OpenSettings(Stage stage, SettingsUI.LayoutState tab)
    {
        Enter(stage, "s013");
        var screen = stage.Open<SettingsUI>(SettingsUI.ASSET_NAME);
        screen.SetupLayout(tab);
        stage.Player.Wait(0.1f);
        return screen;
    }

    [Picture] static void Maintenance(Stage stage) => stage.Open<UIMaintenance>(UIMaintenance.ASSET_NAME);

    [Picture]
    static void Makers_film(Stage stage)
    {
        Show<LogoFilm>().Play();
        stage.Player.Wait(1.6f);
    }

    static T Show<T>() where T : Component =>
        ResourceManager.BuiltIn(BootupScene.ASSET_NAME)!.GetBelow<T>(includeInactive: true)!.Object.Copy(World.FindByTag("UIRoot"), active: true).Get<T>()!;

    [Picture]
    static void Download(Stage stage)
    {
        var screen = Show<AssetBundleDownloaderUI>();
        screen.Setup(120, 96);
        screen.SetProgress(0.5f, 73, 120);
        stage.Player.Wait(0.2f);
    }

    /// <summary>A sword, claws, a staff and an attribute stone, each before a camera of its own.</summary>
    [Picture(NeedsWholeGame = true)]
    static void Item_viewer(Stage stage)
    {
        int[] items = [10001, 10326, 10164, VelmoraTable.Item.param.Find(static item => VelmoraTableUtility.GetItemType(item) == ItemType.ATTRIBUTE_STONE)!.id];
        new SceneObject("light").Add<SceneLight>().Preset = "town";
        for (var i = 0; i < items.Length; i++)
        {
            var viewer = Markup.Read($"<VelmoraModelCamera pos='{i * 20} -50 0'><Camera name='Cam' pos='0 0.1 2.6' rot='0 180 0' fieldOfView='24'/><Object name='ModelTrans'/></VelmoraModelCamera>", "viewer").Copy(active: true).Get<VelmoraModelCamera>()!;
            viewer.LoadModel(items[i]);
            stage.Show<RawImage>($"<RawImage anchor='center' pos='{i * 460 - 690} 0' size='440 440'/>").Texture = viewer.GetTexture();
        }
        stage.Player.Wait(1);
    }

    static void Enter(Stage stage, string town)
    {
        stage.EnterTown(town);
        stage.Player.WaitFor(static () => World.First<TownScene>()?.ownKnight?.GetBelow<VelmoraAvatar>() is { IsActive: true }, "the knight", 60);
        stage.Player.Wait(0.6f);
    }
}
