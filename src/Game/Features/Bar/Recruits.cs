namespace Velmora.Game;

/// <summary>Who can be asked to join in the bar where the player is.</summary>
static class Recruits
{
    /// <summary>Places for guests in a bar.</summary>
    const int Places = 5;

    /// <summary>By its scene's name.</summary>
    public static string Bar => VelmoraSceneManager.instance.CurrentSceneName ?? "";

    /// <summary>All that the server recommends here; none until it has been asked.</summary>
    public static RecruitData? Recommended => PlayerData.instance.RecommendData.GetValueOrDefault(Bar);

    /// <summary>As many as the player's VIP level lets come. Who has joined leaves its place empty.</summary>
    public static IEnumerable<(int Place, FriendData Knight)> Here => (Recommended?.list ?? []).Index()
        .Take(Math.Min(PlayerData.instance.VipData.recruit, Places)).Where(static guest => !PlayerData.instance.IsFriendExist(guest.Item.user_id));
}
