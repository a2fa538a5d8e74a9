/*
 * Speaks the server's form-post protocol over one HttpClient. ExchangeKey has to run before Send,
 * because the body is enciphered and the reply read with Key. Requests end in the Post that takes
 * an HttpContent, which adds the cookie and keeps a new one from the reply.
 */
using System.Globalization;
using System.Numerics;
using Velmora.Protocol;

namespace Velmora.Server.Tests;

/// <summary>The client's end of the wire without a game around it.</summary>
public sealed class WireClient(string address) : IDisposable
{
    /// <summary>
    /// The handler keeps no cookies itself, so the Cookie property alone decides what is sent.
    /// </summary>
    readonly HttpClient _http = new(new SocketsHttpHandler { UseCookies = false, AllowAutoRedirect = false });

    public string? Cookie { get; set; }
    public byte[]? Key { get; set; }

    /// <summary>Agrees a body key; whoever was signed in is not any more.</summary>
    public async Task ExchangeKey()
    {
        Cookie = null;
        // No key is agreed yet, so this reply is parsed without one; it brings g, p and y as
        // decimal text.
        var offer = ReplyLines.Parse(await Post(new UExchangeKey(1, "true").Params), key: null);
        var values = Json.Read<Dictionary<string, string>>((System.Text.Json.JsonElement)offer["encrypt"]!)!;
        BigInteger Value(string name) => BigInteger.Parse(values[name], CultureInfo.InvariantCulture);

        var secret = KeyExchange.Exponent(127);
        // With p = 23, g = 5, y = 19 and secret = 6, the key comes from 19^6 mod 23 = 2, and 5^6
        // mod 23 = 8 is sent.
        Key = KeyExchange.Key(BigInteger.ModPow(Value("y"), secret, Value("p")), 128);
        await Post(new UExchangeKey(2, BigInteger.ModPow(Value("g"), secret, Value("p")).ToString(CultureInfo.InvariantCulture)).Params);
    }

    /// <summary>Sends a request; give the same repeat key to send it again.</summary>
    public async Task<D> Send<D>(UMessageBase request, string? repeatKey = null) where D : DMessageBase, new()
    {
        var reply = new D();
        reply.SetResponseData(ReplyLines.Parse(await Post(Form(request.Mode, request.ToString()), repeatKey), Key));
        return reply;
    }

    /// <summary>The fields of an enciphered request with any text as its body.</summary>
    public Dictionary<string, object> Form(int mode, string body) => new() { ["id"] = mode, ["params"] = BodyCipher.Encrypt(body, Key) };

    public Task<string> Post(IEnumerable<KeyValuePair<string, object>> fields, string? repeatKey = null) =>
        Post(new FormUrlEncodedContent(fields.Select(field => new KeyValuePair<string, string>(field.Key, field.Value.ToString()!))), repeatKey);

    public async Task<string> Post(HttpContent content, string? repeatKey = null)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, address) { Content = content };
        if (Cookie != null)
            request.Headers.Add("Cookie", Cookie);
        if (repeatKey != null)
            request.Headers.Add(RequestData.REPEAT_KEY, repeatKey);

        using var reply = await _http.SendAsync(request);
        // Of "a=1; path=/" only "a=1" is kept; without a Set-Cookie header the old cookie stays.
        if (reply.Headers.TryGetValues("Set-Cookie", out var cookies))
            Cookie = cookies.First().Split(';')[0];
        return await reply.Content.ReadAsStringAsync();
    }

    public void Dispose() => _http.Dispose();
}
