using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Tests;

namespace Velmora.Bench;

/// <summary>
/// A battle that waits for the player's choice: how long its HUD takes to open, and what HUD and
/// overlay cost while nobody touches them. Then it is over: how long its result takes to open.
/// </summary>
static class HudBench
{
    const int Quest = 2055, Openings = 9, QuietFrames = 120;

    public static int Run() => WholeGame.Play(frame =>
    {
        var stage = new Stage(frame);
        var fight = SampleFight.Begin(Quest);
        Console.WriteLine($"hud.open_ms: {Open<BattleUI>(stage, BattleUI.ASSET_NAME, fight, frame, static hud => hud.InitQuestInfo()):0.0}");

        Watch<DamageUI>(stage, DamageUI.ASSET_NAME, fight);
        Watch<BattleUI>(stage, BattleUI.ASSET_NAME, fight).InitQuestInfo();
        fight.Start();
        stage.Player.WaitFor(() => fight.Turns.IsChoosing, "a choice");
        stage.Player.Wait(8);                               // portraits, numbers and bars have come to rest
        var (layouts, bytes) = (InterfaceWork.Layouts, GC.GetAllocatedBytesForCurrentThread());
        for (var i = 0; i < QuietFrames; i++)
            frame();
        (layouts, bytes) = (InterfaceWork.Layouts - layouts, GC.GetAllocatedBytesForCurrentThread() - bytes);
        Console.WriteLine($"hud.layouts: {layouts}");
        Console.WriteLine($"hud.bytes: {bytes / QuietFrames}");

        var over = SampleFight.Begin(Quest);
        over.PlayToEnd();
        Console.WriteLine(
            $"result.open_ms: {Open<BattleResultUI>(stage, BattleResultUI.ASSET_NAME,
                over, frame, static result => { result.Init(); result.Appear(0, null, static () => { }); }):0.0}");
    });

    /// <summary>Until it has been drawn: the middle of several times.</summary>
    static double Open<T>(Stage stage, string name, SampleFight fight, Action frame, Action<T> begin) where T : BattleScreen
    {
        return Enumerable.Range(0, Openings + 3).Select(_ => Once()).Skip(3).Order().ElementAt(Openings / 2);  // the first until the code runs at full speed

        double Once()
        {
            var start = ThreadClock.Milliseconds;
            var screen = Watch<T>(stage, name, fight);
            begin(screen);
            frame();
            var time = ThreadClock.Milliseconds - start;
            screen.Unload();
            frame();
            return time;
        }
    }

    static T Watch<T>(Stage stage, string name, SampleFight fight) where T : BattleScreen => stage.Load<T>(name, screen =>
    {
        screen.Watch(fight);
        screen.Open();
    });
}
