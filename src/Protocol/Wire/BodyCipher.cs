/*
 * Encrypts and decrypts bodies with XXTEA; the string overloads put UTF-8 and Base64 around the
 * byte overloads. Encrypt pads a copy of the data to whole words, adds the length word and has
 * Encipher work on it in place. Decrypt runs Decipher over a clone, then uses the length word to
 * cut off the padding. Mix, the number of rounds and the choice of key words must stay the same in
 * both directions, or one no longer undoes the other.
 */
using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Velmora.Protocol;

/// <summary>The cipher of every request and reply body: XXTEA over little-endian words, the last word holding the text's length in bytes.</summary>
public static class BodyCipher
{
    const uint Delta = 0x9E3779B9;

    public static string Encrypt(string text, ReadOnlySpan<byte> key) => Convert.ToBase64String(Encrypt(Encoding.UTF8.GetBytes(text), key));

    public static string Decrypt(string text, ReadOnlySpan<byte> key) => Encoding.UTF8.GetString(Decrypt(FromBase64(text), key));

    public static byte[] FromBase64(string text)
    {
        try
        {
            return Convert.FromBase64String(text);
        }
        catch (FormatException e)
        {
            throw new FormatException("Error in base64Decode" + e.Message, e);
        }
    }

    public static byte[] Encrypt(ReadOnlySpan<byte> data, ReadOnlySpan<byte> key)
    {
        if (data.IsEmpty)
            return [];

        // Rounded up to whole words, plus one for the length: 5 bytes give 8 + 4 = 12, with bytes
        // 5 to 7 left at zero.
        var result = new byte[(data.Length + 3) / 4 * 4 + 4];
        data.CopyTo(result);
        BinaryPrimitives.WriteInt32LittleEndian(result.AsSpan(result.Length - 4), data.Length);
        Encipher(MemoryMarshal.Cast<byte, uint>(result.AsSpan()), Words(key));
        return result;
    }

    public static byte[] Decrypt(byte[] data, ReadOnlySpan<byte> key)
    {
        if (data.Length == 0)
            return [];
        // Encrypt yields at least two words, one of data and the length.
        if (data.Length < 8 || data.Length % 4 != 0)
            throw new FormatException($"A body of {data.Length} bytes cannot be deciphered.");

        var result = (byte[])data.Clone();
        Decipher(MemoryMarshal.Cast<byte, uint>(result.AsSpan()), Words(key));

        var length = BinaryPrimitives.ReadUInt32LittleEndian(result.AsSpan(result.Length - 4));
        // Read as unsigned, so a length with its top bit set counts as too large and not as
        // negative.
        if (length > result.Length - 4)
            throw new FormatException("The body was enciphered with another key.");
        return result[..(int)length];
    }

    static uint[] Words(ReadOnlySpan<byte> key)
    {
        var words = new uint[4];
        // Bytes beyond 16 are ignored, and a shorter key leaves the rest at zero.
        key[..Math.Min(16, key.Length)].CopyTo(MemoryMarshal.AsBytes(words.AsSpan()));
        return words;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static uint Mix(uint y, uint z, uint sum, uint key) => ((z >> 5 ^ y << 2) + (y >> 3 ^ z << 4)) ^ ((sum ^ y) + (key ^ z));

    static void Encipher(Span<uint> words, uint[] key)
    {
        var last = words.Length - 1;
        ref var v = ref MemoryMarshal.GetReference(words);
        var z = words[last];
        uint sum = 0;
        // Short data gets more rounds: 2 words take 6 + 26 = 32, 12 words 6 + 4 = 10, more than 52
        // words 6.
        for (var rounds = 6 + 52 / words.Length; rounds > 0; rounds--)
        {
            sum += Delta;
            var e = sum >> 2 & 3;
            var (k0, k1, k2, k3) = (key[e], key[1 ^ e], key[2 ^ e], key[3 ^ e]);
            var p = 0;
            // Each step also reads the word behind its four, so p + 4 may not pass last. Of 6
            // words, 0 to 3 go here, 4 in the loop below, and 5 wraps round to word 0.
            for (; p + 4 <= last; p += 4)           // four at a time: each word waits for the one before it, so nothing else may cost time
            {
                ref var four = ref Unsafe.Add(ref v, p);
                z = four += Mix(Unsafe.Add(ref four, 1), z, sum, k0);
                z = Unsafe.Add(ref four, 1) += Mix(Unsafe.Add(ref four, 2), z, sum, k1);
                z = Unsafe.Add(ref four, 2) += Mix(Unsafe.Add(ref four, 3), z, sum, k2);
                z = Unsafe.Add(ref four, 3) += Mix(Unsafe.Add(ref four, 4), z, sum, k3);
            }

            for (; p < last; p++)
                z = words[p] += Mix(words[p + 1], z, sum, key[p & 3 ^ e]);
            z = words[last] += Mix(words[0], z, sum, key[last & 3 ^ e]);
        }
    }

    static void Decipher(Span<uint> v, uint[] key)
    {
        var last = v.Length - 1;
        var y = v[0];
        // Starts with the sum on which Encipher ends and goes back to 0.
        for (var sum = (uint)(6 + 52 / v.Length) * Delta; sum != 0; sum -= Delta)
        {
            var e = sum >> 2 & 3;
            // Runs backwards because each word needs its neighbours as they were when it was
            // mixed: the one behind it already restored, the one before it still enciphered.
            for (var p = last; p > 0; p--)
                y = v[p] -= Mix(y, v[p - 1], sum, key[p & 3 ^ e]);
            y = v[0] -= Mix(y, v[last], sum, key[0 ^ e]);
        }
    }
}
