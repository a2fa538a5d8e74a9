using Velmora.Builder.Bundles;
using Velmora.Engine;
using Velmora.Engine.Tests;
using Velmora.Game;
using Velmora.Server;

namespace Velmora.Bench;

/// <summary>The game with its server and its content, for a player whose files lie in a folder of their own.</summary>
static class WholeGame
{
    /// <summary>Measures in a hidden window, for a new player.</summary>
    public static int Play(Action<Action> measure)
    {
        ContentCommand.Prepare();
        using var folder = new TemporaryFolder();
        using var server = StartServer(folder.Path);
        return HiddenWindow.Play(measure, Options(folder.Path));
    }

    /// <summary>One frame that is not drawn.</summary>
    public static void FrameUnseen()
    {
        MainThread.KeepPace(HeadlessHost.FrameTime);
        Runtime.Frame(HeadlessHost.FrameTime);
    }

    public static LocalServer StartServer(string folder)
    {
        var server =
            LocalServer.Start(new ServerOptions { DataFolder = folder, BundleFolder = Path.Combine(Repository.Root, "build", "bundles"), Log = Log.Warning });
        NetworkConnectSettings.Use(server.GameAddress, server.BundleAddress, server.ContentAddress);
        return server;
    }

    public static RuntimeOptions Options(string folder) => new() { PlayerFolder = folder, BuiltIn = Path.Combine(Repository.Root, "build", Bundle.BuiltIn) };
}
