namespace Velmora.Game.Tests;

/// <summary>The settings over a town.</summary>
static class SettingsPictures
{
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
        TownPictures.Enter(stage, "s013");
        var screen = stage.Open<SettingsUI>(SettingsUI.ASSET_NAME);
        screen.SetupLayout(tab);
        stage.Player.Wait(0.1f);
        return screen;
    }
}
