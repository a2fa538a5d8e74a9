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

/// <summary>The boards of all knights: the players', the cast and the crowd.</summary>
static class Leaderboard
{
    const int Rows = 115, ScoreOfQuest = 100;

    sealed record Entry(string Name, EJob Job, int Level, Dictionary<string, float> Attributes, Dictionary<int, ChallengeData> Climbs);

    /// <summary>Six boards, in the order of the attributes.</summary>
    public static List<LeaderboardData> Attributes(Call call)
    {
        var everybody = Everybody(call);
        return [.. Knight.Attributes.Select((attribute, place) => Board(place + 1, everybody, entry => (int)MathF.Round(entry.Attributes[attribute] * 100), _ => 0))];
    }

    /// <summary>The player's place on each board; 0 for who is not on it.</summary>
    public static AttLeaaderboardData Places(Call call)
    {
        var (own, everybody) = (call.Own<Knight>().Planted, Everybody(call));
        int Place(string attribute) => own[attribute] > 0 && everybody.Count(entry => entry.Attributes[attribute] > own[attribute]) + 1 is var place and <= Rows ? place : 0;
        return new AttLeaaderboardData { Str = Place("str"), Int = Place("int"), Vit = Place("vit"), Men = Place("men"), Spd = Place("spd"), Dex = Place("dex") };
    }

    /// <summary>One board for each tower, also for one that nobody has entered.</summary>
    public static List<LeaderboardData> Towers(Call call)
    {
        var everybody = Everybody(call);
        return [.. call.Tables.Quest.param.Where(quest => quest.type == QuestType.Challenge).Select(quest => quest.group).Distinct().Order().Select(group =>
            Board(group, [.. everybody.Where(entry => entry.Climbs.ContainsKey(group))], entry => (int)entry.Climbs[group].score, entry => entry.Climbs[group].quest))];
    }

    public static AttributesStats Stats(Dictionary<string, float> planted) => Json.Read<AttributesStats>(Json.Write(planted))!;

    static LeaderboardData Board(int id, List<Entry> entries, Func<Entry, int> score, Func<Entry, int> quest) => new()
    {
        id = id,
        top = Json.Write(entries.OrderByDescending(score).ThenByDescending(entry => entry.Level).Take(Rows).Select((entry, place) => new LeaderboardUserData
        {
            rank = place + 1, name = entry.Name, job = (int)entry.Job, level = entry.Level, attributes = Stats(entry.Attributes), score = score(entry), quest = quest(entry),
        })),
    };

    /// <summary>The others keep up with the best of the players.</summary>
    static List<Entry> Everybody(Call call)
    {
        var players = call.Db.Query<(string UserId, string Json)>("select UserId, Json from PlayerState where Part = 'Knight'").Select(row =>
        {
            var knight = Json.Read<Knight>(row.Json)!;
            return new Entry(knight.Name, knight.Job, knight.Level(call.Tables), knight.Planted, new PlayerState(call.Db, row.UserId).Get<Progress>().Challenges);
        }).Where(entry => entry.Name.Length > 0).ToList();

        var level = players.Select(player => player.Level).DefaultIfEmpty(1).Max();
        return [.. players, .. Cast.All.Concat(Cast.Crowd).Select(knight =>
        {
            var sheet = new Sheet(call.Tables, knight, level);
            return new Entry(knight.name, knight.job, sheet.Level, sheet.Attributes, Climbs(call.Tables, sheet.Level));
        })];
    }

    /// <summary>A knight climbs as far as its level carries it.</summary>
    static Dictionary<int, ChallengeData> Climbs(Tables tables, int level) => tables.Quest.param
        .Where(quest => quest.type == QuestType.Challenge && quest.lv <= level).GroupBy(quest => quest.group)
        .ToDictionary(tower => tower.Key, tower => new ChallengeData { quest = tower.Last().id, score = tower.Count() * ScoreOfQuest });
}
