using System.Net;
using System.Net.Sockets;

namespace Velmora.Game.Tests;

/// <summary>Stands between client and server, on an address that stays, and can lose or hold replies.</summary>
public sealed class Road : IDisposable
{
    readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    volatile bool _losesReplies, _holdsReplies;
    int _lost;

    public Road()
    {
        _listener.Start();
        _ = Accept();
    }

    /// <summary>The port behind which the server is now.</summary>
    public int Target { get; set; }

    public string Address => $"http://{_listener.LocalEndpoint}";

    /// <summary>Requests arrive, but what the server answers does not.</summary>
    public bool LosesReplies { set => _losesReplies = value; }

    /// <summary>What the server answers waits until this is over.</summary>
    public bool HoldsReplies { set => _holdsReplies = value; }

    public int Lost => _lost;

    async Task Accept()
    {
        try
        {
            while (true)
                _ = Carry(await _listener.AcceptTcpClientAsync());
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
        }
    }

    async Task Carry(TcpClient client)
    {
        try
        {
            using var server = new TcpClient();
            using (client)
            {
                await server.ConnectAsync(IPAddress.Loopback, Target);
                var (near, far) = (client.GetStream(), server.GetStream());
                await Task.WhenAny(near.CopyToAsync(far), Return(far, near));
            }
        }
        catch (Exception e) when (e is SocketException or IOException)
        {
            client.Dispose();
        }
    }

    async Task Return(NetworkStream from, NetworkStream to)
    {
        var buffer = new byte[65536];
        while (await from.ReadAsync(buffer) is > 0 and var count)
        {
            while (_holdsReplies)
                await Task.Delay(5);
            if (_losesReplies)
            {
                Interlocked.Increment(ref _lost);
                return;
            }

            await to.WriteAsync(buffer.AsMemory(0, count));
        }
    }

    public void Dispose() => _listener.Dispose();
}
