using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>The arena's board: the cast and the crowd, and where the player stands among them.</summary>
static class ArenaBoard
{
    const int Shown = 50;

    /// <summary>Among how many an opponent is found.</summary>
    const int Reach = 5;

    /// <summary>Order and rank are 0 for who has not scored.</summary>
    public static (int Order, int Total, int Rank) Standing(Call call) => Standing(call, ArenaSeason.Now(call));

    public static (int Order, int Total, int Rank) Standing(Call call, ArenaSeason season)
    {
        var (score, total) = (call.Own<ArenaTeam>().Score, season.Board.Count + 1);
        var order = 1 + season.Board.Count(rival => rival.Score > score);
        return score == 0 ? (0, total, 0) : (order, total, ArenaSeason.RankOf(call.Tables, order, total));
    }

    public static Payload Describe(Call call, Payload payload)
    {
        var (team, standing) = (call.Own<ArenaTeam>(), Standing(call));
        return payload.Value("score", team.Score).Value("count", team.Fights).Value("rank", standing.Rank).Value("order", standing.Order)
            .Value("total", standing.Total);
    }

    /// <summary>The first fifty, and those just ahead of the player.</summary>
    public static (List<PvpLeaderboardUserData> Top, List<PvpLeaderboardUserData> Ahead) Rows(Call call)
    {
        var (knight, team, own) = (call.Own<Knight>(), call.Own<ArenaTeam>(), Standing(call).Order);
        var (level, board) = (knight.Level(call.Tables), ArenaSeason.Now(call).Board);
        return ([.. Enumerable.Range(1, Shown).Select(Row)], own <= Shown
            ? [] : [.. Enumerable.Range(own - Shown + 1, Shown).Where(order => order > Shown).Select(Row)]);

        PvpLeaderboardUserData Row(int order)
        {
            if (order == own)
                return new PvpLeaderboardUserData
                {
                    rank = order, name = knight.Name, job = (int)knight.Job, level = level, score = team.Score, attributes = Leaderboard.Stats(knight.Planted),
                    member = [.. team.Members.Select(id => Person.Find(call, id)).OfType<Person>().Select(person => (int)person.Job)],
                };

            var (rival, score) = board[own > 0 && order > own ? order - 2 : order - 1];
            var sheet = new Sheet(call.Tables, rival, level);
            return new PvpLeaderboardUserData
            {
                rank = order, name = rival.name, job = (int)rival.job, level = sheet.Level, score = score, attributes = Leaderboard.Stats(sheet.Attributes),
                member = [.. RivalTeam.Of(rival).Members.Select(static member => (int)member.job)],
            };
        }
    }

    /// <summary>
    /// One of those who stand a little higher than the player, or of the best; never the same one twice running, though the player climbs past them.
    /// </summary>
    public static CastKnight Opponent(Call call)
    {
        var (board, team, order) = (ArenaSeason.Now(call).Board, call.Own<ArenaTeam>(), Standing(call).Order);
        var ahead = order == 0 ? board.Count : order - 1;
        var near = board.Skip(ahead - Reach).Take(Reach).Select(static rival => rival.Knight).Where(knight => knight.id != team.LastRival).ToArray();
        return near[team.Fights % near.Length];
    }

    public static (CastKnight Knight, int Rank, int Score) Rival(Call call, string id)
    {
        var board = ArenaSeason.Now(call).Board;
        var place = Math.Max(board.Index().FirstOrDefault(rival => rival.Item.Knight.id == id).Index, 0);
        return (board[place].Knight, ArenaSeason.RankOf(call.Tables, place + 1, board.Count + 1), board[place].Score);
    }
}
