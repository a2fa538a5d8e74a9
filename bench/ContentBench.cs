using System.Collections.Concurrent;
using System.Diagnostics;
using Velmora.Builder.Bundles;
using Velmora.Builder.Sound;
using Velmora.Engine;
using Velmora.Engine.Tests;
using Velmora.Game;
using Velmora.Server;

namespace Velmora.Bench;

/// <summary>
/// How long all content takes from nothing and when nothing changed, how much memory that needs, how much there is to download, and what the sounds alone take.
/// </summary>
static class ContentBench
{
    public static int Run()
    {
        using var root = new TemporaryFolder();
        foreach (var folder in new[] { "content", "src" })
            Directory.CreateSymbolicLink(Path.Combine(root.Path, folder), Path.Combine(Repository.Root, folder));
        Console.WriteLine($"content.build_s: {Build(root.Path):0.0}");
        Console.WriteLine($"content.memory_mb: {Process.GetCurrentProcess().PeakWorkingSet64 / 1e6:0}");
        Console.WriteLine($"content.again_s: {Build(root.Path):0.0}");
        var size = Directory.EnumerateFiles(Path.Combine(root.Path, "build", "bundles"), "*", SearchOption.AllDirectories)
            .Sum(file => new FileInfo(file).Length);
        Console.WriteLine($"content.mb: {size / 1e6:0.0}");
        Console.WriteLine($"content.download_s: {Download(root.Path):0.0}");
        Play(new Content(root.Path, []));
        return 0;
    }

    /// <summary>A new player's first download, at sixty frames a second.</summary>
    static double Download(string root)
    {
        using var server = LocalServer.Start(new ServerOptions { DataFolder = root, BundleFolder = Path.Combine(root, "build", "bundles") });
        NetworkConnectSettings.Use(server.GameAddress, server.BundleAddress, server.ContentAddress);
        using var host = new HeadlessHost(new RuntimeOptions { PlayerFolder = Path.Combine(root, "player") });
        var (clock, isDone) = (Stopwatch.StartNew(), false);
        while (!isDone)
        {
            if (ResourceManager.IsInitialized && !Scheduler.IsRunning("download"))
                Scheduler.Run(ResourceManager.StartDownloadAllAssetBundle(_ => { }, (_, _, _, _) => { }, Console.Error.WriteLine, () => isDone = true),
                    "download");
            host.Frame();
            Thread.Sleep(TimeSpan.FromSeconds(HeadlessHost.FrameTime));
        }
        return clock.Elapsed.TotalSeconds;
    }

    /// <summary>All tunes and sounds from nothing: how long it takes, and how much work of all cores together that is.</summary>
    static void Play(Content content)
    {
        var (clock, work) = (Stopwatch.StartNew(), Process.GetCurrentProcess().TotalProcessorTime);
        Parallel.ForEach(Partitioner.Create(new SoundMaker().List(content), EnumerablePartitionerOptions.NoBuffering), sound => sound.Make());
        Console.WriteLine($"content.sound_s: {clock.Elapsed.TotalSeconds:0.0}");
        Console.WriteLine($"content.sound_cpu_s: {(Process.GetCurrentProcess().TotalProcessorTime - work).TotalSeconds:0.0}");
    }

    static double Build(string root)
    {
        var clock = Stopwatch.StartNew();
        new BundleBuild(root).Run(new Content(root));
        return clock.Elapsed.TotalSeconds;
    }
}
