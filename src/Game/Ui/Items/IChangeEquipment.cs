using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The screen in which one piece is chosen against another.</summary>
public interface IChangeEquipment
{
    /// <param name="slot">From 0, the right hand, to 8, the trophy.</param>
    /// <param name="friend">None for the player's own knight.</param>
    /// <param name="worn">What is in that place now.</param>
    void Open(int slot, FriendData? friend, ItemData? worn);
}
