using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text.RegularExpressions;
using Velmora.Builder.Bundles;
using Velmora.Engine.Tests;
using Xunit;

namespace Velmora.Builder.Tests.Bundles;

/// <summary>The game as it is given away.</summary>
public sealed partial class FolderTests : IDisposable
{
    const string System = "linux-x64", BeforeTitle = "is ready.";

    readonly TemporaryFolder _folder = new();

    [PublishingFact]
    public void A_published_folder_starts_anywhere_without_the_sources_and_names_whose_work_it_carries()
    {
        var folder = Path.Combine(_folder.Path, "遊戲 檔案");
        using (var publishing = Start("dotnet", Repository.Root, "publish", "src/Desktop", "-c", "Release", "-r", System, "--self-contained", "-o", folder))
        {
            var said = publishing.StandardOutput.ReadToEnd();
            publishing.WaitForExit();
            Assert.True(publishing.ExitCode == 0, said);
        }

        var program = Path.Combine(folder, "program");
        Assert.Empty(Directory.GetFiles(folder, "*.pdb", SearchOption.AllDirectories));
        var notices = File.ReadAllText(Path.Combine(folder, "NOTICES.txt"));
        var carried = Library().Matches(File.ReadAllText(Path.Combine(program, "Velmora.deps.json"))).Select(found => found.Groups[1].Value).Distinct();
        Assert.All(carried, library => Assert.Contains(library, notices, StringComparison.OrdinalIgnoreCase));

        using var desktop = new Desktop(1280, 720);
        using var game = Start(Path.Combine(folder, "Velmora"), _folder.Path);
        try
        {
            var log = Path.Combine(_folder.Path, "velmora", "log.txt");
            SpinWait.SpinUntil(() => game.HasExited || File.Exists(log) && File.ReadAllText(log).Contains(BeforeTitle), TimeSpan.FromMinutes(2));
            Assert.False(game.HasExited);
            Assert.Contains(BeforeTitle, File.ReadAllText(log));
        }
        finally
        {
            game.Kill();
            game.WaitForExit();
        }
    }

    Process Start(string program, string where, params string[] arguments) => Process.Start(new ProcessStartInfo(program, arguments)
    {
        WorkingDirectory = where, RedirectStandardOutput = true, Environment = { ["XDG_DATA_HOME"] = _folder.Path },
    })!;

    /// <summary>The beginning of its name, for one notice holds for a family.</summary>
    [GeneratedRegex("""^    "(?!Velmora|runtimepack)((?:(?:Microsoft|System)\.)?[\w-]+)[^/"]*/\d""", RegexOptions.Multiline)]
    private static partial Regex Library();

    public void Dispose() => _folder.Dispose();

    /// <summary>A test that needs a display, and the runtime that is given away: from the net, or from an earlier time.</summary>
    sealed class PublishingFactAttribute : FactAttribute
    {
        public PublishingFactAttribute() => Skip = (Desktop.WhatIsMissing("Xvfb") ?? (HasRuntime || HasNet ? null : "There is no runtime to be given away."))!;

        static bool HasRuntime => Directory.Exists(Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".nuget", "packages", "microsoft.netcore.app.runtime." + System));

        static bool HasNet
        {
            get
            {
                try
                {
                    return Dns.GetHostAddresses("api.nuget.org").Length > 0;
                }
                catch (SocketException)
                {
                    return false;
                }
            }
        }
    }
}
