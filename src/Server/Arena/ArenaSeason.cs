using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>
/// How the other knights stand in the arena: they fight each other all day and all night, by the same points as the player. The day and the hour decide
/// everything, so it is the same whoever asks. A season takes thirty days; the next one begins with half of everybody's points.
/// </summary>
sealed class ArenaSeason
{
    public const int Days = 30;

    const int RoundsOfDay = 5, RoundsOfSeason = Days * RoundsOfDay, SecondsOfRound = Seconds.Day / RoundsOfDay;

    /// <summary>The one in which the arena opened, and everybody had nothing: the autumn of 2025.</summary>
    const int First = 24_651;

    /// <summary>Lead in strength with which a knight wins three of four.</summary>
    const double ClearLead = 6;

    public static readonly CastKnight[] Knights = [.. Cast.All, .. Cast.Crowd];

    /// <summary>Kept until the next round.</summary>
    static ArenaSeason? s_latest;

    readonly Tables _tables;
    readonly int _round;

    /// <summary>By the place on the board.</summary>
    readonly Entity_PvpRank.Param[] _ranks;

    /// <summary>By the places in <see cref="Knights"/>; and these places, the best first.</summary>
    readonly int[] _scores, _order;

    /// <summary>The best first.</summary>
    public IReadOnlyList<(CastKnight Knight, int Score)> Board { get; }

    /// <param name="before">An earlier round of the same knights, from which they go on.</param>
    ArenaSeason(Tables tables, int round, ArenaSeason? before)
    {
        (_tables, _round) = (tables, round);
        _ranks = before?._ranks ?? [.. Enumerable.Range(1, Knights.Length).Select(order => tables.PvpRank.Get(RankOf(tables, order, Knights.Length))!)];
        _scores = [.. before?._scores ?? new int[Knights.Length]];
        _order = [.. before?._order ?? Enumerable.Range(0, Knights.Length)];
        for (var now = Math.Max(before?._round + 1 ?? 0, First * RoundsOfSeason); now <= round; now++)
        {
            if (now % RoundsOfSeason == 0)
                for (var knight = 0; knight < _scores.Length; knight++)
                    _scores[knight] = Halved(_scores[knight]);
            Fight(now);
            Array.Sort(_order, (one, other) => _scores[other] != _scores[one] ? _scores[other].CompareTo(_scores[one]) : one.CompareTo(other));
        }
        Board = [.. _order.Select(knight => (Knights[knight], _scores[knight]))];
    }

    public static int NumberOf(int day) => day / Days;

    /// <summary>Until the next one, today counted.</summary>
    public static int DaysLeft(int day) => Days - day % Days;

    public static int Halved(int score) => score / 2;

    public static ArenaSeason Now(Call call) =>
        At(call.Tables, call.Day * RoundsOfDay + Math.Min((call.Now - call.DayBegan) / SecondsOfRound, RoundsOfDay - 1));

    /// <summary>As a season ended.</summary>
    public static ArenaSeason EndOf(Call call, int season) => At(call.Tables, (season + 1) * RoundsOfSeason - 1);

    static ArenaSeason At(Tables tables, int round)
    {
        var latest = s_latest;
        if (latest?._tables == tables && latest._round == round)
            return latest;
        return s_latest = new ArenaSeason(tables, round, latest?._tables == tables && latest._round < round ? latest : null);
    }

    /// <summary>Anybody meets anybody, if both feel like it.</summary>
    void Fight(int round)
    {
        var (dice, places) = (new Random(round), Enumerable.Range(0, _order.Length).ToArray());
        dice.Shuffle(places);
        for (var pair = 0; pair + 1 < places.Length; pair += 2)
        {
            var (one, other) = (_order[places[pair]], _order[places[pair + 1]]);
            var (mood, luck) = (dice.NextDouble(), dice.NextDouble());
            if (mood > Math.Min(Zeal(one), Zeal(other)))
                continue;
            var lead = Strength(one, round / RoundsOfDay) - Strength(other, round / RoundsOfDay);
            var wins = luck < 1 / (1 + Math.Pow(3, -lead / ClearLead));
            Count(one, _ranks[places[pair]], wins);
            Count(other, _ranks[places[pair + 1]], !wins);
        }
    }

    void Count(int knight, Entity_PvpRank.Param rank, bool wins) => _scores[knight] = Math.Max(_scores[knight] + (wins ? rank.win : rank.fail), 0);

    /// <summary>From hardly ever to always.</summary>
    static double Zeal(int knight) => (knight * 37 % 50 + 1) / 50.0;

    static double Strength(int knight, int day) => (Knights[knight].ahead + 20) * Leaderboard.Form(Knights[knight], day);

    /// <summary>The highest rank for which somebody with that place is good enough.</summary>
    public static int RankOf(Tables tables, int order, int total)
    {
        var best = 1;
        foreach (var rank in tables.PvpRank.param)
            if (rank.id > best && order <= Math.Max(rank.scale * total, 1))
                best = rank.id;
        return best;
    }
}
