/*
 * Ties each kind of counter to its screen and to the NpcType values that lead there; both contract
 * types share one screen.
 */
using Velmora.Protocol;

namespace Velmora.Game;

sealed class ShopDoor : Door
{
    public override string Screen => ShopUI.ASSET_NAME;
    public override NpcType[] People => [NpcType.Shop];
}

sealed class BlessingDoor : Door
{
    public override string Screen => BlessingUI.ASSET_NAME;
    public override NpcType[] People => [NpcType.Blessing];
}

sealed class ContractDoor : Door
{
    public override string Screen => ContractUI.ASSET_NAME;
    public override NpcType[] People => [NpcType.Contract_0, NpcType.Contract_1];
}
