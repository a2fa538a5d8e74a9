using System.Numerics;

namespace Velmora.Server;

/// <summary>A client since its last key exchange. Sessions end with the server.</summary>
sealed class Session
{
    public required string Cookie { get; init; }

    /// <summary>The server's half of the exchange, until the client has answered.</summary>
    public BigInteger Secret { get; set; }

    /// <summary>Enciphers the bodies; nothing until the exchange has ended.</summary>
    public byte[]? BodyKey { get; set; }

    /// <summary>Who is signed in.</summary>
    public string? UserId { get; set; }

    public long LastUsed { get; set; }
}
