using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>What follows a stage's last turn: the next stage, or victory or defeat and their result. And what happens when the player leaves before.</summary>
public class BattleEnd(QuestBattle fight)
{
    const int Failed = 341;                                     // Message id

    protected QuestBattle Fight => fight;
    protected WayOut Way { get; } = new(fight);

    /// <summary>It is over, or goes on elsewhere: nobody gets a turn here any more.</summary>
    public bool IsOver { get; protected set; }

    /// <summary>One of those who still stand after a win, always the same one: it speaks for the party, and the camera looks at it.</summary>
    public CharacterMain? Winner => field = field.Alive() ?? PickWinner();

    CharacterMain? PickWinner()
    {
        var standing = fight.Shown.characList.FindAll(static unit => unit.ObjType == ObjectType.Knight);
        return standing.Count > 0 ? Chance.Of(standing) : null;
    }

    /// <summary>The party goes on to the next stage, as it stands.</summary>
    public IEnumerator TransferBattleStage()
    {
        var next = new BattleMainArgs
        {
            questId = fight.args.questId, sceneId = fight.args.sceneId, stageNum = fight.args.stageNum + 1, dropList = fight.args.dropList,
        };
        yield return CloseStage(next);
        Way.GoTo(next);
    }

    /// <summary>The last words here, and then the way to the next stage.</summary>
    protected IEnumerator CloseStage(BattleMainArgs next)
    {
        if (fight.IsTold(isStart: false))
            yield return TellLastWords();
        fight.Screens.battleUIRef?.StepAside(true);
        fight.Field.Cameras?.GoToAerialViewCamera(1);
        yield return Wait.Seconds(1);
        yield return Way.Close(next.Scene);
    }

    /// <summary>The quest's own words, with the whole stage behind them and no HUD in between.</summary>
    IEnumerator? TellLastWords()
    {
        fight.Screens.battleUIRef?.StepAside(true);
        fight.Field.Cameras?.GoToAerialViewCamera(.5f);
        return fight.Screens.SetStoryDialog(isStart: false);
    }

    public virtual IEnumerator WinResult()
    {
        fight.Screens.battleUIRef?.HalfHideUI(true);
        if (fight.IsTold(isStart: false))
            yield return TellLastWords();
        if (Winner is { } winner)
            yield return Cheer(winner);
        Report();
    }

    /// <summary>Everybody who still stands is glad, and one of them is seen from near and has the last word.</summary>
    IEnumerator Cheer(CharacterMain winner)
    {
        fight.Screens.battleUIRef?.StepAside(true);
        fight.Field.Cameras?.FaceThePlayer(winner);
        fight.Screens.dmgUIRef?.talk.SayOnStage(winner, winner.Lines?.Victory ?? "");
        foreach (var knight in fight.Shown.characList)
            Movement.Show(knight, "goWinPose");
        yield return LookOn(2.4f);
    }

    /// <summary>A tap shortens it.</summary>
    IEnumerator LookOn(float seconds)
    {
        if (fight.Screens.dmgUIRef is { } overlay)
            yield return overlay.talk.LookOn(seconds);
        else
            yield return Wait.Seconds(seconds);
    }

    /// <summary>At those who have fallen.</summary>
    protected IEnumerator LookAtFallen() => LookOn(.8f);

    public virtual IEnumerator LoseResult()
    {
        yield return LookAtFallen();
        ShowResult(0, null);
    }

    /// <summary>Tells the server of the win, until it has heard: the same report again changes nothing.</summary>
    protected virtual void Report() => VelmoraMessageMgr.RequestBattleResult(fight.Battle.BattleResult, reply =>
    {
        if (fight.IsDestroyed)
            return;
        if (reply.ReturnCode == EReturnCode.RETURN_SUCCESS)
            ShowResult(fight.Battle.Fallen.Any() ? 1 : 2, reply);
        else
            VelmoraUIRoot.instance.ShowMsgBox(true, Report, LeaveBattle, Failed, (int)reply.ReturnCode);
    });

    /// <param name="status">0 lost, 1 won with losses, 2 won without.</param>
    protected virtual void ShowResult(int status, DMessageBase? reply)
    {
        fight.Screens.battleUIRef?.Close();
        fight.Screens.dmgUIRef?.talk.FallSilent();
        if (fight.Screens.resultUIRef is { } result)
            result.Appear(status, reply, status == 0 ? LeaveBattle : LeaveBattleWin);
        else
            LeaveBattle();
    }

    /// <summary>What the result says of this kind of battle. Others replace it by their own.</summary>
    public virtual ResultOfBattle ResultOf(DMessageBase reply) => new ResultOfQuest((DBattleResult)reply);

    /// <summary>From the result of a won battle.</summary>
    protected virtual void LeaveBattleWin() => LeaveBattle();

    /// <summary>Back to where the player came from, without asking.</summary>
    public virtual void LeaveBattle() => Way.GoHome();

    /// <summary>What the player is asked on the way out; a Message id.</summary>
    public virtual int LeaveQuestion => 1164;

    /// <summary>The player has said that it goes. A fight that is decided by then counts, and its result is on the way.</summary>
    public virtual void ProcessBeforeLeave()
    {
        if (fight.Battle.State is BattleState.Fighting or BattleState.StageWon)
            LeaveBattle();
    }
}
