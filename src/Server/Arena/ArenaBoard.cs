using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>The arena's board: the cast and the crowd, and where the player stands among them.</summary>
static class ArenaBoard
{
    const int Best = 3000, Shown = 50;

    static readonly CastKnight[] Rivals = [.. Cast.All.Concat(Cast.Crowd).OrderByDescending(knight => knight.ahead).ThenBy(knight => knight.id, StringComparer.Ordinal)];

    /// <summary>Dense at the bottom, where everybody begins.</summary>
    static int ScoreOf(int place) => 10 + (int)(Best * Math.Pow(1 - place / (double)Rivals.Length, 2));

    /// <summary>Order and rank are 0 for who has not scored.</summary>
    public static (int Order, int Total, int Rank) Standing(Call call)
    {
        var score = call.Own<ArenaTeam>().Score;
        var total = Rivals.Length + 1;
        if (score == 0)
            return (0, total, 0);

        var order = 1 + Enumerable.Range(0, Rivals.Length).Count(place => ScoreOf(place) > score);
        return (order, total, RankOf(call.Tables, order, total));
    }

    public static Payload Describe(Call call, Payload payload)
    {
        var (team, standing) = (call.Own<ArenaTeam>(), Standing(call));
        return payload.Value("score", team.Score).Value("count", team.Fights).Value("rank", standing.Rank).Value("order", standing.Order).Value("total", standing.Total);
    }

    /// <summary>The first fifty, and those just ahead of the player.</summary>
    public static (List<PvpLeaderboardUserData> Top, List<PvpLeaderboardUserData> Ahead) Rows(Call call)
    {
        var (knight, team, own) = (call.Own<Knight>(), call.Own<ArenaTeam>(), Standing(call).Order);
        var level = knight.Level(call.Tables);
        return ([.. Enumerable.Range(1, Shown).Select(Row)], own <= Shown ? [] : [.. Enumerable.Range(own - Shown + 1, Shown).Where(order => order > Shown).Select(Row)]);

        PvpLeaderboardUserData Row(int order)
        {
            if (order == own)
                return new PvpLeaderboardUserData
                {
                    rank = order, name = knight.Name, job = (int)knight.Job, level = level, score = team.Score, attributes = Leaderboard.Stats(knight.Planted),
                    member = [.. team.Members.Select(id => Person.Find(call, id)).OfType<Person>().Select(person => (int)person.Job)],
                };

            var place = own > 0 && order > own ? order - 2 : order - 1;
            var sheet = new Sheet(call.Tables, Rivals[place], level);
            return new PvpLeaderboardUserData
            {
                rank = order, name = Rivals[place].name, job = (int)Rivals[place].job, level = sheet.Level, score = ScoreOf(place), attributes = Leaderboard.Stats(sheet.Attributes),
                member = [.. Party(place).Select(knight => (int)knight.job)],
            };
        }
    }

    /// <summary>Somebody who stands a little higher than the player.</summary>
    public static int Opponent(Call call)
    {
        var order = Standing(call).Order;
        var place = order == 0 ? Rivals.Length - 1 : order - 2;
        return Math.Clamp(place - Random.Shared.Next(5), 0, Rivals.Length - 1);
    }

    public static (CastKnight Knight, int Rank, int Score) Rival(Call call, string id)
    {
        var place = Math.Max(Array.FindIndex(Rivals, knight => knight.id == id), 0);
        return (Rivals[place], RankOf(call.Tables, place + 1, Rivals.Length + 1), ScoreOf(place));
    }

    /// <summary>The rival and four of the cast who fight for it, always the same.</summary>
    public static IEnumerable<CastKnight> Party(int place) =>
        Enumerable.Range(0, Cast.All.Count).Select(step => Cast.All[(place * 7 + step * 11) % Cast.All.Count]).Where(knight => knight != Rivals[place]).Take(ArenaTeam.Size - 1).Prepend(Rivals[place]);

    static int RankOf(Tables tables, int order, int total) => tables.PvpRank.param.Where(rank => order <= Math.Max(rank.scale * total, 1)).Select(rank => rank.id).DefaultIfEmpty(1).Max();
}
