using System.Diagnostics;
using System.Runtime.InteropServices;
using Velmora.Protocol;

namespace Velmora.Builder.Bundles;

/// <summary>Builds the game's content, or only says what is wrong with it.</summary>
public static class ContentCommand
{
    /// <summary>Gives 0, or 1 when faults were found and named.</summary>
    /// <param name="checkOnly">Write nothing.</param>
    /// <param name="draft">Build in spite of faults, to look at unfinished work.</param>
    public static int Run(bool checkOnly = false, bool draft = false)
    {
        try
        {
            var content = new Content(Repository.Root);
            var faults = BundleBuild.Check(content);
            foreach (var fault in faults)
                Console.Error.WriteLine(fault);
            if (checkOnly || faults.Count > 0)
                Console.WriteLine(faults.Count == 0 ? "The content is sound." : $"{faults.Count} faults.");
            if (!checkOnly && (draft || faults.Count == 0))
                Build(content);
            return faults.Count == 0 ? 0 : 1;
        }
        catch (Exception fault) when (fault is ContentException or TableException)
        {
            Console.Error.WriteLine(fault.Message);
            return 1;
        }
        catch (AggregateException faults)               // from work on several cores
        {
            foreach (var fault in faults.Flatten().InnerExceptions)
                Console.Error.WriteLine(fault is ContentException or TableException ? fault.Message : fault);
            return 1;
        }
    }

    /// <summary>
    /// Makes what is missing or older than its sources, for those who want to play: without looking for faults. It happens in a program
    /// of its own, for the tools and what they leave in memory are no part of the game.
    /// </summary>
    /// <returns>Where it lies.</returns>
    /// <exception cref="IOException">There is no room for it, or its folder can't be written.</exception>
    public static string Prepare()
    {
        var made = Path.Combine(Repository.Root, "build");
        if (new BundleBuild(Repository.Root).IsUpToDate())
            return made;
        var dotnet =
            Path.GetFullPath(Path.Combine(RuntimeEnvironment.GetRuntimeDirectory(), "..", "..", "..", OperatingSystem.IsWindows() ? "dotnet.exe" : "dotnet"));
        var start = new ProcessStartInfo(dotnet, [Path.Combine(AppContext.BaseDirectory, "Velmora.Builder.dll"), "prepare"]);
        // All cores stand still whenever memory is tidied: so it happens seldom, and large things don't call for it. Sizes are hexadecimal: 256 MB.
        start.Environment["DOTNET_GCgen0size"] = start.Environment["DOTNET_GCLOHThreshold"] = "10000000";
        start.Environment["DOTNET_gcConcurrent"] = "0";
        using var maker = Process.Start(start)!;
        maker.WaitForExit();
        if (maker.ExitCode == NotWritten)
            throw new IOException(made);
        if (maker.ExitCode != 0)
            throw new InvalidOperationException("The content could not be made.");
        return made;
    }

    const int NotWritten = 2;

    internal static int PrepareHere()
    {
        try
        {
            Build(new Content(Repository.Root));
            return 0;
        }
        catch (Exception fault) when (CauseOf(fault) is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine(fault.Message);
            return NotWritten;
        }
    }

    static Exception CauseOf(Exception fault) => fault.InnerException is { } inner ? CauseOf(inner) : fault;

    static void Build(Content content)
    {
        var clock = Stopwatch.StartNew();
        new BundleBuild(Repository.Root).Run(content, ShowProgress());
        Console.WriteLine($"The content is ready: {content.Assets.Count} files, {clock.Elapsed.TotalSeconds:0.0} s.");
    }

    static Action<float> ShowProgress()
    {
        var shown = 0;
        var order = new Lock();                         // it is told by all cores
        return done =>
        {
            lock (order)
            {
                var tenths = (int)(done * 10);
                if (tenths > shown)
                    Console.WriteLine($"Making the content: {(shown = tenths) * 10} %");
            }
        };
    }
}

/// <summary>Where the sources of the game lie.</summary>
public static class Repository
{
    public static string Root { get; } = Find(Directory.GetCurrentDirectory()) ?? Find(AppContext.BaseDirectory)
        ?? throw new DirectoryNotFoundException("Start it inside the folder of the game's sources.");

    static string? Find(string? folder)
    {
        while (folder is not null && !File.Exists(Path.Combine(folder, "Velmora.slnx")))
            folder = Path.GetDirectoryName(folder);
        return folder;
    }
}
