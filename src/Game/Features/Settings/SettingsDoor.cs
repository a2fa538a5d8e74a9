/*
 * Names the settings screen and puts its button in the corner.
 */
namespace Velmora.Game;

sealed class SettingsDoor : Door
{
    public override string Screen => SettingsUI.ASSET_NAME;
    public override MainButton Button => new(MainRow.Corner, 0, "setting");
}
