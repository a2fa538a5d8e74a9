using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Somebody's place in the arena, with the classes that fight for it.</summary>
public sealed class PVPLeaderboardObj : Component
{
    const int Ellipsis = -1;
    static readonly Vector2 TipBeside = new(-300, 0);

    /// <summary>Behind the first three places.</summary>
    public Image? RankBG;
    public Sprite[] RankBGSprites = [];

    /// <summary>One for each member of the team; it explains itself.</summary>
    public JobIcon[] JobIconSetters = [];
    public Label? RankText, NameText, PointText;
    public CanvasGroup? ContentGroup;

    public int Rank { get; private set; }

    public void Set(PvpLeaderboardUserData entry)
    {
        SetRank(entry.rank);
        (NameText!.Text, PointText!.Text) = (entry.name, $"{entry.score}");
        foreach (var (place, icon) in JobIconSetters.Index())
        {
            icon.SetActive(place < entry.member?.Count);
            if (!icon.Object.ActiveSelf || VelmoraTable.Job.Get(entry.member![place]) is not { } job)
                continue;
            icon.Set(job.id);
            icon.Get<TipButtonAdvanced>()!.SetupTitleTextBoard(job.name, job.tip, TipBeside, ETipButtonType.ClickDisplay);
        }
    }

    /// <summary>Nobody has this place yet.</summary>
    public void SetEmpty(int rank)
    {
        SetRank(rank);
        ContentGroup!.Alpha = 0;
    }

    public void SetEllipsis() => Rank = Ellipsis;

    void SetRank(int rank)
    {
        Rank = rank;
        RankMedal.Show(rank, RankText!, RankBG!, RankBGSprites);
        if (rank == 0)
            RankText!.Text = "－";
    }
}
