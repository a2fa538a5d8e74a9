using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Tests;

namespace Velmora.Bench;

/// <summary>A battle that waits for the player's choice: how long its HUD takes to open, and what HUD and overlay cost while nobody touches them.</summary>
static class HudBench
{
    const int Quest = 2055, Openings = 9, QuietFrames = 120;

    public static int Run() => WholeGame.Play(frame =>
    {
        var stage = new Stage(frame);
        var fight = SampleFight.Begin(Quest);
        var openings = Enumerable.Range(0, Openings + 3).Select(_ => Open(stage, fight, frame)).Skip(3).ToList();   // until the code runs at full speed
        Console.WriteLine($"hud.open_ms: {openings.Order().ElementAt(Openings / 2):0.0}");

        Watch<DamageUI>(stage, DamageUI.ASSET_NAME, fight);
        Watch<BattleUI>(stage, BattleUI.ASSET_NAME, fight).InitQuestInfo();
        fight.Start();
        stage.Player.WaitFor(() => fight.IsChoosing, "a choice");
        stage.Player.Wait(8);                               // portraits, numbers and bars have come to rest
        var (layouts, bytes) = (InterfaceWork.Layouts, GC.GetAllocatedBytesForCurrentThread());
        for (var i = 0; i < QuietFrames; i++)
            frame();
        (layouts, bytes) = (InterfaceWork.Layouts - layouts, GC.GetAllocatedBytesForCurrentThread() - bytes);
        Console.WriteLine($"hud.layouts: {layouts}");
        Console.WriteLine($"hud.bytes: {bytes / QuietFrames}");
    });

    static double Open(Stage stage, SampleFight fight, Action frame)
    {
        var start = ThreadClock.Milliseconds;
        var hud = Watch<BattleUI>(stage, BattleUI.ASSET_NAME, fight);
        hud.InitQuestInfo();
        frame();
        var time = ThreadClock.Milliseconds - start;
        hud.Unload();
        frame();
        return time;
    }

    static T Watch<T>(Stage stage, string name, SampleFight fight) where T : BattleScreen => stage.Load<T>(name, screen =>
    {
        screen.Watch(fight);
        screen.Open();
    });
}
