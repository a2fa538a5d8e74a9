/*
 * Describes the arena's entry among the features. Enter switches the 3D prompt off before it calls
 * open, so this is done when the opening begins.
 */
namespace Velmora.Game;

sealed class ArenaDoor : Door
{
    public override string Screen => "ui_pvp";
    public override MainButton Button => new(MainRow.Features, 5, "arena", "競技場");
    public override ProgressLockType Gate => ProgressLockType.PvpBtn;
    public override bool TakesOver => true;
    public override bool IsLong => true;
    public override string ArrivalName => "UIPVP";

    public override void Enter(Action open)
    {
        PromptCacheMgr.Instance.Set3DPrompt(false);
        open();
    }
}
