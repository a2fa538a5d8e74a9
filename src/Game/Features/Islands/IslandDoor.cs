/*
 * Describes the way to the island screen: where its button stands, which progress lock gates it,
 * and that it opens through its own Open.
 */
namespace Velmora.Game;

sealed class IslandDoor : Door
{
    public override string Screen => UIIsland.ASSET_NAME;
    public override MainButton Button => new(MainRow.Features, 3, "island", 30354);
    public override ProgressLockType Gate => ProgressLockType.IslandBtn;
    public override bool TakesOver => true;
    public override bool IsLong => true;
    public override string ArrivalName => Screen;
    public override void Open(UICanvasBase screen) => screen.Open();
}
