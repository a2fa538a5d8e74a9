using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>The quests of a tower, one after another with the same party and few commands. Whoever saves some has more in the next quest.</summary>
public sealed class ChallengeBattle : ReportedBattle
{
    /// <summary>The whole tower, from below.</summary>
    public List<Entity_Quest.Param> ChallengeList => field ??= VelmoraTableUtility.GetQuestByGroup(VelmoraTable.Quest, Quest.group);

    /// <summary>The place of the quest that is being fought.</summary>
    public int CurChallengeIdx => ChallengeList.IndexOf(Quest);

    public override string StageName => $"{base.StageName}({CurChallengeIdx + 1}/{ChallengeList.Count})";

    public override StageOpening Opening => field ??= new ChallengeOpening(this);
    public override BattleEnd End => field ??= new ChallengeEnd(this);

    protected override BattleMode MakeMode(Rulebook rules) => new ChallengeMode(Quest, rules.Tuning);
}

/// <summary>Tells of commands that were saved.</summary>
sealed class ChallengeOpening(QuestBattle fight) : StageOpening(fight)
{
    const int MoreCommands = 347;                               // Message id
    const int FewestRewarded = 5;                               // commands saved

    protected override IEnumerator ShowStartBattleInfo()
    {
        if (Fight.args.cmdCountLeft >= FewestRewarded && Fight.Screens.dmgUIRef?.FirstCut is { } banner)
        {
            var isSeen = false;
            banner.PlayHUD(Messages.Text(MoreCommands), displayType: 2, blackOut: false, () => isSeen = true);
            yield return Wait.Until(() => isSeen);
        }
        yield return base.ShowStartBattleInfo();
    }
}

sealed class ChallengeQuests : BattleKind
{
    const int Challenge = 5;

    protected override bool Fights(Entity_Quest.Param quest) => quest.type == Challenge;
    protected override QuestBattle AddTo(SceneObject scene) => scene.Add<ChallengeBattle>();
}
