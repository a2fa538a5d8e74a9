using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>After a quest of a tower comes the next one. The climb ends with the last, with a defeat, or where the player has had enough.</summary>
sealed class ChallengeEnd(ChallengeBattle climb) : ReportedEnd(climb)
{
    const int Refused = 341;                                    // Message id

    readonly ChallengeBattle _climb = climb;

    public override IEnumerator WinResult() =>
        !IsOver && _climb.ChallengeList.ElementAtOrDefault(_climb.CurChallengeIdx + 1) is { } next ? GoToNextQuest(next) : base.WinResult();

    /// <summary>The server pays for this quest, and the party climbs on as it stands.</summary>
    IEnumerator GoToNextQuest(Entity_Quest.Param next)
    {
        IsOver = true;
        var way = new BattleMainArgs
        {
            questId = next.id, sceneId = VelmoraTableUtility.GetSceneIds(next), cmdCountLeft = Fight.Battle.CommandCountLeft ?? 0,
        };
        yield return CloseStage(way);
        var asked = VelmoraMessageMgr.RequestStartChallenge(new UStartChallenge { QuestId = next.id, Data = Fight.Battle.ChallengeReport });
        yield return asked;
        if (asked.Reply is not { ReturnCode: EReturnCode.RETURN_SUCCESS } reply)
        {
            Way.IsTaken = false;                                // the way on is shut, the way back isn't
            VelmoraUIRoot.instance.ShowMsgBox(false, LeaveBattle, null, Refused, (int)(asked.Reply?.ReturnCode ?? EReturnCode.RETURN_FAIL));
            yield break;
        }
        var (battle, rules) = (Fight.Battle, Fight.Battle.Setup.Rules);
        Log.Info($"Battle {next.id} goes on with {way.cmdCountLeft} commands saved.");
        battle.GoOn(new ChallengeMode(next, rules.Tuning, way.cmdCountLeft), new Fighters(rules, Log.Error).Stages(next), drops: null);
        battle.Collect(reply.DropList);
        Way.GoTo(way);
    }

    protected override void Report() => ClimbEnd.Report(Fight.Quest.id, Fight.Battle.ChallengeReport, reply =>
    {
        if (!Fight.IsDestroyed)
            ShowResult(1, reply);
    });

    /// <summary>Whoever goes while the party is still being chosen, but stands above the first quest, has ended the climb.</summary>
    public override void LeaveBattle()
    {
        if (IsOver || Fight.Shown.IsBattleStart || _climb.CurChallengeIdx == 0)
        {
            base.LeaveBattle();
            return;
        }
        IsOver = true;
        ClimbEnd.Report(Fight.Quest.id, BattleReports.ReportChallenge(Fight.Quest.id), end => ClimbPay.Tell(end, base.LeaveBattle));
    }

    public override ResultOfBattle ResultOf(DMessageBase reply)
    {
        var (tower, quest) = (_climb.ChallengeList, _climb.CurChallengeIdx);
        var isThrough = Fight.Battle.State == BattleState.Won && quest == tower.Count - 1;
        return new ResultOfChallenge((DChallengeResult)reply, tower, isThrough ? tower.Count : quest, Fight.Battle.FallenEnemies);
    }
}
