using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The end of a <see cref="ReportedBattle"/>, which is reported once: won, lost, or because the player has had enough.</summary>
public abstract class ReportedEnd(QuestBattle fight) : BattleEnd(fight)
{
    Routine? _lastLook;

    public override int LeaveQuestion => 6021;

    public override IEnumerator WinResult()
    {
        if (IsOver)
            yield break;
        IsOver = true;
        yield return base.WinResult();
    }

    /// <summary>Everybody has fallen, or the commands have run out. The server hears of it while the player has a last look at the stage.</summary>
    public override IEnumerator LoseResult()
    {
        if (IsOver)
            yield break;
        IsOver = true;
        _lastLook = Fight.Run(LookAtFallen());
        Report();
    }

    protected override void ShowResult(int status, DMessageBase? reply)
    {
        Fight.Run(Show());

        IEnumerator Show()
        {
            yield return Wait.Until(() => _lastLook is not { IsDone: false });
            base.ShowResult(status, reply);
        }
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
