/*
 * Runs the one measurement named on the command line and returns its result as the exit code.
 * Without exactly one known name it lists the names on the error stream and returns 1.
 */
using Velmora.Bench;
using Velmora.Game;

// Each measurement prints lines of "name: number" and ends with 0, or 1 when it could not be made.
var measurements = new Dictionary<string, Func<int>>
{
    ["arena"] = ArenaBench.Run,
    ["avatar"] = AvatarBench.Run,
    ["balance"] = BalanceBench.Run,
    ["battle"] = BattleBench.Run,
    ["campaign"] = CampaignBench.Run,
    ["content"] = ContentBench.Run,
    ["fight"] = FightBench.Run,
    ["frame"] = FrameBench.Run,
    ["hud"] = HudBench.Run,
    ["items"] = ItemsBench.Run,
    ["link"] = LinkBench.Run,
    ["screen"] = ScreenBench.Run,
    ["smooth"] = SmoothBench.Run,
    ["sound"] = SoundBench.Run,
    ["text"] = TextBench.Run,
    ["start"] = StartBench.Run,
    ["tables"] = TablesBench.Run,
};

GameParts.Load();
// These need a screen. Where there is none, VirtualScreen gets the name in place of a direct call,
// so a new measurement that draws belongs here too.
string[] drawing = ["avatar", "fight", "frame", "hud", "items", "screen", "smooth", "start", "text"];

if (args.Length == 1 && measurements.TryGetValue(args[0], out var run))
    return drawing.Contains(args[0]) && VirtualScreen.IsMissing ? VirtualScreen.Run(args[0]) : run();

Console.Error.WriteLine($"Which one? {string.Join(", ", measurements.Keys)}");
return 1;
