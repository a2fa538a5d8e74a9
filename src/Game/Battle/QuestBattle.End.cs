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
    bool _isLeft;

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
        if (IsToldAtEnd)
            yield return SetStoryDialog(isStart: false);
        Cameras?.GoToAerialViewCamera(1);
        yield return Wait.Seconds(1);
        if (_isLeft)
            yield break;
        (_isLeft, var isCovered) = (true, false);
        VelmoraUIRoot.instance.SetLoadingUI(true, playTransition: true, () => isCovered = true);
        yield return Wait.Until(() => isCovered);

        var party = Battle.Setup.Party.Select(UnitOf).OfType<CharacterMain>().ToDictionary(static unit => unit.Fighter);
        foreach (var unit in party.Values)
            unit.Object.SetParent(Assets.Object);
        SendDanmukuToServer();
        var next = args.stageNum + 1;
        VelmoraSceneManager.instance.LoadScene(VelmoraTable.Scene.Get(args.sceneId[next])!.scene_name, new BattleMainArgs
        {
            questId = args.questId, sceneId = args.sceneId, stageNum = next, dropList = args.dropList, battle = Battle, avatarDic = party,
            transferPoolRef = Assets.Object, previousSceneName = args.previousSceneName, previousSceneSetting = args.previousSceneSetting,
        });
    }

    protected virtual IEnumerator WinResult()
    {
        battleUIRef?.HalfHideUI(true);
        if (IsToldAtEnd)
            yield return SetStoryDialog(isStart: false);
        if (Winner is { } winner)
        {
            Cameras?.HurtCameraSwitcher(winner);
            foreach (var knight in characList)
                Movement.Show(knight, "goWinPose");
            yield return Wait.Seconds(2.4f);
        }
        Report();
    }

    /// <summary>Tells the server of the win, until it has heard: the same report again changes nothing.</summary>
    protected virtual void Report() => VelmoraMessageMgr.RequestBattleResult(Battle.BattleResult, reply =>
    {
        if (this.IsGone())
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
        if (_isLeft)
            return;
        _isLeft = true;
        var back = string.IsNullOrEmpty(args.previousSceneName) ? Home : args.previousSceneName;
        VelmoraUIRoot.instance.SetLoadingUI(true, playTransition: true, () =>
        {
            Forget();
            VelmoraSceneManager.instance.LoadScene(back, string.IsNullOrEmpty(args.previousSceneSetting) ? null : new UISceneArgs { UiName = args.previousSceneSetting });
        });
    }
}
