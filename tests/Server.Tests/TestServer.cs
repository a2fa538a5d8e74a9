using System.Collections.Concurrent;
using Velmora.Engine.Tests;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Server.Tests;

/// <summary>A real server with a database of its own.</summary>
public sealed class TestServer : IDisposable
{
    readonly TemporaryFolder _folder = new();
    readonly ServerOptions _options;

    /// <param name="withTables">With the game's own tables, as the content says them.</param>
    /// <param name="save">The version whose players are there.</param>
    public TestServer(bool withTables = false, string? save = null)
    {
        Directory.CreateDirectory(Path.Combine(Folder, "bundles"));
        if (withTables)
            TablePack.Make(Content, Path.Combine(Folder, "bundles"));
        _options = new ServerOptions { DataFolder = Path.Combine(Folder, "server"), BundleFolder = Path.Combine(Folder, "bundles"),
            Log = Log.Enqueue, Clock = Clock };
        if (save != null)
        {
            Directory.CreateDirectory(_options.DataFolder);
            File.Copy(SaveOf(save), Path.Combine(_options.DataFolder, "knights.db"));
        }
        Running = LocalServer.Start(_options);
    }

    public string Folder => _folder.Path;
    public LocalServer Running { get; private set; }
    public ConcurrentQueue<string> Log { get; } = [];

    /// <summary>Stands at noon until it is moved.</summary>
    public TestClock Clock { get; } = new();

    public void AddBundle(string name, string text)
    {
        var file = Path.Combine(_options.BundleFolder, "Android", name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    /// <summary>The folder with everything that is written for the game.</summary>
    public static string Content { get; } = FindContent(AppContext.BaseDirectory);

    /// <summary>The database that a player of an earlier version has kept.</summary>
    public static string SaveOf(string version) => Path.Combine(Path.GetDirectoryName(Content)!, "tests", "Saves", version, "knights.db");

    static string FindContent(string from) =>
        Directory.Exists(Path.Combine(from, "content", "tables")) ? Path.Combine(from, "content") : FindContent(Path.GetDirectoryName(from)!);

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
        _folder.Dispose();
    }
}
