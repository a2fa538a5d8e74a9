using Velmora.Desktop;
using Velmora.Engine;

Log.Written += static (level, line) => Console.WriteLine($"{level}: {line}");

if (args.Contains("--look"))
    return LookCommand.Run(args);

var players = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);
new WindowHost { Title = "維摩拉騎士團" }.Run(
    new RuntimeOptions { PlayerFolder = Path.Combine(players, "velmora") },
    start: static () => { });
return 0;
