using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The quests of a tower, one after another with the same party and few commands. Whoever saves some has more in the next quest.</summary>
public sealed class ChallengeBattle : ReportedBattle
{
    const int Refused = 341, MoreCommands = 347;                // Message ids
    const int FewestRewarded = 5;                               // commands saved

    /// <summary>The whole tower, from below.</summary>
    public List<Entity_Quest.Param> ChallengeList { get; private set; } = [];

    /// <summary>The place of the quest that is being fought.</summary>
    public int CurChallengeIdx { get; private set; }

    public bool ChallengeEnd { get => IsOver; private set => IsOver = value; }

    /// <summary>The balance before the pay.</summary>
    public int OriMoney { get; private set; }

    public override void InitSetting()
    {
        base.InitSetting();
        ChallengeList = VelmoraTableUtility.GetQuestByGroup(VelmoraTable.Quest, Quest.group);
        CurChallengeIdx = ChallengeList.IndexOf(Quest);
    }

    protected override BattleMode MakeMode(Rulebook rules) => new ChallengeMode(Quest, rules.Tuning);

    protected override IEnumerator ShowStartBattleInfo()
    {
        if (args.cmdCountLeft >= FewestRewarded && dmgUIRef is { } overlay)
        {
            var isSeen = false;
            overlay.PlayHUD(Messages.Text(MoreCommands), displayType: 2, blackOut: false, () => isSeen = true);
            yield return Wait.Until(() => isSeen);
        }
        yield return base.ShowStartBattleInfo();
    }

    public override void SetMissionInfo(Label name, Label hint, Label commandsLeft, Label beaten)
    {
        base.SetMissionInfo(name, hint, commandsLeft, beaten);
        name.Text = $"{name.Text}({CurChallengeIdx + 1}/{ChallengeList.Count})";
    }

    protected override IEnumerator WinResult()
    {
        if (ChallengeEnd)
            yield break;
        ChallengeEnd = true;
        if (CurChallengeIdx + 1 < ChallengeList.Count)
            yield return GoToNextQuest(ChallengeList[CurChallengeIdx + 1]);
        else
            yield return base.WinResult();
    }

    /// <summary>The server pays for this quest, and the party climbs on as it stands.</summary>
    IEnumerator GoToNextQuest(Entity_Quest.Param next)
    {
        yield return CloseStage();
        var asked = VelmoraMessageMgr.RequestStartChallenge(new UStartChallenge { QuestId = next.id, Data = Battle.ChallengeReport });
        yield return asked;
        if (asked.Reply is not { ReturnCode: EReturnCode.RETURN_SUCCESS } reply)
        {
            IsLeft = false;                                     // the way on is shut, the way back isn't
            VelmoraUIRoot.instance.ShowMsgBox(false, LeaveBattle, null, Refused, (int)(asked.Reply?.ReturnCode ?? EReturnCode.RETURN_FAIL));
            yield break;
        }
        var (rules, saved) = (Battle.Setup.Rules, Battle.CommandCountLeft ?? 0);
        Log.Info($"Battle {next.id} goes on with {saved} commands saved.");
        Battle.GoOn(new ChallengeMode(next, rules.Tuning, saved), new Fighters(rules, Log.Error).Stages(next), drops: null);
        Battle.Collect(reply.DropList);
        GoTo(new() { questId = next.id, sceneId = VelmoraTableUtility.GetSceneIds(next), cmdCountLeft = saved });
    }

    protected override void Report()
    {
        OriMoney = PlayerData.instance.ZelPoint;
        ClimbEnd.Report(Quest.id, Battle.ChallengeReport, reply =>
        {
            if (!IsDestroyed)
                ShowResult(1, reply);
        });
    }

    /// <summary>Whoever goes while the party is still being chosen, but stands above the first quest, has ended the climb.</summary>
    public override void LeaveBattle()
    {
        if (ChallengeEnd || IsBattleStart || CurChallengeIdx == 0)
        {
            base.LeaveBattle();
            return;
        }
        ChallengeEnd = true;
        ClimbEnd.Report(Quest.id, BattleReports.ReportChallenge(Quest.id), end => ClimbEnd.Tell(end, base.LeaveBattle));
    }

    protected override ResultOfBattle ResultOf(DMessageBase reply) => new ResultOfChallenge((DChallengeResult)reply, ChallengeList,
        Battle.State == BattleState.Won && CurChallengeIdx == ChallengeList.Count - 1 ? ChallengeList.Count : CurChallengeIdx, Battle.FallenEnemies, OriMoney);
}

sealed class ChallengeQuests : BattleKind
{
    const int Challenge = 5;

    protected override bool Fights(Entity_Quest.Param quest) => quest.type == Challenge;
    protected override QuestBattle AddTo(SceneObject scene) => scene.Add<ChallengeBattle>();
}
