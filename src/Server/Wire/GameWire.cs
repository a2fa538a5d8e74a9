/*
 * Turns each HTTP request into one reply text. Reply sorts out maintenance, other methods than
 * POST and unreadable forms, then passes the form to Exchange or Message. Exchange takes two
 * requests, tied together by the cookie, and leaves a BodyKey in the session; Message needs that
 * key to decrypt the body, has the Desk answer it and encrypts the result.
 */
using System.Text.Json;
using Microsoft.AspNetCore.Http;
using Microsoft.Data.Sqlite;
using SQLitePCL;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>
/// The game server's address: the maintenance check, the key exchange and all messages.
/// A fault of the server's own is no answer but an HTTP error, and a full disk has a number of its own: the game then offers to send the request
/// again, under its old key.
/// </summary>
sealed class GameWire(Realm realm)
{
    public const int LongestBody = 1 << 20;
    const int LongestKey = 64;
    const string CookieName = "PRENDAL";

    /// <summary>
    /// Sessions live in this object only, so all requests must reach the same GameWire for their
    /// cookies to be found.
    /// </summary>
    readonly Sessions _sessions = new();
    readonly Desk _desk = new(realm);

    /// <summary>Makes ready for the first player.</summary>
    public void Rehearse() => _desk.Rehearse();

    public async Task Answer(HttpContext http)
    {
        var reply = await Reply(http);
        http.Response.ContentType = "text/plain; charset=utf-8";
        await http.Response.WriteAsync(reply);
    }

    async Task<string> Reply(HttpContext http)
    {
        if (realm.InMaintenance)
            return ReplyLines.Write((int)EReturnCode.SERVER_MAINTAIN);
        // A plain GET is the maintenance check: it gets 0 here, or SERVER_MAINTAIN above.
        if (!HttpMethods.IsPost(http.Request.Method))
            return ReplyLines.Write(0);
        // Browsers add an Origin header to posts from web pages.
        if (http.Request.Headers.Origin.Count > 0)
            return Refuse(EReturnCode.BAD_REQUEST, "sent by a web page");

        IFormCollection form;
        try
        {
            form = await http.Request.ReadFormAsync(http.RequestAborted);
        }
        catch (Exception e)
        {
            return Refuse(EReturnCode.BAD_REQUEST, "unreadable form, " + e.GetType().Name);
        }

        return form.ContainsKey(UExchangeKey.INIT_KEY) ? Exchange(http, form) : Message(http, form);
    }

    string Exchange(HttpContext http, IFormCollection form)
    {
        if (form[UExchangeKey.INIT_KEY] == "1")
        {
            var opened = _sessions.Open();
            http.Response.Headers.SetCookie = $"{CookieName}={opened.Cookie}; Path=/; HttpOnly";
            return ReplyLines.Write(0, output: KeyDesk.Offer(opened));
        }

        // Accept clears the secret when it succeeds, so sending the second step again is refused
        // until a new exchange begins.
        return Session(http) is { } session && KeyDesk.Accept(session, form[UExchangeKey.ENCRYPT])
            ? ReplyLines.Write(0)
            : Refuse(EReturnCode.AUTH_SESSION_FAILED, "key exchange without a beginning");
    }

    string Message(HttpContext http, IFormCollection form)
    {
        // A session whose exchange hasn't ended has no key and is refused like an unknown one. The
        // key is kept in a local, so the answer uses the one that opened the request even if the
        // session gets another meanwhile.
        if (Session(http) is not { BodyKey: { } key } session)
            return Refuse(EReturnCode.AUTH_SESSION_FAILED, "unknown session");

        byte[] body;
        try
        {
            body = BodyCipher.Decrypt(BodyCipher.FromBase64(form[UMessageBase.PARAMS].ToString()), key);
        }
        catch (FormatException)
        {
            return Refuse(EReturnCode.AUTH_SESSION_FAILED, "undecipherable body");
        }

        var repeatKey = http.Request.Headers[RequestData.REPEAT_KEY].ToString();
        if (repeatKey.Length > LongestKey)
            return Refuse(EReturnCode.BAD_REQUEST, "overlong key");

        Request request;
        try
        {
            // A missing header reads as an empty text and is passed on as null, meaning no repeat
            // key.
            request = Request.Read(body, repeatKey.Length == 0 ? null : repeatKey);
        }
        catch (Exception e) when (e is FormatException or JsonException or InvalidOperationException)
        {
            return Refuse(EReturnCode.BAD_REQUEST, "no request in the body, " + e.GetType().Name);
        }

        // The id stands both in the open form and in the encrypted body, and the two must agree.
        if (form[UMessageBase.ID] != request.Mode.ToString())
            return Refuse(EReturnCode.BAD_REQUEST, "two message ids");

        try
        {
            // Only a full disk is caught below; other faults of the desk leave this method and end
            // as an HTTP error.
            return ReplyLines.Write(0, output: Convert.ToBase64String(BodyCipher.Encrypt(_desk.Answer(session, request), key)));
        }
        catch (SqliteException fault) when (fault.SqliteErrorCode == raw.SQLITE_FULL)
        {
            realm.Options.Log(fault.Message);
            return ReplyLines.Write(RPCError.IOERROR);
        }
    }

    Session? Session(HttpContext http) => _sessions.Find(http.Request.Cookies[CookieName]);

    string Refuse(EReturnCode code, string why)
    {
        realm.Options.Log($"Refused with {code}: {why}.");
        return ReplyLines.Write((int)code);
    }
}
