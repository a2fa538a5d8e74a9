using System.Globalization;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>When a season is over, a letter says how it ended and brings what that rank is worth. Half of the points remain.</summary>
static class SeasonsEnd
{
    /// <summary>First wins of a day that a season's end is worth.</summary>
    const int Worth = 3;

    /// <summary>With the rank's name and the place for {0} and {1}.</summary>
    static readonly Letter Words = Authored.Read<Letter>("season");

    /// <summary>The player's team, in the season of today.</summary>
    public static ArenaTeam Arena(this Call call)
    {
        var (team, season) = (call.Own<ArenaTeam>(), ArenaSeason.NumberOf(call.Day));
        if (team.Season == season)
            return team;

        if (team.Season > 0)
        {
            if (season < team.Season)
                team.Paid.Add(season);                                      // only a clock that is or was wrong leads back
            else if (team.Score > 0 && team.Paid.Add(team.Season))
                Write(call, ArenaBoard.Standing(call, ArenaSeason.EndOf(call, team.Season)));
            team.Left[team.Season] = team.Score;
            for (var ended = team.Season; ended < season && team.Score > 0; ended++)
                team.Score = ArenaSeason.Halved(team.Score);
            team.Score = Math.Max(team.Score, team.Left.GetValueOrDefault(season));
        }
        team.Season = season;
        return team;
    }

    static void Write(Call call, (int Order, int Total, int Rank) standing)
    {
        var rank = call.Tables.PvpRank.Get(standing.Rank)!;
        call.Own<Mailbox>().Post(call, new Letter
        {
            subject = Words.subject, body = string.Format(CultureInfo.InvariantCulture, Words.body, rank.name, standing.Order),
            coins = new() { [nameof(ItemCoinType.diamondFree)] = rank.reward_diamondfree * Worth, [nameof(ItemCoinType.arena)] = rank.reward_arena * Worth },
        });
    }
}
