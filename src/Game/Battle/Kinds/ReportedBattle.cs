namespace Velmora.Game;

/// <summary>A battle in which whatever has been reached counts, however it ends.</summary>
public abstract class ReportedBattle : QuestBattle
{
    /// <summary>Few of these quests have something to say.</summary>
    public override bool IsTold(bool isStart) => base.IsTold(isStart) && (isStart ? Quest.dialog_id_battle_01_0 : Quest.dialog_id_win_01_0) > 0;
}
