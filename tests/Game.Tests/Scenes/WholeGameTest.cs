using Velmora.Builder.Bundles;
using Velmora.Engine;
using Velmora.Engine.Tests;
using Velmora.Server;

namespace Velmora.Game.Tests;

/// <summary>The game as players get it, without a window: all its content, its first scene, the real server.</summary>
public abstract class WholeGameTest : GameTest
{
    static readonly Lazy<string> Content = new(() =>
    {
        ContentCommand.Prepare();
        return Path.Combine(Repository.Root, "build");
    });

    protected WholeGameTest()
    {
        Server = LocalServer.Start(new ServerOptions { DataFolder = Path.Combine(Folder, "server"), BundleFolder = Path.Combine(Content.Value, "bundles"), Log = Lines.Add });
        Player = new TestPlayer(Host);
    }

    protected LocalServer Server { get; }
    protected TestPlayer Player { get; }

    /// <summary>Starts the program, for the first time or once more.</summary>
    protected void StartGame()
    {
        Runtime.Start(Runtime.Options with { BuiltIn = Path.Combine(Content.Value, Bundle.BuiltIn) });
        NetworkConnectSettings.Use(Server.GameAddress, Server.BundleAddress, Server.ContentAddress);
        BootupScene.Begin();
    }

    /// <summary>Waits until the loading screen has come and gone.</summary>
    protected void WaitForScene(string name) =>
        Player.WaitFor(() => VelmoraSceneManager.instance is { IsLoading: false } scenes && scenes.CurrentSceneName == name && !VelmoraUIRoot.instance.uiLoading.Object.ActiveSelf, name, atMost: 120);

    /// <summary>Waits until the title takes a touch.</summary>
    protected void WaitForTitle() =>
        Player.WaitFor(() => UICanvasBase.GetUI<UIEntrance>() is { IsActive: true, Logo.IsPlaying: false } && !VelmoraUIRoot.instance.uiLoading.Object.ActiveSelf, "the title", atMost: 120);

    public override void Dispose()
    {
        Server.Stop();
        base.Dispose();
    }
}
