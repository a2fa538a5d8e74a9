/*
 * Settles battles left open on the server once the player's data has arrived, and then lets the
 * town behind the title begin. GetAllUserDataFinish runs the challenge check first and the arena
 * check after it. Either may call ReleaseTown, which fades the title out and clears the flag the
 * town waits for. An open challenge is either paid out, if the server has already settled it, or
 * resumed in battle after a message.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// Battles that the server never heard the end of: a challenge goes on, an arena match is lost. Then the town begins.
public sealed partial class UIEntrance
{
    const float FadeTime = 2;                               // seconds
    const int ChallengeGoesOn = 6015, MatchLost = 30272;            // Message ids
    const int FirstQuest = 1, NothingCleared = -1, Loss = 0;

    /// <summary>
    /// Set by the first release, so that a second one does not start another fade and Unload.
    /// </summary>
    bool _isLeaving;

    public IEnumerator GetAllUserDataFinish(bool isSuccess)
    {
        if (!isSuccess)
            yield break;
        VelmoraLoginManager.instance.SetupAutoUpdateUserData();
        yield return CheckUnfinishedChallenge();
        yield return CheckUnfinishedPVP();
    }

    /// <summary>The title goes, and the town behind it begins.</summary>
    void ReleaseTown()
    {
        if (!_isLeaving && !IsDestroyed)
        {
            uiCanvasGroup.BlocksTouches = false;                    // the town takes them from now on
            uiCanvasGroup.FadeTo(0, FadeTime).OnComplete(Unload);
        }
        _isLeaving = true;
        Log.Detail("玩家資料都讀取完後，設定flag讓其他場景執行Enter流程");
        // Cleared on each call, even when the title is already fading or destroyed. uiSceneArgs
        // must have been set before.
        uiSceneArgs!.IsWaitLogin = false;
    }

    IEnumerator CheckUnfinishedChallenge()
    {
        var finished = false;
        VelmoraMessageMgr.RequestChkChallenge(new UChkChallenge(), reply =>
        {
            if (reply.ReturnCode == EReturnCode.CHALLENGE_NOTFOUND)
                ReleaseTown();
            else if (reply is { ReturnCode: EReturnCode.RETURN_SUCCESS, Settled: { } end })
                ClimbPay.Tell(end, ReleaseTown);
            else if (reply.ReturnCode == EReturnCode.RETURN_SUCCESS)
                VelmoraUIRoot.instance.ShowMsgBox(false, ChallengeGoesOn, () => Scheduler.Run(ResumeChallenge(NextQuest(reply.ChallengeList))));
            // Set once the reply is handled, not when the player has answered the message, so the
            // arena check may begin while that is still open.
            finished = true;
        });
        yield return Wait.Until(() => finished);
    }

    /// <summary>The one after the last cleared quest of the group that comes last.</summary>
    public static int NextQuest(Dictionary<int, int>? challengeList)
    {
        if (challengeList is not { Count: > 0 })
            return FirstQuest;
        // Takes the entry that is enumerated last; the group numbers are not compared.
        var (group, lastCleared) = challengeList.Last();
        // An entry of group 3 with quest 12 gives 13. With -1 nothing in the group is cleared, so
        // its first quest is taken, or quest 1 if the group has none.
        return lastCleared != NothingCleared ? lastCleared + 1 : VelmoraTableUtility.GetQuestByGroup(VelmoraTable.Quest, group)
            .FirstOrDefault()?.id ?? FirstQuest;
    }

    IEnumerator ResumeChallenge(int questId)
    {
        yield return Wait.Until(static () => !VelmoraSceneManager.instance.IsLoading);      // the town may still be on its way
        // The title unloads only once the battle has begun, and may be gone by then, hence Alive.
        // A refusal opens the town instead.
        BattleStart.BeginChallenge(questId, BattleStart.FromHere("UIChallenge"), begun: () => this.Alive()?.Unload(), refused: ReleaseTown);
    }

    IEnumerator CheckUnfinishedPVP()
    {
        var finished = false;
        // If a match is found, a loss is sent for it, and the player is told only after the server
        // has accepted that. The wait below covers the first reply, not this second one.
        VelmoraMessageMgr.RequestChkPvp(new UChkPvp(), reply =>
        {
            if (reply.ReturnCode == EReturnCode.PVP_NOTFOUND)
                ReleaseTown();
            else if (reply.ReturnCode == EReturnCode.RETURN_SUCCESS)
                VelmoraMessageMgr.RequestPvpResult(new UPvpResult { Status = Loss }, settled =>
                {
                    if (settled.ReturnCode == EReturnCode.RETURN_SUCCESS)
                        VelmoraUIRoot.instance.ShowRewardTipUI(Messages.Text(MatchLost));
                });
            finished = true;
        });
        yield return Wait.Until(() => finished);
    }
}
