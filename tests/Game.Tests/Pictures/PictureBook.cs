using System.Reflection;
using Velmora.Builder.Bundles;
using Velmora.Engine;
using Velmora.Server;

namespace Velmora.Game.Tests;

/// <summary>All samples, and how to draw them into a folder.</summary>
public static class PictureBook
{
    public static IEnumerable<string> Names => Samples.Keys.Order();

    /// <summary>Those that need nothing but screens.</summary>
    public static IEnumerable<string> Screens => Names.Where(name => !Samples[name].GetCustomAttribute<PictureAttribute>()!.NeedsWholeGame);

    static Dictionary<string, MethodInfo> Samples { get; } = typeof(PictureBook).Assembly.GetTypes()
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.NonPublic)).Where(method => method.IsDefined(typeof(PictureAttribute))).ToDictionary(method => method.Name);

    public static void Set(Stage stage, string name) => Samples[name].CreateDelegate<Action<Stage>>()(stage);

    /// <summary><c>--pictures DIR [part of a name] …</c></summary>
    public static int Main(string[] args)
    {
        if (args is not ["--pictures", var folder, .. var wanted])
        {
            Console.WriteLine("--pictures DIR [NAME ...]   draws every screen and scene, or those whose names hold one of these words");
            return 2;
        }
        Directory.CreateDirectory(folder);
        ContentCommand.Prepare();
        var player = Directory.CreateTempSubdirectory("velmora").FullName;
        using var server = LocalServer.Start(new ServerOptions { DataFolder = player, BundleFolder = Path.Combine(Repository.Root, "build", "bundles"), Log = Log.Warning });
        NetworkConnectSettings.Use(server.GameAddress, server.BundleAddress, server.ContentAddress);
        Log.Written += static (level, line) => { if (level != LogLevel.Info) Console.WriteLine($"  {level}: {line}"); };

        var host = new WindowHost { IsHidden = true, Width = 1920, Height = 1080 };
        var options = new RuntimeOptions { PlayerFolder = player, BuiltIn = Path.Combine(Repository.Root, "build", Bundle.BuiltIn) };
        host.Run(options, () =>
        {
            foreach (var name in Names.Where(name => wanted.Length == 0 || wanted.Any(word => name.Contains(word, StringComparison.OrdinalIgnoreCase))))
            {
                Console.WriteLine(name);
                Runtime.Start(options);
                Draw(host, name, Path.Combine(folder, name + ".png"));
            }
            Runtime.Quit();
        });
        return 0;
    }

    static void Draw(WindowHost host, string name, string file)
    {
        try
        {
            Set(new Stage(host.Frame), name);
        }
        catch (Exception fault)
        {
            Console.WriteLine(fault);
        }
        host.Photograph(file);
    }
}
