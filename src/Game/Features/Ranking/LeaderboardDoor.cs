namespace Velmora.Game;

/// <summary>The board on every town's square.</summary>
sealed class LeaderboardDoor : Door
{
    public override string Screen => UILeaderboard.ASSET_NAME;
}
