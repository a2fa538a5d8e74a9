/*
 * Names UIExpVault as the screen behind a MainRow.Player button.
 */
namespace Velmora.Game;

sealed class VaultDoor : Door
{
    public override string Screen => "UIExpVault";
    public override MainButton Button => new(MainRow.Player, 0, "vault", 30357);
}
