namespace Velmora.Game;

/// <summary>The knights that one bar recommends.</summary>
public sealed class RecruitData
{
    /// <summary>How often the player has asked for others.</summary>
    public int count;
    public List<FriendData> list = [];
}
