/*
 * Fills one row of a tower's ranking from data that the leaderboard hands it, with the progress
 * text already made.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Somebody's place on a tower's board.</summary>
public sealed class UIChallengeLeaderboardRankInfo : Component
{
    const int NotOnBoard = 6004;                                // Message id
    const int LastRank = 10_000;

    public Label Rank = null!, NameText = null!, Level = null!, Score = null!, Progress = null!;
    public Image Job = null!, RankBg = null!;
    public StarController Star = null!;

    /// <summary>Behind the first three ranks.</summary>
    public List<Sprite> Medals = [];

    public void Set(LeaderboardUserData data, Sprite? job, string progress)
    {
        RankMedal.Show(data.rank, Rank, RankBg, Medals);
        // Has to follow RankMedal.Show, which is given the same label. Rank 10000 still keeps its
        // number, while 100000, used for a player on no board, gets the text.
        if (data.rank > LastRank)
            Rank.Text = Messages.Text(NotOnBoard);
        (NameText.Text, Level.Text, Score.Text, Progress.Text) = (data.name, $"Lv.{data.level}", $"{data.score}", progress);
        Job.Sprite = job;
        // An entry without attributes is shown with an empty set of them.
        Star.SetBigStar(data.attributes ?? new());
    }
}
