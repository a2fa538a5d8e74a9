/*
 * Puts the mall's button among the features and waits while Mall_FirstOpen is set.
 */
namespace Velmora.Game;

sealed class MallDoor : Door
{
    public override string Screen => MallUI.ASSET_NAME;
    public override MainButton Button => new(MainRow.Features, 0, "mall", 30351);
    public override bool Waits => PromptCacheMgr.Instance.IsShowPrompt(PromptGet.Mall_FirstOpen);
}
