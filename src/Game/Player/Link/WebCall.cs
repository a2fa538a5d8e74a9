using System.Net;
using System.Text;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>One HTTP request. It always ends, after a minute at the latest, and tells so at the beginning of a frame.</summary>
public sealed class WebCall : IProgressing
{
    const int LongestReply = 32 << 20;

    static readonly HttpClient Client =
        new(new SocketsHttpHandler { UseCookies = false, AllowAutoRedirect = false, AutomaticDecompression = DecompressionMethods.None })
    {
        Timeout = TimeSpan.FromSeconds(NetworkManager.WEBREQUEST_TIMEOUT),
        MaxResponseContentBufferSize = LongestReply,
    };

    WebCall(Func<HttpRequestMessage> request) => MainThread.Await(Task.Run(() => Send(request)), End);

    public bool IsDone { get; private set; }

    /// <summary>No answer, or none in time.</summary>
    public bool IsNetworkError { get; private set; }

    /// <summary>The server answered with an error status.</summary>
    public bool IsHttpError { get; private set; }

    public bool IsSuccess => IsDone && !IsNetworkError && !IsHttpError;

    /// <summary>What went wrong, or empty.</summary>
    public string Error { get; private set; } = "";

    /// <summary>The body, also with an error status.</summary>
    public byte[] Bytes { get; private set; } = [];

    public string Text => Encoding.UTF8.GetString(Bytes);

    public string? SetCookie { get; private set; }

    public static WebCall Get(string url) => new(() => new HttpRequestMessage(HttpMethod.Get, url));

    /// <summary>Posts a form; headers without a value are left out.</summary>
    public static WebCall Post(string url, IEnumerable<KeyValuePair<string, string>> fields, params (string Name, string? Value)[] headers) => new(() =>
    {
        var request = new HttpRequestMessage(HttpMethod.Post, url) { Content = new FormUrlEncodedContent(fields) };
        foreach (var (name, value) in headers)
            if (!string.IsNullOrEmpty(value))
                request.Headers.TryAddWithoutValidation(name, value);
        return request;
    });

    static async Task<(HttpResponseMessage Head, byte[] Bytes)> Send(Func<HttpRequestMessage> make)
    {
        using var request = make();
        using var reply = await Client.SendAsync(request);
        return (reply, await reply.Content.ReadAsByteArrayAsync());
    }

    void End(Task<(HttpResponseMessage Head, byte[] Bytes)> sent)
    {
        IsDone = true;
        if (!sent.IsCompletedSuccessfully)
        {
            var fault = sent.Exception?.InnerException;
            (IsNetworkError, Error) = (true, fault is null or OperationCanceledException ? "Request timeout" : fault.Message);
            return;
        }

        var (head, bytes) = sent.Result;
        Bytes = bytes;
        SetCookie = head.Headers.TryGetValues(NetworkManager.HEADER_SETCOOKIE, out var cookies) ? cookies.First() : null;
        if (!head.IsSuccessStatusCode)
            (IsHttpError, Error) = (true, $"HTTP/{head.Version} {(int)head.StatusCode} {head.ReasonPhrase}");
    }
}
