using System.Collections.Concurrent;
using System.Net;
using System.Text;
using System.Web;
using Velmora.Engine.Tests;

namespace Velmora.Game.Tests;

/// <summary>Answers posts with whatever a test has prepared, and remembers them.</summary>
public sealed class ScriptedServer : IDisposable
{
    readonly HttpListener _listener;

    public ScriptedServer()
    {
        (_listener, Address) = FileServer.Listen();
        _ = Task.Run(Serve);
    }

    public string Address { get; }
    public ConcurrentQueue<(string? Cookie, string Body)> Answers { get; } = [];

    /// <summary>The posted fields, with the cookie under "COOKIE".</summary>
    public ConcurrentQueue<Dictionary<string, string?>> Posts { get; } = [];

    async Task Serve()
    {
        try
        {
            while (true)
                Answer(await _listener.GetContextAsync());
        }
        catch (Exception e) when (e is HttpListenerException or ObjectDisposedException)
        {
        }
    }

    void Answer(HttpListenerContext call)
    {
        var form = HttpUtility.ParseQueryString(new StreamReader(call.Request.InputStream).ReadToEnd());
        Posts.Enqueue(form.AllKeys.Append("COOKIE").ToDictionary(key => key!, key => form[key] ?? call.Request.Headers[key]));
        if (Answers.TryDequeue(out var answer))
        {
            if (answer.Cookie != null)
                call.Response.AddHeader("Set-Cookie", answer.Cookie);
            call.Response.OutputStream.Write(Encoding.UTF8.GetBytes(answer.Body));
        }
        else
            call.Response.StatusCode = 500;
        call.Response.Close();
    }

    public void Dispose() => _listener.Close();
}
