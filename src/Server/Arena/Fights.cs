/*
 * Starts, ends and looks up the player's arena fight. All three handlers share the ArenaTeam from
 * call.Arena(), where a filled Match means that a fight is under way. StartArena fills it,
 * EndArena has Settle score and empty it, and FindArenaFight only reads it.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Finds an opponent. A fight that was never ended counts as lost.</summary>
sealed class StartArena : Handler<UStartPvp>
{
    public const int Quest = 7000, Ticket = 13034;

    protected override Reply Handle(UStartPvp request, Call call)
    {
        if (call.Tables.Quest.Get(Quest) is not { } quest || request.QuestId != Quest || !call.Own<Progress>().Has(quest.quest_id))
            return EReturnCode.PVP_NOTOPENED;

        // Stays empty when the fight is paid for from the counted plays instead of with a ticket.
        List<ItemData> used = [];
        if (request.MinusType)
        {
            Plays.RequireLeft(call, quest);
            Plays.Count(call, quest);
        }
        else
            used = call.Own<Bag>().TakeKind(Ticket, 1);

        var team = call.Arena();
        // Must come before the choice of opponent: a lost leftover changes Score, Fights and
        // LastRival, which Opponent goes by, and empties Match.
        team.Settle(call, isWon: false);
        var opponents = RivalTeam.Of(ArenaBoard.Opponent(call));
        (team.Match, team.MatchBegan) = (opponents.Members.ConvertAll(static knight => knight.id), call.Now);
        var (rival, rank, score) = ArenaBoard.Rival(call, team.Match[0]);
        return new Payload()
            .Value("name", rival.name).Value("rank", rank).Value("score", score).Value("match", opponents.Describe(call))
            .Text("items", used).Value("userQuestCount", GetPlays.Describe(call));
    }
}

sealed class EndArena : Handler<UPvpResult>
{
    protected override Reply Handle(UPvpResult request, Call call)
    {
        var team = call.Arena();
        if (team.Match.Count == 0)
            return EReturnCode.PVP_NOTFOUND;

        // Any status other than 1 counts as a defeat.
        var isWon = request.Status == 1;
        // A win refused here leaves Match as it was, so the fight can still be ended later.
        if (isWon && !Plays.CanBeOver(call, call.Tables.Quest.Get(StartArena.Quest)!, team.MatchBegan))
            return EReturnCode.RETURN_FAIL;
        // Empties Match, so a second report of the same fight gets PVP_NOTFOUND.
        team.Settle(call, isWon);
        return ArenaBoard.Describe(call, new Payload()).Text("coins", call.Own<Purse>().Coins);
    }
}

/// <summary>Whether a fight was left in the middle.</summary>
sealed class FindArenaFight : Handler<UChkPvp>
{
    protected override Reply Handle(UChkPvp request, Call call)
    {
        if (call.Arena().Match is not [var leader, ..])
            return EReturnCode.PVP_NOTFOUND;

        // The leader's id is enough, as RivalTeam.Of builds the team from that knight.
        var (rival, rank, _) = ArenaBoard.Rival(call, leader);
        return new Payload().Value("rank", rank).Value("match", RivalTeam.Of(rival).Describe(call));
    }
}
