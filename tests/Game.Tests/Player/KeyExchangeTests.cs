/*
 * Drives the client's key exchange, a Diffie-Hellman agreement, against a scripted server.
 * Exchange queues the server's two answers, starts the client and runs frames until its callback
 * has come. The tests then read the posts the server recorded, and with ServerSecret work out the
 * key the client must have reached.
 */
using System.Numerics;
using System.Text;
using Velmora.Engine.Tests;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class KeyExchangeTests : GameTest
{
    /// <summary>
    /// The attributes after the first semicolon are for the client only: what it sends back is
    /// "PRENDAL1=abc".
    /// </summary>
    const string Cookie = "PRENDAL1=abc; Path=/; HttpOnly";
    /// <summary>
    /// Small numbers keep the sums quick. The server offers y = G^ServerSecret mod P, and raising
    /// the client's number to ServerSecret gives the same shared value as the client gets from y.
    /// </summary>
    const int P = 1_000_003, G = 2, ServerSecret = 12345;

    readonly ScriptedServer _server = new();

    public KeyExchangeTests() => NetworkConnectSettings.Use(_server.Address, "", "");

    public override void Dispose()
    {
        _server.Dispose();
        base.Dispose();
    }

    (bool Success, string? Text) Exchange(string? cookie, string offer)
    {
        // The offer travels as Base64 in the output of a reply with code 0. The cookie comes with
        // this first answer, and the second one is empty.
        _server.Answers.Enqueue((cookie, ReplyLines.Write(0, output: Convert.ToBase64String(Encoding.UTF8.GetBytes(offer)))));
        _server.Answers.Enqueue((null, ""));
        (bool, string?)? result = null;
        NetworkManager.instance.ExchangeKey((success, text) => result = (success, text));
        // The callback comes while frames run, so the host has to be driven here. Without this the
        // result would still be null.
        Assert.True(Host.RunUntil(() => result != null));
        return result!.Value;
    }

    /// <summary>
    /// The offer may leave keylen out, which gives 128, or write it as a number or a string.
    /// </summary>
    [Theory]
    [InlineData("", 128)]
    [InlineData("\"keylen\":256,", 256)]
    [InlineData("\"keylen\":\"64\",", 64)]
    public void The_key_and_the_cookie_are_used_from_then_on(string keylen, uint length)
    {
        Expect("http.error");
        var y = BigInteger.ModPow(G, ServerSecret, P);
        Assert.Equal((true, null), Exchange(Cookie, $$"""{ {{keylen}} "encrypt": { "p": "{{P}}", "g": "{{G}}", "y": "{{y}}" } }"""));

        // Only two answers were queued, so this third post finds none. The test waits for the
        // post, not for a reply to it.
        NetworkManager.instance.Send<DGetRecord>(new UGetRecord());
        Assert.True(Host.RunUntil(() => _server.Posts.Count == 3));

        var posts = _server.Posts.ToArray();
        Assert.Equal(("1", "true", null), (posts[0]["initkey"], posts[0]["encrypt"], posts[0]["COOKIE"]));
        Assert.Equal(("2", "PRENDAL1=abc"), (posts[1]["initkey"], posts[1]["COOKIE"]));
        // posts[1]["encrypt"] is the client's public number. If both sides agree, the key made
        // from it here opens the body of the third post.
        var key = KeyExchange.Key(BigInteger.ModPow(BigInteger.Parse(posts[1]["encrypt"]!), ServerSecret, P), length);
        Assert.Equal(("910501", "PRENDAL1=abc"), (posts[2]["id"], posts[2]["COOKIE"]));
        Assert.Equal("""{"mode":910501,"params":{}}""", BodyCipher.Decrypt(posts[2]["params"]!, key));
    }

    /// <summary>
    /// The cookie is looked at before the offer, and its name has to stand first and match. In the
    /// offer p, g and y must be there and usable: 22 is p - 1 for p = 23, so its powers are only 1
    /// and 22.
    /// </summary>
    [Theory]
    [InlineData(null, "{}", "StartExchangeKey_1: No header")]
    [InlineData("a=b; PRENDAL1=abc", "{}", "StartExchangeKey_1: No key in header")]
    [InlineData("prendal=abc", "{}", "StartExchangeKey_1: No key in header")]
    [InlineData(Cookie, "{}", "No encrypt key")]
    [InlineData(Cookie, """{"encrypt":"true"}""", "No encrypt key")]
    [InlineData(Cookie, """{"encrypt":{"p":"23","g":"5"}}""", "No encrypt key")]
    [InlineData(Cookie, """{"encrypt":{"p":"23","g":"5","y":"many"}}""", "No encrypt key")]
    [InlineData(Cookie, """{"encrypt":{"p":"0","g":"5","y":"8"}}""", "No encrypt key")]                     // would crash
    [InlineData(Cookie, """{"encrypt":{"p":"23","g":"5","y":"22"}}""", "No encrypt key")]                   // only two keys
    [InlineData(Cookie, """{"keylen":0,"encrypt":{"p":"23","g":"5","y":"8"}}""", "No encrypt key")]         // no cipher
    [InlineData(Cookie, """{"keylen":4000000000,"encrypt":{"p":"23","g":"5","y":"8"}}""", "No encrypt key")] // would hang
    public void A_useless_offer_ends_the_exchange(string? cookie, string offer, string text)
    {
        Expect("StartExchangeKey", "!encrypt.ContainsKey");
        Assert.Equal((false, text), Exchange(cookie, offer));
        // After a refused offer the client sends no number of its own, so the second queued answer
        // stays unused.
        Assert.Single(_server.Posts);
    }

    [Fact]
    public void A_server_that_fails_ends_it_too()
    {
        // No answer is queued here, and the client gets to see that as status 500.
        Expect("isHttpError=True", "StartExchangeKey_1");
        (bool Success, string? Text)? result = null;
        NetworkManager.instance.ExchangeKey((success, text) => result = (success, text));
        Assert.True(Host.RunUntil(() => result != null));
        Assert.False(result!.Value.Success);
        Assert.Contains("500", result.Value.Text);
    }
}
