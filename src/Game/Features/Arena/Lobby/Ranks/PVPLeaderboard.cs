/*
 * Lists places of the arena in one scrolling grid and shows the player's own row apart from it.
 * UIPVP calls Set before each opening; it builds the rows anew from the arena's data and records
 * them in LeaderboardList in the order they are shown. OnFocusObj relies on that order to turn a
 * row's index into a scroll position.
 */
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The first fifty of the arena, those just ahead of the player, and the player.</summary>
public sealed class PVPLeaderboard : LobbyPanel
{
    const int ShortestList = 5;
    const float ScrollTime = .5f;

    public ScrollView ScrollRect = null!;
    public SceneObject ScrollGrid = null!, SelfPlace = null!;

    /// <summary>Copied for each place.</summary>
    public PVPLeaderboardObj ModuleObj = null!;

    /// <summary>Copied to where places are left out.</summary>
    public PVPLeaderboardObj EllipsisObj = null!;
    public VelmoraButton FocusSelfBtn = null!;

    readonly List<PVPLeaderboardObj> LeaderboardList = [];
    PVPLeaderboardObj SelfObj = null!;

    protected override void Created()
    {
        base.Created();
        SelfObj = ModuleObj.Copy(SelfPlace, active: true);
        FocusSelfBtn.Clicked += OnFocusObj;
    }

    public void Set(PVPData arena)
    {
        var player = PlayerData.instance;
        // The player's own job stands in for the first member, which is why the list skips one.
        // Members who are no longer found as friends drop out, and the icons after them move up.
        SelfObj.Set(new()
        {
            rank = arena.Order, name = player.Name, score = arena.Score,
            member = [(int)player.Knight.Job, .. arena.MemberList.Skip(1).Select(player.GetFriendData).OfType<FriendData>()
                .Select(static friend => (int)friend.job)],
        });
        ScrollGrid.DestroyChildren();
        LeaderboardList.Clear();
        foreach (var entry in arena.Top50)
            Add(ModuleObj).Set(entry);
        // Add runs before its argument is read, so the count already includes the new row: after
        // three entries the first empty row gets rank 4.
        while (LeaderboardList.Count < ShortestList)
            Add(ModuleObj).SetEmpty(LeaderboardList.Count);
        if (arena.Top49InFront.Count > 0)
            Add(EllipsisObj).SetEllipsis();
        foreach (var entry in arena.Top49InFront)
            Add(ModuleObj).Set(entry);
    }

    PVPLeaderboardObj Add(PVPLeaderboardObj model)
    {
        var row = model.Copy(ScrollGrid, active: true);
        LeaderboardList.Add(row);
        return row;
    }

    /// <summary>Leads to the player's own row; to the end of the list when there is none.</summary>
    void OnFocusObj()
    {
        FocusSelfBtn.Interactable = false;
        var own = LeaderboardList.FindIndex(static row => row.Rank == UIPVP.PVPData!.Order);
        // Position 1 is the top and 0 the end. In a list of five, index 1 gives 1 - 1/4 = 0.75.
        // The padding to ShortestList keeps the divisor at 4 or more.
        var place = own < 0 ? 0 : 1 - own / (LeaderboardList.Count - 1f);
        Tween.To(() => ScrollRect.VerticalPosition, at => ScrollRect.VerticalPosition = at, place, ScrollTime).WithEase(Ease.OutSine).WithTarget(ScrollRect)
            .OnComplete(() => FocusSelfBtn.Interactable = true);
    }
}
