/*
 * Finds the static, non-public methods of this assembly that bear PictureAttribute and runs them
 * by name from the command line. Main reads the arguments, starts a local server on a temporary
 * folder and points the client at it. Then Try opens one sample in a window, or DrawAll writes the
 * chosen ones as PNG files.
 */
using System.Reflection;
using Velmora.Builder.Bundles;
using Velmora.Engine;
using Velmora.Engine.Tests;
using Velmora.Server;

namespace Velmora.Game.Tests;

/// <summary>All samples, and how to draw them into a folder.</summary>
public static class PictureBook
{
    public static IEnumerable<string> Names => Samples.Keys.Order();

    /// <summary>Those that need nothing but screens.</summary>
    public static IEnumerable<string> Screens => Names.Where(static name => !About(name).NeedsWholeGame);

    static PictureAttribute About(string name) => Samples[name].GetCustomAttribute<PictureAttribute>()!;

    /// <summary>
    /// Keyed by the bare method name, so two samples of the same name, even in different classes,
    /// make ToDictionary throw.
    /// </summary>
    static Dictionary<string, MethodInfo> Samples { get; } = typeof(PictureBook).Assembly.GetTypes()
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.NonPublic)).Where(method => method.IsDefined(typeof(PictureAttribute)))
        .ToDictionary(method => method.Name);

    /// <summary>
    /// A sample must take one Stage and return nothing, or the delegate can't be made.
    /// </summary>
    public static void Set(Stage stage, string name) => Samples[name].CreateDelegate<Action<Stage>>()(stage);

    const string Help = """
        --pictures DIR [--size 2560x1080] [NAME ...]   draws every screen and scene, or those whose names hold one of these words (Film_s: whole fights)
        --try NAME                                     opens one to play with
        """;

    public static int Main(string[] args)
    {
        var isTrial = args is ["--try", _];
        // The size counts only as the third argument; further back it would be taken for a name.
        var size = args is [_, _, "--size", var wished, ..] ? wished : null;
        // Words start at index 2, or at 4 after a size: "--pictures out --size 800x600 Film"
        // leaves "Film". Math.Min keeps the range valid when fewer than two arguments are given.
        var chosen = Like(isTrial ? args[1..] : args[Math.Min(size is null ? 2 : 4, args.Length)..]);
        if (!isTrial && args is not ["--pictures", _, ..] || chosen.Count == 0 || !TryRead(size ?? "1920x1080", out var width, out var height))
        {
            Console.WriteLine($"{Help}\n\n{string.Join(' ', Names)}");
            return 2;
        }
        ContentCommand.Prepare();
        using var player = new TemporaryFolder();
        // Declared after the folder and so disposed before it, since the server keeps its data
        // inside.
        using var server = LocalServer.Start(new ServerOptions { DataFolder = Path.Combine(player.Path, "server"),
            BundleFolder = Path.Combine(Repository.Root, "build", "bundles"), Log = Log.Warning });
        NetworkConnectSettings.Use(server.GameAddress, server.BundleAddress, server.ContentAddress);
        Log.Written += static (level, line) => { if (level > LogLevel.Info) Console.WriteLine($"  {level}: {line}"); };

        var options = new RuntimeOptions { PlayerFolder = player.Path, BuiltIn = Path.Combine(Repository.Root, "build", Bundle.BuiltIn) };
        if (isTrial)
            Try(options, chosen[0]);
        else
            DrawAll(options, args[1], chosen, width, height);
        return 0;
    }

    /// <summary>
    /// Takes the first and last part around the x, so "2560x1080" gives 2560 and 1080, and a plain
    /// "800" a square.
    /// </summary>
    static bool TryRead(string size, out int width, out int height)
    {
        // The second parse is skipped when the first fails, yet height must be assigned.
        height = 0;
        return int.TryParse(size.Split('x')[0], out width) && int.TryParse(size.Split('x')[^1], out height) && width > 0 && height > 0;
    }

    /// <summary>
    /// Without words, all but the long samples; with words, any name that holds one of them, long
    /// or not.
    /// </summary>
    static List<string> Like(string[] words) =>
        [.. Names.Where(name => words.Length == 0 ? !About(name).IsLong : words.Any(word => name.Contains(word, StringComparison.OrdinalIgnoreCase)))];

    static void Try(RuntimeOptions options, string name)
    {
        var host = new WindowHost { Title = name };
        host.Run(options, () =>
        {
            host.IsDeaf = true;
            Set(new Stage(host.Frame), name);
            host.IsDeaf = false;
        });
    }

    static void DrawAll(RuntimeOptions options, string folder, List<string> chosen, int width, int height)
    {
        Directory.CreateDirectory(folder);
        var host = new WindowHost { IsHidden = true, IsHurrying = true, Width = width, Height = height };
        host.Run(options, () =>
        {
            foreach (var name in chosen)
            {
                Console.WriteLine(name);
                // Started anew for each sample, so that it doesn't build on the one before.
                Runtime.Start(options);
                Draw(host, name, Path.Combine(folder, name + ".png"));
            }
            Runtime.Quit();
        });
    }

    static void Draw(WindowHost host, string name, string file)
    {
        var stage = new Stage(host.Frame);
        // A failing sample is reported but still photographed as far as it got, and the next ones
        // follow.
        try
        {
            Set(stage, name);
        }
        catch (Exception fault)
        {
            Console.WriteLine(fault);
        }
        foreach (var complaint in Readability.Complaints())
            Console.WriteLine($"  {complaint}");
        // Pages count from 1 and lie beside the final picture: "Name.png" becomes "Name.1.png",
        // "Name.2.png".
        foreach (var (number, page) in stage.Pages.Index())
            File.WriteAllBytes(Path.ChangeExtension(file, $"{number + 1}.png"), page.ToPng());
        host.Photograph(file);
    }
}
