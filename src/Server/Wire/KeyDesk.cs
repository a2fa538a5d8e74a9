using System.Globalization;
using System.Numerics;
using System.Text;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>The server's side of the key exchange.</summary>
static class KeyDesk
{
    const uint KeyLength = 128;
    const int SecretBits = 256;

    // The well-known 2048-bit safe prime of RFC 3526 (group 14) and its generator.
    static readonly BigInteger Prime = BigInteger.Parse(
        "0FFFFFFFFFFFFFFFFC90FDAA22168C234C4C6628B80DC1CD129024E088A67CC74020BBEA63B139B22514A08798E3404DDEF9519B3CD3A431B"
        + "302B0A6DF25F14374FE1356D6D51C245E485B576625E7EC6F44C42E9A637ED6B0BFF5CB6F406B7EDEE386BFB5A899FA5AE9F24117C4B1FE6"
        + "49286651ECE45B3DC2007CB8A163BF0598DA48361C55D39A69163FA8FD24CF5F83655D23DCA3AD961C62F356208552BB9ED529077096966D"
        + "670C354E4ABC9804F1746C08CA18217C32905E462E36CE3BE39E772C180E86039B2783A2EC07A28FB5C55DF06F4C52C9DE2BCBF695581718"
        + "3995497CEA956AE515D2261898FA051015728E5A8AACAA68FFFFFFFFFFFFFFFF", NumberStyles.HexNumber, CultureInfo.InvariantCulture);
    static readonly BigInteger Generator = 2;

    /// <summary>Begins an exchange; the text is what the client calculates with.</summary>
    public static string Offer(Session session)
    {
        session.Secret = KeyExchange.Exponent(SecretBits);
        var offer = new
        {
            keylen = KeyLength,
            encrypt = new { p = Decimal(Prime), g = Decimal(Generator), y = Decimal(BigInteger.ModPow(Generator, session.Secret, Prime)) },
        };
        return Convert.ToBase64String(Encoding.UTF8.GetBytes(Json.Write(offer)));
    }

    /// <summary>Ends it with the client's public value; false for a value that no client sends.</summary>
    public static bool Accept(Session session, string? text)
    {
        if (text is not { Length: > 0 and < 1000 } || !BigInteger.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var value)
            || session.Secret.IsZero || KeyExchange.IsWeak(value, Prime))
            return false;

        session.BodyKey = KeyExchange.Key(BigInteger.ModPow(value, session.Secret, Prime), KeyLength);
        session.Secret = BigInteger.Zero;
        return true;
    }

    static string Decimal(BigInteger value) => value.ToString(CultureInfo.InvariantCulture);
}
