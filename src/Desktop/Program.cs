using Velmora.Desktop;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Server;

GameParts.Load();
Log.Written += static (level, line) =>
{
    if (level > LogLevel.Info)
        Console.WriteLine($"{level}: {line}");
};

if (args.Contains("--look"))
    return LookCommand.Run(args);

const string title = "維摩拉騎士團";
try
{
    return Play();
}
catch (Exception fault) when (fault is StartException or IOException or UnauthorizedAccessException)
{
    return LastWords.Tell(title, fault is StartException ? fault.Message
        : $"遊戲的檔案讀不到，或寫不進去。\n請確認磁碟還有空間，而且資料夾可以寫入，再開始一次。\n{fault.Message}");
}

static int Play()
{
    if (Fonts.AreMissing)
        return LastWords.Tell(title, "這台電腦沒有中文字型，遊戲寫不出字來。請安裝「LXGW WenKai」。\nInstall the font LXGW WenKai (Debian: fonts-lxgw-wenkai).");
    var player = PlayerFiles.UsualFolder("velmora");
    using var hold = OnlyGame.Hold(player);
    if (hold is null)
        return OnlyGame.Raise(player) ? 0 : LastWords.Tell(title, "維摩拉騎士團已經開著了。\n請看看其他視窗。");
    var log = TextWriter.Synchronized(new StreamWriter(Path.Combine(player, "log.txt")) { AutoFlush = true });
    Log.Written += (level, line) =>
    {
        if (level > LogLevel.Detail)
            log.WriteLine($"{DateTime.Now:HH:mm:ss} {level}: {line}");
    };
#if GIVEN_AWAY
    var content = Path.Combine(AppContext.BaseDirectory, "content");
#else
    var content = Velmora.Builder.Bundles.ContentCommand.Prepare();
#endif
    var builtIn = Path.Combine(content, Bundle.BuiltIn);
    if (File.Exists(builtIn))
        Bundle.Open(Bundle.BuiltIn, File.OpenRead(builtIn));           // its settings hold for the server, too
    var settings = NetworkConnectSettings.Instance;
    var starting = Task.Run(() => LocalServer.Start(new ServerOptions
    {
        DataFolder = player, BundleFolder = Path.Combine(content, "bundles"), PictureFolder = Path.Combine(content, "pictures"), Log = Log.Warning,
        Google = settings.google, Facebook = settings.facebook,
    }));                                                                // while the window opens

    new WindowHost { Title = title, KeepsPlace = true }
        .Run(new RuntimeOptions { PlayerFolder = player, BuiltIn = File.Exists(builtIn) ? builtIn : null }, start: () =>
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
}
