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

        List<ItemData> used = [];
        if (request.MinusType)
            Plays.Count(call, quest);
        else
            used = call.Own<Bag>().TakeKind(Ticket, 1);

        var team = call.Own<ArenaTeam>();
        team.Settle(call, isWon: false);
        team.Match = [.. ArenaBoard.Party(ArenaBoard.Opponent(call)).Select(knight => knight.id)];
        var (rival, rank, score) = ArenaBoard.Rival(call, team.Match[0]);
        return new Payload()
            .Value("name", rival.name).Value("rank", rank).Value("score", score).Value("match", Opponents(call, team.Match))
            .Text("items", used).Value("userQuestCount", GetPlays.Describe(call));
    }

    /// <summary>The leader first: all fight at its level, which is hardly above the player's.</summary>
    internal static List<MatchRecord> Opponents(Call call, List<string> match)
    {
        var level = call.Own<Knight>().Level(call.Tables);
        return match.ConvertAll(id =>
        {
            var knight = ArenaBoard.Rival(call, id).Knight;
            var sheet = new Sheet(call.Tables, knight, Math.Min(level, level - knight.ahead + 1));
            var record = sheet.Fill(new MatchRecord());
            var battle = Json.Read<BattleData>(record.battle!)!;
            record.pvp_strategy = Json.Write(new[] { 0, Math.Max(battle.skill_01, 0), 0, Math.Max(battle.skill_02, 0), Math.Max(battle.skill_03, 0) });
            return record;
        });
    }
}

sealed class EndArena : Handler<UPvpResult>
{
    protected override Reply Handle(UPvpResult request, Call call)
    {
        var team = call.Own<ArenaTeam>();
        if (team.Match.Count == 0)
            return EReturnCode.PVP_NOTFOUND;

        team.Settle(call, isWon: request.Status == 1);
        return ArenaBoard.Describe(call, new Payload()).Text("coins", call.Own<Purse>().Coins);
    }
}

/// <summary>Whether a fight was left in the middle.</summary>
sealed class FindArenaFight : Handler<UChkPvp>
{
    protected override Reply Handle(UChkPvp request, Call call)
    {
        var match = call.Own<ArenaTeam>().Match;
        return match.Count == 0 ? EReturnCode.PVP_NOTFOUND
            : new Payload().Value("rank", ArenaBoard.Rival(call, match[0]).Rank).Value("match", StartArena.Opponents(call, match));
    }
}
