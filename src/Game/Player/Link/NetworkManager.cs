using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// Carries every request to the game server and every reply back. Each request calls back exactly once, on every way it can end;
/// what the player is shown is the caller's business.
/// </summary>
public sealed partial class NetworkManager : TSingleton<NetworkManager>
{
    public const int WEBREQUEST_TIMEOUT = 60;           // seconds
    public const string HEADER_SETCOOKIE = "Set-Cookie", PRENDAL_COOKIE = "COOKIE", HEADER_PRENDAL = "PRENDAL";
    public const string HEADER_ACCECPT_ENCODING = "Accept-Encoding", HEADER_IDENTITY = "identity";
    public const char HEADER_SPLITTER = ';';

    byte[]? __key;
    string? headerCookies;
    bool isEntrypt;

    /// <summary>The game server's address.</summary>
    public string SERVER_PATH { get; private set; } = new NetworkConnectSettings().serverIPs[0];

    protected override void Created()
    {
        base.Created();
        if (!IsInstance)
            return;

        ProtocolLog.Error = Log.Error;
        SERVER_PATH = NetworkConnectSettings.Server;
    }

    /// <summary>Sends a request and forgets it.</summary>
    public void Send<D>(UMessageBase request) where D : DMessageBase, new() => Run(StartSend<D>(request, null, 0));

    /// <param name="request">Sending it again after it got no reply repeats it: the server does not act twice.</param>
    /// <param name="callback">Gets the reply, or a record that tells why there is none.</param>
    /// <param name="retryCount">How often it is sent again by itself when the server can't be reached.</param>
    public void SendAndReceive<D>(UMessageBase request, Action<D> callback, int retryCount) where D : DMessageBase, new() =>
        Run(StartSend(request, callback, retryCount));

    /// <summary>For routines that go on when the callback has run.</summary>
    public IEnumerator StartSendAndReceive<D>(UMessageBase request, Action<D>? callback) where D : DMessageBase, new()
    {
        var isDone = false;
        Run(StartSend<D>(request, reply =>
        {
            isDone = true;
            callback?.Invoke(reply);
        }, 0));
        while (!isDone)
            yield return null;
    }

    IEnumerator StartSend<D>(UMessageBase request, Action<D>? callback, int retryCount) where D : DMessageBase, new()
    {
        var form = new RequestData();
        var key = isEntrypt ? __key : null;             // a key exchange may replace it before the reply is here
        try
        {
            form.SetData(request.Mode, Encrypt(request.ToString()));
        }
        catch (Exception fault)
        {
            Log.Fault($"Request {request.Mode}", fault);
            callback?.Invoke(Receive<D>(null));
            yield break;
        }

        var repeatKey = request.TakeRepeatKey();
        ResponseData? reply = null;
        for (; reply == null && retryCount >= 0; retryCount--)
            yield return StartSendRequest(form, repeatKey, (success, text) =>
            {
                if (success)
                    reply = ReplyLines.Parse(text, key);
                else if (retryCount == 0)
                    Log.Error("http.error=" + text);
            });

        if (reply is null or { Errno: RPCError.IOERROR or RPCError.DESERIALIZE or RPCError.DATA_FORMAT })
            request.KeepRepeatKey(repeatKey);
        callback?.Invoke(Receive<D>(reply));
    }

    static D Receive<D>(ResponseData? reply) where D : DMessageBase, new()
    {
        var record = new D();
        record.SetResponseData(reply);
        return record;
    }

    IEnumerator StartSendRequest(RequestData form, string repeatKey, Action<bool, string> callback)
    {
        var call = Post(form.Params, (RequestData.REPEAT_KEY, repeatKey));
        yield return call;
        callback(call.IsSuccess, call.IsSuccess ? call.Text : call.Error);
    }

    /// <summary>Posts a record's values as plain fields; the callback also gets the cookie.</summary>
    IEnumerator StartSendRequest(UMessageBase request, Action<bool, string, string?> callback)
    {
        var call = Post(request.Params.Select(value => KeyValuePair.Create(value.Key, value.Value.ToString()!)));
        yield return call;
        if (!call.IsSuccess)
            Log.Error($"isNetworkError={call.IsNetworkError}, isHttpError={call.IsHttpError}, error={call.Error}");
        callback(call.IsSuccess, call.IsSuccess ? call.Text : call.Error, call.SetCookie);
    }

    WebCall Post(IEnumerable<KeyValuePair<string, string>> fields, params (string, string?)[] headers) =>
        WebCall.Post(SERVER_PATH, fields, [(PRENDAL_COOKIE, headerCookies), (HEADER_ACCECPT_ENCODING, HEADER_IDENTITY), .. headers]);

    public string Encrypt(string text) => BodyCipher.Encrypt(text, BodyKey);

    public string Decrypt(string text) => BodyCipher.Decrypt(text, BodyKey);

    byte[] BodyKey => __key ?? throw new InvalidOperationException("No key has been agreed with the game server yet.");

    /// <summary>Base64 without a cipher.</summary>
    public static string GetDecodingString(string text) => System.Text.Encoding.UTF8.GetString(BodyCipher.FromBase64(text));

    public static Dictionary<string, object?> ParseData(string text) => ReplyLines.Read(text);

    public static bool CheckResponseFormatIsCorrect(Dictionary<string, object?> lines) => ReplyLines.IsComplete(lines);

    public ResponseData ParseResponseData(string text) => ReplyLines.Parse(text, isEntrypt ? __key : null);
}
