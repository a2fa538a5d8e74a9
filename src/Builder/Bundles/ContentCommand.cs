using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Velmora.Builder.Bundles;

/// <summary>Makes the game's content.</summary>
public static class ContentCommand
{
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
        var start = new ProcessStartInfo(dotnet, [Path.Combine(AppContext.BaseDirectory, "Velmora.Makers.dll")]);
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
            if (!new BundleBuild(Repository.Root).IsUpToDate())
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

    internal static void Build(Content content)
    {
        var clock = Stopwatch.StartNew();
        new BundleBuild(Repository.Root).Run(content, ShowProgress());
        Console.WriteLine($"The content is ready: {content.Assets.Count} files, {clock.Elapsed.TotalSeconds:0.0} s.");
    }

    static Action<float> ShowProgress()
    {
        var shown = -1;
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
