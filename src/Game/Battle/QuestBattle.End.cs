using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// The next stage, the result, and the way back.
public partial class QuestBattle
{
    const int Failed = 341;                                     // Message id
    const string Home = "s022";

    /// <summary>The way out of this scene is taken, to the next stage or back: there is only one.</summary>
    protected bool IsLeft { get; set; }

    IEnumerator Finish() => Battle.State switch
    {
        BattleState.StageWon => TransferBattleStage(),
        BattleState.Won => WinResult(),
        _ => LoseResult(),
    };

    /// <summary>Whether the quest's last words are told now: the first time that it is won.</summary>
    protected virtual bool IsToldAtEnd => IsToldAtStart;

    /// <summary>The party goes on to the next stage, as it stands.</summary>
    protected virtual IEnumerator TransferBattleStage()
    {
        yield return CloseStage();
        GoTo(new() { questId = args.questId, sceneId = args.sceneId, stageNum = args.stageNum + 1, dropList = args.dropList });
    }

    /// <summary>The last words here, and then the loading screen.</summary>
    protected IEnumerator CloseStage()
    {
        if (IsToldAtEnd)
            yield return SetStoryDialog(isStart: false);
        Cameras?.GoToAerialViewCamera(1);
        yield return Wait.Seconds(1);
        while (IsLeft)
            yield return null;                                  // the player goes back: this scene ends, and nothing follows
        (IsLeft, var isCovered) = (true, false);
        VelmoraUIRoot.instance.SetLoadingUI(true, playTransition: true, () => isCovered = true);
        yield return Wait.Until(() => isCovered);
    }

    /// <summary>Takes the party and everything that the battle has loaded along.</summary>
    /// <param name="next">Says which quest and stage.</param>
    protected void GoTo(BattleMainArgs next)
    {
        var party = Battle.Setup.Party.Select(UnitOf).OfType<CharacterMain>().ToDictionary(static unit => unit.Fighter);
        foreach (var unit in party.Values)
            unit.Object.SetParent(Assets.Object);
        SendDanmukuToServer();
        (next.battle, next.avatarDic, next.transferPoolRef) = (Battle, party, Assets.Object);
        (next.previousSceneName, next.previousSceneSetting) = (args.previousSceneName, args.previousSceneSetting);
        VelmoraSceneManager.instance.LoadScene(VelmoraTable.Scene.Get(next.sceneId[next.stageNum])!.scene_name, next);
    }

    protected virtual IEnumerator WinResult()
    {
        battleUIRef?.HalfHideUI(true);
        if (IsToldAtEnd)
            yield return SetStoryDialog(isStart: false);
        if (Winner is { } winner)
            yield return Cheer(winner);
        Report();
    }

    /// <summary>Everybody who still stands is glad, and one of them is seen from near and has the last word.</summary>
    protected IEnumerator Cheer(CharacterMain winner)
    {
        battleUIRef?.StepAside(true);
        FaceThePlayer(winner);
        dmgUIRef?.SayOnStage(winner, LinesOf(winner)?.Victory ?? "");
        foreach (var knight in characList)
            Movement.Show(knight, "goWinPose");
        yield return Wait.Seconds(2.4f);
    }

    /// <summary>Tells the server of the win, until it has heard: the same report again changes nothing.</summary>
    protected virtual void Report() => VelmoraMessageMgr.RequestBattleResult(Battle.BattleResult, reply =>
    {
        if (IsDestroyed)
            return;
        if (reply.ReturnCode == EReturnCode.RETURN_SUCCESS)
            ShowResult(Battle.Fallen.Any() ? 1 : 2, reply);
        else
            VelmoraUIRoot.instance.ShowMsgBox(true, Report, LeaveBattle, Failed, (int)reply.ReturnCode);
    });

    protected virtual IEnumerator LoseResult()
    {
        yield return Wait.Seconds(.8f);
        ShowResult(0, null);
    }

    protected void ShowResult(int status, DMessageBase? reply)
    {
        battleUIRef?.Close();
        if (resultUIRef is { } result)
            result.Appear(status, reply, status == 0 ? LeaveBattle : LeaveBattleWin);
        else
            LeaveBattle();
    }

    /// <summary>The stage is over: what the player wrote about skills goes to whom they belong.</summary>
    void SendDanmukuToServer()
    {
        if (Comments.Count > 0)
            VelmoraMessageMgr.RequestSendBullet(new USendBullet { BulletList = Json.Write(Comments) });
        Comments.Clear();
    }

    /// <summary>Gives back all that the battle has loaded.</summary>
    protected void Forget()
    {
        SendDanmukuToServer();
        Assets.Alive()?.Object.Destroy();
    }

    /// <summary>From the result of a won battle.</summary>
    protected virtual void LeaveBattleWin() => LeaveBattle();

    /// <summary>Gives everything back, and leads to where the player came from.</summary>
    public virtual void LeaveBattle()
    {
        if (IsLeft)
            return;
        IsLeft = true;
        var back = string.IsNullOrEmpty(args.previousSceneName) ? Home : args.previousSceneName;
        VelmoraUIRoot.instance.SetLoadingUI(true, playTransition: true, () =>
        {
            Forget();
            VelmoraSceneManager.instance.LoadScene(back, string.IsNullOrEmpty(args.previousSceneSetting) ? null : new UISceneArgs { UiName = args.previousSceneSetting });
        });
    }
}
