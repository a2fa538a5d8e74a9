using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The end of a <see cref="ReportedBattle"/>, which is reported once: won, lost, or because the player has had enough.</summary>
public abstract class ReportedEnd(QuestBattle fight) : BattleEnd(fight)
{
    public override int LeaveQuestion => 6021;

    public override IEnumerator WinResult()
    {
        if (IsOver)
            yield break;
        IsOver = true;
        yield return base.WinResult();
    }

    /// <summary>Everybody has fallen, or the commands have run out.</summary>
    public override IEnumerator LoseResult()
    {
        if (IsOver)
            yield break;
        IsOver = true;
        yield return Wait.Seconds(.8f);
        Report();
    }

    /// <summary>What has been reached counts, as soon as the running blow has been seen.</summary>
    public override void ProcessBeforeLeave()
    {
        if (IsOver)
            return;
        IsOver = true;
        Fight.Run(Leave());

        IEnumerator Leave()
        {
            yield return Wait.Until(() => Fight.Shown.IsShown);
            Report();
        }
    }
}
