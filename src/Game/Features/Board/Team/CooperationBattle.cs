/*
 * Fights a team quest and settles it with the server. TeamQuests picks out quests of type 8 and
 * adds a CooperationBattle, whose mode starts from the damage that the team has done before. When
 * the fight is over, its CooperationEnd reports the result, and the reply decides between the
 * result screen and leaving at once.
 */
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>One try at a monster that a whole team wears down. Every blow counts, whoever stands in the end.</summary>
public sealed class CooperationBattle : ReportedBattle
{
    public override PartyArrival Party => field ??= new ReturningParty(this);
    public override BattleEnd End => field ??= new CooperationEnd(this);

    protected override BattleMode MakeMode(Rulebook rules) => new TeamMode(Quest, args.totalCoOpDamage);
}

sealed class CooperationEnd(QuestBattle fight) : ReportedEnd(fight)
{
    const int TooLate = 30333;                                      // Message id

    protected override void Report() => VelmoraMessageMgr.RequestTeamResult(Fight.Battle.TeamResult(Fight.args.teamId), reply =>
    {
        // The reply may come when the battle is already gone.
        if (Fight.IsDestroyed)
            return;
        var isTooLate = reply.ReturnCode == EReturnCode.TEAM_QUEST_TIME_OUT;
        if (isTooLate)
            VelmoraUIRoot.instance.ShowMsgBox(false, TooLate);
        // A late report gets its result screen too, after the message. Any other failure just
        // leaves.
        if (isTooLate || reply.ReturnCode == EReturnCode.RETURN_SUCCESS)
            ShowResult(Fight.Battle.Fallen.Any() ? 1 : 2, reply);
        else
            LeaveBattle();
    });

    /// <summary>Whoever thinks better of it before the fight keeps the attempt.</summary>
    public override void LeaveBattle()
    {
        // IsOver is set right afterwards, so leaving again gives back no second attempt.
        if (!IsOver)
            VelmoraMessageMgr.RequestTeamResult(BattleReports.GiveBackAttempt(Fight.args.teamId, Fight.Quest.id));
        IsOver = true;
        base.LeaveBattle();
    }

    public override ResultOfBattle ResultOf(DMessageBase reply) => new ResultOfTeam(((DTeamResult)reply).ParseMainData(), Fight.args.totalCoOpDamage);
}

sealed class TeamQuests : BattleKind
{
    internal const int Team = 8;

    protected override bool Fights(Entity_Quest.Param quest) => quest.type == Team;
    protected override QuestBattle AddTo(SceneObject scene) => scene.Add<CooperationBattle>();
}
