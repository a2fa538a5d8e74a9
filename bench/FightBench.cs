using System.Diagnostics;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Tests;

namespace Velmora.Bench;

/// <summary>
/// A fight of five knights against three monsters, drawn from the first choice to the victory; then nine more, unseen, for what stays in memory.
/// Seconds of a fight are those of the game, whatever the machine.
/// </summary>
static class FightBench
{
    const int Quest = 2023, Fights = 10, Quiet = 60;

    static double _longest;
    static bool _isDrawn;

    public static int Run() => WholeGame.Play(Measure);

    static void Measure(Action frame)
    {
        var stage = new Stage(() => Play(frame));
        PlayerData.instance.RecordData.MainStory.complete[Quest] = 1;           // its words were heard before
        Fight(stage);                                       // now everything is cached
        var battle = FightOnStage.Enter(stage, Quest);

        _isDrawn = true;
        var clock = Stopwatch.StartNew();
        battle.StartMainBattle();
        stage.Player.WaitFor(() => battle.IsBattleStart, "the first turn", 120);
        Console.WriteLine($"fight.open_s: {clock.Elapsed.TotalSeconds:0.00}");
        stage.Player.WaitFor(() => battle.IsChoosing, "a choice", 120);

        stage.Player.Wait(2);                               // numbers and cameras have come to rest
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Quiet; i++)
            frame();
        Console.WriteLine($"fight.bytes: {(GC.GetAllocatedBytesForCurrentThread() - before) / Quiet}");

        (_longest, var began) = (0, GameTime.SinceStart);
        Finish(stage, battle);
        Console.WriteLine($"fight.longest_ms: {_longest:0}");
        Console.WriteLine($"fight.seconds: {GameTime.SinceStart - began:0}");
        _isDrawn = false;
        Leave(stage, battle);

        var first = Kept();
        for (var i = 2; i < Fights; i++)
            Fight(stage);
        Console.WriteLine($"fight.memory_mb: {Environment.WorkingSet / 1e6:0}");
        Console.WriteLine($"fight.kept_mb: {Kept() - first:0.0}");
    }

    static void Play(Action frame)
    {
        if (!_isDrawn)
        {
            MainThread.KeepPace(HeadlessHost.FrameTime);
            Runtime.Frame(HeadlessHost.FrameTime);
            return;
        }
        var clock = Stopwatch.StartNew();
        frame();
        _longest = Math.Max(_longest, clock.Elapsed.TotalMilliseconds);
    }

    static void Fight(Stage stage)
    {
        var battle = FightOnStage.Begin(stage, Quest);
        Finish(stage, battle);
        Leave(stage, battle);
    }

    static void Finish(Stage stage, QuestBattle battle)
    {
        battle.IsAutoBattle = true;
        stage.Player.WaitFor(() => battle is { IsBattleEnd: true, IsShown: true }, "the victory", 600);
    }

    static void Leave(Stage stage, QuestBattle battle)
    {
        battle.args.previousSceneName = "s012";
        battle.LeaveBattle();
        stage.Player.WaitFor(() => VelmoraSceneManager.instance is { IsLoading: false, CurrentSceneName: "s012" }, "the town", 120);
        stage.Player.Wait(1);
    }

    static double Kept()
    {
        Memory.Free();
        return GC.GetTotalMemory(forceFullCollection: true) / 1e6;
    }
}
