/*
 * Describes the bag's button among the player's things, which counts as waiting while the prompt
 * cache shows Inventory_Out.
 */
namespace Velmora.Game;

/// <summary>The bag is at hand in every hub.</summary>
sealed class InventoryDoor : Door
{
    public override string Screen => InventoryUI.ASSET_NAME;
    public override string ArrivalName => InventoryUI.ASSET_NAME;
    public override MainButton Button => new(MainRow.Player, 2, "bag", 30359);
    public override bool IsInHub => true;
    public override bool Waits => PromptCacheMgr.Instance.IsShowPrompt(PromptGet.Inventory_Out);
}
