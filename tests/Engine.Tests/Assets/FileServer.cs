using System.Net;

namespace Velmora.Engine.Tests;

/// <summary>A small server on this machine, with files in memory and faults on demand.</summary>
public sealed class FileServer : IDisposable
{
    static int _lastPort = Random.Shared.Next(20000, 60000);
    readonly HttpListener _listener;

    public FileServer()
    {
        (_listener, Address) = Listen();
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

    /// <summary>Takes the next port that no other program on this machine holds.</summary>
    public static (HttpListener Listener, string Address) Listen()
    {
        while (true)
        {
            var address = $"http://127.0.0.1:{Interlocked.Increment(ref _lastPort)}/";
            var listener = new HttpListener { Prefixes = { address } };
            try
            {
                listener.Start();
                return (listener, address);
            }
            catch (HttpListenerException e) when (e.Message.Contains("in use") && _lastPort < 65000)
            {
            }
        }
    }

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
