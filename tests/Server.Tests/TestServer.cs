using System.Collections.Concurrent;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Server.Tests;

/// <summary>A real server with a database of its own.</summary>
public sealed class TestServer : IDisposable
{
    readonly ServerOptions _options;

    public TestServer()
    {
        Folder = Directory.CreateTempSubdirectory("velmora").FullName;
        Directory.CreateDirectory(Path.Combine(Folder, "bundles"));
        _options = new ServerOptions { DataFolder = Path.Combine(Folder, "server"), BundleFolder = Path.Combine(Folder, "bundles"), Log = Log.Enqueue };
        Running = LocalServer.Start(_options);
    }

    public string Folder { get; }
    public LocalServer Running { get; private set; }
    public ConcurrentQueue<string> Log { get; } = [];

    public void AddBundle(string name, string text)
    {
        var file = Path.Combine(_options.BundleFolder, "Android", name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    public void Restart()
    {
        Running.Stop();
        Running = LocalServer.Start(_options);
    }

    /// <summary>A client with a body key, but nobody signed in.</summary>
    public async Task<WireClient> Connect()
    {
        var client = new WireClient(Running.GameAddress);
        await client.ExchangeKey();
        return client;
    }

    /// <summary>A guest with a new account.</summary>
    public async Task<WireClient> SignIn(string device = "device")
    {
        var client = await Connect();
        var account = await client.Send<DCreate>(new UCreate { Device_ID = device });
        Assert.Equal(EReturnCode.RETURN_SUCCESS, account.ReturnCode);
        return client;
    }

    public void Dispose()
    {
        Running.Stop();
        Directory.Delete(Folder, recursive: true);
    }
}
