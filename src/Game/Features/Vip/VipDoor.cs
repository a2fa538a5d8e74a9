/*
 * Leads to the VIP screen from a button in MainRow.Player.
 */
namespace Velmora.Game;

sealed class VipDoor : Door
{
    public override string Screen => UIVip.ASSET_NAME;
    public override MainButton Button => new(MainRow.Player, 1, "vip", 30358);
}
