using Velmora.Desktop;
using Velmora.Builder.Bundles;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Server;

GameParts.Load();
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
var starting = Task.Run(() => LocalServer.Start(new ServerOptions
{
    DataFolder = player, BundleFolder = Path.Combine(build, "bundles"), PictureFolder = Path.Combine(build, "pictures"), Log = Log.Warning,
    Google = settings.google, Facebook = settings.facebook,
}));                                                                // while the window opens

new WindowHost { Title = "維摩拉騎士團" }.Run(new RuntimeOptions { PlayerFolder = player, BuiltIn = File.Exists(builtIn) ? builtIn : null }, start: () =>
{
    _ = ResourceManager.BuiltIn(BootupScene.ASSET_NAME);            // read while the server still starts
    var server = starting.GetAwaiter().GetResult();
    NetworkConnectSettings.Use(server.GameAddress, server.BundleAddress, server.ContentAddress);
    BootupScene.Begin();
});
hold.Dispose();
using var server = starting.Result;
server.AwaitVisit(Browser.Last.Address, Browser.Last.Time);
return 0;
