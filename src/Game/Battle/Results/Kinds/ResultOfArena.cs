using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A match in the arena.</summary>
/// <param name="reply">The server's word.</param>
/// <param name="oldScore">The points before it.</param>
public sealed class ResultOfArena(DPvpResult reply, int oldScore) : ResultOfBattle
{
    /// <summary>Who doesn't give in wants to know why, and try again.</summary>
    public override bool TellsOfDefeat => true;

    /// <summary>What the player could do better next time.</summary>
    public IReadOnlyList<string> Lessons { get; init; } = [];

    /// <summary>What the match has brought beside points.</summary>
    public IReadOnlyList<CoinData> Gains { get; init; } = [];

    public int OldScore => oldScore;
    public int Score { get; } = reply.Score;
}
