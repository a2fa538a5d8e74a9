using System.Numerics;
using System.Text;
using Xunit;

namespace Velmora.Protocol.Tests;

public class CipherTests
{
    static readonly byte[] Key = Encoding.ASCII.GetBytes("1234567890");

    [Fact]
    public void The_cipher_is_the_published_one() =>
        Assert.Equal("QncB1C0rHQoZ1eRiPM4dsZtRi9pNrp7sqvX76cFXvrrIHXL6", BodyCipher.Encrypt("Hello World! 你好，中国！", Key));

    [Fact]
    public void Every_length_comes_back()
    {
        for (var length = 0; length < 70; length++)
        {
            var text = new string('騎', length / 3) + new string('x', length % 3);
            var sent = BodyCipher.Encrypt(text, Key);
            Assert.Equal(text, BodyCipher.Decrypt(sent, Key));
            Assert.Equal(length == 0 ? 0 : 4 * ((length + 3) / 4 + 1), Convert.FromBase64String(sent).Length);
        }
    }

    [Theory]
    [InlineData("no base64!")]
    [InlineData("AAAA")]                            // less than two words
    [InlineData("QncB1C0rHQoZ1eRiPM4dsZtRi9pNrp7sqvX76cFXvrrIHXL7")]
    public void A_damaged_body_is_refused(string body) => Assert.Throws<FormatException>(() => BodyCipher.Decrypt(body, Key));

    [Theory]
    [InlineData("1", 128, "00000000000000000000000000000001")]
    [InlineData("1", 256, "c4ca4238a0b923820dcc509a6f75849b")]
    public void Both_ends_make_the_same_key(string secret, uint keylen, string key) =>
        Assert.Equal(key, Convert.ToHexStringLower(KeyExchange.Key(BigInteger.Parse(secret), keylen)));

    [Fact]
    public void A_long_secret_gives_its_highest_bytes()
    {
        var secret = new BigInteger([.. Enumerable.Range(1, 20).Select(i => (byte)i)], isUnsigned: true, isBigEndian: true);
        Assert.Equal([.. Enumerable.Range(1, 16).Select(i => (byte)i)], KeyExchange.Key(secret, 128));
    }

    [Fact]
    public void An_exponent_has_exactly_its_bits()
    {
        foreach (var bits in (int[])[1, 2, 127, 255])
            Assert.Equal(bits, KeyExchange.Exponent(bits).GetBitLength());
    }
}
