using System.Net;

namespace Velmora.Engine.Tests;

/// <summary>A small server on this machine, with files in memory and faults on demand.</summary>
public sealed class FileServer : IDisposable
{
    static int _lastPort = Random.Shared.Next(20000, 40000);
    readonly HttpListener _listener;

    public FileServer()
    {
        for (var tries = 0; ; tries++)
            try
            {
                Address = $"http://127.0.0.1:{Interlocked.Increment(ref _lastPort)}/";
                _listener = new();                      // one that could not start is of no more use
                _listener.Prefixes.Add(Address);
                _listener.Start();
                break;
            }
            catch (HttpListenerException) when (tries < 50)
            {
            }
        _ = Task.Run(Serve);
    }

    public string Address { get; }
    public Dictionary<string, byte[]> Files { get; } = [];

    /// <summary>What was asked for, with the first byte when it was not 0: "ui/shop", "ui/shop from 100".</summary>
    public List<string> Asked { get; } = [];

    /// <summary>Breaks the next answer off after so many bytes.</summary>
    public int? BreakAfter { get; set; }

    /// <summary>Never answers.</summary>
    public bool IsSilent { get; set; }

    async Task Serve()
    {
        while (_listener.IsListening)
            try
            {
                Answer(await _listener.GetContextAsync());
            }
            catch (Exception fault) when (fault is HttpListenerException or ObjectDisposedException or IOException)
            {
            }
    }

    void Answer(HttpListenerContext call)
    {
        var name = call.Request.Url!.AbsolutePath[1..];
        var from = int.Parse(call.Request.Headers["Range"]?["bytes=".Length..].TrimEnd('-') ?? "0");
        lock (Asked)
            Asked.Add(from == 0 ? name : $"{name} from {from}");
        if (IsSilent)
            return;
        if (!Files.TryGetValue(name, out var file) || from > 0 && from >= file.Length)
        {
            call.Response.StatusCode = file is null ? 404 : 416;
            call.Response.Close();
            return;
        }
        call.Response.StatusCode = from == 0 ? 200 : 206;
        call.Response.ContentLength64 = file.Length - from;
        var count = Math.Min(BreakAfter ?? int.MaxValue, file.Length - from);
        call.Response.OutputStream.Write(file, from, count);
        if (BreakAfter is null)
            call.Response.Close();
        else
            call.Response.Abort();
        BreakAfter = null;
    }

    public void Dispose() => _listener.Close();
}
