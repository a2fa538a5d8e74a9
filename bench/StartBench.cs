using System.Diagnostics;
using Velmora.Builder.Bundles;
using Velmora.Engine;
using Velmora.Engine.Tests;
using Velmora.Game;
using Velmora.Protocol;

namespace Velmora.Bench;

/// <summary>
/// The way into the game in a window, for a player who has all bundles and a knight: from
/// the start of the process to a title that takes a touch, with the makers' film skipped,
/// from that touch to a town that takes one, on to the castle, and what of that town is held after it has been left.
/// </summary>
static class StartBench
{
    const string Folder = "VELMORA_BENCH_PLAYER";               // set for the process that is measured

    public static int Run()
    {
        if (Environment.GetEnvironmentVariable(Folder) is { } known)
            return Play(known);
        using var folder = new TemporaryFolder();
        ContentCommand.Prepare();
        MakePlayer(folder.Path);
        var again = new ProcessStartInfo(VirtualScreen.Itself[0], [.. VirtualScreen.Itself[1..], "start"]) { Environment = { [Folder] = folder.Path } };
        using var process = Process.Start(again)!;
        process.WaitForExit();
        return process.ExitCode;
    }

    /// <summary>Somebody who has played before.</summary>
    static void MakePlayer(string folder)
    {
        using var server = WholeGame.StartServer(folder);
        using var host = new HeadlessHost(WholeGame.Options(folder));
        var player = new TestPlayer(host);
        BootupScene.Begin();
        player.WaitFor(static () => TitleTakesTouch, "the title", atMost: 120);
        player.Tap("Touch");
        player.Tap("訪客登入", atMost: 10);
        player.Tap("同意");
        player.WaitFor(static () => VelmoraSceneManager.instance is { IsLoading: false, CurrentSceneName: "createcharacter" }
            && !VelmoraUIRoot.instance.uiLoading.Object.ActiveSelf, "the knight's making", atMost: 60);
        var isMade = false;
        VelmoraLoginManager.instance.CreateKnight(new() { Name = "阿湯", Job = EJob.warrior, Appearance = new() }, (success, _) => isMade = success);
        player.WaitFor(() => isMade, "a knight");
    }

    static bool TitleTakesTouch => UICanvasBase.GetUI<UIEntrance>() is { IsActive: true, Logo.IsPlaying: false } && VelmoraLoginManager.instance.IsReady
        && VelmoraUIRoot.instance.uiLoading.Get<CanvasGroup>() is not { BlocksTouches: true };

    /// <summary>Everybody stands there and can be touched, while the camera still comes down.</summary>
    static bool TownTakesTouch => UICanvasBase.GetUI<UIEntrance>() is not { uiCanvasGroup.BlocksTouches: true } && PointerEvents.IsEnabled
        && VelmoraSceneManager.instance.CurScene is TownScene { listSceneNpc: var people } && people.All(static person => person.IsDone);

    static int Play(string folder)
    {
        Log.Written += static (level, line) => { if (level == LogLevel.Error) Console.Error.WriteLine(line); };
        ContentCommand.Prepare();
        var starting = Task.Run(() => WholeGame.StartServer(folder));         // as the game does
        Steps = Measure().GetEnumerator();
        new WindowHost { Drawn = static () => { if (!Steps.MoveNext()) Runtime.Quit(); } }.Run(WholeGame.Options(folder), () =>
        {
            _ = ResourceManager.BuiltIn(BootupScene.ASSET_NAME);
            starting.Wait();
            BootupScene.Begin();
        });
        starting.Result.Dispose();
        return 0;
    }

    static IEnumerator<bool> Steps = null!;

    static IEnumerable<bool> Measure()
    {
        while (!TitleTakesTouch)
        {
            if (World.First<LogoFilm>() is { IsPlaying: true } film)
                film.OnPointerClick(new());
            yield return true;
        }
        var process = Process.GetCurrentProcess();
        Console.WriteLine($"start.title_s: {(DateTime.Now - process.StartTime).TotalSeconds:0.00}");
        Console.WriteLine($"start.title_cpu_s: {process.TotalProcessorTime.TotalSeconds:0.00}");       // steadier on a busy machine

        var (clock, work) = (Stopwatch.StartNew(), process.TotalProcessorTime);
        UICanvasBase.GetUI<UIEntrance>()!.OnClickStart();
        while (!TownTakesTouch)
            yield return true;
        process.Refresh();
        Console.WriteLine($"start.town_s: {clock.Elapsed.TotalSeconds:0.00}");
        Console.WriteLine($"start.town_cpu_s: {(process.TotalProcessorTime - work).TotalSeconds:0.00}");

        var before = AssetBundleManager.Held.Keys.Where(static bundle => bundle.StartsWith("npc/") || bundle.StartsWith("scene/")).ToArray();
        foreach (var frame in CastleBench.Measure())
            yield return frame;
        VelmoraSceneManager.instance!.ShowLoadingUiAndLoadScene(SceneName.createcharacter, playTransition: false,
            new CreateCharacterSceneArgs(isRecreate: false));
        while (VelmoraSceneManager.instance is not { IsLoading: false, CurrentSceneName: "createcharacter" })
            yield return true;
        var kept = before.Where(AssetBundleManager.Held.ContainsKey).ToArray();
        Console.WriteLine($"start.kept: {kept.Length}");
        if (kept.Length > 0)
            Console.Error.WriteLine(string.Join(' ', kept));
    }
}
