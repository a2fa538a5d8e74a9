/*
 * Describes the entry to the arena's lobby, taking screen and arrival name from UIPVP, whose
 * fights start with the same arrival name.
 */
namespace Velmora.Game;

sealed class ArenaDoor : Door
{
    public override string Screen => UIPVP.ASSET_NAME;
    public override MainButton Button => new(MainRow.Features, 5, "arena", 30356);
    public override ProgressLockType Gate => ProgressLockType.PvpBtn;
    public override bool TakesOver => true;
    public override bool IsLong => true;
    public override string ArrivalName => UIPVP.ArrivalName;
}
