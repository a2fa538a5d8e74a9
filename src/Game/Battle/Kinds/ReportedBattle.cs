using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A battle in which whatever has been reached counts, however it ends. It is reported once.</summary>
public abstract class ReportedBattle : QuestBattle
{
    /// <summary>It is over, or goes on elsewhere: nobody gets a turn here any more.</summary>
    public bool IsOver { get; protected set; }

    /// <summary>Few of these quests have something to say.</summary>
    protected override bool IsToldAtStart => base.IsToldAtStart && Quest.dialog_id_battle_01_0 > 0;
    protected override bool IsToldAtEnd => base.IsToldAtStart && Quest.dialog_id_win_01_0 > 0;

    public override int LeaveQuestion => 6021;

    protected override void CheckInstructionMode()
    {
        if (!IsOver)
            base.CheckInstructionMode();
    }

    /// <summary>Everybody has fallen, or the commands have run out.</summary>
    protected override IEnumerator LoseResult()
    {
        if (IsOver)
            yield break;
        IsOver = true;
        yield return Wait.Seconds(.8f);
        Report();
    }

    /// <summary>The player has had enough: what has been reached counts, as soon as the running blow has been seen.</summary>
    public override void ProcessBeforeLeave()
    {
        if (IsOver)
            return;
        IsOver = true;
        Run(Leave());

        IEnumerator Leave()
        {
            yield return Wait.Until(() => IsShown);
            Report();
        }
    }
}
