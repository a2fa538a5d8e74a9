/*
 * Types replies for the version check, adverts, leaderboards and a few other system messages.
 * Leaderboards take two steps, since each board holds its rows as a further JSON text.
 */
namespace Velmora.Protocol;

public sealed class DCheckVersion() : DMessageBase(MessageMode.DCHECK_VERSION);

public sealed class DCheat() : DMessageBase(MessageMode.DCHEAT);

public sealed class DGetAdvertise() : DMessageBase(MessageMode.D_GET_ADVERTISE)
{
    public List<AdvertiseData> ParseMainData() => Members<AdvertiseData>();
}

public sealed class DGetLeaderboard() : DMessageBase(MessageMode.D_GET_LEADERBOARD)
{
    public List<LeaderboardData>? Challenge => Boards("challenge");
    public List<LeaderboardData>? Attribute => Boards("attribute");

    List<LeaderboardData>? Boards(string key)
    {
        var boards = FromValue<List<LeaderboardData>>(key);
        // Decodes the text in top into data for each board. A null top gives null data, "[]" gives
        // an empty list, and a missing board list skips the step.
        boards?.ForEach(board => board.data = board.top == null ? null : Json.Read<List<LeaderboardUserData>>(board.top));
        return boards;
    }
}

public sealed class DCdkey() : DMessageBase(MessageMode.D_CDKEY);

/// <summary>Banners. No message brings them.</summary>
public sealed class DGetBannerList : DMessageBase
{
    public List<BannerData>? BannerList => FromValue<List<BannerData>>("bannerList");
}
