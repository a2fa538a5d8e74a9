using System.Diagnostics;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Tests;

namespace Velmora.Bench;

/// <summary>
/// A fight of five knights against three monsters of their level, drawn from the first choice to the victory; then nine more, unseen, for what stays in memory.
/// Seconds are those of the game, whatever the machine, and those by which it couldn't keep up.
/// Where other programs disturb, compare "fight.work_ms", the longest time of the one thread that everything waits for.
/// </summary>
static class FightBench
{
    const int Quest = 2291, Fights = 10, Quiet = 60;

    /// <summary>Milliseconds of a frame beyond which the game's clock doesn't follow.</summary>
    const double LongestStep = 100;

    /// <summary>One frame in so many is drawn, as where the processor draws.</summary>
    const int OneDrawn = 3;

    static double _longest, _work, _late, _seconds;
    static int _frames;
    static bool _isDrawn;

    public static int Run() => WholeGame.Play(Measure);

    static void Measure(Action frame)
    {
        var stage = new Stage(() => Play(frame));
        var battle = Begin(stage);
        FitParty.Plan(battle);
        Finish(stage, battle);
        Leave(stage, battle);                               // now everything is cached
        PrepareInTown(stage, battle.Party.groupList);
        battle = Enter(stage);

        (_isDrawn, _late, var began) = (true, 0, GameTime.SinceStart);
        battle.StartMainBattle();
        stage.Player.WaitFor(() => battle.Shown.IsBattleStart, "the first turn", 120);
        Console.WriteLine($"fight.open_s: {GameTime.SinceStart - began + _late / 1000:0.00}");
        stage.Player.WaitFor(() => battle.Turns.IsChoosing, "a choice", 120);

        stage.Player.Wait(3);                               // numbers, cameras and the music after its fanfare have come to rest
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Quiet; i++)
            frame();
        Console.WriteLine($"fight.bytes: {(GC.GetAllocatedBytesForCurrentThread() - before) / Quiet}");

        (_longest, _work) = (0, 0);
        Finish(stage, battle);
        Console.WriteLine($"fight.longest_ms: {_longest:0}");
        Console.WriteLine($"fight.work_ms: {_work:0}");
        _isDrawn = false;
        Leave(stage, battle);

        var first = Kept();
        for (var i = 2; i < Fights; i++)
            Fight(stage);
        Console.WriteLine($"fight.seconds: {_seconds / Fights:0}");
        Console.WriteLine($"fight.memory_mb: {Environment.WorkingSet / 1e6:0}");
        Console.WriteLine($"fight.kept_mb: {Kept() - first:0.0}");
    }

    static void Play(Action frame)
    {
        if (!_isDrawn || ++_frames % OneDrawn != 0)
        {
            WholeGame.FrameUnseen();
            return;
        }
        var (clock, work) = (Stopwatch.StartNew(), ThreadClock.Milliseconds);
        frame();
        _longest = Math.Max(_longest, clock.Elapsed.TotalMilliseconds);
        _work = Math.Max(_work, ThreadClock.Milliseconds - work);
        _late += Math.Max(0, clock.Elapsed.TotalMilliseconds - LongestStep);
    }

    /// <summary>What the game holds ready for the next fight counts, too.</summary>
    static void PrepareInTown(Stage stage, List<string> party)
    {
        Preferences.Set(RoleSelectionUI.QuestParty, string.Join('_', party));
        var preloader = VelmoraResourcePreloader.instance;
        Routine[] steps = [Scheduler.Run(preloader.PreloadMainBattleAvatars()), Scheduler.Run(preloader.PreloadAllBattleUIs())];
        stage.Player.WaitFor(() => Array.TrueForAll(steps, static step => step.IsDone), "the preparations", 120);
    }

    static QuestBattle Enter(Stage stage)
    {
        var battle = FightOnStage.Enter(stage, Quest);
        FitParty.Train(battle.Quest.lv);
        return battle;
    }

    static QuestBattle Begin(Stage stage)
    {
        var battle = Enter(stage);
        battle.StartMainBattle();
        stage.Player.WaitFor(() => battle.Turns.IsChoosing, "a choice", 120);
        return battle;
    }

    static void Fight(Stage stage)
    {
        var battle = Begin(stage);
        Finish(stage, battle);
        Leave(stage, battle);
    }

    static void Finish(Stage stage, QuestBattle battle)
    {
        battle.Turns.IsAutoBattle = true;
        _seconds -= GameTime.SinceStart;
        stage.Player.WaitFor(() => battle is { Battle.IsBattleEnd: true, Shown.IsShown: true }, "the end", 600);
        _seconds += GameTime.SinceStart;
    }

    static void Leave(Stage stage, QuestBattle battle)
    {
        battle.args.previousSceneName = "s012";
        battle.End.LeaveBattle();
        stage.Player.WaitFor(() => VelmoraSceneManager.instance is { IsLoading: false, CurrentSceneName: "s012" }, "the town", 120);
        stage.Player.Wait(1);
    }

    static double Kept()
    {
        Memory.Free();
        return GC.GetTotalMemory(forceFullCollection: true) / 1e6;
    }
}
