using Velmora.Desktop;
using Velmora.Builder.Bundles;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Server;

Log.Written += static (level, line) => Console.WriteLine($"{level}: {line}");

if (args.Contains("--look"))
    return LookCommand.Run(args);

var player = PlayerFiles.UsualFolder("velmora");
var hold = OnlyGame.Hold(player);
if (hold is null)
{
    Console.Error.WriteLine("維摩拉騎士團已經在執行了。 The game is running already.");
    return 1;
}
ContentCommand.Prepare();

var build = Path.Combine(Repository.Root, "build");
var builtIn = Path.Combine(build, Bundle.BuiltIn);
if (File.Exists(builtIn))
    Bundle.Open(Bundle.BuiltIn, File.OpenRead(builtIn));           // its settings hold for the server, too
var settings = NetworkConnectSettings.Instance;
using var server = LocalServer.Start(new ServerOptions
{
    DataFolder = player, BundleFolder = Path.Combine(build, "bundles"), PictureFolder = Path.Combine(build, "pictures"), Log = Log.Warning,
    Google = settings.google, Facebook = settings.facebook,
});
NetworkConnectSettings.Use(server.GameAddress, server.BundleAddress, server.ContentAddress);

new WindowHost { Title = "維摩拉騎士團" }.Run(
    new RuntimeOptions { PlayerFolder = player, BuiltIn = File.Exists(builtIn) ? builtIn : null },
    start: BootupScene.Begin);
hold.Dispose();
server.AwaitVisit(Browser.Last.Address, Browser.Last.Time);
return 0;
