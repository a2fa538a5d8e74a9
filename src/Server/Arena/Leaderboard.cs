using Dapper;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>"leaderboard/1": who climbed highest in each tower. "leaderboard/2": who is strongest, cleverest and so on.</summary>
sealed class LeaderboardPage : ContentPage
{
    public override string Name => "leaderboard";

    public override string? Read(string rest, Call call) => rest switch
    {
        "1" => Json.Write(new { challenge = Leaderboard.Towers(call) }),
        "2" => Json.Write(new { attribute = Leaderboard.Attributes(call) }),
        _ => null,
    };
}

sealed class GetLeaderboard : Handler<UGetLeaderboard>
{
    protected override Reply Handle(UGetLeaderboard request, Call call) =>
        new Payload().Value("challenge", Leaderboard.Towers(call)).Value("attribute", Leaderboard.Attributes(call));
}

/// <summary>The boards of all knights: the players', the cast and the crowd. Of the players only the best are read, however many there are.</summary>
static class Leaderboard
{
    const int Rows = 115;

    /// <param name="Exact">Decides between equal scores.</param>
    /// <param name="IsPlayer">Stands before others who have done as much.</param>
    sealed record Entry(string Name, EJob Job, int Level, Dictionary<string, float> Attributes, int Score = 0, int Quest = 0, float Exact = 0,
        bool IsPlayer = false);

    /// <summary>Six boards, in the order of the attributes.</summary>
    public static List<LeaderboardData> Attributes(Call call)
    {
        var others = Others(call);
        return [.. Knight.Attributes.Select((attribute, place) =>
            Board(place + 1, Best(call, "KnightRank", attribute).Select(player => player.Knight).Concat(others)
            .Select(entry => entry with { Score = VelmoraFormula.AttributeScore(entry.Attributes[attribute]), Exact = entry.Attributes[attribute] })))];
    }

    /// <summary>The player's place on each board; 0 for who is not on it.</summary>
    public static AttLeaaderboardData Places(Call call)
    {
        const float lessThanABean = 0.005f;                                 // the database counts more exactly
        var (own, others) = (call.Own<Knight>().Planted, Others(call));
        return new AttLeaaderboardData { Str = Place("str"), Int = Place("int"), Vit = Place("vit"), Men = Place("men"), Spd = Place("spd"),
            Dex = Place("dex") };

        int Place(string attribute)
        {
            if (own[attribute] <= 0)
                return 0;
            var players = call.Db.ExecuteScalar<int>($"select count(*) from (select 1 from KnightRank where {attribute} > @more limit {Rows})",
                new { more = own[attribute] + lessThanABean });
            return players + others.Count(other => other.Attributes[attribute] > own[attribute]) + 1 is var place and <= Rows ? place : 0;
        }
    }

    /// <summary>One board for each tower, also for one that nobody has entered.</summary>
    public static List<LeaderboardData> Towers(Call call)
    {
        var others = Others(call);
        return [.. call.Tables.Quest.param.Where(quest => quest.type == QuestType.Challenge).GroupBy(quest => quest.group).OrderBy(tower => tower.Key)
            .Select(tower => Board(tower.Key,
        [
            .. Best(call, "(select * from PlayerState where Part = 'Progress')", $"json_extract(Json, '$.Challenges.{tower.Key}.score')").Select(player =>
            {
                var climb = new PlayerState(call.Db, player.UserId).Get<Progress>().Challenges[tower.Key];
                return player.Knight with { Score = (int)climb.score, Quest = climb.quest };
            }),
            .. others.Select(other => Climb(other, [.. tower.Where(quest => quest.lv <= other.Level)])).Where(other => other.Quest > 0),
        ]))];
    }

    /// <summary>A knight climbs as far as its level carries it.</summary>
    static Entry Climb(Entry knight, List<Entity_Quest.Param> cleared) =>
        knight with { Score = cleared.Count * OpenClimb.ScoreOfQuest, Quest = cleared.LastOrDefault()?.id ?? 0 };

    public static AttributesStats Stats(Dictionary<string, float> planted) => Json.Read<AttributesStats>(Json.Write(planted))!;

    static LeaderboardData Board(int id, IEnumerable<Entry> entries) => new()
    {
        id = id,
        top = Json.Write(entries.OrderByDescending(entry => entry.Score).ThenByDescending(entry => entry.Exact).ThenByDescending(entry => entry.IsPlayer)
            .ThenByDescending(entry => entry.Level).Take(Rows).Select((entry, place) => new LeaderboardUserData
        {
            rank = place + 1, name = entry.Name, job = (int)entry.Job, level = entry.Level, attributes = Stats(entry.Attributes), score = entry.Score,
            quest = entry.Quest,
        })),
    };

    /// <summary>The players who have most of something.</summary>
    /// <param name="table">Where that stands, by user id.</param>
    static IEnumerable<(string UserId, Entry Knight)> Best(Call call, string table, string amount) => call.Db.Query<(string UserId, string Json)>($"""
        select UserId, Json from (select UserId from {table} where {amount} > 0 order by {amount} desc limit {Rows})
            join PlayerState using (UserId) where Part = 'Knight'
        """).Select(row =>
        {
            var knight = Json.Read<Knight>(row.Json)!;
            return (row.UserId, new Entry(knight.Name, knight.Job, knight.Level(call.Tables), knight.Planted, IsPlayer: true));
        });

    /// <summary>They keep up with the best of the players, each in its own time: so they climb and fall.</summary>
    static List<Entry> Others(Call call)
    {
        var exp = call.Db.ExecuteScalar<int>("select max(Exp) from KnightRank");
        var level = VelmoraFormula.ExpToLevel(call.Tables.Character, exp);
        return [.. Cast.All.Concat(Cast.Crowd).Select(knight => (knight, sheet: new Sheet(call.Tables, knight, level)))
            .Select(other => new Entry(other.knight.name, other.knight.job, other.sheet.Level,
                other.sheet.Attributes.ToDictionary(planted => planted.Key, planted => planted.Value * Form(other.knight, call.Day))))];
    }

    /// <summary>Everybody has good weeks and bad ones.</summary>
    public static float Form(CastKnight knight, int day)
    {
        const float swing = 0.1f;
        var own = knight.name.Sum(static letter => letter) % 97;
        return 1 + swing * MathF.Sin(day * (0.2f + own / 300f) + own);
    }
}
