using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A match in the arena.</summary>
/// <param name="reply">The server's word.</param>
/// <param name="oldScore">The points before it.</param>
public sealed class ResultOfArena(DPvpResult reply, int oldScore) : ResultOfBattle
{
    public int OldScore => oldScore;
    public int Score { get; } = reply.Score;
}
