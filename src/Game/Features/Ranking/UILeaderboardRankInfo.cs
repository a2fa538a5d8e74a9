/*
 * Fills one row of the leaderboard, either with a person through Set or as vacant through
 * SetEmpty. Rows are pooled, so both paths set again whatever the other may have changed. The
 * player's own row builds on Set and replaces the rank when it is beyond the board.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A rank of a board, and who holds it.</summary>
public class UILeaderboardRankInfo : Component
{
    const int Vacant = 5031;                                        // Message id

    public Label Rank = null!, NameText = null!, Level = null!, Value = null!, Title = null!, NoDataText = null!;
    public Image RankBg = null!, Job = null!, TitleBg = null!;
    public StarController Star = null!;

    /// <summary>Behind the first three ranks.</summary>
    public List<Sprite> Medals = [];

    public virtual void Set(LeaderboardUserData data, Sprite? job, Title title)
    {
        ShowTitle(title);
        ShowPerson(true);
        RankMedal.Show(data.rank, Rank, RankBg, Medals);
        (NameText.Text, Level.Text, Value.Text) = (data.name, $"Lv.{data.level}", $"{data.score}");
        Job.Sprite = job;
        // Missing attributes are replaced by a fresh, empty set.
        Star.SetBigStar(data.attributes ?? new());
    }

    /// <summary>Nobody has come this far.</summary>
    public void SetEmpty(int rank, Title title)
    {
        ShowTitle(title);
        ShowPerson(false);
        NoDataText.Text = Messages.Text(Vacant);
        // The row may have carried a medal before, so the picture is hidden and the rank gets its
        // plain number and colour back.
        RankBg.SetActive(false);
        Rank.Text = $"{rank}";
        VelmoraUtility.SetColor(Rank, DefaultTextColor.White);
    }

    void ShowTitle(Title title)
    {
        Title.Text = title.Text;
        VelmoraUtility.SetColor(Title, title.Color);
        TitleBg.Sprite = title.Bg;
        // Switched off without a picture, as for the title of an unlisted player.
        TitleBg.IsEnabled = title.Bg is not null;
    }

    void ShowPerson(bool isThere)
    {
        // Rank and title are not among these parts, as they are shown for a vacant rank too.
        foreach (Component part in (ReadOnlySpan<Component>)[NameText, Level, Job, Star, Value])
            part.SetActive(isThere);
        NoDataText.SetActive(!isThere);
    }
}

/// <summary>The player's own rank, also when it is on no board.</summary>
public sealed class UILeaderboardMyRankInfo : UILeaderboardRankInfo
{
    const int NotListed = 5025;                                     // Message id

    public override void Set(LeaderboardUserData data, Sprite? job, Title title)
    {
        // Has to run first, because it writes the rank as a number. For an unlisted player that is
        // 10000, which is above 115 and is replaced by words below.
        base.Set(data, job, title);
        if (data.rank <= UILeaderboard.MAX_RANK)
            return;
        Rank.Text = Messages.Text(NotListed);
        VelmoraUtility.SetColor(Rank, DefaultTextColor.White);
    }
}
