/*
 * Fills a panel from the arena's data and the rank table, and lets a button swap the emblem for a
 * list of all ranks. UIPVP calls Set before Open, handing over the emblem and a callback that
 * LobbyPanel invokes after closing. Set reads UIPVP.PVPData without a check, so the data must have
 * arrived by then. The button only flips _previewBtnOn and fades the two groups against each
 * other, as Set has already made the rows.
 */
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>What the player's rank brings, and what the next one would; all ranks on request.</summary>
public sealed class PVPPointLevel : LobbyPanel
{
    const int Standing = 434, Preview = 435, ClosePreview = 30224, DaysLeft = 30225;        // Message ids
    const string None = "－";
    const float ScrollTime = .5f;

    public Label RankText = null!, RankNameText = null!, CurPointText = null!, InfoContentText = null!, DymondCountText = null!, CoinCountText = null!,
        SeasonText = null!;

    /// <summary>The emblem, which makes room for the list of all ranks.</summary>
    public Image ZelOverlay = null!;
    public VelmoraButton PreviewBtn = null!;
    public CanvasGroup PreviewGroup = null!, EmblemGroup = null!;
    public ScrollView ScrollRect = null!;
    public SceneObject ScrollGrid = null!;

    /// <summary>Copied for each rank.</summary>
    public PVPRankPreviewObj RankModule = null!;
    public PVPRankPreviewObj NextRankInfo = null!;

    /// <summary>Hidden for the highest rank.</summary>
    public SceneObject NextRankPanel = null!;

    bool _previewBtnOn;

    protected override void Created()
    {
        base.Created();
        PreviewGroup.Alpha = 0;
        // Alpha alone only hides the list; without this it could still take touches meant for what
        // lies below.
        PreviewGroup.BlocksTouches = false;
        PreviewBtn.Clicked += OnPreviewBtnClick;
    }

    /// <param name="emblem">Of the player's rank.</param>
    public void Set(Sprite? emblem, Action onClose)
    {
        // UIPVP.Rank falls back to the first rank when arena.Rank is 0. The rewards below are then
        // those of rank 1, while the rank's number and name show a dash.
        var (arena, rank) = (UIPVP.PVPData!, UIPVP.Rank);
        (ZelOverlay.Sprite, OnCloseEvent) = (emblem, onClose);
        (RankText.Text, RankNameText.Text) = arena.Rank == 0 ? (None, None) : ($"RANK.{arena.Rank}", rank.name);
        CurPointText.Text = $"{arena.Score}";
        InfoContentText.Text = Messages.Text(Standing, UIPVP.PercentageText, rank.macro_skill);
        (CoinCountText.Text, DymondCountText.Text) = ($"{rank.reward_arena:N0}", $"{rank.reward_diamondfree:N0}");
        SeasonText.Text = Messages.Text(DaysLeft, arena.SeasonDays);
        // Found by id, not by position, so ids must rise by one. A player without a rank sees rank
        // 2 here.
        var next = VelmoraTable.PvpRank.param.Find(row => row.id == rank.id + 1);
        NextRankPanel.SetActive(next is not null);
        if (next is not null)
            NextRankInfo.Set(next, isSelected: false);
        // The rows are made on the first call only; later ones find the grid filled.
        if (ScrollGrid.Children.Count == 0)
            ListRanks(arena.Rank);
    }

    /// <summary>The highest on top. That one needs no light.</summary>
    void ListRanks(int own)
    {
        // Takes the last row of the table for the highest rank, so the table must be kept in
        // rising order.
        var highest = VelmoraTable.PvpRank.param[^1];
        foreach (var rank in VelmoraTable.PvpRank.param.AsEnumerable().Reverse())
            RankModule.Copy(ScrollGrid, active: true).Set(rank, isSelected: rank != highest && rank.id == own);
    }

    void OnPreviewBtnClick()
    {
        _previewBtnOn = !_previewBtnOn;
        // Locked until the fade ends, so a second press can't start an opposite fade while this
        // one runs.
        PreviewBtn.Interactable = false;
        PreviewBtn.Caption = Messages.Text(_previewBtnOn ? ClosePreview : Preview);
        PreviewGroup.BlocksTouches = _previewBtnOn;
        PreviewGroup.FadeTo(_previewBtnOn ? 1 : 0, FADE_TIME).OnComplete(() => PreviewBtn.Interactable = true);
        EmblemGroup.FadeTo(_previewBtnOn ? 0 : 1, FADE_TIME);
        if (_previewBtnOn)
            Tween.To(() => ScrollRect.VerticalPosition, place => ScrollRect.VerticalPosition = place, 0, ScrollTime).WithEase(Ease.OutSine)
                .WithTarget(ScrollRect);
    }
}
