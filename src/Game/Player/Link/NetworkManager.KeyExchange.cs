/*
 * Agrees a shared key by a Diffie-Hellman exchange in two posts of plain fields. The first reply
 * brings the cookie, kept in headerCookies for later posts, and the server's numbers, which
 * ReadOffer checks before anything is computed from them. The second round derives __key, sets
 * isEntrypt and sends the client's public number. StartSend reads both fields when a request
 * begins, so they decide how its reply is read.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Text.Json;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// Agrees the body key with the server and takes its cookie.
public partial class NetworkManager
{
    const uint DefaultKeyLength = 128, LongestKeyLength = 4096;
    const int MostDigits = 10_000;

    /// <summary>The callback gets false and a text when it has failed; the caller may begin again.</summary>
    public void ExchangeKey(Action<bool, string?> callback)
    {
        isEntrypt = false;
        Run(StartExchangeKey_1(callback));
    }

    /// <summary>
    /// The routine can end before the exchange does: round two is a routine of its own, started
    /// from the reply's callback, so only the callback tells the outcome.
    /// </summary>
    public IEnumerator StartExchangeKey_1(Action<bool, string?> callback)
    {
        isEntrypt = false;
        yield return StartSendRequest(new UExchangeKey(1, "true"), (success, text, cookie) =>
        {
            if (!success)
                Fail("StartExchangeKey_1: NetworkError=" + text, text);
            else if (string.IsNullOrEmpty(cookie))
                Fail("StartExchangeKey_1: No header", "StartExchangeKey_1: No header");
            else
            {
                headerCookies = cookie;
                // Pieces aren't trimmed, so the prefix must come first in one: "PRENDAL=a; path=/"
                // leaves "PRENDAL=a".
                if (cookie.Split(HEADER_SPLITTER).FirstOrDefault(item => item.StartsWith(HEADER_PRENDAL, StringComparison.Ordinal)) is not { } own)
                {
                    Fail("StartExchangeKey_1: No key in header", "StartExchangeKey_1: No key in header");
                    return;
                }

                headerCookies = own;
                Run(StartExchangeKey_2(callback, text));
            }
        });

        void Fail(string line, string text)
        {
            Log.Error(line);
            callback(false, text);
        }
    }

    IEnumerator StartExchangeKey_2(Action<bool, string?> callback, string responseData)
    {
        if (ReadOffer(ReplyLines.Parse(responseData, key: null)) is not { } offer)
        {
            callback(false, "No encrypt key");
            yield break;
        }

        var secret = KeyExchange.Exponent((int)offer.KeyLength - 1);
        // Both sides reach the same number. With P 23, G 5, Y 19 and secret 6, this takes 19^6 mod
        // 23 = 2 and sends 5^6 mod 23 = 8; a server whose exponent is 15 finds 8^15 mod 23 = 2.
        __key = KeyExchange.Key(BigInteger.ModPow(offer.Y, secret, offer.P), offer.KeyLength);
        isEntrypt = true;

        var own = BigInteger.ModPow(offer.G, secret, offer.P).ToString(CultureInfo.InvariantCulture);
        yield return StartSendRequest(new UExchangeKey(2, own), (success, _, _) => callback(success, null));
    }

    readonly record struct Offer(uint KeyLength, BigInteger P, BigInteger G, BigInteger Y);

    /// <summary>The server's values, unless they are missing, no numbers, or such that they would hang the game or give the key away.</summary>
    static Offer? ReadOffer(ResponseData reply)
    {
        if (reply.Output?.GetValueOrDefault("encrypt") is not JsonElement { ValueKind: JsonValueKind.Object } encrypt)
        {
            Log.Error("StartExchangeKey_2: No encrypt key; " + reply.Errstr);
            return null;
        }

        if (Number(encrypt, "y") is not { } y || Number(encrypt, "p") is not { } p || Number(encrypt, "g") is not { } g)
        {
            Log.Error("!encrypt.ContainsKey(y) || !encrypt.ContainsKey(p)");
            return null;
        }

        // Stays only when keylen is missing; one that is present must parse, so "256" gives 256
        // and "-1" refuses the offer. The lower bound of 2 keeps the size passed to Exponent at 1
        // or more.
        var length = DefaultKeyLength;
        if (reply.Output.TryGetValue("keylen", out var keylen)
            && !uint.TryParse(keylen?.ToString(), NumberStyles.None, CultureInfo.InvariantCulture, out length)
            || length is < 2 or > LongestKeyLength || p < 3 || KeyExchange.IsWeak(y, p))
        {
            Log.Error("StartExchangeKey_2: unusable encrypt key");
            return null;
        }

        return new Offer(length, p, g, y);
    }

    /// <summary>
    /// Takes a JSON string or number of digits only: a sign, blank or fraction gives null. The
    /// length is tested first, to bound the work of parsing.
    /// </summary>
    static BigInteger? Number(JsonElement encrypt, string name) =>
        encrypt.TryGetProperty(name, out var value) && value.ToString() is { Length: <= MostDigits } text
        && BigInteger.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;
}
