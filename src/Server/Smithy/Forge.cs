using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>What is being made for the player.</summary>
public sealed class Forge
{
    public List<DeadlineItemData> Seats = [];
}
