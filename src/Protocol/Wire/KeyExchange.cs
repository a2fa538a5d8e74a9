using System.Globalization;
using System.Numerics;
using System.Security.Cryptography;
using System.Text;

namespace Velmora.Protocol;

/// <summary>What both ends compute to agree on a body key.</summary>
public static class KeyExchange
{
    /// <summary>A secret exponent of exactly so many bits.</summary>
    public static BigInteger Exponent(int bits)
    {
        var bytes = RandomNumberGenerator.GetBytes((bits + 7) / 8);
        var top = BigInteger.One << (bits - 1);
        return top | new BigInteger(bytes, isUnsigned: true) & (top - 1);
    }

    /// <summary>The 16 bytes that encipher the bodies, from the shared secret.</summary>
    public static byte[] Key(BigInteger secret, uint keylen)
    {
        if (keylen != 128)
            return MD5.HashData(Encoding.UTF8.GetBytes(secret.ToString(CultureInfo.InvariantCulture)));

        var bytes = secret.ToByteArray(isUnsigned: true, isBigEndian: true);
        var key = new byte[16];
        var used = Math.Min(16, bytes.Length);
        bytes.AsSpan(0, used).CopyTo(key.AsSpan(16 - used));
        return key;
    }

    /// <summary>A public value that would fix the secret for everyone who listens.</summary>
    public static bool IsWeak(BigInteger value, BigInteger prime)
    {
        var rest = value % prime;
        return rest <= 1 || rest == prime - 1;
    }
}
